#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The cards of some animals on a day: who each is, and its matings, births, lactations and treatments up to
/// then. An animal that had not yet come to the farm has no card.
class clsTRTierkarte : public FarmReader {
 public:
  /// How far back matings and treatments go.
  enum Jahre : std::int32_t { AlleJahre = 0, ZweiJahre = 2 };

  explicit clsTRTierkarte(Farm farm = {});

  /// It holds its whole day, and its year is that of the texts.
  void StichDatum(Date day) { day_ = day; }
  /// 'K1','K2'
  void SelectedTierIDs(std::string ids) { animals_ = std::move(ids); }
  /// One of Jahre.
  void AnzahlJahreBelegungBehandlung(std::int32_t years) { years_ = years; }

  /// One row for each animal, by id. Reading it adds the cards to all five results, so it is read first,
  /// once.
  Recordset CloneTierkarteRS();
  Recordset CloneTierkarteBelegungenRS() const { return matings_.Clone(); }
  Recordset CloneTierkarteGeburtenRS() const { return births_.Clone(); }
  Recordset CloneTierkarteMilchkontrolleRS() const { return lactations_.Clone(); }
  Recordset CloneTierkarteBehandlungenRS() const { return treatments_.Clone(); }

 private:
  class Cards;

  void Berechnen();
  Cards addCards();
  void addBreeding(const Cards& cards);
  void addLactations(const Cards& cards);
  void addTreatments(const Cards& cards);
  Date firstDayOfHistory() const;

  Date day_;
  std::string animals_;
  std::int32_t years_ = AlleJahre;
  Recordset cards_, matings_, births_, lactations_, treatments_;
};

}  // namespace vmreport
