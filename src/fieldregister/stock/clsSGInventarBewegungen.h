#pragma once

#include <optional>
#include <string>

#include "refdata/PeriodReader.h"

namespace vmreport {

/// The stock movements of a period. Each product that has any begins with the stock with which the period
/// before closed; then comes a row for each entry, with the running stock, value and sums after it.
class clsSGInventarBewegungen : public PeriodReader {
 public:
  using PeriodReader::PeriodReader;

  // Each of these narrows the list once it is set; an empty text does not.
  void ProduktTyp(std::int32_t type) { type_ = type; }
  void ProduktBetriebID(const std::string& product) { product_ = product; }
  void InventarArt(const std::string& kind) { kind_ = kind; }

  /// Computes the rows anew, in the order of the products' keys and by date.
  Recordset CloneRS() const;

 private:
  void Berechnen(Recordset& result) const;

  std::optional<std::int32_t> type_;
  std::string product_, kind_;
};

}  // namespace vmreport
