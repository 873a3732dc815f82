/*
 * Parses the text form of tables into names, constants, columns and rows of cells. The constructor
 * goes line by line: a bracketed name opens a table, the first line after it gives the headings
 * and builds a Layout, and later lines pass through that Layout into rows. Cells stay text here;
 * their kind is settled when a caller uses Cell::as() or Cell::value(). Errors inside the parser
 * carry no position, so the constructor catches them and adds the line through fail().
 */
#include "host/DataFile.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <iterator>

#include "platform/Dates.h"
#include "platform/Text.h"

namespace vmreport {
namespace {

using Cell = DataFile::Cell;

// Counting "\r" as a blank lets files with Windows line ends read the same. A text of blanks alone
// gives an empty view.
std::string_view stripped(std::string_view text) {
  const auto begin = text.find_first_not_of(" \t\r");
  if (begin == text.npos) return {};
  return text.substr(begin, text.find_last_not_of(" \t\r") - begin + 1);
}

/// Takes a line apart from left to right.
class Reader {
 public:
  explicit Reader(std::string_view line) : rest_(stripped(line)) {}

  bool atEnd() const { return rest_.empty(); }
  bool skip(char expected) {
    if (!rest_.starts_with(expected)) return false;
    rest_.remove_prefix(1);
    return true;
  }

  /// The text up to the next end mark, or a quoted text before it.
  Cell cell(char end) {
    // A quoted part is taken first, so that an end mark inside the quotes is not mistaken for the
    // end of the cell. The end mark itself is left for the caller to skip.
    rest_ = stripped(rest_);
    Cell cell;
    if (skip('"')) cell = {quoted(), true};
    const std::string_view plain = stripped(rest_.substr(0, rest_.find(end)));
    if (cell.quoted && !plain.empty()) throw Error(Error::SyntaxError, "text behind a closing quote");
    cell.text += plain;
    // find() gives npos for the last cell, and remove_prefix() must not go past the end, hence the
    // min.
    rest_.remove_prefix(std::min(rest_.find(end), rest_.size()));
    return cell;
  }

 private:
  std::string quoted() {
    std::string text;
    while (!skip('"')) {
      // A backslash makes the next character count as text, so \" does not close the quote. Apart
      // from n, which becomes a line break, the character stands for itself.
      const bool escaped = skip('\\');
      if (atEnd()) throw Error(Error::SyntaxError, "a quote is not closed");
      text += escaped && rest_[0] == 'n' ? '\n' : rest_[0];
      rest_.remove_prefix(1);
    }
    return text;
  }

  std::string_view rest_;
};

std::vector<Cell> readCells(std::string_view line) {
  Reader reader(line);
  std::vector<Cell> cells{reader.cell('|')};
  while (reader.skip('|')) cells.push_back(reader.cell('|'));
  return cells;
}

/// "[vmEigenschaft Typ=435 Sprache=1]"
DataFile::Table readName(std::string_view line, int number) {
  // Expects a line that begins with "[" and ends with "]", which the constructor has checked, and
  // drops both.
  Reader reader(line.substr(1, line.size() - 2));
  // For a name that spans several lines, both line numbers start at the one with the closing
  // bracket.
  DataFile::Table table{reader.cell(' ').text, number, number, {}, {}, {}};
  while (!reader.atEnd()) {
    std::string column = reader.cell('=').text;
    if (!reader.skip('=')) throw Error(Error::SyntaxError, "\"" + column + "\" has no value");
    table.constants.emplace_back(std::move(column), reader.cell(' '));
  }
  return table;
}

/// Where the cells of a line go: each line gives one row, or several where headings carry a column.
class Layout {
 public:
  Layout() = default;
  Layout(std::string_view headings, DataFile::Table& table) : table_(&table) {
    for (const Cell& heading : readCells(headings)) {
      if (heading.text.starts_with('#')) {
        places_.push_back({0, noRow});
        continue;
      }
      const auto equals = heading.text.find('=');
      if (equals == std::string::npos) {
        places_.push_back({column(heading.text), everyRow});
        continue;
      }
      // "Bezeichnung Sprache=1"
      const auto blank = heading.text.rfind(' ', equals);
      if (blank == std::string::npos)
        throw Error(Error::SyntaxError, "a heading without a column of its own");
      // "Bezeichnung Sprache=1" has its blank at 11 and "=" at 19, so the own column is the 7
      // letters "Sprache" and the value is "1".
      const Place own{column(heading.text.substr(blank + 1, equals - blank - 1)), 0};
      const Cell value{heading.text.substr(equals + 1)};
      // Headings with the same column and value share a row, so two columns under "Sprache=1" fill
      // one row together, while "Sprache=2" opens the next.
      const auto known = std::find(values_.begin(), values_.end(), std::pair(own.column, value));
      const std::size_t row = known - values_.begin();
      if (known == values_.end()) values_.emplace_back(own.column, value);
      places_.push_back({column(std::string(stripped(heading.text.substr(0, blank)))), row});
    }
    // Constants come after the headings, so a new name gets a column behind theirs and a known
    // name shares the existing one.
    for (const auto& [name, value] : table.constants) constants_.emplace_back(column(name), value);
  }

  void addRows(std::string_view line, int number) const {
    std::vector<Cell> cells = readCells(line);
    // A row that ends in "|" has one empty cell too many: under 3 headings, "P1 | Hausmatte | 2.40
    // |" gives 4 cells and the last is dropped.
    if (cells.size() == places_.size() + 1 && cells.back().isNull()) cells.pop_back();
    if (cells.size() != places_.size()) {
      throw Error(Error::SyntaxError, std::to_string(cells.size()) + " cells under " +
                                          std::to_string(places_.size()) + " headings");
    }
    // Without headings that carry a value there is still one row for each line.
    for (std::size_t row = 0; row < std::max<std::size_t>(values_.size(), 1); ++row) {
      std::vector<Cell> result(table_->columns.size());
      // The order decides who wins: constants first, then the value from the heading, then the
      // cells. A cell in a constant's column replaces it, even when the cell is empty.
      for (const auto& [column, value] : constants_) result[column] = value;
      if (!values_.empty()) result[values_[row].first] = values_[row].second;
      for (std::size_t i = 0; i < cells.size(); ++i) {
        if (places_[i].row == everyRow || places_[i].row == row) result[places_[i].column] = cells[i];
      }
      table_->rows.push_back({number, std::move(result)});
    }
  }

 private:
  // Both marks are huge unsigned numbers that no real row index reaches. Cells under noRow match
  // neither test in addRows() and so are dropped.
  static constexpr std::size_t everyRow = -1, noRow = -2;
  struct Place {
    std::size_t column, row;
  };

  // Gives the index of the column and appends it when the table lacks it. Indexes stay valid
  // because columns are not removed or reordered here.
  std::size_t column(const std::string& name) {
    auto& columns = table_->columns;
    const auto known =
        std::find_if(columns.begin(), columns.end(), [&](auto& c) { return sameName(c, name); });
    if (known != columns.end()) return known - columns.begin();
    columns.push_back(name);
    return columns.size() - 1;
  }

  DataFile::Table* table_ = nullptr;
  std::vector<Place> places_;                            // of the cells of a line
  std::vector<std::pair<std::size_t, Cell>> values_;     // of the column in the headings, one a row
  std::vector<std::pair<std::size_t, Cell>> constants_;  // of the columns beside the table's name
};

Value readNumber(const std::string& text, Kind kind) {
  double number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  const bool whole = kind == Kind::Byte || kind == Kind::Integer || kind == Kind::Long;
  // The number must use up the whole text. Whole kinds test the value and not the spelling, so
  // "3.0" passes as 3 and "2.40" does not.
  if (error != std::errc() || end != text.data() + text.size() || (whole && number != std::floor(number))) {
    throw Error(Error::TypeMismatch, "\"" + text + "\" is no " + (whole ? "whole " : "") + "number");
  }
  return convert(number, kind);
}

Value readDate(const std::string& text) {
  DateParts parts;
  // Parts that the text leaves out keep their defaults. The check is the way back: the date is
  // formatted with the pattern cut to the text's length, so the 16 characters of
  // "2026-03-05T14:30" are compared as "yyyy-mm-ddThh:nn".
  std::sscanf(text.c_str(), "%d-%d-%dT%d:%d:%d", &parts.year, &parts.month, &parts.day, &parts.hour,
              &parts.minute, &parts.second);
  const Date date = makeDate(parts.year, parts.month, parts.day, parts.hour, parts.minute, parts.second);
  const std::string_view pattern = std::string_view("yyyy-mm-ddThh:nn:ss").substr(0, text.size());
  if (text.size() < 10 || format(date, pattern) != text) {  // 30 February, or something behind the date
    throw Error(Error::TypeMismatch, "\"" + text + "\" is no date like 2026-03-05 or 2026-03-05T14:30");
  }
  return date;
}

}  // namespace

Value DataFile::Cell::as(Kind kind) const {
  if (isNull()) return Null;
  switch (kind) {
    case Kind::Text:
      return text;
    case Kind::Boolean:
      if (text != "true" && text != "false") {
        throw Error(Error::TypeMismatch, "\"" + text + "\" is neither true nor false");
      }
      return text == "true";
    case Kind::Date:
      return readDate(text);
    default:
      return readNumber(text, kind);
  }
}

Value DataFile::Cell::value() const {
  // A leading zero is kept by staying text, but "0" alone and "0.5" still count as numbers.
  const bool isPhoneNumber = text.size() > 1 && text[0] == '0' && text[1] != '.';
  if (quoted || isPhoneNumber) return text;
  // The order matters: Long comes before Double so that "12" stays whole, while "2.40" fails there
  // and becomes a Double. A date fails as a number because of what follows its year.
  for (const Kind kind : {Kind::Boolean, Kind::Long, Kind::Double, Kind::Date}) {
    try {
      return as(kind);
    } catch (const Error&) {  // another kind, then
    }
  }
  return text;
}

DataFile DataFile::read(const std::filesystem::path& path) {
  std::ifstream file(path);
  if (!file) throw Error(Error::FileNotFound, "The data file does not exist: " + path.string());
  return DataFile(std::string(std::istreambuf_iterator<char>(file), {}), path.string());
}

DataFile::DataFile(std::string_view text, std::string name) : name_(std::move(name)) {
  const Error unclosed(Error::SyntaxError, "\"]\" is missing");
  Layout layout;
  std::string tableName;  // of several lines, until its "]"
  int number = 0;
  for (const std::string& whole : split(text, "\n")) {
    ++number;
    const std::string_view line = stripped(whole);
    // Comments are dropped before anything else, also between the lines of a bracketed name. A row
    // whose first cell begins with "#" therefore needs quotes around it.
    if (line.empty() || line.starts_with('#')) continue;
    try {
      // A tableName that is not empty means that the bracket is still open, so the line continues
      // the name whatever it looks like.
      if (line.starts_with('[') || !tableName.empty()) {
        if (line.starts_with('[') && !tableName.empty()) throw unclosed;
        tableName.append(line).append(" ");
        if (!line.ends_with(']')) continue;
        tables_.push_back(readName(stripped(tableName), number));
        tableName.clear();
        continue;
      }
      if (tables_.empty()) throw Error(Error::SyntaxError, "a row without a table");
      Table& table = tables_.back();
      if (table.columns.empty()) {
        // Adding a table may move the others and leave the Layout's pointer stale. A new table has
        // no columns yet, so its first line replaces the Layout before any row uses it.
        layout = Layout(line, table);
      } else {
        layout.addRows(line, number);
      }
      table.lastLine = number;
    } catch (const Error& error) {
      fail(number, error);
    }
  }
  if (!tableName.empty()) fail(number, unclosed);
}

void DataFile::fail(int line, const Error& reason) const {
  throw Error(reason.number(), name_ + ":" + std::to_string(line) + ": " + reason.what());
}

}  // namespace vmreport
