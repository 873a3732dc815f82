#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The use of the land in a year and plan variant, sorted into the groups of the farm-data form. Errors are
/// left to the caller's trap.
class clsE50Flaechennutzung : public FarmReader {
 public:
  using FarmReader::FarmReader;

  enum class RowGroup : std::int32_t {
    MainCrops = 1,        ///< below the headings of their groups
    OtherLand = 2,        ///< land of the farm that bears none of its crops
    AdditionalCrops = 3,  ///< catch and second crops, whose land is counted already
    Blank = 4,            ///< lines to fill in by hand
  };
  /// The group of the crop structure that stands for RowGroup::OtherLand.
  static constexpr std::int32_t groupOfOtherLand = 6;

  /// The crops on the parcels, by their kind and number, without the previous crops. One of a kind that the
  /// form does not know is in no group.
  Recordset crops() const;
  /// The parts of plots that others have for half of the year at least.
  Recordset cededLand() const;
};

}  // namespace vmreport
