#pragma once

#include <string>

#include "frame/dialogs/AllOrNoneChoice.h"
#include "frame/dialogs/ReportDialog.h"

namespace vmreport {

/// Asks which parcels of which years stand in the crop-rotation table, and for their plan variant.
class frmSRFruchtfolgerapport : public ReportDialog {
 public:
  frmSRFruchtfolgerapport();

  std::int16_t iBetriebsjahr = 0;
  std::string strJahre;      ///< 2025,2026
  std::string strParzellen;  ///< 'P1','P2', ready for a statement
  Byte bytSollIst = 0;
  bool confirmed() const { return !strJahre.empty(); }

  Label lblVarianten{*this, "lblVarianten", "Varianten", "#1015.1"};
  ComboBox cboVarianten{*this, "cboVarianten"};
  TreeView TvwParzellen{*this, "TvwParzellen"};
  AllOrNoneChoice ticks{*this, TvwParzellen, "#1000.34"};

 protected:
  void fill() override;
  bool accept() override;

 private:
  void fillParcels();
};

}  // namespace vmreport
