#pragma once

#include "refdata/ProductReader.h"

namespace vmreport {

enum ePreisTyp : Byte {
  EPT_DEFAULT = 0,
  EPT_NORMAL = 1,
  EPT_BIO = 3,  ///< for organic farms
};

/// Prices of products. A product without a price costs 0.
///
/// EPT_DEFAULT is the organic price on an organic farm. Whether it is one is read when the database or the
/// year is written: for that year, else for the component's, else for the newest that the farm has recorded.
class clsvmProduktPreis : public ProductReader {
 public:
  clsvmProduktPreis() = default;
  explicit clsvmProduktPreis(Farm farm);

  void VelmoraDB(ConnectionPtr database);
  void dbAccess(const clsDBAccess& databases) { VelmoraDB(databases.getDB(DBC_KVE)); }
  void Betriebsjahr(const std::string& year) { Betriebsjahr(toInteger(year)); }
  void Betriebsjahr(std::int16_t year);

  /// TBL_BETRIEB or TBL_SHARED; any other value leaves the choice as it was. Without one every price is 0.
  void ProduktTabelle(Byte table) {
    if (isTable(table)) ProductReader::ProduktTabelle(table);
  }
  enum Preisfeld : Byte { Marktpreis = 1, Richtpreis = 2 };
  /// One of Preisfeld. Without a choice every price is 0.
  void ProduktFeld(Byte field) {
    if (field == Marktpreis || field == Richtpreis) field_ = field;
  }
  void ProdBetrID(const std::string& product) { product_ = product; }
  /// Stored for hosts that set it. No price depends on it: the type is the argument's, or the farm's.
  void Preistyp(Byte type) { type_ = type; }

  /// The price of the product written before. Without an organic price the normal one holds.
  Currency Preis(Byte type = EPT_DEFAULT) const;
  /// Writes product and table, the farm's own products by default, and reads the price.
  Currency getPreisEx(const std::string& product, Byte table = TBL_DEFAULT, Byte type = EPT_DEFAULT);

 private:
  void readFarmType();
  Currency price(Byte type) const;

  std::string product_;
  Byte field_ = 0, type_ = EPT_DEFAULT, farmType_ = EPT_NORMAL;
};

}  // namespace vmreport
