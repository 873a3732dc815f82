/*
 * Reads the command line from left to right into the fields of Options and refuses the first thing
 * that does not fit. Two tables drive the loop: switches set a flag, settings hand the next
 * argument to a reader function. What is in neither and has no leading dash is taken as the
 * report. Rules between options are checked after the loop, because their order is free.
 */
#include "host/Options.h"

#include <algorithm>
#include <filesystem>
#include <functional>
#include <map>
#include <string_view>

#include "host/DataFile.h"
#include "host/Refusal.h"
#include "platform/Text.h"

namespace vmreport {

const char* const Options::help = R"(Prepares a report of a farm and prints its fields and rows.

  ./vmreport                    lists the reports
  ./vmreport REPORT [OPTION]…   prepares the one with this id or name
  ./vmreport --export FOLDER    writes the two files of the accounting export there, and sends nothing

  --ask                 shows the report's dialog, for you to answer
  --year YEAR           the farm year (the newest)
  --variant VARIANT     the plan variant, by number or name (the active one)
  --language de|fr|it   the language (de)
  --set KEY=VALUE       a setting that the report reads: --set PeriodeStart=2026-03-01
  --csv                 prints one table with commas, for other programs

  --farm FILE           the farm's database (a sample farm)
  --resource FILE       the database of reports and texts (the sample's)
  --shared FILE         the database that all farms share (the sample's)
)";

namespace {

std::int16_t readYear(const std::string& text) {
  // Four digits without a leading zero mean 1000 to 9999, which fits the 16 bits of the result.
  if (text.size() != 4 || text.find_first_not_of("0123456789") != text.npos || text[0] == '0') {
    refuse("\"" + text + "\" is no year; write it like --year 2026.");
  }
  return toInteger(text);
}

std::int16_t readLanguage(const std::string& text) {
  const std::vector<std::string> languages{"de", "fr", "it"};
  const auto found = std::ranges::find(languages, lowerCase(text));
  if (found == languages.end()) refuse("There is no language \"" + text + "\", only de, fr and it.");
  // The position in the list gives the number: de is 1, fr is 2, it is 3. Capitals are accepted.
  return static_cast<std::int16_t>(found - languages.begin() + 1);
}

std::string readVariant(const std::string& text) {
  // An empty variant means elsewhere that none was asked for, so an empty argument would be
  // ignored without a word.
  if (text.empty()) refuse("--variant needs a number or a name behind it.");
  return text;
}

std::string readFolder(const std::string& text) {
  if (text.empty()) refuse("--export needs a folder behind it.");
  return text;
}

std::pair<std::string, Value> readProperty(const std::string& text) {
  // The first "=" separates, so the value may contain more of them: "A=b=c" sets A to "b=c".
  const auto equals = text.find('=');
  if (equals == text.npos || equals == 0) {
    refuse("\"" + text + "\" sets nothing; write it like --set PeriodeStart=2026-03-01.");
  }
  const std::string value = text.substr(equals + 1);
  // The value takes the kind it looks like, so 2026-03-01 becomes a date. An empty one is marked
  // as quoted, which makes it the empty text instead of Null.
  return {text.substr(0, equals), DataFile::Cell{value, value.empty()}.value()};
}

std::string existing(const std::string& file) {
  if (!std::filesystem::exists(file)) {
    refuse("There is no database " + file + "; without that option you get the sample's.");
  }
  return file;
}

}  // namespace

Options::Options(const std::vector<std::string>& arguments) {
  // The map holds references to the members, so setting an entry sets the option itself.
  const std::map<std::string_view, bool&> switches{
      {"--help", showHelp}, {"-h", showHelp}, {"--ask", ask}, {"--csv", csv}};
  const std::map<std::string_view, std::function<void(const std::string&)>> settings{
      {"--year", [&](auto& text) { year = readYear(text); }},
      {"--language", [&](auto& text) { language = readLanguage(text); }},
      {"--variant", [&](auto& text) { variant = readVariant(text); }},
      {"--set", [&](auto& text) { properties.push_back(readProperty(text)); }},
      {"--export", [&](auto& text) { exportFolder = readFolder(text); }},
      {"--farm", [&](auto& text) { farm = existing(text); }},
      {"--resource", [&](auto& text) { resource = existing(text); }},
      {"--shared", [&](auto& text) { shared = existing(text); }},
  };
  for (auto argument = arguments.begin(); argument != arguments.end(); ++argument) {
    if (const auto found = switches.find(*argument); found != switches.end()) {
      found->second = true;
    } else if (const auto setting = settings.find(*argument); setting != settings.end()) {
      // The next argument is taken as the value even if it begins with a dash. When a setting is
      // repeated the last one counts, except for --set, which adds to a list.
      if (++argument == arguments.end()) refuse(std::string(setting->first) + " needs a value behind it.");
      setting->second(*argument);
    } else if (argument->starts_with('-')) {
      refuse("There is no option " + *argument + "; ./vmreport --help lists them.");
    } else if (!report.empty()) {
      refuse("One report at a time, please: " + report + " or " + *argument + ".");
    } else {
      report = *argument;
    }
  }
  if (!report.empty() && !exportFolder.empty()) refuse("Either a report or --export, please.");
  // Help is exempt, so that --help is still answered beside a --variant without a report.
  if (report.empty() && !variant.empty() && !showHelp)
    refuse("--variant needs a report; ./vmreport lists them.");
}

}  // namespace vmreport
