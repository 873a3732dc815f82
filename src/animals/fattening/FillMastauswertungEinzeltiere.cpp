// Two kinds of rows: the weighings (n2 = 1, n3 = 0), then a point of the reference curve for each month
// (n2 = 0, n3 = 2). Both have the month of age in n1 and the daily gain in sgl2.

#include "animals/fattening/FillMastauswertungEinzeltiere.h"

#include <limits>

#include "animals/fattening/FatteningCategories.h"
#include "animals/fattening/clsTRMastEinzeltier.h"
#include "animals/records/Lists.h"
#include "frame/ScratchTable.h"

namespace vmreport {

namespace {

struct Curve {
  const char* name;
  std::int32_t months;  ///< of the oldest animals that it is for
};

Curve curveOf(std::int32_t category, std::int32_t rearing) {
  static constexpr Curve ofRearing[] = {{"Aufzucht24", 24}, {"Aufzucht30", 30}, {"Aufzucht36", 36}};
  switch (category) {
    case Mastkategorie::Aufzucht:
      return rearing >= 0 && rearing < std::ssize(ofRearing) ? ofRearing[rearing] : Curve{"EpicFail", 0};
    case Mastkategorie::Mutterkuehe:
    case Mastkategorie::Ammenkuehe:
    case Mastkategorie::Kaelber:
      return {"Kälber", 12};
    case Mastkategorie::Grossvieh:
      return {"Grossvieh", 32};
    default:
      return {"", 0};
  }
}

/// The end of the last stretch that has one. Each month up to it becomes a row, so it must be an age.
std::int32_t lastMonthOf(const Curve& curve, Recordset& stretches) {
  constexpr std::int32_t highestAge = std::numeric_limits<std::int16_t>::max();
  std::int32_t last = 0;
  for (const Recordset& stretch : stretches) {
    if (const std::int32_t end = stretch.whole("MonatBis")) last = end;
  }
  if (last > highestAge) {
    throw Error(Error::InvalidArgument, std::string("The reference curve \"") + curve.name +
                                            "\" ends at an age of " + toText(last) +
                                            " months (vmTierZuwachs.MonatBis)");
  }
  return last;
}

/// A month that no stretch of the curve holds takes the gain of the next.
void addCurve(ScratchTable& report, const Curve& curve) {
  Recordset stretches = openFarm().rows(
      "SELECT MonatBis, Zuwachs FROM vmTierZuwachs WHERE Bezeichnung = :curve ORDER BY MonatVon",
      {{"curve", curve.name}});
  const std::int32_t lastMonth = lastMonthOf(curve, stretches);

  report.everyRow({{"s1", "Referenzwert"},
                   {"s2", ""},
                   {"s3", ""},
                   {"s4", ""},
                   {"s5", ""},
                   {"d1", Date{}},
                   {"d2", Date{}},
                   {"n2", 0},
                   {"n3", 2},
                   {"sgl1", 0}});
  std::int32_t month = 0;
  for (const Recordset& stretch : stretches) {
    for (; month <= std::min(stretch.whole("MonatBis"), lastMonth); ++month)
      report.add({{"n1", month}, {"sgl2", stretch["Zuwachs"]}});
  }
}

}  // namespace

bool FillMastauswertungEinzeltiere(Date dBegin, Date dEnd, std::int32_t lTierkategorie,
                                   std::int32_t lTierGruppeNr, std::int32_t lAufzuchtMonate) {
  return fillReportIfAny([&](ScratchTable& report) {
    const Curve curve = curveOf(lTierkategorie, lAufzuchtMonate);
    clsTRMastEinzeltier animals(openFarm());
    animals.TierKategorie(lTierkategorie);
    animals.GruppeNr(lTierGruppeNr);
    animals.BeginnDatum(dBegin);
    animals.EndDatum(dEnd);
    animals.MaxMonth(curve.months);
    const Recordset* const weighings = animals.CloneMastEinzeltier();
    if (!weighings) return false;

    report.everyRow({{"n2", 1}, {"n3", 0}});
    report.copy(*weighings, {{"s1", "Name"},
                             {"s2", "Tiernummer"},
                             {"s3", "Kategorie"},
                             {"s4", "Gruppe"},
                             {"s5", "Aktion"},
                             {"d1", "Geburtsdatum"},
                             {"d2", "Datum"},
                             {"n1", "Alter"},
                             {"sgl1", "Gewicht"},
                             {"sgl2", "Zuwachs"}});
    addCurve(report, curve);
    return true;
  });
}

}  // namespace vmreport
