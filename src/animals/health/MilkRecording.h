#pragma once

#include "platform/Dates.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// What the two steps of the milk recording share: which weighings are meant, and its conventions.
class MilkRecording : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// The standard lactation, by which cows are compared, has so many days.
  static constexpr int standardDays = 305;
  /// Fat, protein and lactose are recorded in grams per kilogram of milk.
  static constexpr double gramsPerKilogram = 1000;
  /// The cell score is 3 at 100 thousand cells per millilitre, and one more for each doubling.
  static constexpr double baseScore = 3, baseThousandCells = 100;

  /// It holds its whole day, and its year is that of the texts.
  void StichDatum(Date day) { day_ = day; }
  /// "10,30": the weighings of these categories on that day.
  void SelectedKategorieCodes(std::string codes) { categories_ = std::move(codes); }
  /// Without categories: this cow's weighings up to that day. Without either, all that there are.
  void TierID(const std::string& id) { cows_.assign(!id.empty(), id); }
  /// Several at once; each has the rows that it would have alone.
  void animals(std::vector<Value> ids) { cows_ = std::move(ids); }

 protected:
  Date day() const { return day_; }
  const std::string& categories() const { return categories_; }
  const std::vector<Value>& cows() const { return cows_; }
  Farm farmOnDay() const { return inYear(farm(), yearOf(day_)); }

 private:
  Date day_;
  std::string categories_;
  std::vector<Value> cows_;
};

}  // namespace vmreport
