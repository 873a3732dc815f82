/*
 * Lists stock movements as an account for each product: an opening row, then a row for each entry
 * with the balances after it. StockBook delivers the products with their entries, and Account
 * books these one by one, carrying stock and sums from row to row. A row has to be added before
 * Account is told to write, since it fills whichever row is current. The entries must arrive by
 * date, because every balance builds on the one before.
 */
#include "fieldregister/stock/clsSGInventarBewegungen.h"

#include "fieldregister/sheets/JournalProducts.h"
#include "fieldregister/stock/StockBook.h"
#include "frame/clsResource.h"
#include "platform/Dates.h"

namespace vmreport {

namespace {

const Columns columns = {{"ProduktionsmittelID", Kind::Text, 50},
                         {"ProduktionsmittelName", Kind::Text, 100},
                         {"Mengeneinheit", Kind::Text, 20},
                         {"Franken", Kind::Text, 20},
                         {"FrankenMengeneinheit", Kind::Text, 50},
                         {"Bewegungsdatum", Kind::Date},
                         {"SaldoBewegungsdatum", Kind::Date},
                         {"Preis", Kind::Double},
                         {"SaldoPreis", Kind::Double},
                         {"Bestand", Kind::Double},
                         {"SaldoBestand", Kind::Double},
                         {"Zukauf", Kind::Double},
                         {"Verkauf", Kind::Double},
                         {"Verbrauch", Kind::Double},
                         {"SaldoZukauf", Kind::Double},
                         {"SaldoVerkauf", Kind::Double},
                         {"SaldoVerbrauch", Kind::Double},
                         {"InventarKorrektur", Kind::Double},
                         {"SaldoInventarKorrektur", Kind::Double},
                         {"Wert", Kind::Double},
                         {"SaldoWert", Kind::Double}};

/// The running figures of one product. Each step writes them, and itself, into the current row.
class Account {
 public:
  Account(const StockBook& book, Recordset& row) : book_(book), row_(row) {}

  // Starts from the stock carried over and books nothing, so the opening row shows sums of 0 and
  // leaves the movement columns unset. Price and value are those of the carried stock.
  void open(Date day, const Stock& carried) {
    stock_ = carried;
    row_["Bestand"] = stock_.printedQuantity();
    close(day, stock_.price(), stock_.value);
  }

  // Booking comes first because it moves stock_, from which close takes the balances. The change
  // that it returns goes into the column of the entry's kind and into that column's sum.
  void add(const StockEntry& entry) {
    const double change = book_.book(entry, stock_);
    if (entry.isCount()) row_["Bestand"] = *entry.quantity;
    // An entry of a kind without a column still moves the stock and gets its date, price, value
    // and balances.
    if (Column* column = columnOf(entry.kind)) {
      row_[column->name] = change;
      column->sum = withoutNoise(column->sum + change);
    }
    // A count is valued by the whole quantity counted, other entries by what they changed. A count
    // of 8 at a price of 2 gives a Wert of 16, even if the stock moved by 1 only.
    close(entry.date, entry.price, entry.price * (entry.isCount() ? *entry.quantity : change));
  }

 private:
  // The name serves twice: "Zukauf" fills the column Zukauf and, with "Saldo" before it,
  // SaldoZukauf. Both must exist in the list of columns.
  struct Column {
    std::string name;
    double sum = 0;
  };

  // Returns a pointer so that the caller can both read the name and raise the sum; null means that
  // the kind has no column of its own.
  Column* columnOf(std::int32_t kind) {
    switch (kind) {
      case Inventarart::Zukauf:
        return &bought_;
      case Inventarart::Verkauf:
        return &sold_;
      case Inventarart::Verbrauch:
      case Inventarart::WeitererVerbrauch:
        return &used_;
      case Inventarart::Zaehlung:  // what it differs by was not booked
      case Inventarart::Korrektur:
        return &corrected_;
      default:
        return nullptr;
    }
  }

  // Writes all four sums although an entry changes one at most, so that every row shows the
  // complete balances.
  void close(Date date, double price, double value) {
    row_["Bewegungsdatum"] = date;
    row_["Preis"] = price;
    row_["Wert"] = value;
    for (const Column* column : {&bought_, &sold_, &used_, &corrected_})
      row_["Saldo" + column->name] = column->sum;
    row_["SaldoBestand"] = stock_.printedQuantity();
    row_["SaldoPreis"] = stock_.price();
    row_["SaldoWert"] = stock_.value;
  }

  const StockBook& book_;
  Recordset& row_;
  Stock stock_;
  Column bought_{"Zukauf"}, sold_{"Verkauf"}, used_{"Verbrauch"}, corrected_{"InventarKorrektur"};
};

/// The entries of the kind with this number; all for the empty text.
std::vector<StockEntry> ofKind(StockEntries entries, const std::string& kind) {
  // Filters a copy, which leaves the product's own entries whole for the opening stock.
  std::vector<StockEntry> chosen(entries.begin(), entries.end());
  if (!kind.empty())
    std::erase_if(chosen, [wanted = toLong(kind)](const StockEntry& entry) { return entry.kind != wanted; });
  return chosen;
}

}  // namespace

Recordset clsSGInventarBewegungen::CloneRS() const {
  return collectRows(columns, [&](Recordset& result) { Berechnen(result); });
}

void clsSGInventarBewegungen::Berechnen(Recordset& result) const {
  const std::string francs = gResource->GetText("325.12");
  JournalProducts labels(farmOnFirstDay());
  const StockBook book(farmOnFirstDay());

  // Nothing below cuts off entries after the period; that limit is given to the book here.
  for (const StockedProduct& product : book.products(lastDay(), type_, product_)) {
    const std::vector<StockEntry> entries = ofKind(entriesSince(product.entries, firstDay()), kind_);
    // Without an entry of the chosen kind, the product gets no opening row either.
    if (entries.empty() || book.isDormant(product, firstDay())) continue;

    const JournalProduct& label = labels.own(product.id);
    const auto addRow = [&] {
      result.AddNew();
      result["ProduktionsmittelID"] = product.id;
      result["ProduktionsmittelName"] = label.name;
      result["Mengeneinheit"] = label.unit;
      result["Franken"] = francs;
      result["FrankenMengeneinheit"] = francs + "/" + label.unit;
      result["SaldoBewegungsdatum"] = lastDay();
    };
    // A new account for each product lets its sums begin at 0.
    Account account(book, result);
    addRow();
    // The opening stock comes from all earlier entries, whatever kind was chosen. From there on,
    // only the chosen entries move the balances.
    account.open(firstDay(), book.stockAfter(entriesBefore(product.entries, firstDay())));
    for (const StockEntry& entry : entries) {
      addRow();
      account.add(entry);
    }
  }
}

}  // namespace vmreport
