#pragma once

#include <string>
#include <vector>

// What the operating system gives. Files are std::filesystem's.

namespace vmreport {

/// A setting of an application, from the environment variable APPLICATION_SECTION_KEY in upper case, for
/// example VELMORA_STARTUP_DEBUGSWITCH; the fallback when it is not set.
std::string applicationSetting(const std::string& application, const std::string& section,
                               const std::string& key, const std::string& fallback = {});

/// A program has succeeded when it is known to have exited with status 0.
enum class ProgramResult { NotStarted, Failed, Succeeded };

/// Runs a program in a folder and waits until it has ended. Each argument reaches it unchanged; no shell
/// reads them.
ProgramResult runProgram(const std::string& program, const std::vector<std::string>& arguments,
                         const std::string& folder);

/// The folder of the running program's own file.
std::string programFolder();

/// A new identifier, unique everywhere: "{6F9619FF-8B86-4D01-B42D-00CF4FC964FF}".
std::string newGuid();

}  // namespace vmreport
