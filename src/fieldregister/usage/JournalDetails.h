#pragma once

#include <string>

#include "refdata/Conditions.h"

namespace vmreport {

/// Each "detail" of the field journal of the farm year and plan variant, with its "measure", "crop" and
/// "parcel".
inline std::string fromJournalDetails() {
  return " FROM ((vmGEParzelle AS parcel"
         " INNER JOIN vmGEParzelleKultur AS crop ON parcel.vmParzelleID = crop.vmParzelleID)"
         " INNER JOIN vmMassnahme AS measure ON crop.vmGEParzelleKulturID = measure.vmGEParzelleKulturID"
         " AND parcel.vmParzelleID = measure.vmParzelleID)"
         " INNER JOIN vmMassnahmeDetail AS detail ON measure.vmMassnahmeID = detail.vmMassnahmeID WHERE " +
         isCurrentParcel("parcel") + " AND " + notDeleted("crop") + " AND " + notDeleted("measure") +
         " AND " + notDeleted("detail");
}

}  // namespace vmreport
