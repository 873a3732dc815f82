/*
 * Turns the journal lines of one parcel into finished MeasureRows. One query brings each measure
 * joined with its details, and read() walks the lines in order: isListed() drops what must not
 * show, detailRow() builds on measureRow() and adds the product and the machine or worker, and
 * addRemarks() comes last because it needs the row's kind. Nothing groups the lines by measure
 * except the order of the query. Deleted measures are left out by the query itself, other
 * deletions by isListed().
 */
#include "fieldregister/sheets/MeasureReader.h"

#include "platform/Text.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmProduktstruktur.h"

namespace vmreport {

namespace {

/// Every measure with all its details, also the deleted ones.
const std::string journal =
    "SELECT measure.vmMassnahmeID, measure.Massnahmentyp, measure.MassnahmeDatum, measure.Vegetationsstadium,"
    " measure.Massnahme, measure.Fläche, measure.Brühmenge, measure.Bemerkung AS MassnahmeBemerkung,"
    " detail.Bemerkung, detail.InhaltCode, detail.Sperrfrist, detail.Menge, detail.Preis,"
    " detail.ProduktBetriebID, detail.ProduktID, detail.vmGEObjektID, detail.vmArbeitskraftID,"
    " detail.vmMaschinenBetrID, product.Produktcode, product.ProduktNr, machine.Eigenbezeichnung,"
    " machine.Arbeitseinheit, machine.FATMaschinenNr, machine.Anschaffungsjahr, machine.Anschaffungspreis,"
    " detail.deleted AS detailDeleted, product.deleted AS productDeleted, machine.deleted AS machineDeleted"
    " FROM ((vmMassnahme AS measure"
    " LEFT JOIN vmMassnahmeDetail AS detail ON measure.vmMassnahmeID = detail.vmMassnahmeID)"
    " LEFT JOIN vmProduktBetrieb AS product ON detail.ProduktBetriebID = product.ProduktBetriebID)"
    " LEFT JOIN vmGEMaschine AS machine ON detail.vmMaschinenBetrID = machine.vmGEMaschineID"
    " WHERE measure.vmParzelleID = :parcel AND " +
    notDeleted("measure");
// The measure's key in the order keeps its details together, which read() and addRemarks() need to
// recognise a new measure. Sorting goes by the recorded type, so a sprayed fertiliser stays among
// the plant protections although its row says fertilisation.
const std::string order =
    " ORDER BY measure.Massnahmentyp, measure.MassnahmeDatum, measure.vmMassnahmeID, detail.InhaltCode";
const std::string ofParcel = journal + order;
const std::string ofParcelCrop = journal + " AND measure.vmGEParzelleKulturID = :parcelCrop" + order;

/// Two measures head others, which name them in their Wert.
bool isHeading(double code) {
  constexpr double harvestingForage = 32, grazing = 33;
  return code == harvestingForage || code == grazing;
}

/// A fertiliser that went out with a plant protection counts as a fertilisation.
std::int32_t effectiveType(const Recordset& line) {
  const std::int32_t type = line.whole("Massnahmentyp");
  const bool sprayedFertiliser =
      type == Massnahmentyp::Pflanzenschutz && line.whole("Produktcode") == Produkttyp::Duenger;
  return sprayedFertiliser ? Massnahmentyp::Duengung : type;
}

/// Seed may come from the catalogue, harvests and payments always do; all else is the farm's own product.
bool isNamedByCatalogue(std::int32_t type, const std::string& catalogueKey) {
  // shownType brings in the second kind of harvest too. Seed without a catalogue key falls back to
  // the farm's own product.
  return (type == Massnahmentyp::Saat && !catalogueKey.empty()) || shownType(type) == Massnahmentyp::Ernte ||
         type == Massnahmentyp::Direktzahlungen;
}

/// The first product of a measure carries the measure's remark before its own.
void addRemarks(MeasureRow& row, const Recordset& line, std::string& lastRemarked) {
  const std::string ofMeasure = line.text("MassnahmeBemerkung"), ofDetail = line.text("Bemerkung");
  if (ofMeasure.empty() && ofDetail.empty()) return;
  row.measureRemark = ofMeasure;
  if (row.kind == InhaltCode::Produkt) {
    // A measure remarked "dry" with two products, one remarked "A" and one not at all, gives "dry
    // / A" on the first and an empty text on the second.
    row.productRemark = lastRemarked == row.measureId ? ofDetail : joined(ofMeasure, ofDetail);
    lastRemarked = row.measureId;
  } else if (row.kind == InhaltCode::Maschine || row.kind == InhaltCode::Arbeit) {
    row.workRemark = ofDetail;
  }
}

}  // namespace

std::vector<MeasureRow> MeasureReader::read(Details details, const std::string& parcel,
                                            const std::string& parcelCrop, std::int32_t KulturNr) {
  if (parcel.empty())
    throw Error(Error::InvalidArgument, "Measures are listed for a parcel, and none was given");
  // Settled once for all lines, as it depends on the crop and not on the measure.
  const bool forageCrop = products_.isForageCrop(KulturNr);
  const bool productsOnly = details == Details::Products;

  std::vector<MeasureRow> rows;
  std::string lastRemarked;
  for (const Recordset& line : farm_.rows(parcelCrop.empty() ? ofParcel : ofParcelCrop,
                                          {{"parcel", parcel}, {"parcelCrop", parcelCrop}})) {
    // In a list of products a measure stands by itself until its first product takes that place.
    if (productsOnly && (rows.empty() || rows.back().measureId != line.text("vmMassnahmeID")))
      rows.push_back(measureRow(line, line.whole("Massnahmentyp")));
    // In a list of products a skipped line leaves the measure's placeholder standing; in a full
    // list it leaves nothing.
    if (!isListed(line, details)) continue;
    // The placeholder has kind 0, so a last row that is no product must be the placeholder of this
    // measure. For a machine and two products, the machine is skipped, the first product replaces
    // the placeholder and the second is added, which makes two rows.
    if (productsOnly && rows.back().kind != InhaltCode::Produkt) rows.pop_back();

    rows.push_back(detailRow(line, forageCrop));
    addRemarks(rows.back(), line, lastRemarked);
  }
  return rows;
}

bool MeasureReader::isListed(const Recordset& line, Details details) const {
  if (line.flag("detailDeleted") || line.flag("productDeleted")) return false;
  if (details == Details::Products) return line.whole("InhaltCode") == InhaltCode::Produkt;
  // A key that finds no worker does not hide the line; only a worker known to be deleted does.
  const Workers::Worker* worker = workers_.find(line["vmArbeitskraftID"]);
  return !line.flag("machineDeleted") && !(worker && worker->deleted);
}

const MeasureReader::Measure& MeasureReader::measureOf(std::int32_t code) {
  return measures_.get(code, [&]() -> Measure {
    constexpr Codefamilie family = Codefamilie::Massnahmen;
    const std::string name = codes_.text(family, code);
    const std::int32_t sequence =
        clsvmEigenschaft(farm_).GetBezugselement(family, code, clsvmEigenschaft::Sequenznummer);
    // The value of a measure's code may name the heading it belongs under. With 32, the text of
    // code 32 becomes the measure's name, and the detail text is that heading, a colon and the
    // measure's own name, cut to 255 characters.
    const double above = codes_.value(family, code);
    if (!isHeading(above)) return {name, "", sequence};
    const std::string heading = codes_.text(family, toLong(above));
    return {heading, left(heading + ": " + name, 255), sequence};
  });
}

// The caller passes the type: read() gives the recorded one for a placeholder, detailRow() the
// effective one.
MeasureRow MeasureReader::measureRow(const Recordset& line, std::int32_t type) {
  const Measure& measure = measureOf(line.whole("Massnahme"));
  MeasureRow row;
  row.measureId = line.text("vmMassnahmeID");
  row.type = type;
  row.typeText = codes_.text(Codefamilie::Massnahmentypen, row.type);
  row.measureName = measure.name;
  row.detailText = measure.detailText;
  row.sequence = measure.sequence;
  row.date = line.date("MassnahmeDatum");
  row.growthStage = line.whole("Vegetationsstadium");
  row.area = line.number("Fläche");
  row.sprayLiquid = line.number("Brühmenge");
  if (line.has("MassnahmeBemerkung")) row.measureRemark = line.text("MassnahmeBemerkung");
  return row;
}

MeasureRow MeasureReader::detailRow(const Recordset& line, bool forageCrop) {
  // Type and kind have to be set before addProduct(), which decides by them whether this is manure
  // and whether nutrients count.
  MeasureRow row = measureRow(line, effectiveType(line));
  row.kind = line.whole("InhaltCode");
  row.quantity = line.number("Menge");
  // A quantity of 300 on 1.5 hectares gives 200; without an area the result is 0.
  row.perHectare = divideOrZero(row.quantity, row.area);
  row.price = line.number("Preis");
  row.total = row.quantity * row.price;
  row.waitingPeriod = line.whole("Sperrfrist");
  addProduct(row, line, forageCrop);
  if (row.kind == InhaltCode::Maschine) addMachine(row, line);
  if (row.kind == InhaltCode::Arbeit) addWorker(row, line);
  return row;
}

void MeasureReader::addProduct(MeasureRow& row, const Recordset& line, bool forageCrop) {
  const JournalProduct& own = products_.own(line.text("ProduktBetriebID"));
  const JournalProduct& listed = products_.catalogue(line.text("ProduktID"));
  const std::string store = line.text("vmGEObjektID");
  // An own product goes before the store, so a line with both keys is not taken for manure.
  const bool isManure = row.type == Massnahmentyp::Duengung && own.id.empty() && !store.empty();

  const JournalProduct& applied = isManure                                  ? products_.manure(store)
                                  : isNamedByCatalogue(row.type, listed.id) ? listed
                                                                            : own;
  row.productId = applied.id;
  row.productName = isManure && products_.isDigestate(store) ? products_.catalogue(store).name : applied.name;
  // Contents are kilograms in a unit: 20 units of 3 bring 60.
  if (row.isFertiliser()) row.nutrients = applied.contents(forageCrop) * row.quantity;

  // A line with both keys does not say whose unit and waiting period hold.
  if (own.id.empty() != listed.id.empty()) {
    const JournalProduct& product = own.id.empty() ? listed : own;
    row.productUnit = product.unit;
    // A waiting period recorded on the line goes before the product's.
    if (row.waitingPeriod == 0) row.waitingPeriod = product.waitingPeriod;
  }
  // Has to follow the block above, as a catalogue key beside the store would have set that
  // product's unit.
  if (isManure) row.productUnit = applied.unit;

  const std::int32_t number = line.whole("ProduktNr");
  row.protectionType = protectionTypes_.get(number, [&] {
    return codes_.shortText(Codefamilie::Spritzmittel, clsvmProduktstruktur(farm_).Spritzmitteltyp(number));
  });
}

void MeasureReader::addMachine(MeasureRow& row, const Recordset& line) {
  row.machineId = line.text("vmMaschinenBetrID");
  // The cuts match the widths of the columns Maschine and MaschinenEinheit in the sheet.
  row.workName = left(line.text("Eigenbezeichnung"), 100);
  row.workUnit = left(codes_.unit(line.whole("Arbeitseinheit")), 10);
  row.machineNumber = line.whole("FATMaschinenNr");
  row.purchaseYear = line.whole("Anschaffungsjahr");
  row.purchasePrice = line.whole("Anschaffungspreis");
}

void MeasureReader::addWorker(MeasureRow& row, const Recordset& line) {
  const Workers::Worker* known = workers_.find(line["vmArbeitskraftID"]);
  // Without a match a default Worker stands in, so no null pointer is followed.
  const Workers::Worker worker = known ? *known : Workers::Worker();
  row.workName = worker.firstName + " " + worker.name;
  row.workUnit = codes_.unit(worker.unit);
}

}  // namespace vmreport
