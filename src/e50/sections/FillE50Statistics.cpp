// One row, if the year has a farm record.

#include "e50/sections/FillE50Statistics.h"

#include "e50/sections/Section.h"
#include "frame/clsResource.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

// The conditions are joined into the text once, before the first call; the year goes in as :year.
// TOP 1 keeps the section to one record.
const std::string recordOfYear =
    "SELECT TOP 1 * FROM vmBetrieb WHERE Rechnungsjahr = :year AND " + notDeleted("vmBetrieb");

// What the farmer has not answered is a line to write on.

TextOfRow textOrLine(const char* column) {
  // The function keeps the pointer and not a copy of the name, so column must outlive the mapping.
  // The literals passed below do.
  return [column](const Recordset& record) {
    // An answer is copied as it stands; without one the field becomes a line of 40 underscores.
    return record.has(column) ? record.text(column) : std::string(40, '_');
  };
}

// There are three outcomes: yes gives text 166.32, no gives 166.33, and a column without a value
// gives six underscores. Testing has() first keeps an open question from being printed as a no.
TextOfRow answerOrLine(const char* column) {
  return [column](const Recordset& record) {
    return record.has(column) ? gResource->GetText(record.flag(column) ? "166.32" : "166.33")
                              : std::string(6, '_');
  };
}

}  // namespace

bool FillE50Statistics(const std::string& strJahr) {
  return fillSection(strJahr, noVariant, [](const Farm& farm, ScratchTable& report) {
    // Comes before the test for a record, so that rows of an earlier report go from dummy even
    // when this year has none.
    emptyDummy();
    const Recordset record = farm.rows(recordOfYear);
    if (record.Eof()) return;
    // The currency is set before copy, since everyRow applies to the rows written after it.
    // Without a row in vmSettings, s6 isn't set.
    if (farm.exists("SELECT * FROM vmSettings")) report.everyRow({{"s6", "CHF"}});
    // A plain column name copies the value as it is, so only s1 to s5 and s7 to s9 turn into lines
    // to write on.
    report.copy(record, {{"s1", textOrLine("Gruppeneinteilung1")},
                         {"s2", textOrLine("Gruppeneinteilung2")},
                         {"s3", textOrLine("Gruppeneinteilung3")},
                         {"s4", textOrLine("Gruppeneinteilung4")},
                         {"s5", textOrLine("Gruppeneinteilung5")},
                         {"s7", textOrLine("Spezialbetriebszweige")},
                         {"s8", answerOrLine("IstNebenbetriebEnthalten")},
                         {"s9", answerOrLine("IstNebenBetriebSeparat")},
                         {"n1", "Rechnungsjahr"},
                         {"n2", "JahrUebernahmeBetrieb"},
                         {"n3", "ErhebungsJahrSteuerErtragswert"},
                         {"sgl1", "RaumeinheitenFamilie"},
                         {"sgl2", "RaumeinheitenAngestellteBetrieb"},
                         {"sgl3", "RaumeinheitenNebengeschäft"},
                         {"sgl4", "RaumeinheitenWohnrecht"},
                         {"sgl5", "RaumeinheitenBetrieb"},
                         {"sgl6", "PachtzinsanteilWohngebäude"},
                         {"dbl1", "KaufPreisLandgut"},
                         {"dbl2", "KaufPreisPächtervermögen"},
                         {"dbl3", "ErtragswertBeiUebernahme"},
                         {"dbl4", "Wohnrechtsamortisation"},
                         {"dbl5", "Wohnrechtschuld"},
                         {"dbl6", "WohnrechtsAbzug"},
                         {"dbl7", "SteuerfreierBetrag"},
                         {"dbl8", "SteuerErtragswert"}});
  });
}

}  // namespace vmreport
