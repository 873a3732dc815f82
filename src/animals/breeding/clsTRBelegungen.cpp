/*
 * Lists services with the animal, both parents, the age at service, the number since the last
 * birth and the outcome of a later pregnancy check. CloneRS decides whether the list is about dams
 * or sires, selects the services joined to that parent and looks up the categories under which the
 * animal is listed. For each pair of service and category Writer adds one row. One Writer lasts
 * for the whole run, so its cached texts and gestation lengths are shared by all rows.
 */
#include "animals/breeding/clsTRBelegungen.h"

#include "animals/records/AnimalTexts.h"
#include "animals/records/Days.h"
#include "animals/records/Journal.h"
#include "animals/records/clsvmTierBelegungGeburt.h"
#include "refdata/clsvmTierkategorie.h"

namespace vmreport {

namespace {

const Columns resultColumns = {
    {"TierkategorieName", Kind::Text, 50},
    {"TiergruppenName", Kind::Text, 50},
    {"TiergruppenNr", Kind::Text, 50},
    {"TiernummerLand", Kind::Text, 50},
    {"Tiername", Kind::Text, 50},
    {"IDMutter", Kind::Text, 50},
    {"MutterTiername", Kind::Text, 50},
    {"MutterTierNr", Kind::Text, 50},
    {"GenetischeMutterLandcodeTierNr", Kind::Text, 50},
    {"GenetischeMutterTiername", Kind::Text, 50},
    {"IDVater", Kind::Text, 50},
    {"VaterLandcodeNrName", Kind::Text, 50},
    {"VaterLandcodeTierNr", Kind::Text, 50},
    {"VaterTiername", Kind::Text, 50},
    {"BelegungGeburtBezeichnung", Kind::Text, 50},
    {"Ergebnis", Kind::Text, 50},
    {"EinheitAlter", Kind::Text, 10},
    {"Visible", Kind::Long},
    {"AnzahlBelegungen", Kind::Long},
    {"Alter", Kind::Long},
    {"TierkategorieNr", Kind::Long},
    {"GeschlechtCode", Kind::Long},
    {"Geburtsdatum", Kind::Date},
    {"LetzteLebendeGeburt", Kind::Date},
    {"Belegungsdatum", Kind::Date},
    {"Traechtigkeitsdatum", Kind::Date},
    {"Geburtstermin", Kind::Date},
};

// CloneRS glues the query together as these columns, the tables from eventsOf, isService and then
// isFemale; the latter begins with AND and needs the WHERE before it. DISTINCT merges events that
// agree in all the selected columns.
const std::string serviceColumns =
    "SELECT DISTINCT parent.TierID, parent.LandCode, parent.TierNr, parent.Tiername, parent.Geburtsdatum,"
    " parent.Geschlecht, event.ID_MutterGenetisch, event.ID_Mutter, event.ID_Vater, event.Datum,"
    " event.BelegungGeburtCode FROM ";
const std::string isService = " WHERE " + clsvmTierBelegungGeburt::isService("event.BelegungGeburtCode");
const std::string isFemale = " AND parent.Geschlecht = " + literal(Tiergeschlecht::Weiblich);

}  // namespace

class clsTRBelegungen::Writer {
 public:
  Writer(Farm farm, Parent parent, Recordset& result)
      : farm_(std::move(farm)), parent_(parent), result_(result) {}

  // AddNew comes first because the three steps write to the current row. A service under two
  // categories passes here twice and gives two rows.
  void add(const Recordset& service, std::int32_t category) {
    result_.AddNew();
    writeAnimal(service, category);
    writeParents(service);
    writeService(service, category);
  }

 private:
  void writeAnimal(const Recordset& service, std::int32_t category) {
    // The age is taken on the day of the service. Its number means nothing without the unit, so
    // both are written.
    const AnimalTexts::Age age = texts_.age(service["Geburtsdatum"], service.date("Datum"));
    result_["TierkategorieName"] = texts_.category(category);
    result_["TierkategorieNr"] = category;
    result_["TiernummerLand"] = texts_.earTag(service);
    result_["Tiername"] = service["Tiername"];
    result_["GeschlechtCode"] = service["Geschlecht"];
    result_["Geburtsdatum"] = service["Geburtsdatum"];
    result_["Alter"] = age.number;
    result_["EinheitAlter"] = age.unit;
  }

  void writeParents(const Recordset& service) {
    const AnimalTexts::Parent& dam = texts_.parent(service.text("ID_Mutter"));
    const AnimalTexts::Parent& donor = texts_.parent(service.text("ID_MutterGenetisch"));
    const AnimalTexts::Parent& sire = texts_.parent(service.text("ID_Vater"));
    result_["IDMutter"] = service.text("ID_Mutter");
    result_["MutterTiername"] = dam.name;
    result_["MutterTierNr"] = dam.earTag;
    result_["GenetischeMutterLandcodeTierNr"] = donor.earTag;
    result_["GenetischeMutterTiername"] = donor.name;
    result_["IDVater"] = service.text("ID_Vater");
    result_["VaterLandcodeNrName"] = sire.both();
    result_["VaterLandcodeTierNr"] = sire.earTag;
    result_["VaterTiername"] = sire.name;
  }

  void writeService(const Recordset& service, std::int32_t category) {
    const std::string dam = service.text("ID_Mutter");
    const Date day = service.date("Datum");
    // Also the start of the count below: BesamungsNr numbers this service among those since that
    // birth.
    const Date lastBirth = events_.LetzteGeburt(dam, day);
    result_["BelegungGeburtBezeichnung"] = eventText(service.whole("BelegungGeburtCode"));
    result_["Belegungsdatum"] = day;
    result_["LetzteLebendeGeburt"] = dateOrNull(lastBirth);
    result_["AnzahlBelegungen"] = events_.BesamungsNr(dam, lastBirth, day);

    const Date checked = events_.TraechtigkeitsuntersuchungNachBelegung(dam, day);
    // Without a later check the date, the result and the due date are all left unset.
    if (checked == Date()) return;
    const std::int32_t finding = events_.TraechtigkeitNachBelegung(dam, day);
    result_["Traechtigkeitsdatum"] = checked;
    result_["Ergebnis"] = eventText(finding);
    // A due date needs a finding of pregnant that findingHolds still upholds. In a sire's list the
    // category passed in is his, so the dam's own has to be looked up to get her gestation.
    if (finding == Ereignis::Traechtig && events_.findingHolds(dam, checked))
      result_["Geburtstermin"] = dueDate(day, parent_ == Parent::Dam ? category : categoryOf(dam));
  }

  /// A pregnant dam is due one gestation after the service. Where its length is unknown, so is the day.
  Value dueDate(Date served, std::int32_t category) {
    // Read once per category. With a length of 280 days, a service on 1 January of a common year
    // gives 8 October; a length of 0 gives Null instead of the day of service.
    const std::int32_t days =
        gestations_.get(category, [&] { return clsvmTierkategorie(farm_).Trächtigkeitsdauer(category); });
    return days > 0 ? Value(plusDays(served, days)) : Null;
  }

  // An animal without a movement gets the category of an empty Movement instead of an error.
  std::int32_t categoryOf(const std::string& animal) const {
    return Journal(farm_).latestOfAnimal(animal).value_or(Movement()).category;
  }

  const std::string& eventText(std::int32_t code) {
    return texts_.text(Codefamilie::Belegungsereignisse, code);
  }

  // Has to be declared before events_ and texts_, which are initialised from it in the order of
  // declaration.
  const Farm farm_;
  const Parent parent_;
  Recordset& result_;
  const clsvmTierBelegungGeburt events_{farm_};
  AnimalTexts texts_{farm_};
  Memo<std::int32_t, std::int32_t> gestations_;  // by category
};

clsTRBelegungen::clsTRBelegungen(Farm farm) : BreedingList(std::move(farm)) {
  BeginDatum(Date());
  EndDatum(Date());
}

// The set keeps a category once, however often the animal returned to it. An animal without a
// matching movement yields an empty set, and its services then get no row.
std::set<std::int32_t> clsTRBelegungen::listedCategories(const std::string& animal) const {
  std::set<std::int32_t> listed;
  for (const Recordset& movement : movementsOf(animal, Journal::isRecordedSingly("movement.Tierkategorie"))) {
    listed.insert(movement.whole("Tierkategorie"));
    // Outside a list by category the first movement is enough, which keeps each service to a
    // single row.
    if (!isByCategory()) break;
  }
  return listed;
}

Recordset clsTRBelegungen::CloneRS() const {
  return collectRows(resultColumns, [&](Recordset& result) {
    const Parent parent = isByCategory() || namesDam() ? Parent::Dam : Parent::Sire;
    Writer writer(farmOnLastDay(), parent, result);
    // An animal with many services has its movements searched only once.
    Memo<std::string, std::set<std::int32_t>> listed;
    for (const Recordset& service :
         selectedEvents(serviceColumns + eventsOf(parent) + isService + (isByCategory() ? isFemale : ""),
                        "event.ID_Mutter, event.Datum")) {
      const std::string animal = service.text("TierID");
      for (const std::int32_t category : listed.get(animal, [&] { return listedCategories(animal); }))
        writer.add(service, category);
    }
  });
}

}  // namespace vmreport
