#pragma once

#include "export/Extraction.h"

namespace vmreport {

// The quantities by which the accounts divide costs and returns: so much per hectare, per livestock unit, per
// working day. Each is four features: what it is, its value, its unit and its decimals.

/// Those of the whole farm, whose area in ares is given.
void ExtractBezugsgroessen(Extraction&, const Value& farmArea);
/// Those of each cost centre and cost unit, whose number is their index.
void ExtractDivisorenKonten(Extraction&);

}  // namespace vmreport
