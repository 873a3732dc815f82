/*
 * Keeps the year and the period of a dialog mutually exclusive and returns the chosen one as a
 * Time.
 */
#include "fieldregister/dialogs/YearOrPeriodDialog.h"

#include "fieldregister/stock/Zeitwahl.h"

namespace vmreport {

YearOrPeriodDialog::YearOrPeriodDialog() {
  // The two options lie in different frames, so that they don't clear each other.
  const auto switchFrom = [this](OptionButton& other) {
    // The other option must be cleared first, since the next lines enable each part by its
    // option's state.
    other.Value(false);
    lblJahr.Enabled = cboJahr.Enabled = optJahr.Value();
    period.enable(optVonBis.Value());
  };
  optJahr.Click = [this, switchFrom] { switchFrom(optVonBis); };
  optVonBis.Click = [this, switchFrom] { switchFrom(optJahr); };
}

void YearOrPeriodDialog::fillTime(OptionButton& chosen) {
  chosen.Value(true);
  fillYears(cboJahr);
  period.fill();
}

std::optional<YearOrPeriodDialog::Time> YearOrPeriodDialog::chosenTime() const {
  if (optVonBis.Value()) return Time{Zeitwahl::VonBis, 0, period.first(), period.last()};
  const std::string year = yearIn(cboJahr);
  if (year.empty()) return std::nullopt;
  // The dates don't follow the chosen year: picking 2019 on 5 May 2021 gives 5 May to 31 December
  // 2021.
  return Time{Zeitwahl::Betriebsjahr, toLong(year), today(), makeDate(yearOf(today()), 12, 31)};
}

}  // namespace vmreport
