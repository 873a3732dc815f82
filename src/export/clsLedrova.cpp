#include "export/clsLedrova.h"

#include "export/FarmFeatures.h"
#include "export/Transmitter.h"
#include "platform/System.h"
#include "platform/forms/User.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

constexpr const char* versionOfTemplates = "M100_0100_09100";
constexpr double oldestUsableVersion = 2;

const std::string templates =
    "SELECT Abfrage FROM ostExtraktion WHERE ID = :feature AND " + validInYear("ostExtraktion");

}  // namespace

void clsLedrova::Go() {
  if (refusesRun()) return;
  run([&](Extraction& extraction) {
    const Transmitter transmitter(std::filesystem::path(programFolder()) / "Ledrova" /
                                  Transmitter::programName);
    if (!mayExport(transmitter.ConfigFile())) return;

    GetKostenkontenPraefix();
    ExtractEigenschaftMerkmale(extraction, Codefamilie::MerkmaleOst);
    ExtractGruppeneinteilung(extraction);
    extractLandAndAnimals(extraction);
    if (extraction.features.rows().empty()) return;

    if (const auto file = WriteMerkmalDatei(earlierFeatureFile(mandate(), extraction.features)))
      transmitter.Transmit(*file, mandate(), std::nullopt, keepFiles_, traps_);
  });
}

bool clsLedrova::mayExport(const std::string& configuration) {
  if (!FileExists(configuration)) {
    const std::string file = lineBreak + configuration + lineBreak;
    traps_.complain(traps_.translated("Die Datei" + file + "ist nicht vorhanden!",
                                      "Le fichier" + file + "est introuvable!"));
    return false;
  }
  if (mandate().office == 0 || mandate().client == 0) {
    const std::string office = "\t" + toText(mandate().office) + lineBreak,
                      client = "\t" + toText(mandate().client);
    traps_.complain(
        traps_.translated("Treuhandstellennummer oder Mandantennummer fehlt!" + paragraph +
                              "Treuhandstellennummer : " + office + "Mandantennummer  : " + client,
                          "Numéro de la fiduciaire ou numéro du mandant manque!" + paragraph +
                              "Numéro de la fiduciaire : " + office + "Numéro du mandant : \t" + client));
    return false;
  }
  const Value version = gnExtract(versionOfTemplates);
  if (toDouble(CCurNZ(version)) >= oldestUsableVersion) return true;
  MsgBox(
      traps_.translated("Die Version der Tabelle ostExtraktion genügt nicht!" + paragraph + "Version : \t",
                        "La version de la table ostExtraktion ne suffit pas!" + paragraph + "version : \t") +
          StrNZ(version),
      Message::Critical, "vmShared.mdb");
  return false;
}

Recordset clsLedrova::templatesOf(const std::string& feature) const {
  return shared().rows(templates, {{"feature", feature}});
}

void clsLedrova::reportLack(Lack lack, const std::string& feature) {
  const std::string quoted = "'" + feature + "'";
  traps_.complain(lack == Lack::Query
                      ? traps_.translated("SQL Abfrage für ID = " + quoted + " nicht definiert!",
                                          "Requête SQL pour ID = " + quoted + " n'est pas défini!")
                      : traps_.translated("Merkmal " + quoted + " nicht gefunden!",
                                          "L'attribut " + quoted + " est introuvable!"));
}

}  // namespace vmreport
