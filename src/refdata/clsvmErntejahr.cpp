#include "refdata/clsvmErntejahr.h"

namespace vmreport {

double clsvmErntejahr::FlaecheEmissionsminderndeVerfahren() const {
  return trap(
      [&] {
        return valueOr<double>(
            db().firstValue("SELECT EmissionsminderndeVerfahren FROM vmErntejahr WHERE Jahr = ?", {year()}));
      },
      "clsvmErntejahr.Berechnen: ");
}

}  // namespace vmreport
