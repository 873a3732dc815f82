#include "animals/health/clsTRMilchkontrolle.h"

#include <cmath>
#include <optional>

#include "animals/health/clsTRMilchkontrolleSub.h"
#include "animals/records/Journal.h"
#include "animals/records/clsvmMilchkontrolle.h"
#include "animals/records/clsvmTier.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

// A weighing is neither.
const std::string latestEntryOrFinalExit =
    "SELECT TOP 1 movement.Datum, movement.AnzAusgänge FROM vmTierBewegung AS movement"
    " WHERE movement.ID_vmTier = :cow AND " +
    upToDay("movement.Datum") + " AND (movement.AnzEingänge > 0 OR " + Journal::isFinalExit() +
    ") ORDER BY " + Journal::latestFirst();

const Columns columns = {{"TierID", Kind::Text, 50},
                         {"TierLandTierID", Kind::Text, 50},
                         {"TierkategorieName", Kind::Text, 50},
                         {"Tiername", Kind::Text, 50},
                         {"TierkategorieNr", Kind::Long},
                         {"LaktNr", Kind::Long},
                         {"Waegungsnummer", Kind::Long},
                         {"ServicePeriodeTage", Kind::Long},
                         {"Laktationsdauer", Kind::Long},
                         {"KalbealterMonate", Kind::Long},
                         {"Lebenstage", Kind::Long},
                         {"Kalbedatum", Kind::Date},
                         {"Waegedatum", Kind::Date},
                         {"MilchWaegung", Kind::Single},
                         {"FettWaegung", Kind::Single},
                         {"EiweissWaegung", Kind::Single},
                         {"LactoseWaegung", Kind::Single},
                         {"HarnstoffWaegung", Kind::Single},
                         {"ZellzahlWaegung", Kind::Single},
                         {"MonatsPersistenzWaegung", Kind::Single},
                         {"MilchKgGesamtLaktation", Kind::Double},
                         {"FettKgGesamtLaktation", Kind::Double},
                         {"FettProzentGesamtLaktation", Kind::Double},
                         {"EiweissKgGesamtLaktation", Kind::Double},
                         {"EiweissProzentGesamtLaktation", Kind::Double},
                         {"HarnstoffGesamtLaktation", Kind::Double},
                         {"LactoseProzentGesamtLaktation", Kind::Double},
                         {"ZellzahlGesamtLaktation", Kind::Double},
                         {"GesamtLaktationsPersistenz", Kind::Double},
                         {"MilchKgStandardLaktation", Kind::Double},
                         {"FettKgStandardLaktation", Kind::Double},
                         {"FettProzentStandardLaktation", Kind::Double},
                         {"EiweissKgStandardLaktation", Kind::Double},
                         {"EiweissProzentStandardLaktation", Kind::Double}};

constexpr const char* cowColumns[] = {"TierID", "TierLandTierID", "TierkategorieName", "Tiername",
                                      "TierkategorieNr"};

/// What a lactation shows of its latest weighing: target, source.
constexpr std::pair<const char*, const char*> weighingColumns[] = {
    {"LaktNr", "LaktNr"},
    {"Waegungsnummer", "Waegungsnummer"},
    {"ServicePeriodeTage", "Serviceperiode"},
    {"Laktationsdauer", "Laktationsdauer"},
    {"Kalbedatum", "Kalbedatum"},
    {"Waegedatum", "Waegedatum"},
    {"MilchWaegung", "TagesMilchmenge"},
    {"FettWaegung", "Fettgehalt"},
    {"EiweissWaegung", "Eiweissgehalt"},
    {"LactoseWaegung", "Lactosegehalt"},
    {"HarnstoffWaegung", "Harnstoffgehalt"},
    {"ZellzahlWaegung", "Zellzahl"},
    {"MonatsPersistenzWaegung", "MonatsPersistenz"}};

/// Kilograms of milk and of what is in it; urea and cell score are weighted by the milk.
struct Yield {
  /// Of a day between the weighing and the one before it.
  static Yield meanOf(const Recordset& weighing) {
    return {weighing.number("TagesMilchmengeQuotient"), weighing.number("FettgehaltQuotient"),
            weighing.number("EiweissgehaltQuotient"),   weighing.number("LactosegehaltQuotient"),
            weighing.number("HarnstoffgehaltQuotient"), weighing.number("ZellzahlSCSQuotient")};
  }
  /// Of the day of the weighing itself.
  static Yield dayOf(const Recordset& weighing) {
    const double milk = weighing.number("TagesMilchmenge");
    const auto kilograms = [&](const char* content) {
      return weighing.number(content) / MilkRecording::gramsPerKilogram * milk;
    };
    return {milk,
            kilograms("Fettgehalt"),
            kilograms("Eiweissgehalt"),
            kilograms("Lactosegehalt"),
            milk * weighing.number("Harnstoffgehalt"),
            weighing.number("ZellzahlSCS")};
  }

  Yield plus(int days, const Yield& daily) const {
    return {milk + days * daily.milk,       fat + days * daily.fat,   protein + days * daily.protein,
            lactose + days * daily.lactose, urea + days * daily.urea, cellScore + days * daily.cellScore};
  }

  double milk = 0, fat = 0, protein = 0, lactose = 0, urea = 0, cellScore = 0;
};

/// Milk, fat and protein of the "GesamtLaktation" or the "StandardLaktation".
void writeYield(Recordset& result, const std::string& lactation, const Yield& yield) {
  result["MilchKg" + lactation] = yield.milk;
  result["FettKg" + lactation] = yield.fat;
  result["EiweissKg" + lactation] = yield.protein;
  if (yield.milk == 0) return;
  result["FettProzent" + lactation] = yield.fat / yield.milk * 100;
  result["EiweissProzent" + lactation] = yield.protein / yield.milk * 100;
}

/// Adds up the weighings of one lactation in the current row of the result.
class LactationSums {
 public:
  explicit LactationSums(Recordset& result) : result_(result) {}

  void add(const Recordset& weighing) {
    const int days = weighing.whole("TageIntervall");
    if (!beginAtCalving_) beginAtCalving_ = days == daysInMilk(weighing);
    const Yield mean = Yield::meanOf(weighing);
    const Yield beforeInterval = total_;
    total_ = total_.plus(days, mean);
    if (weighing.has("l305TageIntervall")) cutAtDay305(weighing, beforeInterval, mean);
    addToPersistency(weighing, days, mean.milk);
  }

  /// After the last weighing the cow gives what she gave then, until the lactation ends. Returns all its
  /// milk.
  double close(const Recordset& last) {
    const int daysToDryingOff = last.whole("lTrockenstellIntervall");
    const Yield whole = total_.plus(
        daysToDryingOff > 0 ? daysToDryingOff : last.whole("l17TageKleinerStichdatum"), Yield::dayOf(last));
    writeYield(result_, "GesamtLaktation", whole);
    writeStandard(whole);
    if (whole.milk != 0) {
      result_["LactoseProzentGesamtLaktation"] = whole.lactose / whole.milk * 100;
      result_["HarnstoffGesamtLaktation"] = whole.urea / whole.milk;
      // Without any cell count the score is 0, which would read as a very healthy udder.
      if (whole.cellScore != 0)
        result_["ZellzahlGesamtLaktation"] =
            std::exp2(whole.cellScore / whole.milk - MilkRecording::baseScore) *
            MilkRecording::baseThousandCells;
    }
    return whole.milk;
  }

 private:
  /// The persistency is the milk of days 101 to 200 in percent of that of the first hundred.
  void addToPersistency(const Recordset& weighing, int days, double dailyMilk) {
    secondHundred_ += (days - daysCountedAhead_) * dailyMilk;
    daysCountedAhead_ = 0;
    if (const int toDay100 = weighing.whole("l100TageIntervall"); toDay100 > 0) {
      daysCountedAhead_ = toDay100;
      firstHundred_ = total_.milk + toDay100 * weighing.number("TagesMilchmengeQuotient100Tage");
      secondHundred_ = 0;
    } else if (const int toDay200 = weighing.whole("l200TageIntervall"); toDay200 > 0) {
      secondHundred_ += toDay200 * weighing.number("TagesMilchmengeQuotient200Tage");
      if (firstHundred_ != 0 && *beginAtCalving_)
        result_["GesamtLaktationsPersistenz"] = secondHundred_ / firstHundred_ * 100;
    }
  }

  static int daysInMilk(const Recordset& weighing) {
    return daysBetween(weighing.date("Kalbedatum"), weighing.date("Waegedatum"));
  }

  /// That day lies in the weighing's interval, or after the last weighing.
  void cutAtDay305(const Recordset& weighing, const Yield& beforeInterval, Yield daily) {
    const bool isBeyond = daysInMilk(weighing) > MilkRecording::standardDays;
    if (!isBeyond)
      daily.milk = weighing.number("TagesMilchmenge");  // fat and protein go on with the interval's mean
    standard_ = (isBeyond ? beforeInterval : total_).plus(weighing.whole("l305TageIntervall"), daily);
  }

  /// A short lactation is its own standard, a longer one is cut at day 305.
  void writeStandard(const Yield& whole) {
    if (*beginAtCalving_) writeYield(result_, "StandardLaktation", standard_.value_or(whole));
  }

  Recordset& result_;
  /// Sums that begin later, as after an abortion, have neither a standard yield nor a persistency.
  std::optional<bool> beginAtCalving_;
  Yield total_;                    // up to the latest weighing
  std::optional<Yield> standard_;  // up to day 305, once the lactation is known to go beyond it
  double firstHundred_ = 0, secondHundred_ = 0;
  int daysCountedAhead_ = 0;  // of the next interval: they belong to the first hundred
};

}  // namespace

Recordset clsTRMilchkontrolle::CloneRS() {
  ofAll_ = {};
  byCow_.clear();
  return collectRows(columns, [&](Recordset& result) { Berechnen(result); });
}

void clsTRMilchkontrolle::Berechnen(Recordset& result) {
  clsTRMilchkontrolleSub placed(farm());
  placed.StichDatum(day());
  placed.SelectedKategorieCodes(categories());
  placed.animals(cows());
  placed.forEachCow([&](Recordset& weighings, const clsvmTier& animals) {
    const std::string id = weighings.text("TierID");
    const Date born = animals.Geburtsdatum(id);
    const Date lastDay = lastDayOfLife(id);
    byCow_[id].calvingInterval = animals.eventsOf(id).DurchschnittZwischenkalbealterVorStichdatum(id, day());
    while (!weighings.Eof()) addLactation(result, weighings, born, lastDay);
    weighings.MoveLast();
    addFreshLactation(result, weighings, animals);
  });
}

/// That of her sale or death, else the reference day.
Date clsTRMilchkontrolle::lastDayOfLife(const std::string& cow) const {
  const Recordset found = rows(latestEntryOrFinalExit, {{"cow", key(cow)}, {"to", day()}});
  return !found.Eof() && found.whole("AnzAusgänge") > 0 ? found.date("Datum") : day();
}

/// Takes the weighings of the lactation at which they stand, and leaves them at the next.
void clsTRMilchkontrolle::addLactation(Recordset& result, Recordset& weighings, Date born, Date lastDay) {
  const std::string id = weighings.text("TierID");
  const std::int32_t number = weighings.whole("LaktNr");
  const bool hasCalving = weighings.has("Kalbedatum");
  result.AddNew();
  if (born != Date()) {
    result["Lebenstage"] = daysBetween(born, lastDay);
    if (hasCalving) result["KalbealterMonate"] = monthsBetween(born, weighings.date("Kalbedatum"));
  }

  LactationSums sums(result);
  double milk = 0;
  for (; !weighings.Eof() && weighings.whole("LaktNr") == number; weighings.MoveNext()) {
    if (!hasCalving) continue;
    sums.add(weighings);
    if (weighings.flag("IstLetzteWaegungDerLaktation")) milk = sums.close(weighings);
  }
  weighings.MovePrevious();
  for (const char* column : cowColumns) result[column] = weighings[column];
  for (const auto& [target, source] : weighingColumns) result[target] = weighings[source];
  weighings.MoveNext();

  for (Life* life : {&ofAll_, &byCow_[id]}) {
    life->milk += milk;
    if (milk != 0) life->daysOfLife = result.whole("Lebenstage");
  }
}

void clsTRMilchkontrolle::addFreshLactation(Recordset& result, const Recordset& lastWeighing,
                                            const clsvmTier& animals) const {
  const std::string id = lastWeighing.text("TierID");
  const Date calving = animals.eventsOf(id).LetzteGeburt(id, day());
  if (calving == lastWeighing.date("Kalbedatum") &&
      lastWeighing.date("Waegedatum") <= TimeSpan::upTo(day()).to)
    return;
  const Date weighed = clsvmMilchkontrolle(farm()).LetztesWaegungsDatumVorOderGleichStichdatum(id, day());
  if (calving <= TimeSpan::upTo(weighed).to) return;
  result.AddNew();
  for (const char* column : cowColumns) result[column] = lastWeighing[column];
  result["LaktNr"] = animals.AnzahlLaktationen(id, day());
  result["Kalbedatum"] = calving;
}

}  // namespace vmreport
