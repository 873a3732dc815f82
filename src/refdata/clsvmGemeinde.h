#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The municipalities by their number in the federal statistics.
class clsvmGemeinde : public FarmReader {
 public:
  using FarmReader::FarmReader;

  std::string Name(const Value& number) const {
    return lookup<std::string>("SELECT Gemeinde FROM vmGemeinde WHERE BFSNummer = :number AND BFSNummer > 0",
                               {{"number", number}});
  }
};

}  // namespace vmreport
