-- The resource database: texts and the catalogue of reports. Types as in farm.sql.

-- Texts in German, French and Italian. "#" separates the items of a text, "|" breaks a line.
CREATE TABLE ReportTexte (
  Textnr LONG,
  Text1  TEXT,
  Text2  TEXT,
  Text3  TEXT
);
CREATE INDEX ReportTexte_Textnr ON ReportTexte (Textnr);

-- Reports by the id that the application passes: the module and the name that it knows them by.
CREATE TABLE vmReport (
  ReportId       TEXT(50) COLLATE NOCASE,
  GueltigAbJahr  LONG,
  GueltigBisJahr LONG,
  Modul          TEXT(50),
  Bezeichnung    TEXT(100)
);
CREATE INDEX vmReport_ReportId ON vmReport (ReportId);
