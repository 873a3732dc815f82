#pragma once

#include <compare>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

namespace vmreport {

using Byte = std::uint8_t;

/// A failure as programs (number) and people (description) read it.
class Error : public std::runtime_error {
 public:
  enum Number {
    InvalidArgument = 5,
    Overflow = 6,
    SubscriptOutOfRange = 9,
    DivisionByZero = 11,
    TypeMismatch = 13,
    FileNotFound = 53,
    ObjectNotSet = 91,
    InvalidUseOfNull = 94,
    NoSuchMember = 438,
    NoCurrentRow = 3021,
    SyntaxError = 3075,
    DatabaseError = 3709,
  };

  Error(int number, const std::string& description) : std::runtime_error(description), number_(number) {}
  int number() const { return number_; }

 private:
  int number_;
};

/// An amount of money: a whole number of ten-thousandths, so that sums of centimes stay exact.
struct Currency {
  std::int64_t tenThousandths = 0;
  auto operator<=>(const Currency&) const = default;
};

/// A day and time: days since 30 December 1899, the time as the fraction. Day 1.0 is a usable marker.
struct Date {
  double day = 0;
  auto operator<=>(const Date&) const = default;
};

/// The kinds of a value, in the order of Value's alternatives.
enum class Kind : Byte {
  Empty,    ///< never written
  Null,     ///< the database holds nothing here
  Omitted,  ///< an argument that the caller left out
  Boolean,
  Byte,
  Integer,  ///< 16 bits
  Long,     ///< 32 bits
  Single,
  Double,
  Currency,
  Date,
  Text,
};

struct NullType {
  bool operator==(const NullType&) const = default;
};
struct OmittedType {
  bool operator==(const OmittedType&) const = default;
};
inline constexpr NullType Null;
inline constexpr OmittedType Omitted;

/// One value of any kind, as databases, dialogs and the property bag hold it. It keeps the kind that it was
/// given; the conversions below change it, and fail rather than guess.
class Value {
 public:
  Value() = default;
  Value(NullType value) : data_(value) {}
  Value(OmittedType value) : data_(value) {}
  Value(bool value) : data_(value) {}
  Value(Byte value) : data_(value) {}
  Value(std::int16_t value) : data_(value) {}
  Value(std::int32_t value) : data_(value) {}
  Value(float value) : data_(value) {}
  Value(double value) : data_(value) {}
  Value(Currency value) : data_(value) {}
  Value(Date value) : data_(value) {}
  Value(std::string value) : data_(std::move(value)) {}
  Value(std::string_view value) : data_(std::string(value)) {}
  Value(const char* value) : data_(std::string(value)) {}
  /// A named code is its number.
  template <class Code>
  requires std::is_enum_v<Code> Value(Code code) : data_(static_cast<std::int32_t>(code)) {}
  template <class T>
  Value(T*) = delete;  // a pointer is no Boolean

  Kind kind() const { return static_cast<Kind>(data_.index()); }
  bool isNull() const { return kind() == Kind::Null; }
  /// Empty or Null: there is nothing to read.
  bool isMissing() const { return kind() <= Kind::Null; }
  bool isText() const { return kind() == Kind::Text; }

  /// The value as the C++ type of its own kind, for example get<double>() of a Double.
  template <class T>
  const T& get() const {
    return std::get<T>(data_);
  }

  /// The same kind and the same content. Values of different kinds are compared with equals() below.
  bool operator==(const Value&) const = default;

 private:
  std::variant<std::monostate, NullType, OmittedType, bool, Byte, std::int16_t, std::int32_t, float, double,
               Currency, Date, std::string>
      data_;
};

// Conversions. Halves go to the even neighbour. Empty counts as 0, False or the empty text; Null, a number
// beyond the range and a text that is no number ("2020a") throw an Error. True is -1 as a number.
bool toBoolean(const Value&);
Byte toByte(const Value&);
std::int16_t toInteger(const Value&);
std::int32_t toLong(const Value&);
float toSingle(const Value&);
double toDouble(const Value&);
Currency toCurrency(const Value&);
Date toDate(const Value&);
std::string toText(const Value&);
/// The value as the given kind; Null, Empty and Omitted stay what they are.
Value convert(const Value&, Kind);

/// Whether the value could become a number (isNumeric) or a date (isDate) without an error. Empty is no date.
bool isNumeric(const Value&);
bool isDate(const Value&);

/// Nothing to read: Empty, Null, Omitted or the empty text.
bool isBlank(const Value&);
/// The value as a bool, Byte, std::int16_t, std::int32_t, float, double, Currency, Date or std::string; the
/// fallback when it is blank. The type is always named, so that a fallback of 0 can't round a fraction away.
template <class T>
T valueOr(const Value&, std::type_identity_t<T> fallback = {});

/// Order for sorting and comparing across kinds: Null and Empty first, then numbers, dates and Booleans by
/// their number, then texts by language (see compareText).
std::weak_ordering compare(const Value&, const Value&);
inline bool equals(const Value& a, const Value& b) {
  return compare(a, b) == 0;
}

/// A quotient that is a number: a divisor of 0 throws, also for floating point.
double divide(double dividend, double divisor);
/// The quotient, or 0 for a divisor of 0: a share of nothing, an amount per hectare without any area.
double divideOrZero(double dividend, double divisor);
/// Rounded to so many decimals, halves to the even neighbour.
double roundHalfEven(double value, int decimals = 0);

}  // namespace vmreport
