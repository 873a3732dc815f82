#pragma once

#include <map>
#include <string>

#include "fieldregister/sheets/JournalProducts.h"

// What the two fertiliser reports share: which details of the field journal are fertiliser, and what they
// brought.

namespace vmreport {

struct Duengerart {
  enum : std::int32_t { EigenerHofduenger = 1, FremderHofduenger = 2, Handelsduenger = 3 };
};

struct FertiliserSum {
  double quantity = 0, cost = 0;
  Nutrients nutrients;  ///< kilograms; of the nitrogen what the crop can use

  FertiliserSum operator+(const FertiliserSum& other) const {
    return {quantity + other.quantity, cost + other.cost, nutrients + other.nutrients};
  }
};

/// The details of one fertiliser, taken together.
struct FertiliserLine {
  std::int32_t kind = 0;  ///< a Duengerart
  /// A product that does not say whether it is manure is listed as bought, but summed as manure from
  /// elsewhere.
  bool countsAsBought = false;
  std::string id, name, unit;
  /// Where parcel crops are kept apart: the KulturNr, and what a unit holds for that crop.
  std::int32_t crop = 0;
  Nutrients contents;
  double meanPrice = 0;  ///< of the details, whatever their quantities
  FertiliserSum sum;

  /// The last columns of both reports: nutrients, quantity, price and cost.
  static Columns figureColumns();
  /// Adds a row with the columns that both reports have.
  void addTo(Recordset& result) const;
};

struct FertiliserTotals {
  FertiliserSum ownManure, foreignManure, bought;

  void add(const FertiliserLine& line);
  FertiliserSum manure() const { return ownManure + foreignManure; }
  FertiliserSum all() const { return manure() + bought; }
};

/// The statement for the fertilisers on the parcels of the actual variant. The condition chooses among
/// each "measure", its "parcel" and its "crop", if it has one. There is a row for each fertiliser that has a
/// quantity, and for each value of the columns that are to be kept apart ("measure.MassnahmeDatum, ").
std::string fertilisersApplied(const std::string& condition, const std::string& apart = {});

/// Values the rows of that statement, each with the contents of its parcel's farm year. What went onto forage
/// crops is valued apart from the rest, since they use another share of the nitrogen.
class FertiliserLines {
 public:
  /// The time frame says in which years the name of a manure store is looked for.
  FertiliserLines(Farm farm, Byte timeFrame) : farm_(std::move(farm)), timeFrame_(timeFrame) {}

  FertiliserLine lineOf(const Recordset& row);

 private:
  JournalProducts& productsOf(std::int32_t year);

  Farm farm_;
  Byte timeFrame_;
  std::map<std::int32_t, JournalProducts> products_;
};

}  // namespace vmreport
