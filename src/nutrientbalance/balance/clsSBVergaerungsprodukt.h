#pragma once

#include "nutrientbalance/balance/SuppliedFertilisers.h"

namespace vmreport {

/// The digestate that the farm takes from biogas plants, one row for each delivery with the contents of its
/// own analysis.
class clsSBVergaerungsprodukt : public SuppliedFertilisers {
 public:
  /// Liquid digestate is measured in cubic metres, solid in tonnes.
  static constexpr Byte Fluessig = 16, Fest = 17;

  explicit clsSBVergaerungsprodukt(Farm farm = {});

  /// One of the two; with any other the products of every unit are listed.
  void ProduktTyp(Byte type) { type_ = type; }

  void Berechnen();
  Recordset CloneRS() const { return result_.Clone(); }

 private:
  bool isOfType(std::int32_t unit) const;

  Byte type_ = 0;
  Recordset result_;
};

}  // namespace vmreport
