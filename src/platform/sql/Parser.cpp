/*
 * Turns a statement into a tree by recursive descent. All tokens are read first; the methods then
 * share one index into them, and each takes the tokens of its own part and leaves the index on the
 * first one it doesn't know. Queries lead to sources and expressions, and these lead back to
 * queries through brackets, so two counters limit how deep the tree can get. Nodes keep their
 * position in the statement. The first mistake throws, so a tree that is returned covers the whole
 * statement.
 */
#include "platform/sql/Parser.h"

#include <algorithm>
#include <utility>

#include "platform/Text.h"
#include "platform/sql/Lexer.h"

namespace vmreport::sql {
namespace {

using Type = Expression::Type;

/// Words that are names only in square brackets.
constexpr std::string_view reservedWords[] = {
    "ALL",    "AND", "AS",    "BETWEEN", "BY",    "DISTINCT", "DISTINCTROW", "EXISTS", "FROM",   "GROUP",
    "HAVING", "IN",  "INNER", "INTO",    "IS",    "JOIN",     "LEFT",        "LIKE",   "MOD",    "NOT",
    "ON",     "OR",  "ORDER", "PIVOT",   "RIGHT", "SELECT",   "TOP",         "UNION",  "VALUES", "WHERE"};

/// How strongly an operator binds, from OR to ^.
enum Strength { None, Or, And, Not, Comparison, Joining, Sum, Modulo, WholeDivision, Product, Sign, Power };

// The order of the entries doesn't matter, since whole tokens are compared. NOT is here for "a NOT
// IN (1)", where it follows a value; the NOT before a condition is read by operand and binds less
// strongly.
constexpr std::pair<std::string_view, Strength> operators[] = {
    {"OR", Or},          {"AND", And},          {"=", Comparison},    {"<>", Comparison},
    {"<", Comparison},   {">", Comparison},     {"<=", Comparison},   {">=", Comparison},
    {"IS", Comparison},  {"IN", Comparison},    {"LIKE", Comparison}, {"BETWEEN", Comparison},
    {"NOT", Comparison}, {"&", Joining},        {"+", Sum},           {"-", Sum},
    {"MOD", Modulo},     {"\\", WholeDivision}, {"*", Product},       {"/", Product},
    {"^", Power}};

/// Reading and writing a statement recurse, and a stored one can be anything. SQLite's own limits are about
/// these.
constexpr int maxNesting = 100;
constexpr int maxChained = 1000;  ///< operators and joins that go on from the result of another

class Parser {
 public:
  // The text is viewed and not copied, so it must outlive the parser; error messages quote from
  // it.
  explicit Parser(std::string_view statement) : text_(statement), tokens_(tokenize(statement)) {}

  Statement statement() {
    Statement result;
    if (accept("DELETE")) {
      result.type = Statement::Type::Delete;
      expect("FROM");
      result.target = source();
    } else if (accept("INSERT")) {
      result.type = Statement::Type::Insert;
      expect("INTO");
      result.target = source();
      // The bracket after the target can only open the column names, because a query to insert
      // from begins without one.
      if (accept("(")) result.columns = values();
      if (accept("VALUES")) {
        expect("(");
        result.values = values();
      } else {
        result.query = query();
      }
    } else {
      result.query = query();
    }
    accept(";");
    // A condition takes each AND and OR that follows it, so one is left over where none was begun,
    // as in DELETE FROM t AND a = 1.
    if (isNext("AND") || isNext("OR")) fail("WHERE is missing before this condition");
    if (token().type != Token::Type::End) fail("The statement can't go on like this");
    return result;
  }

 private:
  // The index stays within the tokens, because the End token is never taken: it is neither word
  // nor sign, and the other steps check the type first.
  const Token& token() const { return tokens_[next_]; }

  /// Whether the next token is this keyword or sign, or the one after it.
  bool isNext(std::string_view word, std::size_t ahead = 0) const {
    // Looking past the end gives the End token, which matches nothing. A name in square brackets
    // doesn't match either, so [select] is never taken for the keyword.
    const Token& token = tokens_[std::min(next_ + ahead, tokens_.size() - 1)];
    return (token.type == Token::Type::Word || token.type == Token::Type::Sign) && sameName(token.text, word);
  }

  bool accept(std::string_view word) {
    const bool found = isNext(word);
    next_ += found;
    return found;
  }

  void expect(std::string_view word) {
    if (!accept(word)) fail(std::string(word) + " is missing");
  }

  // The message quotes the current token, so a caller must fail before it moves on.
  [[noreturn]] void fail(const std::string& problem) const { refuse(problem, text_, token().position); }

  /// One level deeper, for as long as it lives.
  class Nested {
   public:
    explicit Nested(Parser& parser) : depth_(parser.nesting_) {
      if (++depth_ > maxNesting) parser.fail("The statement is nested too deeply");
    }
    ~Nested() { --depth_; }

   private:
    int& depth_;
  };

  // The count runs through the whole statement and is never reset. Chains grow in a loop, where
  // Nested doesn't see them, yet each link makes the tree one level deeper for whoever walks it.
  void countChained() {
    if (++chained_ > maxChained) fail("The statement has too many terms");
  }

  bool isReserved() const {
    return token().type == Token::Type::Word &&
           std::ranges::any_of(reservedWords, [this](std::string_view word) { return isNext(word); });
  }
  // Leaving out reserved words keeps them from being read as an alias: in "a LEFT JOIN b" the LEFT
  // is not a second name for a.
  bool isName() const {
    return token().type == Token::Type::Name || (token().type == Token::Type::Word && !isReserved());
  }

  std::string name() {
    if (!isName()) fail("A name is missing");
    return tokens_[next_++].text;
  }

  // Queries

  std::shared_ptr<const Query> query() {
    Query query;
    Crosstab crosstab;
    // TRANSFORM stands before the SELECT and PIVOT behind it, so the crosstab is gathered on both
    // sides and handed to the first part at the end.
    const bool isCrosstab = accept("TRANSFORM");
    if (isCrosstab) {
      crosstab.value = expression();
      if (accept("AS")) name();  // the columns take their names from the pivot
    }
    query.parts.push_back({select()});
    while (accept("UNION")) {
      // The flag belongs to the part behind this UNION, not to the one before it.
      const bool keepsDoubles = accept("ALL");
      query.parts.push_back({select(), keepsDoubles});
    }
    // The order is read after the last UNION and so applies to the query as a whole.
    if (accept("ORDER")) {
      expect("BY");
      do {
        query.order.push_back({expression()});
        query.order.back().isDescending = accept("DESC");
        if (!query.order.back().isDescending) accept("ASC");
      } while (accept(","));
    }
    if (isCrosstab) {
      expect("PIVOT");
      // Reading stops before operators that bind no more strongly than a comparison; otherwise the
      // IN of the pivot would be taken as a test on the expression.
      crosstab.pivot = expression(Comparison);
      expect("IN");
      crosstab.names = list();
      query.parts.front().select.crosstab = std::move(crosstab);
    }
    return std::make_shared<const Query>(std::move(query));
  }

  Select select() {
    Select select;
    expect("SELECT");
    if (accept("DISTINCT")) {
      select.distinct = Select::Distinct::Values;
    } else if (accept("DISTINCTROW")) {
      select.distinct = Select::Distinct::Records;
    }
    if (accept("TOP")) {
      if (token().type != Token::Type::Number) fail("TOP needs a number");
      select.top = tokens_[next_++].text;
    }
    do select.results.push_back(result());
    while (accept(","));
    if (accept("FROM")) select.from = sources();
    if (accept("WHERE")) select.where = expression();
    if (accept("GROUP")) {
      expect("BY");
      do select.groups.push_back(expression());
      while (accept(","));
    }
    if (accept("HAVING")) select.having = expression();
    return select;
  }

  Result result() {
    Result result;
    if (isNext("*")) {
      result.expression = allColumns();
    } else {
      // A qualified "t.*" comes this way too and is read by column. An alias needs its AS here,
      // unlike that of a table.
      result.expression = expression();
      if (accept("AS")) result.alias = name();
    }
    return result;
  }

  // FROM

  Source sources() {
    // Joins are read before commas, so "a, b INNER JOIN c" puts a beside the join of b and c.
    Source left = join();
    while (accept(",")) left = joined(std::move(left), join(), false);
    return left;
  }

  Source join() {
    Source left = source();
    for (;;) {
      const bool isLeft = isNext("LEFT"), isRight = isNext("RIGHT");
      if (!isLeft && !isRight && !isNext("INNER")) return left;
      ++next_;
      expect("JOIN");
      Source right = source();
      // "a RIGHT JOIN b" is stored as b LEFT JOIN a, so an outer join in the tree keeps the rows
      // of its first side.
      if (isRight) std::swap(left, right);
      left = joined(std::move(left), std::move(right), isLeft || isRight);
      expect("ON");
      left.condition = expression();
    }
  }

  // The result so far becomes the first side of the new join: "a, b, c" gives ((a, b), c).
  Source joined(Source left, Source right, bool outer) {
    countChained();
    Source source;
    source.position = left.position;
    source.joined.push_back(std::move(left));
    source.joined.push_back(std::move(right));
    source.outer = outer;
    return source;
  }

  Source source() {
    const Nested nested(*this);
    Source source;
    source.position = token().position;
    if (accept("(")) {
      // Brackets around anything but a query only group tables. Such a group takes no alias and
      // gets the position of what it begins with.
      if (!isNext("SELECT")) {
        source = sources();
        expect(")");
        return source;
      }
      source.query = query();
      expect(")");
    } else {
      source.table = name();
    }
    if (accept("AS") || isName()) source.alias = name();
    return source;
  }

  // Expressions

  /// Everything that binds more strongly than what stands before it.
  Expression expression(Strength before = None) {
    const Nested nested(*this);
    Expression left = operand();
    for (;;) {
      const auto* found =
          std::ranges::find_if(operators, [this](const auto& known) { return isNext(known.first); });
      // Stopping at equal strength groups from the left: in 1 - 2 - 3 the right side of the first
      // minus ends at the second one, which gives (1 - 2) - 3. By the same rule 2 ^ 3 ^ 2 is (2 ^
      // 3) ^ 2 = 64.
      if (found == std::end(operators) || found->second <= before) return left;
      if (left.type == Type::Operator) countChained();
      const std::size_t position = left.position;
      if (found->second == Comparison) {
        const bool negated = accept("NOT");
        left = comparison(std::move(left));
        // "a NOT IN (1)" becomes a NOT around the IN, the same tree as for NOT a IN (1).
        if (negated) left = operation("NOT", position, std::move(left));
      } else {
        ++next_;
        left = operation(found->first, position, std::move(left), expression(found->second));
      }
    }
  }

  Expression comparison(Expression left) {
    const std::size_t position = left.position;
    if (accept("IS")) {
      const bool negated = accept("NOT");
      expect("NULL");
      return operation(negated ? "IS NOT NULL" : "IS NULL", position, std::move(left));
    }
    if (accept("IN")) {
      // The tested value is the first operand and the list follows it.
      Expression result = operation("IN", position, std::move(left));
      if (token().type == Token::Type::Parameter) {
        // A parameter without brackets stands for the whole list and gets a type of its own, to
        // tell it from a single value.
        result.operands.push_back({Type::List, tokens_[next_++].text, position});
      } else {
        std::ranges::move(list(), std::back_inserter(result.operands));
      }
      return result;
    }
    if (accept("BETWEEN")) {
      // Both bounds stop before an AND, which binds less strongly. In "a BETWEEN 1 AND 5 AND b"
      // the first AND parts the bounds and the second is left to the caller.
      Expression low = expression(Comparison);
      expect("AND");
      return operation("BETWEEN", position, std::move(left), std::move(low), expression(Comparison));
    }
    for (const char* sign : {"=", "<>", "<=", ">=", "<", ">", "LIKE"}) {
      if (accept(sign)) return operation(sign, position, std::move(left), expression(Comparison));
    }
    // Reached only behind a NOT, since otherwise expression has already seen one of the operators
    // above.
    fail("IN, LIKE or BETWEEN is missing after NOT");
  }

  template <class... Operands>
  static Expression operation(std::string_view sign, std::size_t position, Operands... operands) {
    Expression result{Type::Operator, std::string(sign), position};
    (result.operands.push_back(std::move(operands)), ...);
    return result;
  }

  /// The values of IN, or the query that finds them.
  std::vector<Expression> list() {
    // Both callers have just taken the IN, so it is the token before this one.
    const std::size_t position = tokens_[next_ - 1].position;
    expect("(");
    if (isNext(")")) refuse("No value between the brackets of IN", text_, position);
    return values();
  }

  /// Values up to the closing bracket; a query needs no brackets of its own.
  std::vector<Expression> values() {
    std::vector<Expression> values;
    // The opening bracket must be taken already. An empty list is fine for a call without
    // arguments; list refuses it for IN beforehand.
    if (accept(")")) return values;
    do {
      values.push_back(isNext("SELECT") ? subquery() : isNext("*") ? allColumns() : expression());
    } while (accept(","));
    expect(")");
    return values;
  }

  Expression subquery() {
    Expression result{Type::Subquery, "", token().position};
    result.query = query();
    return result;
  }

  Expression allColumns() {
    Expression result{Type::Column, "*", token().position};
    expect("*");
    return result;
  }

  Expression operand() {
    // The reference stays valid while the index moves, because the tokens don't change after the
    // constructor.
    const Token& first = token();
    const std::size_t position = first.position;
    const auto literal = [&](Type type) {
      ++next_;
      return Expression{type, first.text, position};
    };
    switch (first.type) {
      case Token::Type::Number:
        return literal(first.isDate ? Type::Date : Type::Number);
      case Token::Type::Text:
        return literal(Type::Text);
      case Token::Type::Parameter:
        return literal(Type::Parameter);
      case Token::Type::Name:
        return column();
      default:
        break;
    }
    if (accept("(")) {
      // The brackets leave no node behind; the shape of the tree alone keeps the grouping.
      Expression inner = isNext("SELECT") ? subquery() : expression();
      expect(")");
      return inner;
    }
    // A power binds more strongly than the sign, a product less: -2 ^ 2 is -(2 ^ 2), but -2 * 3 is
    // (-2) * 3. The single operand tells this minus from a subtraction.
    if (accept("-")) return operation("-", position, expression(Sign));
    if (accept("+")) return expression(Sign);
    // The operand goes on through a comparison and ends before AND: NOT a = 1 AND b is (NOT a = 1)
    // AND b.
    if (accept("NOT")) return operation("NOT", position, expression(Not));
    if (accept("NULL")) return {Type::Null, "", position};
    if (accept("TRUE")) return {Type::Truth, "TRUE", position};
    if (accept("FALSE")) return {Type::Truth, "FALSE", position};
    if (accept("EXISTS")) {
      expect("(");
      Expression result = operation("EXISTS", position, subquery());
      expect(")");
      return result;
    }
    const bool isCall = first.type == Token::Type::Word && isNext("(", 1);
    // LEFT and RIGHT are reserved for joins but are functions as well, which the bracket behind
    // them shows.
    if (isCall && (!isReserved() || isNext("LEFT") || isNext("RIGHT"))) return call();
    if (!isName()) fail("A value is missing");
    return column();
  }

  Expression call() {
    Expression result{Type::Call, tokens_[next_].text, tokens_[next_].position};
    // findFunction compares exactly with names in capitals, so "Left" has to become "LEFT".
    for (char& letter : result.text) letter = letter >= 'a' && letter <= 'z' ? letter - 0x20 : letter;
    next_ += 2;
    result.operands = values();
    return result;
  }

  Expression column() {
    const std::size_t position = token().position;
    Expression result{Type::Column, name(), position};
    if (accept(".")) {
      // What was read as the column turns out to be its table once a dot follows: "t.a" ends with
      // qualifier t and text a.
      result.qualifier = std::move(result.text);
      result.text = accept("*") ? "*" : name();
    }
    return result;
  }

  const std::string_view text_;
  const std::vector<Token> tokens_;
  std::size_t next_ = 0;
  int nesting_ = 0, chained_ = 0;
};

}  // namespace

Statement parse(std::string_view statement) {
  return Parser(statement).statement();
}

}  // namespace vmreport::sql
