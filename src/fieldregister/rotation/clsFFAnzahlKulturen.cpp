/*
 * Turns a share of the arable area, in percent, into a number of crops. The setters supply the
 * share and the case, then AnzahlKulturen() picks the rule; without a special case or the plain
 * flag the result is 0.
 */
#include "fieldregister/rotation/clsFFAnzahlKulturen.h"

#include "frame/basMain.h"
#include "platform/Limits.h"

namespace vmreport {

namespace {

/// One crop from 10 %, below that its part.
double plainRule(double share) {
  // For example, 4 % counts as 0.4.
  return reaches(share, 10) ? 1 : share * 0.1;
}

/// A large group stands for up to three crops.
double stepRule(double share) {
  // For example, 25 % counts as 2, and 6 % falls through to 0.6.
  return reaches(share, 30) ? 3 : reaches(share, 20) ? 2 : plainRule(share);
}

}  // namespace

double clsFFAnzahlKulturen::AnzahlKulturen() {
  switch (specialCase_) {
    case Freilandgemuese:
      return trap([&] { return severalFamilies() ? stepRule(share_) : plainRule(share_); });
    case Kunstwiesen:
      return stepRule(share_);
    case KleineAnbauflaechen:
      // Small areas get no part below the threshold: 9 % gives 0, not 0.9.
      return reaches(share_, 10) ? stepRule(share_) : 0;
    default:
      return plain_ ? plainRule(share_) : 0;
  }
}

bool clsFFAnzahlKulturen::severalFamilies() {
  std::int32_t last = 0;
  int families = 0;
  for (Recordset& vegetable : vegetables_) {
    // A missing family takes the value of the row before and so never counts as a new one.
    const std::int32_t family = valueOr<std::int32_t>(vegetable["Kulturfamilie"], last);
    if (family == last) continue;
    last = family;
    if (++families == 2) return true;
  }
  return false;
}

}  // namespace vmreport
