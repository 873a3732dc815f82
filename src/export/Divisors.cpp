#include "export/Divisors.h"

#include <map>
#include <tuple>
#include <utility>

#include "export/ExportConditions.h"

namespace vmreport {

namespace {

/// The elements of Codefamilie::Kennzahlen; those that end in "OfFarm" are of the whole farm.
enum Quantity : std::int32_t {
  CropArea = 1,
  AreaOfFarm = 2,
  Places = 3,
  PlacesOfFarm = 4,
  WorkingDays = 5,
  LabourUnitsOfFarm = 6,
  BoardDays = 7,
  ConsumersOfFarm = 8,
  FieldYield = 9,
  AnimalYield = 10,
  LivestockUnits = 13,
  LivestockUnitsOfFarm = 14,
  BoardDaysOfFarm = 17,
  MainQuantityOfFarm = 24,
};

/// The first of the four columns in which a quantity stands. A cost object has room for three quantities; of
/// those that share their columns, the last one that is above 0 stays.
enum ColumnGroup : std::int32_t { SizeColumns = 10110, YieldColumns = 10210, PlaceColumns = 10310 };

constexpr std::int32_t livestockUnit = 26, weightGainUnit = 30;
constexpr std::int16_t decimalsOfArea = 2;
constexpr int groupingItemOfMainUnit = 7;

/// What each record of a table adds to a quantity. The table has the columns Kostenstelle and Kostenträger.
struct Source {
  std::string amount, from;
  std::string unit = {};    ///< where it is not the one that the code table gives the quantity
  bool onlyBooked = false;  ///< records without a cost object are not even counted as progress
};

std::string sumOf(std::initializer_list<std::string> columns) {
  std::string sum;
  for (const std::string& column : columns) sum += (sum.empty() ? "(Nz(" : " + Nz(") + column + ", 0)";
  return sum + ")";
}

const std::string fromAnimals = " FROM vmGETier AS animals WHERE BetriebsJahr = :year AND SollIst = :variant";
const std::string fromKnownAnimals =
    fromAnimals + " AND " + isCodeOf(Codefamilie::Unterkategorien, "animals.Unterkategorie");
const std::string livestockFactor = figureOfCode(Codefamilie::Unterkategorien, "animals.Unterkategorie");
/// A row of the age table reaches from Wert2 to Elementcode years.
const std::string ageFactor = "(SELECT MAX(code.Wert)" + fromCodes(Codefamilie::Altersfaktoren) +
                              " AND :year - Nz(" + yearOfBirth() +
                              ", 0) BETWEEN code.Wert2 AND code.Elementcode)";

const Source places{"Nz(Plätze, 0) * " + livestockFactor, fromKnownAnimals};
/// Animals that stayed for a part of the year count by their days.
const Source livestockUnits{places.amount + " + Nz(Tiere, 0) * Nz(Tage, 0) / 365 * " + livestockFactor,
                            fromKnownAnimals};
const Source workingDays{
    sumOf({"ArbeitstageTotalLandw", "ArbeitstageTotalBetriebsfremd"}) + " * Nz(Leistungsfähigkeit, 0)",
    fromPersons()};
constexpr double daysOfLabourUnit = 280;
const Source consumers{"Verbrauchereinheiten", fromPersons()};
const Source boardDays{ageFactor + " * Nz(Verpflegungstage, 0)", fromPersons()};
const Source cropArea{"crop.Fläche",
                      fromCropsOfKnownKind() + " AND crop.KulturTyp >= " + literal(KulturTyp::Hauptkultur),
                      "", true};
const Source fieldYield{
    "crop.Fläche * crop.Feldertrag",
    fromCropsOfKnownKind() + " AND crop.KulturTyp > " + literal(KulturTyp::Vorkultur) + " AND " +
        inCatalogue("crop", "vmKultur", "KulturNr"),
    "(SELECT MAX(k.Einheit_Standardertrag) FROM vmKultur AS k WHERE k.KulturNr = crop.KulturNr AND " +
        validInYear("k") + ")",
    true};
/// What is there at the end or has left, less what was there at the start or was bought.
const Source weightGain{sumOf({"EndbestandKg", "AbgangOhneUmgestandeneKg", "UmgestandeneKg"}) + " - " +
                            sumOf({"AnfangsbestandKg", "ZugangKgOhneGeborene"}),
                        fromAnimals, std::to_string(weightGainUnit)};
const Source milkUse{
    sumOf({"Milch", "Milchprodukte", "VerfütterungAufzucht", "VerfütterungAndereBZ", "LieferungParalandw",
           "LieferungPrivat", "Verluste"}),
    " FROM vmGETierkategorieMilchverwertung AS m INNER JOIN vmGEMilchlieferung AS l"
    " ON m.Tierkategorie = l.Tierkategorie WHERE m.Betriebsjahr = :year AND l.Betriebsjahr = :year",
    "MilchverwertungMengeneinnheit"};

struct CostObjectQuantity {
  Quantity quantity;
  const Source& source;
  ColumnGroup columns;
  Quantity formatOf = quantity;
};
const CostObjectQuantity costObjectQuantities[] = {
    {CropArea, cropArea, SizeColumns},
    {Places, places, PlaceColumns, LivestockUnits},
    {LivestockUnits, livestockUnits, SizeColumns},
    {WorkingDays, workingDays, SizeColumns},
    {BoardDays, boardDays, PlaceColumns},
    {FieldYield, fieldYield, YieldColumns},
    {AnimalYield, weightGain, YieldColumns},
    {AnimalYield, milkUse, YieldColumns},
};

std::string totalOf(const Source& source) {
  return "SELECT SUM(Menge) AS Divisor, COUNT(*) AS Anzahl FROM (SELECT " + source.amount + " AS Menge" +
         source.from + ") AS part";
}

const std::string rowOfCostCentres = "104000", rowOfCostUnits = "105000";

std::string totalsByCostObject(const Source& source) {
  const auto by = [&](const std::string& column, const std::string& rowOfForm) {
    return "SELECT " + rowOfForm + " AS Zeile, " + column + " AS KstKto, " + source.amount + " AS Menge, " +
           (source.unit.empty() ? "0" : source.unit) + " AS Einheit" + source.from +
           (source.onlyBooked ? " AND " + column + " IS NOT NULL" : "");
  };
  return "SELECT Zeile, KstKto, Einheit, SUM(Menge) AS Divisor FROM (" +
         by("Kostenstelle", rowOfCostCentres) + " UNION ALL " + by("Kostenträger", rowOfCostUnits) +
         ") AS part GROUP BY Zeile, KstKto, Einheit ORDER BY Zeile, KstKto, Einheit";
}

struct Format {
  std::int32_t unit = 0;
  std::int16_t decimals = 0;
};

/// 0 for what is no number of 16 bits.
std::int16_t CIntNumeric(const Value& value) {
  const std::int32_t number = CLngNZ(value);
  return std::in_range<std::int16_t>(number) ? static_cast<std::int16_t>(number) : 0;
}

Format formatOf(Extraction& run, Quantity quantity) {
  static const std::string statement =
      "SELECT MAX(code.Bezugselementcode) AS Einheit, MAX(code.Wert) AS DivFormat" +
      fromCodes(Codefamilie::Kennzahlen) + " AND code.Elementcode = :quantity";
  const Recordset row = run.rows(statement, {{"quantity", quantity}});
  return {CLngNZ(row["Einheit"]), CIntNumeric(row["DivFormat"])};
}

struct Divisor {
  Quantity quantity;
  Currency value;
  Format format;
};

Divisor rounded(Quantity quantity, const Value& value, Format format) {
  return {quantity, RoundCy(CCurNZ(value), format.decimals), format};
}

void write(Extraction& run, const Divisor& divisor, ColumnGroup columns, std::int32_t rowOfForm,
           std::int32_t index) {
  std::int32_t column = columns;
  for (const Value& value : std::initializer_list<Value>{divisor.quantity, divisor.value, divisor.format.unit,
                                                         divisor.format.decimals}) {
    run.write("1150_" + toText(column) + "_" + toText(rowOfForm), value, index);
    column += 10;
  }
}

Currency writeOfFarm(Extraction& run, const Divisor& divisor) {
  write(run, divisor, SizeColumns, 100000 + 10 * divisor.quantity, 0);
  return divisor.value;
}

/// Writes a quantity of the whole farm and returns it. Without any record it has no unit and no decimals
/// either.
Currency GetDivisor(Extraction& run, Quantity quantity, const Source& source, double per = 1) {
  Currency value;
  run.query([&] {
    const Recordset total = run.rows(totalOf(source));
    const Format format = total.whole("Anzahl") > 0 ? formatOf(run, quantity) : Format();
    value = writeOfFarm(run, rounded(quantity, total.number("Divisor") / per, format));
  });
  return value;
}

void ExtractDivisorenKontenSub(Extraction& run, const CostObjectQuantity& wanted) {
  // The data pool knows a cost object by its number, which several names can share.
  std::map<std::tuple<std::int32_t, std::int32_t, std::int32_t>, double> totals;
  for (const Recordset& row : run.rows(totalsByCostObject(wanted.source)))
    totals[{row.whole("Zeile"), costObjectNumber(row.text("KstKto")), CLngNZ(row["Einheit"])}] +=
        row.number("Divisor");

  Format format = formatOf(run, wanted.formatOf);
  run.forEach(totals, [&](const auto& total) {
    const auto [rowOfForm, number, unit] = total.first;
    if (number < 1) return;
    if (!wanted.source.unit.empty()) format.unit = unit;
    const Divisor divisor = rounded(wanted.quantity, total.second, format);
    if (divisor.value <= Currency()) return;
    run.write("1150_10900_" + toText(rowOfForm), number, number);
    write(run, divisor, wanted.columns, rowOfForm, number);
  });
}

}  // namespace

void ExtractBezugsgroessen(Extraction& run, const Value& farmArea) {
  run.traps.step([&] {
    const Currency hectares = writeOfFarm(
        run, rounded(AreaOfFarm, toDouble(CCurNZ(farmArea)) / 100, {Einheit::Hektare, decimalsOfArea}));
    GetDivisor(run, PlacesOfFarm, places);
    GetDivisor(run, LabourUnitsOfFarm, workingDays, daysOfLabourUnit);
    GetDivisor(run, ConsumersOfFarm, consumers);
    const Currency livestock = GetDivisor(run, LivestockUnitsOfFarm, livestockUnits);
    GetDivisor(run, BoardDaysOfFarm, boardDays);

    // The trust office measures the farm by its land or by its animals.
    const std::int32_t unit = CLngNZ(GetToken(run.sGruppeneinteilung5, groupingItemOfMainUnit, ";"));
    const Currency size = unit == Einheit::Hektare ? hectares
                          : unit == livestockUnit  ? livestock
                                                   : Currency();
    if (size > Currency()) writeOfFarm(run, {MainQuantityOfFarm, size, {unit, decimalsOfArea}});
  });
}

void ExtractDivisorenKonten(Extraction& run) {
  for (const CostObjectQuantity& wanted : costObjectQuantities) {
    const auto step = [&] { ExtractDivisorenKontenSub(run, wanted); };
    if (run.edition == Edition::Earlier) {
      run.query(step);
    } else {
      run.traps.named("clsLedrova2015.ExtractDivisorenKontenSub", step);
    }
  }
}

}  // namespace vmreport
