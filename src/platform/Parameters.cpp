/*
 * Looks up the values of parameters by their marks and carries lists of values in and out of text.
 * listOf() writes a list as JSON to be bound as one parameter, while itemsOf() reads a selection
 * through the SQL lexer and refuses what is neither a number nor a quoted text.
 */
#include "platform/Parameters.h"

#include <array>
#include <cstdio>
#include <string>

#include "platform/Text.h"
#include "platform/sql/Lexer.h"

namespace vmreport {
namespace {

std::string jsonText(const std::string& text) {
  std::string json = "\"";
  for (const char byte : text) {
    // The cast matters where char is signed: bytes of UTF-8 beyond ASCII would be negative and be
    // escaped one by one.
    if (byte == '"' || byte == '\\' || static_cast<unsigned char>(byte) < ' ') {
      std::array<char, 7> escaped;
      std::snprintf(escaped.data(), escaped.size(), "\\u%04x", static_cast<unsigned char>(byte));
      json += escaped.data();
    } else {
      json += byte;
    }
  }
  return json + '"';
}

}  // namespace

Parameters Parameters::over(std::span<const Parameter> standing) const {
  Parameters both = *this;
  // Replaces standing values set by an earlier call. Only the span is copied, so the values must
  // outlive the result.
  both.standing_ = standing;
  return both;
}

const Value& Parameters::operator[](std::string_view mark) const {
  const std::string_view name = mark.substr(1);
  if (mark.front() == '?') {
    std::size_t place = 0;
    for (const char digit : name) place = place * 10 + (digit - '0');
    // "?1" is row_[0]. For place 0 the subtraction wraps to the largest size and fails the test.
    if (place - 1 < row_.size()) return row_[place - 1];
  }
  // The order gives a call's own values precedence over standing ones.
  for (const auto& given : {named_, standing_}) {
    for (const Parameter& parameter : given)
      if (parameter.name == name) return parameter.value;
  }
  throw Error(Error::InvalidArgument, "No value was given for " + std::string(mark));
}

// A list travels as a JSON array, which SQLite reads as a table: one prepared statement serves every length.
Value listOf(const std::vector<Value>& values) {
  std::string json;
  for (const Value& value : values) {
    if (value.isMissing()) continue;
    // Tests what was written, not the index, so a skipped missing value leaves no stray comma.
    if (!json.empty()) json += ',';
    json += value.isText() ? jsonText(value.get<std::string>()) : toText(toDouble(value));
  }
  return '[' + json + ']';
}

std::vector<Value> itemsOf(std::string_view selection) {
  using Type = sql::Token::Type;
  const std::vector<sql::Token> tokens = sql::tokenize(selection);
  auto token = tokens.begin();
  const auto skip = [&](std::string_view sign) {
    const bool found = token->type == Type::Sign && token->text == sign;
    token += found;
    return found;
  };

  std::vector<Value> items;
  while (token->type != Type::End) {
    // An empty selection gives no items, but "1," is refused: after the comma an item has to
    // follow.
    if (!items.empty() && !skip(",")) sql::refuse("A comma is missing", selection, token->position);
    const bool negative = skip("-");
    if (token->type == Type::Number) {
      items.emplace_back(toLong((negative ? -1 : 1) * leadingNumber(token->text)));
    } else if (token->type == Type::Text && !negative) {
      items.emplace_back(token->text);
    } else {
      sql::refuse("A number or a quoted key is missing", selection, token->position);
    }
    ++token;
  }
  return items;
}

}  // namespace vmreport
