#include "animals/records/AnimalTexts.h"

#include "platform/Dates.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmTierkategorie.h"

namespace vmreport {

namespace {

constexpr int monthsCountedInWeeks = 3;

const std::string categoryName =
    "SELECT " + nameOfCode(Codefamilie::Tierkategorien, "code.Elementcode") +
    " FROM vmEigenschaft AS code WHERE code.Typ = " + literal(Codefamilie::Tierkategorien) +
    " AND code.Elementcode = :category AND " + validInYear("code");

}  // namespace

const std::string& AnimalTexts::text(Codefamilie family, std::int32_t element,
                                     clsvmEigenschaft::Lookup kind) {
  return texts_.get({family, element, kind},
                    [&] { return clsvmEigenschaft(farm_).GetText(family, element, kind); });
}

const std::string& AnimalTexts::category(std::int32_t category) {
  return categories_.get(category, [&] {
    return StrNZ(farm_.firstValue(categoryName, {{"category", category}}));
  });
}

const std::string& AnimalTexts::breed(std::int32_t breed, std::int32_t category) {
  const Codefamilie family = breedFamilies_.get(
      category, [&] { return Codefamilie{clsvmTierkategorie(farm_).Rassentyp(category)}; });
  return text(family, breed);
}

const std::string& AnimalTexts::kind(const Movement& movement) {
  return text(movement.isExit() ? Codefamilie::Ausgangsarten : Codefamilie::Eingangsarten, movement.kind);
}

std::string AnimalTexts::earTag(const Recordset& animal) {
  return text(Codefamilie::Laender, animal.whole("LandCode"), clsvmEigenschaft::Kurztext) + "-" +
         animal.text("TierNr");
}

AnimalTexts::Age AnimalTexts::age(const Value& born, Date day) {
  if (isBlank(born)) return {Null, Null};
  const auto unit = [&](std::int32_t code) {
    return text(Codefamilie::Einheiten, code, clsvmEigenschaft::Kurztext);
  };
  const int months = monthsBetween(toDate(born), day);
  if (months > monthsCountedInWeeks) return {months, unit(Einheit::Monat)};
  return {weeksBetween(toDate(born), day), unit(Einheit::Woche)};
}

}  // namespace vmreport
