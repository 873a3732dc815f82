/*
 * Reads the lines of the spreading plans from two sides. ObjektID takes a manure and sums the
 * nutrients it brings to all crops; CloneRS takes the parcel crop set beforehand and lists the
 * lines that supply it. Both use Doses to avoid counting a dose again when several plans show it.
 * The two share the flag for an unfertilised crop, which each of them resets, so it must be read
 * right after CloneRS.
 */
#include "fertilisationplan/lists/clsvmVerteilungDmittel.h"

#include <algorithm>
#include <array>
#include <map>
#include <utility>

#include "fertilisationplan/plan/PlanLines.h"
#include "fertilisationplan/plan/clsDPTypenUmwandlung.h"
#include "land/ParcelCrops.h"
#include "platform/Text.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmHofduenger.h"

namespace vmreport {

namespace {

const Columns columns = Columns{{"Duengerbezeichnung", Kind::Text, 50},
                                {"DuengerEinheit", Kind::Text, 10},
                                {"DuengerEinheitproha", Kind::Text, 10},
                                {"DuengerEinheitParz", Kind::Text, 10},
                                {"ZeilenBeschreibungen", Kind::Text, 100},
                                {"HofduengerAufKultur", Kind::Text, 100},
                                {"Bemerkungen", Kind::Text, 100},
                                {"Kulturtyp", Kind::Long},
                                {"BereichsID", Kind::Long},
                                {"SubBereichsID", Kind::Long},
                                {"AnalyseJahr", Kind::Long}} +
                        availableContents.as(Kind::Double) + Columns{{"Mengeha", Kind::Double}};

const std::string linesOfManure =
    "SELECT head.vmVerteilungDuengemittelID, crop.vmGEParzelleKulturID, N, P2O5, K2O, Mg, Menge, crop.Fläche,"
    " crop.KulturTyp FROM ((" +
    linesWithHead() +
    ") INNER JOIN vmGEParzelleKultur AS crop ON crop.vmGEParzelleKulturID = " + receiverOfLine() +
    ") INNER JOIN vmGEParzelle AS parcel ON crop.vmParzelleID = parcel.vmParzelleID"
    " WHERE line.TypID = :manure AND Menge > 0 AND " +
    isCurrentParcel("parcel") + " AND " + notDeleted("crop") + " AND " + isInForce();

const std::string lineColumns = "Typ, TypID, N, P2O5, K2O, Mg, Menge, Zusatz, ZusatzID";
// Takes the lines in the crop's own plan that name no receiver or name this crop. A line there
// that is addressed to another crop is left out.
const std::string ownLines = "SELECT " + lineColumns + " FROM " + linesWithHead() +
                             " WHERE head.vmGEParzelleKulturID = :parcelCrop AND Menge > 0"
                             " AND (ZusatzID IS NULL OR ZusatzID IN ('', :parcelCrop))";
// Finds the lines that name this crop as receiver, in whichever plan they stand. Sorting by all
// figures puts like lines next to each other.
const std::string addressedLines =
    "SELECT line.vmVerteilungDuengemittelID, " + lineColumns +
    " FROM vmVerteilungDuengemittelData AS line LEFT JOIN vmVerteilungDuengemittel AS head"
    " ON line.vmVerteilungDuengemittelID = head.vmVerteilungDuengemittelID"
    " WHERE ZusatzID = :parcelCrop AND Menge > 0 AND " +
    isInForce() + " ORDER BY " + lineColumns;

/// Each line of a plan is a dose, but several plans may show the same doses: the plan with most of them
/// counts.
class Doses {
 public:
  /// Whether the line is one dose more. Lines are alike when they agree in their figures and their subject.
  bool add(const Recordset& line, std::string subject, std::string plan) {
    // The figures are compared exactly as stored, so lines that differ in any digit are separate
    // doses.
    const Nutrients values = storedValues.read(line);
    Alike& alike =
        lines_[{{values.N, values.P2O5, values.K2O, values.Mg, line.number("Menge")}, std::move(subject)}];
    const int inItsPlan = ++alike.byPlan[std::move(plan)];
    // True just when this plan's count passes the highest count so far; exchange returns the old
    // maximum while storing the new one. If plan A shows a line twice and plan B three times, A's
    // two count, B's first two do not and its third does: 3 doses, not 5. The number of doses is
    // the same in any order of the lines.
    return inItsPlan > std::exchange(alike.most, std::max(alike.most, inItsPlan));
  }

 private:
  // Counts for one set of like lines: how often each plan shows them, and the highest of these
  // counts.
  struct Alike {
    std::map<std::string, int> byPlan;
    int most = 0;
  };
  std::map<std::pair<std::array<double, 5>, std::string>, Alike> lines_;
};

/// The nitrogen per hectare that a quantity of manure sets free in later years.
double BerechnungNachwirkung(const clsvmHofduenger& manure, double quantity) {
  // Nachwirkung is a percentage: 5 kg in a unit, 20 units per hectare and 10 percent give 10 kg
  // per hectare.
  return manure.NgesGehalt() * quantity * (manure.Nachwirkung() / 100);
}

}  // namespace

void clsvmVerteilungDmittel::ObjektID(const std::string& manure) {
  // The results are cleared first, so an empty key simply leaves them at 0.
  brought_ = {};
  quantity_ = 0;
  unfertilised_ = false;
  if (!manure.empty()) trap([&] { BerechnungDuengerproObjekt(manure); });
}

void clsvmVerteilungDmittel::BerechnungDuengerproObjekt(const std::string& manure) {
  clsvmHofduenger record(farm());
  record.ObjektID(manure);
  Doses doses;
  for (Recordset& line : rows(linesOfManure, {{"manure", manure}})) {
    // The receiving crop is the subject, so equal doses on two crops both count, while the same
    // dose shown by two plans counts once.
    if (!doses.add(line, line.text("vmGEParzelleKulturID"), line.text("vmVerteilungDuengemittelID")))
      continue;
    Nutrients perHectare = storedValues.read(line);
    // Permanent crops and crops without a kind get no later effect added; for them the stored
    // nitrogen stands as it is.
    if (line.has("KulturTyp") && line.whole("KulturTyp") != KulturTyp::Dauerkultur)
      perHectare.N += BerechnungNachwirkung(record, line.number("Menge"));
    // Turns the figures per hectare into kilograms: 30 kg of stored nitrogen and 10 kg of later
    // effect on 2 ha add 80.
    brought_ += perHectare * line.number("Fläche");
    quantity_ += line.number("Menge");
  }
}

Recordset clsvmVerteilungDmittel::CloneRS() {
  return collectRows(columns, [&](Recordset& result) { BerechnungDuengerproKultur(result); });
}

void clsvmVerteilungDmittel::BerechnungDuengerproKultur(Recordset& result) {
  unfertilised_ = false;
  // Without both keys there are no rows, and the crop is not reported as unfertilised either,
  // since nothing was looked up.
  if (parcel_.empty() || parcelCrop_.empty()) return;
  Recordset own = rows(ownLines, {{"parcelCrop", parcelCrop_}});
  for (Recordset& line : own) addLine(result, line);
  // The crop's own lines take precedence: if there is even one, lines addressed to it from
  // elsewhere are not read. These own lines are listed without a comparison, as repeated ones are
  // doses of their own.
  if (own.RecordCount() > 0) return;

  Recordset addressed = rows(addressedLines, {{"parcelCrop", parcelCrop_}});
  // A crop counts as unfertilised when this second search is empty too.
  unfertilised_ = addressed.Eof();
  Doses doses;
  for (Recordset& line : addressed) {
    // The line break keeps the parts apart; without it type 1 with key 23 would look like type 12
    // with key 3. Lower case makes keys that differ just in case count as the same.
    const std::string supply = line.text("Typ") + '\n' + line.text("TypID") + '\n' + line.text("Zusatz");
    const std::string plan = line.text("vmVerteilungDuengemittelID");
    if (doses.add(line, lowerCase(supply), lowerCase(plan))) addLine(result, line);
  }
}

void clsvmVerteilungDmittel::addLine(Recordset& result, const Recordset& line) {
  const std::int16_t area = beginLineRow(result, line, year());
  // The row has been started by now, so a line that is no supply still appears, but without label
  // and contents from the catalogue.
  if (!Planbereich::isSupply(area)) return;

  // Built at the first supply and kept in the object, so a caller that goes through many crops
  // with one object does not build it again for each.
  if (!fertilisers_) fertilisers_.emplace(farm());
  const Fertiliser& fertiliser = fertilisers_->find(area, line.text("TypID"));
  fertilisers_->label(result, fertiliser);
  availableContents.write(result, fertiliser.contents);
  // Manure rows also name the crop that the line is addressed to.
  if (area == Planbereich::Hofduenger)
    result["HofduengerAufKultur"] = cropNameOf(farm(), line.text("ZusatzID"));
}

}  // namespace vmreport
