/*
 * Checks the two dialogs that ask for a year, one of them also for a variant. A Script acts as the
 * user while Show() runs, and the test then reads the answer from the dialog. With the property
 * "silent" set, the dialogs answer themselves from the current year, gBetriebsjahr. The farm's
 * years and variants in the table below decide what is offered and proposed.
 */
#include <gtest/gtest.h>

#include "frame/dialogs/frmE50SelectYear.h"
#include "frame/dialogs/frmE50SelectYearSollIst.h"
#include "support/OpenedFarm.h"
#include "support/Script.h"

namespace vmreport {
namespace {

// Each row is a case of its own. A blank in "deleted" counts as not deleted, so 2025 is offered;
// 2024 and the row without a year are not. The variants of 2025 stand in reverse order and none is
// active, so the first by number differs from the first by row.
constexpr const char* years = R"(
[vmBetrieb]
Rechnungsjahr | deleted
2026          | false
2025          |
2024          | true
              | false
[vmVariante]
Betriebsjahr | VarianteID | Bezeichnung | aktiv
2026         | 3          | Plan        | true
2026         | 1          | Ist         | false
2025         | 2          | B           |
2025         | 1          | A           | false
2023         | 300        | too many    | true
[ReportTexte]
Textnr | Text1            | Text2
1000   | "print settings" | "impression"
9999   | "ok#cancel"      | "ok#annuler"
)";

void confirm(Form& form) {
  form.control("cmdOK").use();
}

std::vector<std::string> texts(const ListBox& list) {
  std::vector<std::string> result;
  for (const ListBox::Item& item : list.items()) result.push_back(item.text);
  return result;
}

TEST(YearDialog, OffersTheFarmsYears) {
  const OpenedFarm farm(years);
  gPropertyBag->WriteProperty("silent", Null);  // is not silent
  const Script farmer([](Form& form) {
    EXPECT_EQ(form.Caption, "print settings");
    EXPECT_EQ(form.control("cmdExit").Caption, "cancel");
    EXPECT_EQ(form.ActiveControl()->Name, "cmdOK");
    EXPECT_EQ(form.control("Combo1").content(), "2026");
    // The list is sorted, although the table has 2026 first.
    EXPECT_EQ(texts(form.control<ComboBox>("Combo1")), (std::vector<std::string>{"2025", "2026"}));
    form.control("Combo1").use("2025");
    confirm(form);
  });
  frmE50SelectYear dialog;
  dialog.Show();
  EXPECT_EQ(dialog.strResult, "2025");
}

TEST(YearDialog, HasNoAnswerUnlessAYearIsConfirmed) {
  const OpenedFarm farm(years);
  {
    const Script farmer([](Form& form) { form.control("cmdExit").use(); });
    frmE50SelectYear dialog;
    dialog.Show();
    EXPECT_FALSE(dialog.confirmed());
  }
  // Text, zero, trailing characters and a number too large for a year all leave the dialog
  // unconfirmed, even though OK was pressed.
  for (const char* typed : {"this year", "0", "2025x", "99999"}) {
    const Script farmer([&](Form& form) {
      form.control("Combo1").use(typed);
      confirm(form);
    });
    frmE50SelectYear dialog;
    dialog.Show();
    EXPECT_FALSE(dialog.confirmed()) << typed;
  }
}

TEST(YearVariantDialog, SelectsTheActiveVariantOfTheYear) {
  const OpenedFarm farm(years);
  std::string year;
  // The script refers to the variable year, so each round of the loop only has to set it before
  // showing its dialog. While it is empty, the proposed year would be confirmed.
  const Script farmer([&](Form& form) {
    if (!year.empty()) form.control("cboJahr").use(year);
    confirm(form);
  });
  struct Case {
    const char* year;
    int variant;
  };
  // 2025 has no active one: the first. A year that isn't offered can be typed; 2022 has none at all.
  for (const Case& expected : {Case{"2026", 3}, Case{"2025", 1}, Case{"2022", 0}}) {
    year = expected.year;
    frmE50SelectYearSollIst dialog;
    dialog.Show();
    EXPECT_EQ(dialog.strResult, expected.year);
    EXPECT_EQ(dialog.bSollIst, expected.variant) << year;
  }
  // Both messages come from the last round, since the first of them already names 2022. A year
  // without an active variant raises none.
  ASSERT_EQ(farmer.messages.size(), 2u);
  EXPECT_EQ(farmer.messages[0].text, "Es existiert keine Variante im Betriebsjahr: 2022");
  EXPECT_EQ(farmer.messages[1].text, "Es existiert keine Variante im Betriebsjahr: 2026");
}

TEST(YearVariantDialog, StaysOpenForAVariantThatCannotBeUsed) {
  OpenedFarm farm(years);
  farm.speak(Italiano);
  const Script farmer([](Form& form) {
    // The only variant of 2023 has the number 300, which the dialog refuses with a message. It
    // stays visible after OK, and the answer remains unconfirmed when the script ends.
    form.control("cboJahr").use("2023");
    confirm(form);
    EXPECT_TRUE(form.Visible());
  });
  frmE50SelectYearSollIst dialog;
  dialog.Show();
  EXPECT_FALSE(dialog.confirmed());
  ASSERT_EQ(farmer.messages.size(), 1u);
  EXPECT_TRUE(farmer.messages[0].text.starts_with("La variante 300")) << farmer.messages[0].text;
}

TEST(SilentRequests, AreAnsweredWithTheCurrentYearAndItsActiveVariant) {
  const OpenedFarm farm(years);
  gPropertyBag->WriteProperty("Silent", true);
  // Fails as soon as a form is shown. Messages don't pass through this function; they are
  // collected and checked separately.
  const Script farmer([](Form&) { FAIL() << "nobody is to be asked"; });

  frmE50SelectYear year;
  year.Show();
  EXPECT_EQ(year.strResult, "2026");
  frmE50SelectYearSollIst variant;
  variant.Show();
  EXPECT_EQ(variant.strResult, "2026");
  EXPECT_EQ(variant.bSollIst, 3);
  EXPECT_TRUE(farmer.messages.empty());

  // The silent answer follows this variable. Neither variant of 2025 is active, so number 1 is
  // taken.
  gBetriebsjahr = 2025;
  frmE50SelectYearSollIst inactive;
  inactive.Show();
  EXPECT_EQ(inactive.bSollIst, 1) << "the first one, as the dialog proposes";
  EXPECT_TRUE(farmer.messages.empty());

  // 2024 is marked as deleted and has no variant. The year is answered nevertheless, with variant
  // 0, and the message is raised even in a silent request.
  gBetriebsjahr = 2024;
  frmE50SelectYearSollIst none;
  none.Show();
  EXPECT_EQ(none.strResult, "2024");
  EXPECT_EQ(none.bSollIst, 0);
  EXPECT_EQ(farmer.messages.size(), 1u);
}

}  // namespace
}  // namespace vmreport
