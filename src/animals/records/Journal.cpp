/*
 * Builds the statements about vmTierBewegung and reads the latest movements with them. Questions
 * about one animal go through latest(), where the database picks a single row; the lists for many
 * animals or groups sort the newest first and leave it to firstOfEach to keep one row for each.
 * The static functions return bare SQL, so whoever uses them has to supply the aliases and
 * parameters that they name.
 */
#include "animals/records/Journal.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

std::string isChosen() {
  return "movement.Tierkategorie IN :categories AND " + upToDay("movement.Datum");
}

// Both arguments become part of the statement itself, so they have to be SQL text and not values.
std::string isKept(const std::string& category, const char* how) {
  return category + " IN (SELECT kept.Tierkategorie FROM vmTierkategorieRegister AS kept WHERE kept." + how +
         ")";
}

/// Of the rows that follow one another with the same key, the first.
Recordset firstOfEach(Recordset rows, std::string_view key) {
  Recordset firsts(rows.columns());
  Value previous;
  for (Recordset& row : rows) {
    // Just neighbours are compared, so the rows must come sorted by the key. A of 5 May, A of 2
    // May and B of 3 May leave A of 5 May and B.
    if (row[key].value() == previous) continue;
    previous = row[key];
    firsts.AddNew();
    for (int column = 0; column < std::ssize(rows.columns()); ++column) firsts[column] = row[column];
    firsts.Update();
  }
  return firsts.Clone();
}

}  // namespace

// The condition is put right behind the WHERE clause, so it is either empty or starts with " AND".
std::optional<Movement> Journal::latest(const std::string& condition, const std::string& animal,
                                        TimeSpan span) const {
  const Recordset found =
      rows("SELECT TOP 1 " + Movement::columns() +
               " FROM vmTierBewegung AS movement"
               " WHERE movement.ID_vmTier = :animal AND movement.Datum BETWEEN :from AND :to" +
               condition + " ORDER BY " + latestFirst(),
           {{"animal", key(animal)}, {"from", span.from}, {"to", span.to}});
  return found.Eof() ? std::nullopt : std::optional(Movement::of(found));
}

std::optional<Movement> Journal::latestOfAnimal(const std::string& animal, TimeSpan span) const {
  return latest("", animal, span);
}

std::optional<Movement> Journal::latestChangeOfAnimal(const std::string& animal, TimeSpan span) const {
  // Without the brackets AND would bind before OR, and entries of other categories would pass.
  return latest(" AND (movement.AnzEingänge > 0 OR movement.AnzAusgänge > 0) AND " +
                    isRecordedSingly("movement.Tierkategorie"),
                animal, span);
}

Movement Journal::whereabouts(const std::string& animal, const Movement& latest, Date day) const {
  // This saves a query for an entry or exit. The day limits just the search below; the movement
  // handed in isn't checked against it.
  if (latest.changesStock()) return latest;
  return latestChangeOfAnimal(animal, TimeSpan::upTo(day)).value_or(Movement());
}

// The categories are applied before the latest row is picked: an animal that went from 10 to 30
// still appears with its last movement in 10 when 10 alone is asked for.
Recordset Journal::latestOfAnimals(std::string_view categories, Date day) const {
  static const std::string statement = animalMovements() + " ORDER BY animal.TierID, " + latestFirst();
  return firstOfEach(rows(statement, {{"categories", listOf(itemsOf(categories))}, {"to", day}}), "TierID");
}

Recordset Journal::latestOfGroups(std::string_view categories, Date day) const {
  // Movements that name an animal are left out. Both forms of a missing id are tested, since
  // comparing NULL with '' is never true in SQL.
  static const std::string statement = groupMovements() +
                                       " AND (movement.ID_vmTier IS NULL OR movement.ID_vmTier = '')"
                                       " ORDER BY movement.TierGruppeNr, " +
                                       latestFirst();
  return firstOfEach(rows(statement, {{"categories", listOf(itemsOf(categories))}, {"to", day}}),
                     "TierGruppeNr");
}

std::string Journal::animalMovements() {
  return "SELECT " + Movement::columns() +
         ", animal.* FROM vmTierBewegung AS movement"
         " INNER JOIN vmTier AS animal ON animal.TierID = movement.ID_vmTier WHERE " +
         isRecordedSingly("movement.Tierkategorie") + " AND " + isChosen();
}

std::string Journal::groupMovements() {
  return "SELECT " + Movement::columns() +
         ", herd.TierGruppenText, herd.Geschlecht FROM vmTierBewegung AS movement"
         " INNER JOIN vmTierGruppe AS herd ON herd.TierGruppeNr = movement.TierGruppeNr WHERE " +
         isRecordedInGroups("movement.Tierkategorie") + " AND " + isChosen();
}

std::string Journal::isFinalExit() {
  // The count of exits has to be tested as well, because entries use the same numbers: 1 is a sale
  // here but a birth there.
  return "(AnzAusgänge > 0 AND EingangAusgangArt IN (" +
         literal(Ausgangsart::Verkauf, Ausgangsart::Schlachtung, Ausgangsart::Eigenbedarf,
                 Ausgangsart::InterneLieferung, Ausgangsart::Notschlachtung, Ausgangsart::Umgestanden,
                 Ausgangsart::UebrigerAbgang) +
         "))";
}

std::string Journal::isRegistered(const std::string& category) {
  return isKept(category, "Registercode <> 0");
}

std::string Journal::isRecordedSingly(const std::string& category) {
  return isKept(category, "Einzeltiererfassung <> 0");
}

std::string Journal::isRecordedInGroups(const std::string& category) {
  return isKept(category, "Einzeltiererfassung = 0");
}

}  // namespace vmreport
