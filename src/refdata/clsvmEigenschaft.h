#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The code table: what a code of a family means in the year and language. A code without a row answers with
/// an empty text or 0.
///
/// Each language has its own row of a code, and each row repeats the figures. Where the user's language lacks
/// the row, texts are empty, but numbers, references and the class of an interval come from another language.
class clsvmEigenschaft : public FarmReader {
 public:
  /// What a lookup reads of the code's row.
  enum Lookup : std::int32_t {
    Kurztext = 1,
    Text = 2,
    Zusatztext = 3,
    Wert = 4,
    Wert2 = 5,
    Bezugstyp = 6,
    Bezugselementcode = 7,
    Sequenznummer = 8,
  };

  using FarmReader::FarmReader;

  std::string GetText(Codefamilie family, std::int32_t element, Lookup kind = Text) const;
  double GetWert(Codefamilie family, std::int32_t element, Lookup kind = Wert) const;
  std::int32_t GetBezugselement(Codefamilie family, std::int32_t element,
                                Lookup kind = Bezugselementcode) const;
  /// The text of the code that this code refers to.
  std::string GetBezugselementText(Codefamilie family, std::int32_t element, Lookup kind = Text) const;

  /// The short text of the family's interval that holds the value, both bounds included; "C" when none does.
  std::string Intervall(Codefamilie family, double value) const;
  /// The same interval's text; empty when none holds the value.
  std::string IntervallBeschreibung(Codefamilie family, double value) const;
  /// The text of the humus class for a humus and a clay content in percent; 0 counts as not measured.
  std::string IntervallHumusgehaltBeschreibung(Codefamilie family, double humus, double clay) const;

 private:
  Value read(Codefamilie family, std::int32_t element, Lookup kind) const;
  Value figure(Codefamilie family, std::int32_t element, Lookup kind) const;
};

}  // namespace vmreport
