/*
 * Loads the categories and weight frames once, then sorts the stock of any requested year with
 * them. stockAtEndOf passes each stock row through classify and adds it to the category found. The
 * maps are filled in the constructor and only read afterwards, but the Extraction is kept by
 * reference and must outlive the object.
 */
#include "export/AccountingCategories.h"

#include "export/ExportConditions.h"
#include "platform/Limits.h"
#include "platform/Text.h"

namespace vmreport {

namespace {

// The order matters: a sub-category that two categories list goes to the one with the lower
// Sequenznummer, since the constructor keeps the first entry.
const std::string categories =
    "SELECT code.Elementcode, code.Zusatztext, IIF(code.Sprache = :language, code.Text, NULL) AS Bezeichnung" +
    fromCodes(Codefamilie::Buchhaltungskategorien) + " ORDER BY code.Sequenznummer";
const std::string frames =
    "SELECT Code, GewichtsrahmenVon, GewichtsrahmenBis FROM vmTierart WHERE Code > 0 AND Preiseinheit = " +
    literal(Einheit::Kilogramm) + " ORDER BY Code";
const std::string animals =
    "SELECT Unterkategorie, AnzahlStückEndePeriode, EndbestandKg, Sachkonto, Kostenträger FROM vmGETier"
    " WHERE BetriebsJahr = :stockYear AND SollIst = :variant AND AnzahlStückEndePeriode > 0";

/// Categories and kinds of the same animals share their thousand.
std::int32_t speciesOf(std::int32_t code) {
  // Integer division drops the last three digits, so 11020 and 11300 both give 11.
  return code / 1000;
}

// Keeping the greater text makes the result independent of the order of the rows.
void keepGreater(std::string& kept, const std::string& other) {
  if (compareText(other, kept) > 0) kept = other;
}

}  // namespace

AccountingCategories::AccountingCategories(Extraction& run) : run_(run) {
  for (const Recordset& row : run.rows(categories)) {
    const std::int32_t code = row.whole("Elementcode");
    names_.try_emplace(code, valueOr<std::string>(row["Bezeichnung"], toText(code)));
    for (const std::string& subCategory : split(row.text("Zusatztext"), ","))
      if (!subCategory.empty()) ofSubCategory_.try_emplace(subCategory, code);
  }
  for (const Recordset& row : run.rows(frames)) {
    const std::int32_t code = row.whole("Code");
    framesOfSpecies_[speciesOf(code)].push_back(
        {code, row.number("GewichtsrahmenVon"), row.number("GewichtsrahmenBis")});
  }
}

auto AccountingCategories::stockAtEndOf(std::int32_t year) const -> std::map<Category, Stock> {
  std::map<Category, Stock> stocks;
  for (const Recordset& row : run_.rows(animals, {{"stockYear", year}})) {
    // The query admits only counts above 0, so the division below is defined. Each row is sorted
    // by its own mean weight: 6500 kg for 10 animals is 650 kg each.
    const double count = row.number("AnzahlStückEndePeriode"), kilograms = row.number("EndbestandKg");
    Stock& stock = stocks[classify(row.text("Unterkategorie"), kilograms / count)];
    stock.count += count;
    stock.kilograms += kilograms;
    keepGreater(stock.account, row.text("Sachkonto"));
    keepGreater(stock.costUnit, row.text("Kostenträger"));
  }
  return stocks;
}

// The code of a weight kind has a name only if it is also the code of a category.
std::string AccountingCategories::name(std::int32_t code) const {
  const auto found = names_.find(code);
  return code > 0 && found != names_.end() ? found->second : "";
}

/// A frame holds both its bounds, and the lowest code wins. One without an upper bound holds nothing.
auto AccountingCategories::classify(const std::string& subCategory, double kilogramsEach) const -> Category {
  const auto listed = ofSubCategory_.find(subCategory);
  if (listed == ofSubCategory_.end()) return {};
  const auto kinds = framesOfSpecies_.find(speciesOf(listed->second));
  // Without a positive weight, or with one that fits no frame, the animals stay in the category
  // that lists them.
  if (kilogramsEach > 0 && kinds != framesOfSpecies_.end()) {
    for (const auto& [code, from, to] : kinds->second)
      if (reaches(kilogramsEach, from) && !exceeds(kilogramsEach, to)) return {code, true};
  }
  return {listed->second};
}

}  // namespace vmreport
