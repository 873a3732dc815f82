#include "fertilisationplan/lists/FillHofduenger.h"

#include "fertilisationplan/lists/clsDPHofduenger.h"
#include "frame/ScratchTable.h"

namespace vmreport {

// One kind of row: a manure or digestion product. dbl4 to dbl6 are running totals; those of the list stand in
// its last row.
bool FillHofduenger(const std::string& Betriebsjahr, Byte SollIst) {
  return fillReport([&](ScratchTable& report) {
    clsDPHofduenger manure(openFarm(Betriebsjahr, SollIst));
    report.copy(manure.CloneRS(), {{"s1", "HofduengerBezeichnung"},
                                   {"s2", "Gehaltseinheit"},
                                   {"s3", "Mengeneinheit"},
                                   {"s4", "Beratername"},
                                   {"n1", "VerfuegbareJahresmenge"},
                                   {"n2", "VerwendetZK"},
                                   {"n3", "VerwendetZKProzent"},
                                   {"n4", "VerwendetK"},
                                   {"n5", "VerwendetKProzent"},
                                   {"sgl1", "Nges"},
                                   {"sgl2", "NverfHK"},
                                   {"sgl3", "NverfFB"},
                                   {"sgl4", "P2O5"},
                                   {"sgl5", "K2O"},
                                   {"sgl6", "Mg"},
                                   {"sgl7", "Ca"},
                                   {"sgl8", "OS"},
                                   {"dbl1", "VerfuegbarkeitNtot"},
                                   {"dbl2", "VerfuegbarkeitNverf"},
                                   {"dbl3", "VerfuegbarkeitNverfProzent"},
                                   {"dbl4", "GesamtVerfuegbarkeitNtot"},
                                   {"dbl5", "GesamtVerfuegbarkeitNverf"},
                                   {"dbl6", "GesamtVerfuegbarkeitNverfProzent"}});
  });
}

}  // namespace vmreport
