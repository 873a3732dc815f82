/*
 * Looks up addresses and municipalities in small tables written as text. An address object is
 * positioned by GUID, or by AdressNr and then AdressArt, and its fields are read afterwards.
 * Unknown keys give empty text.
 */
#include <gtest/gtest.h>

#include "refdata/clsvmAdressen.h"
#include "refdata/clsvmGemeinde.h"
#include "support/FarmFixture.h"

namespace vmreport {
namespace {

TEST(Addresses, AreFoundByNumberOrByKindAndNumber) {
  const FarmFixture fixture(R"(
    [KHKAdressen]
    AdrNr | AdrArt | Name1        | Telefon       | LieferOrt
    D'7   | D      | Landi        |               | Aarberg
    M1    | M      | Muster Hanna | 031 000 00 00 | Lyss
    M1    | K      | Konto        |               |
  )");
  clsvmAdressen address(Farm{fixture.farm});
  address.GUID("D'7");
  EXPECT_EQ(address.Name1() + "|" + address.Telefon() + "|" + address.LieferOrt(), "Landi||Aarberg");
  // The number alone reads nothing, so the previous address stays until AdressArt completes the
  // key; M1 exists under two kinds.
  address.AdressNr("M1");
  EXPECT_EQ(address.Name1(), "Landi") << "read with the kind only";
  address.AdressArt("K");
  EXPECT_EQ(address.Name1(), "Konto");
  address.AdressArt("M");
  EXPECT_EQ(address.Name1() + "|" + address.Telefon(), "Muster Hanna|031 000 00 00");
  address.GUID("M2");
  EXPECT_EQ(address.Name1(), "");
}

TEST(Municipalities, HaveANumber) {
  const FarmFixture fixture("[vmGemeinde]\n BFSNummer | Gemeinde\n 0 | Unbekannt\n 306 | Lyss");
  const clsvmGemeinde municipalities(Farm{fixture.farm});
  EXPECT_EQ(municipalities.Name(306.0), "Lyss");
  // Zero gives no name although the table stores one for it.
  for (const Value& none : {Value(0), Value(-1), Value(Null), Value(), Value(307)})
    EXPECT_EQ(municipalities.Name(none), "");
}

}  // namespace
}  // namespace vmreport
