#pragma once

#include <vector>

#include "fieldregister/sheets/JournalProducts.h"
#include "fieldregister/sheets/MeasureRow.h"
#include "fieldregister/sheets/Workers.h"
#include "refdata/CodeTable.h"

namespace vmreport {

/// Reads the field journal and completes each line with its texts, contents and amounts. What many lines
/// share is looked up once, so one reader should serve all parcel crops of a request.
class MeasureReader {
 public:
  enum class Details {
    Products,  ///< a measure without a product is a row by itself
    All,       ///< a measure is a row by itself only if it never had a detail
  };

  explicit MeasureReader(const Farm& farm) : farm_(farm), codes_(farm), products_(farm), workers_(farm) {}

  /// The measures of a parcel crop, or without that key of the whole parcel, by their own type and date.
  std::vector<MeasureRow> read(Details details, const std::string& parcel, const std::string& parcelCrop,
                               std::int32_t KulturNr);

 private:
  struct Measure {
    std::string name, detailText;
    std::int32_t sequence;
  };

  const Measure& measureOf(std::int32_t code);
  bool isListed(const Recordset& line, Details details) const;
  MeasureRow measureRow(const Recordset& line, std::int32_t type);
  MeasureRow detailRow(const Recordset& line, bool forageCrop);
  void addProduct(MeasureRow& row, const Recordset& line, bool forageCrop);
  void addMachine(MeasureRow& row, const Recordset& line);
  void addWorker(MeasureRow& row, const Recordset& line);

  Farm farm_;
  CodeTable codes_;
  JournalProducts products_;
  Workers workers_;
  Memo<std::int32_t, Measure> measures_;
  Memo<std::int32_t, std::string> protectionTypes_;
};

}  // namespace vmreport
