#pragma once

#include <string>

#include "refdata/FarmReader.h"

namespace vmreport {

/// The labour on the fields in a farm year and plan variant: a row for each detail of a measure that names a
/// worker, by date. Hours or a rate that were not recorded stay empty, and so does their cost.
class clsSRArbeitskraefte : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// The keys of the chosen parcels and parcel crops: 'P1','K1'. A crop that no dialog offers goes with its
  /// parcel. Without any, all are taken.
  void Auswahl(const std::string& parcelsAndCrops) { selection_ = parcelsAndCrops; }

  /// Computes the rows and the total anew.
  Recordset CloneRS();
  /// Whole francs.
  std::int32_t KostenTotalJahr() const;

 private:
  void Berechnen(Recordset& result);

  std::string selection_;
  double total_ = 0;
};

}  // namespace vmreport
