#pragma once

#include "fieldregister/rotation/clsFFGruppenzahl.h"

namespace vmreport {

/// Open-field vegetables. Only crops with a crop family in the year are listed.
class clsFFFreilandgemuese : public clsFFGruppenzahl {
 public:
  explicit clsFFFreilandgemuese(Farm farm = {})
      : clsFFGruppenzahl(std::move(farm),
                         {.element = Kulturgruppe::Freilandgemuese,
                          .titles = {{"FreilandgemueseTitel", 5}},
                          .codes = {{"Kulturfamilie", Kind::Integer}},
                          .hasShare = true},
                         clsFFAnzahlKulturen::Freilandgemuese) {}

 protected:
  bool add(const Crop& crop, Recordset& row) override;
};

}  // namespace vmreport
