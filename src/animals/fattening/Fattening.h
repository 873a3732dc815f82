#pragma once

#include <limits>
#include <optional>
#include <vector>

#include "animals/movements/Segment.h"
#include "animals/movements/Sum.h"

namespace vmreport {

/// What the fattening of one category yielded in a period, from its segments. Weights are live weights in kg.
/// A fattening unit is so many kg of gain; without one, all figures per unit are empty. Only lines to which
/// a segment contributed are listed.
class Fattening {
 public:
  using Sum = movements::Sum;

  enum class Section { Exits = 1, ClosingStock, Entries, OpeningStock };
  enum class Kind { Plain, EmergencySlaughter, AllButDeaths, FirstClass, SecondClass, ThirdClass };
  /// Of one animal, from the lower weight to below the upper one.
  struct Weights {
    static constexpr double open = std::numeric_limits<double>::infinity();
    double from = 0, to = open;
  };

  /// Animals that left, stayed, came or were there.
  struct Lot {
    Section section;
    Kind kind = Kind::Plain;
    Weights weights = {};
    std::int32_t sex = 0;  ///< 0: all
    Sum heads = {}, weight = {}, value = {};
    Sum yield = {};  ///< carcass weight in percent, of animals for slaughter
  };

  /// How the animals of a sex or of a sub-category grew.
  struct Growth {
    std::int32_t code = 0;
    std::string name;  ///< of a sub-category
    Sum animalDays, gain;
    Sum result;  ///< what left or stayed, less what came or was there
    Sum headsIn, weightIn, headsSold, weightSold;

    Sum dailyGain() const { return gain.times(1000).per(animalDays.orZero()); }
    /// How long an animal takes from the average weight at entry to that at sale.
    Sum daysToFatten() const;
  };

  /// The heads that came and went in a sub-category, for one sex.
  struct Turnover {
    movements::Subcategory subcategory;
    std::int32_t sex = 0;
    Sum entries = {}, exits = {}, emergencySlaughters = {}, deaths = {};
  };

  /// The segments that the animals had in other categories do not count, such as a newborn's in its dam's.
  Fattening(const movements::Segments& segments, const Period& period, std::int32_t category,
            std::int32_t unit, bool isOfOneGroup);

  const std::vector<Lot>& lots() const { return lots_; }
  const std::vector<Growth>& bySex() const { return bySex_; }
  Growth ofAllSexes() const;
  const std::vector<Growth>& bySubcategory() const { return bySubcategory_; }
  const std::vector<Turnover>& turnover() const { return turnover_; }

  Sum unitsOf(const Growth& growth) const { return unit_ > 0 ? growth.gain.per(unit_) : Sum(); }
  double gain() const;
  double units() const { return divideOrZero(gain(), unit_); }
  /// The value of the lots that left or stayed, less that of those that came or were there.
  double result() const;
  /// What a kg was worth more going out than coming in, on the weight that came in, for each unit.
  Sum priceDifference() const;

 private:
  using Segment = movements::Segment;
  using List = std::vector<const Segment*>;

  void addExits(const List& bySex, const List& byWeight, std::int32_t category);
  void addEntries(const List& segments, std::int32_t category);
  void addLot(Lot lot, const List& segments);
  bool changesHands(const Segment& segment) const;
  bool hasCome(const Segment& segment) const;
  bool hasLeft(const Segment& segment) const;
  bool isSold(const Segment& segment) const;
  bool belongsTo(const Lot& lot, const Segment& segment) const;
  Growth growthOf(const List& segments) const;
  void addSubcategory(List segments);

  Period period_;
  std::int32_t unit_;
  bool isOfOneGroup_;
  std::vector<Lot> lots_;
  std::vector<Growth> bySex_, bySubcategory_;
  std::vector<Turnover> turnover_;
};

}  // namespace vmreport
