#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The farm's maize by cultivation form. How much maize a rotation may hold depends on how it is grown.
class clsFFMaisanbau : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// Computes the list anew: a row a cultivation form.
  void Berechnen();
  /// The same, handing out the list.
  Recordset CloneRS();

  double GesamtFlaeche() const { return area_; }  ///< hectares
  /// Highest share of maize in percent: the mean of the forms'
  /// limits, weighted with their areas. 0 without maize.
  double GewichtetesMittel() const { return area_ > 0 ? weighted_ / area_ : 0; }

 private:
  double area_ = 0;
  double weighted_ = 0;
  Recordset result_;
};

}  // namespace vmreport
