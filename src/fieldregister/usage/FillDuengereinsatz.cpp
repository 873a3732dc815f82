/*
 * Computes the fertiliser uses of a year or period through clsSRDuengereinsatz and writes them to
 * the report's scratch table. The time frame and both dates are set first, then Berechnen runs,
 * and only then are the rows sorted and the totals read. The totals go to everyRow, the single
 * uses to copy. Both happen inside the lambda handed to fillReport, whose result goes back to the
 * caller.
 */
#include "fieldregister/usage/FillDuengereinsatz.h"

#include "fieldregister/usage/FertiliserMapping.h"
#include "fieldregister/usage/clsSRDuengereinsatz.h"

namespace vmreport {

namespace {

// Turns a value of Einsatzfolge into a sort key in which the other two fields break ties: 2 gives
// crop, then parcel, then date. A number outside 1 to 3 matches none of the cases.
const char* sortFields(std::int32_t order) {
  if (order == Einsatzfolge::Datum) return "DuengungsDatum, Parzellenbezeichnung, Kulturbezeichnung";
  if (order == Einsatzfolge::Kultur) return "Kulturbezeichnung, Parzellenbezeichnung, DuengungsDatum";
  if (order == Einsatzfolge::Parzelle) return "Parzellenbezeichnung, Kulturbezeichnung, DuengungsDatum";
  return "";
}

}  // namespace

// One row for each fertiliser on each parcel crop and date. Manure is always among them: n1 tells the
// template whether to show it, and dbl15 to dbl18 are the nutrients of what it shows.
bool FillDuengereinsatz(Date BeginDate, Date EndDate, std::int32_t OptionParzelleKulturDatum,
                        std::int32_t GewaehltesBetriebsjahr, Byte JahrOderVonBis,
                        std::int32_t HofduengerAnzeigen) {
  return fillReport([&](ScratchTable& report) {
    clsSRDuengereinsatz uses(openFarm(toInteger(GewaehltesBetriebsjahr), actualVariant));
    uses.ZeitRahmen(JahrOderVonBis);
    uses.BeginDatum(BeginDate);
    uses.EndDatum(EndDate);
    // Has to stand between the setters above and the reads below, since CloneRS and the totals
    // hand out only what this call has stored.
    uses.Berechnen();
    Recordset lines = uses.CloneRS();
    lines.Sort(sortFields(OptionParzelleKulturDatum));

    const FertiliserTotals& totals = uses.totals();
    // Any value but 0 counts manure into dbl15 to dbl18. The cost in dbl6 covers all fertilisers
    // either way, and dbl7 to dbl14 are 0 in this report because their getters return constants.
    const Nutrients shown = (HofduengerAnzeigen != 0 ? totals.all() : totals.bought).nutrients;
    report.everyRow({{"n1", HofduengerAnzeigen},
                     {"dbl6", uses.Gesamtkosten()},
                     {"dbl7", uses.NverfSBDuengerZufuhr()},
                     {"dbl8", uses.P2O5SBDuengerZufuhr()},
                     {"dbl9", uses.K2OSBDuengerZufuhr()},
                     {"dbl10", uses.MgSBDuengerZufuhr()},
                     {"dbl11", uses.NverfRestbedarf()},
                     {"dbl12", uses.P2O5Restbedarf()},
                     {"dbl13", uses.K2ORestbedarf()},
                     {"dbl14", uses.MgRestbedarf()},
                     {"dbl15", shown.N},
                     {"dbl16", shown.P2O5},
                     {"dbl17", shown.K2O},
                     {"dbl18", shown.Mg}});
    // Gives a row the total quantity of the section it belongs to. It refers to totals inside
    // uses, which outlives the copy below.
    const auto quantityOfSection = [&](const Recordset& row) { return sectionOf(row, totals).quantity; };
    report.copy(lines, fertiliserMapping(totals, {{"s1", "Kulturbezeichnung"},
                                                  {"s2", "Produktionsmittel"},
                                                  {"s5", "Parzellenbezeichnung"},
                                                  {"s6", "Mengeneinheit"},
                                                  {"s7", "ProduktID"},
                                                  {"d1", "DuengungsDatum"},
                                                  {"sgl8", "NverfGehalt"},
                                                  {"sgl9", "P2O5Gehalt"},
                                                  {"sgl10", "K2OGehalt"},
                                                  {"sgl11", "MgGehalt"},
                                                  {"dbl19", quantityOfSection}}));
  });
}

}  // namespace vmreport
