/*
 * Splits a case file by the order of its tables into rows for the databases and requests to run.
 * The constructor parses the file once and notes the line numbers of each request; addRows then
 * fills the databases and checks the ids. withOutcomes reads the same file again as plain text and
 * cuts it at those line numbers, so the file must not change in between. comparable turns parsed
 * tables into one text, in which two outcomes can be checked for equality.
 */
#include "reports/ReportCase.h"

#include <fstream>
#include <limits>
#include <map>

#include "host/Printer.h"
#include "host/Project.h"

namespace vmreport {
namespace {

/// Fractions can be written in several ways.
std::string comparableCell(const std::string& column, const DataFile::Cell& cell) {
  // The prefix of the column decides: 2.40 and 2.4 become the same text by way of a double, while
  // other cells must agree as written.
  const bool isFraction = column.starts_with("dbl") || column.starts_with("sgl");
  return isFraction ? writeValue(cell.as(Kind::Double)) : cell.text;
}

// A request without a year or language keeps the defaults of the struct, 0 and 1.
ReportCase::Request readRequest(const DataFile::Table& table) {
  ReportCase::Request request;
  for (const auto& [name, value] : table.constants) {
    if (name == "Report") request.report = value.text;
    if (name == "Betriebsjahr") request.year = toInteger(value.as(Kind::Integer));
    if (name == "Sprache") request.language = toInteger(value.as(Kind::Integer));
  }
  request.properties = table.rows;
  request.firstLine = table.firstLine;
  request.lastLine = table.lastLine;
  return request;
}

}  // namespace

ReportCase::ReportCase(const std::filesystem::path& path) : path_(path), file_(DataFile::read(path)) {
  for (const DataFile::Table& table : file_.tables()) {
    if (table.name == "request") {
      requests_.push_back(readRequest(table));
    } else if (requests_.empty()) {
      // Position decides here, not the name: whatever stands before the first request is a table
      // of rows.
      rows_.push_back(table);
    } else if (table.name == "dialog") {
      requests_.back().dialogs.push_back(table);
      // The dialogs belong to the request, so a new outcome has to go in after the last of them.
      requests_.back().lastLine = table.lastLine;
    } else {
      requests_.back().outcome.push_back(table);
    }
  }
}

void ReportCase::addRows(Databases& databases) const {
  for (const DataFile::Table& table : rows_) {
    if (table.name == "include") {
      for (const auto& [name, file] : table.constants)
        databases.add(DataFile::read(projectFolder() / file.text));
    } else {
      databases.add(file_, table);
    }
  }
  const char* entry = "SELECT ReportId FROM vmReport WHERE ReportId = :report";
  for (const Request& request : requests_) {
    // Checked once all rows are in, so an id may come from the case itself or from an included
    // file.
    if (databases.resource->exists(entry, {{"report", request.report}})) continue;
    file_.fail(request.firstLine,
               Error(Error::InvalidArgument, "The catalogue of reports has no id \"" + request.report + '"'));
  }
}

std::string ReportCase::withOutcomes(const std::vector<std::string>& outcomes) const {
  std::ifstream file(path_);
  std::string text, line;
  int next = 1;
  // Goes on from where the last call stopped, as next is the number of the line still to be read.
  // Lines that are not kept are read all the same.
  const auto readTo = [&](int last, bool isKept) {
    for (; next <= last && std::getline(file, line); ++next) {
      if (isKept) text += line + "\n";
    }
  };
  for (std::size_t i = 0; i < requests_.size(); ++i) {
    readTo(requests_[i].lastLine, true);
    if (!outcomes[i].empty()) text += "\n" + outcomes[i];
    if (!requests_[i].outcome.empty()) readTo(requests_[i].outcome.back().lastLine, false);
  }
  readTo(std::numeric_limits<int>::max(), true);
  return text;
}

std::string comparable(const std::vector<DataFile::Table>& outcome) {
  std::map<std::string, std::string> tables;
  for (const DataFile::Table& table : outcome) {
    // Tables of one name are joined, so it does not matter how rows are split into blocks, but
    // their order counts. A table without rows adds nothing and equals a missing one.
    std::string& lines = tables[table.name];
    for (const DataFile::Row& row : table.rows) {
      std::map<std::string, std::string> cells;
      for (std::size_t i = 0; i < row.cells.size(); ++i) {
        // Null cells are left out, and the map sorts the rest, so neither unused columns nor the
        // order of columns makes a difference.
        if (!row.cells[i].isNull()) cells[table.columns[i]] = comparableCell(table.columns[i], row.cells[i]);
      }
      lines += table.name;
      for (const auto& [column, value] : cells) lines += " | " + column + "=" + value;
      lines += "\n";
    }
  }
  std::string text;
  for (const auto& [name, lines] : tables) text += lines;
  return text;
}

}  // namespace vmreport
