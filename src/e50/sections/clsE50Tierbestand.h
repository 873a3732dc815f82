#pragma once

#include <array>
#include <map>

#include "animals/records/Period.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// The livestock of a year and plan variant, added up by category, sub-category and group. Beside its places
/// a farm records animals that were away for some days (negative) or that it took in (positive). The two are
/// never set against each other: where a group has both, those taken in get a line of their own.
class clsE50Tierbestand : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// The days over which the livestock was counted. Where the farm record names none, the year's first or
  /// last.
  Period period() const;

  /// The lines by category, sub-category and falling number of places. An error is left to the caller's trap.
  Recordset CloneRS() const;

 private:
  struct Stays;
  /// By category, sub-category and group.
  using HeadCounts = std::map<std::array<std::int32_t, 3>, double>;
  /// The animals at the end of the year before: of the same plan variant, or of the first where that year
  /// lacks it.
  HeadCounts GetAnzahlStueckEndePeriode() const;
  /// Writes what every line has, and saves it.
  void completeLine(Recordset& line, const Recordset& group, const Stays& stays) const;
};

}  // namespace vmreport
