/*
 * Works out the yearly kilograms of one nutrient for an animal or place, starting from the norm of
 * its category. Pigs' nitrogen and phosphate go through ofPigs, dairy cows through the yield
 * correction, and other amounts stay at the norm; the potassium factor is applied last. The
 * constructor prepares the cows and the roughage content, so repeated calls of the const method
 * share them.
 */
#include "nutrientbalance/livestock/AnimalExcretion.h"

#include "nutrientbalance/livestock/Livestock.h"
#include "nutrientbalance/livestock/clsSBImportExport.h"
#include "nutrientbalance/livestock/clsSBLineareKorrektur.h"
#include "refdata/clsvmBetrieb.h"

namespace vmreport {

namespace {

// Both ends of the range count as pigs. Their potash and magnesium stay at the norm.
bool dependsOnPigFeed(std::int32_t nutrient, std::int32_t category) {
  return category >= Bilanzkategorie::ZuchtschweineFerkel && category <= Bilanzkategorie::LetzteSchweine &&
         (nutrient == Anfall::Ntot || nutrient == Anfall::Nges || nutrient == Anfall::P2O5);
}

}  // namespace

AnimalExcretion::AnimalExcretion(const Farm& farm)
    : farm_(farm), cows_(farm), potassiumInRoughage_(clsvmBetrieb(farm).KGehaltFutter()) {
  // Has to run before KorrigierterAnfall is asked in of().
  cows_.Berechnen();
}

AnimalExcretion::Amount AnimalExcretion::of(std::int32_t nutrient, std::int32_t category,
                                            double stock) const {
  if (nutrient <= 0 || category <= 0 || !normsOfCategory(farm_, category).exists()) return {};
  const Value norm = excretionNorm(farm_, nutrient, category);
  // Only an Empty norm ends here. One that is missing in another way goes on, because a pig
  // category's own balance can answer without a norm.
  if (norm.kind() == Kind::Empty) return {};

  Amount amount{valueOr<double>(norm), std::nullopt};
  if (dependsOnPigFeed(nutrient, category))
    amount.kilograms = ofPigs(norm, nutrient, category, stock);
  else if (category == Bilanzkategorie::Milchkuh && !norm.isMissing())
    amount.kilograms = cows_.KorrigierterAnfall(amount.kilograms, nutrient);
  if (nutrient == Anfall::K2O) amount.potassiumFactor = potassiumFactor(category);
  amount.kilograms *= amount.potassiumFactor.value_or(1);
  return amount;
}

/// A feed balance that covers the pigs decides; without one, the contents of their feed.
double AnimalExcretion::ofPigs(const Value& norm, std::int32_t nutrient, std::int32_t category,
                               double stock) const {
  // The balance keeps category, nutrient and stock as state, so all three are set before the first
  // question.
  clsSBImportExport balance(farm_);
  balance.Elementcode(category);
  balance.Naehrstoffanfallcode(nutrient);
  balance.Anzahlkorrigiert(stock);
  // The balances of a group only scale the norm, so without one just the category's own balance
  // can tell the excretion.
  if (norm.isMissing() && !balance.ownBalance()) return 0;
  const double standard = valueOr<double>(norm);
  if (const auto excretion = balance.excretion(standard)) return *excretion;
  return clsSBLineareKorrektur(farm_).Berechnen(standard, category, nutrient);
}

std::optional<double> AnimalExcretion::potassiumFactor(std::int32_t category) const {
  constexpr std::int32_t eatsRoughage = 1;
  // Below 20 the factor is 0.7, from 20 up to and including 25 it is 0.85, above that 1. A norm of
  // 100 kilograms at a content of 22 thus becomes 85.
  if (normsOfCategory(farm_, category).whole("CodeRaufutterverzehrer") != eatsRoughage) return std::nullopt;
  // Grams in a kilogram of dry matter. A farm that has recorded none is in the lowest band.
  return potassiumInRoughage_ < 20 ? 0.7 : potassiumInRoughage_ <= 25 ? 0.85 : 1;
}

}  // namespace vmreport
