#pragma once

#include "refdata/ProductReader.h"

namespace vmreport {

enum ePreisTyp : Byte {
  EPT_DEFAULT = 0,
  EPT_NORMAL = 1,
  EPT_BIO = 3,  ///< for organic farms
};

/// Prices of products. A product without a price costs 0.
class clsvmProduktPreis : public ProductReader {
 public:
  using ProductReader::ProductReader;

  /// 1 reads market prices, 2 guide prices. Without a choice every price is 0.
  void ProduktFeld(Byte field) {
    if (field == 1 || field == 2) field_ = field;
  }
  void ProdBetrID(const std::string& product) { product_ = product; }
  /// What EPT_DEFAULT stands for. Not written, it is organic on a farm that is organic in the farm year.
  void Preistyp(Byte type) { type_ = type; }

  /// The price of the product written before. Without an organic price the normal one holds.
  Currency Preis(Byte type = EPT_DEFAULT) const;
  /// Writes product and table, the farm's own products by default, and reads the price.
  Currency getPreisEx(const std::string& product, Byte table = TBL_DEFAULT, Byte type = EPT_DEFAULT);

 private:
  Byte farmType() const;
  Currency price(Byte type) const;

  std::string product_;
  Byte field_ = 0, type_ = EPT_DEFAULT;
};

}  // namespace vmreport
