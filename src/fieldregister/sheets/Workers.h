#pragma once

#include <string>
#include <unordered_map>

#include "frame/Farm.h"

namespace vmreport {

/// The people whose work the field journal records, of all years, read once.
class Workers {
 public:
  struct Worker {
    std::string firstName, name;
    std::int32_t unit = 0;  ///< of the work, a code
    bool deleted = false;
  };

  explicit Workers(const Farm& farm);

  /// Null for a missing or unknown key. A key with several rows is one person.
  const Worker* find(const Value& vmArbeitskraftID) const;

 private:
  std::unordered_map<std::int32_t, Worker> byId_;
};

}  // namespace vmreport
