/*
 * Fetches one area of the farm year from vmErntejahr and gives 0 where no value is recorded.
 */
#include "refdata/clsvmErntejahr.h"

namespace vmreport {

double clsvmErntejahr::FlaecheEmissionsminderndeVerfahren() const {
  return trap(
      [&] {
        return valueOr<double>(
            farm().firstValue("SELECT EmissionsminderndeVerfahren FROM vmErntejahr WHERE Jahr = :year"));
      },
      "clsvmErntejahr.Berechnen: ");
}

}  // namespace vmreport
