#include "fieldregister/sheets/SheetLine.h"

#include <algorithm>
#include <span>
#include <tuple>

#include "frame/Rounding.h"
#include "platform/Text.h"

namespace vmreport {

namespace {

const MeasureRow noRow;
const Biodiversity noBiodiversity;

using Rows = std::vector<const MeasureRow*>;

bool comesBefore(const MeasureRow* a, const MeasureRow* b) {
  const auto when = [](const MeasureRow* row) { return std::tie(row->type, row->date, row->sequence); };
  if (when(a) != when(b)) return when(a) < when(b);
  if (const auto byKey = compareText(a->measureId, b->measureId); byKey != 0) return byKey < 0;
  return compareText(a->productName, b->productName) < 0;
}

/// The sums of a parcel crop, as they grow from one measure type to the next.
class RunningSums {
 public:
  RunningSums(const SheetCrop& crop, const clsSGMassnahmen& measures) : crop_(crop), measures_(measures) {}

  /// The types are asked for in ascending order.
  const SheetFigures& upTo(std::int32_t type) {
    if (type != type_) add(type);
    type_ = type;
    return figures_;
  }

 private:
  void add(std::int32_t type) {
    const Amounts exact = measures_.amounts(type);
    const Amounts amounts{toFiveCentimes(exact.products), toFiveCentimes(exact.machines),
                          toFiveCentimes(exact.labour)};
    const bool earns = type == Massnahmentyp::Ernte || type == Massnahmentyp::Direktzahlungen;
    figures_.ofType = amounts;
    (earns ? revenue_ : figures_.directCosts) += amounts.products;
    figures_.machineCosts += amounts.machines;
    figures_.labourCosts += amounts.labour;

    const double margin = revenue_ - figures_.directCosts;
    (crop_.kind == KulturTyp::Zwischenkultur ? figures_.catchCropMargin : figures_.margin) = margin;
    figures_.marginAfterWork = margin - figures_.machineCosts - figures_.labourCosts;

    const bool fertilises = type == Massnahmentyp::Duengung;
    figures_.applied = fertilises ? crop_.perHectare(measures_.nutrients()) : Nutrients();
    figures_.need = fertilises ? crop_.need : Nutrients();
  }

  const SheetCrop& crop_;
  const clsSGMassnahmen& measures_;
  std::int32_t type_ = 0;
  double revenue_ = 0;
  SheetFigures figures_;
};

/// Adds the lines of one measure: its n-th product, machine and worker share the n-th line. A row that is
/// none of the three takes a product's place.
void layOut(std::span<const MeasureRow* const> rows, const SheetLine& blank, std::vector<SheetLine>& lines) {
  const std::size_t first = lines.size();
  std::size_t products = first, machines = first, workers = first;
  const auto next = [&](std::size_t& place) -> SheetLine& {
    if (place == lines.size()) lines.push_back(blank);
    return lines[place++];
  };
  for (const MeasureRow* row : rows) {
    if (row->kind == InhaltCode::Maschine) {
      next(machines).machine = row;
    } else if (row->kind == InhaltCode::Arbeit) {
      next(workers).worker = row;
    } else {
      SheetLine& line = next(products);
      if (row->kind == InhaltCode::Produkt) line.product = row;
      line.waitingPeriod = row->waitingPeriod;
      line.remark = row->productRemark.value_or(row->measureRemark.value_or(""));
    }
  }
  // Without a product to carry it, the measure's remark stands on each line.
  if (products > first) return;
  for (SheetLine& line : std::span(lines).subspan(first))
    line.remark = blank.measure->measureRemark.value_or("");
}

}  // namespace

SheetLine::SheetLine(const SheetCrop& of)
    : crop(&of),
      biodiversity(&noBiodiversity),
      measure(&noRow),
      product(&noRow),
      machine(&noRow),
      worker(&noRow) {}

std::vector<SheetLine> FillParzellenArray(const SheetCrop& crop, const clsSGMassnahmen& measures) {
  Rows rows;
  for (const MeasureRow& row : measures.measures()) rows.push_back(&row);
  std::ranges::stable_sort(rows, comesBefore);

  std::vector<SheetLine> lines;
  RunningSums sums(crop, measures);
  for (auto first = rows.begin(); first != rows.end();) {
    SheetLine blank(crop);
    blank.measure = *first;
    blank.figures = sums.upTo(shownType(blank.measure->type));
    // A sprayed fertiliser has another type than the rest of its measure, and so a line of its own.
    const auto end = std::find_if(first, rows.end(), [&](const MeasureRow* row) {
      return row->measureId != blank.measure->measureId || row->type != blank.measure->type;
    });
    layOut({first, end}, blank, lines);
    first = end;
  }

  if (lines.empty()) lines.emplace_back(crop).remark = "";
  lines.front().biodiversity = &crop.biodiversity;
  return lines;
}

}  // namespace vmreport
