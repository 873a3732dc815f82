#include "refdata/clsvmErntejahr.h"

namespace vmreport {

double clsvmErntejahr::FlaecheEmissionsminderndeVerfahren() const {
  return trap(
      [&] {
        return valueOr(
            db().firstValue("SELECT EmissionsminderndeVerfahren FROM vmErntejahr WHERE Jahr = ?", {year()}),
            0.0);
      },
      "clsvmErntejahr.Berechnen: ");
}

}  // namespace vmreport
