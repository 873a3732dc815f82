#pragma once

#include "refdata/ProductReader.h"

namespace vmreport {

/// The dry matter of a catalogue product, as a fraction of its fresh weight.
class clsSBTSGehalt : public ProductReader {
 public:
  using ProductReader::ProductReader;

  /// What the farmer recorded; the catalogue's content when that is 0, or when it is asked for.
  double Wert(double recordedPercent, const std::string& product, bool fromCatalogue) const;
};

}  // namespace vmreport
