/*
 * Keeps the features in a vector and finds them again through a map from code and index to their
 * position.
 */
#include "export/FeatureTable.h"

#include "frame/basMain.h"
#include "platform/Text.h"

namespace vmreport {

void FeatureTable::WertInResultatetabelleSchreiben(const std::string& code, const Value& value,
                                                   const std::string& info, std::int32_t index) {
  std::optional<Currency> amount;
  if (!IstLeer(value)) amount = inColumn(code, [&] { return toCurrency(value); });

  // Codes that differ only in case share a row, which keeps the spelling that came first. A new
  // row's position is the size before it is added.
  const auto [place, isNew] = places_.try_emplace({lowerCase(code), index}, rows_.size());
  if (isNew) rows_.push_back({code, {}, index, {}});
  Feature& feature = rows_[place->second];
  feature.Wert = amount;
  feature.Info = IstLeer(info) ? "" : info;
}

std::int32_t numberInCode(const std::string& code, int item) {
  const std::string text = GetToken(code, item, "_");
  // Only the table has the edition's letter before it: "P100" gives 100.
  return inColumn(code, [&] { return toLong(item == 1 ? mid(text, 2) : text); });
}

bool IstLeer(const Value& value) {
  return value.isText() ? IsEmptyValue(value) : isBlank(value);
}

}  // namespace vmreport
