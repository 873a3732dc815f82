#pragma once

#include <string>

#include "fertilisationplan/plan/clsDPTypenUmwandlung.h"
#include "refdata/Conditions.h"
#include "refdata/NutrientColumns.h"

namespace vmreport {

// The stored lines of the fertilisation plans, and the rows that show them.

/// Each "line" with the "head" of its plan, to select from.
inline std::string linesWithHead() {
  return "vmVerteilungDuengemittel AS head INNER JOIN vmVerteilungDuengemittelData AS line"
         " ON head.vmVerteilungDuengemittelID = line.vmVerteilungDuengemittelID";
}

/// The crop that gets a line: the one in whose plan it stands, unless the line names another.
inline std::string receiverOfLine() {
  return "IIf(line.ZusatzID IS NULL OR line.ZusatzID = '', head.vmGEParzelleKulturID, line.ZusatzID)";
}

/// The "head" is not that of a deleted crop, whose plan gives nothing to others either.
inline std::string isInForce() {
  return ownerNotDeleted("head", "vmGEParzelleKultur", "vmGEParzelleKulturID");
}

/// The hectares that a "line" is for, with the "crop" in whose plan it stands. A catch crop may have stood on
/// a part of that crop's land only, and one that the farmer deleted on none.
inline std::string areaOfLine() {
  return "IIf(EXISTS (SELECT receiver.vmGEParzelleKulturID FROM vmGEParzelleKultur AS receiver"
         " WHERE receiver.vmGEParzelleKulturID = line.ZusatzID AND NOT " +
         notDeleted("receiver") +
         "), 0, (SELECT IIf(SUM(link.Fläche) < crop.Fläche, SUM(link.Fläche), crop.Fläche)"
         " FROM vmGEParzelleVorkultur AS link WHERE link.vmGEParzelleKulturID = crop.vmGEParzelleKulturID"
         " AND link.VorkulturID = line.ZusatzID AND link.Fläche > 0 AND " +
         notDeleted("link") + "))";
}

/// What a stored line asks for or brings, per hectare.
inline constexpr NutrientColumns storedValues = {"N", "P2O5", "K2O", "Mg"};
/// The same in the rows of a plan, and the contents of the fertiliser there.
inline constexpr NutrientColumns planValues = {"NWert", "P2O5Wert", "K2OWert", "MgWert"};
inline constexpr NutrientColumns planContents = {"NGehalt", "P2O5Gehalt", "K2OGehalt", "MgGehalt"};

/// Begins the row of a stored line with its place in the plan and its quantity. Returns its Planbereich.
inline std::int16_t beginLineRow(Recordset& result, const Recordset& line, std::int16_t year) {
  const std::string type = line.text("Typ");
  const std::int16_t area = clsDPTypenUmwandlung::BereichID(type);
  result.AddNew();
  result["BereichsID"] = area;
  result["SubBereichsID"] = clsDPTypenUmwandlung::SubBereichID(type);
  result["AnalyseJahr"] = year;
  result["Mengeha"] = line.number("Menge");
  return area;
}

}  // namespace vmreport
