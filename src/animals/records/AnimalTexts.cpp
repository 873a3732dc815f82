/*
 * Finds the texts for the lists and keeps what it read in memos, by number or by id, so that a
 * repeated key costs no further query. Kinds and breeds first need the right code family and then
 * go through the shared code table.
 */
#include "animals/records/AnimalTexts.h"

#include "animals/records/clsvmTierGruppe.h"
#include "platform/Dates.h"
#include "refdata/CodeConditions.h"
#include "refdata/clsvmTierkategorie.h"

namespace vmreport {

namespace {

constexpr int monthsCountedInWeeks = 3;

const std::string categoryName = "SELECT " + nameOfCode(Codefamilie::Tierkategorien, "code.Elementcode") +
                                 fromCodes(Codefamilie::Tierkategorien) + " AND code.Elementcode = :category";

}  // namespace

const std::string& AnimalTexts::category(std::int32_t category) {
  return categories_.get(category, [&] {
    return StrNZ(farm_.firstValue(categoryName, {{"category", category}}));
  });
}

const std::string& AnimalTexts::breed(std::int32_t breed, std::int32_t category) {
  // A breed's number has a meaning only within its family, and the family depends on the category.
  const Codefamilie family = breedFamilies_.get(
      category, [&] { return Codefamilie{clsvmTierkategorie(farm_).Rassentyp(category)}; });
  return text(family, breed);
}

const std::string& AnimalTexts::kind(const Movement& movement) {
  // The same number differs by direction: 6 is a return from summering as an entry, a death as an
  // exit.
  const bool onlyCome = movement.isEntry() && !movement.isExit();
  return text(onlyCome ? Codefamilie::Eingangsarten : Codefamilie::Ausgangsarten, movement.kind);
}

std::string AnimalTexts::earTag(const Recordset& animal) {
  return shortText(Codefamilie::Laender, animal.whole("LandCode")) + "-" + animal.text("TierNr");
}

const std::string& AnimalTexts::group(std::int32_t number) {
  return groups_.get(number, [&] { return clsvmTierGruppe(farm_).TierGruppenName(number); });
}

const AnimalTexts::Parent& AnimalTexts::parent(const std::string& id) {
  return parents_.get(id, [&] { return Parent{animals_.LandcodeTierNr(id), animals_.TierName(id)}; });
}

AnimalTexts::Age AnimalTexts::age(const Value& born, Date day) {
  if (isBlank(born)) return {Null, Null};

  const int months = monthsBetween(toDate(born), day);
  // A difference of 3 months is still told in weeks, one of 4 in months.
  if (months > monthsCountedInWeeks) return {months, unit(Einheit::Monat)};
  return {weeksBetween(toDate(born), day), unit(Einheit::Woche)};
}

}  // namespace vmreport
