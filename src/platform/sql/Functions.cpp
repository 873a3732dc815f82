#include <sqlite3.h>

#include "platform/Text.h"
#include "platform/sql/Translate.h"

namespace vmreport::sql {
namespace {

int compareByLanguage(void*, int sizeA, const void* a, int sizeB, const void* b) {
  const auto order = compareText({static_cast<const char*>(a), static_cast<std::size_t>(sizeA)},
                                 {static_cast<const char*>(b), static_cast<std::size_t>(sizeB)});
  return order < 0 ? -1 : order > 0 ? 1 : 0;
}

}  // namespace

void prepareDatabase(sqlite3* database) {
  sqlite3_create_collation(database, "LANGUAGE", SQLITE_UTF8, nullptr, compareByLanguage);
}

}  // namespace vmreport::sql
