// One row for each card, and its histories in four more tables: matings in dummy, births in dummySubGeburten,
// lactations in dummySubMilch and treatments in dummySubBehandlung. In all five, s1 is the id of the animal.

#include "animals/breeding/FillTierkarte.h"

#include "animals/breeding/clsTRTierkarte.h"
#include "animals/records/AnimalCodes.h"
#include "frame/ScratchTable.h"

namespace vmreport {

namespace {

/// One column on the card of a male and another on that of a female.
ScratchTable::Source bySex(const char* ofMale, const char* ofFemale) {
  // The lambda copies the two pointers, so it can live on in a mapping after this call; the names
  // passed in must last as long, as literals do. It reads the sex from each row, so cards of both
  // sexes can be filled in one run.
  return [=](const Recordset& row) -> Value {
    const std::int32_t sex = row.whole("GeschlechtCode");
    if (sex == Tiergeschlecht::Maennlich) return row[ofMale];
    if (sex == Tiergeschlecht::Weiblich) return row[ofFemale];
    // With neither of the two codes the cell is Null. Where this feeds s1, as in ofMating and
    // ofBirth, the row then has no animal id to tie it to a card.
    return Null;
  };
}

// A male's partner is the dam, a female's the sire. Both constants must stand before ofMating and
// ofBirth, which copy them while being built: within a file such objects are initialised in the
// order of their definition.
const ScratchTable::Source partnerNumber = bySex("MutterTierNr", "VaterLandTierNr");
const ScratchTable::Source partnerName = bySex("MutterTiername", "VaterTiername");

// The column ID takes the name of the category here, not a key.
const ScratchTable::Mapping ofCard = {
    {"ID", "TierkategorieName"}, {"s1", "TierID"},         {"s2", "TierLandTierNr"},
    {"s3", "Tiername"},          {"s4", "Rasse"},          {"s5", "GeschlechtBezeichnung"},
    {"s6", "VaterLandTierNr"},   {"s7", "VaterTiername"},  {"s8", "MutterLandTierNr"},
    {"s9", "MutterTiername"},    {"n1", "GeschlechtCode"}, {"d1", "Geburtsdatum"}};

// The owner of the card is one of the two parents of the mating: a bull finds his own id in
// VaterID and a cow hers in MutterID. The other parent goes to s2 and s3.
const ScratchTable::Mapping ofMating = {{"s1", bySex("VaterID", "MutterID")},
                                        {"s2", partnerNumber},
                                        {"s3", partnerName},
                                        {"s4", "GenetischeMutterLandTierNr"},
                                        {"s5", "GenetischeMutterTiername"},
                                        {"n1", "GeschlechtCode"},
                                        {"d1", "Belegungsdatum"}};

// Both sexes read the same id column, so for s1 bySex only turns the id into Null when the sex is
// neither male nor female. The sex goes to n2, not to n1 as for matings, because n1 holds the
// number of births.
const ScratchTable::Mapping ofBirth = {{"s1", bySex("ElternID", "ElternID")},
                                       {"s2", partnerNumber},
                                       {"s3", partnerName},
                                       {"s4", "GeburtsTierNr"},
                                       {"s5", "GeburtsTiername"},
                                       {"s6", "GeburtsTierGeschlecht"},
                                       {"s7", "GeburtsTierkategorie"},
                                       {"n1", "AnzahlGeburten"},
                                       {"n2", "GeschlechtCode"},
                                       {"d1", "Geburtsdatum"}};

// The doubles begin at dbl3; dbl1 and dbl2 get no value from this mapping.
const ScratchTable::Mapping ofLactation = {{"s1", "TierID"},
                                           {"n1", "TierkategorieNr"},
                                           {"n2", "LaktNr"},
                                           {"n3", "KalbealterMonaten"},
                                           {"n4", "ServicePeriodeTage"},
                                           {"n5", "Laktationsdauer"},
                                           {"n6", "ZwischenKalbealterTage"},
                                           {"sgl1", "MilchKgStandardLaktation"},
                                           {"sgl2", "FettKgStandardLaktation"},
                                           {"sgl3", "FettProzentStandardLaktation"},
                                           {"sgl4", "EiweissKgStandardLaktation"},
                                           {"sgl5", "EiweissProzentStandardLaktation"},
                                           {"sgl6", "GesamtLaktationsPersistenz"},
                                           {"sgl7", "MilchKgGesamtLaktation"},
                                           {"sgl8", "FettProzentGesamtLaktation"},
                                           {"sgl9", "EiweissProzentGesamtLaktation"},
                                           {"dbl3", "GesamtMilchKgGesamtLaktation"},
                                           {"dbl4", "MilchKgLebenstag"}};

const ScratchTable::Mapping ofTreatment = {
    {"s1", "TierID"},     {"s2", "BehandlungsgrundDiagnose"}, {"s3", "Bemerkungen"},
    {"s4", "Medikament"}, {"s5", "BehandlungsEinheit"},       {"dbl1", "Dosis"},
    {"dbl2", "Menge"},    {"d1", "Behandlungsdatum"},         {"d2", "BehandlungsEnddatum"}};

}  // namespace

bool FillTierkarte(Date day, const std::string& animals, std::int32_t years) {
  return fillReport([&](ScratchTable& report) {
    ScratchTable matings("dummy"), births("dummySubGeburten"), lactations("dummySubMilch"),
        treatments("dummySubBehandlung");
    clsTRTierkarte cards(openFarm());
    // All five lists are drawn from this one object, so the day, the animals and the years are set
    // before the first of them is asked for.
    cards.StichDatum(day);
    cards.SelectedTierIDs(animals);
    cards.AnzahlJahreBelegungBehandlung(years);

    report.copy(cards.CloneTierkarteRS(), ofCard);
    matings.copy(cards.CloneTierkarteBelegungenRS(), ofMating);
    births.copy(cards.CloneTierkarteGeburtenRS(), ofBirth);
    lactations.copy(cards.CloneTierkarteMilchkontrolleRS(), ofLactation);
    treatments.copy(cards.CloneTierkarteBehandlungenRS(), ofTreatment);
  });
}

}  // namespace vmreport
