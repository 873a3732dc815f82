#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// What the farm records for a whole year.
class clsvmErntejahr : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// Hectares on which manure was spread with low emissions.
  double FlaecheEmissionsminderndeVerfahren() const;
};

}  // namespace vmreport
