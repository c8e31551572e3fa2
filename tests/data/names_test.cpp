#include "data/prefabs/asset_catalog.h"

#include <gtest/gtest.h>

// Talking figures and panels find a name for every look.
TEST(Names, EveryLookHasOne) {
    EXPECT_EQ(AssetCatalog.LookNames.size(), 111u);
    for (const auto& [look, name] : AssetCatalog.LookNames) EXPECT_FALSE(name.empty()) << look;
    EXPECT_EQ(AssetCatalog.LookName("hero22b"), "Ranger");
    EXPECT_EQ(AssetCatalog.LookName("mon342"), AssetCatalog.MonsterNames[2][4][1]);
    EXPECT_EQ(AssetCatalog.LookName("mon467"), AssetCatalog.MonsterNames[3][7][0]);
    EXPECT_EQ(AssetCatalog.LookName("end191"), AssetCatalog.MonsterNames[0][9][2]);
    EXPECT_EQ(AssetCatalog.LookName("from a strange level"), AssetCatalog.LookName("npc1"));
}
