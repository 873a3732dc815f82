/*
 * Offers what the program asks of its Linux system: settings from environment variables, a child
 * program run to its end, the folder of the running executable and new random identifiers. The
 * functions are independent of each other and share no state.
 */
#include "platform/System.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <random>

namespace vmreport {

std::string applicationSetting(const std::string& application, const std::string& section,
                               const std::string& key, const std::string& fallback) {
  std::string name = application + "_" + section + "_" + key;
  for (char& c : name) {
    // Only ASCII letters change: "App", "Main" and "Path" give APP_MAIN_PATH.
    if (c >= 'a' && c <= 'z') c += 'A' - 'a';
  }
  const char* value = std::getenv(name.c_str());
  // A variable that is set but empty counts as a setting.
  return value ? value : fallback;
}

ProgramResult runProgram(const std::string& program, const std::vector<std::string>& arguments,
                         const std::string& folder) {
  std::vector<char*> argv{const_cast<char*>(program.c_str())};
  for (const std::string& argument : arguments) argv.push_back(const_cast<char*>(argument.c_str()));
  argv.push_back(nullptr);

  posix_spawn_file_actions_t actions;
  posix_spawn_file_actions_init(&actions);
  // Changes the folder of the child only.
  posix_spawn_file_actions_addchdir_np(&actions, folder.c_str());
  pid_t process = 0;
  const int error = posix_spawn(&process, program.c_str(), &actions, nullptr, argv.data(), environ);
  posix_spawn_file_actions_destroy(&actions);
  if (error) return ProgramResult::NotStarted;
  int status = 0;
  while (waitpid(process, &status, 0) < 0) {
    // A signal can interrupt the wait while the child still runs; the wait is then repeated.
    if (errno != EINTR) return ProgramResult::Failed;
  }
  // An end by a signal counts as a failure, like an exit code other than 0.
  return WIFEXITED(status) && WEXITSTATUS(status) == 0 ? ProgramResult::Succeeded : ProgramResult::Failed;
}

std::string programFolder() {
  return std::filesystem::read_symlink("/proc/self/exe").parent_path();
}

std::string newGuid() {
  std::random_device random;
  const auto digits = [&](unsigned mask, unsigned fixed = 0) { return (random() & mask) | fixed; };
  // Room for 38 characters and the closing zero.
  char text[39];
  // The fixed digits mark an identifier made of random numbers.
  std::snprintf(text, sizeof text, "{%08X-%04X-%04X-%04X-%04X%08X}", digits(~0u), digits(0xFFFF),
                digits(0x0FFF, 0x4000), digits(0x3FFF, 0x8000), digits(0xFFFF), digits(~0u));
  return text;
}

}  // namespace vmreport
