/*
 * Builds the German or French texts of the calculation and shows them in a message box. Failures
 * end in fail, which adds that the results will be incomplete and also keeps the whole text as the
 * last error; the warnings go straight to the box. The longer texts are made of paragraphs and of
 * lines with a label, a tab and a value.
 */
#include "animals/movements/Messages.h"

namespace vmreport::movements {

namespace {

const std::string newLine = "\r\n", newParagraph = "\r\n\r\n";

std::string line(const std::string& label, const Value& value) {
  return label + '\t' + toText(value) + newLine;
}

}  // namespace

// The text must bring its own closing paragraph break, as the notice is joined on directly.
void Messages::fail(const std::string& text, Message::Icon icon) const {
  const std::string whole =
      text + say("Die Resultate werden unvollständig sein!", "Les résultats seront incomplets!");
  SetLastError(whole);
  MsgBox(whole, icon);
}

void Messages::unitFailed(const std::string& reason) const {
  fail(say("Error in VELMORA: Tierberechnung!", "Error dans VELMORA: Calculation du registre des animaux!") +
           newParagraph + reason + newParagraph,
       Message::Critical);
}

// The advice is handed over as part of the reason, so the box reads headline, reason, advice and
// then the notice of fail.
void Messages::runFailed(const std::string& reason) const {
  unitFailed(reason + newParagraph +
             say("Datei / Datenbank-Dienstprogramm / Strukturüberprüfung durchführen!",
                 "Executer: Gestion / Utilitaires base de données / Examen de la structure!"));
}

// One message stands for all strays of one way of recording, with the date of the latest and a
// single name of a kind.
void Messages::movementsWithoutAnimal(const Herd::Strays& strays, bool areRecordedByAnimal) const {
  fail(say("Die Datenkonsistenz ist fehlerhaft!", "La consistance des données est erronée!") + newParagraph +
           say("Es hat eine Bewegung ohne Zuordnung zu einem Tier.",
               "Il y a un mouvement sans attribution à un animal.") +
           newParagraph + line(say("Am:", "Au:"), longDate(strays.lastDate, isFrench_)) +
           line(say("Art:", "Type:"), strays.kindName) +
           line(say("Einzeltiererfassung:", "Individuels de collecte des animaux:"),
                areRecordedByAnimal ? say("Ja", "Oui") : say("Nein", "Non")) +
           newLine,
       Message::Exclamation);
}

void Messages::warnOfCategory(std::int32_t category) const {
  MsgBox(ReplaceAll(say("TIERKATEGORIE {0} NICHT GEFUNDEN", "CATEGORIE {0} PAS TROUVEE"), "{0}",
                    toText(category)),
         Message::Exclamation);
}

// The segment's data and the filter that found no sub-category are shown together, so that the
// entry can be looked up. A movement before birth puts its own warning on top.
void Messages::warnOfSubcategory(const typZwischenresultat& segment, const std::string& categoryName,
                                 bool isBeforeBirth, const std::string& filter) const {
  const std::string unborn = say("ACHTUNG: Intrauterale Bewegung (Bewegung vor Geburt) !!!",
                                 "ATTENTION: mouvement aberrant (mouvement avant naissance) !!!");
  MsgBox(
      (isBeforeBirth ? unborn + newParagraph : "") +
          say("KEINE UNTERKATEGORIE GEFUNDEN", "SOUS-CATEGORIE PAS TROUVEE") + newParagraph +
          line(say("Tierkategorie:", "Catégorie animaux:"), toText(segment.category) + " = " + categoryName) +
          line(say("Tiername:", "Nom de l'animal:"), segment.name) +
          line(say("Tiernummer:", "No de l'animal:"), segment.animalNumber) +
          line(say("Tiergruppe:", "Groupe de l'animal:"), segment.group) +
          line(say("Geburtsdatum:", "Date de naissance:"), segment.born) +
          line(say("Bewegungsdatum:", "Date mouvement:"), segment.moved) + newLine + "Filter:" + newLine +
          filter,
      Message::Exclamation);
}

// The closing sentence speaks of faulty, not incomplete, results and is written here, as going
// through fail would also set the last error.
void Messages::warnOfGain(const typZwischenresultat& segment) const {
  MsgBox(say("Unmöglicher Tageszuwachs!", "Accroissement par jour impossible!") + newParagraph +
             format(segment.measuredGain, "#,#") + say(" Gramm ab ", " gramm a partir de ") +
             format(segment.from, "Short Date") + newParagraph +
             line(say("Tiername", "Nom de l'animal"), segment.name) +
             line(say("Tiernummer", "No de l'animal"), segment.animalNumber) + newLine +
             say("Die Resultate werden fehlerhaft sein!", "Les résultats seront erronée!"),
         Message::Exclamation);
}

}  // namespace vmreport::movements
