/*
 * Reads the farm's categories, animals and groups, then hangs each journal line on the animal and
 * the group it names. The reads build on one another: lines look up the maps filled before them
 * and arrive by date and running number, so the movement lists need no sorting. The selections
 * hold pointers into those maps, whose nodes stay in place, and so a selected animal or group
 * shows all its movements, also those outside the selection. The two queries on births go to the
 * database when asked.
 */
#include "animals/movements/Herd.h"

#include "platform/Text.h"

namespace vmreport::movements {

namespace {

// The left join keeps lines without a matching animal: they can still belong to a group or count
// as strays.
const char* const allLines =
    "SELECT animal.TierID, line.TierGruppeNr, line.Tierkategorie, line.Datum, line.Laufnummer, line.ID_Geburt,"
    " line.AnzEingänge, line.AnzAusgänge, line.Inventar, line.EingangAusgangArt, line.Gewicht,"
    " line.[LG-SG-Code] AS LgSg, line.Wert"
    " FROM vmTierBewegung AS line LEFT JOIN vmTier AS animal ON line.ID_vmTier = animal.TierID"
    " WHERE line.Datum IS NOT NULL ORDER BY line.Datum, line.Laufnummer";

const std::string isCalving = "event.BelegungGeburtCode = " + literal(Ereignis::Geburt);

const std::string calvings =
    "SELECT event.Datum FROM vmTierBelegungGeburt AS event WHERE event.ID_Mutter = :dam AND " + isCalving +
    " AND event.Datum IS NOT NULL ORDER BY event.Datum";

// Newest first and cut to one row: the dam's last line on or before the date tells her category at
// that time.
const std::string categoryOfDam =
    "SELECT TOP 1 line.Tierkategorie FROM vmTierBelegungGeburt AS event"
    " INNER JOIN vmTierBewegung AS line ON event.ID_Mutter = line.ID_vmTier"
    " WHERE event.GeburtID = :birth AND " +
    isCalving + " AND line.Datum <= :date ORDER BY line.Datum DESC, line.Laufnummer DESC";

BookedMovement asRecorded(const Recordset& line) {
  return {.animal = line.text("TierID"),
          .group = line.whole("TierGruppeNr"),
          .category = line.whole("Tierkategorie"),
          .date = line.date("Datum"),
          .birth = line.text("ID_Geburt"),
          .entries = line.whole("AnzEingänge"),
          .exits = line.whole("AnzAusgänge"),
          .counted = line.whole("Inventar"),
          .kind = line.whole("EingangAusgangArt"),
          .weight = line.number("Gewicht"),
          .isCarcassWeight = line.whole("LgSg") == Gewichtsart::Schlachtgewicht,
          .value = line.money("Wert")};
}

// Only a kind whose code refers to the ownership codes tells an owner; another reference or
// element leaves it not stated.
Owner ownerOf(const CodeBook::Code& kind) {
  if (kind.Bezugstyp != Codefamilie::Eigentumsverhaeltnisse) return Owner::NotStated;
  for (const Owner owner : {Owner::Own, Owner::Foreign}) {
    if (kind.Bezugselementcode == static_cast<std::int32_t>(owner)) return owner;
  }
  return Owner::NotStated;
}

bool fits(const BookedMovement& movement, const Herd::Selection& selection) {
  return !isBefore(selection.until, movement.date) &&
         (selection.category <= 0 || movement.category == selection.category) &&
         (selection.group <= 0 || movement.group == selection.group);
}

template <class Key, class Unit>
Unit* lookUp(std::map<Key, Unit>& units, const Key& key) {
  const auto found = units.find(key);
  return found == units.end() ? nullptr : &found->second;
}

// Lines come by date, so the date that stays is the latest. The name that stays is the one that
// sorts last among the strays, so the two can stem from different lines.
void addStray(std::optional<Herd::Strays>& strays, Date date, const std::string& kindName) {
  if (!strays) strays.emplace();
  strays->lastDate = date;
  if (compareText(kindName, strays->kindName) > 0) strays->kindName = kindName;
}

}  // namespace

Herd::Herd(const Farm& farm, const CodeBook& codes, const Selection& selection) : farm_(farm) {
  readCategories();
  readAnimalsAndGroups();
  for (const Recordset& line : farm_.rows(allLines)) add(line, codes, selection);
}

void Herd::readCategories() {
  for (const Recordset& row :
       farm_.rows("SELECT Tierkategorie, Geburtsgewicht, Säugezeit FROM vmTierkategorie")) {
    categories_.try_emplace(row.whole("Tierkategorie"),
                            Category{{}, row.number("Geburtsgewicht"), row.whole("Säugezeit")});
  }
  // A category that only the register knows gets an entry here, with birth weight and suckling
  // weeks 0. One that the register lacks keeps isRecordedByAnimal empty, and select then passes
  // over its lines.
  for (const Recordset& row :
       farm_.rows("SELECT Tierkategorie, Einzeltiererfassung FROM vmTierkategorieRegister"
                  " WHERE Tierkategorie IS NOT NULL")) {
    categories_[row.whole("Tierkategorie")].isRecordedByAnimal = row.flag("Einzeltiererfassung");
  }
}

void Herd::readAnimalsAndGroups() {
  for (const Recordset& row : farm_.rows(
           "SELECT TierID, Tiername, TierNr, Geburtsdatum, Geschlecht, Laktationsnummer FROM vmTier")) {
    if (!row.has("TierID")) continue;
    animals_[row.text("TierID")] = {.id = row.text("TierID"),
                                    .name = row.text("Tiername"),
                                    .number = row.text("TierNr"),
                                    .born = row.date("Geburtsdatum"),
                                    .sex = row.whole("Geschlecht"),
                                    .cameWithLactations = row.whole("Laktationsnummer") > 0,
                                    .movements = {}};
  }
  for (const Recordset& row :
       farm_.rows("SELECT TierGruppeNr, TierGruppenText, Geschlecht FROM vmTierGruppe")) {
    if (!row.has("TierGruppeNr")) continue;
    const std::int32_t number = row.whole("TierGruppeNr");
    groups_.try_emplace(number, Group{number, row.text("TierGruppenText"), row.whole("Geschlecht"), {}});
  }
}

void Herd::add(const Recordset& line, const CodeBook& codes, const Selection& selection) {
  BookedMovement movement = asRecorded(line);
  movement.place = ++linesRead_;
  Animal* const animal = lookUp(animals_, movement.animal);
  Group* const group = line.has("TierGruppeNr") ? lookUp(groups_, movement.group) : nullptr;
  const int year = yearOf(movement.date);
  // A line without entries, also an inventory, has its kind looked up among the exits.
  const auto kinds = movement.entries > 0 ? Codefamilie::Eingangsarten : Codefamilie::Ausgangsarten;
  const CodeBook::Code* const kind = codes.find(kinds, movement.kind, year);
  const CodeBook::Code* const category = codes.find(Codefamilie::Tierkategorien, movement.category, year);

  // Selecting needs only the kind, so a line whose category the code table lacks in that year can
  // still select its animal or group, though it is not added to the movements.
  if (kind && fits(movement, selection)) select(movement, kind->name, animal, group);
  if (!kind || !category) return;

  movement.pot = Pot{toLong(kind->Wert)};
  movement.owner = ownerOf(*kind);
  movement.isForGood = kind->Wert2.value_or(0) != 0;
  movement.categoryYield = category->Wert2.value_or(0);
  movement.birthWeight = categories_[movement.category].birthWeight;
  movement.sucklingWeeks = categories_[movement.category].sucklingWeeks;
  // A line that neither moves nor counts heads stays with the animal but is kept from the group.
  const bool hasHeads = movement.direction() != Direction::None || movement.isInventory();
  // The group gets its copy first, since the animal's list then takes over the movement itself.
  if (group && hasHeads) group->movements.push_back(movement);
  if (animal) animal->movements.push_back(std::move(movement));
}

void Herd::select(const BookedMovement& movement, const std::string& kindName, const Animal* animal,
                  const Group* group) {
  // The category's way of recording decides whether the animal or the group is selected; a line
  // that lacks the one needed becomes a stray even if it names the other.
  const std::optional<bool> byAnimal = categories_[movement.category].isRecordedByAnimal;
  if (!byAnimal) return;
  if (*byAnimal && animal)
    selectedAnimals_.units.try_emplace(animal->id, animal);
  else if (!*byAnimal && group)
    selectedGroups_.units.try_emplace(group->number, group);
  else
    addStray(*byAnimal ? selectedAnimals_.strays : selectedGroups_.strays, movement.date, kindName);
}

bool Herd::isRecordedByAnimal(std::int32_t category) const {
  const auto found = categories_.find(category);
  return found != categories_.end() && found->second.isRecordedByAnimal.value_or(false);
}

// A birth for which no line of the dam is found falls back on the movement's own category.
std::int32_t Herd::GetTierkategorieMutter(const BookedMovement& movement) const {
  if (!movement.isBirth()) return movement.category;
  return valueOr<std::int32_t>(
      farm_.firstValue(categoryOfDam, {{"birth", key(movement.birth)}, {"date", movement.date}}),
      movement.category);
}

std::vector<Date> GetGeburtMutter(const Farm& farm, const std::string& dam) {
  std::vector<Date> days;
  for (const Recordset& calving : farm.rows(calvings, {{"dam", key(dam)}}))
    days.push_back(calving.date("Datum"));
  return days;
}

}  // namespace vmreport::movements
