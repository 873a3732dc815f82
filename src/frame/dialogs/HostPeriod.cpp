/*
 * The two days are read separately, so a host that names only the start gets it with 31 December
 * of gBetriebsjahr as the end, while isGiven is False.
 */
#include "frame/dialogs/HostPeriod.h"

#include "frame/StoredDay.h"
#include "frame/basMain.h"
#include "frame/clsPropertyBag.h"
#include "platform/Dates.h"

namespace vmreport {

namespace {

Value givenFirst() {
  return checkedDay("PeriodeStart", gPropertyBag->ReadProperty("PeriodeStart"));
}

Value givenLast() {
  return checkedDay("PeriodeEnd", gPropertyBag->ReadProperty("PeriodeEnd"));
}

}  // namespace

HostPeriod HostPeriod::read() {
  return {toDate(NZ(givenFirst(), makeDate(gBetriebsjahr, 1, 1))),
          toDate(NZ(givenLast(), makeDate(gBetriebsjahr, 12, 31)))};
}

bool HostPeriod::isGiven() {
  return !isBlank(givenFirst()) && !isBlank(givenLast());
}

}  // namespace vmreport
