#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>

#include "platform/Dates.h"
#include "platform/Text.h"

namespace vmreport {
namespace {

constexpr std::string_view partLetters = "ymdhns";

std::string formatDate(Date date, std::string_view pattern) {
  const DateParts parts = partsOf(date);
  const bool hasHalfDays = pattern.find("AM/PM") != pattern.npos;
  const int hour = hasHalfDays ? (parts.hour + 11) % 12 + 1 : parts.hour;
  const std::array numbers{parts.year, parts.month, parts.day, hour, parts.minute, parts.second};
  std::string text;
  while (!pattern.empty()) {
    std::size_t length = 1;
    if (const std::size_t part = partLetters.find(pattern[0]); part != partLetters.npos) {
      length = std::min(pattern.find_first_not_of(pattern[0]), pattern.size());
      std::string digits = std::to_string(numbers[part]);
      if (digits.size() < length) digits.insert(0, length - digits.size(), '0');
      text += length == 2 ? right(digits, 2) : digits;  // "yy" is the end of the year
    } else if (pattern.starts_with("AM/PM")) {
      length = 5;
      text += parts.hour < 12 ? "AM" : "PM";
    } else if (pattern[0] == '\\') {
      length = std::min<std::size_t>(2, pattern.size());
      text += pattern.substr(1, 1);
    } else {  // a bare slash is the region's sign between day and month
      text += pattern[0] == '/' ? '.' : pattern[0];
    }
    pattern.remove_prefix(length);
  }
  return text;
}

std::string formatNumber(double number, std::string_view pattern) {
  const std::size_t semicolon = pattern.find(';');
  const bool hasOwnPattern = number < 0 && semicolon != pattern.npos;
  pattern = hasOwnPattern ? pattern.substr(semicolon + 1) : pattern.substr(0, semicolon);

  const std::size_t begin = std::min(pattern.find_first_of("0#"), pattern.size());
  const std::size_t end = pattern.find_last_of("0#") + 1;
  const std::string_view digits = pattern.substr(begin, end - begin);
  const std::string_view wholeDigits = digits.substr(0, digits.find('.'));
  const std::size_t decimals = digits.size() - std::min(wholeDigits.size() + 1, digits.size());

  // Halves are rounded away from zero, and a half is what prints as one: 0.285 * 100 is 28.499999999999996.
  const double scaled = std::round(toDouble(toText(std::abs(number) * std::pow(10, decimals))));
  std::string text(310, '\0');  // the largest number has 309 digits
  text.resize(std::to_chars(text.data(), text.data() + text.size(), scaled, std::chars_format::fixed).ptr -
              text.data());
  if (scaled == 0) text.clear();
  const std::size_t required = std::count(wholeDigits.begin(), wholeDigits.end(), '0') + decimals;
  if (text.size() < required) text.insert(0, required - text.size(), '0');

  std::size_t place = text.size() - decimals;
  if (decimals > 0) text.insert(place, 1, '.');
  if (wholeDigits.find(',') != wholeDigits.npos) {
    for (; place > 3; place -= 3) text.insert(place - 3, 1, '\'');
  }
  const bool needsMinus = number < 0 && scaled != 0 && !hasOwnPattern;
  return (needsMinus ? "-" : "") + std::string(pattern.substr(0, begin)) + text +
         std::string(pattern.substr(end));
}

}  // namespace

std::string format(const Value& value, std::string_view pattern) {
  const bool isForDates = pattern.find_first_of(partLetters) != pattern.npos;
  if (value.kind() <= Kind::Omitted) return {};
  if (value.isText() && !(isForDates ? isDate(value) : isNumeric(value))) return toText(value);
  return isForDates ? formatDate(toDate(value), pattern) : formatNumber(toDouble(value), pattern);
}

}  // namespace vmreport
