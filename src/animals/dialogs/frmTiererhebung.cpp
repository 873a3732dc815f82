#include "animals/dialogs/frmTiererhebung.h"

#include "frame/Farm.h"
#include "refdata/Codes.h"
#include "refdata/Record.h"

namespace vmreport {

namespace {

const std::string usualDay = "2.5";

}  // namespace

void frmTiererhebung::fill() {
  const Record census(openFarm().rows(
      "SELECT Zusatztext, Text FROM vmEigenschaft WHERE Typ = :family AND Sprache = :language",
      {{"family", Codefamilie::Stichtage}}));
  DTPicker1.Value(valueOr<std::string>(census["Zusatztext"], usualDay) + "." + std::to_string(gBetriebsjahr));
  if (census.exists()) lblStichtag.Caption = census.text("Text");
}

bool frmTiererhebung::accept() {
  strResult = DTPicker1.content();
  return true;
}

}  // namespace vmreport
