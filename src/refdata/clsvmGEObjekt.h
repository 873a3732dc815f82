#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The farm's own objects, such as manure stores: one row an object and farm year.
class clsvmGEObjekt : public FarmReader {
 public:
  using FarmReader::FarmReader;

  static constexpr Byte ImBetriebsjahr = 1;
  /// ImBetriebsjahr finds an object only in the farm year, any other value in every year.
  void ZeitRahmen(Byte frame) { timeFrame_ = frame; }

  /// The name that the farmer gave the object.
  std::string Bezeichnung(const std::string& object) const;

 private:
  Byte timeFrame_ = ImBetriebsjahr;
};

}  // namespace vmreport
