#include "fertilisationplan/dialogs/frmDPDuengeplan.h"

#include <algorithm>

#include "frame/Farm.h"
#include "frame/basMain.h"

namespace vmreport {

frmDPDuengeplan::frmDPDuengeplan() {
  Caption = "frmDPDuengeplan";
  Tag.clear();
}

void frmDPDuengeplan::fill() {
  trap([&] {
    fillYears(cboJahr);
    fillVariants(cboVarianten, gBetriebsjahr);
  });
  FillTvwParzellen();
  // A typed year counts as a chosen one: the crops of another year would give an empty plan.
  cboJahr.Click = cboJahr.Change = cboVarianten.Click = [this] { FillTvwParzellen(); };
  ticks.optAlle.Value(true);
}

void frmDPDuengeplan::FillTvwParzellen() {
  const auto& variants = cboVarianten.items();
  const std::int32_t variant =
      variants.empty() ? actualVariant : variants[std::max(cboVarianten.ListIndex(), 0)].data;
  trap([&] { TvwParzellen.fill(valueOr<std::int16_t>(yearIn(cboJahr)), variant); });
}

bool frmDPDuengeplan::accept() {
  if (!acceptYearAndVariant(sBetriebsjahr, bSollIst, actualVariant)) return false;
  for (const std::string& id : TvwParzellen.tickedLeafIds())
    sSelectedParzelleKulturen = AppendQuotedToList(std::move(sSelectedParzelleKulturen), id, ",");
  return true;
}

}  // namespace vmreport
