#include "refdata/clsvmEigenschaft.h"

#include <array>

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

const std::string ofFamily =
    " FROM vmEigenschaft WHERE Typ = ? AND Sprache = ? AND " + validInYear("vmEigenschaft");

std::string ofCode(const char* column) {
  return std::string("SELECT ") + column + ofFamily + " AND Elementcode = ?";
}
/// In the order of clsvmEigenschaft::Lookup.
const std::array codeStatements = {
    ofCode("Kurztext"), ofCode("Text"),      ofCode("Zusatztext"),        ofCode("Wert"),
    ofCode("Wert2"),    ofCode("Bezugstyp"), ofCode("Bezugselementcode"), ofCode("Sequenznummer")};

const std::string holdingValue = ofFamily + " AND ? BETWEEN Wert AND Wert2";
const std::string intervalName = "SELECT Kurztext" + holdingValue;
const std::string intervalDescription = "SELECT Text" + holdingValue;
const std::string humusClasses = "SELECT Text, Kurztext, Zusatztext" + holdingValue;

}  // namespace

Value clsvmEigenschaft::read(std::int32_t family, std::int32_t element, std::int32_t kind) const {
  if (family < 1 || element < 1) return {};
  return db().firstValue(codeStatements[kind - 1], {family, language(), year(), element});
}

std::string clsvmEigenschaft::GetText(std::int32_t family, std::int32_t element, std::int32_t kind) const {
  if (kind < Kurztext || kind > Zusatztext) return {};
  return trap([&] { return valueOr<std::string>(read(family, element, kind)); });
}

double clsvmEigenschaft::GetWert(std::int32_t family, std::int32_t element, std::int32_t kind) const {
  if (kind != Wert && kind != Wert2) return 0;
  return trap([&] { return valueOr<double>(read(family, element, kind)); });
}

std::int32_t clsvmEigenschaft::GetBezugselement(std::int32_t family, std::int32_t element,
                                                std::int32_t kind) const {
  if (kind < Bezugstyp || kind > Sequenznummer) return 0;
  return trap([&] { return valueOr<std::int32_t>(read(family, element, kind)); });
}

std::string clsvmEigenschaft::GetBezugselementText(std::int32_t family, std::int32_t element,
                                                   std::int32_t kind) const {
  return GetText(GetBezugselement(family, element, Bezugstyp),
                 GetBezugselement(family, element, Bezugselementcode), kind);
}

std::string clsvmEigenschaft::interval(const std::string& statement, std::int32_t family, double value,
                                       const char* none) const {
  std::string result = none;
  if (value < 0) return result;
  trap([&] {
    const Value text = db().firstValue(statement, {family, language(), year(), value});
    if (text.kind() != Kind::Empty)
      result = valueOr<std::string>(text, "0");  // Empty when there is no such interval
  });
  return result;
}

std::string clsvmEigenschaft::Intervall(std::int32_t family, double value) const {
  return interval(intervalName, family, value, "C");
}

std::string clsvmEigenschaft::IntervallBeschreibung(std::int32_t family, double value) const {
  return interval(intervalDescription, family, value, "");
}

std::string clsvmEigenschaft::IntervallHumusgehaltBeschreibung(std::int32_t family, double humus,
                                                               double clay) const {
  if (humus <= 0 || clay <= 0) return {};
  return trap([&]() -> std::string {
    // This family keeps the bounds of the clay content in its short and additional text.
    for (Recordset& row : Recordset(db(), humusClasses, {family, language(), year(), humus})) {
      const Value &from = row["Kurztext"], &to = row["Zusatztext"];
      if (isNumeric(from) && isNumeric(to) && toDouble(from) <= clay && clay <= toDouble(to))
        return valueOr<std::string>(row["Text"], "0");
    }
    return {};
  });
}

}  // namespace vmreport
