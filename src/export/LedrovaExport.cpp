#include "export/LedrovaExport.h"

#include <utility>

#include "export/AnimalFeatures.h"
#include "export/Divisors.h"
#include "export/LandFeatures.h"
#include "platform/Text.h"
#include "platform/forms/Screen.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

const std::string farmRecord =
    "SELECT BuchstellennummerAktuel MOD 1000 AS Treuhandstelle, BuchhaltungAktuel MOD 100000000 AS Client, Sprache"
    " FROM vmBetrieb WHERE Rechnungsjahr = :year AND " +
    notDeleted("vmBetrieb");

const std::string greatestCostObjects =
    "SELECT MAX(Kostenstelle) AS KstStelle, MAX(Kostenträger) AS KstTräger FROM ";
const std::string costObjectsOfCrops =
    greatestCostObjects + "vmGEParzelleKultur AS crop WHERE " + notDeleted("crop");
const std::string costObjectsOfAnimals = greatestCostObjects + "vmGETier";

const std::string featureList =
    "SELECT Kurztext FROM vmEigenschaft WHERE Typ = :list AND Sprache = 0 AND Kurztext IS NOT NULL AND " +
    validInYear("vmEigenschaft") + " ORDER BY Kurztext";

}  // namespace

void LedrovaExport::dbAccess(const clsDBAccess& databases) {
  VelmoraDB(databases.getDB(DBC_KVE));
  VmSharedDB(databases.getDB(DBC_SHARED));
}

bool LedrovaExport::refusesRun() const {
  if (running_)
    traps_.complain(traps_.translated("Der Export läuft bereits!", "L'exportation est déjà en cours!"));
  return running_;
}

void LedrovaExport::run(const std::function<void(Extraction&)>& body, const std::string& errorPrefix) {
  traps_.forget();
  if (!farm_.database) return;
  const BusyPointer busy;
  const struct Running {
    bool& flag;
    ~Running() { flag = false; }
  } running{running_ = true};

  traps_.step(
      [&] {
        KostenstellenPraefix = KostentraegerPraefix = "";
        GetBetriebsdaten();
        if (farm_.language != Francaise) farm_.language = Deutsch;
        Extraction extraction(edition_, farm_, traps_, *this);
        body(extraction);
      },
      errorPrefix);
}

void LedrovaExport::GetBetriebsdaten() {
  office_ = given_.office;
  client_ = given_.client;
  farm_.language = given_.language;
  traps_.critical([&] {
    const Recordset record = farm_.rows(farmRecord);
    if (record.Eof()) return;
    office_ = toInteger(IfEmpty(record["Treuhandstelle"], office_));
    client_ = toLong(IfEmpty(record["Client"], client_));
    farm_.language = toInteger(IfEmpty(record["Sprache"], farm_.language));
  });
}

void LedrovaExport::GetKostenkontenPraefix() {
  if (!farm_.database) return;
  traps_.critical([&] {
    const Recordset crops = farm_.rows(costObjectsOfCrops), animals = farm_.rows(costObjectsOfAnimals);
    // A farm keeps the letters of the language in which its accounts were set up.
    const auto letter = [&](const char* column, const char* german, const char* french) {
      const std::string used = left((IstLeer(crops[column]) ? animals : crops).text(column), 1);
      return used == german || used == french ? used : traps_.translated(german, french);
    };
    KostenstellenPraefix = letter("KstStelle", "K", "A");
    KostentraegerPraefix = letter("KstTräger", "T", "P");
  });
}

QueryTemplate::Bounds LedrovaExport::bounds() const {
  using enum QueryTemplate::Bounds;
  if (edition_ == Edition::From2015) return FourDigits;
  return newChartOfAccounts_ ? ThreeDigitsWidened : ThreeDigits;
}

Value LedrovaExport::gnExtract(const std::string& sMerkmal) {
  Value sum = Null;
  QueryTemplate query;
  const auto extract = [&] {
    if (sMerkmal.empty()) return reportLack(Lack::Template, sMerkmal);
    const Recordset stored = templatesOf(sMerkmal);
    if (stored.Eof()) return reportLack(Lack::Template, sMerkmal);
    if (IstLeer(stored["Abfrage"])) return reportLack(Lack::Query, sMerkmal);

    query = QueryTemplate(stored.text("Abfrage"));
    if (!query.hasValue()) return;
    query.fill(sMerkmal, bounds(),
               {farm_.year, farm_.language, KostenstellenPraefix, KostentraegerPraefix, application_});
    bool isFirst = true;
    for (const Recordset& row : Recordset(farm_.db(), query.text())) {
      if (std::exchange(isFirst, false)) {
        sum = row["Wert"];
      } else if (!IsEmptyValue(row["Wert"])) {
        sum = toDouble(IfEmpty(sum, 0)) + row.number("Wert");
      }
    }
  };
  traps_.run(extract, [&](const Error& error) {
    traps_.complain(traps_.translated("Merkmal", "L'attribut") + " : '" + sMerkmal + "'" + paragraph +
                    error.what() + paragraph + query.text());
  });
  return sum;
}

void LedrovaExport::ExtractEigenschaftMerkmale(Extraction& run, Codefamilie list) {
  traps_.step([&] {
    run.forEach(shared().rows(featureList, {{"list", list}}), [&](const Recordset& row) {
      const std::string code = trim(row.text("Kurztext"));
      run.store(code, gnExtract(code));
    });
  });
}

void LedrovaExport::extractLandAndAnimals(Extraction& run) {
  ExtractKostentraegerFlaechen(run);
  ExtractKulturflaechen(run);
  ExtractTierbestand(run);
  ExtractGrundstuecke(run);
  ExtractBezugsgroessen(run, gnExtract(run.code("100_0100_10000")));
  ExtractDivisorenKonten(run);
}

std::optional<std::filesystem::path> LedrovaExport::WriteMerkmalDatei(std::string_view bytes) {
  const std::filesystem::path file = besideFarm(featureFileName(mandate()));
  if (!traps_.critical([&] { replaceFile(file, bytes); })) return std::nullopt;
  return file;
}

std::filesystem::path LedrovaExport::besideFarm(const std::string& name) const {
  return std::filesystem::absolute(farm_.db().DataSource()).replace_filename(name);
}

}  // namespace vmreport
