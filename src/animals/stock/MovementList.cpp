/*
 * Builds the result tables of movements in one direction, for single animals and for groups. A
 * journal query picks the movements of the period and categories, and a Writer turns each into one
 * row. The Direction supplies column names, the family of kind codes and the column that counts
 * heads, so the same code writes exits and entries. Whether an animal later moved the other way is
 * answered by the derived class through laterMovement.
 */
#include "animals/stock/MovementList.h"

#include "animals/herd/SlaughterYields.h"
#include "animals/records/AnimalTexts.h"
#include "animals/records/Journal.h"
#include "animals/stock/clsTRBestandeslisten.h"
#include "platform/Memo.h"

namespace vmreport {

namespace {

Columns animalColumns(const MovementList::Direction& names) {
  Columns columns = {
      {"TierID", Kind::Text, 50},
      {"TierkategorieName", Kind::Text, 50},
      {"Tiergruppe", Kind::Text, 50},
      {"TiernummerLand", Kind::Text, 50},
      {"Tiername", Kind::Text, 50},
      {"Geschlecht", Kind::Text, 50},
      {names.kind, Kind::Text, 50},
      {"Ausgangsgrund", Kind::Text, 50},
      {"EinheitAlter", Kind::Text, 10},
      {"Alter", Kind::Long},
      {names.kindCode, Kind::Long},
      {names.heads, Kind::Long},
      {"BestandAnwesende", Kind::Long},
      {"TierkategorieNr", Kind::Long},
      {"EinzeltierTierGruppenCode", Kind::Long},
      {"PreisAngabe", Kind::Long},
      {"Geburtsdatum", Kind::Date},
      {names.date, Kind::Date},
      {names.laterDate, Kind::Date},
      {"Gewicht", Kind::Double},
      {"Preis", Kind::Double},
  };
  // Entries have no reason for leaving. The column is found by its name, so the order of the list
  // above may change freely.
  if (!names.leaves) columns.erase(columns.begin() + columnIndex(columns, "Ausgangsgrund"));
  return columns;
}

Columns groupColumns(const MovementList::Direction& names) {
  // Ausgangsgrund stays in this table for entries too, where begin leaves it unfilled.
  return {
      {"TierkategorieName", Kind::Text, 50},
      {"Tiergruppe", Kind::Text, 50},
      {"Geschlecht", Kind::Text, 50},
      {names.kind, Kind::Text, 50},
      {"Ausgangsgrund", Kind::Text, 50},
      {"EinheitAlter", Kind::Text, 10},
      {names.heads, Kind::Long},
      {"BestandAnwesende", Kind::Long},
      {"TierkategorieNr", Kind::Long},
      {"EinzeltierTierGruppenCode", Kind::Long},
      {"PreisAngabe", Kind::Long},
      {names.date, Kind::Date},
      {"Gewicht", Kind::Double},
      {"Preis", Kind::Double},
  };
}

/// The weight of a movement as that of the living animals. A slaughter weight is the yield's percentage of
/// it; without a yield, and for a weight of another kind, there is no figure.
template <class Yield>
Value liveWeight(const Recordset& movement, Yield yield) {
  const double weight = movement.number("Gewicht");
  // A movement without a weight code counts as weighed alive.
  const auto kind = valueOr<std::int32_t>(movement["LG-SG-Code"], Gewichtsart::Lebendgewicht);
  if (kind == Gewichtsart::Lebendgewicht) return weight;
  // The yield is passed as a callable so that it is looked up only for a slaughter weight.
  const double percent = kind == Gewichtsart::Schlachtgewicht ? yield() : 0;
  // A slaughter weight of 300 at a yield of 50 percent gives 300 / 0.5 = 600. A yield of 0 gives
  // Null, which also keeps the division from running on zero.
  return percent == 0 ? Value(Null) : weight / (percent * 0.01);
}

}  // namespace

/// Writes the rows of single animals or those of groups.
class MovementList::Writer {
 public:
  // The stock counter needs its day before the first row asks for a count, and it must be the
  // period's last day because the column shows who is present at the end.
  Writer(const MovementList& list, Recordset& result) : list_(list), result_(result) {
    stock_.StichDatum(list.lastDay());
  }

  void addAnimal(const Recordset& animal) {
    const Movement movement = Movement::of(animal);
    const std::optional<Date> later = list_.laterMovement(animal.text("TierID"), movement);
    // An animal is as old as it was when it left; one that came and stayed, as at the end of the period.
    const Date agedOn = names_.leaves ? movement.date : later.value_or(list_.lastDay());
    const AnimalTexts::Age age = texts_.age(animal["Geburtsdatum"], agedOn);

    begin(animal, movement, Erfassung::Einzeltier);
    result_["TierID"] = animal["TierID"];
    result_["Tiergruppe"] = NZ(texts_.group(movement.group), Null);
    result_["TiernummerLand"] = texts_.earTag(animal);
    result_["Tiername"] = animal["Tiername"];
    result_["Geburtsdatum"] = animal["Geburtsdatum"];
    result_["Alter"] = age.number;
    result_["EinheitAlter"] = age.unit;
    result_[names_.kindCode] = animal["EingangAusgangArt"];
    result_[names_.laterDate] = later ? Value(*later) : Null;
    // The yield is taken for the same day as the age, and only when the row holds a slaughter
    // weight.
    result_["Gewicht"] = liveWeight(animal, [&] { return yields_.of(animal, agedOn); });
  }

  void addGroup(const Recordset& group) {
    const Movement movement = Movement::of(group);
    begin(group, movement, Erfassung::Tiergruppe);
    result_["Tiergruppe"] = group["TierGruppenText"];
    // A group has no animal to derive a yield from, so the percentage is the Wert2 property of its
    // category's code.
    result_["Gewicht"] = liveWeight(group, [&] {
      return texts_.value(Codefamilie::Tierkategorien, movement.category, clsvmEigenschaft::Wert2);
    });
  }

 private:
  /// A new row with what single animals and groups have alike.
  void begin(const Recordset& row, const Movement& movement, std::int32_t recorded) {
    // The new row must exist before any column is set, so addAnimal and addGroup call begin ahead
    // of filling their own columns.
    result_.AddNew();
    result_["TierkategorieName"] = texts_.category(movement.category);
    result_["TierkategorieNr"] = movement.category;
    result_["EinzeltierTierGruppenCode"] = recorded;
    result_["Geschlecht"] = texts_.sex(row.whole("Geschlecht"));
    result_[names_.kind] = texts_.text(names_.kinds, movement.kind);
    // The test of the direction comes first because the table of animal entries has no such column
    // to write to.
    if (names_.leaves && row.has("Ausganggrund")) result_["Ausgangsgrund"] = texts_.reason(movement);
    result_[names_.heads] = names_.leaves ? movement.exits : movement.entries;
    result_[names_.date] = movement.date;
    result_["BestandAnwesende"] = present(movement.category, recorded);
    result_["PreisAngabe"] = list_.prices_;
    result_["Preis"] = movement.value;
  }

  std::int32_t present(std::int32_t category, std::int32_t recorded) {
    // The key is the category alone, though the count also depends on recorded. That holds because
    // each Clone method makes its own Writer and adds either animals or groups; one Writer for
    // both would return the animals' count for a group of the same category.
    return present_.get(category, [&] {
      return recorded == Erfassung::Einzeltier ? stock_.EinzeltierBestandAnwesende(category)
                                               : stock_.TiergruppenBestandAnwesende(category);
    });
  }

  // The order of these members matters: names_ and farm_ are initialized from list_, and the
  // texts, the stock and the yields from farm_.
  const MovementList& list_;
  Recordset& result_;
  const Direction& names_ = list_.direction_;
  const Farm farm_ = list_.farmOnLastDay();
  AnimalTexts texts_{farm_};
  clsTRBestandeslisten stock_{farm_};
  SlaughterYields yields_{farm_, list_.lastDay()};
  Memo<std::int32_t, std::int32_t> present_;  // by category
};

std::string MovementList::moves() const {
  return direction_.leaves ? "movement.AnzAusgänge > 0" : "movement.AnzEingänge > 0";
}

Recordset MovementList::CloneRSEinzeltiere() const {
  return collectRows(animalColumns(direction_), [&](Recordset& result) {
    Writer writer(*this, result);
    // The newest movements come first, and those of one date follow by ascending running number.
    // Exits are first gathered by category and group, while entries are not.
    for (const Recordset& animal :
         selected(Journal::animalMovements() + " AND movement.Datum >= :from AND " + moves() + " ORDER BY " +
                  (direction_.leaves ? "movement.Tierkategorie, movement.TierGruppeNr, " : "") +
                  "movement.Datum DESC, movement.Laufnummer"))
      writer.addAnimal(animal);
  });
}

Recordset MovementList::CloneRSTiergruppen() const {
  return collectRows(groupColumns(direction_), [&](Recordset& result) {
    Writer writer(*this, result);
    // Groups run newest first in both directions, with the running number deciding within a date.
    for (const Recordset& group : selected(Journal::groupMovements() + " AND movement.Datum >= :from AND " +
                                           moves() + " ORDER BY movement.Datum DESC, movement.Laufnummer"))
      writer.addGroup(group);
  });
}

}  // namespace vmreport
