#include "data/state/game_state.h"
#include "engine/base/preferences.h"
#include "save/save_folder.h"
#include "screens/online/online_service.h"

namespace {

std::string Row(const std::string& id, const std::string& stars, const std::string& tags) {
    return id + "," + stars + "," + tags + ",7\n";
}

TEST(OnlineService, RowsOfTheListSayWhatMostPlayersThink) {
    struct Case {
        const char *stars, *tags;
        int expectedStars, firstTag, secondTag;
    };
    const Case cases[] = {
        {"0,3,3,0,0", "0,0,0,0,0,0,0,0,0", 2, 0, 0}, // of two as many the fewer stars
        {"0,0,0,0,0", "0,0,0,0,0,0,2,0,0", 0, 7, 0},
        {"1,0,0,0,2", "5,9,9,1,0,0,0,0,0", 5, 2, 3},
    };
    for (const Case& c : cases) {
        const List<BoardEntry> entries = OnlineService::ReadList(Row("k7", c.stars, c.tags));
        ASSERT_EQ(entries.Count(), 1);
        EXPECT_EQ(entries[0].stars, c.expectedStars);
        EXPECT_EQ(entries[0].tags.first, c.firstTag);
        EXPECT_EQ(entries[0].tags.second, c.secondTag);
        EXPECT_EQ(entries[0].ratings, 7);
    }
}

class OnlineQueryTest : public SaveFolderTest {};

TEST_F(OnlineQueryTest, WhatThePlayerTypesAddsNothingToTheAddress) {
    GameState = {};
    Progress.recentBoards = {"k7", "m3"};
    BoardQuery query;
    query.title = "a&sizes=9 b/ü";
    query.sizes = {true, false, true};
    query.tags = {4, 2};
    OnlineService::BringList(query);
    EXPECT_NE(Visiting.nextAddress.find("mode=1&ids=&player=&title=a%26sizes%3D9%20b%2F%C3%BC&words=&from=0&"
                                        "sizes=02&kinds=0&worlds=%2A&tags=42&sign="),
              std::string::npos)
        << Visiting.nextAddress;
    query.mode = BoardQuery::PlayedLately;
    OnlineService::BringList(query);
    EXPECT_NE(Visiting.nextAddress.find("ids=k7%2Cm3%2C&"), std::string::npos);
}

} // namespace
