/*
 * Answers questions about one animal from its master record, its breeding events and its
 * movements. facts() keeps the record and the event reader of an id together, and the ear tag, the
 * name and the lactations come from there. The archive mark and the exits run their own statements
 * on vmTierBewegung.
 */
#include "animals/records/clsvmTier.h"

#include "animals/records/AnimalCodes.h"
#include "animals/records/Journal.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

namespace {

// Both exit statements share this tail, so whoever runs them binds :from and :to.
const std::string definitiveExits =
    " FROM vmTierBewegung WHERE " + Journal::isFinalExit() + " AND " + inPeriod("Datum");
const std::string numberOfExits = "SELECT COUNT(*)" + definitiveExits;
const std::string exitAsInfertile =
    "SELECT Datum" + definitiveExits +
    " AND ID_vmTier = :animal AND Ausganggrund = " + literal(Ausgangsgrund::Unfruchtbarkeit);

// The empty text and the 0 stand in for columns that the second half does not read, since both
// halves of a UNION need the same columns in the same order.
const std::string ownOrOutside =
    "SELECT LandCode, Tiername, TierNr, TierNr2, Laktationsnummer, Geburtsdatum FROM vmTier"
    " WHERE TierID = :animal UNION ALL"
    " SELECT LandCode, Tiername, TierNr, '', 0, Geburtsdatum FROM vmTierExtern WHERE TierID = :animal";

}  // namespace

const clsvmTier::Facts& clsvmTier::facts(const std::string& id) const {
  return facts_.get(farm(), id, [&] {
    // An empty id gets an empty record without a query.
    return Facts{id.empty() ? Record() : record(ownOrOutside, {{"animal", id}}),
                 clsvmTierBelegungGeburt(farm())};
  });
}

// Year and language are part of the key, so a country text is not reused after either changes.
std::string clsvmTier::earTag(const Record& animal) const {
  const std::int32_t code = animal.whole("LandCode");
  const std::string& country = countries_.get({code, year(), language()}, [&] {
    return clsvmEigenschaft(farm()).GetText(Codefamilie::Laender, code, clsvmEigenschaft::Kurztext);
  });
  return country + "-" + animal.text("TierNr");
}

bool clsvmTier::IstArchiviert(const std::string& id) const {
  return lookup<bool>(
      "SELECT Archiviert FROM vmTierBewegung WHERE ID_vmTier = :animal ORDER BY Laufnummer DESC",
      {{"animal", key(id)}});
}

bool clsvmTier::IstUnFruchtbar(const std::string& id) const {
  return finds(exitAsInfertile, {{"animal", key(id)}, {"from", firstDay()}, {"to", lastDay()}});
}

std::string clsvmTier::LandcodeTierNr(const std::string& id) const {
  const Record& found = animal(id);
  return found.exists() ? earTag(found) : "";
}

std::string clsvmTier::LandcodeTierNrTierName(const std::string& id) const {
  const Record& found = animal(id);
  return found.exists() ? earTag(found) + " " + found.text("Tiername") : "";
}

// An animal recorded with 2 lactations that has one birth and one abortion with ids up to the day
// answers 4.
std::int32_t clsvmTier::AnzahlLaktationen(const std::string& id, Date day) const {
  const Record& found = animal(id);
  if (!found.exists()) return 0;
  return found.whole("Laktationsnummer") + eventsOf(id).AnzahlGeburtenAbortVorGleichStichtag(id, day);
}

std::int32_t clsvmTier::AnzahlDefinitiveAusgaenge() const {
  return lookup<std::int32_t>(numberOfExits, {{"from", firstDay()}, {"to", lastDay()}});
}

}  // namespace vmreport
