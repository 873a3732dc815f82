#pragma once

#include "frame/basMain.h"
#include "platform/System.h"

namespace vmreport {

/// Whether the application wants the calculation's debugging aids. A setting that is no truth value throws.
inline bool isDebugSwitchOn() {
  return toBoolean(NZ(applicationSetting("VELMORA", "StartUP", "DebugSwitch"), 0));
}

}  // namespace vmreport
