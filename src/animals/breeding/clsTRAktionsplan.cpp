/*
 * Builds the rows of an action plan for female animals from their recorded events and treatments.
 * CloneRSAktionsplan walks the movements and hands the first one of each animal to
 * PlanWriter::add, which reads her state, lets dueDates derive the actions and writes a row for
 * each action and each milk withdrawal. An animal with neither gets a note if something is
 * overdue, else no row. The writer keeps the current animal in its members, so readState must run
 * before dueDates, and describe before addRow.
 */
#include "animals/breeding/clsTRAktionsplan.h"

#include <algorithm>

#include "animals/breeding/DueDates.h"
#include "animals/health/clsTRBehandlungen.h"
#include "animals/records/AnimalTexts.h"
#include "animals/records/Days.h"
#include "animals/records/Journal.h"
#include "animals/records/clsvmMilchkontrolle.h"
#include "animals/records/clsvmTier.h"
#include "animals/records/clsvmTierBelegungGeburt.h"
#include "frame/clsResource.h"
#include "platform/Memo.h"

namespace vmreport {

namespace {

constexpr const char *textNotPregnant = "105.38", *textPregnant = "105.39";
constexpr const char *textServiceOverdue = "105.43", *textHeatOverdue = "105.44";
constexpr const char *textLiveBirth = "105.45", *textAbortion = "105.46", *textStillbirth = "105.47";

// dateColumns, describe and the row writers address these columns by name, so a spelling changed
// here must change there too, odd ones included.
const Columns columns = {{"TierID", Kind::Text, 50},
                         {"TierkategorieName", Kind::Text, 50},
                         {"Tiergruppe", Kind::Text, 50},
                         {"LandTiernummer", Kind::Text, 50},
                         {"Tiername", Kind::Text, 50},
                         {"Behandlungsgrund", Kind::Text, 100},
                         {"Arzneimittel", Kind::Text, 50},
                         {"VaterTiernummer", Kind::Text, 50},
                         {"VaterTiername", Kind::Text, 50},
                         {"Trächtigkeit", Kind::Text, 5},
                         {"GeburtAbort", Kind::Text, 5},
                         {"Bemerkung", Kind::Text, 50},
                         {"Tierkategorie", Kind::Long},
                         {"LaktationsNr", Kind::Long},
                         {"Alter", Kind::Long},
                         {"ZellzahlAktuell", Kind::Long},
                         {"ZellzahlMax", Kind::Long},
                         {"AktionsTyp", Kind::Long},
                         {"GeburtsDatum", Kind::Date},
                         {"BrunstDatum", Kind::Date},
                         {"Belegungdatum", Kind::Date},
                         {"Behandlungsdatum", Kind::Date},
                         {"TrächtigkeitsUntersuchungsDatum", Kind::Date},
                         {"FruehestesBelegsdatum", Kind::Date},
                         {"BelegungAb", Kind::Date},
                         {"NaechsteGeburtMöglichAm", Kind::Date},
                         {"VoraussichtlicheGeburtAm", Kind::Date},
                         {"StartphasenfuetterungAb", Kind::Date},
                         {"StartphasenfuetterungBis", Kind::Date},
                         {"BesamungAb", Kind::Date},
                         {"BrunstMöglichAm", Kind::Date},
                         {"TrächtigkeitsUntersuchnungsAb", Kind::Date},
                         {"TrockenstellenAb", Kind::Date},
                         {"AnfuetterungAb", Kind::Date},
                         {"Waegungsdatum", Kind::Date},
                         {"FreigabedatumMilch", Kind::Date},
                         {"FreigabedatumFleisch", Kind::Date},
                         {"Milch", Kind::Double}};

// A female whose birth date is missing is not known to be too young.
const std::string movementsOfFemales =
    "SELECT animal.TierID, animal.Tiername, animal.LandCode, animal.TierNr, animal.Geburtsdatum,"
    " movement.Tierkategorie, movement.TierGruppeNr FROM (vmTier AS animal"
    " INNER JOIN vmTierBewegung AS movement ON movement.ID_vmTier = animal.TierID)"
    " INNER JOIN vmTierkategorie AS category ON category.TierKategorie = movement.Tierkategorie"
    " WHERE movement.Tierkategorie IN :categories AND animal.Geschlecht = " +
    literal(Tiergeschlecht::Weiblich) +
    " AND (animal.Geburtsdatum IS NULL"
    " OR DateDiff('m', animal.Geburtsdatum, :to) > Nz(category.MindestdeckalterW, 0))"
    " ORDER BY animal.TierID, " +
    Journal::latestFirst();

// Defined before latestEvent and sireOfService, which paste it into their SQL while they are being
// initialised.
const std::string isService = clsvmTierBelegungGeburt::isService("BelegungGeburtCode");

// On one day a service is the latest event: it follows a heat, or a check that found her empty. Else it is
// that with the higher code. A check without a result tells nothing.
const std::string latestEvent =
    "SELECT TOP 1 BelegungGeburtCode, Anz_Lebend, Anz_Tot FROM vmTierBelegungGeburt"
    " WHERE ID_Mutter = :dam AND (Nz(BelegungGeburtCode, 0) <> :ignored OR Datum >= :dayAfter)"
    " AND (Nz(BelegungGeburtCode, 0) <> " +
    literal(Ereignis::Traechtigkeitsuntersuchung) +
    " OR Nz(Ergebnis, 0) > 0)"
    " ORDER BY Datum DESC, IIf(" +
    isService + ", 0, 1), BelegungGeburtCode DESC";

// The date is compared with =, so the parameter must be the exact date of the service as stored,
// time included. With several sires on that date the highest id wins, which keeps the choice the
// same from run to run.
const std::string sireOfService =
    "SELECT ID_Vater FROM vmTierBelegungGeburt WHERE ID_Mutter = :dam AND Datum = :service AND " + isService +
    " ORDER BY ID_Vater DESC";

/// Writes the rows of one female after the other.
class PlanWriter {
 public:
  // The farm is copied but the result is held by reference, so the recordset must outlive the
  // writer.
  PlanWriter(const Farm& farm, Date first, Date last, Recordset& result)
      : farm_(farm),
        animals_(farm),
        events_(farm),
        texts_(farm),
        first_(first),
        last_(last),
        dayAfter_(daysAfter(last, 1)),
        result_(result) {}

  void add(const Recordset& animal) {
    id_ = animal.text("TierID");
    // Leaves before the event lookups, so an archived animal costs no more than this test.
    if (animals_.IstArchiviert(id_)) return;
    readState(animal);
    const std::int32_t category = animal.whole("Tierkategorie");
    // Animals of one category share their intervals, which are therefore read once per category
    // and kept for the whole run.
    const BreedingIntervals& intervals =
        intervals_.get(category, [&] { return BreedingIntervals::of(clsvmTierkategorie(farm_), category); });
    const DueDates due = dueDates(state_, intervals, first_, last_);
    Recordset treatments = milkWithdrawals();
    // Fixed before the loop below walks the treatments, because the note after it still has to
    // know whether there were any.
    const bool isIdle = due.actions.empty() && treatments.Eof();
    if (isIdle && due.overdue == Overdue::Nothing) return;

    // Fills common_, which addRow copies into each row; without it the rows would carry the values
    // of the previous animal.
    describe(animal);
    for (const Action& action : due.actions) addRow(action);
    for (const Recordset& treatment : treatments) addTreatment(treatment);
    if (isIdle) {
      // dateColumns has no columns for a Hinweis, so this row gets no dates. It stays the current
      // row, and the next line adds the remark to it.
      addRow({Action::Hinweis});
      result_["Bemerkung"] = text(due.overdue == Overdue::Heat ? textHeatOverdue : textServiceOverdue);
    }
  }

 private:
  void readState(const Recordset& animal) {
    // Read first because it bounds the searches for heat and service: what came before her latest
    // birth or abortion belongs to an earlier cycle.
    const Date birth = events_.LetzteGeburtAbort(id_, last_);
    const Date service = events_.LetzteBelegung(id_, birth, last_);
    const Date checked = events_.LetzteTraechtigkeitsuntersuchung(id_, dayAfter_);
    // A check on or before the day of that birth or abortion is dropped, leaving an empty day and
    // finding 0. With a calving on 3 March and a check on 1 March, check_ stays empty.
    check_ = checked > birth ? Check{checked, events_.Traechtigkeit(id_, dayAfter_)} : Check();
    // A cow that was not served since is empty anyway: what happened before the check decides.
    const bool checkTells = service != Date() || check_.finding == Ereignis::Traechtig;
    // Ignoring code 0 drops just events without a code; ignoring the code of a check passes over
    // the checks up to the last day. A cow that calved in January, was never served and was found
    // empty in March thus has the calving as her latest event. The query sets no upper limit on
    // the date, so events after the period count as well.
    const Record event(
        farm_.rows(latestEvent, {{"dam", key(id_)},
                                 {"ignored", checkTells ? 0 : Ereignis::Traechtigkeitsuntersuchung},
                                 {"dayAfter", dayAfter_}}));
    // The finding counts only if the check came after the latest service: served on 10 May and
    // checked on 2 May gives 0, and so does a check at the very same time. Live young must
    // outnumber the dead, so one of each makes mostYoungLive false. Designated initialisers have
    // to follow the order in which BreedingState declares its fields.
    state_ = {.born = animal.date("Geburtsdatum"),
              .lactations = animals_.AnzahlLaktationen(id_, last_),
              .birth = birth,
              .heat = events_.LetzteBrunst(id_, birth, last_),
              .service = service,
              .checkResult = check_.day > service ? check_.finding : 0,
              .latestEvent = event.whole("BelegungGeburtCode"),
              .mostYoungLive = event.whole("Anz_Lebend") > event.whole("Anz_Tot"),
              .latestBesidesDryingOff = events_.latestBesidesDryingOff(id_)};
  }

  Recordset milkWithdrawals() const {
    clsTRBehandlungen journal(farm_);
    journal.BeginDatum(first_);
    journal.EndDatum(last_);
    journal.TierID(id_);
    return journal.milkWithdrawals();
  }

  /// What each row of the animal repeats.
  void describe(const Recordset& animal) {
    // The assignment discards the values of the previous animal before more are appended below.
    // GeburtsDatum takes the day of her latest birth or abortion, not her own date of birth, which
    // is used for the age alone.
    common_ = {{"TierID", id_},
               {"Tiergruppe", texts_.group(animal.whole("TierGruppeNr"))},
               {"Tierkategorie", animal["Tierkategorie"]},
               {"TierkategorieName", texts_.category(animal.whole("Tierkategorie"))},
               {"LandTiernummer", texts_.earTag(animal)},
               {"Tiername", animal["Tiername"]},
               {"LaktationsNr", state_.lactations},
               {"GeburtsDatum", state_.birth},
               {"GeburtAbort", outcomeOfLatestBirth()}};
    // With no heat on record the date is zero and never exceeds the birth, so the column is left
    // unset. The same holds for the service.
    if (state_.heat > state_.birth) common_.emplace_back("BrunstDatum", state_.heat);
    if (state_.service > state_.birth) common_.emplace_back("Belegungdatum", state_.service);
    if (check_.day != Date()) {
      common_.emplace_back("TrächtigkeitsUntersuchungsDatum", check_.day);
      // A check without a finding still shows its date, but no verdict.
      if (check_.finding != 0)
        common_.emplace_back("Trächtigkeit",
                             text(check_.finding == Ereignis::Traechtig ? textPregnant : textNotPregnant));
    }
  }

  /// The latest decides. On the same day a live birth goes before an abortion, and that before a stillbirth.
  Value outcomeOfLatestBirth() {
    // The time of day is cut off so that events of one day tie and the order of precedence
    // applies. A live birth at 6:00 and a stillbirth at 9:00 are then equal, and the live birth is
    // reported.
    const Date live = wholeDay(events_.LetzteLebendeGeburt(id_, dayAfter_));
    const Date abortion = wholeDay(events_.LetztenAbort(id_, dayAfter_));
    const Date latest = std::max({live, abortion, wholeDay(events_.LetzteTotGeburt(id_, dayAfter_))});
    // With no event at all the three dates are equal, and without this exit the row would claim a
    // live birth.
    if (latest == Date()) return Null;
    return text(latest == live ? textLiveBirth : latest == abortion ? textAbortion : textStillbirth);
  }

  // Leaves the new row current, so callers such as addTreatment can fill further columns until the
  // next AddNew.
  void addRow(const Action& action) {
    result_.AddNew();
    for (const auto& [column, value] : common_) result_[column] = value;
    result_["AktionsTyp"] = action.type;
    const auto [first, second] = clsTRAktionsplan::dateColumns(action.type);
    if (first) result_[first] = dateOrNull(action.first);
    if (second) result_[second] = dateOrNull(action.second);

    const bool showsAge = action.type == Action::Erstbelegung || action.type == Action::Hinweis ||
                          action.type == Action::Behandlung;
    // The age is that on the last day of the period, not today. Without a date of birth it is left
    // out, since months would otherwise be counted from day 0.
    if (showsAge && state_.born != Date()) result_["Alter"] = monthsBetween(state_.born, last_);
    if (action.type == Action::Trockenstellen) writeMilk();
    if (action.type == Action::Geburt) writeSire();
  }

  void writeMilk() {
    const clsvmMilchkontrolle weighings(farm_);
    const double milk = weighings.LetzteMilchmengeVorOderGleichStichdatum(id_, last_);
    // Without a positive amount of milk the date and the cell counts are left out too.
    if (milk <= 0) return;
    result_["Milch"] = milk;
    result_["Waegungsdatum"] = weighings.LetztesWaegungsDatumVorOderGleichStichdatum(id_, last_);
    result_["ZellzahlAktuell"] = weighings.LetzteZellzahlVorOderGleichStichdatum(id_, last_);
    // The maximum starts from LetzteGeburt rather than state_.birth, because the latter may be the
    // date of an abortion.
    result_["ZellzahlMax"] = weighings.MaxZellzahlNachStichdatum(id_, events_.LetzteGeburt(id_, last_));
  }

  /// His number has its country only while the service is her latest event.
  void writeSire() {
    const std::string sire =
        StrNZ(farm_.firstValue(sireOfService, {{"dam", key(id_)}, {"service", state_.service}}));
    // Once a later check with a result is on record, that check is the latest event, and the
    // number appears without its country.
    result_["VaterTiernummer"] =
        Ereignis::isService(state_.latestEvent) ? animals_.LandcodeTierNr(sire) : animals_.PureTierNr(sire);
    result_["VaterTiername"] = animals_.TierName(sire);
  }

  // The two release dates travel as the first and second date of an action, and dateColumns sends
  // them to the milk and meat columns. The rest is written to the same row afterwards.
  void addTreatment(const Recordset& treatment) {
    addRow(
        {Action::Behandlung, treatment.date("FreigabeDatumMilch"), treatment.date("FreigabeDatumFleisch")});
    result_["Behandlungsdatum"] = treatment["Behandlungsdatum"];
    result_["Behandlungsgrund"] = treatment["BehandlungsgrundDiagnose"];
    result_["Arzneimittel"] = treatment["Medikament"];
  }

  const std::string& text(const char* key) {
    return resourceTexts_.get(key, [&] { return gResource->GetText(key); });
  }

  const Farm farm_;
  const clsvmTier animals_;
  const clsvmTierBelegungGeburt events_;
  AnimalTexts texts_;
  // The keys are views that own no characters, so text() may be given only strings that outlive
  // the writer, such as the constants above.
  Memo<std::string_view, std::string> resourceTexts_;
  Memo<std::int32_t, BreedingIntervals> intervals_;
  const Date first_, last_, dayAfter_;  // the latter for what is looked up before a day
  Recordset& result_;

  // Of the current animal
  std::string id_;
  BreedingState state_;
  // A zero day stands for no check, and finding 0 for a check without a result.
  struct Check {
    Date day;
    std::int32_t finding = 0;
  } check_;  // the latest since her latest birth or abortion
  std::vector<std::pair<const char*, Value>> common_;
};

}  // namespace

std::pair<const char*, const char*> clsTRAktionsplan::dateColumns(std::int32_t type) {
  switch (type) {
    case Action::FruehesteBelegung:
      return {"FruehestesBelegsdatum", nullptr};
    case Action::Belegung:
      return {"BelegungAb", nullptr};
    case Action::Brunstkontrolle:
      return {"NaechsteGeburtMöglichAm", "BrunstMöglichAm"};
    case Action::Traechtigkeitsuntersuchung:
      return {"NaechsteGeburtMöglichAm", "TrächtigkeitsUntersuchnungsAb"};
    case Action::Trockenstellen:
      return {"VoraussichtlicheGeburtAm", "TrockenstellenAb"};
    case Action::Geburt:
      return {"VoraussichtlicheGeburtAm", nullptr};
    case Action::Anfuetterung:
      return {"VoraussichtlicheGeburtAm", "AnfuetterungAb"};
    case Action::Startphase:
      return {"StartphasenfuetterungAb", "StartphasenfuetterungBis"};
    case Action::Behandlung:
      return {"FreigabedatumMilch", "FreigabedatumFleisch"};
    // Both pointers become null, so addRow writes no date. A new type of action ends up here until
    // it gets a case of its own.
    default:
      return {};
  }
}

Recordset clsTRAktionsplan::CloneRSAktionsplan() const {
  return collectRows(columns, [&](Recordset& result) {
    // One writer serves all animals, so its cached texts and intervals carry over from one to the
    // next.
    PlanWriter writer(farmOnLastDay(), firstDay(), lastDay(), result);
    std::string previous;
    for (const Recordset& movement : selected(movementsOfFemales)) {
      // An animal stands in the category and group of its latest movement.
      if (movement.text("TierID") != previous) writer.add(movement);
      // Comparing with the previous id alone works because the query sorts by animal and then by
      // latest movement. For the rows A new, A old, B, add runs for A new and for B.
      previous = movement.text("TierID");
    }
  });
}

}  // namespace vmreport
