// A row for each month of the milk year in which a category gave milk, first for type of use 1 (n6), then
// for 2. dbl3 to dbl10 are pairs for the means of fat, protein, germs and cells: milk times the figure, and
// milk.

#include "e50/sections/FillE50Milchverwertung.h"

#include "e50/sections/Section.h"
#include "frame/clsPropertyBag.h"
#include "platform/Memo.h"
#include "refdata/Codes.h"

namespace vmreport {

namespace {

/// The form has a part for each of two types of use. The milk of a category of another type is in neither.
enum class TypeOfUse { First = 1, Second = 2 };

/// The twelve months from :firstMonth of the farm year on.
const std::string deliveriesOfMilkYear =
    "SELECT milk.*, category.MilchverwertungMengeneinheit, category.Milchverwertungstyp,"
    " category.MilchverwertungsText FROM vmGEMilchlieferung AS milk"
    " INNER JOIN vmTierkategorie AS category ON milk.Tierkategorie = category.Tierkategorie"
    " WHERE milk.Tierkategorie IN :categories AND category.Milchverwertungstyp IN (" +
    literal(TypeOfUse::First, TypeOfUse::Second) +
    ")"
    " AND ((milk.Betriebsjahr = :year AND milk.Monat BETWEEN :firstMonth AND 12)"
    " OR (milk.Betriebsjahr = :year + 1 AND milk.Monat BETWEEN 1 AND :firstMonth - 1))";

/// The milk year begins in May, unless the host names another month.
std::int32_t firstMonthOfMilkYear() {
  constexpr std::int32_t may = 5;
  const auto month = valueOr<std::int32_t>(gPropertyBag->ReadProperty("MilchjahrBegintMitMonat"));
  return month >= 1 && month <= 12 ? month : may;
}

double allMilk(const Recordset& month) {
  double sum = 0;
  for (const char* use : {"Milch", "Milchprodukte", "VerfütterungAufzucht", "VerfütterungAndereBZ",
                          "LieferungParalandw", "LieferungPrivat", "Verluste"})
    sum += month.number(use);
  return sum;
}

// The template weights each month's analysis by its milk, as the report has it. A month without the analysis
// must not lower the mean, so its milk does not count either.

Value weight(const Recordset& month, const char* analysis) {
  const float milk = month.single("Milch");
  return milk != 0 && month.number(analysis) != 0 ? Value(milk) : Null;
}

auto weightOf(const char* analysis) {
  return [analysis](const Recordset& month) { return weight(month, analysis); };
}

auto weighted(const char* analysis) {
  return [analysis](const Recordset& month) {
    const Value milk = weight(month, analysis);
    return milk.isNull() ? milk : toDouble(milk) * month.number(analysis);
  };
}

}  // namespace

bool FillE50Milchverwertung(const std::string& strJahr, const std::string& categories) {
  return fillSection(strJahr, noVariant, [&](const Farm& farm, ScratchTable& report) {
    emptyDummy();
    Recordset deliveries = farm.rows(deliveriesOfMilkYear, {{"categories", listOf(itemsOf(categories))},
                                                            {"firstMonth", firstMonthOfMilkYear()}});
    deliveries.Sort("Milchverwertungstyp, Betriebsjahr, Monat");

    Memo<std::int32_t, std::string> months;
    const auto month = [&](const Recordset& row) {
      return months.get(row.whole("Monat"), [&] { return nameOfMonth(row.whole("Monat")); });
    };
    const TextOfRow use = codeText(farm, Codefamilie::Milchverwertungen, "MilchverwertungsText");
    report.copy(deliveries,
                {{"s1", month},
                 {"s2", shortCodeText(farm, Codefamilie::Einheiten, "MilchverwertungMengeneinheit")},
                 {"s3", use},
                 {"s4", labelled("153.21", use)},
                 {"s5", codeText(farm, Codefamilie::Tierkategorien, "Tierkategorie")},
                 {"n1", "Betriebsjahr"},
                 {"n3", "Keimzahl"},
                 {"n4", "Zellzahl"},
                 {"n5", "Tierkategorie"},
                 {"n6", "Milchverwertungstyp"},
                 {"sgl1", "Milch"},
                 {"sgl2", "Milchprodukte"},
                 {"sgl3", "Fett"},
                 {"sgl4", "Eiweiss"},
                 {"sgl5", "VerfütterungAufzucht"},
                 {"sgl6", "VerfütterungAndereBZ"},
                 {"sgl7", "LieferungParalandw"},
                 {"sgl8", "LieferungPrivat"},
                 {"sgl9", "Verluste"},
                 {"sgl10", allMilk},
                 {"dbl1", "Ertrag"},
                 {"dbl3", weighted("Fett")},
                 {"dbl4", weightOf("Fett")},
                 {"dbl5", weighted("Eiweiss")},
                 {"dbl6", weightOf("Eiweiss")},
                 {"dbl7", weighted("Keimzahl")},
                 {"dbl8", weightOf("Keimzahl")},
                 {"dbl9", weighted("Zellzahl")},
                 {"dbl10", weightOf("Zellzahl")}});
  });
}

}  // namespace vmreport
