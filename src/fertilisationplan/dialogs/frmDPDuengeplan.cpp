#include "fertilisationplan/dialogs/frmDPDuengeplan.h"

#include <algorithm>

#include "frame/Farm.h"
#include "frame/basMain.h"
#include "platform/Text.h"

namespace vmreport {

void frmDPDuengeplan::fill() {
  cboVarianten.Click = [this] { FillTvwParzellen(); };
  // A typed year counts as a chosen one: the crops of another year would give an empty plan. If the year has
  // variants, the one that is selected fills the tree.
  cboJahr.Click = cboJahr.Change = [this] {
    if (!trap([&] { return fillVariants(cboVarianten, leadingNumber(cboJahr.Text())); })) FillTvwParzellen();
  };
  trap([&] { fillYears(cboJahr); });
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
