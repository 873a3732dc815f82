#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The farm's animals on a day: one row for each single animal, by id, then one for each group, by number.
/// Each is judged by its latest movement in the chosen categories. Texts are those of the day's year.
class clsTRBestandeslisten : public FarmReader {
 public:
  /// The lists by owner go by how an animal ever came, not by whether it is still there: it stays in them
  /// until it is archived.
  enum Auswahl : std::int32_t { Anwesende = 1, Eigene = 2, Fremde = 3 };

  using FarmReader::FarmReader;

  void StichDatum(Date day) { day_ = day; }
  void BerichtsAuswahl(std::int32_t list) { list_ = list; }
  void SelectedKategorieCodes(std::string codes) { categories_ = std::move(codes); }

  Recordset CloneRS() const;

  /// The heads of one category that are present on the day, whatever list and categories were chosen.
  std::int32_t EinzeltierBestandAnwesende(std::int32_t category) const;
  std::int32_t TiergruppenBestandAnwesende(std::int32_t category) const;

 private:
  class List;

  Date day_;
  std::int32_t list_ = 0;
  std::string categories_;
};

}  // namespace vmreport
