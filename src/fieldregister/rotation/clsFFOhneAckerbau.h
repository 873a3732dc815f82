#pragma once

#include "fieldregister/rotation/clsFFKulturgruppe.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

// Groups outside the arable land: the rotation check lists their areas and counts nothing.

class clsFFNaturwiesen : public clsFFKulturgruppe {
 public:
  explicit clsFFNaturwiesen(Farm farm = {})
      : clsFFKulturgruppe(std::move(farm),
                          {.element = Kulturgruppe::Naturwiesen, .titles = {{"NaturwiesenTitel", 3}}}) {}
};

class clsFFDauerkulturen : public clsFFKulturgruppe {
 public:
  explicit clsFFDauerkulturen(Farm farm = {})
      : clsFFKulturgruppe(std::move(farm),
                          {.element = Kulturgruppe::Dauerkulturen, .titles = {{"DauerkulturenTitel", 3}}}) {}
};

class clsFFgeschuetztenAnbau : public clsFFKulturgruppe {
 public:
  explicit clsFFgeschuetztenAnbau(Farm farm = {})
      : clsFFKulturgruppe(std::move(farm), {.element = Kulturgruppe::GeschuetzterAnbau,
                                            .titles = {{"geschuetztenAnbauTitel", 3}}}) {}
};

/// Hedges belong to no group: they stand right below the agricultural area.
class clsFFHecken : public clsFFKulturgruppe {
 public:
  explicit clsFFHecken(Farm farm = {})
      : clsFFKulturgruppe(std::move(farm), {.element = Flaechenart::Nutzflaeche}) {}
};

}  // namespace vmreport
