#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

// A statement as the parser understood it. Positions point into its text, for messages.

namespace vmreport::sql {

struct Query;

struct Expression {
  enum class Type {
    Null,
    Truth,   ///< TRUE or FALSE
    Number,  ///< as written
    Date,    ///< its day number
    Text,
    Parameter,  ///< ":name" or "?1"
    List,       ///< a parameter that stands for all values behind IN
    Column,     ///< "text" in the table "qualifier", or "*" for all columns
    Operator,   ///< "text" in capitals between or before its operands: "AND", "-", "IS NULL", "IN", "BETWEEN"
    Call,       ///< the function "text", in capitals
    Subquery,
  };
  Type type = Type::Null;
  std::string text;
  std::size_t position = 0;
  std::vector<Expression> operands = {};
  std::string qualifier = {};
  std::shared_ptr<const Query> query = {};  ///< of a subquery

  bool is(Type aType, const char* aText) const { return type == aType && text == aText; }
};

/// What FROM names: a table, a query in brackets, or two sources joined.
struct Source {
  std::string table;
  std::string alias;
  std::size_t position = 0;
  std::shared_ptr<const Query> query;
  std::vector<Source> joined;  ///< none or two
  bool outer = false;          ///< keeps the rows of the first source that have no partner
  std::optional<Expression> condition;
};

struct Result {
  Expression expression;
  std::string alias;
};

/// The columns that TRANSFORM adds: one for each name, with the value over the rows whose pivot equals it.
struct Crosstab {
  Expression value;
  Expression pivot;
  std::vector<Expression> names;
};

struct Select {
  enum class Distinct { No, Values, Records };
  Distinct distinct = Distinct::No;
  std::string top;  ///< how many rows at most
  std::vector<Result> results;
  std::optional<Crosstab> crosstab;
  std::optional<Source> from;
  std::optional<Expression> where;
  std::vector<Expression> groups;
  std::optional<Expression> having;
};

struct OrderTerm {
  Expression expression;
  bool isDescending = false;
};

/// One SELECT or several united ones, and the order of all rows.
struct Query {
  struct Part {
    Select select;
    bool keepsDoubles = false;  ///< joined to the parts before it with UNION ALL
  };
  std::vector<Part> parts;
  std::vector<OrderTerm> order;
};

struct Statement {
  enum class Type { Select, Insert, Delete };
  Type type = Type::Select;
  Source target;                       ///< the table that INSERT writes and DELETE empties
  std::vector<Expression> columns;     ///< that INSERT names
  std::vector<Expression> values;      ///< of a row to insert
  std::shared_ptr<const Query> query;  ///< whose rows are read or inserted
};

}  // namespace vmreport::sql
