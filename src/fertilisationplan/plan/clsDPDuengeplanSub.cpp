/*
 * Turns the stored plan lines of one parcel crop into report rows and into the figures asked for
 * by nutrient number. Each run starts in readLines, which reads the lines afresh, sets the figures
 * and records whether there were any lines. CloneRS puts the soil analysis first and then passes
 * the same lines to addLine, which branches between supplies, looked up as fertilisers, and other
 * lines, which get a worded description. The soil reader, the fertiliser list and the descriptions
 * are kept between crops, so the farm's settings must stand before the first run.
 */
#include "fertilisationplan/plan/clsDPDuengeplanSub.h"

#include "fertilisationplan/plan/PlanLines.h"
#include "fertilisationplan/plan/clsDPTypenUmwandlung.h"
#include "frame/clsResource.h"
#include "land/ParcelCrops.h"
#include "land/clsVorkultur.h"
#include "land/clsZwischenkultur.h"
#include "platform/Dates.h"
#include "platform/Text.h"
#include "refdata/clsvmGEParzelleKultur.h"

namespace vmreport {

namespace {

using Detail = clsDPTypenUmwandlung::Detail;

constexpr int longestRemark = 255;

// Three kinds of row share these columns: the soil analysis, the supplies and the remaining lines.
// Each kind fills only its own share of them.
const Columns columns = Columns{{"Bodenart", Kind::Text, 100},
                                {"pHWert", Kind::Text, 50},
                                {"Humusgehalt", Kind::Text, 50},
                                {"Duengerbezeichnung", Kind::Text, 50},
                                {"DuengerEinheit", Kind::Text, 10},
                                {"DuengerEinheitproha", Kind::Text, 10},
                                {"DuengerEinheitParz", Kind::Text, 10},
                                {"ZeilenBeschreibungen", Kind::Text, 150},
                                {"HofduengerAufKultur", Kind::Text, 100},
                                {"VergaerproduktAufKultur", Kind::Text, 100},
                                {"Bemerkungen", Kind::Text, longestRemark}} +
                        supplyClassColumns() +
                        Columns{{"AnalysemethodeBeschreibung", Kind::Text, 100},
                                {"Kulturtyp", Kind::Long},
                                {"BereichsID", Kind::Long},
                                {"SubBereichsID", Kind::Long},
                                {"AnalyseJahr", Kind::Long},
                                {"Tongehalt", Kind::Single},
                                {"pH", Kind::Single},
                                {"Humus", Kind::Single},
                                {"KorrekturP", Kind::Single},
                                {"KorrekturK", Kind::Single},
                                {"KorrekturMg", Kind::Single},
                                {"AnalysegehaltP", Kind::Double},
                                {"AnalysegehaltK", Kind::Double},
                                {"AnalysegehaltMg", Kind::Double},
                                {"Mengeha", Kind::Double},
                                {"Flaeche", Kind::Double}} +
                        planContents.as(Kind::Double) + planValues.as(Kind::Double);

// The inner join drops lines whose crop has no record in vmGEParzelleKultur.
const std::string linesOfCrop =
    "SELECT Typ, TypID, N, P2O5, K2O, Mg, Menge, ZusatzID, Bemerkung, " + areaOfLine() +
    " AS Flaeche FROM (" + linesWithHead() +
    ") INNER JOIN vmGEParzelleKultur AS crop ON head.vmGEParzelleKulturID = crop.vmGEParzelleKulturID"
    " WHERE head.vmGEParzelleKulturID = :parcelCrop";

}  // namespace

void clsDPDuengeplanSub::Berechnen() {
  // The returned lines are dropped here; what stays is figures_ and withoutLines_.
  trap([&] { readLines(); });
}

Recordset clsDPDuengeplanSub::CloneRS() {
  return collectRows(columns, [&](Recordset& result) {
    // Must come before the loop, since rows appear in the order they are added and the analysis
    // heads the plan.
    addSoilAnalysis(result);
    // Reading the lines here also renews the figures, so no call of Berechnen is needed
    // beforehand.
    for (Recordset& line : readLines()) addLine(result, line);
  });
}

double clsDPDuengeplanSub::nutrient(const Nutrients& values, std::int16_t i) {
  // Callers count from 1 and the array from 0, so 2 reads all[1]. std::ssize is signed, which
  // keeps the comparison with i signed on both sides.
  if (i < 1 || i > std::ssize(Nutrients::all))
    throw Error(Error::SubscriptOutOfRange, "There is no nutrient " + std::to_string(i));
  return values.*Nutrients::all[i - 1];
}

Recordset clsDPDuengeplanSub::readLines() {
  // Cleared first because manure is added up and a crop may lack some of the needs; otherwise
  // figures of the crop before would remain.
  figures_ = {};
  Recordset lines = rows(linesOfCrop, {{"parcelCrop", key(parcelCrop_)}});
  // Asked before the loop moves through the rows, so it means that there are none at all.
  withoutLines_ = lines.Eof();
  for (Recordset& line : lines) {
    const std::int16_t area = clsDPTypenUmwandlung::BereichID(line.text("Typ"));
    // Manure adds up while a need is replaced: two manure lines with 30 and 20 N give 50, but of
    // two lines with the same need only the second counts. Digestion products have an area of
    // their own and stay out.
    if (area == Planbereich::Hofduenger) figures_.manure += storedValues.read(line);
    if (area == Planbereich::BedarfKorrigiert) figures_.correctedNeed = storedValues.read(line);
    if (area == Planbereich::Totalbedarf) figures_.totalNeed = storedValues.read(line);
    if (area == Planbereich::Restbedarf) figures_.remainingNeed = storedValues.read(line);
  }
  return lines;
}

void clsDPDuengeplanSub::addSoilAnalysis(Recordset& result) {
  // Built at the first crop and kept for those that follow.
  if (!soil_) soil_.emplace(farm());
  const Recordset analysis = soil_->analysisOf(parcel_);
  // Without an analysis no row is begun, and the plan starts with its first line.
  if (analysis.Eof()) return;
  result.AddNew();
  result["BereichsID"] = Planbereich::Bodenanalyse;
  result["AnalyseJahr"] = yearOf(analysis.date("Analysedatum"));
  result["pHWert"] = analysis["pHBeschreibung"];
  result["Humusgehalt"] = analysis["HumusgehaltBeschreibung"];
  for (const char* field : {"AnalysemethodeBeschreibung", "Tongehalt", "pH", "Humus", "Bodenart"})
    result[field] = analysis[field];
  // The column names are put together from both lists, such as "Korrektur" and "Mg" to
  // "KorrekturMg", and are the same in source and result. The outer variable is a std::string
  // because two plain character pointers could not be joined with +.
  for (const std::string field :
       {"Analysegehalt", "Versorgungsklasse", "VersorgungsklasseBeschreibung", "Korrektur"})
    for (const char* nutrient : {"P", "K", "Mg"}) result[field + nutrient] = analysis[field + nutrient];
}

void clsDPDuengeplanSub::addLine(Recordset& result, const Recordset& line) {
  const std::int16_t area = beginLineRow(result, line, year());
  result["Flaeche"] = line["Flaeche"];
  // Cut to the width of the column, which is declared with the same constant.
  result["Bemerkungen"] = left(line.text("Bemerkung"), longestRemark);
  // The stored values are copied here only for lines that are not a need; those of a need are kept
  // in figures_ by readLines.
  if (!Planbereich::isNeed(area)) planValues.write(result, storedValues.read(line));
  if (Planbereich::isSupply(area)) {
    describeSupply(result, line, area);
  } else {
    result["ZeilenBeschreibungen"] = description(line.text("Typ"));
  }
}

void clsDPDuengeplanSub::describeSupply(Recordset& result, const Recordset& line, std::int16_t area) {
  if (!fertilisers_) fertilisers_.emplace(farm());
  const Fertiliser& fertiliser = fertilisers_->find(area, line.text("TypID"));
  fertilisers_->label(result, fertiliser);
  planContents.write(result, fertiliser.contents);
  // Only manure and digestion products go on to have ZusatzID read as the crop that received them.
  if (area == Planbereich::Handelsduenger) return;

  const std::string receiver = cropNameOf(farm(), line.text("ZusatzID"));
  if (area == Planbereich::Hofduenger) {
    result["HofduengerAufKultur"] = receiver;
    result["NGehalt"] = fertiliser.totalN;  // how much of it is available depends on the crop
  } else {
    result["VergaerproduktAufKultur"] = receiver;
  }
}

// The count is fetched for each line, as it belongs to the crop, while the text is built only once
// for each pair of type and count. Types without a count all use 0 and so need one entry each.
std::string clsDPDuengeplanSub::description(const std::string& type) {
  const std::int32_t count = uses(type);
  const std::string& text =
      descriptions_.get({type, count}, [&] { return clsDPTypenUmwandlung::ZeilenBeschreibung(type, count); });
  // Whether the residues were worked in depends on the crop and is not part of the memo's key. The
  // addition is therefore joined to a copy; stored in the memo, it would show up for later crops
  // as well.
  const bool workedIn = clsDPTypenUmwandlung::detail(type) == Detail::ResiduesWorkedIn && residuesWorkedIn();
  return workedIn ? text + " " + gResource->GetText("204.69") : text;
}

/// The cuts or grazings on which a line of this type depends.
std::int32_t clsDPDuengeplanSub::uses(const std::string& type) const {
  const clsvmGEParzelleKultur crops(farm());
  switch (clsDPTypenUmwandlung::detail(type)) {
    // Two steps: the catch crop that belongs to this main crop is found first, then the cuts are
    // counted on the catch crop and not on the main crop.
    case Detail::CutsOfCatchCrop: {
      clsZwischenkultur catchCrops(farm());
      catchCrops.ObjektID(parcelCrop_);
      return crops.NutzungenSchnitt(catchCrops.ZK1ZWKulturID());
    }
    case Detail::Cuts:
      return crops.NutzungenSchnitt(parcelCrop_);
    case Detail::GrazingsWithHousing:
      return crops.NutzungenWeideStallhaltung(parcelCrop_);
    case Detail::GrazingsWithoutHousing:
      return crops.NutzungenWeideOhneStallhaltung(parcelCrop_);
    // Covers lines without a detail and those on crop residues, whose text takes no number.
    default:
      return 0;
  }
}

// The question is put to the crop before this one, since it is that crop's residues that were left
// on the parcel. Its ID is found by way of the current parcel crop.
bool clsDPDuengeplanSub::residuesWorkedIn() const {
  clsVorkultur previous(farm());
  previous.ObjektID(parcelCrop_);
  return clsvmGEParzelleKultur(farm()).ErnterueckstaendeEingearbeitet(previous.KulturID());
}

}  // namespace vmreport
