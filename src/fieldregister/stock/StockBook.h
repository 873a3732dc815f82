#pragma once

#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "frame/Farm.h"
#include "platform/Memo.h"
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
};
/// Entries of one product, the oldest first.
using StockEntries = std::span<const StockEntry>;

/// The entries before a moment, from a moment on, and up to the end of a day.
StockEntries entriesBefore(StockEntries entries, Date moment);
StockEntries entriesSince(StockEntries entries, Date moment);
StockEntries entriesThrough(StockEntries entries, Date day);

/// The mean price of entries of every kind, weighted by their quantities; 0 without any quantity.
double GetSaldoPreis(StockEntries entries);

struct StockedProduct {
  std::string id;
  bool outOfUse;
  std::vector<StockEntry> entries;

  /// Lists leave a product out that is no longer in use and whose quantities in their period add up to 0.
  bool isDormant(StockEntries period) const;
};

/// The stock entries of the farm's own products, and the stock that follows from them.
class StockBook {
 public:
  explicit StockBook(Farm farm) : farm_(std::move(farm)) {}

  /// The products that have entries up to the end of the day, with those entries, in the order of their keys.
  /// A type, or the key of a product, narrows the choice.
  std::vector<StockedProduct> products(Date lastDay, std::optional<std::int32_t> type,
                                       const std::string& only = {}) const;

  /// The entry's quantity times the multiplier that its kind has in the year: what leaves is negative.
  double signedQuantity(const StockEntry& entry, int year);
  /// The stock after the entries: the last count and all from its date on; without a count, all of them.
  double stockAfter(StockEntries entries, int year);

 private:
  Farm farm_;
  Memo<int, CodeTable> codes_;  // by year
};

}  // namespace vmreport
