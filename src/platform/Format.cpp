#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <utility>

#include "platform/Dates.h"
#include "platform/Text.h"

namespace vmreport {
namespace {

constexpr std::pair<std::string_view, std::string_view> namedPatterns[] = {
    {"Short Date", "dd.mm.yyyy"}, {"Short Time", "hh:nn"}, {"Medium Time", "hh:nn AM/PM"},
    {"Long Time", "hh:nn:ss"},    {"Fixed", "0.00"},       {"Standard", "#,##0.00"},
    {"Percent", "0.00%"}};

/// A pattern taken apart: the characters that it shows, and for each what it means.
struct Pattern {
  static constexpr char literal = '"';

  explicit Pattern(std::string_view pattern) : whole(pattern) {
    bool isQuoted = false;
    for (std::size_t i = 0; i < pattern.size(); ++i) {
      if (pattern[i] == '"') {
        isQuoted = !isQuoted;
        continue;
      }
      const bool isEscaped = !isQuoted && pattern[i] == '\\';
      if (isEscaped && ++i == pattern.size()) break;
      const char sign = pattern[i];
      shown += sign;
      meaning += isQuoted || isEscaped ? literal : sign >= 'A' && sign <= 'Z' ? char(sign + 0x20) : sign;
    }
  }

  bool has(std::string_view signs) const { return meaning.find_first_of(signs) != meaning.npos; }

  /// One of the parts between semicolons; empty when there are fewer.
  Pattern section(int number) const {
    std::size_t begin = 0;
    for (; number > 0; --number)
      begin = std::min(std::min(meaning.find(';', begin), meaning.size()) + 1, meaning.size());
    const std::size_t length = meaning.find(';', begin) - begin;
    Pattern part = *this;
    part.shown = shown.substr(begin, length);
    part.meaning = meaning.substr(begin, length);
    return part;
  }

  [[noreturn]] void refuse() const {
    throw Error(Error::InvalidArgument, "The format \"" + std::string(whole) + "\" is not known");
  }

  std::string_view whole;
  std::string shown;
  std::string meaning;  ///< in lower case, and `literal` for what is quoted or follows a backslash
};

constexpr std::string_view partLetters = "ymdhns";

/// "m" is the month, but the minute after an hour or before a second.
bool meansMinute(std::string_view letters, std::size_t begin, std::size_t end) {
  const std::size_t before = letters.substr(0, begin).find_last_of(partLetters);
  const std::size_t after = letters.find_first_of(partLetters, end);
  return (before != letters.npos && letters[before] == 'h') ||
         (after != letters.npos && letters[after] == 's');
}

std::string formatDate(Date date, const Pattern& pattern) {
  constexpr std::string_view halfDay = "am/pm";
  const std::string_view letters = pattern.meaning;
  const DateParts parts = partsOf(date);
  const int hour = letters.find(halfDay) != letters.npos ? (parts.hour + 11) % 12 + 1 : parts.hour;
  const std::array numbers{parts.year, parts.month, parts.day, hour, parts.minute, parts.second};
  std::string text;
  for (std::size_t i = 0, length; i < letters.size(); i += length) {
    const char letter = letters[i];
    length = std::min(letters.find_first_not_of(letter, i), letters.size()) - i;
    if (const std::size_t part = partLetters.find(letter); part != partLetters.npos) {
      // Other lengths ask for a name or for the day of the year.
      if (letter == 'y' ? length != 2 && length != 4 : length > 2) pattern.refuse();
      const bool isMinute = letter == 'm' && meansMinute(letters, i, i + length);
      std::string digits = std::to_string(isMinute ? parts.minute : numbers[part]);
      if (digits.size() < length) digits.insert(0, length - digits.size(), '0');
      text += length == 2 ? right(digits, 2) : digits;  // "yy" is the end of the year
    } else if (letters.substr(i).starts_with(halfDay)) {
      length = halfDay.size();
      text += pattern.shown.substr(parts.hour < 12 ? i : i + 3, 2);
    } else if (letter == '/') {  // the region's sign between day and month
      text.append(length, '.');
    } else {
      const bool isSeparator = letter == 't' && length == 1;  // as in 2026-03-05T14:30
      if (letter >= 'a' && letter <= 'z' && !isSeparator) pattern.refuse();
      text += pattern.shown.substr(i, length);
    }
  }
  return text;
}

/// A number that is not negative, by the digits of a pattern: "#,##0.0#".
std::string formatDigits(double number, std::string_view digits) {
  const std::string_view wholeDigits = digits.substr(0, digits.find('.'));
  const std::string_view decimals = digits.substr(std::min(wholeDigits.size() + 1, digits.size()));

  // Halves are rounded away from zero, and a half is what prints as one: 0.285 * 100 is 28.499999999999996.
  const double scaled = std::round(toDouble(toText(number * std::pow(10, decimals.size()))));
  std::string text(310, '\0');  // the largest number has 309 digits
  text.resize(std::to_chars(text.data(), text.data() + text.size(), scaled, std::chars_format::fixed).ptr -
              text.data());
  if (scaled == 0) text.clear();
  const std::size_t required = std::ranges::count(wholeDigits, '0') + decimals.size();
  if (text.size() < required) text.insert(0, required - text.size(), '0');

  std::size_t place = text.size() - decimals.size();
  for (std::string_view rest = decimals; rest.ends_with('#') && text.ends_with('0'); rest.remove_suffix(1)) {
    text.pop_back();
  }
  if (!decimals.empty()) text.insert(place, 1, '.');
  if (wholeDigits.find(',') != wholeDigits.npos) {
    for (; place > 3; place -= 3) text.insert(place - 3, 1, '\'');
  }
  return text;
}

/// The sections of a pattern are for positive numbers, negative ones and 0; the first stands in for the
/// others.
std::string formatNumber(double number, const Pattern& sections) {
  const Pattern own = sections.section(number < 0 ? 1 : number == 0 ? 2 : 0);
  const Pattern pattern = own.shown.empty() ? sections.section(0) : own;
  if (!pattern.has("0#")) return pattern.shown;

  const std::string_view signs = pattern.meaning;
  std::size_t begin = signs.find_first_of("0#");
  if (signs.substr(0, begin).ends_with('.')) --begin;
  const std::size_t end = signs.find_last_of("0#") + 1;
  const std::string_view digits = signs.substr(begin, end - begin);
  const bool isPlain = digits.find_first_not_of("0#,.") == digits.npos && std::ranges::count(digits, '.') < 2;
  if (!isPlain || signs.substr(end).starts_with(',')) pattern.refuse();  // exponents, thousands left out

  const std::string text = formatDigits(std::abs(number) * (pattern.has("%") ? 100 : 1), digits);
  const bool needsMinus = number < 0 && own.shown.empty() && text.find_first_of("123456789") != text.npos;
  return (needsMinus ? "-" : "") + pattern.shown.substr(0, begin) + text + pattern.shown.substr(end);
}

}  // namespace

std::string format(const Value& value, std::string_view text) {
  if (value.kind() <= Kind::Omitted) return {};
  if (text.empty()) return toText(value);
  if (sameName(text, "General Number")) return isNumeric(value) ? toText(toDouble(value)) : toText(value);
  if (sameName(text, "General Date")) return isDate(value) ? toText(toDate(value)) : toText(value);
  for (const auto& [name, meant] : namedPatterns) {
    if (sameName(text, name)) return format(value, meant);
  }

  const Pattern pattern(text);
  const bool isForDates = !pattern.has("0#");
  if (isForDates && !pattern.has(partLetters)) pattern.refuse();
  if (value.isText() && !(isForDates ? isDate(value) : isNumeric(value))) return toText(value);
  return isForDates ? formatDate(toDate(value), pattern) : formatNumber(toDouble(value), pattern);
}

}  // namespace vmreport
