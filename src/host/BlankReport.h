#pragma once

#include "platform/Report.h"

namespace vmreport {

/// A report with every parameter field that one of the templates has.
inline Report blankReport() {
  Report report;
  for (const char* name :
       {"Ort", "Strasse", "Betriebsjahr", "DuengeplanDatum", "Beratername", "Telefon", "Email", "Auflage",
        "GMFVersion", "BeginDate", "EndDate", "ReferenceDate", "Sortierkriterium", "Titel", "ProductTyp"}) {
    report.ParameterFields.emplace_back(name);
  }
  return report;
}

}  // namespace vmreport
