#include "animals/dialogs/frmTiererhebung.h"

#include "frame/Farm.h"
#include "refdata/CodeConditions.h"
#include "refdata/Record.h"

namespace vmreport {

namespace {

const std::string usualDay = "2.5";

}  // namespace

void frmTiererhebung::fill() {
  // The day is the same in every language, also in one that has no name for it.
  const Record census(openFarm().rows(
      "SELECT Zusatztext, IIf(Sprache = :language, Text, NULL) AS Bezeichnung FROM vmEigenschaft"
      " WHERE Typ = :family ORDER BY " +
          ownLanguageFirst(),
      {{"family", Codefamilie::Stichtage}}));
  DTPicker1.Value(valueOr<std::string>(census["Zusatztext"], usualDay) + "." + std::to_string(gBetriebsjahr));
  lblStichtag.Caption = valueOr<std::string>(census["Bezeichnung"], lblStichtag.Caption);
}

bool frmTiererhebung::accept() {
  strResult = DTPicker1.content();
  return true;
}

}  // namespace vmreport
