/*
 * Writes a recordset as text in the format of the data files. writeTable turns each row into cells
 * and gathers neighbouring rows with similar columns in a Block; writeBlock then moves constant
 * columns into the heading and aligns the others. Throughout, an empty cell stands for Null, which
 * works because writeCell gives an empty text as a pair of quotes.
 */
#include "reports/TableWriter.h"

#include <algorithm>
#include <regex>
#include <vector>

#include "host/Printer.h"
#include "platform/Text.h"

namespace vmreport {
namespace {

constexpr std::size_t lineWidth = 110;  // of the headings; rows are as long as they are

using Cells = std::vector<std::string>;  // one for each column, empty for Null

/// Rows under the same headings.
struct Block {
  // One flag for each column of the recordset, set once a row of the block has a value there;
  // empty until the first row is added.
  std::vector<bool> used;
  std::vector<Cells> rows;

  /// Whether the columns of a row are much the same as those in use here.
  bool suits(const std::vector<bool>& columns) const {
    int common = 0, all = 0;
    for (std::size_t i = 0; i < columns.size(); ++i) {
      common += used[i] && columns[i];
      all += used[i] || columns[i];
    }
    // At least half of the columns used by either must be used by both. With four in use, a row
    // with three of them fits, as 6 >= 4; one shared column out of six does not, as 2 < 6.
    return 2 * common >= all;
  }

  void add(const Cells& row, const std::vector<bool>& columns) {
    rows.push_back(row);
    if (used.empty()) used = columns;
    for (std::size_t i = 0; i < columns.size(); ++i) used[i] = used[i] || columns[i];
  }

  bool isConstant(std::size_t column) const {
    // A single row has no constants, or all but its first column would end up in the heading. A
    // column that starts with Null does not count either.
    return rows.size() > 1 && !rows[0][column].empty() &&
           std::all_of(rows.begin(), rows.end(),
                       [&](const Cells& row) { return row[column] == rows[0][column]; });
  }
};

std::string quoted(const std::string& text) {
  std::string result = "\"";
  for (const char c : text) {
    if (c == '"' || c == '\\') result += '\\';
    result += c == '\n' ? std::string("\\n") : std::string(1, c);
  }
  return result + '"';
}

std::string writeCell(const Value& value) {
  if (value.isMissing()) return {};
  // New identifiers differ from run to run, and a file's line breaks from system to system.
  static const std::regex identifier("[0-9A-F]{8}(-[0-9A-F]{4}){3}-[0-9A-F]{7}");
  const std::string text = replaceAll(writeValue(value), "\r\n", "\n");
  // The whole text must match, with upper-case digits in groups of 8, 4, 4, 4 and 7.
  if (std::regex_match(text, identifier)) return "new";
  // Quotes are needed where the bare text would be lost or misread: empty text, separators, line
  // breaks, tabs, outer blanks, or a first character that opens a quoted cell, a comment or a
  // heading.
  const bool plain = !text.empty() && text.find_first_of("|\n\r\t") == text.npos && text == trim(text) &&
                     std::string("\"#[").find(text[0]) == std::string::npos;
  return plain ? text : quoted(text);
}

std::string writeBlock(std::string_view name, const Columns& columns, const Block& block) {
  std::string text = "[" + std::string(name);
  std::vector<Cells> lines(block.rows.size() + 1);
  const bool isEmpty = std::find(block.used.begin(), block.used.end(), true) == block.used.end();
  for (std::size_t i = 0; i < columns.size(); ++i) {
    // If all cells are Null, the first column is written all the same, so that the rows are not
    // lost.
    if (!block.used[i] && !(isEmpty && i == 0)) continue;
    // The first column written stays in the table even if it is constant. So each line has at
    // least one cell, on which line.back() below relies.
    if (!lines[0].empty() && block.isConstant(i)) {
      const std::string& value = block.rows[0][i];
      // Blanks and "]" would end the constant too early. A value that writeCell has already quoted
      // must not be quoted twice.
      const bool plain = value.find_first_of(" ]") == value.npos || value[0] == '"';
      const std::string constant = columns[i].name + "=" + (plain ? value : quoted(value));
      const std::size_t lineStart = text.rfind('\n') + 1;  // 0 in the first line
      // A constant that would bring the line to 110 characters or more starts a new line, indented
      // by two blanks.
      const bool fits = textLength(text.substr(lineStart) + constant) < lineWidth;
      text += (fits ? " " : "\n  ") + constant;
      continue;
    }
    lines[0].push_back(columns[i].name);
    for (std::size_t row = 0; row < block.rows.size(); ++row) lines[row + 1].push_back(block.rows[row][i]);
  }
  text += "]\n";

  std::vector<std::size_t> widths(lines[0].size());
  for (const Cells& line : lines) {
    for (std::size_t i = 0; i < line.size(); ++i) widths[i] = std::max(widths[i], textLength(line[i]));
  }
  for (const Cells& line : lines) {
    for (std::size_t i = 0; i + 1 < line.size(); ++i) {
      text += line[i] + std::string(widths[i] - textLength(line[i]), ' ') + " | ";
    }
    text += line.back();
    // Removes the blank after the last separator when the final cell is empty.
    text.erase(text.find_last_not_of(' ') + 1);
    // A lone Null would give an empty line, so a bare separator marks the row.
    text += line.size() == 1 && line[0].empty() ? "|\n" : "\n";
  }
  return text;
}

}  // namespace

std::string writeTable(std::string_view name, Recordset& rows) {
  std::vector<Block> blocks;
  const Columns columns = rows.columns();
  for (Recordset& row : rows) {
    Cells cells;
    std::vector<bool> used;
    for (std::size_t i = 0; i < columns.size(); ++i) {
      cells.push_back(writeCell(row[i]));
      used.push_back(!cells.back().empty());
    }
    // Only the last block is tried, which keeps the rows in their order. Kinds of rows that
    // alternate therefore get a new heading each time.
    if (blocks.empty() || !blocks.back().suits(used)) blocks.emplace_back();
    blocks.back().add(cells, used);
  }
  std::string text;
  for (const Block& block : blocks) text += (text.empty() ? "" : "\n") + writeBlock(name, columns, block);
  return text;
}

}  // namespace vmreport
