-- The farm database: what the farmer records, and the catalogues that come with the application.
--
-- The declared types are those of the application: YESNO holds -1 or 0, SHORT and LONG are whole numbers of 16
-- and 32 bits, DATETIME counts days from 30 December 1899; TEXT without a length has no limit. Columns are found
-- without regard to case. Rows that the farmer deleted stay, marked in "deleted"; Null there means not deleted.
-- Catalogue rows are valid for a range of farm years, so that one key may stand in several rows.
--
-- Nothing in here needs more than plain SQLite, since other programs write these files.
--
-- Texts and indexes: a text column declared COLLATE NOCASE is a key, and keys are ASCII. "=" and IN with a key on
-- either side use the key's index. Every other comparison of texts, and all sorting and grouping, goes by language
-- (without regard to case, umlauts beside their base letters) and uses no index. So an index holds numbers, dates
-- and keys, never another text. It names the columns that lookups compare for equality: the rows of one key then
-- come in storage order.

-- Codes -----------------------------------------------------------------------------------------------------

-- Every list of choices: a code family (Typ), its elements and their texts and values per language.
CREATE TABLE vmEigenschaft (
  Typ               LONG,
  Elementcode       LONG,
  Sprache           SHORT,  -- 1 German, 2 French, 3 Italian, 0 every language
  GueltigAbJahr     LONG,
  GueltigBisJahr    LONG,
  Kurztext          TEXT(50),
  Text              TEXT,
  Zusatztext        TEXT,
  Wert              DOUBLE,
  Wert2             DOUBLE,
  Bezugstyp         LONG,
  Bezugselementcode LONG,
  Sequenznummer     LONG
);
CREATE INDEX vmEigenschaft_Elementcode ON vmEigenschaft (Typ, Elementcode, Sprache);
CREATE INDEX vmEigenschaft_Typ ON vmEigenschaft (Typ, Sprache);

-- Links an element of one code family (Bezug…) to an element of another.
CREATE TABLE vmEigenschaftStruktur (
  RecordType        TEXT(50),  -- kind of link, for example UNTERKATEGORIE
  Bezugstyp         LONG,
  Bezugselementcode LONG,
  Typ               LONG,
  Elementcode       LONG,
  Zusatzcode        LONG,
  GueltigAbJahr     LONG,
  GueltigBisJahr    LONG
);
CREATE INDEX vmEigenschaftStruktur_Bezugselementcode
  ON vmEigenschaftStruktur (Bezugselementcode, Bezugstyp, Typ);
CREATE INDEX vmEigenschaftStruktur_Elementcode ON vmEigenschaftStruktur (Elementcode, Typ);

-- Farm, people, plan variants -------------------------------------------------------------------------------

-- The farm, one row a farm year.
CREATE TABLE vmBetrieb (
  Rechnungsjahr                         LONG,
  deleted                               YESNO,
  Gemeinde                              LONG,  -- vmGemeinde.BFSNummer
  Kanton                                LONG,  -- code family 90
  Sprache                               LONG,  -- code family 230
  OffizielleZone                        LONG,  -- code family 120
  Klimazone                             LONG,  -- code family 100
  Rechtsform                            LONG,  -- code family 180
  Betriebsform                          LONG,  -- code family 60
  Betriebsleitung                       LONG,  -- code family 200
  Produktionsform                       LONG,  -- code family 130; 3 and 4 are organic
  Eigentumsform                         LONG,  -- code family 190
  Zusammenarbeitsform                   LONG,  -- code family 61
  TierhalterGemeinschaft                LONG,  -- code family 62
  TierhalterGemeinschaft2               LONG,  -- code family 62
  WirdHeuBelueftet                      LONG,  -- code family 450
  MilchSilofreiHergestellt              LONG,  -- code family 240
  StalleinrichtungMilchkühe             LONG,  -- code family 241
  BetriebsnummerKanton                  TEXT(50),
  BuchhaltungEinzelbetriebeVorgaengig   TEXT(50),
  TVDNr                                 TEXT(50),
  InPachtSeit                           TEXT(50),
  BetriebsnummerBio                     TEXT(50),
  Beratername                           TEXT(100),
  Düngungsplandatum                     DATETIME,
  BetriebInPachtSeitJahr                LONG,
  JahrUebernahmeBetrieb                 LONG,
  ErhebungsJahrSteuerErtragswert        LONG,
  UmstellungsjahrBIO                    LONG,
  Hochstammbaeume                       LONG,
  EinzelstammbaeumeAnerkannt            LONG,
  MutterkuhTyp                          LONG,
  KraftfutterzuteilungPferde            LONG,
  MastendgewichtMutterkuhkälber         LONG,
  AusmastWeidelämmer                    LONG,
  AufstallungLegehennen                 LONG,
  Masttruten                            LONG,
  ArbeitsteiligeKaninchenproduktion     LONG,
  AnzahlBetriebeBetriegsgemeinschaft    LONG,
  AnzahlBetriebeTierhaltergemeinschaft  LONG,
  AnzahlBetriebeTierhaltergemeinschaft2 LONG,
  BetriebsnummerBUR                     LONG,
  BuchstellennummerAktuel               LONG,
  BuchstellennummerVorgaengig           LONG,
  BuchhaltungAktuel                     LONG,
  BuchhaltungVorgaengig                 LONG,
  Hoehe                                 SINGLE,
  BF                                    SINGLE,
  LN                                    SINGLE,
  GVE                                   SINGLE,
  RaumeinheitenFamilie                  SINGLE,
  RaumeinheitenAngestellteBetrieb       SINGLE,
  RaumeinheitenHausangestellte          SINGLE,
  RaumeinheitenNebengeschäft            SINGLE,
  RaumeinheitenWohnrecht                SINGLE,
  RaumeinheitenBetrieb                  SINGLE,
  Wohnrechtschuld                       DOUBLE,
  Wohnrechtsamortisation                DOUBLE,
  KaufPreisLandgut                      DOUBLE,
  KaufPreisPächtervermögen              DOUBLE,
  ErtragswertBeiUebernahme              DOUBLE,
  SteuerErtragswert                     DOUBLE,
  WohnrechtsAbzug                       DOUBLE,
  SteuerfreierBetrag                    DOUBLE,
  FehlerbereichTSBilanz                 DOUBLE,
  Krippenverluste                       SINGLE,
  KGehaltFutter                         SINGLE,
  AdLibitum                             LONG,
  FutterrübenKartoffeln                 LONG,
  KraftfuttermengeProJahr               DOUBLE,
  JahresmilchleistungMilchkühe          DOUBLE,
  FehlerbereichGFB                      SINGLE,
  BeginnDatTB                           DATETIME,
  EndDatTB                              DATETIME,
  Gruppeneinteilung1                    TEXT(100),
  Gruppeneinteilung2                    TEXT(100),
  Gruppeneinteilung3                    TEXT(100),
  Gruppeneinteilung4                    TEXT(100),
  Gruppeneinteilung5                    TEXT(100),
  Spezialbetriebszweige                 TEXT(100),
  IstNebenbetriebEnthalten              YESNO,
  IstNebenBetriebSeparat                YESNO,
  PachtzinsanteilWohngebäude            SINGLE
);
CREATE INDEX vmBetrieb_Rechnungsjahr ON vmBetrieb (Rechnungsjahr);

-- The plan variants of a farm year. Other tables call the variant SollIst or Variante.
CREATE TABLE vmVariante (
  Betriebsjahr LONG,
  VarianteID   LONG,
  Bezeichnung  TEXT(100),
  aktiv        YESNO
);
CREATE INDEX vmVariante_Betriebsjahr ON vmVariante (Betriebsjahr);

-- Figures of a harvest year.
CREATE TABLE vmErntejahr (
  Jahr                        LONG,
  EmissionsminderndeVerfahren DOUBLE
);
CREATE INDEX vmErntejahr_Jahr ON vmErntejahr (Jahr);

-- Addresses, shared with the accounts.
CREATE TABLE KHKAdressen (
  AdrNr         TEXT(50) COLLATE NOCASE,
  AdrArt        TEXT(50),  -- M for the farm itself
  Anrede        TEXT(50),
  Matchcode     TEXT(100),
  Name1         TEXT(100),
  Name2         TEXT(100),
  PostStrasse   TEXT(100),
  PostLand      TEXT(50),
  PostPLZ       TEXT(50),
  PostOrt       TEXT(100),
  Telefon       TEXT(50),
  Telefax       TEXT(50),
  Mobilfunk     TEXT(50),
  Email         TEXT(100),
  PostZusatz    TEXT(100),
  LieferZusatz  TEXT(100),
  LieferStrasse TEXT(100),
  LieferLand    TEXT(50),
  LieferPLZ     TEXT(50),
  LieferOrt     TEXT(100)
);
CREATE INDEX KHKAdressen_AdrNr ON KHKAdressen (AdrNr);

-- Municipalities.
CREATE TABLE vmGemeinde (
  BFSNummer LONG,
  Gemeinde  TEXT(50)
);
CREATE INDEX vmGemeinde_BFSNummer ON vmGemeinde (BFSNummer);

-- The people who work on the farm.
CREATE TABLE vmArbeitskraft (
  ID                                       LONG,
  Rechnungsjahr                            LONG,
  deleted                                  YESNO,
  Vorname                                  TEXT(100),
  Name                                     TEXT(100),
  Arbeitseinheit                           LONG,  -- code family 10
  AdressNr                                 TEXT(50) COLLATE NOCASE,
  Geschlecht                               LONG,  -- code family 21
  AHVNummer                                TEXT(50),
  KantonalePersonalNr                      TEXT(50),
  Nationalitaet                            TEXT(50),
  Familienzugehörigkeit                    LONG,  -- code family 40
  Entlöhnung                               YESNO,
  Anstellungsverhaeltnis                   LONG,  -- code family 30
  Anstellungsbereich                       LONG,  -- code family 42
  Kostenstelle                             TEXT(50),
  Kostenträger                             TEXT(50),
  Ausbildung                               LONG,  -- code family 50
  AusbildungNichtLandwirtschaft            LONG,  -- code family 52
  AusbildungHauswirtschaft                 LONG,  -- code family 51
  Geburtsdatum                             DATETIME,
  Jahrgang                                 LONG,
  Anstellungsprozent                       SINGLE,
  Verpflegungstage                         DOUBLE,
  Verbrauchereinheiten                     DOUBLE,
  Leistungsfähigkeit                       DOUBLE,
  ArbeitstagePflanzenbau                   SINGLE,
  ArbeitstageTierhaltung                   SINGLE,
  ArbeitstageParalandwirtschaft            SINGLE,
  ArbeitstageInvestitionen                 SINGLE,
  ArbeitstageWald                          SINGLE,
  ArbeitstageSelbständig                   SINGLE,
  ArbeitstageUnselbständig                 SINGLE,
  ArbeitstageTotalLandw                    DOUBLE,
  ArbeitstageTotalBetriebsfremd            DOUBLE,
  AnzahlPersonen                           LONG,
  LohnEhepartner                           YESNO,
  LohnMitAHV                               YESNO,
  PrivatausgabenBL                         DOUBLE,
  AnzahlTageLandwBetrieb                   DOUBLE,
  DurchschnTagLandwBetrieb                 DOUBLE,
  AnzahlTageNonLandwSelbstaendig           DOUBLE,
  DurchschnTagNonLandwSelbstaendig         DOUBLE,
  AnzahlTageNonLandwUnselbstaendig         DOUBLE,
  DurchschnTagNonLandwUnselbstaendig       DOUBLE,
  LeistungsReduktionAlter                  DOUBLE,
  LeistungsReduktionAndereEinschraenkungen DOUBLE
);
CREATE INDEX vmArbeitskraft_ID ON vmArbeitskraft (ID);
CREATE INDEX vmArbeitskraft_Rechnungsjahr ON vmArbeitskraft (Rechnungsjahr);

-- Settings of the application. A row means that the farm is set up.
CREATE TABLE vmSettings (
  Name  TEXT(100),
  Wert  TEXT
);

-- Parcels and what grows on them ----------------------------------------------------------------------------

-- A parcel in one farm year and plan variant.
CREATE TABLE vmGEParzelle (
  vmParzelleID            TEXT(50) COLLATE NOCASE PRIMARY KEY,
  Betriebsjahr            LONG,
  SollIst                 BYTE,
  deleted                 YESNO,
  Bezeichnung             TEXT(100),
  Fläche                  DOUBLE,
  ReihenfolgeNr           LONG,
  VorjahresParzelleID     TEXT(50) COLLATE NOCASE,  -- the same land in the year before
  Korrektur_P             SINGLE,
  Korrektur_K             SINGLE,
  Korrektur_Mg            SINGLE,
  Düngebeschränkung       LONG,                     -- code family 339
  [Hanglagen18-35%]       DOUBLE,
  [HanglagenUeber35%]     DOUBLE,
  [Rebsteillagen30-50%]   DOUBLE,
  [RebsteillagenUeber50%] DOUBLE,
  [RebterassenUeber30%]   DOUBLE,
  GrundwasserSchutzzone   DOUBLE,
  BioLandbau              YESNO
);
CREATE INDEX vmGEParzelle_Betriebsjahr ON vmGEParzelle (Betriebsjahr, SollIst);

-- A crop on a parcel.
CREATE TABLE vmGEParzelleKultur (
  vmGEParzelleKulturID           TEXT(50) COLLATE NOCASE PRIMARY KEY,
  vmParzelleID                   TEXT(50) COLLATE NOCASE,
  KulturTyp                      LONG,  -- 1 previous crop, 2 catch crop, from 3 main crops
  KulturNr                       LONG,
  SortenNr                       LONG,
  Fläche                         DOUBLE,
  BauzoneInHa                    DOUBLE,
  Feldertrag                     DOUBLE,
  Zusatz                         TEXT(100),
  Maisanbauform                  LONG,  -- code family 445
  VorjahresParzelleKulturID      TEXT(50) COLLATE NOCASE,
  NutzungenSchnitt               LONG,
  NutzungenWeideStallhaltung     LONG,
  NutzungenWeideOhneStallhaltung LONG,
  ErnteRückständeEingearbeitet   YESNO,
  deleted                        YESNO,
  ErnteZwischenkultur            LONG,  -- code family 446
  Aussaattechnik                 LONG,  -- code family 447
  ErtragUeberStandardertrag      YESNO,
  Nitratprojekt62aGschG          YESNO,  -- in a project against nitrate in the ground water
  JunganlagenRebenObst           YESNO,
  Kostenträger                   TEXT(50),
  Kostenstelle                   TEXT(50)
);
CREATE INDEX vmGEParzelleKultur_vmParzelleID ON vmGEParzelleKultur (vmParzelleID);

-- Ties a parcel crop to the previous and catch crops before it.
CREATE TABLE vmGEParzelleVorkultur (
  vmGEParzelleKulturID TEXT(50) COLLATE NOCASE,  -- the crop that follows
  VorkulturID          TEXT(50) COLLATE NOCASE,  -- the earlier crop in vmGEParzelleKultur
  KulturTyp            LONG,                     -- 1 previous crop, 2 catch crop
  KulturNr             LONG,
  Fläche               DOUBLE,
  vmParzelleID         TEXT(50) COLLATE NOCASE,
  deleted              YESNO
);
CREATE INDEX vmGEParzelleVorkultur_vmGEParzelleKulturID ON vmGEParzelleVorkultur (vmGEParzelleKulturID);
CREATE INDEX vmGEParzelleVorkultur_VorkulturID ON vmGEParzelleVorkultur (VorkulturID);

-- Biodiversity areas and trees on a parcel. Those of a deleted crop do not count.
CREATE TABLE vmGEParzelleOekofläche (
  vmParzelleID         TEXT(50) COLLATE NOCASE,
  vmGEParzelleKulturID TEXT(50) COLLATE NOCASE,
  OekoflächenTyp       LONG,  -- code family 425
  Menge                DOUBLE
);
CREATE INDEX vmGEParzelleOekofläche_vmParzelleID ON vmGEParzelleOekofläche (vmParzelleID);
CREATE INDEX vmGEParzelleOekofläche_vmGEParzelleKulturID ON vmGEParzelleOekofläche (vmGEParzelleKulturID);

-- Soil samples.
CREATE TABLE vmBodenprobe (
  vmParzelleID    TEXT(50) COLLATE NOCASE,
  Datum           DATETIME,
  Auswahl         YESNO,
  Analysemethode  LONG,  -- code family 337
  Bodenart        LONG,  -- code family 335
  Tongehalt       DOUBLE,
  Schluffgehalt   DOUBLE,
  Sandgehalt      DOUBLE,
  Humusgehalt     DOUBLE,
  [pH-Wert]       DOUBLE,
  AnalysegehaltP  DOUBLE,
  AnalysegehaltK  DOUBLE,
  AnalysegehaltMg DOUBLE
);
CREATE INDEX vmBodenprobe_vmParzelleID ON vmBodenprobe (vmParzelleID);

-- Land plots of the land register, one row a plot and accounting year.
CREATE TABLE vmGrundstueck (
  ID                      TEXT(50) COLLATE NOCASE,
  Rechnungsjahr           LONG,
  deleted                 YESNO,
  Produktionskatasterzone LONG,                     -- code family 120
  Katasternummer          TEXT(50),
  Grundstueckname         TEXT(100),
  Eigentuemer             TEXT(50) COLLATE NOCASE,  -- KHKAdressen.AdrNr
  Gemeinde                TEXT(50),                 -- name of the municipality, a blank and the canton
  Kanton                  LONG,
  Klimaregion             LONG,                     -- code family 100
  Vertragsart             LONG,
  Kaufdatum               DATETIME,
  Verkaufsdatum           DATETIME,
  DatumVon                DATETIME,
  DatumBis                DATETIME,
  GesamtFlaeche           SINGLE,
  Nutzfläche              SINGLE,
  Steuerwert              DOUBLE,
  Kaufpreis               DOUBLE,
  Verkaufspreis           DOUBLE,
  Pachtzins               DOUBLE
);
CREATE INDEX vmGrundstueck_ID ON vmGrundstueck (ID);
CREATE INDEX vmGrundstueck_Rechnungsjahr ON vmGrundstueck (Rechnungsjahr);

-- Parts of a plot that others farm.
CREATE TABLE vmGrundstueckAbtretung (
  ID_vmGrundstueck TEXT(50) COLLATE NOCASE,
  DatumVON         DATETIME,
  DatumBis         DATETIME,
  Flaeche          SINGLE,
  Eigentumsart     LONG,
  Pachtzins        DOUBLE,
  Person           TEXT(50)
);
CREATE INDEX vmGrundstueckAbtretung_ID_vmGrundstueck ON vmGrundstueckAbtretung (ID_vmGrundstueck);

-- Which plots a parcel lies on.
CREATE TABLE vmGEParzelle_vmGrundstueck (
  vmParzelleID TEXT(50) COLLATE NOCASE,
  ID           TEXT(50) COLLATE NOCASE,  -- vmGrundstueck.ID
  deleted      YESNO,
  Fläche       DOUBLE
);
CREATE INDEX vmGEParzelle_vmGrundstueck_vmParzelleID ON vmGEParzelle_vmGrundstueck (vmParzelleID);
CREATE INDEX vmGEParzelle_vmGrundstueck_ID ON vmGEParzelle_vmGrundstueck (ID);

-- Crop catalogue --------------------------------------------------------------------------------------------

-- Crops.
CREATE TABLE vmKultur (
  KulturNr                 LONG,
  GueltigAbJahr            LONG,
  GueltigBisJahr           LONG,
  Kulturfamilie            SHORT,
  IstWintergruppe          YESNO,
  Standardetrag            DOUBLE,
  MaxErtragNKorr           LONG,
  Einheit_Naehrstoffbedarf LONG,  -- 19 is per hectare, below per quantity
  Einheit_Standardertrag   LONG   -- code family 10
);
CREATE INDEX vmKultur_KulturNr ON vmKultur (KulturNr);

-- Their names.
CREATE TABLE vmKulturbezeichnung (
  KulturNr       LONG,
  Sprache        SHORT,
  Bezeichnung    TEXT(100),
  GueltigAbJahr  LONG,
  GueltigBisJahr LONG
);
CREATE INDEX vmKulturbezeichnung_KulturNr ON vmKulturbezeichnung (KulturNr, Sprache);

-- Their varieties.
CREATE TABLE vmKultursorte (
  KulturNr            LONG,
  SortenNr            LONG,
  Sprache             SHORT,
  Bezeichnung         TEXT(100),
  SorteGueltigAbJahr  LONG,
  SorteGueltigBisJahr LONG
);
CREATE INDEX vmKultursorte_KulturNr ON vmKultursorte (KulturNr, SortenNr, Sprache);

-- Their nutrient contents and norms.
CREATE TABLE vmKulturEigenschaft (
  Typ            LONG,  -- code family of the property
  Elementcode    LONG,
  KulturNr       LONG,
  Gehalt         SINGLE,
  GueltigabJahr  LONG,
  GueltigbisJahr LONG
);
CREATE INDEX vmKulturEigenschaft_KulturNr ON vmKulturEigenschaft (KulturNr, Typ, Elementcode);

-- Groups of crops: a structure (Typ) places each crop below one or more of its elements.
CREATE TABLE vmKulturstruktur (
  Typ            LONG,
  KulturNr       LONG,
  Elementcode    LONG,
  ReihenfolgeNr  LONG,
  Path           TEXT(100),  -- element codes from the top down, separated by points
  GueltigAbJahr  LONG,
  GueltigBisJahr LONG
);
CREATE INDEX vmKulturstruktur_KulturNr ON vmKulturstruktur (KulturNr, Typ);
CREATE INDEX vmKulturstruktur_Typ ON vmKulturstruktur (Typ, Elementcode);
CREATE INDEX vmKulturstruktur_Elementcode ON vmKulturstruktur (KulturNr, Elementcode, Typ);

-- Product catalogue, and the products of the farm (…Betrieb…) -----------------------------------------------

-- Products.
CREATE TABLE vmProdukt (
  ProduktID                      TEXT(50) COLLATE NOCASE,
  ProduktNr                      LONG,
  Mengeneinheit                  LONG,  -- code family 10
  Sperrfrist                     LONG,
  [Sperrfrist 2]                 LONG,
  VergaerungsproduktFluessigFest LONG,
  StandardErtrag                 DOUBLE,
  GFCodeSuisseBilanz             LONG,
  GueltigAbJahr                  LONG,
  GueltigBisJahr                 LONG,
  Fuetterungsproduktnr           LONG,
  NebenproduktGMF                YESNO,
  Produktcode                    LONG
);
CREATE INDEX vmProdukt_ProduktID ON vmProdukt (ProduktID);
CREATE INDEX vmProdukt_ProduktNr ON vmProdukt (ProduktNr);

CREATE TABLE vmProduktBezeichnung (
  ProduktID   TEXT(50) COLLATE NOCASE,
  Sprache     SHORT,
  Bezeichnung TEXT(100)
);
CREATE INDEX vmProduktBezeichnung_ProduktID ON vmProduktBezeichnung (ProduktID, Sprache);

CREATE TABLE vmProduktEigenschaft (
  ProduktID          TEXT(50) COLLATE NOCASE,
  EigenschaftTyp     LONG,
  EigenschaftElement LONG,
  Wert               SINGLE,
  GueltigAbJahr      LONG,
  GueltigBisJahr     LONG
);
CREATE INDEX vmProduktEigenschaft_ProduktID
  ON vmProduktEigenschaft (ProduktID, EigenschaftTyp, EigenschaftElement);

CREATE TABLE vmProduktPreis (
  ProduktID  TEXT(50) COLLATE NOCASE,
  Preistyp   LONG,  -- 1 normal, 3 organic
  Marktpreis CURRENCY,
  Richtpreis CURRENCY
);
CREATE INDEX vmProduktPreis_ProduktID ON vmProduktPreis (ProduktID, Preistyp);

-- Groups of products, as vmKulturstruktur.
CREATE TABLE vmProduktstruktur (
  Typ           LONG,
  Elementcode   LONG,
  ProduktNr     LONG,
  Path          TEXT(100),
  ReihenfolgeNr LONG
);
CREATE INDEX vmProduktstruktur_ProduktNr ON vmProduktstruktur (ProduktNr, Typ);
CREATE INDEX vmProduktstruktur_Typ ON vmProduktstruktur (Typ, Elementcode);

CREATE TABLE vmProduktBetrieb (
  ProduktBetriebID TEXT(50) COLLATE NOCASE PRIMARY KEY,
  ProduktNr        LONG,
  Mengeneinheit    LONG,  -- code family 10
  Sperrfrist       LONG,
  Sperrfrist2      LONG,
  IstHofdünger     YESNO,
  deleted          YESNO,
  Produktcode      LONG,  -- code family 275
  aktiv            YESNO
);
CREATE INDEX vmProduktBetrieb_ProduktNr ON vmProduktBetrieb (ProduktNr);

CREATE TABLE vmProduktBetriebBezeichnung (
  ProduktBetriebID TEXT(50) COLLATE NOCASE,
  Sprache          SHORT,
  Bezeichnung      TEXT(100),
  deleted          YESNO
);
CREATE INDEX vmProduktBetriebBezeichnung_ProduktBetriebID
  ON vmProduktBetriebBezeichnung (ProduktBetriebID, Sprache);

CREATE TABLE vmProduktBetriebEigenschaft (
  ProduktBetriebID   TEXT(50) COLLATE NOCASE,
  EigenschaftTyp     LONG,
  EigenschaftElement LONG,
  Wert               SINGLE,
  deleted            YESNO
);
CREATE INDEX vmProduktBetriebEigenschaft_ProduktBetriebID
  ON vmProduktBetriebEigenschaft (ProduktBetriebID, EigenschaftTyp, EigenschaftElement);

CREATE TABLE vmProduktBetriebPreis (
  ProduktBetriebID TEXT(50) COLLATE NOCASE,
  Preistyp         LONG,  -- 1 normal, 3 organic
  Marktpreis       CURRENCY,
  Richtpreis       CURRENCY,
  deleted          YESNO
);
CREATE INDEX vmProduktBetriebPreis_ProduktBetriebID ON vmProduktBetriebPreis (ProduktBetriebID, Preistyp);

-- Stock movements.
CREATE TABLE vmProduktBetriebInventar (
  ProduktBetriebID TEXT(50) COLLATE NOCASE,
  Datum            DATETIME,
  Inventarart      LONG,  -- code family 274
  Menge            DOUBLE,
  Preis            DOUBLE,
  deleted          YESNO
);
CREATE INDEX vmProduktBetriebInventar_ProduktBetriebID ON vmProduktBetriebInventar (ProduktBetriebID, Datum);

-- What became of a harvest.
CREATE TABLE vmProdukteverwertung (
  Betriebsjahr                       LONG,
  KulturNr                           LONG,
  Produktegruppe                     LONG,
  ExterneLieferung                   DOUBLE,
  Mengeneinheit                      LONG,  -- code family 10
  Kostenträger                       TEXT(50),
  Kulturfläche                       DOUBLE,
  Futterfläche                       DOUBLE,
  Anfangsbestand                     DOUBLE,
  Endbestand                         DOUBLE,
  Produktion                         DOUBLE,
  Verkauf                            DOUBLE,
  VerkaufPflanzgut                   DOUBLE,
  InterneLieferungTierhaltung        DOUBLE,
  InterneLieferungParalandwirtschaft DOUBLE,
  InterneLieferungPflanzgut          DOUBLE,
  Verluste                           DOUBLE
);
CREATE INDEX vmProdukteverwertung_Betriebsjahr ON vmProdukteverwertung (Betriebsjahr);

-- Contracts to deliver.
CREATE TABLE vmProduktionsvertrag (
  Rechnungsjahr          LONG,
  Vertragscode           LONG,  -- code family 170
  GrundMenge             DOUBLE,
  KaufImRechnungsjahr    DOUBLE,
  VerkaufImRechnungsjahr DOUBLE,
  Miete                  DOUBLE,
  Vermietung             DOUBLE,
  Zusatzkontingent       DOUBLE
);
CREATE INDEX vmProduktionsvertrag_Rechnungsjahr ON vmProduktionsvertrag (Rechnungsjahr);

-- Work on the fields ----------------------------------------------------------------------------------------

-- A measure on a parcel crop.
CREATE TABLE vmMassnahme (
  vmMassnahmeID        TEXT(50) COLLATE NOCASE PRIMARY KEY,
  vmParzelleID         TEXT(50) COLLATE NOCASE,
  vmGEParzelleKulturID TEXT(50) COLLATE NOCASE,
  MassnahmeDatum       DATETIME,
  Massnahmentyp        LONG,
  deleted              YESNO,
  Massnahme            LONG,  -- code family 301
  Vegetationsstadium   LONG,
  Fläche               DOUBLE,
  Brühmenge            DOUBLE,
  Bemerkung            TEXT
);
CREATE INDEX vmMassnahme_vmGEParzelleKulturID ON vmMassnahme (vmGEParzelleKulturID);
CREATE INDEX vmMassnahme_MassnahmeDatum ON vmMassnahme (MassnahmeDatum);
CREATE INDEX vmMassnahme_vmParzelleID ON vmMassnahme (vmParzelleID);

-- The products, machines and people of a measure.
CREATE TABLE vmMassnahmeDetail (
  vmMassnahmeID     TEXT(50) COLLATE NOCASE,
  InhaltCode        LONG,  -- 2 machine, 3 labour
  ProduktBetriebID  TEXT(50) COLLATE NOCASE,
  ProduktID         TEXT(50) COLLATE NOCASE,
  vmGEObjektID      TEXT(50) COLLATE NOCASE,
  vmArbeitskraftID  LONG,
  vmMaschinenBetrID TEXT(50) COLLATE NOCASE,
  Menge             DOUBLE,
  Preis             DOUBLE,
  Sperrfrist        LONG,
  Bemerkung         TEXT,
  deleted           YESNO
);
CREATE INDEX vmMassnahmeDetail_vmMassnahmeID ON vmMassnahmeDetail (vmMassnahmeID);
CREATE INDEX vmMassnahmeDetail_ProduktBetriebID ON vmMassnahmeDetail (ProduktBetriebID);

-- Machines.
CREATE TABLE vmGEMaschine (
  vmGEMaschineID    TEXT(50) COLLATE NOCASE PRIMARY KEY,
  Eigenbezeichnung  TEXT(50),
  Arbeitseinheit    LONG,  -- code family 10
  FATMaschinenNr    LONG,
  Anschaffungsjahr  LONG,
  Anschaffungspreis DOUBLE,
  deleted           YESNO
);

-- Fertiliser and feed ---------------------------------------------------------------------------------------

-- Buildings and stores, one row an object and farm year.
CREATE TABLE vmGEObjekt (
  vmGEObjektID TEXT(50) COLLATE NOCASE,
  Betriebsjahr SHORT,
  ObjektNr     LONG,
  Bezeichnung  TEXT(100),
  deleted      YESNO
);
CREATE INDEX vmGEObjekt_vmGEObjektID ON vmGEObjekt (vmGEObjektID);

-- Names of the kinds of objects.
CREATE TABLE vmObjektBezeichnung (
  ObjektNr       LONG,
  Sprache        SHORT,
  GueltigAbJahr  LONG,
  GueltigBisJahr LONG,
  Bezeichnung    TEXT(100)
);
CREATE INDEX vmObjektBezeichnung_ObjektNr ON vmObjektBezeichnung (ObjektNr, Sprache);

-- Groups and units of the kinds of objects.
CREATE TABLE vmObjektEigenschaften (
  ObjektNr     LONG,
  Objektgruppe LONG,
  [Einheit 1]  LONG
);
CREATE INDEX vmObjektEigenschaften_ObjektNr ON vmObjektEigenschaften (ObjektNr);

-- Farm manure of a farm year and plan variant, with its contents per unit. For the fertilisation plan and the
-- field reports, a value entered by hand (…_Manuell) counts only where the one beside it is 0 or Null. The nutrient
-- balance does the opposite: it takes the value entered by hand unless that is 0 or Null.
CREATE TABLE vmHofduenger (
  ObjektID                      TEXT(50) COLLATE NOCASE,
  Betriebsjahr                  LONG,
  Variante                      LONG,
  Grube                         TEXT(50) COLLATE NOCASE,  -- vmGEObjekt.vmGEObjektID of the store
  MengeTotal                    DOUBLE,
  Typ                           LONG,
  Einheit                       LONG,
  Gehalt_NGes                   DOUBLE,
  Gehalt_NGes_Manuell           DOUBLE,
  Gehalt_NTot                   DOUBLE,
  Gehalt_NTot_Manuell           DOUBLE,
  Gehalt_NVerf                  DOUBLE,
  Gehalt_NVerf_Manuell          DOUBLE,
  Gehalt_P                      DOUBLE,
  Gehalt_P_Manuell              DOUBLE,
  Gehalt_K                      DOUBLE,
  Gehalt_K_Manuell              DOUBLE,
  Gehalt_Mg                     DOUBLE,
  Gehalt_Mg_Manuell             DOUBLE,
  Ausnutzung_Ackerbau           DOUBLE,
  Ausnutzung_Futterbau          DOUBLE,
  Ausnutzung_Nachwirkung        DOUBLE,
  deleted                       YESNO,
  ZufuhrHofdünger               DOUBLE,
  WegfuhrHofdünger              DOUBLE,
  AnrechenbarkeitVollmistNgesSB SINGLE
);
CREATE INDEX vmHofduenger_Betriebsjahr ON vmHofduenger (Betriebsjahr, Variante);
CREATE INDEX vmHofduenger_ObjektID ON vmHofduenger (ObjektID);

-- Farm manure planned for a parcel crop.
CREATE TABLE vmHofduengerVerteilung (
  ObjektID         TEXT(50) COLLATE NOCASE,  -- vmHofduenger.ObjektID
  ParzelleKulturID TEXT(50) COLLATE NOCASE,  -- vmGEParzelleKultur.vmGEParzelleKulturID
  Betriebsjahr     LONG,
  Variante         LONG,
  Menge            DOUBLE
);
CREATE INDEX vmHofduengerVerteilung_ParzelleKulturID ON vmHofduengerVerteilung (ParzelleKulturID);
CREATE INDEX vmHofduengerVerteilung_ObjektID ON vmHofduengerVerteilung (ObjektID);

-- Digestion products planned for a parcel crop.
CREATE TABLE vmVergaerungsprodukteVerteilung (
  ProduktID        TEXT(50) COLLATE NOCASE,
  ParzelleKulturID TEXT(50) COLLATE NOCASE,
  Betriebsjahr     LONG,
  Variante         LONG,
  Menge            DOUBLE
);
CREATE INDEX vmVergaerungsprodukteVerteilung_ParzelleKulturID
  ON vmVergaerungsprodukteVerteilung (ParzelleKulturID);
CREATE INDEX vmVergaerungsprodukteVerteilung_ProduktID ON vmVergaerungsprodukteVerteilung (ProduktID);

-- The fertilisation plan of a parcel crop.
CREATE TABLE vmVerteilungDuengemittel (
  vmVerteilungDuengemittelID TEXT(50) COLLATE NOCASE PRIMARY KEY,
  vmGEParzelleKulturID       TEXT(50) COLLATE NOCASE,
  Bemerkung                  TEXT
);
CREATE INDEX vmVerteilungDuengemittel_vmGEParzelleKulturID ON vmVerteilungDuengemittel (vmGEParzelleKulturID);

-- The lines of a fertilisation plan, per hectare.
CREATE TABLE vmVerteilungDuengemittelData (
  vmVerteilungDuengemittelID TEXT(50) COLLATE NOCASE,
  Typ                        TEXT(50),
  TypID                      TEXT(50) COLLATE NOCASE,  -- the manure or product, by kind of line
  N                          DOUBLE,
  P2O5                       DOUBLE,
  K2O                        DOUBLE,
  Mg                         DOUBLE,
  Menge                      DOUBLE,
  Zusatz                     TEXT(100),
  ZusatzID                   TEXT(100) COLLATE NOCASE  -- the parcel crop that received the line
);
CREATE INDEX vmVerteilungDuengemittelData_vmVerteilungDuengemittelID
  ON vmVerteilungDuengemittelData (vmVerteilungDuengemittelID);
CREATE INDEX vmVerteilungDuengemittelData_TypID ON vmVerteilungDuengemittelData (TypID);
CREATE INDEX vmVerteilungDuengemittelData_ZusatzID ON vmVerteilungDuengemittelData (ZusatzID);

-- Contracts on farm manure.
CREATE TABLE vmHofduengervertrag (
  Rechnungsjahr LONG,
  Vertragscode  LONG,  -- code family 220
  Annahmen      DOUBLE,
  Abgaben       DOUBLE
);
CREATE INDEX vmHofduengervertrag_Rechnungsjahr ON vmHofduengervertrag (Rechnungsjahr);

-- Fertilisers bought and sold in a farm year and plan variant.
CREATE TABLE vmGEZuWegfuhrDüngemittel (
  BetriebsJahr     LONG,
  SollIst          BYTE,
  ProduktBetriebID TEXT(50) COLLATE NOCASE,
  Menge            DOUBLE
);
CREATE INDEX vmGEZuWegfuhrDüngemittel_BetriebsJahr ON vmGEZuWegfuhrDüngemittel (BetriebsJahr, SollIst);

-- Digestion products bought and sold.
CREATE TABLE vmGEZuWegfuhrVergaerungsprodukte (
  Betriebsjahr  LONG,
  SollIst       BYTE,
  ProduktID     TEXT(50) COLLATE NOCASE,
  Menge         DOUBLE,
  NgesGehalt    DOUBLE,
  NverfGehalt   DOUBLE,
  P2O5Gehalt    DOUBLE,
  K2OGehalt     DOUBLE,
  MgGehalt      DOUBLE,
  Mengeneinheit LONG  -- code family 10
);
CREATE INDEX vmGEZuWegfuhrVergaerungsprodukte_Betriebsjahr
  ON vmGEZuWegfuhrVergaerungsprodukte (Betriebsjahr, SollIst);

-- Feed bought and sold; sold quantities are negative.
CREATE TABLE vmGEZuWegfuhrFuttermittel (
  BetriebsJahr      LONG,
  SollIst           BYTE,
  ProduktID         TEXT(50) COLLATE NOCASE,
  Menge             DOUBLE,
  MengeNährstoffarm DOUBLE,
  MengeZurFütterung DOUBLE,
  Trockensubstanz   DOUBLE
);
CREATE INDEX vmGEZuWegfuhrFuttermittel_BetriebsJahr ON vmGEZuWegfuhrFuttermittel (BetriebsJahr, SollIst);

-- Feed from the stock that was fed.
CREATE TABLE vmGEZuWegfuhrVerfütterung (
  BetriebsJahr    LONG,
  SollIst         BYTE,
  ProduktID       TEXT(50) COLLATE NOCASE,
  Menge           DOUBLE,
  Tierkategorie   LONG,
  Trockensubstanz DOUBLE
);
CREATE INDEX vmGEZuWegfuhrVerfütterung_BetriebsJahr ON vmGEZuWegfuhrVerfütterung (BetriebsJahr, SollIst);

-- Feed balance of a farm year by animal sub-category.
CREATE TABLE vmGEFuttergehalteKorr (
  Rechnungsjahr     LONG,
  Unterkategorie    LONG,  -- code family 906, or 220 all pigs, 230 breeding sows with piglets
  KorrFutterNges    DOUBLE,
  KorrFutterP2O5    DOUBLE,
  TSVerzehrProPlatz DOUBLE,
  KorrFutterRP      DOUBLE,
  KorrFutterP       DOUBLE,
  MJ_VES            DOUBLE
);
CREATE INDEX vmGEFuttergehalteKorr_Rechnungsjahr ON vmGEFuttergehalteKorr (Rechnungsjahr, Unterkategorie);

-- Livestock by category -------------------------------------------------------------------------------------

-- Animals kept in a farm year and plan variant.
CREATE TABLE vmGETier (
  BetriebsJahr                   LONG,
  SollIst                        BYTE,
  Tierkategorie                  LONG,  -- code family 900
  Unterkategorie                 LONG,  -- code family 905
  TierGruppeNr                   LONG,
  Plätze                         DOUBLE,
  Tiere                          DOUBLE,
  Tage                           DOUBLE,
  Laufhoftiere                   DOUBLE,
  Laufhoftage                    SINGLE,
  Weidetiere                     DOUBLE,
  Weidestunden                   SINGLE,
  Weidetage                      SINGLE,
  TiereMitNurMist                LONG,  -- code family 631
  MutterkuhTyp                   LONG,
  MastendgewichtMutterkuhkaelber LONG,
  KFVKgFSProEinheit              DOUBLE,
  GMFSoemmerungTiere             DOUBLE,
  GMFSoemmerungTage              DOUBLE,
  GMFSoemmerungKFDtFSTotal       DOUBLE,
  WiesenWeidefutter              DOUBLE,
  Aufstallungssystem             LONG,  -- code family 630
  AnzahlStückEndePeriode         DOUBLE,
  AnzahlRAUS                     LONG,
  AnzahlBTS                      LONG,
  AnzahlFreiland                 LONG,
  StichtagsbestandAgis           DOUBLE,
  EndbestandKg                   DOUBLE,
  Sachkonto                      TEXT(50),
  Kostenträger                   TEXT(50),
  Kostenstelle                   TEXT(50),
  AbgangOhneUmgestandeneKg       DOUBLE,
  UmgestandeneKg                 DOUBLE,
  AnfangsbestandKg               DOUBLE,
  ZugangKgOhneGeborene           DOUBLE
);
CREATE INDEX vmGETier_BetriebsJahr ON vmGETier (BetriebsJahr, SollIst);

-- Animal categories (code family 900).
CREATE TABLE vmTierkategorie (
  TierKategorie                LONG,
  RassenTyp                    LONG,
  Masteinheit                  LONG,
  Erstbelegungsalter           LONG,
  Rastzeit                     LONG,
  Brunstzyklus                 LONG,
  Trächtigkeitsdauer           LONG,
  Trockenstellen               LONG,
  [Nges-Anfall Weide]          YESNO,
  Geburtsgewicht               DOUBLE,
  Säugezeit                    SHORT,
  Milchkontrolle               YESNO,
  GeburtenMöglich              YESNO,
  MindestdeckalterW            LONG,
  Mastauswertung               LONG,
  Erfassungsart                LONG,
  MilchverwertungMengeneinheit LONG,  -- code family 10
  Milchverwertungstyp          LONG,
  MilchverwertungsText         LONG   -- code family 990
);
CREATE INDEX vmTierkategorie_TierKategorie ON vmTierkategorie (TierKategorie);

-- What the farm set for its animal register, by category.
CREATE TABLE vmTierkategorieRegister (
  Tierkategorie       LONG,
  Erstbelegungsalter  LONG,
  Rastzeit            LONG,
  Brunstzyklus        LONG,
  Trächtigkeitsdauer  LONG,
  Trockenstellen      LONG,
  Anfütterung         LONG,
  Startphase          LONG,
  [Zeitpunkt TU]      LONG,
  Einzeltiererfassung YESNO,
  Registercode        YESNO
);
CREATE INDEX vmTierkategorieRegister_Tierkategorie ON vmTierkategorieRegister (Tierkategorie);

-- Rules that place an animal in a sub-category of family 905.
CREATE TABLE vmTierUnterkategorie905Zuordnung (
  Elementcode905    LONG,  -- code family 905
  GueltigAbJahr905  LONG,
  GueltigBisJahr905 LONG,
  Zuordnung         YESNO,
  Geburt            YESNO,
  Verkehrsmilch     YESNO,
  Saeugezeit        YESNO,
  Geschlecht        LONG,
  abGewicht         DOUBLE,
  bisGewicht        DOUBLE,
  abAlter           LONG,
  bisAlter          LONG,
  Tageszuwachs      DOUBLE
);
CREATE INDEX vmTierUnterkategorie905Zuordnung_Elementcode905
  ON vmTierUnterkategorie905Zuordnung (Elementcode905);

-- Norms of the sub-categories of family 906: intake, feed contents, limits.
CREATE TABLE vmTierUnterkategorie906 (
  Elementcode906           LONG,
  GueltigAbJahr906         LONG,
  GueltigBisJahr906        LONG,
  CodeRaufutterverzehrer   LONG,
  TierkategorieEinheit     LONG,  -- code family 10
  Futterverzehr            DOUBLE,
  StandardfuttergehaltRP   DOUBLE,
  StandardfuttergehaltP    DOUBLE,
  StandardfuttergehaltVES  DOUBLE,
  KorrFaktorNAnfall        DOUBLE,
  KorrFaktorPAnfall        DOUBLE,
  TiefstwertNAnfall        DOUBLE,
  TiefstwertPAnfall        DOUBLE,
  TiefstwertNAnfallImpex   DOUBLE,
  TiefstwertPAnfallImpex   DOUBLE,
  ZugelassenerTSVerzehr    DOUBLE,
  MaximalWertKFkgFSTierTag DOUBLE
);
CREATE INDEX vmTierUnterkategorie906_Elementcode906 ON vmTierUnterkategorie906 (Elementcode906);

-- Their standard excretion.
CREATE TABLE vmTierUnterkategorie906Nährstoffanfall (
  Elementcode906             LONG,
  ElementcodeNährstoffanfall LONG,  -- 1 Ntot, 2 P2O5, 3 K2O, 4 Mg, 6 Nges
  Menge                      DOUBLE,
  GueltigAbJahr906           LONG,
  GueltigBisJahr906          LONG
);
CREATE INDEX vmTierUnterkategorie906Nährstoffanfall_Elementcode906
  ON vmTierUnterkategorie906Nährstoffanfall (Elementcode906, ElementcodeNährstoffanfall);

-- Weight classes and price units.
CREATE TABLE vmTierart (
  Code              LONG,
  Preiseinheit      LONG,
  GewichtsrahmenVon DOUBLE,
  GewichtsrahmenBis DOUBLE
);

-- Growth curves: daily gain in grams by month of age.
CREATE TABLE vmTierZuwachs (
  Bezeichnung TEXT(100),
  MonatVon    LONG,
  MonatBis    LONG,
  Zuwachs     SINGLE
);

-- Accounts of the animals.
CREATE TABLE vmGETierKontierung (
  Betriebsjahr       LONG,
  TierUnterkategorie LONG,  -- code family 905
  Kostenstelle       TEXT(50),
  Kostenträger       TEXT(50),
  Sachkonto          TEXT(50)
);
CREATE INDEX vmGETierKontierung_Betriebsjahr ON vmGETierKontierung (Betriebsjahr, TierUnterkategorie);

-- Accounts of the milk. "Mengeneinnheit" is the name that the application gave.
CREATE TABLE vmGETierkategorieMilchverwertung (
  Betriebsjahr                  LONG,
  Tierkategorie                 LONG,
  MilchverwertungMengeneinnheit LONG,  -- code family 10
  Kostenträger                  TEXT(50),
  Kostenstelle                  TEXT(50)
);
CREATE INDEX vmGETierkategorieMilchverwertung_Betriebsjahr
  ON vmGETierkategorieMilchverwertung (Betriebsjahr, Tierkategorie);

-- Milk by month.
CREATE TABLE vmGEMilchlieferung (
  Betriebsjahr         LONG,
  Monat                LONG,
  Tierkategorie        LONG,  -- code family 900
  Milch                DOUBLE,
  Milchprodukte        DOUBLE,
  VerfütterungAufzucht DOUBLE,
  VerfütterungAndereBZ DOUBLE,
  LieferungParalandw   DOUBLE,
  LieferungPrivat      DOUBLE,
  Verluste             DOUBLE,
  Fett                 SINGLE,
  Eiweiss              SINGLE,
  Keimzahl             LONG,
  Zellzahl             LONG,
  Ertrag               DOUBLE
);
CREATE INDEX vmGEMilchlieferung_Betriebsjahr ON vmGEMilchlieferung (Betriebsjahr, Tierkategorie);

-- Animal register -------------------------------------------------------------------------------------------

-- Animals of the farm.
CREATE TABLE vmTier (
  TierID           TEXT(50) COLLATE NOCASE PRIMARY KEY,
  Tiername         TEXT(100),
  TierNr           TEXT(50),
  TierNr2          TEXT(50),
  LandCode         LONG,  -- code family 80
  Laktationsnummer LONG,
  Geburtsdatum     DATETIME,
  Geschlecht       LONG,  -- code family 20
  Rasse            LONG,
  ID_Mutter        TEXT(50) COLLATE NOCASE,
  ID_Vater         TEXT(50) COLLATE NOCASE,
  Mutter           TEXT(50),
  Vater            TEXT(50),
  Geburtsgewicht   DOUBLE
);
CREATE INDEX vmTier_ID_Mutter ON vmTier (ID_Mutter);

-- Other animals, named as parents.
CREATE TABLE vmTierExtern (
  TierID       TEXT(50) COLLATE NOCASE PRIMARY KEY,
  LandCode     LONG,  -- code family 80
  Tiername     TEXT(100),
  TierNr       TEXT(50),
  Geburtsdatum DATETIME
);

-- Groups of animals that are recorded together.
CREATE TABLE vmTierGruppe (
  TierGruppeNr    LONG,
  TierGruppenText TEXT(50),
  Geschlecht      LONG,  -- code family 20
  Tierkategorie   LONG   -- code family 900
);
CREATE INDEX vmTierGruppe_TierGruppeNr ON vmTierGruppe (TierGruppeNr);

-- The journal of movements, of one animal or of a group.
CREATE TABLE vmTierBewegung (
  TierBewegungID    TEXT(50) COLLATE NOCASE PRIMARY KEY,
  ID_vmTier         TEXT(50) COLLATE NOCASE,
  TierGruppeNr      LONG,
  Tierkategorie     LONG,  -- code family 900
  Datum             DATETIME,
  Laufnummer        LONG,
  ID_Geburt         TEXT(50) COLLATE NOCASE,
  Inventar          LONG,
  AnzEingänge       LONG,
  AnzAusgänge       LONG,
  EingangAusgangArt LONG,
  Ausganggrund      LONG,
  Gewicht           DOUBLE,
  Wert              DOUBLE,
  [LG-SG-Code]      LONG,
  Archiviert        YESNO,
  Saldo             LONG
);
CREATE INDEX vmTierBewegung_ID_vmTier ON vmTierBewegung (ID_vmTier);
CREATE INDEX vmTierBewegung_TierGruppeNr ON vmTierBewegung (TierGruppeNr, Datum);
CREATE INDEX vmTierBewegung_ID_Geburt ON vmTierBewegung (ID_Geburt);
CREATE INDEX vmTierBewegung_Tierkategorie ON vmTierBewegung (Tierkategorie);

-- Heats, services, pregnancy checks and births.
CREATE TABLE vmTierBelegungGeburt (
  GeburtID           TEXT(50) COLLATE NOCASE,
  ID_Mutter          TEXT(50) COLLATE NOCASE,
  ID_Vater           TEXT(50) COLLATE NOCASE,
  ID_MutterGenetisch TEXT(50) COLLATE NOCASE,
  Datum              DATETIME,
  BelegungGeburtCode LONG,  -- code family 607
  Anz_Lebend         LONG,
  Anz_Tot            LONG,
  Ergebnis           LONG,
  Anz_Abgesetzt      LONG
);
CREATE INDEX vmTierBelegungGeburt_GeburtID ON vmTierBelegungGeburt (GeburtID);
-- A dam's events are read from this index alone.
CREATE INDEX vmTierBelegungGeburt_ID_Mutter
  ON vmTierBelegungGeburt (ID_Mutter, Datum, BelegungGeburtCode, Ergebnis, GeburtID, Anz_Lebend, Anz_Tot);
CREATE INDEX vmTierBelegungGeburt_ID_Vater ON vmTierBelegungGeburt (ID_Vater, Datum);

-- Treatments.
CREATE TABLE vmTierBehandlung (
  ID_vmTier          TEXT(50) COLLATE NOCASE,
  TierGruppeNr       LONG,
  Datum              DATETIME,
  Behandlungsdauer   LONG,
  Art                LONG,  -- code family 653
  BehandlungsgrundID LONG,  -- code family 654
  Diagnose           LONG,  -- code family 651
  Anwendungsart      LONG,  -- code family 652
  Einheit            LONG,  -- code family 10
  Menge              DOUBLE,
  ProduktBetriebID   TEXT(50) COLLATE NOCASE,
  BehandlungDurch    TEXT(50),
  Sperrfrist         LONG,
  Sperrfrist2        LONG,
  Freigabedatum      DATETIME,
  Freigabedatum2     DATETIME,
  Anzahlbehandlungen LONG,
  AnzahlTiere        LONG,
  Bemerkungen        TEXT,
  MultiDataID        TEXT(50) COLLATE NOCASE
);
CREATE INDEX vmTierBehandlung_ID_vmTier ON vmTierBehandlung (ID_vmTier);
CREATE INDEX vmTierBehandlung_TierGruppeNr ON vmTierBehandlung (TierGruppeNr);

-- Milk recording.
CREATE TABLE vmMilchkontrolle (
  ID_vmTier          TEXT(50) COLLATE NOCASE,
  Datum              DATETIME,
  Tagesmilchmenge    DOUBLE,
  Zellzahl           DOUBLE,
  ID_vmTierkategorie LONG,
  Probenummer        LONG,
  Fettgehalt         DOUBLE,
  Eiweissgehalt      DOUBLE,
  Lactosegehalt      DOUBLE,
  Harnstoffgehalt    DOUBLE
);
CREATE INDEX vmMilchkontrolle_ID_vmTier ON vmMilchkontrolle (ID_vmTier, Datum);

-- Scratch tables that the report templates print from -------------------------------------------------------

-- The rows of a report, which gives the numbered columns their meaning. All five tables have the same columns.
CREATE TABLE dummyReportData (
  ID TEXT,
  s1 TEXT, s2 TEXT, s3 TEXT, s4 TEXT, s5 TEXT, s6 TEXT, s7 TEXT, s8 TEXT, s9 TEXT, s10 TEXT,
  s11 TEXT, s12 TEXT, s13 TEXT, s14 TEXT, s15 TEXT, s16 TEXT, s17 TEXT, s18 TEXT, s19 TEXT, s20 TEXT,
  s21 TEXT, s22 TEXT, s23 TEXT,
  n1 LONG, n2 LONG, n3 LONG, n4 LONG, n5 LONG, n6 LONG, n7 LONG, n8 LONG, n9 LONG, n10 LONG,
  n11 LONG, n12 LONG, n13 LONG, n14 LONG, n15 LONG, n16 LONG, n17 LONG, n18 LONG, n19 LONG, n20 LONG,
  d1 DATETIME, d2 DATETIME, d3 DATETIME, d4 DATETIME, d5 DATETIME, d6 DATETIME, d7 DATETIME,
  dbl1 DOUBLE, dbl2 DOUBLE, dbl3 DOUBLE, dbl4 DOUBLE, dbl5 DOUBLE, dbl6 DOUBLE, dbl7 DOUBLE,
  dbl8 DOUBLE, dbl9 DOUBLE, dbl10 DOUBLE, dbl11 DOUBLE, dbl12 DOUBLE, dbl13 DOUBLE, dbl14 DOUBLE,
  dbl15 DOUBLE, dbl16 DOUBLE, dbl17 DOUBLE, dbl18 DOUBLE, dbl19 DOUBLE, dbl20 DOUBLE, dbl21 DOUBLE,
  dbl22 DOUBLE, dbl23 DOUBLE, dbl24 DOUBLE, dbl25 DOUBLE, dbl26 DOUBLE, dbl27 DOUBLE, dbl28 DOUBLE,
  dbl29 DOUBLE,
  sgl1 SINGLE, sgl2 SINGLE, sgl3 SINGLE, sgl4 SINGLE, sgl5 SINGLE, sgl6 SINGLE, sgl7 SINGLE, sgl8 SINGLE,
  sgl9 SINGLE, sgl10 SINGLE, sgl11 SINGLE, sgl12 SINGLE, sgl13 SINGLE, sgl14 SINGLE, sgl15 SINGLE
);

CREATE TABLE dummy (
  ID TEXT,
  s1 TEXT, s2 TEXT, s3 TEXT, s4 TEXT, s5 TEXT, s6 TEXT, s7 TEXT, s8 TEXT, s9 TEXT, s10 TEXT,
  s11 TEXT, s12 TEXT, s13 TEXT, s14 TEXT, s15 TEXT, s16 TEXT, s17 TEXT, s18 TEXT, s19 TEXT, s20 TEXT,
  s21 TEXT, s22 TEXT, s23 TEXT,
  n1 LONG, n2 LONG, n3 LONG, n4 LONG, n5 LONG, n6 LONG, n7 LONG, n8 LONG, n9 LONG, n10 LONG,
  n11 LONG, n12 LONG, n13 LONG, n14 LONG, n15 LONG, n16 LONG, n17 LONG, n18 LONG, n19 LONG, n20 LONG,
  d1 DATETIME, d2 DATETIME, d3 DATETIME, d4 DATETIME, d5 DATETIME, d6 DATETIME, d7 DATETIME,
  dbl1 DOUBLE, dbl2 DOUBLE, dbl3 DOUBLE, dbl4 DOUBLE, dbl5 DOUBLE, dbl6 DOUBLE, dbl7 DOUBLE,
  dbl8 DOUBLE, dbl9 DOUBLE, dbl10 DOUBLE, dbl11 DOUBLE, dbl12 DOUBLE, dbl13 DOUBLE, dbl14 DOUBLE,
  dbl15 DOUBLE, dbl16 DOUBLE, dbl17 DOUBLE, dbl18 DOUBLE, dbl19 DOUBLE, dbl20 DOUBLE, dbl21 DOUBLE,
  dbl22 DOUBLE, dbl23 DOUBLE, dbl24 DOUBLE, dbl25 DOUBLE, dbl26 DOUBLE, dbl27 DOUBLE, dbl28 DOUBLE,
  dbl29 DOUBLE,
  sgl1 SINGLE, sgl2 SINGLE, sgl3 SINGLE, sgl4 SINGLE, sgl5 SINGLE, sgl6 SINGLE, sgl7 SINGLE, sgl8 SINGLE,
  sgl9 SINGLE, sgl10 SINGLE, sgl11 SINGLE, sgl12 SINGLE, sgl13 SINGLE, sgl14 SINGLE, sgl15 SINGLE
);

CREATE TABLE dummySubMilch (
  ID TEXT,
  s1 TEXT, s2 TEXT, s3 TEXT, s4 TEXT, s5 TEXT, s6 TEXT, s7 TEXT, s8 TEXT, s9 TEXT, s10 TEXT,
  s11 TEXT, s12 TEXT, s13 TEXT, s14 TEXT, s15 TEXT, s16 TEXT, s17 TEXT, s18 TEXT, s19 TEXT, s20 TEXT,
  s21 TEXT, s22 TEXT, s23 TEXT,
  n1 LONG, n2 LONG, n3 LONG, n4 LONG, n5 LONG, n6 LONG, n7 LONG, n8 LONG, n9 LONG, n10 LONG,
  n11 LONG, n12 LONG, n13 LONG, n14 LONG, n15 LONG, n16 LONG, n17 LONG, n18 LONG, n19 LONG, n20 LONG,
  d1 DATETIME, d2 DATETIME, d3 DATETIME, d4 DATETIME, d5 DATETIME, d6 DATETIME, d7 DATETIME,
  dbl1 DOUBLE, dbl2 DOUBLE, dbl3 DOUBLE, dbl4 DOUBLE, dbl5 DOUBLE, dbl6 DOUBLE, dbl7 DOUBLE,
  dbl8 DOUBLE, dbl9 DOUBLE, dbl10 DOUBLE, dbl11 DOUBLE, dbl12 DOUBLE, dbl13 DOUBLE, dbl14 DOUBLE,
  dbl15 DOUBLE, dbl16 DOUBLE, dbl17 DOUBLE, dbl18 DOUBLE, dbl19 DOUBLE, dbl20 DOUBLE, dbl21 DOUBLE,
  dbl22 DOUBLE, dbl23 DOUBLE, dbl24 DOUBLE, dbl25 DOUBLE, dbl26 DOUBLE, dbl27 DOUBLE, dbl28 DOUBLE,
  dbl29 DOUBLE,
  sgl1 SINGLE, sgl2 SINGLE, sgl3 SINGLE, sgl4 SINGLE, sgl5 SINGLE, sgl6 SINGLE, sgl7 SINGLE, sgl8 SINGLE,
  sgl9 SINGLE, sgl10 SINGLE, sgl11 SINGLE, sgl12 SINGLE, sgl13 SINGLE, sgl14 SINGLE, sgl15 SINGLE
);

CREATE TABLE dummySubGeburten (
  ID TEXT,
  s1 TEXT, s2 TEXT, s3 TEXT, s4 TEXT, s5 TEXT, s6 TEXT, s7 TEXT, s8 TEXT, s9 TEXT, s10 TEXT,
  s11 TEXT, s12 TEXT, s13 TEXT, s14 TEXT, s15 TEXT, s16 TEXT, s17 TEXT, s18 TEXT, s19 TEXT, s20 TEXT,
  s21 TEXT, s22 TEXT, s23 TEXT,
  n1 LONG, n2 LONG, n3 LONG, n4 LONG, n5 LONG, n6 LONG, n7 LONG, n8 LONG, n9 LONG, n10 LONG,
  n11 LONG, n12 LONG, n13 LONG, n14 LONG, n15 LONG, n16 LONG, n17 LONG, n18 LONG, n19 LONG, n20 LONG,
  d1 DATETIME, d2 DATETIME, d3 DATETIME, d4 DATETIME, d5 DATETIME, d6 DATETIME, d7 DATETIME,
  dbl1 DOUBLE, dbl2 DOUBLE, dbl3 DOUBLE, dbl4 DOUBLE, dbl5 DOUBLE, dbl6 DOUBLE, dbl7 DOUBLE,
  dbl8 DOUBLE, dbl9 DOUBLE, dbl10 DOUBLE, dbl11 DOUBLE, dbl12 DOUBLE, dbl13 DOUBLE, dbl14 DOUBLE,
  dbl15 DOUBLE, dbl16 DOUBLE, dbl17 DOUBLE, dbl18 DOUBLE, dbl19 DOUBLE, dbl20 DOUBLE, dbl21 DOUBLE,
  dbl22 DOUBLE, dbl23 DOUBLE, dbl24 DOUBLE, dbl25 DOUBLE, dbl26 DOUBLE, dbl27 DOUBLE, dbl28 DOUBLE,
  dbl29 DOUBLE,
  sgl1 SINGLE, sgl2 SINGLE, sgl3 SINGLE, sgl4 SINGLE, sgl5 SINGLE, sgl6 SINGLE, sgl7 SINGLE, sgl8 SINGLE,
  sgl9 SINGLE, sgl10 SINGLE, sgl11 SINGLE, sgl12 SINGLE, sgl13 SINGLE, sgl14 SINGLE, sgl15 SINGLE
);

CREATE TABLE dummySubBehandlung (
  ID TEXT,
  s1 TEXT, s2 TEXT, s3 TEXT, s4 TEXT, s5 TEXT, s6 TEXT, s7 TEXT, s8 TEXT, s9 TEXT, s10 TEXT,
  s11 TEXT, s12 TEXT, s13 TEXT, s14 TEXT, s15 TEXT, s16 TEXT, s17 TEXT, s18 TEXT, s19 TEXT, s20 TEXT,
  s21 TEXT, s22 TEXT, s23 TEXT,
  n1 LONG, n2 LONG, n3 LONG, n4 LONG, n5 LONG, n6 LONG, n7 LONG, n8 LONG, n9 LONG, n10 LONG,
  n11 LONG, n12 LONG, n13 LONG, n14 LONG, n15 LONG, n16 LONG, n17 LONG, n18 LONG, n19 LONG, n20 LONG,
  d1 DATETIME, d2 DATETIME, d3 DATETIME, d4 DATETIME, d5 DATETIME, d6 DATETIME, d7 DATETIME,
  dbl1 DOUBLE, dbl2 DOUBLE, dbl3 DOUBLE, dbl4 DOUBLE, dbl5 DOUBLE, dbl6 DOUBLE, dbl7 DOUBLE,
  dbl8 DOUBLE, dbl9 DOUBLE, dbl10 DOUBLE, dbl11 DOUBLE, dbl12 DOUBLE, dbl13 DOUBLE, dbl14 DOUBLE,
  dbl15 DOUBLE, dbl16 DOUBLE, dbl17 DOUBLE, dbl18 DOUBLE, dbl19 DOUBLE, dbl20 DOUBLE, dbl21 DOUBLE,
  dbl22 DOUBLE, dbl23 DOUBLE, dbl24 DOUBLE, dbl25 DOUBLE, dbl26 DOUBLE, dbl27 DOUBLE, dbl28 DOUBLE,
  dbl29 DOUBLE,
  sgl1 SINGLE, sgl2 SINGLE, sgl3 SINGLE, sgl4 SINGLE, sgl5 SINGLE, sgl6 SINGLE, sgl7 SINGLE, sgl8 SINGLE,
  sgl9 SINGLE, sgl10 SINGLE, sgl11 SINGLE, sgl12 SINGLE, sgl13 SINGLE, sgl14 SINGLE, sgl15 SINGLE
);
