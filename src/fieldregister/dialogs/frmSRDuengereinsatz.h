#pragma once

#include "fieldregister/dialogs/YearOrPeriodDialog.h"

namespace vmreport {

/// What the fertiliser-use report needs to know.
struct FertiliserUseAnswers {
  Byte JahrOderVonBis = 0;  ///< one of Zeitwahl; 0 when there is no answer
  std::int32_t GewaehltesBetriebsjahr = 0;
  Date BeginDate, EndDate;
  std::int32_t OptionParzelleKulturDatum = 0;  ///< one of Einsatzfolge
  std::int32_t HofduengerAnzeigen = 0;         ///< 1 or 0
  bool confirmed() const { return JahrOderVonBis != 0; }
};

/// Asks for the year or period of the fertiliser use, its order, and whether manure is shown.
class frmSRDuengereinsatz : public YearOrPeriodDialog, public FertiliserUseAnswers {
 public:
  GroupingChoice grouping{*this};
  OptionButton optDatum{grouping.optgrpParzellenKulturen, "optDatum", "Datum", "#1014.1"};
  CheckBox chkHofduenger{*this, "chkHofduenger", "Hofduenger anzeigen", "#1000.41"};

 protected:
  void fill() override;
  bool accept() override;
};

}  // namespace vmreport
