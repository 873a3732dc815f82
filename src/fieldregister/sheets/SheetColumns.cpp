/*
 * Defines the result of the field sheet as one table of columns, each paired with the function
 * that takes its value out of a SheetLine. emptySheet() makes the columns from that table and
 * WriteDataToDummyReportData() fills rows by walking it again, so names and values stay in step.
 * Helpers such as amount() run once, when the table is built, and return the functions that run
 * later for each line. These only pick, divide and round, so the sums in a line's figures must be
 * complete before it is written.
 */
#include "fieldregister/sheets/SheetColumns.h"

#include "frame/ResultColumn.h"
#include "frame/Rounding.h"
#include "platform/Dates.h"

namespace vmreport {

namespace {

/// Makes the columns that show a member of one part of the line:  machine(&MeasureRow::price)
template <class Part>
auto partOfLine(const Part* SheetLine::*part) {
  // Works in two steps: the first call fixes the part, the second the member, and the function
  // that results reads line.machine->price. The part's pointer is followed without a check, so a
  // line has to point to something for each of the six parts, also where it has no machine or
  // worker.
  return [=](auto member) { return [=](const SheetLine& line) { return (line.*part)->*member; }; };
}
const auto crop = partOfLine(&SheetLine::crop);
const auto biodiversity = partOfLine(&SheetLine::biodiversity);
// Measure, product, machine and worker are all MeasureRows. One line can thus show a product
// beside a machine and a worker, each with its own price and quantity.
const auto measure = partOfLine(&SheetLine::measure);
const auto product = partOfLine(&SheetLine::product);
const auto machine = partOfLine(&SheetLine::machine);
const auto worker = partOfLine(&SheetLine::worker);

// Serves columns that keep their place in the result without data, as Null, an empty text or 0.
auto always(const Value& value) {
  return [=](const SheetLine&) { return value; };
}
// The places 0, 1 and 2 become Oekoflaeche1 to Oekoflaeche3, so areas needs three entries even if
// fewer are in use.
auto biodiversityArea(std::size_t place, auto member) {
  return [=](const SheetLine& line) { return line.biodiversity->areas[place].*member; };
}
auto rounded(auto francs) {
  return [=](const SheetLine& line) { return toFiveCentimes(francs(line)); };
}
// Also fills MassnahmenTyp, so readers of the sheet meet a single harvest type and find its sums
// under Ernte.
std::int32_t typeOf(const SheetLine& line) {
  return shownType(line.measure->type);
}

/// The sum of a measure type stands on the lines of that type only.
auto amount(std::int32_t type, double Amounts::*member) {
  // Other types get 0 and not Null: on a line of type Saat, DKSaat shows the sum for products and
  // DKDuengung shows 0. Nothing in figures.ofType is checked against the type, so it must hold the
  // sums of the line's own measure type.
  return [=](const SheetLine& line) { return typeOf(line) == type ? line.figures.ofType.*member : 0; };
}
// Unlike perHectare(), passes the figure on without rounding it.
auto figure(double SheetFigures::*member) {
  return [=](const SheetLine& line) { return line.figures.*member; };
}
/// A crop without an area shows its sums undivided.
auto perHectare(double SheetFigures::*member) {
  // Divides first and rounds after: 1000 on 2.4 hectares is about 416.67 and shows as 416.65.
  return rounded([=](const SheetLine& line) {
    return line.figures.*member / (line.crop->area == 0 ? 1 : line.crop->area);
  });
}

// Takes two member pointers: the first picks applied or need, the second the nutrient within it.
auto nutrient(Nutrients SheetFigures::*member, Nutrients::Member which) {
  return [=](const SheetLine& line) { return line.figures.*member.*which; };
}
// Starts from what this line's product alone brought, while nutrient() reads the figures.
auto brought(Nutrients::Member which) {
  return
      [=](const SheetLine& line) { return line.crop->perHectare(line.product->nutrients.single()).*which; };
}

// A remark that was never set counts as empty here. Machine remark "A" and worker remark "B" give
// "A / B".
Value workRemarks(const SheetLine& line) {
  return NZ(joined(line.machine->workRemark.value_or(""), line.worker->workRemark.value_or("")), Null);
}

// The order here is the order of the columns, and addRows() writes by position. The functions that
// fill the reports read the columns by name, so renaming one means changing their lists as well.
// Amounts of a single line are rounded, the totals from figures are not, and the values per
// hectare made from these are again. Wartefrist and MassnahmeProduktBemerkungen come from the line
// itself, not from its product row.
const ResultColumns<SheetLine> columns = {
    {{"ParzellenID", Kind::Text, 50}, crop(&SheetCrop::parcelId)},
    {{"ParzellenKulturID", Kind::Text, 50}, crop(&SheetCrop::id)},
    {{"ParzellenName", Kind::Text, 50}, crop(&SheetCrop::parcelName)},
    {{"VorkulturName", Kind::Text, 50}, always(Null)},
    {{"ZwischenkulturName", Kind::Text, 50}, always(Null)},
    {{"KulturTypName", Kind::Text, 50}, crop(&SheetCrop::kindName)},
    {{"KulturName", Kind::Text, 100}, crop(&SheetCrop::name)},
    {{"OekoflaechenTyp1", Kind::Text, 100}, biodiversityArea(0, &Biodiversity::Area::name)},
    {{"OekoflaechenTyp2", Kind::Text, 100}, biodiversityArea(1, &Biodiversity::Area::name)},
    {{"OekoflaechenTyp3", Kind::Text, 100}, biodiversityArea(2, &Biodiversity::Area::name)},
    {{"VKSortenMischung", Kind::Text, 100}, always("")},
    {{"ZKSortenMischung", Kind::Text, 100}, always("")},
    {{"KSortenMischung", Kind::Text, 100}, crop(&SheetCrop::variety)},
    {{"MassnahmenID", Kind::Text, 50}, measure(&MeasureRow::measureId)},
    {{"MassnahmenTypText", Kind::Text, 50}, measure(&MeasureRow::typeText)},
    {{"Massnahmenbezeichnung", Kind::Text, 100}, measure(&MeasureRow::measureName)},
    {{"MassnahmenDetailbezeichnung", Kind::Text, 255}, measure(&MeasureRow::detailText)},
    {{"MassnahmenBemerkungen", Kind::Text, 255}, always(Null)},
    {{"Produktionsmittel", Kind::Text, 100}, product(&MeasureRow::productName)},
    {{"ProduktID", Kind::Text, 50}, product(&MeasureRow::productId)},
    {{"Mengeneinheit", Kind::Text, 10}, product(&MeasureRow::productUnit)},
    {{"Spritzmitteltyp", Kind::Text, 10}, product(&MeasureRow::protectionType)},
    {{"MassnahmeProduktBemerkungen", Kind::Text, 255}, &SheetLine::remark},
    {{"MaschinenArbeitskraftBemerkungen", Kind::Text, 255}, workRemarks},
    {{"Arbeitskraft", Kind::Text, 100}, worker(&MeasureRow::workName)},
    {{"Maschine", Kind::Text, 100}, machine(&MeasureRow::workName)},
    {{"ArbeitskraftEinheit", Kind::Text, 10}, worker(&MeasureRow::workUnit)},
    {{"MaschinenEinheit", Kind::Text, 10}, machine(&MeasureRow::workUnit)},
    {{"MaschinenID", Kind::Text, 40}, machine(&MeasureRow::machineId)},
    {{"Hochstammbaeume", Kind::Long}, biodiversity(&Biodiversity::highStemTrees)},
    {{"Einzelbaeume", Kind::Long}, biodiversity(&Biodiversity::singleTrees)},
    {{"MassnahmenTyp", Kind::Long}, typeOf},
    {{"InhaltCode", Kind::Long}, product(&MeasureRow::kind)},
    {{"Wartefrist", Kind::Long}, &SheetLine::waitingPeriod},
    {{"BBCH", Kind::Long}, measure(&MeasureRow::growthStage)},
    {{"KulturNr", Kind::Long}, always(0)},
    {{"VKulturtyp", Kind::Long}, crop(&SheetCrop::previousKind)},
    {{"ZWKulturtyp", Kind::Long}, crop(&SheetCrop::catchKind)},
    {{"Kulturtyp", Kind::Long}, crop(&SheetCrop::kind)},
    {{"ARTMaschinenNr", Kind::Long}, machine(&MeasureRow::machineNumber)},
    {{"AnschaffungsJahr", Kind::Long}, machine(&MeasureRow::purchaseYear)},
    {{"AnschaffungsPreis", Kind::Long}, machine(&MeasureRow::purchasePrice)},
    {{"Datum", Kind::Date}, [](const SheetLine& line) { return dateOrNull(line.measure->date); }},
    {{"Menge_ha", Kind::Double}, product(&MeasureRow::perHectare)},
    {{"Menge_Parz", Kind::Double}, product(&MeasureRow::quantity)},
    {{"Bruehmenge_ha", Kind::Double}, product(&MeasureRow::sprayLiquid)},
    {{"ProduktPreis", Kind::Double}, product(&MeasureRow::price)},
    {{"ArbeitsLohn", Kind::Double}, worker(&MeasureRow::price)},
    {{"MaschinenAnsatz", Kind::Double}, machine(&MeasureRow::price)},
    {{"ProduktPreisTotal", Kind::Double}, rounded(product(&MeasureRow::total))},
    {{"ArbeitsLohnTotal", Kind::Double}, rounded(worker(&MeasureRow::total))},
    {{"MaschinenAnsatzTotal", Kind::Double}, rounded(machine(&MeasureRow::total))},
    {{"DKSaat", Kind::Double}, amount(Massnahmentyp::Saat, &Amounts::products)},
    {{"DKPflanzenschutz", Kind::Double}, amount(Massnahmentyp::Pflanzenschutz, &Amounts::products)},
    {{"DKDuengung", Kind::Double}, amount(Massnahmentyp::Duengung, &Amounts::products)},
    {{"ErtragErnte", Kind::Double}, amount(Massnahmentyp::Ernte, &Amounts::products)},
    {{"DKDiverses", Kind::Double}, amount(Massnahmentyp::Diverses, &Amounts::products)},
    {{"DZBeitraege", Kind::Double}, amount(Massnahmentyp::Direktzahlungen, &Amounts::products)},
    {{"DKGesamt", Kind::Double}, figure(&SheetFigures::directCosts)},
    {{"DKGesamtHa", Kind::Double}, perHectare(&SheetFigures::directCosts)},
    {{"DBGesamt", Kind::Double}, figure(&SheetFigures::margin)},
    {{"DBGesamtHa", Kind::Double}, perHectare(&SheetFigures::margin)},
    {{"DBZKGesamt", Kind::Double}, figure(&SheetFigures::catchCropMargin)},
    {{"DBZKGesamtHa", Kind::Double}, perHectare(&SheetFigures::catchCropMargin)},
    {{"DB2Gesamt", Kind::Double}, figure(&SheetFigures::marginAfterWork)},
    {{"DB2GesamtHa", Kind::Double}, perHectare(&SheetFigures::marginAfterWork)},
    {{"GesamtNverf", Kind::Double}, nutrient(&SheetFigures::applied, &Nutrients::N)},
    {{"GesamtP2O5", Kind::Double}, nutrient(&SheetFigures::applied, &Nutrients::P2O5)},
    {{"GesamtK2O", Kind::Double}, nutrient(&SheetFigures::applied, &Nutrients::K2O)},
    {{"GesamtMg", Kind::Double}, nutrient(&SheetFigures::applied, &Nutrients::Mg)},
    {{"DPNverf", Kind::Double}, nutrient(&SheetFigures::need, &Nutrients::N)},
    {{"DPP2O5", Kind::Double}, nutrient(&SheetFigures::need, &Nutrients::P2O5)},
    {{"DPK2O", Kind::Double}, nutrient(&SheetFigures::need, &Nutrients::K2O)},
    {{"DPMg", Kind::Double}, nutrient(&SheetFigures::need, &Nutrients::Mg)},
    {{"MKBoden", Kind::Double}, amount(Massnahmentyp::Bodenbearbeitung, &Amounts::machines)},
    {{"MKSaat", Kind::Double}, amount(Massnahmentyp::Saat, &Amounts::machines)},
    {{"MKPflanzenschutz", Kind::Double}, amount(Massnahmentyp::Pflanzenschutz, &Amounts::machines)},
    {{"MKDuengung", Kind::Double}, amount(Massnahmentyp::Duengung, &Amounts::machines)},
    {{"MKErnte", Kind::Double}, amount(Massnahmentyp::Ernte, &Amounts::machines)},
    {{"MKDiverses", Kind::Double}, amount(Massnahmentyp::Diverses, &Amounts::machines)},
    {{"MKGesamt", Kind::Double}, figure(&SheetFigures::machineCosts)},
    {{"MKGesamtHa", Kind::Double}, perHectare(&SheetFigures::machineCosts)},
    {{"AKBoden", Kind::Double}, amount(Massnahmentyp::Bodenbearbeitung, &Amounts::labour)},
    {{"AKSaat", Kind::Double}, amount(Massnahmentyp::Saat, &Amounts::labour)},
    {{"AKPflanzenschutz", Kind::Double}, amount(Massnahmentyp::Pflanzenschutz, &Amounts::labour)},
    {{"AKDuengung", Kind::Double}, amount(Massnahmentyp::Duengung, &Amounts::labour)},
    {{"AKErnte", Kind::Double}, amount(Massnahmentyp::Ernte, &Amounts::labour)},
    {{"AKDiverses", Kind::Double}, amount(Massnahmentyp::Diverses, &Amounts::labour)},
    {{"AKGesamt", Kind::Double}, figure(&SheetFigures::labourCosts)},
    {{"AKGesamtHa", Kind::Double}, perHectare(&SheetFigures::labourCosts)},
    {{"ha", Kind::Single}, measure(&MeasureRow::area)},
    {{"Parzellenflaeche", Kind::Single}, crop(&SheetCrop::parcelArea)},
    {{"Vorkulturflaeche", Kind::Single}, always(Null)},
    {{"Zwischenkulturflaeche", Kind::Single}, always(Null)},
    {{"Kulturflaeche", Kind::Single}, crop(&SheetCrop::area)},
    {{"Oekoflaeche1", Kind::Single}, biodiversityArea(0, &Biodiversity::Area::hectares)},
    {{"Oekoflaeche2", Kind::Single}, biodiversityArea(1, &Biodiversity::Area::hectares)},
    {{"Oekoflaeche3", Kind::Single}, biodiversityArea(2, &Biodiversity::Area::hectares)},
    {{"Nverf", Kind::Single}, brought(&Nutrients::N)},
    {{"P2O5", Kind::Single}, brought(&Nutrients::P2O5)},
    {{"K2O", Kind::Single}, brought(&Nutrients::K2O)},
    {{"Mg", Kind::Single}, brought(&Nutrients::Mg)},
    {{"ArbeitMenge", Kind::Single}, worker(&MeasureRow::quantity)},
    {{"MaschinenMenge", Kind::Single}, machine(&MeasureRow::quantity)},
};

}  // namespace

// Gives the columns without rows, ready to be handed to WriteDataToDummyReportData().
Recordset emptySheet() {
  return emptyResult(columns);
}

// Appends to the rows already there, so it can be called several times for one sheet. The sheet
// must have the columns of emptySheet() in the same order, because values go in by position and
// would otherwise land in the wrong columns. An empty list of lines adds nothing.
void WriteDataToDummyReportData(const std::vector<SheetLine>& lines, Recordset& sheet) {
  addRows(sheet, columns, lines);
}

}  // namespace vmreport
