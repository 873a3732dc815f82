/*
 * Asks for the period, category and group of the fattening reports. The category drives the rest:
 * each change refills the groups and shows or hides the rearing durations. ErfassungsArt must be
 * set before fill() runs, since it limits the categories and controls the durations.
 */
#include "animals/dialogs/frmTRMasttiere.h"

#include "animals/fattening/FatteningCategories.h"
#include "animals/records/Journal.h"
#include "frame/clsResource.h"
#include "platform/Text.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

/// A category stays in the list after its last year, since the period can be any.
const std::string isName = "name.Typ = code.Typ AND name.Elementcode = code.Elementcode";
// The name valid in the year comes first, then a name from any year, then the bare code. DISTINCT
// is needed because a code can have several rows.
const std::string fatteningCategories =
    "SELECT DISTINCT code.Elementcode, " +
    nameOrNumber("vmEigenschaft", "Text", isName + " AND " + validInYear("name"),
                 nameOrNumber("vmEigenschaft", "Text", isName, "code.Elementcode")) +
    " AS Bezeichnung FROM vmEigenschaft AS code WHERE code.Typ = " + literal(Codefamilie::Tierkategorien) +
    " AND " + Journal::isRegistered("code.Elementcode") +
    " AND code.Elementcode IN (SELECT TierKategorie FROM vmTierkategorie WHERE Mastauswertung <> 0)";

}  // namespace

void frmTRMasttiere::fill() {
  ListvwTierkategorie.Visible = false;
  offerHostPeriod();
  for (const char* duration : {"1000.42", "1000.43", "1000.44"})
    cboAufzucht.AddItem(gResource->GetText(duration));
  cboAufzucht.ListIndex(0);

  const std::string singly =
      ErfassungsArt == Erfassung::Einzeltier ? " AND " + Journal::isRecordedSingly("code.Elementcode") : "";
  for (const Recordset& category :
       openFarm().rows(fatteningCategories + singly + " ORDER BY code.Elementcode"))
    cboTierkategorie.AddItem(category.text("Bezeichnung"), category.whole("Elementcode"));
  if (!cboTierkategorie.items().empty()) cboTierkategorie.ListIndex(0);
  followCategory();
  // Attached last, so that the first fill comes from the direct call above and not from selecting
  // the first item.
  cboTierkategorie.Click = [this] { followCategory(); };
}

void frmTRMasttiere::followCategory() {
  // Without a selected category this gives 0 and not a negative number.
  const std::int32_t category = std::max(cboTierkategorie.ItemData(), 0);
  FillCboTierGruppeNr(category);
  ZeigeAufzucht(ErfassungsArt == Erfassung::Einzeltier && category == Mastkategorie::Aufzucht);
}

void frmTRMasttiere::FillCboTierGruppeNr(std::int32_t category) {
  cboTierGruppeNr.Clear();
  // It carries no group number, so accept() does not take it for a chosen group.
  cboTierGruppeNr.AddItem(" ");  // all groups
  for (const Recordset& group : openFarm().rows("SELECT TierGruppeNr, TierGruppenText FROM vmTierGruppe"
                                                " WHERE TierGruppeNr > 0 AND Tierkategorie = :category",
                                                {{"category", category}}))
    cboTierGruppeNr.AddItem(group.text("TierGruppenText"), group.whole("TierGruppeNr"));
  cboTierGruppeNr.ListIndex(0);
}

bool frmTRMasttiere::accept() {
  if (cboTierkategorie.ItemData() > 0) {
    lTierkategorie = cboTierkategorie.ItemData();
    strTierKategorie = trim(cboTierkategorie.Text());
  }
  if (cboTierGruppeNr.ItemData() > 0) {
    lTierGruppeNr = cboTierGruppeNr.ItemData();
    strTierGruppeNr = trim(cboTierGruppeNr.Text());
  }
  // Stores the position in the list, 0 to 2, and not a number of months.
  if (cboAufzucht.Visible) lAufzuchtMonate = cboAufzucht.ListIndex();
  return AnimalListDialog::accept();
}

}  // namespace vmreport
