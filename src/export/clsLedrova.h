#pragma once

#include <string>

#include "export/LedrovaExport.h"

namespace vmreport {

/// The export to the data pool in its earlier edition: features only, with templates that go by name. The
/// farm's numbers come from its record, and the transmit program lies in the folder "Ledrova" beside the
/// running program. The user is told what goes wrong; the host is not.
class clsLedrova : public LedrovaExport {
 public:
  clsLedrova() : LedrovaExport(Edition::Earlier) {}

  /// Writes the feature file, has it transmitted and deletes it.
  void Go();

  // A host may also ask for single features; those about cost centres and cost units need the letters first.
  void GetKostenkontenPräfix() { GetKostenkontenPraefix(); }
  using LedrovaExport::gnExtract;

 private:
  bool mayExport(const std::string& configuration);
  Recordset templatesOf(const std::string& feature) const override;
  void reportLack(Lack, const std::string& feature) override;
};

}  // namespace vmreport
