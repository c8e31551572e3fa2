#include "data/state/game_state.h"
#include "save/save_folder.h"
#include "screens/online/online_service.h"

namespace {

std::string Row(const std::string& id, const std::string& stars, const std::string& tags) {
    return id + "," + stars + "," + tags + ",7\n";
}

TEST(OnlineService, ARowShowsTheStarsAndTagsChosenByMostPlayers) {
    struct Case {
        const char *stars, *tags;
        int expectedStars, firstTag, secondTag;
    };
    const Case cases[] = {
        {"0,3,3,0,0", "0,0,0,0,0,0,0,0,0", 2, 0, 0}, // with equal numbers the lower rating counts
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

std::string Told(const List<PlayerScore>& scores) {
    std::string told;
    for (const PlayerScore& score : scores) told += score.name + ":" + std::to_string(score.score) + " ";
    return told;
}

TEST(OnlineService, ScoresAreRowsOfANameAndANumber) {
    struct Case {
        const char *reply, *told;
    };
    const Case cases[] = {
        {"", ""},
        {"Mira 20\nOld Ben  7300 \r\n\tAiko\t20\n", "Old Ben:7300 Mira:20 Aiko:20 "},
        {"Mira 20\nno score\nBen 30\n", "Mira:20 "},
        {"<html>\n<p>Since 1920</p>\nOpen till 8\n", ""},
        {"Mira 99999999999\n", ""},
        {"20\n", ""},
        {"Closed until 5", ""}, // a sentence
    };
    for (const Case& c : cases) EXPECT_EQ(Told(OnlineService::ReadScores(c.reply)), c.told) << c.reply;

    std::string many;
    for (int i = 0; i < 5000; ++i) many += std::string(10, 'x') + " " + std::to_string(i) + "\n";
    EXPECT_EQ(OnlineService::ReadScores(many).Count(), 100);
    EXPECT_EQ(OnlineService::ReadScores(many)[0].score, 4999);
    EXPECT_LT(OnlineService::ReadScores(std::string(60'000, 'x') + " 1\n")[0].name.size(), 50u);
}

TEST(OnlineService, AnAccountWithAnInvalidNameIsRefused) {
    EXPECT_EQ(OnlineService::ReadAccount("ok/Zoë/free")->shownName, "Zoë");
    for (const std::string& bad : {std::string(), std::string("ok/Mira"), std::string("ok//free"),
                                   std::string("ok/Mi|ra/free"), "ok/" + std::string(100, 'a') + "/free"})
        EXPECT_FALSE(OnlineService::ReadAccount(bad)) << bad;
}

class OnlineQueryTest : public SaveFolderTest {};

TEST_F(OnlineQueryTest, TypedTextCannotChangeOtherPartsOfTheAddress) {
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
