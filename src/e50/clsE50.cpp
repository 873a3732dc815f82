/*
 * Connects the names of reports with functions that ask for a year, set the heading fields and
 * then run the fill of one section. A function in the table returns false without filling anything
 * when its dialog is cancelled, and otherwise what its fill returns.
 */
#include "e50/clsE50.h"

#include "e50/dialogs/frmE50SelectYearUndMilchV.h"
#include "e50/sections/FillE50Arbeitskraefte.h"
#include "e50/sections/FillE50Betriebsdaten.h"
#include "e50/sections/FillE50Flaechennutzung.h"
#include "e50/sections/FillE50Grundstuecke.h"
#include "e50/sections/FillE50Milchverwertung.h"
#include "e50/sections/FillE50Statistics.h"
#include "e50/sections/FillE50THVerwertung.h"
#include "e50/sections/FillE50Tierbestand.h"
#include "e50/sections/FillE50Vertraege.h"
#include "e50/sections/clsE50Tierbestand.h"
#include "frame/clsListenAuswahl.h"
#include "frame/dialogs/frmE50SelectYear.h"
#include "frame/dialogs/frmE50SelectYearSollIst.h"

namespace vmreport {

namespace {

// Passed as a template argument because an entry of the table is a plain function pointer that
// takes the fields and nothing else.
enum Medium { OnScreen, OnPaper };

/// A section that asks for nothing but the year.
template <bool (*fill)(const std::string&)>
bool ofYear(ReportFields& fields) {
  const auto answer = ask<frmE50SelectYear>();
  if (!answer) return false;
  fields.place().year(answer->year());
  return fill(answer->strResult);
}

bool milchverwertung(ReportFields& fields) {
  const auto answer = ask<frmE50SelectYearUndMilchV>();
  if (!answer) return false;
  fields.place().year(answer->year());
  // The dialog itself is handed on as well, since the selected categories are read from it.
  return FillE50Milchverwertung(answer->strResult, clsListenAuswahl().GetSelectedKategorieString(*answer));
}

// Returns the same period that it puts into the fields, so that the fill works with the days the
// report is given.
Period SetTierbestandPeriode(ReportFields& fields, std::int16_t year) {
  const auto period = clsE50Tierbestand(openFarm(year)).period();
  fields.period(period.first, period.last);
  return period;
}

template <Medium medium>
bool tierbestand(ReportFields& fields) {
  const auto answer = ask<frmE50SelectYearSollIst>();
  if (!answer) return false;
  fields.place();
  // The version on screen gets the period without the year; the one on paper gets both.
  if (medium == OnPaper) fields.year(answer->year());
  const auto [first, last] = SetTierbestandPeriode(fields, answer->year());
  return FillE50Tierbestand(answer->strResult, answer->bSollIst, first, last, medium == OnPaper);
}

template <Medium medium>
bool flaechennutzung(ReportFields& fields) {
  const auto answer = ask<frmE50SelectYearSollIst>();
  if (!answer) return false;
  fields.place().year(answer->year());
  return FillE50Flächennutzung(answer->strResult, answer->bSollIst, medium == OnPaper);
}

}  // namespace

// PrepareReport compares these names exactly, so their spelling must stay as it is, umlauts
// included: "Grundstücke" and "GrundstueckePaperVersion" differ in it although they share one
// fill.
clsE50::clsE50()
    : ReportDriver({
          {"Allgemeine Angaben", ofYear<FillE50Betriebsdaten>},
          {"Grundstücke", ofYear<FillE50Grundstücke>},
          {"Arbeitskräfte", ofYear<FillE50Arbeitskräfte>},
          {"Milchverwertung", milchverwertung},
          {"TierbestandE50", tierbestand<OnScreen>},
          {"Flächennutzung", flaechennutzung<OnScreen>},
          {"BetriebsdatenPaperVersion", ofYear<FillE50BetriebsdatenPaperVersion>},
          {"GrundstueckePaperVersion", ofYear<FillE50Grundstücke>},
          {"ArbeitskräftePaperVersion", ofYear<FillE50ArbeitskräftePaperVersion>},
          {"VertraegePaperVersion", ofYear<FillE50Vertraege>},
          {"TierbestandPaperVersion", tierbestand<OnPaper>},
          {"FlächennutzungPaperVersion", flaechennutzung<OnPaper>},
          {"StatisticsPaperVersion", ofYear<FillE50Statistics>},
          {"VerwertungTH", ofYear<FillE50THVerwertung>},
      }) {
  // With this, a refused field stays empty and the fill still runs; otherwise the error would end
  // the request before the fill.
  passOverRefusedValues();
}

}  // namespace vmreport
