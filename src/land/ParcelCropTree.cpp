/*
 * Fills a two-level tree from the farm and reads the ticks back as database ids. One query gives
 * the parcels and another their crops, and the parcel's id links the two as the parent's key. An
 * id goes into the tree through nodeKey and comes out through idOf, so the two must change
 * together.
 */
#include "land/ParcelCropTree.h"

#include "land/ParcelCrops.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

const std::string parcels = "SELECT vmParzelleID, Bezeichnung FROM vmGEParzelle WHERE " +
                            isCurrentParcel("vmGEParzelle") + " ORDER BY vmParzelleID";
const std::string crops = selectParcelCrops() + " AND crop.KulturTyp > " + literal(KulturTyp::Vorkultur) +
                          " ORDER BY ParzellenID, ParzellenKulturID";

// The id 12 becomes the key \12, and idOf drops that one leading character again.
std::string nodeKey(const std::string& id) {
  return '\\' + id;
}
std::string idOf(const TreeView::Node& node) {
  return node.key.substr(1);
}

}  // namespace

void ParcelCropTree::fill(std::int16_t year, std::int32_t variant) {
  Clear();
  Sorted = true;
  const Farm farm = openFarm(year != 0 ? year : gBetriebsjahr);
  for (Recordset& parcel : farm.rows(parcels, {{"variant", variant}}))
    Add(nodeKey(parcel.text("vmParzelleID")), parcel.text("Bezeichnung"));
  // Runs after the parcels are in, because each crop names its parcel's node as its parent.
  for (Recordset& crop : farm.rows(crops, {{"variant", variant}}))
    AddChild(nodeKey(crop.text("ParzellenID")), nodeKey(crop.text("ParzellenKulturID")),
             crop.text("Kulturname"));
}

std::vector<std::string> ParcelCropTree::tickedIds() const {
  std::vector<std::string> ids;
  for (const Node& node : nodes())
    if (node.Checked) ids.push_back(idOf(node));
  return ids;
}

std::vector<std::string> ParcelCropTree::tickedLeafIds() const {
  std::vector<std::string> ids;
  // A parcel without crops has no children either, so it counts as a leaf and its id is returned
  // among those of the crops.
  for (const Node& node : nodes())
    if (node.Checked && node.children.empty()) ids.push_back(idOf(node));
  return ids;
}

}  // namespace vmreport
