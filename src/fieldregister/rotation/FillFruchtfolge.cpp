/*
 * Writes the result of the crop-rotation check into the scratch table of the report. The check is
 * computed first, then its record sets and totals are copied kind by kind. The kinds share the
 * same generic columns but fill them differently, so a column can be read only together with the
 * kind number in n10. Two local helpers carry the work: one stamps the kind on the rows, the other
 * adds the columns common to the crops.
 */
#include "fieldregister/rotation/FillFruchtfolge.h"

#include "fieldregister/rotation/clsFFPruefung.h"
#include "frame/ScratchTable.h"
#include "refdata/Codes.h"
#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

// Fourteen kinds of rows, in this order and with their number in ID and n10:
//   a row for each crop   1 cereals, 2 root crops, rape and maize, 3 fallow and strips, 4 vegetables,
//                         5 other arable crops
//   one row               6 open arable area
//   a row for each crop   7 leys
//   one row               8 arable area
//   a row for each crop   9 natural meadows, 10 permanent crops, 11 protected crops, 12 hedges
//   one row              13 areas of the farm, number of crops and verdict
//   a row for each form  14 maize by the way it is grown

namespace {

// The titles s2 to s4 and the codes n1 to n3 go from the widest group to the narrowest, but the
// verdicts s11 and s12 go the other way. dbl3 and dbl4 hold the limit that clsFFGetreide finds
// with the level 7 code, dbl6 and dbl7 the one it finds with the level 6 code.
const ScratchTable::Mapping ofCereals = {{"s2", "GetreideohneHaferTitel"},
                                         {"s3", "WeizenDinkelEmmerTitel"},
                                         {"s4", "WeizenTitel"},
                                         {"s5", "GetreideTotalTitel"},
                                         {"s11", "WeizenDinkelEmmerErfuellt"},
                                         {"s12", "GetreideohneHaferErfuellt"},
                                         {"n1", "GetreideohneHaferCode"},
                                         {"n2", "WeizenDinkelEmmerCode"},
                                         {"n3", "WeizenCode"},
                                         {"dbl2", "AnteilanAF"},
                                         {"dbl3", "ProzentOLNSollwert"},
                                         {"dbl4", "haOLN"},
                                         {"dbl5", "AnzahlKulturen"},
                                         {"dbl6", "ProzentOLNSollwertOhneHafer"},
                                         {"dbl7", "haOLNOhneHafer"}};

// Same columns as for cereals with other contents: n1 and s12 are about maize, n2 and s11 about
// rape, and rape with sunflowers has its limit in dbl6 and dbl7. s5 and n3 are not filled.
const ScratchTable::Mapping ofRootCrops = {{"s2", "MaisTitel"},
                                           {"s3", "RapsTitel"},
                                           {"s4", "HackfruechteTitel"},
                                           {"s11", "RapsErfuellt"},
                                           {"s12", "MaisErfuellt"},
                                           {"n1", "MaisCode"},
                                           {"n2", "RapsCode"},
                                           {"dbl2", "AnteilanAF"},
                                           {"dbl3", "ProzentOLNSollwert"},
                                           {"dbl4", "haOLN"},
                                           {"dbl5", "AnzahlKulturen"},
                                           {"dbl6", "ProzentOLNSollwertRapsSonnenblumen"},
                                           {"dbl7", "haOLNRapsSonnenblumen"}};

// The single limit of fallow stands in dbl6 and dbl7, not in dbl3 and dbl4, where cereals and root
// crops have their ProzentOLNSollwert and haOLN.
const ScratchTable::Mapping ofFallow = {{"s2", "BracheTitel"},          {"s11", "AnteilErfuellt"},
                                        {"dbl2", "AnteilanAF"},         {"dbl5", "AnzahlKulturen"},
                                        {"dbl6", "ProzentOLNSollwert"}, {"dbl7", "haOLN"}};

// These rows bypass the crops helper, so s1 is the maize title here and not a crop name, and s10
// is not mapped.
const ScratchTable::Mapping ofMaize = {{"s1", "MaisTitel"},       {"s2", "Maisanbauform"},
                                       {"dbl1", "Kulturflaeche"}, {"dbl2", "MaisanbauformAnteil"},
                                       {"dbl3", "GesamtFlaeche"}, {"dbl4", "GewichtetesMittel"}};

}  // namespace

// The return value comes from fillReport and is not the verdict on the rotation, which goes into
// s4 of kind 13.
bool FillFruchtfolge(const std::string& Betriebsjahr, Byte SollIst) {
  return fillReport([&](ScratchTable& report) {
    const Farm farm = openFarm(Betriebsjahr, SollIst);
    const clsFFPruefung::Ergebnis check = clsFFPruefung(farm).Berechnen();

    const clsvmEigenschaft codes(farm);
    const auto caption = [&](std::int32_t element) {
      return codes.GetText(Codefamilie::Fruchtfolge, element);
    };
    // Has to run before the rows of a kind are written, since it sets the values they share. Kind
    // 3, for example, gets the text "3" in ID and the number 3 in n10.
    const auto kind = [&](std::int32_t number) -> ScratchTable& {
      report.everyRow({{"ID", std::to_string(number)}, {"n10", number}});
      return report;
    };
    // The columns that every crop has, and those of its kind.
    const auto crops = [&](std::int32_t number, const Recordset& rows, ScratchTable::Mapping columns) {
      // The mapping is passed by value, so adding the common columns leaves the constants above
      // unchanged.
      columns.insert(columns.end(), {{"s1", "Kulturname"}, {"s10", "DF_AS_Code"}, {"dbl1", "Kulturflaeche"}});
      kind(number).copy(rows, columns);
    };

    crops(1, check.Getreide, ofCereals);
    crops(2, check.Hackfruechte, ofRootCrops);
    crops(3, check.Brache, ofFallow);
    // The number of crops stands in dbl4 here and for the leys, but in dbl5 for kinds 1, 2, 3 and
    // 5.
    crops(4, check.Freilandgemuese,
          {{"s2", "FreilandgemueseTitel"}, {"dbl2", "AnteilanAF"}, {"dbl4", "AnzahlKulturen"}});
    crops(5, check.NichtAufgefuehrte,
          {{"s2", "NichtAufgefuehrteKulturenTitel"}, {"dbl2", "AnteilanAF"}, {"dbl5", "AnzahlKulturen"}});
    // A total has the caption of its area in s1, where the crop rows have their name, and the area
    // in dbl1 as they do.
    kind(6).add({{"s1", caption(Flaechenart::OffeneAckerflaeche)}, {"dbl1", check.OAFlaeche}});
    crops(7, check.Kunstwiesen,
          {{"s2", "KunstwiesenTitel"}, {"dbl2", "AnteilanAF"}, {"dbl4", "AnzahlKulturen"}});
    kind(8).add({{"s1", caption(Flaechenart::Ackerflaeche)}, {"dbl1", check.AKFlaeche}});
    // Kinds 9 to 12 carry neither a share of the arable area nor a number of crops.
    crops(9, check.Naturwiesen, {{"s2", "NaturwiesenTitel"}});
    crops(10, check.Dauerkulturen, {{"s2", "DauerkulturenTitel"}});
    crops(11, check.geschuetztenAnbau, {{"s2", "geschuetztenAnbauTitel"}});
    // The empty mapping leaves the three common columns, without a title.
    crops(12, check.Hecken, {});
    // Captions and areas belong together by number: s1 with dbl1, s2 with dbl2, s3 with dbl3. s4
    // and dbl4 are no such pair, being the verdict and the number of crops.
    kind(13).add({{"s1", caption(Flaechenart::Nutzflaeche)},
                  {"s2", caption(Spezialkulturen)},
                  {"s3", caption(DuengbareFlaeche)},
                  {"s4", check.Erfuellt},
                  {"dbl1", check.LNFlaeche},
                  {"dbl2", check.SKFlaeche},
                  {"dbl3", check.DFlaeche},
                  {"dbl4", check.AnzahlKulturen}});
    kind(14).copy(check.Maisanbau, ofMaize);
  });
}

}  // namespace vmreport
