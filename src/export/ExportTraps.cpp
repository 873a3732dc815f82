/*
 * Runs the bodies of an export's steps and turns what they throw into a message box and a false
 * result. The four kinds of trap differ only in the message they hand to run, which catches,
 * records and tells. Errors end here, so a caller learns of them from the result or from
 * firstError.
 */
#include "export/ExportTraps.h"

#include "platform/forms/User.h"

namespace vmreport {

// Any language but French gets the German text.
std::string ExportTraps::translated(const std::string& german, const std::string& french) const {
  return farm_.language == Francaise ? french : german;
}

std::string ExportTraps::GetFehlertext() const {
  return translated("Fehler in VELMORA: Datenextraktion für OSTREL.Ledrova!",
                    "Erreur dans VELMORA: Extraction des données pour OSTREL.Ledrova!") +
         paragraph;
}

std::string ExportTraps::GetHinweistext() const {
  return paragraph +
         translated("Datei / Datenbank-Dienstprogramm / Strukturüberprüfung durchführen!",
                    "Executer: Gestion / Utilitaires base de données / Examen de la structure!") +
         paragraph +
         translated("Die Resultate werden unvollständig sein!", "Les résultats seront incomplets!");
}

// This only shows a message: firstError_ stays as it is, so a complaint alone doesn't mark the run
// as incomplete.
void ExportTraps::complain(const std::string& text) const {
  MsgBox(GetFehlertext() + text, Message::Critical);
}

bool ExportTraps::step(const Body& body, const std::string& prefix) {
  return run(body,
             [&](const Error& error) { MsgBox(prefix + GetFehlertext() + error.what() + GetHinweistext()); });
}

// The statement is read only once the body has failed, so the body may still set the string while
// it runs. Extraction::query relies on this reference.
bool ExportTraps::query(const Body& body, const std::string& statement) {
  return run(body, [&](const Error& error) {
    MsgBox(GetFehlertext() + error.what() + paragraph + statement + GetHinweistext());
  });
}

bool ExportTraps::critical(const Body& body) {
  return run(body, [&](const Error& error) { complain(error.what()); });
}

bool ExportTraps::named(const std::string& procedure, const Body& body) {
  return run(body, [&](const Error& error) {
    MsgBox(procedure + ": " + error.what() + " " + std::to_string(error.number()), Message::Critical);
  });
}

bool ExportTraps::run(const Body& body, const std::function<void(const Error&)>& tell) {
  const auto fail = [&](const Error& error) {
    // Recorded before the user is told, and later errors don't replace it.
    if (!firstError_) firstError_ = error.what();
    tell(error);
    return false;
  };
  try {
    body();
    return true;
  } catch (const Error& error) {
    return fail(error);
  } catch (const std::exception& error) {
    // Exceptions without a number of their own get that of an invalid argument.
    return fail(Error(Error::InvalidArgument, error.what()));
  }
}

}  // namespace vmreport
