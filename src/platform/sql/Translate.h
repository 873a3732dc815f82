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

/// Finds out which columns of a table are keys.
void markKeys(sqlite3*, Catalog::Table&);

/// A statement as SQLite takes it, and the columns that it returns (none for INSERT and DELETE).
struct Translation {
  std::string text;
  Columns columns;
};

/// Reads a statement in the dialect of Access and writes it for SQLite, with the same result and the same
/// order of rows. ":name" and "?" stand for values that are bound later, "IN :name" for a list of them. What
/// Access refuses throws an Error that says what is wrong and quotes the place.
Translation translate(std::string_view statement, const Catalog&);

/// Gives a database the functions and the text order (collation "LANGUAGE") that translated statements use.
/// They name that order wherever they need it, so that the database itself does not depend on it.
void prepareDatabase(sqlite3*);

}  // namespace vmreport::sql
