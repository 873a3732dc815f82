/*
 * Turns a run's features and animal inventory into the contents of three files, and puts such
 * contents on disk. The functions that build a file only return a string; replaceFile alone
 * touches the disk. Both text files get their rows from line, which sets farm and year before the
 * columns its callers list, so each list has to keep the order of the heading above it. The XML is
 * put together from lines and element, and takes only part of the features.
 */
#include "export/ExportFiles.h"

#include <algorithm>
#include <cerrno>
#include <fstream>

#include "platform/Dates.h"
#include "platform/System.h"
#include "platform/Text.h"

namespace vmreport {

namespace {

// Office 7 and client 1234 give "00700001234": three digits, then eight.
std::string farmNumber(const Mandate& mandate) {
  return format(mandate.office, "000") + format(mandate.client, "00000000");
}

/// A text can end neither its column nor its line.
std::string asColumn(std::string text) {
  // CR LF has to come before its two halves, or one line break would become two blanks.
  constexpr std::pair<const char*, const char*> replacements[] = {
      {";", ","}, {"\r\n", " "}, {"\r", " "}, {"\n", " "}};
  for (const auto& [what, with] : replacements) text = replaceAll(text, what, with);
  return text;
}

/// Farm, year and the columns, each followed by a semicolon. Null is an empty column.
std::string line(const Mandate& mandate, std::initializer_list<Value> columns) {
  std::string text = farmNumber(mandate) + ";" + format(mandate.year, "0000") + ";";
  for (const Value& column : columns)
    text += (column.isText() ? asColumn(toText(column)) : StrNZ(column)) + ";";
  return text + lineBreak;
}

std::string featureLines(const Mandate& mandate, const FeatureTable& features) {
  constexpr std::int32_t ourInterface = 2;
  std::string text = "Betrieb;Jahr;Merkmal;Wert;Index;Schnittstelle;Text;" + lineBreak;
  // The four names bind to the members of Feature by position, so reordering that struct would
  // move values into other columns. A feature without a value still gets its line, with an empty
  // Wert and its text.
  for (const auto& [code, value, index, info] : features.rows()) {
    // The reader expects apostrophes doubled in this one column.
    text +=
        line(mandate, {code, value ? Value(*value) : Null, index, ourInterface, replaceAll(info, "'", "''")});
  }
  return text;
}

std::string inventoryLines(const Mandate& mandate, const Inventory& inventory) {
  constexpr std::int32_t noCopy = 0, classOfAnimals = 3;
  const auto unlessZero = [](const Value& number) { return IfEmpty(number, Null); };
  std::string text =
      lineBreak + "[AnimalInventoryList]" + lineBreak +
      "Betrieb;Jahr;KopieVonID;InventarArt;InventarKlasse;Belegnummer;Buchungstext;Bilanzkonto;"
      "Gegenkonto;Kostenträger;Tierkategorie;Einheit;Anzahl;Gewicht;Preis;Betrag;IsRichtpreis;"
      "IsAusVelmora;Buchungsdatum;Belegdatum;Aenderungsdatum;" +
      lineBreak;
  for (const InventoryBooking& row : inventory) {
    // Nineteen values follow farm and year to fill the 21 headings. The document number is the
    // same word in each row, the date of change repeats the booking date, and a price other than 0
    // marks the row as valued at a guide price.
    text += line(mandate,
                 {noCopy, row.InventarArt, classOfAnimals, "Velmora", row.Buchungstext, row.Bilanzkonto,
                  row.Gegenkonto, row.Kostenträger, row.Tierkategorie, row.Einheit, unlessZero(row.Anzahl),
                  unlessZero(row.Gewicht), unlessZero(row.Richtpreis), unlessZero(row.Betrag),
                  row.Richtpreis != 0, true, row.Buchungsdatum, row.Belegdatum, row.Buchungsdatum});
  }
  return text;
}

/// Characters that XML has no place for become blanks.
std::string asXml(std::string text) {
  // The ampersand has to be first: after the others it would escape their results again, and "<"
  // would end as "&amp;lt;".
  constexpr std::pair<const char*, const char*> replacements[] = {
      {"&", "&amp;"}, {"<", "&lt;"}, {">", "&gt;"}, {"\uFFFE", " "}, {"\uFFFF", " "}};
  for (const auto& [what, with] : replacements) text = replaceAll(text, what, with);
  // The bytes are compared as unsigned because those of a UTF-8 umlaut are negative where char is
  // signed, and would be blanked as well. Tabs and line breaks go too, so an element stays on one
  // line.
  std::ranges::replace_if(
      text, [](unsigned char c) { return c < ' '; }, ' ');
  return text;
}

std::string element(int indent, const std::string& name, const Value& content) {
  return std::string(indent, ' ') + "<" + name + ">" + asXml(toText(content)) + "</" + name + ">";
}

// An empty text makes an empty line, as the one before the non-monetary data.
std::string lines(std::initializer_list<std::string> texts) {
  std::string all;
  for (const std::string& text : texts) all += text + lineBreak;
  return all;
}

bool isOnAgroscopeForms(const std::string& code) {
  // From these on, tables and rows are the data pool's own additions to the forms.
  constexpr std::int32_t firstAddedTable = 1140, firstAddedRow = 100000;
  // Both numbers must be below their limits; the column doesn't matter. "P100_2100_03200" passes
  // with table 100 and row 3200, while "P205_0100_100030" fails by its row alone.
  const std::int32_t table = numberInCode(code, 1), row = numberInCode(code, 3);
  return table < firstAddedTable && row < firstAddedRow;
}

}  // namespace

std::string featureFileName(const Mandate& mandate) {
  return "LEDROVA-" + format(mandate.year, "0000") + farmNumber(mandate) + ".TXT";
}

std::string agroscopeFileName(const Mandate& mandate) {
  return "AGROSCOPE-" + format(mandate.year, "0000") + farmNumber(mandate) + ".XML";
}

std::string earlierFeatureFile(const Mandate& mandate, const FeatureTable& features) {
  return toAnsi(featureLines(mandate, features));
}

// The byte-order mark is added after the way through Windows-1252 and back, as that code page has
// no such character.
std::string featureFile(const Mandate& mandate, const FeatureTable& features, const Inventory& inventory) {
  // The data pool gets no character that Windows-1252 lacks, in this encoding either.
  return "\uFEFF" + fromAnsi(toAnsi(featureLines(mandate, features) + inventoryLines(mandate, inventory)));
}

std::string agroscopeFile(const Mandate& mandate, const FeatureTable& features,
                          const std::string& softwareVersion) {
  std::string text = lines({
      R"(<?xml version="1.0" encoding="utf-8"?>)",
      R"(<AgroscopeZA xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance")"
      R"( xsi:noNamespaceSchemaLocation="AgroscopeZA.xsd">)",
      "<Surveydata>",
      " <Versiondata>",
      element(2, "TypeOfRecording", "Stichproprobe Betriebsfuehrung"),  // the reader expects this spelling
      element(2, "Creationdate", today()),
      element(2, "WrittenBySoftware", "VELMORA"),
      element(2, "SoftwareversionUsed", softwareVersion),
      element(2, "XMLFormatVersion", 21),
      " </Versiondata>",
      " <Farmdata>",
      element(2, "TrustofficeId", mandate.office),
      "  <Trustofficename />",
      element(2, "FarmId", mandate.client),
      element(2, "Period", mandate.year),
      "  <Farmname />",
      " </Farmdata>",
      "",
      " <NonMonetarydata>",
      "  <AttributeList>",
  });
  for (const Feature& feature : features.rows()) {
    // The value is tested first, so the code of a feature that has only a text is never read and
    // can't throw here. The test also allows the dereference of Wert below.
    if (!feature.Wert || !isOnAgroscopeForms(feature.Merkmal)) continue;
    text += lines({"   <Attribute>", element(4, "UID", feature.Merkmal), element(4, "Index", feature.Index),
                   element(4, "Datatype", ""), element(4, "Value", *feature.Wert), "   </Attribute>"});
  }
  return text + lines({"  </AttributeList>", " </NonMonetarydata>", "</Surveydata>", "</AgroscopeZA>"});
}

void replaceFile(const std::filesystem::path& path, std::string_view bytes) {
  constexpr int fileAccessError = 75;
  // The new file lies in the same folder, so the rename stays within one volume. The fresh GUID
  // keeps two writers from sharing a temporary file.
  const std::filesystem::path beside = path.string() + "." + newGuid();
  // Without binary mode Windows would write each LF as CR LF and so double the CR of the line
  // ends.
  std::ofstream file(beside, std::ios::binary);
  file << bytes;
  // Closing writes out what is still buffered and marks the stream if that fails, so it has to
  // come before the tests of file. It also has to precede the rename, since Windows may refuse to
  // move an open file.
  file.close();

  // This value counts only if writing failed. Otherwise rename sets the reason anew and clears it
  // on success, so an old errno can't turn a good write into an error.
  std::error_code reason(errno, std::generic_category()), ignored;
  if (file) std::filesystem::rename(beside, path, reason);
  if (file && !reason) return;
  // The removal has its own error code, so that its outcome doesn't replace the reason that the
  // message gives.
  std::filesystem::remove(beside, ignored);
  throw Error(fileAccessError, path.string() + " could not be written: " + reason.message());
}

}  // namespace vmreport
