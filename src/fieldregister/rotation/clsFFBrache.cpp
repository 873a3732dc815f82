#include "fieldregister/rotation/clsFFBrache.h"

namespace vmreport {

clsFFBrache::clsFFBrache(Farm farm)
    : clsFFKulturanteile(std::move(farm),
                         {.level5 = 18,
                          .nameSize = 100,
                          .titles = {{"BracheTitel", 5}},
                          .codes = {{"KulturNr", Kind::Long}},
                          .hasShare = true},
                         {49, 50, SaumAufAckerflaeche, Bluehstreifen, 312}) {}

void clsFFBrache::begin() {
  clsFFKulturanteile::begin();
  hem_ = flowerStrip_ = false;
}

bool clsFFBrache::add(const Crop& crop, Recordset& row) {
  row["KulturNr"] = crop.number;
  addShare(crop.number, crop.share);
  hem_ |= crop.number == SaumAufAckerflaeche;
  flowerStrip_ |= crop.number == Bluehstreifen;
  return true;
}

}  // namespace vmreport
