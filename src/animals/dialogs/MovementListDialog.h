#pragma once

#include "animals/dialogs/AnimalListDialog.h"

namespace vmreport {

/// What the lists of exits and of entries both ask: the host's period, every registered category, and
/// whether prices are printed.
class MovementListDialog : public AnimalListDialog {
 public:
  enum Preisangabe : std::int32_t { MitPreis = 1, OhnePreis = 2 };
  std::int32_t mlPreisAngabe = 0;

  Frame optgrpTierauswahl{*this, "optgrpTierauswahl"};
  OptionButton optMitPreis{optgrpTierauswahl, "optMitPreis", "Mit Preisen", "#1000.32"};
  OptionButton optOhnePreis{optgrpTierauswahl, "optOhnePreis", "Ohne Preise", "#1000.33"};

 protected:
  using AnimalListDialog::AnimalListDialog;

  void offerMovements(std::string_view sortOrders) {
    offerHostPeriod();
    offerSortOrders(sortOrders);
    offerCategories(yearOf(dtpBeginDate.Value()));
    optMitPreis.Value(true);
  }
  bool accept() override {
    mlPreisAngabe = optOhnePreis.Value() ? OhnePreis : MitPreis;
    return AnimalListDialog::accept();
  }
};

}  // namespace vmreport
