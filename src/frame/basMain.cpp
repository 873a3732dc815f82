/*
 * Keeps the record of trapped errors and the small conversions of values, lists, money and dates.
 * SetLastError stores the text and raises a counter; an ErrorWatch notes the counter when it is
 * made and compares it later.
 */
#include "frame/basMain.h"

#include <cmath>
#include <filesystem>

#include "platform/Dates.h"
#include "platform/Text.h"
#include "platform/forms/Screen.h"

namespace vmreport {

namespace {
// A count instead of a flag lets watches nest, and the same error text twice still shows as two
// errors.
int trappedErrors = 0;

/// Nothing but blanks up to the first NUL.
bool isWhite(std::string_view text) {
  // Two blanks are white, and so is a blank followed by a NUL and more text; a blank followed by a
  // letter is not.
  const std::size_t first = text.find_first_not_of(' ');
  return first == text.npos || text[first] == '\0';
}
}  // namespace

void SetLastError(const Value& description) {
  gLastError = StrNZ(description);
  ++trappedErrors;
}

ErrorWatch::ErrorWatch() : before_(trappedErrors) {}
bool ErrorWatch::trapped() const {
  return trappedErrors != before_;
}

Value FieldValue(const Value& field) {
  return field.isNull() ? Value() : field;
}

Value NZ(const Value& value, const Value& fallback) {
  return isBlank(value) ? fallback : value;
}

std::string StrNZ(const Value& value) {
  return value.isNull() ? "" : toText(value);
}

std::int32_t CLngNZ(const Value& value) {
  try {
    return value.isNull() ? 0 : toLong(value);
  } catch (const Error&) {
    return 0;
  }
}

Currency CCurNZ(const Value& value) {
  try {
    return value.isNull() ? Currency() : toCurrency(value);
  } catch (const Error&) {
    return {};
  }
}

bool IsEmptyValue(const Value& value) {
  switch (value.kind()) {
    case Kind::Empty:
    case Kind::Null:
    case Kind::Omitted:
      return true;
    case Kind::Date:
      return false;
    case Kind::Text:
      return isWhite(value.get<std::string>());
    default:
      return toDouble(value) == 0;
  }
}

Value IfEmpty(const Value& value, const Value& fallback) {
  return IsEmptyValue(value) ? fallback : value;
}

std::string StripNull(std::string_view text) {
  return std::string(text.substr(0, text.find('\0')));
}
std::string TrimNull(std::string_view text) {
  return trim(StripNull(text));
}

std::string GetToken(const Value& list, int index, std::string_view separator) {
  if (list.isNull()) return {};
  // Just the first character of the separator counts: ", " splits at the comma, and the trim below
  // removes the blank.
  const auto items = split(toText(list), separator.empty() ? ";" : separator.substr(0, 1));
  // The sign of the index is dropped, so -2 gives the second item; 0 gives an empty text.
  const std::size_t place = std::abs(index);
  return place >= 1 && place <= items.size() ? trim(items[place - 1]) : "";
}

std::int16_t TokenIndex(std::string_view list, std::string_view item, std::string_view separator) {
  if (list.empty() || item.empty()) return 0;
  const auto items = split(list, separator.empty() ? "," : separator);
  // Items are compared untrimmed: with "," as separator, "b" is not found in "a, b", where the
  // item is " b".
  for (std::size_t i = 0; i < items.size(); ++i)
    if (items[i] == item) return static_cast<std::int16_t>(i + 1);
  return 0;
}

std::string AppendToList(std::string list, const Value& item, std::string_view separator) {
  // A list of nothing but blanks is dropped, so the first item gets no separator before it.
  if (isWhite(list)) return StrNZ(item);
  list.append(separator).append(StrNZ(item));
  return list;
}

std::string AppendQuotedToList(std::string list, const Value& item, std::string_view separator) {
  return AppendToList(std::move(list), "'" + replaceAll(StrNZ(item), "'", "''") + "'", separator);
}

std::string ReplaceAll(std::string_view text, std::string_view marker, std::string_view replacement) {
  return replaceAll(text, marker.empty() ? "$&$" : marker, replacement);
}

std::string SqlDate(const Value& value) {
  if (!isDate(value)) return {};
  // The minutes are written nn because mm is the month.
  return "#" + format(toDate(value), "mm\\/dd\\/yyyy hh:nn:ss AM/PM") + "#";
}

Currency RoundToStep(Currency value, Currency step) {
  const double amount = toDouble(value);
  const double width = toDouble(step);
  // The sign is taken off first so that halves go away from zero: -1.25 with step 0.5 gives
  // floor(2.5 + 0.5) = 3 steps, so -1.5.
  const double steps = std::floor(divide(std::abs(amount), width) + 0.5);
  return toCurrency(std::copysign(steps, amount) * width);
}

Currency RoundCy(Currency value, int decimals) {
  // Two decimals make a step of 0.01; -1 makes a step of 10 and rounds to tens.
  return RoundToStep(value, toCurrency(std::pow(10.0, -decimals)));
}

double Log2(const Value& value) {
  const double number = toDouble(value);
  if (number <= 0) throw Error(Error::InvalidArgument, "There is no logarithm of " + toText(value));
  return std::log2(number);
}

bool FileExists(std::string_view path) {
  std::error_code ignored;
  // With the error code given, a path that can't be examined yields false instead of an exception.
  return std::filesystem::is_regular_file(StripNull(path), ignored);
}

void SetMousePointerBusy() {
  Screen::MousePointer = Screen::Busy;
}

void SetMousePointerDefault() {
  Screen::MousePointer = Screen::Default;
}

}  // namespace vmreport
