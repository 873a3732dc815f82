#include "animals/dialogs/frmTierkarte.h"

#include "animals/breeding/clsTRTierkarte.h"
#include "animals/records/Journal.h"
#include "refdata/CodeConditions.h"

namespace vmreport {

namespace {

/// Cards are kept in the categories that breed and that the farm's register records animal by animal.
const std::string withCards =
    " FROM vmTierkategorie AS category WHERE category.GeburtenMöglich <> 0 AND category.TierKategorie IN"
    " (SELECT kept.Tierkategorie FROM vmTierkategorieRegister AS kept"
    " WHERE kept.Einzeltiererfassung <> 0 AND kept.Registercode <> 0)";

// A category that the code table lacks in the year is listed all the same when it ever had animals.
const std::string categories = "SELECT category.TierKategorie, " +
                               nameOfCode(Codefamilie::Tierkategorien, "category.TierKategorie") +
                               " AS Bezeichnung" + withCards + " AND (" +
                               isCodeOf(Codefamilie::Tierkategorien, "category.TierKategorie") +
                               " OR EXISTS (SELECT movement.Datum FROM vmTierBewegung AS movement"
                               " WHERE movement.Tierkategorie = category.TierKategorie))";

const std::string movementsOtherThanExits =
    "SELECT animal.TierID, animal.Tiername, animal.TierNr, movement.Tierkategorie FROM vmTier AS animal"
    " INNER JOIN vmTierBewegung AS movement ON movement.ID_vmTier = animal.TierID"
    " WHERE movement.Tierkategorie IN (SELECT category.TierKategorie" +
    withCards +
    ") AND (movement.AnzEingänge > 0 OR (Nz(movement.AnzEingänge, 0) = 0 AND Nz(movement.AnzAusgänge, 0) = 0))"
    " ORDER BY animal.Tiername, animal.TierID, " +
    Journal::latestFirst();

// The keys differ in their first character, since an animal's id can be the number of a category.
std::string categoryKey(const Recordset& row) {
  return 'a' + row.text("Tierkategorie");
}
std::string animalKey(const Recordset& row) {
  return '\\' + row.text("TierID");
}

}  // namespace

void frmTierkarte::fill() {
  FillTvwTiere(DTPicker1.Value());
  ticks.optAlle.Value(true);
  optAlleJahre.Value(true);
}

void frmTierkarte::FillTvwTiere(Date day) {
  const Farm farm = openFarm(toInteger(yearOf(day)));
  Recordset byName = farm.rows(categories);
  byName.Sort("Bezeichnung");
  for (Recordset& category : byName) TvwTiere.Add(categoryKey(category), category.text("Bezeichnung"));
  for (Recordset& movement : farm.rows(movementsOtherThanExits)) {
    if (TvwTiere.contains(animalKey(movement))) continue;  // it stands under its latest category
    TvwTiere.AddChild(categoryKey(movement), animalKey(movement),
                      movement.text("Tiername") + "  " + movement.text("TierNr"));
  }
}

bool frmTierkarte::accept() {
  mdStichDatum = DTPicker1.Value();
  for (const TreeView::Node& node : TvwTiere.nodes()) {
    if (node.Checked && node.children.empty())
      msSelectedTierCodes = AppendQuotedToList(std::move(msSelectedTierCodes), node.key.substr(1), ",");
  }
  mlAnzahlJahreBelegungBehandlung = opt2Jahre.Value() ? clsTRTierkarte::ZweiJahre : clsTRTierkarte::AlleJahre;
  return true;
}

}  // namespace vmreport
