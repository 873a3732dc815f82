/*
 * Records the statements that some work sends to SQLite and runs them again without the component.
 * While the work runs, an automatic extension puts a trace on each connection that is opened, and
 * the trace hands each starting statement to the recording object through the global observer. A
 * record is an index into the distinct texts plus the bound values, which are read back out of the
 * expanded SQL. run() then prepares each text once and goes through the records in order.
 */
#include "StatementReplay.h"

#include <sqlite3.h>

#include <algorithm>
#include <map>
#include <memory>
#include <string_view>

#include "platform/Text.h"
#include "platform/sql/Translate.h"

namespace vmreport {
namespace {

using Database = std::unique_ptr<sqlite3, decltype(&sqlite3_close)>;
using Statement = std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)>;

// Global because SQLite hands an automatic extension no pointer of the caller's. It is set only
// while a StatementReplay records.
std::function<void(sqlite3_stmt*)> observer;

/// SQLite calls this for each statement that begins to run,
int observe(unsigned, void*, void* statement, void*) {
  // A connection that outlives the recording keeps its trace, and its statements are then ignored
  // here.
  if (observer) observer(static_cast<sqlite3_stmt*>(statement));
  return 0;
}

/// and this for each new connection.
int watch(sqlite3* database, char**, const void*) {
  return sqlite3_trace_v2(database, SQLITE_TRACE_STMT, observe, nullptr);
}

Database open(const std::string& path) {
  sqlite3* database = nullptr;
  sqlite3_open_v2(path.c_str(), &database, SQLITE_OPEN_READWRITE | SQLITE_OPEN_NOMUTEX, nullptr);
  sql::prepareDatabase(database);
  return {database, sqlite3_close};
}

Statement prepare(sqlite3* database, const std::string& text) {
  sqlite3_stmt* statement = nullptr;
  sqlite3_prepare_v2(database, text.c_str(), -1, &statement, nullptr);
  return {statement, sqlite3_finalize};
}

// Fetches each column as a reader of the row would and drops the value.
void read(sqlite3_stmt* row) {
  for (int i = 0; i < sqlite3_column_count(row); ++i) {
    if (sqlite3_column_type(row, i) == SQLITE_TEXT) {
      sqlite3_column_text(row, i);
    } else {
      sqlite3_column_double(row, i);
    }
  }
}

/// Where the literal ends that the text begins with.
std::size_t endOfLiteral(std::string_view text) {
  if (text[0] != '\'') return std::min(text.size(), text.find_first_of(" ,)"));
  // A doubled quote belongs to the text: in 'a''b' the search steps over positions 2 and 3, finds
  // the closing quote at 5 and returns 6.
  std::size_t end = 1;
  while ((end = text.find('\'', end) + 1) < text.size() && text[end] == '\'') ++end;
  return end;
}

}  // namespace

// The extension must be registered before the work opens its databases, since connections that are
// already open get no trace.
StatementReplay::StatementReplay(const std::function<void()>& work) {
  observer = [this](sqlite3_stmt* statement) { record(statement); };
  const auto extension = reinterpret_cast<void (*)()>(watch);
  sqlite3_auto_extension(extension);
  work();
  sqlite3_cancel_auto_extension(extension);
  observer = nullptr;
}

StatementReplay StatementReplay::ofAllTables(const std::string& path) {
  StatementReplay replay;
  const Database database = open(path);
  const Statement tables = prepare(database.get(), "SELECT name FROM sqlite_master WHERE type = 'table'");
  while (sqlite3_step(tables.get()) == SQLITE_ROW) {
    const std::string table = reinterpret_cast<const char*>(sqlite3_column_text(tables.get(), 0));
    // The question comes before its text, so the current size is the index that the text is about
    // to get.
    replay.questions_.push_back({replay.texts_.size(), {}});
    replay.texts_.push_back({path, "SELECT * FROM [" + table + "]"});
  }
  return replay;
}

void StatementReplay::run() const {
  // Declared before the statements and so destroyed after them: sqlite3_close() refuses a
  // connection that still has unfinalized statements.
  std::map<std::string, Database> databases;
  std::vector<Statement> statements;
  for (const auto& [path, text] : texts_) {
    if (!databases.contains(path)) databases.emplace(path, open(path));
    // Keeps the order of texts_, so that question.text is an index into both.
    statements.push_back(prepare(databases.at(path).get(), text));
  }
  for (const Question& question : questions_) {
    sqlite3_stmt* statement = statements[question.text].get();
    bind(statement, question.values);
    while (sqlite3_step(statement) == SQLITE_ROW) read(statement);
    // Without a reset, binding the next values to the same statement would fail.
    sqlite3_reset(statement);
  }
}

void StatementReplay::record(sqlite3_stmt* statement) {
  const Text text{sqlite3_db_filename(sqlite3_db_handle(statement), "main"), sqlite3_sql(statement)};
  const auto known = std::find(texts_.begin(), texts_.end(), text);
  // For a new text, known is the end, and its distance is the index that the push_back below gives
  // it.
  questions_.push_back({static_cast<std::size_t>(known - texts_.begin()), valuesOf(statement)});
  if (known == texts_.end()) texts_.push_back(text);
}

/// SQLite tells the values only within the text, in the places of the marks.
std::vector<StatementReplay::Literal> StatementReplay::valuesOf(sqlite3_stmt* statement) {
  const std::unique_ptr<char, decltype(&sqlite3_free)> expanded(sqlite3_expanded_sql(statement),
                                                                sqlite3_free);
  std::string_view marked = sqlite3_sql(statement), filled = expanded.get();
  std::vector<Literal> values(sqlite3_bind_parameter_count(statement));
  int place = 0;
  // With "a = ? AND b = ?" and "a = 5 AND b = 7" the first round cuts "a = " from both, then the
  // mark from one and "5" from the other, and the next begins at " AND b = ". A mark starts with a
  // sign that no filled-in value starts with, so the texts always part right at it.
  while (true) {
    // The two texts differ first where a mark stands.
    const std::size_t same = std::ranges::mismatch(marked, filled).in1 - marked.begin();
    if (same == marked.size()) break;
    filled.remove_prefix(same);
    marked.remove_prefix(same);
    const std::string mark(marked.substr(0, marked.find_first_of(" ,)")));
    marked.remove_prefix(mark.size());
    // Places count from 1, the vector from 0. A name used twice yields the same place and writes
    // the same value again.
    place = mark == "?" ? place + 1 : sqlite3_bind_parameter_index(statement, mark.c_str());
    const std::string_view literal = filled.substr(0, endOfLiteral(filled));
    filled.remove_prefix(literal.size());
    if (literal[0] == '\'') {
      values.at(place - 1) = {SQLITE_TEXT, 0, replaceAll(literal.substr(1, literal.size() - 2), "''", "'")};
    } else {
      const int number = literal.find_first_of(".e") == literal.npos ? SQLITE_INTEGER : SQLITE_FLOAT;
      values.at(place - 1) = {literal == "NULL" ? SQLITE_NULL : number, leadingNumber(literal), ""};
    }
  }
  return values;
}

void StatementReplay::bind(sqlite3_stmt* statement, const std::vector<Literal>& values) {
  int index = 0;
  for (const auto& [type, number, text] : values) {
    ++index;
    // SQLITE_STATIC makes no copy: the text has to stay in questions_ while the statement uses it.
    if (type == SQLITE_TEXT) sqlite3_bind_text(statement, index, text.data(), text.size(), SQLITE_STATIC);
    if (type == SQLITE_INTEGER) sqlite3_bind_int64(statement, index, number);
    if (type == SQLITE_FLOAT) sqlite3_bind_double(statement, index, number);
    if (type == SQLITE_NULL) sqlite3_bind_null(statement, index);
  }
}

}  // namespace vmreport
