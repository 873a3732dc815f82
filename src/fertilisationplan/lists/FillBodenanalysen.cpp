#include "fertilisationplan/lists/FillBodenanalysen.h"

#include "fertilisationplan/plan/clsDPBodenanalysen.h"
#include "frame/ScratchTable.h"

namespace vmreport {

namespace {

/// Where there is nothing to analyse, the share is that of one hectare.
double percentAnalysed(double analysed, double whole) {
  return analysed / (whole == 0 ? 1 : whole) * 100;
}

}  // namespace

// One kind of row: a parcel with its analysis; without one n2 is 1 and d1 is empty. Every row repeats the
// analysed areas, their shares and the weighted correction factors.
bool FillBodenanalysen(const std::string& Betriebsjahr, Byte SollIst) {
  return fillReport([&](ScratchTable& report) {
    clsDPBodenanalysen soil(openFarm(Betriebsjahr, SollIst));
    const Recordset parcels = soil.CloneRS();
    if (parcels.Eof()) return;

    report.everyRow(
        {{"sgl6", soil.GeforderteAnalyseflaecheÖLN()},
         {"sgl7", soil.EffektiveAnalyseflaecheTotal()},
         {"sgl8", soil.EffektiveAnalyseflaecheÖLN()},
         {"sgl9", percentAnalysed(soil.EffektiveAnalyseflaecheTotal(), parcels.number("DF"))},
         {"sgl10", percentAnalysed(soil.EffektiveAnalyseflaecheÖLN(), soil.GeforderteAnalyseflaecheÖLN())},
         {"dbl9", soil.GewichteteKorrekturfaktorenP()},
         {"dbl10", soil.GewichteteKorrekturfaktorenK()},
         {"dbl11", soil.GewichteteKorrekturfaktorenMg()}});
    report.copy(parcels, {{"s1", "ParzellenName"},
                          {"s2", "ParzellenID"},
                          {"s3", "VersorgungsklasseP"},
                          {"s4", "VersorgungsklasseK"},
                          {"s5", "VersorgungsklasseMg"},
                          {"s6", "NotDF_Code"},
                          {"s7", "Bodenart"},
                          {"s8", "Beratername"},
                          {"n2", "Analysemethode"},
                          {"n6", "KulturNr"},
                          {"d1", "Analysedatum"},
                          {"sgl1", "Parzellenflaeche"},
                          {"sgl2", "KorrekturP"},
                          {"sgl3", "KorrekturK"},
                          {"sgl4", "KorrekturMg"},
                          {"sgl5", "DF"},
                          {"dbl1", "Tongehalt"},
                          {"dbl2", "Schluffgehalt"},
                          {"dbl3", "Sandgehalt"},
                          {"dbl4", "Humus"},
                          {"dbl5", "pH"},
                          {"dbl6", "AnalysegehaltP"},
                          {"dbl7", "AnalysegehaltK"},
                          {"dbl8", "AnalysegehaltMg"}});
  });
}

}  // namespace vmreport
