/*
 * Divides each main crop on open arable land into parts by what covered the soil before it, and
 * gives every part a verdict. For each crop, list lets the previous crops take their area first,
 * then the catch crops, and whatever is left becomes a last part. beginPart takes the area from
 * the crop's remainder and opens a row, the caller fills it, and endPart sets the verdict and
 * stores it. The totals grow along the way and therefore belong to the same run as the rows.
 */
#include "fieldregister/checks/clsSRBodenbedeckung.h"

#include <algorithm>

#include "frame/clsResource.h"
#include "land/CoverCodes.h"
#include "land/clsVorkultur.h"
#include "land/clsZwischenkultur.h"
#include "refdata/Codes.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

namespace {

const Columns columns = {{"VorkulturID", Kind::Text, 36},
                         {"HauptKulturID", Kind::Text, 36},
                         {"ParzellenID", Kind::Text, 36},
                         {"Parzellenname", Kind::Text, 50},
                         {"VorkulturName", Kind::Text, 50},
                         {"ZwischenkulturName", Kind::Text, 50},
                         {"HauptkulturName", Kind::Text, 100},
                         {"VorkulturCode", Kind::Text, 20},
                         {"ZwischenkulturSaatterminBezeichnung", Kind::Text, 20},
                         {"ZwischenkulturErnteterminBezeichnung", Kind::Text, 20},
                         {"ZwischenkulturAussaattechnikBezeichnung", Kind::Text, 50},
                         {"HauptkulturAussaattechnikBezeichnung", Kind::Text, 50},
                         {"BedingungErfuellt", Kind::Text, 10},
                         {"VorZwischenkulturCode", Kind::Integer},
                         {"Kleiner3haSpezBergzone", Kind::Integer},
                         {"ZwischenkulturAussaattechnikCode", Kind::Integer},
                         {"HauptkulturAussaattechnikCode", Kind::Integer},
                         {"HauptkulturFlaeche", Kind::Double},
                         {"VorkulturFlaeche", Kind::Double},
                         {"ZwischenkulturFlaeche", Kind::Double},
                         {"OffeneAckerflaeche", Kind::Double}};

/// The zones in which the soil needs no cover: the mountains from the second zone on, and two further codes
/// of the cadastre.
enum Zone : std::int32_t {
  BergzoneII = 52,
  BergzoneIII = 53,
  BergzoneIV = 54,
  Sonderzone1 = 81,
  Sonderzone2 = 82
};
const std::string exemptZones = literal(BergzoneII, BergzoneIII, BergzoneIV, Sonderzone1, Sonderzone2);

/// A parcel is exempt when all its plots are. A crop comes once, on however many plots it lies and however
/// often the catalogue repeats it.
const std::string mainCrops =
    "SELECT DISTINCT " + nameOfCrop("crop") +
    " AS Kulturname, parcel.Bezeichnung AS Parzellenname, place.Path, crop.Fläche AS Kulturflaeche,"
    " crop.vmGEParzelleKulturID, crop.Aussaattechnik,"
    " catalogue.IstWintergruppe"
    " FROM ((((vmGEParzelle AS parcel"
    " INNER JOIN vmGEParzelleKultur AS crop ON parcel.vmParzelleID = crop.vmParzelleID)"
    " INNER JOIN vmKulturstruktur AS place ON crop.KulturNr = place.KulturNr)"
    " INNER JOIN vmKultur AS catalogue ON crop.KulturNr = catalogue.KulturNr)"
    " LEFT JOIN (SELECT * FROM vmGEParzelle_vmGrundstueck WHERE " +
    notDeleted("vmGEParzelle_vmGrundstueck") +
    ") AS link ON parcel.vmParzelleID = link.vmParzelleID)"
    " LEFT JOIN vmGrundstueck AS plot ON link.ID = plot.ID WHERE " +
    isCurrentParcel("parcel") + " AND place.Typ = " + literal(Codefamilie::Fruchtfolge) + " AND " +
    isMainCrop("crop") + " AND " + validInYear("place") + " AND " + validInYear("catalogue") +
    " AND (plot.Produktionskatasterzone NOT IN (" + exemptZones +
    ") OR plot.Produktionskatasterzone IS NULL)"
    " AND " +
    notDeleted("plot") + " AND " + notDeleted("crop") + " ORDER BY Parzellenname, Kulturname";

// Keeps areas at two decimals after each step. In binary, 1.00 less 0.70 less 0.30 leaves a tiny
// positive remainder, which would otherwise become a part of its own.
double hundredths(double area) {
  return roundHalfEven(area, 2);
}

}  // namespace

// Computes nothing as there is no farm yet; the result is empty but already has its columns.
clsSRBodenbedeckung::clsSRBodenbedeckung() : result_(columns) {}

clsSRBodenbedeckung::clsSRBodenbedeckung(Farm farm) : FarmReader(std::move(farm)) {
  Berechnen();
}

// Names and verdicts are written into the rows as text, so another language requires a whole new
// run.
void clsSRBodenbedeckung::Sprache(std::int16_t language) {
  FarmReader::Sprache(language);
  Berechnen();
}

void clsSRBodenbedeckung::Berechnen() {
  // The parts are added to these sums one by one; without the reset a second run would count
  // everything twice.
  openArable_ = sownInTime_ = untilNovember_ = untilFebruary_ = 0;
  notMet_ = 0;
  result_ = collectRows(columns, [&](Recordset& result) { list(result); });
}

/// A main crop with its area, from which one part after the other is taken.
struct clsSRBodenbedeckung::MainCrop {
  // Must stay the first member, because the two below are initialised from it in order of
  // declaration. It is only a reference, so the row has to outlive this object.
  const Recordset& row;
  std::string id = row.text("vmGEParzelleKulturID");
  double rest = hundredths(row.number("Kulturflaeche"));
};

// A main crop of 3.00 with a previous crop of 1.00 and a catch crop of 1.50 gives three parts, the
// last with the remaining 0.50.
void clsSRBodenbedeckung::list(Recordset& result) {
  coveredText_ = gResource->GetText("303.12");
  uncoveredText_ = gResource->GetText("303.13");
  for (Recordset& row : rows(mainCrops)) {
    // Other land yields no row and adds nothing to the open arable area.
    if (!isOpenArable(row["Path"])) continue;
    MainCrop mainCrop{row};
    addPreviousCrops(result, mainCrop);
    // Spares the query when nothing is left; beginPart would refuse the parts anyway.
    if (mainCrop.rest > 0) addCatchCrops(result, mainCrop);
    // The remainder had no crop before it, so the kind is left unset and only a main crop of the
    // winter group counts as cover. With nothing left, beginPart returns false and no row is
    // added.
    if (beginPart(result, mainCrop, mainCrop.rest)) endPart(result, row.flag("IstWintergruppe"));
  }
}

void clsSRBodenbedeckung::addPreviousCrops(Recordset& result, MainCrop& mainCrop) {
  clsVorkultur previous(farm());
  previous.ObjektID(mainCrop.id);
  for (Recordset& crop : previous.CloneRSBodenbedeckungVorkulturen()) {
    // Nothing was opened in this case, so endPart must not be reached.
    if (!beginPart(result, mainCrop, crop.number("VorkulturFlaeche"))) continue;
    result["VorZwischenkulturCode"] = KulturTyp::Vorkultur;
    result["VorkulturName"] = crop["VorkulturName"];
    result["VorkulturCode"] = crop["VorkulturCode"];
    // Taken from the part just begun, not from the record, since the part may have been cut to
    // what was left of the main crop.
    result["VorkulturFlaeche"] = result["HauptkulturFlaeche"];
    // A previous crop counts as cover without any further test.
    endPart(result, true);
  }
}

void clsSRBodenbedeckung::addCatchCrops(Recordset& result, MainCrop& mainCrop) {
  // From that year on the dates of a catch crop no longer decide the verdict.
  const bool anyWillDo = year() >= firstYearOfAnyCatchCrop;
  clsZwischenkultur catchCrops(farm());
  catchCrops.ObjektID(mainCrop.id);
  for (Recordset& crop : catchCrops.CloneRSBodenbedeckungZwischenkulturen()) {
    if (!beginPart(result, mainCrop, crop.number("ZwischenkulturFlaeche"))) continue;
    const double part = result.number("HauptkulturFlaeche");
    const std::int32_t sown = crop.whole("ZwischenkulturSaatterminCode");
    const std::int32_t harvested = crop.whole("ZwischenkulturErnteterminCode");
    // The three sums take the area of the part whatever its verdict. Sowing and harvest are
    // counted apart, so a part of 1.20 sown in September and standing past mid-February goes into
    // two of them.
    if (sown == Saattermin::ImSeptember) sownInTime_ += part;
    if (harvested == Erntetermin::NachMitteNovember) untilNovember_ += part;
    if (harvested == Erntetermin::NachMitteFebruar) untilFebruary_ += part;
    result["VorZwischenkulturCode"] = KulturTyp::Zwischenkultur;
    for (const char* column : {"ZwischenkulturName", "ZwischenkulturErnteterminBezeichnung",
                               "ZwischenkulturAussaattechnikBezeichnung", "ZwischenkulturAussaattechnikCode"})
      result[column] = crop[column];
    // Once any catch crop will do, the sowing period has no bearing on the verdict and is left out
    // of the row.
    if (!anyWillDo)
      result["ZwischenkulturSaatterminBezeichnung"] = crop["ZwischenkulturSaatterminBezeichnung"];
    result["ZwischenkulturFlaeche"] = part;
    endPart(result, anyWillDo || IstBodenbedeckungZwischenkulturErfuellt(sown, harvested, year()));
  }
}

// Takes at most what is left: with 0.50 remaining, an area of 1.20 gives a part of 0.50, and the
// next call returns false. After true the caller must finish the row with endPart.
bool clsSRBodenbedeckung::beginPart(Recordset& result, MainCrop& mainCrop, double area) {
  const double part = std::min(hundredths(area), mainCrop.rest);
  if (part <= 0) return false;
  mainCrop.rest = hundredths(mainCrop.rest - part);
  // Only parts are added, and as list passes on the whole remainder at the end, each crop
  // contributes its full rounded area just once.
  openArable_ = hundredths(openArable_ + part);

  const std::int32_t technique = mainCrop.row.whole("Aussaattechnik");
  result.AddNew();
  result["Parzellenname"] = mainCrop.row["Parzellenname"];
  result["HauptkulturName"] = mainCrop.row["Kulturname"];
  result["HauptkulturAussaattechnikCode"] = technique;
  result["HauptkulturAussaattechnikBezeichnung"] =
      clsvmEigenschaft(farm()).GetText(Codefamilie::Aussaattechniken, technique);
  result["HauptkulturFlaeche"] = part;
  return true;
}

void clsSRBodenbedeckung::endPart(Recordset& result, bool covered) {
  // Counts parts, not main crops: one crop with two uncovered parts adds 2.
  if (!covered) ++notMet_;
  result["BedingungErfuellt"] = covered ? coveredText_ : uncoveredText_;
  result.Update();
}

bool clsSRBodenbedeckung::IstBodenbedeckungZwischenkulturErfuellt(std::int32_t lSaatZwischenkultur,
                                                                  std::int32_t lErnteZwischenkultur,
                                                                  std::int32_t lBetriebsjahr) {
  const std::int32_t sown = lSaatZwischenkultur, harvested = lErnteZwischenkultur;
  // Up to 2014 the sowing period alone decides, and the harvest is not looked at.
  if (lBetriebsjahr < 2015) return sown == Saattermin::VorSeptemberBis2014 || sown == Saattermin::ImSeptember;
  // What is sown late must stand through the winter.
  if (sown == Saattermin::ImSeptember) return harvested == Erntetermin::NachMitteFebruar;
  // Sown earlier, the crop may go after mid-November. In 2016 a harvest in that period is enough
  // for one sown as VorAugust but not for one sown in September. Any other sowing or harvest code
  // fails.
  return (sown == Saattermin::VorSeptember || sown == Saattermin::VorAugust) &&
         (harvested == Erntetermin::NachMitteNovember || harvested == Erntetermin::NachMitteFebruar);
}

}  // namespace vmreport
