/*
 * Turns segments into the rows of a recordset by way of one table of columns, in which each entry
 * joins a name and a kind to the way its value is read from a segment. asRecordset uses that table
 * twice, first to make the empty result and then to fill it, so the two steps agree on the
 * columns. A new figure therefore needs one more entry in the table and nothing else here.
 */
#include "animals/movements/SegmentRows.h"

#include "frame/ResultColumn.h"
#include "platform/Text.h"

namespace vmreport::movements {

namespace {

using S = const Segment&;

/// 1 for an entry, 2 for an exit, else 0; 10 more when the segment continues its movement.
Value movementType(S segment) {
  // A continued exit is 2 + 10 = 12, a continued entry 11.
  return static_cast<std::int32_t>(segment.direction) + (segment.continues ? 10 : 0);
}

Value ownerCode(S segment) {
  // A single animal gets its code even when that is NotStated, while a group without a stated
  // owner gets Null.
  return segment.isOfAnimal || segment.owner != Owner::NotStated ? Value(segment.owner) : Null;
}

/// A text is cut at the size of its column.
ResultColumn<Segment> text(const char* name, int size, std::function<std::string(S)> read) {
  // The one size both declares the column and cuts the text, so the two can't drift apart. The
  // reader is captured by value because it is called long after this function has returned.
  return {{name, Kind::Text, size}, [=](S s) { return left(read(s), size); }};
}

// Heads, days, weight and gain keep their sign, so the exits of a group are negative here too. The
// kind is written as stored, with the offset that continued segments carry.
const ResultColumns<Segment> columns = {
    text("ID", 31, &Segment::id),
    {{"Einzeltiererfassung", Kind::Boolean}, &Segment::isOfAnimal},
    {{"Tierkategorie", Kind::Long}, &Segment::category},
    text("TierkategorieText", 100, [](S s) { return s.subcategory.categoryName; }),
    {{"Unterkategorie", Kind::Long}, [](S s) { return s.subcategory.code; }},
    text("UnterkategorieText", 100, [](S s) { return s.subcategory.name; }),
    text("TierID", 31, &Segment::animal),
    text("TierName", 50, &Segment::name),
    {{"TierGruppeNr", Kind::Long}, &Segment::group},
    {{"Geschlecht", Kind::Long}, &Segment::sex},
    {{"VonDatum", Kind::Date}, &Segment::from},
    {{"BisDatum", Kind::Date}, &Segment::to},
    {{"AnzahlTage", Kind::Long}, &Segment::days},
    {{"AnzahlTiere", Kind::Long}, &Segment::heads},
    {{"Eigentumcode", Kind::Integer}, ownerCode},
    {{"BewegungTyp", Kind::Integer}, movementType},
    {{"EingangAusgangArt", Kind::Long}, &Segment::kind},
    {{"EinAusTopf", Kind::Integer}, &Segment::pot},
    {{"TopfBestand", Kind::Long}, &Segment::headsOnPot},
    {{"TopfNachWägung", Kind::Boolean}, &Segment::isPastInventory},
    {{"Topf1Saldo0", Kind::Boolean}, [](S s) { return s.isSettled[Pot::Home]; }},
    {{"Topf2Saldo0", Kind::Boolean}, [](S s) { return s.isSettled[Pot::Summering]; }},
    {{"Topf3Saldo0", Kind::Boolean}, [](S s) { return s.isSettled[Pot::BoardedOut]; }},
    {{"Topf4Saldo0", Kind::Boolean}, [](S s) { return s.isSettled[Pot::Foreign]; }},
    {{"Gewicht", Kind::Single}, &Segment::weight},
    {{"Zuwachs", Kind::Single}, &Segment::gain},
    {{"Betrag", Kind::Currency}, &Segment::value},
    {{"GVEFaktor", Kind::Single}, [](S s) { return s.subcategory.livestockUnit; }},
    {{"TagesZuwachs", Kind::Single}, [](S s) { return s.subcategory.dailyGain; }},
    {{"Schlachtausbeute905", Kind::Single}, [](S s) { return s.subcategory.yield; }},
    {{"Sequenznummer", Kind::Long}, &Segment::sequence},
};

}  // namespace

Recordset asRecordset(const Segments& segments) {
  Recordset rows = emptyResult(columns);
  addRows(rows, columns, segments);
  return rows.Clone();
}

}  // namespace vmreport::movements
