#pragma once

#include <cstdint>

namespace vmreport {

/// From this year on any catch crop covers the soil, whenever it was sown and harvested.
inline constexpr std::int16_t firstYearOfAnyCatchCrop = 2018;

/// When a catch crop was sown. It is recorded where maize has its form of cultivation.
struct Saattermin {
  enum : std::int32_t {
    ErnteNachAugust = 4,  ///< of a previous crop that stood until autumn
    VorSeptemberBis2014 = 6,
    ImSeptember = 7,
    NachSeptember = 8,
    VorSeptember = 9,
    VorAugust = 10,
  };
};

/// When a catch crop was harvested.
struct Erntetermin {
  enum : std::int32_t { NachMitteNovember = 1, NachMitteFebruar = 2 };
};

}  // namespace vmreport
