/*
 * Checks how a database file is opened, refused, written and closed, and which messages the errors
 * carry. Each fixture test starts with a fresh folder holding one saved database with an empty
 * table, and the folder goes away afterwards. The tests pass an action as a lambda to a helper
 * that turns a thrown Error into its text, so that messages compare as plain strings. The last
 * test needs no file and asks a database in memory for single values.
 */
#include "platform/Connection.h"

#include <gtest/gtest.h>
#include <sqlite3.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <functional>

#include "platform/Recordset.h"
#include "platform/TestDatabase.h"

namespace vmreport {
namespace {

class ConnectionFiles : public testing::Test {
 protected:
  ConnectionFiles() {
    std::filesystem::create_directory(folder);
    TestDatabase("CREATE TABLE Tier (Name TEXT(50), Jahre LONG)").save(path);
  }
  ~ConnectionFiles() override { std::filesystem::remove_all(folder); }

  // Gives "none" when nothing is thrown. Exceptions of other types pass through and fail the test.
  static std::string errorOf(const std::function<void()>& act) {
    try {
      act();
    } catch (const Error& error) {
      return error.what();
    }
    return "none";
  }
  std::string errorOfOpening(const std::string& path) {
    return errorOf([&] { Connection().Open(path); });
  }

  // The process id keeps test programs that run side by side apart. Tests of one program reuse the
  // name, which works because each removes the folder at its end. Must stay declared before path,
  // which is built from it.
  const std::string folder = testing::TempDir() + "Connection" + std::to_string(getpid());
  const std::string path = folder + "/Höfe.db";
};

TEST_F(ConnectionFiles, WhatCannotBeOpenedSaysWhy) {
  const std::string other = folder + "/other.db";
  std::ofstream(other) << std::string(2000, 'x');
  EXPECT_EQ(errorOfOpening(folder + "/none.db"), "The database does not exist: " + folder + "/none.db");
  EXPECT_EQ(errorOfOpening(folder), "This is a folder, not a database: " + folder);
  EXPECT_EQ(errorOfOpening(other), "file is not a database: " + other);
  // SQLite itself takes a file of zero bytes for a new, empty database, so this message needs a
  // check of its own.
  std::ofstream(other, std::ios::trunc).flush();
  EXPECT_EQ(errorOfOpening(other), "The database file is empty: " + other);
  // The failed attempt above must not have created the file, as SQLite does by default.
  EXPECT_FALSE(std::filesystem::exists(folder + "/none.db"));

  Connection connection;
  EXPECT_EQ(errorOf([&] { connection.exists("SELECT Name FROM Tier"); }), "The database is not open");
}

TEST_F(ConnectionFiles, AFileThatMayNotBeReadIsToldApart) {
  std::filesystem::permissions(path, std::filesystem::perms::none);
  const uid_t user = geteuid(), nobody = 65534;
  // The superuser ignores file modes, so the effective user is lowered for the one call that must
  // fail.
  const bool isAdministrator = user == 0 && seteuid(nobody) == 0;  // who may read everything
  const std::string error = errorOfOpening(path);
  // Without the way back, the clean-up and all later tests would run as the lowered user, so the
  // program ends instead.
  if (isAdministrator && seteuid(user) != 0) std::abort();
  EXPECT_EQ(error, "Permission denied: " + path);
}

TEST_F(ConnectionFiles, DamageNamesTheFileAndLittleOfTheStatement) {
  constexpr int pageSize = 4096;  // the second page holds the table
  // An fstream opens for reading and writing without truncating, so only bytes 4096 to 8191
  // change. The first page with the schema stays whole, which is why Open succeeds and only the
  // query fails.
  std::fstream(path).seekp(pageSize) << std::string(pageSize, 'x');
  Connection connection;
  connection.Open(path);
  const std::string error = errorOf(
      [&] { connection.exists("SELECT Name, Jahre FROM Tier WHERE Name > 'A' ORDER BY Name, Jahre"); });
  // The message carries the resolved path, so symbolic links in the temporary folder's name must
  // be resolved here too.
  const std::string start = "database disk image is malformed: " + std::filesystem::canonical(path).string();
  EXPECT_TRUE(error.starts_with(start + " (SELECT ") && error.ends_with("…)")) << error;

  Connection inMemory;
  inMemory.OpenImage(TestDatabase("CREATE TABLE Tier (Name TEXT(50))").serialize());
  // Without a file there is no path to name, and a short statement appears whole, without the
  // ellipsis.
  EXPECT_EQ(errorOf([&] { Recordset::table(inMemory, "Stall"); }),
            "no such table: Stall (SELECT *, rowid FROM \"Stall\")");
}

TEST_F(ConnectionFiles, ALockedDatabaseIsToldApart) {
  sqlite3* program = nullptr;
  sqlite3_open(path.c_str(), &program);
  // A second connection stands in for the other program. Its exclusive lock keeps out readers too,
  // and closing it ends the transaction and frees the file.
  sqlite3_exec(program, "BEGIN EXCLUSIVE", nullptr, nullptr, nullptr);
  EXPECT_EQ(errorOfOpening(path), "The database is locked by another program: " + path);
  sqlite3_close(program);
  EXPECT_EQ(errorOfOpening(path), "none");
}

TEST_F(ConnectionFiles, RowsSavedBeforeAnErrorStayAndNothingElseIsLeftBeside) {
  Connection connection;
  connection.Open(path);
  EXPECT_EQ(connection.State(), Connection::Opened);
  try {
    // The exception ends both scopes, the inner one first. The row must still be found after
    // reopening, so leaving a transaction by an error keeps what was written.
    const Connection::Transaction outer(connection);
    const Connection::Transaction inner(connection);
    Recordset::table(connection, "Tier").Add({{"Name", "Bella"}, {"Jahre", 4}});
    throw Error(Error::Overflow, "a fill fails");
  } catch (const Error&) {
  }
  connection.Close();
  EXPECT_EQ(connection.State(), Connection::Closed);
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder), {}), 1);

  connection.Open(path);
  EXPECT_EQ(connection.firstValue("SELECT Name FROM Tier WHERE Jahre = :age", {{"age", 4}}), Value("Bella"));
}

TEST_F(ConnectionFiles, ATransactionThatCannotBeSavedFails) {
  Connection connection;
  connection.Open(path);
  // The connection closes while the transaction is still open, so the row is lost. That must
  // surface as an Error.
  const auto write = [&] {
    const Connection::Transaction transaction(connection);
    Recordset::table(connection, "Tier").Add({{"Name", "Bella"}});
    connection.Close();
  };
  EXPECT_NE(errorOf(write), "none");
  connection.Open(path);
  EXPECT_FALSE(connection.exists("SELECT Name FROM Tier"));
}

TEST(Connection, AnswersWithTheFirstValue) {
  TestDatabase database(
      "CREATE TABLE Tier (Name TEXT(50), Jahre LONG); INSERT INTO Tier VALUES ('Bella', 4), ('Alma', NULL)");
  // Three answers are kept apart: the value, Null for a row whose field is empty, and Value() when
  // no row fits.
  const char* const age = "SELECT Jahre FROM Tier WHERE Name = :name";
  EXPECT_EQ(database.firstValue(age, {{"name", "Bella"}}), Value(4));
  EXPECT_EQ(database.firstValue(age, {{"name", "Alma"}}), Value(Null)) << "a row that holds nothing is a row";
  EXPECT_EQ(database.firstValue(age, {{"name", "Zora"}}), Value());
  EXPECT_TRUE(database.exists(age, {{"name", "Alma"}}));
  EXPECT_FALSE(database.exists(age, {{"name", "Zora"}}));
  EXPECT_THROW(database.firstValue(age), Error) << "a value for :name is missing";
}

}  // namespace
}  // namespace vmreport
