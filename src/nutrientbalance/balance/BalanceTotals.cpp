/*
 * Writes the closing rows of the balance, 18 to 22, from the sums in BalanceTotals. closeBalance()
 * is the way in and calls a helper for each row after the first. The helpers read the totals and
 * derive shares, amounts per hectare and balances through their methods, so that no intermediate
 * result passes between them. Rows 20 to 22 also put their figures into gPropertyBag, under names
 * joined from a subject, a nutrient and a unit.
 */
#include "nutrientbalance/balance/BalanceTotals.h"

#include <optional>

#include "frame/basMain.h"
#include "frame/clsPropertyBag.h"

namespace vmreport {

namespace {

/// The balance may be so many percent over in nitrogen and phosphate.
constexpr double marginPercent = 10;

/// The nutrients as the names of the properties call them.
struct NamedNutrient {
  std::string name;
  // A pointer to a member, so that one table of names serves whatever set of amounts or
  // percentages it is applied to.
  Nutrients::Member member;
};
using Names = std::vector<NamedNutrient>;
// Must stay above the two lists below, which copy its entries: within a file such constants are
// initialised from top to bottom.
const Names allFour = {
    {"Nverf", &Nutrients::N}, {"P2O5", &Nutrients::P2O5}, {"K2O", &Nutrients::K2O}, {"Mg", &Nutrients::Mg}};
const Names withMargin = {allFour[0], allFour[1]};
// The same four members, but the nitrogen goes by another name. It serves the shares alone; the
// kilograms of manure are published with the names of allFour.
const Names ofManure = {{"Nges", &Nutrients::N}, allFour[1], allFour[2], allFour[3]};

// The figure takes on its kind here, before it is stored, as a column would do it for a row of the
// sheet.
void publish(const std::string& name, double figure, Kind kind) {
  gPropertyBag->WriteProperty(name, convert(figure, kind));
}

/// "ZBilanzP2O5kg" and so on; where percentages are given, each follows its kilograms as "…P2O5%".
void publishAmounts(const std::string& subject, const Nutrients& kilograms, Kind kind,
                    const std::optional<Nutrients>& percent = {}, const Names& names = allFour) {
  for (const auto& [name, nutrient] : names) {
    publish(subject + name + "kg", kilograms.*nutrient, kind);
    // Percentages are stored as Single, whatever kind the kilograms have.
    if (percent) publish(subject + name + "%", (*percent).*nutrient, Kind::Single);
  }
}

/// What comes from outside: "ZuUebDuengerP2O5kg" and so on, then "ZuUebDuengerProBedarfP2O5".
void publishSupply(const std::string& subject, const Nutrients& kilograms, const BalanceTotals& totals,
                   const Names& namesOfShares = allFour) {
  publishAmounts(subject, kilograms, Kind::Long);
  // Shares refer to the requirement of all crops: 50 kg against 200 kg required give 25. An amount
  // that is not required counts as 1 kg there, so nothing is divided by 0.
  const Nutrients percent = totals.percentOfRequirement(kilograms);
  for (const auto& [name, nutrient] : namesOfShares)
    publish(subject + "ProBedarf" + name, percent.*nutrient, Kind::Double);
}

// Shows step by step how the percentage comes about. With 40 percent open land and 25 percent
// solid manure, 40 * 0.15 = 6 and 25 * 0.12 = 3 are lost, and 60 - 6 - 3 = 51 remain.
void addAvailability(BalanceSheet& sheet, const BalanceTotals& totals) {
  sheet.add("19", {{"sgl1", BalanceTotals::bestAvailability},
                   {"sgl2", totals.openArablePercent},
                   {"sgl3", totals.lostOnOpenLand()},
                   {"sgl4", totals.solidManurePercent},
                   {"sgl5", totals.lostInSolidManure()},
                   {"sgl6", totals.availabilityPercent()}});
}

void addInterimBalance(BalanceSheet& sheet, const BalanceTotals& totals) {
  // The requirement is the measure of all percentages, hence 100 percent of itself for each
  // nutrient.
  constexpr Nutrients whole{100, 100, 100, 100};
  // Only the nitrogen changes here, from Nges to its available part. That is why the row and the
  // properties give totals.livestock.N separately, beside the four of this variable.
  const Nutrients livestock = totals.available(totals.livestock), required = totals.requirement();
  sheet.add("20", BalanceFields{{"n1", totals.livestock.N},
                                {"n6", totals.livestock.N / totals.hectares()},
                                {"sgl13", totals.availability() * 100.0}}
                      .set({"n2", "n3", "n4", "n5"}, livestock)
                      .set({"sgl1", "sgl2", "sgl3", "sgl4"}, totals.percentOfRequirement(livestock))
                      .set({"n7", "n8", "n9", "n10"}, totals.perHectare(livestock))
                      .set({"n11", "n12", "n13", "n14"}, required)
                      .set({"sgl5", "sgl6", "sgl7", "sgl8"}, whole)
                      .set({"n15", "sgl9", "sgl10", "sgl11"}, totals.perHectare(required))
                      .set({"sgl12", "dbl1", "dbl2", "dbl3"}, totals.interim())
                      .set({"dbl4", "dbl5", "dbl6", "dbl7"}, totals.perHectare(totals.interim())));

  publish("NaehrstTierhaltungNgeskg", totals.livestock.N, Kind::Long);
  publishAmounts("NaehrstTierhaltung", livestock, Kind::Long, totals.percentOfRequirement(livestock));
  publishAmounts("NaehrstBedarfKulturen", required, Kind::Long, whole);
  // Kept as Double, while the two sides of this balance are published as whole kilograms. A
  // difference taken from those may therefore deviate slightly from this one.
  publishAmounts("ZBilanz", totals.interim(), Kind::Double);
}

void addTotalBalance(BalanceSheet& sheet, const BalanceTotals& totals) {
  const Nutrients manure = totals.available(totals.manure), total = totals.total();
  Nutrients digestatePerHectare = totals.perHectare(totals.digestate);
  // The other three keep their decimals until their column converts them. Phosphate goes to a
  // column of singles, which would show the fraction, so it is made whole beforehand, with halves
  // going to the even number: 12.5 becomes 12 and 13.5 becomes 14.
  digestatePerHectare.P2O5 = roundHalfEven(digestatePerHectare.P2O5);
  // The percentages of the total pass through single precision first, since two of them land in
  // columns sgl and two in columns dbl. All four then have the same precision as the properties of
  // "GesamtBilanz".
  sheet.add(
      "21",
      BalanceFields{{"n1", totals.manure.N},
                    {"sgl3", totals.phosphateToMeadows},
                    {"sgl4", totals.phosphateToMeadows / totals.hectares()}}
          .set({"n2", "n3", "n4", "n5"}, manure)
          .set({"n6", "n7", "n8", "n9"}, totals.perHectare(manure))
          .set({"dbl5", "dbl6", "dbl7", "dbl8"}, totals.percentOfRequirement(manure))
          .set({"n10", "n11", "n12", "n13"}, totals.otherFertilisers)
          .set({"n14", "n15", "sgl1", "sgl2"}, totals.perHectare(totals.otherFertilisers))
          .set({"dbl9", "dbl10", "dbl11", "dbl12"}, totals.percentOfRequirement(totals.otherFertilisers))
          .set({"n16", "n17", "n18", "n19"}, totals.digestate)
          .set({"n20", "sgl13", "sgl14", "sgl15"}, digestatePerHectare)
          .set({"dbl13", "dbl14", "dbl15", "dbl16"}, totals.percentOfRequirement(totals.digestate))
          .set({"sgl5", "sgl7", "sgl9", "sgl10"}, total)
          .set({"sgl6", "sgl8", "dbl3", "dbl4"}, totals.percentOfRequirement(total).single())
          .set({"sgl11", "sgl12", "dbl1", "dbl2"}, totals.perHectare(total)));

  // Nges as recorded; the kilograms that publishSupply() adds next hold the available part.
  publish("WegZuHofduengerNgeskg", totals.manure.N, Kind::Long);
  publishSupply("WegZuHofduenger", manure, totals,
                ofManure);  // "…ProBedarfNges" is the available nitrogen too
  // The nitrogen of these two is already the available one, so they go in without the factor that
  // manure gets.
  publishSupply("ZuUebDuenger", totals.otherFertilisers, totals);
  publishSupply("ZuVergaerungsprodukte", totals.digestate, totals);
  publish("NaehrstofftransWiesenP2O5kg", totals.phosphateToMeadows, Kind::Single);
  publishAmounts("GesamtBilanz", total, Kind::Double, totals.percentOfRequirement(total));
}

void addAllowance(BalanceSheet& sheet, const BalanceTotals& totals) {
  // Dividing by 100 / 10 = 10 takes the tenth part: a requirement of 2000 kg gives a margin of 200
  // kg.
  const Nutrients margin = totals.requirement().per(100 / marginPercent), allowed = totals.allowed();
  // Both may differ in sign. With a surplus of 150 kg allowed is -150, the farm would have to give
  // manure away; a margin of 200 kg turns that into 50 kg that it may still take in.
  const Nutrients atMost = allowed + margin;
  sheet.add("22", BalanceFields{{"n1", margin.N},
                                {"n2", margin.P2O5},
                                {"sgl1", marginPercent},
                                {"sgl2", marginPercent},
                                {"sgl3", totals.perHectare(margin).N},
                                {"sgl4", totals.perHectare(margin).P2O5},
                                {"n11", atMost.N},
                                {"n12", atMost.P2O5},
                                {"n13", totals.perHectare(atMost).N},
                                {"n14", totals.perHectare(atMost).P2O5}}
                      .set({"n3", "n4", "n5", "n6"}, allowed)
                      .set({"n7", "n8", "n9", "n10"}, totals.perHectare(allowed)));

  // Two percentages are enough, because withMargin never reads potash and magnesium.
  publishAmounts("MaxFehlerbereich", margin, Kind::Long, Nutrients{marginPercent, marginPercent}, withMargin);
  // Made whole before it is published as Double, in the same way as clsSuisseBilanz rounds the
  // figures it keeps, so that both agree.
  publishAmounts("ZuWegOhneFehler", allowed.map(toLong), Kind::Double, {}, withMargin);
  publishAmounts("ZuWegMitFehler", atMost, Kind::Long, {}, withMargin);
}

}  // namespace

void closeBalance(BalanceSheet& sheet, const BalanceTotals& totals) {
  // Liquid and solid digestate together. Both must have been added to the totals before this call.
  sheet.add("18", BalanceFields().set({"n9", "n10", "n11", "n12"}, totals.digestate));
  addAvailability(sheet, totals);
  addInterimBalance(sheet, totals);
  addTotalBalance(sheet, totals);
  addAllowance(sheet, totals);
}

}  // namespace vmreport
