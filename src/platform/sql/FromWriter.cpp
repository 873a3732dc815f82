/*
 * Writes the FROM clause in two passes over the same tree of sources. addTables() first enters the
 * tables and inner queries into the scope from left to right; only then can join() write the ON
 * conditions, which look up their columns there. join() meets the leaves in the same order and
 * takes their entries by counting next_ up, so both walks must stay in step.
 */
#include "platform/sql/FromWriter.h"

#include <algorithm>
#include <utility>

#include "platform/sql/ExpressionWriter.h"
#include "platform/sql/QueryWriter.h"

namespace vmreport::sql {
namespace {

bool hasOnlyOuterJoins(const Source& source) {
  return source.joined.empty() || (source.outer && std::ranges::all_of(source.joined, hasOnlyOuterJoins));
}

}  // namespace

const Catalog::Table& FromWriter::find(const Source& table, const Job& job) {
  const Catalog::Table* found = job.catalog.find(table.table);
  if (!found) job.fail("Unknown table \"" + table.table + '"', table.position);
  return *found;
}

std::string FromWriter::write(const Source& source, bool inOrder) {
  addTables(source, inOrder);
  return join(source, "", "");
}

void FromWriter::addTables(const Source& source, bool inOrder) {
  hasOuterJoin_ |= source.outer;
  isJoin_ |= !source.joined.empty();
  for (const Source& part : source.joined) addTables(part, inOrder);
  if (!source.joined.empty()) return;

  // Written::tables has one bit for each table, so its size is the limit.
  if (scope_.tables.size() == Written().tables.size()) scope_.job.fail("Too many tables", source.position);
  ScopeTable table{source.alias.empty() ? source.table : source.alias, "", ""};
  if (source.query) {
    const bool isNamed = !table.name.empty();
    table.written = quotedName(isNamed ? table.name : "query " + std::to_string(++scope_.job.unnamedQueries));
    // An inner query gets the outer scope and not this one, so it cannot see the tables beside it.
    Translation query = writeQuery(*source.query, scope_.job, scope_.outer, inOrder);
    // A query has no rowid of its own, so in a join its rows are numbered to give FIRST and LAST a
    // place to go by.
    if (isJoin_ && inOrder) {
      query.text = "SELECT *, row_number() OVER () AS rowid FROM (" + query.text + ')';
      table.place = table.written + ".rowid";
    }
    table.definition = '(' + query.text + ") AS " + table.written;
    table.own = std::move(query.columns);
  } else {
    const Catalog::Table& known = find(source, scope_.job);
    table.written = quotedName(source.alias.empty() ? known.name : source.alias);
    table.definition = quotedName(known.name);
    if (!source.alias.empty()) table.definition += " AS " + table.written;
    table.place = table.written + ".rowid";
    table.stored = &known.columns;
  }
  scope_.tables.push_back(std::move(table));
}

/// Writes the joins one after the other, since SQLite finds no index behind brackets: "a … (b … c ON x) ON y"
/// becomes "a … b ON y … c ON x". Only rows that an outer join keeps or drops as a group need their brackets.
std::string FromWriter::join(const Source& source, const std::string& how, const std::string& condition) {
  if (source.joined.empty()) {
    const ScopeTable& table = scope_.tables[next_++];
    std::string definition = table.definition;
    // Outside the brackets, a row's place is known only as a column.
    if (isBracketed_ && table.stored) {
      definition = "(SELECT *, rowid AS rowid FROM " + definition + ") AS " + table.written;
    }
    return how + definition + condition;
  }

  // how and condition travel down to the leftmost table, which puts the outer ON ahead of the
  // inner joins.
  std::string text = join(source.joined[0], how, condition);
  const Source& right = source.joined[1];
  const std::string join = source.outer ? " LEFT JOIN " : " JOIN ";
  if (!source.condition) return text + this->join(right, join, "");

  if (hasOuterJoin_) checkOuterJoin(*source.condition);
  const Written on = ExpressionWriter(scope_).condition(*source.condition);
  // The left part is written, so next_ is the first table on the right. In "a LEFT JOIN (b LEFT
  // JOIN c)" that is 1, and the shift by 2 leaves the bit of c: if ON reads c, the brackets have
  // to stay.
  const bool needsFirstOnly = (on.tables >> (next_ + 1)).none();
  if (!source.outer || (needsFirstOnly && hasOnlyOuterJoins(right))) {
    return text + this->join(right, join, " ON " + on.text);
  }
  // Stored tables inside must bring their rowid as a column. The former value comes back
  // afterwards, since brackets can lie within brackets.
  const bool wasBracketed = std::exchange(isBracketed_, true);
  text += join + '(' + this->join(right, "", "") + ") ON " + on.text;
  isBracketed_ = wasBracketed;
  return text;
}

/// Beside an outer join, ON only compares columns: anything else is the condition of a missing WHERE.
void FromWriter::checkOuterJoin(const Expression& condition) const {
  using Type = Expression::Type;
  // Inner joins beside the outer one are held to this too: a.x = b.x AND a.y = b.y passes, a.x = 5
  // fails.
  if (condition.is(Type::Operator, "AND")) {
    for (const Expression& part : condition.operands) checkOuterJoin(part);
    return;
  }
  const bool comparesColumns = condition.type == Type::Operator && condition.operands.size() == 2 &&
                               std::ranges::all_of(condition.operands, [](const Expression& side) {
                                 return side.type == Type::Column;
                               });
  if (!comparesColumns) {
    scope_.job.fail("An outer join only compares columns; WHERE is missing before this condition",
                    condition.position);
  }
}

}  // namespace vmreport::sql
