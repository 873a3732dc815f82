#pragma once

#include <string>

#include "refdata/FarmReader.h"

namespace vmreport {

/// Which product tables a lookup reads.
enum eTblProdukt : Byte {
  TBL_DEFAULT = 0,  ///< not chosen
  TBL_BETRIEB = 1,  ///< the farm's own products, by ProduktBetriebID
  TBL_SHARED = 2,   ///< the catalogue, by ProduktID
};

/// The same question to the farm's own products and to the catalogue.
struct ProductQuestion {
  std::string ownProducts, catalogue;
};

/// Base of the classes that read the farm's own products or the catalogue, as chosen.
class ProductReader : public FarmReader {
 public:
  using FarmReader::FarmReader;
  ProductReader(Farm farm, eTblProdukt table) : FarmReader(std::move(farm)), table_(table) {}

  /// One of eTblProdukt. With TBL_DEFAULT or any other value the lookups in the chosen tables fail.
  void ProduktTabelle(Byte table) { table_ = table; }

 protected:
  using FarmReader::lookup;
  /// The first answer from the chosen tables. Without a :product there is no question, and so no error.
  template <class T>
  T lookup(const ProductQuestion& question, Parameters parameters) const {
    if (parameters[":product"].isMissing()) return {};
    return trap([&] { return lookup<T>(chosen(question), parameters); });
  }
  /// The statement for the chosen tables.
  const std::string& chosen(const ProductQuestion& question) const {
    if (!isTable(table_)) throw Error(Error::InvalidArgument, "No product table was chosen");
    return table_ == TBL_BETRIEB ? question.ownProducts : question.catalogue;
  }
  static bool isTable(Byte table) { return table == TBL_BETRIEB || table == TBL_SHARED; }
  Byte table() const { return table_; }

 private:
  Byte table_ = TBL_DEFAULT;
};

}  // namespace vmreport
