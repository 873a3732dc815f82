/*
 * Lists the births of a period in two ways: for single animals, seen from a parent, and for
 * animals kept in groups, by entry. The first joins each birth to its parent and, where there are
 * any, to the entries and the registered young that came from it; Writer then joins the row to the
 * parent's latest movement and turns codes into texts. A parent without a movement gets no row.
 * The second reads the group movements directly and knows no parents.
 */
#include "animals/breeding/clsTRGeburten.h"

#include <algorithm>

#include "animals/records/AnimalTexts.h"
#include "animals/records/Journal.h"

namespace vmreport {

namespace {

const Columns animalColumns = {
    {"ElternTierID", Kind::Text, 50},
    {"ElternTierkategorieName", Kind::Text, 50},
    {"ElternTierNr", Kind::Text, 50},
    {"ElternTiername", Kind::Text, 50},
    {"ElternTiergruppe", Kind::Text, 50},
    {"BelegungGeburtMutterTierNr", Kind::Text, 50},
    {"BelegungGeburtMutterTiername", Kind::Text, 50},
    {"VaterTierID", Kind::Text, 50},
    {"VaterTierLandNrName", Kind::Text, 50},
    {"VaterTierLandNr", Kind::Text, 50},
    {"VaterTiername", Kind::Text, 50},
    {"GeburtsTiername", Kind::Text, 50},
    {"GeburtsTierkategorie", Kind::Text, 50},
    {"GeburtsTierNr", Kind::Text, 50},
    {"GeburtsTiergruppe", Kind::Text, 50},
    {"GeburtsTierGeschlecht", Kind::Text, 50},
    {"AnzahlLebende", Kind::Long},
    {"AnzahlAbgesetzt", Kind::Long},
    {"AnzahlGeburten", Kind::Long},
    {"ElternTierkategorie", Kind::Long},
    {"GeschlechtCode", Kind::Long},
    {"Geburtsdatum", Kind::Date},
};

const Columns groupColumns = {
    {"TiergruppenTierkategorie", Kind::Text, 50},
    {"Tiergruppe", Kind::Text, 50},
    {"TiergruppenNr", Kind::Text, 50},
    {"AnzahlGeburten", Kind::Long},
    {"Geburtsdatum", Kind::Date},
};

// The young's id keeps twins apart that have neither a number nor a name yet.
const std::string birthColumns =
    "SELECT DISTINCT parent.TierID, parent.TierNr, parent.Tiername, parent.Geschlecht, event.GeburtID,"
    " event.ID_Mutter, event.ID_Vater, event.Datum, event.Anz_Lebend, event.Anz_Abgesetzt,"
    " young.TierID AS JungtierID, young.TierNr AS JungtierNr, young.Tiername AS JungtierName,"
    " young.Geschlecht AS JungtierGeschlecht, entry.Tierkategorie AS JungtierKategorie,";
// On the card of a parent a litter stands once, whatever groups it was entered into.
const std::string byGroup = " entry.TierGruppeNr AS JungtierGruppe, entry.Anzahl AS JungtierAnzahl FROM ((";
// With NULL for group and number, DISTINCT folds the rows of a litter that differ only in these.
// Ten young entered as 6 and 4 into two groups of one category give one row here, and two with
// byGroup. Both texts open the brackets that withYoung closes.
const std::string groupsTogether = " NULL AS JungtierGruppe, NULL AS JungtierAnzahl FROM ((";
// The outer joins keep a birth that has no entry, and an entry that has no registered animal. The
// WHERE may therefore test only the event: a test on entry or young would drop these births. The
// sum makes one row of repeated entries into the same group.
const std::string withYoung =
    ") LEFT JOIN (SELECT ID_Geburt, ID_vmTier, Tierkategorie, TierGruppeNr, SUM(AnzEingänge) AS Anzahl"
    " FROM vmTierBewegung WHERE ID_Geburt IS NOT NULL"
    " GROUP BY ID_Geburt, ID_vmTier, Tierkategorie, TierGruppeNr) AS entry ON entry.ID_Geburt = event.GeburtID)"
    " LEFT JOIN vmTier AS young ON young.TierID = entry.ID_vmTier WHERE event.BelegungGeburtCode = " +
    literal(Ereignis::Geburt);

// The entries of one day stand in the order of their running number, although the days run
// backwards.
const std::string groupBirths =
    Journal::groupMovements() +
    " AND movement.Datum >= :from AND movement.AnzEingänge > 0 AND movement.EingangAusgangArt = " +
    literal(Eingangsart::Geburt) + " ORDER BY movement.Datum DESC, movement.Laufnummer";

/// The row of a registered young counts one at most, however large the litter; that of a group the young that
/// were entered there. Without either the row stands for the whole birth.
Value bornAlive(const Recordset& birth) {
  // Of a litter of 10, entries of 6 and 4 into two groups give rows of 6 and 4. Where the groups
  // are taken together there is no number, and the next line answers with the litter's own 10.
  if (!birth.has("JungtierID") && birth.whole("JungtierAnzahl") > 0) return birth["JungtierAnzahl"];
  // A birth without a recorded number of live young passes that gap on instead of turning it into
  // a number.
  if (!birth.has("JungtierID") || !birth.has("Anz_Lebend")) return birth["Anz_Lebend"];
  // Two live twins, both registered, give 1 on each of their rows and so 2 in all. A registered
  // young of a birth with none alive gives 0.
  return std::min(birth.whole("Anz_Lebend"), 1);
}

}  // namespace

// Keeps the text lookups and the lactation counter for the whole result. The farm it is given must
// already stand in the year whose texts are wanted.
class clsTRGeburten::Writer {
 public:
  Writer(Farm farm, Recordset& result) : farm_(std::move(farm)), result_(result) {}

  /// The parent stands where its movement put it.
  void add(const Recordset& birth, const Recordset& movement) {
    // The dam's entry is still read after the sire has been looked up, so parent() must return
    // references that a further lookup leaves valid.
    const AnimalTexts::Parent& dam = texts_.parent(birth.text("ID_Mutter"));
    const AnimalTexts::Parent& sire = texts_.parent(birth.text("ID_Vater"));
    // AnzahlGeburten is counted for the dam up to the date of this birth, even when the row
    // belongs to a sire.
    result_.Add({
        {"ElternTierID", birth["TierID"]},
        {"ElternTierkategorieName", texts_.category(movement.whole("Tierkategorie"))},
        {"ElternTierNr", birth["TierNr"]},
        {"ElternTiername", birth["Tiername"]},
        {"ElternTiergruppe", texts_.group(movement.whole("TierGruppeNr"))},
        {"BelegungGeburtMutterTierNr", dam.earTag},
        {"BelegungGeburtMutterTiername", dam.name},
        {"VaterTierID", birth["ID_Vater"]},
        {"VaterTierLandNrName", sire.both()},
        {"VaterTierLandNr", sire.earTag},
        {"VaterTiername", sire.name},
        {"GeburtsTiername", birth.text("JungtierName")},
        {"GeburtsTierkategorie", texts_.category(birth.whole("JungtierKategorie"))},
        {"GeburtsTierNr", birth.text("JungtierNr")},
        {"GeburtsTiergruppe", texts_.group(birth.whole("JungtierGruppe"))},
        {"GeburtsTierGeschlecht", texts_.sex(birth.whole("JungtierGeschlecht"))},
        {"AnzahlLebende", bornAlive(birth)},
        {"AnzahlAbgesetzt", birth["Anz_Abgesetzt"]},
        {"AnzahlGeburten", dams_.AnzahlLaktationen(birth.text("ID_Mutter"), birth.date("Datum"))},
        {"ElternTierkategorie", movement["Tierkategorie"]},
        {"GeschlechtCode", birth["Geschlecht"]},
        {"Geburtsdatum", birth["Datum"]},
    });
  }

 private:
  // Must stay ahead of texts_ and dams_, which are built from it.
  const Farm farm_;
  Recordset& result_;
  AnimalTexts texts_{farm_};
  const clsvmTier dams_{farm_};
};

Recordset clsTRGeburten::CloneRSEinzeltiere() const {
  return collectRows(animalColumns, [&](Recordset& result) {
    Writer writer(farmOnLastDay(), result);
    Memo<std::string, Recordset> movements;  // of the parents, the latest first
    // Named sires decide which parent a row belongs to, while named dams decide only the order,
    // which then keeps the births of each dam together.
    for (const Recordset& birth :
         selectedEvents(birthColumns + (isByCategory() ? byGroup : groupsTogether) +
                            eventsOf(namesSire() ? Parent::Sire : Parent::Dam) + withYoung,
                        namesDam() ? "event.ID_Mutter, event.Datum, young.TierNr"
                                   : "event.Datum, event.ID_Mutter, young.TierNr")) {
      const std::string parent = birth.text("TierID");
      // The movements of a parent are fetched at its first birth and shared by all later ones. The
      // record set stands on its first row, the latest movement, and must not be moved here.
      const Recordset& latest = movements.get(parent, [&] { return movementsOf(parent); });
      if (!latest.Eof()) writer.add(birth, latest);
    }
  });
}

Recordset clsTRGeburten::CloneRSTiergruppen() const {
  return collectRows(groupColumns, [&](Recordset& result) {
    AnimalTexts texts(farmOnLastDay());
    for (const Recordset& entry : selected(groupBirths)) {
      // AnzahlGeburten is here the number of young that an entry brought in, not of litters: nine
      // piglets entered at once give 9.
      result.Add({{"TiergruppenTierkategorie", texts.category(entry.whole("Tierkategorie"))},
                  {"Tiergruppe", entry["TierGruppenText"]},
                  {"TiergruppenNr", entry["TierGruppeNr"]},
                  {"AnzahlGeburten", entry["AnzEingänge"]},
                  {"Geburtsdatum", entry["Datum"]}});
    }
  });
}

}  // namespace vmreport
