// A row for each crop product, by cost unit and name.

#include "e50/sections/FillE50THVerwertung.h"

#include "e50/sections/Section.h"
#include "e50/sections/clsE50THVerwertung.h"

namespace vmreport {

bool FillE50THVerwertung(const std::string& strJahr) {
  return fillSection(strJahr, noVariant, [](const Farm& farm, ScratchTable& report) {
    // The temporary object does the calculation and hands over a clone, which is all that is
    // needed from here on.
    Recordset products = clsE50THVerwertung(farm).CloneRS();
    // The cost unit isn't among the copied columns, so the order of the rows is the only trace of
    // it in the report. Sorting therefore has to come before the copy. Within one cost unit the
    // products follow by name.
    products.Sort("Kostentraeger, Kulturbezeichnung");
    // The text fields take name and unit, n1 the crop number, and the dbl fields the area and the
    // quantities, unchanged from the calculation.
    report.copy(products, {{"s1", "Kulturbezeichnung"},
                           {"s2", "Mengeneinheit"},
                           {"n1", "KulturNr"},
                           {"dbl1", "KulturFlaeche"},
                           {"dbl2", "FutterFlaecheVerkauf"},
                           {"dbl3", "BestandAnfang"},
                           {"dbl4", "BestandEnde"},
                           {"dbl5", "Produktion"},
                           {"dbl6", "Verkauf"},
                           {"dbl7", "VerkaufPflanzgut"},
                           {"dbl8", "InterneLieferungTierhaltung"},
                           {"dbl9", "InterneLieferungParalandwirtschaft"},
                           {"dbl10", "InterneLieferungPflanzgut"},
                           {"dbl11", "ExterneLieferungFamilie"},
                           {"dbl12", "ExterneLieferungPflanzgut"},
                           {"dbl13", "Verluste"}});
  });
}

}  // namespace vmreport
