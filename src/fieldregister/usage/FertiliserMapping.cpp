/*
 * Joins a report's own columns with the shared ones and adds to each row the totals of its
 * section. The section is found from the row's ID while rows are copied, so the totals must be
 * complete when the mapping is made.
 */
#include "fieldregister/usage/FertiliserMapping.h"

namespace vmreport {

namespace {

// Without a unit the field stays null, rather than showing "Fr./" with nothing behind it.
Value francsPerUnit(const Recordset& row) {
  return row.has("Mengeneinheit") ? Value("Fr./" + row.text("Mengeneinheit")) : Null;
}

}  // namespace

FertiliserSum sectionOf(const Recordset& row, const FertiliserTotals& totals) {
  return row.whole("ID") == Duengerart::Handelsduenger ? totals.bought : totals.manure();
}

ScratchTable::Mapping fertiliserMapping(const FertiliserTotals& totals, ScratchTable::Mapping own) {
  const auto ofSection = [&](Nutrients::Member nutrient) {
    // Copies the totals into the function, which may therefore outlive the argument but does not
    // see later additions.
    return [=](const Recordset& row) { return sectionOf(row, totals).nutrients.*nutrient; };
  };
  own.insert(own.end(), {{"ID", "ID"},
                         {"s3", [](const Recordset&) { return "Fr."; }},
                         {"s4", francsPerUnit},
                         {"sgl1", "Nverf"},
                         {"sgl2", "P2O5"},
                         {"sgl3", "K2O"},
                         {"sgl4", "Mg"},
                         {"sgl5", "Menge"},
                         {"sgl6", "Preis"},
                         {"sgl7", "Total"},
                         {"dbl1", ofSection(&Nutrients::N)},
                         {"dbl2", ofSection(&Nutrients::P2O5)},
                         {"dbl3", ofSection(&Nutrients::K2O)},
                         {"dbl4", ofSection(&Nutrients::Mg)},
                         {"dbl5", [=](const Recordset& row) { return sectionOf(row, totals).cost; }}});
  return own;
}

}  // namespace vmreport
