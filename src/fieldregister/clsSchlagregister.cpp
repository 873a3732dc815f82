#include "fieldregister/clsSchlagregister.h"

#include "frame/basMain.h"
#include "frame/clsResource.h"
#include "frame/dialogs/frmE50SelectYear.h"
#include "frame/dialogs/frmE50SelectYearSollIst.h"
#include "platform/Dates.h"
#include "refdata/clsvmAdressen.h"
#include "refdata/clsvmBetrieb.h"

namespace vmreport {

bool clsSchlagregister::PrepareReport(Report& report, const std::string& name) {
  const auto set = [&](std::string_view field, const Value& value) {
    SetParameterField(report, field, value);
  };

  // The fields that many reports share.
  const auto year = [&](const auto& dialog) { set("Betriebsjahr", toInteger(dialog.strResult)); };
  const auto contact = [&] {
    clsvmAdressen own(Farm{gVelmoraDB});
    own.GUID("M1");
    set("Telefon", own.Mobilfunk().empty() ? own.Telefon() : own.Mobilfunk());
    set("Email", own.Email());
  };
  const auto plan = [&](const auto& dialog) {
    const clsvmBetrieb farm(Farm{gVelmoraDB, toInteger(dialog.strResult), 0, gSprache});
    const Date planned = farm.DuengeplanDatum();
    set("DuengeplanDatum", planned == Date() ? today() : planned);
    set("Beratername", NZ(farm.Beratername(), {}));
  };
  const auto check = [&](const auto& dialog) {
    year(dialog);
    contact();
    plan(dialog);
  };

  using Year = frmE50SelectYear;
  using YearAndVariant = frmE50SelectYearSollIst;

  return prepareReport(report, name,
                       {
                           ask<Year>(
                               "PERDeckblatt",
                               [&](Year& dialog) {
                                 set("Strasse", hostText("LieferStrasse"));
                                 year(dialog);
                                 plan(dialog);
                               },
                               [](Year&) { return true; }),
                           ask<YearAndVariant>("Fruchtfolge", check,
                                               [](auto& dialog) {
                                                 return FillFruchtfolge(dialog.strResult, dialog.bSollIst);
                                               }),
                       });
}

}  // namespace vmreport
