#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "platform/Value.h"

namespace vmreport {

/// One figure or text of the farm's year, as the data pool knows it.
struct Feature {
  std::string Merkmal;  ///< its code: "P100_2100_03200" is table 100, column 2100, row 3200 of the forms
  std::optional<Currency> Wert;
  std::int32_t Index = 0;  ///< tells persons, plots or cost units of one code apart
  std::string Info;
};

/// The features of one run: one for each code and index, in the order in which they first came.
class FeatureTable {
 public:
  /// Adds the feature or replaces its value and info. A value that is no amount throws and changes nothing.
  void WertInResultatetabelleSchreiben(const std::string& code, const Value& value, const std::string& info,
                                       std::int32_t index);
  const std::vector<Feature>& rows() const { return rows_; }

 private:
  std::vector<Feature> rows_;
  std::map<std::pair<std::string, std::int32_t>, std::size_t> places_;
};

/// The table (1), column (2) or row (3) that a feature's code names. Throws when that is no number.
std::int32_t numberInCode(const std::string& code, int item);

/// Nothing there: Empty, Null or a text that is blank up to its first NUL. Zero is a value.
bool IstLeer(const Value&);

}  // namespace vmreport
