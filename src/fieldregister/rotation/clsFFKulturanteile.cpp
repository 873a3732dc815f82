/*
 * Keeps a sum of shares per code while the crops are listed, then turns the sums into crop counts
 * and verdicts. Derived groups feed it through addShare() from add(); end() compares each limited
 * code with its limit once all crops are in. The counts can be read straight from the sums, but
 * verdicts exist only after a run without error.
 */
#include "fieldregister/rotation/clsFFKulturanteile.h"

#include <algorithm>

#include "frame/clsResource.h"
#include "refdata/Codes.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

std::int32_t clsFFKulturanteile::Level::own(std::int32_t code) const {
  return std::find(codes.begin(), codes.end(), code) != codes.end() ? code : 0;
}

void clsFFKulturanteile::begin() {
  shares_.clear();
  verdicts_.clear();
}

void clsFFKulturanteile::end(const Recordset&) {
  // A share that prints like its limit keeps it.
  for (const std::int32_t code : limited_)
    verdicts_[code] = roundHalfEven(shareOf(code), 2) <= roundHalfEven(limitOf(code), 2);
}

// Looks the code up without inserting it; a code that no crop has added to has the share 0 and so
// keeps a limit of 0 or more.
double clsFFKulturanteile::shareOf(std::int32_t code) const {
  const auto found = shares_.find(code);
  return found == shares_.end() ? 0 : found->second;
}

// With kinds at 12, 6 and 3 percent the sum is 9; the kind at 12 is left to
// AnzahlKulturenUeber10(), so no kind enters both figures.
double clsFFKulturanteile::AnteilKulturenUnter10() const {
  double sum = 0;
  for (const std::int32_t kind : kinds_)
    if (count(shareOf(kind)) < 1) sum += shareOf(kind);
  return sum;
}

double clsFFKulturanteile::AnzahlKulturenUeber10() const {
  return std::count_if(kinds_.begin(), kinds_.end(),
                       [&](std::int32_t kind) { return count(shareOf(kind)) == 1; });
}

double clsFFKulturanteile::countOf(const Codes& codes) const {
  for (const std::int32_t code : codes)
    if (std::find(kinds_.begin(), kinds_.end(), code) != kinds_.end()) return count(shareOf(code));
  return 0;
}

double clsFFKulturanteile::count(double share) const {
  clsFFAnzahlKulturen rule;
  rule.NotSpezialfallTyp(true);
  rule.AnteilAF(share);
  return rule.AnzahlKulturen();
}

double clsFFKulturanteile::limitOf(std::int32_t code) const {
  return clsvmEigenschaft(farm()).GetWert(Codefamilie::Fruchtfolge, code);
}

// A limit of 25 percent on 40 ha of arable land is written as 25 and 10 ha.
void clsFFKulturanteile::writeLimit(Recordset& row, const char* percent, const char* hectares,
                                    double limit) const {
  row[percent] = limit;
  row[hectares] = limit * 0.01 * arableArea();
}

std::string clsFFKulturanteile::GruppenBedingungErfuellt(std::int32_t code) const {
  const auto verdict = verdicts_.find(code);
  if (verdict == verdicts_.end()) return {};
  return gResource->GetText(verdict->second ? "302.14" : "302.15");
}

// A missing verdict counts as a broken limit, so after a failed run this is false for any
// non-empty list.
bool clsFFKulturanteile::keeps(const Codes& codes) const {
  return std::all_of(codes.begin(), codes.end(), [&](std::int32_t code) {
    const auto verdict = verdicts_.find(code);
    return verdict != verdicts_.end() && verdict->second;
  });
}

}  // namespace vmreport
