#pragma once

#include <map>
#include <string>
#include <vector>

#include "fieldregister/rotation/clsFFAnzahlKulturen.h"
#include "fieldregister/rotation/clsFFKulturgruppe.h"

namespace vmreport {

/// A crop group that counts its crop kinds by their shares of the arable area, and can test shares against
/// limits. A kind goes by a code: a code of the crop structure, or the crop number.
class clsFFKulturanteile : public clsFFKulturgruppe {
 public:
  /// Sum of the shares of the kinds that stay below 10 %.
  double AnteilKulturenUnter10() const;
  /// How many kinds reach 10 %.
  double AnzahlKulturenUeber10() const;

  /// The text of the verdict on a limit; empty for a code
  /// without one, and when the group could not be computed.
  std::string GruppenBedingungErfuellt(std::int32_t code) const;

 protected:
  using Codes = std::vector<std::int32_t>;

  /// A level of the crops' paths, with the codes that name a kind or a limit there.
  struct Level {
    int number;
    Codes codes;

    /// The code if it is one of this level, else 0: at any other level it counts for nothing.
    std::int32_t own(std::int32_t code) const;
  };

  /// `kinds` are counted, `limited` are tested against a limit.
  clsFFKulturanteile(Farm farm, Group group, Codes kinds, Codes limited = {})
      : clsFFKulturgruppe(std::move(farm), std::move(group)),
        kinds_(std::move(kinds)),
        limited_(std::move(limited)) {}

  void begin() override;
  void end(const Recordset&) override;

  void addShare(std::int32_t code, double share) { shares_[code] += share; }
  void addShare(const Level& level, const Crop& crop) {
    addShare(level.own(crop.codeAt(level.number)), crop.share);
  }
  double shareOf(std::int32_t code) const;
  /// Highest share in percent that the code's group may have.
  virtual double limitOf(std::int32_t code) const;
  /// Writes a limit in percent and in hectares.
  void writeLimit(Recordset& row, const char* percent, const char* hectares, double limit) const;

  /// Counts the first of the codes that names a kind; 0 when none does.
  double countOf(const Codes& codes) const;
  /// A share counted by itself.
  double count(double share) const;
  const Codes& limits() const { return limited_; }
  /// Whether every one of these limits was tested and is kept.
  bool keeps(const Codes& codes) const;

 private:
  const Codes kinds_, limited_;
  std::map<std::int32_t, double> shares_;
  std::map<std::int32_t, bool> verdicts_;
};

}  // namespace vmreport
