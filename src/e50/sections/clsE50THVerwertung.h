#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The products of the crops in a year: stocks, production, and where it went. A missing quantity is 0.
class clsE50THVerwertung : public FarmReader {
 public:
  explicit clsE50THVerwertung(Farm farm = {});

  /// Adds the rows of the year to those that are there. An error is trapped and ends them.
  void Berechnen();
  /// Computes, and hands out all rows.
  Recordset CloneRS();

 private:
  Recordset result_;
};

}  // namespace vmreport
