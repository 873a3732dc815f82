/*
 * The queries read the controls of the form they are handed and keep nothing, so an answer follows
 * the dialog's present state. The two string versions share one loop and differ only in the append
 * function passed to it.
 */
#include "frame/clsListenAuswahl.h"

#include <algorithm>
#include <utility>

#include "frame/basMain.h"

namespace vmreport {

namespace {

const std::vector<ListBox::Item>& selection(const Form& form) {
  return form.control<ListBox>("MyList").items();
}

std::string joined(const Form& form, decltype(AppendToList) append) {
  return trap([&] {
    std::string codes;
    for (const ListBox::Item& item : selection(form)) codes = append(std::move(codes), item.text, ",");
    return codes;
  });
}

}  // namespace

bool clsListenAuswahl::GetSelectedKategorie(const Form& form, std::string_view code) const {
  // The whole text must match: "15" in the list does not answer for "1".
  return trap([&] { return std::ranges::count(selection(form), code, &ListBox::Item::text) > 0; });
}

std::string clsListenAuswahl::GetSelectedKategorieString(const Form& form) const {
  return joined(form, AppendToList);
}

std::string clsListenAuswahl::GetSelectedKategorieSpecialString(const Form& form) const {
  return joined(form, AppendQuotedToList);
}

bool clsListenAuswahl::GetCheckedKategorie(const Form& form, std::string_view kind) const {
  // Any other kind has no box and gives False without touching the form.
  const char* box = kind == "10" ? "chkTierkategorie(0)" : kind == "20" ? "chkTierkategorie(1)" : nullptr;
  return box && trap([&] { return form.control<CheckBox>(box).Value(); });
}

}  // namespace vmreport
