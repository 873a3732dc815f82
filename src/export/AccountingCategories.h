#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "export/Extraction.h"

namespace vmreport {

/// Sorts the farm's animals as the accounts do: by the category that lists their sub-category, and within it
/// by their weight where the category has kinds that are priced by the kilogram. The categories are those of
/// the farm year, whichever year's animals are sorted.
class AccountingCategories {
 public:
  struct Category {
    std::int32_t code = 0;  ///< 0 for animals that no category lists
    bool byWeight = false;  ///< the code is that of a kind with a weight frame
    auto operator<=>(const Category&) const = default;
  };
  /// The animals of a category at the end of a year.
  struct Stock {
    double count = 0, kilograms = 0;
    std::string account, costUnit;  ///< the greatest of those that their rows name
  };

  explicit AccountingCategories(Extraction&);

  std::map<Category, Stock> stockAtEndOf(std::int32_t year) const;
  /// The code's number where it has no name in the user's language; empty when it is no category.
  std::string name(std::int32_t code) const;

 private:
  struct Frame {
    std::int32_t code;
    double from, to;
  };
  Category classify(const std::string& subCategory, double kilogramsEach) const;

  Extraction& run_;
  std::map<std::string, std::int32_t> ofSubCategory_;
  std::map<std::int32_t, std::string> names_;
  std::map<std::int32_t, std::vector<Frame>> framesOfSpecies_;
};

}  // namespace vmreport
