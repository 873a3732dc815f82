/*
 * Turns a dry matter content, recorded in percent or taken from the catalogue, into a fraction.
 */
#include "nutrientbalance/crops/clsSBTSGehalt.h"

#include "refdata/clsvmProduktEigenschaft.h"

namespace vmreport {

double clsSBTSGehalt::Wert(double recordedPercent, const std::string& product, bool fromCatalogue) const {
  if (recordedPercent != 0 && !fromCatalogue) return recordedPercent * 0.01;
  constexpr std::int32_t gramsPerKilogram = 1;
  // Grams per kilogram become a fraction: 880 gives 0.88, as would a recorded 88 percent.
  return clsvmProduktEigenschaft(farm(), TBL_SHARED)
             .Gehalt(Codefamilie::Trockensubstanz, gramsPerKilogram, product) *
         0.001;
}

}  // namespace vmreport
