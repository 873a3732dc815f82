#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "platform/Value.h"

namespace vmreport {

/// Named values of any kind, in the order in which their names were first written. The host hands in report
/// parameters with it and reads figures back. Letter case does not matter in names.
class clsPropertyBag {
 public:
  void WriteProperty(const std::string& name, const Value& value);
  Value ReadProperty(std::string_view name, const Value& fallback = Omitted) const;
  void Clear() { entries_.clear(); }

  /// Entries count from 1. Beyond the last one, and at 0, there is an empty name and no value.
  std::int32_t Count() const { return static_cast<std::int32_t>(entries_.size()); }
  std::string GetPropertyName(std::int32_t index) const { return entry(index).first; }
  Value GetPropertyValue(std::int32_t index) const { return entry(index).second; }

 private:
  using Entry = std::pair<std::string, Value>;
  Entry entry(std::int32_t index) const;

  std::vector<Entry> entries_;
};

}  // namespace vmreport
