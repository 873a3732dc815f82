/*
 * Calculates intake, movements and production in turn, writes their figures as numbered sections
 * of one balance sheet, and judges the ration that results. A Sections object is one run: its
 * constructor calculates, write() adds the rows, and ration() combines the three results.
 * Berechnen() keeps the sheet, the ration and the concentrate fed at home. Field names such as s1,
 * n1, dbl1 and sgl1 are slots whose meaning changes with the section, so a field has to be read
 * together with its section number.
 */
#include "gmf/clsGMF.h"

#include <set>

#include "frame/clsResource.h"
#include "gmf/clsGMFGFProduktion.h"
#include "gmf/clsGMFTierGFKFVerzehr.h"
#include "gmf/clsGMFZuWegfuhrGF.h"
#include "land/clsFlaechen.h"
#include "nutrientbalance/balance/DairyCowRow.h"
#include "refdata/clsvmBetrieb.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

namespace {

// The zone's reference value serves directly as the region: 10 gives Tal and 50 gives Berg. Other
// values become Keines; otherwise the verdict would treat them as a region that is not Berg and
// ask for 75 percent of meadow forage.
Gebiet regionOfZone(const Farm& farm, std::int32_t zone) {
  const auto region = static_cast<Gebiet>(clsvmEigenschaft(farm).GetBezugselement(Codefamilie::Zonen, zone));
  return region == Gebiet::Tal || region == Gebiet::Berg ? region : Gebiet::Keines;
}

/// The row of some pigs and poultry shows their meadow forage where others show their concentrate.
bool showsMeadowForage(std::int32_t category, std::int16_t year) {
  // A row of category 462 still shows concentrate in 2017 and meadow forage from 2018 on. For the
  // categories in the two sets the year does not matter.
  static const std::set<std::int32_t> pigs = {240, 250, 260, 270, 280}, poultry = {410, 420, 460, 461};
  constexpr std::int32_t poultrySince2018 = 462;
  return pigs.contains(category) || poultry.contains(category) ||
         (category == poultrySince2018 && year >= 2018);
}

/// One run through the sections of the test.
class Sections {
 public:
  Sections(const Farm& farm, BalanceSheet& sheet);

  void write();
  Ration ration() const;
  // The intake is told in fresh matter, so 100 decitonnes count as 88 of dry matter here. The
  // figure for summer pasture comes with this factor already applied and must not get it twice.
  double concentrateAtHome() const {
    return clsGMFTierGFKFVerzehr::dryShareOfConcentrate * animals_.TSKraftfutterverzehrBerechtigteTiereJahr();
  }

 private:
  void addFarm();
  void addAnimals();
  void addIntake();
  void addProduction();
  void addMovements();
  void addBalance();
  void addVerdict();

  // The margin for error is treated like a loss: both enlarge the total of the ration, and so
  // lower every share of it.
  double losses() const { return movements_.GFLagerungsKrippenverluste() + movements_.GFFehlerbereich(); }
  double summerRoughage() const { return animals_.TSSoemmerungGrundfutterVerzehrTotal(); }
  double summerConcentrate() const { return animals_.TSSoemmerungKraftfutterVerzehrTotal(); }
  // What the animals eat whose ration is not tested.
  double meadowForageOfOthers() const { return animals_.TSGrundfutterverzehrWiesenWeideSchweinezucht(); }
  // If these animals eat 30 decitonnes, 12 of them from meadows, 18 remain here. ration() takes
  // each part off the matching supply.
  double otherRoughageOfOthers() const {
    return animals_.TSGrundfutterverzehrUebrigeTiereJahr() - meadowForageOfOthers();
  }

  // Farm and sheet are borrowed and must outlive this object. The members below are initialised in
  // the order of their declaration, and region_ reads record_, so record_ has to stay above it.
  const Farm& farm_;
  BalanceSheet& sheet_;
  const clsvmBetrieb record_{farm_};
  const Gebiet region_ = regionOfZone(farm_, record_.Produktionskatasterzone());
  clsGMFTierGFKFVerzehr animals_{farm_};
  clsGMFZuWegfuhrGF movements_{farm_};
  clsGMFGFProduktion production_{farm_};
};

/// What the animals eat decides how much roughage the farm has grown.
Sections::Sections(const Farm& farm, BalanceSheet& sheet) : farm_(farm), sheet_(sheet) {
  // These steps form a chain. The intake goes into movements_, together with the margin for error
  // and the crib losses, and GFprod() of movements_ then goes into production_. A setter has to
  // come before the Berechnen() that uses its value, or the calculation runs without it.
  animals_.Berechnen();
  movements_.A1TSVerzehr(animals_.TSGrundfutterverzehrAlleTiereJahr());
  movements_.Fehlerbereich(record_.FehlerbereichGFB());
  movements_.Krippenverluste(record_.Krippenverluste());
  movements_.Berechnen();
  production_.GFprod(movements_.GFprod());
  production_.Berechnen();
}

// The sections only read what the constructor has calculated, except that some look up further
// farm data. An error in one keeps the later ones from being written.
void Sections::write() {
  addFarm();
  sheet_.add("2", dairyCowRow(farm_));
  addAnimals();
  addIntake();
  addProduction();
  addMovements();
  addBalance();
  addVerdict();
}

// The total is counted from what was eaten and lost, the roughage parts from supply: grown and
// bought, less what was sold and what the other animals ate. With 800 grown on meadows, 50 eaten
// on summer pasture, 30 bought, 60 sold and 20 eaten by others, the meadow forage is 800, which is
// 80.0 percent of a total of 1000.
Ration Sections::ration() const {
  return {.total = animals_.TSGesamtVerzehrRauhfutterverzehrerJahr() + summerRoughage() +
                   summerConcentrate() + losses(),
          .meadowForage = production_.TSmengeGFProduktionWiesenWeiden() + summerRoughage() +
                          movements_.GesamtTSZufuhrWiesenWeidefutter() -
                          movements_.GesamtTSWegfuhrWiesenWeidefutter() - meadowForageOfOthers(),
          .otherRoughage = movements_.GesamtTSZufuhrUebrigesGF() + production_.TSmengeGFProduktionUebrige() +
                           movements_.GesamtTSausserhalbFF() - movements_.GesamtTSWegfuhrUebrigesGF() -
                           otherRoughageOfOthers(),
          .concentrate = concentrateAtHome() + summerConcentrate(),
          .byProducts = movements_.GesamtZufuhrNebenprodukteVerarbeitungLebensmittel()};
}

void Sections::addFarm() {
  const auto areas = computed<clsFlaechen>(farm_);
  sheet_.add("1", {{"s1", clsvmEigenschaft(farm_).GetText(Codefamilie::Gebiete, toLong(region_))},
                   {"n1", farm_.variant},
                   {"sgl1", areas.LNFlaeche()}});
}

void Sections::addAnimals() {
  for (const Recordset& row : animals_.CloneRS()) {
    // The choice is made for each row and covers sgl5 and sgl6 together. In both cases sgl5 is in
    // kilograms for one unit and sgl6 is the amount of the whole row.
    const bool meadowForage = showsMeadowForage(row.whole("Unterkategorie"), farm_.year);
    sheet_.add("3",
               {{"s1", row["TierkategorieText"]},
                {"s2", row["EinheitText"]},
                {"s3", row["GMFGruppierungsBezeichnung"]},
                {"s4", row["FehlermeldungZugelassenerGFVerzehr"]},
                {"s5", row["FehlermeldungZugelasseneKFMenge"]},
                {"n1", row["GMFGruppierungsCode"]},
                {"n2", row["Unterkategorie"]},
                {"n3", row["SoemmerungAnzahlTiere"]},
                {"n4", row["SoemmerungAnzahlTage"]},
                {"n15", row["FehlermeldungAnzeigenZugelassenerGFVerzehr"]},
                {"n16", row["FehlermeldungAnzeigenZugelasseneKFMenge"]},
                {"sgl1", row["AnzahlEinheiten"]},
                {"sgl2", row["AbzugZuschlag"]},
                {"sgl3", row["Anzahlkorrigiert"]},
                {"sgl4", row["GrundfutterVerzehrProTierJahr"]},
                {"sgl5", row[meadowForage ? "WiesenWeidefutterdtTSproEinheit" : "KraftfutterVerzehrEinheit"]},
                {"sgl6", row[meadowForage ? "WiesenWeidefutterdtTS" : "KraftfutterVerzehrTotal"]},
                {"sgl7", row["GrundfutterVerzehrAlleTiereJahr"]},
                {"sgl8", row["SoemmerungTageTotal"]},
                {"sgl9", row["SoemmerungGrundfutterVerzehrTotal"]},
                {"sgl10", row["SoemmerungKraftfutterVerzehrTotal"]}});
  }
}

void Sections::addIntake() {
  // dbl4 is fresh matter but enters dbl5 as dry matter, so dbl2 and dbl4 do not add up to dbl5:
  // 500 of roughage and 100 of concentrate give 588.
  sheet_.add("4", {{"dbl1", animals_.TSGrundfutterverzehrAlleTiereJahr()},
                   {"dbl2", animals_.TSGrundfutterverzehrRauhfutterverzehrerJahr()},
                   {"dbl3", animals_.TSGrundfutterverzehrUebrigeTiereJahr()},
                   {"dbl4", animals_.TSKraftfutterverzehrBerechtigteTiereJahr()},
                   {"dbl5", animals_.TSGesamtVerzehrRauhfutterverzehrerJahr()},
                   {"dbl6", summerRoughage()},
                   {"dbl7", summerConcentrate()},
                   {"dbl8", animals_.SoemmerungstageRindvieh()},
                   {"dbl9", meadowForageOfOthers()}});
}

void Sections::addProduction() {
  sheet_.copy("8", production_.CloneRS(),
              {{"s1", "Bezeichnung"},
               {"n2", "Standardertrag"},
               {"n3", "Mengetotal"},
               {"n5", "GMFProduktionGruppierungsCode"},
               {"sgl1", "Flaeche"},
               {"sgl2", "Ertrag_ha"}});
  // The sums over the sources go into a section of their own, where dbl3 is the sum of dbl4 and
  // dbl5.
  sheet_.add("9", {{"n5", production_.GFTSMengeDifferenzkleiner0()},
                   {"n6", production_.GFTSAbweichnungStandard()},
                   {"dbl1", production_.GFProduktionGrünfläche()},
                   {"dbl2", production_.GFProduktionZwischenfutterfläche()},
                   {"dbl3", production_.GesamtTSmengeGFProduktion()},
                   {"dbl4", production_.TSmengeGFProduktionWiesenWeiden()},
                   {"dbl5", production_.TSmengeGFProduktionUebrige()}});
}

void Sections::addMovements() {
  BalanceFields totals{{"dbl6", movements_.GesamtTSWegfuhrWiesenWeidefutter()},
                       {"dbl7", movements_.GesamtTSWegfuhrUebrigesGF()},
                       {"dbl8", movements_.GesamtTSZufuhrWiesenWeidefutter()},
                       {"dbl9", movements_.GesamtTSZufuhrUebrigesGF()},
                       {"dbl10", movements_.GesamtTSausserhalbFF()},
                       {"dbl11", movements_.NettoFutterTSBedarf()},
                       {"dbl12", movements_.GFLagerungsKrippenverluste()},
                       {"dbl13", movements_.GFprod()},
                       {"dbl15", movements_.GFFehlerbereich()},
                       {"dbl16", movements_.GesamtZufuhrNebenprodukteVerarbeitungLebensmittel()},
                       {"sgl1", record_.Krippenverluste()},
                       {"sgl2", record_.FehlerbereichGFB()}};
  // Without a movement there is no row that could carry the totals, so they get one of their own,
  // without the intake in dbl14.
  if (movements_.CloneRS().Eof()) return sheet_.add("11", totals);
  sheet_.copy("11", movements_.CloneRS(),
              {{"s1", "Produktbezeichnung"},
               {"n1", "GMFZuWegfuhrGruppierungsCode"},
               {"dbl1", "Menge"},
               {"dbl2", "TSGehalt"},
               {"dbl3", "TSWegfuhr"},
               {"dbl4", "TSZufuhr"},
               {"dbl5", "TSausserhalbFF"}},
              totals.set("dbl14", animals_.TSGrundfutterverzehrAlleTiereJahr()));
}

void Sections::addBalance() {
  // Some fields are sums of others: n11 is n12 and n13 together, and n6 joins what was bought with
  // what came from arable land. Changing one means changing its partners.
  sheet_.add("15", {{"n1", animals_.TSGesamtVerzehrRauhfutterverzehrerJahr()},
                    {"n2", losses()},
                    {"n3", production_.TSmengeGFProduktionWiesenWeiden()},
                    {"n4", production_.TSmengeGFProduktionUebrige()},
                    {"n5", movements_.GesamtTSZufuhrWiesenWeidefutter()},
                    {"n6", movements_.GesamtTSausserhalbFF() + movements_.GesamtTSZufuhrUebrigesGF()},
                    {"n7", concentrateAtHome()},
                    {"n8", movements_.GesamtTSWegfuhrWiesenWeidefutter()},
                    {"n9", movements_.GesamtTSWegfuhrUebrigesGF()},
                    {"n10", otherRoughageOfOthers()},
                    {"n11", summerConcentrate() + summerRoughage()},
                    {"n12", summerRoughage()},
                    {"n13", summerConcentrate()},
                    {"n14", meadowForageOfOthers()},
                    {"n15", movements_.GesamtZufuhrNebenprodukteVerarbeitungLebensmittel()}});
}

void Sections::addVerdict() {
  const Ration fed = ration();
  // The year matters only for the verdict as a whole. n4 below reports the joint limit on
  // concentrate and by-products for earlier years too, although it cannot fail them.
  const RationTest test(fed, region_, farm_.year);
  const auto mark = [](bool met) { return met ? 1 : 0; };
  // sgl2 is the share of the total itself and stays 100 even for an empty ration, whose other
  // shares are 0. Such a ration misses the minimums and does not pass. s2 gives a text only when
  // the region is unknown.
  sheet_.add("16", {{"s1", gResource->GetText(test.passed ? "306.43" : "306.44")},
                    {"s2", region_ == Gebiet::Keines ? Value(gResource->GetText("344.17")) : Null},
                    {"n1", mark(test.passed)},
                    {"n2", mark(test.meadowForage)},
                    {"n3", mark(test.concentrate)},
                    {"n4", mark(test.concentrateAndByProducts)},
                    {"n5", mark(test.roughage)},
                    {"sgl1", fed.total},
                    {"sgl2", 100},
                    {"sgl3", fed.meadowForage},
                    {"sgl4", fed.share(fed.meadowForage)},
                    {"sgl5", fed.otherRoughage},
                    {"sgl6", fed.share(fed.otherRoughage)},
                    {"sgl7", fed.concentrate},
                    {"sgl8", fed.share(fed.concentrate)},
                    {"sgl9", test.required.meadowForage},
                    {"sgl10", test.required.concentrate},
                    {"sgl11", fed.byProducts},
                    {"sgl12", fed.share(fed.byProducts)},
                    {"sgl13", test.required.concentrateAndByProducts},
                    {"sgl14", test.required.roughage}});
}

}  // namespace

void clsGMF::Berechnen() {
  // Everything is reset first, so that a second run does not add to the rows of the first and an
  // error leaves no figures of an earlier farm.
  sheet_ = emptySheet();
  ration_ = {};
  concentrateAtHome_ = 0;
  trap([&] {
    Sections sections(farm(), sheet_);
    sections.write();
    // The figures are taken over only after all rows are written. An error in a section thus
    // leaves them at 0, while the rows already added stay in the sheet.
    ration_ = sections.ration();
    concentrateAtHome_ = sections.concentrateAtHome();
  });
}

}  // namespace vmreport
