#include "fieldregister/rotation/FillFruchtfolge.h"

#include "fieldregister/rotation/clsFFBrache.h"
#include "fieldregister/rotation/clsFFFreilandgemuese.h"
#include "fieldregister/rotation/clsFFGetreide.h"
#include "fieldregister/rotation/clsFFHackfruechte.h"
#include "fieldregister/rotation/clsFFKunstwiesen.h"
#include "fieldregister/rotation/clsFFMaisanbau.h"
#include "fieldregister/rotation/clsFFNichtAufgefuehrte.h"
#include "fieldregister/rotation/clsFFOhneAckerbau.h"
#include "frame/ScratchTable.h"
#include "frame/clsResource.h"
#include "land/clsFlaechen.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

namespace {

/// Crop 312 may hold a third of the agricultural area, tested from 10 % on.
constexpr std::int32_t limitedCrop = 312;
constexpr double limitOfCrop = 33;

std::int32_t code(const Recordset& row, const char* column) {
  return row.whole(column);
}

/// How many crops the rotation has. Those below 10 % of the arable area count together.
template <class... Groups>
double countCrops(const Groups&... groups) {
  clsFFAnzahlKulturen smallCrops;
  smallCrops.SpezialfallTyp(clsFFAnzahlKulturen::KleineAnbauflaechen);
  smallCrops.AnteilAF((groups.AnteilKulturenUnter10() + ...));
  return (groups.AnzahlKulturenUeber10() + ...) + smallCrops.AnzahlKulturen();
}

}  // namespace

bool FillFruchtfolge(const std::string& Betriebsjahr, Byte SollIst) {
  return fillReport([&](ScratchTable& report) {
    const ErrorWatch errors;
    const Farm farm = openFarm(Betriebsjahr, SollIst);
    const std::string met = gResource->GetText("302.14"), notMet = gResource->GetText("302.15");
    const clsvmEigenschaft codes(farm);
    const auto caption = [&](std::int32_t element) {
      return codes.GetText(Codefamilie::Fruchtfolge, element);
    };
    clsFlaechen areas(farm);
    areas.Berechnen();

    // Every row carries its kind, by which the template groups the rows.
    const auto kind = [&](std::int32_t number) {
      report.everyRow({{"ID", std::to_string(number)}, {"n10", number}});
    };

    kind(1);
    clsFFGetreide cereals(farm);
    report.copy(
        cereals.CloneRS(),
        {{"s1", "Kulturname"},
         {"s2", "GetreideohneHaferTitel"},
         {"s3", "WeizenDinkelEmmerTitel"},
         {"s4", "WeizenTitel"},
         {"s5", "GetreideTotalTitel"},
         {"s10", "DF_AS_Code"},
         {"s11",
          [&](auto& row) { return cereals.GruppenBedingungErfuellt(code(row, "WeizenDinkelEmmerCode")); }},
         {"s12",
          [&](auto& row) { return cereals.GruppenBedingungErfuellt(code(row, "GetreideohneHaferCode")); }},
         {"n1", "GetreideohneHaferCode"},
         {"n2", "WeizenDinkelEmmerCode"},
         {"n3", "WeizenCode"},
         {"dbl1", "Kulturflaeche"},
         {"dbl2", "AnteilanAF"},
         {"dbl3", "ProzentOLNSollwert"},
         {"dbl4", "haOLN"},
         {"dbl5",
          [&](auto& row) {
            return cereals.AnzahlKulturen(code(row, "WeizenCode"), code(row, "WeizenDinkelEmmerCode"),
                                          code(row, "GetreideohneHaferCode"));
          }},
         {"dbl6", "ProzentOLNSollwertOhneHafer"},
         {"dbl7", "haOLNOhneHafer"}});

    kind(2);
    clsFFHackfruechte rootCrops(farm);
    report.copy(
        rootCrops.CloneRS(),
        {{"s1", "Kulturname"},
         {"s2", "MaisTitel"},
         {"s3", "RapsTitel"},
         {"s4", "HackfruechteTitel"},
         {"s10", "DF_AS_Code"},
         {"s11", [&](auto& row) { return rootCrops.GruppenBedingungErfuellt(code(row, "RapsCode")); }},
         {"s12", [&](auto& row) { return rootCrops.GruppenBedingungErfuellt(code(row, "MaisCode")); }},
         {"n1", "MaisCode"},
         {"n2", "RapsCode"},
         {"dbl1", "Kulturflaeche"},
         {"dbl2", "AnteilanAF"},
         {"dbl3", "ProzentOLNSollwert"},
         {"dbl4", "haOLN"},
         {"dbl5",
          [&](auto& row) { return rootCrops.AnzahlKulturen(code(row, "RapsCode"), code(row, "MaisCode")); }},
         {"dbl6", "ProzentOLNSollwertRapsSonnenblumen"},
         {"dbl7", "haOLNRapsSonnenblumen"}});

    kind(3);
    clsFFBrache fallow(farm);
    const double agriculturalArea = areas.LNFlaeche();
    const auto isLimited = [&](const Recordset& row) {
      return code(row, "KulturNr") == limitedCrop && farm.year >= 2020;
    };
    report.copy(
        fallow.CloneRS(),
        {{"s1", "Kulturname"},
         {"s2", "BracheTitel"},
         {"s10", "DF_AS_Code"},
         {"s11",
          [&](auto& row) -> Value {
            if (!isLimited(row) || agriculturalArea == 0) return {};
            const double share = roundHalfEven(row.number("Kulturflaeche") * 100 / agriculturalArea, 2);
            if (share < 10) return {};
            return share <= limitOfCrop ? met : notMet;
          }},
         {"dbl1", "Kulturflaeche"},
         {"dbl2", "AnteilanAF"},
         {"dbl5",
          [&](auto& row) -> Value {
            const std::int32_t crop = code(row, "KulturNr");
            const bool together = fallow.SaumAufAckerflaecheVorhanden() && fallow.BluehstreifenVorhanden();
            if (together && crop == clsFFBrache::SaumAufAckerflaeche) return {};
            if (together && crop == clsFFBrache::Bluehstreifen)
              return fallow.AnzahlKulturenSaumUndBluehstreifen();
            return fallow.AnzahlKulturen(crop);
          }},
         {"dbl6", [&](auto& row) { return isLimited(row) ? Value(limitOfCrop) : Value(); }},
         {"dbl7", [&](auto& row) {
            return isLimited(row) ? Value(agriculturalArea * limitOfCrop / 100) : Value();
          }}});

    kind(4);
    clsFFFreilandgemuese vegetables(farm);
    report.copy(vegetables.CloneRS(), {{"s1", "Kulturname"},
                                       {"s2", "FreilandgemueseTitel"},
                                       {"s10", "DF_AS_Code"},
                                       {"dbl1", "Kulturflaeche"},
                                       {"dbl2", "AnteilanAF"},
                                       {"dbl4", [&](auto&) { return vegetables.AnzahlKulturen(); }}});

    kind(5);
    clsFFNichtAufgefuehrte others(farm);
    report.copy(others.CloneRS(),
                {{"s1", "Kulturname"},
                 {"s2", "NichtAufgefuehrteKulturenTitel"},
                 {"s10", "DF_AS_Code"},
                 {"dbl1", "Kulturflaeche"},
                 {"dbl2", "AnteilanAF"},
                 {"dbl5", [&](auto& row) { return others.AnzahlKulturen(code(row, "KulturNr")); }}});

    kind(6);
    report.add({{"s1", caption(3)}, {"dbl1", areas.OAFlaeche()}});

    kind(7);
    clsFFKunstwiesen leys(farm);
    report.copy(leys.CloneRS(), {{"s1", "Kulturname"},
                                 {"s2", "KunstwiesenTitel"},
                                 {"s10", "DF_AS_Code"},
                                 {"dbl1", "Kulturflaeche"},
                                 {"dbl2", "AnteilanAF"},
                                 {"dbl4", [&](auto&) { return leys.AnzahlKulturen(); }}});

    kind(8);
    report.add({{"s1", caption(2)}, {"dbl1", areas.AKFlaeche()}});

    // Outside the arable land.
    const auto list = [&](std::int32_t number, clsFFKulturgruppe&& group, const char* title) {
      kind(number);
      report.copy(group.CloneRS(),
                  {{"s1", "Kulturname"}, {"s2", title}, {"s10", "DF_AS_Code"}, {"dbl1", "Kulturflaeche"}});
    };
    list(9, clsFFNaturwiesen(farm), "NaturwiesenTitel");
    list(10, clsFFDauerkulturen(farm), "DauerkulturenTitel");
    list(11, clsFFgeschuetztenAnbau(farm), "geschuetztenAnbauTitel");
    kind(12);
    report.copy(clsFFHecken(farm).CloneRS(),
                {{"s1", "Kulturname"}, {"s10", "DF_AS_Code"}, {"dbl1", "Kulturflaeche"}});

    const double crops = countCrops(rootCrops, cereals, fallow, vegetables, leys, others);
    // Up to 3 ha of open arable land need no rotation. Rounded, as a single-precision sum may miss the limit.
    const bool fulfilled =
        !errors.trapped() && (roundHalfEven(areas.OAFlaeche(), 4) <= 3 ||
                              (cereals.BedingungErfuellt() && rootCrops.BedingungErfuellt() && crops >= 4));
    // Without any land there is nothing to judge: the year or the variant has no parcels.
    const Value verdict = areas.LNFlaeche() == 0 && !errors.trapped() ? Value() : fulfilled ? met : notMet;
    kind(13);
    report.add({{"s1", caption(1)},
                {"s2", caption(Spezialkulturen)},
                {"s3", caption(DuengbareFlaeche)},
                {"s4", verdict},
                {"dbl1", areas.LNFlaeche()},
                {"dbl2", areas.SKFlaeche()},
                {"dbl3", areas.DFlaeche()},
                {"dbl4", crops}});

    kind(14);
    clsFFMaisanbau maize(farm);
    report.copy(maize.CloneRS(), {{"s1", "MaisTitel"},
                                  {"s2", "Maisanbauform"},
                                  {"dbl1", "Kulturflaeche"},
                                  {"dbl2", "MaisanbauformAnteil"},
                                  {"dbl3", [&](auto&) { return maize.GesamtFlaeche(); }},
                                  {"dbl4", [&](auto&) { return maize.GewichtetesMittel(); }}});
  });
}

}  // namespace vmreport
