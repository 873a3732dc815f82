/*
 * Exports the animal stock in two forms: head counts per category, and inventory bookings with
 * price, amount and accounts. Both start from AccountingCategories, and the closing stock of one
 * year serves as the opening stock of the next. The opening and closing inventories share
 * addBookings and differ in their kind and in the year, which selects both stock and prices.
 */
#include "export/AnimalFeatures.h"

#include <cmath>

#include "export/AccountingCategories.h"
#include "export/clsvmInventarKontoOstrel.h"
#include "export/clsvmRichtpreis.h"
#include "platform/Dates.h"
#include "platform/Text.h"
#include "refdata/Codes.h"

namespace vmreport {

namespace {

constexpr std::int32_t perAnimal = 20, perKilogram = Einheit::Kilogramm;

/// Whole centimes, a half to the even one.
double BerechnenBetrag(ExportTraps& traps, double count, double price, std::int32_t unit, double weight) {
  double amount = 0;
  traps.named("clsLedrova2015.BerechnenBetrag", [&] {
    // Any unit but perAnimal multiplies by the weight: 12 animals of 650 kg at 3.50 per kilogram
    // come to 27300.00, while at 900 per animal the weight is left out and they come to 10800.00.
    const double exact = count * price * (unit == perAnimal ? 1 : weight);
    if (!std::isfinite(exact)) throw Error(Error::Overflow, "The amount is beyond the range of numbers");
    amount = roundHalfEven(exact, 2);
  });
  return amount;
}

/// Animals that stand on no account have no counter account either.
std::string counterAccount(clsvmInventarKontoOstrel& accounts, const InventoryBooking& booking) {
  if (IstLeer(booking.Bilanzkonto) || toDouble(booking.Bilanzkonto) <= 0) return {};
  // One accounts object serves all bookings, so all three inputs are set again before Gegenkonto
  // is read. Otherwise the values of the booking before would still apply.
  accounts.Bilanzkonto(toLong(booking.Bilanzkonto));
  accounts.Code(booking.Tierkategorie);
  accounts.Kostenträger(booking.Kostenträger);
  return accounts.Gegenkonto();
}

void addBookings(Extraction& run, const char* procedure, const ConnectionPtr& shared,
                 InventoryBooking::Art art, std::int32_t year, Inventory& inventory) {
  clsvmInventarKontoOstrel accounts(run.traps);
  accounts.SharedDB(shared);
  clsvmRichtpreis prices(run.traps);
  prices.SharedDB(shared);
  prices.Betriebsjahr(year);

  const AccountingCategories categories(run);
  run.forEach(categories.stockAtEndOf(year), [&](const auto& group) {
    const auto& [category, stock] = group;
    InventoryBooking booking{};
    booking.InventarArt = art;
    booking.Tierkategorie = category.code;
    booking.Buchungstext = categories.name(category.code);
    booking.Bilanzkonto = mid(stock.account, 2);  // without their letters
    booking.Kostenträger = mid(stock.costUnit, 2);
    // An account that is no number has no counter account, and costs no other animals theirs.
    run.traps.named(procedure, [&] { booking.Gegenkonto = counterAccount(accounts, booking); });
    booking.Anzahl = stock.count;
    // The count is above 0, as stockAtEndOf reads no other rows. A negative total of kilograms
    // becomes 0, which stands for an unknown weight.
    booking.Gewicht = std::max(0.0, stock.kilograms / stock.count);
    // The unit has to match the way the category was found, because it selects the price and
    // decides whether the weight enters the amount.
    booking.Einheit = category.byWeight ? perKilogram : perAnimal;
    prices.Code(category.code);
    prices.Einheit(booking.Einheit);
    booking.Richtpreis = toDouble(prices.Richtpreis());
    booking.Betrag =
        BerechnenBetrag(run.traps, booking.Anzahl, booking.Richtpreis, booking.Einheit, booking.Gewicht);
    booking.Buchungsdatum = now();
    booking.Belegdatum = makeDate(run.farm.year, 1, 1);  // the accounts take both inventories on this day
    inventory.push_back(std::move(booking));
  });
}

}  // namespace

void ExtractTierbestand(Extraction& run) {
  run.query([&] {
    struct Heads {
      double opening = 0, closing = 0;
    };
    // The key is the code alone, so animals sorted by weight and others with the same code are
    // added together. Animals that no category lists gather under 0.
    std::map<std::int32_t, Heads> heads;
    const AccountingCategories categories(run);
    // For farm year 2015 the opening count is the stock at the end of 2014. A category found in
    // just one of the two years keeps 0 for the other.
    for (const auto& [category, stock] : categories.stockAtEndOf(run.farm.year - 1))
      heads[category.code].opening += stock.count;
    for (const auto& [category, stock] : categories.stockAtEndOf(run.farm.year))
      heads[category.code].closing += stock.count;

    run.forEach(heads, [&](const auto& category) {
      const auto& [code, counted] = category;
      run.writePositive("300_0110_" + toText(code), CLngNZ(counted.opening));
      run.writePositive("300_1110_" + toText(code), CLngNZ(counted.closing));
    });
  });
}

void ExtractAnfangsinventarTiere(Extraction& run, const ConnectionPtr& shared, Inventory& inventory) {
  const char* const procedure = "clsLedrova2015.ExtractAnfangsinventarTiere";
  // This trap surrounds the whole inventory, while the one inside addBookings covers a single
  // counter account. Bookings added before an error stay in the inventory.
  run.traps.named(procedure, [&] {
    addBookings(run, procedure, shared, InventoryBooking::Anfangsinventar, run.farm.year - 1, inventory);
  });
}

void ExtractEndinventarTiere(Extraction& run, const ConnectionPtr& shared, Inventory& inventory) {
  const char* const procedure = "clsLedrova2015.ExtractEndinventarTiere";
  run.traps.named(procedure, [&] {
    addBookings(run, procedure, shared, InventoryBooking::Endinventar, run.farm.year, inventory);
  });
}

}  // namespace vmreport
