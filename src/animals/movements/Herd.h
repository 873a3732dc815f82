#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "animals/movements/BookedMovement.h"
#include "animals/movements/CodeBook.h"
#include "animals/records/Period.h"

namespace vmreport::movements {

/// Movements by date and running number, also those after the period: a later weighing tells today's gain.
using Movements = std::vector<BookedMovement>;

struct Animal {
  std::string id, name, number;
  Date born;  ///< day 0 when unknown
  std::int32_t sex = 0;
  bool cameWithLactations = false;  ///< it had calved before the register knew it
  Movements movements;
};

struct Group {
  std::int32_t number = 0;
  std::string name;
  std::int32_t sex = 0;
  Movements movements;
};

/// The farm's animals and groups, each with its lines of the journal, read once. A line whose kind or
/// category the code table lacks in its year is no movement, nor is a group's line that names no heads.
class Herd {
 public:
  /// Which animals and groups are asked for: those that have such a line. 0 or less stands for all.
  struct Selection {
    Date until;
    std::int32_t category = 0, group = 0;
  };
  /// Lines that name no animal or group that the farm has.
  struct Strays {
    Date lastDate;
    std::string kindName;
  };
  /// What was selected among the categories that are recorded in one way: by animal, or by group.
  template <class Key, class Unit>
  struct Selected {
    std::optional<Strays> strays;
    std::map<Key, const Unit*> units;

    std::size_t size() const { return units.size() + (strays ? 1 : 0); }
  };

  Herd(const Farm& farm, const CodeBook& codes, const Selection& selection);
  Herd(const Herd&) = delete;
  Herd& operator=(const Herd&) = delete;

  const Selected<std::string, Animal>& animals() const { return selectedAnimals_; }
  const Selected<std::int32_t, Group>& groups() const { return selectedGroups_; }

  bool isRecordedByAnimal(std::int32_t category) const;
  /// The category in which a movement's animals appear first: that of their dam at a birth, else their own.
  std::int32_t GetTierkategorieMutter(const BookedMovement& movement) const;

 private:
  struct Category {
    std::optional<bool> isRecordedByAnimal;  ///< nothing when the farm keeps no register of it
    double birthWeight = 0;
    std::int32_t sucklingWeeks = 0;
  };

  void readCategories();
  void readAnimalsAndGroups();
  void add(const Recordset& line, const CodeBook& codes, const Selection& selection);
  void select(const BookedMovement& movement, const std::string& kindName, const Animal*, const Group*);

  Farm farm_;
  std::int32_t linesRead_ = 0;
  std::map<std::int32_t, Category> categories_;
  std::map<std::string, Animal> animals_;
  std::map<std::int32_t, Group> groups_;
  Selected<std::string, Animal> selectedAnimals_;
  Selected<std::int32_t, Group> selectedGroups_;
};

/// The days on which an animal calved, from the first to the last.
std::vector<Date> GetGeburtMutter(const Farm& farm, const std::string& dam);

}  // namespace vmreport::movements
