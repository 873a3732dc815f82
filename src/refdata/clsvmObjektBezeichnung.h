#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// What kind of object a farm object is, in the user's language.
class clsvmObjektBezeichnung : public FarmReader {
 public:
  using FarmReader::FarmReader;

  std::string Bezeichnung(const std::string& object) const;
};

}  // namespace vmreport
