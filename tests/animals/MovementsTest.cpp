/*
 * Checks how a journal of movements becomes segments, spans of days with a number of heads in one
 * sub-category, and how these add up to a balance. A Calculation works on the farm that is open,
 * so a Stable, which brings the codes, has to be built before it. Most tests compare one quarter
 * with results worked out by hand. The last one lets RandomJournal write valid bookings and,
 * beside them, a plain book of each day, and compares the two over many random periods.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <fstream>
#include <map>
#include <random>
#include <utility>

#include "animals/herd/HerdBalance.h"
#include "animals/herd/clsTierBerechnung.h"
#include "host/DataFile.h"
#include "host/Project.h"
#include "support/OpenedFarm.h"
#include "support/TempFolder.h"

namespace vmreport {
namespace {

using movements::BalanceRow;

// The day counts below rest on its length: 31 + 28 + 31 = 90 days, with both ends included.
const Period firstQuarter{makeDate(2026, 1, 1), makeDate(2026, 3, 31)};

// Takes the farm that is open at its construction, and sets the period, which Berechnen needs.
struct Calculation : clsTierBerechnung {
  explicit Calculation(const Period& period) : clsTierBerechnung(openFarm()) {
    PeriodeBeginn(period.first);
    PeriodeEnde(period.last);
  }
};

/// A farm with the codes and rules of the report baselines.
struct Stable : OpenedFarm {
  // The rows of the test go in first and the shared codes are added to them, so a test writes down
  // its own animals and bookings alone.
  explicit Stable(std::string_view rows = {}) : OpenedFarm(rows) {
    add(DataFile::read(projectFolder() / "tests/reports/animals/herd/codes.txt"));
  }

  /// A line for each segment, with the values of these columns.
  static std::string segments(std::initializer_list<const char*> columns) {
    Calculation quarter(firstQuarter);
    quarter.Berechnen();
    std::string text;
    for (const Recordset& row : quarter.CloneRSZwischenresultat()) {
      // A boolean column is written as 1 or 0, so the expected lines hold plain digits.
      for (const char* column : columns)
        text +=
            (row[column].kind() == Kind::Boolean ? toText(row.flag(column) ? 1 : 0) : row.text(column)) + " ";
      // Turns the space after the last value into the line break, which takes for granted that at
      // least one column was asked for.
      text.back() = '\n';
    }
    return text;
  }

  // Keeps the messages that a calculation shows, for the tests that read them.
  User farmer;
};

TEST(Movements, ASowChangesWithFarrowingAndWeaningAndIsNotCountedWhileSold) {
  // The sow is in 414 until she farrows on 11 January, then 28 days in 400, and in 410 after
  // weaning. Her sale on 18 February is a segment of 0 days that carries the 600. The 11 days
  // until she is bought again on 1 March have no segment: 10 + 28 + 10 + 30 + 1 = 79 of the 90
  // days. The farrowing on the last day still gets a segment of one day.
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
  // The piglets are booked straight into group 7 and point to the birth W. The calculation puts a
  // stay of 0 days in front, in 414 on the side of the singly recorded animals: in with kind 1,
  // out with kind 99. Only then do they enter 420 for the 10 days from 22 March, so the detour
  // adds no animal days.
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
    2              |           | 7            | 210           | 2026-03-22 | 10          | 1                 |         | W)");
  EXPECT_EQ(stable.segments({"Einzeltiererfassung", "TierGruppeNr", "Unterkategorie", "AnzahlTiere",
                             "AnzahlTage", "BewegungTyp", "EingangAusgangArt", "TopfBestand"}),
            "1 0 400 1 10 1 2 1\n"
            "1 0 414 10 0 1 1 10\n"
            "1 0 414 10 0 2 99 0\n"
            "0 7 420 10 10 1 99 10\n");
}

TEST(Movements, ACalfPassesThroughTheCategoryThatItsDamHadLast) {
  // The dam changes from 30 to 10 within one day, where Laufnummer puts the exit before the entry.
  // The calf must therefore pass through 10, again with 0 days, before its 30 days in category 30.
  // The calving on 2 March splits the cow's quarter into 60 and 30 days.
  const Stable stable(R"(
    [vmTier]
    TierID | Geburtsdatum
    C      | 2023-01-01
    K      | 2026-03-02
    [vmTierBelegungGeburt]
    GeburtID | ID_Mutter | BelegungGeburtCode | Datum
    G        | C         | 1                  | 2026-03-02
    [vmTierBewegung]
    TierBewegungID | Laufnummer | ID_vmTier | Tierkategorie | Datum      | AnzEingänge | AnzAusgänge | EingangAusgangArt | ID_Geburt
    1              | 1          | C         | 30            | 2025-01-01 | 1           |             | 2                 |
    2              | 2          | C         | 30            | 2025-06-01 |             | 1           | 9                 |
    3              | 3          | C         | 10            | 2025-06-01 | 1           |             | 9                 |
    4              | 4          | K         | 30            | 2026-03-02 | 1           |             | 1                 | G)");
  EXPECT_EQ(stable.segments({"TierID", "Tierkategorie", "AnzahlTage"}),
            "C 10 60\nC 10 30\nK 10 0\nK 10 0\nK 30 30\n");
}

TEST(Movements, AnimalsThatAreAwayRunOnPastAnInventory) {
  // Three of 40000 leave on 11 January and don't return. Their segments have negative heads and
  // negative days: -20 up to the day before the inventory of 31 January, and -60 from then on,
  // because a count of those present doesn't end the absence. The group itself is cut at the
  // inventory into 30 and 60 days.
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

TEST(Movements, AnInventoryTakesThePlaceOfAllThatWentBeforeIt) {
  // Expected are heads times days. In the first journal 10 heads for 90 days, less 3 heads for the
  // 10 days from 11 to 20 January, make 870; the two later counts of 10 change nothing.
  const struct {
    const char* journal;
    int days;
  } cases[] = {
      // Three are away for ten days before the group is counted twice.
      {"1 | 2026-01-01 | 10 | | | 2\n 2 | 2026-01-11 | | 3 | | 7\n 3 | 2026-01-21 | 3 | | | 6\n"
       "4 | 2026-01-31 | | | 10 | 98\n 5 | 2026-03-01 | | | 10 | 98",
       10 * 90 - 3 * 10},
      // Five come before the count of their day, after it, and before it by the clock only.
      {"1 | 2026-01-01 | 10 | | | 2\n 2 | 2026-01-31 | 5 | | | 2\n 3 | 2026-01-31 | | | 15 | 98",
       10 * 30 + 15 * 60},
      {"1 | 2026-01-01 | 10 | | | 2\n 3 | 2026-01-31 | 5 | | | 2\n 2 | 2026-01-31 | | | 10 | 98",
       10 * 30 + 15 * 60},
      {"1 | 2026-01-01 | 10 | | | 2\n 3 | 2026-01-31T08:00 | 5 | | | 2\n 2 | 2026-01-31T17:00 | | | 15 | 98",
       10 * 30 + 15 * 60},
      // The day's last count holds, also among lines without running numbers.
      {" | 2026-01-01 | 10 | | | 2\n | 2026-01-01 | | | 9 | 98\n | 2026-01-01 | | | 10 | 98", 10 * 90},
      // The lines of a correction add up until a later day's count, also when they lie before the period.
      {"1 | 2026-01-01 | | | 6 | 97\n 2 | 2026-01-01 | | | 4 | 97\n 3 | 2026-01-31 | | | 9 | 98",
       10 * 30 + 9 * 60},
      {"1 | 2025-12-31 | | | 6 | 97\n 2 | 2025-12-31 | 4 | | | 2\n 3 | 2025-12-31 | | | 4 | 97", 10 * 90}};
  // In the last journal the two lines of the correction make 6 + 4 = 10, and the 4 bought between
  // them must not come on top.
  for (const auto& c : cases) {
    const Stable stable(
        "[vmTierGruppe]\n TierGruppeNr\n 7\n [vmTierBewegung TierGruppeNr=7 Tierkategorie=210 Gewicht=900]\n"
        "Laufnummer | Datum | AnzEingänge | AnzAusgänge | Inventar | EingangAusgangArt\n" +
        std::string(c.journal));
    Calculation quarter(firstQuarter);
    quarter.Berechnen();
    double days = 0;
    // The days of a group may be spread over several rows, one for each sub-category, so they are
    // added up.
    for (const BalanceRow& row : herdBalance(quarter.segments(), firstQuarter, 2026, true))
      days += row.animalDays.orZero();
    EXPECT_EQ(days, c.days) << c.journal;
  }
}

TEST(Movements, AnAnimalNeedsABirthDateOnlyForItsDaysBeforeItsFirstCalving) {
  // None of these animals has a birth date, so a calving alone can classify them. One that is
  // there before the quarter must have calved by 1 January, one that comes on 1 February by that
  // very day. A single day without a class leaves the animal out altogether, and not just for that
  // day.
  const struct {
    const char *comes, *calves;
    bool isCounted;
  } cases[] = {{"2025-06-01", "2026-01-01", true},
               {"2025-06-01", "2026-01-02", false},
               {"2026-02-01", "2026-02-01", true},
               {"2026-02-01", "2026-02-02", false}};
  for (const auto& c : cases) {
    const Stable stable(
        std::string("[vmTier]\n TierID\n A\n") +
        "[vmTierBelegungGeburt ID_Mutter=A BelegungGeburtCode=1]\n Datum\n" + c.calves +
        "\n[vmTierBewegung ID_vmTier=A Tierkategorie=10 AnzEingänge=1 EingangAusgangArt=2]\n Datum\n" +
        c.comes);
    EXPECT_EQ(stable.segments({"Unterkategorie"}), c.isCounted ? "10\n" : "") << c.comes << " " << c.calves;
  }
}

TEST(Movements, AnAnimalIsClassifiedWithoutItsMovements) {
  Stable stable(
      "[vmTier]\n TierID | Laktationsnummer\n bought | 1\n"
      "[vmTierBelegungGeburt]\n ID_Mutter | BelegungGeburtCode | Datum\n cow | 1 | 2026-01-01\n heifer | 1 | 2026-01-02");
  // The ages lie at the bounds: a calf is in 50 up to 160 days and in 30 from 161, a boar in 412
  // from 240. The cow calved on the first day of the period, which counts, and the heifer one day
  // later, which doesn't. "bought" has no calving on record, but a Laktationsnummer. A negative
  // age and a category without a rule both give 0.
  const struct {
    const char* animal;
    int category, sex, age, subcategory;
  } cases[] = {{"calf", 10, 2, 0, 50},     {"calf", 10, 2, 160, 50},   {"calf", 10, 2, 161, 30},
               {"heifer", 10, 2, 800, 30}, {"cow", 10, 2, 800, 15},    {"bought", 10, 2, 800, 15},
               {"boar", 200, 1, 240, 412}, {"boar", 200, 1, 239, 414}, {"gilt", 200, 2, 240, 414},
               {"calf", 10, 2, -1, 0},     {"goat", 80, 2, 400, 0},    {"kid", 80, 2, 40, 0}};
  Calculation calculation(firstQuarter);
  for (const auto& c : cases)
    EXPECT_EQ(calculation.GetUnterkategorie905(c.animal, c.category, c.sex, c.age, 0), c.subcategory)
        << c.animal << " " << c.age;
  // Has to stop the test when it fails, because messages[1] is read next.
  ASSERT_EQ(stable.farmer.messages.size(), 2);
  EXPECT_EQ(stable.farmer.messages[1].text, "TIERKATEGORIE 80 NICHT GEFUNDEN");
}

TEST(Movements, ANegativeStockIsCoveredByTheOlderClassesFirst) {
  // Sub-category 2 has two lines in the rules, from 100 and from 150 days, and must still take
  // part only once.
  const OpenedFarm farm(
      "[vmTierUnterkategorie905Zuordnung Zuordnung=true GueltigAbJahr905=1990 GueltigBisJahr905=2099]\n"
      "Elementcode905 | abAlter\n 1 | 0\n 2 | 100\n 2 | 150\n 3 | 200");
  using Stocks = std::vector<int>;  // of the sub-categories 1 to 4, of which the last has no rule
  // In the second case 5 of the missing 7 come from the older class 3 and then 2 from class 1,
  // which leaves {2, 0, 0}. In the third, class 4 has no rule: its 9 stay as they are, class 1
  // gives its 2, and a shortage of 5 remains.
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
  // The dump is expected beside the database, so the farm is saved into a folder of its own and
  // opened from there.
  gVelmoraDB = std::make_shared<Connection>();
  gVelmoraDB->Open(folder.path / "farm.db");
  const auto dump = folder.path / "TierregisterBerechnung.xml";

  Calculation calculation(firstQuarter);
  std::string events;
  calculation.BerechnungStart = [&](int units) { events += "of " + toText(units); };
  calculation.BerechnungFortschritt = [&](int unit) { events += ": " + toText(unit); };
  calculation.BerechnungEnde = [&] { events += "."; };
  calculation.Berechnen();
  // One animal is one unit of work: the start, one step and the end, in that order.
  EXPECT_EQ(events, "of 1: 1.");
  // Checked between the two runs, so that nothing but the switch can account for the file. The 90
  // sought in it below is the length of the quarter.
  EXPECT_FALSE(std::filesystem::exists(dump));

  calculation.DebugSchalter(true);
  calculation.Berechnen();
  std::ifstream file(dump);
  EXPECT_NE(std::string(std::istreambuf_iterator<char>(file), {}).find("AnzahlTage=\"90\""),
            std::string::npos);
}

/// Writes the journal of a farm that makes no mistakes, and keeps its own book of each day.
class RandomJournal {
 public:
  // Periods begin on day 250 at the latest and end by day 397, so the day after them is still in
  // the book.
  static constexpr int days = 400;
  static Date day(int number) { return plusDays(makeDate(2025, 9, 1), number); }

  /// The heads of an animal or a group when a day has ended, and those that moved on it.
  struct Day {
    int subcategory = 0;  ///< of an animal
    int own = 0, boarders = 0, away = 0;
    // The moves of the day, which its closing heads don't show when some come and others go.
    int boardersCome = 0, sentAway = 0;
    // From here on for groups alone: the state at the last count of the day, and the boarders that
    // came after it.
    bool isCounted = false;
    int ownAtCount = 0, boardersAtCount = 0, awayAtCount = 0, boardersSinceCount = 0;

    int here() const { return own + boarders; }
  };
  std::vector<std::vector<Day>> animals;
  std::map<int, std::vector<Day>> groups;

  // Writes the whole journal at once; afterwards only the books are read. Animals and groups draw
  // from one stream, so a draw that is added or left out changes everything after it.
  RandomJournal(Connection& farm, std::mt19937& random) : farm_(farm), random_(random) {
    for (int animal = 0; animal < 12; ++animal) addAnimal("T" + toText(animal));
    for (int group = 1; group <= 4; ++group) addGroup(group);
  }

 private:
  struct Stay {
    int start, end;  // its kinds
  };
  static constexpr Stay summering{Ausgangsart::Soemmerung, Eingangsart::AusSoemmerung};
  static constexpr Stay boarding{Ausgangsart::Pension, Eingangsart::AusPension};

  // Gives 0 to limit - 1, so limit must be above 0. The branches below make sure that there are
  // heads before they draw from them.
  int below(int limit) { return random_() % limit; }

  /// Now and then the clock moves on, and the running numbers start again below those of the earlier lines.
  /// Many lines lack a weight, and most a value.
  void write(const Value& animal, int group, int number, int kind, int change, int counted = 0) {
    // The heads that the weight and the value of the line stand for. A weighing neither moves nor
    // counts any, and still weighs one.
    const int heads = std::max(std::abs(change) + counted, 1);
    // exchange stores the new day and returns the former one, so the clock starts afresh when the
    // day changes.
    if (number != std::exchange(lastDay_, number)) hour_ = 0;
    if (below(3) == 0) ++hour_;
    // Groups 1 and 2 pass from one sub-category to the next at 50 kg; there is one for the others.
    const bool arePigs = group == 1 || group == 2;
    const int category = arePigs ? 210 : group > 0 ? 40 : 10;
    // The weight of one head, which grows by 1 in 20 days: the pigs reach 50 between day 180 and
    // day 200.
    const int weight = (arePigs ? 40 : 200) + number / 20 + below(2);
    farm_.Execute(
        "INSERT INTO vmTierBewegung (TierBewegungID, Laufnummer, ID_vmTier, TierGruppeNr, Tierkategorie, Datum,"
        " EingangAusgangArt, AnzEingänge, AnzAusgänge, Inventar, Gewicht, Wert)"
        " VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
        std::vector<Value>{toText(lines_), lines_ - 10 * hour_, animal, group, category,
                           plusDays(day(number), hour_ / 24.0), kind, std::max(change, 0),
                           std::max(-change, 0), counted, below(3) ? heads * weight : 0,
                           below(3) ? 0 : heads * (100 + below(50))});
    ++lines_;
  }

  void addAnimal(const std::string& id) {
    // An animal is up to 299 days old on day 0, so some pass the age of 161 days within the
    // journal. A calving drawn for day 400 or later is recorded too, but lies beyond the book.
    const int born = -below(300), calves = 200 + below(400);
    const bool isOwn = below(3) > 0;
    farm_.Execute("INSERT INTO vmTier (TierID, Geburtsdatum) VALUES (:id, :born)",
                  {{"id", id}, {"born", day(born)}});
    farm_.Execute(
        "INSERT INTO vmTierBelegungGeburt (ID_Mutter, BelegungGeburtCode, Datum) VALUES (:id, 1, :day)",
        {{"id", id}, {"day", day(calves)}});
    // The reference stays valid, as nothing else is added to animals while this one is written.
    std::vector<Day>& book = animals.emplace_back();
    bool isHere = false;
    const Stay* away = nullptr;
    for (int number = 0; number < days; ++number) {
      // Repeats the rules of the codes in plain form: 50 below 161 days, then 30, and 10 from the
      // day of calving on.
      Day today{.subcategory = number >= calves ? 10 : number - born < 161 ? 50 : 30};
      const auto move = [&](int kind, int change) {
        write(id, 0, number, kind, change);
        isHere = change > 0;
      };
      // On 19 days of 20 nothing is booked, but the day still gets its entry at the end of the
      // loop.
      if (below(20) > 0) {
      } else if (below(3) == 0 && number > 0) {  // wherever it is, also after its sale
        const bool isCount = below(2) == 0;
        // A count or a weighing needs an animal that has been on the farm at some time, even if it
        // is away or sold by now. Neither touches isHere, so the calculation must not take such a
        // line for an arrival.
        const bool isKnown = isHere || away || std::ranges::any_of(book, &Day::here);
        if (isKnown) write(id, 0, number, isCount ? Ausgangsart::Inventar : Ausgangsart::Waegung, 0, isCount);
      } else if (away) {
        // Forgets the stay and books the end that belongs to its start, summering or boarding.
        move(std::exchange(away, nullptr)->end, 1);
      } else if (!isHere) {
        move(isOwn ? Eingangsart::Zukauf : Eingangsart::FremdePension, 1);
        today.boardersCome = !isOwn;
      } else if (isOwn && below(2) == 0) {
        away = below(2) ? &summering : &boarding;
        move(away->start, -1);
        today.sentAway = 1;
      } else {
        // A boarder that is here and moves always ends up in this branch, since only the farm's
        // own animals are sent away.
        move(isOwn ? Ausgangsart::Verkauf : Ausgangsart::EndeFremdePension, -1);
      }
      (isOwn ? today.own : today.boarders) = isHere;
      today.away = away != nullptr;
      // A boarder that grows into a sub-category comes to it.
      if (number > 0 && isHere && book.back().boarders > 0 && book.back().subcategory != today.subcategory)
        today.boardersCome = 1;
      book.push_back(today);
    }
  }

  /// A group has up to four bookings on a day, in any order. The groups 3 and 4 have boarders.
  void addGroup(int group) {
    farm_.Execute("INSERT INTO vmTierGruppe (TierGruppeNr) VALUES (:herd)", {{"herd", group}});
    // Those away are kept by the kind of their stay, 0 for boarding and 1 for summering, because a
    // return has to match its departure.
    int own = 0, boarders = 0, away[2] = {};
    for (int number = 0; number < days; ++number) {
      Day today;
      // Books the change, applies it to the heads it was given, and returns it for the other
      // figures of the day.
      const auto move = [&](int& heads, int kind, int change) {
        write(Null, group, number, kind, change);
        heads += change;
        return change;
      };
      // One day in eight has bookings, one to four of them.
      for (int bookings = below(8) > 0 ? 0 : 1 + below(4); bookings > 0; --bookings) {
        const int here = own + boarders;
        if (group > 2 && below(3) == 0) {
          if (boarders > 0 && below(2) == 0) {
            move(boarders, Ausgangsart::EndeFremdePension, below(2) ? -boarders : -1 - below(boarders));
          } else {
            const int come = move(boarders, Eingangsart::FremdePension, 1 + below(5));
            today.boardersCome += come;
            today.boardersSinceCount += come;
          }
        } else if (here > 0 && below(3) == 0) {
          // A count in two parts is written only as the last booking of the day. Its lines add up,
          // so no other count may follow them on that day. With 10 heads and a part of 4 the lines
          // say 4 and 6.
          const int part = bookings == 1 && below(2) == 0 ? below(here) : 0;
          if (part > 0) write(Null, group, number, Ausgangsart::Korrektur, 0, part);
          write(Null, group, number, part > 0 ? Ausgangsart::Korrektur : Ausgangsart::Inventar, 0,
                here - part);
          today.isCounted = true;
          // A later count of the day overwrites these figures, and the boarders that came before
          // it are contained in it.
          today.ownAtCount = own;
          today.boardersAtCount = boarders;
          today.awayAtCount = away[0] + away[1];
          today.boardersSinceCount = 0;
        } else if (own == 0 || below(3) == 0) {
          // Also taken whenever no own heads are left, as the branches below need at least one to
          // sell or send away.
          move(own, Eingangsart::Zukauf, 1 + below(9));
        } else if (below(2) == 0) {
          move(own, Ausgangsart::Verkauf, below(2) ? -own : -1 - below(own));
        } else {
          const int where = below(2);
          const Stay& stay = where ? summering : boarding;
          if (away[where] > 0) {
            // All or some of them come home. move returns how many, and they are taken off those
            // away.
            away[where] -= move(own, stay.end, below(2) ? away[where] : 1 + below(away[where]));
          } else {
            const int go = -move(own, stay.start, -1 - below(own));
            away[where] += go;
            today.sentAway += go;
          }
        }
      }
      today.own = own;
      today.boarders = boarders;
      today.away = away[0] + away[1];
      groups[group].push_back(today);
    }
  }

  Connection& farm_;
  std::mt19937& random_;
  int lines_ = 100, lastDay_ = 0, hour_ = 0;
};

/// What there is of each animal and group as a period opens or closes.
struct Stock {
  int heads = 0, boarders = 0, ownAway = 0;
  double weight = 0, worth = 0;
};
std::map<std::string, Stock> stockOf(const movements::Segments& segments, const Period& period,
                                     bool isOpening) {
  std::map<std::string, Stock> stocks;
  for (const movements::Segment& segment : segments) {
    // Makes an entry for each unit that has a segment, also when it has no heads at this end of
    // the period.
    Stock& stock = stocks[segment.isOfAnimal ? segment.animal : toText(segment.group)];
    if (!(isOpening ? segment.isOpening : segment.covers(period.last))) continue;
    // Taken before the next line, which skips the segments that don't count on the farm.
    stock.ownAway += segment.headsAway().value_or(0);
    if (!segment.countsOnFarm()) continue;
    stock.heads += segment.heads;
    stock.boarders += segment.owner == Owner::Foreign ? segment.heads : 0;
    stock.weight += isOpening ? segment.weight : segment.closingWeight();
    stock.worth += toDouble(segment.worth);
  }
  return stocks;
}

TEST(Movements, AnyValidJournalAgreesWithAPlainBookOfEachDay) {
  // With a fixed seed the same farms and periods come back in each run, so a failure can be
  // repeated.
  std::mt19937 random(2026);
  for (int farm = 0; farm < 4; ++farm) {
    const Stable stable;
    const RandomJournal journal(*stable.farm, random);
    for (int request = 0; request < 40; ++request) {
      // first is at least 1, because the book of the day before is read as well. One period in
      // three has just one or two days; the others last up to 148.
      const int first = 1 + random() % 250, last = first + random() % (request % 3 ? 148 : 2);
      SCOPED_TRACE("farm " + toText(farm) + ", days " + toText(first) + " to " + toText(last));
      const Period period{journal.day(first), journal.day(last)};
      Calculation calculation(period);
      calculation.Berechnen();

      using Figures = std::map<std::string, std::map<int, double>>;  // of each sub-category or group
      Figures found, booked;
      std::map<int, double> balance;
      for (const BalanceRow& row : herdBalance(calculation.segments(), period, 2026, true)) {
        // The groups 1 to 4 can't be confused with the sub-categories 10, 30 and 50 of the
        // animals, so one number serves as key. A group's sub-categories are added together,
        // because its book doesn't know them.
        const int key = row.group > 0 ? row.group : row.subcategory.code;
        found["opening"][key] += row.opening.orZero();
        found["own opening"][key] += row.ownOpening.orZero();
        found["closing"][key] += row.closing.orZero();
        found["own closing"][key] += row.ownClosing.orZero();
        found["boarders"][key] += row.boarders.orZero();
        found["sent away"][key] += row.ownSentAway.orZero();
        found["days"][key] += row.animalDays.orZero();
        found["days away"][key] += row.daysAway.orZero();
        // Opening plus entries less exits less closing must come to 0 for each group, and for the
        // single animals together under group 0.
        balance[row.group] +=
            row.opening.orZero() + row.entries.orZero() - row.exits.orZero() - row.closing.orZero();
      }
      const auto add = [&](const std::vector<RandomJournal::Day>& book, int group) {
        const auto keyOf = [&](int day) { return group > 0 ? group : book[day].subcategory; };
        const RandomJournal::Day &before = book[first - 1], &start = book[first], &end = book[last];
        const int opening = keyOf(first), closing = keyOf(last);
        // A group that is counted on the first day opens with that count, whatever was booked before it.
        const int own = start.isCounted ? start.ownAtCount : before.own;
        const int boarders = start.isCounted ? start.boardersAtCount : before.boarders;
        booked["opening"][opening] += own + boarders;
        // The own stock includes the heads that are away, after a count those that were away at
        // that moment.
        booked["own opening"][opening] += own + (start.isCounted ? start.awayAtCount : before.away);
        booked["closing"][closing] += end.here();
        booked["own closing"][closing] += end.own + end.away;
        booked["boarders"][opening] += boarders;
        // Bookings of the first day may already be contained in its count, so the sum isn't
        // expected to come out. For such a group the heads sent away aren't compared either.
        if (start.isCounted) balance.erase(group);
        if (!start.isCounted) booked["sent away"][opening] += before.away;
        for (int day = first; day <= last; ++day) {
          // With a count on the first day, the boarders that came before it are already in the
          // opening figure, and only those since are added.
          int come = book[day].boardersCome;
          if (day == first && start.isCounted) come = start.boardersSinceCount;
          if (day == first && group == 0 && before.boarders > 0)
            come = 0;  // it opens in its new sub-category
          booked["boarders"][keyOf(day)] += come;
          if (!start.isCounted) booked["sent away"][keyOf(day)] += book[day].sentAway;
          booked["days"][keyOf(day)] += book[day].here();
          booked["days away"][keyOf(day)] += book[day].away;
        }
      };
      for (const std::vector<RandomJournal::Day>& animal : journal.animals) add(animal, 0);
      for (const auto& [group, book] : journal.groups) add(book, group);
      // Goes by the booked figures: one that the calculation lacks is created here as 0 and fails
      // unless 0 was booked.
      for (auto& [figure, ofKeys] : booked) {
        for (const auto& [key, value] : ofKeys) EXPECT_EQ(found[figure][key], value) << figure << " " << key;
      }
      for (const auto& [group, difference] : balance) EXPECT_EQ(difference, 0) << group;

      // The next period opens with what this one closes with.
      const Period next{journal.day(last + 1), journal.day(last + 1 + random() % 30)};
      Calculation nextCalculation(next);
      nextCalculation.Berechnen();
      auto closing = stockOf(calculation.segments(), period, false);
      auto opening = stockOf(nextCalculation.segments(), next, true);
      // A unit that turns up only in the next opening gets an empty closing stock, so it is
      // compared too and must be empty.
      for (const auto& [unit, stock] : opening) closing.try_emplace(unit);
      for (const auto& [unit, closed] : closing) {
        // The names of the animals begin with T, which atoi turns into 0. There is no group 0, so
        // animals are never skipped below.
        const auto group = journal.groups.find(std::atoi(unit.c_str()));
        // A count on the first day of the next period takes the place of what was carried over, so
        // the two may differ.
        if (group != journal.groups.end() && group->second[last + 1].isCounted) continue;
        const Stock& opened = opening[unit];
        EXPECT_EQ(opened.heads, closed.heads) << unit;
        EXPECT_EQ(opened.boarders, closed.boarders) << unit;
        EXPECT_EQ(opened.ownAway, closed.ownAway) << unit;
        // Weight and worth are fractions that two separate runs arrive at, so they are compared
        // with room for rounding.
        EXPECT_NEAR(opened.weight, closed.weight, 0.05) << unit;
        EXPECT_NEAR(opened.worth, closed.worth, 0.05) << unit;
      }
    }
  }
}

}  // namespace
}  // namespace vmreport
