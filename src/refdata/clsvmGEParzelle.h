#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// Name and area of a parcel.
class clsvmGEParzelle : public FarmReader {
 public:
  using FarmReader::FarmReader;

  std::string ParzellenBezeichnung(const std::string& parcel) const;
  double ParzellenFlaeche(const std::string& parcel) const;  ///< hectares
};

}  // namespace vmreport
