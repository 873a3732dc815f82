#include "fertilisationplan/lists/clsvmVerteilungDmittel.h"

#include "fertilisationplan/plan/PlanLines.h"
#include "fertilisationplan/plan/clsDPTypenUmwandlung.h"
#include "land/ParcelCrops.h"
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

/// A row for the lines that are alike in the fields, with the number of "Gaben" that they stand for. Each
/// line of a plan is a dose, but several plans may show the same doses: the plan with most of them counts.
std::string dosesAmong(const std::string& lines, const std::string& fields) {
  return "SELECT " + fields + ", MAX(Zeilen) AS Gaben FROM (SELECT " + fields +
         ", COUNT(*) AS Zeilen FROM (" + lines + ") AS stored GROUP BY " + fields +
         ", vmVerteilungDuengemittelID) AS ofPlan GROUP BY " + fields;
}

const std::string dosesOfManure =
    dosesAmong("SELECT line.*, crop.Fläche, crop.KulturTyp FROM ((" + linesWithHead() +
                   ") INNER JOIN vmGEParzelleKultur AS crop ON line.ZusatzID = crop.vmGEParzelleKulturID)"
                   " INNER JOIN vmGEParzelle AS parcel ON crop.vmParzelleID = parcel.vmParzelleID"
                   " WHERE line.TypID = :manure AND Menge > 0 AND " +
                   isCurrentParcel("parcel") + " AND " + notDeleted("crop"),
               "ZusatzID, Fläche, KulturTyp, N, P2O5, K2O, Mg, Menge");

const std::string lineColumns = "Typ, TypID, N, P2O5, K2O, Mg, Menge, Zusatz, ZusatzID";
/// A line that names no receiver is for the crop in whose plan it stands; one that names another is no dose
/// here.
const std::string ownLines = "SELECT " + lineColumns +
                             ", IIf(ZusatzID IS NULL OR ZusatzID = :parcelCrop, 1, 0) AS Gaben FROM " +
                             linesWithHead() + " WHERE head.vmGEParzelleKulturID = :parcelCrop AND Menge > 0";
const std::string addressedLines = dosesAmong(
    "SELECT * FROM vmVerteilungDuengemittelData WHERE ZusatzID = :parcelCrop AND Menge > 0", lineColumns);

/// The nitrogen per hectare that a quantity of manure sets free in later years.
double BerechnungNachwirkung(const clsvmHofduenger& manure, double quantity) {
  return manure.NgesGehalt() * quantity * (manure.Nachwirkung() / 100);
}

}  // namespace

void clsvmVerteilungDmittel::ObjektID(const std::string& manure) {
  brought_ = {};
  quantity_ = 0;
  unfertilised_ = false;
  if (!manure.empty()) trap([&] { BerechnungDuengerproObjekt(manure); });
}

void clsvmVerteilungDmittel::BerechnungDuengerproObjekt(const std::string& manure) {
  clsvmHofduenger record(farm());
  record.ObjektID(manure);
  for (Recordset& line : rows(dosesOfManure, {{"manure", manure}})) {
    Nutrients perHectare = storedValues.read(line);
    if (line.has("KulturTyp") && line.whole("KulturTyp") != KulturTyp::Dauerkultur)
      perHectare.N += BerechnungNachwirkung(record, line.number("Menge"));
    const double doses = line.number("Gaben");
    brought_ += perHectare * line.number("Fläche") * doses;
    quantity_ += line.number("Menge") * doses;
  }
}

Recordset clsvmVerteilungDmittel::CloneRS() {
  return collectRows(columns, [&](Recordset& result) { BerechnungDuengerproKultur(result); });
}

void clsvmVerteilungDmittel::BerechnungDuengerproKultur(Recordset& result) {
  unfertilised_ = false;
  if (parcel_.empty() || parcelCrop_.empty()) return;
  Recordset lines = rows(ownLines, {{"parcelCrop", parcelCrop_}});
  if (lines.Eof()) lines = rows(addressedLines, {{"parcelCrop", parcelCrop_}});
  unfertilised_ = lines.Eof();
  for (Recordset& line : lines)
    for (std::int32_t dose = 0; dose < line.whole("Gaben"); ++dose) addLine(result, line);
}

void clsvmVerteilungDmittel::addLine(Recordset& result, const Recordset& line) {
  const std::int16_t area = beginLineRow(result, line, year());
  if (!Planbereich::isSupply(area)) return;

  if (!fertilisers_) fertilisers_.emplace(farm());
  const Fertiliser& fertiliser = fertilisers_->find(area, line.text("TypID"));
  fertilisers_->label(result, fertiliser);
  availableContents.write(result, fertiliser.contents);
  if (area == Planbereich::Hofduenger)
    result["HofduengerAufKultur"] = cropNameOf(farm(), line.text("ZusatzID"));
}

}  // namespace vmreport
