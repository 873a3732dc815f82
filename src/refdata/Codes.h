#pragma once

#include <cstdint>
#include <string>
#include <type_traits>

namespace vmreport {

/// The families of the code table. Crop and product structures and properties go by the number of their
/// family. One that the data names is read with row.code<Codefamilie>(…).
enum class Codefamilie : std::int32_t {
  Keine = 0,
  Einheiten = 10,                        ///< units of quantity, area and time
  Tiergeschlechter = 20,                 ///< sexes of animals
  Personengeschlechter = 21,             ///< sexes of persons
  Anstellungsverhaeltnisse = 30,         ///< kinds of employment
  Familienzugehoerigkeiten = 40,         ///< a person's relation to the farm family
  Anstellungsbereiche = 42,              ///< areas of employment
  Altersfaktoren = 46,                   ///< ranges of a person's age; Wert is their factor
  Ausbildungen = 50,                     ///< training in agriculture
  AusbildungenHauswirtschaft = 51,       ///< training in home economics
  AusbildungenNichtLandwirtschaft = 52,  ///< other training
  Betriebsformen = 60,                   ///< kinds of farm
  Zusammenarbeitsformen = 61,            ///< how farms work together
  Betriebszweiggemeinschaften = 62,      ///< branches that farms run together
  Laender = 80,                          ///< countries; the short text begins an ear tag
  Kantone = 90,                          ///< cantons
  Klimaregionen = 100,                   ///< climate regions
  Zonen = 120,                           ///< official production zones
  Gebiete = 121,                         ///< the regions that the zones refer to
  Produktionsformen = 130,               ///< organic and other ways of farming
  Milchvertraege = 170,                  ///< kinds of milk contract
  Rechtsformen = 180,                    ///< legal forms
  Eigentumsformen = 190,                 ///< owned or leased
  Betriebsleitungen = 200,               ///< who runs the farm
  Hofduengervertraege = 220,             ///< kinds of contract for taking and giving manure
  Sprachen = 230,                        ///< languages
  JaNein = 240,                          ///< 1 yes, 2 no
  Stalleinrichtungen = 241,              ///< how the dairy cows are milked
  Kulturgruppen = 250,                   ///< crop structure of the accounting export
  Lagerarten = 274,                      ///< kinds of stock entry; Wert multiplies the quantity
  Produkttypen = 275,                    ///< see Produkttyp
  Massnahmentypen = 300,                 ///< see Massnahmentyp
  Massnahmen = 301,                      ///< what was done on a field
  Humusklassen = 333,                    ///< intervals of humus and clay content
  PhKlassen = 334,                       ///< intervals of the soil's pH
  Bodenarten = 335,                      ///< kinds of soil
  Analysemethoden = 337,                 ///< methods of soil analysis
  Versorgungsklassen = 338,              ///< intervals of the soil's correction factor
  Duengeeinschraenkungen = 339,          ///< restrictions on fertilising a parcel
  Produktgehalte = 340,                  ///< property of products: nutrient contents
  Naehrstoffnormen = 360,                ///< property of crops: nutrient norms and contents
  Trockensubstanz = 370,                 ///< property of products: element 1 is the dry matter
  Oekoflaechentypen = 425,               ///< kinds of biodiversity area
  Bilanzkulturen = 431,                  ///< crop structure of the nutrient balance
  Fruchtfolge = 435,                     ///< crop structure of the rotation; Wert is the highest share
  Futterbau = 440,                       ///< crop structure with the fodder crops below element 2
  Flaechengruppen = 442,                 ///< crop structure that groups the list of areas
  Kulturtypen = 443,                     ///< see KulturTyp
  Anbauformen = 445,                     ///< how maize is grown; when catch crops were sown
  Erntetermine = 446,                    ///< when catch crops were harvested
  Aussaattechniken = 447,                ///< how crops are sown
  Heubelueftungen = 450,                 ///< whether hay is ventilated
  Spritzmittel = 470,                    ///< product structure of plant protection
  Milchleistungsstufen = 525,            ///< bands of milk yield
  Milchkuhparameter = 526,               ///< constants of the dairy cows' feed and excretion
  Belegungsereignisse = 607,             ///< birth, heat, service and the like
  Eingangsarten = 610,                   ///< how animals come to the farm
  Ausgangsarten = 611,                   ///< how they leave it
  Ausgangsgruende = 615,                 ///< why they leave it
  Aufstallungssysteme = 630,             ///< kinds of housing
  Mistanteile = 631,                     ///< Wert is the share of the nitrogen in solid manure
  Diagnosen = 651,                       ///< what an animal was treated for
  Anwendungsarten = 652,                 ///< how a remedy is given
  Behandlungsarten = 653,                ///< kinds of treatment
  Behandlungsgruende = 654,              ///< reasons for a treatment
  Tierkategorien = 900,                  ///< categories of the animal register
  Unterkategorien = 905,                 ///< their sub-categories; Wert is the livestock unit
  Bilanzkategorien = 906,                ///< animal categories of the nutrient balance
  Buchhaltungskategorien = 910,          ///< animal categories of the accounts
  GmfKategorien = 911,                   ///< animal groups of the grassland-based feed balance
  Kennzahlen = 930,                      ///< unit and decimals of the figures for cost accounting
  Eigentumsverhaeltnisse = 935,          ///< whose an animal is
  Stichtage = 940,                       ///< the reference day of the census
  MerkmaleOst = 955,                     ///< features of the older export, in the shared database
  Merkmale2015 = 956,                    ///< features of the export from 2015 on, likewise
  Milchverwertungen = 990,               ///< what milk is used for
};

// Elements are whole numbers, as the tables hold them:  row.whole("KulturTyp") == KulturTyp::Hauptkultur.
// Here stand those that several rooms read; the others are named where they are used.

struct Einheit {
  enum : std::int32_t {
    Kilogramm = 6,
    Dezitonne = 10,
    Tonne = 11,
    Kubikmeter = 16,
    Hektare = 19,
    Monat = 24,
    Woche = 51,
    DezitonneFrischsubstanz = 59,
  };
};

/// A product's Produktcode.
struct Produkttyp {
  enum : std::int32_t { Saatgut = 1, Duenger = 2, Pflanzenschutzmittel = 3, Ernteprodukt = 4 };
};

struct Massnahmentyp {
  enum : std::int32_t {
    Bodenbearbeitung = 1,
    Saat = 2,
    Duengung = 3,
    Pflanzenschutz = 4,
    Ernte = 5,
    WeitereErnte = 6,  ///< reports show it as Ernte
    Diverses = 7,
    Direktzahlungen = 8,
  };
};

/// What a line of a measure is about.
struct InhaltCode {
  enum : std::int32_t { Produkt = 1, Maschine = 2, Arbeit = 3 };
};

/// The part that a crop plays on its parcel.
struct KulturTyp {
  enum : std::int32_t {
    Vorkultur = 1,
    Zwischenkultur = 2,
    Hauptkultur = 3,
    Zweitkultur = 4,  ///< follows a main crop, so its land is counted already
    Dauerkultur = 5,
    GeschuetzterAnbau = 6,
    OekoflaecheAufAcker = 7,
    UebrigeOekoflaeche = 8,
  };
};

/// Biodiversity areas that are counted in trees.
enum Oekoflaechentyp : std::int32_t {
  Hochstammbaum = 10,
  Einzelbaum = 11,
};

/// Elements of the crop-rotation structure.
enum Fruchtfolgegruppe : std::int32_t {
  Spezialkulturen = 23,
  DuengbareFlaeche = 24,
};

/// Named codes as they stand in the constant text of a statement: "435", or "5, 6" for a list.
template <class... Codes>
requires(std::is_enum_v<Codes>&&...) std::string literal(Codes... codes) {
  std::string text;
  for (const std::int32_t code : {static_cast<std::int32_t>(codes)...})
    text += (text.empty() ? "" : ", ") + std::to_string(code);
  return text;
}

}  // namespace vmreport
