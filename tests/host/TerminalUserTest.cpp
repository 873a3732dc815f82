/*
 * Drives a dialog through text streams as a user at a terminal would, and checks both the controls
 * afterwards and the screen that was printed. The small Dialog has one of each case that matters:
 * a tree, a frame, a control that starts disabled and a button that confirms. Show returns once
 * the dialog is hidden, by the button or by the end of the input.
 */
#include "host/TerminalUser.h"

#include <gtest/gtest.h>

#include <sstream>

#include "platform/forms/Form.h"

namespace vmreport {
namespace {

struct Dialog : Form {
  Dialog() : Form("Angaben zum Druck") {
    cmdOK.Click = [this] { isConfirmed = true, Hide(); };
    fields.Add("P1", "Hausmatte");
    fields.AddChild("P1", "K1", "Winterweizen");
    priced.Click = [this] { until.Enabled = true; };
    until.Enabled = false;
  }
  bool isConfirmed = false;
  // Declared first, yet expected as the last number on the screen, behind the controls to be
  // filled in.
  Button cmdOK{*this, "cmdOK", "ok"};
  Label lblFields{*this, "lblFields", "Parzellen"};
  TreeView fields{*this, "fields"};
  Frame frame{*this, "frame", "Preise"};
  OptionButton priced{frame, "priced", "mit Preisen"};
  DatePicker until{*this, "until"};
  TextBox note{*this, "note"};
};

TEST(TerminalUser, ActsOnControlsByTheirNumbers) {
  // The first attempt at 3 fails because the date is disabled; 2 chooses the option whose Click
  // enables it, so the same line works the second time. A bare 1 names the tree and draws a hint
  // to write 1.1. The empty line at the end presses OK.
  std::istringstream in("3 1.2.2026\n9\n1.3\n1\n1.2\n2\n3 1.2.2026\n4 drei Worte hier\n\n");
  std::ostringstream out;
  TerminalUser user(in, out);
  Dialog dialog;
  dialog.Show();
  EXPECT_TRUE(dialog.isConfirmed);
  EXPECT_TRUE(dialog.fields.nodes()[0].Checked);
  EXPECT_FALSE(dialog.fields.nodes()[1].Checked);
  EXPECT_EQ(dialog.until.content(), "1.2.2026");
  EXPECT_EQ(dialog.note.Text(), "drei Worte hier");
  for (const char* text : {"3 cannot be used now.", "There is no 9.", "There is no 1.3.", "like 1.1"}) {
    EXPECT_NE(out.str().find(text), std::string::npos) << text;
  }
  EXPECT_NE(out.str().find(R"(
Parzellen
     1  
   1.1  [x] Hausmatte
   1.2    [ ] Winterweizen
Preise
     2  (x) mit Preisen
     3  1.2.2026
     4  drei Worte hier
     5  ok
)"),
            std::string::npos)
      << out.str();
}

TEST(TerminalUser, TheEndOfTheInputClosesTheDialog) {
  // The option is chosen, but no empty line follows; the end of the input must close the dialog
  // unconfirmed instead of asking on.
  std::istringstream in("2\n");
  std::ostringstream out;
  TerminalUser user(in, out);
  Dialog dialog;
  dialog.Show();
  EXPECT_FALSE(dialog.isConfirmed);
  EXPECT_FALSE(dialog.Visible());
}

}  // namespace
}  // namespace vmreport
