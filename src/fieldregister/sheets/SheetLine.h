#pragma once

#include <array>
#include <string>
#include <vector>

#include "fieldregister/sheets/clsSGMassnahmen.h"

namespace vmreport {

/// What the head of a sheet has room for of a parcel's biodiversity areas.
struct Biodiversity {
  struct Area {
    std::string name;
    float hectares = 0;
  };
  std::array<Area, 3> areas;
  std::int32_t highStemTrees = 0, singleTrees = 0;
};

/// The parcel crop that a sheet is about.
struct SheetCrop {
  std::string parcelId, parcelName;
  float parcelArea = 0;
  std::string id, name, variety, kindName;
  std::int32_t kind = 0;  ///< a KulturTyp
  float area = 0;
  std::int32_t previousKind = 0, catchKind = 0;  ///< the KulturTyp of these crops where it has any, else 0
  Biodiversity biodiversity;
  Nutrients need;  ///< as the fertilisation plan has it

  Nutrients perHectare(const Nutrients& amount) const { return area > 0 ? amount.per(area) : Nutrients(); }
};

/// The sums that stand beside a measure. Costs and margins cover the measure types up to its own, so the last
/// line of a parcel crop has the whole figures.
struct SheetFigures {
  Amounts ofType;           ///< of all measures of its type
  Nutrients applied, need;  ///< beside a fertilisation only; what was applied is per hectare
  double directCosts = 0, machineCosts = 0, labourCosts = 0;
  double margin = 0;           ///< harvest and direct payments less the direct costs
  double marginAfterWork = 0;  ///< less machines and labour too
  double catchCropMargin = 0;  ///< a catch crop has its margin here
};

/// A line of the field sheet: a product, a machine and a worker of one measure side by side. It points into
/// the crop and the measures that it was made from; a part that it lacks is an empty one, never null.
struct SheetLine {
  explicit SheetLine(const SheetCrop& of);

  const SheetCrop* crop;
  const Biodiversity* biodiversity;
  const MeasureRow *measure, *product, *machine, *worker;
  std::int32_t waitingPeriod = 0;
  Value remark;
  SheetFigures figures;
};

/// The lines of a parcel crop, by measure type and date. Without measures it has one line. The first line
/// shows the biodiversity areas.
std::vector<SheetLine> FillParzellenArray(const SheetCrop& crop, const clsSGMassnahmen& measures);

}  // namespace vmreport
