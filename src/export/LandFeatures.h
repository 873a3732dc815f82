#pragma once

#include "export/Extraction.h"

namespace vmreport {

// The data pool counts areas in ares.

/// Main area, additional area and production of each cost unit, whose number is their index. From 2015 on an
/// area names the crop group that has most of it.
void ExtractKostentraegerFlaechen(Extraction&);
/// The main area of each crop group.
void ExtractKulturflaechen(Extraction&);
/// The land plots, each with its place in the list as index.
void ExtractGrundstuecke(Extraction&);

}  // namespace vmreport
