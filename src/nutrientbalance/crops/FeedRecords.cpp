/*
 * Reads the feed bought, sold and fed, joins each record to its catalogue product, and derives
 * from the feedings the straw and beet leaves that count as roughage. Both statements yield the
 * same columns, so read() serves either. residuesFed() builds on feedFed(), and contentsOf() then
 * finds the nutrients of a residue by the same choice between fedAs and the product itself that
 * gave its standard yield.
 */
#include "nutrientbalance/crops/FeedRecords.h"

#include <algorithm>
#include <map>
#include <optional>
#include <set>

#include "frame/clsResource.h"
#include "nutrientbalance/crops/clsSBTSGehalt.h"
#include "platform/Memo.h"
#include "platform/Text.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmProdukt.h"
#include "refdata/clsvmProduktEigenschaft.h"

namespace vmreport {

namespace {

constexpr auto boughtAndSold =
    "SELECT ProduktID, Menge, Trockensubstanz, MengeNährstoffarm, MengeZurFütterung, 0 AS Tierkategorie"
    " FROM vmGEZuWegfuhrFuttermittel WHERE BetriebsJahr = :year AND SollIst = :variant";
// The constant zeros fill the columns that only purchases and sales have; read() fetches them by
// name, so both statements must keep the same set.
constexpr auto fed =
    "SELECT ProduktID, Menge, Trockensubstanz, 0 AS MengeNährstoffarm, 0 AS MengeZurFütterung, Tierkategorie"
    " FROM vmGEZuWegfuhrVerfütterung WHERE BetriebsJahr = :year AND SollIst = :variant";

const std::string product =
    "SELECT ProduktNr, GFCodeSuisseBilanz, Mengeneinheit, Fuetterungsproduktnr, StandardErtrag,"
    " NebenproduktGMF, " +
    nameOfProduct("product") +
    " AS Produktname FROM vmProdukt AS product WHERE product.ProduktID = :product AND " +
    validInYear("product");

/// Only its name tells corn-cob mix. The name in any language does, or a verdict would depend on the language
/// in which it is printed.
bool isCornCobMix(const Farm& farm, const std::string& id) {
  // The test looks at the start of the name and minds case: "CCM 60" counts, "Mais CCM" does not.
  for (Recordset& name : farm.rows("SELECT Bezeichnung FROM vmProduktBezeichnung WHERE ProduktID = :product",
                                   {{"product", key(id)}}))
    if (name.text("Bezeichnung").starts_with("CCM")) return true;
  return false;
}

std::optional<Feed> findFeed(const Farm& farm, const std::string& id) {
  const Recordset found = farm.rows(product, {{"product", key(id)}});
  if (found.Eof()) return {};
  return Feed{.id = id,
              .name = found.text("Produktname"),
              .number = found.whole("ProduktNr"),
              .code = valueOr<std::int32_t>(found["GFCodeSuisseBilanz"], GFCode::KeinGrundfutter),
              .unit = found.whole("Mengeneinheit"),
              .fedAs = found.whole("Fuetterungsproduktnr"),
              .standardYield = found.number("StandardErtrag"),
              .isByProduct = found.flag("NebenproduktGMF"),
              .isCornCobMix = isCornCobMix(farm, id)};
}

std::vector<FeedRecord> read(const Farm& farm, const char* statement) {
  const clsSBTSGehalt dryMatter(farm);
  Memo<std::string, std::optional<Feed>> catalogue;
  std::vector<FeedRecord> records;
  for (Recordset& row : farm.rows(statement)) {
    const std::string id = row.text("ProduktID");
    const std::optional<Feed>& feed = catalogue.get(id, [&] { return findFeed(farm, id); });
    // A record whose product has no catalogue entry valid in the year drops out here, and so out
    // of everything computed from the list.
    if (!feed) continue;
    records.push_back({.feed = *feed,
                       .quantity = row.number("Menge"),
                       .dryShare = dryMatter.Wert(row.number("Trockensubstanz"), id, false),
                       .nutrientPoor = row.number("MengeNährstoffarm"),
                       .forFeeding = row.number("MengeZurFütterung"),
                       .animalCategory = row.whole("Tierkategorie")});
  }
  // The statements set no order of their own. The stable sort leaves records of equally named
  // products in the order in which they were read.
  std::ranges::stable_sort(records, [](const FeedRecord& a, const FeedRecord& b) {
    return compareText(a.feed.name, b.feed.name) < 0;
  });
  return records;
}

}  // namespace

bool Feed::isBeetLeaves() const {
  // These are values of ProduktNr, not of the ProduktID by which records refer to their product.
  static const std::set<std::int32_t> beetLeaves = {40062, 40063, 40065, 40066};
  return beetLeaves.contains(number);
}

std::vector<FeedRecord> feedBoughtAndSold(const Farm& farm) {
  return read(farm, boughtAndSold);
}

std::vector<FeedRecord> feedFed(const Farm& farm) {
  return read(farm, fed);
}

Nutrients contentsOfFeed(const Farm& farm, const std::string& id) {
  return clsvmProduktEigenschaft(farm, TBL_SHARED)
      .contents(id, Codefamilie::Naehrstoffnormen, clsvmProduktEigenschaft::Nitrogen);
}

std::vector<FedResidue> residuesFed(const Farm& farm) {
  const clsvmProdukt products(farm);
  const std::string fedMark = gResource->GetText("311.33");
  std::vector<FedResidue> residues;
  for (const FeedRecord& record : feedFed(farm)) {
    const Feed& feed = record.feed;
    // Only feedings above 0 count. A quantity of 20 with a dry share of 0.85 gives 17 of dry
    // matter below.
    if (!(feed.isStraw() || feed.isBeetLeaves()) || record.quantity <= 0) continue;
    residues.push_back({.feed = feed,
                        .label = feed.name + " " + fedMark,
                        .dryMatter = toSingle(record.quantity * record.dryShare),
                        .standardYield = feed.fedAs > 0 ? products.StandardErtrag(products.ProdID(feed.fedAs))
                                                        : feed.standardYield});
  }
  return residues;
}

Nutrients contentsOf(const Farm& farm, const FedResidue& residue) {
  const Feed& feed = residue.feed;
  // The product named by fedAs already has its contents as dry feed, so they are taken unchanged.
  // Otherwise the contents refer to fresh matter and are divided by the dry share: 4 kg per unit
  // at a share of 0.8 make 5 kg per unit of dry matter.
  if (feed.fedAs > 0) return contentsOfFeed(farm, clsvmProdukt(farm).ProdID(feed.fedAs));
  return contentsOfFeed(farm, feed.id).per(clsSBTSGehalt(farm).Wert(0, feed.id, true));
}

}  // namespace vmreport
