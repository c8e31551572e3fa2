#include "data/state/courses.h"
#include "data/state/game_state.h"
#include "data/tables/new_game.h"
#include "data/tables/unlock_rules.h"
#include "play.h"
#include "project_folder.h"
#include "save/save_folder.h"

#include <limits>

namespace {

class StartTest : public SaveFolderTest {
protected:
    StartTest() { options.data = folder; }
    AppOptions options;

    void PlayOn(const std::string& player, int level) {
        Play play("MainMenu", options);
        Player.account = player;
        Progress.levelsReached[Courses::Puzzles] = level;
        play.Do("save");
    }
    void Damage(const std::string& file) { Files::Replace(folder + "/" + file, "nothing that was saved"); }
};

TEST_F(StartTest, TheFirstStartBeginsANewGameAndLaterOnesGoOn) {
    {
        Play play("", options);
        play.Frames(5);
        EXPECT_EQ(CurrentScene(), "MainMenu");
        EXPECT_EQ(Player.name, DefaultFileText);
        EXPECT_EQ(Progress.levelsReached, (List<int>{1, 1, 1, 1, 0}));
        EXPECT_EQ(Progress.heroesUnlocked, (List<bool>{true, false, false, false, false}));
        EXPECT_EQ(Progress.ownedDice[2], 2);
        EXPECT_EQ(Progress.loadout[0], (List<int>{-1, 0, 0, 0, 0}));
        EXPECT_TRUE(Progress.firstVisits[1]);
        EXPECT_FALSE(Progress.puzzlesOpen);
    }
    PlayOn("Guest", 17);
    Play play("", options);
    EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 17);
    EXPECT_TRUE(Progress.heroesUnlocked[4]);
    EXPECT_TRUE(Progress.puzzlesOpen) << "puzzle boards stay open for a player who has played them";
    EXPECT_FALSE(Progress.heroesUnlocked[1]);
}

TEST_F(StartTest, ADamagedSaveDoesNotPreventPlaying) {
    PlayOn("Guest", 12);
    PlayOn("mira", 7);
    const struct {
        const char* file;
        const char* player;
        int level;
    } damages[] = {
        {"mira.progress", "Guest", 12}, // the guest's own game
        {"Guest.progress", "Guest", 1},
        {"current.player", "Guest", 1},
    };
    for (const auto& [file, player, level] : damages) {
        SCOPED_TRACE(file);
        Damage(file);
        Play play("", options);
        play.ExpectFailures();
        play.Frames(5);
        EXPECT_EQ(CurrentScene(), "MainMenu");
        EXPECT_EQ(Player.account, player);
        EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], level);
    }
}

// Either the file can be read again after a while, or the game starts without it.
TEST_F(StartTest, TheGameWaitsForAProgressThatCannotBeRead) {
    for (const bool comesBack : {true, false}) {
        SCOPED_TRACE(comesBack);
        Files::Delete(folder + "/Guest.progress");
        PlayOn("Guest", 12);
        const std::string progress = folder + "/Guest.progress", kept = Files::Read(progress);
        MakeUnreadable(progress);
        Play play("", options);
        play.Frames(200);
        EXPECT_EQ(CurrentScene(), "Start");
        if (comesBack) {
            Files::Delete(progress);
            Files::Replace(progress, kept);
            play.Frames(150);
        } else {
            play.Do("tap 480 398\nwait 10");
        }
        EXPECT_EQ(CurrentScene(), "MainMenu");
        EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], comesBack ? 12 : 1);
    }
}

TEST_F(StartTest, ImpossibleValuesAreCorrected) {
    PlayOn("Guest", 1);
    const std::string strange = Files::Read(PROJECT_FOLDER "/tests/save/files/everything.progress");
    Files::Replace(folder + "/Guest.progress", strange);
    Play play("", options);
    play.Frames(5);
    EXPECT_EQ(CurrentScene(), "MainMenu");
    EXPECT_EQ(Progress.chosen.heroClass, 0);
    play.Open("PuzzleMap");
    play.Frames(5);
    Progress.lastOpenCampaign = std::numeric_limits<int>::min();
    MendProgress();
    play.Open("CampaignBrowser");
    play.Frames(30);
    EXPECT_TRUE(FindObject("Campaign1"));
}

TEST_F(StartTest, OtherUsersCannotReadAFolderThatTheGameMakes) {
    using std::filesystem::perms;
    const auto rightsAfterAStart = [&] {
        Play play("", options);
        return std::filesystem::status(options.data).permissions();
    };
    const perms readable = perms::owner_all | perms::group_read | perms::others_read | perms::others_exec;
    std::filesystem::permissions(folder, readable);
    EXPECT_EQ(rightsAfterAStart(), readable) << "the player has made this folder";
    Files::Replace(folder + "/file", "");
    EXPECT_EQ(std::filesystem::status(folder + "/file").permissions(),
              perms::owner_read | perms::owner_write);
    options.data = folder + "/new";
    EXPECT_EQ(rightsAfterAStart(), perms::owner_all);
}

TEST_F(StartTest, AFullDiskDoesNotPreventPlaying) {
    FullDisk full(0);
    Play play("", options);
    play.ExpectFailures();
    play.Frames(5);
    EXPECT_EQ(CurrentScene(), "MainMenu");
}

TEST(UnlockRules, OpenWhenTheirLevelIsWonAndStayOpen) {
    const struct {
        int course, reached, count; // rules that are open then
    } cases[] = {{0, 1, 0}, {0, 16, 1}, {0, 17, 2}, {1, 3, 0},
                 {1, 4, 1}, {1, 5, 2},  {1, 17, 3}, {1, JourneyLevels + 1, 6}};
    for (const auto& [course, reached, count] : cases) {
        GameState = {};
        BeginNewGame();
        Progress.levelsReached[course] = reached;
        OpenWhatIsReached();
        Progress.levelsReached[course] = 1;
        OpenWhatIsReached();
        EXPECT_EQ(std::count_if(UnlockRules.begin(), UnlockRules.end(),
                                [](const UnlockRule& each) { return each.IsOpen(); }),
                  count)
            << "course " << course << " at " << reached;
    }
}

} // namespace
