#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// A group of animals that are recorded together. Number 0 is no group.
class clsvmTierGruppe : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// By the movement that was recorded last, whatever its date; False without any.
  bool IstArchiviert(std::int32_t group) const;
  std::string TierGruppenName(std::int32_t group) const;
};

}  // namespace vmreport
