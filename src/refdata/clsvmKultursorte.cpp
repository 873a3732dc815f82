#include "refdata/clsvmKultursorte.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

constexpr auto nameOfVariety =
    "SELECT Bezeichnung FROM vmKultursorte WHERE KulturNr = ? AND SortenNr = ? AND Sprache = ?"
    " AND ? BETWEEN SorteGueltigAbJahr AND SorteGueltigBisJahr";
const std::string additionOfParcelCrop =
    "SELECT Zusatz FROM vmGEParzelleKultur WHERE vmGEParzelleKulturID = ? AND " +
    notDeleted("vmGEParzelleKultur");

}  // namespace

std::string clsvmKultursorte::Sortenbezeichnung() const {
  const std::string name = lookup<std::string>(nameOfVariety, {crop_, variety_, language(), year()});
  if (parcelCrop_.empty()) return name;
  const Value addition = trap([&] { return db().firstValue(additionOfParcelCrop, {parcelCrop_}); });
  if (addition.isMissing()) return name;
  return name.empty() ? toText(addition) : name + ", " + toText(addition);
}

}  // namespace vmreport
