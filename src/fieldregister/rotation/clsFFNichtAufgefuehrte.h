/*
 * Lists the crops of one level 5 code and sums their shares by crop number instead of by a code of
 * the structure. No limits are passed on, so this group yields counts but no verdicts.
 */
#pragma once

#include "fieldregister/rotation/clsFFKulturanteile.h"
#include "refdata/CropNumbers.h"

namespace vmreport {

/// Arable crops that no other group lists. Their kinds go by crop number.
class clsFFNichtAufgefuehrte : public clsFFKulturanteile {
 public:
  explicit clsFFNichtAufgefuehrte(Farm farm = {})
      : clsFFKulturanteile(std::move(farm),
                           {.level5 = Kulturgruppe::NichtAufgefuehrte,
                            .nameSize = 100,
                            .titles = {{"NichtAufgefuehrteKulturenTitel", 5}},
                            .codes = {{"KulturNr", Kind::Long}},
                            .hasShare = true},
                           {Kulturnummer::UebrigeMitBeitraegen, Kulturnummer::UebrigeOhneBeitraege}) {}

  // Only the two crop numbers given to the constructor are kinds; any other listed crop counts for
  // 0 and adds nothing to the group's totals.
  double AnzahlKulturen(std::int32_t KulturNr) const { return countOf({KulturNr}); }

 protected:
  // The number is written into the row because the rotation check reads it back to ask for the
  // count.
  bool add(const Crop& crop, Recordset& row) override {
    row["KulturNr"] = crop.number;
    addShare(crop.number, crop.share);
    return true;
  }
};

}  // namespace vmreport
