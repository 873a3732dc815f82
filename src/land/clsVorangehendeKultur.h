#pragma once

#include <string>

#include "refdata/FarmReader.h"

namespace vmreport {

/// The crops that stood on the land of a main crop before it in the same farm year. Each is recorded as a
/// parcel crop of its own, tied to the main crop by a link. They come in the order of their names.
class clsVorangehendeKultur : public FarmReader {
 protected:
  enum Art : std::int32_t { Vorkultur = KulturTyp::Vorkultur, Zwischenkultur = KulturTyp::Zwischenkultur };

  clsVorangehendeKultur(Farm farm, Art kind) : FarmReader(std::move(farm)), kind_(kind) {}

  /// `mainCrop` is the main crop's vmGEParzelleKulturID.
  Recordset crops(const std::string& mainCrop) const;
  /// The same with the variety, as far as the catalogue names it in the year.
  Recordset cropsWithVariety(const std::string& mainCrop) const;

 private:
  const Art kind_;
};

}  // namespace vmreport
