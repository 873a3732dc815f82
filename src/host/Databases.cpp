#include "host/Databases.h"

#include <sqlite3.h>

#include <algorithm>
#include <fstream>
#include <iterator>
#include <memory>

#include "platform/Recordset.h"
#include "platform/Statement.h"
#include "platform/Text.h"
#include "platform/sql/Translate.h"

namespace vmreport {
namespace {

class SchemaReader {
 public:
  SchemaReader() {
    sqlite3_open(":memory:", &database_);
    sql::prepareDatabase(database_);
  }
  ~SchemaReader() { sqlite3_close(database_); }
  SchemaReader(const SchemaReader&) = delete;
  SchemaReader& operator=(const SchemaReader&) = delete;

  void run(const std::string& statements) {
    if (sqlite3_exec(database_, statements.c_str(), nullptr, nullptr, nullptr) != SQLITE_OK) {
      throwDatabaseError(database_, "the schema");
    }
  }

  void copyTable(const std::string& name, const std::string& copy) {
    run(replaceAll(texts("SELECT sql FROM sqlite_master WHERE name = '" + name + "'").at(0), name, copy));
  }

  Schema::Database result() {
    sqlite3_int64 size = 0;
    const std::unique_ptr<unsigned char, void (*)(void*)> image(
        sqlite3_serialize(database_, "main", &size, 0), sqlite3_free);
    return {{image.get(), image.get() + size}, texts("SELECT name FROM sqlite_master WHERE type = 'table'")};
  }

 private:
  std::vector<std::string> texts(const std::string& query) {
    Statement statement(database_, query);
    Statement::Run run(statement, {});
    std::vector<std::string> result;
    while (run.next()) result.push_back(toText(run.value(0)));
    return result;
  }

  sqlite3* database_ = nullptr;
};

std::string readFile(const std::filesystem::path& path) {
  std::ifstream file(path);
  if (!file) throw Error(Error::FileNotFound, "The schema does not exist: " + path.string());
  return {std::istreambuf_iterator<char>(file), {}};
}

Schema::Database read(const std::filesystem::path& path) {
  SchemaReader reader;
  reader.run(readFile(path));
  return reader.result();
}

Schema::Database readFarm(const std::filesystem::path& path) {
  SchemaReader reader;
  reader.run(readFile(path));
  for (const char* scratch : {"dummy", "dummySubMilch", "dummySubGeburten", "dummySubBehandlung"}) {
    reader.copyTable("dummyReportData", scratch);
  }
  return reader.result();
}

ConnectionPtr open(const Schema::Database& database) {
  auto connection = std::make_shared<Connection>();
  connection->OpenImage(database.image);
  return connection;
}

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
  return text.replace(place, text.find('#', place) - place, item);
}

/// Adds a row like "302.14 | met | rempli" to the items of text 302. False when the row is not of this kind.
bool addTextItem(Recordset& texts, const std::vector<std::string>& columns, const DataFile::Row& row) {
  const std::string& key = row.cells[0].text;
  const auto point = key.find('.');
  if (columns[0] != "Textnr" || point == key.npos) return false;
  const Value text = DataFile::Cell{key.substr(0, point)}.as(Kind::Long);
  const int item = toLong(DataFile::Cell{key.substr(point + 1)}.as(Kind::Long));
  texts.MoveFirst();
  while (!texts.Eof() && texts["Textnr"].value() != text) texts.MoveNext();
  if (texts.Eof()) texts.Add({{"Textnr", text}});
  for (std::size_t i = 1; i < columns.size(); ++i) {
    Field field = texts[columns[i]];
    field = withItem(valueOr(field, ""), item, row.cells[i].text);
  }
  texts.Update();
  return true;
}

}  // namespace

Schema::Schema(const std::filesystem::path& folder)
    : farm(readFarm(folder / "farm.sql")),
      resource(read(folder / "resource.sql")),
      shared(read(folder / "shared.sql")) {}

Databases::Databases(const Schema& schema)
    : farm(open(schema.farm)),
      resource(open(schema.resource)),
      shared(open(schema.shared)),
      schema_(schema) {}

void Databases::add(const DataFile& file) {
  for (const DataFile::Table& table : file.tables()) add(file, table);
}

void Databases::add(const DataFile& file, const DataFile::Table& table) {
  int line = table.firstLine;
  try {
    Connection& connection = databaseOf(table.name);
    const Connection::Transaction transaction(connection);
    Recordset target = Recordset::table(connection, table.name);
    for (const DataFile::Row& row : table.rows) {
      line = row.line;
      if (addTextItem(target, table.columns, row)) continue;
      target.AddNew();
      for (std::size_t i = 0; i < table.columns.size(); ++i) {
        Field field = target[table.columns[i]];
        field = row.cells[i].as(field.Type());
      }
      target.Update();
    }
  } catch (const Error& error) {
    file.fail(line, error);
  }
}

Connection& Databases::databaseOf(const std::string& table) const {
  const std::pair<const Schema::Database&, Connection&> all[]{
      {schema_.farm, *farm}, {schema_.resource, *resource}, {schema_.shared, *shared}};
  for (const auto& [database, connection] : all) {
    for (const std::string& name : database.tables) {
      if (sameName(name, table)) return connection;
    }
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
    if (!file.flush()) throw Error(Error::DatabaseError, "Cannot write " + (folder / name).string());
  }
}

}  // namespace vmreport
