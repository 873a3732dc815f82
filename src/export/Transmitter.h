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

  /// Hands the file over and waits for the program. False when that can't be started, leaves a log, dies or
  /// exits with another status than 0: the user is told and shown the log, and the file stays. A file that
  /// was sent and a log that was shown are deleted, unless they are to be kept.
  bool Transmit(const std::filesystem::path& file, const Mandate&, const std::optional<Login>&,
                bool keepFiles, const ExportTraps&) const;

 private:
  std::string path_;
};

}  // namespace vmreport
