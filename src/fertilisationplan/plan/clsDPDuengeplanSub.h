#pragma once

#include <optional>
#include <string>
#include <utility>

#include "fertilisationplan/plan/Fertilisers.h"
#include "fertilisationplan/plan/clsDPBodenanalysen.h"
#include "platform/Memo.h"
#include "refdata/FarmReader.h"
#include "refdata/Nutrients.h"

namespace vmreport {

/// The fertilisation plan of one parcel crop. The application has computed and stored its lines; this class
/// classifies and names them and gathers their figures. Year, variant and language are set first; then one
/// object serves crop after crop and reads only once what they share.
class clsDPDuengeplanSub : public FarmReader {
 public:
  /// Per hectare. A need is that of the last line that states it.
  struct Figures {
    Nutrients correctedNeed, totalNeed, remainingNeed;
    Nutrients manure;  ///< without digestion products
  };

  using FarmReader::FarmReader;

  /// The parcel whose soil analysis heads the rows.
  void ParzellenID(const std::string& parcel) { parcel_ = parcel; }
  void ParzellenKulturID(const std::string& parcelCrop) { parcelCrop_ = parcelCrop; }

  /// Gathers the figures anew.
  void Berechnen();
  /// The same, and the rows: the soil analysis if there is one, then the lines as they are stored.
  Recordset CloneRS();

  const Figures& figures() const { return figures_; }
  // The same for nutrient 1 N, 2 P2O5, 3 K2O or 4 Mg. Any other number throws.
  double Bedarfkorrigiert(std::int16_t i) const { return nutrient(figures_.correctedNeed, i); }
  double TotalBedarf(std::int16_t i) const { return nutrient(figures_.totalNeed, i); }
  double OrganischeDuenger(std::int16_t i) const { return nutrient(figures_.manure, i); }
  double Restbedarf(std::int16_t i) const { return nutrient(figures_.remainingNeed, i); }
  /// Whether the crop has no stored line at all, not even a norm.
  bool KulturWurdeNichtGeduengt() const { return withoutLines_; }

 private:
  static double nutrient(const Nutrients& values, std::int16_t i);

  /// Reads the lines and gathers their figures.
  Recordset readLines();
  void addSoilAnalysis(Recordset& result);
  void addLine(Recordset& result, const Recordset& line);
  void describeSupply(Recordset& result, const Recordset& line, std::int16_t area);
  std::string description(const std::string& type);
  std::int32_t uses(const std::string& type) const;
  bool residuesWorkedIn() const;

  std::string parcel_, parcelCrop_;
  Figures figures_;
  bool withoutLines_ = false;

  std::optional<clsDPBodenanalysen> soil_;
  std::optional<Fertilisers> fertilisers_;
  Memo<std::pair<std::string, std::int32_t>, std::string> descriptions_;
};

}  // namespace vmreport
