#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "export/LedrovaExport.h"

namespace vmreport {

/// Exports a farm year to the data pool of the accounts: its features and its animal inventory, as a text
/// file for the transmit program or as an XML file for Agroscope. ReturnValue tells how the run went.
class clsLedrova2015 : public LedrovaExport {
 public:
  /// What ReturnValue holds, and with which ReturnString. Up to 6 they end the run.
  enum Result : std::int32_t {
    Success = 0,
    OtherOffice = 1,      ///< than the farm record's; the host's number
    OtherClient = 2,      ///< likewise
    NoConfiguration = 3,  ///< of the transmit program; its file
    NoIdentity = 4,       ///< office or client is 0; both
    OldTemplates = 5,     ///< their version
    NotTransmitted = 6,   ///< the program did not start or failed, and the file stays; the program
    NoQuery = 7,          ///< in a feature's template; the feature
    NoTemplate = 8,       ///< for a feature in the year; the feature
    Failed = 9,           ///< none of these, but an error cost features or the file; its description
  };

  clsLedrova2015() : LedrovaExport(Edition::From2015) {}

  /// Called as soon as ReturnValue and ReturnString hold one of the codes 1 to 8.
  std::function<void(std::int32_t lErrorCode)> ErrorThrown;

  /// Taken for hosts that set it; nothing depends on it.
  void KVEPath(const std::string&) {}
  void TransmitterPath(const std::string& path) { transmitterPath_ = path; }
  /// The farm's numbers in the accounts, unless its record has them.
  void Treuhandstelle(std::int16_t office) { given_.office = office; }
  void Client(std::int32_t client) { given_.client = client; }
  /// For the transmit program's command line, and for nothing else.
  void Username(const std::string& name) { user_ = name; }
  void Passwort(const std::string& password) { password_ = password; }
  /// Nobody attends the transmission, and the farm record must agree with the host's numbers.
  bool ExecuteFromFarmdata() const { return unattended_; }
  void ExecuteFromFarmdata(bool unattended) { unattended_ = unattended; }
  std::int32_t ReturnValue() const { return result_; }
  void ReturnValue(std::int32_t code) { result_ = code; }
  /// A run without a code leaves it.
  const std::string& ReturnString() const { return detail_; }
  void ReturnString(const std::string& detail) { detail_ = detail; }

  /// Writes the XML file, which stays; or the text file, which is transmitted and deleted.
  void Go(bool bExportXMLfile);

 private:
  bool mayExport();
  Inventory extract(Extraction&);
  void ExtractSpezialMerkmaleFürReports(Extraction&);
  bool bXMLExtraktionsdateiSchreiben(const std::string& file, const FeatureTable&);
  void exportXml(const FeatureTable&);
  void transmit(const FeatureTable&, const Inventory&);

  /// Always false: what a check answers that has failed.
  bool report(Result, const std::string& detail);
  Recordset templatesOf(const std::string& feature) const override;
  void reportLack(Lack, const std::string& feature) override;

  std::string transmitterPath_, user_, password_;
  bool unattended_ = false;
  std::int32_t result_ = Success;
  std::string detail_;
};

}  // namespace vmreport
