#pragma once

#include <array>
#include <optional>
#include <vector>

#include "fieldregister/sheets/MeasureReader.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// Francs by what they are for. The products of harvests and direct payments are revenue, all others costs.
struct Amounts {
  double products = 0, machines = 0, labour = 0;
};

/// The field measures of one parcel crop, with the nutrients that they brought and their amounts by measure
/// type. A computation replaces the one before; after an error there are no rows and every total is 0. The
/// settings are those of the first computation.
class clsSGMassnahmen : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// A row for each product and for each measure without one. Of the amounts only the harvest is summed.
  void BerechnenParzellenblatt(const std::string& ParzelleID, const std::string& ParzelleKulturID,
                               std::int32_t KulturNr);
  /// A row for each product, machine and worker, and for each measure without details.
  void BerechnenSGParzellenblatt(const std::string& ParzelleID, const std::string& ParzelleKulturID,
                                 std::int32_t KulturNr);

  const std::vector<MeasureRow>& measures() const { return measures_; }
  Recordset CloneRS() const;

  const Nutrients& nutrients() const { return nutrients_; }
  /// Nothing for a number that is no Massnahmentyp.
  Amounts amounts(std::int32_t type) const;

  double GesamtNverf() const { return nutrients_.N; }
  double GesamtP2O5() const { return nutrients_.P2O5; }
  double GesamtK2O() const { return nutrients_.K2O; }
  double GesamtMg() const { return nutrients_.Mg; }
  double DKSaat() const { return amounts(Massnahmentyp::Saat).products; }
  double DKPflanzenschutz() const { return amounts(Massnahmentyp::Pflanzenschutz).products; }
  double DKDuengung() const { return amounts(Massnahmentyp::Duengung).products; }
  double ErtragErnte() const { return amounts(Massnahmentyp::Ernte).products; }
  double DKDiverses() const { return amounts(Massnahmentyp::Diverses).products; }
  double DZBeitraege() const { return amounts(Massnahmentyp::Direktzahlungen).products; }
  double MKBoden() const { return amounts(Massnahmentyp::Bodenbearbeitung).machines; }
  double MKSaat() const { return amounts(Massnahmentyp::Saat).machines; }
  double MKPflanzenschutz() const { return amounts(Massnahmentyp::Pflanzenschutz).machines; }
  double MKDuengung() const { return amounts(Massnahmentyp::Duengung).machines; }
  double MKErnte() const { return amounts(Massnahmentyp::Ernte).machines; }
  double MKDiverses() const { return amounts(Massnahmentyp::Diverses).machines; }
  double AKBoden() const { return amounts(Massnahmentyp::Bodenbearbeitung).labour; }
  double AKSaat() const { return amounts(Massnahmentyp::Saat).labour; }
  double AKPflanzenschutz() const { return amounts(Massnahmentyp::Pflanzenschutz).labour; }
  double AKDuengung() const { return amounts(Massnahmentyp::Duengung).labour; }
  double AKErnte() const { return amounts(Massnahmentyp::Ernte).labour; }
  double AKDiverses() const { return amounts(Massnahmentyp::Diverses).labour; }

 private:
  void compute(MeasureReader::Details details, const std::string& parcel, const std::string& parcelCrop,
               std::int32_t crop);
  void addAmount(const MeasureRow& row);

  std::optional<MeasureReader> reader_;
  std::vector<MeasureRow> measures_;
  Nutrients nutrients_;
  std::array<Amounts, Massnahmentyp::Direktzahlungen + 1> amounts_;  // by the type that is shown
};

}  // namespace vmreport
