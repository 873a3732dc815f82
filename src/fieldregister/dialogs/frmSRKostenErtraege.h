#pragma once

#include "frame/dialogs/ReportDialog.h"

namespace vmreport {

/// Asks for the year of the costs and revenues, whether they are listed by parcel or by crop, and in which
/// order.
class frmSRKostenErtraege : public ReportDialog {
 public:
  frmSRKostenErtraege();

  Byte OptionParzelleKultur = 0;  ///< a Form of clsSRKostenErtraege
  std::int32_t GewaehltesBetriebsjahr = 0;
  Byte Sortierung = 0;  ///< one of Kostenfolge
  bool confirmed() const { return GewaehltesBetriebsjahr > 0; }

  Label Label1{*this, "Label1", "Jahr", "#150.2"};
  ComboBox cboJahr{*this, "cboJahr"};
  Frame optgrpParzellenKulturen{*this, "optgrpParzellenKulturen", "Listenauswahl nach", "#1000.21"};
  OptionButton optParzellen{optgrpParzellenKulturen, "optParzellen", "Parzellen", "#1000.23"};
  OptionButton optKulturen{optgrpParzellenKulturen, "optKulturen", "Kulturen", "#1000.22"};
  Label Label2{*this, "Label2", "Sortierung", "#1000.3"};
  ComboBox cboSort{*this, "cboSort"};

 protected:
  void fill() override;
  bool accept() override;

 private:
  void offerOrdersExcept(std::int32_t unsuitable);
};

}  // namespace vmreport
