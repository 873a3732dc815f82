/*
 * Keeps a list of rows and running totals in step. The constructor fixes the columns, compute()
 * empties both and runs the caller's row-making function under a trap, and add(), called from that
 * function, writes a row and adds the same amounts to the totals.
 */
#include "nutrientbalance/crops/CropRequirement.h"

#include "refdata/NutrientColumns.h"

namespace vmreport {

namespace {
constexpr NutrientColumns yearlyNeed = {"NBedarf_Jahr", "P2O5Bedarf_Jahr", "K2OBedarf_Jahr", "MgBedarf_Jahr"};
}

CropRequirement::CropRequirement(Columns columns, Farm farm) : FarmReader(std::move(farm)) {
  for (const char* norm : {"P2O5Bedarf", "K2OBedarf", "MgBedarf"}) columns.push_back({norm, Kind::Double});
  result_ = Recordset(columns + yearlyNeed.as(Kind::Long));
}

bool CropRequirement::compute(const std::function<void()>& addRows) {
  const auto forgetTotals = [&] {
    need_ = {};
    area_ = 0;
  };
  result_ = Recordset(result_.columns());
  forgetTotals();
  const bool complete = trap([&] { return addRows(), true; });
  if (!complete) forgetTotals();
  return complete;
}

void CropRequirement::add(Fields fields, const Nutrients& norms, const Nutrients& need, float land) {
  const Nutrients amounts = need.single();
  result_.AddNew();
  for (const auto& [column, value] : fields) result_[column] = value;
  result_["P2O5Bedarf"] = norms.P2O5;
  result_["K2OBedarf"] = norms.K2O;
  result_["MgBedarf"] = norms.Mg;
  yearlyNeed.write(result_, amounts);
  result_.Update();
  // The totals take the amounts before the list's Long columns make them whole, and return to
  // single precision after each row.
  need_ = (need_ + amounts).single();
  area_ += land;
}

}  // namespace vmreport
