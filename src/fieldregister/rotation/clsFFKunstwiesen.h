/*
 * Binds the count of a whole group to the leys of the crop structure: their shares are summed and
 * counted under the special rule for leys.
 */
#pragma once

#include "fieldregister/rotation/clsFFGruppenzahl.h"

namespace vmreport {

/// Temporary leys.
class clsFFKunstwiesen : public clsFFGruppenzahl {
 public:
  explicit clsFFKunstwiesen(Farm farm = {})
      : clsFFGruppenzahl(
            std::move(farm),
            {.element = Kulturgruppe::Kunstwiesen, .titles = {{"KunstwiesenTitel", 4}}, .hasShare = true},
            clsFFAnzahlKulturen::Kunstwiesen) {}
};

}  // namespace vmreport
