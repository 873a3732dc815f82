#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The properties that a farm object has through its kind.
class clsvmObjektEigenschaft : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// The unit in which the object's contents are counted (one of the Einheiten).
  std::int32_t Einheit(const std::string& object) const;
  /// Whether the object holds solid manure.
  bool IstMist(const std::string& object) const;
};

}  // namespace vmreport
