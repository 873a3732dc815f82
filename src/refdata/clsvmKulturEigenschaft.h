#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The properties of the crops, for example their nutrient contents.
class clsvmKulturEigenschaft : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// The value of the property (a code of a family); 0 when the crop doesn't have it.
  float Gehalt(Codefamilie family, std::int32_t element, std::int32_t crop) const;
};

}  // namespace vmreport
