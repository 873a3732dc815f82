#include "animals/breeding/DueDates.h"

#include <algorithm>
#include <cstdlib>

#include "animals/records/AnimalCodes.h"
#include "animals/records/Days.h"
#include "platform/Dates.h"

namespace vmreport {

namespace {

/// A heat is watched for during so many cycles; after them the animal is overdue.
constexpr int cyclesWatched = 3;
/// A birth is announced so many days ahead.
constexpr int daysOfNotice = 35;

class Planner {
 public:
  Planner(const BreedingState& state, const BreedingIntervals& intervals, Date first, Date last)
      : state_(state),
        intervals_(intervals),
        first_(wholeDay(first)),
        last_(wholeDay(last)),
        expectedBirth_(daysAfter(state.service, intervals.gestationDays)) {}

  DueDates plan() {
    if (state_.lactations > 0) addIfDue(state_.birth, endOfRest(), {Action::FruehesteBelegung, endOfRest()});

    const std::int32_t event = state_.latestEvent;
    if (event == 0) {
      withoutEvents();
    } else if (event == Ereignis::Brunst) {
      afterHeat();
    } else if (Ereignis::isService(event)) {
      afterService();
    } else if (event == Ereignis::Traechtigkeitsuntersuchung) {
      afterCheck();
    } else if (event == Ereignis::Trockenstellen) {
      afterDryingOff();
    } else if (event == Ereignis::Geburt || event == Ereignis::Abort) {
      afterBirth();
    }
    return std::move(due_);
  }

 private:
  /// A heifer that is old enough should be served within half a gestation.
  void withoutEvents() {
    if (state_.lactations > 0) due_.actions.push_back({Action::Hinweis});
    if (state_.lactations != 0 || state_.born == Date()) return;
    if (monthsBetween(state_.born, last_) < intervals_.firstServiceMonths) return;
    const Date oldEnough = addMonths(state_.born, intervals_.firstServiceMonths);
    addUnlessMissed(daysAfter(oldEnough, intervals_.gestationDays / 2), Overdue::Service,
                    {Action::Erstbelegung});
  }

  /// A heat does not undo what a check found before it: it is watched for, but a pregnant animal misses
  /// nothing.
  void afterHeat() {
    if (const Date heat = nextHeat(state_.heat); heat <= last_) {
      addUnlessMissed(endOfWatch(state_.heat), Overdue::Heat, {Action::Belegung, heat});
      addUnlessMissed(endOfWatch(state_.heat), Overdue::Heat, {Action::Brunstkontrolle, {}, heat});
    }
    if (state_.checkResult != Ereignis::Traechtig) return;
    due_.overdue = Overdue::Nothing;
    expectBirth();
  }

  /// Until a check tells, the animal may be pregnant or not.
  void afterService() {
    if (state_.service < last_) watchForReturn(expectedBirth_);
    const Date check = daysAfter(state_.service, intervals_.checkDays);
    addIfDue(check, dryingOff(), {Action::Traechtigkeitsuntersuchung, expectedBirth_, check});
    expectBirth();
  }

  void afterCheck() {
    if (state_.checkResult == Ereignis::NichtTraechtig) watchForReturn({});
    if (state_.checkResult == Ereignis::Traechtig) expectBirth();
  }

  /// Not every pregnancy is checked: a service that nothing but the drying-off followed has held.
  void afterDryingOff() {
    if (state_.checkResult == Ereignis::Traechtig || Ereignis::isService(state_.latestBesidesDryingOff))
      prepareForBirth();
  }

  void afterBirth() {
    addUnlessMissed(endOfWatch(endOfRest()), Overdue::Service, {Action::Brunstkontrolle});
    if (state_.latestEvent == Ereignis::Geburt && state_.mostYoungLive) feedFrom(state_.birth);
  }

  /// A service that did not hold shows in a new heat. The birth is that of one that held; none once the
  /// animal was found empty.
  void watchForReturn(Date birth) {
    const Date heat = nextHeat(state_.service);
    if (heat > last_) return;
    addUnlessMissed(endOfWatch(state_.service), Overdue::Heat, {Action::Brunstkontrolle, birth, heat});
  }

  void expectBirth() {
    dryOff();
    prepareForBirth();
  }

  /// A heifer gives no milk yet, and sows and mares are not dried off.
  void dryOff() {
    if (state_.lactations == 0 || intervals_.dryWeeks == 0) return;
    addIfDue(dryingOff(), expectedBirth_, {Action::Trockenstellen, expectedBirth_, dryingOff()});
  }

  void prepareForBirth() {
    const Date feedingUp = weeksAfter(expectedBirth_, -intervals_.feedingUpWeeks);
    addIfDue(daysAfter(expectedBirth_, -daysOfNotice), expectedBirth_, {Action::Geburt, expectedBirth_});
    if (intervals_.feedingUpWeeks != 0)
      addIfDue(feedingUp, expectedBirth_, {Action::Anfuetterung, expectedBirth_, feedingUp});
    feedFrom(expectedBirth_);
  }

  void feedFrom(Date birth) {
    if (intervals_.startPhaseWeeks == 0) return;
    const Date end = weeksAfter(birth, intervals_.startPhaseWeeks);
    addIfDue(birth, end, {Action::Startphase, birth, end});
  }

  Date endOfRest() const { return daysAfter(state_.birth, intervals_.restDays); }
  Date dryingOff() const { return weeksAfter(expectedBirth_, -intervals_.dryWeeks); }
  Date endOfWatch(Date from) const { return daysAfter(from, cyclesWatched * intervals_.cycleDays); }

  /// The last of the watched heats that is expected by the end of the period, else the first. Day 0 when the
  /// event or the length of the cycle is unknown.
  Date nextHeat(Date event) const {
    if (event == Date() || intervals_.cycleDays == 0) return {};
    const int cycles = std::abs(daysBetween(event, last_) / intervals_.cycleDays);
    return daysAfter(event, std::clamp(cycles, 1, cyclesWatched) * intervals_.cycleDays);
  }

  void addIfDue(Date from, Date until, const Action& action) {
    if (wholeDay(from) <= last_ && until >= first_) due_.actions.push_back(action);
  }

  void addUnlessMissed(Date until, Overdue missed, const Action& action) {
    if (until >= first_) {
      due_.actions.push_back(action);
    } else {
      due_.overdue = missed;
    }
  }

  const BreedingState& state_;
  const BreedingIntervals& intervals_;
  const Date first_, last_, expectedBirth_;
  DueDates due_;
};

}  // namespace

BreedingIntervals BreedingIntervals::of(const clsvmTierkategorie& categories, std::int32_t category) {
  return {.firstServiceMonths = categories.Erstbelegungsalter(category),
          .restDays = categories.Rastzeit(category),
          .cycleDays = categories.Brunstzyklus(category),
          .checkDays = categories.ZeitpunktTraechtigkeitsuntersuchung(category),
          .gestationDays = categories.Trächtigkeitsdauer(category),
          .dryWeeks = categories.Trockenstellen(category),
          .feedingUpWeeks = categories.Anfütterung(category),
          .startPhaseWeeks = categories.Startphase(category)};
}

DueDates dueDates(const BreedingState& state, const BreedingIntervals& intervals, Date first, Date last) {
  return Planner(state, intervals, first, last).plan();
}

}  // namespace vmreport
