#pragma once

#include "platform/Dates.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// The weighings of single animals in a period, by animal number and date, each with the daily gain since the
/// animal's previous one in that period. A birth with a birth weight counts as a weighing, and so does a
/// carcass, with the weight that the animal had alive.
class clsTRMastEinzeltier : public FarmReader {
 public:
  explicit clsTRMastEinzeltier(Farm farm = {});

  void BeginnDatum(Date day) { first_ = day; }
  void EndDatum(Date day) { last_ = day; }
  /// 0 or less: all.
  void TierKategorie(std::int32_t category) { category_ = category; }
  void GruppeNr(std::int32_t group) { group_ = group; }
  /// Weighings at a higher age in months are left out.
  void MaxMonth(std::int32_t months) { maxMonth_ = toInteger(months); }
  std::int32_t MaxMonth() const { return maxMonth_; }

  /// Adds the weighings to the object's rows and hands these out. Null without any, and after an error.
  Recordset* CloneMastEinzeltier();

 private:
  bool BerechnenMastEinzeltier();

  Date first_ = today(), last_ = today();
  std::int32_t category_ = 0, group_ = 0;
  std::int16_t maxMonth_ = 0;
  Recordset result_;
};

}  // namespace vmreport
