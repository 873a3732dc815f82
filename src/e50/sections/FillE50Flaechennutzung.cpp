// A row for each crop on a parcel: n2 is its group of rows, n3 the crop's group, n6 its place in that group
// and n5 the block of the form. On screen the ceded land follows, on paper blank lines, which have an s20.
// The rows are gathered in "dummy" and stay there too.

#include "e50/sections/FillE50Flaechennutzung.h"

#include "e50/sections/Section.h"
#include "e50/sections/clsE50Flaechennutzung.h"
#include "platform/Dates.h"

namespace vmreport {

namespace {

using RowGroup = clsE50Flaechennutzung::RowGroup;

/// The two blocks of the printed form, and how many lines each has at least.
constexpr std::int32_t firstBlock = 1, secondBlock = 2;
constexpr int linesOfFirstBlock = 20, linesOfSecondBlock = 8;
/// Ceded land follows the crops of its group.
constexpr std::int32_t afterAllCrops = 10000;

Value productionText(const Recordset& crop) {
  if (!crop.has("Produktion")) return Null;
  return format(crop["Produktion"], "#,##0.0") + " " + crop.text("Einheit");
}

Value block(const Recordset& crop) {
  return crop.has("Zeilengruppe") ? Value(firstBlock) : Null;
}

void addBlankLines(ScratchTable& table, const Recordset& crops) {
  int written = 0;
  for (const Recordset& crop : crops.Clone()) written += !block(crop).isNull();
  fillUp(table, written, linesOfFirstBlock,
         {{"s1", "z"}, {"s7", "zz"}, {"s20", "zzz"}, {"n2", RowGroup::OtherLand}, {"n5", firstBlock}});
  fillUp(table, 0, linesOfSecondBlock,
         {{"s1", "z"}, {"s7", "zz"}, {"s20", "bbb"}, {"n2", RowGroup::Blank}, {"n5", secondBlock}});
}

}  // namespace

bool FillE50Flächennutzung(const std::string& strJahr, Byte bytSollIst, bool bPaperVersion) {
  return fillSection(strJahr, bytSollIst, [&](const Farm& farm, ScratchTable&) {
    ScratchTable table("dummy");
    const clsE50Flaechennutzung land(farm);
    const Recordset crops = land.crops();
    table.copy(crops, {{"s1", "Parzellenname"},
                       {"s2", "Überschrift"},
                       {"s3", "Kulturname"},
                       {"s4", "Sorte"},
                       {"s5", productionText},
                       {"s6", "Einheit"},
                       {"s7", "Kulturtyp"},
                       {"s8", "Junganlage"},
                       {"n2", "Zeilengruppe"},
                       {"n3", "Gruppe"},
                       {"n4", "Elementcode"},
                       {"n5", block},
                       {"n6", "Reihenfolge"},
                       {"sgl1", "Kulturfläche"},
                       {"sgl2", "Parzellenfläche"},
                       {"dbl10", "Produktion"}});
    if (bPaperVersion) {
      addBlankLines(table, crops);
    } else {
      table.everyRow({{"s4", " "},
                      {"n2", RowGroup::OtherLand},
                      {"n3", clsE50Flaechennutzung::groupOfOtherLand},
                      {"n5", firstBlock},
                      {"n6", afterAllCrops}});
      table.copy(land.cededLand(), {{"s1", "Grundstueckname"}, {"s3", "Eigentumsart"}, {"sgl1", "Flaeche"}});
    }
    farm.db().Execute("INSERT INTO dummyReportData SELECT * FROM dummy");
  });
}

}  // namespace vmreport
