#pragma once

#include <functional>
#include <optional>
#include <string>

#include "animals/movements/Classifier.h"
#include "animals/movements/Segment.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// Cuts the movement journal into the segments of a period (Segment.h), from which the stock, the animal-days
/// and the livestock units of the farm come. To follow an animal through it, read AnimalWalk.cpp; for a
/// group, GroupWalk.cpp; Classifier.cpp tells their sub-categories, and HerdBalance.cpp adds the segments up.
///
/// An error costs only the animal or group that it is about. The farmer is told, and it is the last error.
class clsTierBerechnung : public FarmReader {
 public:
  using FarmReader::FarmReader;
  // The rules that it has looked up point to each other.
  clsTierBerechnung(const clsTierBerechnung&) = delete;
  clsTierBerechnung& operator=(const clsTierBerechnung&) = delete;

  void PeriodeBeginn(Date day);
  void PeriodeEnde(Date day);
  /// The year of the milk contracts and of the census day.
  void Berechnungsjahr(std::int16_t year) { Betriebsjahr(year); }
  /// Only the animals and groups that have ever had a movement of this category, or of this group.
  void TierKategorie(std::int32_t category) { category_ = category; }
  void TierGruppeNr(std::int32_t group) { group_ = group; }
  /// Warnings tell more, and the segments are saved as TierregisterBerechnung.xml beside the farm database.
  void DebugSchalter(bool isOn);

  /// Raised when there are animals or groups: with their number, before each of them, and after the last.
  std::function<void(std::int32_t units)> BerechnungStart;
  std::function<void(std::int32_t unit)> BerechnungFortschritt;
  std::function<void()> BerechnungEnde;

  /// Adds the segments of the period; none without a database, or for a period that is not set or ends before
  /// it begins.
  void Berechnen();
  const movements::Segments& segments() const { return segments_; }
  Recordset CloneRSZwischenresultat() const;
  /// Writes the rows of "Herdenbilanz", by group or not; another name does nothing.
  void Resultate2vmDummy(const std::string& Reportname, bool Gruppenresultate) const;

  /// The sub-category of an animal on the first day of the period, by its age and its calvings alone; 0 when
  /// there is none. Needs no Berechnen(), and reads the rules once for all animals.
  std::int32_t GetUnterkategorie905(const std::string& TierID, std::int32_t Tierkategorie,
                                    std::int32_t Geschlecht, double AlterTage, std::int32_t TierGruppeNr);

 private:
  Period period() const { return {first_.value_or(Date{}), last_.value_or(Date{})}; }
  movements::Classifier& classifier();
  void followAll(const movements::Herd& herd);
  bool GetVerkehrsmilch() const;
  void SaveRSAlsXML(const std::string& name) const;

  OptionalDate first_, last_;
  std::int32_t category_ = 0, group_ = 0;
  bool isDebugging_ = false;
  std::optional<movements::Classifier> classifier_;
  movements::Segments segments_;
};

}  // namespace vmreport
