/*
 * Lists the fallow crops and adds up their shares by crop number. begin() prepares a run, and
 * add() then takes the crops one at a time, noting whether a hem or a flower strip was among them.
 */
#include "fieldregister/rotation/clsFFBrache.h"

namespace vmreport {

clsFFBrache::clsFFBrache(Farm farm)
    : clsFFKulturanteile(
          std::move(farm),
          {.level5 = Kulturgruppe::Brachen,
           .nameSize = 100,
           .titles = {{"BracheTitel", 5}},
           .codes = {{"KulturNr", Kind::Long}},
           .hasShare = true},
          {Kulturnummer::Buntbrache, Kulturnummer::Rotationsbrache, Kulturnummer::SaumAufAckerflaeche,
           Kulturnummer::Bluehstreifen, Kulturnummer::Schweineweide}) {}

void clsFFBrache::begin() {
  clsFFKulturanteile::begin();
  // Otherwise the flags of an earlier run would remain, as add() can set but not clear them.
  hem_ = flowerStrip_ = false;
}

bool clsFFBrache::add(const Crop& crop, Recordset& row) {
  row["KulturNr"] = crop.number;
  addShare(crop.number, crop.share);
  hem_ |= crop.number == Kulturnummer::SaumAufAckerflaeche;
  flowerStrip_ |= crop.number == Kulturnummer::Bluehstreifen;
  return true;
}

}  // namespace vmreport
