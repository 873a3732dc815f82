/*
 * Gives a SQLite connection the functions, aggregates and sort order that the dialect needs. One
 * table drives the plain functions: its entries are registered with SQLite, which later hands an
 * entry back as user data, and a single callback reads the arguments, runs the entry and returns
 * text, an integer or a real. The aggregates take another path and keep their state in memory that
 * SQLite holds for each group. A connection has to be prepared before a statement with these names
 * is compiled on it.
 */
#include "platform/sql/Functions.h"

#include <sqlite3.h>

#include <algorithm>
#include <cmath>
#include <vector>

#include "platform/Dates.h"
#include "platform/Text.h"
#include "platform/sql/Like.h"
#include "platform/sql/Translate.h"

namespace vmreport::sql {
namespace {

using Values = Function::Values;

// The kind travels as a number behind the real values, so its slot equals how many of those there
// are: 1 for CSTR, 2 for FORMAT. Without the conversion a date would be written as its day number.
Value asGiven(const Values& values, int kind) {
  return convert(values[0], static_cast<Kind>(toLong(values[kind])));
}

// A negative number becomes 0 before the cast, which would otherwise turn -1 into a huge length.
std::size_t count(const Value& value) {
  return static_cast<std::size_t>(std::max(0, toLong(value)));
}

/// The position of a text in another one, without regard to case; 0 when it is not there.
Value position(const Values& values) {
  // A start comes before the two texts and shifts them by one slot; hasStart, as 0 or 1, is that
  // shift.
  const bool hasStart = values[2].kind() != Kind::Empty;
  const std::size_t start = hasStart ? std::max<std::size_t>(1, count(values[0])) : 1;
  const std::string text = lowerCase(mid(toText(values[hasStart]), start));
  const std::size_t found = text.find(lowerCase(toText(values[hasStart + 1])));
  if (found == std::string::npos) return 0;
  // With the values 3, "banana" and "an" the search runs in "nana" and finds 1, so the result is 3
  // + 1 = 4. The offset found counts bytes, hence the text before it is measured instead.
  return static_cast<std::int32_t>(start + textLength(std::string_view(text).substr(0, found)));
}

Value dateDifference(const Values& values) {
  constexpr std::pair<std::string_view, int (*)(Date, Date)> intervals[] = {
      {"yyyy", yearsBetween}, {"m", monthsBetween}, {"d", daysBetween}};
  for (const auto& [name, between] : intervals) {
    if (sameName(name, toText(values[0]))) return between(toDate(values[1]), toDate(values[2]));
  }
  throw Error(Error::InvalidArgument, "DateDiff knows no interval \"" + toText(values[0]) + '"');
}

// Names are in capitals, since findFunction compares exactly and the parser capitalizes the names
// of calls. They must be literals, as SQLite gets them as zero-terminated strings. No entry may
// need more than the four slots of Values, its kind included.
constexpr Function functions[] = {
    {"ABS", 1, 1, Kind::Empty, [](auto& v) -> Value { return std::abs(toDouble(v[0])); }},
    {"INT", 1, 1, Kind::Empty, [](auto& v) -> Value { return std::floor(toDouble(v[0])); }},
    {"FIX", 1, 1, Kind::Empty, [](auto& v) -> Value { return std::trunc(toDouble(v[0])); }},
    {"ROUND", 1, 2, Kind::Empty,
     [](auto& v) -> Value { return roundHalfEven(toDouble(v[0]), toLong(v[1])); }},
    {"VAL", 1, 1, Kind::Double, [](auto& v) -> Value { return leadingNumber(toText(v[0])); }},

    {"CBOOL", 1, 1, Kind::Boolean, [](auto& v) -> Value { return toBoolean(v[0]); }},
    {"CINT", 1, 1, Kind::Integer, [](auto& v) -> Value { return toInteger(v[0]); }},
    {"CLNG", 1, 1, Kind::Long, [](auto& v) -> Value { return toLong(v[0]); }},
    {"CSNG", 1, 1, Kind::Single, [](auto& v) -> Value { return toSingle(v[0]); }},
    {"CDBL", 1, 1, Kind::Double, [](auto& v) -> Value { return toDouble(v[0]); }},
    {"CCUR", 1, 1, Kind::Currency, [](auto& v) -> Value { return toCurrency(v[0]); }},
    {"CDATE", 1, 1, Kind::Date, [](auto& v) -> Value { return toDate(v[0]); }},
    {"CSTR", 1, 1, Kind::Text, [](auto& v) -> Value { return toText(asGiven(v, 1)); }, true},

    {"FORMAT", 2, 2, Kind::Text, [](auto& v) -> Value { return format(asGiven(v, 2), toText(v[1])); }, true},
    {"LEN", 1, 1, Kind::Long,
     [](auto& v) -> Value { return static_cast<std::int32_t>(textLength(toText(v[0]))); }},
    {"LEFT", 2, 2, Kind::Text, [](auto& v) -> Value { return left(toText(v[0]), count(v[1])); }},
    {"RIGHT", 2, 2, Kind::Text, [](auto& v) -> Value { return right(toText(v[0]), count(v[1])); }},
    {"MID", 2, 3, Kind::Text,
     [](auto& v) -> Value {
       const bool toEnd = v[2].kind() == Kind::Empty;
       return mid(toText(v[0]), count(v[1]), toEnd ? std::string::npos : count(v[2]));
     }},
    {"TRIM", 1, 1, Kind::Text, [](auto& v) -> Value { return trim(toText(v[0])); }},
    {"LCASE", 1, 1, Kind::Text, [](auto& v) -> Value { return lowerCase(toText(v[0])); }},
    {"INSTR", 2, 3, Kind::Long, position},
    // What SQLite calls for its operator, with the pattern first.
    {"LIKE", 2, 2, Kind::Long, [](auto& v) -> Value { return isLike(toText(v[1]), toText(v[0])) ? 1 : 0; }},

    {"YEAR", 1, 1, Kind::Integer, [](auto& v) -> Value { return yearOf(toDate(v[0])); }},
    {"MONTH", 1, 1, Kind::Integer, [](auto& v) -> Value { return monthOf(toDate(v[0])); }},
    {"DAY", 1, 1, Kind::Integer, [](auto& v) -> Value { return dayOf(toDate(v[0])); }},
    {"DATEDIFF", 3, 3, Kind::Long, dateDifference},
};

Value read(sqlite3_value* value) {
  switch (sqlite3_value_type(value)) {
    case SQLITE_NULL:
      return Null;
    case SQLITE_TEXT: {
      // The text has to be fetched before its size, since fetching may convert it and change the
      // number of bytes.
      const auto* text = reinterpret_cast<const char*>(sqlite3_value_text(value));
      return std::string(text, sqlite3_value_bytes(value));
    }
    default:
      return sqlite3_value_double(value);
  }
}

void call(sqlite3_context* context, int count, sqlite3_value** given) {
  try {
    Values values;
    for (int i = 0; i < count; ++i) {
      values[i] = read(given[i]);
      if (values[i].isNull()) return;  // the result is Null unless it is set
    }
    const Value result = static_cast<const Function*>(sqlite3_user_data(context))->call(values);
    if (result.isText()) {
      const std::string& text = result.get<std::string>();
      sqlite3_result_text64(context, text.data(), text.size(), SQLITE_TRANSIENT, SQLITE_UTF8);
    } else if (const double number = toDouble(result);
               std::abs(number) < 1e15 && number == std::trunc(number)) {
      // INT(7.9) computes 7.0 and leaves as the integer 7, which SQLite writes as "7" and not
      // "7.0". Below 1e15 a double holds whole numbers exactly and the cast can't overflow.
      sqlite3_result_int64(context, static_cast<sqlite3_int64>(number));
    } else {
      sqlite3_result_double(context, number);
    }
  } catch (const Error& error) {
    sqlite3_result_error(context, error.what(), -1);
  }
}

/// FIRST and LAST: the value of the row that is stored first or last. The rowids that follow the value tell,
/// since SQLite visits the rows in the order that suits it.
struct Chosen {
  // Places compare from left to right: (1, 9) comes before (2, 1).
  std::vector<sqlite3_int64> place;
  sqlite3_value* value = nullptr;
};

template <bool last>
void choose(sqlite3_context* context, int count, sqlite3_value** given) {
  // SQLite zeroes this memory at the first row of a group and hands out the same block for the
  // next ones. It holds just a pointer, because SQLite runs no constructor or destructor for the
  // vector.
  auto** chosen = static_cast<Chosen**>(sqlite3_aggregate_context(context, sizeof(Chosen*)));
  if (!chosen) return sqlite3_result_error_nomem(context);
  std::vector<sqlite3_int64> place;
  for (int i = 1; i < count; ++i) place.push_back(sqlite3_value_int64(given[i]));
  if (!*chosen) {
    *chosen = new Chosen;
  } else if (last ? place < (*chosen)->place : place >= (*chosen)->place) {
    // On equal places FIRST keeps the row it has and LAST takes the new one.
    return;
  }
  sqlite3_value_free((*chosen)->value);
  **chosen = {std::move(place), sqlite3_value_dup(given[0])};
}

void finishChoice(sqlite3_context* context) {
  // With size 0 nothing is allocated, so a group without rows gives a null pointer here and the
  // result stays Null.
  auto** chosen = static_cast<Chosen**>(sqlite3_aggregate_context(context, 0));
  if (!chosen || !*chosen) return;
  // SQLite copies the value, so it can be released right after.
  sqlite3_result_value(context, (*chosen)->value);
  sqlite3_value_free((*chosen)->value);
  delete *chosen;
}

int compareByLanguage(void*, int sizeA, const void* a, int sizeB, const void* b) {
  const auto order = compareText({static_cast<const char*>(a), static_cast<std::size_t>(sizeA)},
                                 {static_cast<const char*>(b), static_cast<std::size_t>(sizeB)});
  return order < 0 ? -1 : order > 0 ? 1 : 0;
}

}  // namespace

// Null for a name that is not in the table, FIRST and LAST among them. The entry found lives as
// long as the program.
const Function* findFunction(std::string_view name) {
  const auto* found = std::ranges::find(functions, name, &Function::name);
  return found == std::end(functions) ? nullptr : found;
}

void prepareDatabase(sqlite3* database) {
  sqlite3_create_collation(database, "LANGUAGE", SQLITE_UTF8, nullptr, compareByLanguage);
  for (const Function& function : functions) {
    // Each count gets its own registration, MID for 2 and 3, so SQLite itself refuses a call with
    // another count. CSTR is registered with 2: its value and the kind.
    for (int count = function.least; count <= function.most; ++count) {
      sqlite3_create_function(database, function.name.data(), count + function.needsKind,
                              SQLITE_UTF8 | SQLITE_DETERMINISTIC | SQLITE_INNOCUOUS,
                              const_cast<Function*>(&function), call, nullptr, nullptr);
    }
  }
  sqlite3_create_function(database, "FIRST", -1, SQLITE_UTF8, nullptr, nullptr, choose<false>, finishChoice);
  sqlite3_create_function(database, "LAST", -1, SQLITE_UTF8, nullptr, nullptr, choose<true>, finishChoice);
}

}  // namespace vmreport::sql
