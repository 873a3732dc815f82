#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace vmreport {

/// The areas of a parcel crop's plan, from top to bottom.
struct Planbereich {
  enum : std::int16_t {
    Unbekannt = 0,
    Bodenanalyse = 1,  ///< heads the plan; no stored line has it
    Normen = 2,        ///< with their corrections by yield and soil analysis
    BedarfKorrigiert = 21,
    Korrekturen = 3,
    Totalbedarf = 31,
    Hofduenger = 4,
    Vergaerungsprodukte = 5,
    Handelsduenger = 6,
    Restbedarf = 71,
  };

  static bool isSupply(std::int32_t area) {
    return area == Hofduenger || area == Vergaerungsprodukte || area == Handelsduenger;
  }
  /// A line that sums up those above it.
  static bool isNeed(std::int32_t area) {
    return area == BedarfKorrigiert || area == Totalbedarf || area == Restbedarf;
  }
};

/// Tells what a stored line of the plan is, by its type text. The text must match letter for letter; any
/// other has area 0, sub-area 0 and no description.
class clsDPTypenUmwandlung {
 public:
  static constexpr std::string_view mineralSupply = "ZufuhrHandelsdünger";

  /// What a description tells about the parcel crop.
  enum class Detail {
    None,
    CutsOfCatchCrop,
    Cuts,
    GrazingsWithHousing,
    GrazingsWithoutHousing,
    ResiduesWorkedIn,
  };

  static std::int16_t BereichID(std::string_view Typ);
  /// The line's place within its area.
  static std::int16_t SubBereichID(std::string_view Typ);
  static Detail detail(std::string_view Typ);
  /// In the user's language, with the number of cuts or grazings where the line depends on one. Supply lines
  /// have none: they go by what was supplied.
  static std::string ZeilenBeschreibung(std::string_view Typ, std::int32_t count);
};

}  // namespace vmreport
