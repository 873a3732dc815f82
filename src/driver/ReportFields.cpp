/*
 * Puts values into the parameter fields of a report, with helpers that fetch common ones from the
 * property bag, the address or the farm's data. The helpers go through set, which lets a refused
 * value end the request or passes over it, as chosen at construction, and returns the object so
 * that calls can be chained.
 */
#include "driver/ReportFields.h"

#include <algorithm>

#include "frame/basMain.h"
#include "frame/clsPropertyBag.h"
#include "platform/Dates.h"
#include "refdata/clsvmAdressen.h"
#include "refdata/clsvmBetrieb.h"

namespace vmreport {

namespace {

std::string hostText(std::string_view property) {
  return StrNZ(gPropertyBag->ReadProperty(property, ""));
}

/// Throws when the field refuses the value.
void giveValue(Report& report, std::string_view name, const Value& value) {
  // The lookup also empties the field, so it has to run even for a missing value; a value given
  // earlier would otherwise remain.
  ParameterField* field = FindParameterField(name, report);
  if (field && !value.isMissing()) field->AddCurrentValue(value);
}

}  // namespace

ParameterField* FindParameterField(std::string_view name, Report& report) {
  auto field = std::ranges::find(report.ParameterFields, name, &ParameterField::Name);
  if (field == report.ParameterFields.end()) {
    if (!report.takesAllFields) return nullptr;
    // Takes over the iterator to the new entry, so that the lines below treat a found field and an
    // added one alike.
    field = report.ParameterFields.emplace(field, name);
  }
  field->ClearCurrentValues();
  return &*field;
}

void SetParameterField(Report& report, std::string_view name, const Value& value) {
  try {
    giveValue(report, name, value);
  } catch (const Error&) {
    // The field stays empty. A last error would fail the request.
  }
}

ReportFields& ReportFields::set(std::string_view name, const Value& value) {
  if (onRefusal_ == OnRefusal::GoOn) {
    SetParameterField(report_, name, value);
  } else {
    giveValue(report_, name, value);
  }
  return *this;
}

ReportFields& ReportFields::place() {
  // The space is added even when one of the two parts is empty.
  return set("Ort", hostText("LieferPLZ") + " " + hostText("LieferOrt"));
}

ReportFields& ReportFields::street() {
  return set("Strasse", hostText("LieferStrasse"));
}

ReportFields& ReportFields::year(std::int16_t year) {
  return set("Betriebsjahr", year);
}

ReportFields& ReportFields::period(Date first, Date last) {
  return set("BeginDate", first).set("EndDate", last);
}

ReportFields& ReportFields::contact() {
  clsvmAdressen own(openFarm());
  // Has to precede the getters, which read from the address chosen here.
  own.GUID(clsvmAdressen::OwnNumber);
  return set("Telefon", own.Mobilfunk().empty() ? own.Telefon() : own.Mobilfunk()).set("Email", own.Email());
}

ReportFields& ReportFields::planDate(std::int16_t year) {
  const Date planned = clsvmBetrieb(openFarm(year)).DuengeplanDatum();
  return set("DuengeplanDatum", planned == Date() ? today() : planned);
}

ReportFields& ReportFields::adviser(std::int16_t year) {
  return set("Beratername", NZ(clsvmBetrieb(openFarm(year)).Beratername(), {}));
}

}  // namespace vmreport
