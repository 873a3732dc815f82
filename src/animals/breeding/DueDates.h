#pragma once

#include <vector>

#include "refdata/clsvmTierkategorie.h"

namespace vmreport {

/// The intervals of breeding in one category.
struct BreedingIntervals {
  static BreedingIntervals of(const clsvmTierkategorie& categories, std::int32_t category);

  std::int32_t firstServiceMonths, restDays, cycleDays, checkDays, gestationDays;
  std::int32_t dryWeeks, feedingUpWeeks, startPhaseWeeks;
};

/// Where a female stands at the end of a period. What never happened is day 0. An abortion counts as a birth.
struct BreedingState {
  Date born;
  std::int32_t lactations = 0;
  Date birth, heat, service;                ///< the latest; heat and service since that birth
  std::int32_t checkResult = 0;             ///< of the latest pregnancy check since that service
  std::int32_t latestEvent = 0;             ///< an Ereignis, of whatever date; 0 without any
  bool mostYoungLive = false;               ///< of that event
  std::int32_t latestBesidesDryingOff = 0;  ///< the latest other Ereignis that tells something
};

/// Something to do or to watch for.
struct Action {
  /// With the meaning of the two dates.
  enum Type : std::int32_t {
    FruehesteBelegung = 1,           ///< end of the rest
    Belegung = 2,                    ///< next heat
    Brunstkontrolle = 3,             ///< birth if the service holds, next heat
    Traechtigkeitsuntersuchung = 4,  ///< birth if the service holds, check
    Trockenstellen = 5,              ///< birth, drying-off
    Geburt = 6,                      ///< birth
    Anfuetterung = 7,                ///< birth, feeding-up
    Startphase = 8,                  ///< its first and last day
    Erstbelegung = 9,
    Hinweis = 10,
    Behandlung = 11,
  };

  Type type;
  Date first = {}, second = {};
};

/// What was missed before the period began.
enum class Overdue { Nothing, Service, Heat };

struct DueDates {
  std::vector<Action> actions;  ///< in the order of their types
  Overdue overdue = Overdue::Nothing;
};

/// The actions of breeding and feeding whose time touches the period. The latest event decides which apply.
DueDates dueDates(const BreedingState& state, const BreedingIntervals& intervals, Date first, Date last);

}  // namespace vmreport
