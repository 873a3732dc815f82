#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The crop-rotation check of a farm year and plan variant as a whole: it runs the crop groups, counts the
/// crops of the rotation and gives the verdict.
class clsFFPruefung : public FarmReader {
 public:
  using FarmReader::FarmReader;

  struct Ergebnis {
    // The rows of the arable groups, each with what its crop counts for ("AnzahlKulturen") and, where it has
    // limits, the verdicts on them ("…Erfuellt").
    Recordset Getreide, Hackfruechte, Brache, Freilandgemuese, NichtAufgefuehrte, Kunstwiesen;
    Recordset Naturwiesen, Dauerkulturen, geschuetztenAnbau, Hecken;
    /// The forms of maize, each with the farm's "GesamtFlaeche" and "GewichtetesMittel".
    Recordset Maisanbau;

    float OAFlaeche = 0, AKFlaeche = 0, LNFlaeche = 0, SKFlaeche = 0, DFlaeche = 0;  ///< see clsFlaechen
    double AnzahlKulturen = 0;
    /// The text of the verdict: never "met" after an error, and missing for a farm without main crops.
    Value Erfuellt;
  };
  Ergebnis Berechnen() const;
};

}  // namespace vmreport
