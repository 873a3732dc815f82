#pragma once

#include "platform/sql/Scope.h"

namespace vmreport::sql {

/// Writes a query, which may unite several SELECTs. With `inOrder`, rows without ORDER BY come as the dialect
/// has them; otherwise in any order.
Translation writeQuery(const Query&, Job&, const Scope* outer, bool inOrder);

}  // namespace vmreport::sql
