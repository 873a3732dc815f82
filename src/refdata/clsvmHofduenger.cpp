#include "refdata/clsvmHofduenger.h"

namespace vmreport {

namespace {

/// The stored content, or the one entered by hand where none is stored.
std::string content(const std::string& name) {
  const std::string stored = "Gehalt_" + name;
  return "IIf(" + stored + " = 0 OR " + stored + " IS NULL, " + stored + "_Manuell, " + stored + ") AS " +
         name + ", ";
}

const std::string manureOfTheYear =
    "SELECT ObjektID, " + content("NGes") + content("NTot") + content("NVerf") + content("P") + content("K") +
    content("Mg") +
    "Ausnutzung_Ackerbau, Ausnutzung_Futterbau, Ausnutzung_Nachwirkung, MengeTotal, Typ, Einheit"
    " FROM vmHofduenger LEFT JOIN vmGEObjekt ON vmHofduenger.Grube = vmGEObjekt.vmGEObjektID"
    " WHERE vmHofduenger.Betriebsjahr = ? AND vmHofduenger.Variante = ?"
    " AND (vmHofduenger.Grube IS NULL OR vmGEObjekt.ObjektNr = 9999)"
    " AND vmHofduenger.MengeTotal > 0"
    " AND (vmHofduenger.deleted = FALSE OR vmHofduenger.deleted IS NULL)"
    " AND (vmGEObjekt.deleted = FALSE OR vmGEObjekt.deleted IS NULL)";
const std::string oneManure = manureOfTheYear + " AND vmHofduenger.ObjektID = ?";

}  // namespace

clsvmHofduenger::Manure::Manure(const Recordset& row)
    : nges(valueOr(row["NGes"], 0.0)),
      ntot(valueOr(row["NTot"], 0.0)),
      nverf(valueOr(row["NVerf"], 0.0)),
      p2o5(valueOr(row["P"], 0.0)),
      k2o(valueOr(row["K"], 0.0)),
      mg(valueOr(row["Mg"], 0.0)),
      quantity(valueOr(row["MengeTotal"], 0.0)),
      availableArable(valueOr(row["Ausnutzung_Ackerbau"], 0.0) / 100),
      availableForage(valueOr(row["Ausnutzung_Futterbau"], 0.0) / 100),
      afterEffect(valueOr(row["Ausnutzung_Nachwirkung"], 0.0)),
      type(valueOr(row["Typ"], 0.0)),
      unit(valueOr(row["Einheit"], 0.0)) {}

void clsvmHofduenger::ObjektID(const std::string& id) {
  manure_ = trap([&] {
    const Recordset row(db(), oneManure, {year(), variant(), id});
    return row.Eof() ? Manure() : Manure(row);
  });
}

Recordset clsvmHofduenger::CloneRS() const {
  Recordset list{{"ObjektID", Kind::Text, 36},
                 {"Typ", Kind::Long},
                 {"Einheit", Kind::Long},
                 {"Menge", Kind::Double},
                 {"NgesGehalt", Kind::Single},
                 {"NtotGehalt", Kind::Single},
                 {"NverfGehalt", Kind::Single},
                 {"ProzentAckerbau", Kind::Single},
                 {"ProzentFutterbau", Kind::Single},
                 {"P2O5Gehalt", Kind::Single},
                 {"K2OGehalt", Kind::Single},
                 {"MgGehalt", Kind::Single},
                 {"CaGehalt", Kind::Single},
                 {"OSGehalt", Kind::Single}};
  trap([&] {
    for (Recordset& row : Recordset(db(), manureOfTheYear, {year(), variant()})) {
      const Manure manure(row);
      list.Add({{"ObjektID", valueOr(row["ObjektID"], "")},
                {"Typ", manure.type},
                {"Einheit", manure.unit},
                {"Menge", manure.quantity},
                {"NgesGehalt", manure.nges},
                {"NtotGehalt", manure.ntot},
                {"NverfGehalt", manure.nverf},
                {"ProzentAckerbau", manure.availableArable},
                {"ProzentFutterbau", manure.availableForage},
                {"P2O5Gehalt", manure.p2o5},
                {"K2OGehalt", manure.k2o},
                {"MgGehalt", manure.mg},
                {"CaGehalt", 0},
                {"OSGehalt", 0}});
    }
  });
  return list;
}

}  // namespace vmreport
