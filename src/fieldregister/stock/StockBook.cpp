#include "fieldregister/stock/StockBook.h"

#include <algorithm>
#include <cmath>

#include "platform/Limits.h"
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
  return {std::floor(day.day) + 1};
}

/// The sum of the quantities as they were written down. Those that cancel each other give exactly 0.
double plainSum(StockEntries entries) {
  double above = 0, below = 0;
  for (const StockEntry& entry : entries) {
    const double quantity = entry.quantity.value_or(0);
    (quantity > 0 ? above : below) += std::abs(quantity);
  }
  return isAt(above, below) ? 0 : above - below;
}

}  // namespace

StockEntries entriesBefore(StockEntries entries, Date moment) {
  return {entries.begin(), std::ranges::lower_bound(entries, moment, {}, &StockEntry::date)};
}

StockEntries entriesSince(StockEntries entries, Date moment) {
  return entries.subspan(entriesBefore(entries, moment).size());
}

StockEntries entriesThrough(StockEntries entries, Date day) {
  return entriesBefore(entries, dayAfter(day));
}

double GetSaldoPreis(StockEntries entries) {
  double value = 0;
  for (const StockEntry& entry : entries) value += entry.quantity.value_or(0) * entry.price;
  return divideOrZero(value, plainSum(entries));
}

bool StockedProduct::isDormant(StockEntries period) const {
  const auto hasQuantity = [](const StockEntry& entry) { return entry.quantity.has_value(); };
  return outOfUse && std::ranges::any_of(period, hasQuantity) && plainSum(period) == 0;
}

std::vector<StockedProduct> StockBook::products(Date lastDay, std::optional<std::int32_t> type,
                                                const std::string& only) const {
  std::vector<StockedProduct> products;
  for (Recordset& row : farm_.rows(
           entriesOfProducts,
           {{"before", dayAfter(lastDay)}, {"type", type ? Value(*type) : Null}, {"product", key(only)}})) {
    const std::string id = row.text("ProduktBetriebID");
    if (products.empty() || products.back().id != id)
      products.push_back({id, row.has("aktiv") && !row.flag("aktiv"), {}});
    products.back().entries.push_back({row.date("Datum"), row.whole("Inventarart"),
                                       row.has("Menge") ? std::optional(row.number("Menge")) : std::nullopt,
                                       row.number("Preis")});
  }
  return products;
}

double StockBook::signedQuantity(const StockEntry& entry, int year) {
  const CodeTable& codes = codes_.get(year, [&] { return CodeTable(inYear(farm_, year)); });
  return entry.quantity.value_or(0) * codes.value(Codefamilie::Lagerarten, entry.kind);
}

double StockBook::stockAfter(StockEntries entries, int year) {
  const auto count =
      std::ranges::find(entries.rbegin(), entries.rend(), Inventarart::Zaehlung, &StockEntry::kind);
  if (count != entries.rend()) entries = entriesSince(entries, count->date);
  double stock = 0;
  for (const StockEntry& entry : entries) stock += signedQuantity(entry, year);
  return stock;
}

}  // namespace vmreport
