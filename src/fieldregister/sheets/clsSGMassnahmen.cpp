/*
 * Reads the measures of one parcel crop, sums their nutrients and files their amounts by measure
 * type, then offers the rows as a recordset. Both public computations take the same path and
 * differ in the details they ask the reader for and in the amounts they sum. Rows and sums are
 * members that a computation replaces together, so the getters and the recordset speak of the
 * latest one. A table pairs each recordset column with a field of the row or with a function that
 * may leave it empty.
 */
#include "fieldregister/sheets/clsSGMassnahmen.h"

#include "frame/ResultColumn.h"
#include "platform/Dates.h"

namespace vmreport {

namespace {

/// A column that only the rows of one kind fill.
auto ofKind(std::int32_t kind) {
  // Works in two steps: the first call fixes the kind, the second the field, and what comes out
  // reads a row. Machines and workers share fields such as quantity, so the kind decides the
  // column: a worker's row with quantity 3 puts 3 into ArbeitMenge and leaves MaschinenMenge
  // empty.
  return [=](auto member) {
    return [=](const MeasureRow& row) { return row.kind == kind ? Value(row.*member) : Value(); };
  };
}
const auto ofProduct = ofKind(InhaltCode::Produkt);
const auto ofMachine = ofKind(InhaltCode::Maschine);
const auto ofWorker = ofKind(InhaltCode::Arbeit);

auto remark(std::optional<std::string> MeasureRow::*member) {
  // An absent remark stays an empty Value and does not become a text of length 0.
  return [=](const MeasureRow& row) { return row.*member ? Value(*(row.*member)) : Value(); };
}
auto brought(Nutrients::Member nutrient) {
  // Rows that are no fertiliser show nothing here, which a reader can tell from a fertiliser that
  // brought 0.
  return [=](const MeasureRow& row) { return row.isFertiliser() ? Value(row.nutrients.*nutrient) : Value(); };
}
// Keeps a column in the result that no row fills.
Value unused(const MeasureRow&) {
  return {};
}

const ResultColumns<MeasureRow> columns = {
    {{"MassnahmenID", Kind::Text, 31}, &MeasureRow::measureId},
    {{"MassnahmenTypText", Kind::Text, 50}, &MeasureRow::typeText},
    {{"Massnahme", Kind::Text, 100}, &MeasureRow::measureName},
    {{"MassnahmenDetailText", Kind::Text, 255}, &MeasureRow::detailText},
    {{"Produktionsmittel", Kind::Text, 100}, ofProduct(&MeasureRow::productName)},
    {{"ProduktID", Kind::Text, 36}, ofProduct(&MeasureRow::productId)},
    {{"Mengeneinheit", Kind::Text, 10}, ofProduct(&MeasureRow::productUnit)},
    {{"ArbeitMaschinenMengeneinheit", Kind::Text, 10}, unused},
    {{"MassnahmenBemerkungen", Kind::Text, 255}, remark(&MeasureRow::measureRemark)},
    {{"MassnahmeProduktBemerkungen", Kind::Text, 255}, remark(&MeasureRow::productRemark)},
    {{"MaschineArbeitBemerkungen", Kind::Text, 255}, remark(&MeasureRow::workRemark)},
    {{"Arbeitskraft", Kind::Text, 100}, ofWorker(&MeasureRow::workName)},
    {{"Maschine", Kind::Text, 100}, ofMachine(&MeasureRow::workName)},
    {{"ArbeitskraftEinheit", Kind::Text, 10}, ofWorker(&MeasureRow::workUnit)},
    {{"MaschinenEinheit", Kind::Text, 10}, ofMachine(&MeasureRow::workUnit)},
    {{"MaschinenID", Kind::Text, 40}, ofMachine(&MeasureRow::machineId)},
    {{"Spritzmitteltyp", Kind::Text, 10}, ofProduct(&MeasureRow::protectionType)},
    {{"MassnahmenDatum", Kind::Date}, [](const MeasureRow& row) { return dateOrNull(row.date); }},
    {{"MassnahmenTyp", Kind::Long}, &MeasureRow::type},
    {{"MassnahmenSequenzNr", Kind::Long}, &MeasureRow::sequence},
    {{"InhaltCode", Kind::Long}, &MeasureRow::kind},
    {{"BBCH", Kind::Long}, &MeasureRow::growthStage},
    {{"Wartefrist", Kind::Long}, &MeasureRow::waitingPeriod},
    {{"ARTMaschinenNr", Kind::Long}, ofMachine(&MeasureRow::machineNumber)},
    {{"AnschaffungsJahr", Kind::Long}, ofMachine(&MeasureRow::purchaseYear)},
    {{"AnschaffungsPreis", Kind::Long}, ofMachine(&MeasureRow::purchasePrice)},
    {{"Massnahmenflaeche", Kind::Single}, &MeasureRow::area},
    {{"Nverf", Kind::Single}, brought(&Nutrients::N)},
    {{"P2O5", Kind::Single}, brought(&Nutrients::P2O5)},
    {{"K2O", Kind::Single}, brought(&Nutrients::K2O)},
    {{"Mg", Kind::Single}, brought(&Nutrients::Mg)},
    {{"ArbeitMenge", Kind::Single}, ofWorker(&MeasureRow::quantity)},
    {{"MaschinenMenge", Kind::Single}, ofMachine(&MeasureRow::quantity)},
    {{"Mengeha", Kind::Double}, &MeasureRow::perHectare},
    {{"Bruehmenge_ha", Kind::Double}, &MeasureRow::sprayLiquid},
    {{"Preis", Kind::Double}, &MeasureRow::price},
    {{"Total", Kind::Double}, &MeasureRow::total},
};

bool isMeasureType(std::int32_t type) {
  return type >= Massnahmentyp::Bodenbearbeitung && type <= Massnahmentyp::Direktzahlungen;
}

}  // namespace

void clsSGMassnahmen::BerechnenParzellenblatt(const std::string& ParzelleID,
                                              const std::string& ParzelleKulturID, std::int32_t KulturNr) {
  compute(MeasureReader::Details::Products, ParzelleID, ParzelleKulturID, KulturNr);
}

void clsSGMassnahmen::BerechnenSGParzellenblatt(const std::string& ParzelleID,
                                                const std::string& ParzelleKulturID, std::int32_t KulturNr) {
  compute(MeasureReader::Details::All, ParzelleID, ParzelleKulturID, KulturNr);
}

void clsSGMassnahmen::compute(MeasureReader::Details details, const std::string& parcel,
                              const std::string& parcelCrop, std::int32_t crop) {
  // The reader is made at the first computation and kept for the later ones. If making it fails,
  // reader_ stays empty and the next computation tries again.
  measures_ = trap([&] {
    if (!reader_) reader_.emplace(farm());
    return reader_->read(details, parcel, parcelCrop, crop);
  });
  // Cleared after an error too, as the sums would otherwise still be those of the preceding parcel
  // crop beside no rows.
  nutrients_ = {};
  amounts_ = {};
  for (const MeasureRow& row : measures_) {
    nutrients_ += row.nutrients;
    // Nutrients count in both modes, amounts by mode. The test asks for the shown type because
    // addAmount files under that one.
    if (details == MeasureReader::Details::All || shownType(row.type) == Massnahmentyp::Ernte) addAmount(row);
  }
}

void clsSGMassnahmen::addAmount(const MeasureRow& row) {
  // A row of another type stays among the measures and in the nutrients but enters no amount.
  if (!isMeasureType(row.type)) return;
  Amounts& sums = amounts_[shownType(row.type)];
  // Comes before the return for payments, since the products of a payment are its revenue. A
  // payment with a product of 500 and a machine of 80 adds 500 to products and nothing to
  // machines.
  if (row.kind == InhaltCode::Produkt) sums.products += row.total;
  // Machines and hours that are noted with a payment are in no margin.
  if (row.type == Massnahmentyp::Direktzahlungen) return;
  if (row.kind == InhaltCode::Maschine) sums.machines += row.total;
  if (row.kind == InhaltCode::Arbeit) sums.labour += row.total;
}

Amounts clsSGMassnahmen::amounts(std::int32_t type) const {
  // Goes through shownType as addAmount does, so a type finds the sums that its own rows went
  // into.
  return isMeasureType(type) ? amounts_[shownType(type)] : Amounts();
}

Recordset clsSGMassnahmen::CloneRS() const {
  Recordset result = emptyResult(columns);
  addRows(result, columns, measures_);
  return result.Clone();
}

}  // namespace vmreport
