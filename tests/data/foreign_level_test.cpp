// Reads levels and campaigns that other players wrote.
#include "data/levels/campaign_text.h"
#include "data/levels/separators.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "project_folder.h"

#include <gtest/gtest.h>

namespace {

std::string Level(const std::string& piece = "-_0_0_0") {
    const std::string text = Files::Read(PROJECT_FOLDER "/assets/levels/puzzle/level-1.txt");
    const std::size_t free = text.find("-_0_0_0");
    return text.substr(0, free) + piece + text.substr(free + 7);
}

TEST(ForeignLevel, UnknownPiecesAreRefused) {
    for (const char* piece :
         {"mon_0_1_0", "mon_10_20_16", "item_33_0_0", "item_23_10_0", "item_32_1_0", "tile_3_0_0"})
        EXPECT_NO_THROW(ReadForeignLevel(Level(piece))) << piece;
    const std::string noMonster = "mon_" + ToText(MonsterKinds::Count) + "_1_0";
    const std::string noItem = "item_" + ToText(ItemKinds::Count) + "_0_0";
    for (const char* piece :
         {"mon_0_0_0", "mon_0_21_0", "mon_10_1_0", "mon_10_1_17", "item_23_0_0", "item_28_11_0",
          noMonster.c_str(), noItem.c_str(), "nonsense", "tile_4_0_0", "tile_18", "player_0_0_0"})
        EXPECT_THROW(ReadForeignLevel(Level(piece)), BadLevelText) << piece;

    const std::string rim = "tile_1_0_0";
    for (const char* piece : {"player_0_0_0", "mon_0_1_0", "item_1_0_0"}) {
        std::string text = Level();
        EXPECT_THROW(ReadForeignLevel(text.replace(text.find(rim), rim.size(), piece)), BadLevelText)
            << piece;
    }

    std::vector<std::string> fields = Split(Level(), Separators::Field);
    constexpr int tiles = 3, title = 4, note = 5, world = 8, signs = 12;
    for (const auto& [field, value] :
         std::vector<std::pair<int, std::string>>{{world, "6"},
                                                  {tiles, "7"},
                                                  {tiles, "0"},
                                                  {title, std::string(5000, 'x')},
                                                  {note, std::string(2'000'000, 'x')},
                                                  {signs, "1`" + std::string(60'000, 'x') + "}"}}) {
        const std::string sound = std::exchange(fields[field], value);
        std::string text = fields[0];
        for (std::size_t i = 1; i < fields.size(); ++i) text += Separators::Field + fields[i];
        EXPECT_THROW(ReadForeignLevel(text), BadLevelText) << field << ": " << value.substr(0, 9);
        fields[field] = sound;
    }
}

TEST(ForeignLevel, TheGamesOwnLevelsAreAccepted) {
    for (const std::string folder : {"puzzle/", "journey/"}) {
        for (const std::string& file : Files::ListFiles(PROJECT_FOLDER "/assets/levels/" + folder))
            EXPECT_NO_THROW(ReadForeignLevel(Files::Read(PROJECT_FOLDER "/assets/levels/" + folder + file)))
                << folder << file;
    }
}

std::string Joined(std::initializer_list<std::string> parts) {
    std::string text;
    for (const std::string& part : parts)
        text += (text.empty() ? "" : std::string(1, Separators::CampaignField)) + part;
    return text;
}

TEST(ForeignLevel, AnIncompleteCampaignIsRefused) {
    BeginCampaign(InPlay, ReadCampaignText(Joined({"The Well", "2", "Once]upon", "The end", Level(), "First",
                                                   Level("mon_0_5_0")})));
    EXPECT_EQ(InPlay.campaign.title, "The Well");
    EXPECT_EQ(InPlay.campaign.levelCount, 2);
    EXPECT_EQ(ToOpen.campaignLevels[1], Level("mon_0_5_0"));
    EXPECT_EQ(ToOpen.campaignStories[0], "Once]upon");
    EXPECT_EQ(ToOpen.campaignStories[1], "First");
    EXPECT_EQ(ToOpen.campaignStories[2], ""); // the last board has no story after it
    EXPECT_EQ(ToOpen.campaignStories[10], "The end");

    for (const std::string& text :
         {std::string(), Joined({"The Well", "3", "", "", Level(), "", Level()}),
          Joined({"The Well", "0", "", "", Level()}), Joined({"The Well", "11", "", "", Level()}),
          Joined({"The Well", "two", "", "", Level(), "", Level()}),
          Joined({"The Well", "2", "", "", Level(), "", "no level"}),
          // Texts that are too long
          Joined({std::string(300, 'W'), "1", "", "", Level()}),
          Joined({"The Well", "1", std::string(60'000, 'a'), "", Level()}),
          Joined({"The Well", "1", "", "The end]" + std::string(60'000, 'a'), Level()}),
          Joined({"The Well", "1", "", "", Level(), "1>0>hero[npc1[" + std::string(60'000, 'a') + "]"})})
        EXPECT_THROW(ReadCampaignText(text), BadLevelText);
}

} // namespace
