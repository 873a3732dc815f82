/*
 * Replaces the norm excretion of pigs by what the farm's feed balances say. Category, nutrient and
 * stock are set first and are shared by the questions that follow. excretion() looks for the
 * category's own balance, then that of the sows with piglets, then that of the herd. An own
 * balance is divided by the stock, while a group's balance becomes a factor on the norm, found by
 * comparing it with what the group's stock would excrete by the norms. Whichever applies,
 * CheckTiefstwert sets the lower limit.
 */
#include "nutrientbalance/livestock/clsSBImportExport.h"

#include <algorithm>
#include <map>
#include <set>

#include "nutrientbalance/livestock/AnimalRecords.h"
#include "nutrientbalance/livestock/Livestock.h"

namespace vmreport {

namespace {

/// The categories from here to the last pigs can have a balance of their own.
constexpr std::int32_t firstWithOwnBalance = 240;

/// Whether the balance of the whole herd, or that of the sows with their piglets, covers the category.
bool belongsTo(std::int32_t group, std::int32_t category) {
  // Categories above this one, up to the last pigs, can have only a balance of their own.
  constexpr std::int32_t lastOfHerd = 282;
  static const std::set<std::int32_t> sowsAndPiglets = {240, 250, 270};
  if (group == Bilanzkategorie::SchweineTotal)
    return category >= Bilanzkategorie::ZuchtschweineFerkel && category <= lastOfHerd;
  // Any group other than SchweineTotal is taken as the sows with their piglets.
  return sowsAndPiglets.contains(category);
}

/// One that is stored as 0 was not recorded.
const std::string balances =
    "SELECT KorrFutterNges, KorrFutterP2O5 FROM vmGEFuttergehalteKorr"
    " WHERE Rechnungsjahr = :year AND Unterkategorie BETWEEN :first AND :last"
    " AND (KorrFutterNges > 0 OR KorrFutterP2O5 > 0)";

// DISTINCT keeps a link that is stored more than once from counting the same animals again.
const std::string stockRecords =
    "SELECT link.Elementcode, stock.Tierkategorie, stock.TiereMitNurMist, stock.Plätze, stock.Tiere, stock.Tage"
    " FROM vmGETier AS stock INNER JOIN"
    " (SELECT DISTINCT Bezugselementcode, Elementcode FROM vmEigenschaftStruktur WHERE Typ = " +
    literal(Codefamilie::Bilanzkategorien) + " AND Bezugstyp = " + literal(Codefamilie::Unterkategorien) +
    ") AS link ON stock.Unterkategorie = link.Bezugselementcode"
    " WHERE stock.BetriebsJahr = :year AND stock.SollIst = :variant";

/// Records are added up by category, kind of animal and manure, as for the rows of the balance.
struct StockLine {
  // The comparison of all three fields makes this a map key. Lines are split this finely because
  // discardEmptyGroups judges each line by itself.
  std::int32_t category, kind, manure;
  auto operator<=>(const StockLine&) const = default;
};
// discardEmptyGroups expects the head count in a member called animals.
struct Pigs {
  Headcount animals;
};

/// What the group would excrete by the norms. Records that have no row in the balance have no share in it.
double standardOfGroup(const Farm& farm, std::int32_t group, std::int32_t nutrient) {
  std::map<StockLine, Pigs> lines;
  for (const Recordset& record : farm.rows(stockRecords)) {
    // A record that names no manure falls into the same line as one with the usual manure.
    const StockLine line{record.whole("Elementcode"), record.whole("Tierkategorie"),
                         valueOr<std::int32_t>(record["TiereMitNurMist"], usualManure)};
    if (belongsTo(group, line.category)) lines[line].animals += Headcount::of(record);
  }
  // Has to wait until all records are added, as records of one line can cancel each other. A
  // deduction stays if its category has animals, and then lowers the sum below.
  discardEmptyGroups(lines, [](const StockLine& line) { return line.category; });

  double standard = 0;
  // A norm of 12 kilograms and an average of 50 animals add 600. A category without a norm adds
  // nothing.
  for (const auto& [line, pigs] : lines)
    standard += valueOr<double>(excretionNorm(farm, nutrient, line.category)) * pigs.animals.average();
  return standard;
}

}  // namespace

// True when either nutrient is recorded, even if it is not the one set. The callers deal with a
// silent balance: ownBalance gives none, and groupFactor gives 1.
bool clsSBImportExport::hasBalance(std::int32_t firstCategory, std::int32_t lastCategory) const {
  return (nutrient_ == Anfall::Nges || nutrient_ == Anfall::P2O5) &&
         finds(balances, {{"first", firstCategory}, {"last", lastCategory}});
}

std::int32_t clsSBImportExport::ImportExportBilanzProKategorie() const {
  if (category_ <= 0) return hasBalance(firstWithOwnBalance, Bilanzkategorie::LetzteSchweine);
  // A single category is looked up as a range from itself to itself, and only within the span that
  // can have its own balance.
  return category_ >= firstWithOwnBalance && category_ <= Bilanzkategorie::LetzteSchweine &&
         hasBalance(category_, category_);
}

std::int32_t clsSBImportExport::ImportExportBilanzZuchtschweineFerkel() const {
  constexpr std::int32_t sows = Bilanzkategorie::ZuchtschweineFerkel;
  // A group's balance is stored under the group's own code, not under the categories it covers.
  return belongsTo(sows, category_) && hasBalance(sows, sows);
}

std::int32_t clsSBImportExport::ImportExportBilanzSchweineTotal() const {
  constexpr std::int32_t herd = Bilanzkategorie::SchweineTotal;
  return belongsTo(herd, category_) && hasBalance(herd, herd);
}

std::int32_t clsSBImportExport::ImportExportBilanz() const {
  constexpr std::int32_t herd = Bilanzkategorie::SchweineTotal;
  // The herd's balance counts here whatever category is set, unlike in
  // ImportExportBilanzSchweineTotal.
  return ImportExportBilanzProKategorie() || hasBalance(herd, herd);
}

double clsSBImportExport::positive(const char* column) const {
  const Record feed = record(
      "SELECT KorrFutterNges, KorrFutterP2O5, TSVerzehrProPlatz FROM vmGEFuttergehalteKorr"
      " WHERE Rechnungsjahr = :year AND Unterkategorie = :category",
      {{"category", category_}});
  // A negative value counts as not recorded.
  return trap([&] { return std::max(feed.number(column), 0.0); });
}

double clsSBImportExport::FutterNges() const {
  return nutrient_ == Anfall::Nges ? perUnit("KorrFutterNges") : 0;
}

double clsSBImportExport::FutterP2O5() const {
  return nutrient_ == Anfall::P2O5 ? perUnit("KorrFutterP2O5") : 0;
}

std::optional<double> clsSBImportExport::ownBalance() const {
  if (!ImportExportBilanzProKategorie()) return {};
  const double kilograms = nutrient_ == Anfall::P2O5 ? FutterP2O5() : FutterNges();
  // 0 means that the balance is silent on this nutrient; returning none lets excretion() go on to
  // the group balances.
  return kilograms != 0 ? std::optional(kilograms) : std::nullopt;
}

// The order matters, since a category such as 240 can be covered by all three balances and the
// narrowest has to win.
std::optional<double> clsSBImportExport::excretion(double standard) const {
  if (const auto own = ownBalance()) return CheckTiefstwert(*own);
  if (ImportExportBilanzZuchtschweineFerkel())
    return CheckTiefstwert(ImpexZuchtschweineFerkelFaktor() * standard);
  if (ImportExportBilanzSchweineTotal()) return CheckTiefstwert(ImpexSchweineTotalFaktor() * standard);
  return {};
}

double clsSBImportExport::TSVerzehrProPlatz() const {
  return positive("TSVerzehrProPlatz");
}

// If the balance says 900 kilograms and the norms of the group add up to 1000, the factor is 0.9,
// and a norm of 10 becomes 9.
double clsSBImportExport::groupFactor(std::int32_t group) const {
  return trap([&] {
    const bool phosphate = nutrient_ == Anfall::P2O5;
    const char* column = phosphate ? "KorrFutterP2O5" : "KorrFutterNges";
    const Record balance(rows(balances, {{"first", group}, {"last", group}}));
    // A silent balance must leave the norm unchanged, so it ends here with 1 before any division.
    if (balance.number(column) <= 0) return 1.0;
    // Both sides are kilograms of the whole group in the year, so the stock set on this object
    // plays no part.
    return divideOrZero(balance.number(column),
                        standardOfGroup(farm(), group, phosphate ? Anfall::P2O5 : Anfall::Nges));
  });
}

double clsSBImportExport::ImpexZuchtschweineFerkelFaktor() const {
  return groupFactor(Bilanzkategorie::ZuchtschweineFerkel);
}

double clsSBImportExport::ImpexSchweineTotalFaktor() const {
  return groupFactor(Bilanzkategorie::SchweineTotal);
}

// With a limit of 8, an excretion of 6 is raised to 8 and one of 9 stays. Nitrogen and phosphate
// have separate limits; other nutrients pass unchanged, but they too need the category's norms to
// exist.
double clsSBImportExport::CheckTiefstwert(double excretion) const {
  const Record norms = normsOfCategory(farm(), category_);
  if (!norms.exists())
    throw Error(Error::NoCurrentRow, "No norms for animal category " + std::to_string(category_));
  if (nutrient_ == Anfall::Nges) return std::max(excretion, norms.number("TiefstwertNAnfallImpex"));
  if (nutrient_ == Anfall::P2O5) return std::max(excretion, norms.number("TiefstwertPAnfallImpex"));
  return excretion;
}

}  // namespace vmreport
