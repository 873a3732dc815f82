#pragma once

#include <algorithm>
#include <cstdint>
#include <initializer_list>

// The codes that the animal register's rules name. Their texts and figures are in the code table.

namespace vmreport {

/// How animals come to the farm: Codefamilie::Eingangsarten.
struct Eingangsart {
  enum : std::int32_t {
    Geburt = 1,
    Zukauf = 2,
    InterneLieferung = 3,  ///< from another branch of the farm
    FremdeSoemmerung = 4,  ///< another owner's animal comes for the summer
    FremdePension = 5,     ///< or to be boarded
    AusSoemmerung = 6,     ///< an own animal is back
    AusPension = 7,        ///< likewise
    Anfangsbestand = 8,    ///< it was there when the register began
    Kategoriewechsel = 9,
    Gruppenwechsel = 11,
    Korrektur = 97,
    Inventar = 98,
    Umbuchung = 99,  ///< a newborn passes from its dam's category into its own
  };
};

/// How they leave it: Codefamilie::Ausgangsarten. Inventories and weighings have their kinds here too.
struct Ausgangsart {
  enum : std::int32_t {
    Verkauf = 1,
    Schlachtung = 2,
    Eigenbedarf = 3,
    InterneLieferung = 4,
    Notschlachtung = 5,
    Umgestanden = 6,  ///< died
    Soemmerung = 7,   ///< an own animal goes away for the summer
    Pension = 8,      ///< or to be boarded elsewhere
    Kategoriewechsel = 9,
    Gruppenwechsel = 10,
    Waegung = 11,
    UebrigerAbgang = 12,
    EndeFremdeSoemmerung = 13,  ///< another owner's animal goes home
    EndeFremdePension = 14,     ///< likewise
    Korrektur = 97,
    Inventar = 98,
    Umbuchung = 99,
  };
};

inline bool isAmong(std::int32_t kind, std::initializer_list<std::int32_t> kinds) {
  return std::ranges::find(kinds, kind) != kinds.end();
}

/// Another owner's animals come for a while.
inline bool isTakenIn(std::int32_t entry) {
  return isAmong(entry, {Eingangsart::FremdeSoemmerung, Eingangsart::FremdePension});
}

/// Why they leave it: Codefamilie::Ausgangsgruende.
struct Ausgangsgrund {
  enum : std::int32_t { Unfruchtbarkeit = 3 };
};

/// Where animals are counted. Each kind of movement books on the pot that is the Wert of its code.
enum class Pot : std::int32_t {
  None = 0,
  Home = 1,        ///< own animals on the farm
  Summering = 2,   ///< own animals away for the summer
  BoardedOut = 3,  ///< own animals that somebody else keeps
  Foreign = 4,     ///< other owners' animals on the farm
};

inline bool isAway(Pot pot) {
  return pot == Pot::Summering || pot == Pot::BoardedOut;
}

/// Codefamilie::Eigentumsverhaeltnisse, to which each kind of movement refers.
enum class Owner : std::int32_t { NotStated = 0, Own = 1, Foreign = 2 };

/// What a movement's weight is: its LG-SG-Code.
struct Gewichtsart {
  enum : std::int32_t { Lebendgewicht = 1, Schlachtgewicht = 2 };
};

/// Codefamilie::Tiergeschlechter
struct Tiergeschlecht {
  enum : std::int32_t { Maennlich = 1, Weiblich = 2, Gemischt = 5 };
};

/// Codefamilie::Belegungsereignisse: what happens to a dam, and the results of a pregnancy check.
struct Ereignis {
  enum : std::int32_t {
    Geburt = 1,
    Brunst = 2,
    ErsteBelegungsart = 3,    ///< the kinds of mating and insemination run from here
    LetzteBelegungsart = 10,  ///< to here
    Abort = 12,
    Traechtig = 13,
    NichtTraechtig = 14,
    Traechtigkeitsuntersuchung = 15,
    Trockenstellen = 16,
  };

  static bool isService(std::int32_t code) { return code >= ErsteBelegungsart && code <= LetzteBelegungsart; }
};

/// How the lists tell the rows of single animals from those of groups.
struct Erfassung {
  enum : std::int32_t { Einzeltier = 1, Tiergruppe = 2 };
};

}  // namespace vmreport
