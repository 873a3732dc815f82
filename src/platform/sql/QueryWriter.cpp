/*
 * Turns a parsed query into SQLite text and the list of columns it returns. A single SELECT goes
 * to one SelectWriter together with the ORDER BY. Several go through UnionWriter, which gives each
 * part a SelectWriter of its own, merges what is known of their columns into items_ and puts the
 * ORDER BY behind the whole.
 */
#include "platform/sql/QueryWriter.h"

#include <algorithm>
#include <utility>

#include "platform/sql/SelectWriter.h"

namespace vmreport::sql {
namespace {

// Moves the names out of the items, so it has to run last: UnionWriter::order still reads them.
Columns resultColumns(std::vector<Item>& items) {
  Columns columns;
  for (Item& item : items) {
    const Kind kind = item.value.kind == Kind::Null ? Kind::Empty : item.value.kind;
    columns.push_back({std::move(item.name), kind, item.value.size});
    columns.back().isKey = item.value.isKey;
  }
  return columns;
}

/// Several SELECTs, united. UNION drops doubles and so comes ordered by its columns; UNION ALL gives the rows
/// of one SELECT after those of the other.
class UnionWriter {
 public:
  UnionWriter(const Query& query, Job& job) : query_(query), job_(job) {
    // The first part's flag is skipped, as nothing stands before it. One plain UNION among the
    // others makes this false.
    keepsDoubles_ = std::all_of(query.parts.begin() + 1, query.parts.end(),
                                [](const Query::Part& part) { return part.keepsDoubles; });
  }

  Translation write(const Scope* outer, bool inOrder) {
    std::string text;
    for (const Query::Part& part : query_.parts) {
      if (!items_.empty()) text += part.keepsDoubles ? " UNION ALL " : " UNION ";
      // A part is sorted by itself only when nothing sorts the whole, neither a UNION nor an ORDER
      // BY.
      text += select(part.select, outer, inOrder && keepsDoubles_ && query_.order.empty());
    }
    // Has to come before isMixed_ is tested, because order() sets it.
    const std::string order = this->order(inOrder && !keepsDoubles_);
    // SQLite orders a compound SELECT only by its result columns, not by an expression like ("a")
    // <> '' that orderTerm adds for mixed ones. Around a subquery it accepts both.
    if (isMixed_) text = "SELECT * FROM (" + text + ')';
    return {text + order, resultColumns(items_)};
  }

 private:
  /// A part that has its own order or limit is a query of its own.
  std::string select(const Select& select, const Scope* outer, bool inOrder) {
    SelectWriter writer(job_, outer);
    // SQLite takes ORDER BY and LIMIT only behind the last part of a compound, so a part with
    // either is wrapped.
    const bool isClosed = inOrder || !select.top.empty();
    const std::string text = writer.write(select, {}, inOrder);
    if (items_.empty()) {
      items_ = std::move(writer.items());
    } else if (writer.items().size() != items_.size()) {
      job_.fail("The parts of a union have different numbers of columns",
                select.results[0].expression.position);
    } else {
      for (std::size_t i = 0; i < items_.size(); ++i) {
        items_[i].value.kind = commonKind(items_[i].value.kind, writer.items()[i].value.kind);
        // The result is a key only if this column is one in all parts.
        items_[i].value.isKey &= writer.items()[i].value.isKey;
      }
    }
    return isClosed ? "SELECT * FROM (" + text + ')' : text;
  }

  // The statement's terms come first, then with byAllColumns the columns not yet used, ascending.
  // For a UNION with columns a, b, c, ORDER BY 2 DESC gives "b" DESC, "a", "c".
  std::string order(bool byAllColumns) {
    std::string terms;
    std::vector<bool> isOrdered(items_.size());
    const auto add = [&](std::size_t place, bool isDescending) {
      const std::string name = quotedName(items_[place].name);
      const Kind kind = items_[place].value.kind;
      append(terms, orderTerm(name, {name, kind}, isDescending));
      isMixed_ |= kind == Kind::Empty;
      isOrdered[place] = true;
    };
    for (const OrderTerm& term : query_.order) {
      const std::size_t place = findItem(term.expression, items_);
      if (place == items_.size()) {
        job_.fail("A union is ordered by its columns, and this is none", term.expression.position);
      }
      add(place, term.isDescending);
    }
    for (std::size_t i = 0; byAllColumns && i < items_.size(); ++i) {
      if (!isOrdered[i]) add(i, false);
    }
    return terms.empty() ? "" : " ORDER BY " + terms;
  }

  const Query& query_;
  Job& job_;
  bool keepsDoubles_ = false;
  std::vector<Item> items_;  ///< of the first part, with the kind that all parts share
  bool isMixed_ = false;     ///< orders by a column of texts and numbers
};

}  // namespace

Translation writeQuery(const Query& query, Job& job, const Scope* outer, bool inOrder) {
  if (query.parts.size() > 1) return UnionWriter(query, job).write(outer, inOrder);
  SelectWriter select(job, outer);
  std::string text = select.write(query.parts[0].select, query.order, inOrder);
  return {std::move(text), resultColumns(select.items())};
}

}  // namespace vmreport::sql
