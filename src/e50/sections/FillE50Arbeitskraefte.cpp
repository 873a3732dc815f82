// A row for each worker, by their relation to the farm family (n5) and their name.
//
// On paper: a row for each worker, with codes in the place of their texts; then blank lines, whose ID is
// their line number.

#include "e50/sections/FillE50Arbeitskraefte.h"

#include "e50/sections/Section.h"
#include "frame/StoredDay.h"
#include "frame/clsResource.h"
#include "platform/Dates.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmAdressen.h"

namespace vmreport {

namespace {

constexpr int linesOfPaperForm = 10;
constexpr auto notGiven = "- -";

// Has no ORDER BY, so that workersInOrder can append one. The paper form reads it as it stands and
// so asks for no particular order.
const std::string workersOfYear =
    "SELECT * FROM vmArbeitskraft WHERE Rechnungsjahr = :year AND " + notDeleted("vmArbeitskraft");
const std::string workersInOrder = workersOfYear + " ORDER BY Familienzugehörigkeit, Name, Vorname";

/// For a code of which 0 means that nothing was chosen.
TextOfRow chosenCode(const Farm& farm, Codefamilie family, const char* column) {
  // The lookup is made once, when the mapping is built, and the returned function keeps it by
  // value, together with the column name. A code of 3 is looked up, while 0 or less gives the
  // dashes.
  return [column, text = shortCodeText(farm, family, column)](const Recordset& worker) {
    return worker.whole(column) > 0 ? text(worker) : notGiven;
  };
}

/// For a code of which 0 is an answer too.
TextOfRow givenCode(const Farm& farm, Codefamilie family, const char* column) {
  // The test is whether the column has a value, not how large it is: a stored 0 is looked up like
  // another code, and only an absent value gives the dashes. Exchanging this with chosenCode would
  // hide real answers of 0.
  return [column, text = shortCodeText(farm, family, column)](const Recordset& worker) {
    return worker.has(column) ? text(worker) : notGiven;
  };
}

TextOfRow isPaid() {
  // Both words are fetched once and kept in the function, so a row only has to choose between
  // them.
  return [yes = gResource->GetText("9999.3"), no = gResource->GetText("9999.4")](const Recordset& worker) {
    return worker.flag("Entlöhnung") ? yes : no;
  };
}

TextOfRow address(const Farm& farm) {
  // The farm is captured by copy, because the function is returned and used after this call has
  // ended.
  return [farm](const Recordset& worker) {
    // A new address object for each worker keeps the address of the previous row from showing up
    // for a worker without an AdressNr.
    clsvmAdressen home(farm);
    if (worker.has("AdressNr")) home.GUID(worker.text("AdressNr"));
    return home.LieferStrasse() + " " + placeLine(home.LieferLand(), home.LieferPLZ(), home.LieferOrt());
  };
}

std::string fullName(const Recordset& worker) {
  return worker.text("Vorname") + " " + worker.text("Name");
}

// An absent nationality becomes dashes; one that is present is passed on as stored, with no lookup
// of a code.
Value nationality(const Recordset& worker) {
  return worker["Nationalitaet"].isMissing() ? notGiven : worker["Nationalitaet"];
}

/// The day, else the year.
Value birth(const Recordset& worker) {
  // A day that is not later than the default Date counts as not given, and then Jahrgang is shown.
  // A stored 3 April 1960 appears as 03.04.60.
  const Date day = storedDay(worker, "Geburtsdatum");
  return day > Date() ? format(day, "dd.mm.yy") : worker["Jahrgang"];
}

// The sum of the two figures that also stand alone in sgl10 and sgl11: 30 and 45 days give 75 in
// sgl12.
double daysOffTheFarm(const Recordset& worker) {
  return worker.number("ArbeitstageSelbständig") + worker.number("ArbeitstageUnselbständig");
}

/// The columns of one form, and those that both have.
ScratchTable::Mapping withCommonColumns(const Farm& farm, ScratchTable::Mapping columns) {
  // The common columns are appended to those of the caller, with no check for duplicates. A column
  // named here must therefore not be in the mapping of either caller, and the other way round.
  columns.insert(columns.end(), {{"s1", "Name"},
                                 {"s2", "Vorname"},
                                 {"s3", chosenCode(farm, Codefamilie::Personengeschlechter, "Geschlecht")},
                                 {"s9", isPaid()},
                                 {"s12", "Kostenstelle"},
                                 {"s13", "Kostenträger"},
                                 {"s19", fullName},
                                 {"s20", birth},
                                 {"sgl1", "Anstellungsprozent"},
                                 {"sgl2", "Verpflegungstage"},
                                 {"sgl3", "Verbrauchereinheiten"},
                                 {"sgl4", "Leistungsfähigkeit"},
                                 {"sgl10", "ArbeitstageSelbständig"},
                                 {"sgl11", "ArbeitstageUnselbständig"},
                                 {"sgl12", daysOffTheFarm},
                                 {"n1", "Rechnungsjahr"},
                                 {"n3", "ArbeitstageTotalLandw"},
                                 {"n4", "ArbeitstageTotalBetriebsfremd"}});
  return columns;
}

}  // namespace

bool FillE50Arbeitskräfte(const std::string& strJahr) {
  return fillSection(strJahr, noVariant, [](const Farm& farm, ScratchTable& report) {
    emptyDummy();
    // The codes are turned into texts here, but n5 keeps the bare Familienzugehörigkeit, whose
    // text is in s8. It is also the first sort key of the query, so rows with the same n5 come one
    // after another.
    const ScratchTable::Mapping columns = {
        {"s4", "AHVNummer"},
        {"s5", "KantonalePersonalNr"},
        {"s6", address(farm)},
        {"s7", nationality},
        {"s8", codeText(farm, Codefamilie::Familienzugehoerigkeiten, "Familienzugehörigkeit")},
        {"s10", codeText(farm, Codefamilie::Anstellungsverhaeltnisse, "Anstellungsverhaeltnis")},
        {"s11", codeText(farm, Codefamilie::Anstellungsbereiche, "Anstellungsbereich")},
        {"s14", givenCode(farm, Codefamilie::Ausbildungen, "Ausbildung")},
        {"s15",
         chosenCode(farm, Codefamilie::AusbildungenNichtLandwirtschaft, "AusbildungNichtLandwirtschaft")},
        {"s16", givenCode(farm, Codefamilie::AusbildungenHauswirtschaft, "AusbildungHauswirtschaft")},
        {"sgl5", "ArbeitstagePflanzenbau"},
        {"sgl6", "ArbeitstageTierhaltung"},
        {"sgl7", "ArbeitstageParalandwirtschaft"},
        {"sgl8", "ArbeitstageInvestitionen"},
        {"n5", "Familienzugehörigkeit"}};
    report.copy(farm.rows(workersInOrder), withCommonColumns(farm, columns));
  });
}

bool FillE50ArbeitskräftePaperVersion(const std::string& strJahr) {
  return fillSection(strJahr, noVariant, [](const Farm& farm, ScratchTable& report) {
    // Kept in a variable because the number of workers is needed again after the copy, to number
    // the blank lines.
    const Recordset workers = farm.rows(workersOfYear);
    // A plain field name copies the code itself, which is how the paper form gets codes where the
    // screen has texts. The common columns are not affected: s3 and s9 are texts on paper too.
    report.copy(workers, withCommonColumns(farm, {{"s8", "Familienzugehörigkeit"},
                                                  {"s10", "Anstellungsverhaeltnis"},
                                                  {"s11", "Anstellungsbereich"},
                                                  {"s14", "Ausbildung"},
                                                  {"s15", "AusbildungNichtLandwirtschaft"},
                                                  {"s16", "AusbildungHauswirtschaft"}}));
    for (int line = workers.RecordCount() + 1; line <= linesOfPaperForm; ++line)
      report.add({{"ID", line}, {"s14", " "}, {"s16", " "}});
  });
}

}  // namespace vmreport
