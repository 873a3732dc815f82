/*
 * Checks how gResource looks up texts by key and how LocalizeForm puts them into a form. A key is
 * a number, optionally followed by the position of an item in a text divided by "#". The texts
 * come from the table ReportTexte, with one column for each language.
 */
#include <gtest/gtest.h>

#include "platform/forms/Controls.h"
#include "support/OpenedFarm.h"

namespace vmreport {
namespace {

constexpr const char* texts = R"(
[ReportTexte]
Textnr | Text1                                   | Text2
204    | "1# two #3#4#5#6#7#8#9#ten"             | deux
205    | "First line|second…"                    |
9999   | "ok#abbrechen"                          | "ok#annuler"
)";

struct Case {
  const char *key, *text;
};

TEST(Resource, FindsATextOrAnItemOfIt) {
  const OpenedFarm farm(texts);
  // Items count from 1 and are trimmed, so "204.2" gives "two". Position 0 gives the whole text,
  // and a position or number that doesn't exist gives "". In text 205 the bar becomes a line break
  // and the ellipsis three dots.
  for (const auto& [key, text] : {Case{"204", "1# two #3#4#5#6#7#8#9#ten"},
                                  {"204.0", "1# two #3#4#5#6#7#8#9#ten"},
                                  {"204.2", "two"},
                                  {"204,2", "two"},
                                  {"204.10", "ten"},
                                  {"204.11", ""},
                                  {"205", "First line\r\nsecond..."},
                                  {"206", ""},
                                  {"206.1", ""}}) {
    EXPECT_EQ(gResource->GetText(key), text) << key;
  }
}

TEST(Resource, KeepsTheLanguageInWhichItWasMade) {
  OpenedFarm farm(texts);
  // Changing the variable alone has no effect on the existing gResource; speak() makes the new
  // language count.
  gSprache = Francaise;
  EXPECT_EQ(gResource->GetText("9999.2"), "abbrechen");
  farm.speak(Francaise);
  EXPECT_EQ(gResource->GetText("9999.2"), "annuler");
  // An empty translation stays empty and does not fall back to the first language.
  EXPECT_EQ(gResource->GetText("205"), "");
  gSprache = 0;
  EXPECT_THROW(clsResource(), Error) << "there is no such language";
}

TEST(Resource, LocalisesWhatHasAKey) {
  const OpenedFarm farm(texts);
  Form form("designed", "title #204.10");
  // A key may stand apart from the caption, as here, or at the end of the text it replaces, as in
  // the form's title and the tooltip. The key "#0" leaves the caption as designed.
  Button cancel(form, "cmdExit", "designed", "#9999.2");
  cancel.ToolTipText = "closes the window #9999.1";
  Label plain(form, "lblPlain", "designed", "#0");
  LocalizeForm(form);
  EXPECT_EQ(form.Caption, "ten");
  EXPECT_EQ(cancel.Caption, "abbrechen");
  EXPECT_EQ(cancel.ToolTipText, "ok");
  EXPECT_EQ(plain.Caption, "designed");
}

}  // namespace
}  // namespace vmreport
