#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The labour on the fields in a farm year and plan variant: a row for each detail of a measure that names a
/// worker, by date. Hours or a rate that were not recorded stay empty, and so does their cost.
class clsSRArbeitskraefte : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// Computes the rows and the total anew.
  Recordset CloneRS();
  /// Whole francs.
  std::int32_t KostenTotalJahr() const;

 private:
  void Berechnen(Recordset& result);

  double total_ = 0;
};

}  // namespace vmreport
