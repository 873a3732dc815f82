/*
 * Checks on which days dueDates lists an action, given an animal's breeding state and the
 * intervals of its category. after() builds a state from its latest event, window() finds the
 * first and last day by asking for one-day periods in a row, and a table compares these with
 * bounds written in terms of the intervals.
 */
#include <gtest/gtest.h>

#include "animals/breeding/DueDates.h"
#include "animals/records/AnimalCodes.h"

namespace vmreport {
namespace {

// The bounds below are made of these numbers: three cycles are 63 days, 8 dry weeks 56, 3 weeks of
// feeding up 21 and 10 weeks of start phase 70.
constexpr BreedingIntervals cattle{.firstServiceMonths = 18,
                                   .restDays = 50,
                                   .cycleDays = 21,
                                   .checkDays = 28,
                                   .gestationDays = 285,
                                   .dryWeeks = 8,
                                   .feedingUpWeeks = 3,
                                   .startPhaseWeeks = 10};
constexpr Date event{46000};

/// The first and the last day after the event on which a period of that one day lists the action.
std::pair<int, int> window(const BreedingState& state, Action::Type type,
                           const BreedingIntervals& intervals = cattle) {
  // -1 means not found, so an action that is never listed gives {-1, -1}. A gap between the first
  // and the last day wouldn't show.
  std::pair found{-1, -1};
  // Reaches beyond the latest end in the table, day 689.
  for (int days = 0; days < 800; ++days) {
    const Date day{event.day + days};
    for (const Action& action : dueDates(state, intervals, day, day).actions)
      if (action.type == type) found = {found.first < 0 ? days : found.first, days};
  }
  return found;
}

BreedingState after(std::int32_t latestEvent, std::int32_t checkResult = 0) {
  BreedingState state;
  state.lactations = 1;
  state.latestEvent = latestEvent;
  state.checkResult = checkResult;
  // The time of day must not shift a window: a calving at 0.6 still lists its actions from day 0.
  const Date afternoon{event.day + 0.6};
  // A latest event other than a birth or a heat is dated as the service, so the windows after a
  // check or drying off count from the service too.
  if (latestEvent == Ereignis::Geburt) {
    state.birth = afternoon;
    state.mostYoungLive = true;
  } else {
    (latestEvent == Ereignis::Brunst ? state.heat : state.service) = afternoon;
  }
  return state;
}

TEST(DueDates, EachActionHasItsWindow) {
  const BreedingState calved = after(Ereignis::Geburt), served = after(Ereignis::ErsteBelegungsart);
  const BreedingState pregnant = after(Ereignis::Traechtigkeitsuntersuchung, Ereignis::Traechtig);
  const BreedingState empty = after(Ereignis::Traechtigkeitsuntersuchung, Ereignis::NichtTraechtig);
  const BreedingState dry = after(Ereignis::Trockenstellen, Ereignis::Traechtig);
  BreedingState stillborn = calved, heifer, heiferInCalf = pregnant;
  stillborn.mostYoungLive = false;
  heiferInCalf.lactations = 0;
  heifer.born = event;  // 9 December 2025: June 2027 is her 18th month, and 9 June is day 547
  constexpr std::pair never{-1, -1};

  // A served cow is due for her check from day 28 to day 229, which is 285 - 56, when drying off
  // begins. The heifer's window opens on 1 June 2027, day 539, and closes 150 days later.
  const struct {
    BreedingState state;
    Action::Type type;
    std::pair<int, int> days;
  } cases[] = {
      {calved, Action::FruehesteBelegung, {0, 50}},
      {calved, Action::Brunstkontrolle, {0, 50 + 63}},
      {calved, Action::Startphase, {0, 70}},
      {stillborn, Action::Startphase, never},
      {after(Ereignis::Brunst), Action::Belegung, {21, 63}},
      {after(Ereignis::Brunst), Action::Brunstkontrolle, {21, 63}},
      {served, Action::Brunstkontrolle, {21, 63}},
      {served, Action::Traechtigkeitsuntersuchung, {28, 285 - 56}},
      {served, Action::Trockenstellen, {285 - 56, 285}},
      {served, Action::Geburt, {285 - 35, 285}},
      {served, Action::Anfuetterung, {285 - 21, 285}},
      {served, Action::Startphase, {285, 285 + 70}},
      {pregnant, Action::Brunstkontrolle, never},
      {pregnant, Action::Traechtigkeitsuntersuchung, never},
      {pregnant, Action::Trockenstellen, {285 - 56, 285}},
      {heiferInCalf, Action::Trockenstellen, never},
      {empty, Action::Brunstkontrolle, {21, 63}},
      {empty, Action::Geburt, never},
      {dry, Action::Trockenstellen, never},
      {dry, Action::Geburt, {285 - 35, 285}},
      {heifer, Action::Erstbelegung, {539, 547 + 142}},
  };
  for (const auto& each : cases)
    EXPECT_EQ(window(each.state, each.type), each.days)
        << "event " << each.state.latestEvent << ", action " << each.type;

  BreedingIntervals sows = cattle;
  // With no dry weeks there is no drying off to list, although the state is the same as above.
  sows.dryWeeks = 0;
  EXPECT_EQ(window(pregnant, Action::Trockenstellen, sows), never);
}

}  // namespace
}  // namespace vmreport
