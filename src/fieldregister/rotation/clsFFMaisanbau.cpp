#include "fieldregister/rotation/clsFFMaisanbau.h"

#include "refdata/Codes.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

namespace {

/// Maize without a form (Null or 0) has the usual one, 3. Codes above it belong to previous and catch crops.
const std::string maizeByForm =
    "SELECT IIf(crop.Maisanbauform > 0, crop.Maisanbauform, 3) AS Form, SUM(crop.Fläche) AS Flaeche"
    " FROM (vmGEParzelle AS parcel"
    " INNER JOIN vmGEParzelleKultur AS crop ON parcel.vmParzelleID = crop.vmParzelleID)"
    " INNER JOIN vmKulturstruktur AS place ON crop.KulturNr = place.KulturNr"
    " WHERE parcel.Betriebsjahr = ? AND parcel.SollIst = ? AND crop.KulturTyp IN (3, 4)"
    " AND (crop.Maisanbauform <= 3 OR crop.Maisanbauform IS NULL)"
    " AND place.Typ = 435 AND place.Elementcode = 9 AND " +
    validInYear("place") + " AND " + notDeleted("parcel") + " AND " + notDeleted("crop") +
    " GROUP BY IIf(crop.Maisanbauform > 0, crop.Maisanbauform, 3) ORDER BY Form";

}  // namespace

Recordset clsFFMaisanbau::CloneRS() {
  Recordset result{{"MaisTitel", Kind::Text, 10},
                   {"Maisanbauform", Kind::Text, 100},
                   {"Kulturflaeche", Kind::Double},
                   {"MaisanbauformAnteil", Kind::Double}};
  area_ = weighted_ = 0;
  trap([&] {
    const clsvmEigenschaft codes(farm());
    for (Recordset& row : Recordset(db(), maizeByForm, {year(), variant(), year()})) {
      const std::int32_t form = valueOr<std::int32_t>(row["Form"], 3);
      const double area = row.number("Flaeche");
      const double limit = codes.GetWert(Anbauformen, form, clsvmEigenschaft::Wert);
      result.Add({{"MaisTitel", codes.GetText(Fruchtfolge, 9, clsvmEigenschaft::Text)},
                  {"Maisanbauform", codes.GetText(Anbauformen, form, clsvmEigenschaft::Text)},
                  {"Kulturflaeche", area},
                  {"MaisanbauformAnteil", limit}});
      area_ += area;
      weighted_ += limit * area;
    }
  });
  result.MoveFirst();
  return result;
}

}  // namespace vmreport
