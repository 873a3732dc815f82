/*
 * Decides which animals and groups belong in a list for a given day, and counts the heads present.
 * CloneRS takes the latest movement of each animal and group from the journal and hands it to
 * List, which looks for the movement that justifies the listing and writes a row only if there is
 * one. Presence is judged by arrival and leavesGroupPresent, which the two head counts share, so
 * lists and counts follow the same rules. The day has to be set before any of them runs.
 */
#include "animals/stock/clsTRBestandeslisten.h"

#include <optional>

#include "animals/records/AnimalTexts.h"
#include "animals/records/Days.h"
#include "animals/records/Journal.h"
#include "animals/records/clsvmTier.h"
#include "animals/records/clsvmTierGruppe.h"
#include "platform/Dates.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

// Animals and groups share this table, and each leaves the other's columns unfilled: only groups
// have Saldo and TiergruppenNr, only animals have an ear tag, parents and an age.
const Columns stockColumns = {
    {"TierkategorieName", Kind::Text, 50}, {"TiergruppenName", Kind::Text, 50},
    {"TiergruppenNr", Kind::Text, 50},     {"TiernummerLand", Kind::Text, 50},
    {"TierNummer2", Kind::Text, 50},       {"Tiername", Kind::Text, 50},
    {"Geschlecht", Kind::Text, 50},        {"IDMutter", Kind::Text, 100},
    {"IDVater", Kind::Text, 100},          {"Rasse", Kind::Text, 50},
    {"EinheitAlter", Kind::Text, 10},      {"EinzeltierTiergruppenCode", Kind::Long},
    {"BerichtsCode", Kind::Long},          {"Alter", Kind::Long},
    {"TierkategorieNr", Kind::Long},       {"Saldo", Kind::Long},
    {"Geburtsdatum", Kind::Date},          {"Eingangsdatum", Kind::Date},
};

// The condition is joined to the rest by AND without brackets, so one that contains OR must bring
// its own.
std::string entriesLatestFirst(const std::string& condition) {
  return "SELECT " + Movement::columns() + " FROM vmTierBewegung AS movement WHERE " + condition +
         " AND movement.AnzEingänge > 0 ORDER BY " + Journal::latestFirst();
}
const std::string entriesOfAnimal = entriesLatestFirst("movement.ID_vmTier = :whose");
// An entry after which the group's balance is not above 0 is passed over.
const std::string entriesOfGroup =
    entriesLatestFirst("movement.TierGruppeNr = :whose AND movement.Saldo > 0");
// This statement stops at the day and therefore needs :to besides :whose.
const std::string entriesOfGroupSoFar =
    entriesLatestFirst("movement.TierGruppeNr = :whose AND " + upToDay("movement.Datum"));

// The balance of the latest movement already sums up the group, so no earlier movement has to be
// read.
bool leavesGroupPresent(const Movement& latest) {
  return latest.balance > 0 && !latest.archived;
}

/// The entry with which a single animal came that is there on the day. Without a date when the journal has
/// only weighings or counts of it.
std::optional<Movement> arrival(const Journal& journal, const std::string& animal, const Movement& latest,
                                Date day) {
  const Movement last = journal.whereabouts(animal, latest, day);
  // Only a movement that is an exit and not also an entry rules the animal out. One that is
  // neither, such as a weighing, leaves it present.
  const bool isHere = !latest.archived && (last.isEntry() || !last.isExit());
  return isHere ? std::optional(last) : std::nullopt;
}

}  // namespace

/// One of the three lists while it is written.
class clsTRBestandeslisten::List {
 public:
  List(const Journal& journal, const Farm& farm, Date day, std::int32_t list, Recordset& result)
      : journal_(journal), farm_(farm), day_(day), list_(list), result_(result) {}

  void addAnimal(const Recordset& animal) {
    const Movement latest = Movement::of(animal);
    // Two movements feed the row: the category comes from the latest one, the date of entry from
    // the deciding one.
    const std::optional<Movement> deciding = listsAnimal(animal.text("TierID"), latest);
    if (!deciding) return;
    const AnimalTexts::Age age = texts_.age(animal["Geburtsdatum"], day_);
    result_.Add({{"TierkategorieName", texts_.category(latest.category)},
                 {"TierkategorieNr", latest.category},
                 {"TiernummerLand", texts_.earTag(animal)},
                 {"TierNummer2", list_ == Anwesende ? Value(animal.text("TierNr2")) : Null},
                 {"Tiername", animal["Tiername"]},
                 {"Geschlecht", texts_.sex(animal.whole("Geschlecht"))},
                 {"IDMutter", parent(animal, "ID_Mutter", "Mutter")},
                 {"IDVater", parent(animal, "ID_Vater", "Vater")},
                 {"Rasse", texts_.breed(animal.whole("Rasse"), latest.category)},
                 {"Alter", age.number},
                 {"EinheitAlter", age.unit},
                 {"EinzeltierTiergruppenCode", Erfassung::Einzeltier},
                 {"BerichtsCode", list_},
                 {"Geburtsdatum", animal["Geburtsdatum"]},
                 {"Eingangsdatum", dateOrNull(deciding->date)}});
  }

  void addGroup(const Recordset& group) {
    const Movement latest = Movement::of(group);
    const std::optional<Movement> deciding = listsGroup(latest);
    if (!deciding) return;
    // Saldo comes from the deciding movement. In the list of those present that is the latest
    // balance; in the lists by owner it is the balance recorded with the entry found.
    result_.Add({{"TierkategorieName", texts_.category(latest.category)},
                 {"TierkategorieNr", latest.category},
                 {"TiergruppenName", group["TierGruppenText"]},
                 {"TiergruppenNr", latest.group},
                 {"Geschlecht", texts_.sex(group.whole("Geschlecht"))},
                 {"EinzeltierTiergruppenCode", Erfassung::Tiergruppe},
                 {"BerichtsCode", list_},
                 {"Saldo", deciding->balance},
                 {"Eingangsdatum", dateOrNull(deciding->date)}});
  }

 private:
  // The movement by which an animal or a group stands in the list; none when it does not.

  std::optional<Movement> listsAnimal(const std::string& id, const Movement& latest) {
    // The list of those present asks where the animal is on the day. The other two ask only that
    // it is not archived and once came under the wanted owner.
    if (list_ == Anwesende) return arrival(journal_, id, latest, day_);
    return animals_.IstArchiviert(id) ? std::nullopt : latestEntryOfOwner(entriesOfAnimal, id);
  }

  std::optional<Movement> listsGroup(const Movement& latest) {
    if (list_ != Anwesende) {
      return clsvmTierGruppe(farm_).IstArchiviert(latest.group)
                 ? std::nullopt
                 : latestEntryOfOwner(entriesOfGroup, latest.group);
    }
    if (!leavesGroupPresent(latest)) return std::nullopt;
    // The copy keeps the latest balance, while the date becomes that of the last entry up to the
    // day. If 10 heads came on 1.3. and 4 left on 5.3., the row shows 6 heads with 1.3. as the
    // date.
    Movement deciding = latest;
    // Only the first value of the query is taken, so this relies on Movement::columns() beginning
    // with the date.
    deciding.date =
        valueOr<Date>(farm_.firstValue(entriesOfGroupSoFar, {{"whose", latest.group}, {"to", day_}}));
    return deciding;
  }

  std::optional<Movement> latestEntryOfOwner(const std::string& entries, const Value& whose) {
    const Owner wanted = list_ == Eigene ? Owner::Own : Owner::Foreign;
    // The search goes on past entries of the other owner. An animal that came first as the farm's
    // own and later as a foreign one thus stands in both lists, each time with its own date of
    // entry.
    for (Recordset& entry : farm_.rows(entries, {{"whose", whose}})) {
      if (ownerOf(entry.whole("EingangAusgangArt")) == wanted) return Movement::of(entry);
    }
    return std::nullopt;
  }

  // The owner is the reference number stored with the kind of entry. A number that matches neither
  // Own nor Foreign keeps that entry out of both lists.
  Owner ownerOf(std::int32_t kind) const { return Owner{texts_.reference(Codefamilie::Eingangsarten, kind)}; }

  /// A recorded parent by number and name, else what the farmer wrote.
  std::string parent(const Recordset& animal, const char* recorded, const char* written) const {
    return animal.has(recorded) ? animals_.LandcodeTierNrTierName(animal.text(recorded))
                                : animal.text(written);
  }

  // Journal and result are held by reference and must outlive the List. The farm is a copy,
  // declared ahead of animals_ and texts_ because both are built from it.
  const Journal& journal_;
  const Farm farm_;
  const Date day_;
  const std::int32_t list_;
  Recordset& result_;
  const clsvmTier animals_{farm_};
  AnimalTexts texts_{farm_};
};

Recordset clsTRBestandeslisten::CloneRS() const {
  return collectRows(stockColumns, [&](Recordset& result) {
    // Without a valid choice, as with the initial 0, the result has its columns but no rows.
    if (list_ < Anwesende || list_ > Fremde) return;
    // The farm is switched to the day's year, and both the journal and the texts use it.
    const Farm then = inYear(farm(), yearOf(day_));
    const Journal journal(then);
    List list(journal, then, day_, list_, result);
    for (const Recordset& animal : journal.latestOfAnimals(categories_, day_)) list.addAnimal(animal);
    for (const Recordset& group : journal.latestOfGroups(categories_, day_)) list.addGroup(group);
  });
}

std::int32_t clsTRBestandeslisten::EinzeltierBestandAnwesende(std::int32_t category) const {
  return trap([&] {
    const Journal journal(farm());
    std::int32_t heads = 0;
    // The category given replaces the chosen ones. Each animal adds 1 if arrival finds it present,
    // else 0.
    for (const Recordset& animal : journal.latestOfAnimals(std::to_string(category), day_))
      heads += arrival(journal, animal.text("TierID"), Movement::of(animal), day_).has_value();
    return heads;
  });
}

std::int32_t clsTRBestandeslisten::TiergruppenBestandAnwesende(std::int32_t category) const {
  return trap([&] {
    std::int32_t heads = 0;
    for (const Recordset& group : Journal(farm()).latestOfGroups(std::to_string(category), day_)) {
      // A group adds its balance, not 1: two groups of 12 and 8 heads give 20.
      if (const Movement latest = Movement::of(group); leavesGroupPresent(latest)) heads += latest.balance;
    }
    return heads;
  });
}

}  // namespace vmreport
