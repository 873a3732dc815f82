/*
 * Checks recordsets, both those read from a database and those built in memory from column
 * definitions. Queries give results that can only be read, while a recordset opened on a table
 * writes its rows back. Most tests reduce a recordset to the names of its rows in walking order,
 * which shows filter, sort and added rows in one string. Clones share their rows but keep an order
 * of their own, and saving writes the visible rows as XML.
 */
#include "platform/Recordset.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "platform/TestDatabase.h"

namespace vmreport {
namespace {

// The rows hold the awkward cases: two names that differ only in case, a row that is NULL nearly
// throughout, and a text in the column of numbers.
const char* const parcels = R"(
  CREATE TABLE Parzelle (Name TEXT(5), "Fläche" SINGLE, Offen YESNO, Ab DATETIME, Preis CURRENCY, "Index" SHORT);
  INSERT INTO Parzelle VALUES
    ('Moos', 1.25, -1, 46000, 12.35, 1), ('Acker', 3, 0, 46000.5, 7, 2),
    ('Bühl', NULL, NULL, NULL, NULL, 'x'), ('acker', 3, -1, 1, 0, 12);
)";

/// The names of the rows that a walk meets.
std::string names(Recordset& rows) {
  std::string result;
  // A row without a name shows as "-" and so can't vanish from the list.
  for (Recordset& row : rows) result += (result.empty() ? "" : " ") + valueOr<std::string>(row["Name"], "-");
  return result;
}

// Needs no database. Two animals share the age 3, so a filter on it has more than one row to find.
Recordset animals() {
  Recordset rows{{"Name", Kind::Text, 10}, {"Jahre", Kind::Integer}};
  for (const auto& [name, age] : {std::pair{"Alma", 3}, {"Bella", 7}, {"Cora", 3}}) {
    rows.Add({{"Name", name}, {"Jahre", age}});
  }
  return rows;
}

std::string errorOf(const std::function<void()>& act) {
  try {
    act();
  } catch (const Error& error) {
    return error.what();
  }
  return "none";
}

}  // namespace

TEST(Recordset, ValuesComeInTheKindOfTheirColumn) {
  TestDatabase database(parcels);
  Recordset rows(database, "SELECT * FROM Parzelle");
  EXPECT_EQ(rows["Fläche"].value(), Value(1.25f));
  EXPECT_EQ(rows["FLÄCHE"].value(), Value(1.25f));
  EXPECT_EQ(rows["Offen"].value(), Value(true));
  EXPECT_EQ(rows["Ab"].value(), Value(Date{46000}));
  // Currency counts ten-thousandths: 12.35 is 123500.
  EXPECT_EQ(rows["Preis"].value(), Value(Currency{123500}));
  // Columns count from 0, but the rows of AbsolutePosition from 1, so position 3 below is Bühl.
  EXPECT_EQ(rows[5].value(), Value(std::int16_t{1}));
  EXPECT_EQ(rows.columns()[0].size, 5);
  rows.AbsolutePosition(3);
  EXPECT_EQ(rows["Index"].value(), Value("x")) << "a text in a column of numbers is what it is";
  EXPECT_EQ(errorOf([&] { rows["Flaeche"]; }),
            "There is no column \"Flaeche\", only Name, Fläche, Offen, Ab, Preis, Index");
  EXPECT_NE(errorOf([&] { rows["Name"] = "Weid"; }), "none") << "a result can't be written";
}

TEST(Recordset, RowsAreWrittenAndStayCurrent) {
  TestDatabase database(parcels);
  Recordset table = Recordset::table(database, "Parzelle");
  // The new row is pending until Update, AddNew or a similar step saves it, and CancelUpdate drops
  // it.
  table.AddNew();
  table["Name"] = "Langer Name";
  table["Fläche"] = "2.5";
  EXPECT_EQ(table["Fläche"].value(), Value(2.5f)) << "a pending row can be read";
  table.Update();
  // The number is converted to the column's kind with halves going to the even neighbour, so 2 is
  // saved.
  table["Index"] = 2.5;
  table.AddNew();  // saves the change
  table["Name"] = "dropped";
  table.CancelUpdate();
  EXPECT_EQ(table["Name"].value(), Value("Langer Name")) << "the row before is current again";

  // A second query reads what really reached the database, not what the first recordset remembers.
  Recordset saved(database, "SELECT * FROM Parzelle WHERE Fläche = 2.5");
  EXPECT_EQ(saved.RecordCount(), 1);
  EXPECT_EQ(saved["Name"].value(), Value("Langer Name")) << "longer than the column, and whole";
  EXPECT_EQ(saved["Index"].value(), Value(std::int16_t{2}));
  EXPECT_EQ(saved["Offen"].value(), Value(Null)) << "never written";
  EXPECT_EQ(names(table), "Moos Acker Bühl acker Langer Name");
}

TEST(Recordset, ARowThatCannotBeSavedCostsNoOther) {
  TestDatabase database("CREATE TABLE Tier (Name TEXT(50) UNIQUE, Jahre SHORT)");
  Recordset table = Recordset::table(database, "Tier");
  table.Add({{"Name", "Alma"}});
  // A refused row must not stay pending, or the next Add would try to save it again. This one
  // breaks the UNIQUE rule, and the next has an age beyond the 32767 that a SHORT can hold.
  EXPECT_THROW(table.Add({{"Name", "Alma"}}), Error);
  EXPECT_THROW(table.Add({{"Name", "Bella"}, {"Jahre", 40000}}), Error);
  table.Add({{"Name", "Cora"}});
  EXPECT_EQ(names(table), "Alma Cora");
}

TEST(Recordset, TheEndHasNoRow) {
  Recordset rows = animals();
  rows.MoveLast();
  EXPECT_EQ(rows["Name"].value(), Value("Cora"));
  rows.MoveNext();
  EXPECT_TRUE(rows.Eof());
  EXPECT_EQ(errorOf([&] { rows["Name"].value(); }), "There is no current row to read \"Name\" from");
  EXPECT_NE(errorOf([&] { rows["Name"] = "Dora"; }), "none");
  // From the end, one step back leads to the last row again.
  rows.MovePrevious();
  EXPECT_EQ(rows.AbsolutePosition(), 3);
  // With columns but no rows, a recordset stands at its end from the start.
  const Recordset empty{{"Name"}};
  EXPECT_TRUE(empty.Eof());
}

TEST(Recordset, ClonesShareTheirRowsBothWays) {
  Recordset clone;
  EXPECT_EQ(clone.State(), Connection::Closed);
  {
    Recordset rows = animals();
    rows.MoveLast();
    clone = rows.Clone();
    // Sorts the clone alone; the recordset it came from keeps the order of adding.
    clone.Sort("Name DESC");
    rows["Name"] = "Zora";
    rows.Add({{"Name", "Dora"}});
    // The clone sees the changed name and the added row, each at its place in its own order: Cora,
    // now Zora, leads.
    EXPECT_EQ(names(clone), "Zora Dora Bella Alma");
    clone.Add({{"Name", "Emma"}});
    EXPECT_EQ(names(rows), "Alma Bella Zora Dora Emma");
  }
  // The rows live on in the clone after the recordset that made them is gone.
  EXPECT_EQ(names(clone), "Zora Emma Dora Bella Alma");
}

TEST(Recordset, AWalkMeetsTheRowsOfItsStartOnce) {
  Recordset rows = animals();
  Recordset clone = rows.Clone();
  // The walk is fixed to the three rows present at its start. Each adds two more, which makes 3 +
  // 6 = 9; a walk that also met the new rows would never end.
  for (Recordset& row : rows) {
    clone.Add({{"Name", "calf"}});
    row.Add({{"Name", "calf"}});
  }
  EXPECT_EQ(rows.RecordCount(), 9);

  rows.Filter("Jahre = 3");
  int changed = 0;
  for (Recordset& row : rows) {
    // The change takes the row out of the filter in the middle of the walk, which must still reach
    // the second match. The calves have no age and don't fit.
    row["Jahre"] = 4;
    ++changed;
  }
  EXPECT_EQ(changed, 2);
  rows.MoveFirst();
  EXPECT_TRUE(rows.Eof()) << "no row fits any more";
}

TEST(Recordset, Filters) {
  TestDatabase database(parcels);
  Recordset rows(database, "SELECT * FROM Parzelle");
  // An empty criterion shows all rows. Names compare without regard to case, and true equals -1. A
  // NULL field fits only a comparison with NULL, so "Fläche <> 3" leaves out Bühl. Comparing a
  // text with a number finds nothing and is no error.
  const std::pair<const char*, const char*> cases[] = {
      {"", "Moos Acker Bühl acker"},
      {"Fläche = NULL", "Bühl"},
      {"Fläche <> NULL and Offen=TRUE", "Moos acker"},
      {"Offen = -1", "Moos acker"},
      {"Offen = FALSE", "Acker"},
      {"Name = 'ACKER' AND Fläche >= 3", "Acker acker"},
      {"[Index] = 12", "acker"},
      {"Index = 1 OR Index = 2 AND Name <> 'Acker'", "Moos"},
      {"Fläche <> 3", "Moos"},
      {"Fläche > -1.5 AND Ab < #01/01/2000#", "acker"},
      {"Name = 5", ""},
  };
  for (const auto& [criterion, expected] : cases) {
    rows.Filter(criterion);
    EXPECT_EQ(names(rows), expected) << criterion;
  }
  // The value travels apart from the criterion, so its apostrophe can't end a quoted text.
  rows.Filter("Name = :name", {{"name", "O'Brien"}});
  EXPECT_EQ(rows.RecordCount(), 0);
  // A criterion that can't be understood throws at once instead of showing no rows. Among these
  // are a text without quotes and two conditions without a joining word.
  for (const char* wrong : {"Name", "Name =", "Name = Acker", "= 5", "Name = 'a' Index = 5", "Größe = 5"}) {
    EXPECT_THROW(rows.Filter(wrong), Error) << wrong;
  }
}

TEST(Recordset, SortsByLanguageAndKeepsEqualRowsInOrder) {
  TestDatabase database(parcels);
  Recordset rows(database, "SELECT * FROM Parzelle");
  // Rows that compare equal keep their stored order, as Acker and acker do by name. NULL comes
  // first when rising and last when falling, and true, being -1, comes before false. An empty sort
  // brings the stored order back.
  const std::pair<const char*, const char*> cases[] = {
      {"Name", "Acker acker Bühl Moos"},
      {"[Fläche]  DESC,  Offen ASC", "acker Acker Moos Bühl"},
      {"Offen", "Bühl Moos acker Acker"},
      {"", "Moos Acker Bühl acker"},
  };
  for (const auto& [fields, expected] : cases) {
    rows.Sort(fields);
    EXPECT_EQ(names(rows), expected) << fields;
  }
  rows.Sort("Name");
  rows.Filter("Offen = TRUE");
  rows.Filter("");
  EXPECT_EQ(names(rows), "Acker acker Bühl Moos") << "a filter leaves the order in force";
}

TEST(Recordset, SavesItsVisibleRowsAsXml) {
  Recordset rows{{"Name", Kind::Text, 10}, {"Ab", Kind::Date}, {"Offen", Kind::Boolean}};
  rows.Add({{"Name", "Alma"}});
  rows.Add({{"Name", "<Dora & \"Emma\">"}, {"Ab", Date{46086.25}}, {"Offen", true}});
  // Hides Alma, whose Offen was never set, so the file must hold Dora alone.
  rows.Filter("Offen = TRUE");
  const std::string path = testing::TempDir() + "rows.xml";
  rows.Save(path);
  std::ifstream file(path);
  // The whole file is compared as text, so blanks, line ends and the order of attributes count. In
  // values <, & and quotes become numeric references while > stays, and the day fraction .25
  // becomes 06:00:00.
  EXPECT_EQ(std::string(std::istreambuf_iterator<char>(file), {}),
            R"(<xml xmlns:s="uuid:BDC6E3F0-6DA3-11d1-A2A3-00AA00C14882"
     xmlns:dt="uuid:C2F41010-65B3-11d1-A29F-00AA00C14882"
     xmlns:rs="urn:schemas-microsoft-com:rowset" xmlns:z="#RowsetSchema">
<s:Schema id="RowsetSchema">
  <s:ElementType name="row" content="eltOnly">
    <s:AttributeType name="Name" rs:number="1" rs:nullable="true"><s:datatype dt:type="string" dt:maxLength="10"/></s:AttributeType>
    <s:AttributeType name="Ab" rs:number="2" rs:nullable="true"><s:datatype dt:type="dateTime"/></s:AttributeType>
    <s:AttributeType name="Offen" rs:number="3" rs:nullable="true"><s:datatype dt:type="boolean"/></s:AttributeType>
    <s:extends type="rs:rowbase"/>
  </s:ElementType>
</s:Schema>
<rs:data>
  <z:row Name="&#60;Dora &#38; &#34;Emma&#34;>" Ab="2026-03-05T06:00:00" Offen="True"/>
</rs:data>
</xml>
)");
  std::filesystem::remove(path);
}

}  // namespace vmreport
