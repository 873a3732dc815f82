#include "platform/Text.h"

#include <array>
#include <charconv>
#include <cmath>

#include "platform/Value.h"

namespace vmreport {
namespace {

bool isAscii(char byte) {
  return static_cast<unsigned char>(byte) < 0x80;
}
bool startsCharacter(char byte) {
  return (static_cast<unsigned char>(byte) & 0xC0) != 0x80;
}

/// The character at the position, which moves behind it. A byte that is no UTF-8 counts as one character
/// beyond all others, so that damaged texts still have an order.
char32_t nextCharacter(std::string_view text, std::size_t& position) {
  const auto byte = [&](std::size_t offset) { return static_cast<unsigned char>(text[position + offset]); };
  const unsigned char first = byte(0);
  const std::size_t length = first < 0x80   ? 1
                             : first < 0xC2 ? 0
                             : first < 0xE0 ? 2
                             : first < 0xF0 ? 3
                             : first < 0xF5 ? 4
                                            : 0;
  char32_t character = length < 2 ? first : first & (0x7F >> length);
  bool valid = length > 0 && position + length <= text.size();
  for (std::size_t i = 1; valid && i < length; ++i) {
    valid = !startsCharacter(text[position + i]);
    character = character << 6 | (byte(i) & 0x3F);
  }
  position += valid ? length : 1;
  return valid ? character : 0x110000 + first;
}

void append(std::string& text, char32_t character) {
  if (character < 0x80) {
    text += static_cast<char>(character);
  } else if (character < 0x800) {
    text += static_cast<char>(0xC0 | character >> 6);
    text += static_cast<char>(0x80 | (character & 0x3F));
  } else {
    text += static_cast<char>(0xE0 | character >> 12);
    text += static_cast<char>(0x80 | (character >> 6 & 0x3F));
    text += static_cast<char>(0x80 | (character & 0x3F));
  }
}

/// The lower case of a Latin letter. Both cases take the same number of bytes.
char32_t lower(char32_t character) {
  if (character < 0x80) return character >= 'A' && character <= 'Z' ? character + 0x20 : character;
  if (character >= U'À' && character <= U'Þ' && character != U'×') return character + 0x20;
  if (character == U'Ÿ') return U'ÿ';
  const bool evenCapitals =
      (character >= U'Ā' && character <= U'ķ' && character != U'İ' && character != U'ı') ||
      (character >= U'Ŋ' && character <= U'ŷ');
  const bool oddCapitals =
      (character >= U'Ĺ' && character <= U'ň') || (character >= U'Ź' && character <= U'ž');
  if (evenCapitals) return character | 1;
  if (oddCapitals) return character + (character & 1);
  return character;
}

/// The base letters of "à" to "ſ" in the order of their codes; a blank where there is none.
constexpr std::string_view baseLetters =
    "aaaaaaaceeeeiiiidnooooo ouuuuyty"
    "aaaaaaccccccccddddeeeeeeeeeegggg"
    "gggghhhhiiiiiiiiiiiijjkkklllllll"
    "lllnnnnnnnnnoooooooorrrrrrssssss"
    "ssttttttuuuuuuuuuuuuwwyyyzzzzzzs";
static_assert(baseLetters.size() == U'ſ' - U'à' + 1);

/// The place of each ASCII character in the order: signs, digits, letters without regard to case.
constexpr auto asciiOrder = [] {
  std::array<unsigned char, 128> order{};
  unsigned char place = 0;
  for (unsigned char c = 0; c < ' '; ++c) order[c] = place++;
  for (char c : std::string_view(" _-,;:!?.'\"()[]{}@*/\\&#%`^+<=>|~$\x7F"
                                 "0123456789")) {
    order[static_cast<unsigned char>(c)] = place++;
  }
  for (char c = 'a'; c <= 'z'; ++c) order[c] = order[c - 0x20] = place++;
  return order;
}();

/// Walks a text letter by letter as a dictionary reads it: "ß" is "ss", "œ" is "oe", "æ" is "ae".
class Letters {
 public:
  explicit Letters(std::string_view text) : text_(text) {}

  bool next() {
    if (second_) {
      place = asciiOrder[second_];
      second_ = 0;
      return true;
    }
    if (position_ == text_.size()) return false;
    character = lower(nextCharacter(text_, position_));
    if (character < 0x80) {
      place = asciiOrder[character];
    } else if (character == U'ß') {
      expand('s', 's');
    } else if (character == U'œ') {
      expand('o', 'e');
    } else if (character == U'æ') {
      expand('a', 'e');
    } else if (character >= U'à' && character <= U'ſ' && character != U'÷') {
      place = asciiOrder[baseLetters[character - U'à']];
    } else {
      place = character;
    }
    return true;
  }

  char32_t place = 0;      ///< of the base letter in the order
  char32_t character = 0;  ///< in lower case, with its accent

 private:
  void expand(unsigned char first, unsigned char second) {
    place = asciiOrder[first];
    second_ = second;
  }

  std::string_view text_;
  std::size_t position_ = 0;
  unsigned char second_ = 0;
};

std::weak_ordering compareLetters(std::string_view a, std::string_view b) {
  std::weak_ordering accents = std::weak_ordering::equivalent;
  for (Letters left(a), right(b);;) {
    const bool more = left.next();
    if (more != right.next()) return more ? std::weak_ordering::greater : std::weak_ordering::less;
    if (!more) return accents;
    if (left.place != right.place) return left.place <=> right.place;
    if (accents == 0) accents = left.character <=> right.character;
  }
}

/// Where the character with this number (from 0) begins; the end when the text is shorter.
std::size_t offsetOf(std::string_view text, std::size_t character) {
  std::size_t offset = 0;
  while (offset < text.size() && (!startsCharacter(text[offset]) || character-- > 0)) ++offset;
  return offset;
}

std::string_view withoutBlanks(std::string_view text) {
  const std::size_t first = text.find_first_not_of(' ');
  return first == std::string_view::npos ? "" : text.substr(first, text.find_last_not_of(' ') - first + 1);
}

/// Reads the number at the beginning of a text; returns the text behind it, all of it when there is none.
std::string_view readNumber(std::string_view text, double& number) {
  const char* begin = text.data();
  const char* const end = begin + text.size();
  if (text.size() > 1 && text[0] == '+' && text[1] != '-') ++begin;
  const std::size_t digit = text.find_first_not_of("+-.");
  if (digit == std::string_view::npos || text[digit] < '0' || text[digit] > '9')
    return text;  // no "inf", no "nan"
  const auto [rest, error] = std::from_chars(begin, end, number);
  if (error == std::errc::invalid_argument) return text;
  if (error == std::errc::result_out_of_range) {
    throw Error(Error::Overflow, '"' + std::string(text) + "\" is beyond the range of numbers");
  }
  return {rest, static_cast<std::size_t>(end - rest)};
}

constexpr std::u32string_view ansiSpecials =
    U"€\x81‚ƒ„…†‡ˆ‰Š‹Œ\x8DŽ\x8F\x90‘’“”•–—˜™š›œ\x9DžŸ";  // 0x80 to 0x9F; all others have their Unicode number
static_assert(ansiSpecials.size() == 32);

}  // namespace

std::size_t textLength(std::string_view text) {
  std::size_t length = 0;
  for (char byte : text) length += startsCharacter(byte);
  return length;
}

std::string mid(std::string_view text, std::size_t position, std::size_t length) {
  if (position == 0) throw Error(Error::InvalidArgument, "Positions in a text start at 1");
  const std::string_view rest = text.substr(offsetOf(text, position - 1));
  return std::string(rest.substr(0, offsetOf(rest, length)));
}

std::string left(std::string_view text, std::size_t length) {
  return mid(text, 1, length);
}

std::string right(std::string_view text, std::size_t length) {
  const std::size_t all = textLength(text);
  return mid(text, all > length ? all - length + 1 : 1);
}

std::string trim(std::string_view text) {
  return std::string(withoutBlanks(text));
}

std::string lowerCase(std::string_view text) {
  std::string result;
  result.reserve(text.size());
  for (std::size_t position = 0; position < text.size();) {
    const std::size_t start = position;
    const char32_t character = nextCharacter(text, position);
    if (const char32_t small = lower(character); small != character) {
      append(result, small);
    } else {
      result += text.substr(start, position - start);
    }
  }
  return result;
}

std::vector<std::string> split(std::string_view text, std::string_view separator) {
  std::vector<std::string> parts;
  for (std::size_t end; (end = text.find(separator)) != std::string_view::npos;) {
    parts.emplace_back(text.substr(0, end));
    text.remove_prefix(end + separator.size());
  }
  parts.emplace_back(text);
  return parts;
}

std::string replaceAll(std::string_view text, std::string_view what, std::string_view with) {
  std::string result;
  for (std::size_t end; (end = text.find(what)) != std::string_view::npos;) {
    result.append(text.substr(0, end)).append(with);
    text.remove_prefix(end + what.size());
  }
  return result.append(text);
}

double leadingNumber(std::string_view text) {
  double number = 0;
  readNumber(withoutBlanks(text), number);
  return number;
}

std::optional<double> parseNumber(std::string_view text) {
  double number = 0;
  const std::string_view digits = withoutBlanks(text);
  if (digits.empty() || !readNumber(digits, number).empty()) return std::nullopt;
  return number;
}

std::weak_ordering compareText(std::string_view a, std::string_view b) {
  const std::size_t common = std::min(a.size(), b.size());
  for (std::size_t i = 0; i < common; ++i) {
    if (!isAscii(a[i]) || !isAscii(b[i])) return compareLetters(a.substr(i), b.substr(i));
    const auto order = asciiOrder[a[i]] <=> asciiOrder[b[i]];
    if (order != 0) return order;
  }
  return a.size() <=> b.size();
}

bool sameName(std::string_view a, std::string_view b) {
  if (a.size() != b.size()) return false;  // both cases of a letter take the same number of bytes
  for (std::size_t i = 0, j = 0; i < a.size();) {
    if (lower(nextCharacter(a, i)) != lower(nextCharacter(b, j))) return false;
  }
  return true;
}

std::string fromAnsi(std::string_view bytes) {
  std::string text;
  for (unsigned char byte : bytes)
    append(text, byte >= 0x80 && byte < 0xA0 ? ansiSpecials[byte - 0x80] : byte);
  return text;
}

std::string toAnsi(std::string_view text) {
  std::string bytes;
  for (std::size_t position = 0; position < text.size();) {
    const char32_t character = nextCharacter(text, position);
    const std::size_t special = ansiSpecials.find(character);
    if (special != std::u32string_view::npos) {
      bytes += static_cast<char>(0x80 + special);
    } else {
      bytes += character < 0x100 ? static_cast<char>(character) : '?';
    }
  }
  return bytes;
}

}  // namespace vmreport
