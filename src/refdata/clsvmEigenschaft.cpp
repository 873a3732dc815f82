/*
 * Explains codes and measured values by querying vmEigenschaft. The statements are built once: one
 * for each Lookup column, and a few for intervals, where a value lies between Wert and Wert2. The
 * getters for codes check the kind of lookup and then go through read, which stays in the user's
 * language, or figure, which falls back to another language's row. The two plain interval methods
 * share intervalText, which turns a missing interval into a fixed text. Nothing is kept between
 * calls, so their order is free.
 */
#include "refdata/clsvmEigenschaft.h"

#include <vector>

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

// These strings are built from one another at start-up in the order of the file. Moving one above
// a string that it uses would join it to a string not yet constructed.
const std::string inAnyLanguage =
    " FROM vmEigenschaft WHERE Typ = :family AND " + validInYear("vmEigenschaft");
const std::string ofFamily = inAnyLanguage + " AND Sprache = :language";

/// A statement for each clsvmEigenschaft::Lookup, in their order.
std::vector<std::string> forEachLookup(const std::string& from) {
  std::vector<std::string> statements;
  // A column's place is its Lookup value less one: Wert is 4 and stands at index 3. A new Lookup
  // needs its column at the matching place, or later ones read the wrong column.
  for (const char* column :
       {"Kurztext", "Text", "Zusatztext", "Wert", "Wert2", "Bezugstyp", "Bezugselementcode", "Sequenznummer"})
    statements.push_back(std::string("SELECT ") + column + from);
  return statements;
}
const auto ofCode = forEachLookup(ofFamily + " AND Elementcode = :element");
// Sorting by language makes the row chosen the same at each call: the one with the lowest language
// code.
const auto ofUntranslatedCode = forEachLookup(inAnyLanguage + " AND Elementcode = :element ORDER BY Sprache");

// BETWEEN includes both bounds, so with intervals 0 to 5 and 5 to 10 the value 5 finds two rows.
const std::string holdingValue = ofFamily + " AND :value BETWEEN Wert AND Wert2";
const std::string intervalName = "SELECT Kurztext" + holdingValue;
/// Null on a bound, which the neighbouring interval may share.
const std::string intervalNameWithin =
    "SELECT IIf(:value > Wert AND :value < Wert2, Kurztext, NULL)" + holdingValue;
/// A language with an interval that holds the value and that the user's language lacks.
const std::string languageOfUntranslatedInterval =
    "SELECT Sprache" + inAnyLanguage +
    " AND :value BETWEEN Wert AND Wert2 AND NOT EXISTS (SELECT own.Typ FROM vmEigenschaft AS own"
    " WHERE own.Typ = :family AND own.Elementcode = vmEigenschaft.Elementcode AND own.Sprache = :language AND " +
    validInYear("own") + ") ORDER BY Sprache";
const std::string intervalDescription = "SELECT Text" + holdingValue;
const std::string humusClasses = "SELECT Text, Kurztext, Zusatztext" + holdingValue;

// Tells a missing row, which is Empty, from a row whose column is Null. The latter still counts as
// found.
bool isRow(const Value& first) {
  return first.kind() != Kind::Empty;
}

/// The text that the question finds for an interval, "0" where that has none. `none` stands for no interval.
template <class Question>
std::string intervalText(double value, const char* none, Question question) {
  // A negative value is never asked for and ends as `none`, so Intervall answers "C" for -1.
  const Value text = value < 0 ? Value() : trap(question);
  return isRow(text) ? valueOr<std::string>(text, "0") : none;
}

}  // namespace

// The kind serves as an index without a check here, so callers must pass 1 to 8. A family or
// element without a valid code gives an empty value and no query.
Value clsvmEigenschaft::read(Codefamilie family, std::int32_t element, Lookup kind) const {
  if (family <= Codefamilie::Keine || element < 1) return {};
  return farm().firstValue(ofCode[kind - 1], {{"family", family}, {"element", element}});
}

Value clsvmEigenschaft::figure(Codefamilie family, std::int32_t element, Lookup kind) const {
  if (family <= Codefamilie::Keine || element < 1) return {};
  // Only a missing row leads to the other languages. A row of the user's language with Null in the
  // column is returned as it is, and the getters make 0 of it.
  if (Value own = read(family, element, kind); isRow(own)) return own;
  return farm().firstValue(ofUntranslatedCode[kind - 1], {{"family", family}, {"element", element}});
}

std::string clsvmEigenschaft::GetText(Codefamilie family, std::int32_t element, Lookup kind) const {
  if (kind < Kurztext || kind > Zusatztext) return {};
  return trap([&] { return valueOr<std::string>(read(family, element, kind)); });
}

double clsvmEigenschaft::GetWert(Codefamilie family, std::int32_t element, Lookup kind) const {
  if (kind != Wert && kind != Wert2) return 0;
  return trap([&] { return valueOr<double>(figure(family, element, kind)); });
}

std::int32_t clsvmEigenschaft::GetBezugselement(Codefamilie family, std::int32_t element, Lookup kind) const {
  if (kind < Bezugstyp || kind > Sequenznummer) return 0;
  return trap([&] { return valueOr<std::int32_t>(figure(family, element, kind)); });
}

// Follows the reference in two steps: if the code's row holds family 12 and element 3, the answer
// is GetText for 12 and 3. Both parts come through read, so without a row in the user's language
// they are 0 and the text is empty.
std::string clsvmEigenschaft::GetBezugselementText(Codefamilie family, std::int32_t element,
                                                   Lookup kind) const {
  return trap([&] {
    const auto reference = [&](Lookup part) { return valueOr<std::int32_t>(read(family, element, part)); };
    return GetText(Codefamilie{reference(Bezugstyp)}, reference(Bezugselementcode), kind);
  });
}

std::string clsvmEigenschaft::Intervall(Codefamilie family, double value) const {
  return intervalText(value, "C", [&] {
    const auto ask = [&](const std::string& statement, const Value& inLanguage) {
      return farm().firstValue(statement, {{"family", family}, {"value", value}, {"language", inLanguage}});
    };
    // A value strictly inside an interval is settled here: 7 in 5 to 10 gives that interval's
    // name. On a bound such as 5 the name comes back Null, and the next step decides.
    if (Value name = ask(intervalNameWithin, language()); !name.isMissing()) return name;
    // Uses another language if it has a fitting interval that the user's language lacks, otherwise
    // the user's own. Bounds count here, so 5 still finds an interval.
    return ask(intervalName, NZ(ask(languageOfUntranslatedInterval, language()), language()));
  });
}

std::string clsvmEigenschaft::IntervallBeschreibung(Codefamilie family, double value) const {
  return intervalText(value, "", [&] {
    return farm().firstValue(intervalDescription, {{"family", family}, {"value", value}});
  });
}

std::string clsvmEigenschaft::IntervallHumusgehaltBeschreibung(Codefamilie family, double humus,
                                                               double clay) const {
  if (humus <= 0 || clay <= 0) return {};
  return trap([&]() -> std::string {
    // This family keeps the bounds of the clay content in its short and additional text.
    for (Recordset& row : rows(humusClasses, {{"family", family}, {"value", humus}})) {
      const Value &from = row["Kurztext"], &to = row["Zusatztext"];
      // The bounds are texts, so they are tested as numbers before they are converted. Rows with
      // other texts there are passed over.
      if (isNumeric(from) && isNumeric(to) && toDouble(from) <= clay && clay <= toDouble(to))
        return valueOr<std::string>(row["Text"], "0");
    }
    return {};
  });
}

}  // namespace vmreport
