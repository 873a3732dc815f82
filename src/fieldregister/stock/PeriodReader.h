#pragma once

#include <string>

#include "refdata/FarmReader.h"

namespace vmreport {

/// How a list chooses its measures.
struct Zeitwahl {
  enum : Byte {
    Betriebsjahr = 1,  ///< those on the parcels of a farm year, whatever their date
    VonBis = 2,        ///< those dated in a period, whatever their parcel's year
  };
};

/// The condition of a Zeitwahl, for a "measure" on a "parcel". Any other number throws.
std::string inTimeFrame(Byte frame);

/// Base of the lists that cover a period. It is made of whole days, the first and the last included.
class PeriodReader : public FarmReader {
 public:
  using FarmReader::FarmReader;

  void BeginDatum(Date day);
  void EndDatum(Date day) { last_ = day; }

 protected:
  Date firstDay() const { return first_; }
  Date lastDay() const { return last_; }
  /// The rows of a statement that takes the period as :from and :to.
  Recordset rowsOfPeriod(std::string_view statement) const {
    return rows(statement, {{"from", first_}, {"to", last_}});
  }
  /// The farm in the year of the first day, for which names and codes are looked up.
  Farm farmOnFirstDay() const;

 private:
  Date first_, last_;
};

/// The same farm in another year.
inline Farm inYear(Farm farm, int year) {
  farm.year = toInteger(year);
  return farm;
}

}  // namespace vmreport
