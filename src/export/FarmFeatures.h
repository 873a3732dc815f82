#pragma once

#include "export/Extraction.h"

namespace vmreport {

/// The groups in which the trust office compares the farm: four texts and a list of codes.
void ExtractGruppeneinteilung(Extraction&);
/// The people who work on the farm. Each has the same index in all their features.
void ExtractArbeitskraefte(Extraction&);

}  // namespace vmreport
