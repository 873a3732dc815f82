#include "refdata/clsvmKultursorte.h"

namespace vmreport {

std::string clsvmKultursorte::Sortenbezeichnung() const {
  const std::string name = lookup(
      "SELECT Bezeichnung FROM vmKultursorte WHERE KulturNr = ? AND SortenNr = ? AND Sprache = ?"
      " AND ? BETWEEN SorteGueltigAbJahr AND SorteGueltigBisJahr",
      {crop_, variety_, language(), year()}, "");
  if (parcelCrop_.empty()) return name;
  const Value addition = trap([&] {
    return db().firstValue(
        "SELECT Zusatz FROM vmGEParzelleKultur WHERE vmGEParzelleKulturID = ?"
        " AND (deleted = FALSE OR deleted IS NULL)",
        {parcelCrop_});
  });
  if (addition.isMissing()) return name;
  return name.empty() ? toText(addition) : name + ", " + toText(addition);
}

}  // namespace vmreport
