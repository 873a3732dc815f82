/*
 * Builds the shared part of the animal list dialogs. All optional controls start hidden, and the
 * offers called from a dialog's fill() reveal and fill them. On OK, accept() turns what is visible
 * or chosen into plain answers, so visibility decides which days are answered. The categories come
 * from one statement on the farm's register, narrowed by conditions that the dialog names.
 */
#include "animals/dialogs/AnimalListDialog.h"

#include "animals/records/Journal.h"
#include "frame/clsListenAuswahl.h"
#include "frame/clsPropertyBag.h"
#include "frame/clsResource.h"
#include "frame/dialogs/HostPeriod.h"
#include "refdata/CodeConditions.h"

namespace vmreport {

namespace {

// Ends inside a WHERE clause, so that further conditions can be appended with AND. It is built
// during static initialisation, before any dialog or host property exists.
const std::string registeredCategories = "SELECT code.Elementcode, " +
                                         nameOfCode(Codefamilie::Tierkategorien, "code.Elementcode") +
                                         " AS Bezeichnung" + fromCodes(Codefamilie::Tierkategorien) +
                                         " AND " + Journal::isRegistered("code.Elementcode");

// The column names in the condition belong to vmTierkategorie, not to the outer statement.
std::string isCategoryWhere(const std::string& condition) {
  return "code.Elementcode IN (SELECT TierKategorie FROM vmTierkategorie WHERE " + condition + ")";
}

/// One for each AnimalListDialog::Only, in their order.
const std::string categoryConditions[] = {
    Journal::isRecordedSingly("code.Elementcode"),
    Journal::isRecordedInGroups("code.Elementcode"),
    "EXISTS (SELECT Datum FROM vmTierBewegung WHERE Tierkategorie = code.Elementcode)",
    isCategoryWhere("GeburtenMöglich <> 0"),
    isCategoryWhere("Milchkontrolle <> 0"),
    isCategoryWhere("Brunstzyklus IS NOT NULL"),
};

Value hostProperty(std::string_view name, const Value& fallback) {
  return NZ(gPropertyBag->ReadProperty(name), fallback);
}

}  // namespace

AnimalListDialog::AnimalListDialog(std::string_view firstPicker, std::string_view lastPicker)
    : dtpBeginDate(*this, firstPicker), dtpEndDate(*this, lastPicker) {
  lblBeginDate.Visible = dtpBeginDate.Visible = lblEndDate.Visible = dtpEndDate.Visible = false;
  lblSortierung.Visible = cboSort.Visible = MyList.Visible = false;
}

// The second picker stays hidden, so accept() leaves strResult2 empty.
void AnimalListDialog::offerDay(Date day) {
  lblBeginDate.Visible = dtpBeginDate.Visible = true;
  lblBeginDate.Caption = gResource->GetText("1000.2");
  dtpBeginDate.Value(day);
}

void AnimalListDialog::offerPeriod(Date first, Date last) {
  lblBeginDate.Visible = dtpBeginDate.Visible = lblEndDate.Visible = dtpEndDate.Visible = true;
  dtpBeginDate.Value(first);
  dtpEndDate.Value(last);
}

void AnimalListDialog::offerHostPeriod() {
  const HostPeriod proposed = HostPeriod::read();
  offerPeriod(proposed.first, proposed.last);
}

void AnimalListDialog::offerFarmYear(int yearsLater) {
  const int year = hostYear() + yearsLater;
  const int month = toInteger(hostProperty("BeginnBetriebsjahr", 1));
  // Day 0 of a month is the last day of the month before. With year 2026, month 5 and one year
  // later, the period runs from 1.5.2027 to 30.4.2028.
  offerPeriod(makeDate(year, month, 1), makeDate(year + 1, month, 0));
}

void AnimalListDialog::offerSortOrders(std::string_view textKey) {
  lblSortierung.Visible = cboSort.Visible = true;
  fillSortOrders(cboSort, textKey);
}

void AnimalListDialog::requireSortOrders(std::string_view textKey) {
  offerSortOrders(textKey);
  // A visible but empty list could never yield an order above 0, and confirmed() would refuse
  // every answer.
  if (cboSort.items().empty())
    throw Error(Error::InvalidArgument, "The text of the sort orders is missing: " + std::string(textKey));
}

void AnimalListDialog::offerCategories(int year, std::initializer_list<Only> conditions) {
  std::string statement = registeredCategories;
  // The conditions are joined, so a category must meet them all; an empty list leaves every
  // registered one.
  for (const Only condition : conditions)
    statement += " AND " + categoryConditions[static_cast<int>(condition)];
  ListvwTierkategorie.ColumnHeader = gResource->GetText("100.11");
  // A category can come more than once; the list keeps the first.
  for (Recordset& category : openFarm(toInteger(year)).rows(statement + " ORDER BY code.Elementcode"))
    ListvwTierkategorie.Add("a" + category.text("Elementcode"), category.text("Bezeichnung"));
}

int AnimalListDialog::hostYear() {
  return toInteger(hostProperty("Betriebsjahr", gBetriebsjahr));
}

bool AnimalListDialog::periodIsInOrder() {
  if (dtpBeginDate.Value() <= dtpEndDate.Value()) return true;
  dtpBeginDate.SetFocus();
  return false;
}

bool AnimalListDialog::accept() {
  if (dtpBeginDate.Visible) strResult1 = dtpBeginDate.content();
  if (dtpEndDate.Visible) strResult2 = dtpEndDate.content();
  // Otherwise lSort keeps what the dialog's constructor gave it, -1 or 0.
  if (cboSort.ItemData() > 0) {
    lSort = cboSort.ItemData();
    strSort = cboSort.Text();
  }
  for (const TreeView::Node& category : ListvwTierkategorie.nodes()) {
    // Drops the "a" that offerCategories puts before each code: "a10" becomes 10.
    if (category.Checked) MyList.AddItem(category.key.substr(1));
  }
  // Must follow the loop, as the codes are taken from MyList.
  sSelectedKategorieCodes = clsListenAuswahl().GetSelectedKategorieString(*this);
  // Set only here, so a derived accept() that refuses first leaves the dialog unconfirmed.
  accepted_ = true;
  return true;
}

}  // namespace vmreport
