/*
 * Reads the stock entries of products with one statement and replays them to find quantity and
 * value at a given time. products() gathers the rows per product, the span helpers cut its entries
 * at a moment, and stockAfter() books them one by one from an empty stock. Prices and counts build
 * on the stock before them, so entries have to stay in date order and be booked from the oldest
 * on.
 */
#include "fieldregister/stock/StockBook.h"

#include <algorithm>
#include <cmath>

#include "frame/Rounding.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

const std::string entriesOfProducts =
    "SELECT product.ProduktBetriebID, product.aktiv, entry.Datum, entry.Inventarart, entry.Menge, entry.Preis"
    " FROM vmProduktBetrieb AS product"
    " INNER JOIN vmProduktBetriebInventar AS entry ON product.ProduktBetriebID = entry.ProduktBetriebID"
    " WHERE entry.Datum < :before AND (:type IS NULL OR product.Produktcode = :type)"
    " AND (:product IS NULL OR product.ProduktBetriebID = :product) AND " +
    notDeleted("product") + " AND " + notDeleted("entry") + " ORDER BY product.ProduktBetriebID, entry.Datum";

Date dayAfter(Date day) {
  // Used as an exclusive bound, it lets an entry at 14:00 on the last day still count.
  return {std::floor(day.day) + 1};
}

}  // namespace

StockEntries entriesBefore(StockEntries entries, Date moment) {
  // The binary search needs sorted entries; one exactly at the moment falls to entriesSince().
  return {entries.begin(), std::ranges::lower_bound(entries, moment, {}, &StockEntry::date)};
}

StockEntries entriesSince(StockEntries entries, Date moment) {
  return entries.subspan(entriesBefore(entries, moment).size());
}

StockEntries entriesThrough(StockEntries entries, Date day) {
  return entriesBefore(entries, dayAfter(day));
}

double withoutNoise(double quantity) {
  constexpr double noise = 1e-6;
  return std::abs(quantity) < noise ? 0 : quantity;
}

void Stock::add(double amount, double price) {
  const double before = std::max(quantity, 0.0);
  quantity = withoutNoise(quantity + amount);
  const double after = std::max(quantity, 0.0);
  // 10 worth 100 plus 5 at 16 give 15 worth 180; taking 6 leaves 9 worth 108. From -4, adding 10
  // at 3 gives 6 worth 18, as only the part above 0 has value.
  value = after > before ? value + (after - before) * price : divideOrZero(value * after, before);
}

double Stock::printedQuantity() const {
  return roundQuantity(quantity, 2);
}

std::vector<StockedProduct> StockBook::products(Date lastDay, std::optional<std::int32_t> type,
                                                const std::string& only) const {
  std::vector<StockedProduct> products;
  for (Recordset& row : farm_.rows(
           entriesOfProducts,
           {{"before", dayAfter(lastDay)}, {"type", type ? Value(*type) : Null}, {"product", key(only)}})) {
    const std::string id = row.text("ProduktBetriebID");
    // Rows come ordered by product, so a changed key starts the next one.
    if (products.empty() || products.back().id != id)
      products.push_back({id, row.has("aktiv") && !row.flag("aktiv"), {}});
    // A missing quantity stays empty, since as 0 it would make a count reset the stock.
    products.back().entries.push_back({row.date("Datum"), row.whole("Inventarart"),
                                       row.has("Menge") ? std::optional(row.number("Menge")) : std::nullopt,
                                       row.number("Preis")});
  }
  return products;
}

bool StockBook::isDormant(const StockedProduct& product, Date firstDay) const {
  if (!product.outOfUse) return false;
  bool hasQuantity = false;
  double sum = 0;
  for (const StockEntry& entry : entriesSince(product.entries, firstDay)) {
    hasQuantity |= entry.quantity.has_value();
    // Quantities are summed as written, so 5 bought and 5 sold make 10 and keep the product
    // listed.
    sum += entry.quantity.value_or(0);
  }
  return hasQuantity && withoutNoise(sum) == 0 &&
         stockAfter(entriesBefore(product.entries, firstDay)).quantity == 0 &&
         stockAfter(product.entries).quantity == 0;
}

double StockBook::book(const StockEntry& entry, Stock& stock) const {
  const double before = stock.quantity;
  // A purchase without a price cost nothing. Anything else without one is worth what the stock was.
  const bool hasPrice = entry.price != 0 || entry.kind == Inventarart::Zukauf;
  // Read before a count clears the stock: 10 worth 100, counted as 8 without a price, become 8
  // worth 80, and book() returns -2.
  const double price = hasPrice ? entry.price : stock.price();
  if (entry.isCount()) {
    stock = {};
    stock.add(*entry.quantity, price);
    return withoutNoise(stock.quantity - before);
  }
  // The factor of the kind turns the written quantity into a change; a count without a quantity
  // ends here with 0.
  const double amount = entry.quantity.value_or(0) * codes_.value(Codefamilie::Lagerarten, entry.kind);
  stock.add(amount, price);
  return amount;
}

Stock StockBook::stockAfter(StockEntries entries) const {
  Stock stock;
  for (const StockEntry& entry : entries) book(entry, stock);
  return stock;
}

}  // namespace vmreport
