/*
 * Turns the farm's feed records into a signed balance of roughage dry matter. The records are
 * first listed as movements; balance() then writes a row for each, hands it to the derived class
 * to sum, and adds it to the net removal or subtracts it. Intake, losses and margin come from
 * setters, so they must be set before a figure that uses them is read. The published figures scale
 * the one net need.
 */
#include "nutrientbalance/crops/RoughageBalance.h"

#include <cmath>
#include <set>

#include "frame/clsPropertyBag.h"
#include "refdata/clsvmBetrieb.h"

namespace vmreport {

namespace {

/// Roughage is weighed: a quantity in any other unit does not count.
double GetTSAnteil(double quantity, std::int32_t unit) {
  // Kilograms become decitonnes: 250 kg count as 2.5.
  return unit == Einheit::Kilogramm ? quantity * 0.01 : unit == Einheit::Dezitonne ? quantity : 0;
}

/// Corn-cob mix is roughage for fattening cattle only, and concentrate for all other animals.
const std::set<std::int32_t> fatteningCattle = {40, 41};

}  // namespace

RoughageBalance::RoughageBalance(Farm farm, const Columns& further) : FarmReader(std::move(farm)) {
  Columns columns = {{"Produktbezeichnung", Kind::Text, 100},
                     {"Menge", Kind::Double},
                     {"TSGehalt", Kind::Double},
                     {"TSWegfuhr", Kind::Double},
                     {"TSZufuhr", Kind::Double},
                     {"TSausserhalbFF", Kind::Double}};
  // Position 1 keeps the product's name first, with the derived class's columns before the common
  // quantities.
  columns.insert(columns.begin() + 1, further.begin(), further.end());
  result_ = Recordset(columns);
}

std::vector<RoughageBalance::Movement> RoughageBalance::movements() const {
  std::vector<Movement> result;
  for (const FeedRecord& record : feedBoughtAndSold(farm())) {
    const Feed& feed = record.feed;
    const auto add = [&](Movement::Way way, double quantity, double nutrientPoor) {
      result.push_back({feed, way, quantity, nutrientPoor, record.dryShare});
    };
    const double quantity = GetTSAnteil(record.quantity, feed.unit);
    const double nutrientPoor = GetTSAnteil(record.nutrientPoor, feed.unit);
    // This compares the order of the codes: KeinGrundfutter and every code above it is left out,
    // so a new roughage code must be numbered below it.
    if (feed.code >= GFCode::KeinGrundfutter) continue;
    if (feed.isStraw()) {
      // Straw counts with its part for feeding and skips the conversion by unit. It is never
      // listed as sold.
      if (record.forFeeding > 0) add(Movement::Bought, record.forFeeding, record.nutrientPoor);
    } else if (feed.isFromArableLand()) {
      // What arable land yields for sale asks nothing of the forage land.
      if (record.quantity > 0) add(Movement::Bought, quantity, nutrientPoor);
    } else if (quantity > 0) {
      add(Movement::Bought, quantity, nutrientPoor);
    } else {
      // The sign moves into the way, so later sums must not expect negative sales. A quantity of
      // 0, such as one in an uncounted unit, also lands here and gives a row that weighs nothing.
      add(Movement::Sold, std::abs(quantity), std::abs(nutrientPoor));
    }
  }
  for (const FeedRecord& record : feedFed(farm())) {
    const Feed& feed = record.feed;
    if (feed.code != GFCode::AusserhalbFutterflaeche) continue;
    if (feed.isCornCobMix && !fatteningCattle.contains(record.animalCategory)) continue;
    const double quantity = feed.isCornCobMix ? record.quantity : GetTSAnteil(record.quantity, feed.unit);
    result.push_back({feed, Movement::FedFromArableLand, quantity, 0, record.dryShare});
  }
  return result;
}

bool RoughageBalance::balance(const std::function<bool(const Movement&, Recordset& row)>& count) {
  result_ = Recordset(result_.columns());
  netRemoval_ = 0;
  // The records are read inside the trap too, so an error there also ends in computed_ being
  // false. A partly summed netRemoval_ then stays hidden, because NettoFutterTSBedarf() gives 0.
  computed_ = trap([&] {
    for (const Movement& movement : movements()) {
      const bool sold = movement.way == Movement::Sold;
      result_.AddNew();
      result_["Produktbezeichnung"] = movement.feed.name;
      result_["Menge"] = movement.quantity;
      result_["TSGehalt"] = movement.dryShare * 100;
      result_[sold                               ? "TSWegfuhr"
              : movement.way == Movement::Bought ? "TSZufuhr"
                                                 : "TSausserhalbFF"] = movement.dryMatter();
      // The callback runs before Update so that it can still fill the open row. With 10 sold, 4
      // bought and 3 fed from arable land, the net removal is 10 - 4 - 3 = 3.
      if (count(movement, result_)) netRemoval_ += sold ? movement.dryMatter() : -movement.dryMatter();
      result_.Update();
    }
    return true;
  });
  return computed_;
}

double RoughageBalance::published(const char* key, double figure) const {
  if (computed_) gPropertyBag->WriteProperty(key, figure);
  return figure;
}

double RoughageBalance::GFprod() const {
  const double net = NettoFutterTSBedarf();
  // The two percentages are added, not compounded: 5 and 3 on a net need of 100 give 108.
  return published("GFProd", (losses_ * 0.01 + margin_ * 0.01) * net + net);
}

double RoughageBalance::GFLagerungsKrippenverluste() const {
  return published("GFLagerungsKrippenverluste",
                   clsvmBetrieb(farm()).Krippenverluste() * 0.01 * NettoFutterTSBedarf());
}

double RoughageBalance::GFFehlerbereich() const {
  return published("GFFehlerbereich", clsvmBetrieb(farm()).FehlerbereichGFB() * 0.01 * NettoFutterTSBedarf());
}

}  // namespace vmreport
