/*
 * Builds one SELECT for SQLite clause by clause, including the ORDER BY that reproduces the
 * dialect's own order of rows. FROM is written first, since names are looked up in the tables of
 * scope_; groups come next, then the items, whose names and marks the later clauses need. Whether
 * the SELECT is grouped is known only after that, and the checks, DISTINCTROW and the order depend
 * on it. A writer collects its state in members, so it serves for one SELECT.
 */
#include "platform/sql/SelectWriter.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "platform/Text.h"
#include "platform/sql/FromWriter.h"

namespace vmreport::sql {

using Type = Expression::Type;

std::size_t findItem(const Expression& term, const std::vector<Item>& items) {
  if (term.type == Type::Number) {
    const std::size_t number = std::strtoul(term.text.c_str(), nullptr, 10);
    // With three items, "2" gives place 1, while "0" and "5" both give 3, which means none.
    return number > 0 ? std::min(number - 1, items.size()) : items.size();
  }
  if (term.type != Type::Column) return items.size();
  // A bare name is compared with the name in the result, alias included; a qualified one with the
  // table and column behind the item. The first match wins.
  const auto isMeant = [&term](const Item& item) {
    if (term.qualifier.empty()) return sameName(item.name, term.text);
    return sameName(item.table, term.qualifier) && sameName(item.column, term.text);
  };
  return std::ranges::find_if(items, isMeant) - items.begin();
}

// For a value of unknown kind, a leading test puts '' (0) before numbers and other texts (1):
// place 2 holding t."a" gives (t."a") <> '', 2. The test needs the value's own text, since a 2
// inside an expression is just a number.
std::string orderTerm(const std::string& term, const Written& value, bool isDescending) {
  const std::string direction = isDescending ? " DESC" : "";
  const std::string emptyFirst =
      value.kind == Kind::Empty ? '(' + value.text + ") <> ''" + direction + ", " : "";
  return emptyFirst + term + direction;
}

std::string SelectWriter::write(const Select& select, const std::vector<OrderTerm>& order, bool inOrder) {
  inOrder |= !select.top.empty();  // the first rows are those of the dialect's order
  // The order of the sources matters only if neither ORDER BY nor GROUP BY rearranges their rows.
  const bool keepsOrder = inOrder && order.empty() && select.groups.empty();
  std::string source;
  if (select.from) source = " FROM " + FromWriter(scope_).write(*select.from, keepsOrder);
  if (select.where) source += " WHERE " + expressions_.condition(*select.where).text;
  addGroups(select);
  addItems(select);

  std::string having;
  isGrouped_ = !groups_.empty() ||
               std::ranges::any_of(items_, [](const Item& item) { return item.value.isAggregate; });
  if (select.having) {
    const Written condition = expressions_.condition(*select.having);
    // HAVING groups even without GROUP BY or aggregates. This must be set before checkGrouped,
    // which lets everything pass until then.
    isGrouped_ = true;
    checkGrouped(condition);
    having = " HAVING " + condition.text;
  }
  std::string columns, groups;
  for (const Item& item : items_) {
    checkGrouped(item.value);
    append(columns, ExpressionWriter::ordered(item.value) + " AS " + quotedName(item.name));
  }
  for (const Written& group : groups_) append(groups, ExpressionWriter::ordered(group));
  // DISTINCTROW is done with GROUP BY, but isGrouped_ stays false, so plain columns remain
  // allowed.
  if (!isGrouped_) groups = records(select);

  std::string text = select.distinct == Select::Distinct::Values ? "SELECT DISTINCT " : "SELECT ";
  text += columns + source;
  if (!groups.empty()) text += " GROUP BY " + groups;
  text += having + this->order(select, order, inOrder);
  if (!select.top.empty()) text += " LIMIT " + select.top;
  return text;
}

void SelectWriter::addGroups(const Select& select) {
  for (const Expression& group : select.groups) {
    groups_.push_back(expressions_.value(group));
    // A number would count columns, and a constant groups nothing.
    if (group.type == Type::Number) groups_.back() = {"NULL", Kind::Null};
  }
  // Published only now, so that each group is written while scope_.groups is still empty, and the
  // items after it see all of them.
  for (const Written& group : groups_) scope_.groups.push_back(group.text);
}

void SelectWriter::addItems(const Select& select) {
  for (const Result& result : select.results) {
    const Expression& expression = result.expression;
    if (expression.is(Type::Column, "*")) {
      addColumns(expression);
      continue;
    }
    Item item{expressions_.value(expression), result.alias};
    if (expression.type == Type::Column) {
      item.column = expression.text;
      for (std::size_t i = 0; i < scope_.tables.size(); ++i) {
        // A column of an outer SELECT has no bit set, so its item keeps an empty table name.
        if (item.value.tables[i]) item.table = scope_.tables[i].name;
      }
    }
    items_.push_back(std::move(item));
  }
  if (select.crosstab) addCrosstab(*select.crosstab);
  // Names come last, because a clash can involve any item, those of the crosstab included.
  nameItems();
}

void SelectWriter::addColumns(const Expression& star) {
  const std::size_t before = items_.size();
  for (std::size_t i = 0; i < scope_.tables.size(); ++i) {
    const ScopeTable& table = scope_.tables[i];
    if (!star.qualifier.empty() && !sameName(star.qualifier, table.name)) continue;
    for (const Column& column : table.columns()) {
      items_.push_back({table.write(column), "", table.name, column.name});
      items_.back().value.tables.set(i);
      // In a grouped SELECT this makes checkGrouped refuse the star, even if its columns are
      // grouped.
      items_.back().value.single = &star;
    }
  }
  // Compares with the count before, as earlier results may already have filled items_.
  if (items_.size() == before) scope_.job.fail("No table for these columns", star.position);
}

/// One column for each name, over the rows whose pivot equals it.
void SelectWriter::addCrosstab(const Crosstab& crosstab) {
  for (const Expression& name : crosstab.names) {
    const Expression equals{Type::Operator, "=", name.position, {crosstab.pivot, name}};
    // Only the text is kept: a Written can point to an expression inside `equals`, which ends with
    // this round.
    const std::string condition = expressions_.condition(equals).text;
    items_.push_back({expressions_.value(crosstab.value, condition), name.text});
  }
}

/// Columns keep their name, with the table before it where two share one; expressions count.
void SelectWriter::nameItems() {
  // Clashes are found before any name is given; otherwise renaming the first t.id would hide that
  // u.id shares its name. The two become "t.id" and "u.id".
  std::vector<bool> isShared(items_.size());
  const auto nameOf = [](const Item& item) -> const std::string& {
    return item.name.empty() ? item.column : item.name;
  };
  for (std::size_t i = 0; i < items_.size(); ++i) {
    for (std::size_t j = 0; j < items_.size() && !isShared[i]; ++j) {
      isShared[i] = i != j && sameName(nameOf(items_[i]), nameOf(items_[j]));
    }
  }
  for (std::size_t i = 0; i < items_.size(); ++i) {
    Item& item = items_[i];
    if (!item.name.empty()) continue;
    if (item.column.empty()) {
      // Counts by place among all items, so an unnamed third item is Expr1002.
      item.name = "Expr" + std::to_string(1000 + i);
    } else {
      item.name = isShared[i] && !item.table.empty() ? item.table + '.' + item.column : item.column;
    }
  }
}

void SelectWriter::checkGrouped(const Written& written) const {
  if (!isGrouped_ || !written.single) return;
  scope_.job.fail("Column \"" + written.single->text + "\" is neither grouped nor aggregated",
                  written.single->position);
}

/// DISTINCTROW leaves one row for each combination of the records that the result shows.
std::string SelectWriter::records(const Select& select) const {
  std::bitset<64> shown;
  for (const Item& item : items_) shown |= item.value.tables;
  if (select.distinct != Select::Distinct::Records || shown.count() == scope_.tables.size()) return {};
  std::string terms;
  for (std::size_t i = 0; i < scope_.tables.size(); ++i) {
    const ScopeTable& table = scope_.tables[i];
    if (!shown[i]) continue;
    if (!table.place.empty()) {
      append(terms, table.place);
    } else {
      for (const Column& column : table.columns()) append(terms, table.write(column).text);
    }
  }
  return terms;
}

/// The given terms and behind them the dialect's own order: by the columns that make rows distinct, by the
/// groups, or as the tables store their rows. It costs nothing where SQLite finds the rows in that order.
std::string SelectWriter::order(const Select& select, const std::vector<OrderTerm>& order, bool inOrder) {
  if (order.empty() && !inOrder) return {};
  const bool isDistinct = select.distinct == Select::Distinct::Values;
  std::string terms;
  std::vector<std::string> values;
  const auto add = [&](const std::string& term, const Written& value, bool isDescending = false) {
    // A value already ordered by can't change the order again, so the first mention and its
    // direction count.
    if (std::ranges::find(values, value.text) != values.end()) return;
    append(terms, orderTerm(term, value, isDescending));
    values.push_back(value.text);
  };
  for (const OrderTerm& term : order) {
    std::size_t place = findItem(term.expression, items_);
    const Written value = place < items_.size() ? items_[place].value : expressions_.value(term.expression);
    const auto isSame = [&value](const Item& item) { return item.value.text == value.text; };
    // Looks again by text, so that an expression equal to an item is also ordered by that item's
    // number, which DISTINCT requires.
    place = std::ranges::find_if(items_, isSame) - items_.begin();
    if (isDistinct && place == items_.size()) {
      scope_.job.fail("DISTINCT rows are ordered by their columns, and this is none",
                      term.expression.position);
    }
    checkGrouped(value);
    add(place < items_.size() ? std::to_string(place + 1) : ExpressionWriter::ordered(value), value,
        term.isDescending);
  }
  // This part follows the statement's own terms too, even without inOrder, and so settles ties.
  // For a DISTINCT over three columns, ORDER BY 2 becomes 2, 1, 3.
  if (isDistinct) {
    for (std::size_t i = 0; i < items_.size(); ++i) add(std::to_string(i + 1), items_[i].value);
  } else if (isGrouped_) {
    for (const Written& group : groups_) add(ExpressionWriter::ordered(group), group);
  } else if (const std::string records = this->records(select); !records.empty()) {
    append(terms, records);
  } else {
    for (const ScopeTable& table : scope_.tables) {
      if (!table.place.empty()) append(terms, table.place);
    }
  }
  return terms.empty() ? "" : " ORDER BY " + terms;
}

}  // namespace vmreport::sql
