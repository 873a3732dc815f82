#pragma once

#include <vector>

#include "animals/records/clsvmTier.h"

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
  Date LetztesWaegungsDatumDerLaktation(const std::string& cow, std::int32_t lactation) const {
    return LetztesWaegungsDatumDerLaktation(cow, lactation, clsvmTier(farm()));
  }
  /// The same through a reader that may know the cow already.
  Date LetztesWaegungsDatumDerLaktation(const std::string& cow, std::int32_t lactation,
                                        const clsvmTier& animals) const;

  std::int32_t MaxZellzahlNachStichdatum(const std::string& cow, Date day) const;

 private:
  struct Weighing {
    auto operator<=>(const Weighing&) const = default;

    Date date;
    double milk = 0;
    std::int32_t cells = 0;
  };
  /// Those with a date, the earliest first. Of two at the same time, that with less milk stands for both; the
  /// other adds what it lacks.
  const std::vector<Weighing>& weighingsOf(const std::string& cow) const;
  Weighing earliest(const std::string& cow, TimeSpan span) const;
  Weighing latest(const std::string& cow, TimeSpan span) const;

  LastAnimal<std::vector<Weighing>> weighings_;
};

}  // namespace vmreport
