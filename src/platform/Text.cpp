#include "platform/Text.h"

#include <array>
#include <bit>
#include <charconv>
#include <utility>

#include "platform/Value.h"

namespace vmreport {
namespace {

/// Stands for a byte that is no UTF-8, added to it: damaged texts are kept as they are.
constexpr char32_t damaged = 0x110000;

bool startsCharacter(char byte) {
  return (byte & 0xC0) != 0x80;
}

/// The character at the position, which moves behind it.
char32_t nextCharacter(std::string_view text, std::size_t& position) {
  const unsigned char first = text[position++];
  const int length = std::countl_one(first);  // in bytes; 0 for ASCII
  if (length == 0) return first;
  if (length == 1 || length > 4) return damaged + first;
  char32_t character = first & (0x7F >> length);
  std::size_t next = position;
  for (int i = 1; i < length; ++i, ++next) {
    if (next == text.size() || startsCharacter(text[next])) return damaged + first;
    character = character << 6 | (text[next] & 0x3F);
  }
  position = next;
  return character;
}

void append(std::string& text, char32_t character) {
  if (character < 0x80 || character >= damaged) {
    text += static_cast<char>(character);
    return;
  }
  const int more = character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
  text += static_cast<char>(0xFF00 >> (more + 1) | character >> (6 * more));
  for (int i = more; i-- > 0;) text += static_cast<char>(0x80 | (character >> (6 * i) & 0x3F));
}

/// The lower case of a Latin letter.
char32_t lower(char32_t character) {
  const auto isIn = [&](char32_t first, char32_t last) { return character >= first && character <= last; };
  if (character < 0x80) return isIn('A', 'Z') ? character + 0x20 : character;
  if (isIn(U'À', U'Þ') && character != U'×') return character + 0x20;
  if (character == U'Ÿ') return U'ÿ';
  if (isIn(U'Ĺ', U'ň') || isIn(U'Ź', U'ž')) return character + (character & 1);        // capitals are odd
  if (isIn(U'Ā', U'į') || isIn(U'Ĵ', U'ķ') || isIn(U'Ŋ', U'ŷ')) return character | 1;  // capitals are even
  return character;
}

/// The base letters of "à" to "ſ".
constexpr std::string_view baseLetters =
    "aaaaaaaceeeeiiiidnooooo/ouuuuyty"
    "aaaaaaccccccccddddeeeeeeeeeegggg"
    "gggghhhhiiiiiiiiiiiijjkkklllllll"
    "lllnnnnnnnnnoooooooorrrrrrssssss"
    "ssttttttuuuuuuuuuuuuwwyyyzzzzzzs";
static_assert(baseLetters.size() == U'ſ' - U'à' + 1);

/// The text as a dictionary sorts it: "Grösse", "Größe" and "grosse" are all "grosse".
std::string withoutAccents(std::string_view text) {
  std::string result;
  for (std::size_t position = 0; position < text.size();) {
    const char32_t character = lower(nextCharacter(text, position));
    if (character == U'ß') {
      result += "ss";
    } else if (character == U'æ') {
      result += "ae";
    } else if (character == U'œ') {
      result += "oe";
    } else if (character >= U'à' && character <= U'ſ') {
      result += baseLetters[character - U'à'];
    } else {
      append(result, character);
    }
  }
  return result;
}

/// The place of each byte in the order: signs, digits, letters without regard to case, then all beyond ASCII.
constexpr auto places = [] {
  std::array<unsigned char, 256> result{};
  unsigned char place = 0;
  const auto add = [&](std::string_view bytes) {
    for (unsigned char byte : bytes) result[byte] = place++;
  };
  for (char control = 0; control < ' '; ++control) add({&control, 1});
  add(" _-,;:!?.'\"()[]{}@*/\\&#%`^+<=>|~$\x7F");
  add("0123456789");
  add("abcdefghijklmnopqrstuvwxyz");
  for (int letter = 'A'; letter <= 'Z'; ++letter) result[letter] = result[letter + 0x20];
  for (int byte = 0x80; byte <= 0xFF; ++byte) result[byte] = byte;
  return result;
}();

/// The places where two texts first differ; -1 is the end of a text.
std::pair<int, int> firstDifference(std::string_view a, std::string_view b) {
  const auto place = [](char byte) { return places[static_cast<unsigned char>(byte)]; };
  std::size_t i = 0;
  while (i < a.size() && i < b.size() && place(a[i]) == place(b[i])) ++i;
  return {i < a.size() ? place(a[i]) : -1, i < b.size() ? place(b[i]) : -1};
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

/// Reads the number that a text begins with, if any, and returns the text behind it.
std::string_view readNumber(std::string_view text, double& number) {
  const std::size_t digit = text.find_first_not_of("+-.");
  if (digit == std::string_view::npos || text[digit] < '0' || text[digit] > '9') return text;  // no "inf"
  const std::size_t sign = text.starts_with('+') && !text.starts_with("+-");
  const auto [rest, error] = std::from_chars(text.data() + sign, text.data() + text.size(), number);
  return error == std::errc() ? text.substr(rest - text.data()) : text;
}

/// Windows-1252 from 0x80 to 0x9F; its other bytes are the characters' own numbers.
constexpr std::u32string_view ansiSigns =
    U"€\x81‚ƒ„…†‡ˆ‰Š‹Œ\x8DŽ\x8F"
    U"\x90‘’“”•–—˜™š›œ\x9DžŸ";
static_assert(ansiSigns.size() == 0x20);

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
  for (std::size_t position = 0; position < text.size();)
    append(result, lower(nextCharacter(text, position)));
  return result;
}

std::vector<std::string> split(std::string_view text, std::string_view separator) {
  std::vector<std::string> parts;
  for (std::size_t end; !separator.empty() && (end = text.find(separator)) != text.npos;) {
    parts.emplace_back(text.substr(0, end));
    text.remove_prefix(end + separator.size());
  }
  parts.emplace_back(text);
  return parts;
}

std::string replaceAll(std::string_view text, std::string_view what, std::string_view with) {
  std::string result;
  for (std::size_t end; !what.empty() && (end = text.find(what)) != text.npos;) {
    result.append(text.substr(0, end)).append(with);
    text.remove_prefix(end + what.size());
  }
  return result.append(text);
}

double leadingNumber(std::string_view text) {
  std::string digits;
  for (char c : text) {
    if (c != ' ' && c != '\t' && c != '\n') digits += c;
  }
  double number = 0;
  readNumber(digits, number);
  return number;
}

std::optional<double> parseNumber(std::string_view text) {
  const std::string_view digits = withoutBlanks(text);
  double number = 0;
  if (digits.empty() || !readNumber(digits, number).empty()) return std::nullopt;
  return number;
}

std::weak_ordering compareText(std::string_view a, std::string_view b) {
  const auto [left, right] = firstDifference(a, b);
  if (left < 0x80 && right < 0x80) return left <=> right;
  const auto [baseLeft, baseRight] = firstDifference(withoutAccents(a), withoutAccents(b));
  if (baseLeft != baseRight) return baseLeft <=> baseRight;
  return lowerCase(a) <=> lowerCase(b);
}

bool sameName(std::string_view a, std::string_view b) {
  // Both cases of a letter take the same number of bytes.
  return a.size() == b.size() && compareText(a, b) == 0;
}

std::string fromAnsi(std::string_view bytes) {
  std::string text;
  for (unsigned char byte : bytes) append(text, byte >= 0x80 && byte < 0xA0 ? ansiSigns[byte - 0x80] : byte);
  return text;
}

std::string toAnsi(std::string_view text) {
  std::string bytes;
  for (std::size_t position = 0; position < text.size();) {
    const char32_t character = nextCharacter(text, position);
    const std::size_t sign = ansiSigns.find(character);
    if (sign != ansiSigns.npos) {
      bytes += static_cast<char>(0x80 + sign);
    } else {
      bytes += character < 0x100 ? static_cast<char>(character) : '?';
    }
  }
  return bytes;
}

}  // namespace vmreport
