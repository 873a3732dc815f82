#pragma once

#include <cstdint>
#include <optional>

#include "platform/forms/Form.h"

namespace vmreport {

/// What the dialogs share that ask for a report's settings. A dialog fills its lists when it loads, and its
/// answers are empty until the user confirms them. In a silent request (property "silent") it confirms what
/// is preselected and asks nobody.
class ReportDialog : public Form {
 public:
  Button cmdOK{*this, "cmdOK", "ok", "#9999.1"};
  CancelButton cmdExit{*this, "cmdExit", "abbrechen", "#9999.2"};

  /// Whether the host wants no questions asked. A property that is missing or Null says no.
  static bool isSilent();

 protected:
  ReportDialog();

  /// Fills the lists and selects what most users want.
  virtual void fill() = 0;
  /// Takes the answers from the controls. False keeps the dialog open, with all answers still empty.
  virtual bool accept() = 0;
  virtual void answerSilently();

  /// The farm's years, with the current one selected.
  static void fillYears(ComboBox& years);
  /// The year that stands in the box; empty when it is none.
  static std::string yearIn(const ComboBox& years);

  /// The plan variants of a year, with the active one selected. False when there is none.
  static bool fillVariants(ComboBox& variants, const Value& year);
  /// The number of the selected variant, else of the first; `withoutAny` in an empty box. A number that no
  /// report can take is none: the user is told.
  static std::optional<Byte> variantIn(const ComboBox& variants, Byte withoutAny = 0);
  /// The active variant of the current year, or a missing value.
  static Value activeVariant();

  /// The items of a text, numbered from 1, with the first selected.
  static void fillSortOrders(ListBox& orders, std::string_view textKey);

  /// The component's own messages exist in German and French.
  static void say(const std::string& german, const std::string& french);

 private:
  void Load() final;
  void Activate() final;
};

}  // namespace vmreport
