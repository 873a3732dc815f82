/*
 * Fills three sort boxes with captions and turns the picks into a comma-separated list of columns,
 * on top of the year and parcel crops that the base dialog asks for. An entry carries its
 * one-based place in sortFields as item data, which ties caption to column.
 */
#include "fieldregister/dialogs/frmSRArbeitsrapport.h"

#include "frame/basMain.h"
#include "frame/clsResource.h"

namespace vmreport {

namespace {
constexpr std::array sortFields = {"Datum", "ParzellenName", "KulturName", "MassnahmenTyp",
                                   "Produktionsmittel"};
}

void frmSRArbeitsrapport::fill() {
  const bool hasProducts = InvokeType == WorkReport;
  const std::string captions = gResource->GetText(hasProducts ? "1014" : "1019");
  // Produktionsmittel is the last field, so leaving it out takes no more than a lower count: 5
  // entries for the work report, 4 otherwise.
  const int fields = static_cast<int>(sortFields.size()) - (hasProducts ? 0 : 1);
  int level = 0;
  for (ListBox* box : sortBoxes()) {
    for (int field = 1; field <= fields; ++field) box->AddItem(GetToken(captions, field, "#"), field);
    box->ListIndex(level++);
  }
  frmSRParzelleKultur::fill();
}

bool frmSRArbeitsrapport::accept() {
  strResult = yearIn(cboJahr);
  for (const ListBox* box : sortBoxes())
    if (box->ItemData() > 0)
      strSort += (strSort.empty() ? "" : ", ") + std::string(sortFields[box->ItemData() - 1]);
  return frmSRParzelleKultur::accept();
}

}  // namespace vmreport
