/*
 * Lists the fertilisers of a farm year and sets their totals against the need of the crops.
 * Berechnen turns each row of the query into a FertiliserLine, which goes both into the totals and
 * into the result. The need is then fetched by running the nutrient balance, which passes its
 * figures on through the shared property bag.
 */
#include "fieldregister/usage/clsSRDuengeMassnahmen.h"

#include <optional>

#include "fieldregister/stock/Zeitwahl.h"
#include "frame/clsPropertyBag.h"
#include "nutrientbalance/balance/clsSuisseBilanz.h"

namespace vmreport {

namespace {

const Columns columns = Columns{{"ID", Kind::Text, 5},
                                {"Produktionsmittel", Kind::Text, 100},
                                {"Mengeneinheit", Kind::Text, 10},
                                {"ProduktID", Kind::Text, 36}} +
                        FertiliserLine::figureColumns();

// The time frame must be the one that FertiliserLines gets in Berechnen.
const std::string fertilisersOfYear = fertilisersApplied(inTimeFrame(Zeitwahl::Betriebsjahr));

/// What the crops need by the nutrient balance. None when that fails, since the property bag may then still
/// hold the figures of an earlier one.
std::optional<Nutrients> needOfCrops(const Farm& farm) {
  // Stands ahead of the balance so that an error in any of its steps is noticed before the bag is
  // read.
  const ErrorWatch errors;
  clsSuisseBilanz balance(farm);
  balance.SharedDB(gSharedDB);
  balance.Berechnen();
  if (errors.trapped()) return std::nullopt;
  const auto need = [](const std::string& nutrient) {
    return valueOr<double>(gPropertyBag->ReadProperty("NaehrstBedarfKulturen" + nutrient + "kg"));
  };
  return Nutrients{need("Nverf"), need("P2O5"), need("K2O"), need("Mg")};
}

}  // namespace

clsSRDuengeMassnahmen::clsSRDuengeMassnahmen(Farm farm) : FarmReader(std::move(farm)), result_(columns) {}

void clsSRDuengeMassnahmen::Berechnen() {
  result_ = collectRows(columns, [&](Recordset& result) {
    FertiliserLines lines(farm(), Zeitwahl::Betriebsjahr);
    FertiliserTotals totals;
    for (Recordset& fertiliser : rows(fertilisersOfYear)) {
      const FertiliserLine line = lines.lineOf(fertiliser);
      totals.add(line);
      line.addTo(result);
    }
    // Totals and need are replaced together or not at all, so the remaining need is never worked
    // out from two different runs.
    if (const std::optional<Nutrients> need = needOfCrops(farm())) {
      totals_ = totals;
      need_ = *need;
    }
  });
}

}  // namespace vmreport
