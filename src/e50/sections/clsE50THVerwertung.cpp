/*
 * Reads the stored product records of one group for the farm year and turns each into a row of
 * result_: a crop name, a unit, a cost object and the quantities. The table of field and column
 * pairs drives both the layout of the rows and the copying, so the two can't drift apart. CloneRS
 * computes before it copies, so each further call on the same object adds the year's rows once
 * more.
 */
#include "e50/sections/clsE50THVerwertung.h"

#include "refdata/CodeTable.h"
#include "refdata/clsvmKulturBezeichnung.h"

namespace vmreport {

namespace {

constexpr std::int32_t productsOfCrops = 1;
constexpr auto productsOfYear =
    "SELECT * FROM vmProdukteverwertung WHERE Betriebsjahr = :year AND Produktegruppe = :group";

/// The farm records its external deliveries as one quantity, which both of their fields carry.
constexpr struct {
  const char *field, *column;
} quantities[] = {
    {"KulturFlaeche", "Kulturfläche"},
    {"FutterFlaecheVerkauf", "Futterfläche"},
    {"BestandAnfang", "Anfangsbestand"},
    {"BestandEnde", "Endbestand"},
    {"Produktion", "Produktion"},
    {"Verkauf", "Verkauf"},
    {"VerkaufPflanzgut", "VerkaufPflanzgut"},
    {"InterneLieferungTierhaltung", "InterneLieferungTierhaltung"},
    {"InterneLieferungParalandwirtschaft", "InterneLieferungParalandwirtschaft"},
    {"InterneLieferungPflanzgut", "InterneLieferungPflanzgut"},
    {"ExterneLieferungFamilie", "ExterneLieferung"},
    {"ExterneLieferungPflanzgut", "ExterneLieferung"},
    {"Verluste", "Verluste"},
};

// Four describing fields come first, then one number field for each entry of quantities. A new
// quantity needs just an entry there.
const Columns columns = [] {
  Columns all = {{"Kulturbezeichnung", Kind::Text, 100},
                 {"Mengeneinheit", Kind::Text, 10},
                 {"Kostentraeger", Kind::Text, 50},
                 {"KulturNr", Kind::Long}};
  for (const auto& quantity : quantities) all.push_back({quantity.field, Kind::Double});
  return all;
}();

}  // namespace

clsE50THVerwertung::clsE50THVerwertung(Farm farm) : FarmReader(std::move(farm)), result_(columns) {}

void clsE50THVerwertung::Berechnen() {
  trap([&] {
    const clsvmKulturBezeichnung crops(farm());
    const CodeTable codes(farm());
    for (const Recordset& product : rows(productsOfYear, {{"group", productsOfCrops}})) {
      const std::int32_t crop = product.whole("KulturNr");
      const std::string name = crops.Kulturbezeichnung(crop);
      result_.AddNew();
      // A crop without a name shows its number, so crop 512 becomes "512". Number 0 stands for no
      // crop and leaves the name empty.
      result_["Kulturbezeichnung"] = name.empty() && crop != 0 ? toText(crop) : name;
      result_["Mengeneinheit"] = codes.unit(product.whole("Mengeneinheit"));
      result_["Kostentraeger"] = product.text("Kostenträger");
      result_["KulturNr"] = product["KulturNr"];
      // Two fields read ExterneLieferung: a recorded 30 stands in both, so a sum over the fields
      // would count it twice.
      for (const auto& [field, column] : quantities) result_[field] = product.number(column);
      result_.Update();
    }
  });
}

Recordset clsE50THVerwertung::CloneRS() {
  Berechnen();
  return result_.Clone();
}

}  // namespace vmreport
