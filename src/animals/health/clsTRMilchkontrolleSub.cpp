#include "animals/health/clsTRMilchkontrolleSub.h"

#include <algorithm>
#include <optional>

#include "animals/records/AnimalTexts.h"
#include "animals/records/Days.h"
#include "animals/records/clsvmMilchkontrolle.h"
#include "animals/records/clsvmTier.h"
#include "platform/Memo.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmTierkategorie.h"

namespace vmreport {

namespace {

/// Without a recorded drying-off a cow is taken to be milked so long after her last weighing.
constexpr int daysAfterLastWeighing = 17;

/// The persistency compares the milk of two windows of a lactation. Each has two columns in the result.
struct Window {
  int lastDay;
  const char *days, *milk;
};
constexpr Window persistencyWindows[] = {{100, "l100TageIntervall", "TagesMilchmengeQuotient100Tage"},
                                         {200, "l200TageIntervall", "TagesMilchmengeQuotient200Tage"}};

const Columns columns = {{"TierID", Kind::Text, 50},
                         {"TierLandTierID", Kind::Text, 50},
                         {"TierkategorieName", Kind::Text, 50},
                         {"Tiername", Kind::Text, 50},
                         {"bTrockenstellIntervall", Kind::Boolean},
                         {"b100TageIntervall", Kind::Boolean},
                         {"b200TageIntervall", Kind::Boolean},
                         {"IstLetzteWaegungDerLaktation", Kind::Boolean},
                         {"TierkategorieNr", Kind::Long},
                         {"LaktNr", Kind::Long},
                         {"Waegungsnummer", Kind::Long},
                         {"Serviceperiode", Kind::Long},
                         {"TageIntervall", Kind::Long},
                         {"Laktationsdauer", Kind::Long},
                         {"lTrockenstellIntervall", Kind::Long},
                         {"l17TageKleinerStichdatum", Kind::Long},
                         {"l17TageGroesserStichdatum", Kind::Long},
                         {"l100TageIntervall", Kind::Long},
                         {"l200TageIntervall", Kind::Long},
                         {"l305TageIntervall", Kind::Long},
                         {"Kalbedatum", Kind::Date},
                         {"Waegedatum", Kind::Date},
                         {"TagesMilchmenge", Kind::Single},
                         {"Fettgehalt", Kind::Single},
                         {"Eiweissgehalt", Kind::Single},
                         {"Lactosegehalt", Kind::Single},
                         {"Harnstoffgehalt", Kind::Single},
                         {"Zellzahl", Kind::Single},
                         {"ZellzahlSCS", Kind::Single},
                         {"MonatsPersistenz", Kind::Single},
                         {"TagesMilchmengeQuotient", Kind::Double},
                         {"TagesMilchmengeQuotient100Tage", Kind::Double},
                         {"TagesMilchmengeQuotient200Tage", Kind::Double},
                         {"FettgehaltQuotient", Kind::Double},
                         {"EiweissgehaltQuotient", Kind::Double},
                         {"LactosegehaltQuotient", Kind::Double},
                         {"HarnstoffgehaltQuotient", Kind::Double},
                         {"ZellzahlSCSQuotient", Kind::Double}};

std::string weighingsOfDams(const std::string& condition, const std::string& ofDam = "TRUE") {
  return "SELECT DISTINCT weighing.* FROM vmMilchkontrolle AS weighing WHERE " + condition +
         " AND weighing.ID_vmTier IN (SELECT ID_Mutter FROM vmTierBelegungGeburt WHERE " + ofDam +
         " AND BelegungGeburtCode = " + literal(Ereignis::Geburt) +
         ") ORDER BY weighing.ID_vmTier, weighing.Datum";
}
const std::string ofHerd =
    weighingsOfDams("weighing.ID_vmTierkategorie IN :categories AND " + inPeriod("weighing.Datum"));
const std::string ofCows = weighingsOfDams(upToDay("weighing.Datum"), "ID_Mutter IN :cows");
const std::string ofAll = weighingsOfDams("weighing.Datum IS NOT NULL");

/// What a weighing found; 0 where it says nothing.
struct Sample {
  static Sample of(const Recordset& weighing) {
    return {weighing.number("Tagesmilchmenge"), weighing.number("Fettgehalt"),
            weighing.number("Eiweissgehalt"),   weighing.number("Lactosegehalt"),
            weighing.number("Harnstoffgehalt"), roundHalfEven(weighing.number("Zellzahl") / 1000)};
  }
  /// Weighted by the day's milk.
  double cellScore() const {
    if (thousandCells <= 0) return 0;
    return milk * (Log2(thousandCells / MilkRecording::baseThousandCells) + MilkRecording::baseScore);
  }

  double milk = 0, fat = 0, protein = 0, lactose = 0, urea = 0, thousandCells = 0;
};

/// What is the same for all weighings between two births or abortions. What did not happen is day 0.
struct Lactation {
  bool holds(Date weighed) const { return nextBirth == Date() || TimeSpan::upTo(weighed).to < nextBirth; }
  bool hasCalving() const { return calving != Date(); }
  Value daysInMilk(Date day) const { return hasCalving() ? Value(daysBetween(calving, day)) : Value(Null); }

  std::int32_t number = 0;
  Date calving, nextBirth, lastWeighing;
  Value servicePeriod = Null;
};

/// What the walks of all cows read from.
struct Readers {
  explicit Readers(const Farm& farm) : animals(farm), weighings(farm), texts(farm), categories_(farm) {}
  std::int32_t dryWeeks(std::int32_t category) {
    return dryWeeks_.get(category, [&] { return categories_.Trockenstellen(category); });
  }

  const clsvmTier animals;
  const clsvmMilchkontrolle weighings;
  AnimalTexts texts;

 private:
  const clsvmTierkategorie categories_;
  Memo<std::int32_t, std::int32_t> dryWeeks_;
};

/// Writes the rows of one cow, from her earliest weighing on.
class CowWalk {
 public:
  CowWalk(Readers& readers, std::string cow, Date referenceDay, Recordset& result)
      : readers_(readers),
        cow_(std::move(cow)),
        earTag_(readers_.animals.LandcodeTierNr(cow_)),
        name_(readers_.animals.TierName(cow_)),
        referenceDay_(referenceDay),
        result_(result) {}

  bool isOf(const std::string& cow) const { return cow == cow_ || equals(cow, cow_); }

  void add(const Recordset& weighing) {
    weighed_ = weighing.date("Datum");
    if (!lactation_ || !lactation_->holds(weighed_)) enter(findLactation());
    if (lactation_->number <= 0) return;
    weighedBefore_ = readers_.weighings.LetztesWaegungsDatumVorStichdatum(cow_, weighed_);

    const Sample sample = Sample::of(weighing);
    result_.AddNew();
    writePlace(weighing);
    writeSample(sample);
    writeMeans(sample);
    previous_ = sample;
    if (lactation_->hasCalving()) {
      writePersistencyWindow(sample);
      writeStandardWindow(intervalStart(), weighed_);
    }
    if (weighed_ == lactation_->lastWeighing) writeEnd(weighing.whole("ID_vmTierkategorie"));
  }

  /// The latest of the chosen weighings closes the sums of its lactation, also when that went on afterwards.
  void finish() {
    if (lactation_ && lactation_->number > 0) result_["IstLetzteWaegungDerLaktation"] = true;
  }

 private:
  /// Every calving begins afresh. After an abortion the cow is milked on.
  void enter(const Lactation& next) {
    if (lactation_ && lactation_->calving != next.calving) previous_ = {};
    lactation_ = next;
  }

  Lactation findLactation() const {
    Lactation found{.number = readers_.animals.AnzahlLaktationen(cow_, weighed_),
                    .calving = events().LetzteGeburt(cow_, weighed_),
                    .nextBirth = events().NaechsteGeburtNachStichdatum(cow_, weighed_),
                    .lastWeighing = {}};
    found.lastWeighing =
        readers_.weighings.LetztesWaegungsDatumDerLaktation(cow_, found.number, readers_.animals);
    if (!found.hasCalving()) return found;
    // The service period runs to the service that led to the next birth, and so is known only after that.
    const Date following = events().NaechsteGeburtNachStichdatum(cow_, found.calving);
    const Date service =
        following == Date() ? Date() : events().LetzteBelegung(cow_, found.calving, following);
    if (service != Date()) found.servicePeriod = found.daysInMilk(service);
    return found;
  }

  /// A weighing stands for the days since the one before it, the first of a lactation for those since the
  /// calving.
  Date intervalStart() const { return std::max(weighedBefore_, lactation_->calving); }

  void writePlace(const Recordset& weighing) {
    result_["TierID"] = cow_;
    result_["TierLandTierID"] = earTag_;
    result_["Tiername"] = name_;
    result_["TierkategorieNr"] = weighing["ID_vmTierkategorie"];
    result_["TierkategorieName"] = readers_.texts.category(weighing.whole("ID_vmTierkategorie"));
    result_["LaktNr"] = lactation_->number;
    result_["Waegungsnummer"] = weighing["Probenummer"];
    result_["Waegedatum"] = weighed_;
    result_["Kalbedatum"] = dateOrNull(lactation_->calving);
    result_["Serviceperiode"] = lactation_->servicePeriod;
    result_["Laktationsdauer"] = lactation_->daysInMilk(weighed_);
    if (lactation_->hasCalving()) result_["TageIntervall"] = daysBetween(intervalStart(), weighed_);
  }

  void writeSample(const Sample& sample) {
    result_["TagesMilchmenge"] = sample.milk;
    result_["Fettgehalt"] = sample.fat;
    result_["Eiweissgehalt"] = sample.protein;
    result_["Lactosegehalt"] = sample.lactose;
    result_["Harnstoffgehalt"] = sample.urea;
    result_["Zellzahl"] = sample.thousandCells;
    result_["ZellzahlSCS"] = sample.cellScore();
    if (previous_.milk != 0) result_["MonatsPersistenz"] = sample.milk / previous_.milk * 100;
  }

  /// A day of the interval gives the mean of the weighings at its two ends. One without milk is no end.
  void writeMeans(const Sample& sample) {
    const int ends = previous_.milk != 0 ? 2 : 1;
    const auto daily = [&](double Sample::*content) {
      return (previous_.*content * previous_.milk + sample.*content * sample.milk) / ends;
    };
    result_["TagesMilchmengeQuotient"] = (previous_.milk + sample.milk) / ends;
    result_["FettgehaltQuotient"] = daily(&Sample::fat) / MilkRecording::gramsPerKilogram;
    result_["EiweissgehaltQuotient"] = daily(&Sample::protein) / MilkRecording::gramsPerKilogram;
    result_["LactosegehaltQuotient"] = daily(&Sample::lactose) / MilkRecording::gramsPerKilogram;
    result_["HarnstoffgehaltQuotient"] = daily(&Sample::urea);
    result_["ZellzahlSCSQuotient"] = (previous_.cellScore() + sample.cellScore()) / ends;
  }

  /// The last weighing before day 100, and then that before day 200, carries the days up to there.
  void writePersistencyWindow(const Sample& sample) {
    if (windowsWritten_ == std::ssize(persistencyWindows)) return;
    const Window& window = persistencyWindows[windowsWritten_];
    const Date mark = daysAfter(lactation_->calving, window.lastDay);
    if (readers_.weighings.ErstesWaegungsDatumNachStichdatum(cow_, weighed_) < mark) return;
    result_[window.days] = daysBetween(weighed_, mark);
    result_[window.milk] =
        (sample.milk + readers_.weighings.ErstesMilchmengeNachStichdatum(cow_, weighed_)) / 2;
    ++windowsWritten_;
  }

  /// A lactation ends with a drying-off that follows its last weighing within the category's dry period.
  /// Without one the end is assumed, but only once the cow has calved again.
  void writeEnd(std::int32_t category) {
    const Date dryingOff = events().NaechstesTrockenstellen(
        cow_, wholeDay(weighed_), weeksAfter(weighed_, readers_.dryWeeks(category)));
    const Date assumedEnd = daysAfter(weighed_, daysAfterLastWeighing);
    const bool isDry = dryingOff != Date(), isReached = assumedEnd <= referenceDay_;
    const Date milkedUntil = isDry ? dryingOff : isReached ? assumedEnd : weighed_;

    result_["IstLetzteWaegungDerLaktation"] = true;
    if (lactation_->hasCalving()) writeStandardWindow(weighed_, milkedUntil);
    if (!isDry && lactation_->nextBirth == Date()) return;

    result_["Laktationsdauer"] = lactation_->daysInMilk(milkedUntil);
    windowsWritten_ = 0;
    if (isDry) {
      result_["lTrockenstellIntervall"] = daysBetween(weighed_, dryingOff);
      previous_ = {};
    } else if (isReached) {
      result_["l17TageKleinerStichdatum"] = daysAfterLastWeighing;
    } else if (weighedBefore_ != Date()) {
      result_["l17TageGroesserStichdatum"] = daysBetween(weighedBefore_, assumedEnd);
    }
  }

  /// Where the standard lactation ends within a stretch of milking, the days from its start to day 305. The
  /// stretch is the weighing's interval or, after the last weighing, the rest of the lactation.
  void writeStandardWindow(Date from, Date until) {
    const Date mark = daysAfter(lactation_->calving, MilkRecording::standardDays);
    if (wholeDay(from) <= mark && mark < wholeDay(until))
      result_["l305TageIntervall"] = daysBetween(from, mark);
  }

  const clsvmTierBelegungGeburt& events() const { return readers_.animals.eventsOf(cow_); }

  Readers& readers_;
  const std::string cow_, earTag_, name_;
  const Date referenceDay_;
  Recordset& result_;

  std::optional<Lactation> lactation_;
  Date weighed_, weighedBefore_;  // the latter whether or not it is among the chosen weighings
  Sample previous_;               // of the row before, unless she was dry or calved since
  int windowsWritten_ = 0;
};

}  // namespace

Recordset clsTRMilchkontrolleSub::CloneRS() const {
  return collectRows(columns, [&](Recordset& result) {
    forEachCow([&](Recordset& weighings, const clsvmTier&) {
      for (Recordset& weighing : weighings) {
        result.AddNew();
        for (int column = 0; column < std::ssize(columns); ++column) result[column] = weighing[column];
      }
    });
  });
}

void clsTRMilchkontrolleSub::forEachCow(const std::function<void(Recordset&, const clsvmTier&)>& take) const {
  Readers readers(farmOnDay());
  const std::string& statement = !categories().empty() ? ofHerd : !cows().empty() ? ofCows : ofAll;
  Recordset weighings = rows(statement, {{"categories", listOf(itemsOf(categories()))},
                                         {"cows", listOf(cows())},
                                         {"from", day()},
                                         {"to", day()}});
  while (!weighings.Eof()) {
    Recordset placed(columns);
    CowWalk walk(readers, weighings.text("ID_vmTier"), day(), placed);
    for (; !weighings.Eof() && walk.isOf(weighings.text("ID_vmTier")); weighings.MoveNext())
      walk.add(weighings);
    walk.finish();
    placed.MoveFirst();
    if (!placed.Eof()) take(placed, readers.animals);
  }
}

}  // namespace vmreport
