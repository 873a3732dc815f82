#pragma once

#include <cstdint>

namespace vmreport {

/// The elements of the rotation structure below its kinds of land (Flaechenart), as they nest.
struct Kulturgruppe {
  enum : std::int32_t {
    Getreide = 4,
    GetreideOhneHafer = 6,
    WeizenDinkelEmmer = 5,
    Weizen = 25,
    Dinkel = 26,
    Emmer = 38,
    Gerste = 27,
    Roggen = 28,
    Triticale = 37,
    Hafer = 7,
    Hirse = 252,
    Sorghum = 268,

    Hackfruechte = 8,  ///< with maize, oilseeds and pulses
    Mais = 9,
    Rueben = 10,
    Kartoffeln = 11,
    RapsUndSonnenblumen = 12,
    Raps = 29,
    Sonnenblumen = 30,
    Soja = 13,
    Ackerbohnen = 14,
    Eiweisserbsen = 15,
    Tabak = 17,
    Lein = 33,
    Lupinen = 34,
    // Like the last two these count as a crop each and have no limit. Which crops they are is up to the
    // catalogue.
    WeitereKultur1 = 35,
    WeitereKultur2 = 36,
    WeitereKultur3 = 39,
    WeitereKultur4 = 40,
    WeitereKultur5 = 41,

    Freilandgemuese = 16,
    Brachen = 18,
    NichtAufgefuehrte = 45,
    Kunstwiesen = 19,
    Naturwiesen = 20,
    Dauerkulturen = 21,
    GeschuetzterAnbau = 22,
  };
};

}  // namespace vmreport
