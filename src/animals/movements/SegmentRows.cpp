#include "animals/movements/SegmentRows.h"

#include "platform/Text.h"

namespace vmreport::movements {

namespace {

using S = const Segment&;

/// 1 for an entry, 2 for an exit, else 0; 10 more when the segment continues its movement.
Value movementType(S segment) {
  return static_cast<std::int32_t>(segment.direction) + (segment.continues ? 10 : 0);
}

Value ownerCode(S segment) {
  return segment.isOfAnimal || segment.owner != Owner::NotStated ? Value(segment.owner) : Null;
}

const struct {
  const char* name;
  Kind kind;
  Value (*read)(S);
  int size = 0;  // at which a text is cut
} fields[] = {
    {"ID", Kind::Text, [](S s) { return Value(s.id); }, 31},
    {"Einzeltiererfassung", Kind::Boolean, [](S s) { return Value(s.isOfAnimal); }},
    {"Tierkategorie", Kind::Long, [](S s) { return Value(s.category); }},
    {"TierkategorieText", Kind::Text, [](S s) { return Value(s.subcategory.categoryName); }, 100},
    {"Unterkategorie", Kind::Long, [](S s) { return Value(s.subcategory.code); }},
    {"UnterkategorieText", Kind::Text, [](S s) { return Value(s.subcategory.name); }, 100},
    {"TierID", Kind::Text, [](S s) { return Value(s.animal); }, 31},
    {"TierName", Kind::Text, [](S s) { return Value(s.name); }, 50},
    {"TierGruppeNr", Kind::Long, [](S s) { return Value(s.group); }},
    {"Geschlecht", Kind::Long, [](S s) { return Value(s.sex); }},
    {"VonDatum", Kind::Date, [](S s) { return Value(s.from); }},
    {"BisDatum", Kind::Date, [](S s) { return Value(s.to); }},
    {"AnzahlTage", Kind::Long, [](S s) { return Value(s.days); }},
    {"AnzahlTiere", Kind::Long, [](S s) { return Value(s.heads); }},
    {"Eigentumcode", Kind::Integer, ownerCode},
    {"BewegungTyp", Kind::Integer, movementType},
    {"EingangAusgangArt", Kind::Long, [](S s) { return Value(s.kind); }},
    {"EinAusTopf", Kind::Integer, [](S s) { return Value(s.pot); }},
    {"TopfBestand", Kind::Long, [](S s) { return Value(s.headsOnPot); }},
    {"TopfNachWägung", Kind::Boolean, [](S s) { return Value(s.isPastInventory); }},
    {"Topf1Saldo0", Kind::Boolean, [](S s) { return Value(s.isSettled[Pot::Home]); }},
    {"Topf2Saldo0", Kind::Boolean, [](S s) { return Value(s.isSettled[Pot::Summering]); }},
    {"Topf3Saldo0", Kind::Boolean, [](S s) { return Value(s.isSettled[Pot::BoardedOut]); }},
    {"Topf4Saldo0", Kind::Boolean, [](S s) { return Value(s.isSettled[Pot::Foreign]); }},
    {"Gewicht", Kind::Single, [](S s) { return Value(s.weight); }},
    {"Zuwachs", Kind::Single, [](S s) { return Value(s.gain); }},
    {"Betrag", Kind::Currency, [](S s) { return Value(s.value); }},
    {"GVEFaktor", Kind::Single, [](S s) { return Value(s.subcategory.livestockUnit); }},
    {"TagesZuwachs", Kind::Single, [](S s) { return Value(s.subcategory.dailyGain); }},
    {"Schlachtausbeute905", Kind::Single, [](S s) { return Value(s.subcategory.yield); }},
    {"Sequenznummer", Kind::Long, [](S s) { return Value(s.sequence); }},
};

}  // namespace

Recordset asRecordset(const Segments& segments) {
  Columns columns;
  for (const auto& field : fields) columns.push_back({field.name, field.kind, field.size});
  Recordset rows(columns);
  for (const Segment& segment : segments) {
    rows.AddNew();
    int column = 0;
    for (const auto& field : fields) {
      const Value value = field.read(segment);
      rows[column++] = value.isText() ? left(toText(value), field.size) : value;
    }
    rows.Update();
  }
  return rows.Clone();
}

}  // namespace vmreport::movements
