/*
 * The year box drives the variant box: a new year refills the variants, and accept reads both. A
 * year without variants is reported but still accepted, with variant 0.
 */
#include "frame/dialogs/frmE50SelectYearSollIst.h"

#include "frame/basMain.h"
#include "platform/Text.h"

namespace vmreport {

frmE50SelectYearSollIst::frmE50SelectYearSollIst() {
  cboJahr.Click = cboJahr.Change = [this] {
    if (!fillVariants(cboVarianten, leadingNumber(cboJahr.Text()))) sayNoVariant(cboJahr.Text());
  };
}

bool frmE50SelectYearSollIst::accept() {
  if (!acceptYearAndVariant(strResult, bSollIst, 0)) return false;
  if (cboVarianten.items().empty()) sayNoVariant(std::to_string(gBetriebsjahr));
  return true;
}

void frmE50SelectYearSollIst::answerSilently() {
  Value variant = activeVariant();
  // Without an active variant, fillVariants has selected the first in order of VarianteID, the
  // lowest number.
  if (variant.isMissing() && fillVariants(cboVarianten, gBetriebsjahr)) variant = cboVarianten.ItemData();
  strResult = std::to_string(gBetriebsjahr);
  if (variant.isMissing()) sayNoVariant(strResult);
  bSollIst = valueOr<Byte>(variant);
}

void frmE50SelectYearSollIst::sayNoVariant(const std::string& year) {
  say("Es existiert keine Variante im Betriebsjahr: " + year,
      "Il n'y a pas de variante dans l'année d'exercice: " + year);
}

}  // namespace vmreport
