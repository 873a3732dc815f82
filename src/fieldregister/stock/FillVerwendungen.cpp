#include "fieldregister/stock/FillVerwendungen.h"

#include "fieldregister/stock/clsSGVerwendung.h"
#include "frame/ScratchTable.h"

namespace vmreport {

namespace {

/// By crop or parcel, then by the names of the chosen type of product, then by those of the others.
std::vector<std::string> sortFields(std::int32_t productType) {
  if (productType == Produkttyp::Saatgut) return {"s2", "s4", "s5", "s6"};
  if (productType == Produkttyp::Duenger) return {"s2", "s5", "s4", "s6"};
  if (productType == Produkttyp::Pflanzenschutzmittel) return {"s2", "s6", "s4", "s5"};
  return {};
}

}  // namespace

// For each crop or parcel as many rows as it has products of one kind, with a seed, a fertiliser and a plant
// protection product side by side; "zzz" is no product. Every row repeats its group's subtotals and the
// totals.
bool FillVerwendungen(Date dBeginDate, Date dEndDate, std::int32_t lProductTyp,
                      std::int32_t lOptionParzelleKultur, Report& Report,
                      std::int32_t lGewaehltesBetriebsjahr, Byte bytJahrOderVonBis) {
  return fillReport([&](ScratchTable& report) {
    clsSGVerwendung inputs(openFarm());
    inputs.BeginDatum(dBeginDate);
    inputs.EndDatum(dEndDate);
    inputs.ListenTyp(lOptionParzelleKultur);
    inputs.GewaehltesBetriebsjahr(lGewaehltesBetriebsjahr);
    inputs.ZeitRahmen(bytJahrOderVonBis);
    const Recordset lines = inputs.CloneRS();

    for (const std::string& field : sortFields(lProductTyp)) Report.RecordSortFields.push_back(field);
    report.everyRow({{"sgl3", inputs.GesamtFlaeche()},
                     {"dbl7", inputs.SaatgutWertTotal()},
                     {"dbl8", inputs.DuengemittelWertTotal()},
                     {"dbl9", inputs.PflanzenschutzWertTotal()}});
    report.copy(lines, {{"s1", "KulturParzellenID"},
                        {"s2", "KulturParzellenName"},
                        {"s3", "ProduktionsmittelID"},
                        {"s4", "SaatgutName"},
                        {"s5", "DuengemittelName"},
                        {"s6", "PflanzenschutzName"},
                        {"s7", "ha"},
                        {"s8", "Franken"},
                        {"s9", "SaatgutMengeneinheit"},
                        {"s10", "DuengemittelMengeneinheit"},
                        {"s11", "PflanzenschutzMengeneinheit"},
                        {"n1", "ListTyp"},
                        {"sgl1", "KulturParzellenFlaeche"},
                        {"sgl2", "SaatgutWert"},
                        {"sgl4", "DuengemittelWert"},
                        {"sgl5", "PflanzenschutzWert"},
                        {"sgl6", "SaatgutWertZwischenTotalProzent"},
                        {"sgl7", "DuengemittelWertZwischenTotalProzent"},
                        {"sgl8", "PflanzenschutzWertZwischenTotalProzent"},
                        {"dbl1", "SaatgutMenge"},
                        {"dbl2", "DuengemittelMenge"},
                        {"dbl3", "PflanzenschutzMenge"},
                        {"dbl4", "SaatgutWertZwischenTotal"},
                        {"dbl5", "DuengemittelWertZwischenTotal"},
                        {"dbl6", "PflanzenschutzWertZwischenTotal"}});
  });
}

}  // namespace vmreport
