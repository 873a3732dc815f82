/*
 * Answers a report's dialog and works out the outcome from the form's state afterwards. A variant
 * still to be chosen is set first, since confirming may close the form. Then the user answers at
 * the terminal, or cmdOK is pressed for them, and a form still visible after that counts as
 * refused.
 */
#include "host/Farmer.h"

#include <algorithm>

#include "frame/basMain.h"
#include "host/Refusal.h"
#include "platform/forms/Form.h"

namespace vmreport {

namespace {

bool hasEmptyTree(const Form& form) {
  return std::ranges::any_of(form.controls(), [](const Control* control) {
    const auto* tree = dynamic_cast<const TreeView*>(control);
    return tree && tree->isUsable() && tree->nodes().empty();
  });
}

}  // namespace

void Farmer::answer(Form& form) {
  if (hasVariantLeft()) chooseVariant(form);
  const bool offersNothing = hasEmptyTree(form);  // a tree can also be emptied by a useless answer
  if (options_.ask) {
    TerminalUser::answer(form);
    outcome_ = cancelled() ? Outcome::Cancelled : Outcome::Confirmed;
  } else {
    form.control("cmdOK").use();
    outcome_ = form.Visible() ? Outcome::Refused : Outcome::Confirmed;
  }
  // The tree must be empty both before and after: one that the answer filled or emptied does not
  // count.
  if (outcome_ == Outcome::Confirmed && offersNothing && hasEmptyTree(form))
    outcome_ = Outcome::NothingToTick;
}

void Farmer::chooseVariant(const Form& form) {
  std::string known;
  for (Control* control : form.controls()) {
    auto* variants = dynamic_cast<ListBox*>(control);
    if (!variants || variants->Name != "cboVarianten" || !variants->isUsable()) continue;
    for (int i = 0; i < std::ssize(variants->items()); ++i) {
      const auto& [name, id] = variants->items()[i];
      const std::string number = std::to_string(id);
      // Number and name are compared in one pass, so the first item that fits either way wins.
      // Once set, variantChosen_ keeps later dialogs from choosing again.
      variantChosen_ = options_.variant == number || options_.variant == name;
      if (variantChosen_) return variants->ListIndex(i);
      known = AppendToList(known, number + " (" + name + ")", ", ");
    }
  }
  refuse(known.empty() ? "This report has no variants; leave --variant out."
                       : "There is no variant " + options_.variant + ", only " + known + ".");
}

}  // namespace vmreport
