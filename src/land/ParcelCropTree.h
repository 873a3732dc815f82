#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "platform/forms/Controls.h"

namespace vmreport {

/// The control in which the farmer chooses parcel crops: the parcels by name, each with its crops below it.
/// Previous crops belong to the year before and are not offered.
class ParcelCropTree : public TreeView {
 public:
  using TreeView::TreeView;

  /// Shows the parcels of a plan variant, all ticked. Year 0 stands for the component's farm year.
  void fill(std::int16_t year, std::int32_t variant);

  /// The keys of all ticked parcels, then those of all ticked crops.
  std::vector<std::string> tickedIds() const;
  /// The same without the parcels that have crops.
  std::vector<std::string> tickedLeafIds() const;
};

}  // namespace vmreport
