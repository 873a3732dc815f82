/*
 * Checks how clsListenAuswahl reads a dialog's list and check boxes through the plain Form. A
 * missing check box is simply not checked, while a missing list is trapped as an error.
 */
#include "frame/clsListenAuswahl.h"

#include <gtest/gtest.h>

#include "frame/basMain.h"

namespace vmreport {

TEST(ListenAuswahl, ReadsAnyDialogThatHasAList) {
  const clsListenAuswahl selection;
  Form form;
  const ErrorWatch errors;
  EXPECT_FALSE(selection.GetCheckedKategorie(form, "30"));
  EXPECT_FALSE(errors.trapped());
  EXPECT_EQ(selection.GetSelectedKategorieString(form), "");
  EXPECT_TRUE(errors.trapped()) << "there is no list yet";

  ListBox list(form, "MyList");
  EXPECT_EQ(selection.GetSelectedKategorieString(form), "");
  for (const char* code : {"1", "5", "12"}) list.AddItem(code);
  // No item was selected: the items that the list contains are what counts.
  EXPECT_EQ(selection.GetSelectedKategorieString(form), "1,5,12");
  EXPECT_EQ(selection.GetSelectedKategorieSpecialString(form), "'1','5','12'");
  EXPECT_TRUE(selection.GetSelectedKategorie(form, "5"));
  EXPECT_FALSE(selection.GetSelectedKategorie(form, "2"));

  CheckBox first(form, "chkTierkategorie(0)"), second(form, "chkTierkategorie(1)");
  second.Value(true);
  EXPECT_FALSE(selection.GetCheckedKategorie(form, "10"));
  // The box with index 1 answers for code "20", and the one with index 0 for "10".
  EXPECT_TRUE(selection.GetCheckedKategorie(form, "20"));
}

}  // namespace vmreport
