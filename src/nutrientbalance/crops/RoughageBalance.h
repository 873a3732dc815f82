#pragma once

#include <functional>
#include <vector>

#include "nutrientbalance/crops/FeedRecords.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// How much roughage the farm's own forage land must have yielded: what the animals ate and what was sold,
/// less what came from elsewhere, plus losses. All in decitonnes of dry matter. The nutrient balance and the
/// forage test each sum the movements in their own way.
///
/// Figures are 0 until the movements have been read without error. From then on, reading one that the
/// application knows also leaves it in the property bag.
class RoughageBalance : public FarmReader {
 public:
  /// What the animals eat in the year.
  void A1TSVerzehr(double intake) { intake_ = intake; }
  void Fehlerbereich(float percent) { margin_ = percent; }
  void Krippenverluste(float percent) { losses_ = percent; }

  double NettoFutterTSBedarf() const { return computed_ ? intake_ + netRemoval_ : 0; }
  /// With the losses and the margin that were set here.
  double GFprod() const;
  /// These two take their percentage from the farm record.
  double GFLagerungsKrippenverluste() const;
  double GFFehlerbereich() const;

  /// One row for each movement.
  Recordset CloneRS() const { return result_.Clone(); }

 protected:
  struct Movement {
    enum Way { Sold, Bought, FedFromArableLand };

    Feed feed;
    Way way;
    double quantity;      ///< decitonnes of fresh matter; a sale's is positive too
    double nutrientPoor;  ///< the part of it from unfertilised meadows
    double dryShare;

    double dryMatter() const { return quantity * dryShare; }
  };

  /// A balance's own columns stand after the product's name.
  explicit RoughageBalance(Farm farm, const Columns& further = {});

  /// Lists the movements, purchases and sales first. `count` sums each, may fill further columns of its row,
  /// and tells whether it enters the balance. False after an error.
  bool balance(const std::function<bool(const Movement&, Recordset& row)>& count);
  double published(const char* key, double figure) const;

 private:
  std::vector<Movement> movements() const;

  double intake_ = 0;
  float margin_ = 0, losses_ = 0;
  double netRemoval_ = 0;
  bool computed_ = false;
  Recordset result_;
};

}  // namespace vmreport
