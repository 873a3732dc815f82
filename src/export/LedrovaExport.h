#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

#include "export/ExportFiles.h"
#include "export/ExportTraps.h"
#include "export/Extraction.h"
#include "export/QueryTemplate.h"
#include "frame/clsDBAccess.h"
#include "refdata/Codes.h"

namespace vmreport {

/// What both exports to the data pool share: their settings, the farm's identity, and the features that the
/// shared database lists and defines. The connections stay the host's. Every run starts from the host's
/// settings and from nothing else; a run that is asked for during a run is refused.
class LedrovaExport : public ProgressEvents {
 public:
  LedrovaExport(const LedrovaExport&) = delete;
  LedrovaExport& operator=(const LedrovaExport&) = delete;
  virtual ~LedrovaExport() = default;

  void VelmoraDB(ConnectionPtr database) { farm_.database = std::move(database); }
  void VmSharedDB(ConnectionPtr database) { shared_ = std::move(database); }
  /// Both from a host's holder of connections.
  void dbAccess(const clsDBAccess& databases);
  /// The version of the software, for the Agroscope file.
  void KVEVersion(const std::string& version) { version_ = version; }
  /// Whose settings hold the version that templates may ask for.
  void ApplicationName(const std::string& name) { application_ = name; }
  void Geschäftsjahr(std::int16_t year) { farm_.year = year; }
  /// Whether cost units have four digits. Only the earlier templates depend on it.
  void KVEMitNeuemKontenplan(bool isNew) { newChartOfAccounts_ = isNew; }
  /// Taken for hosts that have a window; programs are started without one.
  void WindowsHandle(std::int32_t) {}
  /// Holds unless the farm record names a language. A run is in French or else in German.
  void Sprache(std::int16_t language) { given_.language = farm_.language = language; }
  /// Keeps the feature file and the transmit program's log.
  void DebugSchalter(bool keepFiles) { keepFiles_ = keepFiles; }

 protected:
  struct Identity {
    std::int16_t office = 0;
    std::int32_t client = 0;
    std::int16_t language = 0;
  };

  explicit LedrovaExport(Edition edition) : edition_(edition) {}

  /// Runs the body as a run, after it has read the farm's identity. Its error is told after the prefix.
  void run(const std::function<void(Extraction&)>& body, const std::string& errorPrefix = {});
  /// Tells the user so, when a run is under way.
  bool refusesRun() const;

  /// Finds the letters with which this farm's cost centres and cost units begin.
  void GetKostenkontenPraefix();
  /// The value of a feature in the year: the sum of what its template finds. Null when there is none.
  Value gnExtract(const std::string& sMerkmal);
  /// Stores every feature that the family lists for the year, also those without a value.
  void ExtractEigenschaftMerkmale(Extraction&, Codefamilie list);
  /// Stores land, animals and the quantities that costs are divided by.
  void extractLandAndAnimals(Extraction&);

  /// Makes these bytes the year's feature file and returns it. None after an error, which the user is told.
  std::optional<std::filesystem::path> WriteMerkmalDatei(std::string_view bytes);

  /// The rows with the feature's template in their column Abfrage.
  virtual Recordset templatesOf(const std::string& feature) const = 0;
  enum class Lack { Template, Query };
  virtual void reportLack(Lack, const std::string& feature) = 0;

  /// The shared database, with the year for its statements.
  Farm shared() const { return {shared_, farm_.year}; }
  Mandate mandate() const { return {office_, client_, farm_.year}; }
  /// Export files lie beside the farm's database.
  std::filesystem::path besideFarm(const std::string& name) const;

  /// The accounts are about what happened, not about plans.
  Farm farm_{nullptr, 0, actualVariant};
  ExportTraps traps_{farm_};
  Identity given_;  ///< by the host; the farm record's goes before it
  std::string version_;
  bool keepFiles_ = false;

 private:
  void GetBetriebsdaten();
  QueryTemplate::Bounds bounds() const;

  const Edition edition_;
  ConnectionPtr shared_;
  std::string application_;
  bool newChartOfAccounts_ = true;
  std::int16_t office_ = 0;
  std::int32_t client_ = 0;
  std::string KostenstellenPraefix, KostentraegerPraefix;
  bool running_ = false;
};

}  // namespace vmreport
