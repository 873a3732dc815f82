#pragma once

#include "refdata/PeriodReader.h"

namespace vmreport {

/// A list about some categories of animals in a period, which is today until it is set.
class PeriodList : public PeriodReader {
 public:
  explicit PeriodList(Farm farm = {}) : PeriodReader(std::move(farm)) {
    BeginDatum(today());
    EndDatum(today());
  }

  /// "10,30"
  void SelectedKategorieCodes(std::string codes) { categories_ = std::move(codes); }
  /// The three at once, as a dialog answers them.
  void select(const std::string& first, const std::string& last, const std::string& categories) {
    BeginDatum(parseDate(first));
    EndDatum(parseDate(last));
    SelectedKategorieCodes(categories);
  }

 protected:
  const std::string& categories() const { return categories_; }
  /// The rows of a statement that takes :from, :to and :categories.
  Recordset selected(std::string_view statement) const {
    return rows(statement,
                {{"from", firstDay()}, {"to", lastDay()}, {"categories", listOf(itemsOf(categories_))}});
  }

 private:
  std::string categories_;
};

}  // namespace vmreport
