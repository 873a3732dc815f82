/*
 * Runs statements written in the source dialect against a small SQLite database and compares rows,
 * column names and kinds, or error messages with expected text. The row cases go through
 * expectRows and rowsOf, which flattens a result into one string, so the order of the rows and the
 * place of Nulls are compared as well. The expected strings rest on the values in the tables
 * script and on the order of its INSERTs, so a changed or moved row there can break cases in
 * several tests. The index test opens a second, larger database of its own and reads SQLite's
 * counters.
 */
#include "platform/sql/Translate.h"

#include <gtest/gtest.h>
#include <sqlite3.h>

#include "platform/Recordset.h"
#include "platform/TestDatabase.h"
#include "platform/Text.h"

namespace vmreport {
namespace {

// Stored out of their alphabetic order, so that the order of a result tells where it comes from.
constexpr const char* tables = R"(
  CREATE TABLE Parzelle (ID TEXT(9) COLLATE NOCASE, Jahr LONG, Name TEXT(50), "Fläche" SINGLE,
                         "Hang18-35%" DOUBLE, deleted YESNO);
  CREATE INDEX Parzelle_ID ON Parzelle (ID);
  INSERT INTO Parzelle VALUES ('P3', 2026, 'Moos', 1.5, 0.25, 0), ('P1', 2026, 'acker', 3, NULL, NULL),
                              ('P2', 2025, 'Äbi', 0.5, 0, -1), ('P4', 2025, 'Bühl', NULL, 4, 1);
  CREATE TABLE Kultur (ID TEXT(9) COLLATE NOCASE, ParzelleID TEXT(9) COLLATE NOCASE, Nr LONG, Menge DOUBLE,
                       Preis CURRENCY, Datum DATETIME);
  CREATE INDEX Kultur_ParzelleID ON Kultur (ParzelleID);
  INSERT INTO Kultur VALUES ('K1', 'p1', 11, 10, 2.5, 46000), ('K2', 'P3', 12, 4, 1, 46031.25),
                            ('K3', 'P1', 12, NULL, 3, 46100), ('K4', 'P3', 11, 2, 0, NULL);
  CREATE TABLE Code (Nr LONG, "Text" TEXT, "Index" SHORT, Path TEXT(50));
  INSERT INTO Code VALUES (12, 'Weizen', 2, '1.3'), (11, 'Gerste', 1, '1.2');
  CREATE TABLE Ablage (ID TEXT(9) COLLATE NOCASE, Nr LONG, Menge SINGLE, "Text" TEXT);
)";

/// The rows of a statement: values apart by a blank, rows by "; ", Null as "-".
std::string rowsOf(Connection& database, std::string_view statement) {
  std::string text;
  Recordset rows(database, statement);
  for (Recordset& row : rows) {
    // An empty result leaves the text empty, so a case that expects "" expects no rows.
    if (!text.empty()) text += "; ";
    for (std::size_t i = 0; i < row.columns().size(); ++i) {
      const Value& value = row[i];
      // Null has a mark of its own because empty text shows as nothing: a row of '' and 'P1'
      // becomes " P1", a row of 2 and Null becomes "2 -".
      text += (i > 0 ? " " : "") + (value.isNull() ? "-" : toText(value));
    }
  }
  return text;
}

// Both views point at string literals, which live as long as the program, so nothing has to own
// the text.
struct Case {
  std::string_view statement, expected;
};

// GoogleTest builds a new fixture for each TEST_F, so rows inserted by one test are not there for
// the next, and the tests may run in any order.
class Sql : public testing::Test {
 protected:
  void expectRows(std::initializer_list<Case> cases) {
    for (const auto& [statement, expected] : cases) {
      SCOPED_TRACE(statement);
      // An Error is turned into a failure of this one case, so that the remaining statements of
      // the list still run. The trace above adds the statement to the message.
      try {
        EXPECT_EQ(rowsOf(database, statement), expected);
      } catch (const Error& error) {
        ADD_FAILURE() << error.what();
      }
    }
  }

  TestDatabase database{tables};
};

// Names match in any letter case, umlauts included, which SQLite by itself does for ASCII letters
// only. Text and Index have to work as column names without brackets, and keywords may touch a
// quote or a bracket, as in 'MOOS'AND or FROM(SELECT. The number 1e1+2 is 12 and so picks Weizen.
TEST_F(Sql, FindsNamesHoweverTheyAreWritten) {
  expectRows({
      {"SELECT [parzelle].[FLÄCHE], fläche, [Hang18-35%] FROM PARZELLE WHERE name='MOOS'AND Jahr=2026;",
       "1.5 1.5 0.25"},
      {"SELECT Text, Path, Index FROM Code WHERE Nr IN(12)", "Weizen 1.3 2"},
      {"SELECT 'it''s', \"a\"\"b\", .5 FROM Code WHERE Nr = 1e1+2", "it's a\"b 0.5"},
      {"SELECT x.Nr FROM(SELECT Nr FROM Code)AS x", "12; 11"},
  });
}

// The expected order follows the table written first, then the one joined to it. Parzelle stores
// P3 before P1, so Moos comes before acker, and within Moos K2 (Weizen) before K4 (Gerste). With
// Code in front, its row 12 leads instead. In the last case no Jahr equals a Nr, so the RIGHT JOIN
// keeps both rows of Code with a Null name.
TEST_F(Sql, JoinsTables) {
  expectRows({
      {"SELECT Name, Text FROM((Parzelle INNER JOIN Kultur ON Parzelle.ID = Kultur.ParzelleID) "
       "INNER JOIN Code ON Kultur.Nr = Code.Nr)",
       "Moos Weizen; Moos Gerste; acker Gerste; acker Weizen"},
      {"SELECT Name, Text FROM Parzelle AS p LEFT JOIN (Kultur LEFT JOIN Code ON (Kultur.Nr = Code.Nr)) "
       "ON p.ID = Kultur.ParzelleID",
       "Moos Weizen; Moos Gerste; acker Gerste; acker Weizen; Äbi -; Bühl -"},
      {"SELECT Name, Text FROM Parzelle LEFT JOIN (Kultur INNER JOIN Code ON Kultur.Nr = Code.Nr) "
       "ON Parzelle.ID = Kultur.ParzelleID",
       "Moos Weizen; Moos Gerste; acker Gerste; acker Weizen; Äbi -; Bühl -"},
      {"SELECT Text, Name FROM (SELECT Nr, Text FROM Code GROUP BY Nr, Text) AS c INNER JOIN "
       "(Parzelle INNER JOIN Kultur ON Parzelle.ID = Kultur.ParzelleID) ON c.Nr = Kultur.Nr",
       "Gerste Moos; Gerste acker; Weizen Moos; Weizen acker"},
      {"SELECT Name, Text FROM Code INNER JOIN (Parzelle INNER JOIN Kultur ON Parzelle.ID = "
       "Kultur.ParzelleID) "
       "ON Code.Nr = Kultur.Nr WHERE Menge > 3",
       "Moos Weizen; acker Gerste"},
      {"SELECT a.Text, b.Text FROM Code AS a INNER JOIN Code AS b ON a.Nr = b.Nr AND a.Index = 1",
       "Gerste Gerste"},
      {"SELECT a.Nr, b.Nr FROM Code a, Code b WHERE a.Nr < b.Nr", "11 12"},
      {"SELECT Text, Name FROM Parzelle RIGHT JOIN Code ON Parzelle.Jahr = Code.Nr", "Weizen -; Gerste -"},
  });
}

// The column deleted holds 0, Null, -1 and 1, and both -1 and 1 equal TRUE. A comparison with the
// literal NULL works as a test for Null: = NULL finds acker, <> NULL the rows that have a value.
// Null in a column still drops out of deleted <> TRUE, so acker is missing there. Date literals
// put the month first: #01/09/2026 06:00:00 AM# is the stored 46031.25, the ninth of January.
TEST_F(Sql, ComparesAsTheDialectDoes) {
  expectRows({
      {"SELECT Name FROM Parzelle WHERE deleted=FALSE OR deleted IS NULL", "Moos; acker"},
      {"SELECT Name FROM Parzelle WHERE deleted = TRUE", "Äbi; Bühl"},
      {"SELECT Name FROM Parzelle WHERE (deleted <> TRUE) AND NOT Jahr = 2025", "Moos"},
      {"SELECT Name FROM Parzelle WHERE [Hang18-35%] = NULL", "acker"},
      {"SELECT Name FROM Parzelle WHERE Fläche <> NULL AND IsNull(deleted)", "acker"},
      {"SELECT Name FROM Parzelle WHERE Name LIKE 'ä%' OR Name LIKE '_Oos'", "Moos; Äbi"},
      {"SELECT Name FROM Parzelle WHERE IIF(deleted, ID, Name) IN ('p2', 'ACKER')", "acker; Äbi"},
      {"SELECT Name FROM Parzelle WHERE Name BETWEEN 'ab' AND 'b' ORDER BY Name DESC", "acker; Äbi"},
      {"SELECT ID FROM Kultur WHERE Datum >= #01/09/2026 06:00:00 AM# AND Datum < 46100", "K2"},
      {"SELECT ID FROM Kultur WHERE Datum BETWEEN #12/09/2025# AND #01/09/2026 05:59:59 PM#", "K1; K2"},
      {"SELECT Text FROM Code WHERE Nr NOT IN (SELECT Nr FROM Kultur GROUP BY Nr HAVING SUM(Menge) > 5)",
       "Weizen"},
      {"SELECT Text FROM Code WHERE EXISTS (SELECT * FROM Kultur WHERE Kultur.Nr = Code.Nr AND Preis = 0)",
       "Gerste"},
  });
}

// Name and Text are declared without a collation, yet joins, IN, GROUP BY, DISTINCT and UNION must
// treat 'äbi', 'ÄBI' and 'Äbi' as equal. The union therefore has 6 rows: three different texts and
// four names, with Äbi in both. ID is declared NOCASE, which would put 'a1' before 'A_' because
// the digit has the lower byte; by language the underscore comes first.
TEST_F(Sql, TextsGoByLanguageThoughTheTablesDoNot) {
  database.Execute("INSERT INTO Ablage (ID, Text) VALUES ('a1', 'äbi')");
  database.Execute("INSERT INTO Ablage (ID, Text) VALUES ('A_', 'Zelg')");
  database.Execute("INSERT INTO Ablage (ID, Text) VALUES ('A1', 'ÄBI')");
  database.Execute("INSERT INTO Ablage (ID, Text) VALUES ('b', 'p4')");
  expectRows({
      {"SELECT Ablage.ID FROM Parzelle INNER JOIN Ablage ON Name = Text", "a1; A1"},
      {"SELECT Name FROM Ablage INNER JOIN Parzelle ON Text = Parzelle.ID", "Bühl"},
      {"SELECT ID FROM Parzelle WHERE Name IN (SELECT Text FROM Ablage) OR Name IN ('BÜHL')", "P2; P4"},
      {"SELECT COUNT(*) FROM Ablage GROUP BY Text", "2; 1; 1"},
      {"SELECT COUNT(*) FROM (SELECT DISTINCT Text FROM Ablage)", "3"},
      {"SELECT COUNT(*) FROM (SELECT Text FROM Ablage UNION SELECT Name FROM Parzelle)", "6"},
      {"SELECT MIN(Name), MAX(Name) FROM Parzelle", "Äbi Moos"},
      {"SELECT ID FROM Ablage ORDER BY ID", "A_; a1; A1; b"},
      {"SELECT ID FROM Ablage WHERE ID < 'a0'", "A_"},
  });
}

// Ignoring letter case must not cost the use of an index. The script adds the rows K5 to K99, 95
// in number, whose ParzelleID begins with Q and so matches no statement. They leave the expected
// rows as they are but make a full scan of Kultur stand out in the counters.
TEST_F(Sql, KeysAreFoundThroughTheirIndexes) {
  std::string script = tables;
  script +=
      "WITH n(i) AS (SELECT 5 UNION ALL SELECT i + 1 FROM n WHERE i < 99) "
      "INSERT INTO Kultur (ID, ParzelleID) SELECT 'K' || i, 'Q' || i FROM n";
  // Static, because the lambda below has to become a plain function pointer and so can't capture a
  // local variable.
  static sqlite3* opened;
  const auto remember =
      reinterpret_cast<void (*)()>(+[](sqlite3* handle, char**, const sqlite3_api_routines*) {
        opened = handle;
        return SQLITE_OK;
      });
  // SQLite calls a registered extension for every connection it opens, which is how the test gets
  // at the raw handle. Registration has to come before the database is opened, and it is cancelled
  // right after, so that a connection opened later doesn't replace the remembered handle.
  sqlite3_auto_extension(remember);
  TestDatabase large(script);
  sqlite3_cancel_auto_extension(remember);

  for (const char* statement : {
           "SELECT Nr FROM Kultur WHERE ParzelleID = 'p1'",
           "SELECT Nr FROM Kultur WHERE 'p' & 1 = ParzelleID",
           "SELECT Nr FROM Kultur WHERE ParzelleID IN ('p1', 'p2')",
           "SELECT Nr FROM Kultur WHERE ParzelleID IN ('p1','a','b','c','d','e','f','g','h','i','j')",
           "SELECT Nr FROM Kultur WHERE ParzelleID IN (SELECT ID FROM Parzelle WHERE Name = 'acker')",
           "SELECT Nr FROM Parzelle AS p LEFT JOIN Kultur ON p.ID = ParzelleID WHERE Name = 'acker'",
           "SELECT Nr FROM Parzelle AS p INNER JOIN Kultur ON p.ID = ParzelleID WHERE p.ID = 'p1'",
           "SELECT Nr FROM (SELECT ParzelleID AS p, Nr FROM Kultur) AS k WHERE p = 'p1'",
           "SELECT MAX(Nr) FROM Kultur WHERE ParzelleID = 'p1' GROUP BY ParzelleID, ID",
       }) {
    EXPECT_EQ(rowsOf(large, statement), "11; 12") << statement;
    int scanned = 0;
    // Walks the statements that are still prepared on the connection, starting from null for the
    // first one. The last argument, true, resets each counter once it is read, so that a statement
    // isn't charged with the steps of the one before.
    for (sqlite3_stmt* run = nullptr; (run = sqlite3_next_stmt(opened, run));) {
      scanned += sqlite3_stmt_status(run, SQLITE_STMTSTATUS_FULLSCAN_STEP, true);
      // SQLite can build a temporary index when it finds no fitting one. The rows put into it
      // count like scanned rows, or a join could hide a missing index this way.
      scanned += sqlite3_stmt_status(run, SQLITE_STMTSTATUS_AUTOINDEX, true);
    }
    // The limit leaves room for scanning the 4 rows of Parzelle, which a search by Name needs, but
    // not for the 99 rows of Kultur.
    EXPECT_LT(scanned, 10) << statement;
  }
}

// A class may hold a range, be negated by ! or ^, or make a wildcard literal: '_[%]' matches '5%'
// but not '55'. Classes ignore letter case too, and [a-b] takes in Äbi. In the third case
// '_[!oÜ]%' drops Moos and Bühl by their second letter, and '%[^r]' then drops Äbi, which leaves
// acker.
TEST_F(Sql, LikeKnowsClassesOfCharacters) {
  expectRows({
      {"SELECT Name FROM Parzelle WHERE Name LIKE '[bcm]%'", "Moos; Bühl"},
      {"SELECT Name FROM Parzelle WHERE Name LIKE '[a-b]%'", "acker; Äbi; Bühl"},
      {"SELECT Name FROM Parzelle WHERE Name LIKE '_[!oÜ]%' AND Name NOT LIKE '%[^r]'", "acker"},
      {"SELECT '5%' LIKE '_[%]', '55' LIKE '_[%]', '[-' LIKE '[[][a-]', 'abab' LIKE '%ab', '' LIKE '%', "
       "NULL LIKE '%', 12 LIKE '1_'",
       "True False True True True - True"},
  });
  // A class that is never closed raises an Error instead of matching literally.
  EXPECT_THROW(rowsOf(database, "SELECT 'a' LIKE '[a'"), Error);
}

// Two texts are joined by + but subtracted by -, so '7' + '2' is 72 while '7' - '2' is 5.
TEST_F(Sql, CalculatesWithATextOnlyWhenItIsANumber) {
  expectRows({{"SELECT 12 - '2', '7' - '2', '7' + '2', -'3', '1.5' * 2, 1 + NULL", "10 5 72 -3 3 -"}});
  // Some of these fail only while the rows are read. Nr / IIF(Nr = 11, Text, 1) is 12 / 1 in the
  // first row of Code and meets 'Gerste' in the second, which rowsOf reaches because it reads to
  // the end.
  for (const char* value : {"12 - \"foo\"", "-Text", "1 + Text", "Nr / IIF(Nr = 11, Text, 1)", "SUM(Text)"}) {
    EXPECT_THROW(rowsOf(database, std::string("SELECT ") + value + " FROM Code"), Error) << value;
  }
}

TEST_F(Sql, TakesLongRowsOfTermsAndRefusesEndlessOnes) {
  const auto times = [](int count, std::string_view text) {
    std::string result;
    while (count-- > 0) result += text;
    return result;
  };
  // Each of the 100 terms adds Nr and takes away 1: 100 * 12 - 100 is 1100, and for 11 it is 1000.
  EXPECT_EQ(rowsOf(database, "SELECT 0" + times(100, " + Nr - 1") + " FROM Code"), "1100; 1000");
  // Repeating / 2 * 2 gives 3 again only if the terms are grouped from the left. The two bracketed
  // values check that brackets on the right survive: 9 - 3 is 6, where 9 - 4 - 1 would be 4.
  EXPECT_EQ(rowsOf(database, "SELECT 3" + times(100, " / 2 * 2") + ", 9 - (4 - 1), 8 / (4 / 2)"), "3 6 4");
  EXPECT_EQ(rowsOf(database, "SELECT LEN(''" + times(100, " + 'a'") + times(100, " & 1") + ")"), "200");
  // Each piece opens one more level or adds one more term, 20,000 times over. The answer has to be
  // an Error that can be caught, not an exhausted stack, which would end the whole test program.
  for (const char* piece : {"(", "-", "NOT ", "ABS(", "(SELECT ", "* FROM (SELECT ", "1 + ", "1 = "}) {
    EXPECT_THROW(rowsOf(database, "SELECT " + times(20'000, piece) + "1"), Error) << piece;
  }
  // SQLite joins at most 64 tables, so the smaller count is just beyond what it accepts, and the
  // larger one is far beyond it.
  for (const int count : {70, 20'000}) {
    EXPECT_THROW(rowsOf(database, "SELECT * FROM Code" + times(count, ", Code")), Error);
  }
}

TEST_F(Sql, Calculates) {
  expectRows({
      {"SELECT 7/2, 1/0, 7\\2, 7.5\\2, 7 MOD 4, -2^2, 2*(3+1)-1", "3.5 - 3 4 3 -4 7"},
      {"SELECT Name & Fläche & deleted & '!' FROM Parzelle", "Moos1.50!; acker3!; Äbi0.5-1!; Bühl1!"},
      {"SELECT ',' & Datum & ',' FROM Kultur WHERE ID = 'K2' OR ID = 'K4'", ",09.01.2026 06:00:00,; ,,"},
      {"SELECT IIF(Menge > 3, 'much', Preis) FROM Kultur", "much; much; 3; 0"},
      {"SELECT Round(2.5), Int(-2.5), Fix(-2.5), Abs(-2), CInt(3.5), CLng('7'), CCur(1.23456), Val('20a')",
       "2 -3 -2 2 4 7 1.2346 20"},
      {"SELECT Left('Äpfel',2), Mid('Äpfel',2), Mid('Äpfel',2,3), Len('Äpfel'), InStr('Äpfel','EL'), "
       "Nz(NULL,'x')",
       "Äp pfel pfe 5 4 x"},
      {"SELECT CDate(Fix(Datum)), Year(Datum), Month(Datum), Format(Datum,'dd.mm.yy'), "
       "DateDiff('m',Datum,46100) "
       "FROM Kultur WHERE ID IN ('K2','K4')",
       "09.01.2026 2026 1 09.01.26 2; - - - - -"},
  });
}

// Aggregates skip Null: the average of Menge is 16 / 3, not 16 / 4. FIRST and LAST follow the
// stored order, so Moos gives 12 and 11. In WHERE a name means the column even if an alias is
// equal: Preis < 3 tests the price, not Nr. In the pivot, an empty cell and a sum of nothing but
// Null are both Null, while K4 gives 2 * 0 = 0.
TEST_F(Sql, Aggregates) {
  expectRows({
      {"SELECT COUNT(*), COUNT (Menge), SUM(Menge), AVG(Menge), MIN(Datum), MAX(ID) FROM Kultur",
       "4 3 16 5.33333333333333 09.12.2025 K4"},
      {"SELECT SUM(Menge), COUNT(*) FROM Kultur WHERE Nr = 99", "- 0"},
      {"SELECT Name, FIRST(Nr), LAST(Nr) FROM Parzelle INNER JOIN Kultur ON Parzelle.ID = Kultur.ParzelleID "
       "GROUP BY Name",
       "acker 11 12; Moos 12 11"},
      {"SELECT SUM(Menge) AS Menge, Nr AS Preis FROM Kultur WHERE Preis < 3 GROUP BY Nr HAVING SUM(Menge) > "
       "4",
       "12 11"},
      {"SELECT IIF(Menge IS NULL,0,Menge) AS m, COUNT(*) FROM Kultur GROUP BY IIF(Menge IS NULL, 0, Menge), "
       "7 "
       "ORDER BY IIF(Menge IS NULL,0,Menge) DESC",
       "10 1; 4 1; 2 1; 0 1"},
      {"SELECT SUM(Menge) AS s, MAX(SELECT Text FROM Code WHERE Nr=11) AS t FROM Kultur", "16 Gerste"},
      {"SELECT Name, (SELECT TOP 1 Nr FROM Kultur WHERE ParzelleID = Parzelle.ID ORDER BY Nr) AS n FROM "
       "Parzelle",
       "Moos 11; acker 11; Äbi -; Bühl -"},
      {"TRANSFORM Sum(Menge*Preis) AS Wert SELECT Nr FROM Kultur GROUP BY Nr PIVOT ParzelleID IN "
       "('P1','P2','P3')",
       "11 25 - 0; 12 - - 4"},
  });
}

// Without ORDER BY, plain rows come as stored, even where an index would offer them sorted: TOP 1
// with ID > 'P0' must be P3 and lead to K2 and K4, whereas a walk through the index would start at
// P1. DISTINCT, GROUP BY and UNION return sorted rows, UNION ALL does not. Mixed with an empty
// text, numbers still sort by value: 2 comes before 1100.
TEST_F(Sql, ReturnsRowsInTheOrderOfTheDialect) {
  expectRows({
      {"SELECT Name FROM Parzelle WHERE ID IN ('P1','P2','P3')", "Moos; acker; Äbi"},
      {"SELECT Name, Kultur.ID FROM Kultur INNER JOIN Parzelle ON Parzelle.ID = Kultur.ParzelleID",
       "acker K1; Moos K2; acker K3; Moos K4"},
      {"SELECT DISTINCT Jahr, deleted = FALSE FROM Parzelle", "2025 False; 2026 -; 2026 True"},
      {"SELECT Name, ID FROM Parzelle GROUP BY Name, ID", "Äbi P2; acker P1; Bühl P4; Moos P3"},
      {"SELECT TOP 1 Name FROM Parzelle ORDER BY Jahr", "Äbi"},
      {"SELECT ID FROM Kultur WHERE ParzelleID IN (SELECT TOP 1 ID FROM Parzelle WHERE ID > 'P0')", "K2; K4"},
      {"SELECT Jahr, Name FROM Parzelle ORDER BY Jahr DESC, 2", "2026 acker; 2026 Moos; 2025 Äbi; 2025 Bühl"},
      {"SELECT Jahr, MAX(Name) FROM Parzelle GROUP BY Jahr ORDER BY MAX(Fläche) DESC",
       "2026 Moos; 2025 Bühl"},
      {"SELECT Name FROM Parzelle WHERE Jahr=2026 UNION ALL SELECT Text FROM Code",
       "Moos; acker; Weizen; Gerste"},
      {"SELECT Name FROM Parzelle WHERE Jahr=2026 UNION SELECT Text FROM Code",
       "acker; Gerste; Moos; Weizen"},
      {"SELECT '' AS Knoten, ID FROM Parzelle WHERE ID='P1' UNION SELECT Nr*100, Text FROM Code "
       "UNION SELECT 2, NULL FROM Code ORDER BY Knoten",
       " P1; 2 -; 1100 Gerste; 1200 Weizen"},
      {"SELECT Parzelle.ID FROM Parzelle UNION SELECT ID FROM Kultur ORDER BY Parzelle.ID DESC",
       "P4; P3; P2; P1; K4; K3; K2; K1"},
      {"SELECT DISTINCTROW Name FROM Parzelle INNER JOIN Kultur ON Parzelle.ID = Kultur.ParzelleID",
       "Moos; acker"},
      {"SELECT Name FROM (SELECT Name, Jahr FROM Parzelle ORDER BY Name) AS p WHERE Jahr = 2026",
       "acker; Moos"},
  });
}

TEST_F(Sql, NamesColumnsAndKeepsTheirKinds) {
  const auto columnsOf = [this](std::string_view statement) {
    // Indexed by the numeric value of column.kind, so the names must stand in the order of its
    // enumerators.
    static constexpr const char* kinds[] = {"any",  "null",   "omitted", "yesno",    "byte", "short",
                                            "long", "single", "double",  "currency", "date", "text"};
    std::string text;
    const Recordset rows(database, statement);
    for (const Column& column : rows.columns()) {
      text += (text.empty() ? "" : ", ") + column.name + ' ' + kinds[static_cast<int>(column.kind)];
    }
    return text;
  };
  // A name found in both joined tables keeps its prefix, as in p.ID. A column without a name
  // becomes Expr plus 1000 and its position from zero, so the fifth is Expr1004. In an IIF a
  // literal NULL or 0 yields to the kind of the other branch, long and single meet in double, and
  // text with a number gives any.
  const std::initializer_list<Case> cases = {
      {"SELECT p.*, k.* FROM Parzelle AS p INNER JOIN Kultur AS k ON p.ID = k.ParzelleID",
       "p.ID text, Jahr long, Name text, Fläche single, Hang18-35% double, deleted yesno, "
       "k.ID text, ParzelleID text, Nr long, Menge double, Preis currency, Datum date"},
      {"SELECT MAX(Datum), MIN(Preis) AS p, FIRST(Menge) AS f, SUM(Nr) AS s, COUNT(*) FROM Kultur",
       "Expr1000 date, p currency, f double, s double, Expr1004 long"},
      {"SELECT IIF(Nr=1,NULL,Datum) AS d, IIF(Nr=1,0,Preis) AS p, IIF(Nr=1,'',Nr) AS x, Datum-1 AS v FROM "
       "Kultur",
       "d date, p currency, x any, v date"},
      {"SELECT IIF(Jahr=1,0,Fläche) AS a, IIF(Jahr=1,Jahr,Fläche) AS b FROM Parzelle", "a single, b double"},
      {"SELECT t.m AS m, Wert FROM (SELECT MAX(Fläche) AS m, CCUR(0) AS Wert FROM Parzelle UNION ALL "
       "SELECT Menge, Preis FROM Kultur) AS t",
       "m double, Wert currency"},
      {"SELECT Index, Nr=11 AS e, 'x' AS t FROM Code UNION SELECT 0, TRUE, 1 FROM Code",
       "Index short, e yesno, t any"},
  };
  for (const auto& [statement, expected] : cases) EXPECT_EQ(columnsOf(statement), expected) << statement;
}

TEST_F(Sql, InsertsAndDeletes) {
  // Without a list of columns the selected values are matched by name, not by position: Menge
  // stands first in the SELECT but lands in the third column of Ablage, and ID in the first.
  database.Execute("INSERT INTO Ablage SELECT Menge, ID FROM Kultur WHERE Nr = :nr", {{"nr", 11}});
  database.Execute("INSERT INTO Ablage (Text, Nr) VALUES (?, ?)", std::vector<Value>{"x", 5});
  expectRows({{"SELECT * FROM Ablage", "K1 - 10 -; K4 - 2 -; - 5 - x"}});
  EXPECT_THROW(database.Execute("DELETE FROM Ablage WHERE Nr IS NULL"), Error) << "tables are only emptied";
  EXPECT_TRUE(database.exists("SELECT * FROM Ablage"));
  database.Execute("DELETE FROM Ablage;");
  EXPECT_FALSE(database.exists("SELECT * FROM Ablage"));
}

// SQLite doesn't regard the text '12' and the number 12 as equal when neither side has a type to
// convert to, so a bound value has to be adapted to what it is compared with. K2 and K3 both match
// the first statement; firstValue takes the earlier row.
TEST_F(Sql, ConvertsBoundValuesForWhatTheyAreComparedWith) {
  EXPECT_EQ(database.firstValue("SELECT ID FROM Kultur WHERE YEAR(Datum) = :year AND Nr = :nr",
                                {{"year", "2026"}, {"nr", "12"}}),
            Value("K2"));
  // The other direction: Mid returns text, so the number 3 has to become '3'.
  EXPECT_EQ(database.firstValue("SELECT ID FROM Kultur WHERE Mid(ID, 2) = :nr", {{"nr", 3}}), Value("K3"));
}

TEST_F(Sql, SaysWhatIsWrongAndWhere) {
  // A message gives the reason and then the statement from the place where it went wrong, in its
  // original spelling. Code has no column Datum, yet the two date cases expect the complaint about
  // the date, so literals are checked before names are looked up.
  const std::initializer_list<Case> cases = {
      {"SELECT Nr FROM Code WHERE Nr IN () AND Index = 1",
       "No value between the brackets of IN at \"IN () AND Index = 1\""},
      {"SELECT Flaeche FROM Parzelle", "Unknown column \"Flaeche\" at \"Flaeche FROM Parzelle\""},
      {"SELECT Nr FROM Codes", "Unknown table \"Codes\" at \"Codes\""},
      {"SELECT ID FROM Parzelle, Kultur",
       "Column \"ID\" stands in several tables at \"ID FROM Parzelle, Kultur\""},
      {"SELECT Nr INNER JOIN Kultur ON Code.Nr = Kultur.Nr",
       "The statement can't go on like this at \"INNER JOIN Kultur ON Code.Nr = Kultur.Nr\""},
      {"SELECT Nr FROM Code AND Index = 1", "WHERE is missing before this condition at \"AND Index = 1\""},
      {"SELECT Name FROM Parzelle LEFT JOIN Kultur ON Parzelle.ID = Kultur.ParzelleID AND Jahr = 2026",
       "An outer join only compares columns; WHERE is missing before this condition at \"Jahr = 2026\""},
      {"SELECT Nr, SUM(Menge) FROM Kultur",
       "Column \"Nr\" is neither grouped nor aggregated at "
       "\"Nr, SUM(Menge) FROM Kultur\""},
      {"SELECT DISTINCT Name FROM Parzelle ORDER BY Jahr",
       "DISTINCT rows are ordered by their columns, and this is none at \"Jahr\""},
      {"SELECT Nr FROM Code WHERE Text = 'a", "The closing ' is missing at \"'a\""},
      {"SELECT Nr FROM Code WHERE Nr >", "A value is missing at the end of the statement"},
      {"SELECT Nr FROM Code WHERE Datum = #13/40/2026#", "No valid date at \"#13/40/2026#\""},
      {"SELECT Nr FROM Code WHERE Datum = #01/2026#", "No valid date at \"#01/2026#\""},
      {"SELECT Shell('x') FROM Code", "Unknown function \"SHELL\" at \"Shell('x') FROM Code\""},
      {"SELECT Left(Text) FROM Code", "LEFT takes at least 2 values at \"Left(Text) FROM Code\""},
      {"SELECT Nr FROM Code UNION SELECT Nr, Text FROM Code",
       "The parts of a union have different numbers of columns at \"Nr, Text FROM Code\""},
      {"DROP TABLE Code", "SELECT is missing at \"DROP TABLE Code\""},
  };
  for (const auto& [statement, message] : cases) {
    try {
      // GoogleTest records the failure once the whole message is built. If rowsOf throws as
      // expected, building stops and nothing is recorded; if it returns, its rows appear in the
      // failure.
      ADD_FAILURE() << statement << " returned " << rowsOf(database, statement);
    } catch (const Error& error) {
      EXPECT_EQ(error.what(), message);
      EXPECT_EQ(error.number(), Error::SyntaxError);
    }
  }
}

}  // namespace
}  // namespace vmreport
