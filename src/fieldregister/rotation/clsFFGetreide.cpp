#include "fieldregister/rotation/clsFFGetreide.h"

namespace vmreport {

clsFFGetreide::clsFFGetreide(Farm farm)
    : clsFFKulturanteile(std::move(farm),
                         {.level5 = 4,
                          .titles = {{"WeizenTitel", 8},
                                     {"WeizenDinkelEmmerTitel", 7},
                                     {"GetreideohneHaferTitel", 6},
                                     {"GetreideTotalTitel", 5}},
                          .codes = {{"WeizenCode", Kind::Integer},
                                    {"WeizenDinkelEmmerCode", Kind::Integer},
                                    {"GetreideohneHaferCode", Kind::Integer}},
                          .hasShare = true,
                          .limits = {{"ProzentOLNSollwert", Kind::Double},
                                     {"ProzentOLNSollwertOhneHafer", Kind::Double},
                                     {"haOLN", Kind::Double},
                                     {"haOLNOhneHafer", Kind::Double}}},
                         {25, 26, 38, 37, 27, 28, 7, 252, 268}, {5, 6, 7, 252, 268}) {}

bool clsFFGetreide::add(const Crop& crop, Recordset& row) {
  addShare(withoutOats, crop);
  addShare(wheatSpeltEmmer, crop);
  addShare(wheat, crop);
  row["WeizenCode"] = crop.codeAt(8);
  row["WeizenDinkelEmmerCode"] = crop.codeAt(7);
  row["GetreideohneHaferCode"] = crop.codeAt(6);
  writeLimit(row, "ProzentOLNSollwert", "haOLN", clsFFKulturanteile::limitOf(crop.codeAt(7)));
  writeLimit(row, "ProzentOLNSollwertOhneHafer", "haOLNOhneHafer", limitOf(crop.codeAt(6)));
  return true;
}

double clsFFGetreide::limitOf(std::int32_t code) const {
  if (year() >= 2019 && (code == 252 || code == 268)) return 33;
  return clsFFKulturanteile::limitOf(code);
}

double clsFFGetreide::AnzahlKulturen(std::int32_t WeizenCode, std::int32_t WeizenDinkelEmmerCode,
                                     std::int32_t GetreideohneHaferCode) const {
  return countOf({withoutOats.own(GetreideohneHaferCode), wheatSpeltEmmer.own(WeizenDinkelEmmerCode),
                  wheat.own(WeizenCode)});
}

}  // namespace vmreport
