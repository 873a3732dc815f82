#include "animals/stock/clsTRTiergruppen.h"

#include <map>

#include "animals/records/AnimalTexts.h"
#include "animals/records/Journal.h"
#include "frame/clsResource.h"
#include "platform/Memo.h"
#include "refdata/CodeConditions.h"

namespace vmreport {

namespace {

const Columns listColumns = {
    {"Tierkategorie", Kind::Text, 100},
    {"Tiergruppe", Kind::Text, 100},
    {"Geschlecht", Kind::Text, 50},
    {"BeschreibungAnwesendeTiere", Kind::Text, 100},
    {"BeschreibungAbwesendeTiere", Kind::Text, 100},
    {"EingangAusgangArt", Kind::Text, 50},
    {"Ausgangsgrund", Kind::Text, 50},
    {"SaldoAnwesende", Kind::Long},
    {"SaldoAbwesende", Kind::Long},
    {"Eigentumsverhältnis", Kind::Long},
    {"AnzahlEingaenge", Kind::Long},
    {"AnzahlAusgaenge", Kind::Long},
    {"Gewicht", Kind::Long},
    {"Preis", Kind::Long},
    {"LSSGCode", Kind::Long},
    {"Saldo", Kind::Long},
    {"SaldozeileAnzeigen", Kind::Long},
    {"BewegungszeileAnzeigen", Kind::Long},
    {"Bewegungsdatum", Kind::Date},
};

/// Once for each category that a group has had.
const std::string listedGroups =
    "SELECT TierGruppeNr FROM vmTierBewegung WHERE " + upToDay("Datum") +
    " AND Tierkategorie IN :categories AND " + Journal::isRecordedInGroups("Tierkategorie") +
    " AND NOT (Nz(AnzAusgänge, 0) > 0 AND EingangAusgangArt IN (" +
    literal(Ausgangsart::Soemmerung, Ausgangsart::Pension) +
    ")) GROUP BY Tierkategorie, TierGruppeNr"
    " HAVING SUM(Nz(AnzEingänge, 0) - Nz(AnzAusgänge, 0)) > 0 OR MAX(Datum) >= :from"
    " ORDER BY Tierkategorie, TierGruppeNr";

const std::string ofGroup =
    "SELECT " + Movement::columns() + " FROM vmTierBewegung AS movement WHERE TierGruppeNr = :group AND ";
const std::string movementsBefore = ofGroup + "Datum < :from";
const std::string movementsInPeriod = ofGroup + inPeriod("Datum") + " ORDER BY Datum, Laufnummer";

const std::string potOfKind =
    "SELECT Wert FROM vmEigenschaft AS code WHERE Typ = :family AND Elementcode = :kind AND " +
    validInYear("code") + " ORDER BY " + ownLanguageFirst();

struct Balance {
  std::int32_t present = 0;
  std::int32_t away = 0;  ///< on the alp or boarded elsewhere
};

}  // namespace

class clsTRTiergruppen::Writer {
 public:
  Writer(const clsTRTiergruppen& list, Recordset& result) : list_(list), result_(result) {}

  void addGroup(const Value& number, bool withMovements) {
    group_ =
        Record(list_.rows("SELECT TierGruppenText, Geschlecht FROM vmTierGruppe WHERE TierGruppeNr = :group",
                          {{"group", number}}));
    if (!group_.exists()) return;
    const std::vector<Parameter> asked = {
        {"group", number}, {"from", list_.firstDay()}, {"to", list_.lastDay()}};
    for (const auto& [whose, balance] : balances(list_.rows(movementsBefore, asked)))
      addBalance(whose.first, whose.second, balance);
    if (!withMovements) return;
    for (const Recordset& movement : list_.rows(movementsInPeriod, asked)) addMovement(movement);
  }

 private:
  /// By category and owner. A movement of an unknown kind counts nowhere; a kind without a pot is not the
  /// farm's own.
  std::map<std::pair<std::int32_t, Owner>, Balance> balances(Recordset movements) {
    std::map<std::pair<std::int32_t, Owner>, Balance> sums;
    for (const Recordset& row : movements) {
      const Movement movement = Movement::of(row);
      const std::optional<Pot> pot = potOf(movement);
      if (!pot) continue;
      Balance& sum = sums[{movement.category, pot == Pot::Foreign ? Owner::Foreign : Owner::Own}];
      sum.present += movement.entries - movement.exits;
      if (isAway(*pot)) sum.away += movement.exits - movement.entries;
    }
    return sums;
  }

  std::optional<Pot> potOf(const Movement& movement) {
    const Codefamilie family = movement.isEntry() ? Codefamilie::Eingangsarten : Codefamilie::Ausgangsarten;
    return pots_.get({family, movement.kind}, [&]() -> std::optional<Pot> {
      const Record code(
          list_.farmOnFirstDay().rows(potOfKind, {{"family", family}, {"kind", movement.kind}}));
      if (!code.exists()) return std::nullopt;
      return code.has("Wert") ? code.code<Pot>("Wert") : Pot::Foreign;
    });
  }

  void begin(std::int32_t category, bool isBalance) {
    result_.AddNew();
    result_["Tierkategorie"] = texts_.category(category);
    result_["Tiergruppe"] = group_.text("TierGruppenText");
    result_["Geschlecht"] = texts_.sex(valueOr<std::int32_t>(group_["Geschlecht"], Tiergeschlecht::Gemischt));
    result_["SaldozeileAnzeigen"] = isBalance;
    result_["BewegungszeileAnzeigen"] = !isBalance;
  }

  void addBalance(std::int32_t category, Owner owner, Balance balance) {
    const std::string whose = texts_.text(Codefamilie::Eigentumsverhaeltnisse, toLong(owner));
    const std::int32_t away = std::abs(balance.away);
    begin(category, true);
    result_["BeschreibungAnwesendeTiere"] = whose + " " + presentWord_;
    result_["BeschreibungAbwesendeTiere"] =
        away == 0 ? "" : "+ " + std::to_string(away) + " " + whose + " " + awayWord_;
    result_["SaldoAnwesende"] = balance.present;
    result_["SaldoAbwesende"] = away;
    result_["Eigentumsverhältnis"] = owner;
  }

  void addMovement(const Recordset& row) {
    const Movement movement = Movement::of(row);
    begin(movement.category, false);
    for (const char* column : {"BeschreibungAnwesendeTiere", "BeschreibungAbwesendeTiere"})
      result_[column] = "";
    for (const char* column : {"SaldoAnwesende", "SaldoAbwesende", "Eigentumsverhältnis"})
      result_[column] = 0;
    result_["EingangAusgangArt"] = texts_.kind(movement);
    result_["Ausgangsgrund"] = texts_.reason(movement);
    result_["AnzahlEingaenge"] = movement.entries;
    result_["AnzahlAusgaenge"] = movement.exits;
    result_["Gewicht"] = movement.weight;
    result_["Preis"] = movement.value;
    result_["LSSGCode"] = row.whole("LG-SG-Code");
    result_["Saldo"] = movement.balance;
    result_["Bewegungsdatum"] = movement.date;
  }

  const clsTRTiergruppen& list_;
  Recordset& result_;
  AnimalTexts texts_{list_.farm()};
  const std::string presentWord_ = gResource->GetText("115.27"), awayWord_ = gResource->GetText("115.28");
  Memo<std::pair<Codefamilie, std::int32_t>, std::optional<Pot>> pots_;  // by kind
  Record group_;                                                         // the one being written
};

std::optional<Recordset> clsTRTiergruppen::list(bool withMovements) const {
  return trap([&] {
    Recordset result(listColumns);
    Writer writer(*this, result);
    for (const Recordset& group : selected(listedGroups))
      writer.addGroup(group["TierGruppeNr"], withMovements);
    result.Update();
    return std::optional(result.Clone());
  });
}

}  // namespace vmreport
