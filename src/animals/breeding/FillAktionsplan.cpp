// One row for each action. n1 is its Action::Type, which says what d5 and d6 mean; those of a treatment are
// the release dates of milk and meat. d1 is her latest birth or abortion, and s9 says which.

#include "animals/breeding/FillAktionsplan.h"

#include "animals/breeding/DueDates.h"
#include "animals/breeding/clsTRAktionsplan.h"
#include "animals/records/Days.h"
#include "animals/records/Lists.h"
#include "frame/ScratchTable.h"

namespace vmreport {

namespace {

Value lastBirth(const Recordset& action) {
  return dateOrNull(action.date("GeburtsDatum"));
}

// Fills d2, which has two meanings: a row of type Behandlung (11) shows the day of the treatment,
// a row of another type the day of the heat.
Value heatOrTreatment(const Recordset& action) {
  return action[action.whole("AktionsTyp") == Action::Behandlung ? "Behandlungsdatum" : "BrunstDatum"];
}

// The plan itself knows which of its columns holds the first date of a type. A null pointer means
// that the type has none, and d5 then stays Null; it must be tested before it is used as a column
// name.
Value firstDate(const Recordset& action) {
  const char* column = clsTRAktionsplan::dateColumns(action.whole("AktionsTyp")).first;
  return column ? action[column] : Null;
}

// Works as firstDate() does, for d6. The two are tested apart, so a type may have one date without
// the other.
Value secondDate(const Recordset& action) {
  const char* column = clsTRAktionsplan::dateColumns(action.whole("AktionsTyp")).second;
  return column ? action[column] : Null;
}

}  // namespace

bool FillAktionsplan(const std::string& first, const std::string& last, std::int32_t sort,
                     const std::string& categories) {
  return fillReport([&](ScratchTable& report) {
    clsTRAktionsplan plan(openFarm());
    plan.select(first, last, categories);
    Recordset actions = plan.CloneRSAktionsplan();
    // The type of action leads in each order, so rows of one type stay together and the chosen
    // order works only within them. The later keys settle ties: with sort 2, two animals of the
    // same name follow each other by ear tag.
    actions.Sort(sortOrder(sort, {"Aktionstyp, LandTiernummer, Tiername, GeburtsDatum",
                                  "Aktionstyp, Tiername, LandTiernummer, GeburtsDatum",
                                  "Aktionstyp, GeburtsDatum, Tiername, LandTiernummer"}));
    // A name in quotes copies that column as it is; the four functions work out their value from
    // the whole row, since it depends on the type or may have to be Null.
    report.copy(actions, {{"ID", "TierID"},
                          {"s1", "TierkategorieName"},
                          {"s2", "Tiergruppe"},
                          {"s3", "LandTiernummer"},
                          {"s4", "Tiername"},
                          {"s5", "VaterTiernummer"},
                          {"s6", "VaterTiername"},
                          {"s7", "Trächtigkeit"},
                          {"s8", "Bemerkung"},
                          {"s9", "GeburtAbort"},
                          {"s10", "Behandlungsgrund"},
                          {"s11", "Arzneimittel"},
                          {"d1", lastBirth},
                          {"d2", heatOrTreatment},
                          {"d3", "Belegungdatum"},
                          {"d4", "TrächtigkeitsUntersuchungsDatum"},
                          {"d5", firstDate},
                          {"d6", secondDate},
                          {"d7", "Waegungsdatum"},
                          {"n1", "AktionsTyp"},
                          {"n2", "Tierkategorie"},
                          {"n3", "LaktationsNr"},
                          {"n4", "Alter"},
                          {"n5", "ZellzahlAktuell"},
                          {"n6", "ZellzahlMax"},
                          {"dbl1", "Milch"}});
  });
}

}  // namespace vmreport
