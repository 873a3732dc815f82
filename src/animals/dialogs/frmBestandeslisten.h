#pragma once

#include "animals/dialogs/AnimalListDialog.h"

namespace vmreport {

/// Asks for the day of the stock list, and whether it shows the animals present, the farm's own or those of
/// other owners.
class frmBestandeslisten : public AnimalListDialog {
 public:
  const std::string& strResult = strResult1;
  const std::string& msSelectedKategorieCodes = sSelectedKategorieCodes;
  std::int32_t mlOptionBerichtsAuswahl = 0;  ///< see clsTRBestandeslisten::Auswahl

  Frame optgrpTierauswahl{*this, "optgrpTierauswahl", "Tiere nach", "#1000.21"};
  OptionButton optAnwesendeTiere{optgrpTierauswahl, "optAnwesendeTiere", "Anwesende Tiere", "#1000.28"};
  OptionButton optEigeneTiere{optgrpTierauswahl, "optEigeneTiere", "Eigene Tiere", "#1000.29"};
  OptionButton optFremdeTiere{optgrpTierauswahl, "optFremdeTiere", "Fremde Tiere", "#1000.31"};

 protected:
  void fill() override;
  bool accept() override;
};

}  // namespace vmreport
