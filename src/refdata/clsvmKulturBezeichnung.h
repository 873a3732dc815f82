#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The names of the crops.
class clsvmKulturBezeichnung : public FarmReader {
 public:
  using FarmReader::FarmReader;

  std::string Kulturbezeichnung(std::int32_t crop) const;
};

}  // namespace vmreport
