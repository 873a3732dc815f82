#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The farm as recorded for a farm year: its settings for the calculations, the whole record in texts, and
/// its livestock units. The record is read when Sprache is written, which is therefore written last, and
/// answers until the next reading. Before the first one every setting is 0; for a year without a record it is
/// its standard or 0.
class clsvmBetrieb : public FarmReader {
 public:
  clsvmBetrieb() = default;
  /// Reads the record.
  explicit clsvmBetrieb(Farm farm);

  /// Reads the record.
  void Sprache(std::int16_t language);

  std::int32_t Produktionsform() const { return setting("Produktionsform"); }
  /// Reads the record, again and again, as long as no production form is known.
  bool IsBio() const;
  std::int32_t Produktionskatasterzone() const { return setting("OffizielleZone"); }
  /// In percent, as the error margin.
  float Krippenverluste() const;
  float FehlerbereichGFB() const;
  double KGehaltFutter() const { return held_.record.number("KGehaltFutter"); }

  std::int32_t MutterkuhTyp() const { return setting("MutterkuhTyp", UsualSucklerCows); }
  std::int32_t KraftfutterzuteilungPferde() const {
    return setting("KraftfutterzuteilungPferde", UsualHorses);
  }
  std::int32_t MastendgewichtMutterkuhkälber() const {
    return setting("MastendgewichtMutterkuhkälber", UsualSucklerCalves);
  }
  std::int32_t AusmastWeidelämmer() const { return setting("AusmastWeidelämmer", UsualLambs); }
  std::int32_t AufstallungLegehennen() const { return setting("AufstallungLegehennen", UsualHens); }
  std::int32_t Masttruten() const { return setting("Masttruten", UsualTurkeys); }
  std::int32_t ArbeitsteiligeKaninchenproduktion() const;

  /// The adviser with a caption in the user's language.
  std::string Beratername() const { return held_.adviser; }
  /// Day 0 when there is none.
  Date DuengeplanDatum() const { return held_.record.date("Düngungsplandatum"); }

  /// The record with its codes as texts: one row, or none without a record of the year.
  Recordset CloneRS() const;

  /// The livestock units of the year and plan variant.
  float GVEBerechnung() const;

 private:
  /// The option of keeping that holds for each kind of animal where the farmer chose none.
  enum : std::int32_t {
    UsualSucklerCows = 4,
    UsualHorses = 2,
    UsualSucklerCalves = 5,
    UsualLambs = 8,
    UsualHens = 10,
    UsualTurkeys = 13,
    UsualRabbits = 8,
    RabbitsFrom2012 = 7,  ///< since then there is no choice
  };

  /// What the last reading found.
  struct Reading {
    bool done = false;
    Record record;
    Recordset inTexts;
    std::string adviser;
  };

  /// An error is trapped and leaves the record unread.
  void Berechnen() const;
  /// A code of the record. 0 and below mean that the farmer chose nothing.
  std::int32_t setting(const char* column, std::int32_t standard = 0) const;

  mutable Reading held_;  ///< IsBio may read
};

}  // namespace vmreport
