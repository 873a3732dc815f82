#include "platform/Value.h"

#include <array>
#include <charconv>
#include <cmath>
#include <limits>
#include <optional>

#include "platform/Dates.h"
#include "platform/Text.h"

namespace vmreport {
namespace {

constexpr double tenThousand = 10000;

/// How a message names a value: texts in quotes, the others as they print.
std::string quoted(const Value& value) {
  return value.isText() ? '"' + value.get<std::string>() + '"' : toText(value);
}

[[noreturn]] void refuse(const Value& value, const std::string& wanted) {
  switch (value.kind()) {
    case Kind::Null:
      throw Error(Error::InvalidUseOfNull, "Null is not " + wanted);
    case Kind::Omitted:
      throw Error(Error::TypeMismatch, "An omitted argument is not " + wanted);
    default:
      throw Error(Error::TypeMismatch, quoted(value) + " is not " + wanted);
  }
}

/// The value as a number, whatever its kind; none for Null, Omitted and other texts.
std::optional<double> numberOf(const Value& value) {
  switch (value.kind()) {
    case Kind::Empty:
      return 0;
    case Kind::Null:
    case Kind::Omitted:
      return std::nullopt;
    case Kind::Boolean:
      return value.get<bool>() ? -1 : 0;
    case Kind::Byte:
      return value.get<Byte>();
    case Kind::Integer:
      return value.get<std::int16_t>();
    case Kind::Long:
      return value.get<std::int32_t>();
    case Kind::Single:
      return value.get<float>();
    case Kind::Double:
      return value.get<double>();
    case Kind::Currency:
      return value.get<Currency>().tenThousandths / tenThousand;
    case Kind::Date:
      return value.get<Date>().day;
    case Kind::Text:
      return parseNumber(value.get<std::string>());
  }
  return std::nullopt;
}

[[noreturn]] void overflow(const Value& value, const char* range) {
  throw Error(Error::Overflow, quoted(value) + " is beyond the range of " + range);
}

template <class Whole>
Whole toWhole(const Value& value, const char* range) {
  const double number = std::nearbyint(toDouble(value));
  if (!(number >= std::numeric_limits<Whole>::min() && number <= std::numeric_limits<Whole>::max())) {
    overflow(value, range);
  }
  return static_cast<Whole>(number);
}

/// The shortest text with so many significant digits: "0.1", "1E+15".
std::string numberText(double number, int digits) {
  if (number == 0) return "0";  // never "-0"
  std::array<char, 32> text;
  const auto end =
      std::to_chars(text.data(), text.data() + text.size(), number, std::chars_format::general, digits).ptr;
  for (char* c = text.data(); c != end; ++c) {
    if (*c == 'e') *c = 'E';
  }
  return {text.data(), end};
}

std::string currencyText(Currency amount) {
  std::string text = std::to_string(amount.tenThousandths);
  const std::size_t sign = text[0] == '-';
  if (text.size() < sign + 5) text.insert(sign, sign + 5 - text.size(), '0');
  text.insert(text.size() - 4, 1, '.');
  text.erase(text.find_last_not_of('0') + 1);
  if (text.back() == '.') text.pop_back();
  return text;
}

std::string dateText(Date date) {
  const DateParts parts = partsOf(date);
  const bool hasTime = parts.hour || parts.minute || parts.second;
  if (std::trunc(date.day) == 0) return format(date, "hh:nn:ss");
  return format(date, hasTime ? "dd.mm.yyyy hh:nn:ss" : "dd.mm.yyyy");
}

}  // namespace

bool toBoolean(const Value& value) {
  if (value.kind() == Kind::Boolean) return value.get<bool>();
  if (value.isText() && sameName(value.get<std::string>(), "True")) return true;
  if (value.isText() && sameName(value.get<std::string>(), "False")) return false;
  if (const auto number = numberOf(value)) return *number != 0;
  refuse(value, "True or False");
}

Byte toByte(const Value& value) {
  return toWhole<Byte>(value, "0 to 255");
}
std::int16_t toInteger(const Value& value) {
  return toWhole<std::int16_t>(value, "16-bit integers");
}

std::int32_t toLong(const Value& value) {
  if (value.kind() == Kind::Long) return value.get<std::int32_t>();
  return toWhole<std::int32_t>(value, "32-bit integers");
}

float toSingle(const Value& value) {
  if (value.kind() == Kind::Single) return value.get<float>();
  const double number = toDouble(value);
  if (std::abs(number) > std::numeric_limits<float>::max()) overflow(value, "single precision");
  return static_cast<float>(number);
}

double toDouble(const Value& value) {
  if (value.kind() == Kind::Double) return value.get<double>();
  if (const auto number = numberOf(value)) return *number;
  refuse(value, "a number");
}

Currency toCurrency(const Value& value) {
  if (value.kind() == Kind::Currency) return value.get<Currency>();
  const double amount = std::nearbyint(toDouble(value) * tenThousand);
  if (!(std::abs(amount) < 0x1p63)) overflow(value, "amounts of money");
  return {static_cast<std::int64_t>(amount)};
}

Date toDate(const Value& value) {
  if (value.kind() == Kind::Date) return value.get<Date>();
  if (value.isText()) return parseDate(value.get<std::string>());
  if (const auto day = numberOf(value)) return dateFromNumber(*day);
  refuse(value, "a date");
}

std::string toText(const Value& value) {
  switch (value.kind()) {
    case Kind::Empty:
      return {};
    case Kind::Null:
    case Kind::Omitted:
      refuse(value, "a text");
    case Kind::Boolean:
      return value.get<bool>() ? "True" : "False";
    case Kind::Byte:
    case Kind::Integer:
    case Kind::Long:
      return std::to_string(toLong(value));
    case Kind::Single:
      return numberText(value.get<float>(), 7);
    case Kind::Currency:
      return currencyText(value.get<Currency>());
    case Kind::Date:
      return dateText(value.get<Date>());
    case Kind::Text:
      return value.get<std::string>();
    default:
      return numberText(toDouble(value), 15);
  }
}

Value convert(const Value& value, Kind kind) {
  if (value.kind() <= Kind::Omitted) return value;
  switch (kind) {
    case Kind::Boolean:
      return toBoolean(value);
    case Kind::Byte:
      return toByte(value);
    case Kind::Integer:
      return toInteger(value);
    case Kind::Long:
      return toLong(value);
    case Kind::Single:
      return toSingle(value);
    case Kind::Double:
      return toDouble(value);
    case Kind::Currency:
      return toCurrency(value);
    case Kind::Date:
      return toDate(value);
    case Kind::Text:
      return toText(value);
    default:
      return value;
  }
}

bool isNumeric(const Value& value) {
  return numberOf(value).has_value();
}

bool isDate(const Value& value) {
  try {
    toDate(value);
    return value.kind() != Kind::Empty;
  } catch (const Error&) {
    return false;
  }
}

bool isBlank(const Value& value) {
  return value.kind() <= Kind::Omitted || (value.isText() && value.get<std::string>().empty());
}

template <class T>
T valueOr(const Value& value, std::type_identity_t<T> fallback) {
  if (isBlank(value)) return fallback;
  static const Kind kind = Value(T()).kind();
  return value.kind() == kind ? value.get<T>() : convert(value, kind).get<T>();
}
template bool valueOr<bool>(const Value&, bool);
template Byte valueOr<Byte>(const Value&, Byte);
template std::int16_t valueOr<std::int16_t>(const Value&, std::int16_t);
template std::int32_t valueOr<std::int32_t>(const Value&, std::int32_t);
template float valueOr<float>(const Value&, float);
template double valueOr<double>(const Value&, double);
template Currency valueOr<Currency>(const Value&, Currency);
template Date valueOr<Date>(const Value&, Date);
template std::string valueOr<std::string>(const Value&, std::string);

std::weak_ordering compare(const Value& a, const Value& b) {
  if (a.isText() && b.isText()) return compareText(a.get<std::string>(), b.get<std::string>());
  const auto group = [](const Value& value) {
    return value.kind() <= Kind::Omitted ? 0 : value.isText() ? 2 : 1;
  };
  if (group(a) != group(b) || group(a) == 0) return group(a) <=> group(b);
  const double left = *numberOf(a), right = *numberOf(b);
  return left < right   ? std::weak_ordering::less
         : left > right ? std::weak_ordering::greater
                        : std::weak_ordering::equivalent;
}

double divide(double dividend, double divisor) {
  if (divisor == 0) throw Error(Error::DivisionByZero, "Division by zero");
  const double quotient = dividend / divisor;
  if (std::isinf(quotient)) throw Error(Error::Overflow, "The quotient is beyond the range of numbers");
  return quotient;
}

double divideOrZero(double dividend, double divisor) {
  return divisor == 0 ? 0 : divide(dividend, divisor);
}

double roundHalfEven(double value, int decimals) {
  const double scale = std::pow(10.0, decimals);
  if (!(std::abs(value * scale) < 0x1p52)) return value;  // has no digits beyond these decimals
  return std::nearbyint(value * scale) / scale;
}

}  // namespace vmreport
