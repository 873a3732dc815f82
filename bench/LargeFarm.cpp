/*
 * Makes a bigger farm out of the sample by copying its folder and then adding the rows of the
 * growing tables again, once per further copy. Keys and names get the number of their copy, so
 * that the rows of one copy refer to each other and not to the original. All changes go to the new
 * folder; the sample is only read.
 */
#include "LargeFarm.h"

#include <set>
#include <string>

#include "host/Databases.h"
#include "host/Project.h"
#include "host/Sample.h"
#include "platform/Recordset.h"

namespace vmreport {
namespace {

const char* const growingTables[] = {"vmGEParzelle",
                                     "vmGEParzelleKultur",
                                     "vmGEParzelleVorkultur",
                                     "vmGEParzelleOekofläche",
                                     "vmBodenprobe",
                                     "vmGEParzelle_vmGrundstueck",
                                     "vmGrundstueck",
                                     "vmGrundstueckAbtretung",
                                     "vmHofduengerVerteilung",
                                     "vmVergaerungsprodukteVerteilung",
                                     "vmVerteilungDuengemittel",
                                     "vmVerteilungDuengemittelData",
                                     "vmMassnahme",
                                     "vmMassnahmeDetail",
                                     "vmProduktBetriebInventar",
                                     "vmTier",
                                     "vmTierExtern",
                                     "vmTierGruppe",
                                     "vmTierBewegung",
                                     "vmTierBelegungGeburt",
                                     "vmTierBehandlung",
                                     "vmMilchkontrolle"};

/// The keys and names of what is copied.
const std::set<std::string> ownTexts = {"Bezeichnung",
                                        "vmParzelleID",
                                        "VorjahresParzelleID",
                                        "vmGEParzelleKulturID",
                                        "VorjahresParzelleKulturID",
                                        "ParzelleKulturID",
                                        "VorkulturID",
                                        "ZusatzID",
                                        "ID",
                                        "ID_vmGrundstueck",
                                        "vmVerteilungDuengemittelID",
                                        "vmMassnahmeID",
                                        "TierID",
                                        "TierNr",
                                        "ID_vmTier",
                                        "ID_Mutter",
                                        "ID_Vater",
                                        "ID_MutterGenetisch",
                                        "TierBewegungID",
                                        "GeburtID",
                                        "ID_Geburt",
                                        "MultiDataID"};

// Gives a column's value in the copy of that number. In copy 3 the text key "A7" becomes "A7 3"
// wherever a listed column holds it, which keeps references within the copy intact. Group 7
// becomes 7 + 3 * 100 = 307, so groups stay apart as long as their numbers are below 100. Blanks
// stay blank, so a missing reference does not turn into one, and other values are taken over as
// they are.
Value valueInCopy(const std::string& column, const Value& value, int copy) {
  constexpr int groupsOfAFarm = 100;
  if (isBlank(value)) return value;
  if (column == "TierGruppeNr" && toLong(value) > 0) return toLong(value) + copy * groupsOfAFarm;
  return value.isText() && ownTexts.contains(column) ? toText(value) + " " + std::to_string(copy) : value;
}

// The rows already there count as the first copy, so the numbers begin at 2: with times = 10 nine
// copies are added, with times = 1 none.
void enlarge(Connection& farm, const std::string& table, int times) {
  Recordset rows(farm, "SELECT * FROM " + table), target = Recordset::table(farm, table);
  for (int copy = 2; copy <= times; ++copy) {
    for (const Recordset& row : rows) {
      target.AddNew();
      for (const Column& column : rows.columns())
        target[column.name] = valueInCopy(column.name, row[column.name], copy);
      target.Update();
    }
  }
}

}  // namespace

std::filesystem::path largeFarm(int times) {
  const std::filesystem::path sample = sampleDatabases(projectFolder());
  const std::filesystem::path folder = sample.string() + "-" + std::to_string(times);
  // A folder left by an earlier run has to go first, since copy() fails on files that exist.
  std::filesystem::remove_all(folder);
  std::filesystem::copy(sample, folder);
  Connection farm;
  farm.Open(folder / "farm.db");
  // One transaction spans the inserts of all tables. It is declared after the connection and
  // therefore ends before the connection does.
  const Connection::Transaction transaction(farm);
  emptyScratchTables(farm);
  for (const char* table : growingTables) enlarge(farm, table, times);
  return folder;
}

}  // namespace vmreport
