#pragma once

#include <filesystem>
#include <optional>
#include <string>

#include "export/ExportFiles.h"
#include "export/ExportTraps.h"

namespace vmreport {

/// The accounting product's program that sends a feature file to the data pool.
class Transmitter {
 public:
  static constexpr const char* programName = "Ostrel.Ledrova.TransmitCommand.exe";

  /// With a login the program asks nobody.
  struct Login {
    std::string user, password;
  };

  /// The path names the program's folder, its configuration and its log; the program always has its own name.
  explicit Transmitter(std::string path) : path_(std::move(path)) {}

  std::string ConfigFile() const { return path_ + ".config"; }
  std::filesystem::path program() const;

  /// Hands the file over, waits for the program and shows the log that it leaves. Then both are deleted,
  /// unless they are to be kept. False when the program was not started: the user is told, and the file
  /// stays. What became of the file, only the log tells; the program's exit status has no agreed meaning.
  bool Transmit(const std::filesystem::path& file, const Mandate&, const std::optional<Login>&,
                bool keepFiles, const ExportTraps&) const;

 private:
  std::string path_;
};

}  // namespace vmreport
