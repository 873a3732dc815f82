#include "platform/sql/Translate.h"

namespace vmreport::sql {

Translation translate(std::string_view statement, const Catalog&) {
  return {std::string(statement), {}};
}

}  // namespace vmreport::sql
