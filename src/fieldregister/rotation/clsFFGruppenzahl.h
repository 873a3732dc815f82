#pragma once

#include "fieldregister/rotation/clsFFAnzahlKulturen.h"
#include "fieldregister/rotation/clsFFKulturgruppe.h"

namespace vmreport {

/// A crop group that is counted as a whole: all its crops together stand for up to three.
class clsFFGruppenzahl : public clsFFKulturgruppe {
 public:
  /// How many crops the group counts for; a fraction while it has less than 10 % of the arable area.
  double AnzahlKulturen() const { return count_; }
  double AnzahlKulturenUeber10() const { return count_ >= 1 ? count_ : 0; }
  /// The group's share in percent while it is below 10.
  double AnteilKulturenUnter10() const { return count_ < 1 ? share_ : 0; }

 protected:
  clsFFGruppenzahl(Farm farm, Group group, clsFFAnzahlKulturen::Spezialfall rule)
      : clsFFKulturgruppe(std::move(farm), std::move(group)), rule_(rule) {}

  void begin() override { share_ = count_ = 0; }
  bool add(const Crop& crop, Recordset&) override {
    share_ += crop.share;
    return true;
  }
  void end(const Recordset& crops) override {
    clsFFAnzahlKulturen counted;
    counted.SpezialfallTyp(rule_);
    counted.AnteilAF(share_);
    counted.CloneRS(crops.Clone());
    count_ = counted.AnzahlKulturen();
  }

 private:
  const clsFFAnzahlKulturen::Spezialfall rule_;
  double share_ = 0, count_ = 0;
};

}  // namespace vmreport
