/*
 * Corrects what a dairy cow eats and excretes for the farm's milk yield, concentrate and ration.
 * Berechnen() reads the farm record into herd_, and the corrections combine it with parameters
 * that are looked up at each call. KorrigierterVerzehr() and KorrigierterAnfall() choose by year:
 * a percentage of the standard up to 2018, amounts added to it from 2019 on. The number of cows
 * comes from a query of its own and needs no Berechnen(), but the yield, the concentrate and the
 * parameters count as 0 until it has run.
 */
#include "nutrientbalance/livestock/clsSBMilchkuh.h"

#include <cmath>
#include <map>

#include "nutrientbalance/livestock/Livestock.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

namespace {

/// Elements of the dairy cows' parameters. Percentages and amounts are per 100 kg of milk.
enum Milchkuhparameter : std::int32_t {
  StandardYield = 1,
  IntakePercentBelow = 100,
  IntakePercentAbove = 101,
  ExcretionPercentBelow = 102,
  ExcretionPercentAbove = 103,
  IntakeAdLibitum = 104,
  IntakeWithBeetOrPotatoes = 105,
};
// The parameter that holds the amount for each nutrient. A nutrient that is not listed here keeps
// its standard excretion from 2019 on.
const std::map<std::int32_t, std::int32_t> amountOfNutrient = {
    {Anfall::Nges, 110}, {Anfall::P2O5, 111}, {Anfall::K2O, 112}, {Anfall::Mg, 113}, {Anfall::Ntot, 114}};

constexpr std::int16_t firstYearOfAmounts = 2019;
/// A kilogram of concentrate takes the place of so many dt of roughage.
constexpr double displacedRoughage = 0.012;

const std::string feeding =
    "SELECT AdLibitum, FutterrübenKartoffeln, KraftfuttermengeProJahr, JahresmilchleistungMilchkühe"
    " FROM vmBetrieb WHERE Rechnungsjahr = :year AND " +
    notDeleted("vmBetrieb");

// The inner query finds the subcategories that the code table assigns to the dairy cows of the
// balance. Without GROUP BY the sums come as one row, also when there are no cows.
const std::string cows =
    "SELECT SUM(Plätze) AS places, SUM(Tiere * Tage) AS animalDays FROM vmGETier"
    " WHERE BetriebsJahr = :year AND SollIst = :variant AND Unterkategorie IN"
    " (SELECT Bezugselementcode FROM vmEigenschaftStruktur WHERE RecordType = 'UNTERKATEGORIE' AND Typ = " +
    literal(Codefamilie::Bilanzkategorien) + " AND Bezugstyp = " + literal(Codefamilie::Unterkategorien) +
    " AND Elementcode = " + literal(Bilanzkategorie::Milchkuh) + ")";

/// The short text of a band is its lowest yield. Being a figure, it may come from another language.
const std::string lowestYieldOfBand =
    "SELECT Kurztext FROM vmEigenschaft WHERE Typ = " + literal(Codefamilie::Milchleistungsstufen) +
    " AND Elementcode = :band AND Kurztext <> '' AND " + validInYear("vmEigenschaft") +
    " ORDER BY IIf(Sprache = :language, 0, 1), Sprache";

}  // namespace

void clsSBMilchkuh::Berechnen() {
  trap([&] {
    // The figures are gathered in a local Herd and taken over in one step at the end, so an error
    // on the way leaves herd_ as it was.
    Herd herd{.computed = true};
    if (const Recordset row = rows(feeding); !row.Eof()) {
      // From 2021 on both stay 0, and KorrigierterVerzehr() then adds nothing for them.
      if (year() <= 2020) {
        herd.adLibitum = row.whole("AdLibitum");
        herd.beetOrPotatoes = row.whole("FutterrübenKartoffeln");
      }
      herd.concentrate = row.number("KraftfuttermengeProJahr");
      herd.yield = row.number("JahresmilchleistungMilchkühe");
      // A farm that has recorded none has cows of the standard yield.
      if (herd.yield == 0)
        herd.yield = clsvmEigenschaft(farm()).GetWert(Codefamilie::Milchkuhparameter, StandardYield);
    }
    herd_ = herd;
  });
}

// Gives 0 before Berechnen() has run, which makes the percentages and amounts that depend on it
// neutral. Berechnen() therefore can't use it to fetch the standard yield and asks the code table
// itself.
double clsSBMilchkuh::parameter(std::int32_t element) const {
  return herd_.computed ? clsvmEigenschaft(farm()).GetWert(Codefamilie::Milchkuhparameter, element) : 0;
}

double clsSBMilchkuh::AnzahlMilchkühe() const {
  return std::max(lookup<double>(cows), 0.0);
}

// The concentrate is in dt, hence the factor 100: 500 dt for 80 cows are 625 kg each. Without cows
// the result is 0.
double clsSBMilchkuh::concentratePerCow(double cows) const {
  return cows > 0 ? herd_.concentrate * 100 / cows : 0;
}

double clsSBMilchkuh::BerechnetesKraftfutterProKuhJahrInKg() const {
  return concentratePerCow(AnzahlMilchkühe());
}

double clsSBMilchkuh::BerechnetesKraftfutterProKuhJahrInKgKorrigiert() const {
  const Record stock = record(cows);
  return concentratePerCow(averageStock(stock.number("places"), stock.number("animalDays")));
}

// The first test has to come first: where the concentrate is recorded by unit, the figure is
// already that of one cow and must not be divided again. Otherwise the year decides whether the
// average stock or the places share the total.
double clsSBMilchkuh::KraftfutterProKuh() const {
  if (isConcentrateRecordedByUnit(year())) return Kraftfutter();
  if (year() < firstYearOfConcentrateByPlace) return BerechnetesKraftfutterProKuhJahrInKgKorrigiert();
  const Record stock = record(cows);
  const double places = stock.number("places");
  return concentratePerCow(isConcentrateSharedAmongPlaces(year(), places)
                               ? places
                               : averageStock(places, stock.number("animalDays")));
}

double clsSBMilchkuh::KraftfuttermengeBetriebProTonneMilch() const {
  // The yield in kg is turned into tonnes: 625 kg of concentrate at 8000 kg of milk are 78.125,
  // rounded to 78.1. A yield of 0 gives 0.
  return roundHalfEven(divideOrZero(BerechnetesKraftfutterProKuhJahrInKg(), herd_.yield / 1000), 1);
}

double clsSBMilchkuh::yieldAboveStandard() const {
  return (herd_.yield - parameter(StandardYield)) / 100;
}

// The difference in yield keeps its sign, so a positive percentage lowers the value below the
// standard yield and raises it above. With 2 percent, 500 kg more milk gives the factor 5 * 2 /
// 100 + 1 = 1.1, and 500 kg less gives 0.9.
double clsSBMilchkuh::scaledByYield(double value, std::int32_t percentBelow,
                                    std::int32_t percentAbove) const {
  const double above = yieldAboveStandard();
  return value * (above * parameter(above < 0 ? percentBelow : percentAbove) / 100 + 1);
}

double clsSBMilchkuh::KorrekturVerzehr(double intake) const {
  return scaledByYield(intake, IntakePercentBelow, IntakePercentAbove);
}

double clsSBMilchkuh::KorrekturAnfall(double excretion) const {
  return scaledByYield(excretion, ExcretionPercentBelow, ExcretionPercentAbove);
}

double clsSBMilchkuh::KorrekturAnfallAb2019(double excretion, std::int32_t nutrient) const {
  const auto amount = amountOfNutrient.find(nutrient);
  if (amount == amountOfNutrient.end()) return excretion;
  return excretion + yieldAboveStandard() * parameter(amount->second);
}

double clsSBMilchkuh::KorrigierterAnfall(double standard, std::int32_t nutrient) const {
  return year() < firstYearOfAmounts ? KorrekturAnfall(standard) : KorrekturAnfallAb2019(standard, nutrient);
}

// At 8000 kg of milk the standard is 120 kg per tonne, 960 kg in all. A cow that gets 1160 kg eats
// 200 * 0.012 = 2.4 dt less roughage, so the result is -2.4.
double clsSBMilchkuh::KorrekturAnhandKraftfutterverzehr() const {
  const double standard = KraftfuttermengeStandardProTonneMilch() * herd_.yield / 1000;
  return (standard - KraftfutterProKuh()) * displacedRoughage;
}

// Counts from a fixed 7500 kg, not from the standard yield among the parameters. At 8500 kg it
// gives 0.8 up to 2020 and -0.3 + 1.4 = 1.1 after that. Berechnen() must have run, as a yield of 0
// would count as 7500 kg too little.
double clsSBMilchkuh::KorrekturAnhandMilchleistung() const {
  const double above = (herd_.yield - 7500) / 100;
  return year() <= 2020 ? 0.08 * above : -0.003 * above * above + 0.14 * above;
}

/// Each band of yields has a usual range of concentrate. Cows that get less eat more roughage, and those that
/// get more eat less. The lowest band has no lower limit.
double clsSBMilchkuh::correctionByBand() const {
  constexpr std::int32_t lowestBand = 4, highestBand = 10;
  const auto lowestYield = [&](std::int32_t band) {
    const std::string text = StrNZ(farm().firstValue(lowestYieldOfBand, {{"band", band}}));
    return inColumn("lowest milk yield of band " + std::to_string(band), [&] { return toLong(text); });
  };
  // Climbs as long as the yield reaches the lowest yield of the next band, so the limits must rise
  // with the band number. A yield of 6999.9 is cut to 6999 and stays below a band that begins at
  // 7000.
  std::int32_t band = lowestBand;
  while (band < highestBand && std::floor(herd_.yield) >= lowestYield(band + 1)) ++band;

  const clsvmEigenschaft codes(farm());
  const double least = codes.GetWert(Codefamilie::Milchleistungsstufen, band, clsvmEigenschaft::Wert);
  const double most = codes.GetWert(Codefamilie::Milchleistungsstufen, band, clsvmEigenschaft::Wert2);
  const double fed = KraftfutterProKuh();
  // Too much concentrate gives a negative correction: with a limit of 900 kg, 1000 kg fed take
  // away 1.2 dt.
  if (fed > most) return (most - fed) * displacedRoughage;
  if (fed < least && band != lowestBand) return (least - fed) * displacedRoughage;
  return 0;
}

double clsSBMilchkuh::KorrigierterVerzehr(double standard) const {
  // Both additions pass through single precision before they enter the sum, which can change their
  // last digits. Keep the type if results must stay the same.
  const float adLibitum = AdLibitum() ? parameter(IntakeAdLibitum) : 0;
  const float beetOrPotatoes = FutterrübenKartoffelnEinsatz() ? parameter(IntakeWithBeetOrPotatoes) : 0;
  // Only the band correction stands in a trap of its own, so an error in the bands is handled
  // apart from the other terms.
  if (year() < firstYearOfAmounts)
    return adLibitum + KorrekturVerzehr(standard) + beetOrPotatoes + trap([&] { return correctionByBand(); });
  return adLibitum + standard + beetOrPotatoes + KorrekturAnhandKraftfutterverzehr() +
         KorrekturAnhandMilchleistung();
}

}  // namespace vmreport
