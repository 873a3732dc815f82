/*
 * Fills new databases with rows parsed from a text, using one schema that is read at first use and
 * shared by all fixtures.
 */
#include "support/FarmFixture.h"
#include "host/Project.h"

namespace vmreport {
namespace {

const Schema& schema() {
  static const Schema schema(projectFolder() / "schema");
  return schema;
}

}  // namespace

FarmFixture::FarmFixture(std::string_view rows) : Databases(schema()) {
  add(DataFile(rows, "test data"));
}

}  // namespace vmreport
