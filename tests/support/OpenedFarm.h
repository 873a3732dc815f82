#pragma once

#include <memory>

#include "frame/basMain.h"
#include "frame/clsPropertyBag.h"
#include "frame/clsResource.h"
#include "support/FarmFixture.h"

namespace vmreport {

/// The component as a report finds it: the fixture's databases are open, the year is 2026, the language
/// German and the property bag empty.
class OpenedFarm : public FarmFixture {
 public:
  explicit OpenedFarm(std::string_view rows = {}) : FarmFixture(rows) {
    gBetriebsjahr = 2026;
    gVelmoraDB = farm;
    gResourcenDB = resource;
    gSharedDB = shared;
    gPropertyBag = std::make_shared<clsPropertyBag>();
    speak(Deutsch);
  }
  ~OpenedFarm() {
    gVelmoraDB = gResourcenDB = gSharedDB = nullptr;
    gPropertyBag = nullptr;
    gResource = nullptr;
  }

  void speak(eSprache language) {
    gSprache = language;
    gResource = std::make_shared<clsResource>();
  }
};

}  // namespace vmreport
