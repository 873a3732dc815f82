#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// Links between code families: which element of a family (Typ) belongs to a reference code. Set the keys,
/// then read the element.
class clsvmEigenschaftStrukt : public FarmReader {
 public:
  using FarmReader::FarmReader;

  void RecordType(const std::string& type) { recordType_ = type; }
  void Typ(std::int32_t family) { family_ = family; }
  /// Narrows the links; 0 takes those of every additional code.
  void ZusatzCode(std::int32_t code) { additionalCode_ = code; }
  void Bezugselementcode(std::int32_t element) { referenceElement_ = element; }
  void Bezugstyp(std::int32_t family) { referenceFamily_ = family; }

  /// The lowest linked element; 0 when there is none.
  std::int32_t Elementcode() const;

 private:
  std::string recordType_;
  std::int32_t family_ = 0, additionalCode_ = 0, referenceElement_ = 0, referenceFamily_ = 0;
};

}  // namespace vmreport
