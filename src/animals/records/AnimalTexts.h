#pragma once

#include <tuple>

#include "animals/records/Movement.h"
#include "animals/records/clsvmTier.h"
#include "platform/Memo.h"
#include "refdata/CodeTable.h"

namespace vmreport {

/// The texts that the lists of the animal register repeat in row after row, in the farm's year and language.
/// Each is read once; a code without a text gives the empty one.
class AnimalTexts : public CodeTable {
 public:
  explicit AnimalTexts(const Farm& farm) : CodeTable(farm), farm_(farm) {}

  /// A category that lacks only its translation stands by its number.
  const std::string& category(std::int32_t category);
  const std::string& sex(std::int32_t sex) { return text(Codefamilie::Tiergeschlechter, sex); }
  const std::string& breed(std::int32_t breed, std::int32_t category);
  /// A kind of entry when animals only come, else a kind of exit: weighings and counts stand there too.
  const std::string& kind(const Movement& movement);
  const std::string& reason(const Movement& movement) {
    return text(Codefamilie::Ausgangsgruende, movement.reason);
  }
  /// "CH-120.1234.5678.9", of a row with LandCode and TierNr.
  std::string earTag(const Recordset& animal);

  const std::string& group(std::int32_t number);

  struct Parent {
    std::string earTag, name;

    /// "CH-120.1234.5678.9 Bella"
    std::string both() const { return earTag.empty() ? "" : earTag + " " + name; }
  };
  /// A dam or a sire, of the farm or from outside. An unknown one has empty texts.
  const Parent& parent(const std::string& id);

  struct Age {
    Value number, unit;
  };
  /// In weeks up to the third month after that of the birth, then in months. Null without a birth date.
  Age age(const Value& born, Date day);

 private:
  Farm farm_;
  clsvmTier animals_{farm_};
  Memo<std::int32_t, std::string> categories_, groups_;
  Memo<std::string, Parent> parents_;
  Memo<std::int32_t, Codefamilie> breedFamilies_;
};

}  // namespace vmreport
