/*
 * Computes the nutrient balance of a farm and lays it out as numbered rows. The constructor of
 * Sections computes the animals first, from them the roughage and from that the grassland; write()
 * then goes through the sections from 1 to 17. Each section fills its rows in the shared sheet and
 * notes in one BalanceTotals what later sections need. closeBalance() draws the closing rows from
 * these totals, and clsSuisseBilanz keeps the amounts that are still allowed.
 */
#include "nutrientbalance/balance/clsSuisseBilanz.h"

#include <algorithm>
#include <cmath>

#include "land/clsFlaechen.h"
#include "nutrientbalance/balance/BalanceTotals.h"
#include "nutrientbalance/balance/DairyCowRow.h"
#include "nutrientbalance/balance/clsSBHofduenger.h"
#include "nutrientbalance/balance/clsSBVergaerungsprodukt.h"
#include "nutrientbalance/balance/clsSBuebrigeDuenger.h"
#include "nutrientbalance/crops/clsSBGFProduktion.h"
#include "nutrientbalance/crops/clsSBNaehrbedarfAK.h"
#include "nutrientbalance/crops/clsSBNaehrbedarfGF.h"
#include "nutrientbalance/crops/clsSBNaehrbedarfSK.h"
#include "nutrientbalance/livestock/Livestock.h"
#include "nutrientbalance/livestock/clsSBImportExport.h"
#include "nutrientbalance/livestock/clsSBLineareKorrektur.h"
#include "nutrientbalance/livestock/clsSBNaehrstoffanfall.h"
#include "nutrientbalance/livestock/clsSBTierGFVerzehr.h"
#include "platform/Limits.h"
#include "refdata/clsvmBetrieb.h"

namespace vmreport {

namespace {

/// One run through the sections of the balance. Each writes its rows and notes what the closing rows need.
class Sections {
 public:
  Sections(const Farm& farm, ConnectionPtr shared, BalanceSheet& sheet);
  // To be called once for each object, since the sections add to totals that are never reset.
  BalanceTotals write();

 private:
  void addFarm();
  void addExcretion();
  void addDeductions();
  void addManure();
  void addRoughage();
  void addGrassland();
  double addArableCrops();
  double addSpecialCrops();
  void addRequirement(double area);
  void addOtherFertilisers();
  void addDigestate(const char* id, Byte type);

  // A reference, so the farm has to outlive this object.
  const Farm& farm_;
  // Needed by the arable crops alone, which get it before they are computed.
  const ConnectionPtr shared_;
  BalanceSheet& sheet_;
  const clsvmBetrieb record_{farm_};
  // Members are initialised in the order of their declaration, so this and the next two are
  // already computed when the body of the constructor runs.
  const clsFlaechen areas_ = computed<clsFlaechen>(farm_);
  const clsSBTierGFVerzehr animals_ = computed<clsSBTierGFVerzehr>(farm_);
  const clsSBHofduenger manure_ = computed<clsSBHofduenger>(farm_);
  // Dry matter that the animals eat in a year. It reads animals_ and must therefore be declared
  // after it.
  const double intake_ = animals_.TSFutterverzehrJahrA1();
  // These three are merely created here. The constructor computes them, because they depend on
  // results of other members.
  clsSBNaehrstoffanfall excretion_{farm_};
  clsSBGFProduktion roughage_{farm_};
  clsSBNaehrbedarfGF grassland_{farm_};
  BalanceTotals totals_;
};

/// What the animals eat decides how much roughage the farm has grown, and that what its grassland requires.
Sections::Sections(const Farm& farm, ConnectionPtr shared, BalanceSheet& sheet)
    : farm_(farm), shared_(std::move(shared)), sheet_(sheet) {
  // Takes the animals already computed instead of working them out again.
  excretion_.Berechnen(animals_);
  // Intake, margin and losses are inputs of the computation and have to be set before it runs.
  roughage_.A1TSVerzehr(intake_);
  roughage_.Fehlerbereich(record_.FehlerbereichGFB());
  roughage_.Krippenverluste(record_.Krippenverluste());
  roughage_.Berechnen();
  // Hands on the production just found, so the grassland can't be computed before the roughage.
  grassland_.GFprod(roughage_.GFprod());
  grassland_.Berechnen();
}

// The order matters beyond the layout. The closing rows and the share of open land need the
// requirement of all three groups of crops, and the first row 16 needs that share.
BalanceTotals Sections::write() {
  addFarm();
  sheet_.add("2", dairyCowRow(farm_));
  addExcretion();
  addDeductions();
  addManure();
  addRoughage();
  addGrassland();
  // The objects for these crops end with their sections, so their areas are returned and kept
  // here. The grassland is a member and can be asked later.
  const double arableArea = addArableCrops();
  const double specialArea = addSpecialCrops();
  addRequirement(arableArea + grassland_.GFFlaeche() + specialArea);
  addOtherFertilisers();
  // So many percent of the nitrogen in liquid digestate are available at best. The row only shows this.
  constexpr double bestAvailability = 70;
  // Shares its ID with the liquid deliveries that follow, but fills columns which those leave out.
  // With 40 percent open land 6 are lost and 64 remain.
  sheet_.add("16", {{"dbl5", totals_.openArablePercent},
                    {"dbl6", totals_.lostOnOpenLand()},
                    {"dbl7", bestAvailability - totals_.lostOnOpenLand()}});
  addDigestate("16", clsSBVergaerungsprodukt::Fluessig);
  addDigestate("17", clsSBVergaerungsprodukt::Fest);
  return totals_;
}

// Also notes the fertilisable area, on which every figure per hectare in later sections depends.
void Sections::addFarm() {
  // Has to come before the row, because hectares() reads it there. Without such land it gives 1,
  // and sgl7 then shows the units undivided.
  totals_.fertilisableArea = areas_.DFlaeche();
  clsSBImportExport feedBalance(farm_);
  // The balance of imported and exported feed is drawn for phosphate; the nutrient is chosen
  // before the figure is asked for.
  feedBalance.Naehrstoffanfallcode(Anfall::P2O5);
  // Units from the farm's own animals and from manure moved are shown singly and then together: 30
  // own and 6 moved on 12 ha make 3 per hectare.
  const double ownUnits = excretion_.DGVEnachNaehrstoffen(), movedUnits = manure_.DGVEHofduengerZuWegfuhr();
  sheet_.add("1", {{"n1", farm_.variant},
                   {"n2", record_.Produktionsform()},
                   {"n3", clsSBLineareKorrektur(farm_).LineareKorrektur()},
                   {"n4", feedBalance.ImportExportBilanz()},
                   {"sgl1", areas_.LNFlaeche()},
                   {"sgl2", areas_.DFlaeche()},
                   {"sgl3", areas_.OAFlaeche()},
                   {"sgl4", record_.GVEBerechnung()},
                   {"sgl5", ownUnits},
                   {"sgl6", movedUnits},
                   {"sgl7", (movedUnits + ownUnits) / totals_.hectares()}});
}

void Sections::addExcretion() {
  // One row for each category, with contents per unit in dbl1 to dbl5 and the yearly amounts in
  // dbl6 to dbl10.
  sheet_.copy("3", animals_.CloneRS(),
              {{"s1", "TierkategorieText"},  {"s2", "EinheitText"},         {"s3", "TiereMitNurMist"},
               {"n2", "Unterkategorie"},     {"n3", "TiereMitNurMistWert"}, {"n16", "NgesAnfallGefluegel"},
               {"dbl1", "Ntot_Einheit"},     {"dbl2", "Nges_Einheit"},      {"dbl3", "P2O5_Einheit"},
               {"dbl4", "K2O_Einheit"},      {"dbl5", "Mg_Einheit"},        {"dbl6", "Ntot_Jahr"},
               {"dbl7", "Nges_Jahr"},        {"dbl8", "P2O5_Jahr"},         {"dbl9", "K2O_Jahr"},
               {"dbl10", "Mg_Jahr"},         {"sgl1", "AnzahlEinheiten"},   {"sgl2", "AbzugZuschlag"},
               {"sgl3", "Anzahlkorrigiert"}, {"sgl4", "Futterverzehr"},     {"sgl5", "NgesLaufhof_Jahr"},
               {"sgl6", "NgesWeide_Jahr"},   {"sgl7", "VollmistNges_Jahr"}, {"sgl8", "TiereLaufhof"},
               {"sgl9", "TageLaufhof"},      {"sgl10", "TiereWeide"},       {"sgl11", "StdWeide"},
               {"sgl12", "TageWeide"},       {"sgl13", "NtotLaufhof_Jahr"}, {"sgl14", "NtotWeide_Jahr"}});
  // The amounts as excreted. The deductions follow in row 5, so dbl3 to dbl6 are what that row
  // starts from.
  sheet_.add("4", BalanceFields{{"dbl1", intake_},
                                {"dbl2", excretion_.NtotJahrA1()},
                                {"dbl7", excretion_.NgesLaufhofJahrA1()},
                                {"dbl8", excretion_.NgesWeideJahrA1()},
                                {"dbl9", excretion_.NgesVollmistJahrA1()},
                                {"dbl10", excretion_.NtotLaufhofJahrA1()},
                                {"dbl11", excretion_.NtotWeideJahrA1()}}
                      .set({"dbl3", "dbl4", "dbl5", "dbl6"}, excretion_.JahrA1()));
}

/// Animals that eat nutrient-poor roughage excrete less than the norm, by 0.6 kg of Nges and 0.1 kg of P2O5
/// for each dt. Of the nitrogen in the yard half is lost, of that on pasture 70 percent.
void Sections::addDeductions() {
  // Comes from the grassland, which the constructor has computed; bought and sold come from the
  // roughage.
  const double grown = grassland_.GFnaehrstoffarm();
  const double bought = roughage_.GesamtTSZufuhrNaehrstoffarm(),
               sold = roughage_.GesamtTSWegfuhrNaehrstoffarm();
  // What remains on the farm is taken as eaten, but not less than 0 nor more than the animals eat
  // in all. Grown 100, bought 20 and sold 30 leave 90; with an intake of 80 it is 80. Taking the
  // absolute value makes sales count as a decrease whichever sign they carry.
  const double eaten = std::min(std::max(bought + grown - std::abs(sold), 0.0), intake_);
  // With 100 kg in the yard and 200 kg on pasture, 50 and 140 are lost, 190 kg together.
  const double inYard = excretion_.NgesLaufhofJahrA1(), lostInYard = 0.5 * inYard;
  const double onPasture = excretion_.NgesWeideJahrA1(), lostOnPasture = 0.7 * onPasture;
  BalanceFields row{{"sgl1", grown},     {"sgl2", bought},         {"sgl3", sold},
                    {"sgl4", eaten},     {"sgl7", inYard},         {"sgl8", lostInYard},
                    {"sgl9", onPasture}, {"sgl10", lostOnPasture}, {"sgl11", lostInYard + lostOnPasture}};
  // Starts from the full excretion and is reduced in two steps. excretion_ itself stays as it is,
  // since the next section needs the amounts before deductions.
  totals_.livestock = excretion_.JahrA1();
  // Without any intake sgl5 and sgl6 stay Null, and this deduction is omitted.
  if (intake_ > 0) {
    // 80 dt take off 48 kg of Nges and 8 kg of phosphate; potash and magnesium are left alone.
    const Nutrients less = Nutrients{.N = 0.6, .P2O5 = 0.1} * eaten;
    row.set("sgl5", less.N).set("sgl6", less.P2O5);
    totals_.livestock -= less;
  }
  // Applies with or without roughage, and to the nitrogen only.
  totals_.livestock.N -= lostInYard + lostOnPasture;
  // Written last, so that dbl1 to dbl4 show what is left after both deductions.
  sheet_.add("5", row.set({"dbl1", "dbl2", "dbl3", "dbl4"}, totals_.livestock));
}

// Finds the share of solid manure, on which the availability of all nitrogen from manure depends.
// It must run before the closing rows ask for that.
void Sections::addManure() {
  // Net amounts, negative where more is given away than taken in. They are added to the excretion
  // with their sign.
  totals_.manure = manure_.Gehalt_JahrA3();
  // The mapping brings the figures of each store or product, and the net totals are repeated in
  // dbl10 to dbl13.
  sheet_.copy("6", manure_.CloneRS(),
              {{"s1", "Produktbezeichnung"},
               {"s2", "Einheit"},
               {"s3", "VollmistTyp"},
               {"s4", "ZufuhrBeschreibung"},
               {"s5", "PlusMinus"},
               {"dbl1", "ZuWegfuhrMenge"},
               {"dbl2", "NgesGehalt_Einheit"},
               {"dbl3", "P2O5Gehalt_Einheit"},
               {"dbl4", "K2OGehalt_Einheit"},
               {"dbl5", "MgGehalt_Einheit"},
               {"dbl6", "NgesGehalt_Jahr"},
               {"dbl7", "P2O5Gehalt_Jahr"},
               {"dbl8", "K2OGehalt_Jahr"},
               {"dbl9", "MgGehalt_Jahr"},
               {"dbl14", "NgesVollmist_Jahr"}},
              BalanceFields().set({"dbl10", "dbl11", "dbl12", "dbl13"}, totals_.manure));

  // Uses the excretion before the deductions for yard, pasture and roughage, not
  // totals_.livestock.
  const Nutrients onFarm = excretion_.JahrA1() + totals_.manure;
  const double solid = manure_.NgesVollmistJahrV2() + excretion_.NgesVollmistJahrA1();
  // False when at least as much solid manure leaves, net, as the animals produce; the share is
  // then 0. Otherwise solid is above 0, so an onFarm.N of 0 or less falls under the 100 percent
  // and is never a divisor. Of 1000 kg with 300 solid, giving away 200 kg of slurry leaves 300 /
  // 800 = 37.5 percent; giving away 750 kg leaves 250, less than the solid part, hence 100.
  const bool hasSolid = exceeds(excretion_.NgesVollmistJahrA1(), -manure_.NgesVollmistJahrV2());
  // Who gives away more slurry than there is has solid manure only.
  totals_.solidManurePercent = !hasSolid ? 0 : reaches(solid, onFarm.N) ? 100 : solid / onFarm.N * 100;
  // Three groups of figures: the net transfers, what is on the farm with them, and the solid part
  // of each.
  sheet_.add("7", BalanceFields{{"dbl5", manure_.NgesVollmistJahrV2()},
                                {"dbl10", solid},
                                {"dbl11", totals_.solidManurePercent}}
                      .set({"dbl1", "dbl2", "dbl3", "dbl4"}, totals_.manure)
                      .set({"dbl6", "dbl7", "dbl8", "dbl9"}, onFarm));
}

// The totals are gathered first, because they are needed whether or not any roughage was moved.
void Sections::addRoughage() {
  BalanceFields totals{{"dbl6", roughage_.GesamtTSWegfuhrNaehrstoffarm()},
                       {"dbl7", roughage_.GesamtTSZufuhrNaehrstoffarm()},
                       {"dbl8", roughage_.GesamtTSWegfuhr()},
                       {"dbl9", roughage_.GesamtTSZufuhr()},
                       {"dbl10", roughage_.GesamtTSausserhalbFF()},
                       {"dbl11", roughage_.NettoFutterTSBedarf()},
                       {"dbl13", roughage_.GFprod()},
                       {"sgl1", record_.FehlerbereichGFB() + record_.Krippenverluste()}};
  const double margin = roughage_.GFFehlerbereich();
  // One figure for margin and losses together, just as sgl1 adds up the two settings behind them.
  totals.set("dbl12", margin + roughage_.GFLagerungsKrippenverluste());
  // copy() writes a row for each of the list's, so an empty list would drop the totals. They get a
  // row of their own then, without dbl14.
  if (roughage_.CloneRS().Eof()) return sheet_.add("9", totals);
  sheet_.copy("9", roughage_.CloneRS(),
              {{"s1", "Produktbezeichnung"},
               {"dbl1", "Menge"},
               {"dbl2", "TSGehalt"},
               {"dbl3", "TSWegfuhr"},
               {"dbl4", "TSZufuhr"},
               {"dbl5", "TSausserhalbFF"}},
              totals.set("dbl14", intake_));
}

// Besides its rows this section supplies two totals: the requirement of the grassland and the
// phosphate of the unfertilised meadows.
void Sections::addGrassland() {
  // The production that the grassland was computed from is repeated in each row.
  sheet_.copy("10", grassland_.CloneRS(),
              {{"s1", "Bezeichnung"},
               {"n2", "Standardertrag"},
               {"sgl1", "Flaeche"},
               {"sgl2", "Ertrag_ha"},
               {"n3", "Mengetotal"},
               {"n4", "NBedarfAcker"},
               {"dbl1", "NBedarfFutter"},
               {"dbl2", "P2O5Bedarf"},
               {"dbl3", "K2OBedarf"},
               {"dbl4", "MgBedarf"},
               {"n5", "NBedarf_Jahr"},
               {"n6", "P2O5Bedarf_Jahr"},
               {"n7", "K2OBedarf_Jahr"},
               {"n8", "MgBedarf_Jahr"}},
              {{"n1", roughage_.GFprod()}});
  // The yearly requirement here is the same that goes into the sum of all crops below.
  sheet_.add("11", BalanceFields{{"dbl1", grassland_.GFFlaeche()},
                                 {"dbl2", grassland_.GFnaehrstoffarm()},
                                 {"dbl3", grassland_.GFT()},
                                 {"dbl4", grassland_.P2O5BedarfJahrGFT()},
                                 {"n5", grassland_.GFTSMengeDifferenzkleiner0()},
                                 {"n6", grassland_.GFTSAbweichnungStandard()}}
                       .set({"n1", "n2", "n3", "n4"}, grassland_.BedarfJahr()));
  // Added, not assigned: the arable and special crops add theirs to the same sum, and row 14 shows
  // the result.
  totals_.crops += grassland_.BedarfJahr();
  // Lowers the phosphate in the whole balance and raises what the farm may take in by the same
  // amount.
  totals_.phosphateToMeadows = grassland_.P2O5BedarfJahrGFT();
}

/// Returns their area, as the next one does.
double Sections::addArableCrops() {
  clsSBNaehrbedarfAK crops(farm_);
  // Must come before Berechnen(). This is why the object is built step by step here and not
  // through computed(), as the special crops are.
  crops.SharedDB(shared_);
  crops.Berechnen();
  sheet_.copy("12", crops.CloneRS(),
              {{"s1", "Bezeichnung"},
               {"s2", "UeberdurchschnErtragNitratProjekt"},
               {"s3", "NBedarfAckerGRUDAF"},
               {"n1", "Standardertrag"},
               {"sgl1", "Flaeche"},
               {"sgl2", "Ertrag_ha"},
               {"n2", "Mengetotal"},
               {"dbl1", "NBedarfFutter"},
               {"dbl2", "P2O5Bedarf"},
               {"dbl3", "K2OBedarf"},
               {"dbl4", "MgBedarf"},
               {"n4", "NBedarf_Jahr"},
               {"n5", "P2O5Bedarf_Jahr"},
               {"n6", "K2OBedarf_Jahr"},
               {"n7", "MgBedarf_Jahr"}},
              BalanceFields{{"dbl5", crops.AKFlaeche()}}.set({"n8", "n9", "n10", "n11"}, crops.BedarfJahr()));
  totals_.crops += crops.BedarfJahr();
  // Goes into the area against which the share of open land is measured.
  return crops.AKFlaeche();
}

double Sections::addSpecialCrops() {
  const auto crops = computed<clsSBNaehrbedarfSK>(farm_);
  // Unlike the rows of the other crops, these show factors on the norm for phosphate, potash and
  // magnesium in place of a yield.
  sheet_.copy("13", crops.CloneRS(),
              {{"s1", "Bezeichnung"},
               {"sgl1", "Flaeche"},
               {"sgl2", "PNormfaktor"},
               {"sgl3", "KNormfaktor"},
               {"sgl4", "MgNormfaktor"},
               {"dbl1", "NBedarf"},
               {"dbl2", "P2O5Bedarf"},
               {"dbl3", "K2OBedarf"},
               {"dbl4", "MgBedarf"},
               {"n1", "NBedarf_Jahr"},
               {"n2", "P2O5Bedarf_Jahr"},
               {"n3", "K2OBedarf_Jahr"},
               {"n4", "MgBedarf_Jahr"}},
              BalanceFields{{"dbl5", crops.SKFlaeche()}}.set({"n5", "n6", "n7", "n8"}, crops.BedarfJahr()));
  totals_.crops += crops.BedarfJahr();
  return crops.SKFlaeche();
}

// Expects the area of all three groups of crops, and their requirement already summed in
// totals_.crops.
void Sections::addRequirement(double area) {
  // 8 ha of open land out of 20 ha give 40 percent. Without any area the share is 0, and no
  // nitrogen counts as lost on open land.
  totals_.openArablePercent = divideOrZero(areas_.OAFlaeche(), area) * 100;
  BalanceFields row{{"dbl1", area}, {"dbl2", areas_.OAFlaeche()}, {"sgl1", totals_.openArablePercent}};
  // For years before 2014 both columns are left out and stay Null.
  if (farm_.year >= 2014) row.set("dbl3", areas_.BauzonenFlaeche()).set("dbl4", areas_.LNFlaeche());
  // The sums as they are, 0 included; the replacement of 0 by 1 takes place in requirement(), for
  // the closing rows.
  sheet_.add("14", row.set({"n1", "n2", "n3", "n4"}, totals_.crops));
}

void Sections::addOtherFertilisers() {
  const auto fertilisers = computed<clsSBuebrigeDuenger>(farm_);
  // The nitrogen is already the available one, so it enters the whole balance without a factor.
  totals_.otherFertilisers = fertilisers.MengeJahr();
  // Contents per unit stand in dbl1 to dbl4, yearly amounts in n1 to n4. The totals in n5 to n8
  // are repeated in each row, so an empty list leaves no row 15 at all.
  sheet_.copy("15", fertilisers.CloneRS(),
              {{"s1", "Bezeichnung"},
               {"s2", "Einheit"},
               {"sgl1", "zugefuehrteMenge"},
               {"dbl1", "NverfGehalt"},
               {"dbl2", "P2O5Gehalt"},
               {"dbl3", "K2OGehalt"},
               {"dbl4", "MgGehalt"},
               {"n1", "NverfMenge_Jahr"},
               {"n2", "P2O5Menge_Jahr"},
               {"n3", "K2OMenge_Jahr"},
               {"n4", "MgMenge_Jahr"}},
              BalanceFields().set({"n5", "n6", "n7", "n8"}, fertilisers.MengeJahr()));
}

// Called once for each kind. Each call has an object of its own, so the totals in n5 to n8 cover
// that kind alone, while totals_.digestate grows by both and is shown in row 18.
void Sections::addDigestate(const char* id, Byte type) {
  clsSBVergaerungsprodukt digestate(farm_);
  // Has to be set before the computation, which otherwise lists the products of every unit.
  digestate.ProduktTyp(type);
  digestate.Berechnen();
  totals_.digestate += digestate.MengeJahr();
  sheet_.copy(id, digestate.CloneRS(),
              {{"s1", "Bezeichnung"},
               {"s2", "Einheit"},
               {"sgl1", "zugefuehrteMenge"},
               {"dbl8", "NgesGehalt"},
               {"dbl1", "NverfGehalt"},
               {"dbl2", "P2O5Gehalt"},
               {"dbl3", "K2OGehalt"},
               {"dbl4", "MgGehalt"},
               {"n9", "NgesMenge_Jahr"},
               {"n1", "NverfMenge_Jahr"},
               {"n2", "P2O5Menge_Jahr"},
               {"n3", "K2OMenge_Jahr"},
               {"n4", "MgMenge_Jahr"}},
              BalanceFields().set({"n5", "n6", "n7", "n8"}, digestate.MengeJahr()));
}

}  // namespace

// Starts from an empty sheet, so that a repeated call doesn't add its rows to those of the
// previous one.
void clsSuisseBilanz::Berechnen() {
  sheet_ = emptySheet();
  trap([&] {
    // The object lives for this statement only: it writes its rows straight into sheet_ and
    // returns a copy of the totals.
    const BalanceTotals totals = Sections(farm(), shared_, sheet_).write();
    // Needs the complete totals and therefore follows write(); its rows come after those of the
    // sections.
    closeBalance(sheet_, totals);
    // Whole kilograms, above 0 for what may be taken in and below 0 for what must be given away.
    // The margin is not included.
    allowed_ = totals.allowed().map(toLong);
  });
}

}  // namespace vmreport
