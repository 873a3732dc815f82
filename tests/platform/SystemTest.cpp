/*
 * Checks settings taken from the environment, starting a program and waiting for it, and the
 * making of identifiers.
 */
#include "platform/System.h"

#include <gtest/gtest.h>

#include <cctype>
#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "support/TempFolder.h"

namespace vmreport {
namespace {

TEST(System, ReadsApplicationSettings) {
  ::setenv("VELMORA_STARTUP_DEBUGSWITCH", "1", true);
  // The variable's name is the three parts in capitals, joined by underscores. Without such a
  // variable the default is returned.
  EXPECT_EQ(applicationSetting("VELMORA", "StartUP", "DebugSwitch"), "1");
  EXPECT_EQ(applicationSetting("VELMORA", "StartUP", "Version", "0"), "0");
  ::unsetenv("VELMORA_STARTUP_DEBUGSWITCH");
}

TEST(System, RunsAProgramOfTheFolderWithItsArgumentsUnchangedAndWaits) {
  const TempFolder temp;
  const std::filesystem::path folder = temp.path / "run program";
  std::filesystem::create_directory(folder);
  // The pause makes the log appear late, so reading it proves that runProgram waited. The bar
  // after each argument makes even the empty one visible, and a shell in between would have
  // expanded $HOME.
  std::ofstream(folder / "send") << "#!/bin/sh\nsleep 0.05; printf '%s|' \"$@\" > log\n";
  std::filesystem::permissions(folder / "send", std::filesystem::perms::owner_all);

  EXPECT_EQ(runProgram("send", {"/U:O'Neil; rm *", "$HOME", ""}, folder), ProgramResult::Succeeded);
  std::string log;
  std::getline(std::ifstream(folder / "log"), log);
  EXPECT_EQ(log, "/U:O'Neil; rm *|$HOME||");

  EXPECT_EQ(runProgram("missing", {}, folder), ProgramResult::NotStarted);
}

TEST(System, MakesUniqueIdentifiers) {
  const std::string first = newGuid();
  std::string shape = first;
  // Reduces the identifier to its layout, as the digits differ each time.
  for (char& c : shape) {
    if (std::isxdigit(c)) c = 'x';
  }
  EXPECT_EQ(shape, "{xxxxxxxx-xxxx-xxxx-xxxx-xxxxxxxxxxxx}");
  EXPECT_NE(first, newGuid());
}

}  // namespace
}  // namespace vmreport
