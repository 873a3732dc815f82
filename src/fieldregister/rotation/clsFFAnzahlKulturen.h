#pragma once

#include "platform/Recordset.h"

namespace vmreport {

/// How many crops a share of the arable area counts for,
/// in the rotation check. A crop counts fully from 10 %.
class clsFFAnzahlKulturen {
 public:
  enum Spezialfall : Byte { Keiner = 0, Freilandgemuese = 16, Kunstwiesen = 19, KleineAnbauflaechen = 99 };

  void SpezialfallTyp(Byte type) { specialCase_ = type; }
  /// Asks for the plain rule where there is no special case.
  void NotSpezialfallTyp(bool plain) { plain_ = plain; }
  void AnteilAF(double percent) { share_ = percent; }
  /// The vegetables with their Kulturfamilie: two families may count for more than one crop.
  void CloneRS(Recordset vegetables) { vegetables_ = std::move(vegetables); }

  double AnzahlKulturen();

 private:
  bool severalFamilies();

  Byte specialCase_ = Keiner;
  bool plain_ = false;
  double share_ = 0;
  Recordset vegetables_;
};

}  // namespace vmreport
