#include "animals/movements/SegmentWriter.h"

#include "platform/System.h"

namespace vmreport::movements {

namespace {

Owner ownerOf(Pot pot) {
  return pot == Pot::None ? Owner::NotStated : pot == Pot::Foreign ? Owner::Foreign : Owner::Own;
}

}  // namespace

void SegmentWriter::AddZwischenresultat(Segment segment) {
  if (period_.startsAfter(segment.from) || period_.endsBefore(segment.to)) return;
  if (id_.empty()) id_ = GetGUID();
  segment.id = id_;
  segment.sequence = ++written_;
  if (!segment.isOfAnimal && segment.owner == Owner::NotStated) segment.owner = ownerOf(segment.pot);
  for (const Pot pot : countedPots) unsettled_[pot].push_back(result_.size());
  result_.push_back(std::move(segment));
}

void SegmentWriter::addShare(Segment segment, Pot pot, std::int32_t heads) {
  const double share = static_cast<double>(heads) / segment.heads;
  segment.pot = pot;
  segment.heads = heads;
  segment.weight = toSingle(segment.weight * share);
  segment.gain = toSingle(segment.gain * share);
  segment.value = toCurrency(toDouble(segment.value) * share);
  AddZwischenresultat(std::move(segment));
}

void SegmentWriter::addPassage(Segment birth) {
  birth.isOfAnimal = true;  // also those of a group, so that the exit takes nothing off later days
  AddZwischenresultat(birth);
  birth.direction = Direction::Exit;
  birth.kind = Ausgangsart::Umbuchung;
  birth.headsOnPot -= birth.heads;
  AddZwischenresultat(std::move(birth));
}

std::string GetGUID() {
  return newGuid().substr(1, 31);
}

}  // namespace vmreport::movements
