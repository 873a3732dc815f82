#pragma once

#include <cstdint>

namespace vmreport {

class clsLedrova;

/// The type of a farm, by what its land bears and which animals it keeps: 11 to 16 are crop farms, 21 to 44
/// livestock farms, 51 to 57 combined ones. From 2019 on the codes are 1500 higher.
class clsvmBetriebstyp {
 public:
  /// The figures are those of the export's own year; the year given here only chooses the rules. With
  /// bSpezialbetriebe, farms of special crops and of pigs or poultry are told apart further. 0 without an
  /// export, and when a figure is beyond all bounds.
  std::int16_t Betriebstyp(clsLedrova* objLedrova, std::int16_t nBetriebsjahr,
                           bool bSpezialbetriebe = false) const;
};

}  // namespace vmreport
