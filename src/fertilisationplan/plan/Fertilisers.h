#pragma once

#include <optional>
#include <string>
#include <utility>

#include "platform/Memo.h"
#include "refdata/FarmReader.h"
#include "refdata/Nutrients.h"

namespace vmreport {

/// A manure, a digestion product or a mineral fertiliser. Name and unit are missing where its kind is
/// unknown.
struct Fertiliser {
  std::optional<std::string> name, unit;
  Nutrients contents;  ///< per unit, with the nitrogen that plants can use
  double totalN = 0;   ///< of manure only
};

/// Finds what the supply lines of a plan supply. Each fertiliser is read once; one without a record has no
/// contents and no unit.
class Fertilisers : private FarmReader {
 public:
  explicit Fertilisers(Farm farm);

  /// By the area of a supply line and its TypID.
  const Fertiliser& find(std::int16_t area, const std::string& id);
  /// Writes ZeilenBeschreibungen and the three forms of DuengerEinheit into the row of a supply line.
  void label(Recordset& row, const Fertiliser& fertiliser) const;

  /// Name and unit of a record of the farm's manure.
  Fertiliser manureOfKind(std::int32_t kind, const std::string& id, std::int32_t unitOfRecord) const;
  Fertiliser digestate(const std::string& id) const;
  Fertiliser ownProduct(const std::string& id) const;

 private:
  Fertiliser manure(const std::string& id) const;

  std::string perParcel_;
  Memo<std::pair<std::int16_t, std::string>, Fertiliser> known_;
};

}  // namespace vmreport
