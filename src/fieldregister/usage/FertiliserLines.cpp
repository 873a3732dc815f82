/*
 * Finds the fertilisers applied in the field journal and values them in nutrients and money.
 * fertilisersApplied builds the statement, and its caller passes each resulting row to
 * FertiliserLines::lineOf, which decides what sort of fertiliser it is and whose contents apply.
 * The finished line can then be written with addTo and summed in FertiliserTotals. The column
 * names given in the statement are the ones that lineOf reads, so both have to change together.
 */
#include "fieldregister/usage/FertiliserLines.h"

#include "fieldregister/stock/MeasureLists.h"
#include "refdata/Conditions.h"
#include "refdata/NutrientColumns.h"
#include "refdata/clsvmHofduenger.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

namespace {

constexpr NutrientColumns brought = {"Nverf", "P2O5", "K2O", "Mg"};

/// Manure that the farm has analysed itself. A digestate is no store, but a product of the catalogue.
bool isOwnManure(const JournalProduct& manure) {
  return manure.manureType == Hofduengerart::Guelle || manure.manureType == Hofduengerart::Mist ||
         manure.manureType == Hofduengerart::Vergaerungsprodukt;
}

}  // namespace

// The columns in apart are put in front of others in GROUP BY and ORDER BY, so the text must end
// with a comma and a space, or be empty.
std::string fertilisersApplied(const std::string& condition, const std::string& apart) {
  // Both keys are needed: own manure is recognised by its vmGEObjektID, other fertiliser by its
  // product.
  const std::string fertiliser = "detail.ProduktBetriebID, detail.vmGEObjektID";
  // What is sprayed counts too, if it is a fertiliser. The details of other measures are not even read.
  const std::string isFertiliser =
      "measure.Massnahmentyp IN (" + literal(Massnahmentyp::Duengung, Massnahmentyp::Pflanzenschutz) +
      ") AND (measure.Massnahmentyp = " + literal(Massnahmentyp::Duengung) +
      " OR product.Produktcode = " + literal(Produkttyp::Duenger) +
      ") AND (detail.InhaltCode IS NULL OR detail.InhaltCode = " + literal(InhaltCode::Produkt) + ")";
  // Futterbaumenge is the part of Gesamtmenge that went onto forage crops. The costs weigh each
  // price by its quantity, the mean price does not: 10 units at 2 and 30 at 4 give costs of 140
  // and a mean price of 3. Crop, date, parcel and year are taken with MAX because they are not
  // grouped, so they describe the whole row only where apart or the condition keeps them uniform.
  return "SELECT " + fertiliser + ", product.IstHofdünger, " +
         nameOrNumber("vmProduktBetriebBezeichnung", "Bezeichnung",
                      "name.ProduktBetriebID = detail.ProduktBetriebID AND " + notDeleted("name"),
                      "product.ProduktNr") +
         " AS Produktname, SUM(detail.Menge) AS Gesamtmenge, SUM(IIf(" +
         growsForage("crop", "parcel.Betriebsjahr") +
         ", detail.Menge, 0)) AS Futterbaumenge, AVG(detail.Preis) AS Mittelpreis,"
         " SUM(detail.Menge * detail.Preis) AS Kosten, MAX(crop.KulturNr) AS Kultur,"
         " MAX(measure.MassnahmeDatum) AS Datum, MAX(parcel.Bezeichnung) AS Parzellenname,"
         " MAX(parcel.Betriebsjahr) AS Jahr"
         " FROM (((vmGEParzelle AS parcel INNER JOIN vmMassnahme AS measure ON parcel.vmParzelleID = measure.vmParzelleID)"
         " INNER JOIN vmMassnahmeDetail AS detail ON measure.vmMassnahmeID = detail.vmMassnahmeID)"
         " LEFT JOIN vmProduktBetrieb AS product ON detail.ProduktBetriebID = product.ProduktBetriebID)"
         " LEFT JOIN vmGEParzelleKultur AS crop ON measure.vmGEParzelleKulturID = crop.vmGEParzelleKulturID"
         " WHERE parcel.SollIst = " +
         std::to_string(actualVariant) + " AND " + condition + " AND " + isFertiliser + " AND " +
         parcelsNotDeleted() + " AND " + notDeleted("crop") + " AND " + notDeleted("measure") + " AND " +
         notDeleted("detail") + " AND " + notDeleted("product") + " GROUP BY " + apart + fertiliser +
         ", product.IstHofdünger, product.ProduktNr HAVING SUM(detail.Menge) IS NOT NULL ORDER BY " + apart +
         "Produktname, " + fertiliser;
}

// Looks up both the product and the manure store first, then picks one of them as the source of
// id, unit and contents. The product is the default; only own manure switches to the store.
FertiliserLine FertiliserLines::lineOf(const Recordset& row) {
  JournalProducts& products =
      productsOf(inColumn("vmGEParzelle.Betriebsjahr", [&] { return toInteger(row.whole("Jahr")); }));
  const std::string productId = row.text("ProduktBetriebID");
  const JournalProduct& manure = products.manure(row.text("vmGEObjektID"));

  FertiliserLine line;
  const JournalProduct* applied = &products.own(productId);
  line.name = row.text("Produktname");
  // A product not marked as manure is taken as bought, even if the detail names a store as well.
  // flag also reads false for a null, so has tells "no" from "not stated" and sets countsAsBought
  // accordingly.
  if (!productId.empty() && !row.flag("IstHofdünger")) {
    line.kind = Duengerart::Handelsduenger;
    line.countsAsBought = row.has("IstHofdünger");
  } else if (isOwnManure(manure)) {
    line.kind = Duengerart::EigenerHofduenger;
    applied = &manure;
    // A digestate takes its name from the catalogue, other own manure that of its store.
    line.name = manure.manureType == Hofduengerart::Vergaerungsprodukt ? products.catalogue(manure.id).name
                                                                       : manure.name;
  } else {
    line.kind = Duengerart::FremderHofduenger;
  }
  line.id = applied->id;
  line.unit = applied->unit;
  line.crop = row.whole("Kultur");
  line.contents = applied->contents(products.isForageCrop(line.crop));
  line.meanPrice = row.number("Mittelpreis");
  const double quantity = row.number("Gesamtmenge"), onForage = row.number("Futterbaumenge");
  // Values the two parts separately and adds them. With 30 units, 10 of them on forage, and
  // nitrogen of 0.5 and 0.6 a unit, the line brings 5 + 12 = 17. Whatever is not on forage counts
  // as arable.
  line.sum = {quantity, row.number("Kosten"),
              applied->onForage * onForage + applied->onArable * (quantity - onForage)};
  return line;
}

// Keeps one set of products for each farm year, so that later rows of that year reuse it.
// References into a std::map stay valid when further years are added, which lineOf needs while it
// holds one.
JournalProducts& FertiliserLines::productsOf(std::int32_t year) {
  JournalProducts& products = products_.try_emplace(year, inYear(farm_, year)).first->second;
  products.ZeitRahmen(timeFrame_);
  return products;
}

// The names must agree with those in addTo and with those that fertiliserMapping reads.
Columns FertiliserLine::figureColumns() {
  return brought.as(Kind::Single) +
         Columns{{"Menge", Kind::Double}, {"Preis", Kind::Double}, {"Total", Kind::Double}};
}

void FertiliserLine::addTo(Recordset& result) const {
  result.Add({{"ID", kind},
              {"Produktionsmittel", name},
              {"Mengeneinheit", unit},
              {"ProduktID", id},
              {"Nverf", sum.nutrients.N},
              {"P2O5", sum.nutrients.P2O5},
              {"K2O", sum.nutrients.K2O},
              {"Mg", sum.nutrients.Mg},
              {"Menge", sum.quantity},
              {"Preis", meanPrice},
              {"Total", sum.cost}});
}

// Goes by countsAsBought and not by kind alone: a line listed as Handelsduenger without that mark
// is added to the foreign manure.
void FertiliserTotals::add(const FertiliserLine& line) {
  FertiliserSum& sum = line.kind == Duengerart::EigenerHofduenger ? ownManure
                       : line.countsAsBought                      ? bought
                                                                  : foreignManure;
  sum = sum + line.sum;
}

}  // namespace vmreport
