#pragma once

#include <array>
#include <optional>

#include "land/clsVorangehendeKultur.h"

namespace vmreport {

/// The catch crops of one main crop: the first three by name as single values, and lists for the soil-cover
/// check and for the fertilisation plan.
class clsZwischenkultur : public clsVorangehendeKultur {
 public:
  explicit clsZwischenkultur(Farm farm = {}) : clsVorangehendeKultur(std::move(farm), Zwischenkultur) {}

  /// The main crop's vmGEParzelleKulturID. Year, variant and language are set before.
  void ObjektID(const std::string& mainCrop) {
    mainCrop_ = mainCrop;
    first_.reset();
  }

  Byte ZwischenkulturenVorhanden() const { return first()[0].id.empty() ? 0 : 1; }

  // The first, second and third catch crop; empty and 0 where there are fewer.
  const std::string& ZK1ZWKulturID() const { return first()[0].id; }
  const std::string& ZK2ZWKulturID() const { return first()[1].id; }
  const std::string& ZK3ZWKulturID() const { return first()[2].id; }
  const std::string& ZK1Bezeichnung() const { return first()[0].name; }
  const std::string& ZK2Bezeichnung() const { return first()[1].name; }
  const std::string& ZK3Bezeichnung() const { return first()[2].name; }
  /// Variety and additional text.
  const std::string& ZK1Sorte() const { return first()[0].variety; }
  const std::string& ZK2Sorte() const { return first()[1].variety; }
  const std::string& ZK3Sorte() const { return first()[2].variety; }
  double ZK1Flaeche() const { return first()[0].area; }
  double ZK2Flaeche() const { return first()[1].area; }
  double ZK3Flaeche() const { return first()[2].area; }
  double ZK1Ertrag() const { return first()[0].yield; }
  double ZK2Ertrag() const { return first()[1].yield; }
  double ZK3Ertrag() const { return first()[2].yield; }

  Recordset CloneRSBodenbedeckungZwischenkulturen() const;
  Recordset CloneRSZwischenkulturen();
  /// 2 once CloneRSZwischenkulturen() has found a catch crop, else 0.
  std::int32_t ZwischenKulturTyp() const { return kind_; }

  /// Selects a parcel crop; IstZwischenkultur() tells whether it is a catch crop of any main crop.
  void ZwischenKulturID(const std::string& parcelCrop) { tested_ = parcelCrop; }
  bool IstZwischenkultur() const;

 private:
  struct Crop {
    std::string id, name, variety;
    double area = 0, yield = 0;
  };
  using FirstCrops = std::array<Crop, 3>;
  const FirstCrops& first() const;

  std::string mainCrop_, tested_;
  std::int32_t kind_ = 0;
  // Read at the first question, since most callers want a list only.
  mutable std::optional<FirstCrops> first_;
};

}  // namespace vmreport
