#pragma once

#include <gtest/gtest.h>
#include <sqlite3.h>

#include <filesystem>
#include <fstream>
#include <iterator>
#include <regex>

#include "host/Project.h"
#include "platform/Dates.h"
#include "platform/Text.h"
#include "support/FarmFixture.h"
#include "support/TempFolder.h"
#include "vmreport.h"

namespace vmreport {

/// The databases of small-farm.txt as files in a folder, and a user who keeps all messages.
struct SmallFarm : testing::Test {
  using Path = std::filesystem::path;

  SmallFarm() {
    FarmFixture rows;
    rows.add(DataFile::read(projectFolder() / "tests/export/small-farm.txt"));
    rows.save(folder.path);
    databases.openDB(DBC_KVE, {}, folder.path / "farm.db");
    databases.openDB(DBC_SHARED, {}, folder.path / "shared.db");
  }

  /// Runs a statement of SQLite's own on "farm.db" or "shared.db".
  void change(const char* database, const std::string& statement) {
    sqlite3* file = nullptr;
    sqlite3_open((folder.path / database).c_str(), &file);
    EXPECT_EQ(sqlite3_exec(file, statement.c_str(), nullptr, nullptr, nullptr), SQLITE_OK) << statement;
    sqlite3_close(file);
  }

  static std::string read(const Path& file) {
    std::ifstream stream(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(stream), {}};
  }
  /// A baseline has plain line ends.
  static std::string baseline(const char* name) {
    return replaceAll(read(projectFolder() / "tests/export" / name), "\n", "\r\n");
  }
  /// With "<now>" and "<today>" where the file tells when it was written.
  static std::string timeless(const std::string& bytes) {
    const std::string day = replaceAll(bytes, format(today(), "dd.mm.yyyy"), "<today>");
    return std::regex_replace(day, std::regex(R"(<today> \d\d:\d\d:\d\d)"), "<now>");
  }

  /// Puts a script in the transmit program's place. It leaves what it was given in its working folder, the
  /// arguments as "arguments" and the file as "sent", and then does what is added.
  static Path installTransmitter(const Path& place, const std::string& more = {}) {
    const Path program = place / "Ostrel.Ledrova.TransmitCommand.exe";
    std::filesystem::create_directories(place);
    std::ofstream(program)
        << "#!/bin/sh\nprintf '%s\\n' \"$@\" >arguments\nfile=${1##*/F:}\ncp \"${file%%;*}\" sent\n"
        << more;
    std::filesystem::permissions(program, std::filesystem::perms::owner_all);
    std::ofstream{program.string() + ".config"};
    return program;
  }

  /// All messages so far, one after the other.
  std::string told() const {
    std::string all;
    for (const Message& message : user.messages) all += message.text;
    return all;
  }

  const TempFolder folder;
  const Path textFile = folder.path / "LEDROVA-201500700001234.TXT";
  const std::string heading = "Fehler in VELMORA: Datenextraktion für OSTREL.Ledrova!\r\n\r\n";
  clsDBAccess databases;
  User user;
};

inline bool holds(const std::string& text, const std::string& piece) {
  return text.find(piece) != text.npos;
}

}  // namespace vmreport
