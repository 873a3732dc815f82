#pragma once

#include <cstdint>
#include <string_view>

#include "platform/Report.h"

namespace vmreport {

/// The report's field of exactly this name, emptied; none when the report has no such field.
ParameterField* FindParameterField(std::string_view name, Report& report);
/// Gives that field the one value, or none when it is missing or the field refuses it. Reports need not have
/// the field.
void SetParameterField(Report& report, std::string_view name, const Value& value);

/// What becomes of a request when a field refuses its value. The field stays empty in either case.
enum class OnRefusal { Fail, GoOn };

/// The parameter fields of a report, with those that many reports share:
///   fields.place().year(2026).contact();
class ReportFields {
 public:
  ReportFields(Report& report, OnRefusal onRefusal) : report_(report), onRefusal_(onRefusal) {}
  Report& report() const { return report_; }

  ReportFields& set(std::string_view name, const Value& value);

  /// "Ort" and "Strasse", as the host left them in the property bag.
  ReportFields& place();
  ReportFields& street();
  /// "Betriebsjahr"
  ReportFields& year(std::int16_t year);
  /// "BeginDate" and "EndDate"
  ReportFields& period(Date first, Date last);
  /// "Telefon" and "Email" of the farm's own address.
  ReportFields& contact();
  /// "DuengeplanDatum": the day of the year's fertilisation plan, else today.
  ReportFields& planDate(std::int16_t year);
  /// "Beratername": who advised on that plan.
  ReportFields& adviser(std::int16_t year);
  ReportFields& plan(std::int16_t year) { return planDate(year).adviser(year); }

 private:
  Report& report_;
  OnRefusal onRefusal_;
};

}  // namespace vmreport
