#pragma once

#include <optional>
#include <string>

#include "platform/Value.h"
#include "refdata/Codes.h"
#include "refdata/Nutrients.h"

namespace vmreport {

/// Both kinds of harvest are shown and summed as one.
inline std::int32_t shownType(std::int32_t type) {
  return type == Massnahmentyp::WeitereErnte ? Massnahmentyp::Ernte : type;
}

/// Two texts that share a column. One alone stands without the slash.
inline std::string joined(const std::string& first, const std::string& second) {
  return first.empty() || second.empty() ? first + second : first + " / " + second;
}

/// A product, machine or worker of a field measure, or a measure that has none. What it lacks is empty or 0.
struct MeasureRow {
  std::string measureId;
  std::int32_t type = 0;  ///< a Massnahmentyp; a fertiliser is a fertilisation also where it was sprayed
  std::string typeText, measureName, detailText;
  std::int32_t sequence = 0;  ///< orders the measures of one day
  Date date;
  std::int32_t growthStage = 0;
  double area = 0;         ///< the hectares treated
  double sprayLiquid = 0;  ///< litres a hectare

  std::int32_t kind = 0;  ///< an InhaltCode, or 0
  double quantity = 0, perHectare = 0;
  double price = 0, total = 0;
  std::int32_t waitingPeriod = 0;
  std::optional<std::string> measureRemark, productRemark, workRemark;

  std::string productId, productName, productUnit, protectionType;
  Nutrients nutrients;  ///< the kilograms that a fertiliser brought

  std::string machineId;
  std::string workName, workUnit;  ///< of the machine or the worker
  std::int32_t machineNumber = 0, purchaseYear = 0, purchasePrice = 0;

  bool isFertiliser() const { return type == Massnahmentyp::Duengung && kind == InhaltCode::Produkt; }
};

}  // namespace vmreport
