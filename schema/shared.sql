-- The shared database: catalogues that several farms use. Types as in farm.sql.

-- Codes as in farm.sql. Families 955 and 956 list the features of the accounting exports, each by its Kurztext.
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
CREATE INDEX vmEigenschaft_Typ ON vmEigenschaft (Typ, Sprache);

-- Properties of the varieties of a crop.
CREATE TABLE vmKultursorteEigenschaft (
  KulturNr            LONG,
  SortenNr            LONG,
  Elementcode         LONG,  -- 0 is an amount added to the nitrogen requirement
  Wert                DOUBLE,
  SorteGueltigAbJahr  LONG,
  SorteGueltigBisJahr LONG
);
CREATE INDEX vmKultursorteEigenschaft_KulturNr ON vmKultursorteEigenschaft (KulturNr, SortenNr);

-- Guide prices of animals.
CREATE TABLE vmRichtpreis (
  Rechnungsjahr LONG,
  Code          LONG,
  Preiseinheit  LONG,  -- 20 per animal, 6 per kg
  Richtpreis    CURRENCY
);
CREATE INDEX vmRichtpreis_Rechnungsjahr ON vmRichtpreis (Rechnungsjahr, Code);

-- Accounts of the livestock by animal category.
CREATE TABLE vmInventarKontoOstrel (
  Code        LONG,
  Bilanzkonto TEXT(50),
  KstTraeger  TEXT(50),
  Gegenkonto  TEXT(50)
);
CREATE INDEX vmInventarKontoOstrel_Code ON vmInventarKontoOstrel (Code);

-- Features of the accounting export, each with the query that finds its value on the farm.
CREATE TABLE ostExtraktion (
  ID             TEXT(50) COLLATE NOCASE,
  GueltigAbJahr  LONG,
  GueltigBisJahr LONG,
  Abfrage        TEXT
);
CREATE INDEX ostExtraktion_ID ON ostExtraktion (ID);

-- The same by table, column and row of the forms.
CREATE TABLE ostExtraktion2015 (
  Tabelle        LONG,
  Spalte         LONG,
  Zeile          LONG,
  GueltigAbJahr  LONG,
  GueltigBisJahr LONG,
  Abfrage        TEXT
);
CREATE INDEX ostExtraktion2015_Tabelle ON ostExtraktion2015 (Tabelle, Spalte, Zeile);
