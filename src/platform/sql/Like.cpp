#include "platform/sql/Like.h"

#include <optional>
#include <string>
#include <utility>

#include "platform/Text.h"
#include "platform/Value.h"

namespace vmreport::sql {
namespace {

/// Takes the first character off a text that has one.
std::string_view takeCharacter(std::string_view& text) {
  std::size_t length = 1;
  while (length < text.size() && (text[length] & 0xC0) == 0x80) ++length;
  return std::exchange(text, text.substr(length)).substr(0, length);
}

bool isInClass(std::string_view character, std::string_view members) {
  const bool isNegated = members.size() > 1 && (members[0] == '!' || members[0] == '^');
  members.remove_prefix(isNegated);
  while (!members.empty()) {
    const std::string_view first = takeCharacter(members);
    std::string_view last = first;
    if (members.size() > 1 && members[0] == '-') {
      members.remove_prefix(1);
      last = takeCharacter(members);
    }
    if (compareText(first, character) <= 0 && compareText(character, last) <= 0) return !isNegated;
  }
  return isNegated;
}

/// Takes one character off the text and what stands for it off the pattern; tells whether they fit.
bool takeFitting(std::string_view& text, std::string_view& pattern) {
  const std::string_view character = takeCharacter(text), sign = takeCharacter(pattern);
  if (sign != "[") return sign == "_" || sameName(sign, character);
  const std::size_t end = pattern.find(']');
  return isInClass(character, std::exchange(pattern, pattern.substr(end + 1)).substr(0, end));
}

}  // namespace

bool isLike(std::string_view text, std::string_view pattern) {
  if (const std::size_t open = pattern.rfind('[');
      open != pattern.npos && pattern.find(']', open) == pattern.npos) {
    throw Error(Error::InvalidArgument,
                "The closing ] is missing in the pattern \"" + std::string(pattern) + '"');
  }
  // Where the rest does not fit, the last "%" takes one more character and the rest is tried again.
  std::optional<std::string_view> afterWildcard;
  std::string_view untaken;
  while (!text.empty()) {
    if (pattern.starts_with('%')) {
      pattern.remove_prefix(1);
      afterWildcard = pattern;
      untaken = text;
    } else if (pattern.empty() || !takeFitting(text, pattern)) {
      if (!afterWildcard) return false;
      takeCharacter(untaken);
      text = untaken;
      pattern = *afterWildcard;
    }
  }
  return pattern.find_first_not_of('%') == pattern.npos;
}

}  // namespace vmreport::sql
