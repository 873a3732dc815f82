/*
 * Works out one row of fertility figures for each mating in the period. The selection gives the
 * movements of females, the latest of an animal first, and the first of hers that passes the age
 * test is handed to Writer. Writer fetches her matings, works out once what holds for the dam as a
 * whole, and then sets each mating between the calving before it and the calving after it. Day 0
 * stands for an event that never happened, and periods counted from or to it become 0.
 */
#include "animals/breeding/clsTRFruchtbarkeitsBSub.h"

#include "animals/breeding/FertilityClasses.h"
#include "animals/records/AnimalCodes.h"
#include "animals/records/Days.h"
#include "animals/records/Journal.h"
#include "animals/records/clsvmTier.h"
#include "animals/records/clsvmTierBelegungGeburt.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

constexpr int nonReturnDays = 75;
// Both bounds are still on cycle: 18 and 24 days pass, 17 and 25 do not.
constexpr int shortestCycleDays = 18, longestCycleDays = 24;

const Columns resultColumns = {
    {"TierID", Kind::Text, 50},
    {"TierName", Kind::Text, 50},
    {"Tierkategorie", Kind::Long},
    {"Laktation", Kind::Long},
    {"BelegungsNr", Kind::Long},
    {"Rastzeit", Kind::Long},
    {"Serviceperiode", Kind::Long},
    {"NR75", Kind::Long},
    {"ErstkalbealterMonate", Kind::Long},
    {"DurchschnittZwischenkalbezeit", Kind::Long},
    {"BestaetigungTraechtigkeit", Kind::Long},
    {"NichtZykluskonform", Kind::Long},
    {"UnFruchtbar", Kind::Long},
    {"RastzeitIntervall", Kind::Long},
    {"ServiceperiodeIntervall", Kind::Long},
    {"TierkategorieIntervall", Kind::Long},
    {"AbkalbeIntervall", Kind::Long},
    {"GeburtsDatum", Kind::Date},
    {"VorherigesKalbeDatum", Kind::Date},  // the last with a live calf
    {"Belegungdatum", Kind::Date},
    {"TraechtigkeitsUntersuchungsDatum", Kind::Date},
    {"FolgendesKalbeDatum", Kind::Date},
    {"LetztesKalbeDatum", Kind::Date},  // the last of all, from which the periods and the season are counted
};

// The join gives a row for each movement into a chosen category. The order keeps the rows of an
// animal together, which CloneRSFruchtbarkeit needs to take each dam once.
const std::string movementsOfFemales =
    "SELECT animal.TierID, animal.Tiername, animal.Geburtsdatum, movement.Tierkategorie,"
    " category.MindestdeckalterW FROM (vmTier AS animal"
    " INNER JOIN vmTierBewegung AS movement ON movement.ID_vmTier = animal.TierID)"
    " INNER JOIN vmTierkategorie AS category ON category.TierKategorie = movement.Tierkategorie"
    " WHERE movement.Tierkategorie IN :categories AND category.Brunstzyklus > 0 AND category.Erfassungsart = " +
    literal(Erfassung::Einzeltier) + " AND animal.Geschlecht = " + literal(Tiergeschlecht::Weiblich) +
    " ORDER BY animal.TierID, " + Journal::latestFirst();

// Entries that agree in date, code and sire fold into one row. Only the date is read later on.
const std::string matingsOfDam =
    "SELECT DISTINCT Datum, BelegungGeburtCode, ID_Vater FROM vmTierBelegungGeburt WHERE ID_Mutter = :dam AND " +
    clsvmTierBelegungGeburt::isService("BelegungGeburtCode") + " AND " + inPeriod("Datum") +
    " ORDER BY Datum";

/// 0 when one of the two never happened.
std::int32_t daysFrom(Date event, Date later) {
  // Without this test a missing event would count as day 0 of the calendar and give a period of
  // many thousand days.
  return event == Date() || later == Date() ? 0 : daysBetween(event, later);
}

/// A dam that is served again should be in heat again: one cycle after the service before.
bool isOffCycle(std::int32_t daysSinceService) {
  // 21 days since the service before are on cycle, 30 are not. 0 means that there was no service
  // before, so a first service is never off cycle.
  return daysSinceService > 0 &&
         (daysSinceService < shortestCycleDays || daysSinceService > longestCycleDays);
}

/// The figures are added up, so yes is 1.
std::int32_t count(bool holds) {
  return holds ? 1 : 0;
}

}  // namespace

// Writes the rows of one dam after another. It holds references to the list and the result, so
// both must outlive it.
class clsTRFruchtbarkeitsBSub::Writer {
 public:
  Writer(const clsTRFruchtbarkeitsBSub& list, Recordset& result) : list_(list), result_(result) {
    // The animal reader is told the period once, before the first dam. The event reader needs no
    // such step, as each question to it carries its own dates.
    animals_.BeginDatum(list.firstDay());
    animals_.EndDatum(list.lastDay());
  }

  void addMatingsOf(const Recordset& animal) {
    const std::string dam = animal.text("TierID");
    Recordset matings =
        list_.rows(matingsOfDam, {{"dam", key(dam)}, {"from", list_.firstDay()}, {"to", list_.lastDay()}});
    // The figures below are worked out only for dams that will get a row, and the archive is asked
    // only about dams with matings.
    if (matings.Eof() || animals_.IstArchiviert(dam)) return;

    const Date born = animal.date("Geburtsdatum");
    // These figures belong to the dam and repeat on each of her rows, so adding them up over the
    // rows counts her once for each mating. The calving interval is taken at the end of the
    // period, not at the mating.
    const auto firstCalvingAge = events_.ErstkalbealterMonate(dam, born, animals_.AnfangsLaktationen(dam));
    const auto calvingInterval = events_.DurchschnittZwischenkalbealterVorStichdatum(dam, list_.lastDay());
    const bool leftInfertile = animals_.IstUnFruchtbar(dam);
    for (const Recordset& mating : matings) {
      result_.AddNew();
      result_["TierID"] = dam;
      result_["TierName"] = animal["Tiername"];
      result_["Tierkategorie"] = animal["Tierkategorie"];
      result_["GeburtsDatum"] = born;
      result_["ErstkalbealterMonate"] = firstCalvingAge;
      result_["DurchschnittZwischenkalbezeit"] = calvingInterval;
      result_["UnFruchtbar"] = count(leftInfertile);
      writeMating(dam, mating.date("Datum"));
    }
  }

 private:
  // Take a calving on day 1000, services on days 1060 and 1081 and the next calving on day 1365.
  // Both rows get a rest of 60 and a service period of 81 days; they are services 1 and 2, and the
  // second is on cycle with 21 days.
  void writeMating(const std::string& dam, Date day) {
    const Date calved = events_.LetzteGeburt(dam, day);
    const Date nextCalving = events_.NaechsteGeburtNachStichdatum(dam, day);
    // The search starts at the last calving. A heifer has none, so her rest stays 0, yet her first
    // service can still be judged for NR75.
    const Date firstService = events_.ErsteBelegung(dam, calved);
    const std::int32_t lactations = animals_.AnzahlLaktationen(dam, day);
    // The rest lasts from the calving to the first service, the service period to the last.
    const std::int32_t restDays = daysFrom(calved, firstService);
    const std::int32_t serviceDays = daysFrom(calved, events_.LetzteBelegung(dam, calved, nextCalving));

    result_["Laktation"] = lactations;
    result_["BelegungsNr"] = events_.BesamungsNr(dam, calved, day);
    result_["Rastzeit"] = restDays;
    result_["Serviceperiode"] = serviceDays;
    // Only the first service since the calving can get a 1. A 0 therefore means either that she
    // was served again too soon or that this was a later service.
    result_["NR75"] = count(firstService == day && didNotReturn(dam, day));
    result_["BestaetigungTraechtigkeit"] =
        count(events_.TraechtigkeitNachBelegung(dam, day) == Ereignis::Traechtig);
    // The calving bounds the search, so a service from before it is not taken for the previous
    // one.
    result_["NichtZykluskonform"] =
        count(isOffCycle(daysFrom(events_.VorherigeBelegung(dam, calved, day), day)));
    result_["RastzeitIntervall"] = iVerteilungRastzeitIntervall(restDays);
    result_["ServiceperiodeIntervall"] = iVerteilungServiceperiodenIntervall(serviceDays);
    result_["TierkategorieIntervall"] = iVerteilungTierkategorie(lactations);
    result_["AbkalbeIntervall"] = iVerteilungKalbung(calved);
    // Earlier than LetztesKalbeDatum when the last calving brought no live calf.
    result_["VorherigesKalbeDatum"] = events_.LetzteLebendeGeburt(dam, day);
    result_["Belegungdatum"] = day;
    result_["TraechtigkeitsUntersuchungsDatum"] = events_.TraechtigkeitsuntersuchungNachBelegung(dam, day);
    result_["FolgendesKalbeDatum"] = nextCalving;
    result_["LetztesKalbeDatum"] = calved;
  }

  /// A service counts as having held when no other follows it for so many whole days.
  bool didNotReturn(const std::string& dam, Date served) const {
    // The service itself is number 1, so a count of 1 up to the bound means that no other
    // followed.
    return events_.BesamungsNr(dam, served, daysAfter(served, nonReturnDays)) == 1;
  }

  // Must stay ahead of animals_ and events_, whose initialisers read the farm through it.
  const clsTRFruchtbarkeitsBSub& list_;
  Recordset& result_;
  clsvmTier animals_{list_.farm()};
  const clsvmTierBelegungGeburt events_{list_.farm()};
};

Recordset clsTRFruchtbarkeitsBSub::CloneRSFruchtbarkeit() const {
  return collectRows(resultColumns, [&](Recordset& result) {
    Writer writer(*this, result);
    // The id of the dam taken last. One id is enough because the rows come ordered by animal.
    std::string written;
    for (const Recordset& animal : selected(movementsOfFemales)) {
      // Without a birth date she counts as born on day 0: she was served, so she is old enough.
      const bool isOldEnough =
          monthsBetween(animal.date("Geburtsdatum"), lastDay()) > animal.whole("MindestdeckalterW");
      if (!isOldEnough || animal.text("TierID") == written) continue;
      // Noted before her matings are fetched, so that a dam without any is not looked up again for
      // each of her older movements.
      written = animal.text("TierID");
      writer.addMatingsOf(animal);
    }
  });
}

}  // namespace vmreport
