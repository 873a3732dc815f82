/*
 * Builds three databases in memory from schema scripts and fills them from data files. Schema runs
 * each script once and keeps the serialized result, from which each Databases opens its own
 * connections. add() finds the database that has a table, then writes its rows within one
 * transaction, converting each cell to the kind of its field. Rows with keys like "302.14" take
 * another path and change one item of an existing or new text.
 */
#include "host/Databases.h"

#include <fstream>
#include <iterator>
#include <memory>

#include "platform/Recordset.h"
#include "platform/Text.h"

namespace vmreport {
namespace {

std::string readFile(const std::filesystem::path& path) {
  std::ifstream file(path);
  if (!file) throw Error(Error::FileNotFound, "The schema does not exist: " + path.string());
  return {std::istreambuf_iterator<char>(file), {}};
}

std::vector<unsigned char> imageOf(const std::string& schema) {
  Connection connection;
  connection.OpenScript(schema);
  return connection.serialize();
}

ConnectionPtr open(const std::vector<unsigned char>& image) {
  auto connection = std::make_shared<Connection>();
  connection->OpenImage(image);
  return connection;
}

// Items are separated by "#" and counted from 1. Missing ones are added empty: item 4 of "a#b" set
// to "x" gives "a#b##x".
std::string withItem(std::string text, int number, const std::string& item) {
  std::size_t place = 0;
  while (--number > 0) {
    place = text.find('#', place);
    if (place == text.npos) {
      place = text.size();
      text += '#';
    }
    ++place;
  }
  // For the last item find() gives npos, and replace() then cuts the length at the end of the
  // text.
  return text.replace(place, text.find('#', place) - place, item);
}

/// Adds a row like "302.14 | met | rempli" to the items of text 302. False when the row is not of this kind.
bool addTextItem(Recordset& texts, const std::vector<std::string>& columns, const DataFile::Row& row) {
  const std::string& key = row.cells[0].text;
  const auto point = key.find('.');
  if (columns[0] != "Textnr" || point == key.npos) return false;
  const Value text = DataFile::Cell{key.substr(0, point)}.as(Kind::Long);
  // The two sides of the point are read as separate whole numbers, so "302.1" is item 1 and
  // "302.10" is item 10.
  const int item = toLong(DataFile::Cell{key.substr(point + 1)}.as(Kind::Long));
  // The previous row left the recordset somewhere in the table, so the search has to start again
  // from the top.
  texts.MoveFirst();
  while (!texts.Eof() && texts["Textnr"].value() != text) texts.MoveNext();
  if (texts.Eof()) texts.Add({{"Textnr", text}});
  for (std::size_t i = 1; i < columns.size(); ++i) {
    Field field = texts[columns[i]];
    field = withItem(valueOr<std::string>(field), item, row.cells[i].text);
  }
  texts.Update();
  return true;
}

}  // namespace

void emptyScratchTables(Connection& farm) {
  const Connection::Transaction transaction(farm);
  for (const std::string table : scratchTables) farm.Execute("DELETE FROM " + table);
}

Schema::Schema(const std::filesystem::path& folder)
    : farm(imageOf(readFile(folder / "farm.sql"))),
      resource(imageOf(readFile(folder / "resource.sql"))),
      shared(imageOf(readFile(folder / "shared.sql"))) {}

Databases::Databases(const Schema& schema)
    : farm(open(schema.farm)), resource(open(schema.resource)), shared(open(schema.shared)) {}

void Databases::add(const DataFile& file) {
  for (const DataFile::Table& table : file.tables()) add(file, table);
}

void Databases::add(const DataFile& file, const DataFile::Table& table) {
  // Starts at the table's own line so that an unknown table is reported there; in the loop it
  // follows the rows.
  int line = table.firstLine;
  try {
    const auto [connection, name] = find(table.name);
    const Connection::Transaction transaction(connection);
    Recordset target = Recordset::table(connection, name);
    for (const DataFile::Row& row : table.rows) {
      line = row.line;
      if (addTextItem(target, table.columns, row)) continue;
      target.AddNew();
      for (std::size_t i = 0; i < table.columns.size(); ++i) {
        Field field = target[table.columns[i]];
        // The field decides the kind, not the look of the cell: "079" stays as it is in a text
        // field and becomes 79 in a numeric one.
        field = row.cells[i].as(field.Type());
      }
      target.Update();
    }
  } catch (const Error& error) {
    file.fail(line, error);
  }
}

std::pair<Connection&, std::string> Databases::find(const std::string& table) const {
  // The prefix is taken off when the shared database has the rest of the name. Otherwise the full
  // name is looked for in the farm, the resource and the shared database, and the first that has
  // it wins.
  if (constexpr std::string_view prefix = "shared."; table.starts_with(prefix)) {
    const std::string name = table.substr(prefix.size());
    if (shared->hasTable(name)) return {*shared, name};
  }
  for (const ConnectionPtr& database : {farm, resource, shared}) {
    if (database->hasTable(table)) return {*database, table};
  }
  throw Error(Error::DatabaseError, "There is no table \"" + table + "\"");
}

void Databases::save(const std::filesystem::path& folder) const {
  const std::pair<const char*, const Connection&> files[]{
      {"farm.db", *farm}, {"resource.db", *resource}, {"shared.db", *shared}};
  for (const auto& [name, connection] : files) {
    const std::vector<unsigned char> image = connection.serialize();
    std::ofstream file(folder / name, std::ios::binary);
    file.write(reinterpret_cast<const char*>(image.data()), image.size());
    // Flushing here brings out write errors that the stream's destructor would swallow. A file
    // that could not be opened is caught here too.
    if (!file.flush()) throw Error(Error::DatabaseError, "Cannot write " + (folder / name).string());
  }
}

}  // namespace vmreport
