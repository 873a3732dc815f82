/*
 * Reads the farm's manure from vmHofduenger for a year and plan variant, leaving out rows without
 * an amount. ObjektID fills the record that the getters read and so must come first, while CloneRS
 * lists all manure independently of it. Both use the same basic statement and so agree on which
 * manure counts.
 */
#include "refdata/clsvmHofduenger.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

const Columns columns = {{"ObjektID", Kind::Text, 36},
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

/// The stored content, or the one entered by hand where none is stored.
std::string content(const std::string& column, const std::string& name) {
  // A stored 0 counts as missing, just as Null does: 0 with 4.2 entered by hand gives 4.2. The
  // text ends in a comma, so another column must follow it.
  return "IIf(" + column + " = 0 OR " + column + " IS NULL, " + column + "_Manuell, " + column + ") AS " +
         name + ", ";
}

/// The kind of object that stands for no store at all.
enum Objektart : std::int32_t { OhneLager = 9999 };

// The two utilisation rates are stored in percent and become fractions here, 60 turning into 0.6,
// while Nachwirkung stays in percent. Manure counts if it names no store or one of the kind
// OhneLager.
const std::string manureOfTheYear =
    "SELECT ObjektID, Typ, Einheit, MengeTotal AS Menge, " + content("Gehalt_NGes", "NgesGehalt") +
    content("Gehalt_NTot", "NtotGehalt") + content("Gehalt_NVerf", "NverfGehalt") +
    content("Gehalt_P", "P2O5Gehalt") + content("Gehalt_K", "K2OGehalt") + content("Gehalt_Mg", "MgGehalt") +
    "0 AS CaGehalt, 0 AS OSGehalt, Ausnutzung_Ackerbau / 100 AS ProzentAckerbau,"
    " Ausnutzung_Futterbau / 100 AS ProzentFutterbau, Ausnutzung_Nachwirkung AS Nachwirkung"
    " FROM vmHofduenger WHERE Betriebsjahr = :year AND Variante = :variant AND MengeTotal > 0"
    // A store has a row for each year, and the manure still counts once.
    " AND (Grube IS NULL OR EXISTS (SELECT store.ObjektNr FROM vmGEObjekt AS store"
    " WHERE store.vmGEObjektID = vmHofduenger.Grube AND store.ObjektNr = " +
    literal(OhneLager) + " AND " + notDeleted("store") + ")) AND " + notDeleted("vmHofduenger");
// The condition can simply be appended because the basic statement ends within its WHERE clause.
// An ORDER BY there would break this.
const std::string oneManure = manureOfTheYear + " AND ObjektID = :manure";

}  // namespace

// Each call replaces the record, so values of two manures must be read one after the other.
void clsvmHofduenger::ObjektID(const std::string& id) {
  manure_ = record(oneManure, {{"manure", key(id)}});
}

Recordset clsvmHofduenger::CloneRS() const {
  return list(columns, manureOfTheYear);
}

}  // namespace vmreport
