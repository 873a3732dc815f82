#pragma once

#include <optional>

#include "refdata/FarmReader.h"

namespace vmreport {

/// The stock of each of the farm's own products at the end of five days: the first of the month 12, 9, 6 and
/// 3 months before the reference day, and that day itself.
class clsSGInventar : public FarmReader {
 public:
  using FarmReader::FarmReader;

  void StichDatum(Date day) { day_ = day; }
  /// Once it is set, only products of this type are listed.
  void ProduktTyp(std::int32_t type) { type_ = type; }

  /// Computes the rows anew: one for each product, in the order of their keys.
  Recordset CloneRS() const;

 private:
  void Berechnen(Recordset& result) const;

  Date day_;
  std::optional<std::int32_t> type_;
};

}  // namespace vmreport
