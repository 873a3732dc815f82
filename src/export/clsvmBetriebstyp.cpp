#include "export/clsvmBetriebstyp.h"

#include "export/clsLedrova.h"
#include "platform/Limits.h"

namespace vmreport {

namespace {

enum FarmType : std::int16_t {
  Unknown = 0,
  Arable = 11,
  SpecialCrops = 12,
  Vegetables = 13,
  Fruit = 14,
  Vines = 15,
  OtherSpecialCrops = 16,
  Dairy = 21,
  SucklerCows = 22,
  OtherCattle = 23,
  HorsesSheepGoats = 31,
  PigsAndPoultry = 41,
  Pigs = 42,
  Poultry = 43,
  MixedPigsAndPoultry = 44,
  CombinedDairyAndArable = 51,
  CombinedSucklerCows = 52,
  CombinedPigsAndPoultry = 53,
  CombinedOther = 54,
  CombinedDairy = 55,
  CombinedOtherCattle = 56,
  CombinedDairyAndSucklerCows = 57,
};

constexpr std::int16_t yearOfRevision = 2019, offsetOfRevisedCodes = 1500;

// The percentages that a share must exceed.
/// Of the land: open arable land that ends a grassland farm, that counts beside milk, that makes an arable
/// farm.
constexpr double someArable = 25, muchArable = 40, mostlyArable = 70;
constexpr double someSpecialCrops = 10;
/// Of the livestock units.
constexpr double somePigsAndPoultry = 25, mostAnimals = 50, mostlyCattle = 75;
/// Of the cattle.
constexpr double someCows = 25;
/// The percentage of the cattle that a dairy farm's cows exceed, before and since the revision.
constexpr double earlierDairyLimit = 25, revisedDairyLimit = 65;

/// Suckler cows are counted in heads.
constexpr double unitsOfSucklerCow = 0.8;

/// A feature without a number counts as 0.
float CSngNumeric(const Value& value) {
  return isNumeric(value) ? toSingle(value) : 0;
}

/// A part of a whole in percent; nothing is a part of nothing.
class AnteilProzent {
 public:
  AnteilProzent() = default;
  AnteilProzent(float part, float whole) : percent_(toSingle(divideOrZero(part * 100.0, whole))) {}
  bool over(double limit) const { return exceeds(percent_, limit); }

 private:
  float percent_ = 0;
};

struct Shares {
  bool hasLand;
  float unitsPerHectare;
  AnteilProzent openArable, specialCrops, vegetables, vines, fruit;  ///< of the land
  AnteilProzent cattle, horsesSheepGoats, pigs, poultry,
      pigsAndPoultry;                    ///< of the farm's own livestock units
  AnteilProzent dairyCows, sucklerCows;  ///< of the cattle
};

Shares readShares(clsLedrova& ledrova) {
  const auto feature = [&](const char* name) { return CSngNumeric(ledrova.gnExtract(name)); };
  const auto hectares = [&](const char* name) { return feature(name) / 100; };

  Shares farm{};
  const float livestock = feature("GveEigeneTotal");
  const float land = hectares("M100_0100_10000");
  farm.hasLand = land != 0;
  farm.unitsPerHectare = toSingle(divideOrZero(livestock, land));
  farm.openArable = {feature("HaOffeneAckerfläche"), land};
  farm.specialCrops = {feature("HaSpezialkulturen"), land};
  farm.vegetables = {feature("HaGemueseUndGartenbau"), land};
  farm.vines = {hectares("M205_0100_08000"), land};
  float fruit = 0;
  for (const char* name :
       {"M205_0100_08100", "M205_0100_08200", "M205_0100_08300", "M205_0100_08400", "M205_0100_08500"})
    fruit += hectares(name);
  farm.fruit = {fruit, land};

  const float cattle = feature("GveEigeneRindvieh");
  farm.cattle = {cattle, livestock};
  farm.dairyCows = {feature("M300_3000_00600"), cattle};
  farm.sucklerCows = {toSingle(feature("M300_3000_02000") * unitsOfSucklerCow), cattle};
  const float grazers = feature("GveEigenePferdeSchafeZiegen");
  farm.horsesSheepGoats = {grazers + feature("M300_3450_17000"), livestock};
  const float pigs = feature("GveEigeneSchweine"), poultry = feature("GveEigeneGeflügel");
  const float morePigs = feature("M300_3450_17100");
  const float morePoultry = feature("M300_3450_17200"), otherPoultry = feature("M300_3450_17300");
  farm.pigs = {pigs + morePigs, livestock};
  farm.poultry = {poultry + morePoultry + otherPoultry, livestock};
  farm.pigsAndPoultry = {poultry + pigs + morePigs + morePoultry + otherPoultry, livestock};
  return farm;
}

/// This kind of crop, and neither of the others, has more than a tenth of the land.
bool IstAnteilUeber10(AnteilProzent kind, AnteilProzent second, AnteilProzent third) {
  return kind.over(someSpecialCrops) && !second.over(someSpecialCrops) && !third.over(someSpecialCrops);
}

FarmType specialCropFarm(const Shares& farm) {
  if (IstAnteilUeber10(farm.vegetables, farm.fruit, farm.vines)) return Vegetables;
  if (IstAnteilUeber10(farm.fruit, farm.vegetables, farm.vines)) return Fruit;
  if (IstAnteilUeber10(farm.vines, farm.fruit, farm.vegetables)) return Vines;
  return OtherSpecialCrops;
}

/// A crop farm keeps at most one livestock unit on a hectare.
FarmType cropFarm(const Shares& farm, bool refined) {
  if (exceeds(farm.unitsPerHectare, 1)) return Unknown;
  if (farm.specialCrops.over(someSpecialCrops)) return refined ? specialCropFarm(farm) : SpecialCrops;
  return farm.openArable.over(mostlyArable) ? Arable : Unknown;
}

bool livesOnMilk(const Shares& farm, double dairyLimit) {
  return farm.cattle.over(mostlyCattle) && farm.dairyCows.over(dairyLimit) &&
         !farm.sucklerCows.over(someCows);
}

FarmType livestockFarm(const Shares& farm, double dairyLimit, bool refined) {
  if (livesOnMilk(farm, dairyLimit)) return Dairy;
  if (farm.cattle.over(mostlyCattle))
    return !farm.dairyCows.over(someCows) && farm.sucklerCows.over(someCows) ? SucklerCows : OtherCattle;
  if (farm.horsesSheepGoats.over(mostAnimals)) return HorsesSheepGoats;
  if (!farm.pigsAndPoultry.over(mostAnimals)) return Unknown;
  if (!refined) return PigsAndPoultry;
  return farm.pigs.over(mostAnimals) ? Pigs : farm.poultry.over(mostAnimals) ? Poultry : MixedPigsAndPoultry;
}

/// What fits no other type. Here a quarter of dairy cows counts in every year.
FarmType combinedFarm(const Shares& farm) {
  if (farm.pigsAndPoultry.over(somePigsAndPoultry)) return CombinedPigsAndPoultry;
  if (!farm.cattle.over(mostlyCattle)) return CombinedOther;
  if (farm.dairyCows.over(someCows))
    return farm.sucklerCows.over(someCows) ? CombinedDairyAndSucklerCows : CombinedDairy;
  return farm.sucklerCows.over(someCows) ? CombinedSucklerCows : CombinedOtherCattle;
}

FarmType classify(const Shares& farm, double dairyLimit, bool refined) {
  if (!farm.hasLand) return combinedFarm(farm);
  if (farm.openArable.over(muchArable) && livesOnMilk(farm, dairyLimit)) return CombinedDairyAndArable;
  const bool isGrassland = !farm.openArable.over(someArable) && !farm.specialCrops.over(someSpecialCrops);
  const FarmType type = isGrassland ? livestockFarm(farm, dairyLimit, refined) : cropFarm(farm, refined);
  return type == Unknown ? combinedFarm(farm) : type;
}

}  // namespace

std::int16_t clsvmBetriebstyp::Betriebstyp(clsLedrova* objLedrova, std::int16_t nBetriebsjahr,
                                           bool bSpezialbetriebe) const try {
  if (!objLedrova) return Unknown;
  const bool isRevised = nBetriebsjahr >= yearOfRevision;
  const FarmType type =
      classify(readShares(*objLedrova), isRevised ? revisedDairyLimit : earlierDairyLimit, bSpezialbetriebe);
  return isRevised ? type + offsetOfRevisedCodes : type;
} catch (const Error&) {
  return Unknown;
}

}  // namespace vmreport
