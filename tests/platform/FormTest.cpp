/*
 * Runs forms with scripted users in place of a screen. A form under test logs its events in one
 * string, so a single comparison covers both which handlers ran and in what order. Show loads the
 * form on first use, activates it and, if it is still visible, leaves it to the current user.
 * Further tests cover single controls and which user receives a message box.
 */
#include "platform/forms/Form.h"

#include <gtest/gtest.h>

#include "platform/forms/User.h"
#include "support/Script.h"

namespace vmreport {
namespace {

// The constructor's body sets the handlers after all controls exist. The option buttons take
// fraWhat as their parent, so it must be declared before them.
struct frmYear : Form {
  frmYear() : Form("Print settings") {
    cboYear.Change = [this] { events += "change " + cboYear.Text() + ";"; };
    cboYear.Click = [this] { events += "click " + cboYear.Text() + ";"; };
    optAll.Click = [this] { events += "all;"; };
    cmdOK.Click = [this] {
      year = cboYear.Text();
      Hide();
    };
    cmdExit.Click = [this] {
      year.clear();
      Hide();
    };
  }
  void Load() override {
    events += "load;";
    for (int each : {2024, 2025}) cboYear.AddItem(std::to_string(each), each);
    cboYear.Text("2025");
    optAll.Value(true);
    // Neither button leaves this text, so a test can tell whether one of them was pressed.
    year = "unconfirmed";
    // Hides before anyone is asked; Activate still runs afterwards and presses OK.
    if (confirmsItself) Hide();
  }
  void Activate() override {
    events += "activate;";
    if (confirmsItself) cmdOK.Click();
  }

  bool confirmsItself = false;
  std::string year;
  std::string events;
  ComboBox cboYear{*this, "cboYear"};
  Frame fraWhat{*this, "fraWhat"};
  OptionButton optAll{fraWhat, "optAll"};
  OptionButton optNone{fraWhat, "optNone"};
  ListBox MyList{*this, "MyList"};
  Button cmdOK{*this, "cmdOK"};
  CancelButton cmdExit{*this, "cmdExit"};
};

TEST(Form, IsAnsweredByTheCurrentUserWithTheEventsOfAUsersActs) {
  Script farmer([](Form& form) {
    form.control("cboYear").use("2024");
    form.control("cboYear").use("1999");
    form.control("optNone").use();
    form.control("cmdOK").use();
  });
  frmYear form;
  form.Show();
  // Setting the combo box from code raises Change only, while ticking the option button from code
  // raises its Click. The user's choice of a listed entry raises Click, and typing 1999, which is
  // not listed, raises Change and leaves ListIndex at -1.
  EXPECT_EQ(form.events, "load;change 2025;all;activate;click 2024;change 1999;");
  EXPECT_EQ(form.year, "1999");
  EXPECT_EQ(form.cboYear.ListIndex(), -1);
  // Choosing optNone cleared its neighbour in the same frame.
  EXPECT_FALSE(form.optAll.Value());

  form.events.clear();
  form.Show();
  EXPECT_EQ(form.events, "activate;click 2024;change 1999;") << "a loaded form is not loaded again";
}

TEST(Form, ThatHidesItselfWhileLoadingIsActivatedAndAsksNobody) {
  Script farmer([](Form&) { FAIL() << "nobody is to be asked"; });
  frmYear form;
  form.confirmsItself = true;
  form.Show();
  EXPECT_EQ(form.events, "load;change 2025;all;activate;");
  EXPECT_EQ(form.year, "2025");
}

TEST(Form, LeftOpenCountsAsCancelled) {
  frmYear form;
  // No script answers here, yet Show must return. The cancel button's handler runs, which empties
  // the year and hides the form.
  form.Show();
  EXPECT_EQ(form.year, "");
  EXPECT_FALSE(form.Visible());
}

TEST(Form, FindsItsControlsByNameAndKind) {
  frmYear form;
  EXPECT_EQ(&form.control<ListBox>("MyList"), &form.MyList);
  EXPECT_THROW(form.control("Listdummy"), Error);
  EXPECT_THROW(form.control<CheckBox>("MyList"), Error);
}

TEST(Form, RefusesWhatAUserCannotDo) {
  frmYear form;
  EXPECT_THROW(form.MyList.use("12"), Error) << "no such entry";
  EXPECT_THROW(form.MyList.ListIndex(0), Error) << "the list is empty";
  form.cmdOK.Enabled = false;
  EXPECT_THROW(form.cmdOK.use(), Error);
}

TEST(TreeView, PassesTheUsersTickToTheChildren) {
  Form form;
  TreeView tree{form, "tree"};
  tree.Sorted = true;
  tree.Add("2", "Wood");
  tree.Add("1", "Meadow");
  tree.AddChild("2", "21", "Wheat");
  tree.AddChild("2", "22", "Barley");
  // The key 21 is already taken, so this node is dropped without an error and Maize is missing
  // below. An unknown parent, by contrast, throws.
  tree.AddChild("1", "21", "Maize");
  EXPECT_THROW(tree.AddChild("3", "31", "Rye"), Error);

  const auto shown = [&] {
    std::string lines;
    for (const auto& entry : tree.entries()) {
      lines += std::string(entry.level, '>') + (entry.chosen ? "+" : "-") + entry.text + " ";
    }
    return lines;
  };
  // Nodes start ticked. Sorting reorders the top level only: Wheat stays before Barley.
  EXPECT_EQ(shown(), "+Meadow +Wood >+Wheat >+Barley ");
  // Using a node flips its tick and hands the new state down to its children.
  tree.use("Wood");
  tree.use("Barley");
  EXPECT_EQ(shown(), "+Meadow -Wood >-Wheat >+Barley ") << "a child leaves its parent as it is";
  EXPECT_EQ(tree.nodes().front().key, "2") << "the nodes keep the order in which they were added";
}

TEST(DatePicker, HoldsADayWithoutTime) {
  Form form;
  DatePicker picker{form, "picker"};
  EXPECT_EQ(picker.Value(), today());
  picker.Value(makeDate(2024, 3, 5, 14, 30));
  EXPECT_EQ(picker.Value(), makeDate(2024, 3, 5));
  // Null leaves the chosen day as it was.
  picker.Value(Null);
  EXPECT_EQ(picker.content(), "5.3.2024");
  EXPECT_THROW(picker.use("1.13.2024"), Error);
}

TEST(MsgBox, IsKeptByWhoeverIsThere) {
  User silent;
  {
    User other;
    // Goes to the newest user, which is gone after the block, so the older one keeps only the
    // second message.
    MsgBox("first");
  }
  MsgBox("second", Message::Critical);
  ASSERT_EQ(silent.messages.size(), 1u);
  EXPECT_EQ(silent.messages[0].text, "second");
  EXPECT_EQ(silent.messages[0].icon, Message::Critical);
}

TEST(MsgBox, ReachesTheNewerUserWhenTheOlderOneIsGone) {
  User first;
  auto older = std::make_unique<User>();
  {
    const User newer;
    // Removes a user from the middle, not in reverse order of creation. Once the newer one goes
    // too, messages must reach the first user and not the destroyed one.
    older.reset();
    MsgBox("to the newer one");
    EXPECT_EQ(newer.messages.size(), 1u);
  }
  MsgBox("to the first one");
  EXPECT_EQ(first.messages.size(), 1u);
}

}  // namespace
}  // namespace vmreport
