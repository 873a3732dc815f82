#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// Links between code families: which element of a family (Typ) belongs to a reference code. Set the keys,
/// then read the element.
class clsvmEigenschaftStrukt : public FarmReader {
 public:
  using FarmReader::FarmReader;

  void RecordType(const std::string& type) { recordType_ = type; }
  void Typ(Codefamilie family) { family_ = family; }
  /// Narrows the links; 0 takes those of every additional code.
  void ZusatzCode(std::int32_t code) { additionalCode_ = code; }
  void Bezugselementcode(std::int32_t element) { referenceElement_ = element; }
  void Bezugstyp(Codefamilie family) { referenceFamily_ = family; }

  /// The lowest linked element; 0 when there is none.
  std::int32_t Elementcode() const;

 private:
  std::string recordType_;
  Codefamilie family_{}, referenceFamily_{};
  std::int32_t additionalCode_ = 0, referenceElement_ = 0;
};

}  // namespace vmreport
