#pragma once

#include <optional>
#include <string>

#include "fertilisationplan/plan/Fertilisers.h"
#include "refdata/FarmReader.h"
#include "refdata/Nutrients.h"

namespace vmreport {

/// Reads the supply lines of the fertilisation plans in two ways: what one manure brings to all crops, and
/// what one parcel crop receives. Year, variant and language are set first; then one object serves question
/// after question.
class clsvmVerteilungDmittel : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// Sums up the lines of one manure to the crops of the year and plan variant. Where several plans show the
  /// same lines to one crop, those of the plan with most of them count.
  void ObjektID(const std::string& manure);

  /// Kilograms on the whole farm, as the next three; with the after-effect, except on permanent crops.
  double NVerfWert() const { return brought_.N; }
  double P2O5Wert() const { return brought_.P2O5; }
  double K2OWert() const { return brought_.K2O; }
  double MgWert() const { return brought_.Mg; }
  /// The sum of the quantities per hectare.
  double Menge() const { return quantity_; }

  void ParzellenID(const std::string& parcel) { parcel_ = parcel; }
  void ParzellenKulturID(const std::string& parcelCrop) { parcelCrop_ = parcelCrop; }
  /// The lines with a quantity that the parcel crop receives: from its own plan, or, when that gives it none,
  /// from the plans of other crops, counted as in ObjektID().
  Recordset CloneRS();
  /// Whether CloneRS() found no such line.
  bool KulturWurdeNichtGeduengt() const { return unfertilised_; }

 private:
  void BerechnungDuengerproObjekt(const std::string& manure);
  void BerechnungDuengerproKultur(Recordset& result);
  void addLine(Recordset& result, const Recordset& line);

  Nutrients brought_;
  double quantity_ = 0;
  std::string parcel_, parcelCrop_;
  bool unfertilised_ = false;
  std::optional<Fertilisers> fertilisers_;
};

}  // namespace vmreport
