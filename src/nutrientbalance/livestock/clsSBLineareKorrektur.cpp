#include "nutrientbalance/livestock/clsSBLineareKorrektur.h"

#include <algorithm>

#include "nutrientbalance/livestock/Livestock.h"

namespace vmreport {

namespace {

const std::string feedsAwayFromStandard =
    "SELECT feed.Unterkategorie FROM vmGEFuttergehalteKorr AS feed"
    " INNER JOIN vmTierUnterkategorie906 AS norm ON feed.Unterkategorie = norm.Elementcode906"
    " WHERE feed.Rechnungsjahr = :year AND feed.Unterkategorie BETWEEN :first AND :last"
    " AND :year BETWEEN norm.GueltigAbJahr906 AND norm.GueltigBisJahr906"
    " AND feed.KorrFutterRP > 0 AND feed.KorrFutterP IS NOT NULL AND feed.MJ_VES IS NOT NULL"
    " AND (feed.KorrFutterRP <> norm.StandardfuttergehaltRP OR feed.KorrFutterP <> norm.StandardfuttergehaltP"
    " OR feed.MJ_VES <> norm.StandardfuttergehaltVES)";

/// The columns by which a content of the feed corrects a nutrient.
struct Rule {
  const char *content, *standardContent, *percentPerGram, *lowest;
};
constexpr Rule byProtein{"KorrFutterRP", "StandardfuttergehaltRP", "KorrFaktorNAnfall", "TiefstwertNAnfall"};
constexpr Rule byPhosphorus{"KorrFutterP", "StandardfuttergehaltP", "KorrFaktorPAnfall", "TiefstwertPAnfall"};

/// Grams and megajoules in a kilogram. A content of 0 was not recorded.
struct Feed {
  double content, energy;
};

/// A feed whose energy is not recorded is taken to have the standard one.
Feed feedOf(const Farm& farm, std::int32_t category, const Rule& rule, double standardEnergy) {
  const Record feed(
      farm.rows("SELECT KorrFutterRP, KorrFutterP, MJ_VES FROM vmGEFuttergehalteKorr"
                " WHERE Rechnungsjahr = :year AND Unterkategorie = :category",
                {{"category", category}}));
  const double energy = feed.number("MJ_VES");
  return {feed.number(rule.content), energy != 0 ? energy : standardEnergy};
}

/// From 2019 on a place of a sow with her piglets is fed 61 percent of her feed and 39 of theirs.
Feed ofSowAndPiglets(const Feed& sow, const Feed& piglets) {
  if (piglets.content == 0) return sow;
  return {0.39 * piglets.content + 0.61 * sow.content, 0.39 * piglets.energy + 0.61 * sow.energy};
}

}  // namespace

std::int32_t clsSBLineareKorrektur::LineareKorrektur() const {
  constexpr std::int32_t lastWithStandardFeed = 291;
  return finds(feedsAwayFromStandard,
               {{"first", Bilanzkategorie::ZuchtschweineFerkel}, {"last", lastWithStandardFeed}});
}

bool clsSBLineareKorrektur::LineareKorrekturTierkategorie(std::int32_t category) const {
  return finds(feedsAwayFromStandard, {{"first", category}, {"last", category}});
}

double clsSBLineareKorrektur::Berechnen(double standard, std::int32_t category, std::int32_t nutrient) const {
  if (nutrient != Anfall::Ntot && nutrient != Anfall::Nges && nutrient != Anfall::P2O5) return 0;
  const Rule& rule = nutrient == Anfall::P2O5 ? byPhosphorus : byProtein;
  return trap([&] {
    const Record norms = normsOfCategory(farm(), category);
    const double standardEnergy = norms.number("StandardfuttergehaltVES");
    Feed feed = feedOf(farm(), category, rule, standardEnergy);
    if (feed.content == 0) return standard;
    if (category == Bilanzkategorie::ZuchtschweineFerkel && year() >= 2019)
      feed = ofSowAndPiglets(feed,
                             feedOf(farm(), Bilanzkategorie::FerkelDerZuchtschweine, rule, standardEnergy));

    // Of a richer feed the pigs eat less, so contents are compared at the standard energy.
    const double content =
        standardEnergy == 0 ? feed.content : divide(feed.content, feed.energy) * standardEnergy;
    const double gramsAbove = std::max(content, 0.0) - norms.number(rule.standardContent);
    return std::max((gramsAbove * norms.number(rule.percentPerGram) * 0.01 + 1) * standard,
                    norms.number(rule.lowest));
  });
}

}  // namespace vmreport
