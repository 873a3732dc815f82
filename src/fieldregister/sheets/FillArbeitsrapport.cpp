#include "fieldregister/sheets/FillArbeitsrapport.h"

#include <set>

#include "fieldregister/sheets/clsSGParzellenblatt.h"
#include "frame/ScratchTable.h"
#include "platform/Text.h"

namespace vmreport {

namespace {

/// A product was applied even if nobody said which, but an entry that says nothing at all is none.
bool hasProduct(const Recordset& line) {
  return line.whole("InhaltCode") == InhaltCode::Produkt &&
         (line.has("Produktionsmittel") || line.has("ProduktID") || line.number("Menge_Parz") != 0 ||
          line.has("MassnahmeProduktBemerkungen"));
}

}  // namespace

// One kind of row: a measure with one of its products, or alone if it has none. Machines and workers give
// none.
bool FillArbeitsrapport(const std::string& sJahr, const std::string& sSort, const std::string& selection) {
  return fillReport([&](ScratchTable& report) {
    clsSGParzellenblatt sheets(openFarm(sJahr, actualVariant));
    sheets.ParzellenblattTyp(clsSGParzellenblatt::Detailed);
    sheets.Auswahl(selection);
    Recordset lines = sheets.CloneRS();
    lines.Sort(sSort);

    std::set<std::string> done;  // measures that need no line without a product
    for (const Recordset& line : lines) {
      if (hasProduct(line)) done.insert(line.text("MassnahmenID"));
    }
    for (const Recordset& line : lines) {
      const std::string measure = line.text("MassnahmenID");
      if (line.whole("MassnahmenTyp") <= 0 || (!hasProduct(line) && !done.insert(measure).second)) continue;
      report.add({{"s1", line["ParzellenName"]},
                  {"s2", line["Kulturtyp"]},
                  {"s3", line["KulturName"]},
                  {"s4", line["KSortenMischung"]},
                  {"s5", line["MassnahmenTypText"]},
                  {"s6", NZ(line["MassnahmenDetailbezeichnung"], line["Massnahmenbezeichnung"])},
                  {"s7", line["Produktionsmittel"]},
                  {"s8", left(line.text("MassnahmeProduktBemerkungen"), 255)},
                  {"s9", line.has("Mengeneinheit") ? " " + line.text("Mengeneinheit") : Value()},
                  {"s10", " " + measure},
                  {"n1", line["BBCH"]},
                  {"n2", line["MassnahmenTyp"]},
                  {"d1", line["Datum"]},
                  {"sgl1", line["ha"]},
                  {"dbl1", line["Menge_ha"]}});
    }
  });
}

}  // namespace vmreport
