#include "fertilisationplan/plan/FillDuengeplan.h"

#include "fertilisationplan/plan/clsDPDuengeplan.h"
#include "fertilisationplan/plan/clsDPTypenUmwandlung.h"
#include "frame/ScratchTable.h"

namespace vmreport {

namespace {

/// A field of supply lines, and the one that the other rows show in its place.
auto ofSupply(const char* field, const char* otherwise = nullptr) {
  return [=](const Recordset& row) -> Value {
    if (Planbereich::isSupply(row.whole("BereichsID"))) return row[field];
    return otherwise ? row[otherwise] : Value(Null);
  };
}

Value receiverOrPotashClass(const Recordset& row) {
  const std::int32_t area = row.whole("BereichsID");
  if (area == Planbereich::Hofduenger) return row["HofduengerAufKultur"];
  return row[area == Planbereich::Vergaerungsprodukte ? "VergaerproduktAufKultur"
                                                      : "VersorgungsklasseBeschreibungK"];
}

const ScratchTable::Mapping planRow = {
    {"ID", "ParzellenID"},
    {"s1", "ParzellenKulturID"},
    {"s2", "ParzellenName"},
    {"s3", "VKulturName"},
    {"s4", "ZWKulturName"},
    {"s5", "KulturName"},
    {"s6", "Duengereinschraenkung"},
    {"s7", "Bodenart"},
    {"s8", "pHWert"},
    {"s9", "Humusgehalt"},
    {"s10", "ZeilenBeschreibungen"},
    {"s11", "Bemerkungen"},
    {"s12", ofSupply("DuengerEinheitproha", "VersorgungsklasseBeschreibungP")},
    {"s13", receiverOrPotashClass},
    {"s14", ofSupply("DuengerEinheitParz", "VersorgungsklasseBeschreibungMg")},
    {"s15", "Beratername"},
    {"s16", "AnalysemethodeBeschreibung"},
    {"s17", "KulturSorte"},
    {"n1", "BereichsID"},
    {"n2", "AnalyseJahr"},
    {"n5", "KulturErtrag"},
    {"n6", "SubBereichsID"},
    {"n7", "VKulturtyp"},
    {"n8", "ZWKulturtyp"},
    {"sgl1", "Parzellenflaeche"},
    {"sgl4", "Kulturflaeche"},
    {"sgl5", "KorrekturP"},
    {"sgl6", "KorrekturK"},
    {"sgl7", "KorrekturMg"},
    {"sgl8", "AnalysegehaltP"},
    {"sgl9", "Tongehalt"},
    {"sgl10", "pH"},
    {"sgl11", "Humus"},
    {"sgl12", "AnalysegehaltK"},
    {"dbl1", "NWert"},
    {"dbl2", "P2O5Wert"},
    {"dbl3", "K2OWert"},
    {"dbl4", "MgWert"},
    {"dbl5", "TotalNWert"},
    {"dbl6", "TotalP2O5Wert"},
    {"dbl7", "TotalK2OWert"},
    {"dbl8", "TotalMgWert"},
    {"dbl9", "NGehalt"},
    {"dbl10", "P2O5Gehalt"},
    {"dbl11", "K2OGehalt"},
    {"dbl12", "MgGehalt"},
    {"dbl13", ofSupply("Menge_ha")},
    {"dbl14", ofSupply("Menge_Parz")},
    {"dbl15", "AnalysegehaltMg"}};

const ScratchTable::Mapping earlierCropRow = {
    {"s1", "ParzellenKulturID"}, {"s2", "VKulturName"},   {"s3", "VKulturSorte"},
    {"s4", "ZWKulturName"},      {"s5", "ZWKulturSorte"}, {"sgl1", "VKulturflaeche"},
    {"sgl2", "ZWKulturflaeche"}, {"n1", "VKulturErtrag"}, {"n2", "ZWKulturErtrag"}};

}  // namespace

// n1 tells the kind of a row (Planbereich): the soil analysis, a norm or correction, a need with its totals
// in dbl5 to dbl8, or a supply with contents and quantities in dbl9 to dbl14. Manure has totals too. Mineral
// fertiliser without a quantity is left out.
// "dummy" gets a row for each previous crop and for each catch crop; s1 ties it to its main crop.
bool FillDuengeplan(const std::string& Betriebsjahr, Byte SollIst,
                    const std::string& SelectedParzelleKulturen) {
  return fillReport([&](ScratchTable& report) {
    ScratchTable earlierCrops("dummy");
    clsDPDuengeplan plan(openFarm(Betriebsjahr, SollIst));
    plan.SelectedParzelleKultur(SelectedParzelleKulturen);
    Recordset rows = plan.CloneRS();
    rows.Filter("BereichsID <> :mineral OR Menge_ha <> 0", {{"mineral", Planbereich::Handelsduenger}});
    report.copy(rows, planRow);
    earlierCrops.copy(plan.CloneSubRS(), earlierCropRow);
  });
}

}  // namespace vmreport
