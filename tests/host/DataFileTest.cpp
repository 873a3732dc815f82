/*
 * Checks DataFile, which reads tables written as text: a heading in brackets, a line of column
 * names, then rows with cells divided by bars. Cells stay text until as() converts them to the
 * kind of a column. Conversion is strict, and errors in the text are reported with the file's name
 * and the line.
 */
#include "host/DataFile.h"

#include <gtest/gtest.h>

namespace vmreport {
namespace {

/// The rows of the first table, as one text.
std::string rowsOf(const DataFile& file) {
  // Cells that are Null are spelled out, to tell them from empty text, which leaves nothing
  // between the bars.
  std::string text;
  for (const DataFile::Row& row : file.tables().at(0).rows) {
    for (const DataFile::Cell& cell : row.cells) text += (cell.isNull() ? "Null" : cell.text) + "|";
    text += "\n";
  }
  return text;
}

std::string errorOf(const std::string& text) {
  try {
    const DataFile file(text, "farm.txt");
    for (const DataFile::Cell& cell : file.tables().at(0).rows.at(0).cells) cell.as(Kind::Long);
    return "none";
  } catch (const Error& error) {
    return error.what();
  }
}

TEST(DataFile, ReadsRows) {
  const DataFile file(R"(
    # The parcels
    [vmGEParzelle Betriebsjahr=2026
      Bezeichnung="Obere Matte"]
    vmParzelleID | Fläche | Zusatz
    P1           | 2.40   | "a | \"b\"\n"
    # P2 was sold
    P3           |        | ""
  )",
                      "farm.txt");
  // Settings in the heading become columns behind the written ones, with the same value in each
  // row. The heading may run over several lines.
  EXPECT_EQ(file.tables().at(0).columns,
            (std::vector<std::string>{"vmParzelleID", "Fläche", "Zusatz", "Betriebsjahr", "Bezeichnung"}));
  // The bar inside the quotes doesn't divide cells, and the escapes become a quote and a line
  // break. A blank cell is Null, but "" is empty text.
  EXPECT_EQ(rowsOf(file),
            "P1|2.40|a | \"b\"\n|2026|Obere Matte|\n"
            "P3|Null||2026|Obere Matte|\n");
}

TEST(DataFile, HeadingsWithAColumnMakeARowForEachOfItsValues) {
  const DataFile file(R"(
    [vmEigenschaft Typ=20]
    Elementcode | Text Sprache=1 | Kurztext Sprache=1 | Text Sprache=2
    1           | männlich       | m                  | mâle
  )",
                      "farm.txt");
  // "Sprache=1" and "Sprache=2" behind the names become one column Sprache, and the single row
  // written becomes two.
  EXPECT_EQ(file.tables().at(0).columns,
            (std::vector<std::string>{"Elementcode", "Sprache", "Text", "Kurztext", "Typ"}));
  // Kurztext has no heading for language 2, so it is Null in the second row.
  EXPECT_EQ(rowsOf(file),
            "1|1|männlich|m|20|\n"
            "1|2|mâle|Null|20|\n");
}

TEST(DataFile, ColumnsOfCommentsAreLeftOut) {
  // A column whose name begins with "#" is dropped together with its cells, so "wheat" doesn't
  // shift the others.
  const DataFile file("[vmKultur]\nKulturNr | # crop | Kulturfamilie\n513 | wheat | 1", "farm.txt");
  EXPECT_EQ(file.tables().at(0).columns, (std::vector<std::string>{"KulturNr", "Kulturfamilie"}));
  EXPECT_EQ(rowsOf(file), "513|1|\n");
}

TEST(DataFile, CellsHaveTheKindOfTheirColumn) {
  const auto read = [](const char* text, Kind kind) { return DataFile::Cell{text}.as(kind); };
  EXPECT_EQ(read("", Kind::Text), Value(Null));
  // The flag true makes this empty text a value, where the same text without it is Null.
  EXPECT_EQ((DataFile::Cell{"", true}.as(Kind::Text)), Value(""));
  EXPECT_EQ(read("true", Kind::Boolean), Value(true));
  EXPECT_EQ(read("2.40", Kind::Single), Value(2.4f));
  EXPECT_EQ(read("-7", Kind::Integer), Value(std::int16_t{-7}));
  // Currency counts ten-thousandths: 12.35 is 123500.
  EXPECT_EQ(read("12.35", Kind::Currency), Value(Currency{123500}));
  // Day 0 is 30 December 1899, so 1 January 1900 is day 2 and noon adds a half.
  EXPECT_EQ(read("1900-01-01T12:00", Kind::Date), Value(Date{2.5}));

  // Nothing is rounded, cut or guessed: 2.5 is no Long, 300 exceeds a Byte, and 30 February is no
  // date.
  for (const auto& [text, kind] :
       std::initializer_list<std::pair<const char*, Kind>>{{"2.5", Kind::Long},
                                                           {"2a", Kind::Double},
                                                           {"300", Kind::Byte},
                                                           {"ja", Kind::Boolean},
                                                           {"2026-02-30", Kind::Date},
                                                           {"5.3.2026", Kind::Date},
                                                           {"2026-03-05T14:30 x", Kind::Date}}) {
    EXPECT_THROW(read(text, kind), Error) << text;
  }
}

TEST(DataFile, ErrorsNameFileAndLine) {
  EXPECT_EQ(errorOf("[t]\na | b\n\n1 | 2 | 3"), "farm.txt:4: 3 cells under 2 headings");
  EXPECT_EQ(errorOf("a | b"), "farm.txt:1: a row without a table");
  EXPECT_EQ(errorOf("[t Typ=1\n[t]\na"), "farm.txt:2: \"]\" is missing");
  EXPECT_EQ(errorOf("[t]\na\n1\n[t"), "farm.txt:4: \"]\" is missing");
  EXPECT_EQ(errorOf("[t Typ]"), "farm.txt:1: \"Typ\" has no value");
  EXPECT_EQ(errorOf("[t]\na\n\"x"), "farm.txt:3: a quote is not closed");
  EXPECT_EQ(errorOf("[t]\na\n\"x\" y"), "farm.txt:3: text behind a closing quote");
}

}  // namespace
}  // namespace vmreport
