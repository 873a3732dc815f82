/*
 * Picks one soil sample for each parcel, writes it as a row and adds up the areas behind the
 * ecological proof and the mean correction factors. CloneRS() clears the sums and then walks the
 * whole farm or the one parcel set before; describe() writes the row, and addProofAreas() and
 * addAnalysis() fill the sums. The public totals only read those sums, so CloneRS() has to run
 * first. analysisOf() uses the same row writer but leaves the sums alone.
 */
#include "fertilisationplan/plan/clsDPBodenanalysen.h"

#include <optional>

#include "frame/StoredDay.h"
#include "land/clsFlaechen.h"
#include "platform/Dates.h"
#include "platform/Limits.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmBetrieb.h"
#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmGEParzelleKultur.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

namespace {

/// The methods above the first are analyses; the ecological proof recognises three of them.
enum Method : std::int32_t { NoAnalysis = 1, LastRecognised = 4 };
constexpr int yearsOfValidity = 10;

/// Soil is analysed for these. They end the names of their columns.
const std::array<std::string, 3> soilNutrients = {"P", "K", "Mg"};

const Columns columns =
    Columns{{"ParzellenID", Kind::Text, 50},    {"ParzellenKulturID", Kind::Text, 50},
            {"ParzellenName", Kind::Text, 50},  {"KulturTyp", Kind::Text, 50},
            {"KulturName", Kind::Text, 50},     {"HumusgehaltBeschreibung", Kind::Text, 50},
            {"pHBeschreibung", Kind::Text, 50}, {"AnalysemethodeBeschreibung", Kind::Text, 100}} +
    supplyClassColumns() +
    Columns{{"Bodenart", Kind::Text, 100},
            {"Beratername", Kind::Text, 100},
            {"NotDF_Code", Kind::Text, 5},
            {"KulturNr", Kind::Long},
            {"Analysemethode", Kind::Long},
            {"UnterschiedP", Kind::Long},
            {"UnterschiedK", Kind::Long},
            {"UnterschiedMg", Kind::Long},
            {"GewichteteNormKorrekturP", Kind::Long},
            {"GewichteteNormKorrekturK", Kind::Long},
            {"GewichteteNormKorrekturMg", Kind::Long},
            {"Analysedatum", Kind::Date},
            {"Tongehalt", Kind::Double},
            {"Schluffgehalt", Kind::Double},
            {"Sandgehalt", Kind::Double},
            {"Humus", Kind::Double},
            {"pH", Kind::Double},
            {"AnalysegehaltP", Kind::Double},
            {"AnalysegehaltK", Kind::Double},
            {"AnalysegehaltMg", Kind::Double},
            {"KorrekturP", Kind::Single},
            {"KorrekturK", Kind::Single},
            {"KorrekturMg", Kind::Single},
            {"Parzellenflaeche", Kind::Single},
            {"Kulturflaeche", Kind::Single},
            {"DF", Kind::Single}};

// The left join keeps parcels without any sample, whose sample fields are then null. The text ends
// inside the WHERE clause so that the statements below can add a condition or an order.
const std::string samples =
    "SELECT parcel.vmParzelleID, parcel.Bezeichnung, parcel.Fläche,"
    " parcel.Korrektur_P, parcel.Korrektur_K, parcel.Korrektur_Mg,"
    " Datum, Analysemethode, Bodenart, Tongehalt, Schluffgehalt, Sandgehalt, Humusgehalt, [pH-Wert],"
    " AnalysegehaltP, AnalysegehaltK, AnalysegehaltMg"
    " FROM vmGEParzelle AS parcel LEFT JOIN vmBodenprobe AS sample ON parcel.vmParzelleID = sample.vmParzelleID"
    " WHERE " +
    isCurrentParcel("parcel");
const std::string selectedFirst = "IIf(Auswahl <> 0, 0, 1)";

// In both statements a parcel's first row is the sample that counts. For the whole farm a dated analysis goes
// before every other sample, selected or not.
const std::string samplesOfFarm =
    samples +
    " ORDER BY parcel.Bezeichnung, parcel.vmParzelleID, IIf(Datum IS NOT NULL AND Analysemethode > " +
    literal(NoAnalysis) + ", " + selectedFirst + ", 2), Datum DESC";
// Undated samples are excluded, so a parcel without a dated one yields no row. Unlike the farm's
// order, this one does not look at the method: a selected sample goes first even when it is no
// analysis.
const std::string samplesOfParcel = samples +
                                    " AND parcel.vmParzelleID = :parcel AND Datum IS NOT NULL ORDER BY " +
                                    selectedFirst + ", Datum DESC";

// A missing method, as in a parcel without a sample, counts as no analysis.
std::int32_t methodOf(const Recordset& sample) {
  return valueOr<std::int32_t>(sample["Analysemethode"], NoAnalysis);
}

bool isAnalysis(const Recordset& sample) {
  return methodOf(sample) > NoAnalysis;
}

/// The proof does not accept an analysis that has no date, is more than ten years old or was made by another
/// method.
bool isOldOrInvalid(const Recordset& sample, int year) {
  // Datum is tested first, so storedDay() is not asked for a missing date here. The limit compares
  // calendar years: for farm year 2020 a sample from 2010 passes, as 2010 < 2010 is false, and one
  // from 2009 fails.
  return !sample.has("Datum") || methodOf(sample) > LastRecognised ||
         yearOf(storedDay(sample, "Datum")) < year - yearsOfValidity;
}

const CodeTable::Interval& supplyClassOf(const CodeTable& codes, float factor) {
  // In single precision 0.8 is 0.80000001, which lies beyond a class that ends at 0.8.
  return codes.interval(Codefamilie::Versorgungsklassen, roundHalfEven(factor, 6));
}

}  // namespace

Columns supplyClassColumns() {
  return {{"VersorgungsklasseP", Kind::Text, 10},
          {"VersorgungsklasseK", Kind::Text, 10},
          {"VersorgungsklasseMg", Kind::Text, 10},
          {"VersorgungsklasseBeschreibungP", Kind::Text, 50},
          {"VersorgungsklasseBeschreibungK", Kind::Text, 50},
          {"VersorgungsklasseBeschreibungMg", Kind::Text, 50}};
}

Recordset clsDPBodenanalysen::CloneRS() {
  // Without this a second call would add its areas to those of the first. For a single parcel the
  // sums of the proof stay 0, since only addAnalysis() runs.
  sums_ = {};
  return collectRows(
      columns, [&](Recordset& result) { parcel_.empty() ? Berechnen(result) : BerechnenParzelle(result); });
}

Recordset clsDPBodenanalysen::analysisOf(const std::string& parcel) {
  return collectRows(columns, [&](Recordset& result) {
    const Recordset sample = rows(samplesOfParcel, {{"parcel", key(parcel)}});
    if (!sample.Eof()) describe(result, sample);
  });
}

void clsDPBodenanalysen::Berechnen(Recordset& result) {
  const std::string adviser = clsvmBetrieb(farm()).Beratername();
  sums_.fertilisable = fertilisableArea();
  std::optional<std::string> parcel;
  for (Recordset& sample : rows(samplesOfFarm)) {
    // The query puts all samples of a parcel next to each other, the one that counts first, so
    // later rows of the same parcel are passed over. The optional starts empty and therefore
    // differs from the first ID, whatever it is.
    if (parcel == sample.text("vmParzelleID")) continue;
    parcel = sample.text("vmParzelleID");
    describe(result, sample);
    result["DF"] = sums_.fertilisable;
    result["Beratername"] = adviser;
    // Such a parcel keeps its row, marked, but must not enter the sums.
    if (!isFertilisable(*parcel)) {
      result["NotDF_Code"] = "°";
      continue;
    }
    addProofAreas(sample);
    if (isAnalysis(sample)) addAnalysis(sample);
  }
}

void clsDPBodenanalysen::BerechnenParzelle(Recordset& result) {
  const Recordset sample = rows(samplesOfParcel, {{"parcel", parcel_}});
  if (sample.Eof()) return;
  describe(result, sample);
  result["DF"] = fertilisableArea();
  if (isAnalysis(sample) && isFertilisable(parcel_)) addAnalysis(sample);
}

/// Begins the row of a parcel.
void clsDPBodenanalysen::describe(Recordset& result, const Recordset& sample) {
  // The code table is created with the first row rather than in the constructor, as year and
  // language may be set until then, and is reused for later rows.
  const CodeTable& codes = codes_ ? *codes_ : codes_.emplace(farm());
  const std::int32_t method = methodOf(sample), soil = sample.whole("Bodenart");
  const double humus = sample.number("Humusgehalt"), pH = sample.number("pH-Wert");

  result.AddNew();
  result["ParzellenID"] = sample["vmParzelleID"];
  result["ParzellenName"] = sample["Bezeichnung"];
  result["Parzellenflaeche"] = sample.single("Fläche");
  if (sample.has("Datum")) result["Analysedatum"] = storedDay(sample, "Datum");
  result["Analysemethode"] = method;
  result["AnalysemethodeBeschreibung"] = codes.text(Codefamilie::Analysemethoden, method);
  result["Bodenart"] = codes.text(Codefamilie::Bodenarten, soil, clsvmEigenschaft::Zusatztext) + " " +
                       codes.text(Codefamilie::Bodenarten, soil);
  for (const char* share : {"Tongehalt", "Schluffgehalt", "Sandgehalt"}) result[share] = sample.number(share);
  result["Humus"] = humus;
  result["HumusgehaltBeschreibung"] = clsvmEigenschaft(farm()).IntervallHumusgehaltBeschreibung(
      Codefamilie::Humusklassen, humus, sample.number("Tongehalt"));
  result["pH"] = pH;
  result["pHBeschreibung"] = codes.interval(Codefamilie::PhKlassen, pH).description;

  for (const std::string& nutrient : soilNutrients) {
    const std::string factor = "Korrektur_" + nutrient;
    // A missing factor gives an empty class; a stored 0 is still looked up.
    const CodeTable::Interval supply =
        sample.has(factor) ? supplyClassOf(codes, sample.single(factor)) : CodeTable::Interval();
    result["Analysegehalt" + nutrient] = sample.number("Analysegehalt" + nutrient);
    result["Korrektur" + nutrient] = sample.single(factor);
    result["Versorgungsklasse" + nutrient] = supply.name;
    result["VersorgungsklasseBeschreibung" + nutrient] = supply.description;
  }
}

void clsDPBodenanalysen::addAnalysis(const Recordset& sample) {
  const clsvmGEParzelleKultur crops(farm());
  // The analysed total takes the crop area of the parcel, whereas the factors are weighted by the
  // parcel's own area. A parcel lacking one factor is skipped for that nutrient only. With 2 ha at
  // 1.0 and 1 ha at 0.7 the sums become 2.7 and 3, a mean of 0.9.
  sums_.analysed += crops.KulturFlaecheProParzelle(sample.text("vmParzelleID"));
  const double area = sample.single("Fläche");
  for (std::size_t i = 0; i < soilNutrients.size(); ++i) {
    const std::string factor = "Korrektur_" + soilNutrients[i];
    if (!sample.has(factor)) continue;
    sums_.factorTimesArea[i] += sample.single(factor) * area;
    sums_.areaWithFactor[i] += area;
  }
}

/// A parcel whose analysis is not accepted adds nothing, so its listed grassland is not deducted either.
void clsDPBodenanalysen::addProofAreas(const Recordset& sample) {
  const clsvmGEParzelleKultur crops(farm());
  const std::string parcel = sample.text("vmParzelleID");
  const double listed = crops.fertilisableGrassland(parcel, KulturTyp::Dauerkultur);
  // Counted before the test below, because the requirement deducts listed grassland on every
  // fertilisable parcel, analysed or not.
  sums_.listed += listed;
  if (!isAnalysis(sample) || isOldOrInvalid(sample, year())) return;
  sums_.acceptedCrops += crops.KulturFlaecheProParzelle(parcel);
  sums_.acceptedListed += listed;
}

bool clsDPBodenanalysen::isFertilisable(const std::string& parcel) const {
  return clsvmKulturstruktur(farm()).IstParzelleDuengbar(Codefamilie::Fruchtfolge, DuengbareFlaeche, parcel);
}

float clsDPBodenanalysen::fertilisableArea() const {
  return computed<clsFlaechen>(farm()).DFlaeche();
}

float clsDPBodenanalysen::GeforderteAnalyseflaecheÖLN() const {
  // With 20 ha fertilisable and 5 ha listed, 15 ha need an analysis. When both agree the answer is
  // exactly 0 instead of a rounding remainder.
  return isAt(sums_.listed, sums_.fertilisable) ? 0 : toSingle(sums_.fertilisable - sums_.listed);
}

float clsDPBodenanalysen::EffektiveAnalyseflaecheÖLN() const {
  // With 12 ha of accepted crops, 3 ha of them listed, 9 ha count. The comparison keeps the result
  // from going below 0.
  return exceeds(sums_.acceptedCrops, sums_.acceptedListed)
             ? toSingle(sums_.acceptedCrops - sums_.acceptedListed)
             : 0;
}

float clsDPBodenanalysen::meanFactor(std::size_t nutrient) const {
  // The index follows soilNutrients: 0 is P, 1 is K, 2 is Mg. When no analysed parcel has the
  // factor both sums are 0, and so is the mean.
  return toSingle(divideOrZero(sums_.factorTimesArea[nutrient], sums_.areaWithFactor[nutrient]));
}

}  // namespace vmreport
