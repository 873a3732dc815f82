// One row for each treatment: first those of single animals (n3 = 1), then those of groups (n3 = 2).

#include "animals/health/FillBehandlungen.h"

#include "animals/health/clsTRBehandlungen.h"
#include "animals/records/Lists.h"
#include "frame/ScratchTable.h"

namespace vmreport {

namespace {

// Each pair names a report column and the source column that fills it. What is added here comes
// from the columns that both lists have in common, so the caller passes just those that tell an
// animal from a group.
ScratchTable::Mapping withTreatment(ScratchTable::Mapping patient) {
  patient.insert(patient.end(), {{"s1", "TierkategorieName"},
                                 {"s2", "MultiDataID"},
                                 {"s9", "BehandlungsgrundDiagnose"},
                                 {"s10", "Bemerkungen"},
                                 {"s11", "Medikament"},
                                 {"s12", "ArztName"},
                                 {"s13", "BehandlungsAnfangEnddatum"},
                                 {"s14", "BehandlungsEinheit"},
                                 {"s15", "Anwendungsart"},
                                 {"n1", "SperrfristMilch"},
                                 {"n2", "SperrfristFleisch"},
                                 {"n3", "EinzeltierTierGruppenCode"},
                                 {"n4", "Organ"},
                                 {"n9", "TierkategorieNr"},
                                 {"n10", "Anzahlbehandlungen"},
                                 {"n11", "AnzahlTiere"},
                                 {"d2", "FreigabeDatumMilch"},
                                 {"d3", "FreigabeDatumFleisch"},
                                 {"dbl1", "Menge"}});
  return patient;
}

}  // namespace

bool FillBehandlungen(const std::string& first, const std::string& last, std::int32_t sort,
                      const std::string& categories) {
  return fillReport([&](ScratchTable& report) {
    // Leaves the report without rows. Further down, an empty choice would not mean none:
    // CloneRSEinzeltiere would then list the treatments under every category.
    if (categories.empty()) return;
    clsTRBehandlungen journal(openFarm());
    journal.select(first, last, categories);

    Recordset animals = journal.CloneRSEinzeltiere();
    // The category leads in each order, so that its rows stay together, and the date settles ties.
    animals.Sort(sortOrder(
        sort, {"TierkategorieNr, Behandlungsdatum", "TierkategorieNr, Tiername, Behandlungsdatum",
               "TierkategorieNr, Medikament, Behandlungsdatum", "TierkategorieNr, Organ, Behandlungsdatum",
               "TierkategorieNr, BehandlungsgrundDiagnose, Behandlungsdatum"}));
    report.copy(animals, withTreatment({{"s4", "TiernummerLand"}, {"s5", "Tiername"}}));

    Recordset groups = journal.CloneRSTiergruppen();
    // The positions match those of the animals, so that one sort number serves both lists; the
    // second takes the group's name in place of the animal's. Only the first order names the date
    // here.
    groups.Sort(sortOrder(sort, {"TierkategorieNr, Behandlungsdatum", "TierkategorieNr, Tiergruppe",
                                 "TierkategorieNr, Medikament", "TierkategorieNr, Organ",
                                 "TierkategorieNr, BehandlungsgrundDiagnose"}));
    // The group's name goes where the animal's name stands, and s4 gets nothing, as a group has no
    // ear tag.
    report.copy(groups, withTreatment({{"s5", "Tiergruppe"}}));
  });
}

}  // namespace vmreport
