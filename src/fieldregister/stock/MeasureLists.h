#pragma once

#include <map>
#include <string>

#include "frame/Farm.h"

// What the lists share that add up the details of measures per crop or per parcel.

namespace vmreport {

struct Gruppierung {
  enum : std::int32_t { Kulturen = 1, Parzellen = 2 };
};

/// Each "detail" of a "measure" with the parcel "crop" that it is for, and the "parcel" that one of the two
/// names. More tables can be joined to it.
std::string detailsOnCrops(const std::string& onParcel = "measure");
/// Neither the "measure" nor its "crop" is on a deleted parcel. The "parcel" of one of them must be joined.
std::string parcelsNotDeleted();
/// The details that count: none is deleted, on a deleted parcel or only planned, and the crop is not a
/// previous crop.
std::string countsOnCrop();

/// The statement for the parcel crops with a detail that fits the condition, which may also name
/// the crop's "parcel".
std::string parcelCropsWith(const std::string& condition);
/// Their hectares by crop number, each parcel crop once. Those without a number, or on a deleted parcel, do
/// not count.
std::map<std::string, double> GetKulturFlaecheProKulturNrUndMassnahme(Recordset parcelCrops);

/// The name of a crop. One that the catalogue has, but not in the user's language, stands by its number.
std::string cropName(const Farm& farm, std::int32_t crop);

}  // namespace vmreport
