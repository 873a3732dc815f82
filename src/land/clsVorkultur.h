#pragma once

#include <optional>

#include "land/clsVorangehendeKultur.h"
#include "refdata/Record.h"

namespace vmreport {

/// The previous crops of one main crop: the first by name as single values, and lists for the soil-cover
/// check and for the fertilisation plan.
class clsVorkultur : public clsVorangehendeKultur {
 public:
  explicit clsVorkultur(Farm farm = {}) : clsVorangehendeKultur(std::move(farm), Vorkultur) {}

  /// The main crop's vmGEParzelleKulturID. Year, variant and language are set before.
  void ObjektID(const std::string& mainCrop) {
    mainCrop_ = mainCrop;
    first_.reset();
  }

  // The first previous crop; empty and 0 when there is none.
  std::string KulturID() const { return first().text("VorkulturID"); }
  std::string Name() const { return first().text("Kulturname"); }
  /// Variety and additional text, parted by a blank.
  std::string Sorte() const;
  float Flaeche() const { return toSingle(first().number("Kulturflaeche")); }
  float Ertrag() const { return toSingle(first().number("Feldertrag")); }

  /// Key of the previous crop on the parcel that is last in the farmer's order.
  std::string ParzellenID() const;
  /// Changes no answer: the main crop tells its parcel.
  void ParzellenID(const std::string&) {}

  /// Those that were harvested late enough to cover the soil in autumn.
  Recordset CloneRSBodenbedeckungVorkulturen() const;
  Recordset CloneRSVorkulturen();
  /// 1 once CloneRSVorkulturen() has found a previous crop, else 0.
  std::int32_t VorKulturTyp() const { return kind_; }

 private:
  const Record& first() const;

  std::string mainCrop_;
  std::int32_t kind_ = 0;
  mutable std::optional<Record> first_;  // read at the first question, since most callers want a list only
};

}  // namespace vmreport
