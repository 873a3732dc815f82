/*
 * Checks how tables are written as text and how case files are read, compared, rewritten and
 * refused. The tests of ReportCase first write a case into a temporary folder, because it takes a
 * path and withOutcomes opens the file a second time.
 */
#include "reports/ReportCase.h"

#include <gtest/gtest.h>

#include <fstream>

#include "reports/TableWriter.h"
#include "support/FarmFixture.h"
#include "support/TempFolder.h"

namespace vmreport {
namespace {

TEST(TableWriter, WritesRowsAsPeopleReadThem) {
  Recordset rows{{"ID"}, {"s1"}, {"s2"}, {"n1", Kind::Long}, {"dbl1", Kind::Double}, {"d1", Kind::Date}};
  rows.Add({{"ID", "1"}, {"s1", "Weizen"}, {"n1", 2026}, {"dbl1", 2.4f}});
  rows.Add({{"ID", "1"}, {"s1", "a | b\n"}, {"n1", 2026}, {"dbl1", Null}});
  // Shares only ID with the rows above, one column of six, and so gets a block of its own. In the
  // first block n1 moves into the heading, while ID stays a column although it is constant, being
  // the first.
  rows.Add({{"ID", "2"}, {"s2", ""}, {"d1", Date{2.5}}});
  const std::string text = writeTable("dummyReportData", rows);
  EXPECT_EQ(text, R"([dummyReportData n1=2026]
ID | s1        | dbl1
1  | Weizen    | 2.4
1  | "a | b\n" |

[dummyReportData]
ID | s2 | d1
2  | "" | 1900-01-01T12:00
)");
}

TEST(ReportCase, OutcomesAreComparedByContentAndWrittenInPlace) {
  const TempFolder folder;
  const std::filesystem::path path = folder.path / "case.txt";
  std::ofstream(path) << R"([request Report=A Betriebsjahr=2026]

# an old outcome
[dummyReportData ID=1]
dbl1 | s1
2.40 | x
3    |

# The next one is cancelled.
[request Report=B Betriebsjahr=2026]
Name | Value
Year | 2025
[dialog]
Control
cmdExit
)";
  const ReportCase baseline(path);
  const std::string outcome = "[dummyReportData]\nID | s1 | dbl1\n1 | x | 2.4\n1 | | 3\n";
  // The two differ in the order of columns, in 2.40 against 2.4 and in ID standing in the heading
  // or in a column.
  EXPECT_EQ(comparable(baseline.requests().at(0).outcome), comparable(DataFile(outcome, "outcome").tables()));
  // The first outcome replaces the old one and its comment. The second request has none, so its
  // outcome follows the dialog.
  EXPECT_EQ(baseline.withOutcomes({outcome, "[failed]\nLastError\n\"\"\n"}),
            R"([request Report=A Betriebsjahr=2026]

[dummyReportData]
ID | s1 | dbl1
1 | x | 2.4
1 | | 3

# The next one is cancelled.
[request Report=B Betriebsjahr=2026]
Name | Value
Year | 2025
[dialog]
Control
cmdExit

[failed]
LastError
""
)");
}

TEST(ReportCase, RefusesAnIdThatIsNotInTheCatalogue) {
  const TempFolder folder;
  const std::filesystem::path path = folder.path / "case.txt";
  std::ofstream(path) << "[vmReport]\nReportId | Bezeichnung\nS02 | Fruchtfolge\n"
                         "[request Report=S02]\n[request Report=Fruchtfolge]\n";
  FarmFixture databases;
  try {
    ReportCase(path).addRows(databases);
    FAIL();
  } catch (const Error& error) {
    EXPECT_EQ(error.what(), path.string() + ":5: The catalogue of reports has no id \"Fruchtfolge\"");
  }
}

}  // namespace
}  // namespace vmreport
