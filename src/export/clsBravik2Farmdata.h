#pragma once

#include <cstdint>
#include <string>

namespace vmreport {

/// The export to the data pool in one call, for the bookkeeping program.
class clsBravik2Farmdata {
 public:
  /// Opens both databases and has the year's feature file transmitted unattended. Returns a
  /// clsLedrova2015::Result, which is Failed when the export could not begin.
  std::int32_t Export2Ledrova(std::int32_t lOffice, std::int32_t lMandanten, std::int32_t lErntejahr,
                              std::int32_t lSprache, const std::string& sKVEDBPath,
                              const std::string& sSharedDBPath, const std::string& sTransmitterPath,
                              const std::string& sLedrovaUsername, const std::string& sLedrovaPassword) const;
};

}  // namespace vmreport
