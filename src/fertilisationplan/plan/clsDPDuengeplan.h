#pragma once

#include <string>

#include "refdata/FarmReader.h"

namespace vmreport {

/// The fertilisation plan of the selected main crops, by parcel and crop name: the lines of each, together
/// with what is known of its parcel, and beside them the previous and catch crops.
class clsDPDuengeplan : public FarmReader {
 public:
  explicit clsDPDuengeplan(Farm farm = {});

  /// "'K1','K2'". The empty text selects every parcel crop.
  void SelectedParzelleKultur(const std::string& selection) { selection_ = selection; }

  /// Computes both results anew.
  void Berechnen();
  /// Computes, and hands out the rows of the plan.
  Recordset CloneRS();
  /// The previous and catch crops that the last computation found.
  Recordset CloneSubRS() const { return earlierCrops_.Clone(); }

 private:
  /// The kinds of crop that stood before a main crop, 0 where there was none.
  struct EarlierKinds {
    std::int32_t previous, catchCrop;
  };

  void list(Recordset& plan);
  EarlierKinds addEarlierCrops(const std::string& mainCrop);

  std::string selection_;
  Recordset plan_, earlierCrops_;
};

}  // namespace vmreport
