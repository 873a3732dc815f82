#include "export/clsvmInventarKontoOstrel.h"

namespace vmreport {

std::string clsvmInventarKontoOstrel::Gegenkonto() const {
  std::string found;
  if (code_ <= 0) return found;
  traps_.named("clsvmInventarKontoOstrel.GetGegenkonto", [&] {
    const Recordset row = shared_.rows(
        "SELECT Gegenkonto FROM vmInventarKontoOstrel"
        " WHERE Code = :code AND Bilanzkonto = :account AND KstTraeger = :costUnit",
        {{"code", code_}, {"account", account_}, {"costUnit", costUnit_}});
    if (!row.Eof()) found = valueOr<std::string>(row["Gegenkonto"], "0");
  });
  return found;
}

}  // namespace vmreport
