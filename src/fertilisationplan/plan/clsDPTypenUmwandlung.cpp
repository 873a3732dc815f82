/*
 * Looks up what a stored plan line is in one constant table, keyed by the line's type text. The
 * public methods each search the table anew and hand out one part of the entry found. A text that
 * is not in the table yields a default entry, so callers get zeros and an empty description
 * instead of an error.
 */
#include "fertilisationplan/plan/clsDPTypenUmwandlung.h"

#include <algorithm>

#include "frame/basMain.h"
#include "frame/clsResource.h"

namespace vmreport {

namespace {

using Detail = clsDPTypenUmwandlung::Detail;

// The defaults matter twice: they complete the shorter table entries, and together they are the
// answer for an unknown text.
struct LineType {
  std::string_view text;
  std::int16_t area = Planbereich::Unbekannt, subArea = 0;
  std::string_view textKey = {};
  Detail detail = Detail::None;
};

// "Weideabzug mit Stallhaltung", for example, gives area Korrekturen, sub-area 5 and a text that
// takes the number of grazings. The three supply entries have no text key. Type texts must stay
// unique, as the search stops at the first match.
constexpr LineType lineTypes[] = {
    {"Düngungsnorm Zwischenkultur", Planbereich::Normen, 1, "204.39"},
    {"Düngungsnorm N Zwischenkultur", Planbereich::Normen, 2, "204.42", Detail::CutsOfCatchCrop},
    {"Düngungsnorm P K Mg Zwischenkultur", Planbereich::Normen, 3, "204.41"},
    {"Düngungsnorm P K Mg Hauptkultur", Planbereich::Normen, 4, "204.44"},
    {"Düngungsnorm Hauptkultur", Planbereich::Normen, 5, "204.43"},
    {"Düngungsnorm Schnittnutzungen", Planbereich::Normen, 6, "204.45", Detail::Cuts},
    {"Düngungsnorm Weidenutzung mit Stallhaltung", Planbereich::Normen, 7, "204.46",
     Detail::GrazingsWithHousing},
    {"Düngungsnorm Weidenutzung ohne Stallhaltung", Planbereich::Normen, 8, "204.47",
     Detail::GrazingsWithoutHousing},
    {"Ertragskorrektur Zwischenkultur", Planbereich::Normen, 9, "204.48"},
    {"Ertragskorrektur Hauptkultur", Planbereich::Normen, 10, "204.49"},
    {"Korrektur Bodenanalysen", Planbereich::Normen, 11, "204.51"},
    {"Bedarf korrigiert", Planbereich::BedarfKorrigiert, 0, "204.35"},
    {"SaldoVorjahr", Planbereich::Korrekturen, 1, "204.53"},
    {"Ernterückstände der Vorkultur", Planbereich::Korrekturen, 2, "204.54", Detail::ResiduesWorkedIn},
    {"Weideabzug", Planbereich::Korrekturen, 4, "204.56"},
    {"Weideabzug mit Stallhaltung", Planbereich::Korrekturen, 5, "204.57", Detail::GrazingsWithHousing},
    {"Weideabzug ohne Stallhaltung", Planbereich::Korrekturen, 6, "204.58", Detail::GrazingsWithoutHousing},
    {"FreieKorrektur", Planbereich::Korrekturen, 7, "204.59"},
    {"Totalbedarf", Planbereich::Totalbedarf, 0, "204.36"},
    {"ZufuhrOrganischerdünger", Planbereich::Hofduenger},
    {"Vergaerungsprodukt", Planbereich::Vergaerungsprodukte},
    {clsDPTypenUmwandlung::mineralSupply, Planbereich::Handelsduenger},
    {"Restbedarf", Planbereich::Restbedarf, 0, "204.38"},
};

// Compares byte by byte, so the umlauts must be encoded here as they are in the text passed in.
// The entry is returned as a copy, whose views point at literals that last as long as the program.
LineType lineType(std::string_view text) {
  const auto found = std::ranges::find(lineTypes, text, &LineType::text);
  return found == std::end(lineTypes) ? LineType() : *found;
}

}  // namespace

std::int16_t clsDPTypenUmwandlung::BereichID(std::string_view Typ) {
  return lineType(Typ).area;
}

std::int16_t clsDPTypenUmwandlung::SubBereichID(std::string_view Typ) {
  return lineType(Typ).subArea;
}

Detail clsDPTypenUmwandlung::detail(std::string_view Typ) {
  return lineType(Typ).detail;
}

std::string clsDPTypenUmwandlung::ZeilenBeschreibung(std::string_view Typ, std::int32_t count) {
  const LineType type = lineType(Typ);
  // Supply lines and unknown types end here, before the resource is asked for a text.
  if (type.textKey.empty()) return {};
  const std::string text = gResource->GetText(type.textKey);
  // Only the four details on cuts and grazings fill in a number: with a count of 3, "$1" becomes
  // "3". For all other lines the count is ignored and the text stays as it is.
  const bool counts = type.detail != Detail::None && type.detail != Detail::ResiduesWorkedIn;
  return counts ? ReplaceAll(text, "$1", std::to_string(count)) : text;
}

}  // namespace vmreport
