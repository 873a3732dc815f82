#include "fieldregister/stock/FillInventarbewegungen.h"

#include "fieldregister/stock/clsSGInventarBewegungen.h"
#include "frame/ScratchTable.h"

namespace vmreport {

// For each product an opening row, then a row for each entry. An entry's quantity stands in the one of dbl1
// to dbl5 that belongs to its kind; a count also shows what it corrected. sgl2 is the quantity at the entry's
// own price, for a sale what it brought in; the value of the stock (sgl4) loses the share that left.
bool FillInventarbewegungen(Date BeginDate, Date EndDate, std::int32_t ProductTyp) {
  return fillReport([&](ScratchTable& report) {
    clsSGInventarBewegungen movements(openFarm());
    movements.BeginDatum(BeginDate);
    movements.EndDatum(EndDate);
    movements.ProduktTyp(ProductTyp);
    report.copy(movements.CloneRS(), {{"s1", "ProduktionsmittelID"},
                                      {"s2", "ProduktionsmittelName"},
                                      {"s3", "Mengeneinheit"},
                                      {"s4", "Franken"},
                                      {"s5", "FrankenMengeneinheit"},
                                      {"d1", "Bewegungsdatum"},
                                      {"d2", "SaldoBewegungsdatum"},
                                      {"sgl1", "Preis"},
                                      {"sgl2", "Wert"},
                                      {"sgl3", "SaldoPreis"},
                                      {"sgl4", "SaldoWert"},
                                      {"dbl1", "Bestand"},
                                      {"dbl2", "Zukauf"},
                                      {"dbl3", "Verkauf"},
                                      {"dbl4", "Verbrauch"},
                                      {"dbl5", "InventarKorrektur"},
                                      {"dbl7", "SaldoBestand"},
                                      {"dbl8", "SaldoZukauf"},
                                      {"dbl9", "SaldoVerkauf"},
                                      {"dbl10", "SaldoVerbrauch"},
                                      {"dbl11", "SaldoInventarKorrektur"}});
  });
}

}  // namespace vmreport
