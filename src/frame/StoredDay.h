#pragma once

#include <string_view>

#include "platform/Dates.h"
#include "platform/RowReader.h"

namespace vmreport {

/// The value as it is. A stored day can lie outside the calendar, and is refused while its column is known.
inline Value checkedDay(std::string_view column, const Value& value) {
  if (value.kind() == Kind::Date) inColumn(column, [&] { return dateFromNumber(value.get<Date>().day); });
  return value;
}

/// As the row's date(), but a day outside the calendar is refused.
template <class Row>
Date storedDay(const Row& row, std::string_view column) {
  return toDate(checkedDay(column, row.date(column)));
}

}  // namespace vmreport
