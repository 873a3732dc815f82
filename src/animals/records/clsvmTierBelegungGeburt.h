#pragma once

#include <vector>

#include "animals/records/LastAnimal.h"
#include "animals/records/TimeSpan.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// The breeding events of a dam. What never happened is day 0, 0 or the empty text. Day 0 as an argument
/// lifts the bounds of a search, unless its comment says "always"; the counts always keep theirs.
class clsvmTierBelegungGeburt : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// The condition that the event with this code is a mating or an insemination.
  static std::string isService(const std::string& code);

  // The latest up to and including the day.
  Date LetzteGeburt(const std::string& dam, Date day) const;
  Date LetzteGeburtAbort(const std::string& dam, Date day) const;
  // The latest before the day.
  Date LetzteLebendeGeburt(const std::string& dam, Date day) const;
  Date LetzteTotGeburt(const std::string& dam, Date day) const;
  Date LetztenAbort(const std::string& dam, Date day) const;
  // The earliest after the day; an abortion counts as a birth here.
  Date NaechsteGeburtNachStichdatum(const std::string& dam, Date day) const;
  Date ErsteBelegung(const std::string& dam, Date day) const;
  // The latest between the days, both included.
  Date LetzteBrunst(const std::string& dam, Date from, Date to) const;
  Date LetzteBelegung(const std::string& dam, Date from, Date to) const;
  Date NaechstesTrockenstellen(const std::string& dam, Date from, Date to) const;  ///< always
  /// The latest service between the days, neither included. Day 0 lifts only its own bound.
  Date VorherigeBelegung(const std::string& dam, Date after, Date before) const;
  /// The Ereignis of the latest event, of whatever date, that is no drying-off and no check without a result.
  std::int32_t latestBesidesDryingOff(const std::string& dam) const;

  // The latest pregnancy check before the day, and its result.
  Date LetzteTraechtigkeitsuntersuchung(const std::string& dam, Date day) const;
  std::int32_t Traechtigkeit(const std::string& dam, Date day) const;
  // The same of the last check that was made after the service (always) and before the next service, birth or
  // abortion.
  Date TraechtigkeitsuntersuchungNachBelegung(const std::string& dam, Date service) const;
  std::int32_t TraechtigkeitNachBelegung(const std::string& dam, Date service) const;
  /// No other service or check and no abortion came after the check and before her next birth.
  bool findingHolds(const std::string& dam, Date checked) const;

  // Counts, their first and last day included.
  std::int32_t BesamungsNr(const std::string& dam, Date from, Date to) const;
  std::int32_t AnzahlLebendGeburtenPeriode(const std::string& dam, Date from, Date to) const;
  std::int32_t AnzahlLebendGeburtenStichtag(const std::string& dam, Date day) const;
  std::int32_t AnzahlLebendTotGeburtenStichtag(const std::string& dam, Date day) const;
  std::int32_t AnzahlGeburtenAbortVorGleichStichtag(const std::string& dam, Date day) const;

  /// The mean of the days from one birth or abortion to the next, up to the day.
  std::int32_t DurchschnittZwischenkalbealterVorStichdatum(const std::string& dam, Date day) const;
  /// The age at her first birth or abortion; 0 when she came to the farm with lactations behind her.
  std::int32_t ErstkalbealterMonate(const std::string& dam, Date born, std::int32_t initialLactations) const;

 private:
  /// An event is of each kind that fits it: a birth can be live and still at once.
  enum Kinds : unsigned {
    Birth = 1,
    LiveBirth = 2,
    Stillbirth = 4,
    Abortion = 8,
    Heat = 16,
    Service = 32,
    Check = 64,
    DryingOff = 128
  };
  struct Event {
    static Event of(const Recordset& row);
    auto operator<=>(const Event&) const = default;

    Date date;
    bool isService = false;  // the latest of its day: it follows a heat, or a check that found her empty
    std::int32_t result = 0, code = 0;
    unsigned kinds = 0;
    bool isCounted = false;  // a birth or abortion only when it has an id
  };

  /// Those with a date, the earliest first.
  const std::vector<Event>& eventsOf(const std::string& dam) const;
  Event earliest(unsigned kinds, const std::string& dam, TimeSpan span) const;
  Event latest(unsigned kinds, const std::string& dam, TimeSpan span) const;
  std::int32_t count(unsigned kinds, const std::string& dam, TimeSpan span) const;
  Event checkOf(const std::string& dam, Date service) const;

  LastAnimal<std::vector<Event>> events_;
};

}  // namespace vmreport
