#pragma once

#include <initializer_list>
#include <string>

#include "frame/dialogs/ReportDialog.h"
#include "platform/Dates.h"

namespace vmreport {

/// What the lists of the animal register ask for: a period or a day, a sort order and the animal categories.
/// A dialog's fill() calls the offers that it makes; what it does not offer stays hidden and unanswered.
class AnimalListDialog : public ReportDialog {
 public:
  std::string strResult1, strResult2;  ///< the first and the last day: "5.3.2026"
  std::int32_t lSort = -1;             ///< counted from 1
  std::string strSort;
  std::string sSelectedKategorieCodes;  ///< 10,30

  /// The user pressed OK, and chose a sort order if the list has one.
  bool confirmed() const { return accepted_ && (lSort > 0 || !cboSort.Visible); }
  Date firstDay() const { return parseDate(strResult1); }
  Date lastDay() const { return parseDate(strResult2); }

  Label lblBeginDate{*this, "lblBeginDate", "Beginn", "#1000.4"};
  DatePicker dtpBeginDate;
  Label lblEndDate{*this, "lblEndDate", "Ende", "#1000.5"};
  DatePicker dtpEndDate;
  Label lblSortierung{*this, "lblSortierung", "Sortierung", "#1000.3"};
  ListBox cboSort{*this, "cboSort"};
  ListView ListvwTierkategorie{*this, "ListvwTierkategorie"};
  ListBox MyList{*this, "MyList"};  ///< hidden; the chosen codes for clsListenAuswahl

 protected:
  /// The names by which the two date pickers are found.
  explicit AnimalListDialog(std::string_view firstPicker = "DTPicker1",
                            std::string_view lastPicker = "DTPicker2");

  /// One day only, which is answered as the first.
  void offerDay(Date day);
  void offerPeriod(Date first, Date last);
  /// The period that the host proposes, else the farm year.
  void offerHostPeriod();
  /// Twelve months from the month in which the host's farm year begins, so many years after that year.
  void offerFarmYear(int yearsLater = 0);
  /// The items of this text; the first is selected.
  void offerSortOrders(std::string_view textKey);
  /// The same, but it is an error when the text is missing.
  void requireSortOrders(std::string_view textKey);

  enum class Only {
    RecordedSingly,
    RecordedInGroups,
    InJournal,  ///< with a movement, of whatever date
    GivingBirth,
    MilkRecorded,
    ComingInHeat,
  };
  /// The categories of the farm's register that are valid in the year and are all of this, each ticked.
  void offerCategories(int year, std::initializer_list<Only> conditions = {});

  /// The farm year as the host names it ("Betriebsjahr").
  static int hostYear();
  /// For a dialog that refuses a period which ends before it begins; the focus is then on the first day.
  bool periodIsInOrder();

  bool accept() override;

 private:
  bool accepted_ = false;
};

}  // namespace vmreport
