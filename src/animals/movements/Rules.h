#pragma once

#include <map>
#include <optional>
#include <vector>

#include "animals/movements/CodeBook.h"

namespace vmreport::movements {

/// Which animals belong to a sub-category. A window holds its lower bound, but not its upper one.
struct Rule {
  std::int32_t subcategory;
  std::int32_t fromYear, toYear;
  bool hasCalved, farmSellsMilk, isSuckling;
  std::optional<std::int32_t> sex;  ///< nothing: both
  std::optional<double> fromWeight, fromAge;
  double toWeight, toAge;  ///< kg and days; 0 without a window
  double dailyGain;        ///< g, the standard
};

/// The rules that are in force, read once.
class Rules {
 public:
  /// A rule with its sub-category's code in a year.
  struct OfYear {
    const Rule* rule;
    const CodeBook::Code* code;
  };

  static const char* const statement;
  explicit Rules(const Farm& farm);

  /// Those of a category, in the order of their sub-categories.
  const std::vector<OfYear>& of(std::int32_t category, int year, const CodeBook& codes);
  /// The rule of a sub-category that is for the lightest and youngest animals; null when it has none.
  const Rule* lowestOf(std::int32_t subcategory, int year) const;

 private:
  std::vector<Rule> rules_;
  std::map<std::pair<std::int32_t, int>, std::vector<OfYear>> ofCategory_;
};

/// The order in which animals grow through the sub-categories.
bool comesEarlier(const Rule& rule, const Rule& other);

}  // namespace vmreport::movements
