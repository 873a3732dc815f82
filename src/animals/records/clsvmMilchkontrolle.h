#pragma once

#include "animals/records/TimeSpan.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// The milk weighings of a cow around a day. Without such a weighing, and where it lacks the figure, the
/// answer is 0 or day 0.
class clsvmMilchkontrolle : public FarmReader {
 public:
  using FarmReader::FarmReader;

  double MilchmengeAmStichdatum(const std::string& cow, Date day) const;
  double LetzteMilchmengeVorOderGleichStichdatum(const std::string& cow, Date day) const;
  double ErstesMilchmengeNachStichdatum(const std::string& cow, Date day) const;
  std::int32_t LetzteZellzahlVorOderGleichStichdatum(const std::string& cow, Date day) const;

  Date ErstesWaegungsDatumGleichOderNachStichdatum(const std::string& cow, Date day) const;
  Date ErstesWaegungsDatumNachStichdatum(const std::string& cow, Date day) const;
  Date LetztesWaegungsDatumVorStichdatum(const std::string& cow, Date day) const;
  Date LetztesWaegungsDatumVorOderGleichStichdatum(const std::string& cow, Date day) const;
  /// Lactations are counted as clsvmTier::AnzahlLaktationen does.
  Date LetztesWaegungsDatumDerLaktation(const std::string& cow, std::int32_t lactation) const;

  std::int32_t MaxZellzahlNachStichdatum(const std::string& cow, Date day) const;

 private:
  template <class T>
  T find(std::string_view statement, const std::string& cow, TimeSpan span) const;
};

}  // namespace vmreport
