/*
 * Checks how clsDBAccess keeps user names, paths and connections for the databases that an eDBConn
 * value selects. Each test gets a folder with two real database files, which is removed again
 * behind it. The tests write or open through one selector and read back through another, since a
 * selector for several databases behaves differently from one for a single database.
 */
#include "frame/clsDBAccess.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "platform/TestDatabase.h"

namespace vmreport {
namespace {

class DBAccess : public testing::Test {
 protected:
  // The paths declared below are ready here, because members are initialised before the
  // constructor's body runs. The process id in the folder's name keeps test processes running side
  // by side apart.
  DBAccess() {
    std::filesystem::create_directory(folder);
    const TestDatabase database("CREATE TABLE Tier (Name TEXT(50))");
    database.save(one);
    database.save(other);
  }
  ~DBAccess() override { std::filesystem::remove_all(folder); }

  const std::string folder = testing::TempDir() + "DBAccess" + std::to_string(getpid());
  const std::string one = folder + "/one.db";
  const std::string other = folder + "/other.db";
  clsDBAccess databases;
};

}  // namespace

TEST_F(DBAccess, SettingsAreWrittenToEveryDatabaseNamedAndReadFromOne) {
  databases.userDB(DBC_ALL, "Anna");
  databases.userDB(DBC_RES, "Beat");
  // Unlike the user name, a path given for DBC_ALL is not stored, so DBC_KVE still reads "" below.
  databases.pathDB(DBC_ALL, one);
  EXPECT_EQ(databases.userDB(DBC_SHARED), "Anna");
  EXPECT_EQ(databases.userDB(DBC_RES), "Beat");
  EXPECT_EQ(databases.userDB(DBC_ALL), "");
  EXPECT_EQ(databases.pathDB(DBC_KVE), "") << "three databases can't have one path";
  EXPECT_EQ(databases.getDB(DBC_ALL), nullptr);
}

TEST_F(DBAccess, OnlyTheFarmIsOpenedAgain) {
  for (const eDBConn which : {DBC_KVE, DBC_SHARED}) {
    EXPECT_TRUE(databases.openDB(which, "", one));
    // Both calls succeed and both store the new path, but only DBC_KVE changes its connection.
    // DBC_SHARED stays connected to the first file, so its path and its DataSource differ
    // afterwards.
    EXPECT_TRUE(databases.openDB(which, "", other));
    EXPECT_EQ(databases.pathDB(which), other);
  }
  EXPECT_EQ(databases.getDB(DBC_KVE)->DataSource(), other);
  EXPECT_EQ(databases.getDB(DBC_SHARED)->DataSource(), one);
}

TEST_F(DBAccess, AllAreOpenedWithTheirOwnPaths) {
  databases.pathDB(DBC_KVE, one);
  databases.pathDB(DBC_SHARED, other);
  EXPECT_FALSE(databases.openDB(DBC_ALL)) << "the third has no path";
  // The failed request for all leaves open what it could open.
  EXPECT_TRUE(databases.isOpen(DBC_SHARED));
  EXPECT_FALSE(databases.isOpen(DBC_ALL));
  databases.pathDB(DBC_RES, one);
  EXPECT_TRUE(databases.openDB(DBC_ALL));
  EXPECT_TRUE(databases.isOpen(DBC_ALL));
  EXPECT_FALSE(databases.openDB(eDBConn(DBC_KVE | DBC_SHARED))) << "one or all";
  EXPECT_FALSE(databases.openDB(DBC_KVE, "", std::string(9999, 'x'))) << "no file can have this name";
}

}  // namespace vmreport
