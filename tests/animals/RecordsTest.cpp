/*
 * Checks the lookups over animals, movements, breeding events and milk weighings against one small
 * herd written out as text. Each test opens its objects with openFarm() on the farm set up by the
 * fixture and compares the answers with rows of that text. Many cases sit right on a date bound,
 * to pin down whether that day, or an hour within it, still counts.
 */
#include <gtest/gtest.h>

#include "animals/records/Journal.h"
#include "animals/records/clsvmMilchkontrolle.h"
#include "animals/records/clsvmTier.h"
#include "animals/records/clsvmTierBelegungGeburt.h"
#include "animals/records/clsvmTierGruppe.h"
#include "platform/Dates.h"
#include "support/OpenedFarm.h"

namespace vmreport {
namespace {

class AnimalRecords : public testing::Test {
 protected:
  // Runs after the test body while the members still exist, so a trapped error fails the test even
  // if the values came out right.
  void TearDown() override { EXPECT_FALSE(errors.trapped()) << gLastError; }
  static Date on(const char* day) { return parseDate(day); }

  const ErrorWatch errors;
  // Settings in a section heading, such as ID_Mutter, hold for the rows below it. The apostrophe
  // in K'1 breaks a query that quotes the key without doubling it.
  const OpenedFarm fixture{R"(
    [vmEigenschaft Typ=80 Sprache=1 GueltigAbJahr=2026 GueltigBisJahr=2026]
    Elementcode | Kurztext
    1           | CH
    [vmTier]
    TierID | LandCode | TierNr | TierNr2 | Tiername | Laktationsnummer | Geburtsdatum
    K'1    | 1        | 120    | 7       | Bella    | 2                | 2015-12-31
    [vmTierExtern]
    TierID | LandCode | TierNr | Tiername
    K'1    | 1        | 999    | Double
    S      |          | 55     | Arno
    [vmTierGruppe]
    TierGruppeNr | TierGruppenText
    4            | Stall
    [vmTierBewegung]
    TierBewegungID | ID_vmTier | TierGruppeNr | Datum            | Laufnummer | AnzAusgänge | EingangAusgangArt | Ausganggrund | Archiviert
    1              | K'1       |              | 2021-01-05T14:00 | 1          | 1           | 2                 | 3            | false
    2              | K'1       |              | 2020-06-01       | 2          | 1           | 7                 | 3            | true
    3              |           | 4            | 2021-01-01       | 3          | 5           | 6                 |              | true
    4              |           | 4            | 2019-01-01       | 4          | 5           | 1                 |              | false
    [vmTierBelegungGeburt ID_Mutter="K'1"]
    GeburtID | Datum            | BelegungGeburtCode | Anz_Lebend | Anz_Tot | Ergebnis | ID_Vater
    a        | 2018-03-01       | 1                  | 1          |         |          |
    b        | 2018-05-10       | 3                  |            |         |          | S
    c        | 2018-06-01       | 2                  |            |         |          |
    d        | 2018-06-20       | 10                 |            |         |          | unknown
    e        | 2018-07-25       | 15                 |            |         | 13       |
    f        | 2019-02-01       | 16                 |            |         |          |
    g        | 2019-04-01T06:00 | 1                  | 0          | 1       |          |
    h        | 2020-06-01       | 12                 |            |         |          |
    [vmMilchkontrolle ID_vmTier="K'1"]
    Datum            | Tagesmilchmenge | Zellzahl
    2018-02-10       | 12              | 400
    2018-05-05       | 30.5            | 150.5
    2018-06-05T17:30 |                 | 151.5
    2019-05-01       | 28              | 90
  )"};
  const std::string cow = "K'1";
};

TEST_F(AnimalRecords, TheFarmsOwnAnimalGoesBeforeAnother) {
  const clsvmTier animals(openFarm());
  EXPECT_EQ(animals.LandcodeTierNrTierName(cow), "CH-120 Bella");
  EXPECT_EQ(animals.TierNr2(cow), "7");
  EXPECT_EQ(animals.LandcodeTierNr("S"), "-55");
  EXPECT_EQ(animals.Geburtsdatum("S"), Date());
  EXPECT_EQ(animals.LandcodeTierNr("nobody"), "");
  EXPECT_EQ(animals.AnfangsLaktationen("nobody"), 0);
  // Laktationsnummer 2 is the start; births a and g make it 4, though g was a stillbirth at 06:00
  // on the day asked for. h brings 5.
  EXPECT_EQ(animals.AnzahlLaktationen(cow, on("1.4.2019")), 4);
  EXPECT_EQ(animals.AnzahlLaktationen(cow, on("1.6.2020")), 5);
}

TEST_F(AnimalRecords, ArchivingGoesByRunningNumberAndTheLatestMovementByDate) {
  // Movement 2 has the higher running number and is archived, although movement 1 is later by
  // date. In group 4 the higher number is the one not archived.
  EXPECT_TRUE(clsvmTier(openFarm()).IstArchiviert(cow));
  EXPECT_FALSE(clsvmTierGruppe(openFarm()).IstArchiviert(4));
  EXPECT_EQ(clsvmTierGruppe(openFarm()).TierGruppenName(4), "Stall");
  const Journal journal(openFarm());
  EXPECT_EQ(journal.latestOfAnimal(cow)->runningNumber, 1);
  EXPECT_EQ(journal.latestOfAnimal(cow, TimeSpan::upTo(on("4.1.2021")))->runningNumber, 2);
  EXPECT_FALSE(journal.latestOfAnimal(""));
}

TEST_F(AnimalRecords, SummeringIsNoDefinitiveExitAndAPeriodHoldsItsLastDay) {
  clsvmTier animals(openFarm());
  animals.BeginDatum(on("1.1.2020"));
  animals.EndDatum(on("4.1.2021"));
  EXPECT_FALSE(animals.IstUnFruchtbar(cow));
  EXPECT_EQ(animals.AnzahlDefinitiveAusgaenge(), 1);
  // Movement 1 happened at 14:00 on this day, so it is found only if the end date covers the whole
  // day.
  animals.EndDatum(on("5.1.2021"));
  EXPECT_TRUE(animals.IstUnFruchtbar(cow));
  EXPECT_EQ(animals.AnzahlDefinitiveAusgaenge(), 2);
}

TEST_F(AnimalRecords, BreedingEventsKeepTheirBounds) {
  const clsvmTierBelegungGeburt events(openFarm());
  EXPECT_EQ(events.LetzteGeburt(cow, on("1.4.2019")), on("1.4.2019 06:00"));
  EXPECT_EQ(events.NaechsteGeburtNachStichdatum(cow, on("1.4.2019")), on("1.6.2020"));
  // The day itself is left out here, so a is not found. An empty date lifts the limit.
  EXPECT_EQ(events.LetzteLebendeGeburt(cow, on("1.3.2018")), Date());
  EXPECT_EQ(events.LetzteLebendeGeburt(cow, Date()), on("1.3.2018"));
  EXPECT_EQ(events.LetzteTotGeburt(cow, on("2.4.2019")), on("1.4.2019 06:00"));
  EXPECT_EQ(events.LetzteBrunst(cow, on("1.1.2025"), Date()), on("1.6.2018"));
  EXPECT_EQ(events.NaechstesTrockenstellen(cow, on("1.1.2018"), Date()), Date());
  // Looking back from d on 20.6. finds b. BesamungsNr includes both ends, b and d, but not event c
  // between them.
  EXPECT_EQ(events.VorherigeBelegung(cow, on("1.3.2018"), on("20.6.2018")), on("10.5.2018"));
  EXPECT_EQ(events.BesamungsNr(cow, on("10.5.2018"), on("20.6.2018")), 2);

  EXPECT_EQ(events.TraechtigkeitsuntersuchungNachBelegung(cow, on("10.5.2018")),
            Date());  // she was served again first
  EXPECT_EQ(events.TraechtigkeitNachBelegung(cow, on("20.6.2018")), Ereignis::Traechtig);
  EXPECT_EQ(events.Traechtigkeit(cow, on("25.7.2018")), 0);

  // From a to g is 396 days and from g to h 427; the mean of 411.5 is rounded. At the end of 2018
  // there is one birth and so no interval.
  EXPECT_EQ(events.DurchschnittZwischenkalbealterVorStichdatum(cow, on("31.12.2020")), 412);  // 823 / 2
  EXPECT_EQ(events.DurchschnittZwischenkalbealterVorStichdatum(cow, on("31.12.2018")), 0);
  // Calendar months are counted, not completed ones: December 2015 to March 2018 is 27, though
  // only 26 are full.
  EXPECT_EQ(events.ErstkalbealterMonate(cow, on("31.12.2015"), 0), 27);
  EXPECT_EQ(events.ErstkalbealterMonate(cow, on("31.12.2015"), 2), 0);
}

TEST_F(AnimalRecords, MilkWeighingsKeepTheirBounds) {
  const clsvmMilchkontrolle milk(openFarm());
  EXPECT_EQ(milk.MilchmengeAmStichdatum(cow, on("5.5.2018")), 30.5);
  // The weighing at 17:30 belongs to this day and is the last, so its empty amount gives 0, not
  // the earlier 30.5.
  EXPECT_EQ(milk.LetzteMilchmengeVorOderGleichStichdatum(cow, on("5.6.2018")), 0);
  EXPECT_EQ(milk.ErstesMilchmengeNachStichdatum(cow, on("5.6.2018")), 28);
  // Halves go to the even number: 150.5 becomes 150 and 151.5 becomes 152. The maximum leaves out
  // the 400 of the day given.
  EXPECT_EQ(milk.LetzteZellzahlVorOderGleichStichdatum(cow, on("5.5.2018")), 150);
  EXPECT_EQ(milk.MaxZellzahlNachStichdatum(cow, on("10.2.2018")), 152);
  EXPECT_EQ(milk.LetztesWaegungsDatumVorStichdatum(cow, on("5.6.2018 17:30")), on("5.5.2018"));
  EXPECT_EQ(milk.ErstesWaegungsDatumGleichOderNachStichdatum(cow, on("5.5.2018")), on("5.5.2018"));
  EXPECT_EQ(milk.ErstesWaegungsDatumNachStichdatum(cow, on("5.6.2018 17:30")), on("1.5.2019"));
  // Lactation 2 ends with birth a on 1.3.2018. Lactation 5 begins with h on 1.6.2020, after the
  // last weighing, so its date is empty.
  EXPECT_EQ(milk.LetztesWaegungsDatumDerLaktation(cow, 2), on("10.2.2018"));
  EXPECT_EQ(milk.LetztesWaegungsDatumDerLaktation(cow, 5), Date());
}

}  // namespace
}  // namespace vmreport
