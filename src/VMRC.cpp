/*
 * Carries out the component's calls on databases and objects that all instances share through
 * globals. A report opens the databases, finds its driver by the module in the catalogue and
 * closes the farm at the end; a figure goes through figure(), which needs PrepareControl() first
 * and leaves a closed farm closed. guard() turns exceptions into a stored error, a call of
 * ReportControlError and false. RunningRequest counts running reports and puts off releasing the
 * shared objects until the last one has ended.
 */
#include "VMRC.h"

#include <map>
#include <memory>

#include "animals/clsTierregister.h"
#include "driver/ReportDriver.h"
#include "e50/clsE50.h"
#include "export/clsvmBetriebstyp.h"
#include "fertilisationplan/clsDuengeplan.h"
#include "fieldregister/checks/clsSRBodenbedeckung.h"
#include "fieldregister/clsSchlagregister.h"
#include "frame/basMain.h"
#include "frame/clsPropertyBag.h"
#include "frame/clsResource.h"
#include "gmf/clsGMFTierGFKFVerzehr.h"
#include "land/clsFlaechen.h"
#include "nutrientbalance/crops/clsSBNaehrbedarfAK.h"
#include "nutrientbalance/livestock/clsSBMilchkuh.h"
#include "nutrientbalance/livestock/clsSBNaehrstoffanfall.h"
#include "platform/Text.h"
#include "refdata/Codes.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

namespace {

/// Who prepares the reports of a module of the catalogue.
const std::map<std::string_view, ReportDriver> drivers = {
    {"schlagregister", clsSchlagregister()},
    {"duengeplan", clsDuengeplan()},
    {"tierregister", clsTierregister()},
    {"e50", clsE50()},
};

static_assert(sizeof(clsSchlagregister) == sizeof(ReportDriver) &&
                  sizeof(clsDuengeplan) == sizeof(ReportDriver) &&
                  sizeof(clsTierregister) == sizeof(ReportDriver) && sizeof(clsE50) == sizeof(ReportDriver),
              "The table keeps only the ReportDriver of each: a member of its own would be lost");

const char* const closedByAnother = "The component was closed by another instance of VMRC";

/// What all instances share, unless another one's end has released it.
template <class Shared>
Shared& shared(const std::shared_ptr<Shared>& object) {
  if (!object) throw Error(Error::ObjectNotSet, closedByAnother);
  return *object;
}

clsFlaechen areasOf(const Farm& farm) {
  clsFlaechen areas(farm);
  areas.Berechnen();
  return areas;
}

// The figures taken from this object need Berechnen() first; AnzahlMilchkühe() asks a fresh
// clsSBMilchkuh without it.
clsSBMilchkuh cowsOf(const Farm& farm) {
  clsSBMilchkuh cows(farm);
  cows.Berechnen();
  return cows;
}

// The pointers are null once releaseShared() has run, hence the check.
void closeDatabases() {
  for (const ConnectionPtr& connection : {gVelmoraDB, gResourcenDB, gSharedDB})
    if (connection) connection->Close();
}

/// While a dialog or a message waits for the user, the application can make and end other instances. Report
/// code then meets closed databases, which is an error, but never objects that are gone.
class RunningRequest {
 public:
  RunningRequest() { ++count_; }
  // Closes the connection this request began with, which need not be the one in gVelmoraDB any
  // more. The last request to end makes up for a release that was put off.
  ~RunningRequest() {
    farm_->Close();
    if (--count_ == 0 && releaseIsDue_) releaseShared();
  }
  RunningRequest(const RunningRequest&) = delete;
  RunningRequest& operator=(const RunningRequest&) = delete;

  // Another instance either has put a new connection in the global's place or has closed this one.
  bool hasLostTheFarm() const { return farm_ != gVelmoraDB || farm_->State() != Connection::Opened; }

  /// Releases what all instances share, as soon as no request runs.
  static void releaseShared() {
    // With one report running, the first call only notes that a release is due. The report's end
    // brings the count to 0 and calls again, and this time the flag becomes false and the objects
    // go.
    releaseIsDue_ = count_ > 0;
    if (releaseIsDue_) return;
    gResource = nullptr;
    gPropertyBag = nullptr;
    gVelmoraDB = gResourcenDB = gSharedDB = nullptr;
  }
  /// A new instance has put its own objects in their place.
  static void keepShared() { releaseIsDue_ = false; }

 private:
  static inline int count_ = 0;
  static inline bool releaseIsDue_ = false;
  // Own references, so that the connections live on as objects even when the globals are replaced
  // or cleared in the middle of a report.
  const ConnectionPtr farm_ = gVelmoraDB, resource_ = gResourcenDB, shared_ = gSharedDB;
};

}  // namespace

VMRC::VMRC() {
  // Withdraws a release that is still due, or else the end of a running report would clear the
  // objects made below.
  RunningRequest::keepShared();
  gVelmoraDB = std::make_shared<Connection>();
  gResourcenDB = std::make_shared<Connection>();
  gSharedDB = std::make_shared<Connection>();
  gPropertyBag = std::make_shared<clsPropertyBag>();
}

// Closes whatever databases the globals hold at this moment, even under a running report, which
// finds out through hasLostTheFarm(). Only the release of the objects waits.
VMRC::~VMRC() {
  closeDatabases();
  RunningRequest::releaseShared();
}

void VMRC::Sprache(std::int16_t language) {
  gSprache = sprache_ = language;
}

void VMRC::Betriebsjahr(std::int16_t year) {
  gBetriebsjahr = betriebsjahr_ = year;
}

// Does nothing when the farm is open and the settings are those it was opened with. Otherwise all
// three databases are closed and opened anew, which is also the case after each report, since that
// closes the farm.
bool VMRC::OpenDatabase() {
  return guard([&] {
    if (shared(gVelmoraDB).State() == Connection::Opened && opened_ == databases_) return true;
    const auto open = [&](Connection& connection, const std::string& path) {
      connection.Provider = databases_.provider;
      connection.Open(path, databases_.user, databases_.password);
    };
    closeDatabases();
    try {
      open(*gVelmoraDB, databases_.farm);
      open(*gResourcenDB, databases_.resource);
      gResource = std::make_shared<clsResource>();
      open(*gSharedDB, databases_.shared);
    } catch (...) {
      closeDatabases();  // so that the next call tries again
      throw;
    }
    // Noted only after all three have opened, so that a failed attempt is not taken for a finished
    // one.
    opened_ = databases_;
    return true;
  });
}

// False means that the databases did not open, that the catalogue has no entry for this report in
// the year, that its module has no driver, or that something threw. An entry without a module is a
// success.
bool VMRC::PrepareReport(const std::string& ReportID, Report& report) {
  if (!OpenDatabase()) return false;
  // Must follow OpenDatabase(): it copies the globals as they are now, and its destructor uses the
  // farm without checking for null. Standing outside guard(), it closes the farm after an error
  // has been reported.
  const RunningRequest request;  // its end closes the farm
  return guard([&] {
    gResource = std::make_shared<clsResource>();  // the databases may be open since another language was set
    const Recordset entry(*gResourcenDB,
                          "SELECT Modul, Bezeichnung FROM vmReport"
                          " WHERE ReportId = :report AND GueltigAbJahr <= :year AND GueltigBisJahr >= :year",
                          {{"report", ReportID}, {"year", betriebsjahr_}});
    if (entry.Eof()) return false;
    if (entry["Modul"].isNull()) return true;  // there is nothing to prepare
    // The keys of the table are in lower case, so the catalogue may write "Tierregister" or
    // "TIERREGISTER".
    const auto driver = drivers.find(lowerCase(entry.text("Modul")));
    if (driver == drivers.end()) {
      raise("wrong module");
      return false;
    }
    const bool prepared = driver->second.PrepareReport(report, entry.text("Bezeichnung"));
    // A driver can return normally although its farm was closed under it, so even a result of true
    // is checked before it is passed on.
    if (request.hasLostTheFarm()) throw Error(Error::ObjectNotSet, closedByAnother);
    return prepared;
  });
}

// Each call starts with a new object and drops what the former one held. If the databases do not
// open, the former one stays.
void VMRC::PrepareControl() {
  if (OpenDatabase()) excretion_ = std::make_unique<clsSBNaehrstoffanfall>();
}

void VMRC::requirePrepared() const {
  if (!excretion_) throw Error(Error::ObjectNotSet, "A figure was asked for before PrepareControl");
}

// Runs compute on an open farm and returns its result, or 0 when PrepareControl() is missing or
// the databases do not open. Both cases are reported through guard().
double VMRC::figure(const std::function<double(const Farm&)>& compute) {
  if (!guard([&] { return requirePrepared(), true; })) return 0;
  // A finished report has closed the farm, and a figure leaves it so: the next report opens the file that is
  // there by then, be it a copy that was put back.
  const bool wasOpen = gVelmoraDB && gVelmoraDB->State() == Connection::Opened;
  if (!OpenDatabase()) return 0;
  const ErrorWatch errors;
  const double result = trap([&] {
    const Connection::Transaction oneLook(*gVelmoraDB);  // else the file is locked for every question
    return compute({gVelmoraDB, betriebsjahr_, toByte(sollIst_), gSprache});
  });
  // The transaction has ended with the lambda above, so the farm can be closed. The error is
  // raised last, when the farm is back in the state it was found in.
  if (!wasOpen) gVelmoraDB->Close();
  if (errors.trapped()) raise(gLastError);
  return result;
}

double VMRC::OffeneAckerflaeche() {
  return figure([](const Farm& farm) { return areasOf(farm).OAFlaeche(); });
}

double VMRC::LandwirtNutzflaeche() {
  return figure([](const Farm& farm) { return areasOf(farm).LNFlaeche(); });
}

double VMRC::Spezialkulturenflaeche() {
  return figure([](const Farm& farm) { return areasOf(farm).SKFlaeche(); });
}

double VMRC::NBedarfskorrekturNichtUeberdurchErtrag(std::int32_t lMaxErtragNKorr,
                                                    double dMittelwertStandardertrag,
                                                    double dGewichteterFeldertrag, float fNStandardBedarf,
                                                    float fKorrekturfaktorSB) {
  return figure([&](const Farm& farm) {
    return clsSBNaehrbedarfAK(farm).NBedarfskorrekturNichtUeberdurchErtrag(
        lMaxErtragNKorr, dMittelwertStandardertrag, dGewichteterFeldertrag, fNStandardBedarf,
        fKorrekturfaktorSB);
  });
}

double VMRC::NBedarfskorrekturUeberdurchErtrag(std::int32_t lMaxErtragNKorr, double dMittelwertStandardertrag,
                                               double dGewichteterFeldertrag, float fNStandardBedarf,
                                               float fKorrekturfaktorSB) {
  return figure([&](const Farm& farm) {
    return clsSBNaehrbedarfAK(farm).NBedarfskorrekturUeberdurchErtrag(
        lMaxErtragNKorr, dMittelwertStandardertrag, dGewichteterFeldertrag, fNStandardBedarf,
        fKorrekturfaktorSB);
  });
}

double VMRC::GrundfutterVerzehr(std::int32_t lTierkatergorie906) {
  return figure([&](const Farm& farm) {
    return clsGMFTierGFKFVerzehr(farm).GrundfutterVerzehrproKategorie(lTierkatergorie906);
  });
}

// The yes or no passes through figure() as 1 or 0, so a failure reads as no.
bool VMRC::IsDuengbareFlaeche(std::int32_t lKulturNr) {
  return figure([&](const Farm& farm) {
    return clsvmKulturstruktur(farm).IstVorhanden(Codefamilie::Fruchtfolge, DuengbareFlaeche, lKulturNr);
  });
}

// Needs no database and therefore uses guard() instead of figure(), but still insists on
// PrepareControl().
bool VMRC::IstBodenbedeckungZwischenkulturErfuellt(std::int32_t lSaatZwischenkultur,
                                                   std::int32_t lErnteZwischenkultur,
                                                   std::int32_t lBetriebsjahr) {
  return guard([&] {
    requirePrepared();
    return clsSRBodenbedeckung::IstBodenbedeckungZwischenkulturErfuellt(lSaatZwischenkultur,
                                                                        lErnteZwischenkultur, lBetriebsjahr);
  });
}

double VMRC::AnzahlMilchkühe() {
  return figure([](const Farm& farm) { return clsSBMilchkuh(farm).AnzahlMilchkühe(); });
}

double VMRC::MilchLeistungskorrekturFaktor() {
  return figure([](const Farm& farm) { return cowsOf(farm).KorrekturAnfall(1); });
}

double VMRC::KraftfuttermengeStandardProTonneMilch() {
  return figure([](const Farm& farm) { return cowsOf(farm).KraftfuttermengeStandardProTonneMilch(); });
}

double VMRC::KraftfuttermengeBetriebProTonneMilch() {
  return figure([](const Farm& farm) { return cowsOf(farm).KraftfuttermengeBetriebProTonneMilch(); });
}

// The object is kept from call to call while the connection, year, variant and language may change
// in between, so they are set before each use. figure() has checked by then that excretion_
// exists.
clsSBNaehrstoffanfall& VMRC::excretionOn(const Farm& farm) {
  excretion_->VelmoraDB(farm.database);
  excretion_->Betriebsjahr(farm.year);
  excretion_->SollIst(farm.variant);
  excretion_->Sprache(farm.language);
  return *excretion_;
}

double VMRC::SBKKorrektur(std::int32_t lTierkategorieCode) {
  return figure([&](const Farm& farm) { return excretionOn(farm).KNaehrstoffKorrektur(lTierkategorieCode); });
}

// Asks the kept object as the calls before have left it. Without PrepareControl() the exception
// reaches the caller, as no guard() stands around it.
bool VMRC::KNaehrstoffkorrigiert() const {
  requirePrepared();
  return excretion_->KNaehrstoffkorrigiert();
}

double VMRC::SBNaehrstoffanfallsFaktor(std::int32_t lNaehrstoffanfallCode, std::int32_t lTierkategorieCode,
                                       double dblAnzahltiere) {
  // The result of figure() is dropped because it is 0 when the call cannot be made. The factor
  // stays at 1 unless compute assigns it, so that a failure leaves a product unchanged.
  double factor = 1;
  figure([&](const Farm& farm) {
    return factor = excretionOn(farm).Futterfaktor(lNaehrstoffanfallCode, lTierkategorieCode, dblAnzahltiere);
  });
  return factor;
}

std::int16_t VMRC::getBetriebstyp(clsLedrova* objLedrova, bool bSpezialbetriebe) const {
  return clsvmBetriebstyp().Betriebstyp(objLedrova, betriebsjahr_, bSpezialbetriebe);
}

std::string VMRC::LastError() const {
  return gLastError;
}

// The prefix goes only to ReportControlError; LastError() returns the bare message. The reading
// functions below have no guard(), so a released property bag throws to their caller.
void VMRC::WriteProperty(const std::string& Name, const Value& val) {
  guard([&] { return shared(gPropertyBag).WriteProperty(Name, val), true; }, "VMRC.WriteProperty: ");
}

Value VMRC::ReadProperty(const std::string& Name, const Value& fallback) const {
  return shared(gPropertyBag).ReadProperty(Name, fallback);
}

std::int32_t VMRC::GetPropertyCount() const {
  return shared(gPropertyBag).Count();
}

std::string VMRC::GetPropertyName(std::int32_t nIdx) const {
  return shared(gPropertyBag).GetPropertyName(nIdx);
}

Value VMRC::GetPropertyValue(std::int32_t nIdx) const {
  return shared(gPropertyBag).GetPropertyValue(nIdx);
}

void VMRC::raise(const std::string& error) const {
  if (ReportControlError) ReportControlError(error);
}

bool VMRC::guard(const std::function<bool()>& body, const char* where) const {
  try {
    return body();
  } catch (const std::exception& error) {
    // Stored before the handler is called, so that the handler can already ask for LastError().
    SetLastError(error.what());
    raise(where + std::string(error.what()));
    return false;
  }
}

}  // namespace vmreport
