#pragma once

#include "fieldregister/rotation/clsFFKulturanteile.h"
#include "refdata/CropNumbers.h"

namespace vmreport {

/// Fallow land, hems on arable land and flower strips. Their kinds go by crop number.
class clsFFBrache : public clsFFKulturanteile {
 public:
  explicit clsFFBrache(Farm farm = {});

  double AnzahlKulturen(std::int32_t KulturNr) const { return countOf({KulturNr}); }
  /// Hem and flower strip together, as one crop.
  double AnzahlKulturenSaumUndBluehstreifen() const {
    return count(shareOf(Kulturnummer::SaumAufAckerflaeche) + shareOf(Kulturnummer::Bluehstreifen));
  }
  bool SaumAufAckerflaecheVorhanden() const { return hem_; }
  bool BluehstreifenVorhanden() const { return flowerStrip_; }

 protected:
  void begin() override;
  bool add(const Crop&, Recordset& row) override;

 private:
  bool hem_ = false, flowerStrip_ = false;
};

}  // namespace vmreport
