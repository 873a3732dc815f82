#pragma once

#include <cstddef>
#include <string>

#include "platform/sql/Scope.h"

namespace vmreport::sql {

/// Writes a FROM clause and adds its tables to a scope.
class FromWriter {
 public:
  explicit FromWriter(Scope& scope) : scope_(scope) {}

  /// With `inOrder`, the rows of a query in FROM come as the dialect has them.
  std::string write(const Source&, bool inOrder);

  static const Catalog::Table& find(const Source& table, const Job&);

 private:
  void addTables(const Source&, bool inOrder);
  std::string join(const Source&, const std::string& how, const std::string& condition);
  void checkOuterJoin(const Expression& condition) const;

  Scope& scope_;
  std::size_t next_ = 0;  ///< the table that is joined next
  bool isJoin_ = false;
  bool hasOuterJoin_ = false;
  bool isBracketed_ = false;
};

}  // namespace vmreport::sql
