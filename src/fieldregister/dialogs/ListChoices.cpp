/*
 * Fills and reads the control groups that the field-register dialogs share.
 */
#include "fieldregister/dialogs/ListChoices.h"

#include "fieldregister/stock/MeasureLists.h"
#include "frame/clsPropertyBag.h"
#include "frame/dialogs/HostPeriod.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

void PeriodChoice::fill() {
  const HostPeriod proposed = HostPeriod::read();
  DTPicker1.Value(proposed.first);
  DTPicker2.Value(proposed.last);
}

void PeriodChoice::enable(bool enabled) {
  lblBegin.Enabled = DTPicker1.Enabled = lblEnd.Enabled = DTPicker2.Enabled = enabled;
}

void ProductTypeChoice::fill(std::int32_t lastType) {
  const clsvmEigenschaft codes(
      openFarm(valueOr<std::int16_t>(gPropertyBag->ReadProperty("Betriebsjahr"), gBetriebsjahr)));
  // The type codes must be consecutive. Each is stored as item data, from which type() reads it
  // back whatever the language of the text.
  for (std::int32_t type = Produkttyp::Saatgut; type <= lastType; ++type)
    cboProductTyps.AddItem(codes.GetText(Codefamilie::Produkttypen, type), type);
  cboProductTyps.ListIndex(0);
}

std::int32_t GroupingChoice::chosen() const {
  // Anything but a set optKulturen counts as parcels, even when neither option is set.
  return optKulturen.Value() ? Gruppierung::Kulturen : Gruppierung::Parzellen;
}

}  // namespace vmreport
