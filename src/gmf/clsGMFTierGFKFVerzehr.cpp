/*
 * Builds a row for each line of the animal stock and sums up what the animals eat at home and on
 * summer pasture. Berechnen() opens a row, lets three setters fill it for roughage, concentrate
 * and summering, and closes it with Update(). The setters share the current row of result_ and a
 * local Totals, and setSummering() reads a column that setRoughage() has written, so their order
 * matters. Which totals a row counts towards depends on its group.
 */
#include "gmf/clsGMFTierGFKFVerzehr.h"

#include <algorithm>
#include <set>

#include "frame/clsResource.h"
#include "gmf/AnimalStock.h"
#include "nutrientbalance/livestock/clsSBMilchkuh.h"
#include "nutrientbalance/livestock/clsSBTierGFVerzehr.h"
#include "platform/Limits.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

namespace {

const Columns columns = {{"TierkategorieText", Kind::Text, 100},
                         {"EinheitText", Kind::Text, 30},
                         {"GMFGruppierungsBezeichnung", Kind::Text, 100},
                         {"FehlermeldungZugelassenerGFVerzehr", Kind::Text, 100},
                         {"FehlermeldungZugelasseneKFMenge", Kind::Text, 100},
                         {"Unterkategorie", Kind::Long},
                         {"GMFGruppierungsCode", Kind::Long},
                         {"SoemmerungAnzahlTiere", Kind::Long},
                         {"SoemmerungAnzahlTage", Kind::Long},
                         {"FehlermeldungAnzeigenZugelassenerGFVerzehr", Kind::Long},
                         {"FehlermeldungAnzeigenZugelasseneKFMenge", Kind::Long},
                         {"AnzahlEinheiten", Kind::Double},
                         {"AbzugZuschlag", Kind::Double},
                         {"Anzahlkorrigiert", Kind::Double},
                         {"GrundfutterVerzehrProTierJahr", Kind::Double},
                         {"GrundfutterVerzehrAlleTiereJahr", Kind::Double},
                         {"KraftfutterVerzehrEinheit", Kind::Double},
                         {"KraftfutterVerzehrTotal", Kind::Double},
                         {"SoemmerungTageTotal", Kind::Double},
                         {"SoemmerungGrundfutterVerzehrTotal", Kind::Double},
                         {"SoemmerungKraftfutterVerzehrTotal", Kind::Double},
                         {"WiesenWeidefutterdtTS", Kind::Double},
                         {"WiesenWeidefutterdtTSproEinheit", Kind::Double}};

// Only these categories can get a warning about roughage; for others the intake is not judged.
const std::set<std::int32_t> breedingPigs = {Bilanzkategorie::ZuchtschweineFerkel, 240, 250, 260};

/// Cows, ewes and goats that are milked may get some concentrate on summer pasture.
const std::set<std::int32_t> milkedAnimals = {Bilanzkategorie::Milchkuh, 200, 210};

/// A category without such a limit keeps it.
bool exceedsNorm(double value, const Record& norms, const char* limit) {
  return norms.has(limit) && exceeds(value, norms.number(limit));
}

/// The text key of what there is to say about the roughage of breeding pigs, if anything.
const char* warningOnRoughage(std::int32_t category, double intake, const Record& norms) {
  // The norm is asked first, as its message takes precedence. With a norm of 2, an intake of 2.5
  // gives 341.17, 1.0 gives 341.16 and 0.4 gives none. Without a norm only the lower limit
  // applies.
  constexpr double withoutProof = 0.5;
  if (!breedingPigs.contains(category)) return nullptr;
  if (exceedsNorm(intake, norms, "ZugelassenerTSVerzehr")) return "341.17";
  return exceeds(intake, withoutProof) ? "341.16" : nullptr;
}

/// What a cow of this yield would eat in a whole year on summer pasture.
double summerIntakeOfCow(std::int32_t milk, std::int16_t year) {
  // Without this line a missing yield would still give 50 from 2019 on, as 56 - 6.
  if (milk <= 0) return 0;
  // From 2019 on, 8000 of milk give 56 + 0.4 = 56.4. Before, the slope changes at 6500: 7500 give
  // 58 + 1.2 = 59.2, and 5500 give 58 - 5.8 = 52.2.
  const double intake =
      year >= 2019 ? 56 + 0.08 * (milk - 7500) / 100 : 58 + (milk > 6500 ? 0.12 : 0.58) * (milk - 6500) / 100;
  return std::max(intake, 0.0);
}

double quotientOfPositive(double amount, double units) {
  return units > 0 ? amount / units : 0;
}

}  // namespace

clsGMFTierGFKFVerzehr::clsGMFTierGFKFVerzehr(Farm farm) : FarmReader(std::move(farm)), result_(columns) {}

void clsGMFTierGFKFVerzehr::Berechnen() {
  // A language of 0 is replaced by the global one before the first text is read.
  if (language() == 0) Sprache(gSprache);
  result_ = Recordset(columns);
  // The sums grow in a local Totals and reach totals_ only when the last row is done, so an error
  // cannot leave half a sum there.
  totals_ = trap([&] {
    const clsvmEigenschaft codes(farm());
    const auto cows = computed<clsSBMilchkuh>(farm());
    Totals totals;
    for (const AnimalStock& stock : animalStock(farm())) {
      // A line that gets no row is left out of the totals as well.
      if (!beginCategoryRow(result_, farm(), stock.category, stock.animals)) continue;
      const Record norms = normsOfCategory(farm(), stock.category);
      result_["GMFGruppierungsBezeichnung"] = codes.GetText(Codefamilie::GmfKategorien, stock.group);
      result_["GMFGruppierungsCode"] = stock.group;
      setRoughage(stock, norms, totals);
      setConcentrate(stock, cows, totals);
      setSummering(stock, norms, cows, totals);
      result_.Update();
    }
    return totals;
  });
}

void clsGMFTierGFKFVerzehr::setRoughage(const AnimalStock& stock, const Record& norms, Totals& totals) {
  const double ofUnit = GrundfutterVerzehrproKategorie(stock.category),
               ofAll = ofUnit * stock.animals.average();
  result_["GrundfutterVerzehrProTierJahr"] = ofUnit;
  result_["GrundfutterVerzehrAlleTiereJahr"] = ofAll;
  result_["WiesenWeidefutterdtTS"] = stock.meadowForage;
  // The factor turns decitonnes into kilograms: 12 for 8 animals are 1.5 each, shown as 150.
  // Without animals it is 0.
  result_["WiesenWeidefutterdtTSproEinheit"] =
      quotientOfPositive(stock.meadowForage, stock.animals.average()) * 100;
  setWarning("ZugelassenerGFVerzehr", warningOnRoughage(stock.category, ofUnit, norms));

  // The intake counts by group, but the meadow forage below is summed over all rows.
  if (stock.group == GmfGruppe::Rindvieh || stock.group == GmfGruppe::UebrigeRaufutterverzehrer)
    totals.ofRoughageEaters += ofAll;
  if (stock.group == GmfGruppe::UebrigeTiere) totals.ofOtherAnimals += ofAll;
  totals.meadowForage += stock.meadowForage;
}

/// The cows' amount stands in the farm record, and is shared among the cows of all rows.
void clsGMFTierGFKFVerzehr::setConcentrate(const AnimalStock& stock, const clsSBMilchkuh& cows,
                                           Totals& totals) {
  const bool areCows = stock.category == Bilanzkategorie::Milchkuh,
             recordedByUnit = isConcentrateRecordedByUnit(year());
  // For cows the number on the whole farm decides how concentrate is shared, not that of this row,
  // so that all rows of cows are treated alike.
  const double places = areCows ? cows.AnzahlMilchkühe() : stock.animals.places;
  const double units =
      isConcentrateSharedAmongPlaces(year(), places) ? stock.animals.places : stock.animals.average();
  // Three sources lead to kilograms for one unit: the farm record for cows, the recorded value
  // itself, or the recorded amount divided by the units. In the last case 30 decitonnes for 20
  // units give 150 kilograms, and the next step turns them back into 30.
  const double kilogramsOfUnit = areCows          ? cows.KraftfutterProKuh()
                                 : recordedByUnit ? stock.concentrate
                                                  : quotientOfPositive(stock.concentrate, units) * 100;
  const double ofAll = kilogramsOfUnit / 100 * units;
  result_["KraftfutterVerzehrEinheit"] = kilogramsOfUnit;
  // A row of cows may show the amount of the whole farm, whereas the total gets only the part of
  // this row. Adding up the column could therefore count the cows' concentrate more than once.
  result_["KraftfutterVerzehrTotal"] = areCows && !recordedByUnit ? cows.Kraftfutter() : ofAll;
  if (stock.group != GmfGruppe::UebrigeTiere) totals.concentrate += ofAll;
}

void clsGMFTierGFKFVerzehr::setSummering(const AnimalStock& stock, const Record& norms,
                                         const clsSBMilchkuh& cows, Totals& totals) {
  const auto wholeDays = [](double days) {
    return inColumn("GMFSoemmerungTiere * GMFSoemmerungTage", [&] { return toLong(days); });
  };
  const double daysOfAnimal = quotientOfPositive(stock.summeredDays, stock.summeredAnimals);
  // Cows are reckoned by their milk yield, with negative days taken as 0. Other animals eat their
  // yearly intake in proportion to the days, which is read from the row and needs setRoughage() to
  // have run.
  const double roughage =
      stock.category == Bilanzkategorie::Milchkuh
          ? std::max(wholeDays(stock.summeredDays), 0) / daysOfYear *
                summerIntakeOfCow(toLong(cows.Jahresmilchleistung()), year())
          : stock.summeredDays / daysOfYear * result_.number("GrundfutterVerzehrProTierJahr");
  result_["SoemmerungAnzahlTiere"] = stock.summeredAnimals;
  // Without summered animals this column is left unset instead of showing 0 days.
  if (stock.summeredAnimals > 0) result_["SoemmerungAnzahlTage"] = daysOfAnimal;
  result_["SoemmerungTageTotal"] = stock.summeredDays;
  result_["SoemmerungGrundfutterVerzehrTotal"] = roughage;
  result_["SoemmerungKraftfutterVerzehrTotal"] = stock.summerConcentrate;

  // Kilograms for one animal and day: 6 decitonnes over 400 animal days give 1.5. A positive
  // daysOfAnimal implies positive summeredDays, so the division never meets 0.
  const double kilogramsADay = daysOfAnimal > 0 ? stock.summerConcentrate * 100 / stock.summeredDays : 0;
  const bool tooMuch = milkedAnimals.contains(stock.category) && stock.summerConcentrate > 0 &&
                       exceedsNorm(kilogramsADay, norms, "MaximalWertKFkgFSTierTag");
  setWarning("ZugelasseneKFMenge", tooMuch ? "341.32" : nullptr);

  if (stock.group == GmfGruppe::Rindvieh)
    totals.summeredDaysOfCattle = wholeDays(totals.summeredDaysOfCattle + stock.summeredDays);
  // These animals show their summering in the row, but stay out of the totals that enter the
  // tested ration.
  if (stock.group == GmfGruppe::UebrigeTiere) return;
  totals.summerRoughage += roughage;
  totals.summerConcentrate += stock.summerConcentrate;
}

// The subject completes the names of two columns, so it must match their spelling. Without a key
// the flag is 0 and the text stays unset.
void clsGMFTierGFKFVerzehr::setWarning(const std::string& subject, const char* textKey) {
  result_["FehlermeldungAnzeigen" + subject] = textKey ? 1 : 0;
  if (textKey) result_["Fehlermeldung" + subject] = gResource->GetText(textKey);
}

double clsGMFTierGFKFVerzehr::GrundfutterVerzehrproKategorie(std::int32_t category) const {
  const ErrorWatch errors;
  const double intake = clsSBTierGFVerzehr(farm()).FutterverzehrProJahr(category);
  return errors.trapped() ? 0 : intake;
}

}  // namespace vmreport
