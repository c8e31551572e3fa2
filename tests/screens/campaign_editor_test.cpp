#include "board/board.h"
#include "board/drawn_level.h"
#include "data/levels/campaign_text.h"
#include "data/levels/separators.h"
#include "data/levels/story_text.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/base/files.h"
#include "save/campaign_work.h"
#include "save/game_data.h"
#include "save/kit/save_kit.h"
#include "save/save_folder.h"
#include "save/saved_texts.h"
#include "taps.h"

namespace {

// Signs that have a meaning in the game's own texts or in file names.
const std::string odd = "a|b {c} ~d^ `e` _f/../g%20 äß";

// Makes and plays campaigns with taps and keys alone. Each test has its own data folder.
class CampaignMaking : public testing::Test {
protected:
    CampaignMaking() {
        StartProgram();
        const std::string sword = TextOf(Piece::OfItem(ItemKinds::Strength)),
                          shield = TextOf(Piece::OfItem(ItemKinds::Armour));
        for (const char* name : {"Hill 1", "Hill 2"}) {
            GameState = {};
            InPlay.level.title = name;
            InPlay.level.modeIndex = 1;
            OpenDrawnLevel({"@ssssssaaaaaam"}, {{'s', sword}, {'a', shield}, {'m', "blob 1"}});
            SavedTexts::Save(SavedFolder::OtherBoards, name, ToOpen.levelText);
        }
        StartProgram();
    }
    ~CampaignMaking() override {
        play.reset();
        Files::Delete(folder);
    }
    void StartProgram() {
        play.reset();
        AppOptions options;
        options.data = folder;
        play = std::make_unique<Play>("MainMenu", options);
        play->Frames(30);
    }
    void Tap(const std::string& button, int frames = 40) { ::Tap(*play, button, frames); }
    std::string TextIn(const char* object, const char* label) {
        return play->Object(object)->transform.FindChild(label)->GetComponent<KitTextLabel>()->GetText();
    }
    void Press(int times, int frames = 60) {
        for (int i = 0; i < times; ++i) play->Do("key Return\nwait " + ToText(frames));
    }

    // Buttons in the editor's window have no names, so tests tap a place on the screen.
    void TapAt(const char* place) { play->Do(std::string("tap ") + place + "\nwait 10"); }
    void TypeAt(const char* place, const std::string& text) {
        play->Do(std::string("tap ") + place + "\ntype " + text + "\nwait 5");
    }
    void AddBoard(const char* row) {
        TapAt("80 493");
        TapAt(row);
        TapAt("630 516");
    }
    static constexpr const char *titleField = "150 105", *upperText = "600 180", *lowerText = "600 370",
                                *pageText = "600 400", *save = "545 597", *open = "395 597",
                                *makeNew = "232 597", *tryIt = "840 597", *back = "924 40",
                                *board2 = "100 244", *storyAfter1 = "100 212", *theEnd = "100 308";

    // Under the name that the panel suggests: that of its file, or its title if it has changed or is new.
    void Save() {
        TapAt(save);
        TapAt("635 526");
    }
    void MakeTwoHills() {
        Tap("CampaignButton");
        Tap("EditorButton");
        TypeAt(titleField, "Two | Hills/..");
        TypeAt(upperText, odd + " \\>[]");
        TypeAt(lowerText, "And then?");
        AddBoard("480 201");
        AddBoard("480 233");
        TapAt(storyAfter1); // has an empty page
        TypeAt(pageText, odd);
        TapAt("100 276"); // the story after the second board, which gets no words
        TapAt(theEnd);
        TypeAt(lowerText, odd);
    }
    static std::string Saved() { return SavedTexts::Load(SavedFolder::Campaigns, "Two | Hills/.."); }

    // The way leads over attack and defence items to a weak monster, and to the exit that it leaves.
    void PlayBoard() {
        for (int press = 0; press < 50 && CurrentScene() == "CampaignBoard"; ++press) {
            InPlay.hero.attackBase = 100; // otherwise he wins only with lucky dice
            play->Do("key Right\nwait 60\nkey 1\nwait 10");
        }
        EXPECT_EQ(CurrentScene(), "CampaignStory");
    }

    const std::string folder = testing::TempDir() + "campaigns-" + std::to_string(getpid());
    std::unique_ptr<Play> play;
};

TEST_F(CampaignMaking, ACampaignOfTwoBoardsIsMadePlayedAndListed) {
    MakeTwoHills();
    Save();
    TapAt(back);
    play->Frames(40); // the list chooses the new campaign automatically
    EXPECT_EQ(play->Object("ChosenTitle")->GetComponent<KitTextLabel>()->GetText(), "Two | Hills/..");
    Tap("BeginButton", 60);
    Press(1, 120); // closes the story before the first board
    PlayBoard();

    StartProgram();
    Progress.heroesUnlocked[1] = true;
    Tap("Hero1"); // must not change the hero of the current run
    Tap("CampaignButton");
    Tap("SourceTab2");
    EXPECT_EQ(TextIn("Campaign1", "Words"), "On board 2 of 2");
    EXPECT_EQ(TextIn("GoOnButton", "Text"), "Continue: Two | Hills/..");
    Tap("GoOnButton", 60);
    EXPECT_EQ(InPlay.hero.heroClass, 0);
    EXPECT_EQ(CurrentScene(), "CampaignStory");
    Press(1, 120);
    EXPECT_EQ(InPlay.campaign.place, 2);
    PlayBoard();
    Press(2); // closes the ending and the reward
    ASSERT_EQ(CurrentScene(), "CampaignBrowser");
    EXPECT_EQ(Progress.chosen.heroClass, 1);

    StartProgram();
    Tap("CampaignButton");
    EXPECT_FALSE(FindObject("GoOnButton"));
    Tap("SourceTab2");
    EXPECT_TRUE(play->Object("Campaign1"));
}

// The work is saved when there is room again. Until then the editor opens with it.
TEST_F(CampaignMaking, AFullDiskLosesNothingOfTheWork) {
    play->ExpectFailures();
    Log::SetQuiet(true);
    {
        FullDisk disk(100);
        MakeTwoHills();
        TapAt(back);
        play->Frames(40);
        EXPECT_TRUE(play->Object("SaveNotice"));
        Tap("EditorButton"); // opens with all of the work
        TapAt(tryIt);
        play->Frames(60);
        EXPECT_EQ(CurrentScene(), "CampaignStory");
        play->Open("CampaignEditor");
        TapAt(back);
        play->Frames(40);
    }
    play->Frames(700);
    EXPECT_FALSE(FindObject("SaveNotice"));
    const CampaignTextRecord kept = ReadCampaignText(CampaignWork::Load().text);
    EXPECT_EQ(kept.title, "Two | Hills/..");
    EXPECT_EQ(kept.levels.Count(), 2);
    Log::SetQuiet(false);
}

TEST_F(CampaignMaking, AnyTextIsTheSameAfterSavingAndOpening) {
    MakeTwoHills();
    Save();
    const std::string saved = Saved();
    const CampaignTextRecord campaign = ReadCampaignText(saved);
    EXPECT_EQ(campaign.title, "Two | Hills/..");
    EXPECT_EQ(campaign.intro, odd + " ]And then?"); // four signs could not be typed
    EXPECT_EQ(campaign.outro, "]" + odd);
    EXPECT_EQ(ReadStory(campaign.stories[0]).pages[0].text, odd);
    EXPECT_EQ(campaign.stories[1], "");

    TapAt(makeNew);
    TypeAt(titleField, "Another");
    TapAt(open); // the first press warns that the work is not saved
    TapAt(open);
    TapAt("480 201");
    TapAt("630 516");
    Save();
    EXPECT_EQ(Saved(), saved);
}

TEST_F(CampaignMaking, ACampaignIsSavedUnderAnyName) {
    const std::string saveAsFirst =
        "tap 545 597\nwait 5\ntype First\nkey Tab\ntype Up!\ntap 635 526\nwait 30";
    const auto saved = [] { return ReadCampaignText(SavedTexts::Load(SavedFolder::Campaigns, "First")); };
    MakeTwoHills();
    play->Do(saveAsFirst);
    EXPECT_EQ(saved().title, "Two | Hills/..");
    EXPECT_EQ(saved().note, "Up!");
    TapAt(makeNew); // without a question, as it is saved
    TypeAt(titleField, "Others");
    AddBoard("480 201");
    AddBoard("480 233");
    play->Do(saveAsFirst);
    EXPECT_EQ(saved().title, "Two | Hills/..") << "another campaign asks first";
    play->Do("tap 635 526\nwait 5");
    EXPECT_EQ(saved().title, "Others");

    TypeAt(titleField, " again");
    Save();
    EXPECT_EQ(saved().title, "Others") << "with a new title, it is saved beside the old one";

    const std::string saves = folder + "/saved/campaigns/";
    Files::Replace(saves + "Others again.saved", Files::Read(saves + "First.saved"));
    StartProgram();
    Tap("CampaignButton");
    Tap("EditorButton");
    Save();
    EXPECT_EQ(Files::Read(saves + "Others again.saved"), Files::Read(saves + "First.saved"))
        << "the player has copied another campaign there";
}

TEST_F(CampaignMaking, NeitherADamagedBoardNorASinglePressLosesWork) {
    MakeTwoHills();
    const std::string takeOut = "232 493", board1 = "100 180", work = folder + "/work.campaign";
    TapAt(board1.c_str());
    TapAt(takeOut.c_str());
    TapAt(storyAfter1); // opens the story, so the board was not removed
    TapAt(board1.c_str());
    TapAt(takeOut.c_str()); // asks again, because something else was pressed in between
    const std::string hill = folder + "/saved/boards/" + Files::ListFiles(folder + "/saved/boards")[0];
    std::string text = Files::Read(hill);
    text[text.find("mon_") - 1] ^= 1;
    Files::Replace(hill, text);
    AddBoard("480 201");

    TapAt(storyAfter1);
    TapAt("550 480"); // the button that removes the page
    SavedTexts::Delete(SavedFolder::OtherBoards, "Hill 2");
    TapAt(board2);
    TapAt(takeOut.c_str()); // no story is after it, but the campaign has the only copy
    TapAt(back);
    const CampaignTextRecord kept = ReadCampaignText(CampaignWork::Load().text);
    EXPECT_EQ(kept.levels.Count(), 2);
    EXPECT_EQ(ReadStory(kept.stories[0]).pages[0].text, odd);
}

TEST_F(CampaignMaking, TheFileOfADamagedStoryIsKept) {
    MakeTwoHills();
    Save();
    CampaignTextRecord damaged = ReadCampaignText(Saved());
    damaged.stories[0].erase(damaged.stories[0].find(Separators::PagePart), 1);
    SavedTexts::Save(SavedFolder::Campaigns, damaged.title, CampaignTextOf(damaged));
    TapAt(open); // asks: the file is no longer the same
    play->Frames(30);
    TapAt(open);
    TapAt("480 201");
    TapAt("630 516");
    Save();
    EXPECT_EQ(ReadCampaignText(Saved()).stories[0], "");
    EXPECT_EQ(Files::ListFiles(folder + "/saved/campaigns", "*.damaged*").Count(), 1);
}

TEST_F(CampaignMaking, TheEndingNeedsTwoBoards) {
    Tap("CampaignButton");
    Tap("EditorButton");
    for (const int place : {1, 5}) { // the first board, then the ending
        AddBoard("480 201");
        TapAt(place == 1 ? board2 : theEnd);
        TapAt(back);
        play->Frames(40);
        EXPECT_EQ(CampaignWork::Load().place, place);
        Tap("EditorButton");
    }
}

TEST_F(CampaignMaking, ABoardCanBeReplacedAfterOpeningACampaign) {
    MakeTwoHills();
    Save();
    TapAt(open);
    TapAt("480 201");
    TapAt("630 516");
    TapAt(board2);
    const auto replace = [this] {
        TapAt("440 493"); // the button that replaces the board
        play->Frames(30);
        TapAt("480 201"); // the first board in the list
        TapAt("630 516");
        Save();
        return ReadCampaignText(Saved()).levels;
    };
    SavedTexts::Delete(SavedFolder::OtherBoards, "Hill 2");
    List<std::string> boards = replace();
    EXPECT_NE(boards[1], boards[0]) << "the campaign had the only copy, and nobody was asked";
    TapAt("440 493"); // asks
    play->Frames(30);
    boards = replace();
    EXPECT_EQ(boards[1], boards[0]);
}

TEST_F(CampaignMaking, ABoardThatWasChangedLaterIsReplacedOnlyByAButton) {
    MakeTwoHills();
    Save();
    const CampaignTextRecord before = ReadCampaignText(Saved());
    SavedTexts::Save(SavedFolder::OtherBoards, "Hill 2",
                     Replaced(SavedTexts::Load(SavedFolder::OtherBoards, "Hill 2"), "mon_0", "mon_1"));
    StartProgram();
    Tap("CampaignButton");
    Tap("EditorButton");
    TapAt(board2);
    Save(); // without a question, because the same campaign was opened
    EXPECT_EQ(ReadCampaignText(Saved()).levels[1], before.levels[1]);
    TapAt("670 493"); // asks: the older one is saved nowhere else
    play->Frames(30);
    EXPECT_EQ(ReadCampaignText(Saved()).levels[1], before.levels[1]);
    TapAt("670 493");
    Save();
    const CampaignTextRecord after = ReadCampaignText(Saved());
    EXPECT_NE(after.levels[1], before.levels[1]);
    EXPECT_EQ(after.stories, before.stories);
}

// Work that was never saved is there again after a test and after a restart. The board editor opens with the
// board that was made there.
TEST_F(CampaignMaking, TestingACampaignChangesNothingInTheBoardEditor) {
    ToOpen.recordName = "shared"; // a board of another player
    SaveKitApi::SaveValue(SavedTexts::Load(SavedFolder::OtherBoards, "Hill 1"),
                          GameData::LevelRecordFile(ToOpen.recordName));
    MakeTwoHills();
    TapAt(board2);
    TapAt(tryIt);
    play->Frames(60);
    Press(1, 120); // closes the story before the board
    ASSERT_EQ(CurrentScene(), "CampaignBoard");
    Board::Instance->exit.Leave();
    play->Frames(30);
    ASSERT_EQ(CurrentScene(), "CampaignEditor");
    TapAt(back);
    play->Do("wait 30\nkey Escape\nwait 60");
    Tap("BoardEditorButton");
    ASSERT_EQ(CurrentScene(), "BoardEditor");
    EXPECT_EQ(InPlay.level.title, DefaultTitleText);
}

TEST_F(CampaignMaking, UnsavedWorkIsKept) {
    MakeTwoHills();
    TapAt(makeNew); // warns, and warns again after some time
    play->Frames(500);
    TapAt(makeNew);
    TapAt(board2);
    TapAt(tryIt);
    play->Frames(60);
    ASSERT_EQ(CurrentScene(), "CampaignStory") << "the story before the board opens first";
    Press(1, 120);
    ASSERT_EQ(CurrentScene(), "CampaignBoard");
    EXPECT_EQ(InPlay.campaign.place, 2);
    EXPECT_EQ(InPlay.hero.level, 1);
    EXPECT_FALSE(KeptGames::HasAny({Modes::Campaign})) << "trying out a campaign saves no run";
    Tap("OptionsButton");
    Tap("BackToEditorButton", 60);
    ASSERT_EQ(CurrentScene(), "CampaignEditor");

    StartProgram();
    Tap("CampaignButton");
    Tap("EditorButton");
    TapAt(storyAfter1);
    TapAt(tryIt);
    play->Frames(60);
    ASSERT_EQ(CurrentScene(), "CampaignStory");
    EXPECT_EQ(play->Object("PageText")->GetComponent<KitTextLabel>()->GetText(), odd);
    Tap("LeaveButton", 60);
    ASSERT_EQ(CurrentScene(), "CampaignEditor");
    Save();
    EXPECT_EQ(ReadCampaignText(Saved()).title, "Two | Hills/..");
}

} // namespace
