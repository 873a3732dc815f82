#include "refdata/clsvmEigenschaft.h"

#include <array>

namespace vmreport {

namespace {

/// One statement per column, so that each is prepared once.
const std::string& statementFor(std::int32_t kind) {
  static const auto statements = [] {
    constexpr std::array columns = {"Kurztext", "Text",      "Zusatztext",        "Wert",
                                    "Wert2",    "Bezugstyp", "Bezugselementcode", "Sequenznummer"};
    std::array<std::string, columns.size()> all;
    for (std::size_t i = 0; i < columns.size(); ++i)
      all[i] = std::string("SELECT ") + columns[i] +
               " FROM vmEigenschaft WHERE Typ = ? AND Elementcode = ? AND Sprache = ?"
               " AND ? BETWEEN GueltigabJahr AND GueltigbisJahr";
    return all;
  }();
  return statements[kind - 1];
}

bool holds(const Value& from, double value, const Value& to) {
  return isNumeric(from) && isNumeric(to) && toDouble(from) <= value && value <= toDouble(to);
}

}  // namespace

Value clsvmEigenschaft::lookup(std::int32_t family, std::int32_t element, std::int32_t kind) const {
  if (family < 1 || element < 1) return {};
  return db().firstValue(statementFor(kind), {family, element, language(), year()});
}

std::string clsvmEigenschaft::GetText(std::int32_t family, std::int32_t element, std::int32_t kind) const {
  if (kind < Kurztext || kind > Zusatztext) return {};
  return trap([&] { return valueOr(lookup(family, element, kind), ""); });
}

double clsvmEigenschaft::GetWert(std::int32_t family, std::int32_t element, std::int32_t kind) const {
  if (kind != Wert && kind != Wert2) return 0;
  return trap([&] { return valueOr(lookup(family, element, kind), 0.0); });
}

std::int32_t clsvmEigenschaft::GetBezugselement(std::int32_t family, std::int32_t element,
                                                std::int32_t kind) const {
  if (kind < Bezugstyp || kind > Sequenznummer) return 0;
  return trap([&] { return valueOr(lookup(family, element, kind), 0); });
}

std::string clsvmEigenschaft::GetBezugselementText(std::int32_t family, std::int32_t element,
                                                   std::int32_t kind) const {
  return GetText(GetBezugselement(family, element, Bezugstyp),
                 GetBezugselement(family, element, Bezugselementcode), kind);
}

Recordset clsvmEigenschaft::codesOf(std::int32_t family) const {
  return Recordset(db(),
                   "SELECT Kurztext, Text, Zusatztext, Wert, Wert2 FROM vmEigenschaft"
                   " WHERE Typ = ? AND Sprache = ? AND ? BETWEEN GueltigabJahr AND GueltigbisJahr",
                   {family, language(), year()});
}

std::string clsvmEigenschaft::interval(std::int32_t family, double value, const char* column,
                                       const char* none) const {
  std::string result = none;
  if (value < 0) return result;
  trap([&] {
    for (Recordset& code : codesOf(family)) {
      if (!holds(code["Wert"], value, code["Wert2"])) continue;
      result = valueOr(code[column], "0");
      return;
    }
  });
  return result;
}

std::string clsvmEigenschaft::Intervall(std::int32_t family, double value) const {
  return interval(family, value, "Kurztext", "C");
}

std::string clsvmEigenschaft::IntervallBeschreibung(std::int32_t family, double value) const {
  return interval(family, value, "Text", "");
}

std::string clsvmEigenschaft::IntervallHumusgehaltBeschreibung(std::int32_t family, double humus,
                                                               double clay) const {
  if (humus <= 0 || clay <= 0) return {};
  return trap([&]() -> std::string {
    // This family keeps the bounds of the clay content in its short and additional text.
    for (Recordset& code : codesOf(family))
      if (holds(code["Kurztext"], clay, code["Zusatztext"]) && holds(code["Wert"], humus, code["Wert2"]))
        return valueOr(code["Text"], "0");
    return {};
  });
}

}  // namespace vmreport
