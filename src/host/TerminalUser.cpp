/*
 * Runs a dialog over text streams: show prints the form, a line is read, act applies it, and this
 * repeats until the form is no longer visible or the input ends. Both show and act take the
 * controls from inOrder and leave labels unnumbered, so the number that is printed is the number
 * that works. An Error from a control or from a refused line is printed, and the dialog goes on.
 */
#include "host/TerminalUser.h"

#include <algorithm>
#include <cstdio>
#include <iomanip>
#include <iostream>
#include <vector>

#include "host/Refusal.h"
#include "platform/Text.h"
#include "platform/forms/Form.h"

namespace vmreport {

namespace {

/// The controls from top to bottom: buttons come last.
std::vector<Control*> inOrder(const Form& form) {
  std::vector<Control*> controls = form.controls();
  // The partition is stable, so apart from the buttons moving last the controls keep the form's
  // order, and their numbers stay the same from one showing to the next.
  std::stable_partition(controls.begin(), controls.end(),
                        [](Control* control) { return !dynamic_cast<Button*>(control); });
  return controls;
}

bool isLabel(const Control* control) {
  return dynamic_cast<const Label*>(control);
}

/// "3" clicks, "3.2" chooses, "3 some text" writes, an empty line is OK. Returns the control that was used.
const Control& act(const Form& form, const std::string& line) {
  if (line.empty()) {
    Control& ok = form.control("cmdOK");
    ok.use();
    return ok;
  }
  // Without a space find returns npos, so the whole line is the place and the text is empty.
  const std::string place = line.substr(0, line.find(' '));
  const std::string text = trim(line.substr(place.size()));
  int number = 0, entryNumber = 0;
  // "3.2" sets both numbers. "3" leaves entryNumber at 0, which means no entry, and "abc" leaves
  // number at 0, which is refused below.
  std::sscanf(place.c_str(), "%d.%d", &number, &entryNumber);

  std::vector<Control*> controls = inOrder(form);
  std::erase_if(controls, isLabel);
  // Hidden and disabled controls are still counted here, as in show; the next test refuses those
  // that cannot be used.
  if (number < 1 || number > std::ssize(controls)) refuse("There is no " + place + ".");
  Control& control = *controls[number - 1];
  if (!control.isUsable()) refuse(place + " cannot be used now.");
  const std::vector<Control::Entry> entries = control.entries();
  if (entryNumber < 0 || entryNumber > std::ssize(entries)) refuse("There is no " + place + ".");
  if (entryNumber > 0) {
    entries[entryNumber - 1].choose();
  } else {
    // A bare number is no choice for a control with a list, but a text after it is passed on.
    if (!entries.empty() && text.empty()) refuse("Please choose an entry, like " + place + ".1");
    control.use(text);
  }
  return control;
}

}  // namespace

void TerminalUser::answer(Form& form) {
  std::string line;
  while (form.Visible()) {
    show(form);
    cancelled_ = !std::getline(in_, line);
    // The input has ended, so the form is left as it is, even though it may still be visible.
    if (cancelled_) return;
    try {
      // If act throws, the assignment does not happen and cancelled_ keeps the false from reading
      // the line.
      cancelled_ = dynamic_cast<const CancelButton*>(&act(form, trim(line))) != nullptr;
    } catch (const Error& error) {
      out_ << error.what() << "\n";
    }
  }
}

void TerminalUser::read(const Message& message) {
  out_ << message.text << "\n";
}

void TerminalUser::show(const Form& form) {
  const auto print = [&](const std::string& number, const std::string& text) {
    out_ << std::setw(6) << number << "  " << text << "\n";
  };
  out_ << "\n" << form.Caption << "\n\n";
  int count = 0;
  for (Control* control : inOrder(form)) {
    // Counted before invisible controls are skipped, so numbers may have gaps but do not shift
    // when a control appears or vanishes.
    const std::string number = isLabel(control) ? "" : std::to_string(++count);
    if (!control->Visible || !control->Enabled) continue;
    const std::string text = trim(control->content() + " " + control->Caption);
    if (isLabel(control)) {
      out_ << text << "\n";
      continue;
    }
    print(number, text);
    int entryCount = 0;
    for (const Control::Entry& entry : control->entries()) {
      print(number + "." + std::to_string(++entryCount),
            std::string(2 * entry.level, ' ') + (entry.chosen ? "[x] " : "[ ] ") + entry.text);
    }
  }
  out_ << "\n\"1\" clicks, \"1.2\" chooses, \"1 2025\" writes, Enter is OK: " << std::flush;
}

}  // namespace vmreport
