#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "platform/Value.h"

namespace vmreport {

/// Table rows in a text that people write and read:
///
///   # The parcels
///   [vmGEParzelle Betriebsjahr=2026 SollIst=1]
///   vmParzelleID | Bezeichnung | Fläche
///   P1           | Hausmatte   | 2.40
///   P2           |             |
///
///   [vmKulturbezeichnung GueltigAbJahr=1990 GueltigBisJahr=2099]
///   KulturNr | Bezeichnung Sprache=1 | Bezeichnung Sprache=2
///   513      | Winterweizen          | Blé d'automne
///
/// A column that is the same in all rows stands beside the table's name, on as many lines as it takes.
/// Headings that carry such a column make a row for each of its values: here one per crop and language. An
/// empty cell is Null; a row may end in "|". Quotes keep blanks, "|" and the empty text, and take \n, \" and
/// \\. Comments have a line of their own, or a column whose heading begins with "#".
class DataFile {
 public:
  struct Cell {
    std::string text;
    bool quoted = false;

    bool isNull() const { return text.empty() && !quoted; }
    /// Booleans are true or false, dates 2026-03-05 or 2026-03-05T14:30, numbers have a decimal point. What
    /// does not fit the kind throws an Error.
    Value as(Kind) const;
    /// In the kind that it looks like. What is quoted stays a text, and so does a number like "079".
    Value value() const;
    bool operator==(const Cell&) const = default;
  };
  struct Row {
    int line;
    std::vector<Cell> cells;  ///< one for each column of the table
  };
  struct Table {
    std::string name;
    int firstLine, lastLine;
    std::vector<std::pair<std::string, Cell>> constants;  ///< as they stand beside the name
    std::vector<std::string> columns;                     ///< those of the headings, then the constant ones
    std::vector<Row> rows;
  };

  static DataFile read(const std::filesystem::path&);
  /// The name is what errors call the text.
  DataFile(std::string_view text, std::string name);

  const std::vector<Table>& tables() const { return tables_; }
  /// Throws the error again with the file and the line before its text.
  [[noreturn]] void fail(int line, const Error& reason) const;

 private:
  std::string name_;
  std::vector<Table> tables_;
};

}  // namespace vmreport
