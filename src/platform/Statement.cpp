/*
 * Runs SQL statements through SQLite and converts values in both directions. A Statement is
 * prepared once and learns its columns and parameter marks then; a Run binds a value to each mark,
 * next() steps through the rows and value() reads a cell of the current one. Binding turns a Value
 * into SQLite's integer, float, text or null; reading goes by the kind that the column was
 * declared with. The runs of a Statement share one handle, so one must end before the next begins.
 */
#include "platform/Statement.h"

#include <sqlite3.h>

#include <cmath>
#include <cstdlib>
#include <limits>
#include <utility>

#include "platform/Text.h"

namespace vmreport {
namespace {

void bind(sqlite3_stmt* statement, int index, const Value& value) {
  switch (value.kind()) {
    case Kind::Empty:
    case Kind::Null:
    case Kind::Omitted:
      sqlite3_bind_null(statement, index);
      break;
    case Kind::Boolean:
      // True is stored as -1, which a Boolean column reads back as True because wholeNumber()
      // takes anything but 0 for it.
      sqlite3_bind_int(statement, index, value.get<bool>() ? -1 : 0);
      break;
    case Kind::Byte:
      sqlite3_bind_int(statement, index, value.get<Byte>());
      break;
    case Kind::Integer:
      sqlite3_bind_int(statement, index, value.get<std::int16_t>());
      break;
    case Kind::Long:
      sqlite3_bind_int(statement, index, value.get<std::int32_t>());
      break;
    case Kind::Single:
      sqlite3_bind_double(statement, index, value.get<float>());
      break;
    case Kind::Double:
      sqlite3_bind_double(statement, index, value.get<double>());
      break;
    case Kind::Currency:
      // Stored as the amount itself: 12345 ten-thousandths become 1.2345.
      sqlite3_bind_double(statement, index,
                          static_cast<double>(value.get<Currency>().tenThousandths) / 10000);
      break;
    case Kind::Date:
      sqlite3_bind_double(statement, index, value.get<Date>().day);
      break;
    case Kind::Text: {
      const std::string& text = value.get<std::string>();
      // SQLite keeps the pointer without copying, so the text must live until the run ends.
      sqlite3_bind_text64(statement, index, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8);
      break;
    }
  }
}

template <class Number>
bool fits(std::int64_t number) {
  return number >= std::numeric_limits<Number>::min() && number <= std::numeric_limits<Number>::max();
}

// A number that does not fit its column's kind comes back as Long, or as Double when too large for
// that: 300 in a Byte column becomes a Long.
Value wholeNumber(std::int64_t number, Kind kind) {
  switch (kind) {
    case Kind::Boolean:
      return number != 0;
    case Kind::Byte:
      if (fits<Byte>(number)) return static_cast<Byte>(number);
      break;
    case Kind::Integer:
      if (fits<std::int16_t>(number)) return static_cast<std::int16_t>(number);
      break;
    case Kind::Single:
      return static_cast<float>(number);
    case Kind::Double:
      return static_cast<double>(number);
    case Kind::Currency:
      if (std::abs(number) < std::numeric_limits<std::int64_t>::max() / 10000)
        return Currency{number * 10000};
      break;
    case Kind::Date:
      return Date{static_cast<double>(number)};
    default:
      break;
  }
  if (fits<std::int32_t>(number)) return static_cast<std::int32_t>(number);
  return static_cast<double>(number);
}

Value fraction(double number, Kind kind) {
  switch (kind) {
    case Kind::Boolean:
      return number != 0;
    case Kind::Single:
      return static_cast<float>(number);
    case Kind::Currency:
      // The limit keeps the scaled number within 64 bits: 9e14 * 10000 is 9e18, just under the
      // largest, about 9.22e18. A larger amount stays Double.
      if (std::abs(number) < 9e14) return Currency{std::llrint(number * 10000)};
      break;
    case Kind::Date:
      return Date{number};
    default:
      break;
  }
  // Whole-number kinds end here as well, so 2.5 in a Long column is not cut to 2.
  return number;
}

/// A column as a table declares it: "TEXT(50)", "YESNO", "SINGLE", … Anything else has no common kind.
Column declaredColumn(const char* name, const char* type) {
  static constexpr std::pair<std::string_view, Kind> types[] = {
      {"TEXT", Kind::Text},     {"YESNO", Kind::Boolean},     {"BYTE", Kind::Byte},
      {"SHORT", Kind::Integer}, {"LONG", Kind::Long},         {"SINGLE", Kind::Single},
      {"DOUBLE", Kind::Double}, {"CURRENCY", Kind::Currency}, {"DATETIME", Kind::Date}};
  Column column{name, Kind::Empty};
  // SQLite gives no declared type for an expression; such a column gets Kind::Empty.
  const std::string_view declared = type ? type : "";
  const std::size_t bracket = declared.find('(');
  for (const auto& [name, kind] : types) {
    if (name == declared.substr(0, bracket)) column.kind = kind;
  }
  // atoi() stops at the closing bracket: "TEXT(50)" gives the kind of "TEXT" and size 50.
  if (bracket != std::string_view::npos) column.size = std::atoi(type + bracket + 1);
  return column;
}

/// Enough of a statement to tell it from others; a translated one can fill a screen.
std::string beginningOf(std::string_view statement) {
  constexpr std::size_t shown = 60;
  return " (" + left(statement, shown) + (textLength(statement) > shown ? "…)" : ")");
}

/// Says what is wrong, in which file, and then which statement met it.
[[noreturn]] void fail(sqlite3* database, std::string_view statement) {
  std::string message = lastProblem(database);
  const char* file = sqlite3_db_filename(database, "main");
  if (file && *file == '/') message.append(": ").append(file);  // a database in memory has no path
  throw Error(Error::DatabaseError, message + beginningOf(statement));
}

}  // namespace

Statement::Statement(sqlite3* database, const std::string& text, Columns columns) {
  if (sqlite3_prepare_v3(database, text.c_str(), static_cast<int>(text.size()) + 1, SQLITE_PREPARE_PERSISTENT,
                         &handle_, nullptr) != SQLITE_OK) {
    // The destructor does not run after this throw, but SQLite has left the handle null.
    fail(database, text);
  }
  if (columns.empty()) {
    for (int i = 0; i < sqlite3_column_count(handle_); ++i) {
      columns.push_back(declaredColumn(sqlite3_column_name(handle_, i), sqlite3_column_decltype(handle_, i)));
    }
  }
  columns_ = std::make_shared<const Columns>(std::move(columns));
  for (int i = 1; i <= sqlite3_bind_parameter_count(handle_); ++i) {
    const char* mark = sqlite3_bind_parameter_name(handle_, i);
    // A mark without a name gets its number, so ":year" followed by "?" gives ":year" and "?2".
    marks_.push_back(mark ? mark : '?' + std::to_string(i));
  }
}

Statement::~Statement() {
  sqlite3_finalize(handle_);
}

bool Statement::onlyReads() const {
  return sqlite3_stmt_readonly(handle_);
}

Statement::Run::Run(Statement& statement, Parameters parameters) : statement_(statement) {
  try {
    int index = 0;
    // SQLite counts parameters from 1.
    for (const std::string& mark : statement.marks_) bind(statement.handle_, ++index, parameters[mark]);
  } catch (const Error& error) {
    throw Error(error.number(), error.what() + beginningOf(sqlite3_sql(statement.handle_)));
  }
}

Statement::Run::~Run() {
  // Ends the statement's hold on the database. The bound values remain and are replaced by the
  // next run.
  sqlite3_reset(statement_.handle_);
}

bool Statement::Run::next() {
  // Not to be called again after false: SQLite would start the statement over.
  const int result = sqlite3_step(statement_.handle_);
  if (result == SQLITE_ROW) return true;
  if (result == SQLITE_DONE) return false;
  fail(sqlite3_db_handle(statement_.handle_), sqlite3_sql(statement_.handle_));
}

Value Statement::Run::value(int column) const {
  // The column is looked up once, not for its type, content and length. That is sound on a connection that
  // takes no mutex.
  sqlite3_value* cell = sqlite3_column_value(statement_.handle_, column);
  const Kind kind = (*statement_.columns_)[column].kind;
  switch (sqlite3_value_type(cell)) {
    case SQLITE_NULL:
      return Null;
    case SQLITE_INTEGER:
      return wholeNumber(sqlite3_value_int64(cell), kind);
    case SQLITE_FLOAT:
      return fraction(sqlite3_value_double(cell), kind);
    default: {
      // The text is asked for before its length, because asking may convert the cell and change
      // the length.
      const auto* text = reinterpret_cast<const char*>(sqlite3_value_text(cell));
      return std::string(text ? text : "", sqlite3_value_bytes(cell));
    }
  }
}

std::string lastProblem(sqlite3* database) {
  // The low byte is the basic code, so detailed variants count too: 517 & 0xff is 5, SQLITE_BUSY.
  const int code = sqlite3_errcode(database) & 0xff;
  return code == SQLITE_BUSY || code == SQLITE_LOCKED ? "The database is locked by another program"
                                                      : sqlite3_errmsg(database);
}

}  // namespace vmreport
