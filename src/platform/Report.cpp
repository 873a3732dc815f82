/*
 * Checks a value's kind before it joins the values of a report parameter; a refused value leaves
 * the list as it was.
 */
#include "platform/Report.h"

namespace vmreport {

namespace {

bool isNumber(Kind kind) {
  // Relies on the numeric kinds standing together in Kind, from Byte to Currency.
  return kind >= Kind::Byte && kind <= Kind::Currency;
}

}  // namespace

void ParameterField::AddCurrentValue(const Value& value) {
  const Kind kind = value.kind();
  if (kind_ != Kind::Empty && kind != kind_ && !(isNumber(kind) && isNumber(kind_))) {
    throw Error(Error::TypeMismatch, "The report's parameter " + name_ + " takes values of another kind");
  }
  values_.push_back(value);
}

}  // namespace vmreport
