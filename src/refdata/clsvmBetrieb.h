#pragma once

#include <optional>

#include "refdata/FarmReader.h"

namespace vmreport {

/// The farm as recorded for a farm year: its settings for the calculations, the whole record in texts, and
/// its livestock units. The record is read at the first question and again after Sprache was written. Without
/// a record of the year, settings have their standard or 0.
class clsvmBetrieb : public FarmReader {
 public:
  using FarmReader::FarmReader;

  void Sprache(std::int16_t language) {
    FarmReader::Sprache(language);
    farm_.reset();
  }

  std::int32_t Produktionsform() const { return setting("Produktionsform"); }
  bool IsBio() const { return Produktionsform() == 3 || Produktionsform() == 4; }
  std::int32_t Produktionskatasterzone() const { return setting("OffizielleZone"); }
  /// In percent, as the error margin.
  float Krippenverluste() const;
  float FehlerbereichGFB() const;
  double KGehaltFutter() const { return record().number("KGehaltFutter"); }

  std::int32_t MutterkuhTyp() const { return setting("MutterkuhTyp", 4); }
  std::int32_t KraftfutterzuteilungPferde() const { return setting("KraftfutterzuteilungPferde", 2); }
  std::int32_t MastendgewichtMutterkuhkälber() const { return setting("MastendgewichtMutterkuhkälber", 5); }
  std::int32_t AusmastWeidelämmer() const { return setting("AusmastWeidelämmer", 8); }
  std::int32_t AufstallungLegehennen() const { return setting("AufstallungLegehennen", 10); }
  std::int32_t Masttruten() const { return setting("Masttruten", 13); }
  std::int32_t ArbeitsteiligeKaninchenproduktion() const {
    return year() < 2012 ? setting("ArbeitsteiligeKaninchenproduktion", 8) : 7;
  }

  /// The adviser with a caption in the user's language.
  std::string Beratername() const;
  /// Day 0 when there is none.
  Date DuengeplanDatum() const { return record().date("Düngungsplandatum"); }

  /// The record with its codes as texts: one row, or none without a record of the year.
  Recordset CloneRS() const;

  /// The livestock units of the year and plan variant.
  float GVEBerechnung() const;

 private:
  const Record& record() const;
  /// A code of the record. 0 and below mean that the farmer chose nothing.
  std::int32_t setting(const char* column, std::int32_t standard = 0) const;

  mutable std::optional<Record> farm_;
};

}  // namespace vmreport
