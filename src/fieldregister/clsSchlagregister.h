#pragma once

#include <string>

#include "frame/ReportDriver.h"
#include "platform/Value.h"

namespace vmreport {

/// Prepares the reports of the field register. Each report is a line of the table in PrepareReport; its Fill
/// member, in a file of that name, writes the report's rows.
class clsSchlagregister : public ReportDriver {
 public:
  bool PrepareReport(Report& report, const std::string& name) override;

 private:
  static bool FillFruchtfolge(const std::string& Betriebsjahr, Byte SollIst);
  static bool FillFruchtfolgerapport(const std::string& AuswahlJahre, const std::string& AuswahlParzellen,
                                     Byte SollIst);
  static bool FillOELNoeklAusgleich(const std::string& Betriebsjahr, Byte SollIst);
  static bool FillBodenbedeckung(const std::string& Betriebsjahr, Byte SollIst);
};

}  // namespace vmreport
