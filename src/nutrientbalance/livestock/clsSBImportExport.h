#pragma once

#include <optional>

#include "refdata/FarmReader.h"

namespace vmreport {

/// The feed balances of the pigs: a farm that books what its pigs take in and what leaves with them knows
/// their yearly Nges and P2O5 better than the norm does. A balance is kept for one category, for the breeding
/// sows with their piglets, or for the whole herd. Set the category and the nutrient, then ask.
class clsSBImportExport : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// Without a category, the balance of any counts.
  void Elementcode(std::int32_t category) { category_ = category; }
  /// For other nutrients than Nges and P2O5 there is no balance.
  void Naehrstoffanfallcode(std::int32_t nutrient) { nutrient_ = nutrient; }
  /// The category's average stock, among which its balance is shared.
  void Anzahlkorrigiert(double stock) { stock_ = stock; }

  // Whether there is a balance that covers the category: 1 or 0.
  std::int32_t ImportExportBilanzProKategorie() const;
  std::int32_t ImportExportBilanzZuchtschweineFerkel() const;
  std::int32_t ImportExportBilanzSchweineTotal() const;
  /// One for the category or the whole herd; the sows' does not count here.
  std::int32_t ImportExportBilanz() const;

  /// The category's own balance per unit, or whole without a stock. Only the nutrient that is set answers.
  double FutterNges() const;
  double FutterP2O5() const;
  /// That of the nutrient which is set; none where the category has no balance, or one that is silent on it.
  std::optional<double> ownBalance() const;

  /// What one animal or place of the category excretes by the narrowest balance that covers it, where one
  /// does. `standard` is its norm.
  std::optional<double> excretion(double standard) const;

  /// By how much the norms of the group's pigs are scaled, so that together they excrete what their balance
  /// says; 1 when it says nothing of the nutrient.
  double ImpexZuchtschweineFerkelFaktor() const;
  double ImpexSchweineTotalFaktor() const;

  /// The roughage that the farm recorded per place of the category, pigs or not; 0 when it recorded none.
  double TSVerzehrProPlatz() const;

  /// The excretion, but no less than the lowest that a balance may give the category. Throws when the
  /// category has no norms.
  [[nodiscard]] double CheckTiefstwert(double excretion) const;

 private:
  bool hasBalance(std::int32_t firstCategory, std::int32_t lastCategory) const;
  double positive(const char* column) const;
  double perUnit(const char* column) const { return positive(column) / (stock_ == 0 ? 1 : stock_); }
  double groupFactor(std::int32_t group) const;

  std::int32_t category_ = 0, nutrient_ = 0;
  double stock_ = 0;
};

}  // namespace vmreport
