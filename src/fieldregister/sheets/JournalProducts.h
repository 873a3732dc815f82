#pragma once

#include <string>

#include "platform/Memo.h"
#include "refdata/Nutrients.h"
#include "refdata/ProductReader.h"
#include "refdata/clsvmGEObjekt.h"

namespace vmreport {

/// What a line of the field journal applied or harvested. An empty key gives empty texts and no contents.
struct JournalProduct {
  std::string id;
  std::string name, unit;          ///< as in a ProductLabel
  std::int32_t waitingPeriod = 0;  ///< days until the harvest
  std::int32_t manureType = 0;     ///< a Hofduengerart; 0 for a product and for an unknown manure
  Nutrients onArable, onForage;

  /// Kilograms in a unit. Of the nitrogen only what the crop can use counts.
  const Nutrients& contents(bool forageCrop) const { return forageCrop ? onForage : onArable; }
};

/// The names, units and contents of what the field journal refers to, in one farm year, plan variant and
/// language. The database is asked once for each key.
class JournalProducts : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// In which years the name of a manure store is looked for: see clsvmGEObjekt.
  void ZeitRahmen(Byte frame) { timeFrame_ = frame; }

  /// One of the farm's own products. Without a name in the language it stands by its key.
  const JournalProduct& own(const std::string& ProduktBetriebID);
  /// A product of the catalogue, named likewise. It has no contents.
  const JournalProduct& catalogue(const std::string& ProduktID);
  /// The manure of a store, named after the store. A digestate has its name in the catalogue instead.
  const JournalProduct& manure(const std::string& vmGEObjektID);
  bool isDigestate(const std::string& vmGEObjektID);

  /// Meadows and other forage crops use another share of a manure's nitrogen than arable crops do.
  bool isForageCrop(std::int32_t KulturNr);

 private:
  JournalProduct product(eTblProdukt table, const std::string& id);

  Byte timeFrame_ = clsvmGEObjekt::ImBetriebsjahr;
  Memo<std::string, JournalProduct> own_, catalogue_, manure_;
  Memo<std::string, bool> digestates_;
  Memo<std::int32_t, bool> forageCrops_;
};

}  // namespace vmreport
