/*
 * Reads the farm's groupings and its workers into features of tables 100 and 220. Each step runs
 * inside Extraction::query, so an error that reaches it ends that step alone. The first step also
 * leaves the fifth grouping on the run, and therefore has to precede the steps that read it.
 */
#include "export/FarmFeatures.h"

#include "export/ExportConditions.h"
#include "platform/Text.h"

namespace vmreport {

namespace {

const std::string groupings =
    "SELECT Gruppeneinteilung1, Gruppeneinteilung2, Gruppeneinteilung3, Gruppeneinteilung4, Gruppeneinteilung5"
    " FROM vmBetrieb WHERE Rechnungsjahr = :year AND " +
    notDeleted("vmBetrieb");

/// The feature of each item of the fifth grouping; the second item has none.
constexpr std::pair<const char*, int> groupingItems[] = {{"100_0100_102950", 1},
                                                         {"100_0100_102951", 3},
                                                         {"100_0100_102952", 4},
                                                         {"100_0100_102953", 5},
                                                         {"100_0100_102954", 6}};

// The value is an SQL expression over the columns of person, which ExtractArbeitskraefte selects
// as "Wert".
struct LabourFeature {
  const char* code;
  std::string value;
  bool forEverybody = false;  ///< else only for those with a value above 0
};

// No is 2, so both answers are above 0.
std::string yesOrNo(const std::string& column) {
  return "IIF(" + column + " = TRUE, 1, 2)";
}
// 25 becomes 0.25, and a negative percentage becomes 0.
std::string percentAsShare(const std::string& column) {
  return "IIF(" + column + " > 0, " + column + " / 100, 0)";
}

// The order here is the order of the features in the files, because the table keeps them as they
// first came. Of the three shares, only that of private expenses is written when it is 0.
const LabourFeature labourFeatures[] = {
    {"220_2020_00100", "AnzahlPersonen"},
    {"220_2030_00100", yearOfBirth()},
    {"220_2050_00100", yesOrNo("LohnEhepartner"), true},
    {"220_2110_00100", "Geschlecht"},
    {"220_2120_00100", "Ausbildung"},
    {"220_2130_00100", "AusbildungHauswirtschaft"},
    {"220_2140_00100", "AusbildungNichtLandwirtschaft"},
    {"220_2170_00100", "Anstellungsverhaeltnis"},
    {"220_2180_00100", yesOrNo("LohnMitAHV"), true},
    {"220_2230_00100", percentAsShare("PrivatausgabenBL"), true},
    {"220_2505_00100", "AnzahlTageLandwBetrieb"},
    {"220_2508_00100", "DurchschnTagLandwBetrieb"},
    {"220_2515_00100", "AnzahlTageNonLandwSelbstaendig"},
    {"220_2518_00100", "DurchschnTagNonLandwSelbstaendig"},
    {"220_2525_00100", "AnzahlTageNonLandwUnselbstaendig"},
    {"220_2528_00100", "DurchschnTagNonLandwUnselbstaendig"},
    {"220_2605_00100", percentAsShare("LeistungsReduktionAlter")},
    {"220_2608_00100", percentAsShare("LeistungsReduktionAndereEinschraenkungen")},
};

}  // namespace

void ExtractGruppeneinteilung(Extraction& run) {
  run.query([&] {
    const Recordset record = run.rows(groupings);
    // Without a farm record nothing is written, and the run keeps the list it had.
    if (record.Eof()) return;
    run.sGruppeneinteilung5 = trim(record.text("Gruppeneinteilung5"));
    for (const std::string number : {"1", "2", "3", "4"}) {
      const std::string text = trim(record.text("Gruppeneinteilung" + number));
      // The text travels as the feature's info, with no value: the first grouping becomes
      // "100_0100_102001".
      if (!text.empty()) run.write("100_0100_10200" + number, Null, 0, text);
    }
    // Once the list holds anything, all five features are written, a 0 included. From
    // "4;7;2;9;1;3" they get 4, 2, 9, 1 and 3.
    if (run.sGruppeneinteilung5.empty()) return;
    for (const auto& [code, item] : groupingItems)
      run.write(code, CLngNZ(GetToken(run.sGruppeneinteilung5, item, ";")));
  });
}

void ExtractArbeitskraefte(Extraction& run) {
  run.query([&] {
    for (const auto& [code, value, forEverybody] : labourFeatures) {
      // Counting starts again for each feature, so the ordering by ID is what gives a person the
      // same index in each query.
      std::int32_t index = 0;
      for (const Recordset& person :
           run.rows("SELECT " + value + " AS Wert" + fromPersons() + " ORDER BY ID")) {
        // Counted before the test, so somebody left out still uses up a number: if the second of
        // three people has no value, the indexes are 1 and 3.
        ++index;
        if (forEverybody || person.number("Wert") > 0) run.write(code, person["Wert"], index);
      }
    }
  });
}

}  // namespace vmreport
