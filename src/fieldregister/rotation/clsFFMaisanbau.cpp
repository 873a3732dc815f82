/*
 * Reads the farm's maize areas grouped by cultivation form, looks up the limit of each form and
 * adds up what the weighted mean needs. Berechnen() fills the rows and both sums in one pass, so
 * GesamtFlaeche() and GewichtetesMittel() have values only after it or CloneRS() has run.
 */
#include "fieldregister/rotation/clsFFMaisanbau.h"

#include "fieldregister/rotation/Kulturgruppe.h"
#include "refdata/Codes.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

namespace {

// MaisanbauformAnteil holds the limit of the form in percent, not the share that the form has of
// the maize.
const Columns columns = {{"MaisTitel", Kind::Text, 10},
                         {"Maisanbauform", Kind::Text, 100},
                         {"Kulturflaeche", Kind::Double},
                         {"MaisanbauformAnteil", Kind::Double}};

/// The usual form of maize, and the last: the codes above it belong to previous and catch crops.
enum Anbauform : std::int32_t { NachPflug = 3 };

/// Maize without a form (Null or 0) has the usual one.
const std::string formOfCrop = "IIf(crop.Maisanbauform > 0, crop.Maisanbauform, " + literal(NachPflug) + ")";

// Second crops are included here, while the lists of the crop groups take main crops only. The
// same expression selects, groups and sorts, so maize without a form falls into one row with form
// 3.
const std::string maizeByForm =
    "SELECT " + formOfCrop +
    " AS Form, SUM(crop.Fläche) AS Flaeche"
    " FROM (vmGEParzelle AS parcel"
    " INNER JOIN vmGEParzelleKultur AS crop ON parcel.vmParzelleID = crop.vmParzelleID)"
    " INNER JOIN " +
    placesInRotation() + " ON crop.KulturNr = place.KulturNr WHERE " + isCurrentParcel("parcel") +
    " AND crop.KulturTyp IN (" + literal(KulturTyp::Hauptkultur, KulturTyp::Zweitkultur) + ") AND " +
    formOfCrop + " <= " + literal(NachPflug) + " AND place.Elementcode = " + literal(Kulturgruppe::Mais) +
    " AND " + notDeleted("crop") + " GROUP BY " + formOfCrop + " ORDER BY Form";

}  // namespace

Recordset clsFFMaisanbau::CloneRS() {
  Berechnen();
  return result_.Clone();
}

void clsFFMaisanbau::Berechnen() {
  // Both sums start again at 0, otherwise a second run would add the areas twice.
  area_ = weighted_ = 0;
  result_ = collectRows(columns, [&](Recordset& result) {
    const clsvmEigenschaft codes(farm());
    for (Recordset& row : rows(maizeByForm)) {
      const std::int32_t form = row.whole("Form");
      const double area = row.number("Flaeche");
      const double limit = codes.GetWert(Codefamilie::Anbauformen, form);
      result.Add({{"MaisTitel", codes.GetText(Codefamilie::Fruchtfolge, Kulturgruppe::Mais)},
                  {"Maisanbauform", codes.GetText(Codefamilie::Anbauformen, form)},
                  {"Kulturflaeche", area},
                  {"MaisanbauformAnteil", limit}});
      area_ += area;
      // 6 ha with a limit of 40 and 2 ha with a limit of 50 sum to 340, which over 8 ha gives a
      // mean of 42.5 percent.
      weighted_ += limit * area;
    }
  });
}

}  // namespace vmreport
