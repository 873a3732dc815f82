/*
 * Entries are searched from the front, and writing a known name replaces its value in place, so
 * its index stays the same until the bag is cleared.
 */
#include "frame/clsPropertyBag.h"

#include <algorithm>
#include <limits>

#include "frame/basMain.h"
#include "platform/Text.h"

namespace vmreport {

void clsPropertyBag::WriteProperty(const std::string& name, const Value& value) {
  trap([&] {
    const auto found =
        std::ranges::find_if(entries_, [&](auto& entry) { return sameName(entry.first, name); });
    if (found != entries_.end()) {
      found->second = value;
      return;
    }
    // The limit of 32767 stops new names only; a known one can still be overwritten.
    if (Count() == std::numeric_limits<std::int16_t>::max())
      throw Error(Error::Overflow, "The property bag is full: " + name);
    entries_.emplace_back(name, value);
  });
}

Value clsPropertyBag::ReadProperty(std::string_view name, const Value& fallback) const {
  for (const auto& [known, value] : entries_)
    if (sameName(known, name)) return value;
  return fallback;
}

clsPropertyBag::Entry clsPropertyBag::entry(std::int32_t index) const {
  if (index < 0) throw Error(Error::SubscriptOutOfRange, "There is no property " + std::to_string(index));
  // With three entries, 1 is entries_[0], and 4 gives the empty entry.
  return index == 0 || index > Count() ? Entry() : entries_[index - 1];
}

}  // namespace vmreport
