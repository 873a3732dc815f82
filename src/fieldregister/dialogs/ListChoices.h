#pragma once

#include <string>

#include "platform/forms/Form.h"

// Groups of controls that several dialogs of the field register have.

namespace vmreport {

/// What a dialog's dates hold unless the user confirmed it: 31 December 1899.
inline constexpr Date cancelledDate{1.0};

/// The first and the last day of a period.
struct PeriodChoice {
  Form& form;
  Label lblBegin{form, "lblBegin", "BeginDate", "#1000.4"};
  DatePicker DTPicker1{form, "DTPicker1"};
  Label lblEnd{form, "lblEnd", "EndDate", "#1000.5"};
  DatePicker DTPicker2{form, "DTPicker2"};

  /// Proposes the host's period, else the farm year.
  void fill();
  void enable(bool enabled);
  Date first() const { return DTPicker1.Value(); }
  Date last() const { return DTPicker2.Value(); }
};

/// One of the types of product.
struct ProductTypeChoice {
  Form& form;
  const char* tag;
  Label lblProductTyps{form, "lblProductTyps", "ProduktTypen", tag};
  ComboBox cboProductTyps{form, "cboProductTyps"};

  /// Offers the types from the first to this one, or all, with the first selected. Their names are those of
  /// the year that the host left in the property bag, else of the farm year.
  void fill(std::int32_t lastType = 7);
  /// 0 and the empty text when the box shows a text that is no type.
  std::int32_t type() const { return cboProductTyps.ItemData(); }
  std::string name() const { return type() > 0 ? cboProductTyps.Text() : ""; }
};

/// A list per crop or per parcel.
struct GroupingChoice {
  Form& form;
  Frame optgrpParzellenKulturen{form, "optgrpParzellenKulturen", "Listenauswahl nach", "#1000.21"};
  OptionButton optKulturen{optgrpParzellenKulturen, "optKulturen", "Kulturen", "#1000.22"};
  OptionButton optParzellen{optgrpParzellenKulturen, "optParzellen", "Parzellen", "#1000.23"};

  void fill() { optKulturen.Value(true); }
  /// One of Gruppierung.
  std::int32_t chosen() const;
};

}  // namespace vmreport
