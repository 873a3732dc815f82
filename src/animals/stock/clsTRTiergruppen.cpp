/*
 * Replays the movements of a group up to the start of the period to find how many animals it had
 * by category and owner, then lists these balances and, on request, the movements that follow. The
 * method list picks the groups and hands them one at a time to a Writer, which feeds a fresh Books
 * and adds rows to the common result. Books depends on the order of dates: a count replaces what
 * was booked before it, and a shortage is made good after the booking that caused it.
 */
#include "animals/stock/clsTRTiergruppen.h"

#include <algorithm>
#include <map>
#include <set>

#include "animals/records/AnimalTexts.h"
#include "animals/records/Days.h"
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

/// The groups whose latest category is chosen, or one in which they moved in the period; once for each of
/// these.
const std::string groupsOfCategories =
    "SELECT line.TierGruppeNr FROM vmTierBewegung AS line WHERE " + upToDay("line.Datum") +
    " AND line.Tierkategorie IN :categories AND " + Journal::isRecordedInGroups("line.Tierkategorie") +
    " GROUP BY line.Tierkategorie, line.TierGruppeNr HAVING MAX(line.Datum) >= :from OR line.Tierkategorie ="
    " (SELECT TOP 1 movement.Tierkategorie FROM vmTierBewegung AS movement"
    " WHERE movement.TierGruppeNr = line.TierGruppeNr AND " +
    upToDay("movement.Datum") + " AND " + Journal::isRecordedInGroups("movement.Tierkategorie") +
    " ORDER BY " + Journal::latestFirst() + ") ORDER BY line.Tierkategorie, line.TierGruppeNr";

// A fragment that ends in AND, so a condition has to follow. Both queries built on it sort by
// Datum and then Laufnummer, because the same movements booked in another order can give other
// balances.
const std::string ofGroup =
    "SELECT " + Movement::columns() + " FROM vmTierBewegung AS movement WHERE TierGruppeNr = :group AND ";
const std::string movementsBefore = ofGroup + "Datum < :from ORDER BY Datum, Laufnummer";
const std::string movementsInPeriod = ofGroup + inPeriod("Datum") + " ORDER BY Datum, Laufnummer";

// The condition from validInYear refers to the table by the alias code, so the two names have to
// match.
const std::string potOfKind =
    "SELECT Wert FROM vmEigenschaft AS code WHERE Typ = :family AND Elementcode = :kind AND " +
    validInYear("code") + " ORDER BY " + ownLanguageFirst();

// The two figures do not overlap: five animals sent to the alp lower present by 5 and raise away
// by 5. Either can fall below zero when more leave than were booked in, and such a figure counts
// as empty.
struct Balance {
  std::int32_t present = 0;
  std::int32_t away = 0;  ///< on the alp or boarded elsewhere

  bool isEmpty() const { return present <= 0 && away <= 0; }
};

/// A group's animals by category and owner, after the movements booked so far.
class Books {
 public:
  using Balances = std::map<std::pair<std::int32_t, Owner>, Balance>;

  const Balances& balances() const { return balances_; }
  /// The one in which animals last came or were counted.
  std::int32_t latestCategory() const { return latestCategory_; }
  // Also true without any bookings, since all_of holds for an empty map.
  bool areEmpty() const {
    return std::ranges::all_of(balances_, [](const auto& entry) { return entry.second.isEmpty(); });
  }

  // Entries give positive heads and exits negative ones; for a pot that is away, the opposite
  // amount goes to away, so a return of 5 adds 5 to present and takes 5 from away. The row is
  // created on first use and stays at 0 later, which is how an emptied group can still show a
  // balance in its latest category.
  void book(const Movement& movement, Pot pot) {
    if (movement.isEntry() || movement.counted > 0) latestCategory_ = movement.category;
    if (!movement.changesStock()) {
      if (movement.counted > 0) takeCount(movement);
      return;
    }
    const std::int32_t heads = movement.entries - movement.exits;
    Balance& balance = balances_[{movement.category, pot == Pot::Foreign ? Owner::Foreign : Owner::Own}];
    balance.present += heads;
    if (isAway(pot)) balance.away -= heads;
    cover(&Balance::present);
    cover(&Balance::away);
  }

 private:
  /// The count takes the place of the books. Animals beyond those that the farm owned by them are other
  /// people's. The lines of a correction add up.
  void takeCount(const Movement& count) {
    // The first line of a count adds up the own animals of all categories in ownToCount_ and
    // clears present everywhere; away is left alone. Further correction lines of that day draw on
    // what remains. With 10 own animals and lines of 6 and 7, the first gives 6 own and leaves 4,
    // the second gives 4 own and 3 foreign. Starting anew for the second line would wipe out the
    // first.
    const bool isCorrection = count.kind == Ausgangsart::Korrektur;
    if (!isCorrection || !isSameDay(correctedOn_, count.date)) {
      ownToCount_ = 0;
      for (auto& [whose, balance] : balances_) {
        if (whose.second == Owner::Own) ownToCount_ += std::max(balance.present, 0);
        balance.present = 0;
      }
    }
    const std::int32_t own = std::min(count.counted, ownToCount_), foreign = count.counted - own;
    ownToCount_ -= own;
    if (own > 0) balances_[{count.category, Owner::Own}].present += own;
    if (foreign > 0) balances_[{count.category, Owner::Foreign}].present += foreign;
    // Reset after a count of another kind, so that a correction later that day replaces it instead
    // of adding to it.
    correctedOn_ = isCorrection ? count.date : Date();
  }

  /// What one row is short of is taken off the others, those of the same owner first.
  void cover(std::int32_t Balance::*stock) {
    // With own rows at -2 and 1 and a foreign row at 4, the first pass takes 1 from the own row
    // and the second 1 from the foreign one, leaving 0, 0 and 3. What no row can meet stays
    // negative and is tried again after the next booking.
    for (auto& [whose, lacking] : balances_) {
      for (const bool isSameOwner : {true, false}) {
        for (auto& [others, balance] : balances_) {
          if ((others.second == whose.second) != isSameOwner) continue;
          // A row that lacks nothing gets 0, because the lower bound cuts off a negative need. The
          // max keeps the upper bound from dropping below the lower one, which std::clamp does not
          // allow; it also gives 0 when a lacking row meets itself.
          const std::int32_t taken = std::clamp(-(lacking.*stock), 0, std::max(balance.*stock, 0));
          balance.*stock -= taken;
          lacking.*stock += taken;
        }
      }
    }
  }

  Balances balances_;
  std::int32_t latestCategory_ = 0;
  Date correctedOn_;
  std::int32_t ownToCount_ = 0;  // of the count in progress: own animals not found yet
};

}  // namespace

class clsTRTiergruppen::Writer {
 public:
  // Keeps references to both arguments, which have to outlive the writer. texts_ is built from
  // list_, so list_ must stay declared above it.
  Writer(const clsTRTiergruppen& list, Recordset& result) : list_(list), result_(result) {}

  void addGroup(const Value& number, bool withMovements) {
    group_ =
        Record(list_.rows("SELECT TierGruppenText, Geschlecht FROM vmTierGruppe WHERE TierGruppeNr = :group",
                          {{"group", number}}));
    if (!group_.exists()) return;
    const std::vector<Parameter> asked = {
        {"group", number}, {"from", list_.firstDay()}, {"to", list_.lastDay()}};
    const Books books = booksOf(list_.rows(movementsBefore, asked));
    Recordset movements = list_.rows(movementsInPeriod, asked);
    // A group whose first movement falls in the period gets past this test, but its books hold no
    // balances, so without withMovements it adds no rows either.
    if (books.areEmpty() && movements.Eof()) return;
    for (const auto& [whose, balance] : books.balances()) {
      if (!balance.isEmpty() || whose.first == books.latestCategory())
        addBalance(whose.first, whose.second, balance);
    }
    if (!withMovements) return;
    for (const Recordset& movement : movements) addMovement(movement);
  }

 private:
  /// A movement of an unknown kind counts nowhere; a kind without a pot is not the farm's own.
  Books booksOf(Recordset movements) {
    Books books;
    for (const Recordset& row : movements) {
      const Movement movement = Movement::of(row);
      if (const std::optional<Pot> pot = potOf(movement)) books.book(movement, *pot);
    }
    return books;
  }

  std::optional<Pot> potOf(const Movement& movement) {
    // Whatever is not an entry is looked up among the exits, corrections included. Family and kind
    // form the key together, since the same number can occur in both families.
    const Codefamilie family = movement.isEntry() ? Codefamilie::Eingangsarten : Codefamilie::Ausgangsarten;
    return pots_.get({family, movement.kind}, [&]() -> std::optional<Pot> {
      const Record code(
          list_.farmOnFirstDay().rows(potOfKind, {{"family", family}, {"kind", movement.kind}}));
      if (!code.exists()) return std::nullopt;
      return code.has("Wert") ? code.code<Pot>("Wert") : Pot::Foreign;
    });
  }

  // Has to come first for a row, because the assignments after it go to the row that AddNew opens.
  // One of the two flags is set and the other is not, which separates balances from movements. A
  // group without a Geschlecht is shown as Gemischt.
  void begin(std::int32_t category, bool isBalance) {
    result_.AddNew();
    result_["Tierkategorie"] = texts_.category(category);
    result_["Tiergruppe"] = group_.text("TierGruppenText");
    result_["Geschlecht"] = texts_.sex(valueOr<std::int32_t>(group_["Geschlecht"], Tiergeschlecht::Gemischt));
    result_["SaldozeileAnzeigen"] = isBalance;
    result_["BewegungszeileAnzeigen"] = !isBalance;
  }

  // A shortage that nothing could cover is shown as 0, not as a negative number. The text on
  // animals away stays empty unless there are some; for three it starts with "+ 3 ".
  void addBalance(std::int32_t category, Owner owner, Balance balance) {
    const std::string whose = texts_.text(Codefamilie::Eigentumsverhaeltnisse, toLong(owner));
    const std::int32_t away = std::max(balance.away, 0);
    begin(category, true);
    result_["BeschreibungAnwesendeTiere"] = whose + " " + presentWord_;
    result_["BeschreibungAbwesendeTiere"] =
        away == 0 ? "" : "+ " + std::to_string(away) + " " + whose + " " + awayWord_;
    result_["SaldoAnwesende"] = std::max(balance.present, 0);
    result_["SaldoAbwesende"] = away;
    result_["Eigentumsverhältnis"] = owner;
  }

  void addMovement(const Recordset& row) {
    const Movement movement = Movement::of(row);
    begin(movement.category, false);
    // Columns that belong to balances get neutral values here, so they are not left unset in a
    // movement row.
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
    std::set<std::int32_t> listed;
    // The query returns a group once for each matching category, and the set lets the first one
    // through; otherwise its rows would be repeated. addGroup does not filter by category, so a
    // group found through one chosen category also shows its others.
    for (const Recordset& group : selected(groupsOfCategories)) {
      if (listed.insert(group.whole("TierGruppeNr")).second)
        writer.addGroup(group["TierGruppeNr"], withMovements);
    }
    // The rows are filled without an Update of their own; this one follows the last of them.
    result.Update();
    return std::optional(result.Clone());
  });
}

}  // namespace vmreport
