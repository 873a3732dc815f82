#include <gtest/gtest.h>

#include "host/Project.h"
#include "support/FarmFixture.h"

namespace vmreport {
namespace {

TEST(Sample, EveryFileLoads) {
  FarmFixture farm;
  for (const auto& file : std::filesystem::directory_iterator(projectFolder() / "sample")) {
    EXPECT_NO_THROW(farm.add(DataFile::read(file.path()))) << file.path();
  }
}

}  // namespace
}  // namespace vmreport
