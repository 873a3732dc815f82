#pragma once

#include <cstdint>

#include "platform/Value.h"

namespace vmreport {

/// The weighings of a category's single animals beside its reference curve. For rearing cattle,
/// lAufzuchtMonate 0, 1 or 2 chooses the curve of 24, 30 or 36 months. False without any weighing.
bool FillMastauswertungEinzeltiere(Date dBegin, Date dEnd, std::int32_t lTierkategorie,
                                   std::int32_t lTierGruppeNr, std::int32_t lAufzuchtMonate);

}  // namespace vmreport
