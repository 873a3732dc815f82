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

/// The running figures of one product. Each booking writes them, and itself, into the current row.
class Account {
 public:
  explicit Account(Recordset& row) : row_(row) {}

  void open(Date day, double stock, double price) {
    row_["Bestand"] = stock_ = stock;
    close(day, stock, price);
  }

  void book(const StockEntry& entry, double signedQuantity) {
    const double written = entry.quantity.value_or(0);
    const auto closeWith = [&](double quantity) { close(entry.date, quantity, entry.price); };
    switch (entry.kind) {
      case Inventarart::Zaehlung:
        return closeWith(count(written));
      case Inventarart::Zukauf:
        return closeWith(move("Zukauf", bought_, signedQuantity));
      case Inventarart::Verkauf:
        return closeWith(move("Verkauf", sold_, signedQuantity));
      case Inventarart::Verbrauch:
      case Inventarart::WeitererVerbrauch:
        return closeWith(move("Verbrauch", used_, signedQuantity));
      case Inventarart::Korrektur:
        // It is shown and valued when it is above 0, but leaves the stock as it is.
        return closeWith(correct(written > 0 ? written : 0));
      default:
        return closeWith(0);
    }
  }

 private:
  /// A count above 0 replaces stock and value; what it differs by is a correction.
  double count(double counted) {
    row_["Bestand"] = counted;
    if (counted > 0) {
      if (isOpen_) correct(counted - stock_);
      stock_ = counted;
      value_ = 0;
    }
    return counted;
  }

  double move(const char* column, double& sum, double quantity) {
    row_[column] = quantity;
    sum += quantity;
    stock_ += quantity;
    return quantity;
  }

  double correct(double quantity) {
    row_["InventarKorrektur"] = quantity;
    corrected_ += quantity;
    return quantity;
  }

  void close(Date date, double quantity, double price) {
    isOpen_ = true;
    stock_ = roundHalfEven(stock_, 2);
    value_ += quantity * price;
    row_["Bewegungsdatum"] = date;
    row_["Preis"] = price;
    row_["Wert"] = quantity * price;
    row_["SaldoPreis"] = divideOrZero(value_, stock_);
    row_["SaldoBestand"] = stock_;
    row_["SaldoZukauf"] = bought_;
    row_["SaldoVerkauf"] = sold_;
    row_["SaldoVerbrauch"] = used_;
    row_["SaldoInventarKorrektur"] = corrected_;
    row_["SaldoWert"] = value_;
  }

  Recordset& row_;
  bool isOpen_ = false;
  double stock_ = 0, value_ = 0, bought_ = 0, sold_ = 0, used_ = 0, corrected_ = 0;
};

/// The entries of the kind with this number; all for the empty text.
std::vector<StockEntry> ofKind(StockEntries entries, const std::string& kind) {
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
  const int year = yearOf(firstDay());
  const std::string francs = gResource->GetText("325.12");
  JournalProducts labels(farmOnFirstDay());
  StockBook book(farm());

  for (const StockedProduct& product : book.products(lastDay(), type_, product_)) {
    const std::vector<StockEntry> entries = ofKind(entriesSince(product.entries, firstDay()), kind_);
    if (entries.empty() || product.isDormant(entries)) continue;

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
    Account account(result);
    const bool beginsWithCount = entries[0].kind == Inventarart::Zaehlung && entries[0].date == firstDay();
    if (!beginsWithCount) {
      const StockEntries earlier = entriesBefore(product.entries, firstDay());
      addRow();
      account.open(firstDay(), book.stockAfter(earlier, year), GetSaldoPreis(earlier));
    }
    for (const StockEntry& entry : entries) {
      addRow();
      account.book(entry, book.signedQuantity(entry, year));
    }
  }
}

}  // namespace vmreport
