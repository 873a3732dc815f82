#pragma once

#include <string_view>

#include "platform/sql/Tree.h"

namespace vmreport::sql {

/// Reads a statement in the dialect of Access. Throws an Error that quotes the place when it can't be read.
Statement parse(std::string_view statement);

}  // namespace vmreport::sql
