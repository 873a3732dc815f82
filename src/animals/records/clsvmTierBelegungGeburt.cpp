#include "animals/records/clsvmTierBelegungGeburt.h"

#include <algorithm>

#include "animals/records/AnimalCodes.h"
#include "platform/Dates.h"

namespace vmreport {

namespace {

const std::string ofDam = " WHERE ID_Mutter = :dam AND Datum BETWEEN :from AND :to";

/// What can be asked about one kind of event.
struct Events {
  explicit Events(const std::string& kind, const std::string& counted = "GeburtID")
      : from(" FROM vmTierBelegungGeburt" + ofDam + " AND BelegungGeburtCode " + kind),
        earliest("SELECT MIN(Datum)" + from),
        latest("SELECT MAX(Datum)" + from),
        number("SELECT COUNT(" + counted + ")" + from) {}
  std::string from, earliest, latest, number;
};

std::string serviceCodes() {
  return "BETWEEN " + literal(Ereignis::ErsteBelegungsart) + " AND " + literal(Ereignis::LetzteBelegungsart);
}

const Events births("= " + literal(Ereignis::Geburt));
const Events liveBirths("= " + literal(Ereignis::Geburt) + " AND Anz_Lebend > 0");
const Events stillBirths("= " + literal(Ereignis::Geburt) + " AND Anz_Tot > 0");
const Events abortions("= " + literal(Ereignis::Abort));
const Events birthsAndAbortions("IN (" + literal(Ereignis::Geburt, Ereignis::Abort) + ")");
const Events heats("= " + literal(Ereignis::Brunst));
const Events services(serviceCodes(), "Datum");
const Events dryingsOff("= " + literal(Ereignis::Trockenstellen));
const Events checks("= " + literal(Ereignis::Traechtigkeitsuntersuchung));

const std::string latestSire =
    "SELECT sire.TierNr & ' ; ' & sire.Tiername FROM vmTierBelegungGeburt"
    " INNER JOIN vmTierExtern AS sire ON sire.TierID = vmTierBelegungGeburt.ID_Vater" +
    ofDam + " AND BelegungGeburtCode " + serviceCodes() + " ORDER BY Datum DESC";
const std::string checksLatestFirst =
    "SELECT TOP 1 Datum, Ergebnis" + checks.from + " ORDER BY Datum DESC, Ergebnis";
const std::string firstEvent = "SELECT TOP 1 Datum, Ergebnis, BelegungGeburtCode FROM vmTierBelegungGeburt" +
                               ofDam + " ORDER BY Datum, Ergebnis, BelegungGeburtCode";

/// Day 0 is no bound.
TimeSpan ifGiven(TimeSpan (*span)(Date), Date day) {
  return day == Date() ? TimeSpan() : span(day);
}

TimeSpan betweenIfGiven(Date from, Date to) {
  return from == Date() || to == Date() ? TimeSpan() : TimeSpan::between(from, to);
}

}  // namespace

std::string clsvmTierBelegungGeburt::isService(const std::string& code) {
  return code + " " + serviceCodes();
}

template <class T>
T clsvmTierBelegungGeburt::find(std::string_view statement, const std::string& dam, TimeSpan span) const {
  return lookup<T>(statement, {{"dam", key(dam)}, {"from", span.from}, {"to", span.to}});
}

Date clsvmTierBelegungGeburt::LetzteGeburt(const std::string& dam, Date day) const {
  return find<Date>(births.latest, dam, ifGiven(TimeSpan::upTo, day));
}

Date clsvmTierBelegungGeburt::LetzteGeburtAbort(const std::string& dam, Date day) const {
  return find<Date>(birthsAndAbortions.latest, dam, ifGiven(TimeSpan::upTo, day));
}

Date clsvmTierBelegungGeburt::LetzteLebendeGeburt(const std::string& dam, Date day) const {
  return find<Date>(liveBirths.latest, dam, ifGiven(TimeSpan::before, day));
}

Date clsvmTierBelegungGeburt::LetzteTotGeburt(const std::string& dam, Date day) const {
  return find<Date>(stillBirths.latest, dam, ifGiven(TimeSpan::before, day));
}

Date clsvmTierBelegungGeburt::LetztenAbort(const std::string& dam, Date day) const {
  return find<Date>(abortions.latest, dam, ifGiven(TimeSpan::before, day));
}

Date clsvmTierBelegungGeburt::NaechsteGeburtNachStichdatum(const std::string& dam, Date day) const {
  return find<Date>(birthsAndAbortions.earliest, dam, ifGiven(TimeSpan::after, day));
}

Date clsvmTierBelegungGeburt::ErsteBelegung(const std::string& dam, Date day) const {
  return find<Date>(services.earliest, dam, ifGiven(TimeSpan::after, day));
}

Date clsvmTierBelegungGeburt::LetzteBrunst(const std::string& dam, Date from, Date to) const {
  return find<Date>(heats.latest, dam, betweenIfGiven(from, to));
}

Date clsvmTierBelegungGeburt::LetzteBelegung(const std::string& dam, Date from, Date to) const {
  return find<Date>(services.latest, dam, betweenIfGiven(from, to));
}

Date clsvmTierBelegungGeburt::NaechstesTrockenstellen(const std::string& dam, Date from, Date to) const {
  return find<Date>(dryingsOff.latest, dam, TimeSpan::between(from, to));
}

Date clsvmTierBelegungGeburt::VorherigeBelegung(const std::string& dam, Date after, Date before) const {
  const bool isBounded = after != Date() && before != Date();
  return find<Date>(
      services.latest, dam,
      isBounded ? TimeSpan{TimeSpan::after(after).from, TimeSpan::before(before).to} : TimeSpan());
}

std::string clsvmTierBelegungGeburt::VaterNrNameLetzteBelegung(const std::string& dam, Date day) const {
  return find<std::string>(latestSire, dam, ifGiven(TimeSpan::before, day));
}

Record clsvmTierBelegungGeburt::latestCheck(const std::string& dam, Date day) const {
  const TimeSpan span = ifGiven(TimeSpan::before, day);
  return record(checksLatestFirst, {{"dam", key(dam)}, {"from", span.from}, {"to", span.to}});
}

Date clsvmTierBelegungGeburt::LetzteTraechtigkeitsuntersuchung(const std::string& dam, Date day) const {
  return latestCheck(dam, day).date("Datum");
}

std::int32_t clsvmTierBelegungGeburt::Traechtigkeit(const std::string& dam, Date day) const {
  return std::max(latestCheck(dam, day).whole("Ergebnis"), 0);
}

Record clsvmTierBelegungGeburt::checkFollowing(const std::string& dam, Date day) const {
  const TimeSpan span = TimeSpan::after(day);
  Record event = record(firstEvent, {{"dam", key(dam)}, {"from", span.from}, {"to", span.to}});
  if (event.whole("BelegungGeburtCode") != Ereignis::Traechtigkeitsuntersuchung) return {};
  return event;
}

Date clsvmTierBelegungGeburt::TraechtigkeitsuntersuchungNachBelegung(const std::string& dam, Date day) const {
  return checkFollowing(dam, day).date("Datum");
}

std::int32_t clsvmTierBelegungGeburt::TraechtigkeitNachBelegung(const std::string& dam, Date day) const {
  return std::max(checkFollowing(dam, day).whole("Ergebnis"), 0);
}

std::int32_t clsvmTierBelegungGeburt::BesamungsNr(const std::string& dam, Date from, Date to) const {
  return find<std::int32_t>(services.number, dam, TimeSpan::between(from, to));
}

std::int32_t clsvmTierBelegungGeburt::AnzahlLebendGeburtenPeriode(const std::string& dam, Date from,
                                                                  Date to) const {
  return find<std::int32_t>(liveBirths.number, dam, TimeSpan::between(from, to));
}

std::int32_t clsvmTierBelegungGeburt::AnzahlLebendGeburtenStichtag(const std::string& dam, Date day) const {
  return find<std::int32_t>(liveBirths.number, dam, TimeSpan::upTo(day));
}

std::int32_t clsvmTierBelegungGeburt::AnzahlLebendTotGeburtenStichtag(const std::string& dam,
                                                                      Date day) const {
  return find<std::int32_t>(births.number, dam, TimeSpan::upTo(day));
}

std::int32_t clsvmTierBelegungGeburt::AnzahlGeburtenAbortVorGleichStichtag(const std::string& dam,
                                                                           Date day) const {
  return find<std::int32_t>(birthsAndAbortions.number, dam, TimeSpan::upTo(day));
}

std::int32_t clsvmTierBelegungGeburt::DurchschnittZwischenkalbealterVorStichdatum(const std::string& dam,
                                                                                  Date day) const {
  const std::int32_t intervals = AnzahlGeburtenAbortVorGleichStichtag(dam, day) - 1;
  if (intervals < 1) return 0;
  const Date first = find<Date>(birthsAndAbortions.earliest, dam, TimeSpan::upTo(day));
  return toLong(divide(daysBetween(first, LetzteGeburtAbort(dam, day)), intervals));
}

std::int32_t clsvmTierBelegungGeburt::ErstkalbealterMonate(const std::string& dam, Date born,
                                                           std::int32_t initialLactations) const {
  if (initialLactations != 0 || born <= Date()) return 0;
  const Date first = NaechsteGeburtNachStichdatum(dam, born);
  return first == Date() ? 0 : monthsBetween(born, first);
}

}  // namespace vmreport
