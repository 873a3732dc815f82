#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "export/Extraction.h"

namespace vmreport {

/// How many animals each category had when the year began and when it ended.
void ExtractTierbestand(Extraction&);

/// What the animals of one category are worth in the balance sheet.
struct InventoryBooking {
  enum Art : std::int32_t { Anfangsinventar = 1, Endinventar = 2 };

  Art InventarArt;
  std::string Buchungstext, Bilanzkonto, Gegenkonto, Kostenträger;
  std::int32_t Tierkategorie;
  std::int32_t Einheit;  ///< of the price
  double Anzahl;
  double Gewicht;     ///< of one animal in kilograms; 0 when it isn't known
  double Richtpreis;  ///< 0 when there is none
  double Betrag;
  Date Buchungsdatum, Belegdatum;
};
using Inventory = std::vector<InventoryBooking>;

/// Adds the animals and prices of the end of the year before.
void ExtractAnfangsinventarTiere(Extraction&, const ConnectionPtr& shared, Inventory&);
/// Adds those of the end of the farm year.
void ExtractEndinventarTiere(Extraction&, const ConnectionPtr& shared, Inventory&);

}  // namespace vmreport
