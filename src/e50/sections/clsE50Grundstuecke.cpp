/*
 * Lists the plots of a year by kind of tenure and splits those of which parts are ceded. A plot
 * without cessions gives one row; otherwise each cession gets a row of its own, and another
 * follows for what remains at the time when most is ceded. Every such row is begun with the data
 * of the plot, then classified, which sets its headings and raises a counter, and then completed
 * with areas and contract. Rows and counters gather in the object, so it is meant for one
 * calculation, which CloneRS starts itself.
 */
#include "e50/sections/clsE50Grundstuecke.h"

#include <algorithm>
#include <optional>
#include <vector>

#include "frame/StoredDay.h"
#include "frame/clsResource.h"
#include "platform/Dates.h"
#include "platform/Limits.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmAdressen.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

namespace {

const Columns columns = {{"Vertragsart", Kind::Text, 100},
                         {"Katasternummer", Kind::Text, 50},
                         {"Grundstueckname", Kind::Text, 50},
                         {"Gemeinde", Kind::Text, 50},
                         {"Produktionskatasterzone", Kind::Text, 50},
                         {"Klimaregion", Kind::Text, 100},
                         {"DatumVonBis", Kind::Text, 50},
                         {"Eigentuemer", Kind::Text, 100},
                         {"Texts11", Kind::Text, 50},
                         {"Texts12", Kind::Text, 50},
                         {"Texts13", Kind::Text, 50},
                         {"Texts14", Kind::Text, 50},
                         {"Kaufdatum", Kind::Date},
                         {"Verkaufsdatum", Kind::Date},
                         {"DatumVon", Kind::Date},
                         {"DatumBis", Kind::Date},
                         {"Rechnungsjahr", Kind::Long},
                         {"VertragsartCode", Kind::Long},
                         {"VertragsartCodeIntern", Kind::Long},
                         {"GesamtFlaeche", Kind::Single},
                         {"Nutzflaeche", Kind::Single},
                         {"Flaechen", Kind::Double},
                         {"Pachtzins", Kind::Double},
                         {"Steuerwert", Kind::Double},
                         {"Kaufpreis", Kind::Double},
                         {"Verkaufspreis", Kind::Double}};

// Applies to the rows of the whole list, not to each class.
constexpr int linesOfPaperForm = 10;
constexpr std::int32_t classOfCededLand = 5;
constexpr auto shortDay = "dd.mm.yy";

/// A plot's Vertragsart.
enum ContractKind : std::int32_t { Property = 1, Lease = 2, Exchange = 3, OtherLease = 4 };

const std::string plotsOfYear =
    "SELECT * FROM vmGrundstueck WHERE Rechnungsjahr = :year AND " + notDeleted("vmGrundstueck");
/// A cession that never began is none.
constexpr auto cessionsOfPlot =
    "SELECT * FROM vmGrundstueckAbtretung WHERE ID_vmGrundstueck = :plot AND DatumVon IS NOT NULL";

/// A lease counts with its usable area; where that isn't recorded, all of the plot is taken to be usable.
float areaOf(const Recordset& plot, const char* column) {
  // An area of 0 counts as not recorded. With "GesamtFlaeche" as column the fallback reads the
  // same value again.
  const float area = plot.single(column);
  return area != 0 ? area : plot.single("GesamtFlaeche");
}

/// A part of a plot, and when another has it.
struct Cession {
  Date begin;
  std::optional<Date> end;
  float area;

  // Without a DatumBis the end stays empty, which isRunningOn takes as still running.
  explicit Cession(const Recordset& cession)
      : begin(storedDay(cession, "DatumVon")), area(cession.single("Flaeche")) {
    if (cession.date("DatumBis") != Date()) end = storedDay(cession, "DatumBis");
  }
  /// Who leaves on a day makes room for those who come on it.
  bool isRunningOn(Date day) const {
    // The first day belongs to the cession and the last doesn't. One that ends on 30 June no
    // longer runs that day, so its successor from 30 June isn't added on top of it.
    return daysBetween(begin, day) >= 0 && (!end || daysBetween(day, *end) > 0);
  }
};

/// The most that is ceded at any one time, which is reached when a cession begins.
float mostCeded(const std::vector<Cession>& cessions) {
  // The sum can only rise when a cession begins, so testing those days is enough. Take area 2 from
  // 1 January to 30 June, 1 from 1 March on and 3 from 30 June on: the sums are 2, 3 and 4, since
  // the first has left by then. The result is 4, not the total of 6. Without cessions it is 0.
  float most = 0;
  for (const Cession& newest : cessions) {
    float ceded = 0;
    // The newest is added without asking for its dates, as one that ends on the day it begins
    // would not count as running.
    for (const Cession& cession : cessions)
      if (&cession == &newest || cession.isRunningOn(newest.begin)) ceded += cession.area;
    most = std::max(most, ceded);
  }
  return most;
}

}  // namespace

clsE50Grundstuecke::clsE50Grundstuecke(Farm farm) : FarmReader(std::move(farm)), result_(columns) {}

// How one kind of tenure appears on the form. There may be at most four headings, one for each
// Texts field. areaOfWholePlot names the column for the area and is null for ceded land, which
// brings its own.
struct clsE50Grundstuecke::TenureClass {
  std::int32_t number;
  const char* label;
  std::vector<const char*> headings;
  Tenure countsAs;
  const char* areaOfWholePlot = nullptr;
};

// The number on the form differs from the plot's code: lease 2 becomes class 3, exchange 3 becomes
// 4 and other lease 4 becomes 2. What remains of an exchanged plot keeps class 4, but has a
// different third heading and counts as leased. Any other code gives null, which callers must
// test. The classes are static, so the pointers stay valid.
const clsE50Grundstuecke::TenureClass* clsE50Grundstuecke::classOf(const Recordset& plot, bool isRemainder) {
  static const TenureClass property{1, "151.3", {"151.9", "151.11", "151.12"}, Owned, "GesamtFlaeche"};
  static const TenureClass otherLease{
      2, "151.28", {"151.9", "151.11", "151.16", "151.17"}, Leased, "Nutzfläche"};
  static const TenureClass lease{3, "151.15", {"151.9", "151.11", "151.16", "151.17"}, Leased, "Nutzfläche"};
  static const TenureClass exchange{
      4, "151.25", {"151.9", "151.11", "151.26", "151.17"}, Exchanged, "GesamtFlaeche"};
  static const TenureClass restOfExchange{
      4, "151.25", {"151.9", "151.11", "151.16", "151.17"}, Leased, "GesamtFlaeche"};
  switch (plot.whole("Vertragsart")) {
    case Property:
      return &property;
    case OtherLease:
      return &otherLease;
    case Lease:
      return &lease;
    case Exchange:
      return isRemainder ? &restOfExchange : &exchange;
    default:
      return nullptr;
  }
}

void clsE50Grundstuecke::Berechnen() {
  trap([&] {
    for (const Recordset& plot : rows(plotsOfYear)) addPlot(plot);
    // Seven rows get three blank ones. They carry the number of ceded land, the highest class, and
    // are added without classify, so the counters don't include them.
    while (onPaper_ && result_.RecordCount() < linesOfPaperForm)
      result_.Add({{"VertragsartCodeIntern", classOfCededLand}});
  });
}

// Runs the calculation itself. Since Berechnen appends to result_, calling it beforehand would
// list each plot twice.
Recordset clsE50Grundstuecke::CloneRS() {
  Berechnen();
  return result_.Clone();
}

void clsE50Grundstuecke::addPlot(const Recordset& plot) {
  Recordset cessions = rows(cessionsOfPlot, {{"plot", plot["ID"]}});
  // Null says that nothing was ceded, which isn't the same as a remainder of 0; addOwnPart then
  // takes the area of the whole plot.
  if (cessions.Eof()) return addOwnPart(plot, Null);

  std::vector<Cession> ceded;
  for (const Recordset& cession : cessions) {
    addCededPart(plot, cession);
    ceded.emplace_back(cession);
  }
  const TenureClass* tenureClass = classOf(plot, true);
  // A plot of unknown kind has no class to name the column, so its total area is used.
  const float whole = areaOf(plot, tenureClass ? tenureClass->areaOfWholePlot : "GesamtFlaeche"),
              most = mostCeded(ceded);
  // Of an area of 5, two cessions of 3 that follow one another leave 2, as only one runs at a
  // time. Where nothing is left, the plot has just the rows of its cessions.
  if (exceeds(whole, most)) addOwnPart(plot, whole - most);
}

void clsE50Grundstuecke::addCededPart(const Recordset& plot, const Recordset& cession) {
  static const TenureClass ceded{
      classOfCededLand, "151.19", {"151.21", "151.22", "151.23", "151.24"}, LeasedOut};
  // beginRow has to come first, as it adds the row that the rest writes to. VertragsartCode keeps
  // the plot's own kind, while classify sets the internal class to 5.
  beginRow(plot);
  classify(ceded);
  writeContract(cession, "Person");
  result_["Grundstueckname"] = plot.text("Grundstueckname");
  result_["Gemeinde"] = plot.text("Gemeinde");
  result_["DatumVonBis"] = format(checkedDay("DatumVon", cession["DatumVon"]), shortDay) + " - " +
                           format(checkedDay("DatumBis", cession["DatumBis"]), shortDay);
  // Replaces the usable area of the whole plot, written by beginRow, with that of the ceded part.
  result_["Nutzflaeche"] = cession.single("Flaeche");
  result_["Flaechen"] = cession.single("Flaeche");
  result_.Update();
}

// A plot whose kind has no class still gets its row with the basic data, but no headings, no area
// in Flaechen and no count.
void clsE50Grundstuecke::addOwnPart(const Recordset& plot, const Value& remainder) {
  beginRow(plot);
  const bool isRemainder = !remainder.isMissing();
  if (const TenureClass* tenureClass = classOf(plot, isRemainder)) {
    classify(*tenureClass);
    result_["Flaechen"] = isRemainder ? remainder : areaOf(plot, tenureClass->areaOfWholePlot);
    const bool isOwned = tenureClass->countsAs == Owned;
    // Owned land shows the day of purchase, other land the first day of its contract. Without that
    // day the field stays unset.
    if (const char* since = isOwned ? "Kaufdatum" : "DatumVon"; plot.has(since))
      result_["DatumVonBis"] = format(checkedDay(since, plot[since]), shortDay);
    if (isOwned) {
      // The form prints the tax value where the others have their rent.
      result_["Pachtzins"] = plot.number("Steuerwert");
    } else {
      writeContract(plot, "Eigentuemer");
    }
  }
  result_.Update();
}

// Leaves the new row open: the caller fills in the rest and must call Update.
void clsE50Grundstuecke::beginRow(const Recordset& plot) {
  const clsvmEigenschaft codes(farm());
  result_.AddNew();
  for (const char* field :
       {"Katasternummer", "Grundstueckname", "Gemeinde", "Rechnungsjahr", "Kaufdatum", "Verkaufsdatum"})
    result_[field] = plot[field];
  // number() turns a missing value into 0, while the fields copied above keep theirs missing.
  for (const char* field : {"GesamtFlaeche", "Steuerwert", "Kaufpreis", "Verkaufspreis"})
    result_[field] = plot.number(field);
  result_["Nutzflaeche"] = plot.number("Nutzfläche");
  result_["VertragsartCode"] = plot.whole("Vertragsart");
  result_["Produktionskatasterzone"] =
      codes.GetText(Codefamilie::Zonen, plot.whole("Produktionskatasterzone"));
  result_["Klimaregion"] = codes.GetText(Codefamilie::Klimaregionen, plot.whole("Klimaregion"));
}

void clsE50Grundstuecke::classify(const TenureClass& tenureClass) {
  constexpr const char* fields[] = {"Texts11", "Texts12", "Texts13", "Texts14"};
  result_["VertragsartCodeIntern"] = tenureClass.number;
  result_["Vertragsart"] = toText(tenureClass.number) + ". " + text(tenureClass.label);
  // Property has only three headings, so its Texts14 stays unset.
  for (std::size_t i = 0; i < tenureClass.headings.size(); ++i)
    result_[fields[i]] = text(tenureClass.headings[i]);
  // Counts rows, not plots: a plot with two cessions and a remainder raises the counters three
  // times. Both kinds of lease and the rest of an exchange share one counter.
  ++counts_[tenureClass.countsAs];
}

/// Term, rent and the other party of a lease or a cession.
void clsE50Grundstuecke::writeContract(const Recordset& contract, const char* partner) {
  // The partner's column differs: a cession names it in Person, a plot in Eigentuemer. The value
  // is the key of an address, and without one the name is left out while term and rent stay.
  result_["DatumVon"] = contract["DatumVon"];
  result_["DatumBis"] = contract["DatumBis"];
  result_["Pachtzins"] = contract.number("Pachtzins");
  if (IsEmptyValue(contract[partner])) return;
  clsvmAdressen address(farm());
  address.GUID(contract.text(partner));
  result_["Eigentuemer"] = address.Anrede() + " " + address.Name1() + " " + address.Name2();
}

// Each text is fetched once for the object and then served from texts_, since the same headings
// return on many rows.
const std::string& clsE50Grundstuecke::text(const char* key) {
  return texts_.get(key, [&] { return gResource->GetText(key); });
}

}  // namespace vmreport
