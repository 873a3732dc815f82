#pragma once

#include <cstdint>
#include <string>

#include "host/Catalogue.h"
#include "host/Farmer.h"
#include "platform/Connection.h"
#include "platform/Report.h"

namespace vmreport {

class VMRC;

/// Hands over what reports expect to know: the farm's address, and the period that dialogs propose.
void introduce(VMRC&, Connection& farm);

/// Two reports only set their fields. "Nothing to list" would read as if the farm had no such animals.
bool neverHasRows(const Catalogue::Entry&);

/// Has the component prepare a report as the farm application would: returns its fields and leaves its rows
/// in the farm's scratch tables. Throws an Error that says why when there is no report.
Report requestReport(const Catalogue::Entry&, std::int16_t year, const Options&, Connection& farm);

/// Why a request was False although nothing went wrong. The component gives no reason, but it shows how far
/// it came: a driver that knows the report shows its dialog, and sets the fields once it has its answers.
std::string whyNotPrepared(const Catalogue::Entry&, Farmer::Outcome dialog, const Report&, bool silent);

}  // namespace vmreport
