/*
 * Checks fillReport and the ScratchTable it hands to a function that writes the rows of
 * dummyReportData. Rows are added singly or copied from a Recordset, and each gets the values set
 * by everyRow. The tests then read the table itself, including what remains of it after an error.
 */
#include "frame/ScratchTable.h"

#include <gtest/gtest.h>

#include "support/OpenedFarm.h"

namespace vmreport {
namespace {

TEST(ScratchTable, CopiesRowsBesideWhatEveryRowHas) {
  const OpenedFarm farm("[dummyReportData]\n s1\n left");
  Recordset crops{{"Name", Kind::Text}, {"Area", Kind::Single}, {"Number", Kind::Double}};
  crops.Add({{"Name", "Weizen"}, {"Area", 2.3f}, {"Number", 2.5}});
  crops.Add({{"Name", "Mais"}, {"Area", Null}, {"Number", 3.5}});

  EXPECT_TRUE(fillReport([&](ScratchTable& report) {
    report.everyRow({{"ID", "7"}, {"n10", 7}});
    // Replaces the former set as a whole: ID becomes "1", and n10 is no longer written, so it is
    // Null below.
    report.everyRow({{"ID", "1"}});
    // A field takes its value from the column named or from a function called with the row. The
    // Null area of "Mais" stays Null in dbl1, and number() makes it fail the comparison.
    report.copy(
        crops.Clone(),
        {{"s1", "Name"}, {"dbl1", "Area"}, {"n1", "Number"}, {"s2", [](const Recordset& crop) {
                                                                return crop.number("Area") > 2 ? "large" : "";
                                                              }}});
    report.add({{"s1", "total"}});
  }));

  Recordset rows(*farm.farm, "SELECT ID, s1, s2, dbl1, n1, n10 FROM dummyReportData");
  // Two copied rows and the total; the row "left" from before is gone.
  ASSERT_EQ(rows.RecordCount(), 3);
  EXPECT_EQ(rows["ID"].value(), Value("1"));
  EXPECT_EQ(rows["s1"].value(), Value("Weizen"));
  EXPECT_EQ(rows["s2"].value(), Value("large"));
  // The single 2.3f is widened, which is not the same number as the double 2.3.
  EXPECT_EQ(rows["dbl1"].value(), Value(double{2.3f}));
  // Halves go to the even number: 2.5 becomes 2 here, and 3.5 becomes 4 in the next row.
  EXPECT_EQ(rows["n1"].value(), Value(2));
  EXPECT_TRUE(rows["n10"].isNull());
  rows.MoveNext();
  EXPECT_TRUE(rows["dbl1"].isNull());
  EXPECT_EQ(rows["n1"].value(), Value(4));
  rows.MoveLast();
  EXPECT_EQ(rows["ID"].value(), Value("1"));
  EXPECT_TRUE(rows["n1"].isNull());
}

TEST(ScratchTable, CopiesRowsAsTheyAreSortedAndFiltered) {
  const OpenedFarm farm;
  Recordset crops{{"Name", Kind::Text}};
  for (const char* name : {"Weizen", "Raps", "Mais"}) crops.Add({{"Name", name}});
  crops.Sort("Name");
  crops.Filter("Name <> :name", {{"name", "Raps"}});
  // Copying starts at the first row wherever the cursor stands; otherwise "Mais" would be missing.
  crops.MoveLast();
  EXPECT_TRUE(fillReport([&](ScratchTable& report) { report.copy(crops, {{"s1", "Name"}}); }));
  std::string names;
  for (const Recordset& row : Recordset(*farm.farm, "SELECT s1 FROM dummyReportData"))
    names += row.text("s1");
  EXPECT_EQ(names, "MaisWeizen");
}

TEST(ScratchTable, KeepsTheRowsBeforeAnError) {
  const OpenedFarm farm("[dummyReportData]\n s1\n left");
  EXPECT_FALSE(fillReport([](ScratchTable& report) {
    report.add({{"s1", "first"}});
    // The text doesn't fit the numeric field, which ends the function. The row before it stays and
    // nothing of this one is written.
    report.add({{"n1", "no number"}});
  }));
  EXPECT_NE(gLastError.find("\"no number\" is not a number in \"n1\""), std::string::npos) << gLastError;
  EXPECT_EQ(farm.farm->firstValue("SELECT COUNT(*) FROM dummyReportData"), Value(1));
  EXPECT_EQ(farm.farm->firstValue("SELECT s1 FROM dummyReportData"), Value("first"));
  EXPECT_FALSE(fillReport([](ScratchTable& report) { report.add({{"s99", "x"}}); }));
}

}  // namespace
}  // namespace vmreport
