#include "fieldregister/clsSchlagregister.h"

#include "fieldregister/dialogs/frmSRFruchtfolgerapport.h"
#include "frame/basMain.h"
#include "frame/clsResource.h"
#include "frame/dialogs/frmE50SelectYear.h"
#include "frame/dialogs/frmE50SelectYearSollIst.h"
#include "platform/Dates.h"
#include "refdata/clsvmAdressen.h"
#include "refdata/clsvmBetrieb.h"

namespace vmreport {

namespace {

/// Text key of the rules that applied in a year.
const char* soilCoverEdition(std::int16_t year) {
  return year < 2015 ? "300.37" : year == 2015 ? "300.38" : year < 2018 ? "300.43" : "300.44";
}

void currentYearOnly(frmE50SelectYearSollIst& dialog) {
  dialog.cboJahr.Enabled = false;
}

}  // namespace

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

  return prepareReport(
      report, name,
      {
          ask<Year>(
              "PERDeckblatt",
              [&](auto& dialog) {
                set("Strasse", hostText("LieferStrasse"));
                year(dialog);
                plan(dialog);
              },
              [](auto&) { return true; }),
          ask<YearAndVariant>(
              "Fruchtfolge", check,
              [](auto& dialog) { return FillFruchtfolge(dialog.strResult, dialog.bSollIst); }),
          ask<frmSRFruchtfolgerapport>(
              "Fruchtfolgerapport",
              [&](auto& dialog) {
                set("Betriebsjahr", dialog.iBetriebsjahr);
                contact();
              },
              [](auto& dialog) {
                return FillFruchtfolgerapport(dialog.strJahre, dialog.strParzellen, dialog.bytSollIst);
              }),
          ask<YearAndVariant>(
              "Biodiversitaetsfoerderung", check,
              [](auto& dialog) { return FillOELNoeklAusgleich(dialog.strResult, dialog.bSollIst); }),
          ask<YearAndVariant>(
              "Bodenbedeckung",
              [&](auto& dialog) {
                check(dialog);
                set("Auflage", gResource->GetText(soilCoverEdition(toInteger(dialog.strResult))));
              },
              [](auto& dialog) { return FillBodenbedeckung(dialog.strResult, dialog.bSollIst); },
              currentYearOnly),
          {"SuisseBilanz"},
          {"Bewirtschaftungsparzellen"},
          {"Parzellenblatt"},
          {"Duengerrapport"},
          {"Duengereinsatz"},
          {"Arbeitsrapport"},
          {"Inventarbewegungen"},
          {"Inventar"},
          {"Verwendung"},
          {"Ernteuebersicht"},
          {"SGParzellenblatt"},
          {"Maschinen"},
          {"Arbeitskräfte"},
          {"KostenErtraege"},
          {"GMF"},
      });
}

}  // namespace vmreport
