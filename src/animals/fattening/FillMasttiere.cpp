// Five kinds of rows, in this order, told apart by n15 and n14:
//   1, 1 to 4  the lots of the four sections: exits, closing stock, entries, opening stock; n13 is their kind
//   2, 0       the growth of each sex (n12), and of all (999) when there are several
//   3, 0       the growth of each sub-category (n12)
//   4, 0       the heads that came and went, by sub-category (n12) and sex
//   1, 9       five key figures, numbered in n13

#include "animals/fattening/FillMasttiere.h"

#include "animals/fattening/Fattening.h"
#include "animals/fattening/FatteningCategories.h"
#include "animals/herd/DebugSwitch.h"
#include "animals/herd/clsTierBerechnung.h"
#include "animals/records/Lists.h"
#include "frame/ScratchTable.h"
#include "frame/clsResource.h"
#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmTierkategorie.h"

namespace vmreport {

namespace {

using movements::Sum;
using Section = Fattening::Section;
using LotKind = Fattening::Kind;

std::string text(std::string_view key) {
  return gResource->GetText(key);
}

// Line breaks vanish without a space in their place, so words parted only by a break run together.
std::string inOneLine(const std::string& text) {
  return ReplaceAll(ReplaceAll(text, "\r", ""), "\n", "");
}

std::string nameOfSex(std::int32_t sex) {
  return clsvmEigenschaft(openFarm()).GetText(Codefamilie::Tiergeschlechter, sex);
}

std::string nameOfAnimals(std::int32_t category) {
  return text(category == Mastkategorie::Kaelber    ? "215.54"
              : category == Mastkategorie::Schweine ? "215.55"
                                                    : "215.56");
}

// The section is asked first because a weight class means arrivals among the entries but deaths
// among the exits. Stocks are plain lots and carry the name of the animals.
std::string titleOf(const Fattening::Lot& lot, std::int32_t category) {
  if (lot.section == Section::Entries) {
    if (lot.kind == LotKind::SecondClass) return text("215.57");
    if (lot.kind == LotKind::ThirdClass) return text("215.58");
    return text(category == Mastkategorie::Schweine ? "215.52" : "215.51");
  }
  switch (lot.kind) {
    case LotKind::Plain:
      return nameOfAnimals(category);
    case LotKind::EmergencySlaughter:
      return text("215.5");
    case LotKind::AllButDeaths:
      return text("215.6");
    default:
      return text("215.7");
  }
}

/// The lot's weight class or its sex, if it has either.
std::string subtitleOf(const Fattening::Lot& lot) {
  // The open end is tested first, or infinity would be written into a text. From 0 to 90 fills
  // 215.8 with 90, from 90 to 170 fills 215.10 with both, from 170 up fills 215.9 with 170, and a
  // lot without limits shows its sex.
  const auto [from, to] = lot.weights;
  if (to == Fattening::Weights::open)
    return from > 0 ? ReplaceAll(text("215.9"), "{0}", toText(from)) : nameOfSex(lot.sex);
  if (from == 0) return ReplaceAll(text("215.8"), "{0}", toText(to));
  return ReplaceAll(ReplaceAll(text("215.10"), "{0}", toText(from)), "{1}", toText(to));
}

void addLots(ScratchTable& report, const Fattening& fattening, std::int32_t category) {
  report.everyRow({{"n15", 1}});
  for (const Fattening::Lot& lot : fattening.lots()) {
    const double heads = lot.heads.orZero(), weight = lot.weight.orZero();
    // The numbers of Section and Kind go into n14 and n13, and that of Section also into a text
    // key, so reordering either enum changes the report. The price in dbl7 is per kg of carcass:
    // 6000 for 1000 kg live at a yield of 50 percent is 600000 / 50000 = 12, against 6 per kg live
    // in dbl6.
    report.add({{"s1", inOneLine(titleOf(lot, category))},
                {"s2", inOneLine(subtitleOf(lot))},
                {"s3", inOneLine(text("215." + toText(lot.section)))},
                {"n12", lot.sex},
                {"n13", lot.kind},
                {"n14", lot.section},
                {"dbl1", lot.heads},
                {"dbl2", lot.weight},
                {"dbl3", lot.weight.per(heads)},
                {"dbl4", lot.value},
                {"dbl5", lot.value.per(heads)},
                {"dbl6", lot.value.per(weight)},
                {"dbl7", lot.value.times(100).per(weight * lot.yield.orZero())},
                {"dbl8", lot.yield}});
  }
}

void addSexes(ScratchTable& report, const Fattening& fattening, std::int32_t category) {
  constexpr std::int32_t allSexes = 999;
  const auto add = [&](const Fattening::Growth& growth, bool isTotal) {
    // A gain of 1200 kg at 50 kg a unit makes 24 units, so a result of 2400 shows as 100 in dbl6.
    // The row of the total leaves the result itself, dbl10, empty.
    const Sum units = fattening.unitsOf(growth);
    report.add({{"s1", isTotal ? text("215.39") : nameOfAnimals(category)},
                {"s2", isTotal ? Value(Null) : nameOfSex(growth.code)},
                {"n12", isTotal ? allSexes : growth.code},
                {"dbl1", growth.animalDays},
                {"dbl2", growth.gain},
                {"dbl3", growth.dailyGain()},
                {"dbl4", growth.daysToFatten()},
                {"dbl5", units},
                {"dbl6", growth.result.per(units.orZero())},
                {"dbl10", isTotal ? Sum() : growth.result}});
  };
  report.everyRow({{"n14", 0}, {"n15", 2}});
  for (const Fattening::Growth& growth : fattening.bySex()) add(growth, false);
  // With a single sex the total would only repeat its row.
  if (fattening.bySex().size() > 1) add(fattening.ofAllSexes(), true);
}

void addSubcategories(ScratchTable& report, const Fattening& fattening) {
  report.everyRow({{"n13", 0}, {"n14", 0}, {"n15", 3}});
  for (const Fattening::Growth& growth : fattening.bySubcategory()) {
    report.add({{"s1", growth.name},
                {"n12", growth.code},
                {"dbl1", growth.animalDays},
                {"dbl2", growth.gain},
                {"dbl3", growth.dailyGain()},
                {"dbl5", fattening.unitsOf(growth)}});
  }
  report.everyRow({{"n13", 0}, {"n14", 0}, {"n15", 4}});
  // The rates in dbl4 and dbl6 are per hundred units of the whole category, not of the
  // sub-category, so they can be added up across rows: 3 deaths at 150 units give 2.
  for (const Fattening::Turnover& heads : fattening.turnover()) {
    report.add({{"s1", heads.subcategory.name},
                {"s2", nameOfSex(heads.sex)},
                {"n12", heads.subcategory.code},
                {"dbl1", heads.entries},
                {"dbl2", heads.exits},
                {"dbl3", heads.emergencySlaughters},
                {"dbl4", heads.emergencySlaughters.times(100).per(fattening.units())},
                {"dbl5", heads.deaths},
                {"dbl6", heads.deaths.times(100).per(fattening.units())}});
  }
}

void addKeyFigures(ScratchTable& report, const Fattening& fattening, std::int32_t unit) {
  // The units are 0 when there is no unit and also when there is no gain. Leaving here therefore
  // guards both divisions below, by the gain and by the units.
  if (fattening.units() == 0) return;
  report.everyRow({{"n12", 0}, {"n14", 9}, {"n15", 1}});
  std::int32_t number = 0;
  const auto add = [&](std::string_view title, const Value& figure, const Value& gain = Null) {
    // The number follows from the order of the calls, so a figure put in between renumbers those
    // after it. A title may name the size of the unit through its placeholder.
    report.add({{"s1", ReplaceAll(text(title), "{0}", toText(unit))},
                {"n13", ++number},
                {"dbl2", gain},
                {"dbl4", figure}});
  };
  add("215.15", fattening.result(), fattening.gain());
  add("215.16", fattening.units());
  add("215.17", fattening.result() / fattening.gain());
  add("215.18", fattening.result() / fattening.units());
  add("215.19", fattening.priceDifference());
}

}  // namespace

bool FillMasttiere(Date dBegin, Date dEnd, std::int32_t lTierkategorie, std::int32_t lTierGruppeNr) {
  // What the calculation warns of is read before the fill locks the farm.
  clsTierBerechnung calculation(openFarm());
  const bool isCalculated = trap([&] {
    // Period, category and group have to be set before Berechnen runs.
    calculation.PeriodeBeginn(dBegin);
    calculation.PeriodeEnde(dEnd);
    calculation.TierKategorie(lTierkategorie);
    calculation.TierGruppeNr(lTierGruppeNr);
    calculation.DebugSchalter(isDebugSwitchOn());
    calculation.Berechnen();
    return true;
  });
  return fillReportIfAny([&](ScratchTable& report) {
    // The segments are read only after a calculation that came through; otherwise the report
    // counts as having no rows.
    if (!isCalculated) return false;
    // Without a unit for the category, the figures per unit stay empty and the key figures are
    // left out, but the lots and the growth are still listed.
    const auto unit = valueOr<std::int32_t>(clsvmTierkategorie(openFarm()).Masteinheit(lTierkategorie));
    // A chosen group makes changes of group count as arrivals and departures for segments recorded
    // as a group. With -1, when none was chosen, such changes are ignored.
    const Fattening fattening(calculation.segments(), {dBegin, dEnd}, lTierkategorie, unit,
                              lTierGruppeNr > 0);
    addLots(report, fattening, lTierkategorie);
    addSexes(report, fattening, lTierkategorie);
    addSubcategories(report, fattening);
    addKeyFigures(report, fattening, unit);
    // The sub-categories need no test of their own, since their animal days are also in one of the
    // runs by sex.
    return !fattening.lots().empty() || !fattening.bySex().empty() || !fattening.turnover().empty();
  });
}

}  // namespace vmreport
