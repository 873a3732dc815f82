// "dummy" gets one row, with the delivery address from s1 and the postal address from s11 on. The report has
// the farm record, if the year has one. "dummySubMilch" gets the production contracts, then the manure
// contracts (n1 is 1).
//
// On paper: one row, if the year has a farm record.

#include "e50/sections/FillE50Betriebsdaten.h"

#include "e50/sections/Section.h"
#include "frame/clsResource.h"
#include "refdata/clsvmAdressen.h"
#include "refdata/clsvmBetrieb.h"

namespace vmreport {

namespace {

// Each pair names a column of the report table and the field of the farm record that goes into it.
// The numbering is separate from that of the paper form: TVDNr is s1 here and s18 there, and Hoehe
// is n5 here and sgl1 there. A column moved in one mapping must not be moved in the other by
// analogy.
const ScratchTable::Mapping recordOnScreen = {{"s1", "TVDNr"},
                                              {"s2", "BuchhaltungAktuell"},
                                              {"s3", "Gemeinde"},
                                              {"s4", "Kanton"},
                                              {"s5", "OffizielleZone"},
                                              {"s6", "Klimazone"},
                                              {"s7", "Rechtsform"},
                                              {"s8", "Betriebsform"},
                                              {"s9", "Eigentumsform"},
                                              {"s10", "Zusammenarbeitsform"},
                                              {"s11", "BetriebszweigGemeinschaft1"},
                                              {"s12", "Betriebsleitung"},
                                              {"s13", "Produktionsform"},
                                              {"s14", "MilchSilofreiHergestellt"},
                                              {"s15", "WirdHeuBelueftet"},
                                              {"s16", "BetriebsnummerKanton"},
                                              {"s17", "BetriebsnummerBio"},
                                              {"s18", "BetriebszweigGemeinschaft2"},
                                              {"n1", "Rechnungsjahr"},
                                              {"n2", "BetriebsnummerBUR"},
                                              {"n3", "GemeindeNr"},
                                              {"n5", "Hoehe"},
                                              {"n6", "BetriebInPachtSeitJahr"},
                                              {"n7", "AnzahlBetriebeBetriebsgemeinschaft"},
                                              {"n8", "AnzahlBetriebeBetriebszweiggemeinschaft1"},
                                              {"n9", "UebernahmeJahr"},
                                              {"n10", "ErhebungsJahrSteuerErtragswert"},
                                              {"n11", "UmstellungsjahrBIO"},
                                              {"n12", "AnzahlBetriebeBetriebszweiggemeinschaft2"},
                                              {"sgl1", "Hochstammbaeume"},
                                              {"sgl2", "EinzelstammbaeumeAnerkannt"},
                                              {"sgl3", "RaumeinheitenFamilie"},
                                              {"sgl4", "RaumeinheitenAngestellteBetrieb"},
                                              {"sgl5", "RaumeinheitenHausangestellte"},
                                              {"sgl6", "RaumeinheitenNebengeschäft"},
                                              {"sgl7", "RaumeinheitenWohnrecht"},
                                              {"sgl8", "RaumeinheitenBetrieb"},
                                              {"dbl1", "Wohnrechtschuld"},
                                              {"dbl2", "Wohnrechtsamortisation"},
                                              {"dbl3", "KaufPreisLandgut"},
                                              {"dbl4", "KaufPreisPächtervermögen"},
                                              {"dbl5", "ErtragswertBeiUebernahme"},
                                              {"dbl6", "SteuerErtragswert"},
                                              {"dbl7", "WohnrechtsAbzug"},
                                              {"dbl8", "SteuerfreierBetrag"}};

// Has fields that the screen does without, such as Sprache, BF, LN, GVE and the particulars of the
// previous bookkeeping, and leaves out the amounts of money, so no dbl column is filled. The type
// of column can differ too: BuchhaltungAktuell goes to n10 here, but to s2 on screen.
const ScratchTable::Mapping recordOnPaper = {{"s1", "Gemeinde"},
                                             {"s2", "Kanton"},
                                             {"s3", "Sprache"},
                                             {"s4", "OffizielleZone"},
                                             {"s5", "Klimazone"},
                                             {"s6", "Rechtsform"},
                                             {"s7", "Betriebsform"},
                                             {"s8", "Betriebsleitung"},
                                             {"s9", "Produktionsform"},
                                             {"s10", "Eigentumsform"},
                                             {"s11", "Zusammenarbeitsform"},
                                             {"s12", "BetriebszweigGemeinschaft1"},
                                             {"s13", "WirdHeuBelueftet"},
                                             {"s14", "MilchSilofreiHergestellt"},
                                             {"s15", "StalleinrichtungMilchkühe"},
                                             {"s16", "BetriebsnummerKanton"},
                                             {"s17", "BuchhaltungEinzelbetriebeVorgaengig"},
                                             {"s18", "TVDNr"},
                                             {"s19", "InPachtSeit"},
                                             {"s20", "BetriebszweigGemeinschaft2"},
                                             {"n1", "Rechnungsjahr"},
                                             {"n2", "Hochstammbaeume"},
                                             {"n3", "EinzelstammbaeumeAnerkannt"},
                                             {"n5", "AnzahlBetriebeBetriebsgemeinschaft"},
                                             {"n6", "AnzahlBetriebeBetriebszweiggemeinschaft1"},
                                             {"n7", "BetriebsnummerBUR"},
                                             {"n8", "BuchstellennummerAktuell"},
                                             {"n9", "BuchstellennummerVorgaengig"},
                                             {"n10", "BuchhaltungAktuell"},
                                             {"n11", "BuchhaltungVorgaengig"},
                                             {"n12", "AnzahlBetriebeBetriebszweiggemeinschaft2"},
                                             {"sgl1", "Hoehe"},
                                             {"sgl2", "BF"},
                                             {"sgl3", "LN"},
                                             {"sgl4", "GVE"}};

/// A contract is listed when it has any quantity, also when the farm has sold or rented out all of it.
constexpr auto productionContracts =
    "SELECT * FROM vmProduktionsvertrag WHERE Rechnungsjahr = :year"
    " AND Nz(GrundMenge, 0) + Nz(KaufImRechnungsjahr, 0) + Nz(VerkaufImRechnungsjahr, 0)"
    " + Nz(Miete, 0) + Nz(Vermietung, 0) + Nz(Zusatzkontingent, 0) <> 0";
// There is no test of the quantities here, unlike for the production contracts: a manure contract
// of the year is listed even if it has neither Annahmen nor Abgaben.
constexpr auto manureContracts = "SELECT * FROM vmHofduengervertrag WHERE Rechnungsjahr = :year";

/// What the farm may deliver in the year.
double quota(const Recordset& contract) {
  // What is bought, rented or granted in addition counts for the farm, what is sold or rented out
  // against it: 100000 + 5000 - 20000 + 0 - 10000 + 2000 gives 77000. The result can be 0 for a
  // listed contract: with 50000 held and 50000 sold, the condition of the query adds up to 100000,
  // but the quota is 0.
  return contract.number("GrundMenge") + contract.number("KaufImRechnungsjahr") -
         contract.number("VerkaufImRechnungsjahr") + contract.number("Miete") -
         contract.number("Vermietung") + contract.number("Zusatzkontingent");
}

void addAddress(const Farm& farm, ScratchTable& table) {
  clsvmAdressen own(farm);
  // The number and the kind together pick the farm's own address, so both are set before a part of
  // it is read.
  own.AdressNr(clsvmAdressen::OwnNumber);
  own.AdressArt(clsvmAdressen::OwnKind);
  // Both addresses go into one row, and a postal column is the matching delivery column plus ten:
  // the street is in s4 and s14, the place in s5 and s15. Only the addition, the street and the
  // place differ in their source. Names, telephone numbers and e-mail are written twice from the
  // same fields, and s10 stays unused.
  table.add({{"s1", own.Name1()},
             {"s2", own.Name2()},
             {"s3", own.LieferZusatz()},
             {"s4", own.LieferStrasse()},
             {"s5", placeLine(own.LieferLand(), own.LieferPLZ(), own.LieferOrt())},
             {"s6", own.Telefon()},
             {"s7", own.Telefax()},
             {"s8", own.Mobilfunk()},
             {"s9", own.Email()},
             {"s11", own.Name1()},
             {"s12", own.Name2()},
             {"s13", own.PostZusatz()},
             {"s14", own.PostStrasse()},
             {"s15", placeLine(own.PostLand(), own.PostPLZ(), own.PostOrt())},
             {"s16", own.Telefon()},
             {"s17", own.Telefax()},
             {"s18", own.Mobilfunk()},
             {"s19", own.Email()}});
}

// Writes two kinds of contract into one table, one after the other. The rows share their columns,
// but s1 and n1 tell the kinds apart, and the meaning of dbl1 depends on the kind.
void addContracts(const Farm& farm, ScratchTable& table) {
  // The functions made by unit refer to this object, so it has to live until the last copy below
  // is done.
  const clsvmEigenschaft codes(farm);
  const auto unit = [&codes](Codefamilie kinds) {
    // kinds is taken by value, because it is a parameter of the outer function and is gone when
    // the inner one runs; codes is declared outside both and can be borrowed.
    return [&codes, kinds](const Recordset& contract) {
      // The unit is not a field of the contract. It is the short text of the reference element
      // that belongs to the contract's code, looked up within the family of that kind of contract.
      return codes.GetBezugselementText(kinds, contract.whole("Vertragscode"), clsvmEigenschaft::Kurztext);
    };
  };
  // Sets what the rows copied next get in addition to their own columns, so it has to come before
  // the copy. n1 is not set for production contracts.
  table.everyRow({{"s1", gResource->GetText("150.37")}});
  table.copy(farm.rows(productionContracts),
             {{"s2", codeText(farm, Codefamilie::Milchvertraege, "Vertragscode")},
              {"s3", unit(Codefamilie::Milchvertraege)},
              {"dbl1", quota}});

  // Made once for all rows. The function in the mapping below borrows it and the addition by
  // reference, which holds because the copy ends before this method does.
  const TextOfRow kind = codeText(farm, Codefamilie::Hofduengervertraege, "Vertragscode");
  const std::string addition = " " + gResource->GetText("150.77");
  // Must stay between the two copies: any earlier, and the production contracts would get the
  // heading of the manure contracts and an n1 of 1.
  table.everyRow({{"s1", gResource->GetText("150.38")}, {"n1", 1}});
  // dbl1 is what the farm takes in here, not a quota as in the rows above, and dbl2, what it gives
  // away, is filled for manure contracts only. A reader of the table has to look at n1 before
  // using dbl1.
  table.copy(farm.rows(manureContracts),
             {{"s2", [&](const Recordset& contract) { return kind(contract) + addition; }},
              {"s3", unit(Codefamilie::Hofduengervertraege)},
              {"dbl1", orZero("Annahmen")},
              {"dbl2", orZero("Abgaben")}});
}

}  // namespace

bool FillE50Betriebsdaten(const std::string& strJahr) {
  return fillSection(strJahr, noVariant, [](const Farm& farm, ScratchTable& report) {
    // Only the farm record goes into the table that fillSection hands over; the address and the
    // contracts have tables of their own. Neither depends on the record, so they are filled for a
    // year without one too.
    ScratchTable address("dummy"), contracts("dummySubMilch");
    addAddress(farm, address);
    report.copy(clsvmBetrieb(farm).CloneRS(), recordOnScreen);
    addContracts(farm, contracts);
  });
}

// Adds no address and no contracts, so a paper template can't count on rows in "dummy" or
// "dummySubMilch" from this call. The variant passed on is actualVariant, where the screen version
// passes noVariant.
bool FillE50BetriebsdatenPaperVersion(const std::string& strJahr) {
  return fillSection(strJahr, actualVariant, [](const Farm& farm, ScratchTable& report) {
    // The same record as on screen, but through the other mapping; the fields are copied as
    // CloneRS delivers them, with no lookup of texts here.
    report.copy(clsvmBetrieb(farm).CloneRS(), recordOnPaper);
  });
}

}  // namespace vmreport
