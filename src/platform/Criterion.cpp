/*
 * Parses a condition once, when the criterion is built, so that testing a row touches no text. The
 * constructor drives Reader over the tokens of the text and stores alternatives joined by OR, each
 * a list of comparisons joined by AND, with columns resolved to indexes. fits() then looks for one
 * alternative whose comparisons all hold, so rows must have their values in the order of the
 * columns given at construction.
 */
#include "platform/Criterion.h"

#include <algorithm>

#include "platform/Text.h"
#include "platform/sql/Lexer.h"

namespace vmreport {
namespace {

using sql::Token;

class Reader {
 public:
  Reader(std::string_view text, Parameters parameters)
      : text_(text), tokens_(sql::tokenize(text)), token_(tokens_.begin()), parameters_(parameters) {}

  bool atEnd() const { return token_->type == Token::Type::End; }

  bool skip(std::string_view word) {
    const bool found = (token_->type == Token::Type::Word || token_->type == Token::Type::Sign) &&
                       sameName(token_->text, word);
    // Moves on by one token on a match and by none otherwise. The End token is neither Word nor
    // Sign, so it is never stepped over.
    token_ += found;
    return found;
  }

  std::string column() {
    if (token_->type != Token::Type::Word && token_->type != Token::Type::Name) refuse("A column is missing");
    return (token_++)->text;
  }

  std::string sign() {
    static constexpr std::string_view signs[] = {"=", "<>", "<", "<=", ">", ">="};
    if (std::find(std::begin(signs), std::end(signs), token_->text) == std::end(signs)) {
      refuse("A comparison is missing");
    }
    return (token_++)->text;
  }

  // The keywords are tried before the minus sign, so a minus is accepted before a number alone:
  // "-NULL" and "-'a'" are refused.
  Value value() {
    if (skip("NULL")) return Null;
    if (skip("TRUE")) return true;
    if (skip("FALSE")) return false;
    const bool negative = skip("-");
    if (token_->type == Token::Type::Number) {
      const double number = leadingNumber((token_++)->text);
      return negative ? -number : number;
    }
    if (token_->type == Token::Type::Text && !negative) return (token_++)->text;
    if (token_->type == Token::Type::Parameter && !negative) return parameters_[(token_++)->text];
    refuse("A value is missing");
  }

  [[noreturn]] void refuse(const std::string& problem) const {
    sql::refuse(problem, text_, token_->position);
  }

 private:
  std::string_view text_;
  std::vector<Token> tokens_;
  // Points into tokens_ and is initialized from it, so it has to be declared after it.
  std::vector<Token>::const_iterator token_;
  Parameters parameters_;
};

}  // namespace

Criterion::Criterion(std::string_view text, const Columns& columns, Parameters parameters) {
  Reader reader(text, parameters);
  if (reader.atEnd()) return;
  do {
    std::vector<Comparison>& all = alternatives_.emplace_back();
    do {
      const int column = columnIndex(columns, reader.column());
      const std::string sign = reader.sign();
      // The sign is split into the orders it accepts: "<=" sets less and equal, "<>" sets less and
      // greater.
      const auto accepts = [&](char order) { return sign.find(order) != std::string::npos; };
      Value value = reader.value();
      // A number compared with a text column, or the reverse: the column decides.
      const Kind kind = columns[column].kind;
      if (kind != Kind::Empty && value.isText() != (kind == Kind::Text)) value = convert(value, kind);
      all.push_back({column, accepts('<'), accepts('='), accepts('>'), std::move(value)});
    } while (reader.skip("AND"));
  } while (reader.skip("OR"));
  if (!reader.atEnd()) reader.refuse("AND or OR is missing");
}

bool Criterion::Comparison::holds(const Value& field) const {
  // "= NULL" has only equal set and holds for a missing field; "<> NULL" has less and greater set
  // and holds for a present one. "< NULL" has one of the two and holds for neither.
  if (value.isMissing()) return field.isMissing() ? equal : less && greater;
  if (field.isMissing()) return false;
  const auto order = compare(field, value);
  return order < 0 ? less : order > 0 ? greater : equal;
}

// The test for an empty criterion is needed because any_of finds nothing in an empty list, which
// would turn every row away.
bool Criterion::fits(const std::vector<Value>& row) const {
  return isEmpty() || std::any_of(alternatives_.begin(), alternatives_.end(), [&](const auto& all) {
           return std::all_of(all.begin(), all.end(), [&](const Comparison& comparison) {
             return comparison.holds(row[comparison.column]);
           });
         });
}

}  // namespace vmreport
