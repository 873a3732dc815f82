#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>

#include "platform/Connection.h"
#include "platform/Recordset.h"
#include "platform/Value.h"

// What the whole component shares: the state that the host sets through VMRC, the last error, and the small
// conversions that nearly every class uses.

namespace vmreport {

class clsPropertyBag;
class clsResource;

enum eSprache : std::int16_t { Deutsch = 1, Francaise = 2, Italiano = 3 };

inline std::string gLastError;          ///< text of the last trapped error; never cleared
inline std::int16_t gSprache = 0;       ///< language of all report code (eSprache)
inline std::int16_t gBetriebsjahr = 0;  ///< the farm year
inline ConnectionPtr gVelmoraDB;        ///< the farm's own database
inline ConnectionPtr gResourcenDB;      ///< report catalogue and texts
inline ConnectionPtr gSharedDB;         ///< tables that all farms share
inline std::shared_ptr<clsResource> gResource;
inline std::shared_ptr<clsPropertyBag> gPropertyBag;

void SetLastError(const Value& description);

/// Tells whether an error was trapped since it was made. Calculations trap their own errors and hand out what
/// they have; a request uses this so that it never passes such a part for the whole.
class ErrorWatch {
 public:
  ErrorWatch();
  bool trapped() const;

 private:
  int before_;
};

/// Runs the body and returns its result. An error ends the body, becomes the last error, and gives the empty
/// result (0, False, empty text); what the body had already written to variables outside stays. Some callers
/// say in the last error where it happened: "clsGMF.Berechnen: ".
template <class Body>
auto trap(Body&& body, const char* where = "") -> std::invoke_result_t<Body> {
  try {
    return body();
  } catch (const std::exception& error) {
    SetLastError(std::string(where) + error.what());
    return std::invoke_result_t<Body>();
  }
}

/// The rows that the body adds to a new recordset, from the first one on. An error is trapped and ends them.
template <class Body>
Recordset collectRows(const Columns& columns, Body&& body) {
  Recordset result(columns);
  trap([&] {
    body(result);
    result.Update();
  });
  return result.Clone();
}

/// The value; Empty when the field is Null.
Value FieldValue(const Value& field);
/// The fallback for Empty, Null, Omitted and the empty text, else the value unchanged: 0 stays 0.
Value NZ(const Value& value, const Value& fallback);
/// The value as a text; empty for Null.
std::string StrNZ(const Value& value);
/// 0 for Null and, unlike valueOr(), also for what is no number or too large.
std::int32_t CLngNZ(const Value& value);
Currency CCurNZ(const Value& value);
/// Nothing to show: Empty, Null, 0, or a text that is blank up to its first NUL. A date never is.
bool IsEmptyValue(const Value& value);
Value IfEmpty(const Value& value, const Value& fallback);

/// The text up to its first NUL; TrimNull also without the blanks at its ends.
std::string StripNull(std::string_view text);
std::string TrimNull(std::string_view text);

/// Item `index` (from 1) of a separated list, trimmed; empty beyond the last one. An empty separator means
/// ";".
std::string GetToken(const Value& list, int index, std::string_view separator);
/// Place (from 1) of an item in a list; 0 when it isn't there.
std::int16_t TokenIndex(std::string_view list, std::string_view item, std::string_view separator);
/// The list with one more item. Give a long list away: list = AppendToList(std::move(list), …).
std::string AppendToList(std::string list, const Value& item, std::string_view separator);
/// The item in single quotes, those inside it doubled, so that the list can stand in a statement.
std::string AppendQuotedToList(std::string list, const Value& item, std::string_view separator);
/// Every marker replaced, letter case counting; an empty marker means "$&$".
std::string ReplaceAll(std::string_view text, std::string_view marker, std::string_view replacement);

/// A date as a literal in a statement: #03/05/2026 02:07:09 PM#; empty when the value is no date.
std::string SqlDate(const Value& value);

/// Rounded to the nearest multiple of the step, halves away from zero.
Currency RoundToStep(Currency value, Currency step);
Currency RoundCy(Currency value, int decimals);
double Log2(const Value& value);

/// Whether the path names an ordinary file.
bool FileExists(std::string_view path);

// Within one block BusyPointer serves better, since it gives the pointer back also after an error.
void SetMousePointerBusy();
void SetMousePointerDefault();

}  // namespace vmreport
