/*
 * Sums the shares of root crops, maize, rape and sunflowers under two codes per crop, one from
 * level 6 of its path and one from level 7, and supplies the limits they are tested against. The
 * maize limit is fixed in begin(), before the first crop is listed, because add() writes it into
 * the rows and the base class reads it through limitOf() for the verdicts.
 */
#include "fieldregister/rotation/clsFFHackfruechte.h"

#include "fieldregister/rotation/clsFFMaisanbau.h"

namespace vmreport {

clsFFHackfruechte::clsFFHackfruechte(Farm farm)
    : clsFFKulturanteile(
          std::move(farm),
          {.level5 = Hackfruechte,
           .titles = {{"RapsTitel", 7}, {"MaisTitel", 6}, {"HackfruechteTitel", 5}},
           .codes = {{"RapsCode", Kind::Integer}, {"MaisCode", Kind::Integer}},
           .hasShare = true,
           .limits = {{"ProzentOLNSollwert", Kind::Double},
                      {"haOLN", Kind::Double},
                      {"ProzentOLNSollwertRapsSonnenblumen", Kind::Double},
                      {"haOLNRapsSonnenblumen", Kind::Double}}},
          {Raps, Sonnenblumen, Tabak, Mais, Rueben, Kartoffeln, Soja, Ackerbohnen, Eiweisserbsen, Lein,
           Lupinen, WeitereKultur1, WeitereKultur2, WeitereKultur3, WeitereKultur4, WeitereKultur5},
          {Mais, Rueben, Kartoffeln, Raps, Sonnenblumen, RapsUndSonnenblumen, Soja, Tabak, Ackerbohnen,
           Eiweisserbsen}) {}

void clsFFHackfruechte::begin() {
  clsFFKulturanteile::begin();
  const auto forms = computed<clsFFMaisanbau>(farm());
  maizeLimit_ = forms.GewichtetesMittel();
}

bool clsFFHackfruechte::add(const Crop& crop, Recordset& row) {
  const std::int32_t maizeCode = crop.codeAt(6), rapeCode = crop.codeAt(7);
  // A crop with a share of 12, RapsUndSonnenblumen at level 6 and Raps at level 7 adds 12 to both
  // codes: the first is only tested against a limit, the second is also counted as a kind.
  addShare(maizeLevel, crop);
  addShare(rapeLevel, crop);
  row["MaisCode"] = maizeCode;
  row["RapsCode"] = rapeCode;
  // Without a limit all four limit columns stay unset. When the maize limit comes from the forms,
  // the second pair gets 0 instead of the limit of the level 7 code.
  if (const double limit = limitOf(maizeCode); limit != 0) {
    const bool byForm = maizeCode == Mais && maizeLimit_ != 0;
    writeLimit(row, "ProzentOLNSollwert", "haOLN", limit);
    writeLimit(row, "ProzentOLNSollwertRapsSonnenblumen", "haOLNRapsSonnenblumen",
               byForm ? 0 : clsFFKulturanteile::limitOf(rapeCode));
  }
  return true;
}

double clsFFHackfruechte::limitOf(std::int32_t code) const {
  return code == Mais && maizeLimit_ != 0 ? maizeLimit_ : clsFFKulturanteile::limitOf(code);
}

}  // namespace vmreport
