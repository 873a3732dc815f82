/*
 * Fills the report table of the soil-cover check from one computed clsSRBodenbedeckung. The check
 * does its work in its constructor, so the totals and the rows read afterwards come from the same
 * run. Legend texts and totals are set as values for every row, then the rows are copied with
 * their columns renamed to the short names of the report.
 */
#include "fieldregister/checks/FillBodenbedeckung.h"

#include "fieldregister/checks/clsSRBodenbedeckung.h"
#include "frame/ScratchTable.h"
#include "frame/clsResource.h"
#include "land/CoverCodes.h"
#include "refdata/Codes.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

namespace {

/// A column of what stood before the main crop, if anything did.
auto before(const char* previousCrop, const char* catchCrop) {
  // The kind is looked at row by row, so one report column can draw on two source columns. A part
  // with neither a previous nor a catch crop gives an empty value. The names are captured as
  // pointers, which suits the string literals passed below.
  return [=](const Recordset& part) -> Value {
    const std::int32_t kind = part.whole("VorZwischenkulturCode");
    if (kind == KulturTyp::Vorkultur) return part[previousCrop];
    return kind == KulturTyp::Zwischenkultur ? part[catchCrop] : Value();
  };
}

}  // namespace

// One kind of row: a part of a main crop's area on open arable land, with the previous or catch crop that
// covered it, if any, and its verdict. Every row repeats the legend and the totals.
bool FillBodenbedeckung(const std::string& Betriebsjahr, Byte SollIst) {
  return fillReport([&](ScratchTable& report) {
    const Farm farm = openFarm(Betriebsjahr, SollIst);
    // Needs the opened farm, because year and data are used at once during construction.
    const clsSRBodenbedeckung check(farm);

    const clsvmEigenschaft codes(farm);
    // The legend needs both forms of a code's text: this one gives the short form, the next one
    // what GetText returns by default.
    const auto shortText = [&](Codefamilie family, std::int32_t element) {
      return codes.GetText(family, element, clsvmEigenschaft::Kurztext);
    };
    const auto text = [&](Codefamilie family, std::int32_t element) {
      return codes.GetText(family, element);
    };
    // s16 follows the year: 2014 shows the text of VorSeptemberBis2014, 2015 that of VorSeptember.
    // The check changes its rule for catch crops at the same year, so the two must move together.
    // s5 stays empty unless the farm is a small one.
    report.everyRow(
        {{"s5", check.isSmallFarm() ? Value(gResource->GetText("303.11")) : Value()},
         {"s15", shortText(Codefamilie::Anbauformen, Saattermin::ErnteNachAugust)},
         {"s16", shortText(Codefamilie::Anbauformen,
                           farm.year >= 2015 ? Saattermin::VorSeptember : Saattermin::VorSeptemberBis2014)},
         {"s17", shortText(Codefamilie::Anbauformen, Saattermin::ImSeptember)},
         {"s18", text(Codefamilie::Anbauformen, Saattermin::ErnteNachAugust)},
         {"s19", gResource->GetText("303.16")},
         {"s20", text(Codefamilie::Anbauformen, Saattermin::ImSeptember)},
         {"s21", shortText(Codefamilie::Erntetermine, Erntetermin::NachMitteNovember)},
         {"s22", shortText(Codefamilie::Erntetermine, Erntetermin::NachMitteFebruar)},
         {"n1", check.AnzahlKulturenNichtErfuellt()},
         {"dbl3", check.OffeneAckerflaeche()},
         {"dbl4", check.SumZKFlaecheMitErnteNach15Nov()},
         {"dbl5", check.SumZKFlaecheMitErnteNach15Feb()},
         {"dbl6", check.SumZKFlaecheMitSaatbis30Sept()}});

    // s2, s3 and dbl1 depend on what stood before. In s3 that is a code for a previous crop but
    // the sowing period for a catch crop, which the check leaves unset from the year in which any
    // catch crop will do. dbl1 and dbl2 are equal where something stood before, since both hold
    // the area of the part; on the uncovered remainder dbl1 is empty.
    report.copy(check.CloneRS(), {{"s1", "Parzellenname"},
                                  {"s2", before("VorkulturName", "ZwischenkulturName")},
                                  {"s3", before("VorkulturCode", "ZwischenkulturSaatterminBezeichnung")},
                                  {"s4", "HauptkulturName"},
                                  {"s6", "BedingungErfuellt"},
                                  {"s7", "ZwischenkulturErnteterminBezeichnung"},
                                  {"s8", "HauptkulturAussaattechnikBezeichnung"},
                                  {"s9", "ZwischenkulturAussaattechnikBezeichnung"},
                                  {"dbl1", before("VorkulturFlaeche", "ZwischenkulturFlaeche")},
                                  {"dbl2", "HauptkulturFlaeche"}});
  });
}

}  // namespace vmreport
