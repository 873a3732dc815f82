#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// One address of the address book, found by its number, or by kind and number. Without such an address every
/// text is empty.
class clsvmAdressen : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// The farm's own address.
  static constexpr const char *OwnNumber = "M1", *OwnKind = "M";

  /// Reads the address with this number.
  void GUID(const std::string& number);
  /// The number for AdressArt.
  void AdressNr(const std::string& number) { number_ = number; }
  /// Reads the address of this kind with the number written before.
  void AdressArt(const std::string& kind);

  std::string Anrede() const { return address_.text("Anrede"); }
  std::string Matchcode() const { return address_.text("Matchcode"); }
  std::string Name1() const { return address_.text("Name1"); }
  std::string Name2() const { return address_.text("Name2"); }
  std::string LieferZusatz() const { return address_.text("LieferZusatz"); }
  std::string LieferStrasse() const { return address_.text("LieferStrasse"); }
  std::string LieferLand() const { return address_.text("LieferLand"); }
  std::string LieferPLZ() const { return address_.text("LieferPLZ"); }
  std::string LieferOrt() const { return address_.text("LieferOrt"); }
  std::string PostZusatz() const { return address_.text("PostZusatz"); }
  std::string PostStrasse() const { return address_.text("PostStrasse"); }
  std::string PostLand() const { return address_.text("PostLand"); }
  std::string PostPLZ() const { return address_.text("PostPLZ"); }
  std::string PostOrt() const { return address_.text("PostOrt"); }
  std::string Telefon() const { return address_.text("Telefon"); }
  std::string Telefax() const { return address_.text("Telefax"); }
  std::string Mobilfunk() const { return address_.text("Mobilfunk"); }
  std::string Email() const { return address_.text("Email"); }

 private:
  std::string number_;
  Record address_;
};

}  // namespace vmreport
