/*
 * Fills the scratch table of a report with the harvest of a period. clsSGErnteuebersicht takes the
 * period and the grouping, computes the product lines and, along with them, the totals; the lines
 * are then sorted and copied column by column under the generic names of the scratch table. The
 * setters must come before CloneRS(), and the totals after it.
 */
#include "fieldregister/stock/FillErnteuebersicht.h"

#include "fieldregister/stock/clsSGErnteuebersicht.h"
#include "frame/ScratchTable.h"

namespace vmreport {

// One row for each harvest product of a crop (n1 is 1) or of a crop on a parcel (2). Every row repeats the
// totals.
bool FillErnteuebersicht(Date BeginDate, Date EndDate, std::int32_t OptionParzelleKultur) {
  return fillReport([&](ScratchTable& report) {
    clsSGErnteuebersicht harvest(openFarm());
    harvest.BeginDatum(BeginDate);
    harvest.EndDatum(EndDate);
    harvest.ListenTyp(OptionParzelleKultur);
    Recordset products = harvest.CloneRS();
    // The second key keeps the products of one crop together where names repeat, as with two crops
    // on one parcel.
    products.Sort("KulturParzellenName, ParzellenKulturID, ErnteproduktName");

    // Only the list per parcel adds up parcel areas and fills sgl1 below; the list per crop has
    // neither.
    report.everyRow({{"sgl4", harvest.GesamtParzellenFlaeche()},
                     {"sgl5", harvest.GesamtParzelleKulturFlaeche()},
                     {"sgl6", harvest.GesamtWert()}});
    report.copy(products, {{"s1", "KulturOderParzellenID"},
                           {"s2", "KulturParzellenName"},
                           {"s3", "ErnteproduktID"},
                           {"s4", "ErnteproduktName"},
                           {"s5", "Mengeneinheit"},
                           {"s6", "MengeneinheitProha"},
                           {"s7", "FrankenProMengeneinheit"},
                           {"s8", "Franken"},
                           {"s9", "FrankenProha"},
                           {"s10", "ParzellenKulturID"},
                           {"s11", "KulturName"},
                           {"n1", "ListTyp"},
                           {"sgl1", "Parzellenflaeche"},
                           {"sgl2", "Kulturflaeche"},
                           {"sgl3", "GeernteteFlaeche"},
                           {"dbl1", "Menge"},
                           {"dbl2", "MengeProha"},
                           {"dbl3", "Preis"},
                           {"dbl4", "Ertrag"},
                           {"dbl5", "ErtragProha"}});
  });
}

}  // namespace vmreport
