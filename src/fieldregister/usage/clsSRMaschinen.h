#pragma once

#include <string>

#include "refdata/FarmReader.h"

namespace vmreport {

/// How much each machine was used on the chosen parcel crops of a farm year, and what that cost: a row for
/// each machine and rate. Only machines with a number in the cost catalogue count.
class clsSRMaschinen : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// The keys of the chosen parcel crops: 'K1','K2'. Without any, all are taken.
  void Auswahl(const std::string& parcelCrops) { selection_ = parcelCrops; }

  /// Computes the rows and the total anew. The single uses are left in the scratch table dummy.
  Recordset CloneRS();
  /// Whole francs.
  std::int32_t KostenTotalJahr() const;

 private:
  void Berechnen(Recordset& result);

  std::string selection_;
  double total_ = 0;
};

}  // namespace vmreport
