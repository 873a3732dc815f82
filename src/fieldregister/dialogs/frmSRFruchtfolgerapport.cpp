/*
 * Shows the parcels of a plan variant in a tree, grouped by year, and turns the ticks into the two
 * lists that the crop-rotation table is built from. Picking a variant rebuilds the tree and its
 * first ticks. accept() reads the tree node by node: a year goes into strJahre, a parcel into
 * strParzellen.
 */
#include "fieldregister/dialogs/frmSRFruchtfolgerapport.h"

#include <algorithm>

#include "fieldregister/rotation/clsSRFFRapport.h"
#include "frame/Farm.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

// The order by year matters: fillParcels() looks for the first year after the farm year and takes
// those before it as earlier ones.
const std::string parcelsOfVariant =
    "SELECT Betriebsjahr, vmParzelleID, Bezeichnung FROM vmGEParzelle WHERE SollIst = :variant AND " +
    notDeleted("vmGEParzelle") + " AND Betriebsjahr IN (SELECT Rechnungsjahr FROM vmBetrieb WHERE " +
    notDeleted("vmBetrieb") + ") ORDER BY Betriebsjahr, ReihenfolgeNr";

}  // namespace

frmSRFruchtfolgerapport::frmSRFruchtfolgerapport() {
  Tag = "#1000.15";
  cboVarianten.Click = cboVarianten.Change = [this] { fillParcels(); };
}

void frmSRFruchtfolgerapport::fill() {
  if (fillVariants(cboVarianten, gBetriebsjahr)) return;
  // A farm without plan variants keeps its parcels in the actual one.
  cboVarianten.AddItem(toText(actualVariant), actualVariant);
  cboVarianten.ListIndex(0);
}

void frmSRFruchtfolgerapport::fillParcels() {
  TvwParzellen.Clear();
  // The tree is already empty here, so without a variant no parcels of the one before stay behind.
  const std::optional<Byte> variant = variantIn(cboVarianten);
  if (!variant) return;
  for (Recordset& parcel : openFarm(gBetriebsjahr, *variant).rows(parcelsOfVariant)) {
    const std::string year = parcel.text("Betriebsjahr");
    TvwParzellen.Add("\\" + year, year);  // the sign keeps years and keys of parcels apart
    TvwParzellen.AddChild("\\" + year, parcel.text("vmParzelleID"), parcel.text("Bezeichnung"));
  }

  // At first the years up to the farm year are ticked, as many as the table has room for.
  std::vector<Control::Entry> others = TvwParzellen.entries();
  std::erase_if(others, [](const Control::Entry& node) { return node.level > 0; });
  const auto later = std::ranges::find_if(
      others, [](const Control::Entry& year) { return toLong(year.text) > gBetriebsjahr; });
  const auto room = std::min<std::ptrdiff_t>(later - others.begin(), clsSRFFRapport::Jahresspalten);
  // Takes the latest years up to the farm year out of the list. With 2023 to 2027, farm year 2025
  // and room for two, 2024 and 2025 go, while 2023, 2026 and 2027 stay in it.
  others.erase(later - room, later);
  ticks.optKeine.Value(false);
  ticks.optAlle.Value(others.empty());
  for (const Control::Entry& year : others) year.choose();
}

bool frmSRFruchtfolgerapport::accept() {
  const std::optional<Byte> variant = variantIn(cboVarianten);
  if (!variant) return false;
  iBetriebsjahr = gBetriebsjahr;
  bytSollIst = *variant;
  const auto isTicked = [](const TreeView::Node* node) { return node->Checked; };
  for (const TreeView::Node& node : TvwParzellen.nodes()) {
    // A node without children is a parcel, because fillParcels() adds a year together with a
    // parcel below it. A year also counts when just one of its parcels is ticked; with no tick at
    // all strJahre gets nothing.
    if (node.children.empty()) {
      if (node.Checked) strParzellen = AppendQuotedToList(std::move(strParzellen), node.key, ",");
    } else if (node.Checked || std::ranges::any_of(node.children, isTicked)) {
      strJahre = AppendToList(strJahre, node.text, ",");
    }
  }
  return true;
}

}  // namespace vmreport
