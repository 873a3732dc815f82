#include <gtest/gtest.h>

#include "support/FarmFixture.h"

namespace vmreport {
namespace {

TEST(Sample, EveryFileLoads) {
  FarmFixture farm;
  for (const auto& file : std::filesystem::directory_iterator(SOURCE_FOLDER "/sample")) {
    EXPECT_NO_THROW(farm.add(DataFile::read(file.path()))) << file.path();
  }
}

}  // namespace
}  // namespace vmreport
