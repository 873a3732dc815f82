/*
 * Lists the single uses of fertiliser in a year or period and adds them up. The time frame chosen
 * with ZeitRahmen shapes the query and the FertiliserLines alike, so it must be set before
 * Berechnen. Each use becomes a FertiliserLine that feeds the totals and the result, and is then
 * completed with names, date and contents.
 */
#include "fieldregister/usage/clsSRDuengereinsatz.h"

#include "fieldregister/stock/MeasureLists.h"
#include "fieldregister/stock/Zeitwahl.h"
#include "refdata/NutrientColumns.h"

namespace vmreport {

namespace {

const Columns columns = Columns{{"ID", Kind::Text, 5},
                                {"Parzellenbezeichnung", Kind::Text, 100},
                                {"Kulturbezeichnung", Kind::Text, 100},
                                {"Produktionsmittel", Kind::Text, 100},
                                {"Mengeneinheit", Kind::Text, 10},
                                {"ProduktID", Kind::Text, 36},
                                {"DuengungsDatum", Kind::Date}} +
                        availableContents.as(Kind::Single) + FertiliserLine::figureColumns();

// The second argument adds parcel crop and date to the query, which keeps uses on different crops
// or days apart. Its trailing comma is needed because other columns follow.
std::string usesIn(Byte timeFrame) {
  return fertilisersApplied(inTimeFrame(timeFrame) + " AND crop.vmParzelleID = parcel.vmParzelleID",
                            "measure.vmGEParzelleKulturID, measure.MassnahmeDatum, ");
}

}  // namespace

clsSRDuengereinsatz::clsSRDuengereinsatz(Farm farm) : PeriodReader(std::move(farm)), result_(columns) {}

void clsSRDuengereinsatz::Berechnen() {
  result_ = collectRows(columns, [&](Recordset& result) {
    FertiliserLines lines(farm(), timeFrame_);
    FertiliserTotals totals;
    // A period can touch several farm years, so a crop number is looked up and remembered
    // separately for each year.
    std::map<std::int32_t, Memo<std::int32_t, std::string>> cropNames;  // by year and number
    for (Recordset& use : rowsOfPeriod(usesIn(timeFrame_))) {
      const FertiliserLine line = lines.lineOf(use);
      const std::int32_t year = use.whole("Jahr");
      totals.add(line);
      // Comes before the assignments below, which fill further columns of the row it adds.
      line.addTo(result);
      result["Parzellenbezeichnung"] = use["Parzellenname"];
      result["Kulturbezeichnung"] =
          cropNames[year].get(line.crop, [&] { return cropName(inYear(farm(), year), line.crop); });
      result["DuengungsDatum"] = use["Datum"];
      availableContents.write(result, line.contents);
    }
    // Set after the last use, so a run broken off by an exception does not leave half a sum.
    totals_ = totals;
  });
}

}  // namespace vmreport
