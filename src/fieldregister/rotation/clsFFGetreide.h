#pragma once

#include "fieldregister/rotation/clsFFKulturanteile.h"

namespace vmreport {

/// Cereals, with the limits of wheat, spelt and emmer and of the cereals without oats.
class clsFFGetreide : public clsFFKulturanteile, private Kulturgruppe {
 public:
  explicit clsFFGetreide(Farm farm = {});

  /// How many crops the kind of a listed cereal counts for, given the row's codes.
  double AnzahlKulturen(std::int32_t WeizenCode, std::int32_t WeizenDinkelEmmerCode,
                        std::int32_t GetreideohneHaferCode) const;
  /// Whether the limits that decide on the whole rotation are kept.
  bool BedingungErfuellt() const { return keeps({WeizenDinkelEmmer, GetreideOhneHafer, Hafer}); }

 protected:
  bool add(const Crop&, Recordset& row) override;
  double limitOf(std::int32_t code) const override;

 private:
  static inline const Level withoutOats{6, {GetreideOhneHafer, Hafer, Hirse, Sorghum}};
  static inline const Level wheatSpeltEmmer{7, {WeizenDinkelEmmer, Gerste, Roggen, Triticale}};
  static inline const Level wheat{8, {Weizen, Dinkel, Emmer}};
};

}  // namespace vmreport
