#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// Which parcel crops the list of supplies shows. Any other number counts as Geduengte.
struct Parzellenauswahl {
  enum : Byte { Geduengte = 1, Alle = 2 };
};

/// What the plan spreads on each parcel crop of a year and variant, in the farmer's order of the parcels: a
/// row for each supply, manure first and mineral fertiliser last.
class clsDPDuengerzufuhr : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// With Parzellenauswahl::Alle a crop that receives nothing has a row too.
  void AuswahlParzellen(Byte choice) { choice_ = choice; }

  /// Computes the rows anew.
  void Berechnen();
  Recordset CloneRS();

 private:
  void list(Recordset& result) const;

  Byte choice_ = Parzellenauswahl::Geduengte;
  Recordset result_;
};

}  // namespace vmreport
