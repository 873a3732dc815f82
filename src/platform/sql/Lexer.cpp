/*
 * Cuts a statement into tokens in one pass from left to right. The first one or two characters
 * decide what a token is; a helper then finds its end and moves the shared position past it, so
 * the next token begins where the last one stopped. A list ends with an End token, on which the
 * parser relies to stop. Whatever can't be read is refused with an exception, so there is no
 * partial result.
 */
#include "platform/sql/Lexer.h"

#include <charconv>
#include <cstdio>
#include <utility>

#include "platform/Dates.h"
#include "platform/Text.h"

namespace vmreport::sql {
namespace {

constexpr std::string_view digits = "0123456789";
constexpr std::string_view signs = "<>=().,*/+-\\^&;";

bool beginsName(char byte) {
  // The bit turns ASCII capitals into small letters, 'A' (0x41) into 'a' (0x61). Bytes from 0x80
  // belong to UTF-8 characters beyond ASCII and count as letters.
  const auto letter = static_cast<unsigned char>(byte | 0x20);
  return (letter >= 'a' && letter <= 'z') || byte == '_' || static_cast<unsigned char>(byte) >= 0x80;
}

class Lexer {
 public:
  explicit Lexer(std::string_view statement) : statement_(statement) {}

  std::vector<Token> tokens() {
    std::vector<Token> tokens;
    do {
      // Blanks at the end give npos, which min turns into the size, where next returns the End
      // token.
      position_ = std::min(statement_.find_first_not_of(" \t\r\n", position_), statement_.size());
      const std::size_t begin = position_;
      tokens.push_back(next());
      tokens.back().position = begin;
    } while (tokens.back().type != Token::Type::End);
    return tokens;
  }

 private:
  Token next() {
    if (position_ == statement_.size()) return {};
    const char first = statement_[position_];
    // At the end a blank stands in for the second character, so a lone ":" begins no parameter and
    // is refused below.
    const char second = position_ + 1 < statement_.size() ? statement_[position_ + 1] : ' ';
    if (beginsName(first)) return {Token::Type::Word, take(nameEnd(position_))};
    if (first == ':' && beginsName(second)) return {Token::Type::Parameter, take(nameEnd(position_ + 1))};
    if (isDigit(first) || (first == '.' && isDigit(second))) return {Token::Type::Number, take(numberEnd())};
    if (first == '\'' || first == '"') return {Token::Type::Text, quoted(first)};
    if (first == '[') return {Token::Type::Name, quoted(']')};
    if (first == '#') return date();
    if (first == '?') {
      ++position_;
      return {Token::Type::Parameter, '?' + std::to_string(++parameters_)};
    }
    if (signs.find(first) == std::string_view::npos) refuse("Unexpected character", statement_, position_);
    const bool pair = (first == '<' && (second == '=' || second == '>')) || (first == '>' && second == '=');
    return {Token::Type::Sign, take(position_ + (pair ? 2 : 1))};
  }

  static bool isDigit(char byte) { return byte >= '0' && byte <= '9'; }

  std::string take(std::size_t end) {
    const std::size_t begin = std::exchange(position_, end);
    return std::string(statement_.substr(begin, end - begin));
  }

  std::size_t nameEnd(std::size_t end) const {
    while (end < statement_.size() && (beginsName(statement_[end]) || isDigit(statement_[end]))) ++end;
    return end;
  }

  std::size_t digitsEnd(std::size_t from) const {
    return std::min(statement_.find_first_not_of(digits, from), statement_.size());
  }

  /// A keyword may follow without a blank ("5AND"): only digits make an exponent of an "E".
  std::size_t numberEnd() const {
    std::size_t end = digitsEnd(position_);
    if (end < statement_.size() && statement_[end] == '.') end = digitsEnd(end + 1);
    if (end < statement_.size() && (statement_[end] | 0x20) == 'e') {
      const std::size_t exponent = statement_.find_first_not_of("+-", end + 1);
      // In "1e-5" the E is at 1 and the digit at 3, which is below 1 + 3. A second sign would put
      // the digit at 4, and npos is larger still, so in both cases the number ends before the E.
      if (exponent < end + 3 && isDigit(statement_[exponent])) return digitsEnd(exponent);
    }
    return end;
  }

  /// The text up to the closing sign, which stands for itself when doubled.
  std::string quoted(char closing) {
    const std::size_t begin = position_++;
    std::string text;
    for (;;) {
      const std::size_t end = statement_.find(closing, position_);
      if (end == std::string_view::npos) {
        refuse("The closing " + std::string(1, closing) + " is missing", statement_, begin);
      }
      text += take(end);
      ++position_;
      // 'it''s' gives "it", then finds a second quote behind the first, adds one and goes on with
      // "s" up to a quote that stands alone.
      if (position_ == statement_.size() || statement_[position_] != closing) return text;
      text += closing;
      ++position_;
    }
  }

  /// #03/05/2026 02:07:09 PM#, the month first.
  Token date() {
    const std::size_t begin = position_;
    const std::string text = quoted('#');
    int month = 0, day = 0, year = 0, hour = 0, minute = 0, second = 0, length = 0;
    char half = ' ';
    // %n notes where the date ends but doesn't count as a part. Three parts are enough when
    // nothing follows the date; otherwise the time must have its seconds, so #03/05/2026 02:07#
    // with five parts is refused.
    const int parts = std::sscanf(text.c_str(), "%2d/%2d/%4d%n %2d:%2d:%2d %cM", &month, &day, &year, &length,
                                  &hour, &minute, &second, &half);
    const bool isComplete = (parts == 3 && length == static_cast<int>(text.size())) || parts >= 6;
    // 2 PM becomes 14 and 12 PM stays 12, while 12 AM becomes 0.
    if (half == 'P' && hour < 12) hour += 12;
    if (half == 'A' && hour == 12) hour = 0;
    const bool isRead = isComplete && year >= 100;
    const Date date = isRead ? makeDate(year, month, day, hour, minute, second) : Date();
    // Month and day must come back from the date as they were written; 02/30 can't, since no month
    // has that day.
    if (!isRead || monthOf(date) != month || dayOf(date) != day) refuse("No valid date", statement_, begin);
    std::string number(32, '\0');  // it has a decimal point in every locale
    // With 17 significant digits the text reads back as the same double, and 32 characters have
    // room for them.
    number.resize(
        std::to_chars(number.data(), number.data() + number.size(), date.day, std::chars_format::general, 17)
            .ptr -
        number.data());
    // The 0 is replaced by tokens, which sets the position of each token.
    return {Token::Type::Number, std::move(number), 0, true};
  }

  const std::string_view statement_;
  std::size_t position_ = 0;
  int parameters_ = 0;
};

}  // namespace

std::vector<Token> tokenize(std::string_view statement) {
  return Lexer(statement).tokens();
}

// The position may equal the size, as that of an End token does, but not exceed it: substr would
// throw an exception of its own.
void refuse(const std::string& problem, std::string_view statement, std::size_t position) {
  constexpr std::size_t shown = 40;
  const std::string_view rest = statement.substr(position);
  if (trim(rest).empty()) throw Error(Error::SyntaxError, problem + " at the end of the statement");
  const std::string place = left(rest, shown) + (textLength(rest) > shown ? "…" : "");
  throw Error(Error::SyntaxError, problem + " at \"" + place + '"');
}

}  // namespace vmreport::sql
