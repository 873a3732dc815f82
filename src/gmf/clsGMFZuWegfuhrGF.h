#pragma once

#include "nutrientbalance/crops/RoughageBalance.h"

namespace vmreport {

/// The roughage balance of the forage test, which tells the forage of meadows and pastures from other
/// roughage and from the by-products of food processing. A product of none of these kinds is only listed.
class clsGMFZuWegfuhrGF : public RoughageBalance {
 public:
  explicit clsGMFZuWegfuhrGF(Farm farm = {})
      : RoughageBalance(std::move(farm), {{"GMFZuWegfuhrGruppierungsCode", Kind::Long}}) {}

  void Berechnen();

  double GesamtTSWegfuhrWiesenWeidefutter() const { return totals_.meadowSold; }
  double GesamtTSWegfuhrUebrigesGF() const { return totals_.otherSold; }
  double GesamtTSausserhalbFF() const { return totals_.fromArableLand; }
  double GesamtTSZufuhrWiesenWeidefutter() const { return totals_.meadowBought; }
  double GesamtTSZufuhrUebrigesGF() const { return totals_.otherBought; }
  double GesamtZufuhrNebenprodukteVerarbeitungLebensmittel() const { return totals_.byProducts; }

 private:
  struct Totals {
    double meadowSold = 0, otherSold = 0, fromArableLand = 0, meadowBought = 0, otherBought = 0,
           byProducts = 0;
  };
  double& totalOf(const Movement& movement);

  Totals totals_;
};

}  // namespace vmreport
