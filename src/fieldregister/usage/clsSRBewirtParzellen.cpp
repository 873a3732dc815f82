/*
 * Lists the parcels with the plots they lie on and adds up their areas. One query yields a row for
 * each pair of parcel and plot, sorted so that the rows of a parcel follow one another. Berechnen
 * has Plots fill in the plot's side of each row, and writeParcel the parcel's side on the first
 * row only. The getters for the totals and CloneRS hand out what the last Berechnen stored.
 */
#include "fieldregister/usage/clsSRBewirtParzellen.h"

#include <algorithm>
#include <optional>

#include "platform/Memo.h"
#include "platform/Text.h"
#include "refdata/CodeTable.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmAdressen.h"

namespace vmreport {

namespace {

const Columns columns = {{"Parzellenname", Kind::Text, 50},
                         {"KatasterNr", Kind::Text, 20},
                         {"Flurbezeichnung", Kind::Text, 50},
                         {"FlurEigentuemer", Kind::Text, 100},
                         {"Produktionskatasterzone", Kind::Text, 100},
                         {"Biolandbau", Kind::Double},
                         {"GemeindeBFSNr", Kind::Double},
                         {"Hanglage18_35", Kind::Double},
                         {"HanglageAb35", Kind::Double},
                         {"Rebsteillagen30_50", Kind::Double},
                         {"RebsteillagenAb50", Kind::Double},
                         {"RebTerrassenAb30", Kind::Double},
                         {"GWSchutzzone", Kind::Double},
                         {"Flaeche", Kind::Single},
                         {"ha_Parzelle", Kind::Single},
                         {"KorrFaktorP", Kind::Single},
                         {"KorrFaktorK", Kind::Single},
                         {"KorrFaktorMg", Kind::Single},
                         {"BodenprobeDatum", Kind::Date}};

/// Two parts, since SQLite would search a single one anew for each parcel.
const std::string linksNotDeleted =
    "SELECT * FROM vmGEParzelle_vmGrundstueck WHERE deleted = FALSE"
    " UNION ALL SELECT * FROM vmGEParzelle_vmGrundstueck WHERE deleted IS NULL";

/// A parcel without any plot has one row; one whose plots are all deleted or of another year has none.
const std::string parcelsOnPlots =
    "SELECT parcel.vmParzelleID, parcel.Bezeichnung, parcel.Fläche AS Flaeche, parcel.BioLandbau,"
    " parcel.Korrektur_P AS KorrFaktorP, parcel.Korrektur_K AS KorrFaktorK, parcel.Korrektur_Mg AS KorrFaktorMg,"
    " parcel.[Hanglagen18-35%] AS Hanglage18_35, parcel.[HanglagenUeber35%] AS HanglageAb35,"
    " parcel.[Rebsteillagen30-50%] AS Rebsteillagen30_50, parcel.[RebsteillagenUeber50%] AS RebsteillagenAb50,"
    " parcel.[RebterassenUeber30%] AS RebTerrassenAb30, parcel.GrundwasserSchutzzone AS GWSchutzzone,"
    " (SELECT MAX(sample.Datum) FROM vmBodenprobe AS sample"
    " WHERE sample.vmParzelleID = parcel.vmParzelleID AND sample.Auswahl <> 0) AS BodenprobeDatum,"
    " link.Fläche AS ha_Parzelle, plot.Katasternummer, plot.Grundstueckname, plot.Eigentuemer,"
    " plot.Produktionskatasterzone, plot.Gemeinde"
    " FROM (vmGEParzelle AS parcel"
    " LEFT JOIN (" +
    linksNotDeleted +
    ") AS link ON parcel.vmParzelleID = link.vmParzelleID)"
    " LEFT JOIN vmGrundstueck AS plot ON link.ID = plot.ID WHERE " +
    isCurrentParcel("parcel") + " AND (plot.Rechnungsjahr IS NULL OR plot.Rechnungsjahr = :year) AND " +
    notDeleted("plot") + " ORDER BY parcel.Bezeichnung, parcel.vmParzelleID";

/// Writes what a row says of its plot. Each owner, zone and municipality is looked up once.
class Plots : public FarmReader {
 public:
  using FarmReader::FarmReader;

  // Writes into the current row of result, so the caller must have added one. ha_Parzelle comes
  // from the link between parcel and plot, not from the plot itself.
  void write(const Recordset& plot, Recordset& result) {
    result["KatasterNr"] = plot["Katasternummer"];
    result["Flurbezeichnung"] = plot["Grundstueckname"];
    result["ha_Parzelle"] = plot["ha_Parzelle"];
    result["FlurEigentuemer"] = owner(plot.text("Eigentuemer"));
    result["Produktionskatasterzone"] = zone(plot.whole("Produktionskatasterzone"));
    result["GemeindeBFSNr"] = GetBFSNrGemeinde(plot.text("Gemeinde"));
  }

 private:
  // The address is looked up by its GUID, which has to be set before the names are read. Further
  // plots of the same owner take the joined name from the memo.
  std::string owner(const std::string& number) {
    return owners_.get(number, [&] {
      clsvmAdressen address(farm());
      address.GUID(number);
      return address.Name1() + " " + address.Name2();
    });
  }

  std::string zone(std::int32_t code) { return codes_.shortText(Codefamilie::Zonen, code); }

  /// A plot names its municipality with the canton behind it: "Worb BE".
  double GetBFSNrGemeinde(const std::string& municipality) {
    return municipalities_.get(municipality, [&] {
      constexpr std::size_t canton = 3;
      // Cuts off the blank and the two letters of the canton: "Worb BE" has 7 characters, so 4
      // remain, "Worb". The maximum keeps the unsigned subtraction from wrapping round when the
      // text is shorter than 3; the name is then empty.
      const std::string name = left(municipality, std::max(textLength(municipality), canton) - canton);
      return lookup<double>("SELECT BFSNummer FROM vmGemeinde WHERE Gemeinde = :name", {{"name", name}});
    });
  }

  Memo<std::string, std::string> owners_;
  // The base class is constructed before the members, so farm() can already be used here.
  const CodeTable codes_{farm()};
  Memo<std::string, double> municipalities_;
};

// Writes a parcel's own figures and adds its areas to the totals. It must run once for each
// parcel: 2.5 ha spread over three plots would otherwise count as 7.5.
void writeParcel(const Recordset& parcel, Recordset& result, std::map<std::string, double>& totals) {
  const auto writeArea = [&](const char* column, double area) {
    result[column] = area;
    totals[column] += area;
  };
  // One name serves as the column of the query, the column of the result and the key of the total,
  // so it must be the same in all three and in the getters of the class.
  for (const char* area : {"Flaeche", "Hanglage18_35", "HanglageAb35", "Rebsteillagen30_50",
                           "RebsteillagenAb50", "RebTerrassenAb30", "GWSchutzzone"})
    writeArea(area, parcel.number(area));
  // An organic parcel counts with its whole area. Without any such parcel the key is missing from
  // the totals, and the getter returns 0.
  if (parcel.flag("BioLandbau")) writeArea("Biolandbau", parcel.number("Flaeche"));
  // These are written but not added up, as a sum of correction factors would mean nothing.
  for (const char* figure : {"ha_Parzelle", "KorrFaktorP", "KorrFaktorK", "KorrFaktorMg"})
    result[figure] = parcel.number(figure);
  // The column is left untouched unless the date lies after the default value of Date.
  if (parcel.date("BodenprobeDatum") > Date()) result["BodenprobeDatum"] = parcel["BodenprobeDatum"];
}

}  // namespace

// The result has its columns from the start, so CloneRS can be called before Berechnen.
clsSRBewirtParzellen::clsSRBewirtParzellen(Farm farm) : FarmReader(std::move(farm)), result_(columns) {}

void clsSRBewirtParzellen::Berechnen() {
  result_ = collectRows(columns, [&](Recordset& result) {
    // Created anew for each run, so owners and municipalities remembered in one run are not
    // carried into the next.
    Plots plots(farm());
    std::map<std::string, double> totals;
    // Starts without a value, which differs from any key, so the first row always gets its
    // parcel's figures.
    std::optional<std::string> parcel;
    for (Recordset& row : rows(parcelsOnPlots)) {
      result.AddNew();
      result["Parzellenname"] = row["Bezeichnung"];
      plots.write(row, result);
      // Comparing with the previous row alone is enough because the query sorts by name and then
      // by key. Two parcels of the same name thus stay apart, and the rows of one are never split.
      if (parcel != row.text("vmParzelleID")) writeParcel(row, result, totals);
      parcel = row.text("vmParzelleID");
    }
    // Replaces the totals only after the last row, so an exception in the loop leaves the former
    // ones in place.
    totals_ = std::move(totals);
  });
}

}  // namespace vmreport
