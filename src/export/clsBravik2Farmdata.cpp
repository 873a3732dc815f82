#include "export/clsBravik2Farmdata.h"

#include "export/clsLedrova2015.h"
#include "platform/forms/User.h"

namespace vmreport {

namespace {

void tell(const std::string& procedure, const Error& error) {
  MsgBox("Bravik2Ledrova." + procedure + ": " + error.what(), Message::Critical,
         std::to_string(error.number()));
}

/// None without a path, and after an error.
ConnectionPtr OpenDatabase(const std::string& path) try {
  if (path.empty()) return nullptr;
  auto database = std::make_shared<Connection>();
  database->Provider = "Microsoft.Jet.OLEDB.4.0";
  database->Open(path, "admin");
  return database;
} catch (const Error& error) {
  tell("OpenDatabase", error);
  return nullptr;
} catch (const std::filesystem::filesystem_error& error) {
  tell("OpenDatabase", Error(error.code().value(), error.what()));
  return nullptr;
}

}  // namespace

std::int32_t clsBravik2Farmdata::Export2Ledrova(
    std::int32_t lOffice, std::int32_t lMandanten, std::int32_t lErntejahr, std::int32_t lSprache,
    const std::string& sKVEDBPath, const std::string& sSharedDBPath, const std::string& sTransmitterPath,
    const std::string& sLedrovaUsername, const std::string& sLedrovaPassword) const try {
  const ConnectionPtr farm = OpenDatabase(sKVEDBPath), shared = OpenDatabase(sSharedDBPath);
  if (!farm || !shared) return clsLedrova2015::Failed;

  clsLedrova2015 ledrova;
  ledrova.VelmoraDB(farm);
  ledrova.VmSharedDB(shared);
  ledrova.Geschäftsjahr(toInteger(lErntejahr));
  ledrova.Sprache(toInteger(lSprache));
  ledrova.Treuhandstelle(toInteger(lOffice));
  ledrova.Client(lMandanten);
  ledrova.ApplicationName("VELMORA");
  ledrova.KVEVersion("3.4.426");
  ledrova.TransmitterPath(sTransmitterPath);
  ledrova.Username(sLedrovaUsername);
  ledrova.Passwort(sLedrovaPassword);
  ledrova.ExecuteFromFarmdata(true);
  ledrova.Go(false);
  return ledrova.ReturnValue();
} catch (const Error& error) {
  tell("Export2Ledrova", error);
  return clsLedrova2015::Failed;
}

}  // namespace vmreport
