#include "export/Transmitter.h"

#include <fstream>
#include <iterator>

#include "platform/System.h"
#include "platform/Text.h"
#include "platform/forms/User.h"

namespace vmreport {

namespace {

/// "/T:7; /M:1234; /J:2015; /H:VELMORA; /F:…", which the program takes apart itself. It knows no quoting, so
/// there is none for a value that would end its switch.
std::optional<std::string> commandLine(const std::string& file, const Mandate& mandate,
                                       const std::optional<Transmitter::Login>& login) {
  std::vector<std::string> switches{"/T:" + toText(mandate.office), "/M:" + toText(mandate.client),
                                    "/J:" + toText(mandate.year), "/H:VELMORA", "/F:" + file};
  if (login) {
    switches.insert(switches.begin(), {"/U:" + login->user, "/P:" + login->password});
    switches.push_back("/S:");
  }
  std::string line;
  for (const std::string& text : switches) {
    if (text.find(';') != text.npos || text.find('\0') != text.npos) return std::nullopt;
    line = AppendToList(std::move(line), text, "; ");
  }
  return line;
}

std::string readLog(const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  if (!file) throw Error(Error::FileNotFound, path + " could not be read");
  const std::string bytes(std::istreambuf_iterator<char>(file), {});
  std::string_view text = bytes;
  while (text.starts_with(lineBreak)) text.remove_prefix(lineBreak.size());
  return fromAnsi(text);
}

/// A log may repeat the command line: in its own code page, or in the bytes that the program was given.
std::string withoutPassword(const std::string& log, const std::string& password) {
  if (password.empty()) return log;
  return replaceAll(replaceAll(log, fromAnsi(password), "***"), password, "***");
}

void discard(const std::filesystem::path& file) {
  std::error_code ignored;
  std::filesystem::remove(file, ignored);
}

}  // namespace

std::filesystem::path Transmitter::program() const {
  return (std::filesystem::current_path() / path_).parent_path() / programName;
}

bool Transmitter::Transmit(const std::filesystem::path& file, const Mandate& mandate,
                           const std::optional<Login>& login, bool keepFiles,
                           const ExportTraps& traps) const {
  const auto notSent = [&](const std::string& reason) {
    traps.complain(
        reason + paragraph +
        traps.translated("Die Datei wurde nicht übermittelt:", "Le fichier n'a pas été transmis:") +
        lineBreak + file.string());
    return false;
  };
  const auto line = commandLine(file, mandate, login);
  if (!line) {
    return notSent(
        traps.translated("Benutzername, Passwort und Dateiname dürfen keinen Strichpunkt enthalten!",
                         "Le nom d'utilisateur, le mot de passe et le nom du fichier ne doivent pas"
                         " contenir de point-virgule!"));
  }

  const std::string log = path_ + ".log";
  if (FileExists(log)) discard(log);
  const ProgramResult result = runProgram(program(), {*line}, program().parent_path());
  if (result == ProgramResult::NotStarted) {
    return notSent(traps.translated("Das Programm konnte nicht gestartet werden:",
                                    "Le programme n'a pas pu être lancé:") +
                   lineBreak + program().string());
  }
  const bool leftLog = FileExists(log);
  if (leftLog) {
    MsgBox(traps.GetFehlertext() + withoutPassword(readLog(log), login ? login->password : ""),
           Message::Exclamation);
    if (!keepFiles) discard(log);
  }
  if (leftLog || result == ProgramResult::Failed) {
    return notSent(traps.translated("Das Programm wurde mit einem Fehler beendet:",
                                    "Le programme s'est terminé par une erreur:") +
                   lineBreak + program().string());
  }
  if (!keepFiles) discard(file);
  return true;
}

}  // namespace vmreport
