#include "platform/Recordset.h"

#include <gtest/gtest.h>

#include "platform/TestDatabase.h"

namespace vmreport {
namespace {

const char* const parcels = R"(
  CREATE TABLE Parzelle (Name TEXT(50) COLLATE LANGUAGE, "Fläche" SINGLE, Offen YESNO, Ab DATETIME, Preis CURRENCY);
  INSERT INTO Parzelle VALUES ('Moos', 1.25, -1, 46000, 12.35), ('Acker', 3, 0, 46000.5, 7), ('Bühl', NULL, NULL, NULL, NULL);
)";

/// The names of the rows that a walk meets, joined by blanks.
std::string names(Recordset& rows) {
  std::string result;
  for (Recordset& row : rows) result += (result.empty() ? "" : " ") + toText(row["Name"]);
  return result;
}

}  // namespace

TEST(Recordset, ValuesComeInTheKindOfTheirColumn) {
  TestDatabase database(parcels);
  Recordset rows(database, "SELECT * FROM Parzelle WHERE Name = ?", {"Moos"});
  EXPECT_EQ(rows["Fläche"].value(), Value(1.25f));
  EXPECT_EQ(rows["FLÄCHE"].value(), Value(1.25f));
  EXPECT_EQ(rows["Offen"].value(), Value(true));
  EXPECT_EQ(rows["Ab"].value(), Value(Date{46000}));
  EXPECT_EQ(rows["Preis"].value(), Value(Currency{123500}));
  EXPECT_THROW(rows["Flaeche"], Error);
}

TEST(Recordset, ATableTakesNewAndChangedRows) {
  TestDatabase database(parcels);
  Recordset table = Recordset::table(database, "Parzelle");
  EXPECT_EQ(names(table), "Moos Acker Bühl");
  table.AddNew();
  table["Name"] = "Weid";
  table.Update();
  table["Fläche"] = "2.5";
  table.Update();
  EXPECT_EQ(database.firstValue("SELECT Fläche FROM Parzelle WHERE Name = 'Weid'"), Value(2.5f));
  EXPECT_EQ(database.firstValue("SELECT Offen FROM Parzelle WHERE Name = 'Weid'"), Value(Null));
}

TEST(Recordset, SortsByLanguageAndKeepsEqualRowsInOrder) {
  TestDatabase database(parcels);
  Recordset rows(database, "SELECT * FROM Parzelle");
  rows.Sort("Fläche DESC,  Name");
  EXPECT_EQ(names(rows), "Acker Moos Bühl");
  rows.Sort("[Name]");
  EXPECT_EQ(names(rows), "Acker Bühl Moos");
}

}  // namespace vmreport
