#include "data/tables/look_names.h"

#include "data/tables/monster_catalogue.h"
#include "engine/base/files.h"
#include "engine/objects/prefab.h"
#include "project_folder.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <regex>

TEST(Names, EachFigureHasAName) {
    EXPECT_EQ(LookNames().size(), 111u);
    for (const auto& [look, name] : LookNames()) EXPECT_FALSE(name.empty()) << look;
    EXPECT_EQ(NameOfLook("hero22b"), "Ranger");
    EXPECT_EQ(NameOfLook("mon342"), KindOfMonster(MonsterKinds::Snake).Name(3, 2));
    EXPECT_EQ(NameOfLook("mon467"), KindOfMonster(MonsterKinds::WallFace).Name(4, 1));
    EXPECT_EQ(NameOfLook("end191"), KindOfMonster(MonsterKinds::Shadow).Name(1, 3));
    EXPECT_EQ(NameOfLook("from a strange level"), NameOfLook("npc1"));
}

TEST(Names, CardsOfMonstersSayWhatTheyDo) {
    for (int number = 0; number < MonsterKinds::Person; ++number) {
        const MonsterKind& kind = KindOfMonster(number);
        const std::pair<bool, const char*> doings[] = {{kind.weakens, "eakens"},
                                                       {kind.poisons, "poisons"},
                                                       {kind.burns, "on fire"},
                                                       {kind.drains, "Drains"},
                                                       {kind.goesThroughGear, "Ignores your defence bonus"}};
        for (const auto& [does, words] : doings)
            EXPECT_EQ(std::string(kind.words).find(words) != std::string::npos, does)
                << kind.names[0][0] << ": \"" << words << '"';
    }
}

// Some prefabs are needed so seldom that nobody would notice a wrong name.
TEST(Names, EachPrefabNamedInTheCodeExists) {
    const std::regex name(
        R"rx("((effects|hero|hud|items|monsters|panels|paths|popups)/[a-z0-9/-]*[a-z0-9])")rx");
    const List<std::string> known = Prefabs::Paths();
    int found = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(PROJECT_FOLDER "/src")) {
        if (file.path().extension() != ".cpp") continue;
        const std::string code = Files::Read(file.path().string());
        for (std::sregex_iterator each(code.begin(), code.end(), name), end; each != end; ++each, ++found)
            EXPECT_TRUE(known.Contains((*each)[1])) << (*each)[1] << " in " << file.path();
    }
    EXPECT_GT(found, 100);
}
