#pragma once

#include "platform/Dates.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// A list about some categories of animals in a period, which holds its whole last day.
class PeriodList : public FarmReader {
 public:
  using FarmReader::FarmReader;

  void BeginDatum(Date day) { first_ = day; }
  void EndDatum(Date day) { last_ = day; }
  /// "10,30"
  void SelectedKategorieCodes(std::string codes) { categories_ = std::move(codes); }
  /// The three at once, as a dialog answers them.
  void select(const std::string& first, const std::string& last, const std::string& categories) {
    BeginDatum(parseDate(first));
    EndDatum(parseDate(last));
    SelectedKategorieCodes(categories);
  }

 protected:
  Date firstDay() const { return first_; }
  Date lastDay() const { return last_; }
  const std::string& categories() const { return categories_; }
  /// The rows of a statement that takes :from, :to and :categories.
  Recordset selected(std::string_view statement) const {
    return rows(statement, {{"from", first_}, {"to", last_}, {"categories", listOf(itemsOf(categories_))}});
  }
  /// The farm with the codes that were valid on a day.
  Farm farmOn(Date day) const {
    Farm then = farm();
    then.year = yearOf(day);
    return then;
  }

 private:
  Date first_ = today(), last_ = today();
  std::string categories_;
};

}  // namespace vmreport
