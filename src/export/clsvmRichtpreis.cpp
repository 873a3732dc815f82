#include "export/clsvmRichtpreis.h"

namespace vmreport {

Currency clsvmRichtpreis::Richtpreis() const {
  Currency found;
  if (code_ <= 0) return found;
  traps_.named("clsvmRichtpreis.GetRichtpreis", [&] {
    found = valueOr<Currency>(shared_.firstValue(
        "SELECT Richtpreis FROM vmRichtpreis WHERE Rechnungsjahr = :year AND Code = :code AND Preiseinheit = :unit",
        {{"year", year_}, {"code", code_}, {"unit", unit_}}));
  });
  return found;
}

}  // namespace vmreport
