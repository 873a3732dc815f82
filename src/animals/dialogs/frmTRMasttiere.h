#pragma once

#include "animals/dialogs/AnimalListDialog.h"

namespace vmreport {

/// Asks for the period, one fattening category and, if wanted, one of its groups. For single animals that are
/// reared it also asks how long that takes. An answer of -1 means that nothing was chosen.
class frmTRMasttiere : public AnimalListDialog {
 public:
  std::int32_t lTierkategorie = -1, lTierGruppeNr = -1;
  std::string strTierKategorie, strTierGruppeNr;
  std::int32_t lAufzuchtMonate = -1;  ///< 0, 1 or 2

  /// Set before it is shown: Erfassung::Einzeltier offers only categories that are recorded animal by animal.
  Byte ErfassungsArt = 0;

  bool confirmed() const { return AnimalListDialog::confirmed() && lTierkategorie > 0; }

  Label lblKategorie{*this, "lblKategorie", "Tierkategorie", "#1010.1"};
  ListBox cboTierkategorie{*this, "cboTierkategorie"};
  Label lblTiergruppe{*this, "lblTiergruppe", "Tiergruppe", "#100.9"};
  ListBox cboTierGruppeNr{*this, "cboTierGruppeNr"};
  Label lblAufzucht{*this, "lblAufzucht", "Aufzucht", "#100.28"};
  ListBox cboAufzucht{*this, "cboAufzucht"};

 private:
  void fill() override;
  bool accept() override;
  void followCategory();
  void FillCboTierGruppeNr(std::int32_t category);
  void ZeigeAufzucht(bool show) { lblAufzucht.Visible = cboAufzucht.Visible = show; }
};

}  // namespace vmreport
