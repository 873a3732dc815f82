#include "refdata/clsvmEigenschaft.h"

#include <array>

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

const std::string ofFamily =
    " FROM vmEigenschaft WHERE Typ = :family AND Sprache = :language AND " + validInYear("vmEigenschaft");

std::string ofCode(const char* column) {
  return std::string("SELECT ") + column + ofFamily + " AND Elementcode = :element";
}
/// In the order of clsvmEigenschaft::Lookup.
const std::array codeStatements = {
    ofCode("Kurztext"), ofCode("Text"),      ofCode("Zusatztext"),        ofCode("Wert"),
    ofCode("Wert2"),    ofCode("Bezugstyp"), ofCode("Bezugselementcode"), ofCode("Sequenznummer")};

const std::string holdingValue = ofFamily + " AND :value BETWEEN Wert AND Wert2";
const std::string intervalName = "SELECT Kurztext" + holdingValue;
const std::string intervalDescription = "SELECT Text" + holdingValue;
const std::string humusClasses = "SELECT Text, Kurztext, Zusatztext" + holdingValue;

}  // namespace

Value clsvmEigenschaft::read(Codefamilie family, std::int32_t element, Lookup kind) const {
  if (family <= Codefamilie::Keine || element < 1) return {};
  return farm().firstValue(codeStatements[kind - 1], {{"family", family}, {"element", element}});
}

std::string clsvmEigenschaft::GetText(Codefamilie family, std::int32_t element, Lookup kind) const {
  if (kind < Kurztext || kind > Zusatztext) return {};
  return trap([&] { return valueOr<std::string>(read(family, element, kind)); });
}

double clsvmEigenschaft::GetWert(Codefamilie family, std::int32_t element, Lookup kind) const {
  if (kind != Wert && kind != Wert2) return 0;
  return trap([&] { return valueOr<double>(read(family, element, kind)); });
}

std::int32_t clsvmEigenschaft::GetBezugselement(Codefamilie family, std::int32_t element, Lookup kind) const {
  if (kind < Bezugstyp || kind > Sequenznummer) return 0;
  return trap([&] { return valueOr<std::int32_t>(read(family, element, kind)); });
}

std::string clsvmEigenschaft::GetBezugselementText(Codefamilie family, std::int32_t element,
                                                   Lookup kind) const {
  return GetText(Codefamilie{GetBezugselement(family, element, Bezugstyp)},
                 GetBezugselement(family, element, Bezugselementcode), kind);
}

std::string clsvmEigenschaft::interval(const std::string& statement, Codefamilie family, double value,
                                       const char* none) const {
  std::string result = none;
  if (value < 0) return result;
  trap([&] {
    const Value text = farm().firstValue(statement, {{"family", family}, {"value", value}});
    if (text.kind() != Kind::Empty)
      result = valueOr<std::string>(text, "0");  // Empty when there is no such interval
  });
  return result;
}

std::string clsvmEigenschaft::Intervall(Codefamilie family, double value) const {
  return interval(intervalName, family, value, "C");
}

std::string clsvmEigenschaft::IntervallBeschreibung(Codefamilie family, double value) const {
  return interval(intervalDescription, family, value, "");
}

std::string clsvmEigenschaft::IntervallHumusgehaltBeschreibung(Codefamilie family, double humus,
                                                               double clay) const {
  if (humus <= 0 || clay <= 0) return {};
  return trap([&]() -> std::string {
    // This family keeps the bounds of the clay content in its short and additional text.
    for (Recordset& row : rows(humusClasses, {{"family", family}, {"value", humus}})) {
      const Value &from = row["Kurztext"], &to = row["Zusatztext"];
      if (isNumeric(from) && isNumeric(to) && toDouble(from) <= clay && clay <= toDouble(to))
        return valueOr<std::string>(row["Text"], "0");
    }
    return {};
  });
}

}  // namespace vmreport
