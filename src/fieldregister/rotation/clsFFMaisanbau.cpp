#include "fieldregister/rotation/clsFFMaisanbau.h"

#include "refdata/Codes.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

namespace {

/// Maize without a form (Null or 0) has the usual one, 3. Codes above it belong to previous and catch crops.
const std::string maizeByForm =
    "SELECT IIf(crop.Maisanbauform > 0, crop.Maisanbauform, 3) AS Form, SUM(crop.Fläche) AS Flaeche"
    " FROM (vmGEParzelle AS parcel"
    " INNER JOIN vmGEParzelleKultur AS crop ON parcel.vmParzelleID = crop.vmParzelleID)"
    " INNER JOIN " +
    placesInRotation() +
    " ON crop.KulturNr = place.KulturNr"
    " WHERE parcel.Betriebsjahr = :year AND parcel.SollIst = :variant AND crop.KulturTyp IN (" +
    literal(KulturTyp::Hauptkultur, KulturTyp::Zweitkultur) +
    ")"
    " AND (crop.Maisanbauform <= 3 OR crop.Maisanbauform IS NULL)"
    " AND place.Elementcode = 9 AND " +
    notDeleted("parcel") + " AND " + notDeleted("crop") +
    " GROUP BY IIf(crop.Maisanbauform > 0, crop.Maisanbauform, 3) ORDER BY Form";

}  // namespace

Recordset clsFFMaisanbau::CloneRS() {
  const Columns columns = {{"MaisTitel", Kind::Text, 10},
                           {"Maisanbauform", Kind::Text, 100},
                           {"Kulturflaeche", Kind::Double},
                           {"MaisanbauformAnteil", Kind::Double}};
  area_ = weighted_ = 0;
  return collectRows(columns, [&](Recordset& result) {
    const clsvmEigenschaft codes(farm());
    for (Recordset& row : rows(maizeByForm)) {
      const std::int32_t form = row.whole("Form");
      const double area = row.number("Flaeche");
      const double limit = codes.GetWert(Codefamilie::Anbauformen, form);
      result.Add({{"MaisTitel", codes.GetText(Codefamilie::Fruchtfolge, 9)},
                  {"Maisanbauform", codes.GetText(Codefamilie::Anbauformen, form)},
                  {"Kulturflaeche", area},
                  {"MaisanbauformAnteil", limit}});
      area_ += area;
      weighted_ += limit * area;
    }
  });
}

}  // namespace vmreport
