// First the births of single animals: a row for each young that was registered and for each group into which
// young were entered, or one for the birth. n1 counts the live young of the row, n2 the weaned ones of the
// whole birth. Then a row for each entry by birth into a group, where n9 is empty.

#include "animals/breeding/FillGeburten.h"

#include "animals/breeding/clsTRGeburten.h"
#include "animals/records/Lists.h"
#include "frame/ScratchTable.h"

namespace vmreport {

namespace {

void writeAnimals(ScratchTable& report, Recordset births, std::int32_t sort) {
  const auto by = [](const std::string& keys) { return "ElternTierkategorie, " + keys; };
  births.Sort(sortOrder(
      sort, {by("ElternTierNr, Geburtsdatum"), by("ElternTiername, Geburtsdatum"), by("Geburtsdatum"),
             by("GeburtsTierNr"), by("VaterTierLandNrName, Geburtsdatum"), by("GeburtsTiername")}));
  report.copy(births, {{"s1", "ElternTierkategorieName"},
                       {"s2", "ElternTiergruppe"},
                       {"s4", "ElternTierNr"},
                       {"s5", "ElternTiername"},
                       {"s8", "VaterTierLandNrName"},
                       {"s9", "GeburtsTierNr"},
                       {"s10", "GeburtsTiername"},
                       {"s11", "GeburtsTierkategorie"},
                       {"s12", "GeburtsTiergruppe"},
                       {"n1", "AnzahlLebende"},
                       {"n2", "AnzahlAbgesetzt"},
                       {"n3", "AnzahlGeburten"},
                       {"n9", "ElternTierkategorie"},
                       {"d1", "Geburtsdatum"}});
}

void writeGroups(ScratchTable& report, Recordset births, std::int32_t sort) {
  const auto by = [](const std::string& keys) { return "TiergruppenTierkategorie, " + keys; };
  const std::string byName = by("Tiergruppe, Geburtsdatum");
  births.Sort(sortOrder(sort, {by("TiergruppenNr, Geburtsdatum"), byName, by("Geburtsdatum"),
                               by("TiergruppenNr"), byName, byName}));
  report.copy(births, {{"s1", "TiergruppenTierkategorie"},
                       {"s9", "TiergruppenNr"},
                       {"s12", "Tiergruppe"},
                       {"n1", "AnzahlGeburten"},
                       {"d1", "Geburtsdatum"}});
}

}  // namespace

bool FillGeburten(const std::string& first, const std::string& last, std::int32_t sort,
                  const std::string& categories) {
  return fillReport([&](ScratchTable& report) {
    clsTRGeburten list(openFarm());
    list.select(first, last, categories);
    writeAnimals(report, list.CloneRSEinzeltiere(), sort);
    writeGroups(report, list.CloneRSTiergruppen(), sort);
  });
}

}  // namespace vmreport
