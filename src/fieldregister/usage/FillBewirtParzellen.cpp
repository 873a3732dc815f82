/*
 * Fills the scratch table with the farm's plots, the figures of their parcels and the farm's
 * totals. One clsSRBewirtParzellen supplies both rows and totals, so they rest on the same
 * calculation.
 */
#include "fieldregister/usage/FillBewirtParzellen.h"

#include "fieldregister/usage/clsSRBewirtParzellen.h"
#include "frame/ScratchTable.h"

namespace vmreport {

namespace {
// Unscoped, so that the names compare directly with the number passed in.
enum Order { ByName = 1, ByMunicipality = 2 };
}

// One row for each plot of each parcel. One of a parcel's rows has its area in sgl1 and its other figures;
// the rest tell of their plot only. Every row repeats the totals of the farm.
bool FillBewirtParzellen(const std::string& Betriebsjahr, Byte SollIst, std::int32_t Sortierung) {
  return fillReport([&](ScratchTable& report) {
    clsSRBewirtParzellen parcels(openFarm(Betriebsjahr, SollIst));
    // Has to come before the rows and the totals are read.
    parcels.Berechnen();
    Recordset plots = parcels.CloneRS();
    // The second column orders rows that agree in the first. Any number other than 1 or 2 sorts
    // nothing and keeps the order in which CloneRS delivers the plots.
    if (Sortierung == ByName) plots.Sort("Parzellenname, GemeindeBFSNr");
    if (Sortierung == ByMunicipality) plots.Sort("GemeindeBFSNr, Parzellenname");

    // Uses dbl8 to dbl15 only, while the plots fill dbl1 to dbl7, so neither overwrites the other.
    report.everyRow({{"dbl8", parcels.GesamtFlaeche()},
                     {"dbl9", parcels.GesamtFlaecheHanglage18_35()},
                     {"dbl10", parcels.GesamtFlaecheHanglageAb35()},
                     {"dbl11", parcels.GesamtFlaecheRebsteillagen30_50()},
                     {"dbl12", parcels.GesamtFlaecheRebsteillagenAb50()},
                     {"dbl13", parcels.GesamtFlaecheRebTerrassenAb30()},
                     {"dbl14", parcels.GesamtFlaecheGWSchutzzone()},
                     {"dbl15", parcels.GesamtFlaecheBiolandbau()}});
    // Because one row of a parcel alone carries Flaeche, adding up sgl1 counts each parcel once,
    // however many plots it has.
    report.copy(plots, {{"s1", "Parzellenname"},
                        {"s2", "KatasterNr"},
                        {"s3", "Flurbezeichnung"},
                        {"s4", "FlurEigentuemer"},
                        {"s5", "Produktionskatasterzone"},
                        {"d1", "BodenprobeDatum"},
                        {"sgl1", "Flaeche"},
                        {"sgl2", "ha_Parzelle"},
                        {"sgl3", "KorrFaktorP"},
                        {"sgl4", "KorrFaktorK"},
                        {"sgl5", "KorrFaktorMg"},
                        {"sgl6", "Biolandbau"},
                        {"dbl1", "GemeindeBFSNr"},
                        {"dbl2", "Hanglage18_35"},
                        {"dbl3", "HanglageAb35"},
                        {"dbl4", "Rebsteillagen30_50"},
                        {"dbl5", "RebsteillagenAb50"},
                        {"dbl6", "RebTerrassenAb30"},
                        {"dbl7", "GWSchutzzone"}});
  });
}

}  // namespace vmreport
