/*
 * Reads the weighings of one cow into a list, in date order with one entry for each point in time,
 * and answers every question by a search of that list. The public methods turn their day into a
 * TimeSpan and pick a field of what earliest() or latest() finds. A miss is an empty Weighing, so
 * its date is day 0 and its figures are 0.
 */
#include "animals/records/clsvmMilchkontrolle.h"

#include <algorithm>

namespace vmreport {

auto clsvmMilchkontrolle::weighingsOf(const std::string& cow) const -> const std::vector<Weighing>& {
  return weighings_.get(farm(), cow, [&] {
    std::vector<Weighing> weighings;
    trap([&] {
      for (const Recordset& row : rows("SELECT Datum, Tagesmilchmenge, Zellzahl FROM vmMilchkontrolle"
                                       " WHERE ID_vmTier = :cow AND Datum IS NOT NULL",
                                       {{"cow", key(cow)}}))
        weighings.push_back({row.date("Datum"), row.number("Tagesmilchmenge"), row.whole("Zellzahl")});
    });
    // The member order of Weighing is the sort key: date, then milk, then cells. The merge below
    // needs equal dates side by side, with the lower milk first.
    std::ranges::sort(weighings, std::less());

    // Lines of the same time are folded into the first of them, and only its zeros are filled.
    // Milk 0 with 150 cells and milk 24.5 with 90 cells become milk 24.5 with 150 cells.
    std::vector<Weighing> single;
    for (const Weighing& weighing : weighings) {
      if (single.empty() || single.back().date != weighing.date) single.push_back(weighing);
      Weighing& first = single.back();
      if (first.milk == 0) first.milk = weighing.milk;
      if (first.cells == 0) first.cells = weighing.cells;
    }
    return single;
  });
}

auto clsvmMilchkontrolle::earliest(const std::string& cow, TimeSpan span) const -> Weighing {
  for (const Weighing& weighing : weighingsOf(cow))
    if (span.holds(weighing.date)) return weighing;
  return {};
}

auto clsvmMilchkontrolle::latest(const std::string& cow, TimeSpan span) const -> Weighing {
  Weighing found;
  for (const Weighing& weighing : weighingsOf(cow))
    if (span.holds(weighing.date) && weighing.date != found.date) found = weighing;
  return found;
}

double clsvmMilchkontrolle::MilchmengeAmStichdatum(const std::string& cow, Date day) const {
  return latest(cow, TimeSpan::between(day, day)).milk;
}

double clsvmMilchkontrolle::LetzteMilchmengeVorOderGleichStichdatum(const std::string& cow, Date day) const {
  return latest(cow, TimeSpan::upTo(day)).milk;
}

// Only the first weighing after the day is asked: if it has no milk figure the answer is 0, even
// when a later one has.
double clsvmMilchkontrolle::ErstesMilchmengeNachStichdatum(const std::string& cow, Date day) const {
  return earliest(cow, TimeSpan::after(day)).milk;
}

std::int32_t clsvmMilchkontrolle::LetzteZellzahlVorOderGleichStichdatum(const std::string& cow,
                                                                        Date day) const {
  return latest(cow, TimeSpan::upTo(day)).cells;
}

Date clsvmMilchkontrolle::ErstesWaegungsDatumGleichOderNachStichdatum(const std::string& cow,
                                                                      Date day) const {
  return earliest(cow, TimeSpan::since(day)).date;
}

Date clsvmMilchkontrolle::ErstesWaegungsDatumNachStichdatum(const std::string& cow, Date day) const {
  return earliest(cow, TimeSpan::after(day)).date;
}

Date clsvmMilchkontrolle::LetztesWaegungsDatumVorStichdatum(const std::string& cow, Date day) const {
  return latest(cow, TimeSpan::before(day)).date;
}

Date clsvmMilchkontrolle::LetztesWaegungsDatumVorOderGleichStichdatum(const std::string& cow,
                                                                      Date day) const {
  return latest(cow, TimeSpan::upTo(day)).date;
}

Date clsvmMilchkontrolle::LetztesWaegungsDatumDerLaktation(const std::string& cow, std::int32_t lactation,
                                                           const clsvmTier& animals) const {
  // Searching from the newest weighing back makes the first match the latest of that lactation.
  // The count is taken at the weighing's own date, so a birth at that very time already belongs to
  // it.
  const std::vector<Weighing>& weighings = weighingsOf(cow);
  for (auto weighing = weighings.rbegin(); weighing != weighings.rend(); ++weighing)
    if (animals.AnzahlLaktationen(cow, weighing->date) == lactation) return weighing->date;
  return {};
}

std::int32_t clsvmMilchkontrolle::MaxZellzahlNachStichdatum(const std::string& cow, Date day) const {
  std::int32_t most = 0;
  for (const Weighing& weighing : weighingsOf(cow))
    if (TimeSpan::after(day).holds(weighing.date)) most = std::max(most, weighing.cells);
  return most;
}

}  // namespace vmreport
