#pragma once

#include <tuple>

#include "platform/Memo.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

/// The code table for a list that asks the same in row after row. It answers as clsvmEigenschaft does, and
/// reads each answer once; the texts hold as long as the object.
class CodeTable {
 public:
  using Lookup = clsvmEigenschaft::Lookup;

  explicit CodeTable(Farm farm) : codes_(std::move(farm)) {}

  const std::string& text(Codefamilie family, std::int32_t element, Lookup kind = Lookup::Text) const {
    return texts_.get({family, element, kind}, [&] { return codes_.GetText(family, element, kind); });
  }
  const std::string& shortText(Codefamilie family, std::int32_t element) const {
    return text(family, element, Lookup::Kurztext);
  }
  /// "kg"
  const std::string& unit(std::int32_t element) const { return shortText(Codefamilie::Einheiten, element); }

  double value(Codefamilie family, std::int32_t element, Lookup kind = Lookup::Wert) const {
    return values_.get({family, element, kind}, [&] { return codes_.GetWert(family, element, kind); });
  }
  /// The element that the code refers to.
  std::int32_t reference(Codefamilie family, std::int32_t element) const {
    return references_.get({family, element}, [&] { return codes_.GetBezugselement(family, element); });
  }

  /// The short text and the text of the family's interval that holds a value.
  struct Interval {
    std::string name, description;
  };
  const Interval& interval(Codefamilie family, double value) const {
    return intervals_.get({family, value}, [&] {
      return Interval{codes_.Intervall(family, value), codes_.IntervallBeschreibung(family, value)};
    });
  }

 private:
  using Question = std::tuple<Codefamilie, std::int32_t, Lookup>;

  clsvmEigenschaft codes_;
  mutable Memo<Question, std::string> texts_;
  mutable Memo<Question, double> values_;
  mutable Memo<std::pair<Codefamilie, std::int32_t>, std::int32_t> references_;
  mutable Memo<std::pair<Codefamilie, double>, Interval> intervals_;
};

}  // namespace vmreport
