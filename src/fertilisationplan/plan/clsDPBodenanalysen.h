#pragma once

#include <array>
#include <optional>
#include <string>

#include "refdata/CodeTable.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// The columns for the soil's supply with P, K and Mg: the three classes, then their descriptions.
Columns supplyClassColumns();

/// The soil analyses of a farm year and plan variant. Each parcel stands with one sample: the newest that the
/// farmer selected, else the newest. Its supply classes follow the correction factors stored with the parcel,
/// not the analysed contents: without a factor there is no class. Year, variant and language are set before
/// the first question.
class clsDPBodenanalysen : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// Restricts CloneRS() to one parcel, which has a row only when it has a dated sample.
  void ParzellenID(const std::string& parcel) { parcel_ = parcel; }

  /// A row for each parcel, by name. Computes the rows and the totals below anew.
  Recordset CloneRS();
  /// The row of one parcel without the farm's area and totals, for those who ask parcel after parcel.
  Recordset analysisOf(const std::string& parcel);

  /// The fertilisable land on the parcels that were analysed, in hectares as the next two.
  float EffektiveAnalyseflaecheTotal() const { return toSingle(sums_.analysed); }
  /// The ecological proof asks for an analysis of all fertilisable land but the listed kinds of grassland.
  float GeforderteAnalyseflaecheÖLN() const;
  /// How much of that has an analysis that the proof accepts.
  float EffektiveAnalyseflaecheÖLN() const;

  /// The correction factors of the analysed parcels that have one, weighted by the parcels' areas.
  float GewichteteKorrekturfaktorenP() const { return meanFactor(0); }
  float GewichteteKorrekturfaktorenK() const { return meanFactor(1); }
  float GewichteteKorrekturfaktorenMg() const { return meanFactor(2); }

 private:
  struct Sums {
    double fertilisable = 0, listed = 0;
    double analysed = 0;
    double acceptedCrops = 0, acceptedListed = 0;
    std::array<double, 3> factorTimesArea{}, areaWithFactor{};
  };

  void Berechnen(Recordset& result);
  void BerechnenParzelle(Recordset& result);
  void describe(Recordset& result, const Recordset& sample);
  void addAnalysis(const Recordset& sample);
  void addProofAreas(const Recordset& sample);
  bool isFertilisable(const std::string& parcel) const;
  float fertilisableArea() const;
  float meanFactor(std::size_t nutrient) const;

  std::string parcel_;
  Sums sums_;
  std::optional<CodeTable> codes_;  // from the first question on
};

}  // namespace vmreport
