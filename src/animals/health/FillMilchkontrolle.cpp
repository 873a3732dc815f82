// One row for each cow that was weighed on the day. n2 to n4 and dbl1 to dbl4 are that weighing; n5 is her
// days in milk.
//
// dbl6 to dbl13 cover one test interval, whatever their sources are called: the days since her weighing
// before or since the calving, each at this day's yield. So dbl6, dbl7 and dbl9 are the kilograms of milk,
// fat and protein of those days, and the others repeat the day's contents, dbl8, dbl10 and dbl11 in percent.
// Without a recorded calving all of these are empty.
//
// The persistencies dbl5 and dbl14 compare weighings: they are empty for a cow weighed once on the day.

#include "animals/health/FillMilchkontrolle.h"

#include "animals/health/clsTRMilchkontrolle.h"
#include "animals/records/Lists.h"
#include "frame/ScratchTable.h"

namespace vmreport {

namespace {

constexpr std::pair<const char*, const char*> fields[] = {{"s1", "TierkategorieName"},
                                                          {"s2", "TierLandTierID"},
                                                          {"s3", "Tiername"},
                                                          {"d1", "Kalbedatum"},
                                                          {"n1", "LaktNr"},
                                                          {"n2", "Waegungsnummer"},
                                                          {"n3", "LactoseWaegung"},
                                                          {"n4", "HarnstoffWaegung"},
                                                          {"n5", "Laktationsdauer"},
                                                          {"n9", "TierkategorieNr"},
                                                          {"dbl1", "MilchWaegung"},
                                                          {"dbl2", "FettWaegung"},
                                                          {"dbl3", "EiweissWaegung"},
                                                          {"dbl4", "ZellzahlWaegung"},
                                                          {"dbl5", "MonatsPersistenzWaegung"},
                                                          {"dbl6", "MilchKgGesamtLaktation"},
                                                          {"dbl7", "FettKgGesamtLaktation"},
                                                          {"dbl8", "FettProzentGesamtLaktation"},
                                                          {"dbl9", "EiweissKgGesamtLaktation"},
                                                          {"dbl10", "EiweissProzentGesamtLaktation"},
                                                          {"dbl11", "LactoseProzentGesamtLaktation"},
                                                          {"dbl12", "HarnstoffGesamtLaktation"},
                                                          {"dbl13", "ZellzahlGesamtLaktation"},
                                                          {"dbl14", "GesamtLaktationsPersistenz"}};

}  // namespace

bool FillMilchkontrolle(const std::string& sStichDatum, std::int32_t lSort,
                        const std::string& sKategorieCodes) {
  return fillReport([&](ScratchTable& report) {
    clsTRMilchkontrolle recording(openFarm());
    recording.StichDatum(parseDate(sStichDatum));
    if (sKategorieCodes.empty()) return;
    recording.SelectedKategorieCodes(sKategorieCodes);

    Recordset lactations = recording.CloneRS();
    lactations.Sort(sortOrder(
        lSort, {"TierkategorieNr, TierLandTierID", "TierkategorieNr, Tiername", "TierkategorieNr, LaktNr",
                "TierkategorieNr, Laktationsdauer", "TierkategorieNr, MilchWaegung"}));
    lactations.MoveFirst();
    while (!lactations.Eof()) {
      // Of a cow's lactations that follow one another, the last is shown.
      ScratchTable::Row row = report.newRow();
      const std::string cow = lactations.text("TierID");
      for (; !lactations.Eof() && lactations.text("TierID") == cow; lactations.MoveNext())
        for (const auto& [target, source] : fields) report.set(row, target, lactations[source]);
      report.add(row);
    }
  });
}

}  // namespace vmreport
