#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "frame/basMain.h"  // the shared state, which must outlive even a global VMRC
#include "platform/Report.h"
#include "platform/Value.h"

namespace vmreport {

class clsLedrova;
struct Farm;
class clsSBNaehrstoffanfall;

/// The report component as an application sees it: it gets the databases, the language and the farm year, and
/// prepares one report after the other. There is one at a time, since all of them share their databases and
/// properties; the end of one closes these for all.
class VMRC {
 public:
  VMRC();
  ~VMRC();
  VMRC(const VMRC&) = delete;
  VMRC& operator=(const VMRC&) = delete;

  /// Called with the description of an error that ended a call.
  std::function<void(const std::string& error)> ReportControlError;

  const std::string& provider() const { return databases_.provider; }
  void provider(const std::string& name) { databases_.provider = name; }
  const std::string& VelmoraDatenbank() const { return databases_.farm; }
  void VelmoraDatenbank(const std::string& path) { databases_.farm = path; }
  const std::string& ResourcenDatenbank() const { return databases_.resource; }
  void ResourcenDatenbank(const std::string& path) { databases_.resource = path; }
  const std::string& SharedDatenbank() const { return databases_.shared; }
  void SharedDatenbank(const std::string& path) { databases_.shared = path; }
  const std::string& Username() const { return databases_.user; }
  void Username(const std::string& name) { databases_.user = name; }
  const std::string& Passwort() const { return databases_.password; }
  void Passwort(const std::string& password) { databases_.password = password; }

  /// 1 German, 2 French, 3 Italian.
  std::int16_t Sprache() const { return sprache_; }
  void Sprache(std::int16_t language);
  std::int16_t Betriebsjahr() const { return betriebsjahr_; }
  void Betriebsjahr(std::int16_t year);
  /// The plan variant of the figures below. Reports ask for theirs.
  void SollIst(std::int16_t variant) { sollIst_ = variant; }

  /// Opens the databases, unless they are open.
  bool OpenDatabase();
  /// Prepares the report that the catalogue has under this id in the farm year: asks the user, sets the
  /// report's fields and writes its rows to the scratch tables of the farm database. False when the user
  /// cancelled, when there is no such report, and when its rows or fields may be incomplete; LastError()
  /// tells what went wrong.
  bool PrepareReport(const std::string& ReportID, Report& report);
  /// The last error ever; a later success leaves it.
  std::string LastError() const;

  /// Opens the databases for the figures, which then answer one after the other. Before it they fail.
  void PrepareControl();

  // Figures of the farm year and plan variant for the application's own
  // forms; areas in hectares. Each is computed anew. After an error, which
  // the application is told, it is 0 or False, or as far as it was computed.
  double OffeneAckerflaeche();
  double LandwirtNutzflaeche();
  double Spezialkulturenflaeche();
  /// Kilograms of nitrogen per hectare for an arable crop's yield: as a rule, and where the farmer claims a
  /// yield above the standard.
  double NBedarfskorrekturNichtUeberdurchErtrag(std::int32_t lMaxErtragNKorr,
                                                double dMittelwertStandardertrag,
                                                double dGewichteterFeldertrag, float fNStandardBedarf,
                                                float fKorrekturfaktorSB);
  double NBedarfskorrekturUeberdurchErtrag(std::int32_t lMaxErtragNKorr, double dMittelwertStandardertrag,
                                           double dGewichteterFeldertrag, float fNStandardBedarf,
                                           float fKorrekturfaktorSB);
  /// The decitonnes of roughage dry matter that one unit of an animal category eats in the year.
  double GrundfutterVerzehr(std::int32_t lTierkatergorie906);
  /// Whether a crop may be fertilised.
  bool IsDuengbareFlaeche(std::int32_t lKulturNr);
  /// Whether a catch crop covers the soil long enough, by the codes of its sowing and harvest dates.
  bool IstBodenbedeckungZwischenkulturErfuellt(std::int32_t lSaatZwischenkultur,
                                               std::int32_t lErnteZwischenkultur, std::int32_t lBetriebsjahr);

  /// The places of dairy cows.
  double AnzahlMilchkühe();
  /// By how much their yield changes what they excrete, by the rule up to 2018.
  double MilchLeistungskorrekturFaktor();
  /// Kilograms of concentrate for a tonne of milk: usual at their yield, and on this farm.
  double KraftfuttermengeStandardProTonneMilch();
  double KraftfuttermengeBetriebProTonneMilch();
  /// By how much the potassium in the roughage changes the potash from an animal category of the nutrient
  /// balance; 0 for animals that eat none.
  double SBKKorrektur(std::int32_t lTierkategorieCode);
  /// Whether that factor, when it was last asked for, was below 1. Throws before PrepareControl().
  bool KNaehrstoffkorrigiert() const;
  /// By how much the recorded feed changes what pigs excrete of a nutrient (1 Ntot, 2 P2O5, 6 Nges). A feed
  /// balance of the category itself needs the number of animals. After an error the factor is 1.
  double SBNaehrstoffanfallsFaktor(std::int32_t lNaehrstoffanfallCode, std::int32_t lTierkategorieCode,
                                   double dblAnzahltiere = 0);

  /// The farm's type by the rules of the farm year, from the figures of an export that has its databases and
  /// its year; 0 without one. clsvmBetriebstyp tells the codes.
  std::int16_t getBetriebstyp(clsLedrova* objLedrova, bool bSpezialbetriebe = false) const;

  // The property bag: settings for reports, answers for
  // silent requests ("silent"), figures that reports leave.
  void WriteProperty(const std::string& Name, const Value& val);
  Value ReadProperty(const std::string& Name, const Value& fallback = Omitted) const;
  std::int32_t GetPropertyCount() const;
  std::string GetPropertyName(std::int32_t nIdx) const;
  Value GetPropertyValue(std::int32_t nIdx) const;

 private:
  struct Databases {
    std::string provider, farm, resource, shared, user, password;
    bool operator==(const Databases&) const = default;
  };
  static inline Databases opened_;

  void raise(const std::string& error) const;
  /// Runs the body; an error ends it, becomes the last error and is told to the application.
  bool guard(const std::function<bool()>& body, const char* where = "") const;

  /// Throws unless PrepareControl() has succeeded.
  void requirePrepared() const;
  /// Computes a figure on the open farm.
  double figure(const std::function<double(const Farm&)>& compute);
  /// The same object for all figures, since it remembers the last potassium factor.
  clsSBNaehrstoffanfall& excretionOn(const Farm& farm);

  Databases databases_;
  std::unique_ptr<clsSBNaehrstoffanfall> excretion_;  ///< made by PrepareControl()
  std::int16_t sprache_ = 0;
  std::int16_t betriebsjahr_ = 0;
  std::int16_t sollIst_ = 0;
};

}  // namespace vmreport
