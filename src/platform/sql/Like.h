#pragma once

#include <string_view>

namespace vmreport::sql {

/// Whether a text fits a pattern, without regard to case. "%" stands for any characters, "_" for one,
/// "[a-fx]" for one of these, "[!a-f]" and "[^a-f]" for any other. A bracket that is not closed is an error.
bool isLike(std::string_view text, std::string_view pattern);

}  // namespace vmreport::sql
