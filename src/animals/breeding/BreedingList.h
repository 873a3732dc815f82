#pragma once

#include "animals/stock/PeriodList.h"

namespace vmreport {

/// A list of breeding events in a period: those of the animals in some categories, else of one dam, else of
/// one sire. With none of the three there is nothing to list.
class BreedingList : public PeriodList {
 public:
  using PeriodList::PeriodList;

  void MutterTierID(const std::string& id) { dams_.assign(!id.empty(), id); }
  void VaterTierID(const std::string& id) { sires_.assign(!id.empty(), id); }
  /// Several at once; each has the rows that it would have alone.
  void dams(std::vector<Value> ids) { dams_ = std::move(ids); }
  void sires(std::vector<Value> ids) { sires_ = std::move(ids); }

 protected:
  enum class Parent { Dam, Sire };

  bool isByCategory() const { return !categories().empty(); }
  bool namesDam() const { return !dams_.empty(); }
  bool namesSire() const { return !sires_.empty(); }

  /// The breeding "event" with its "parent", to follow a FROM.
  static std::string eventsOf(Parent parent);
  /// The rows of a statement about eventsOf() that ends in a condition, as far as they are selected.
  Recordset selectedEvents(const std::string& statement, const std::string& order) const;
  /// Tierkategorie and TierGruppeNr of an animal's movements, the latest first: of those in the chosen
  /// categories if there are any, and which fit the condition about the "movement".
  Recordset movementsOf(const std::string& animal, const std::string& condition = "TRUE") const;

 private:
  std::vector<Value> dams_, sires_;
};

}  // namespace vmreport
