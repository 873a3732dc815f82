#pragma once

#include <array>
#include <string_view>

#include "platform/Value.h"

namespace vmreport::sql {

/// A function of the dialect that SQLite lacks or computes differently. A Null among its values makes the
/// result Null.
struct Function {
  using Values = std::array<Value, 4>;

  std::string_view name;
  int least, most;  ///< how many values it takes
  Kind kind;        ///< of the result; Empty stands for the kind of the first value
  Value (*call)(const Values&);
  /// The kind of the first value follows as one more value, since dates are numbers to SQLite.
  bool needsKind = false;
};

const Function* findFunction(std::string_view name);

}  // namespace vmreport::sql
