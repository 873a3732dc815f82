#pragma once

#include <compare>
#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Texts are UTF-8. Positions and lengths count characters, so that an umlaut is one; positions start at 1.

namespace vmreport {

std::size_t textLength(std::string_view text);
/// So many characters from the position on; all the rest when no length is given.
std::string mid(std::string_view text, std::size_t position, std::size_t length = std::string::npos);
std::string left(std::string_view text, std::size_t length);
std::string right(std::string_view text, std::size_t length);

/// Without the blanks at both ends. Tabs and line breaks stay: only blanks are padding in the databases.
std::string trim(std::string_view text);
/// Lower case, umlauts and accented letters included.
std::string lowerCase(std::string_view text);
std::vector<std::string> split(std::string_view text, std::string_view separator);
std::string replaceAll(std::string_view text, std::string_view what, std::string_view with);

/// The number that a text begins with: "2020a" is 2020, "1 000" is 1000, "abc" is 0. The point is the decimal
/// sign everywhere.
double leadingNumber(std::string_view text);
/// The number that the whole text is, blanks around it aside; none for "2020a", "1'000" and "".
std::optional<double> parseNumber(std::string_view text);

/// The order of the databases: without regard to case, umlauts beside their base letters ("Ähre" stands
/// between "Ahorn" and "Alp", but is not equal to "Ahre").
std::weak_ordering compareText(std::string_view a, std::string_view b);
/// Equal without regard to case, for names of columns, controls and properties.
bool sameName(std::string_view a, std::string_view b);

/// Windows-1252, the character set of the files that older programs exchange, to and from UTF-8.
std::string fromAnsi(std::string_view bytes);
std::string toAnsi(std::string_view text);

}  // namespace vmreport
