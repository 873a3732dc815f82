#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// What the animal register needs to know of an animal category.
class clsvmTierkategorie : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// The code family of the category's breeds.
  std::int32_t Rassentyp(std::int32_t category) const;
  std::string Rasse(std::int32_t breed, std::int32_t category) const;
  /// The unit code of the fattening evaluation, as text.
  std::string Masteinheit(std::int32_t category) const;
  /// -1 when nitrogen excreted on pasture counts for the category, else 0.
  std::int16_t NgesAnfallWeide(std::int32_t category) const;

  // Intervals of breeding. The farm's own value goes before that of the category; 0 when the farm doesn't
  // keep the category in its register.
  std::int32_t Erstbelegungsalter(std::int32_t category) const;
  std::int32_t Rastzeit(std::int32_t category) const;
  std::int32_t Brunstzyklus(std::int32_t category) const;
  std::int32_t Trächtigkeitsdauer(std::int32_t category) const;
  std::int32_t Trockenstellen(std::int32_t category) const;
  std::int32_t Anfütterung(std::int32_t category) const;
  std::int32_t Startphase(std::int32_t category) const;
  /// Days from the service to the pregnancy check, 28 unless the farm chose others.
  std::int32_t ZeitpunktTraechtigkeitsuntersuchung(std::int32_t category) const;

 private:
  /// The statement's answer for the category; 0 below 1, which is no category.
  std::int32_t of(std::int32_t category, std::string_view statement) const;
};

}  // namespace vmreport
