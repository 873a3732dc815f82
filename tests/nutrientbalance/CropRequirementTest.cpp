/*
 * Tests how much roughage a farm has to produce and how much nitrogen and phosphate its roughage,
 * arable and special crops need. Each test appends a few farm records to one shared catalogue of
 * products, crops and norms, opens the result as the current farm, runs a calculation and compares
 * chosen columns of its rows as text. The roughage requirement additionally takes the production
 * as input and gives its last meadow whatever the other crops leave over. Totals are checked
 * separately, because some add rounded rows and others add exact values.
 */
#include <gtest/gtest.h>

#include "nutrientbalance/crops/clsSBGFProduktion.h"
#include "nutrientbalance/crops/clsSBNaehrbedarfAK.h"
#include "nutrientbalance/crops/clsSBNaehrbedarfGF.h"
#include "nutrientbalance/crops/clsSBNaehrbedarfSK.h"
#include "platform/Text.h"
#include "support/OpenedFarm.h"

namespace vmreport {
namespace {

using Lines = std::vector<std::string>;

/// These columns of each row, numbers in single precision.
Lines lines(Recordset rows, std::string_view columns) {
  Lines result;
  for (Recordset& row : rows) {
    std::string line;
    for (const std::string& column : split(columns, " ")) {
      // Converting doubles to single precision drops the last noisy digits, so a sum such as 0.1 +
      // 0.2 prints as 0.3 and the expected text stays short. Other kinds, including empty values,
      // pass through unchanged.
      const Value& value = row[column];
      line += "|" + StrNZ(value.kind() == Kind::Double ? convert(value, Kind::Single) : value);
    }
    // Removes the leading bar. At least one column must be asked for, because substr(1) throws on
    // an empty string.
    result.push_back(line.substr(1));
  }
  return result;
}

// Several rows are repeated on purpose, among them hay, crop 613 and crop 312: a lookup that
// joined them naively would double quantities or list a crop twice. Some entries also lack a name,
// such as crops 138, 614 and 524, and are then listed under their number.
const std::string catalogue = R"(
[ReportTexte]
Textnr | Text1
311.33 | fed
312.26 | sold
312.27 | with strips
312.28 | claimed
312.29 | nitrate
312.31 | by area
[vmEigenschaft Sprache=1 GueltigAbJahr=1990 GueltigBisJahr=2099]
Typ | Elementcode | Text   | Zusatztext
443 | 4           | second |
431 | 10          | Rest   |
425 | 10          | Trees  | (1 a)

[vmProdukt GueltigAbJahr=1990 GueltigBisJahr=2099]
ProduktID | ProduktNr | GFCodeSuisseBilanz | Mengeneinheit | StandardErtrag | Fuetterungsproduktnr
hay       | 1         | 1                  | 10            |                |
hay       | 1         | 1                  | 10            |                |
silage    | 2         | 2                  | 6             |                |
bales     | 3         | 2                  | 20            |                |
pulp      | 4         | 3                  | 6             |                |
ccm       | 5         | 3                  | 6             |                |
straw     | 6         | 4                  | 6             | 55             |
meal      | 7         | 6                  | 10            |                |
leaves    | 40063     | 2                  | 10            | 400            | 8
dry       | 8         | 2                  | 10            | 60             |
[vmProduktBezeichnung Sprache=1]
ProduktID | Bezeichnung
hay       | Hay
silage    | Silage
bales     | Bales
pulp      | Pulp
ccm       | CCM, ensiled
straw     | Straw
leaves    | Leaves
[vmProduktBezeichnung Sprache=2]
ProduktID | Bezeichnung
ccm       | Épis de maïs (CCM)
pulp      | Pulpe sans CCM
[vmProduktEigenschaft GueltigAbJahr=1990 GueltigBisJahr=2099]
ProduktID | EigenschaftTyp | EigenschaftElement | Wert
hay       | 370            | 1                  | 880
straw     | 370            | 1                  | 800
straw     | 360            | 1                  | 0.5
dry       | 360            | 1                  | 2

[vmKultur GueltigAbJahr=1990 GueltigBisJahr=2099]
KulturNr | Standardetrag | Einheit_Naehrstoffbedarf | MaxErtragNKorr
521      | 100           | 10                       |
138      | 25            | 10                       |
613      | 110           | 10                       |
613      | 110           | 10                       |
614      | 80            | 10                       |
513      | 60            | 10                       | 80
524      | 450           | 10                       |
9        |               | 19                       |
312      |               | 19                       |
312      |               | 19                       |
[vmKulturstruktur GueltigAbJahr=1990 GueltigBisJahr=2099]
Typ | KulturNr | ReihenfolgeNr | Path   | Elementcode
431 | 521      | 1             | 0.1.16 | 16
431 | 138      | 2             | 0.1.10 | 10
431 | 613      | 3             | 0.1.15 | 15
431 | 613      | 3             | 0.1.15 | 15
431 | 614      | 4             | 0.1.14 | 14
431 | 513      | 5             | 0.2    | 2
431 | 524      | 6             | 0.2    | 2
431 | 9        | 7             | 0.2    | 2
431 | 312      | 8             | 0.2    | 2
431 | 201      | 9             | 0.3    | 3
440 | 613      | 1             | 0.2    | 2
[vmKulturbezeichnung Sprache=1 GueltigAbJahr=1990 GueltigBisJahr=2099]
KulturNr | Bezeichnung
521      | Maize
613      | Meadow
513      | Wheat
201      | Carrots
[vmKulturEigenschaft Typ=360 GueltigAbJahr=1990 GueltigBisJahr=2099]
KulturNr | Gehalt Elementcode=1 | Gehalt Elementcode=2 | Gehalt Elementcode=8
521      | 150                  | 0.5                  |
138      | 1                    | 1                    |
613      | 1.2                  | 0.8                  |
614      | 50                   | 0.7                  |
513      | 140                  | 0.8                  | 0.5
524      | 120                  | 0.1                  |
9        | 60.5                 | 50                   |
312      | 10                   | 20                   |
201      | 60                   | 30                   |
9918     | 40                   | 15                   |
[vmKultursorteEigenschaft SorteGueltigAbJahr=1990 SorteGueltigBisJahr=2099]
KulturNr | SortenNr | Elementcode | Wert
524      | 2        | 0           | -40

[vmGEParzelle Betriebsjahr=2026 SollIst=1]
vmParzelleID | Bezeichnung | Korrektur_P
A            | Acker       | 1.2
B            | Berg        |
)";

// The default argument is evaluated at each call, so an OpenedFarm must be alive by then. The
// ErrorWatch is created before the calculation so that it also covers the constructor. EXPECT is
// used since gtest's ASSERT macros cannot be used in a function that returns a value.
template <class Calculation>
Calculation computed(const Farm& farm = openFarm(2026, 1)) {
  const ErrorWatch errors;
  Calculation calculation(farm);
  calculation.Berechnen();
  EXPECT_FALSE(errors.trapped()) << gLastError;
  return calculation;
}

clsSBNaehrbedarfGF roughageNeed(double production) {
  const ErrorWatch errors;
  clsSBNaehrbedarfGF need(openFarm(2026, 1));
  // Has to be set before Berechnen, which subtracts the other crops from it to find the yield of
  // the last meadow.
  need.GFprod(production);
  need.Berechnen();
  EXPECT_FALSE(errors.trapped()) << gLastError;
  return need;
}

TEST(RoughageBalance, CountsEachKindOfFeedInItsOwnWayAndInAnyLanguage) {
  OpenedFarm farm(catalogue + R"(
[vmBetrieb]
Rechnungsjahr | Krippenverluste | FehlerbereichTSBilanz
2026          | 2               | 4
[vmGEZuWegfuhrFuttermittel BetriebsJahr=2026 SollIst=1]
ProduktID | Menge | MengeNährstoffarm | MengeZurFütterung | Trockensubstanz
silage    | 2000  | 1000              |                   | 35
hay       | -50   | -25               |                   |
bales     | 9     |                   |                   | 50
pulp      | -900  |                   |                   | 25
straw     | 500   |                   | 10                |
straw     | 500   |                   |                   |
meal      | 30    |                   |                   | 88
[vmGEZuWegfuhrVerfütterung BetriebsJahr=2026 SollIst=1]
ProduktID | Menge | Tierkategorie | Trockensubstanz
pulp      | 400   | 10            | 25
ccm       | 10    | 40            | 60
ccm       | 99    | 10            | 60
hay       | 99    | 10            |
)");
  // Constructing the object and asking for a result neither calculates nor writes to the property
  // bag; that takes Berechnen.
  EXPECT_EQ(clsSBGFProduktion(openFarm(2026, 1)).GFprod(), 0);
  EXPECT_EQ(gPropertyBag->Count(), 0);

  auto balance = computed<clsSBGFProduktion>();
  // Unit 6 is divided by 100 and unit 10 is kept: 2000 silage becomes 20, at 35 % dry matter 7,
  // while 50 hay at 880 per thousand gives 44. Straw counts just its MengeZurFütterung, 10 × 0.8 =
  // 8. CCM is the exception to its unit, keeping its 10, and its row for category 10 is left out
  // although pulp's row for that category counts.
  EXPECT_EQ(lines(balance.CloneRS(), "Produktbezeichnung Menge TSGehalt TSWegfuhr TSZufuhr TSausserhalbFF"),
            (Lines{"Bales|0|50|0||", "Hay|50|88|44||", "Silage|20|35||7|", "Straw|10|80||8|",
                   "CCM, ensiled|10|60|||6", "Pulp|4|25|||1"}));
  balance.A1TSVerzehr(78);
  balance.Krippenverluste(5);
  balance.Fehlerbereich(10);
  // Dry matter eaten plus 44 taken away, less 15 brought in (7 silage and 8 straw) and less 7 fed
  // outside the roughage (6 CCM and 1 pulp), makes 100.
  EXPECT_DOUBLE_EQ(balance.NettoFutterTSBedarf(), 78 + 44 - 15 - 7);
  // The two percentages are added before they are applied: 100 × (1 + 0.05 + 0.10) is 115, whereas
  // applying them in turn would give 115.5. Both were set after Berechnen, so the result is
  // derived when it is asked for.
  EXPECT_DOUBLE_EQ(balance.GFprod(), 115);
  // These two follow the 2 and 4 in the farm's own record, not the 5 and 10 set above.
  EXPECT_DOUBLE_EQ(balance.GFLagerungsKrippenverluste(), 2);
  EXPECT_DOUBLE_EQ(balance.GFFehlerbereich(), 4);
  // The low-nutrient part is converted like the whole: 25 hay × 0.88 is 22, and 1000 silage
  // becomes 10 × 0.35 = 3.5.
  EXPECT_DOUBLE_EQ(balance.GesamtTSWegfuhrNaehrstoffarm(), 22);
  EXPECT_DOUBLE_EQ(balance.GesamtTSZufuhrNaehrstoffarm(), 3.5);
  EXPECT_DOUBLE_EQ(toDouble(gPropertyBag->ReadProperty("GFProd")), 115);

  // CCM is named differently in French, and there the pulp's name contains "CCM" too. The total
  // must still be 6 + 1, so telling the two apart cannot depend on the displayed text.
  for (const auto language : {Francaise, Italiano}) {
    farm.speak(language);
    EXPECT_DOUBLE_EQ(computed<clsSBGFProduktion>().GesamtTSausserhalbFF(), 7);
  }
}

// Ends with the column line, so that each test can append its crop rows directly. All of them lie
// on parcel A.
const std::string crops =
    "[vmGEParzelleKultur vmParzelleID=A]\nvmGEParzelleKulturID | KulturNr | KulturTyp | Fläche | Feldertrag\n";
constexpr auto roughageColumns =
    "Bezeichnung Ertrag_ha Mengetotal NBedarfAcker NBedarfFutter NBedarf_Jahr P2O5Bedarf_Jahr";

TEST(RoughageRequirement, TheLastMeadowTakesWhatIsLeftOfTheProduction) {
  const OpenedFarm farm(catalogue + crops + R"(
a | 521 | 3 | 1 | 50
b | 521 | 3 | 3 | 90
c | 521 | 4 | 1 | 81
d | 138 | 5 | 4 | 25
e | 613 | 5 | 5 | 100
[vmGEZuWegfuhrVerfütterung BetriebsJahr=2026 SollIst=1]
ProduktID | Menge | Trockensubstanz
straw     | 10    | 85
leaves    | 105   | 10
[vmGEZuWegfuhrFuttermittel BetriebsJahr=2026 SollIst=1]
ProduktID | Menge | MengeNährstoffarm
hay       | -50   | -25
)");
  // The others come to 10.5 + 8.5 + 320 + 81 + 100 = 520. Maize at exactly 80 % of its standard needs less.
  const auto need = roughageNeed(1120);
  // Maize averages its two fields by area, (1 × 50 + 3 × 90) / 4 = 80, so its norm falls to 150 ×
  // 80 / 100 = 120. The second crop at 81 keeps the full 150. The meadow gets (1120 - 520) / 5 =
  // 120 instead of its recorded 100. Halves round to the even number: 10.5 shows as 10, and 0.5 ×
  // 81 = 40.5 as 40. Leaves take their content of 2 from product 8, and straw's 0.5 is divided by
  // its dry share of 0.8 to give 0.625.
  EXPECT_EQ(lines(need.CloneRS(), roughageColumns),
            (Lines{"Leaves fed|0|10|0|2|21|0", "Straw fed|0|8|0|0.625|5|0", "Maize|80|320|120||480|160",
                   "Maize (second)|81|81|150||150|40", "138|25|100|0|0|0|0", "Meadow|120|600||1.2|720|480"}));
  // This total uses the exact 5.3125 for straw, not the 5 shown in its row.
  EXPECT_FLOAT_EQ(need.NBedarfJahr(), 21 + 5.3125 + 480 + 150 + 720);
  // The 4 of maize, 4 of crop 138 and 5 of meadow; the second crop grows on land already counted.
  EXPECT_EQ(need.GFFlaeche(), 13);
  // Made up of the 100 from crop 138 and 8.5 of straw. The next figure takes the same 100 less the
  // 22 of low-nutrient hay that left the farm.
  EXPECT_EQ(need.GFnaehrstoffarm(), 108.5);
  EXPECT_FLOAT_EQ(need.GFT(), 100 - 22);
  EXPECT_FLOAT_EQ(need.P2O5BedarfJahrGFT(), 31.2);
  EXPECT_EQ(gPropertyBag->ReadProperty("Stroh"), Value(8.5f));
  EXPECT_EQ(gPropertyBag->ReadProperty("Futterrübenkraut"), Value(10.5f));
  EXPECT_FALSE(need.GFTSAbweichnungStandard());

  // These pairs pin both limits. A meadow yield of 135, which is 25 above the standard of 110,
  // still passes, and 676 / 5 = 135.2 does not. A remainder of exactly 0 is accepted, while -1
  // sets the other flag.
  EXPECT_FALSE(roughageNeed(520 + 5 * 135).GFTSAbweichnungStandard());
  EXPECT_TRUE(roughageNeed(521 + 5 * 135).GFTSAbweichnungStandard());
  EXPECT_FALSE(roughageNeed(520).GFTSMengeDifferenzkleiner0());
  EXPECT_TRUE(roughageNeed(519).GFTSMengeDifferenzkleiner0());
  EXPECT_EQ(roughageNeed(200).GFT(), 50);
}

TEST(RoughageRequirement, AMeadowWithNitrogenByAreaKeepsItsOwnNorm) {
  const OpenedFarm farm(catalogue + crops + "a | 613 | 5 | | 100\nb | 614 | 5 | 2 | 80\n");
  // The first meadow has no area and stays at 0, so 614 takes the whole 100, or 50 on each of its
  // 2. Its nitrogen norm of 50 applies to the area and is not reduced although the yield drops
  // from 80 to 50; phosphate does follow the quantity, 0.7 × 100.
  EXPECT_EQ(lines(roughageNeed(100).CloneRS(), roughageColumns),
            (Lines{"Meadow|0|0||1.2|0|0", "614|50|100|50||100|70"}));
}

TEST(RoughageRequirement, AFarmWithoutMeadowsGetsOneAndAWarning) {
  const OpenedFarm farm(catalogue + crops + "a | 521 | 3 | 400 | 100\n");
  const auto need = roughageNeed(40100);
  // Maize uses 400 × 100 = 40000, and the 100 left over goes into an added row named by the
  // catalogue entry for element 10. That row carries no nitrogen need.
  EXPECT_EQ(lines(need.CloneRS(), "PathID Bezeichnung Standardertrag Mengetotal NBedarf_Jahr"),
            (Lines{"16|Maize|100|40000|60000", "10|Rest|20|100|0"}));
  EXPECT_TRUE(need.GFTSAbweichnungStandard());
  EXPECT_EQ(need.GFT(), 100);
}

TEST(RoughageRequirement, AFarmWithoutRoughageHasNoRowAndNoWarning) {
  const OpenedFarm farm(catalogue);
  const auto need = roughageNeed(100);
  // The production of 100 alone does not create the substitute row seen in the test above.
  EXPECT_EQ(need.CloneRS().RecordCount(), 0);
  EXPECT_FALSE(need.GFTSAbweichnungStandard() || need.GFTSMengeDifferenzkleiner0());
}

TEST(ArableRequirement, ListsResiduesSoldThenCropsByHarvestThenCropsByArea) {
  const OpenedFarm farm(catalogue + R"(
[vmGEParzelleKultur vmParzelleID=A]
vmGEParzelleKulturID | KulturNr | KulturTyp | Fläche | Feldertrag | SortenNr | ErtragUeberStandardertrag | Nitratprojekt62aGschG
a | 513 | 3 | 2 | 60  |   |       |
b | 513 | 3 | 1 | 90  |   | true  |
c | 513 | 3 | 2 | 55  |   | false | true
d | 524 | 4 | 1 | 450 | 2 | false |
e | 9   | 3 | 2 |     |   |       |
f | 312 | 3 | 1 |     |   |       |
[vmGEParzelleOekofläche vmParzelleID=A vmGEParzelleKulturID=a]
OekoflächenTyp | Menge
5              | 0.1
7              | 0.25
7              | 0.25
[vmGEZuWegfuhrFuttermittel BetriebsJahr=2026 SollIst=1]
ProduktID | Menge
straw     | -12.5
straw     | 30
pulp      | -30
)");
  const auto need = computed<clsSBNaehrbedarfAK>();
  // Strips of type 7 reduce the fertilised area, 140 × (2 - 0.5) = 210, whereas type 5 has no
  // effect. Claimed wheat gains half of the 20 between standard and highest yield, and wheat under
  // the nitrate project loses half of the 5 it falls short: 137.5, shown as 138 but multiplied
  // exactly to 275. Crop 524 takes 40 off for its variety. Of the feed rows, the straw taken away
  // is listed, not the straw bought or the pulp.
  EXPECT_EQ(
      lines(
          need.CloneRS(),
          "Bezeichnung UeberdurchschnErtragNitratProjekt NBedarfAckerGRUDAF Mengetotal P2O5Bedarf NBedarf_Jahr P2O5Bedarf_Jahr"),
      (Lines{"Straw sold||0|12|0|6|0", "Wheat|claimed|140 + 10|90|0.8|150|72",
             "Wheat|nitrate|138|110|0.8|275|88", "Wheat with strips||140|120|0.8|210|96",
             "524 (second)||80|450|0.1|80|45", "9||60.5|0|0|121|100", "312 by area||10|0|20|10|20"}));
  // Everything except the 1 of the second crop 524.
  EXPECT_EQ(need.AKFlaeche(), 8);
  // Adds the rounded rows, so sold straw contributes 6 and not 6.25.
  EXPECT_FLOAT_EQ(need.NBedarfJahr(), 852);
}

TEST(ArableRequirement, NitrogenFollowsTheYieldByTheRuleOfTheYear) {
  // The norm is 140 throughout. A claimed yield of 90 is cut to the highest yield of 80, giving
  // 140 + 20 × 0.5 = 150, and a factor of 0 acts as 1. Unclaimed, a yield of 45 gives 140 - 15 ×
  // 0.5 = 132.5 in 2011 but 140 × 45 / 60 = 105 in 2010 or when no highest yield is known. In 2010
  // the cut starts at 80 % of the standard: 48 is reduced, 48.6 is not. A standard of 0 leaves the
  // norm alone.
  const struct {
    std::int16_t year;
    std::int32_t highest;
    double standard, yield;
    float factor;
    double ordinary, claimed;
  } cases[] = {{2011, 80, 60, 70, 0.5, 140, 145},     {2011, 80, 60, 90, 0.5, 140, 150},
               {2011, 80, 60, 70, 0, 140, 150},       {2011, 80, 60, 45, 0.5, 132.5, 132.5},
               {2010, 80, 60, 45, 0.5, 105, 132.5},   {2011, 0, 60, 45, 0.5, 105, 110},
               {2011, 80, 60, 59.6, 0.5, 140, 139.8}, {2010, 80, 60, 48, 0.5, 112, 134},
               {2010, 80, 60, 48.6, 0.5, 140, 134.3}, {2010, 80, 0, 0, 0.5, 140, 140}};
  for (const auto& c : cases) {
    SCOPED_TRACE(testing::Message() << c.year << ": " << c.yield);
    clsSBNaehrbedarfAK need;
    need.Betriebsjahr(c.year);
    EXPECT_FLOAT_EQ(
        need.NBedarfskorrekturNichtUeberdurchErtrag(c.highest, c.standard, c.yield, 140, c.factor),
        c.ordinary);
    EXPECT_FLOAT_EQ(need.NBedarfskorrekturUeberdurchErtrag(c.highest, c.standard, c.yield, 140, c.factor),
                    c.claimed);
  }
}

TEST(SpecialCropRequirement, FollowsTheSoilOfEachParcelAndAddsTheFruitTrees) {
  const OpenedFarm farm(catalogue + R"(
[vmGEParzelleKultur KulturNr=201]
vmGEParzelleKulturID | vmParzelleID | KulturTyp | Fläche | deleted
a                    | A            | 3         | 2      |
b                    | A            | 3         | 0.5    |
c                    | B            | 4         | 0.25   |
d                    | B            | 1         | 9      |
felled               | B            | 5         | 1      | true
[vmGEParzelleOekofläche vmParzelleID=B OekoflächenTyp=10]
vmGEParzelleKulturID | Menge
                     | 100
c                    | 50
felled               | 60
)");
  const auto need = computed<clsSBNaehrbedarfSK>();
  // Carrots are grouped by parcel and kind of crop, and the parcel's factor scales phosphate
  // alone: 2.5 × 30 × 1.2 = 90. A blank factor counts as 1. Trees turn into area at 100 to 1, so
  // 100 + 50 give 1.5, using the norms of crop 9918; trees on the deleted crop are left out.
  // Halves go to the even number, 7.5 to 8 and 22.5 to 22.
  EXPECT_EQ(lines(need.CloneRS(), "Bezeichnung Flaeche PNormfaktor NBedarf_Jahr P2O5Bedarf_Jahr"),
            (Lines{"Carrots - Acker|2.5|1.2|150|90", "Carrots (second) - Berg|0.25|1|15|8",
                   "Trees (1 a)|1.5|1|60|22"}));
  // Neither the second crop's 0.25 nor the area derived from the trees is included.
  EXPECT_EQ(need.SKFlaeche(), 2.5);
  EXPECT_FLOAT_EQ(need.P2O5BedarfJahr(), 120);
}

}  // namespace
}  // namespace vmreport
