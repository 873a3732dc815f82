#pragma once

#include <optional>
#include <span>
#include <string>
#include <vector>

#include "frame/Farm.h"
#include "refdata/CodeTable.h"

namespace vmreport {

/// The kinds of stock entry.
struct Inventarart {
  enum : std::int32_t {
    Zaehlung = 1,  ///< the quantity is the stock that was counted
    Zukauf = 2,
    Verkauf = 3,
    Verbrauch = 4,
    Korrektur = 5,
    WeitererVerbrauch = 6,
  };
};

struct StockEntry {
  Date date;
  std::int32_t kind;
  std::optional<double> quantity;  ///< as it was written down: a sale is positive too
  double price;

  /// Whether it tells how much there is. A count without a quantity tells nothing.
  bool isCount() const { return kind == Inventarart::Zaehlung && quantity; }
};
/// Entries of one product, the oldest first, those of one moment as they were stored.
using StockEntries = std::span<const StockEntry>;

/// The entries before a moment, from a moment on, and up to the end of a day.
StockEntries entriesBefore(StockEntries entries, Date moment);
StockEntries entriesSince(StockEntries entries, Date moment);
StockEntries entriesThrough(StockEntries entries, Date day);

/// 0 for what binary numbers leave of quantities that cancel each other.
double withoutNoise(double quantity);

/// How much there is of a product, and what it is worth.
struct Stock {
  double quantity = 0, value = 0;

  /// What comes in brings its price, what leaves takes its share of the value. Where more has left than there
  /// was, nothing is worth anything until that is made up for.
  void add(double amount, double price);
  /// The quantity as lists print it: with two decimals.
  double printedQuantity() const;
  /// The mean price of what is there.
  double price() const { return quantity > 0 ? value / quantity : 0; }
};

struct StockedProduct {
  std::string id;
  bool outOfUse;
  std::vector<StockEntry> entries;
};

/// The stock entries of the farm's own products, and the stock that follows from them. Every list of stocks
/// takes its figures from here, so that they agree on each day.
class StockBook {
 public:
  /// The kinds of entry are those of the farm's year.
  explicit StockBook(Farm farm) : farm_(farm), codes_(std::move(farm)) {}

  /// The products that have entries up to the end of the day, with those entries, in the order of their keys.
  /// A type, or the key of a product, narrows the choice.
  std::vector<StockedProduct> products(Date lastDay, std::optional<std::int32_t> type,
                                       const std::string& only = {}) const;

  /// Lists leave a product out that is no longer in use, if its quantities since the first day of their
  /// period add up to 0 and nothing of it was there before them or is after them.
  bool isDormant(const StockedProduct& product, Date firstDay) const;

  /// Brings the stock up to date and returns by how much the entry changed its quantity.
  double book(const StockEntry& entry, Stock& stock) const;
  Stock stockAfter(StockEntries entries) const;

 private:
  Farm farm_;
  CodeTable codes_;
};

}  // namespace vmreport
