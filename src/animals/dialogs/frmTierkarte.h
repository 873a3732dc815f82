#pragma once

#include <string>

#include "frame/dialogs/AllOrNoneChoice.h"
#include "frame/dialogs/ReportDialog.h"

namespace vmreport {

/// Asks for the day of the animal cards, for the animals in a tree of their categories, and how far back
/// matings and treatments go.
class frmTierkarte : public ReportDialog {
 public:
  Date mdStichDatum;
  std::string msSelectedTierCodes;                   ///< 'K1','K2'
  std::int32_t mlAnzahlJahreBelegungBehandlung = 0;  ///< see clsTRTierkarte::Jahre
  bool confirmed() const { return mdStichDatum != Date() && !msSelectedTierCodes.empty(); }

  Label Label1{*this, "Label1", "kontrolldatum", "#1000.6"};
  DatePicker DTPicker1{*this, "DTPicker1"};
  TreeView TvwTiere{*this, "TvwTiere"};
  AllOrNoneChoice ticks{*this, TvwTiere, "#1000.35"};
  Frame optgrpBelegungenBehandlungen{*this, "optgrpBelegungenBehandlungen", "Belegungen / Behandlungen",
                                     "#1000.38"};
  OptionButton opt2Jahre{optgrpBelegungenBehandlungen, "opt2Jahre", "nur 2 Jahre", "#1000.37"};
  OptionButton optAlleJahre{optgrpBelegungenBehandlungen, "optAlleJahre", "Alle Jahre", "#1000.36"};

 protected:
  void fill() override;
  bool accept() override;

 private:
  void FillTvwTiere(Date day);
};

}  // namespace vmreport
