/*
 * A key splits into a number that selects the row and an item that selects a part between "#"
 * signs. The localising functions take keys from tags and tool tips and look them up through
 * gResource, which must exist by then.
 */
#include "frame/clsResource.h"

#include "frame/basMain.h"
#include "platform/Text.h"

namespace vmreport {

clsResource::clsResource()
    : database_(gResourcenDB),
      statement_("SELECT Text" + std::to_string(gSprache) + " FROM ReportTexte WHERE Textnr = :number") {
  // Text 0 need not exist; running the query makes a missing language column fail here, not at the
  // first lookup.
  database_->exists(statement_, {{"number", 0}});
}

std::string clsResource::GetText(std::string_view key, bool /*bNoMessage*/) const {
  return trap([&] {
    // A key that was made from a number may have a comma for its point.
    const std::string parts = replaceAll(key, ",", ".");
    const std::int32_t number = toLong(leadingNumber(GetToken(parts, 1, ".")));
    const std::int16_t item = toInteger(leadingNumber(GetToken(parts, 2, ".")));
    std::string text = valueOr<std::string>(database_->firstValue(statement_, {{"number", number}}));
    text = replaceAll(replaceAll(text, "|", "\r\n"), "…", "...");
    return item == 0 ? trim(text) : GetToken(text, item, "#");
  });
}

namespace {

void localize(std::string& text, std::string_view tag) {
  const std::size_t mark = tag.rfind('#');
  if (mark == std::string_view::npos) return;
  const std::string key(tag.substr(mark + 1));
  if (leadingNumber(key) > 0) text = gResource->GetText(key);
}

}  // namespace

void LocalizeForm(Form& form) {
  localize(form.Caption, form.Tag);
  for (Control* control : form.controls()) LocalizeControl(*control);
}

void LocalizeControl(Control& control) {
  localize(control.Caption, control.Tag);
  // The tool tip is key and target at once, so localize copies the key before it overwrites the
  // text.
  localize(control.ToolTipText, control.ToolTipText);
}

}  // namespace vmreport
