/*
 * Looks up reports by id or by name among the rows whose range of years includes the given one.
 * The constructor sets up the query, and entries() and find() walk its rows. A search that fails
 * ends in a refusal, which lists the ids that share the name or suggests names spelled much alike.
 */
#include "host/Catalogue.h"

#include <algorithm>
#include <numeric>
#include <string_view>
#include <utility>
#include <vector>

#include "frame/basMain.h"
#include "host/Refusal.h"
#include "platform/Text.h"

namespace vmreport {

namespace {

/// How many letters to add, change or leave out to make one text of the other.
std::size_t distance(std::string_view a, std::string_view b) {
  std::vector<std::size_t> row(b.size() + 1);
  std::iota(row.begin(), row.end(), 0);
  for (std::size_t i = 0; i < a.size(); ++i) {
    // diagonal keeps the old value of the cell up and to the left, which the writes to the single
    // row would otherwise destroy.
    std::size_t diagonal = std::exchange(row[0], i + 1);
    for (std::size_t j = 0; j < b.size(); ++j) {
      diagonal = std::exchange(row[j + 1], std::min({diagonal + (a[i] != b[j]), row[j] + 1, row[j + 1] + 1}));
    }
  }
  return row.back();
}

bool isNear(const std::string& name, const std::string& wanted) {
  // The tolerance grows with the wanted text: 8 bytes allow 1 + 8 / 4 = 3 changes.
  return name.find(wanted) != name.npos || distance(name, wanted) <= 1 + wanted.size() / 4;
}

void addOnce(std::vector<std::string>& list, const std::string& item) {
  if (std::ranges::find(list, item) == list.end()) list.push_back(item);
}

std::string anyOf(const std::vector<std::string>& choices) {
  std::string text;
  for (const std::string& choice : choices) text = AppendToList(std::move(text), choice, " or ");
  return text;
}

}  // namespace

Catalogue::Catalogue(Connection& resource, std::int16_t year)
    : rows_(resource,
            "SELECT ReportId, Bezeichnung, Modul FROM vmReport"
            " WHERE GueltigAbJahr <= :year AND GueltigBisJahr >= :year",
            {{"year", year}}) {}

std::vector<Catalogue::Entry> Catalogue::entries() const {
  std::vector<Entry> entries;
  for (const Recordset& row : rows())
    entries.push_back({row.text("ReportId"), row.text("Bezeichnung"), row.text("Modul")});
  return entries;
}

Catalogue::Entry Catalogue::find(const std::string& report) const {
  std::vector<Entry> named;
  std::vector<std::string> ids, near;
  for (const Entry& entry : entries()) {
    // An id wins over a name, even when an entry with that name came earlier, because name matches
    // are merely collected until the loop ends.
    if (sameName(entry.id, report)) return entry;
    if (sameName(entry.name, report)) {
      named.push_back(entry);
      addOnce(ids, entry.id + " (" + entry.module + ")");
    } else if (isNear(lowerCase(entry.name), lowerCase(report))) {
      addOnce(near, entry.name);
    }
  }
  // Rows that repeat the same id and module count as one report, and the first of them is
  // returned.
  if (ids.size() == 1) return named.front();
  if (!ids.empty()) {
    refuse("Several reports are called \"" + report + "\"; ask for " + anyOf(ids) + ".");
  }
  refuse("There is no report \"" + report + "\"; " +
         (near.empty() ? "./vmreport lists them." : "do you mean " + anyOf(near) + "?"));
}

}  // namespace vmreport
