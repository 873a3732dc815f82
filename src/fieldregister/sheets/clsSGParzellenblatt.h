#pragma once

#include <string>

#include "refdata/FarmReader.h"

namespace vmreport {

/// The field sheets of a farm year: for each chosen parcel crop its parcel, its biodiversity areas and its
/// measures with their nutrients, and on the detailed sheet with costs and contribution margins. The parcel
/// crops are those of the actual variant; the variant that is set decides what is looked up for them.
class clsSGParzellenblatt : public FarmReader {
 public:
  enum Typ : Byte {
    WithoutMeasures = 0,  ///< as any other value: a line for each parcel crop
    Plain = 1,            ///< the measures with their products
    Detailed = 2,         ///< with machines, workers and all costs too
  };

  explicit clsSGParzellenblatt(Farm farm = {});

  void ParzellenblattTyp(Byte type) { type_ = type; }
  /// The keys of the chosen parcel crops: 'K1','K2'. Without any, all are taken.
  void Auswahl(const std::string& parcelCrops) { selection_ = parcelCrops; }

  /// Computes the lines anew: by parcel name, crop name, measure type and date.
  Recordset CloneRS();
  /// The previous and catch crops of the parcel crops that CloneRS() listed.
  Recordset CloneSubRS() const { return earlierCrops_.Clone(); }

 private:
  void Berechnen(Recordset& sheet);
  Recordset chosenCrops() const;

  Byte type_ = WithoutMeasures;
  std::string selection_;
  Recordset earlierCrops_;
};

}  // namespace vmreport
