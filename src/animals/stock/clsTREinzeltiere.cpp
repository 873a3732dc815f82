/*
 * Builds two lists of individually recorded animals from their journal of movements: a capture
 * form with blank lines, returned as a recordset, and a control list written through a buffer.
 * Both walk sorted rows and rely on that sort to see where an animal or a category ends, so a
 * query and its loop have to change together. Heads supplies texts, breeds and lactation figures
 * to both and decides whether an animal is left out; ControlList adds the movements and births.
 * Both public calls run inside trap, which is where an error thrown on the way ends up.
 */
#include "animals/stock/clsTREinzeltiere.h"

#include <algorithm>
#include <cmath>
#include <tuple>

#include "animals/records/AnimalTexts.h"
#include "animals/records/Journal.h"
#include "animals/records/Lists.h"
#include "animals/records/clsvmTierBelegungGeburt.h"
#include "frame/clsDummyBuffer.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

constexpr int linesPerBlock = 7;
/// More than any herd needs: the percentage was mistyped.
constexpr double mostBlankLines = 100'000;

/// Weights, prices and births are what the farmer fills in by hand; they stay Null.
const Columns captureColumns = {
    {"Tierkategorie", Kind::Text, 50},
    {"TierNrLand", Kind::Text, 50},
    {"Tiername", Kind::Text, 50},
    {"Geschlecht", Kind::Text, 50},
    {"Rasse", Kind::Text, 50},
    {"EingangAusgangArt", Kind::Text, 50},
    {"Ausgangsgrund", Kind::Text, 50},
    {"GeburtGeschlecht", Kind::Text, 50},
    {"GeburtTierkategorie", Kind::Text, 50},
    {"GeburtTierNrLand", Kind::Text, 50},
    {"GeburtTiername", Kind::Text, 50},
    {"TierID", Kind::Text, 50},
    {"Tiergruppe", Kind::Text, 50},
    {"Gewicht", Kind::Long},
    {"Preis", Kind::Long},
    {"AnzahlLaktationen", Kind::Long},
    {"LGSGCode", Kind::Long},
    {"GeburtGewicht", Kind::Long},
    {"GeburtLebendgeborene", Kind::Long},
    {"GeburtTotgeborene", Kind::Long},
    {"TiergruppeNr", Kind::Long},
    {"Laufnummer", Kind::Long},
    {"TierkategorieNr", Kind::Long},
    {"AnzeigeKopfzeile", Kind::Long},
    {"AnzeigePensionszeile", Kind::Long},
    {"Geburtsdatum", Kind::Date},
    {"Bewegungsdatum", Kind::Date},
    {"GeburtGeburtsdatum", Kind::Date},
};

// The capture loop takes the first row it meets for an animal in a category as its latest movement
// and skips the others. That holds because the rows of one TierID stand together here with the
// latest in front.
const std::string latestFirstInEachCategory =
    Journal::animalMovements() + " ORDER BY movement.Tierkategorie, animal.TierID, " + Journal::latestFirst();

// The column becomes part of the SQL text, so it is picked from the fixed names given to
// sortOrder. TierID follows it because two animals can share a birth date or a name; without it
// their rows could mix and a section would break into pieces. Datum and Laufnummer come last and
// ascending, which makes the last row of a section its latest movement.
std::string earliestFirstInEachGroup(std::int32_t sort) {
  const std::string_view chosen = sortOrder(sort, {"Geburtsdatum", "TierNr", "Tiername"});
  const std::string column(chosen.empty() ? "Geburtsdatum" : chosen);
  return Journal::animalMovements() +
         " ORDER BY movement.Tierkategorie, Nz(movement.TierGruppeNr, 0), animal." + column +
         ", animal.TierID, movement.Datum, movement.Laufnummer";
}

// Shared by the two parts of birthsOfDam that start from a birth instead of a recorded young. It
// expects the table alias birth and the parameter :dam, and has to be defined above birthsOfDam,
// because these strings are built at run time in the order of their definition.
const std::string isBirthOfDam =
    "birth.ID_Mutter = :dam AND birth.BelegungGeburtCode = " + literal(Ereignis::Geburt) + " AND " +
    inPeriod("birth.Datum");

/// Her young that are recorded one by one, her births without any living young, and those born into a group.
const std::string birthsOfDam =
    "SELECT young.TierID, entry.Tierkategorie, entry.Gewicht, entry.Laufnummer, young.LandCode, young.TierNr,"
    " young.Tiername, young.Geschlecht, young.Geburtsdatum, birth.Anz_Tot, entry.AnzEingänge"
    " FROM (vmTier AS young INNER JOIN vmTierBewegung AS entry ON entry.ID_vmTier = young.TierID)"
    " INNER JOIN vmTierBelegungGeburt AS birth ON birth.GeburtID = entry.ID_Geburt"
    " WHERE young.ID_Mutter = :dam AND " +
    inPeriod("young.Geburtsdatum") +

    " UNION SELECT '0', 0, 0, 0, 0, '0', '0', 0, birth.Datum, birth.Anz_Tot, 0"
    " FROM vmTierBelegungGeburt AS birth WHERE birth.Anz_Tot > 0 AND Nz(birth.Anz_Lebend, 0) = 0 AND " +
    isBirthOfDam +

    " UNION SELECT '0', entry.Tierkategorie, entry.Gewicht, entry.Laufnummer, 0, '0', herd.TierGruppenText, 0,"
    " birth.Datum, birth.Anz_Tot, Nz(entry.AnzEingänge, birth.Anz_Lebend)"
    " FROM (vmTierBelegungGeburt AS birth INNER JOIN vmTierBewegung AS entry ON entry.ID_Geburt = birth.GeburtID)"
    " INNER JOIN vmTierGruppe AS herd ON herd.TierGruppeNr = entry.TierGruppeNr WHERE " +
    Journal::isRecordedInGroups("entry.Tierkategorie") + " AND " + isBirthOfDam +

    " ORDER BY Geburtsdatum, Laufnummer";

}  // namespace

/// What both lists say about an animal itself; the capture list says nothing else.
class clsTREinzeltiere::Heads {
 public:
  explicit Heads(const clsTREinzeltiere& list)
      : texts(list.farm()), list_(list), journal_(list.farm()), breeds_(list.farmOnLastDay()) {}

  AnimalTexts texts;

  // The date is tested first, so the journal is asked just for animals whose latest movement lies
  // before the period. An animal that leaves on the first day or later stays in the list, and so
  // does one whose earlier exit is not a closing one.
  bool wasGone(const std::string& animal, const Movement& latest) const {
    return latest.date < list_.firstDay() && whereabouts(animal, latest).isClosingExit();
  }
  std::string breed(const Recordset& animal) {
    return breeds_.breed(animal.whole("Rasse"), animal.whole("Tierkategorie"));
  }
  /// Abortions begin no lactation in these lists.
  std::int32_t lactations(const Recordset& animal) const {
    // The Laktationsnummer of the animal's record is a starting value: with 2 there and a count of
    // 3 up to the last day, the result is 5.
    return animal.whole("Laktationsnummer") +
           clsvmTierBelegungGeburt(list_.farm())
               .AnzahlLebendTotGeburtenStichtag(animal.text("TierID"), list_.lastDay());
  }

  void addToCaptureList(Recordset& result, const Recordset& animal, const Movement& latest) {
    result.Add({{"Tierkategorie", texts.category(latest.category)},
                {"TierkategorieNr", latest.category},
                {"TierNrLand", texts.earTag(animal)},
                {"Tiername", animal["Tiername"]},
                {"Geschlecht", texts.sex(animal.whole("Geschlecht"))},
                {"Rasse", breed(animal)},
                {"EingangAusgangArt", texts.kind(latest)},
                {"AnzahlLaktationen", lactations(animal)},
                {"AnzeigeKopfzeile", true},
                {"AnzeigePensionszeile", whereabouts(animal.text("TierID"), latest).isBoarding()},
                {"Geburtsdatum", animal["Geburtsdatum"]},
                {"Bewegungsdatum", latest.date}});
  }

  // AnzeigeKopfzeile is false here and true for an animal, which tells the two sorts of row apart.
  // The category is filled in all the same, so that a blank row belongs to the animals it follows.
  void addBlankLine(Recordset& result, std::int32_t category) {
    result.Add({{"Tierkategorie", texts.category(category)},
                {"TierkategorieNr", category},
                {"TierNrLand", ""},
                {"Tiername", ""},
                {"AnzeigeKopfzeile", false},
                {"AnzeigePensionszeile", false},
                {"Geburtsdatum", today()}});
  }

 private:
  // Fixes the last day of the period as the day of judgement, so that leaving an animal out and
  // marking it as boarding cannot rest on different days.
  Movement whereabouts(const std::string& animal, const Movement& latest) const {
    return journal_.whereabouts(animal, latest, list_.lastDay());
  }

  const clsTREinzeltiere& list_;
  const Journal journal_;
  AnimalTexts breeds_;
};

/// The control list while it is written. A line takes its place in the current row of the buffer when that
/// is free, else in the next; so movements and births pair up as they come, not by date.
class clsTREinzeltiere::ControlList {
 public:
  explicit ControlList(const clsTREinzeltiere& list) : list_(list), heads_(list) {}

  void write() {
    Recordset rows = list_.selected(earliestFirstInEachGroup(list_.sort_));
    // A second cursor runs to the end of a section before rows enters it: whether the animal is
    // listed depends on its last movement, but its head is written before the first. After the
    // inner loop, latest holds that last movement and length the number of rows that rows still
    // has to pass.
    Recordset ahead = rows.Clone();
    while (!rows.Eof()) {
      // An animal has a section in each of its categories and groups.
      int length = 0;
      Movement latest;
      for (const auto section = sectionOf(rows); !ahead.Eof() && sectionOf(ahead) == section;
           ahead.MoveNext()) {
        latest = Movement::of(ahead);
        ++length;
      }
      // A section that is left out must still be stepped over in full. Otherwise rows would fall
      // behind ahead, and the next length would be applied to the wrong animal.
      if (heads_.wasGone(rows.text("TierID"), latest)) {
        while (length-- > 0) rows.MoveNext();
      } else {
        writeSection(rows, length);
      }
    }
    // Comes after the last section; an error before that leaves through trap without saving.
    buffer_.Save();
  }

 private:
  // A change in one of these three values starts a new section with a head of its own. An animal
  // that moves from group 1 to group 2 within a category therefore gets two.
  static std::tuple<std::int32_t, std::int32_t, std::string> sectionOf(const Recordset& row) {
    return {row.whole("Tierkategorie"), row.whole("TierGruppeNr"), row.text("TierID")};
  }

  // Takes turns: one movement, then one birth. Movements before the period are not written but
  // still use up a turn. With three rows, the first of them too early, and two births, the order
  // is birth 1, movement 2, birth 2, movement 3. Births left over follow in the last loop, and
  // rows ends on the first row of the next section.
  void writeSection(Recordset& rows, int length) {
    writeHead(rows);
    readBirths(rows.text("TierID"));
    for (; length > 0; --length, rows.MoveNext()) {
      if (rows.date("Datum") >= list_.firstDay()) writeMovement(rows);
      if (!births_.Eof()) writeNextBirth();
    }
    while (!births_.Eof()) writeNextBirth();
  }

  /// Two sections of a dam that follow one another list her births once.
  void readBirths(const std::string& dam) {
    // dam_ has no value at the start, so the first animal is looked up whatever its number. When
    // the same dam comes again, births_ is already at its end, because writeSection writes it out
    // completely.
    if (dam == dam_) return;
    dam_ = dam;
    births_ = list_.rows(birthsOfDam, {{"dam", dam}, {"from", list_.firstDay()}, {"to", list_.lastDay()}});
  }

  void writeHead(const Recordset& animal) {
    buffer_.CarryField("s1", texts_.category(animal.whole("Tierkategorie")));
    buffer_.CarryField("s2", texts_.earTag(animal));
    buffer_.CarryField("s3", animal["Tiername"]);
    buffer_.CarryField("s4", texts_.sex(animal.whole("Geschlecht")));
    buffer_.CarryField("s5", heads_.breed(animal));
    buffer_.CarryField("s12", animal["TierID"]);
    buffer_.CarryField("s15", texts_.group(animal.whole("TierGruppeNr")));
    buffer_.CarryField("n3", heads_.lactations(animal));
    buffer_.CarryField("n9", animal["TierGruppeNr"]);
    buffer_.CarryField("n13", animal["Tierkategorie"]);
    buffer_.CarryField("d1", animal["Geburtsdatum"]);
  }

  void writeMovement(const Recordset& row) {
    const Movement movement = Movement::of(row);
    buffer_.WriteField("s6", texts_.kind(movement));
    buffer_.WriteField("s7", texts_.reason(movement));
    buffer_.WriteField("n1", movement.weight);
    buffer_.WriteField("n2", movement.value);
    buffer_.WriteField("n4", row.whole("LG-SG-Code"));
    buffer_.WriteField("d2", movement.date);
  }

  // The names read here are those of the first SELECT in birthsOfDam, since a UNION takes its
  // column names from there and matches the other parts by position. Moving on to the next birth
  // belongs here too: the loop in writeSection waits for Eof and would not end without it.
  void writeNextBirth() {
    buffer_.WriteField("s8", texts_.sex(births_.whole("Geschlecht")));
    buffer_.WriteField("s9", texts_.category(births_.whole("Tierkategorie")));
    buffer_.WriteField("s10", texts_.earTag(births_));
    buffer_.WriteField("s11", births_["Tiername"]);
    buffer_.WriteField("n5", births_.number("Gewicht"));
    buffer_.WriteField("n6", births_.whole("AnzEingänge"));
    buffer_.WriteField("n7", births_.whole("Anz_Tot"));
    buffer_.WriteField("n10", births_.whole("Laufnummer"));
    buffer_.WriteField("d3", births_.date("Geburtsdatum"));
    births_.MoveNext();
  }

  const clsTREinzeltiere& list_;
  Heads heads_;
  // Refers into heads_, which therefore has to stay declared above it.
  AnimalTexts& texts_ = heads_.texts;
  clsDummyBuffer buffer_;
  std::optional<std::string> dam_;
  Recordset births_;  // hers, from the next one to be written
};

// Rounds animals and wanted lines up to whole blocks and returns the difference. For 10 animals
// and 0 % one line is wanted; 11 lines need 2 blocks, which is 14 lines, so 4 are blank. The
// precision matters: 12 % of 25 wants 3 lines and gives 28 - 25 = 3, while in double precision it
// would want 4 and give 35 - 25 = 10.
std::int32_t clsTREinzeltiere::BerechnenAnzahlLeere(std::int32_t animals, std::int32_t percent) {
  // The share has single precision, as on the forms printed so far: 12 % of 25 animals are just under 3.
  const double share = static_cast<float>(percent / 100.0);
  const double wanted = std::trunc(share * animals) + 1;
  // Reached with a negative percentage: -200 % of 10 animals wants -19, which leaves no lines at
  // all. With -50 % it is -4, so 6 lines make one block, and the max at the end turns 7 - 10 into
  // 0.
  if (wanted <= -animals) return 0;
  // Tested while the number is still a double, before toLong has to fit it into an integer.
  if (wanted > mostBlankLines)
    throw Error(Error::Overflow,
                std::to_string(percent) + " % of blank lines are too many for the capture list.");
  const int lines = animals + toLong(wanted);
  const int blocks = lines / linesPerBlock + (lines % linesPerBlock != 0);
  return std::max(blocks * linesPerBlock - animals, 0);
}

std::optional<Recordset> clsTREinzeltiere::CloneRSEinzeltiereErfassungslisten() const {
  return trap([&] {
    Recordset result(captureColumns);
    Heads heads(*this);
    Recordset rows = selected(latestFirstInEachCategory);
    while (!rows.Eof()) {
      const std::int32_t category = rows.whole("Tierkategorie");
      std::int32_t animals = 0;
      // previous starts without a value in each category, so an animal with movements in two
      // categories gets a row in both. It is set before wasGone is asked; otherwise an older
      // movement of an animal just left out would be judged as if it were the latest.
      for (Value previous; !rows.Eof() && rows.whole("Tierkategorie") == category; rows.MoveNext()) {
        if (rows["TierID"].value() == previous) continue;
        previous = rows["TierID"];
        const Movement latest = Movement::of(rows);
        if (heads.wasGone(rows.text("TierID"), latest)) continue;
        ++animals;
        heads.addToCaptureList(result, rows, latest);
      }
      // A category whose animals were all left out gets no blank lines. Without this test, 0
      // animals would still want one line and so fill a block of 7.
      for (int blank = animals > 0 ? BerechnenAnzahlLeere(animals, blankPercent_) : 0; blank > 0; --blank) {
        heads.addBlankLine(result, category);
      }
    }
    return std::optional(result.Clone());
  });
}

bool clsTREinzeltiere::CloneRSEinzeltiereKontrollisten() const {
  return trap([&] {
    ControlList(*this).write();
    return true;
  });
}

}  // namespace vmreport
