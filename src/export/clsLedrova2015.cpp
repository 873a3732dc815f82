#include "export/clsLedrova2015.h"

#include "export/FarmFeatures.h"
#include "export/Transmitter.h"
#include "platform/forms/User.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

constexpr const char* versionOfTemplates = "P100_2100_03200";
constexpr double oldestUsableVersion = 3;

/// The data pool's reports need these, whatever the year's list names.
constexpr const char* keyFigures[] = {"P100_0100_4700", "P100_0100_7300", "P100_0100_10000",
                                      "P300_3000_600",  "P300_3000_700",  "P300_3100_600",
                                      "P300_3100_700",  "P300_3200_600",  "P300_3200_700",
                                      "P300_3500_2600", "P300_3500_3000", "P300_3500_10000"};

const std::string templates =
    "SELECT Abfrage FROM ostExtraktion2015 WHERE Tabelle = :table AND Spalte = :column AND Zeile = :row AND " +
    validInYear("ostExtraktion2015");

}  // namespace

void clsLedrova2015::Go(bool bExportXMLfile) {
  if (refusesRun()) return;
  result_ = Success;
  const auto body = [&](Extraction& extraction) {
    if (!mayExport()) return;
    const Inventory inventory = extract(extraction);
    if (extraction.features.rows().empty()) return;
    if (bExportXMLfile) {
      exportXml(extraction.features);
    } else {
      transmit(extraction.features, inventory);
    }
  };
  run(body, "clsLedrova2015.Go:");

  if (result_ == Success && traps_.firstError()) {
    result_ = Failed;
    detail_ = *traps_.firstError();
  }
}

bool clsLedrova2015::mayExport() {
  const auto [office, client, year] = mandate();
  if (unattended_ && office != given_.office) return report(OtherOffice, toText(given_.office));
  if (unattended_ && client != given_.client) return report(OtherClient, toText(given_.client));
  const std::string configuration = Transmitter(transmitterPath_).ConfigFile();
  if (!FileExists(configuration)) return report(NoConfiguration, configuration);
  if (office == 0 || client == 0) return report(NoIdentity, "\t" + toText(office) + ";\t" + toText(client));
  const Value version = gnExtract(versionOfTemplates);
  if (toDouble(CCurNZ(version)) < oldestUsableVersion) return report(OldTemplates, "\t" + StrNZ(version));
  return true;
}

Inventory clsLedrova2015::extract(Extraction& run) {
  GetKostenkontenPraefix();
  ExtractEigenschaftMerkmale(run, Codefamilie::Merkmale2015);
  ExtractGruppeneinteilung(run);
  ExtractSpezialMerkmaleFürReports(run);
  ExtractArbeitskraefte(run);
  extractLandAndAnimals(run);
  Inventory inventory;
  ExtractAnfangsinventarTiere(run, shared().database, inventory);
  ExtractEndinventarTiere(run, shared().database, inventory);
  return inventory;
}

void clsLedrova2015::ExtractSpezialMerkmaleFürReports(Extraction& run) {
  traps_.named("clsLedrova2015.ExtractSpezialMerkmaleFürReports", [&] {
    for (const char* code : keyFigures) run.store(code, gnExtract(code));
  });
}

bool clsLedrova2015::bXMLExtraktionsdateiSchreiben(const std::string& file, const FeatureTable& features) {
  return traps_.named("clsLedrova2015.bXMLExtraktionsdateiSchreiben",
                      [&] { replaceFile(file, agroscopeFile(mandate(), features, version_)); });
}

void clsLedrova2015::exportXml(const FeatureTable& features) {
  const std::string file = besideFarm(agroscopeFileName(mandate()));
  if (!bXMLExtraktionsdateiSchreiben(file, features)) return;
  MsgBox(farm_.language == Italiano
             ? "File " + file + " esportato!"
             : traps_.translated("Datei " + file + " exportiert!", "Fichier " + file + " exporté!"));
}

void clsLedrova2015::transmit(const FeatureTable& features, const Inventory& inventory) {
  const auto file = WriteMerkmalDatei(featureFile(mandate(), features, inventory));
  if (!file) return;

  std::optional<Transmitter::Login> login;
  if (unattended_) login = {user_, password_};
  const Transmitter transmitter(transmitterPath_);
  if (!transmitter.Transmit(*file, mandate(), login, keepFiles_, traps_))
    report(NotTransmitted, transmitter.program());
}

bool clsLedrova2015::report(Result code, const std::string& detail) {
  result_ = code;
  detail_ = detail;
  if (ErrorThrown) ErrorThrown(code);
  return false;
}

Recordset clsLedrova2015::templatesOf(const std::string& feature) const {
  return shared().rows(templates, {{"table", numberInCode(feature, 1)},
                                   {"column", numberInCode(feature, 2)},
                                   {"row", numberInCode(feature, 3)}});
}

void clsLedrova2015::reportLack(Lack lack, const std::string& feature) {
  report(lack == Lack::Query ? NoQuery : NoTemplate, feature);
}

}  // namespace vmreport
