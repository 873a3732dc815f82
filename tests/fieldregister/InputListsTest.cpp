/*
 * Checks lists of inputs and stock movements, the dialog that chooses their period, and the
 * fertiliser report. The lists are set up by their properties and work when CloneRS is called, so
 * the properties come first. The quantities in the data are chosen so that a total tells which
 * rows went into it.
 */
#include <gtest/gtest.h>

#include "fieldregister/dialogs/frmSGVerwendung.h"
#include "fieldregister/stock/MeasureLists.h"
#include "fieldregister/stock/Zeitwahl.h"
#include "fieldregister/stock/clsSGInventarBewegungen.h"
#include "fieldregister/stock/clsSGVerwendung.h"
#include "fieldregister/usage/clsSRDuengeMassnahmen.h"
#include "support/OpenedFarm.h"
#include "support/Script.h"

// What baselines can't show: answers that hold today's date, and choices that no dialog offers.

namespace vmreport {
namespace {

TEST(InputUse, AFarmYearHoldsTheMeasuresOfItsParcelsWhateverTheirDate) {
  // All measures have the same date in 2025, so the date can't tell them apart. The quantities 10,
  // 20 and 40 and the areas 2, 4 and 8 show by their sums which parcels were counted.
  const OpenedFarm farm(R"(
[vmGEParzelle]
vmParzelleID | Betriebsjahr | deleted
Now          | 2026         |
Before       | 2025         |
Sold         | 2026         | true
[vmGEParzelleKultur KulturTyp=3 KulturNr=513]
vmGEParzelleKulturID | vmParzelleID | Fläche
Now                  | Now          | 2
Before               | Before       | 4
Sold                 | Sold         | 8
[vmMassnahme MassnahmeDatum=2025-10-01]
vmMassnahmeID | vmParzelleID | vmGEParzelleKulturID
Now           | Now          | Now
Before        | Before       | Before
Sold          | Sold         | Sold
[vmMassnahmeDetail ProduktBetriebID=Seed Preis=1]
vmMassnahmeID | Menge
Now           | 10
Before        | 20
Sold          | 40
[vmProduktBetrieb]
ProduktBetriebID | Produktcode
Seed             | 1
[vmKulturbezeichnung KulturNr=513 Sprache=1]
Bezeichnung | GueltigAbJahr | GueltigBisJahr
Wheat       | 2020          | 2026
Spelt       | 2027          | 2099)");
  clsSGVerwendung inputs(openFarm());
  // The crop's name must follow the chosen farm year: by 2030 the same number means Spelt.
  inputs.BeginDatum(makeDate(2030, 1, 1));  // the day on which the list is printed
  inputs.ListenTyp(Gruppierung::Kulturen);
  inputs.ZeitRahmen(Zeitwahl::Betriebsjahr);
  inputs.GewaehltesBetriebsjahr(2026);
  const Recordset lines = inputs.CloneRS();
  EXPECT_EQ(lines.RecordCount(), 1);
  EXPECT_EQ(lines.text("KulturParzellenName"), "Wheat");
  EXPECT_EQ(inputs.SaatgutWertTotal(), 10);
  EXPECT_EQ(inputs.GesamtFlaeche(), 2);
}

TEST(InputUse, TheDialogLetsOnlyTheChosenTimeBeUsed) {
  const OpenedFarm farm;
  frmSGVerwendung dialog;
  // The script has to exist before Show, because it acts as the user while the dialog is open and
  // closes it with cmdOK.
  const Script farmer([&](Form&) {
    EXPECT_FALSE(dialog.period.DTPicker1.isUsable());
    dialog.optVonBis.use();
    EXPECT_TRUE(dialog.period.DTPicker1.isUsable());
    EXPECT_FALSE(dialog.cboJahr.isUsable());
    // Going back to the year after the other option shows that the last choice counts. The dates
    // stay filled all the same, with the end on the last day of the year in which they begin.
    dialog.optJahr.use();
    dialog.cboJahr.use("2025");
    dialog.cmdOK.use();
  });
  dialog.Show();
  EXPECT_EQ(dialog.mbytJahrOderVonBis, Zeitwahl::Betriebsjahr);
  EXPECT_EQ(dialog.mlGewaehltesBetriebsjahr, 2025);
  EXPECT_EQ(dialog.mdEndDate, makeDate(yearOf(dialog.mdBeginDate), 12, 31));
}

TEST(StockMovements, OneKindOfEntryStillOpensWithTheWholeStock) {
  const OpenedFarm farm(R"(
[vmEigenschaft Typ=274 Sprache=1 GueltigAbJahr=1990 GueltigBisJahr=2099]
Elementcode | Wert
2           | 1
3           | -1
[vmProduktBetrieb]
ProduktBetriebID
O'Neill
Other
[vmProduktBetriebInventar]
ProduktBetriebID | Datum      | Inventarart | Menge
O'Neill          | 2025-05-01 | 2           | 10
O'Neill          | 2026-05-01 | 2           | 100
O'Neill          | 2026-06-01 | 3           | 4
Other            | 2026-06-01 | 3           | 1)");
  clsSGInventarBewegungen movements(openFarm());
  movements.BeginDatum(makeDate(2026, 1, 1));
  movements.EndDatum(makeDate(2026, 12, 31));
  movements.ProduktBetriebID("O'Neill");
  // Kind 3 is booked with -1. The stock opens with the 10 of 2025, although that entry is of kind
  // 2, and falls to 6 after the 4 are taken out. The 100 of May 2026 is neither listed nor added,
  // and the other product's 1 does not count.
  movements.InventarArt("3");
  std::vector<double> stock;
  for (const Recordset& row : movements.CloneRS()) stock.push_back(row.number("SaldoBestand"));
  EXPECT_EQ(stock, (std::vector<double>{10, 6}));
}

TEST(FertiliserReport, AFailedBalanceDoesNotLeaveTheNeedOfAnEarlierOne) {
  const OpenedFarm farm("[vmBetrieb]\n Rechnungsjahr\n 2026");
  // Each call builds a new report, so a need left over from an earlier balance could only come
  // from outside this object.
  const auto need = [] {
    clsSRDuengeMassnahmen fertilisers(openFarm(2026, 1));
    fertilisers.Berechnen();
    return fertilisers.NverfSBDuengerZufuhr();
  };
  EXPECT_EQ(need(), 1);  // what the balance answers for a farm without crops

  // The word viel makes the next balance fail. The report must then show 0 and not the 1 from
  // before.
  gVelmoraDB->Execute("INSERT INTO vmErntejahr (Jahr, EmissionsminderndeVerfahren) VALUES (2026, 'viel')");
  const ErrorWatch errors;
  EXPECT_EQ(need(), 0);
  EXPECT_TRUE(errors.trapped());
}

}  // namespace
}  // namespace vmreport
