#pragma once

#include <cstdint>

#include "platform/Value.h"

namespace vmreport {

/// The fattening evaluation of a category, or of one of its groups (a number above 0). False without any row.
bool FillMasttiere(Date dBegin, Date dEnd, std::int32_t lTierkategorie, std::int32_t lTierGruppeNr);

}  // namespace vmreport
