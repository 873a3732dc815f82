#include <gtest/gtest.h>

#include <fstream>
#include <map>
#include <numeric>
#include <random>
#include <utility>

#include "animals/movements/HerdBalance.h"
#include "animals/movements/clsTierBerechnung.h"
#include "host/DataFile.h"
#include "host/Project.h"
#include "support/OpenedFarm.h"
#include "support/TempFolder.h"

namespace vmreport {
namespace {

using movements::BalanceRow;

const Period firstQuarter{makeDate(2026, 1, 1), makeDate(2026, 3, 31)};

/// A farm with the codes and rules of the report baselines.
struct Stable : OpenedFarm {
  explicit Stable(std::string_view rows = {}) : OpenedFarm(rows) {
    add(DataFile::read(projectFolder() / "tests/reports/animals/herd/codes.txt"));
  }

  static clsTierBerechnung calculation(const Period& period) {
    clsTierBerechnung calculation(openFarm());
    calculation.PeriodeBeginn(period.first);
    calculation.PeriodeEnde(period.last);
    return calculation;
  }

  /// A line for each segment, with the values of these columns.
  static std::string segments(std::initializer_list<const char*> columns) {
    clsTierBerechnung quarter = calculation(firstQuarter);
    quarter.Berechnen();
    std::string text;
    for (const Recordset& row : quarter.CloneRSZwischenresultat()) {
      for (const char* column : columns)
        text +=
            (row[column].kind() == Kind::Boolean ? toText(row.flag(column) ? 1 : 0) : row.text(column)) + " ";
      text.back() = '\n';
    }
    return text;
  }

  User farmer;
};

TEST(Movements, ASowChangesWithFarrowingAndWeaningAndIsNotCountedWhileSold) {
  const Stable stable(R"(
    [vmTier]
    TierID | Geburtsdatum | Geschlecht
    S      | 2025-01-01   | 2
    [vmTierBelegungGeburt BelegungGeburtCode=1 ID_Mutter=S]
    Datum
    2026-01-11
    2026-03-31
    [vmTierBewegung ID_vmTier=S Tierkategorie=200]
    TierBewegungID | Datum      | AnzEingänge | AnzAusgänge | EingangAusgangArt | Wert
    1              | 2025-09-01 | 1           |             | 2                 | 500
    2              | 2026-02-18 |             | 1           | 1                 | 600
    3              | 2026-03-01 | 1           |             | 2                 | 700)");
  EXPECT_EQ(stable.segments({"Sequenznummer", "Unterkategorie", "AnzahlTage", "BewegungTyp",
                             "EingangAusgangArt", "Betrag"}),
            "1 414 10 11 9002 0\n"
            "2 400 28 11 9002 0\n"
            "3 410 10 11 9002 0\n"
            "4 410 0 2 1 600\n"
            "5 410 30 1 2 700\n"
            "6 400 1 11 9002 0\n");
}

TEST(Movements, PigletsOfAGroupPassThroughTheCategoryOfTheirDam) {
  const Stable stable(R"(
    [vmTierGruppe]
    TierGruppeNr
    7
    [vmTier]
    TierID | Geburtsdatum
    S      | 2025-01-01
    [vmTierBelegungGeburt]
    GeburtID | ID_Mutter | BelegungGeburtCode | Datum
    W        | S         | 1                  | 2026-03-22
    [vmTierBewegung]
    TierBewegungID | ID_vmTier | TierGruppeNr | Tierkategorie | Datum      | AnzEingänge | EingangAusgangArt | Gewicht | ID_Geburt
    1              | S         |              | 200           | 2026-03-22 | 1           | 2                 |         |
    2              |           | 7            | 210           | 2026-03-22 | 10          | 1                 | 15      | W)");
  EXPECT_EQ(stable.segments({"Einzeltiererfassung", "TierGruppeNr", "Unterkategorie", "AnzahlTiere",
                             "AnzahlTage", "BewegungTyp", "EingangAusgangArt", "TopfBestand"}),
            "1 0 400 1 10 1 2 1\n"
            "1 0 414 10 0 1 1 10\n"
            "1 0 414 10 0 2 99 0\n"
            "0 7 420 10 10 1 99 10\n");
}

TEST(Movements, AnimalsThatAreAwayRunOnPastAnInventory) {
  const Stable stable(R"(
    [vmTierGruppe]
    TierGruppeNr
    7
    [vmTierBewegung TierGruppeNr=7 Tierkategorie=210]
    TierBewegungID | Datum      | AnzEingänge | AnzAusgänge | Inventar | EingangAusgangArt | Gewicht
    1              | 2026-01-01 | 40000       |             |          | 2                 | 2400000
    2              | 2026-01-11 |             | 3           |          | 7                 | 210
    3              | 2026-01-31 |             |             | 39997    | 98                | 3600000)");
  EXPECT_EQ(stable.segments(
                {"EinAusTopf", "AnzahlTiere", "AnzahlTage", "TopfNachWägung", "Topf1Saldo0", "Topf2Saldo0"}),
            "1 40000 30 0 1 1\n"
            "2 -3 -20 0 1 0\n"
            "2 -3 -60 1 1 0\n"
            "1 39997 60 0 0 0\n");
}

// The two limits that the README names. Group 7 had 10 x 90 - 3 x 10 = 870 days on the farm, but the three
// that came back run on past both inventories, and the first inventory past the second: 3 x 60 + 10 x 31
// more. Group 8 had 10 x 30 + 15 x 60 = 1200, but the five that came before the count run on beside it: 5 x
// 60 more.
TEST(Movements, AGroupMissesInventoriesAfterAStayAwayAndOnTheDayOfAMovement) {
  const Stable stable(R"(
    [vmTierGruppe]
    TierGruppeNr
    7
    8
    [vmTierBewegung Tierkategorie=210 Gewicht=900]
    TierBewegungID | Laufnummer | TierGruppeNr | Datum      | AnzEingänge | AnzAusgänge | Inventar | EingangAusgangArt
    1              | 1          | 7            | 2026-01-01 | 10          |             |          | 2
    2              | 2          | 7            | 2026-01-11 |             | 3           |          | 7
    3              | 3          | 7            | 2026-01-21 | 3           |             |          | 6
    4              | 4          | 7            | 2026-01-31 |             |             | 10       | 98
    5              | 5          | 7            | 2026-03-01 |             |             | 10       | 98
    6              | 6          | 8            | 2026-01-01 | 10          |             |          | 2
    7              | 7          | 8            | 2026-01-31 | 5           |             |          | 2
    8              | 8          | 8            | 2026-01-31 |             |             | 15       | 98)");
  clsTierBerechnung quarter = stable.calculation(firstQuarter);
  quarter.Berechnen();
  std::map<int, double> days;
  for (const BalanceRow& row : herdBalance(quarter.segments(), firstQuarter, 2026, true))
    days[row.group] += row.animalDays.orZero();
  EXPECT_EQ(days, (std::map<int, double>{{7, 870 + 490}, {8, 1200 + 300}}));
}

TEST(Movements, AnAnimalIsClassifiedWithoutItsMovements) {
  Stable stable(
      "[vmTierBelegungGeburt]\n ID_Mutter | BelegungGeburtCode | Datum\n cow | 1 | 2026-01-01\n heifer | 1 | 2026-01-02");
  const struct {
    const char* animal;
    int category, sex, age, subcategory;
  } cases[] = {{"calf", 10, 2, 0, 50},     {"calf", 10, 2, 160, 50},   {"calf", 10, 2, 161, 30},
               {"heifer", 10, 2, 800, 30}, {"cow", 10, 2, 800, 15},    {"boar", 200, 1, 240, 412},
               {"boar", 200, 1, 239, 414}, {"gilt", 200, 2, 240, 414}, {"calf", 10, 2, -1, 0},
               {"goat", 80, 2, 400, 0}};
  clsTierBerechnung calculation = stable.calculation(firstQuarter);
  for (const auto& c : cases)
    EXPECT_EQ(calculation.GetUnterkategorie905(c.animal, c.category, c.sex, c.age, 0), c.subcategory)
        << c.animal << " " << c.age;
  ASSERT_EQ(stable.farmer.messages.size(), 2);
  EXPECT_EQ(stable.farmer.messages[1].text, "TIERKATEGORIE 80 NICHT GEFUNDEN");
}

TEST(Movements, ANegativeStockIsCoveredByTheOlderClassesFirst) {
  const OpenedFarm farm(
      "[vmTierUnterkategorie905Zuordnung Zuordnung=true GueltigAbJahr905=1990 GueltigBisJahr905=2099]\n"
      "Elementcode905 | abAlter\n 1 | 0\n 2 | 100\n 2 | 150\n 3 | 200");
  using Stocks = std::vector<int>;  // of the sub-categories 1 to 4, of which the last has no rule
  const std::pair<Stocks, Stocks> cases[] = {{{4, -3, 5}, {4, 0, 2}},
                                             {{4, -7, 5}, {2, 0, 0}},
                                             {{2, -7, 0, 9}, {0, -5, 0, 9}},
                                             {{10, -3, -4, -1}, {3, 0, 0, -1}},
                                             {{-5, 3}, {-2, 0}}};
  for (const auto& [before, after] : cases) {
    std::vector<BalanceRow> rows(before.size());
    for (std::size_t i = 0; i < rows.size(); ++i) {
      rows[i].subcategory.code = i + 1;
      rows[i].closing += before[i];
    }
    AusgleichenNegativeBestaende(rows, movements::Rules(openFarm()), 2026);
    Stocks found;
    for (const BalanceRow& row : rows) found.push_back(row.closing.orZero());
    EXPECT_EQ(found, after);
  }
}

TEST(Movements, ARunTellsItsProgressAndLeavesItsSegmentsForDebugging) {
  Stable stable(R"(
    [vmTier]
    TierID | Laktationsnummer
    A      | 1
    [vmTierBewegung]
    TierBewegungID | ID_vmTier | Tierkategorie | Datum      | AnzEingänge | EingangAusgangArt
    1              | A         | 10            | 2026-01-01 | 1           | 2)");
  const TempFolder folder;
  stable.save(folder.path);
  gVelmoraDB = std::make_shared<Connection>();
  gVelmoraDB->Open(folder.path / "farm.db");
  const auto dump = folder.path / "TierregisterBerechnung.xml";

  clsTierBerechnung calculation = stable.calculation(firstQuarter);
  std::string events;
  calculation.BerechnungStart = [&](int units) { events += "of " + toText(units); };
  calculation.BerechnungFortschritt = [&](int unit) { events += ": " + toText(unit); };
  calculation.BerechnungEnde = [&] { events += "."; };
  calculation.Berechnen();
  EXPECT_EQ(events, "of 1: 1.");
  EXPECT_FALSE(std::filesystem::exists(dump));

  calculation.DebugSchalter(true);
  calculation.Berechnen();
  std::ifstream file(dump);
  EXPECT_NE(std::string(std::istreambuf_iterator<char>(file), {}).find("AnzahlTage=\"90\""),
            std::string::npos);
}

/// Writes the journal of a farm that makes no mistakes, and keeps its own count of the animals on each day.
class RandomJournal {
 public:
  static constexpr int days = 400;
  static Date day(int number) { return plusDays(makeDate(2025, 9, 1), number); }

  /// For each sub-category of single animals, and each group: the heads on the farm when a day has ended.
  std::map<int, std::vector<int>> heads;

  RandomJournal(Connection& farm, std::mt19937& random) : farm_(farm), random_(random) {
    for (int animal = 0; animal < 12; ++animal) addAnimal("T" + toText(animal));
    for (int group = 1; group <= 4; ++group) addGroup(group, group % 2 == 0);
  }

 private:
  struct Stay {
    int start, end;  // its kinds
  };
  static constexpr Stay summering{Ausgangsart::Soemmerung, Eingangsart::AusSoemmerung};
  static constexpr Stay boarding{Ausgangsart::Pension, Eingangsart::AusPension};

  int below(int limit) { return random_() % limit; }
  void count(int key, int number, int found) {
    heads[key].resize(days);
    heads[key][number] += found;
  }

  void write(const Value& animal, int group, int number, int kind, int change, int counted = 0) {
    const int all = std::abs(change) + counted;
    farm_.Execute(
        "INSERT INTO vmTierBewegung (TierBewegungID, Laufnummer, ID_vmTier, TierGruppeNr, Tierkategorie, Datum,"
        " EingangAusgangArt, AnzEingänge, AnzAusgänge, Inventar, Gewicht) VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
        std::vector<Value>{toText(lines_), lines_, animal, group, group ? 210 : 10,
                           plusDays(day(number), below(3) / 4.0), kind, std::max(change, 0),
                           std::max(-change, 0), counted, group ? all * (45 + below(10)) : 0});
    ++lines_;
  }

  void addAnimal(const std::string& id) {
    const int born = -below(300), calves = 200 + below(400);
    const bool isOwn = below(4) > 0;
    farm_.Execute("INSERT INTO vmTier (TierID, Geburtsdatum) VALUES (:id, :born)",
                  {{"id", id}, {"born", day(born)}});
    farm_.Execute(
        "INSERT INTO vmTierBelegungGeburt (ID_Mutter, BelegungGeburtCode, Datum) VALUES (:id, 1, :day)",
        {{"id", id}, {"day", day(calves)}});
    bool isHere = false;
    const Stay* away = nullptr;
    for (int number = 0; number < days; ++number) {
      const auto move = [&](int kind, int change) {
        write(id, 0, number, kind, change);
        if (change != 0) isHere = change > 0;
      };
      if (below(20) > 0) {
      } else if (away) {
        move(std::exchange(away, nullptr)->end, 1);
      } else if (!isHere) {
        move(isOwn ? Eingangsart::Zukauf : Eingangsart::FremdePension, 1);
      } else if (below(3) == 0) {
        move(Ausgangsart::Waegung, 0);
      } else if (isOwn && below(2) == 0) {
        away = below(2) ? &summering : &boarding;
        move(away->start, -1);
      } else {
        move(isOwn ? Ausgangsart::Verkauf : Ausgangsart::EndeFremdePension, -1);
      }
      count(number >= calves ? 10 : number - born < 161 ? 50 : 30, number, isHere);
    }
  }

  /// A group is either counted or sent away now and then: after animals have gone, no inventory ends a
  /// segment.
  void addGroup(int group, bool isCounted) {
    farm_.Execute("INSERT INTO vmTierGruppe (TierGruppeNr) VALUES (:herd)", {{"herd", group}});
    int here = 0, away = 0;
    for (int number = 0; number < days; ++number) {
      const auto move = [&](int kind, int change) {
        write(Null, group, number, kind, change);
        here += change;
        return change;
      };
      if (below(8) > 0) {
      } else if (here == 0 || below(3) == 0) {
        move(Eingangsart::Zukauf, 1 + below(9));
      } else if (below(2) == 0) {
        move(Ausgangsart::Verkauf, -1 - below(here));
      } else if (isCounted) {
        write(Null, group, number, Ausgangsart::Inventar, 0, here);
      } else {
        away -= away > 0 ? move(summering.end, away) : move(summering.start, -1 - below(here));
      }
      count(group, number, here);
    }
  }

  Connection& farm_;
  std::mt19937& random_;
  int lines_ = 1;
};

TEST(Movements, AnyValidJournalAgreesWithAPlainCountOfEachDay) {
  std::mt19937 random(2026);
  for (int farm = 0; farm < 4; ++farm) {
    const Stable stable;
    RandomJournal journal(*stable.farm, random);
    for (int request = 0; request < 15; ++request) {
      const int first = 1 + random() % 250, last = first + random() % (request % 3 ? 149 : 2);
      SCOPED_TRACE("farm " + toText(farm) + ", days " + toText(first) + " to " + toText(last));
      const Period period{journal.day(first), journal.day(last)};
      clsTierBerechnung calculation = stable.calculation(period);
      calculation.Berechnen();

      std::map<int, double> days, closing, balance;
      for (const BalanceRow& row : herdBalance(calculation.segments(), period, 2026, true)) {
        const int key = row.group > 0 ? row.group : row.subcategory.code;
        days[key] += row.animalDays.orZero();
        closing[key] += row.closing.orZero();
        balance[row.group] +=
            row.opening.orZero() + row.entries.orZero() - row.exits.orZero() - row.closing.orZero();
      }
      for (const auto& [key, heads] : journal.heads) {
        EXPECT_EQ(days[key], std::accumulate(&heads[first], &heads[last] + 1, 0)) << key;
        EXPECT_EQ(closing[key], heads[last]) << key;
      }
      // In a period of one day, an animal that moves on it is in the opening stock twice.
      if (first == last) balance.erase(0);
      for (const auto& [group, difference] : balance) EXPECT_EQ(difference, 0) << group;
    }
  }
}

}  // namespace
}  // namespace vmreport
