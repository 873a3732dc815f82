#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "frame/Farm.h"
#include "refdata/Codes.h"

namespace vmreport::movements {

/// The categories, sub-categories and kinds of movement of all years, read once: the journal spans many
/// years, and each of its lines means what its codes meant then.
class CodeBook {
 public:
  struct Code {
    std::int32_t fromYear, toYear;
    std::string name;  ///< its number, when the user's language lacks the code
    double Wert;
    std::optional<double> Wert2;
    Codefamilie Bezugstyp;
    std::int32_t Bezugselementcode, Sequenznummer;
  };

  explicit CodeBook(const Farm& farm);

  /// Null when no language has the code in that year.
  const Code* find(Codefamilie family, std::int32_t element, int year) const;

 private:
  std::map<std::pair<Codefamilie, std::int32_t>, std::vector<Code>> codes_;
};

}  // namespace vmreport::movements
