#pragma once

#include <utility>
#include <vector>

#include "fieldregister/rotation/Kulturgruppe.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// A crop group of the rotation check. It lists the main crops of the farm year
/// and plan variant that belong to the group, in the order of the crop
/// structure, with their areas and where asked their shares of the arable area.
class clsFFKulturgruppe : public FarmReader {
 public:
  virtual ~clsFFKulturgruppe() = default;

  /// Computes the group anew. An error ends the list before its row and is kept as the last error.
  void Berechnen();
  /// The same, handing out the list.
  Recordset CloneRS();

 protected:
  /// Columns and the level of the crop's path in the structure that each is read from.
  using Levels = std::vector<std::pair<std::string, int>>;

  /// What makes the group: the crops below an element of the structure, or those with this code at level 5.
  struct Group {
    std::int32_t element = 0;
    std::int32_t level5 = 0;
    int nameSize = 50;
    Levels titles = {};  ///< columns with the text of the code at that level
    Columns codes = {};  ///< columns of its own that add() writes
    bool hasShare = false;
    Columns limits = {};  ///< likewise, behind the areas
  };

  struct Crop {
    std::int32_t number;
    Value path;
    double area;       ///< hectares
    double share = 0;  ///< percent of the arable area; 0 when there is none

    std::int32_t codeAt(int level) const;
  };

  clsFFKulturgruppe(Farm farm, Group group) : FarmReader(std::move(farm)), group_(std::move(group)) {}

  /// Hectares; 0 for a group without shares.
  double arableArea() const { return arableArea_; }

  /// Forgets the figures of an earlier run.
  virtual void begin() {}
  /// Completes a crop's row and counts the crop. False leaves it out of the list.
  virtual bool add(const Crop&, Recordset&) { return true; }
  /// All crops are listed, without an error: they can be judged.
  virtual void end(const Recordset&) {}

 private:
  void list(Recordset& result);

  const Group group_;
  double arableArea_ = 0;
  Recordset result_;
};

}  // namespace vmreport
