#include "fieldregister/rotation/clsFFHackfruechte.h"

#include "fieldregister/rotation/clsFFMaisanbau.h"

namespace vmreport {

namespace {
constexpr std::int32_t maize = 9;
}

clsFFHackfruechte::clsFFHackfruechte(Farm farm)
    : clsFFKulturanteile(std::move(farm),
                         {.level5 = 8,
                          .titles = {{"RapsTitel", 7}, {"MaisTitel", 6}, {"HackfruechteTitel", 5}},
                          .codes = {{"RapsCode", Kind::Integer}, {"MaisCode", Kind::Integer}},
                          .hasShare = true,
                          .limits = {{"ProzentOLNSollwert", Kind::Double},
                                     {"haOLN", Kind::Double},
                                     {"ProzentOLNSollwertRapsSonnenblumen", Kind::Double},
                                     {"haOLNRapsSonnenblumen", Kind::Double}}},
                         {29, 30, 17, maize, 10, 11, 13, 14, 15, 33, 34, 35, 36, 39, 40, 41},
                         {maize, 10, 11, 29, 30, 12, 13, 17, 14, 15}) {}

void clsFFHackfruechte::begin() {
  clsFFKulturanteile::begin();
  clsFFMaisanbau forms(farm());
  forms.CloneRS();
  maizeLimit_ = forms.GewichtetesMittel();
}

bool clsFFHackfruechte::add(const Crop& crop, Recordset& row) {
  const std::int32_t maizeCode = crop.codeAt(6), rapeCode = crop.codeAt(7);
  addShare(maizeLevel, crop);
  addShare(rapeLevel, crop);
  row["MaisCode"] = maizeCode;
  row["RapsCode"] = rapeCode;
  if (const double limit = limitOf(maizeCode); limit != 0) {
    const bool byForm = maizeCode == maize && maizeLimit_ != 0;
    writeLimit(row, "ProzentOLNSollwert", "haOLN", limit);
    writeLimit(row, "ProzentOLNSollwertRapsSonnenblumen", "haOLNRapsSonnenblumen",
               byForm ? 0 : clsFFKulturanteile::limitOf(rapeCode));
  }
  return true;
}

double clsFFHackfruechte::limitOf(std::int32_t code) const {
  return code == maize && maizeLimit_ != 0 ? maizeLimit_ : clsFFKulturanteile::limitOf(code);
}

}  // namespace vmreport
