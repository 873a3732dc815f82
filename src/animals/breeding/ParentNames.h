#pragma once

#include "animals/records/clsvmTier.h"
#include "platform/Memo.h"

namespace vmreport {

/// How the lists call a dam or a sire, of the farm or from outside. Each is read once; an unknown one has
/// empty texts.
class ParentNames {
 public:
  explicit ParentNames(Farm farm) : animals_(std::move(farm)) {}

  struct Names {
    std::string earTag, name;
    /// "CH-120.1234.5678.9 Bella"
    std::string both() const { return earTag.empty() ? "" : earTag + " " + name; }
  };
  const Names& of(const std::string& id) {
    return known_.get(id, [&] { return Names{animals_.LandcodeTierNr(id), animals_.TierName(id)}; });
  }

 private:
  clsvmTier animals_;
  Memo<std::string, Names> known_;
};

}  // namespace vmreport
