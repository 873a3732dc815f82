#include "host/Catalogue.h"

#include <algorithm>
#include <numeric>
#include <string_view>
#include <utility>
#include <vector>

#include "platform/Text.h"

namespace vmreport {

namespace {

/// How many letters to add, change or leave out to make one text of the other.
std::size_t distance(std::string_view a, std::string_view b) {
  std::vector<std::size_t> row(b.size() + 1);
  std::iota(row.begin(), row.end(), 0);
  for (std::size_t i = 0; i < a.size(); ++i) {
    std::size_t diagonal = std::exchange(row[0], i + 1);
    for (std::size_t j = 0; j < b.size(); ++j) {
      diagonal = std::exchange(row[j + 1], std::min({diagonal + (a[i] != b[j]), row[j] + 1, row[j + 1] + 1}));
    }
  }
  return row.back();
}

bool isNear(const std::string& name, const std::string& wanted) {
  return name.find(wanted) != name.npos || distance(name, wanted) <= 1 + wanted.size() / 4;
}

}  // namespace

Catalogue::Catalogue(Connection& resource, std::int16_t year)
    : rows_(resource,
            "SELECT ReportId, Bezeichnung, Modul FROM vmReport"
            " WHERE GueltigAbJahr <= ? AND GueltigBisJahr >= ?",
            {year, year}) {}

std::string Catalogue::idOf(const std::string& report) const {
  std::string near;
  for (const Recordset& row : rows()) {
    const std::string id = valueOr(row["ReportId"], ""), name = valueOr(row["Bezeichnung"], "");
    if (sameName(id, report) || sameName(name, report)) return id;
    if (isNear(lowerCase(name), lowerCase(report))) near += (near.empty() ? "" : " or ") + name;
  }
  throw Error(Error::InvalidArgument,
              "There is no report \"" + report + "\"; " +
                  (near.empty() ? "./vmreport lists them." : "do you mean " + near + "?"));
}

}  // namespace vmreport
