#pragma once

#include "fieldregister/rotation/clsFFKulturanteile.h"

namespace vmreport {

/// Root crops, rape and sunflowers, and maize, whose limit depends on how the farm grows it.
class clsFFHackfruechte : public clsFFKulturanteile, private Kulturgruppe {
 public:
  explicit clsFFHackfruechte(Farm farm = {});

  /// How many crops the kind of a listed crop counts for, given the row's codes.
  double AnzahlKulturen(std::int32_t RapsCode, std::int32_t MaisCode) const {
    return countOf({maizeLevel.own(MaisCode), rapeLevel.own(RapsCode)});
  }
  bool BedingungErfuellt() const { return keeps(limits()); }

 protected:
  void begin() override;
  bool add(const Crop&, Recordset& row) override;
  double limitOf(std::int32_t code) const override;

 private:
  static inline const Level maizeLevel{
      6,
      {Mais, Rueben, Kartoffeln, RapsUndSonnenblumen, Soja, Ackerbohnen, Eiweisserbsen, Tabak, Lein, Lupinen,
       WeitereKultur1, WeitereKultur2, WeitereKultur3, WeitereKultur4, WeitereKultur5}};
  static inline const Level rapeLevel{7, {Raps, Sonnenblumen}};

  double maizeLimit_ = 0;  ///< from the cultivation forms; 0 when they tell none
};

}  // namespace vmreport
