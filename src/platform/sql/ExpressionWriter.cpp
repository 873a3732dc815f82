/*
 * Turns a parsed expression into SQLite text by walking its tree. Each step returns a Written,
 * which carries the text together with what its surroundings must know, such as its kind, whether
 * it needs brackets and which tables it reads. condition() is the hub that sends operators, calls
 * and subqueries to their own methods; these come back to it or to value(), which turns SQLite's 1
 * into the language's -1. The scope is only read, and filter_ is the one state that changes.
 */
#include "platform/sql/ExpressionWriter.h"

#include <algorithm>
#include <utility>

#include "platform/Text.h"
#include "platform/sql/Functions.h"
#include "platform/sql/QueryWriter.h"

namespace vmreport::sql {
namespace {

using Type = Expression::Type;

// Depends on the order of the enumerators: a new kind placed between Boolean and Date counts as a
// number, and one placed before Long as whole.
bool isNumber(Kind kind) {
  return kind >= Kind::Boolean && kind <= Kind::Date;
}
bool isWhole(Kind kind) {
  return kind >= Kind::Boolean && kind <= Kind::Long;
}

bool canBeText(const Written& written) {
  return written.kind == Kind::Text || written.kind == Kind::Empty;
}

std::string bracketed(const Written& operand) {
  return operand.isCompound ? '(' + operand.text + ')' : operand.text;
}

/// An expression made of others reads what they read.
Written compose(std::string text, Kind kind, const std::vector<Written>& parts) {
  // isKey, isStored and isNeverNull are not passed on, since a computed value is no longer the
  // column itself and may be missing.
  Written result{std::move(text), kind};
  for (const Written& part : parts) {
    result.isAggregate |= part.isAggregate;
    result.tables |= part.tables;
    if (!result.single) result.single = part.single;
  }
  return result;
}

Written truth(std::string text, const std::vector<Written>& parts) {
  Written result = compose(std::move(text), Kind::Boolean, parts);
  result.isCompound = result.isTruth = true;
  return result;
}

/// How texts are compared. For being equal to a key, SQLite's own NOCASE gives the same answer as the
/// language, and it is the order of the key's index. Numbers get no collation, which would keep them from
/// their indexes.
const char* collation(const Written& left, const std::string& sign, const std::vector<Written>& others) {
  const auto holdsNumbers = [](const Written& side) { return isNumber(side.kind); };
  if (holdsNumbers(left) || std::ranges::all_of(others, holdsNumbers)) return "";
  // A key compared by "=" with a text gets NOCASE; the same key compared by "<" gets LANGUAGE.
  const bool hasKey = left.isKey || std::ranges::all_of(others, &Written::isKey);
  return hasKey && (sign == "=" || sign == "<>" || sign == "IN") ? " COLLATE NOCASE" : " COLLATE LANGUAGE";
}

/// The left side of a comparison. SQLite converts between numbers and texts only for the sake of a column;
/// where there is none, the left side says what it is.
std::string leftSide(const Written& left, const std::string& sign, const std::vector<Written>& others) {
  std::string text = bracketed(left);
  const auto isOtherKind = [&left](const Written& other) {
    return !other.isStored && (other.kind == Kind::Empty || isNumber(other.kind) != isNumber(left.kind));
  };
  // For the literal 5 and a computed side of unknown kind this writes CAST(5 AS NUMERIC), whose
  // affinity SQLite then applies to the other side. A left side of unknown kind stays as it is.
  if (!left.isStored && left.kind != Kind::Empty && std::ranges::any_of(others, isOtherKind)) {
    text = "CAST(" + text + (isNumber(left.kind) ? " AS NUMERIC)" : " AS TEXT)");
  }
  return text + collation(left, sign, others);
}

/// IN with a short list. SQLite fills a table with the list at each run of the statement; comparing is
/// quicker.
std::string equalsAny(const std::string& left, const std::vector<Written>& values) {
  // The values 1 and 2 give (x = 1 OR x = 2). The first value opens the bracket, so there must be
  // at least one.
  std::string text;
  for (const Written& value : values) text += (text.empty() ? "(" : " OR ") + left + " = " + bracketed(value);
  return text + ')';
}

/// "x = NULL" asks whether x is missing, and true is whatever is not 0.
bool isTested(const Expression& side) {
  return side.type == Type::Null || side.type == Type::Truth;
}
const char* test(const Expression& literal, bool isEqual) {
  if (literal.type == Type::Null) return isEqual ? " IS NULL" : " IS NOT NULL";
  // x = TRUE and x <> FALSE become x <> 0, the other two pairings x = 0. So 1 and -1 both pass as
  // true.
  return isEqual == (literal.text == "TRUE") ? " <> 0" : " = 0";
}

/// As the "&" operator reads it: nothing for Null, a date as a date.
std::string asText(const Written& operand) {
  if (operand.isNeverNull) return operand.text;
  const bool isPlain = operand.kind == Kind::Text || isWhole(operand.kind);
  const std::string kind = std::to_string(static_cast<int>(operand.kind));
  return "ifnull(" + (isPlain ? operand.text : "CSTR(" + operand.text + ", " + kind + ')') + ", '')";
}

std::string quotedText(std::string_view text) {
  return '\'' + replaceAll(text, "'", "''") + '\'';
}

/// As arithmetic reads it. SQLite would take a text that is no number for 0.
Written asNumber(Written operand) {
  // A compound other than a text counts as calculated already, even if its kind is Empty: the sum
  // of two values of unknown kind gets no second CDBL around it.
  const bool isComputed = operand.isCompound && operand.kind != Kind::Text;
  if (!canBeText(operand) || isComputed) return operand;
  return compose("CDBL(" + operand.text + ')', operand.kind == Kind::Text ? Kind::Double : Kind::Empty,
                 {operand});
}

/// Two operands and their sign. A row of terms stays flat, since SQLite reads only a few dozen nested
/// brackets.
Written chained(const Written& left, const std::string& sign, const Written& right, std::string_view chain,
                Kind kind) {
  // a - b - c needs no brackets, because its left part carries the same chain. A compound right
  // part keeps them, as a - (b - c) is something else.
  const std::string first = left.chain == chain ? left.text : bracketed(left);
  Written result = compose(first + ' ' + sign + ' ' + bracketed(right), kind, {left, right});
  result.chain = chain;
  return result;
}

std::string asWhole(const Written& operand) {
  // SQLite drops the fraction only if both sides are whole: 7 / 2 gives 3, but 7.0 / 2 gives 3.5.
  return isWhole(operand.kind) ? bracketed(operand) : "CLNG(" + operand.text + ')';
}

Written calculated(const Written& left, const std::string& sign, const Written& right) {
  if (sign == "^") return compose("pow(" + left.text + ", " + right.text + ')', Kind::Double, {left, right});
  if (sign == "\\" || sign == "MOD") {
    return compose(asWhole(left) + (sign == "MOD" ? " % " : " / ") + asWhole(right), Kind::Long,
                   {left, right});
  }
  // The factor 1.0 forces a division with a fraction: 7 / 2 is written 7 * 1.0 / 2 and gives 3.5.
  if (sign == "/") return chained(left, "* 1.0 /", right, "*", Kind::Double);
  Kind kind = commonKind(left.kind, right.kind);
  if (isWhole(kind)) {
    // The result of two Integers may outgrow their kind: 9999 * 9999 is 99980001.
    kind = Kind::Long;
  } else if (kind == Kind::Single || (kind == Kind::Date && left.kind == right.kind)) {
    kind = Kind::Double;  // the days between two dates
  }
  return chained(left, sign, right, sign == "*" ? "*" : "+", kind);
}

Kind numberKind(const std::string& digits) {
  // Goes by length and not by value: 9999 is an Integer, 10000 a Long, 1234567890 a Double.
  if (digits.find_first_of(".eE") != std::string::npos || digits.size() > 9) return Kind::Double;
  return digits.size() < 5 ? Kind::Integer : Kind::Long;
}

}  // namespace

Kind commonKind(Kind a, Kind b) {
  if (a == b || b == Kind::Null) return a;
  if (a == Kind::Null) return b;
  if (!isNumber(a) || !isNumber(b)) return Kind::Empty;
  // The later enumerator counts as the wider kind unless it would lose digits: Integer with Single
  // stays Single, Long with Single becomes Double.
  const auto [lower, higher] = std::minmax(a, b);
  const bool losesDigits =
      (higher == Kind::Currency && !isWhole(lower)) || (higher == Kind::Single && lower == Kind::Long);
  return losesDigits ? Kind::Double : higher;
}

Written ExpressionWriter::condition(const Expression& expression) {
  Written result;
  switch (expression.type) {
    case Type::Null:
      return {"NULL", Kind::Null};
    case Type::Truth:
      // -1 serves as a condition and as a value alike, so isTruth is not set and value() leaves it
      // alone.
      return {expression.text == "TRUE" ? "-1" : "0", Kind::Boolean};
    case Type::Number:
      return {expression.text, numberKind(expression.text)};
    case Type::Date:
      return {expression.text, Kind::Date};
    case Type::Text:
      result = {quotedText(expression.text), Kind::Text};
      result.isNeverNull = true;
      break;
    case Type::Parameter:
      return {expression.text};
    case Type::List:
      // The list arrives as one JSON array, whatever its length. The unary plus makes an
      // expression of the column, so that it has no column affinity.
      return {"(SELECT +value FROM json_each(" + expression.text + "))"};
    case Type::Column:
      result = scope_.find(expression);
      break;
    case Type::Operator:
      result = operation(expression);
      break;
    case Type::Call:
      result = call(expression);
      break;
    case Type::Subquery:
      return subquery(expression, true);
  }
  // A text found among the groups has one value per group, so nothing in it counts as single any
  // more. The match is literal: if a + b is grouped, b + a is not found.
  if (result.single && std::ranges::find(scope_.groups, result.text) != scope_.groups.end()) {
    result.single = nullptr;
  }
  return result;
}

Written ExpressionWriter::value(const Expression& expression) {
  Written result = condition(expression);
  // 1 becomes -1, while 0 and NULL stay what they are. isCompound remains set, as the minus needs
  // brackets in a larger expression too.
  if (result.isTruth) result.text = "-(" + result.text + ')';
  result.isTruth = false;
  return result;
}

Written ExpressionWriter::value(const Expression& expression, const std::string& condition) {
  // aggregate() appends this to each aggregate it writes, so in SUM(x) / COUNT(*) both are
  // filtered. It must be empty again before the next unfiltered value.
  filter_ = " FILTER (WHERE " + condition + ')';
  Written result = value(expression);
  filter_.clear();
  return result;
}

std::string ExpressionWriter::ordered(const Written& written) {
  return canBeText(written) ? bracketed(written) + " COLLATE LANGUAGE" : written.text;
}

Written ExpressionWriter::operation(const Expression& expression) {
  const std::string& sign = expression.text;
  const std::vector<Expression>& operands = expression.operands;
  if (sign == "AND" || sign == "OR") {
    std::vector<Written> parts;
    for (const Expression& operand : operands) {
      parts.push_back(condition(operand));
      // AND binds tighter than OR, so an OR below it needs brackets. Everything else stays flat,
      // which saves nesting depth.
      if (sign == "AND" && operand.is(Type::Operator, "OR")) parts.back().text = bracketed(parts.back());
    }
    return truth(parts[0].text + ' ' + sign + ' ' + parts[1].text, parts);
  }
  if (sign == "NOT") {
    const Written operand = condition(operands[0]);
    return truth("NOT (" + operand.text + ')', {operand});
  }
  if (sign == "EXISTS") return truth("EXISTS " + subquery(operands[0], false).text, {});
  if (sign == "IS NULL" || sign == "IS NOT NULL") {
    const Written operand = value(operands[0]);
    return truth(bracketed(operand) + ' ' + sign, {operand});
  }
  const bool isArithmetic = sign.find_first_of("+-*/\\^&") == 0 || sign == "MOD";
  return isArithmetic ? arithmetic(expression) : comparison(expression);
}

Written ExpressionWriter::comparison(const Expression& expression) {
  const std::string& sign = expression.text;
  const std::vector<Expression>& operands = expression.operands;
  const auto tested = std::ranges::find_if(operands, isTested);
  if (tested != operands.end() && (sign == "=" || sign == "<>")) {
    // The comparison serves as an index: if the literal is operand 0, the other is operand 1, and
    // NULL = x becomes x IS NULL.
    const Written other = condition(operands[tested == operands.begin()]);
    return truth(bracketed(other) + test(*tested, sign == "="), {other});
  }
  const Written left = value(operands[0]);
  std::vector<Written> others;
  std::string list;
  for (std::size_t i = 1; i < operands.size(); ++i) {
    const Expression& operand = operands[i];
    const bool isQuery = operand.type == Type::Subquery;
    // IN searches the whole result, so the order of its rows does not matter; the other signs
    // compare with the first row.
    others.push_back(isQuery ? subquery(operand, sign != "IN") : value(operand));
    append(list, others.back().text);
  }
  std::string text;
  if (sign == "LIKE") {
    text = bracketed(left) + " LIKE " + bracketed(others[0]);
  } else if (sign == "BETWEEN") {
    text = leftSide(left, sign, others) + " BETWEEN " + bracketed(others[0]) + " AND " + bracketed(others[1]);
  } else if (sign == "IN" && operands[1].type != Type::Subquery && operands[1].type != Type::List) {
    const bool isShort = left.isStored && others.size() <= 10;
    text = isShort ? equalsAny(leftSide(left, sign, others), others)
                   : leftSide(left, sign, others) + " IN (" + list + ')';
  } else {
    text = leftSide(left, sign, others) + ' ' + sign + ' ' + bracketed(others[0]);
  }
  // Added only now: the cast, the collation and the count above look at the right side alone,
  // whereas the result reads all operands.
  others.push_back(left);
  return truth(std::move(text), others);
}

Written ExpressionWriter::arithmetic(const Expression& expression) {
  const std::string& sign = expression.text;
  const Written left = value(expression.operands[0]);
  Written result;
  if (expression.operands.size() == 1) {
    const Written number = asNumber(left);
    result = compose('-' + bracketed(number), number.kind, {number});
  } else if (const Written right = value(expression.operands[1]); sign == "&") {
    result = compose(asText(left) + " || " + asText(right), Kind::Text, {left, right});
    result.isNeverNull = true;
  } else if (sign == "+" && commonKind(left.kind, right.kind) == Kind::Text) {
    // Unlike "&", this gives NULL when either side is NULL. A text and a number do not come here:
    // '3' + 4 becomes CDBL('3') + 4.
    result = chained(left, "||", right, "||", Kind::Text);
  } else {
    result = calculated(asNumber(left), sign, asNumber(right));
  }
  result.isCompound = true;
  return result;
}

void ExpressionWriter::checkCount(const Expression& call, int least, int most) const {
  const int count = static_cast<int>(call.operands.size());
  if (count >= least && count <= most) return;
  const std::string wanted = std::to_string(count < least ? least : most);
  scope_.job.fail(call.text + (count < least ? " takes at least " : " takes at most ") + wanted + " values",
                  call.position);
}

Written ExpressionWriter::call(const Expression& expression) {
  const std::string& name = expression.text;
  const std::vector<Expression>& operands = expression.operands;
  for (const char* known : {"SUM", "AVG", "MIN", "MAX", "COUNT", "FIRST", "LAST"}) {
    if (name == known) return aggregate(expression);
  }
  if (name == "IIF") {
    checkCount(expression, 3, 3);
    const std::vector<Written> parts = {condition(operands[0]), value(operands[1]), value(operands[2])};
    return compose("iif(" + parts[0].text + ", " + parts[1].text + ", " + parts[2].text + ')',
                   commonKind(parts[1].kind, parts[2].kind), parts);
  }
  if (name == "ISNULL" || name == "ISEMPTY") {
    checkCount(expression, 1, 1);
    const Written operand = value(operands[0]);
    // The operand vanishes from the text but is still written, so an unknown function in it is
    // reported and its tables count.
    if (name == "ISEMPTY") return compose("0", Kind::Boolean, {operand});  // only variables can be empty
    return truth(bracketed(operand) + " IS NULL", {operand});
  }
  std::vector<Written> parts;
  std::string values;
  for (const Expression& operand : operands) {
    parts.push_back(value(operand));
    append(values, parts.back().text);
  }
  if (name == "NZ") {
    checkCount(expression, 1, 2);
    // NZ(x) becomes ifnull(x, 0) for a number; for any other kind, even an unknown one, the empty
    // text steps in.
    if (parts.size() == 1) parts.push_back({isNumber(parts[0].kind) ? "0" : "''", parts[0].kind});
    return compose("ifnull(" + parts[0].text + ", " + parts[1].text + ')',
                   commonKind(parts[0].kind, parts[1].kind), parts);
  }
  const Function* function = findFunction(name);
  // fail() must not return, as function is read right after it.
  if (!function) scope_.job.fail("Unknown function \"" + name + '"', expression.position);
  checkCount(expression, function->least, function->most);
  // This line and the next read the first value, so a function that needs the kind, or has Empty
  // as its own, must require at least one.
  if (function->needsKind) append(values, std::to_string(static_cast<int>(parts[0].kind)));
  const Kind kind = function->kind == Kind::Empty ? parts[0].kind : function->kind;
  return compose(quotedName(name) + '(' + values + ')', kind, parts);
}

Written ExpressionWriter::aggregate(const Expression& expression) {
  checkCount(expression, 1, 1);
  const std::string& name = expression.text;
  const Expression& operand = expression.operands[0];
  const bool countsRows = operand.is(Type::Column, "*") && name == "COUNT";
  Written inner = countsRows ? Written{"*"} : value(operand);
  if (name == "SUM" || name == "AVG") inner = asNumber(std::move(inner));
  // Starts afresh instead of using compose(), so that a column inside the aggregate does not count
  // as single outside it.
  Written result{name + '(' + (countsRows ? "*" : ordered(inner)), inner.kind};
  if (name == "FIRST" || name == "LAST") {
    for (const ScopeTable& table : scope_.tables) {
      // FIRST and LAST get the row's place in each table as further arguments, to tell which row
      // came first.
      if (!table.place.empty()) result.text += ", " + table.place;
    }
  } else if (name == "COUNT") {
    result.kind = Kind::Long;
  } else if (name == "AVG" || (name == "SUM" && inner.kind != Kind::Currency)) {
    result.kind = Kind::Double;
  }
  result.text += ')' + filter_;
  result.isAggregate = true;
  return result;
}

Written ExpressionWriter::subquery(const Expression& expression, bool inOrder) {
  // With this scope as its outer one, the subquery can use the columns around it. Its first column
  // gives the kind, so there must be one.
  const Translation query = writeQuery(*expression.query, scope_.job, &scope_, inOrder);
  Written result{'(' + query.text + ')', query.columns[0].kind};
  result.isKey = query.columns[0].isKey;
  return result;
}

}  // namespace vmreport::sql
