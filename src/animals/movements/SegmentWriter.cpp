/*
 * Collects the segments of one animal or group in the shared result; the identifier is made with
 * the first one kept, and dropped ones use up no number.
 */
#include "animals/movements/SegmentWriter.h"

#include "platform/System.h"

namespace vmreport::movements {

namespace {

Owner ownerOf(Pot pot) {
  return pot == Pot::None ? Owner::NotStated : pot == Pot::Foreign ? Owner::Foreign : Owner::Own;
}

}  // namespace

void SegmentWriter::AddZwischenresultat(Segment segment) {
  // A segment that reaches beyond either end of the period is dropped whole, not shortened.
  if (period_.startsAfter(segment.from) || period_.endsBefore(segment.to)) return;
  if (id_.empty()) id_ = GetGUID();
  segment.id = id_;
  segment.sequence = ++written_;
  if (!segment.isOfAnimal && segment.owner == Owner::NotStated) segment.owner = ownerOf(segment.pot);
  result_.push_back(std::move(segment));
}

void SegmentWriter::addPassage(Segment birth) {
  birth.isOfAnimal = true;  // also those of a group, so that the exit takes nothing off later days
  AddZwischenresultat(birth);
  birth.direction = Direction::Exit;
  birth.kind = Ausgangsart::Umbuchung;
  // With 5 heads on the pot and 2 newborns, the exit shows 3.
  birth.headsOnPot -= birth.heads;
  AddZwischenresultat(std::move(birth));
}

std::string GetGUID() {
  return newGuid().substr(1, 31);
}

}  // namespace vmreport::movements
