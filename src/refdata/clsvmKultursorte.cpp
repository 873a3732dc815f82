/*
 * Composes the name of a variety from two lookups: the catalogue's name for the year and language,
 * and the text noted on the parcel's crop. The setters must run first, since the method works on
 * their stored values.
 */
#include "refdata/clsvmKultursorte.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

constexpr auto nameOfVariety =
    "SELECT Bezeichnung FROM vmKultursorte WHERE KulturNr = :crop AND SortenNr = :variety AND Sprache = :language"
    " AND :year BETWEEN SorteGueltigAbJahr AND SorteGueltigBisJahr";
const std::string additionOfParcelCrop =
    "SELECT Zusatz FROM vmGEParzelleKultur WHERE vmGEParzelleKulturID = :parcelCrop AND " +
    notDeleted("vmGEParzelleKultur");

}  // namespace

std::string clsvmKultursorte::Sortenbezeichnung() const {
  const std::string name = lookup<std::string>(nameOfVariety, {{"crop", crop_}, {"variety", variety_}});
  if (parcelCrop_.empty()) return name;
  const std::string addition = lookup<std::string>(additionOfParcelCrop, {{"parcelCrop", parcelCrop_}});
  // The comma needs two non-empty parts: "Agria" with no addition stays "Agria".
  return name.empty() || addition.empty() ? name + addition : name + ", " + addition;
}

}  // namespace vmreport
