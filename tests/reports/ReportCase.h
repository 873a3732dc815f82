#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "host/DataFile.h"
#include "host/Databases.h"

namespace vmreport {

/// A baseline as README.md describes it: rows of the databases, then requests and what each leaves behind.
class ReportCase {
 public:
  explicit ReportCase(const std::filesystem::path& path);

  struct Request {
    std::string report;
    std::int16_t year = 0, language = 1;
    std::vector<DataFile::Row> properties;  ///< name and value
    std::vector<DataFile::Table> dialogs;   ///< of each dialog, the controls and what is done with them
    std::vector<DataFile::Table> outcome;
    int firstLine, lastLine;  ///< without the outcome
  };
  const std::vector<Request>& requests() const { return requests_; }

  /// Adds the rows of the case and of the shared files that it names. A request for an id that the catalogue
  /// then lacks throws: the component itself says no more than False.
  void addRows(Databases&) const;

  /// The case's file with these outcomes, one for each request, in place of those that it holds.
  std::string withOutcomes(const std::vector<std::string>& outcomes) const;

 private:
  std::filesystem::path path_;
  DataFile file_;
  std::vector<DataFile::Table> rows_;
  std::vector<Request> requests_;
};

/// The tables of an outcome in a form that is the same however they are written: a line for each row.
std::string comparable(const std::vector<DataFile::Table>& outcome);

}  // namespace vmreport
