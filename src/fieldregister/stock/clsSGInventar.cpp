/*
 * Works out a product's stock on several past days by replaying its entries, instead of reading
 * stored balances. StockBook chooses the products and turns entries into stock, while
 * JournalProducts supplies names and units. Both are opened for the year of the reference day, so
 * StichDatum has to be set before CloneRS.
 */
#include "fieldregister/stock/clsSGInventar.h"

#include <array>

#include "fieldregister/sheets/JournalProducts.h"
#include "fieldregister/stock/StockBook.h"
#include "platform/Dates.h"

namespace vmreport {

namespace {

const Columns columns = {{"ProduktionsmittelID", Kind::Text, 50},
                         {"ProduktionsmittelName", Kind::Text, 100},
                         {"Mengeneinheit", Kind::Text, 20},
                         {"DatumBestand1", Kind::Date},
                         {"DatumBestand2", Kind::Date},
                         {"DatumBestand3", Kind::Date},
                         {"DatumBestand4", Kind::Date},
                         {"DatumBestand5", Kind::Date},
                         {"Bestand1", Kind::Double},
                         {"Bestand2", Kind::Double},
                         {"Bestand3", Kind::Double},
                         {"Bestand4", Kind::Double},
                         {"Bestand5", Kind::Double}};

// The month may fall to zero or below, and makeDate has to carry it into the year before: 15 March
// 2020 less 12 months asks for month -9 of 2020, which is 1 March 2019.
Date firstOfMonthBefore(Date day, int months) {
  return makeDate(yearOf(day), monthOf(day) - months, 1);
}

}  // namespace

Recordset clsSGInventar::CloneRS() const {
  return collectRows(columns, [&](Recordset& result) { Berechnen(result); });
}

void clsSGInventar::Berechnen(Recordset& result) const {
  // The oldest day has to stay first, because days.front() also decides below which products are
  // dormant.
  const std::array days = {firstOfMonthBefore(day_, 12), firstOfMonthBefore(day_, 9),
                           firstOfMonthBefore(day_, 6), firstOfMonthBefore(day_, 3), day_};
  const Farm farmOnDay = inYear(farm(), yearOf(day_));
  JournalProducts labels(farmOnDay);
  const StockBook book(farmOnDay);

  for (const StockedProduct& product : book.products(day_, type_)) {
    if (book.isDormant(product, days.front())) continue;
    result.AddNew();
    result["ProduktionsmittelID"] = product.id;
    result["ProduktionsmittelName"] = labels.own(product.id).name;
    result["Mengeneinheit"] = labels.own(product.id).unit;
    // Counts from 1 to match Bestand1 to Bestand5. A further day needs its own pair of columns
    // above.
    for (int column = 1; const Date day : days) {
      const std::string number = std::to_string(column++);
      result["DatumBestand" + number] = day;
      // Each column replays the entries from the start, so no column depends on the one before.
      result["Bestand" + number] = book.stockAfter(entriesThrough(product.entries, day)).printedQuantity();
    }
  }
}

}  // namespace vmreport
