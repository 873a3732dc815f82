#pragma once

#include <bitset>
#include <string>
#include <string_view>
#include <vector>

#include "platform/sql/Translate.h"
#include "platform/sql/Tree.h"

namespace vmreport::sql {

/// An expression in SQLite's words, and what is known of it.
struct Written {
  std::string text;
  Kind kind = Kind::Empty;   ///< Empty when only the values tell
  int size = 0;              ///< characters of a text column
  bool isCompound = false;   ///< needs brackets as an operand
  bool isTruth = false;      ///< yields 1 for true, where the dialect has -1
  bool isStored = false;     ///< a column of a table: SQLite converts what it is compared with
  bool isKey = false;        ///< a column of ASCII texts, see Column
  bool isNeverNull = false;  ///< a text that needs no care in "&"
  bool isAggregate = false;
  std::string_view chain = {};  ///< "+", "*" or "||": more terms of this strength may follow without brackets
  std::bitset<64> tables = {};  ///< of the same FROM clause that it reads
  const Expression* single = nullptr;  ///< a column in it that is neither grouped nor aggregated
};

/// The statement that is being written.
struct Job {
  std::string_view statement;
  const Catalog& catalog;
  int unnamedQueries = 0;

  [[noreturn]] void fail(const std::string& problem, std::size_t position) const;
};

/// A table or a query in FROM.
struct ScopeTable {
  std::string name;        ///< by which the statement calls it
  std::string written;     ///< the name in quotes
  std::string definition;  ///< as it stands in FROM
  std::string place = {};  ///< tells where a row is stored; empty for a query
  const Columns* stored = nullptr;
  Columns own = {};  ///< the columns of a query

  const Columns& columns() const { return stored ? *stored : own; }
  Written write(const Column&) const;
};

/// What the expressions of one SELECT see, and behind it what the surrounding SELECT sees.
struct Scope {
  Job& job;
  const Scope* outer = nullptr;
  std::vector<ScopeTable> tables = {};
  std::vector<std::string> groups = {};  ///< the terms of GROUP BY as written

  /// The column that an expression names. Throws when there is none, or several.
  Written find(const Expression& column) const;
};

std::string quotedName(std::string_view name);

/// Appends to a list with commas.
void append(std::string& list, const std::string& term);

}  // namespace vmreport::sql
