#include "fertilisationplan/lists/FillHandelsduenger.h"

#include "fertilisationplan/lists/clsDPHandelsduenger.h"
#include "frame/ScratchTable.h"

namespace vmreport {

// One kind of row: a product. Every row repeats the fertilisable land, the total value and the nutrients of
// all products, per hectare and in all.
bool FillHandelsduenger(const std::string& Betriebsjahr, Byte SollIst) {
  return fillReport([&](ScratchTable& report) {
    clsDPHandelsduenger list(openFarm(Betriebsjahr, SollIst));
    const Recordset products = list.CloneRS();
    report.everyRow({{"dbl6", list.DuengerGesamtwert()},
                     {"dbl7", list.GesamtN_ha()},
                     {"dbl8", list.GesamtP2O5_ha()},
                     {"dbl9", list.GesamtK2O_ha()},
                     {"dbl10", list.GesamtMg_ha()},
                     {"dbl11", list.GesamtN()},
                     {"dbl12", list.GesamtP2O5()},
                     {"dbl13", list.GesamtK2O()},
                     {"dbl14", list.GesamtMg()}});
    report.copy(products, {{"s1", "HandelsduengerBezeichnung"},
                           {"s2", "Beratername"},
                           {"sgl1", "DuengerN"},
                           {"sgl2", "DuengerP2O5"},
                           {"sgl3", "DuengerK2O"},
                           {"sgl4", "DuengerMg"},
                           {"sgl5", "DuengerCa"},
                           {"n1", "DuengbareKulturen"},
                           {"n2", "DuengbareParzellen"},
                           {"dbl1", "DuengbareFlaeche"},
                           {"dbl3", "DuengerMengeproKultur"},
                           {"dbl4", "DuengerPreis"},
                           {"dbl5", "DuengerWert"}});
  });
}

}  // namespace vmreport
