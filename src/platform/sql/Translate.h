#pragma once

#include <string>
#include <string_view>

#include "platform/Column.h"

struct sqlite3;

namespace vmreport::sql {

/// The tables that statements may name. Names are found without regard to case, umlauts included.
class Catalog {
 public:
  struct Table {
    std::string name;
    Columns columns;
  };
  virtual ~Catalog() = default;
  virtual const Table* find(std::string_view name) const = 0;
};

/// A statement as SQLite takes it, and the columns that it returns (none for INSERT and DELETE).
struct Translation {
  std::string text;
  Columns columns;
};

/// Reads a statement in the dialect of Access and writes it for SQLite, with the same result and the same
/// order of rows. "?" stands for a value that is bound later, numbered from left to right. What Access
/// refuses throws an Error that says what is wrong and quotes the place.
Translation translate(std::string_view statement, const Catalog&);

/// Gives a database the functions and the text order (collation "LANGUAGE") that translated statements use.
void prepareDatabase(sqlite3*);

}  // namespace vmreport::sql
