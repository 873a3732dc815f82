#pragma once

#include <tuple>

#include "animals/records/clsvmTierBelegungGeburt.h"
#include "platform/Memo.h"
#include "refdata/PeriodReader.h"

namespace vmreport {

/// What is known of a single animal: of the farm's own, else of one that is only named as a parent. An
/// unknown animal answers with the empty text, 0, False or day 0. Only IstUnFruchtbar and
/// AnzahlDefinitiveAusgaenge need the period.
class clsvmTier : public PeriodReader {
 public:
  using PeriodReader::PeriodReader;

  /// By the movement that was recorded last, whatever its date.
  bool IstArchiviert(const std::string& id) const;
  /// It left the herd for good in the period because it was infertile.
  bool IstUnFruchtbar(const std::string& id) const;

  std::string TierName(const std::string& id) const { return animal(id).text("Tiername"); }
  /// "CH-120.1234.5678.9"
  std::string LandcodeTierNr(const std::string& id) const;
  std::string TierNr2(const std::string& id) const { return animal(id).text("TierNr2"); }
  std::string PureTierNr(const std::string& id) const { return animal(id).text("TierNr"); }
  /// "CH-120.1234.5678.9 Bella"
  std::string LandcodeTierNrTierName(const std::string& id) const;

  /// Those that it had when it was recorded, and one more for each birth or abortion up to the day.
  std::int32_t AnzahlLaktationen(const std::string& id, Date day) const;
  std::int32_t AnfangsLaktationen(const std::string& id) const {
    return animal(id).whole("Laktationsnummer");
  }
  Date Geburtsdatum(const std::string& id) const { return animal(id).date("Geburtsdatum"); }

  /// How often in the period any animal or group of the farm left for good.
  std::int32_t AnzahlDefinitiveAusgaenge() const;

  /// The reader through which its lactations are counted; it holds until another animal is asked for.
  const clsvmTierBelegungGeburt& eventsOf(const std::string& id) const { return facts(id).events; }

 private:
  struct Facts {
    Record animal;
    clsvmTierBelegungGeburt events;
  };
  const Facts& facts(const std::string& id) const;
  const Record& animal(const std::string& id) const { return facts(id).animal; }
  std::string earTag(const Record& animal) const;

  LastAnimal<Facts> facts_;
  mutable Memo<std::tuple<std::int32_t, std::int16_t, std::int16_t>, std::string>
      countries_;  // code, year, language
};

}  // namespace vmreport
