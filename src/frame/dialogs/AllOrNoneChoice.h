#pragma once

#include "platform/forms/Controls.h"
#include "platform/forms/Form.h"

namespace vmreport {

/// The two options below a tree that tick all of its nodes, or none.
struct AllOrNoneChoice {
  /// What "all" is called depends on what the tree lists.
  AllOrNoneChoice(Form& form, TreeView& tree, std::string_view tagOfAll)
      : optgrpAlleNichts(form, "optgrpAlleNichts"),
        optAlle(optgrpAlleNichts, "optAlle", "Alle wählen", tagOfAll) {
    optAlle.Click = [&tree] { tree.CheckAll(true); };
    optKeine.Click = [&tree] { tree.CheckAll(false); };
  }

  Frame optgrpAlleNichts;
  OptionButton optAlle;
  OptionButton optKeine{optgrpAlleNichts, "optKeine", "Keine wählen", "#1000.18"};
};

}  // namespace vmreport
