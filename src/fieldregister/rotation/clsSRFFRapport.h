#pragma once

#include <cstddef>
#include <deque>
#include <string>
#include <vector>

#include "refdata/FarmReader.h"

namespace vmreport {

/// The crop-rotation table: the main crops that followed each other on the same land, with a column for each
/// year. It follows the chosen parcels of a plan variant from one year to the next.
class clsSRFFRapport : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// The table has so many columns; of more years it shows the newest.
  static constexpr std::size_t Jahresspalten = 7;

  /// "2024,2025,2026". What is no year throws.
  void AuswahlJahre(const std::string& years);
  /// The keys of the parcels as the dialog answers them: "'P1','P2'".
  void AuswahlParzellen(const std::string& parcels) { parcels_ = parcels; }

  /// Computes the table anew.
  Recordset CloneRS() const;

 private:
  struct Parcel {
    std::string column;  // number of its year in the table
    Recordset crops;
  };
  using Chain = std::vector<Parcel>;  // the same land from year to year

  std::deque<Chain> chains() const;
  void fill(Recordset& table) const;

  std::vector<std::int32_t> years_;  // ascending, one for each column
  std::string parcels_;
};

}  // namespace vmreport
