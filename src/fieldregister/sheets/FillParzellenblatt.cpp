/*
 * Fills the two scratch tables behind the field sheets: clsSGParzellenblatt computes the rows, and
 * lists of pairs say which report field takes which of its columns. A pair names either a column
 * or a function that works out the value from the whole row. Both entry points go through
 * fillSheets, which joins the list of one sheet with the list common to both before it copies. The
 * same field can mean different things on the two sheets, so a layout fits only the list it was
 * made for.
 */
#include "fieldregister/sheets/FillParzellenblatt.h"

#include <map>

#include "fieldregister/sheets/MeasureRow.h"
#include "fieldregister/sheets/clsSGParzellenblatt.h"
#include "frame/ScratchTable.h"
#include "platform/Text.h"

// dummyReportData has one kind of row: a line of a measure, which repeats its parcel and crop; a crop without
// measures has one. The sums of a measure type stand on each of its lines. On the detailed sheet the last
// line of a crop has its whole costs and margins. The plain sheet adds up no amounts but the harvest's: its
// columns for costs hold 0, and those for margins the harvest's revenue, from which nothing is taken off.
// dummy has the previous crops (s2) and the catch crops (s4); s1 links the two tables.

namespace vmreport {

namespace {

/// Where the sheet has the sums of a measure type.
struct SumColumns {
  // A null pointer marks a sum that the type does not have, as machines and labour for payments.
  // For a harvest, products names the revenue and not a cost.
  const char *products, *machines, *labour;
};
// Only Ernte stands for harvests, because the sheet's MassnahmenTyp already has the other kind
// folded into it by shownType.
const std::map<std::int32_t, SumColumns> sumColumns = {
    {Massnahmentyp::Bodenbearbeitung, {nullptr, "MKBoden", "AKBoden"}},
    {Massnahmentyp::Saat, {"DKSaat", "MKSaat", "AKSaat"}},
    {Massnahmentyp::Duengung, {"DKDuengung", "MKDuengung", "AKDuengung"}},
    {Massnahmentyp::Pflanzenschutz, {"DKPflanzenschutz", "MKPflanzenschutz", "AKPflanzenschutz"}},
    {Massnahmentyp::Ernte, {"ErtragErnte", "MKErnte", "AKErnte"}},
    {Massnahmentyp::Diverses, {"DKDiverses", "MKDiverses", "AKDiverses"}},
    {Massnahmentyp::Direktzahlungen, {"DZBeitraege", nullptr, nullptr}},
};

// Picks the column by the row's measure type and the member given: a row of type Saat with
// &SumColumns::machines reads MKSaat. A type outside the map, or one with a null there, leaves the
// field empty instead of looking up a null name.
auto sumOfType(const char* SumColumns::*kind) {
  return [=](const Recordset& line) {
    const auto type = sumColumns.find(line.whole("MassnahmenTyp"));
    return type != sumColumns.end() && type->second.*kind ? line[type->second.*kind] : Value();
  };
}

// Keeps the value on fertilisation rows and leaves the field empty on others. The plain sheet
// copies the same columns without this condition.
auto ofFertilisation(const char* column) {
  return [=](const Recordset& line) {
    return line.whole("MassnahmenTyp") == Massnahmentyp::Duengung ? line[column] : Value();
  };
}

auto remark(const char* column) {
  return [=](const Recordset& line) { return left(line.text(column), 255); };
}

// A unit of kg gives Fr./kg; without a unit the field stays empty.
Value priceUnit(const Recordset& line) {
  return line.has("Mengeneinheit") ? "Fr./" + line.text("Mengeneinheit") : Value();
}

Value kindAsLabel(const Recordset& line) {
  return line.text("KulturTypName") + ":";
}

Value measureAndProduct(const Recordset& line) {
  return joined(line.text("Massnahmenbezeichnung"), line.text("Produktionsmittel"));
}

/// The detailed sheet has one place for the margins of all crops, also of catch crops.
auto margin(const char* column, const char* ofCatchCrop) {
  // The choice goes by the row's own Kulturtyp. The plain sheet needs none, since it has separate
  // fields for DBGesamt and DBZKGesamt.
  return [=](const Recordset& line) {
    return line[line.whole("Kulturtyp") == KulturTyp::Zwischenkultur ? ofCatchCrop : column];
  };
}

// No field named here appears in the two lists below. Keep it so, because fillSheets puts the
// lists together and a field named twice would have two sources.
const ScratchTable::Mapping ofBothSheets = {
    {"ID", "ParzellenID"},
    {"s1", "ParzellenKulturID"},
    {"s2", "ParzellenName"},
    {"s6", "KulturName"},
    {"s7", "OekoflaechenTyp1"},
    {"s8", "OekoflaechenTyp2"},
    {"s9", "OekoflaechenTyp3"},
    {"s12", "KSortenMischung"},
    {"s13", "MassnahmenTypText"},
    {"s14", "Massnahmenbezeichnung"},
    {"s15", "Produktionsmittel"},
    {"s16", remark("MassnahmeProduktBemerkungen")},
    {"s17", "Mengeneinheit"},
    {"s18", priceUnit},
    {"n1", "Hochstammbaeume"},
    {"n2", "Einzelbaeume"},
    {"n4", "MassnahmenTyp"},
    {"n5", "VKulturtyp"},
    {"n6", "ZWKulturtyp"},
    {"d1", "Datum"},
    {"sgl1", "Parzellenflaeche"},
    {"sgl4", "Kulturflaeche"},
    {"sgl5", "Oekoflaeche1"},
    {"sgl6", "Oekoflaeche2"},
    {"sgl7", "Oekoflaeche3"},
    {"sgl8", "Nverf"},
    {"sgl9", "P2O5"},
    {"sgl10", "K2O"},
    {"sgl11", "Mg"},
    {"sgl12", "ha"},
    {"dbl1", "Menge_ha"},
    {"dbl4", sumOfType(&SumColumns::products)},
    {"dbl5", "GesamtNverf"},
    {"dbl6", "GesamtP2O5"},
    {"dbl7", "GesamtK2O"},
    {"dbl8", "GesamtMg"},
    {"dbl15", "Menge_Parz"},
};

// Some fields swap roles against the detailed list: n3 is the growth stage here and the waiting
// period there, n7 the reverse, and s19 is Spritzmitteltyp here but the measure's key there.
const ScratchTable::Mapping ofPlainSheet = {
    {"s3", "MassnahmenID"},     {"s5", "KulturTypName"},
    {"s19", "Spritzmitteltyp"}, {"n3", "BBCH"},
    {"n7", "Wartefrist"},       {"n8", "Kulturtyp"},
    {"dbl2", "ProduktPreis"},   {"dbl3", "ProduktPreisTotal"},
    {"dbl9", "DPNverf"},        {"dbl10", "DPP2O5"},
    {"dbl11", "DPK2O"},         {"dbl12", "DPMg"},
    {"dbl13", "DBZKGesamtHa"},  {"dbl14", "DBZKGesamt"},
    {"dbl16", "DKGesamtHa"},    {"dbl17", "DKGesamt"},
    {"dbl18", "DBGesamtHa"},    {"dbl19", "DBGesamt"},
    {"dbl20", "Bruehmenge_ha"},
};

const ScratchTable::Mapping ofDetailedSheet = {
    {"s3", "Arbeitskraft"},
    {"s4", "Maschine"},
    {"s5", kindAsLabel},
    {"s10", "ArbeitskraftEinheit"},
    {"s11", "MaschinenEinheit"},
    {"s19", "MassnahmenID"},
    {"s20", remark("MaschinenArbeitskraftBemerkungen")},
    {"s21", measureAndProduct},
    {"s22", "ProduktID"},
    {"s23", "Spritzmitteltyp"},
    {"n3", "Wartefrist"},
    {"n7", "BBCH"},
    {"sgl2", "DKGesamt"},
    {"sgl3", margin("DBGesamtHa", "DBZKGesamtHa")},
    {"sgl13", margin("DBGesamt", "DBZKGesamt")},
    {"sgl14", "MKGesamtHa"},
    {"sgl15", "MKGesamt"},
    {"dbl2", "ArbeitMenge"},
    {"dbl3", "MaschinenMenge"},
    {"dbl9", ofFertilisation("DPNverf")},
    {"dbl10", ofFertilisation("DPP2O5")},
    {"dbl11", ofFertilisation("DPK2O")},
    {"dbl12", ofFertilisation("DPMg")},
    {"dbl16", "Bruehmenge_ha"},
    {"dbl17", "ProduktPreis"},
    {"dbl18", "MaschinenAnsatz"},
    {"dbl19", "ArbeitsLohn"},
    {"dbl20", "ProduktPreisTotal"},
    {"dbl21", "MaschinenAnsatzTotal"},
    {"dbl22", "ArbeitsLohnTotal"},
    {"dbl23", sumOfType(&SumColumns::machines)},
    {"dbl24", sumOfType(&SumColumns::labour)},
    {"dbl25", "DKGesamtHa"},
    {"dbl26", "AKGesamtHa"},
    {"dbl27", "AKGesamt"},
    {"dbl28", "DB2GesamtHa"},
    {"dbl29", "DB2Gesamt"},
};

// The list of fields is taken by value because the function appends to it; the constant lists stay
// unchanged for the next call.
bool fillSheets(std::int32_t year, const std::string& selection, clsSGParzellenblatt::Typ type,
                ScratchTable::Mapping fields) {
  return fillReport([&](ScratchTable& report) {
    ScratchTable earlierCrops("dummy");
    clsSGParzellenblatt sheets(openFarm(toInteger(year), actualVariant));
    sheets.ParzellenblattTyp(type);
    sheets.Auswahl(selection);

    fields.insert(fields.end(), ofBothSheets.begin(), ofBothSheets.end());
    // Both tables are read from the same object after its type and selection are set, so they rest
    // on the same request.
    report.copy(sheets.CloneRS(), fields);
    earlierCrops.copy(sheets.CloneSubRS(), {{"s1", "ParzellenKulturID"},
                                            {"s2", "VKulturName"},
                                            {"s3", "VKulturSorte"},
                                            {"s4", "ZWKulturName"},
                                            {"s5", "ZWKulturSorte"},
                                            {"d1", "VKulturErntedatum"},
                                            {"sgl1", "VKulturflaeche"},
                                            {"sgl2", "ZWKulturflaeche"}});
  });
}

}  // namespace

// The type and the field list must match: the detailed list asks for cost sums that the plain type
// leaves at 0.
bool FillParzellenblatt(std::int32_t Betriebsjahr, const std::string& selection) {
  return fillSheets(Betriebsjahr, selection, clsSGParzellenblatt::Plain, ofPlainSheet);
}

bool FillSGParzellenblatt(std::int32_t Betriebsjahr, const std::string& selection) {
  return fillSheets(Betriebsjahr, selection, clsSGParzellenblatt::Detailed, ofDetailedSheet);
}

}  // namespace vmreport
