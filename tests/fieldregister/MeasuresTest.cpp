/*
 * Checks the journal of a field's measures and the dialog of the work reports, using the data
 * files of the report tests. BerechnenSGParzellenblatt fills the rows and totals for one parcel
 * and crop, and CloneRS then hands out the rows.
 */
#include <gtest/gtest.h>

#include "fieldregister/dialogs/frmSRArbeitsrapport.h"
#include "fieldregister/sheets/clsSGMassnahmen.h"
#include "frame/clsPropertyBag.h"
#include "host/Project.h"
#include "support/OpenedFarm.h"

namespace vmreport {
namespace {

struct Journal : testing::Test {
  Journal() {
    for (const char* file : {"journal-catalogue.txt", "journal-farm.txt"})
      farm.add(DataFile::read(projectFolder() / "tests/reports/fieldregister" / file));
  }
  OpenedFarm farm;
};

TEST_F(Journal, ARowFillsTheColumnsOfItsKind) {
  clsSGMassnahmen measures(openFarm(2026, 1));
  measures.BerechnenSGParzellenblatt("A", "W", 513);
  Recordset rows = measures.CloneRS();
  rows.Filter("MassnahmenID = 'W2'");
  // A null is written as - and an empty text as nothing, so the expected text tells the two apart:
  // the machine's row has an empty remark.
  std::string shown;
  for (const Recordset& row : rows) {
    for (const char* column :
         {"Produktionsmittel", "Maschine", "Arbeitskraft", "Total", "MaschineArbeitBemerkungen"})
      shown += (row[column].isNull() ? "-" : row.text(column)) + "|";
    shown += "\n";
  }
  EXPECT_EQ(shown,
            "Saatgut|-|-|408|-|\n"
            "-|Sämaschine|-|220||\n"
            "-|-|Peter Muster|60||\n"
            "-|-| Meier|28|hilft|\n");
}

TEST_F(Journal, AfterAnErrorEveryTotalIsZero) {
  clsSGMassnahmen measures(openFarm(2026, 1));
  measures.BerechnenSGParzellenblatt("A", "", 513);
  EXPECT_EQ(measures.MKBoden(), 380);

  const ErrorWatch errors;
  // The same object is used again without a parcel, so the 380 would remain if the totals were not
  // cleared on an error.
  measures.BerechnenSGParzellenblatt("", "W", 513);
  EXPECT_TRUE(errors.trapped());
  EXPECT_EQ(measures.MKBoden(), 0);
}

TEST_F(Journal, OnlyTheWorkReportOffersToSortByProduct) {
  // Has to be set before Show, as no script is there to close the dialog.
  gPropertyBag->WriteProperty("silent", true);
  for (const auto& [report, orders] :
       {std::pair(frmSRArbeitsrapport::WorkReport, 5u), {frmSRArbeitsrapport::LabourReport, 4u}}) {
    frmSRArbeitsrapport dialog;
    dialog.InvokeType = report;
    dialog.Show();
    EXPECT_EQ(dialog.cboSort2.items().size(), orders);
    EXPECT_EQ(dialog.strSort, "Datum, ParzellenName, KulturName");
  }
}

}  // namespace
}  // namespace vmreport
