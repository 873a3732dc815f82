#pragma once

#include <functional>

#include "refdata/FarmReader.h"
#include "refdata/Nutrients.h"

namespace vmreport {

/// The nutrients that one section of the farm's crops needs in a farm year and plan variant, in kilograms:
/// a list, whose amounts are whole numbers, and totals of the unrounded amounts. Every figure is 0 until
/// Berechnen() has run without error.
class CropRequirement : public FarmReader {
 public:
  Nutrients BedarfJahr() const { return need_; }
  float NBedarfJahr() const { return static_cast<float>(need_.N); }
  float P2O5BedarfJahr() const { return static_cast<float>(need_.P2O5); }
  float K2OBedarfJahr() const { return static_cast<float>(need_.K2O); }
  float MgBedarfJahr() const { return static_cast<float>(need_.Mg); }

  Recordset CloneRS() const { return result_.Clone(); }

 protected:
  /// The list has these columns, then the norms of P2O5, K2O and Mg and the four yearly amounts.
  CropRequirement(Columns columns, Farm farm);

  /// Makes the list anew. An error ends it and is trapped; its rows stay and the totals are 0.
  bool compute(const std::function<void()>& addRows);

  using Fields = std::initializer_list<std::pair<std::string_view, Value>>;
  /// Adds a row and counts it. The norm of nitrogen is among the fields: each list shows it in its own way.
  void add(Fields fields, const Nutrients& norms, const Nutrients& need, float land = 0);
  double area() const { return area_; }

 private:
  Recordset result_;
  Nutrients need_;
  float area_ = 0;
};

}  // namespace vmreport
