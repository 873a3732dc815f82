#pragma once

#include <cstdint>

namespace vmreport {

/// The categories that the fattening reports treat in ways of their own: Codefamilie::Tierkategorien.
struct Mastkategorie {
  enum : std::int32_t {
    Aufzucht = 10,  ///< dairy cattle, whose young stock is reared
    Mutterkuehe = 20,
    Ammenkuehe = 21,
    Kaelber = 30,
    Grossvieh = 40,
    UebrigesGrossvieh = 41,
    Schweine = 210,
  };
};

}  // namespace vmreport
