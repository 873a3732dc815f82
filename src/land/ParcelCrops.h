#pragma once

#include <string>

#include "frame/Farm.h"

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

}  // namespace vmreport
