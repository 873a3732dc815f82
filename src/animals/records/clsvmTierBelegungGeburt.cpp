/*
 * Loads all dated events of a dam into one sorted list, marks each with bits for its kinds, and
 * answers the public questions by walking that list. earliest(), latest() and count() take a mask
 * of kinds and a TimeSpan; checkOf() and findingHolds() depend on what follows an event and walk
 * the list themselves. The order of the list decides between events of the same time, so sorting
 * and searching have to be changed together.
 */
#include "animals/records/clsvmTierBelegungGeburt.h"

#include <algorithm>

#include "animals/records/AnimalCodes.h"
#include "platform/Dates.h"

namespace vmreport {

namespace {

/// Day 0 is no bound.
TimeSpan ifGiven(TimeSpan (*span)(Date), Date day) {
  return day == Date() ? TimeSpan() : span(day);
}

// One missing day lifts both bounds: from 0 to day 46000 searches all dates, not just those up to
// 46000.
TimeSpan betweenIfGiven(Date from, Date to) {
  return from == Date() || to == Date() ? TimeSpan() : TimeSpan::between(from, to);
}

}  // namespace

// BETWEEN relies on the codes of the services forming one run from the first to the last.
std::string clsvmTierBelegungGeburt::isService(const std::string& code) {
  return code + " BETWEEN " + literal(Ereignis::ErsteBelegungsart) + " AND " +
         literal(Ereignis::LetzteBelegungsart);
}

// A birth with live and dead calves gets 1 + 2 + 4 = 7, so a search for any of the three finds it.
// The other kinds are a single bit, which is why they can be compared with ==. A code that fits
// none keeps 0: masks miss it, but latestBesidesDryingOff() still sees it.
clsvmTierBelegungGeburt::Event clsvmTierBelegungGeburt::Event::of(const Recordset& row) {
  const std::int32_t code = row.whole("BelegungGeburtCode");
  unsigned kinds = 0;
  if (code == Ereignis::Geburt) {
    kinds = Birth;
    if (row.whole("Anz_Lebend") > 0) kinds |= LiveBirth;
    if (row.whole("Anz_Tot") > 0) kinds |= Stillbirth;
  }
  if (code == Ereignis::Abort) kinds = Abortion;
  if (code == Ereignis::Brunst) kinds = Heat;
  if (Ereignis::isService(code)) kinds = Service;
  if (code == Ereignis::Traechtigkeitsuntersuchung) kinds = Check;
  if (code == Ereignis::Trockenstellen) kinds = DryingOff;
  // The values follow the member order of Event, which is also the sort order. A negative result
  // is stored as 0, the same as no result.
  return {row.date("Datum"),
          kinds == Service,
          std::max(row.whole("Ergebnis"), 0),
          code,
          kinds,
          kinds == Service || !row["GeburtID"].isNull()};
}

auto clsvmTierBelegungGeburt::eventsOf(const std::string& dam) const -> const std::vector<Event>& {
  return events_.get(farm(), dam, [&] {
    std::vector<Event> events;
    trap([&] {
      for (const Recordset& row :
           rows("SELECT Datum, BelegungGeburtCode, Ergebnis, GeburtID, Anz_Lebend, Anz_Tot"
                " FROM vmTierBelegungGeburt WHERE ID_Mutter = :dam AND Datum IS NOT NULL",
                {{"dam", key(dam)}}))
        events.push_back(Event::of(row));
    });
    // Within one time, false sorts before true, so services come last; among the rest the lower
    // result comes first.
    std::ranges::sort(events, std::less());

    // A check without a result does not undo what was found before it, or in another line of the same time.
    bool isKnown = false;
    // With checks of result 0 on day 100, 1 on day 120 and 0 on day 140, the first stays a check
    // and the third loses its kind, so the latest check is that of day 120. A service, birth or
    // abortion in between starts afresh, and a later check without a result then counts again.
    for (Event& event : events) {
      if (event.kinds & (Service | Birth | Abortion)) isKnown = false;
      if (event.kinds != Check) continue;
      isKnown = isKnown || std::ranges::any_of(events, [&](const Event& check) {
                  return check.kinds == Check && check.result != 0 && check.date == event.date;
                });
      if (event.result == 0 && isKnown) event.kinds = 0;
    }
    return events;
  });
}

auto clsvmTierBelegungGeburt::earliest(unsigned kinds, const std::string& dam, TimeSpan span) const -> Event {
  for (const Event& event : eventsOf(dam))
    if (event.kinds & kinds && span.holds(event.date)) return event;
  return {};
}

/// Of two at the same time, that with the lower result.
auto clsvmTierBelegungGeburt::latest(unsigned kinds, const std::string& dam, TimeSpan span) const -> Event {
  // A hit with a new date replaces the former; one with the same date does not, so the first in
  // sort order stands for its time.
  Event found;
  for (const Event& event : eventsOf(dam))
    if (event.kinds & kinds && span.holds(event.date) && event.date != found.date) found = event;
  return found;
}

// Counts lines, not days: two services on one day are two. Births and abortions without an id are
// left out here, although earliest() and latest() find them.
std::int32_t clsvmTierBelegungGeburt::count(unsigned kinds, const std::string& dam, TimeSpan span) const {
  return std::ranges::count_if(eventsOf(dam), [&](const Event& event) {
    return event.kinds & kinds && event.isCounted && span.holds(event.date);
  });
}

Date clsvmTierBelegungGeburt::LetzteGeburt(const std::string& dam, Date day) const {
  return latest(Birth, dam, ifGiven(TimeSpan::upTo, day)).date;
}

Date clsvmTierBelegungGeburt::LetzteGeburtAbort(const std::string& dam, Date day) const {
  return latest(Birth | Abortion, dam, ifGiven(TimeSpan::upTo, day)).date;
}

Date clsvmTierBelegungGeburt::LetzteLebendeGeburt(const std::string& dam, Date day) const {
  return latest(LiveBirth, dam, ifGiven(TimeSpan::before, day)).date;
}

Date clsvmTierBelegungGeburt::LetzteTotGeburt(const std::string& dam, Date day) const {
  return latest(Stillbirth, dam, ifGiven(TimeSpan::before, day)).date;
}

Date clsvmTierBelegungGeburt::LetztenAbort(const std::string& dam, Date day) const {
  return latest(Abortion, dam, ifGiven(TimeSpan::before, day)).date;
}

Date clsvmTierBelegungGeburt::NaechsteGeburtNachStichdatum(const std::string& dam, Date day) const {
  return earliest(Birth | Abortion, dam, ifGiven(TimeSpan::after, day)).date;
}

Date clsvmTierBelegungGeburt::ErsteBelegung(const std::string& dam, Date day) const {
  return earliest(Service, dam, ifGiven(TimeSpan::after, day)).date;
}

Date clsvmTierBelegungGeburt::LetzteBrunst(const std::string& dam, Date from, Date to) const {
  return latest(Heat, dam, betweenIfGiven(from, to)).date;
}

Date clsvmTierBelegungGeburt::LetzteBelegung(const std::string& dam, Date from, Date to) const {
  return latest(Service, dam, betweenIfGiven(from, to)).date;
}

// Of several events between the days, the last is answered.
Date clsvmTierBelegungGeburt::NaechstesTrockenstellen(const std::string& dam, Date from, Date to) const {
  return latest(DryingOff, dam, TimeSpan::between(from, to)).date;
}

Date clsvmTierBelegungGeburt::VorherigeBelegung(const std::string& dam, Date after, Date before) const {
  // Each bound is taken from its own span, so a missing day leaves the other bound in force.
  const TimeSpan span{ifGiven(TimeSpan::after, after).from, ifGiven(TimeSpan::before, before).to};
  return latest(Service, dam, span).date;
}

std::int32_t clsvmTierBelegungGeburt::latestBesidesDryingOff(const std::string& dam) const {
  const std::vector<Event>& events = eventsOf(dam);
  for (auto event = events.rbegin(); event != events.rend(); ++event) {
    // The code is tested rather than the kind, because eventsOf() clears the kind of some checks
    // without a result.
    const bool foundNothing = event->code == Ereignis::Traechtigkeitsuntersuchung && event->result == 0;
    if (event->kinds != DryingOff && !foundNothing) return event->code;
  }
  return 0;
}

Date clsvmTierBelegungGeburt::LetzteTraechtigkeitsuntersuchung(const std::string& dam, Date day) const {
  return latest(Check, dam, ifGiven(TimeSpan::before, day)).date;
}

// 0 means either that there was no check or that the check had no result; the date from
// LetzteTraechtigkeitsuntersuchung() tells the two apart.
std::int32_t clsvmTierBelegungGeburt::Traechtigkeit(const std::string& dam, Date day) const {
  return latest(Check, dam, ifGiven(TimeSpan::before, day)).result;
}

// For a service on day 100, checks on days 130 and 140 and the next service on day 160, the check
// of day 140 is found if both have a result. Events up to the service must be skipped before the
// test that stops the walk, or the service itself would end it.
auto clsvmTierBelegungGeburt::checkOf(const std::string& dam, Date service) const -> Event {
  Event found;
  for (const Event& event : eventsOf(dam)) {
    if (!TimeSpan::after(service).holds(event.date)) continue;
    if (event.kinds & (Service | Birth | Abortion)) break;
    if (event.kinds == Check && event.date != found.date) found = event;
  }
  return found;
}

Date clsvmTierBelegungGeburt::TraechtigkeitsuntersuchungNachBelegung(const std::string& dam,
                                                                     Date service) const {
  return checkOf(dam, service).date;
}

std::int32_t clsvmTierBelegungGeburt::TraechtigkeitNachBelegung(const std::string& dam, Date service) const {
  return checkOf(dam, service).result;
}

// The first service, check, birth or abortion from the check onwards decides, and only a birth
// confirms the finding. Other checks of the same time are passed over, as are heats, dryings-off
// and checks whose kind was cleared. If nothing follows, the finding stands.
bool clsvmTierBelegungGeburt::findingHolds(const std::string& dam, Date checked) const {
  for (const Event& event : eventsOf(dam)) {
    if (event.date < checked || (event.date == checked && event.kinds == Check)) continue;
    if (event.kinds & (Service | Check | Birth | Abortion)) return event.kinds & Birth;
  }
  return true;
}

std::int32_t clsvmTierBelegungGeburt::BesamungsNr(const std::string& dam, Date from, Date to) const {
  return count(Service, dam, TimeSpan::between(from, to));
}

// A birth with several live calves counts once, since the event keeps a flag and not their number.
std::int32_t clsvmTierBelegungGeburt::AnzahlLebendGeburtenPeriode(const std::string& dam, Date from,
                                                                  Date to) const {
  return count(LiveBirth, dam, TimeSpan::between(from, to));
}

std::int32_t clsvmTierBelegungGeburt::AnzahlLebendGeburtenStichtag(const std::string& dam, Date day) const {
  return count(LiveBirth, dam, TimeSpan::upTo(day));
}

std::int32_t clsvmTierBelegungGeburt::AnzahlLebendTotGeburtenStichtag(const std::string& dam,
                                                                      Date day) const {
  return count(Birth, dam, TimeSpan::upTo(day));
}

std::int32_t clsvmTierBelegungGeburt::AnzahlGeburtenAbortVorGleichStichtag(const std::string& dam,
                                                                           Date day) const {
  return count(Birth | Abortion, dam, TimeSpan::upTo(day));
}

// The intervals add up to the span from first to last: four births with ids, the first on day 1000
// and the last on day 2140, give 1140 / 3 = 380. Fewer than two events have no interval, and the
// guard also prevents a division by 0.
std::int32_t clsvmTierBelegungGeburt::DurchschnittZwischenkalbealterVorStichdatum(const std::string& dam,
                                                                                  Date day) const {
  const std::int32_t intervals = AnzahlGeburtenAbortVorGleichStichtag(dam, day) - 1;
  if (intervals < 1) return 0;
  const Date first = earliest(Birth | Abortion, dam, TimeSpan::upTo(day)).date;
  return toLong(divide(daysBetween(first, LetzteGeburtAbort(dam, day)), intervals));
}

std::int32_t clsvmTierBelegungGeburt::ErstkalbealterMonate(const std::string& dam, Date born,
                                                           std::int32_t initialLactations) const {
  // A birth date of day 0 has to be stopped here, because the search below would take it as no
  // bound and the months would be counted from day 0.
  if (initialLactations != 0 || born <= Date()) return 0;
  const Date first = NaechsteGeburtNachStichdatum(dam, born);
  return first == Date() ? 0 : monthsBetween(born, first);
}

}  // namespace vmreport
