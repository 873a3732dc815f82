#pragma once

#include "animals/movements/Classifier.h"
#include "animals/movements/Herd.h"

namespace vmreport::movements {

/// What all animals and groups of one calculation share.
struct Run {
  const Farm& farm;
  const Herd& herd;
  Classifier& classifier;
  Period period;
  bool farmSellsMilk;
  Segments& result;
};

}  // namespace vmreport::movements
