/*
 * Lists the cereals and books their shares on three nested levels: without oats (6), wheat with
 * spelt and emmer (7), and the single wheat kinds (8). add() writes the codes of a crop into its
 * row, and AnzahlKulturen() later takes these codes back to count the crops. The limits come from
 * levels 7 and 6.
 */
#include "fieldregister/rotation/clsFFGetreide.h"

namespace vmreport {

clsFFGetreide::clsFFGetreide(Farm farm)
    : clsFFKulturanteile(std::move(farm),
                         {.level5 = Getreide,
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
                         {Weizen, Dinkel, Emmer, Triticale, Gerste, Roggen, Hafer, Hirse, Sorghum},
                         {WeizenDinkelEmmer, GetreideOhneHafer, Hafer, Hirse, Sorghum}) {}

bool clsFFGetreide::add(const Crop& crop, Recordset& row) {
  addShare(withoutOats, crop);
  addShare(wheatSpeltEmmer, crop);
  addShare(wheat, crop);
  row["WeizenCode"] = crop.codeAt(8);
  row["WeizenDinkelEmmerCode"] = crop.codeAt(7);
  row["GetreideohneHaferCode"] = crop.codeAt(6);
  // The qualified call goes past the override below, so the rule for millet and sorghum touches
  // the level 6 limit alone.
  writeLimit(row, "ProzentOLNSollwert", "haOLN", clsFFKulturanteile::limitOf(crop.codeAt(7)));
  writeLimit(row, "ProzentOLNSollwertOhneHafer", "haOLNOhneHafer", limitOf(crop.codeAt(6)));
  return true;
}

double clsFFGetreide::limitOf(std::int32_t code) const {
  // From 2019 on millet and sorghum may hold a third, whatever the code table says.
  if (year() >= 2019 && (code == Hirse || code == Sorghum)) return 33;
  // Wheat or oats end up here in any year, millet and sorghum up to 2018.
  return clsFFKulturanteile::limitOf(code);
}

double clsFFGetreide::AnzahlKulturen(std::int32_t WeizenCode, std::int32_t WeizenDinkelEmmerCode,
                                     std::int32_t GetreideohneHaferCode) const {
  // Each code must belong to the level that add() read it from, so the arguments cannot be
  // swapped. They arrive from the narrowest level to the widest and are passed on the other way
  // round.
  return countOf({withoutOats.own(GetreideohneHaferCode), wheatSpeltEmmer.own(WeizenDinkelEmmerCode),
                  wheat.own(WeizenCode)});
}

}  // namespace vmreport
