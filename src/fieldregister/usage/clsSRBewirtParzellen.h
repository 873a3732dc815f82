#pragma once

#include <map>
#include <string>

#include "refdata/FarmReader.h"

namespace vmreport {

/// The parcels of a farm year and plan variant, by name, with a row for each plot of the land register that
/// they lie on. Only a parcel's first row carries its own figures.
class clsSRBewirtParzellen : public FarmReader {
 public:
  explicit clsSRBewirtParzellen(Farm farm = {});

  void Berechnen();
  Recordset CloneRS() const { return result_.Clone(); }

  // Hectares, each parcel counted once; 0 until Berechnen has come to its end.
  double GesamtFlaeche() const { return total("Flaeche"); }
  double GesamtFlaecheHanglage18_35() const { return total("Hanglage18_35"); }
  double GesamtFlaecheHanglageAb35() const { return total("HanglageAb35"); }
  double GesamtFlaecheRebsteillagen30_50() const { return total("Rebsteillagen30_50"); }
  double GesamtFlaecheRebsteillagenAb50() const { return total("RebsteillagenAb50"); }
  double GesamtFlaecheRebTerrassenAb30() const { return total("RebTerrassenAb30"); }
  double GesamtFlaecheGWSchutzzone() const { return total("GWSchutzzone"); }
  double GesamtFlaecheBiolandbau() const { return total("Biolandbau"); }

 private:
  double total(const std::string& column) const { return totals_.contains(column) ? totals_.at(column) : 0; }

  Recordset result_;
  std::map<std::string, double> totals_;  // by column
};

}  // namespace vmreport
