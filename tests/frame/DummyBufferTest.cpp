/*
 * Checks how clsDummyBuffer turns single field writes into rows of the table dummy. The tests
 * write through the buffer and then read the table itself, with n11 showing the mark of a row.
 */
#include "frame/clsDummyBuffer.h"

#include <gtest/gtest.h>

#include "support/OpenedFarm.h"

namespace vmreport {
namespace {

/// "s1 n1 n11" of each row.
std::string rowsOf(Connection& farm) {
  std::string result;
  for (Recordset& row : Recordset(farm, "SELECT s1, n1, n11 FROM dummy"))
    result += StrNZ(row["s1"]) + " " + StrNZ(row["n1"]) + " " + StrNZ(row["n11"]) + "\n";
  return result;
}

TEST(DummyBuffer, BeginsARowWhenAFieldRepeats) {
  const OpenedFarm farm;
  clsDummyBuffer buffer;
  buffer.WriteField("s1", "a");
  buffer.WriteField("n1", 1);
  // s1 is already filled in the current row, so this write begins the second one. The Null that
  // follows begins a third, which is saved although it has no content.
  buffer.WriteField("s1", "b");
  buffer.WriteField("s1", Null);
  buffer.Save();
  EXPECT_EQ(rowsOf(*farm.farm), "a 1 0\nb  0\n  0\n");
}

TEST(DummyBuffer, SkipsOnlyNullAndOmittedAndSavesARowOnce) {
  const OpenedFarm farm;
  clsDummyBuffer buffer;
  buffer.CarryField("s1", "A");
  // Three writes to one field make three rows. Null and Omitted leave the carried "A" in place,
  // whereas the empty Value() replaces it.
  for (const Value& value : {Value(Null), Value(Omitted), Value()}) buffer.WriteField("s1", value);
  buffer.Save();
  buffer.Save();
  EXPECT_EQ(rowsOf(*farm.farm), "A  -1\nA  0\n  0\n");
}

TEST(DummyBuffer, RepeatsCarriedFieldsAndMarksTheirRow) {
  const OpenedFarm farm("[dummy]\n s1\n left");
  {
    clsDummyBuffer buffer;
    for (const char* group : {"A", "B"}) {
      buffer.CarryField("s1", group);
      for (const int detail : {1, 2}) buffer.WriteField("n1", detail);
    }
    // No Save is called in this block, yet "B 2" reaches the table. A carried field with no
    // written field behind it makes no row.
    buffer.CarryField("s1", "never saved");
  }
  EXPECT_EQ(rowsOf(*farm.farm), "A 1 -1\nA 2 0\nB 1 -1\nB 2 0\n");
}

}  // namespace
}  // namespace vmreport
