#pragma once

#include <string>
#include <vector>

#include "platform/sql/ExpressionWriter.h"
#include "platform/sql/Scope.h"

namespace vmreport::sql {

/// A column of a result.
struct Item {
  Written value;
  std::string name;
  std::string table = {}, column = {};  ///< when it is a column as it stands
};

/// The place of the item that a term of ORDER BY names or counts; their number when it does neither.
std::size_t findItem(const Expression& term, const std::vector<Item>&);

/// A term of ORDER BY. Where texts and numbers mix, the empty text comes before the numbers.
std::string orderTerm(const std::string& term, const Written& value, bool isDescending = false);

/// Writes one SELECT.
class SelectWriter {
 public:
  SelectWriter(Job& job, const Scope* outer) : scope_{job, outer}, expressions_(scope_) {}
  SelectWriter(const SelectWriter&) = delete;
  SelectWriter& operator=(const SelectWriter&) = delete;

  /// With `inOrder`, rows without an order come as the dialect has them, not as they please SQLite.
  std::string write(const Select&, const std::vector<OrderTerm>&, bool inOrder);
  std::vector<Item>& items() { return items_; }

 private:
  void addGroups(const Select&);
  void addItems(const Select&);
  void addColumns(const Expression& star);
  void addCrosstab(const Crosstab&);
  void nameItems();
  void checkGrouped(const Written&) const;
  std::string records(const Select&) const;
  std::string order(const Select&, const std::vector<OrderTerm>&, bool inOrder);

  Scope scope_;
  ExpressionWriter expressions_;
  std::vector<Written> groups_;
  std::vector<Item> items_;
  bool isGrouped_ = false;
};

}  // namespace vmreport::sql
