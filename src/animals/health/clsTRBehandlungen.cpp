/*
 * Reads recorded treatments and turns their codes and numbers into the words of a journal.
 * Treatments of single animals and of groups come from different statements, but take the same
 * path: each record goes through Describer::addRow, which begins the row and fills the shared
 * columns, and the caller then adds what is particular to an animal or a group. The statements are
 * put together from shared pieces at program start, in the order in which they stand, so a piece
 * has to stand above its users.
 */
#include "animals/health/clsTRBehandlungen.h"

#include <algorithm>

#include "animals/records/AnimalTexts.h"
#include "animals/records/Days.h"
#include "animals/records/Journal.h"
#include "platform/Memo.h"
#include "platform/Text.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmAdressen.h"
#include "refdata/clsvmProduktBezeichnung.h"

namespace vmreport {

namespace {

// Equals the width of the column Bemerkungen below; the two have to change together.
constexpr std::size_t longestRemark = 200;

// addRow fills all of these except EinzeltierTierGruppenCode, which the caller sets.
const Columns treatmentColumns = {{"Bemerkungen", Kind::Text, 200},
                                  {"Medikament", Kind::Text, 255},
                                  {"ArztName", Kind::Text, 50},
                                  {"BehandlungsAnfangEnddatum", Kind::Text, 20},
                                  {"BehandlungsEinheit", Kind::Text, 50},
                                  {"Anwendungsart", Kind::Text, 50},
                                  {"MultiDataID", Kind::Text, 50},
                                  {"SperrfristMilch", Kind::Long},
                                  {"SperrfristFleisch", Kind::Long},
                                  {"Anzahlbehandlungen", Kind::Long},
                                  {"TierkategorieNr", Kind::Long},
                                  {"Organ", Kind::Long},
                                  {"EinzeltierTierGruppenCode", Kind::Long},
                                  {"AnzahlTiere", Kind::Long},
                                  {"Behandlungsdatum", Kind::Date},
                                  {"BehandlungsEnddatum", Kind::Date},
                                  {"FreigabeDatumMilch", Kind::Date},
                                  {"FreigabeDatumFleisch", Kind::Date},
                                  {"Menge", Kind::Double}};

// TierkategorieName and BehandlungsgrundDiagnose are written by addRow as well, so the list of
// animals and that of groups both need them.
const Columns animalColumns = Columns{{"TierID", Kind::Text, 50},
                                      {"TierkategorieName", Kind::Text, 50},
                                      {"BehandlungsgrundDiagnose", Kind::Text, 255},
                                      {"TiernummerLand", Kind::Text, 50},
                                      {"Tiername", Kind::Text, 50}} +
                              treatmentColumns;
const Columns groupColumns = Columns{{"TierkategorieName", Kind::Text, 50},
                                     {"Tiergruppe", Kind::Text, 50},
                                     {"BehandlungsgrundDiagnose", Kind::Text, 255}} +
                             treatmentColumns;

/// Each treatment once for each value that the category takes among the movements of its animal.
std::string treatedAnimals(const std::string& category) {
  // The join yields a row for each movement, and DISTINCT folds these together. An animal with
  // three movements in category 10 and two in category 20 has each treatment twice, not five
  // times.
  return "SELECT DISTINCT " + category +
         " AS Tierkategorie, animal.LandCode, animal.Tiername, animal.TierNr, animal.TierID, treatment.*"
         " FROM (vmTierBehandlung AS treatment INNER JOIN vmTier AS animal ON animal.TierID = treatment.ID_vmTier)"
         " INNER JOIN vmTierBewegung AS movement ON movement.ID_vmTier = animal.TierID";
}

const std::string givenInPeriod = inPeriod("treatment.Datum");
const std::string latestFirst = "treatment.Datum DESC";

const std::string ofHerd = treatedAnimals("movement.Tierkategorie") + " WHERE " + givenInPeriod;
// Fits only statements that select movement.Tierkategorie itself, because with DISTINCT the sort
// columns have to be among the selected ones.
const std::string byCategory = " ORDER BY movement.Tierkategorie, " + latestFirst;
const std::string ofEveryAnimal = ofHerd + byCategory;
const std::string ofCategories = ofHerd + " AND movement.Tierkategorie IN :categories" + byCategory;

// The subquery gives the same category for all movements of an animal, so DISTINCT leaves one row
// for each treatment. On the same day the higher Laufnummer decides. The text ends in AND and
// needs a condition after it.
const std::string ofTheAnimals =
    treatedAnimals(
        "(SELECT TOP 1 latest.Tierkategorie FROM vmTierBewegung AS latest WHERE latest.ID_vmTier = animal.TierID"
        " ORDER BY latest.Datum DESC, latest.Laufnummer DESC)") +
    " WHERE treatment.ID_vmTier IN :animals AND ";
const std::string ofChosenAnimals = ofTheAnimals + givenInPeriod + " ORDER BY " + latestFirst;
// Nz turns a missing date into 0, a day in 1899, so that an undated treatment counts as given
// before the end of the period. One without a release date drops out, as a comparison with Null
// does not hold.
const std::string withMilkHeldBack = ofTheAnimals + upToDay("Nz(treatment.Datum, 0)") +
                                     " AND treatment.Freigabedatum > :from ORDER BY " + latestFirst;

// The category is that of the group's own record; movements play no part, unlike with single
// animals.
const std::string ofGroups =
    "SELECT herd.Tierkategorie, herd.TierGruppenText, treatment.* FROM vmTierGruppe AS herd"
    " INNER JOIN vmTierBehandlung AS treatment ON treatment.TierGruppeNr = herd.TierGruppeNr WHERE " +
    givenInPeriod + " AND " + Journal::isRecordedInGroups("herd.Tierkategorie") +
    " AND herd.Tierkategorie IN :categories ORDER BY herd.Tierkategorie, treatment.Datum DESC";

/// Puts treatments into words. Each text is read once.
class Describer {
 public:
  // Made anew for each list, so the remembered texts last as long as that list is being built.
  explicit Describer(const Farm& farm) : farm_(farm), texts_(farm) {}

  std::string earTag(const Recordset& animal) { return texts_.earTag(animal); }

  /// Begins a row with what animals and groups have in common.
  void addRow(Recordset& result, const Recordset& treatment) {
    const Date first = treatment.date("Datum");
    // The first day counts as a day of treatment: 3 days from 1 May end on 3 May. A duration of 0
    // or less is taken as one day.
    const Date last = plusDays(first, std::max(treatment.whole("Behandlungsdauer"), 1) - 1);
    // The new row stays the current one after the return, and the caller writes its own columns
    // into it.
    result.AddNew();
    result["TierkategorieNr"] = treatment["Tierkategorie"];
    result["TierkategorieName"] = texts_.category(treatment.whole("Tierkategorie"));
    result["BehandlungsgrundDiagnose"] = reasonAndDiagnosis(treatment);
    result["Organ"] = organ(treatment.whole("BehandlungsgrundID"));
    result["Bemerkungen"] = left(treatment.text("Bemerkungen"), longestRemark);
    result["Medikament"] = medicine(treatment.text("ProduktBetriebID"));
    result["ArztName"] = veterinarian(treatment.text("BehandlungDurch"));
    // Undated treatments do occur, through milkWithdrawals. Their dates stay empty instead of
    // showing days reckoned from an empty date.
    if (treatment.has("Datum")) {
      result["Behandlungsdatum"] = first;
      result["BehandlungsEnddatum"] = last;
      result["BehandlungsAnfangEnddatum"] = format(first, "dd/mm/yy") + " - " + format(last, "dd/mm/yy");
    }
    result["Menge"] = treatment["Menge"];
    result["BehandlungsEinheit"] = texts_.unit(treatment.whole("Einheit"));
    result["Anwendungsart"] = texts_.text(Codefamilie::Anwendungsarten, treatment.whole("Anwendungsart"));
    result["MultiDataID"] = treatment["MultiDataID"];
    result["Anzahlbehandlungen"] = treatment.whole("Anzahlbehandlungen");
    result["AnzahlTiere"] = treatment.whole("AnzahlTiere");
    // In the source the plain names belong to milk and those ending in 2 to meat, for the periods
    // and the release dates alike.
    result["SperrfristMilch"] = treatment["Sperrfrist"];
    result["SperrfristFleisch"] = treatment["Sperrfrist2"];
    result["FreigabeDatumMilch"] = treatment["Freigabedatum"];
    result["FreigabeDatumFleisch"] = treatment["Freigabedatum2"];
  }

 private:
  std::string reasonAndDiagnosis(const Recordset& treatment) {
    const std::string& diagnosis = texts_.text(Codefamilie::Diagnosen, treatment.whole("Diagnose"));
    const std::int32_t reason = treatment.whole("BehandlungsgrundID");
    // Without a reason the kind of treatment is left out too, and the text begins with the slash:
    // "/ diagnosis" instead of "kind / reason / diagnosis".
    if (reason <= 0) return "/ " + diagnosis;
    return texts_.text(Codefamilie::Behandlungsarten, treatment.whole("Art")) + " / " +
           texts_.text(Codefamilie::Behandlungsgruende, reason) + " / " + diagnosis;
  }

  /// What the diagnosis with the number of the reason refers to.
  std::int32_t organ(std::int32_t reason) const { return texts_.reference(Codefamilie::Diagnosen, reason); }

  const std::string& medicine(const std::string& product) {
    return medicines_.get(product, [&] {
      clsvmProduktBezeichnung names(farm_);
      // Chooses the table in which GetBezeichnung then looks up the product.
      names.ProduktTabelle(TBL_BETRIEB);
      return names.GetBezeichnung(product);
    });
  }

  const std::string& veterinarian(const std::string& number) {
    return veterinarians_.get(number, [&] {
      clsvmAdressen address(farm_);
      // Selects the address whose two names are read next.
      address.GUID(number);
      return address.Name1() + " " + address.Name2();
    });
  }

  // A copy, so that the later lookups do not depend on how long the caller's Farm lives.
  Farm farm_;
  AnimalTexts texts_;

  // Keyed by the product or the veterinarian as the treatment records them, so a number that
  // recurs is looked up once.
  Memo<std::string, std::string> medicines_, veterinarians_;
};

}  // namespace

Recordset clsTRBehandlungen::CloneRSEinzeltiere() const {
  // Chosen categories take precedence, and chosen animals are then ignored. With neither, the
  // whole herd is listed.
  return ofAnimals(!categories().empty() ? ofCategories
                   : !animals_.empty()   ? ofChosenAnimals
                                         : ofEveryAnimal);
}

Recordset clsTRBehandlungen::milkWithdrawals() const {
  // Chosen categories have no effect here, as the statement filters by animals alone.
  return ofAnimals(withMilkHeldBack);
}

Recordset clsTRBehandlungen::ofAnimals(std::string_view statement) const {
  return collectRows(animalColumns, [&](Recordset& result) {
    Describer describer(farmOnLastDay());
    // One set of values serves all the statements, though none uses all four: ofEveryAnimal names
    // neither list, and ofCategories does not name the animals.
    for (const Recordset& treatment : rows(statement, {{"from", firstDay()},
                                                       {"to", lastDay()},
                                                       {"categories", listOf(itemsOf(categories()))},
                                                       {"animals", listOf(animals_)}})) {
      describer.addRow(result, treatment);
      // From here on the row that addRow began is completed, so these lines have to follow it.
      result["EinzeltierTierGruppenCode"] = Erfassung::Einzeltier;
      result["TierID"] = treatment["TierID"];
      result["TiernummerLand"] = describer.earTag(treatment);
      result["Tiername"] = treatment["Tiername"];
    }
  });
}

Recordset clsTRBehandlungen::CloneRSTiergruppen() const {
  return collectRows(groupColumns, [&](Recordset& result) {
    Describer describer(farmOnLastDay());
    // A choice of animals does not narrow this list, since the statement filters by period and
    // category.
    for (const Recordset& treatment : selected(ofGroups)) {
      describer.addRow(result, treatment);
      result["EinzeltierTierGruppenCode"] = Erfassung::Tiergruppe;
      result["Tiergruppe"] = treatment["TierGruppenText"];
    }
  });
}

}  // namespace vmreport
