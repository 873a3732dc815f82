// A row for each sub-category and group of animals, and a second one without places where animals were both
// away (s11 begins with "-") and taken in ("+"). The paper form ends in blank lines, whose s20 is "zzz".

#include "e50/sections/FillE50Tierbestand.h"

#include "animals/records/Lists.h"
#include "animals/records/clsvmTierGruppe.h"
#include "e50/sections/Section.h"
#include "e50/sections/clsE50Tierbestand.h"
#include "platform/Dates.h"

namespace vmreport {

namespace {

// Counts the written lines too: 14 lines of animals leave 6 blank ones, and 20 or more leave none.
constexpr int linesOfPaperForm = 20;
/// Where the template sorts the blank lines.
constexpr std::int32_t afterAllCategories = 1000, afterAllSubcategories = 9000;
// The code within the family Stichtage whose additional text is printed as s14.
constexpr std::int32_t censusDay = 1;  // among the reference days

// The group reader is made once and lives in the returned function, so all lines of the copy share
// it. Group numbers from 1 up are looked up; 0 or less gives the plain word "Gruppe".
TextOfRow groupName(const Farm& farm) {
  return [groups = clsvmTierGruppe(farm)](const Recordset& line) {
    const std::int32_t group = line.whole("TierGruppeNr");
    return group > 0 ? groups.TierGruppenName(group) : "Gruppe";
  };
}

/// A code's text where the line has the code at all.
auto ifRecorded(const char* column, TextOfRow text) {
  // codeText alone would look up a code even for a line that has none. Here such a line gets Null,
  // and the field stays without a text.
  return [=](const Recordset& line) { return line.has(column) ? Value(text(line)) : Null; };
}

// The pattern adds the plus sign, while a minus comes with the number itself: 3.5 becomes "+3.50"
// and -2 becomes "-2.00". Zero gives Null, so a line without such animals has no s11.
Value signedAnimals(const Recordset& line) {
  const double animals = line.number("Tiere");
  if (animals == 0) return Null;
  return format(animals, animals > 0 ? "+###0.00" : "###0.00");
}

double placeInList(const Recordset& line) {
  return sortNumber(line.whole("Tierkategorie"), line.whole("TierGruppeNr"));
}

// Built once for the whole copy, with the lookups held inside its functions. Plaetze goes into
// both n2 and dbl3, with 0 where a line has no places; columns given by name alone are copied as
// they are.
ScratchTable::Mapping columnsOfLine(const Farm& farm) {
  return {
      {"s1", codeText(farm, Codefamilie::Tierkategorien, "Tierkategorie")},
      {"s2", "Bezeichnung"},
      {"s5", ifRecorded("Aufstallungssystem",
                        codeText(farm, Codefamilie::Aufstallungssysteme, "Aufstallungssystem"))},
      {"s6", ifRecorded("TiereMitNurMist", shortCodeText(farm, Codefamilie::Mistanteile, "TiereMitNurMist"))},
      {"s7", groupName(farm)},
      {"s8", "Kostenstelle"},
      {"s9", "Kostenträger"},
      {"s10", "Sachkonto"},
      {"s11", signedAnimals},
      {"n2", orZero("Plaetze")},
      {"n3", "Tiere"},
      {"n4", "AnzahlRAUS"},
      {"n5", "AnzahlBTS"},
      {"n6", "AnzahlFreiland"},
      {"n7", orZero("TierGruppeNr")},
      {"n10", "LaufhofTage"},
      {"n12", "WeideStunden"},
      {"n13", "WeideTage"},
      {"n14", "Tierkategorie"},
      {"n15", "Unterkategorie"},
      {"dbl1", "GVE"},
      {"dbl2", "AnzahlStückEndePeriode"},
      {"dbl3", orZero("Plaetze")},
      {"dbl4", "Tage"},
      {"dbl5", "AnzahlStückVorjahr"},
      {"dbl6", orZero("StichtagsbestandAgis")},
      {"dbl7", "GVEFaktor"},
      {"dbl8", "LaufhofTiere"},
      {"dbl11", "WeideTiere"},
      {"dbl12", placeInList}};
}

}  // namespace

// The callback refers to the parameters instead of copying them, which holds because it runs
// before fillSection returns.
bool FillE50Tierbestand(const std::string& strJahr, Byte SollIst, Date first, Date last, bool bPaperVersion) {
  return fillSection(strJahr, SollIst, [&](const Farm& farm, ScratchTable& report) {
    const Recordset lines = clsE50Tierbestand(farm).CloneRS();
    const std::string census =
        clsvmEigenschaft(farm).GetText(Codefamilie::Stichtage, censusDay, clsvmEigenschaft::Zusatztext);
    // Has to precede the copy, as these fields go into the rows written afterwards. The points in
    // the pattern are escaped to be printed as they are: 1 May gives "01.05.".
    report.everyRow({{"s12", format(first, R"(dd\.mm\.)")},
                     {"s13", format(last, R"(dd\.mm\.)")},
                     {"s14", census + "."},
                     {"n1", farm.year}});
    report.copy(lines, columnsOfLine(farm));
    // Blank lines carry the high sort numbers 1000 and 9000 to come after the animals. fillUp
    // drops the fields set by everyRow, so they don't show the period or the year.
    if (bPaperVersion)
      fillUp(report, lines.RecordCount(), linesOfPaperForm,
             {{"n14", afterAllCategories}, {"n15", afterAllSubcategories}, {"s20", "zzz"}});
  });
}

}  // namespace vmreport
