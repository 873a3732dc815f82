#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "platform/Recordset.h"

namespace vmreport {

/// The reports that there are in a farm year.
class Catalogue {
 public:
  struct Entry {
    std::string id, name, module;
  };

  Catalogue(Connection& resource, std::int16_t year);

  Recordset rows() const { return rows_.Clone(); }
  std::vector<Entry> entries() const;
  /// The report with this id or name. Throws with the names that come near when there is none, and with the
  /// ids when several reports have the name.
  Entry find(const std::string& report) const;

 private:
  Recordset rows_;
};

}  // namespace vmreport
