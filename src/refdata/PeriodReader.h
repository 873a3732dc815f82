#pragma once

#include <cmath>

#include "platform/Dates.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// Base of the classes that cover a period. It is made of whole days, the first and the last included.
class PeriodReader : public FarmReader {
 public:
  using FarmReader::FarmReader;

  void BeginDatum(Date day) { first_ = {std::floor(day.day)}; }
  void EndDatum(Date day) { last_ = day; }

 protected:
  Date firstDay() const { return first_; }
  Date lastDay() const { return last_; }
  /// The rows of a statement that takes the period as :from and :to.
  Recordset rowsOfPeriod(std::string_view statement) const {
    return rows(statement, {{"from", first_}, {"to", last_}});
  }
  // The farm with the names and codes that were valid then.
  Farm farmOnFirstDay() const { return inYear(farm(), yearOf(first_)); }
  Farm farmOnLastDay() const { return inYear(farm(), yearOf(last_)); }

 private:
  Date first_, last_;
};

}  // namespace vmreport
