#pragma once

#include <string>

#include "frame/Farm.h"
#include "refdata/Codes.h"

namespace vmreport {

/// A statement for the crops of every kind on the parcels of the year and plan variant, as "crop" on their
/// "parcel", as far as the catalogue knows them. It ends in its conditions, so that more of them and an order
/// can follow; `join` adds a table.
///
/// Columns: ParzellenID, Parzellenname, Parzellenflaeche, Düngebeschränkung, ParzellenKulturID, Kulturname,
/// KulturNr, KulturTyp, SortenNr, Kulturflaeche, Zusatz and Feldertrag.
std::string selectParcelCrops(const std::string& join = "");

/// The name of a parcel crop as that statement gives it; empty when there is no such crop.
std::string cropNameOf(const Farm& farm, const std::string& parcelCrop);

/// The variety and the additional text of one of the statement's rows.
std::string varietyOf(const Farm& farm, const Recordset& parcelCrop);

/// That statement's rows from one KulturTyp on, by the names of parcel and crop. The selection lists their
/// keys, 'K1','K2'; an empty one stands for all.
Recordset selectedParcelCrops(const Farm& farm, std::int32_t firstKind, const std::string& selection,
                              const std::string& join = "");

/// Catch crops and second crops stand on land that a main crop counts already.
inline bool isCountedElsewhere(std::int32_t kindOfCrop) {
  return kindOfCrop == KulturTyp::Zwischenkultur || kindOfCrop == KulturTyp::Zweitkultur;
}

}  // namespace vmreport
