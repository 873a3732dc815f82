#include "export/QueryTemplate.h"

#include "export/ExportTraps.h"
#include "platform/System.h"
#include "platform/Text.h"
#include "platform/forms/User.h"

namespace vmreport {

namespace {

constexpr int malformedRange = 255;
const std::string productVersion = "gnKveProgrammversion()";

bool mentions(const std::string& text, const std::string& word) {
  return lowerCase(text).find(lowerCase(word)) != text.npos;
}

/// Where the pieces of a text's first range stand, in characters from 1; 0 for what isn't there.
struct Range {
  int lower = 0, between = 0, upper = 0, andWord = 0, lowerQuote = 0, upperQuote = 0;

  explicit Range(const std::string& text) {
    const std::string letters = toAnsi(lowerCase(text));  // a byte for each character
    const auto position = [](std::size_t offset) { return static_cast<int>(offset + 1); };
    lower = position(letters.find("$t"));
    if (!lower) return;
    between = position(letters.rfind("between", lower - 1));
    lowerQuote = position(letters.find('\'', lower));
    upper = position(letters.find("$t", lower));
    if (!upper) return;
    andWord = position(letters.rfind("and", upper - 1));
    upperQuote = position(letters.find('\'', upper));
  }

  /// Each bound follows its word after a quote and at most two blanks, and has so many characters after "$T".
  bool isWellFormed(int digits) const {
    const auto follows = [](int bound, int word, int wordLength) {
      const int gap = bound - word - wordLength;
      return gap >= 1 && gap <= 3;
    };
    return upper > lower && follows(lower, between, 7) && follows(upper, andWord, 3) &&
           lowerQuote - lower == 2 + digits && upperQuote - upper == 2 + digits;
  }

  std::string positions() const {
    std::string lines = "p  = " + toText(lower) + lineBreak;
    int number = 0;
    for (const int position : {lower, between, upper, andWord, lowerQuote, upperQuote})
      lines += "p" + toText(++number) + " = " + toText(position) + lineBreak;
    return lines;
  }
};

}  // namespace

bool QueryTemplate::hasValue() const {
  return !mentions(text_, "gnProgrammversion()");
}

void QueryTemplate::fill(const std::string& feature, Bounds bounds, const Values& values) {
  if (mentions(text_, productVersion)) {
    const float version = toSingle(applicationSetting(values.application, "Program", "Version", "0"));
    text_ = replaceAll(text_, productVersion, toText(version));
  }
  while (markNextRange(feature, bounds)) {
  }
  const std::pair<const char*, std::string> marks[] = {{"$1", toText(values.year)},
                                                       {"$2", toText(values.language)},
                                                       {"$K", values.costCentreLetter},
                                                       {"§T", values.costUnitLetter},
                                                       {"#", "_"}};
  for (const auto& [mark, value] : marks) text_ = replaceAll(text_, mark, value);
}

/// Turns the two "$T" of the first range into "§T"; false when there is none left.
bool QueryTemplate::markNextRange(const std::string& feature, Bounds bounds) {
  const Range range(text_);
  if (!range.lower) return false;
  if (!range.isWellFormed(bounds == Bounds::FourDigits ? 4 : 3)) {
    MsgBox(range.positions() + lineBreak + text_ + paragraph + "ABBRECHEN !!!    CANCEL !!!",
           Message::Critical, feature + " - NOT WELL-FORMED");
    throw Error(malformedRange, "A range of cost units is not well-formed");
  }
  const auto put = [&](int position, int replaced, const char* piece) {
    text_ = left(text_, position - 1) + piece + mid(text_, position + replaced);
  };
  put(range.lower, 2, "§T");
  put(range.upper, 2, "§T");
  if (bounds == Bounds::ThreeDigitsWidened) {
    put(range.upperQuote, 0, "9");
    put(range.lowerQuote, 0, "0");
  }
  return true;
}

}  // namespace vmreport
