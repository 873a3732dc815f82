/*
 * Load steers the dialog: normally it localises the form, calls fill and leaves the rest to the
 * buttons, where OK hides the form once accept agrees and cancelling hides it without taking
 * answers. In a silent request it answers and hides at once. The static helpers fill the boxes and
 * read them back, so that derived dialogs treat years and variants alike.
 */
#include "frame/dialogs/ReportDialog.h"

#include <algorithm>
#include <limits>

#include "frame/Farm.h"
#include "frame/clsPropertyBag.h"
#include "frame/clsResource.h"
#include "platform/Text.h"
#include "platform/forms/Screen.h"
#include "platform/forms/User.h"

namespace vmreport {

ReportDialog::ReportDialog() : Form("Angaben zum Druck", "#1000.1") {
  cmdOK.Click = [this] {
    if (accept()) Hide();
  };
  cmdExit.Click = [this] { Hide(); };
}

bool ReportDialog::isSilent() {
  return toBoolean(NZ(gPropertyBag->ReadProperty("silent"), false));
}

void ReportDialog::Load() {
  const BusyPointer busy;
  if (isSilent()) {
    answerSilently();
    Hide();
    return;
  }
  LocalizeForm(*this);
  fill();
}

void ReportDialog::Activate() {
  // A silent Load has already hidden the form, and a hidden form must not be given the focus.
  if (Visible()) cmdOK.SetFocus();
}

void ReportDialog::answerSilently() {
  fill();
  // A refusal needs no handling here, because it leaves the answers empty.
  accept();
}

void ReportDialog::fillYears(ComboBox& years) {
  for (Recordset& farm :
       openFarm().rows("SELECT Rechnungsjahr FROM vmBetrieb WHERE Rechnungsjahr IS NOT NULL"
                       " AND (deleted = FALSE OR deleted IS NULL) ORDER BY Rechnungsjahr")) {
    years.AddItem(farm.text("Rechnungsjahr"), farm.whole("Rechnungsjahr"));
  }
  years.Text(std::to_string(gBetriebsjahr));
}

std::string ReportDialog::yearIn(const ComboBox& years) {
  const std::string year = trim(years.Text());
  // "2024" passes, while "0", "20x4" and "12345" give an empty string. Four digits at most also
  // keep the year within 16 bits.
  const bool isYear =
      year.size() <= 4 && year.find_first_not_of("0123456789") == year.npos && leadingNumber(year) > 0;
  return isYear ? year : "";
}

bool ReportDialog::fillVariants(ComboBox& variants, const Value& year) {
  variants.Clear();
  int selected = 0;
  for (Recordset& variant : openFarm().rows("SELECT aktiv, VarianteID, Bezeichnung FROM vmVariante"
                                            " WHERE Betriebsjahr = :year ORDER BY VarianteID",
                                            {{"year", year}})) {
    // The size before the item is added is the index it will get. Of several active variants the
    // last wins; with none, index 0 stays.
    if (variant.flag("aktiv")) selected = static_cast<int>(variants.items().size());
    variants.AddItem(variant.text("Bezeichnung"), variant.whole("VarianteID"));
  }
  if (variants.items().empty()) return false;
  variants.ListIndex(selected);
  return true;
}

std::optional<Byte> ReportDialog::variantIn(const ComboBox& variants, Byte withoutAny) {
  if (variants.items().empty()) return withoutAny;
  // Without a selection ListIndex is -1, which max turns into 0, the first item.
  const std::int32_t variant = variants.items()[std::max(variants.ListIndex(), 0)].data;
  // Without this test the cast would turn 256 into 0, the default answer for an empty box.
  if (variant >= 0 && variant <= std::numeric_limits<Byte>::max()) return static_cast<Byte>(variant);
  const std::string number = std::to_string(variant);
  say("Die Variante " + number + " kann nicht ausgewertet werden: die höchste Nummer ist 255.",
      "La variante " + number + " ne peut pas être évaluée: le numéro le plus élevé est 255.");
  return std::nullopt;
}

Value ReportDialog::activeVariant() {
  return openFarm().firstValue(
      "SELECT VarianteID FROM vmVariante WHERE Betriebsjahr = :year AND aktiv = TRUE");
}

void ReportDialog::fillSortOrders(ListBox& orders, std::string_view textKey) {
  const std::string captions = gResource->GetText(textKey);
  if (captions.empty()) return;
  for (std::int32_t number = 1; const std::string& caption : split(captions, "#"))
    orders.AddItem(caption, number++);
  orders.ListIndex(0);
}

void ReportDialog::say(const std::string& german, const std::string& french) {
  // Italian users get the French wording, those of any other language the German one.
  MsgBox(gSprache == Francaise || gSprache == Italiano ? french : german);
}

}  // namespace vmreport
