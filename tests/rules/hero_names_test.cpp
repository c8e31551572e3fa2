#include "rules/run/hero_names.h"

#include <gtest/gtest.h>

TEST(HeroNames, MadeUpNamesAreValid) {
    for (const char* name : {"A", "Ünal Øster", "Abcdefghijk"}) EXPECT_FALSE(FaultOfHeroName(name)) << name;
    for (const char* name : {"", "  ", "Abcdefghijkl", "a|b", "~"})
        EXPECT_TRUE(FaultOfHeroName(name)) << name;
    RandomSource random;
    for (int i = 0; i < 1000; ++i) {
        const std::string name = MadeUpHeroName(random);
        ASSERT_FALSE(FaultOfHeroName(name)) << name;
        ASSERT_TRUE(name[0] >= 'A' && name[0] <= 'Z') << name;
    }
}
