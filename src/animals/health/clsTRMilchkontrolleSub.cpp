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

std::string weighingsWhere(const std::string& condition) {
  return "SELECT * FROM vmMilchkontrolle WHERE " + condition + " ORDER BY ID_vmTier, Datum, Tagesmilchmenge";
}
const std::string ofHerd = weighingsWhere("ID_vmTierkategorie IN :categories AND " + inPeriod("Datum") +
                                          " AND ID_vmTier IN (SELECT TierID FROM vmTier)");
const std::string ofCows = weighingsWhere("ID_vmTier IN :cows AND " + upToDay("Datum"));
const std::string ofAll = weighingsWhere("ID_vmTier IS NOT NULL AND Datum IS NOT NULL");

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
  /// Takes over what it says nothing about.
  void complete(const Sample& other) {
    for (double Sample::*content :
         {&Sample::fat, &Sample::protein, &Sample::lactose, &Sample::urea, &Sample::thousandCells})
      if (this->*content == 0) this->*content = other.*content;
  }

  double milk = 0, fat = 0, protein = 0, lactose = 0, urea = 0, thousandCells = 0;
};

struct Weighing {
  Date date;
  Value category, number;
  Sample sample;
  Date calving = {};  ///< before it
};

/// The weighings of one cow, the earliest first. Of two at the same time, that with less milk stands for
/// both.
class CowWeighings {
 public:
  explicit CowWeighings(std::string cow) : cow_(std::move(cow)) {}

  bool isOf(const std::string& cow) const { return cow == cow_ || equals(cow, cow_); }

  void add(const Recordset& row) {
    Weighing weighing{row.date("Datum"), row["ID_vmTierkategorie"], row["Probenummer"], Sample::of(row)};
    if (all_.empty() || all_.back().date != weighing.date) {
      all_.push_back(weighing);
      return;
    }
    Sample& first = all_.back().sample;
    first.complete(weighing.sample);
    if (first.milk == 0) first.milk = weighing.sample.milk;
  }

  /// What was not analysed is taken from the weighing before it in the lactation, at first from the next.
  const std::vector<Weighing>& completed(const clsvmTierBelegungGeburt& events) {
    for (Weighing& weighing : all_) weighing.calving = events.LetzteGeburt(cow_, weighing.date);
    const auto complete = [](Weighing& weighing, const Weighing& neighbour) {
      if (weighing.calving == neighbour.calving) weighing.sample.complete(neighbour.sample);
    };
    for (std::size_t i = 1; i < all_.size(); ++i) complete(all_[i], all_[i - 1]);
    for (std::size_t i = all_.size(); i-- > 1;) complete(all_[i - 1], all_[i]);
    return all_;
  }

 private:
  const std::string cow_;
  std::vector<Weighing> all_;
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
  /// The herd's list has each cow that is milked, though no lactation of hers be recorded.
  CowWalk(Readers& readers, std::string cow, Date referenceDay, bool isOfHerd, Recordset& result)
      : readers_(readers),
        cow_(std::move(cow)),
        earTag_(readers_.animals.LandcodeTierNr(cow_)),
        name_(readers_.animals.TierName(cow_)),
        referenceDay_(referenceDay),
        isOfHerd_(isOfHerd),
        result_(result) {}

  void add(const Weighing& weighing) {
    weighed_ = weighing.date;
    if (!lactation_ || !lactation_->holds(weighed_)) enter(findLactation());
    if (lactation_->number <= 0 && !isOfHerd_) return;
    weighedBefore_ = readers_.weighings.LetztesWaegungsDatumVorStichdatum(cow_, weighed_);

    const Sample& sample = weighing.sample;
    result_.AddNew();
    writePlace(weighing);
    writeSample(sample);
    writeMeans(sample);
    previous_ = sample;
    if (lactation_->hasCalving()) {
      writePersistencyWindow(sample);
      writeStandardWindow(intervalStart(), weighed_);
    }
    if (weighed_ == lactation_->lastWeighing) writeEnd(CLngNZ(weighing.category));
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
    const Date following = birthAfter(found.calving);
    const Date service =
        following == Date() ? Date() : events().LetzteBelegung(cow_, found.calving, following);
    if (service != Date()) found.servicePeriod = found.daysInMilk(service);
    return found;
  }

  /// The next birth or abortion. What comes after the day of the list has not happened yet.
  Date birthAfter(Date day) const {
    const Date birth = events().NaechsteGeburtNachStichdatum(cow_, day);
    return TimeSpan::upTo(referenceDay_).holds(birth) ? birth : Date();
  }

  /// A weighing stands for the days since the one before it, the first of a lactation for those since the
  /// calving. A cow that was dried off may give milk again after an abortion.
  Date intervalStart() const {
    const Date start = std::max(weighedBefore_, lactation_->calving);
    const bool wasDry = events().NaechstesTrockenstellen(cow_, start, weighed_) != Date();
    return wasDry ? std::max(start, events().LetzteGeburtAbort(cow_, weighed_)) : start;
  }

  void writePlace(const Weighing& weighing) {
    result_["TierID"] = cow_;
    result_["TierLandTierID"] = earTag_;
    result_["Tiername"] = name_;
    result_["TierkategorieNr"] = weighing.category;
    result_["TierkategorieName"] = readers_.texts.category(CLngNZ(weighing.category));
    if (lactation_->number > 0) result_["LaktNr"] = lactation_->number;
    result_["Waegungsnummer"] = weighing.number;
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
  /// Without one the end is assumed, but only once the cow has calved again. A cow that aborted and is
  /// weighed again was milked on, unless she was dried off in between.
  void writeEnd(std::int32_t category) {
    const Date next = readers_.weighings.ErstesWaegungsDatumNachStichdatum(cow_, weighed_);
    const bool isMilkedOn = next != Date() && events().LetzteGeburt(cow_, next) == lactation_->calving;
    const Date latestEnd = std::min(weeksAfter(weighed_, readers_.dryWeeks(category)), referenceDay_);
    const Date dryingOff = events().NaechstesTrockenstellen(
        cow_, wholeDay(weighed_), isMilkedOn ? std::min(next, latestEnd) : latestEnd);
    const Date assumedEnd = daysAfter(weighed_, daysAfterLastWeighing);
    const bool isDry = dryingOff != Date(), isOver = !isMilkedOn && birthAfter(weighed_) != Date();
    const bool isReached = isOver && assumedEnd <= referenceDay_;
    const Date milkedUntil = isDry ? dryingOff : isReached ? assumedEnd : weighed_;

    result_["IstLetzteWaegungDerLaktation"] = true;
    if (lactation_->hasCalving()) writeStandardWindow(weighed_, milkedUntil);
    if (!isDry && !isOver) return;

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
  const bool isOfHerd_;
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
    const std::string cow = weighings.text("ID_vmTier");
    CowWeighings hers(cow);
    for (; !weighings.Eof() && hers.isOf(weighings.text("ID_vmTier")); weighings.MoveNext())
      hers.add(weighings);
    // Of a cow that has never calved here only the herd's list has the weighings: they add up to nothing.
    if (categories().empty() && readers.animals.eventsOf(cow).LetzteGeburt(cow, Date()) == Date()) continue;

    Recordset placed(columns);
    CowWalk walk(readers, cow, day(), !categories().empty(), placed);
    for (const Weighing& weighing : hers.completed(readers.animals.eventsOf(cow))) walk.add(weighing);
    walk.finish();
    placed.MoveFirst();
    if (!placed.Eof()) take(placed, readers.animals);
  }
}

}  // namespace vmreport
