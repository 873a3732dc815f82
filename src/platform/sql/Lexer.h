#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace vmreport::sql {

/// The smallest pieces of a statement.
struct Token {
  enum class Type {
    End,
    Word,       ///< a name or a keyword, as written
    Name,       ///< a name in square brackets, never a keyword
    Number,     ///< also a date: its day number
    Text,       ///< without its quotes
    Parameter,  ///< ":name", or "?" with its number behind it
    Sign,
  };
  Type type = Type::End;
  std::string text;
  std::size_t position = 0;  ///< where it begins in the statement
  bool isDate = false;
};

/// The pieces of a statement; the last one is an End.
std::vector<Token> tokenize(std::string_view statement);

/// Refuses a statement: says what is wrong and quotes the place.
[[noreturn]] void refuse(const std::string& problem, std::string_view statement, std::size_t position);

}  // namespace vmreport::sql
