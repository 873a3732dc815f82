/*
 * Shows that the databases don't depend on this program to create or fill them. Plain SQLite
 * builds them from the schema files, inserts a small farm, and after a report was prepared reads
 * its rows and checks the files. A second test asks the schema itself which indexes on text
 * columns lack the NOCASE collation.
 */
#include <gtest/gtest.h>
#include <sqlite3.h>

#include <fstream>
#include <iterator>

#include "host/Project.h"
#include "support/TempFolder.h"
#include "vmreport.h"

namespace vmreport {
namespace {

/// A database as another program has it: made from a schema file by SQLite alone.
class PlainDatabase {
 public:
  PlainDatabase(const TempFolder& folder, const std::string& name) : path(folder.path / (name + ".db")) {
    sqlite3_open(path.c_str(), &database_);
    std::ifstream schema(projectFolder() / "schema" / (name + ".sql"));
    // One transaction around the whole schema spares SQLite a commit for each statement.
    run("BEGIN;" + std::string(std::istreambuf_iterator<char>(schema), {}) + "COMMIT");
  }
  ~PlainDatabase() { sqlite3_close(database_); }

  /// The first column of all rows, a line each.
  std::string run(const std::string& script) {
    std::string lines;
    // Without captures the lambda converts to the plain function pointer that SQLite expects, so
    // the target string travels through the void pointer. Returning anything but 0 would abort the
    // script.
    const auto addLine = [](void* text, int, char** values, char**) {
      // NULL becomes an empty line, so the number of lines still equals the number of rows.
      static_cast<std::string*>(text)->append(values[0] ? values[0] : "").append("\n");
      return 0;
    };
    // EXPECT and not ASSERT, which can't be used in a function that returns a value; after a
    // failure the lines gathered so far are returned.
    EXPECT_EQ(sqlite3_exec(database_, script.c_str(), addLine, &lines, nullptr), SQLITE_OK)
        << sqlite3_errmsg(database_);
    return lines;
  }

  const std::string path;

 private:
  sqlite3* database_ = nullptr;
};

TEST(OwnFarm, MadeAndFilledBySqliteAloneItGivesAReport) {
  const TempFolder folder;
  PlainDatabase farm(folder, "farm"), resource(folder, "resource"), shared(folder, "shared");
  resource.run(
      "INSERT INTO vmReport VALUES ('S04', 2000, 2099, 'schlagregister', 'Biodiversitaetsfoerderung')");
  // Dates are stored as days since 1899-12-30, so 2026-02-16 becomes 46069. True is -1, which
  // makes P2 a deleted parcel. The area of the first parcel names it 'p1' and must still find
  // 'P1'.
  farm.run(R"(
    INSERT INTO vmBetrieb (Rechnungsjahr, deleted, Düngungsplandatum)
      VALUES (2026, 0, julianday('2026-02-16') - julianday('1899-12-30'));
    INSERT INTO vmVariante VALUES (2026, 1, 'Ist', -1);
    INSERT INTO vmEigenschaft (Typ, Elementcode, Sprache, GueltigAbJahr, GueltigBisJahr, Text)
      VALUES (425, 4, 1, 2000, 2099, 'Streuefläche');
    INSERT INTO vmGEParzelle (vmParzelleID, Betriebsjahr, SollIst, Bezeichnung, Fläche, deleted)
      VALUES ('P1', 2026, 1, 'Ried', 2, 0), ('P2', 2026, 1, 'Verkauft', 3, -1);
    INSERT INTO vmGEParzelleOekofläche (vmParzelleID, OekoflächenTyp, Menge) VALUES ('p1', 4, 0.5), ('P2', 4, 1))");

  VMRC control;
  control.VelmoraDatenbank(farm.path);
  control.ResourcenDatenbank(resource.path);
  control.SharedDatenbank(shared.path);
  control.Sprache(1);
  control.Betriebsjahr(2026);
  // There is no user here to answer a dialog.
  control.WriteProperty("silent", true);
  Report report;
  ASSERT_TRUE(control.PrepareReport("S04", report)) << control.LastError();

  // One row is left: the deleted P2 is missing with its area of 1, and type 4 has been replaced by
  // its text from vmEigenschaft.
  EXPECT_EQ(farm.run("SELECT s1 || ', ' || s2 || ', ' || sgl2 FROM dummyReportData ORDER BY s1"),
            "Ried, Streuefläche, 0.5\n");
  for (PlainDatabase* database : {&farm, &resource, &shared}) {
    // The check also covers the order of index entries, so what the program wrote must be sorted
    // as plain SQLite sorts it.
    EXPECT_EQ(database->run("PRAGMA integrity_check"), "ok\n") << database->path;
  }
}

TEST(OwnFarm, TheSchemaHasNoOrderOfItsOwnAndIndexesNoTextsButKeys) {
  const TempFolder folder;
  for (const char* name : {"farm", "resource", "shared"}) {
    PlainDatabase database(folder, name);  // an unknown collation fails here
    // Lists indexes with a part on a TEXT column whose collation is not NOCASE; the expected
    // result is no line at all. The rowid that SQLite adds to an index has no column number in the
    // table and so drops out of the join.
    EXPECT_EQ(database.run(R"(
      SELECT i.name FROM sqlite_master AS i, pragma_index_xinfo(i.name) AS part, pragma_table_info(i.tbl_name) AS c
      WHERE i.type = 'index' AND c.cid = part.cid AND c.type LIKE 'TEXT%' AND part.coll <> 'NOCASE')"),
              "")
        << "No statement can use these indexes; see the top of schema/farm.sql";
  }
}

}  // namespace
}  // namespace vmreport
