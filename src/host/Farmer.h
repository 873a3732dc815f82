#pragma once

#include "host/Options.h"
#include "host/TerminalUser.h"

namespace vmreport {

/// Answers a report's dialog: with what it proposes, or as the user says who wants to be asked. Remembers how
/// that went, since the component does not tell.
class Farmer : public TerminalUser {
 public:
  enum class Outcome {
    NotAsked,
    Confirmed,
    NothingToTick,  ///< confirmed, but its tree was empty
    Cancelled,
    Refused,  ///< the dialog stayed open when its own proposal was confirmed
  };

  Farmer(const Options& options, std::istream& in, std::ostream& out)
      : TerminalUser(in, out), options_(options) {}

  void answer(Form& form) override;

  /// Of the last dialog.
  Outcome outcome() const { return outcome_; }
  /// Whether the options name a variant that no dialog has taken.
  bool hasVariantLeft() const { return !options_.variant.empty() && !variantChosen_; }

 private:
  void chooseVariant(const Form& form);

  const Options& options_;
  Outcome outcome_ = Outcome::NotAsked;
  bool variantChosen_ = false;
};

}  // namespace vmreport
