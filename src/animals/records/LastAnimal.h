#pragma once

#include <optional>
#include <string>

#include "frame/Farm.h"

namespace vmreport {

/// What was read about the animal that was asked for last. Reports ask many questions about one animal before
/// they turn to the next, and none of them changes its records.
template <class Facts>
class LastAnimal {
 public:
  /// The reference holds until another animal is asked for.
  template <class Read>
  const Facts& get(const Farm& farm, const std::string& id, Read read) const {
    if (!facts_ || id != id_ || farm.database != database_) {
      facts_ = read();
      id_ = id;
      database_ = farm.database;
    }
    return *facts_;
  }

 private:
  mutable ConnectionPtr database_;
  mutable std::string id_;
  mutable std::optional<Facts> facts_;
};

}  // namespace vmreport
