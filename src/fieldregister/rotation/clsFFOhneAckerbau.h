#pragma once

#include "fieldregister/rotation/clsFFKulturgruppe.h"

namespace vmreport {

// Groups outside the arable land: the rotation check lists their areas and counts nothing.

class clsFFNaturwiesen : public clsFFKulturgruppe {
 public:
  explicit clsFFNaturwiesen(Farm farm = {})
      : clsFFKulturgruppe(std::move(farm), {.element = 20, .titles = {{"NaturwiesenTitel", 3}}}) {}
};

class clsFFDauerkulturen : public clsFFKulturgruppe {
 public:
  explicit clsFFDauerkulturen(Farm farm = {})
      : clsFFKulturgruppe(std::move(farm), {.element = 21, .titles = {{"DauerkulturenTitel", 3}}}) {}
};

class clsFFgeschuetztenAnbau : public clsFFKulturgruppe {
 public:
  explicit clsFFgeschuetztenAnbau(Farm farm = {})
      : clsFFKulturgruppe(std::move(farm), {.element = 22, .titles = {{"geschuetztenAnbauTitel", 3}}}) {}
};

class clsFFHecken : public clsFFKulturgruppe {
 public:
  explicit clsFFHecken(Farm farm = {}) : clsFFKulturgruppe(std::move(farm), {.element = 1}) {}
};

}  // namespace vmreport
