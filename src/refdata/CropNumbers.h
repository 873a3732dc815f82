#pragma once

#include <cstdint>

namespace vmreport {

/// The crops that a rule knows by their number in the catalogue.
struct Kulturnummer {
  enum : std::int32_t {
    // On arable land
    Buntbrache = 49,
    Rotationsbrache = 50,
    SaumAufAckerflaeche = 269,
    UebrigeMitBeitraegen = 306,  ///< other open arable land, with direct payments
    UebrigeOhneBeitraege = 307,
    Bluehstreifen = 311,
    Schweineweide = 312,

    // Grassland
    ExtensiveWiese = 138,
    WenigIntensiveWiese = 141,
    Dauerweide = 143,
    ExtensiveWeide = 144,
    Waldweide = 145,
    Streueflaeche = 146,
    Uferwiese = 237,
    ExtensiveHeuwiese = 244,  ///< in the summering area, as the next
    WenigIntensiveHeuwiese = 245,
    RegionaleBiodiversitaetsflaeche = 249,
  };
};

}  // namespace vmreport
