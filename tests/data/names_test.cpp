#include "data/prefabs/asset_catalog.h"

#include "data/tables/monster_catalogue.h"

#include <gtest/gtest.h>

// Talking figures and panels find a name for every look.
TEST(Names, EveryLookHasOne) {
    EXPECT_EQ(AssetCatalog.LookNames.size(), 111u);
    for (const auto& [look, name] : AssetCatalog.LookNames) EXPECT_FALSE(name.empty()) << look;
    EXPECT_EQ(AssetCatalog.LookName("hero22b"), "Ranger");
    EXPECT_EQ(AssetCatalog.LookName("mon342"), KindOfMonster(4).Name(3, 2));
    EXPECT_EQ(AssetCatalog.LookName("mon467"), KindOfMonster(7).Name(4, 1));
    EXPECT_EQ(AssetCatalog.LookName("end191"), KindOfMonster(9).Name(1, 3));
    EXPECT_EQ(AssetCatalog.LookName("from a strange level"), AssetCatalog.LookName("npc1"));
}

TEST(Names, CardsOfMonstersTellWhatTheyDo) {
    for (int number = 0; number < MonsterKinds::Person; ++number) {
        const MonsterKind& kind = KindOfMonster(number);
        const std::pair<bool, const char*> doings[] = {{kind.weakens, "eakens you"},
                                                       {kind.poisons, "poisons"},
                                                       {kind.burns, "on fire"},
                                                       {kind.drains, "Drinks"},
                                                       {kind.goesThroughGear, "through your gear"}};
        for (const auto& [does, words] : doings)
            EXPECT_EQ(std::string(kind.words).find(words) != std::string::npos, does)
                << kind.names[0][0] << ": \"" << words << '"';
    }
}
