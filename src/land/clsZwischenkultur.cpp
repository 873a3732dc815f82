/*
 * Answers questions about the catch crops of the main crop set by ObjektID(). The numbered getters
 * share an array of three crops, filled at the first question and kept until ObjektID() is called
 * again. The lists are read anew at each call and hold as many crops as are found.
 * IstZwischenkultur() stands apart: it tests the key given to ZwischenKulturID() and does not
 * depend on the main crop.
 */
#include "land/clsZwischenkultur.h"

#include "land/CoverCodes.h"
#include "refdata/Codes.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

namespace {

// Both lists have all these columns: the one for soil cover fills the codes and their texts, the
// other variety, additional text and yield.
const Columns columns = {{"ZwischenkulturName", Kind::Text, 50},
                         {"ZwischenkulturSorte", Kind::Text, 50},
                         {"ZwischenkulturZusatz", Kind::Text, 50},
                         {"ZwischenkulturSaatterminBezeichnung", Kind::Text, 20},
                         {"ZwischenkulturErnteterminBezeichnung", Kind::Text, 20},
                         {"ZwischenkulturAussaattechnikBezeichnung", Kind::Text, 50},
                         {"ZwischenkulturSaatterminCode", Kind::Integer},
                         {"ZwischenkulturErtrag", Kind::Double},
                         {"ZwischenkulturErnteterminCode", Kind::Integer},
                         {"ZwischenkulturAussaattechnikCode", Kind::Integer},
                         {"ZwischenkulturFlaeche", Kind::Double}};

// Links to previous crops and to catch crops share one table and the key column VorkulturID, so
// KulturTyp has to tell them apart.
const std::string linkOfCatchCrop =
    "SELECT VorkulturID FROM vmGEParzelleVorkultur AS link WHERE VorkulturID = :catchCrop AND KulturTyp = " +
    literal(KulturTyp::Zwischenkultur) + " AND " + notDeleted("link");

/// Until 2017 only catch crops with a known sowing date counted as soil cover.
bool hasSowingDate(std::int32_t code) {
  // The range test relies on the numeric order of the codes and includes both ends. A code newly
  // placed between them would count as a known sowing date.
  return code == Saattermin::ErnteNachAugust ||
         (code >= Saattermin::VorSeptemberBis2014 && code <= Saattermin::VorAugust);
}

}  // namespace

// Returns a reference into the kept array, which the getters pass on; the next ObjektID() ends the
// life of the texts it refers to.
const clsZwischenkultur::FirstCrops& clsZwischenkultur::first() const {
  if (first_) return *first_;
  // Set before the reading, so that there is an array to return even if the query fails, and
  // places without a crop are empty and 0.
  first_ = FirstCrops{};
  trap([&] {
    std::size_t n = 0;
    for (Recordset& crop : cropsWithVariety(mainCrop_)) {
      // The array has no place for a fourth crop. As the rows come by name, the first three names
      // are kept and later ones appear in the lists only.
      if (n == first_->size()) break;
      // Additional text is joined only to a variety that has a name, and a variety without
      // additional text gets no trailing blank.
      const std::string variety = crop.text("Kultursorte"), more = crop.text("Zusatz");
      (*first_)[n++] = {.id = crop.text("VorkulturID"),
                        .name = crop.text("Kulturname"),
                        .variety = variety.empty() || more.empty() ? variety : variety + " " + more,
                        .area = crop.number("Kulturflaeche"),
                        .yield = crop.number("Feldertrag")};
    }
  });
  return *first_;
}

Recordset clsZwischenkultur::CloneRSBodenbedeckungZwischenkulturen() const {
  return collectRows(columns, [&](Recordset& result) {
    const clsvmEigenschaft codes(farm());
    for (Recordset& crop : crops(mainCrop_)) {
      // For a catch crop this field holds the code of the sowing date, which the test below and
      // the text lookup both use.
      const std::int32_t sown = crop.whole("Maisanbauform");
      const std::int32_t harvested = crop.whole("ErnteZwischenkultur");
      const std::int32_t technique = crop.whole("Aussaattechnik");
      // Before that year a crop without a known sowing date is left out; from then on it is listed
      // whatever its code.
      if (year() < firstYearOfAnyCatchCrop && !hasSowingDate(sown)) continue;
      result.Add({{"ZwischenkulturName", crop.text("Kulturname")},
                  {"ZwischenkulturSaatterminCode", sown},
                  {"ZwischenkulturSaatterminBezeichnung",
                   codes.GetText(Codefamilie::Anbauformen, sown, clsvmEigenschaft::Kurztext)},
                  {"ZwischenkulturErnteterminCode", harvested},
                  {"ZwischenkulturErnteterminBezeichnung",
                   codes.GetText(Codefamilie::Erntetermine, harvested, clsvmEigenschaft::Kurztext)},
                  {"ZwischenkulturAussaattechnikCode", technique},
                  {"ZwischenkulturAussaattechnikBezeichnung",
                   codes.GetText(Codefamilie::Aussaattechniken, technique)},
                  {"ZwischenkulturFlaeche", crop.number("Kulturflaeche")}});
    }
  });
}

// The variety comes with each row from the statement, so no separate lookup is needed.
Recordset clsZwischenkultur::CloneRSZwischenkulturen() {
  return collectRows(columns, [&](Recordset& result) {
    for (Recordset& crop : cropsWithVariety(mainCrop_)) {
      // Set only when a row is found; an empty list does not change ZwischenKulturTyp().
      kind_ = Zwischenkultur;
      result.Add({{"ZwischenkulturName", crop.text("Kulturname")},
                  {"ZwischenkulturSorte", crop.text("Kultursorte")},
                  {"ZwischenkulturZusatz", crop.text("Zusatz")},
                  {"ZwischenkulturFlaeche", crop.number("Kulturflaeche")},
                  {"ZwischenkulturErtrag", crop.number("Feldertrag")}});
    }
  });
}

// One undeleted link is enough, whichever main crop it belongs to.
bool clsZwischenkultur::IstZwischenkultur() const {
  return finds(linkOfCatchCrop, {{"catchCrop", key(tested_)}});
}

}  // namespace vmreport
