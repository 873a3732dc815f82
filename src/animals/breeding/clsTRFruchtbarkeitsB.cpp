#include "animals/breeding/clsTRFruchtbarkeitsB.h"

#include <map>
#include <set>
#include <vector>

#include "animals/breeding/FertilityClasses.h"
#include "animals/breeding/clsTRFruchtbarkeitsBSub.h"
#include "animals/records/clsvmTier.h"
#include "frame/ScratchTable.h"
#include "frame/clsResource.h"

namespace vmreport {

namespace {

const Columns resultColumns = {
    {"ID", Kind::Text, 5}, {"s1", Kind::Text, 50}, {"s2", Kind::Text, 50}, {"n1", Kind::Long},
    {"n2", Kind::Long},    {"n3", Kind::Long},     {"n4", Kind::Long},     {"n5", Kind::Long},
    {"n6", Kind::Long},    {"n7", Kind::Long},     {"n8", Kind::Long},     {"dbl1", Kind::Double},
};

const ScratchTable::Mapping matingFields = {
    {"s1", "TierID"},
    {"s2", "TierName"},
    {"n1", "Tierkategorie"},
    {"n2", "BelegungsNr"},
    {"n3", "Rastzeit"},
    {"n4", "Serviceperiode"},
    {"n5", "NR75"},
    {"n6", "DurchschnittZwischenkalbezeit"},
    {"n7", "BestaetigungTraechtigkeit"},
    {"n8", "NichtZykluskonform"},
    {"n9", "RastzeitIntervall"},
    {"n10", "ServiceperiodeIntervall"},
    {"n11", "TierkategorieIntervall"},
    {"n12", "AbkalbeIntervall"},
    {"n13", "Laktation"},
    {"n14", "ErstkalbealterMonate"},
    {"n15", "UnFruchtbar"},
    {"d1", "GeburtsDatum"},
    {"d2", "VorherigesKalbeDatum"},
    {"d3", "Belegungdatum"},
    {"d4", "TraechtigkeitsUntersuchungsDatum"},
    {"d5", "FolgendesKalbeDatum"},
};

struct Block {
  const char* id;
  std::vector<const char*> labels;  ///< the text key of each class
  int classes() const { return std::ssize(labels); }
};
const Block restPeriods{"1", {"111.8", "111.9", "111.11", "111.12"}};
const Block servicePeriods{"2", {"111.8", "111.14", "111.15", "111.16"}};
const Block lactations{"3", {"111.26", "111.27", "111.28"}};
const Block seasons{"4", {"111.38", "111.39", "111.41", "111.42"}};

/// The matings of one dam in one lactation. The lactation block counts such groups where it does not count
/// matings.
struct LactationGroup {
  std::int32_t matings = 0, confirmed = 0, nonReturns = 0, offCycle = 0, serviceNumbers = 0,
               infertileExits = 0;

  /// Served three times or more: the numbers of a first, a second and a third service add up to this.
  bool wasServedOften() const { return serviceNumbers >= 1 + 2 + 3; }
};

/// By the number of lactations and the dam.
using LactationGroups = std::map<std::pair<std::int32_t, std::string>, LactationGroup>;

/// A dam that left as infertile counts in the group of her last mating.
LactationGroups lactationGroups(Recordset& matings) {
  LactationGroups groups;
  std::map<std::string, LactationGroup*> infertile;
  for (const Recordset& mating : matings) {
    if (mating.whole("TierkategorieIntervall") == 0) continue;
    LactationGroup& group = groups[{mating.whole("Laktation"), mating.text("TierID")}];
    ++group.matings;
    group.confirmed += mating.whole("BestaetigungTraechtigkeit");
    group.nonReturns += mating.whole("NR75");
    group.offCycle += mating.whole("NichtZykluskonform");
    group.serviceNumbers += mating.whole("BelegungsNr");
    if (mating.flag("UnFruchtbar")) infertile[mating.text("TierID")] = &group;
  }
  for (const auto& [dam, group] : infertile) ++group->infertileExits;
  return groups;
}

}  // namespace

/// Adds the rows of one block after the other.
class clsTRFruchtbarkeitsB::Blocks {
 public:
  Blocks(Recordset& matings, Recordset& result) : matings_(matings), result_(result) {}

  /// n1: the periods of the class, each counted at the first service after its calving; n2: the dams with any
  /// mating in a class that has such a period.
  Periods addPeriods(const Block& block, std::string_view classColumn, std::string_view daysColumn) {
    Periods all;
    std::map<int, std::int32_t> periods;
    std::map<int, std::set<std::string>> dams;
    for (const Recordset& mating : matings_) {
      const int number = mating.whole(classColumn);
      dams[number].insert(mating.text("TierID"));
      if (number == 0 || mating.whole("BelegungsNr") != 1) continue;
      ++periods[number];
      ++all.number;
      all.days += mating.whole(daysColumn);
    }
    if (all.number == 0) return all;
    for (int number = 1; number <= block.classes(); ++number) {
      addClass(block, number);
      add("n1", periods[number]);
      add("n2", periods[number] > 0 ? dams[number].size() : 0);
    }
    return all;
  }

  /// n1, n2: the groups without any confirmed pregnancy and their matings; n3, n4: the same with one; n5: the
  /// first services that held; n6: the matings off the cycle; n7: the groups that were served often; n8: the
  /// infertile exits of this class and those before it; dbl1: their share of all exits from the farm.
  void addLactations(std::int32_t definitiveExits) {
    const LactationGroups groups = lactationGroups(matings_);
    if (groups.empty()) return;
    std::int32_t infertileSoFar = 0;
    for (int number = 1; number <= lactations.classes(); ++number) {
      addClass(lactations, number);
      for (const char* column : {"n1", "n2", "n3", "n4", "n5", "n6", "n7", "n8"}) result_[column] = 0;
      for (const auto& [key, group] : groups) {
        if (iVerteilungTierkategorie(key.first) != number) continue;
        add(group.confirmed > 0 ? "n3" : "n1", 1);
        add(group.confirmed > 0 ? "n4" : "n2", group.matings);
        add("n5", group.nonReturns);
        add("n6", group.offCycle);
        if (group.wasServedOften()) add("n7", 1);
        infertileSoFar += group.infertileExits;
        result_["n8"] = infertileSoFar;
      }
      result_["dbl1"] = divideOrZero(infertileSoFar, definitiveExits);
    }
  }

  /// n1: the calvings of the season; n2: their dams. Returns the calvings of all seasons.
  std::int32_t addSeasons() {
    std::map<int, std::set<std::pair<std::string, Date>>> calvings;
    std::map<int, std::set<std::string>> dams;
    for (const Recordset& mating : matings_) {
      const int season = mating.whole("AbkalbeIntervall");
      if (season == 0) continue;
      calvings[season].emplace(mating.text("TierID"), mating.date("LetztesKalbeDatum"));
      dams[season].insert(mating.text("TierID"));
    }
    if (calvings.empty()) return 0;
    std::int32_t all = 0;
    for (int season = 1; season <= seasons.classes(); ++season) {
      addClass(seasons, season);
      add("n1", calvings[season].size());
      add("n2", dams[season].size());
      all += calvings[season].size();
    }
    return all;
  }

 private:
  void addClass(const Block& block, int number) {
    result_.AddNew();
    result_["ID"] = block.id;
    result_["s1"] = number;
    result_["s2"] = gResource->GetText(block.labels[number - 1]);
  }
  void add(const char* column, std::int32_t more) { result_[column] = result_.whole(column) + more; }

  Recordset& matings_;
  Recordset& result_;
};

Recordset clsTRFruchtbarkeitsB::matings() const {
  clsTRFruchtbarkeitsBSub list(farm());
  list.BeginDatum(firstDay());
  list.EndDatum(lastDay());
  list.SelectedKategorieCodes(categories());
  return list.CloneRSFruchtbarkeit();
}

std::int32_t clsTRFruchtbarkeitsB::definitiveExits() const {
  clsvmTier animals(farm());
  animals.BeginDatum(firstDay());
  animals.EndDatum(lastDay());
  return animals.AnzahlDefinitiveAusgaenge();
}

void clsTRFruchtbarkeitsB::countCows(Recordset& matings) {
  std::set<std::string> cows;
  std::int32_t knownAges = 0, months = 0;
  for (const Recordset& mating : matings) {
    if (mating.date("VorherigesKalbeDatum") <= Date() || !cows.insert(mating.text("TierID")).second) continue;
    // The age is 0 for a cow that first calved elsewhere, or has no birth date.
    const std::int32_t age = mating.whole("ErstkalbealterMonate");
    if (age == 0) continue;
    ++knownAges;
    months += age;
  }
  totals_.dams = cows.size();
  totals_.firstCalvingAge = divideOrZero(months, knownAges);
}

Recordset clsTRFruchtbarkeitsB::CloneRS() {
  totals_ = {};
  return collectRows(resultColumns, [&](Recordset& result) {
    Recordset all = matings();
    ScratchTable("dummy").copy(all, matingFields);
    countCows(all);
    Blocks blocks(all, result);
    totals_.rest = blocks.addPeriods(restPeriods, "RastzeitIntervall", "Rastzeit");
    totals_.service = blocks.addPeriods(servicePeriods, "ServiceperiodeIntervall", "Serviceperiode");
    blocks.addLactations(definitiveExits());
    totals_.calvings = blocks.addSeasons();
  });
}

}  // namespace vmreport
