#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// Ends what the user asked for, with a sentence that tells why.
[[noreturn]] inline void refuse(const std::string& reason) {
  throw Error(Error::InvalidArgument, reason);
}

}  // namespace vmreport
