#pragma once

#include "fieldregister/dialogs/ListChoices.h"
#include "frame/dialogs/ReportDialog.h"

namespace vmreport {

/// Base of the dialogs that ask for either a farm year or a period. Only the chosen part can be used.
class YearOrPeriodDialog : public ReportDialog {
 public:
  Frame fraZeitauswahl{*this, "fraZeitauswahl", "", "#1000.24"};
  Frame fraJahr{*this, "fraJahr"};
  OptionButton optJahr{fraJahr, "optJahr", "Betriebsjahr", "#1000.25"};
  Label lblJahr{*this, "lblJahr", "Jahr", "#150.2"};
  ComboBox cboJahr{*this, "cboJahr"};
  Frame fraVonBis{*this, "fraVonBis"};
  OptionButton optVonBis{fraVonBis, "optVonBis", "Datum", "#1000.26"};
  PeriodChoice period{*this};

 protected:
  YearOrPeriodDialog();

  /// Fills both parts and chooses one of them.
  void fillTime(OptionButton& chosen);

  struct Time {
    Byte frame;         ///< one of Zeitwahl
    std::int32_t year;  ///< 0 with a period
    Date first, last;   ///< with a year: today and the end of this calendar year
  };
  /// None when the year that was typed is no year.
  std::optional<Time> chosenTime() const;
};

}  // namespace vmreport
