/*
 * Links the steps of an export to the farm's data and to the feature table. Features pass from
 * write through store into the table, and statements pass through rows, which notes each one for
 * the message of query.
 */
#include "export/Extraction.h"

#include "platform/Text.h"

namespace vmreport {

void Extraction::write(const std::string& numbers, const Value& value, std::int32_t index,
                       const std::string& info) {
  store(code(numbers), value, index, info);
}

void Extraction::writePositive(const std::string& numbers, const Value& value, std::int32_t index,
                               const std::string& info) {
  if (valueOr<double>(value) > 0) write(numbers, value, index, info);
}

// In the earlier edition a value that is no amount throws out of here and ends the step around it.
void Extraction::store(const std::string& code, const Value& value, std::int32_t index,
                       const std::string& info) {
  const auto body = [&] { features.WertInResultatetabelleSchreiben(code, value, info, index); };
  if (edition == Edition::Earlier) return body();
  traps.run(body, [](const Error&) {});  // costs only this feature; the run's result tells of it
}

void Extraction::query(const ExportTraps::Body& step) {
  // A step that fails before its first statement must not be told with that of the step before.
  lastStatement_.clear();
  traps.query(step, lastStatement_);
}

Recordset Extraction::rows(const std::string& statement, Parameters parameters) {
  // This filled-in text serves the message only; the farm gets the statement with its
  // placeholders.
  lastStatement_ =
      replaceAll(replaceAll(statement, ":year", toText(farm.year)), ":language", toText(farm.language));
  return farm.rows(statement, parameters);
}

std::int32_t costObjectNumber(const std::string& name) {
  const std::string text = trim(name);
  if (textLength(text) < 2) return 0;
  const bool hasLetter = text[0] < '0' || text[0] > '9';
  // Zeros are added on the right, so "12" gives 1200, and "T1" and "T10" both give 1000.
  return CLngNZ(left(trim(mid(text, hasLetter ? 2 : 1)) + "0000", 4));
}

}  // namespace vmreport
