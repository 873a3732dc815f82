#pragma once

#include <cstdint>
#include <string>

namespace vmreport {

/// The stored statement that finds a feature's value on a farm, with marks for what differs from run to run:
///
///   $1, $2                       the year and the language
///   $K                           the letter of cost centres
///   BETWEEN '$T4000' AND '$T4999'  a range of cost units, $T their letter; §T is that letter anywhere
///   gnKveProgrammversion()       the version of the accounting product
///   #                            an underscore
class QueryTemplate {
 public:
  /// How the bounds of a range of cost units are written.
  enum class Bounds {
    FourDigits,
    ThreeDigits,
    ThreeDigitsWidened,  ///< 400 to 499 means 4000 to 4999, as the newer chart of accounts counts
  };
  struct Values {
    std::int16_t year, language;
    std::string costCentreLetter, costUnitLetter;
    std::string application;  ///< whose settings hold the version
  };

  explicit QueryTemplate(std::string text = {}) : text_(std::move(text)) {}

  /// Templates that ask for the version of the farm application have no value.
  bool hasValue() const;
  /// Replaces the marks. A malformed range is shown to the user under the feature's code, and throws.
  void fill(const std::string& feature, Bounds, const Values&);
  /// As far as it is filled.
  const std::string& text() const { return text_; }

 private:
  bool markNextRange(const std::string& feature, Bounds);

  std::string text_;
};

}  // namespace vmreport
