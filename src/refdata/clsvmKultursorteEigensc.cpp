/*
 * Both methods ask one statement about the row with Elementcode 0, one for its existence and one
 * for its value. Set crop and variety first: while either is below 1, no query runs.
 */
#include "refdata/clsvmKultursorteEigensc.h"

namespace vmreport {

namespace {
constexpr auto potatoProperty =
    "SELECT Wert FROM vmKultursorteEigenschaft WHERE KulturNr = :crop AND SortenNr = :variety AND Elementcode = 0"
    " AND :year BETWEEN SorteGueltigAbJahr AND SorteGueltigBisJahr";
}

bool clsvmKultursorteEigensc::KartoffelSorteExist() const {
  return crop_ > 0 && variety_ > 0 && finds(potatoProperty, {{"crop", crop_}, {"variety", variety_}});
}

std::string clsvmKultursorteEigensc::Wert() const {
  if (crop_ < 1 || variety_ < 1) return "0";
  return std::to_string(lookup<std::int32_t>(potatoProperty, {{"crop", crop_}, {"variety", variety_}}));
}

}  // namespace vmreport
