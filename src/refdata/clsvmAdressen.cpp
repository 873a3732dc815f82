/*
 * Reads one address and keeps it until the next read; AdressArt searches with the number last set
 * through GUID or AdressNr.
 */
#include "refdata/clsvmAdressen.h"

namespace vmreport {

void clsvmAdressen::GUID(const std::string& number) {
  number_ = number;
  address_ = record("SELECT * FROM KHKAdressen WHERE AdrNr = :number", {{"number", number_}});
}

void clsvmAdressen::AdressArt(const std::string& kind) {
  address_ = record("SELECT * FROM KHKAdressen WHERE AdrArt = :kind AND AdrNr = :number",
                    {{"kind", kind}, {"number", number_}});
}

}  // namespace vmreport
