/*
 * Fills the scratch table with the stocks that clsSGInventar computes for one type of product and
 * one date, and leaves the sorting to the report's sort fields.
 */
#include "fieldregister/stock/FillInventar.h"

#include "fieldregister/stock/clsSGInventar.h"
#include "frame/ScratchTable.h"

namespace vmreport {

// One row for each product, with five days and its stock at each, the oldest first.
bool FillInventar(Date StichDatum, std::int32_t ProductTyp, Report& Report) {
  return fillReport([&](ScratchTable& report) {
    clsSGInventar stock(openFarm());
    stock.StichDatum(StichDatum);
    stock.ProduktTyp(ProductTyp);
    // s2 takes ProduktionsmittelName below, so the two must change together. Sort fields already
    // in the list come before it.
    Report.RecordSortFields.push_back("s2");
    // Each date pairs with the stock of the same number: d1 with dbl1.
    report.copy(stock.CloneRS(), {{"s1", "ProduktionsmittelID"},
                                  {"s2", "ProduktionsmittelName"},
                                  {"s3", "Mengeneinheit"},
                                  {"d1", "DatumBestand1"},
                                  {"d2", "DatumBestand2"},
                                  {"d3", "DatumBestand3"},
                                  {"d4", "DatumBestand4"},
                                  {"d5", "DatumBestand5"},
                                  {"dbl1", "Bestand1"},
                                  {"dbl2", "Bestand2"},
                                  {"dbl3", "Bestand3"},
                                  {"dbl4", "Bestand4"},
                                  {"dbl5", "Bestand5"}});
  });
}

}  // namespace vmreport
