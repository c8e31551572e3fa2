#include "save/progress_store.h"

#include "data/state/courses.h"
#include "data/state/game_state.h"
#include "data/tables/new_game.h"
#include "data/tables/player_options.h"
#include "engine/pictures/pixel_image.h"
#include "play.h"
#include "project_folder.h"
#include "save/campaign_work.h"
#include "save/game_data.h"
#include "save/guarded_files.h"
#include "save/kept.h"
#include "save/kit/save_kit.h"
#include "save/player_files.h"
#include "save/save_folder.h"
#include "save/saved_tables.h"
#include "save/saved_texts.h"

#include <set>
#include <unistd.h>
#include <utility>

namespace {

std::string KeptFile(const std::string& name) {
    return Files::Read(PROJECT_FOLDER "/tests/save/files/" + name);
}

// The bytes of an entry in the kept file. A new saved value also needs an entry there.
std::string_view KeptBytes(const SaveKitEntries& kept, const std::string& tag) {
    const SaveKitEntry* entry = kept.Find(tag);
    EXPECT_TRUE(entry) << "tests/save/files has no value for " << tag;
    return entry ? entry->bytes : "";
}

// Adds options that the kept file lacks, with unusual values.
std::string WithNewOptions(const std::string& progress) {
    SaveKitEntries entries(progress);
    for (const PlayerOption& option : PlayerOptions()) {
        const auto add = [&]<class T>(T PlayerSettings::*value) {
            entries.Put(BuildEntry<SavedValue<T>>(option.name, static_cast<T>(1 - PlayerSettings().*value)));
        };
        if (!entries.Find(option.name)) std::visit(add, option.value);
    }
    return entries.Content();
}

// Uses files that are kept beside the tests. Every value in them differs from the one of a new game.
class ProgressStoreTest : public SaveFolderTest {
protected:
    std::string keptProgress = WithNewOptions(KeptFile("everything.progress"));
    std::string keptBoard = KeptFile("everything.board");

    void Put(const std::string& file, std::string_view content) {
        Files::Replace(folder + "/" + file, content);
    }
    std::string Get(const std::string& file) { return Files::Read(folder + "/" + file); }
};

void ExpectSame(const SavedField& field, const SaveKitEntries& entries) {
    if (!field.Read) return;
    EXPECT_TRUE(field.Entry() == KeptBytes(entries, field.tag)) << field.tag;
}

TEST_F(ProgressStoreTest, EachValueOfTheProgressIsSavedAndLoaded) {
    SaveKitEntries kept(keptProgress);
    for (const SavedField& field : ProgressFields()) {
        bool differs = field.Entry() != KeptBytes(kept, field.tag);
        EXPECT_EQ(differs, field.tag != "AccountPassword") << field.tag; // is always empty
    }
    Put("Guest.progress", keptProgress);
    ASSERT_TRUE(ProgressStore::LoadProgress());
    for (const SavedField& field : ProgressFields()) ExpectSame(field, kept);

    Files::Delete(folder + "/Guest.progress");
    ASSERT_TRUE(ProgressStore::SaveProgress());
    GameState = {};
    ASSERT_TRUE(ProgressStore::LoadProgress());
    for (const SavedField& field : ProgressFields()) {
        if (field.tag != "BoardsOver") ExpectSame(field, kept); // these boards have no files any more
    }
}

TEST_F(ProgressStoreTest, EachValueOfABoardIsSavedAndLoaded) {
    const struct {
        int kind;
        const char* file;
    } cases[] = {{Modes::Puzzle, "puzzle"},
                 {Modes::Journey, "journey"},
                 {Modes::Quest, "quest"},
                 {Modes::Campaign, "campaign"}};
    const SaveKitEntries kept(keptBoard);
    for (const auto& [kind, file] : cases) {
        SCOPED_TRACE(file);
        const auto load = [&](BoardStart state) {
            GameState = {};
            InPlay.mode = kind;
            return TakeUpBoard(kind, state);
        };
        const auto expectKept = [&](BoardStart state) {
            EXPECT_EQ(InPlay.level.title, "A kept board");
            KeptBoard present = KeptBoard::Present();
            for (const BoardField& row : BoardFields(present)) {
                if (row.In(kind) == InBoardFile::No || row.field.tag == "LevelText")
                    continue; // cells can have more numbers there
                const bool isSame = row.field.tag != "Luck" ||
                                    state == BoardStart::AsLeft; // a new try has other random numbers
                if (isSame) ExpectSame(row.field, kept);
            }
        };
        EXPECT_FALSE(load(BoardStart::AsLeft)); // there is no file yet
        Put(file + std::string(".board"), keptBoard);
        ASSERT_TRUE(load(BoardStart::AsLeft));
        expectKept(BoardStart::AsLeft);
        ASSERT_TRUE(KeepBoard(kind, GameEvent::Saves));
        EXPECT_TRUE(Files::Exists(folder + "/" + file + "-saved.board"));
        ASSERT_TRUE(load(BoardStart::LastSave));
        expectKept(BoardStart::LastSave);
    }
}

TEST_F(ProgressStoreTest, PreviewsArePictures) {
    Put("Guest.progress", keptProgress);
    ProgressStore::LoadProgress();
    PixelImage preview = PixelImage::FromPng(Progress.savedLevels[4][0].preview);
    EXPECT_EQ(preview.pixels, (std::vector<std::uint8_t>{255, 0, 0, 255, 0, 0, 255, 128}));
}

TEST_F(ProgressStoreTest, TestingABoardKeepsTheSavedOneOfTheCourse) {
    InPlay.hero.coins = 12;
    ASSERT_TRUE(KeepBoard(Modes::Puzzle));
    ToOpen.origin = PlayModes::Editor;
    EXPECT_FALSE(TakeUpBoard(Modes::Puzzle));
    InPlay.hero.coins = 3;
    ASSERT_TRUE(KeepBoard(Modes::Puzzle));
    ToOpen.origin = PlayModes::Course;
    ASSERT_TRUE(TakeUpBoard(Modes::Puzzle));
    EXPECT_EQ(InPlay.hero.coins, 12);
}

// The saved state of board "abc" is in a file that ends in "abc-saved".
TEST_F(ProgressStoreTest, BoardsOfOtherPlayersHaveFilesOfTheirOwn) {
    ToOpen.origin = PlayModes::Opened;
    const std::set<std::string> codes = {"abc", "abc-saved", "abc-start"};
    for (const std::string& code : codes) {
        Visiting.id = InPlay.level.title = code;
        ASSERT_TRUE(KeepBoard(Modes::Puzzle, GameEvent::Saves));
    }
    const List<std::string> found = KeptGames::Visits(Modes::Puzzle);
    EXPECT_EQ(std::set<std::string>(found.begin(), found.end()), codes);
    for (const std::string& code : codes) {
        Visiting.id = code;
        ASSERT_TRUE(TakeUpBoard(Modes::Puzzle));
        EXPECT_EQ(InPlay.level.title, code);
    }
}

TEST_F(ProgressStoreTest, ABoardThatAKilledTestHasLeftIsReplaced) {
    BeginNewGame();
    for (const char* title : {"first", "second"}) {
        GuardedFiles::ForgetAll(); // another start of the program
        ProgressStore::LoadProgress();
        ToOpen.origin = PlayModes::CampaignEditor;
        InPlay.level.title = title;
        ASSERT_TRUE(KeepBoard(Modes::Campaign, GameEvent::BoardBegins));
    }
    EXPECT_EQ(Files::ListFiles(folder, "*.damaged*"), List<std::string>());
}

// Puzzles have no luck, so the same moves lead to exactly the board that was given up.
TEST_F(ProgressStoreTest, AnotherTryWithTheSameMovesIsKept) {
    ASSERT_TRUE(KeepBoard(Modes::Puzzle));
    ASSERT_TRUE(KeepBoard(Modes::Puzzle, GameEvent::BeginsAgain));
    ASSERT_TRUE(KeepBoard(Modes::Puzzle, GameEvent::TurnEnds));
    ASSERT_TRUE(KeptGames::HasAny({Modes::Puzzle})); // waits for the file
    GameState = {};                                  // the program was killed
    ASSERT_TRUE(ProgressStore::LoadProgress());
    EXPECT_TRUE(KeptGames::Has({Modes::Puzzle}, BoardStart::AsLeft));
}

TEST_F(ProgressStoreTest, ABoardThatCannotBeUsedChangesNothing) {
    auto without = [&](const char* tag) {
        SaveKitEntries entries(keptBoard);
        entries.Remove(tag);
        return entries.Content();
    };
    auto with = [&](std::string entry) {
        SaveKitEntries entries(keptBoard);
        entries.Put(std::move(entry));
        return entries.Content();
    };
    std::string unusable[] = {without("Coins"),
                              without("LevelText"),
                              with(BuildEntry<SavedValue<bool>>("Coins", true)),
                              with(BuildEntry<SavedValue<std::string>>("LevelText", "no level")),
                              keptBoard.substr(0, keptBoard.size() / 2),
                              "garbage"};
    for (const std::string& content : unusable) {
        Put("puzzle.board", content);
        EXPECT_FALSE(TakeUpBoard(Modes::Puzzle));
        KeptBoard present = KeptBoard::Present();
        for (const BoardField& row : BoardFields(present)) {
            if (!row.field.Read) continue;
            ASSERT_NE(row.field.Entry(), KeptBytes(SaveKitEntries(keptBoard), row.field.tag))
                << row.field.tag;
        }
    }
    EXPECT_EQ(Get("puzzle.board.damaged"), unusable[0]); // a copy of each damaged file is kept
    EXPECT_EQ(Get("puzzle.board.damaged-6"), "garbage");
    EXPECT_TRUE(KeepBoard(Modes::Puzzle));

    Put("puzzle.board", without("CellMonsterHealth")); // this value may be missing
    ToOpen.monsters.health[3][4] = 77;
    EXPECT_TRUE(TakeUpBoard(Modes::Puzzle));
    EXPECT_EQ(ToOpen.monsters.health[3][4], 77);
}

// The values can be read, but the board or the next one could not be opened with them.
TEST_F(ProgressStoreTest, AnOlderSaveReplacesABoardThatCannotGoOn) {
    const auto number = [](const char* tag, int value) { return BuildEntry<SavedValue<int>>(tag, value); };
    const struct {
        int kind;
        const char* file;
        std::string entry;
    } cases[] = {
        {Modes::Quest, "quest", BuildEntry<SavedValue<std::string>>("TileVariant", std::string())},
        {Modes::Quest, "quest", BuildEntry<SavedList<int>>("NumberDeck", List<int>{1, 0})},
        {Modes::Quest, "quest", number("DeckPosition", 2)},
        {Modes::Quest, "quest", number("DeckPosition", -1)},
        {Modes::Campaign, "campaign", number("CatalogLevelNumber", 11)},
        {Modes::Campaign, "campaign", number("CatalogLevelNumber", 9)}, // there would be no next level
        {Modes::Puzzle, "puzzle", number("CourseLevel", PuzzleLevels + 1)},
        {Modes::Journey, "journey", number("CourseLevel", JourneyLevels + 1)},
    };
    for (const auto& [kind, file, entry] : cases) {
        SCOPED_TRACE(file);
        SaveKitEntries entries(keptBoard);
        entries.Put(entry);
        Put(file + std::string(".board"), entries.Content());
        Put(file + std::string("-saved.board"), keptBoard);
        EXPECT_EQ(KeptGames::Find({kind})->game.level.title, "A kept board");
        EXPECT_FALSE(KeptGames::Has({kind}, BoardStart::AsLeft)) << "the damaged board was put aside";
        EXPECT_TRUE(TakeUpBoard(kind, BoardStart::LastSave));
    }
}

// Damages each byte of the file in turn. The campaign in the editor must still be saved.
TEST_F(ProgressStoreTest, ADamagedFileOfTheCampaignEditorIsPutAside) {
    const CampaignWork work{"a campaign", 3};
    ASSERT_TRUE(work.Save());
    const std::string sound = Get("work.campaign");
    for (std::size_t place = 0; place < sound.size(); ++place) {
        std::string damaged = sound;
        damaged[place] ^= 0x55;
        Put("work.campaign", damaged);
        ASSERT_TRUE(work.Save());
        ASSERT_EQ(CampaignWork::Load().text, work.text) << place;
    }
    EXPECT_TRUE(Files::Exists(folder + "/work.campaign.damaged"));
}

TEST_F(ProgressStoreTest, AnUnreadableValueKeepsItsOldValueAndOthersAreLoaded) {
    SaveKitEntries entries(keptProgress);
    entries.Put(BuildEntry<SavedValue<std::string>>("LastOpenCampaign", "none"));
    entries.Remove("ProgressStamp");
    Put("Guest.progress", entries.Content());
    Progress.lastOpenCampaign = 1;
    Progress.stamp = 4;
    ASSERT_TRUE(ProgressStore::LoadProgress());
    EXPECT_EQ(Progress.lastOpenCampaign, 1);
    EXPECT_EQ(Progress.stamp, 4);
    EXPECT_EQ(Progress.heroNames[1][4].substr(0, 4), "kept");
}

// The game continues with other values, so the file is the only place where the old ones are.
TEST_F(ProgressStoreTest, AFileWithImpossibleValuesIsCopiedBeforeItIsReplaced) {
    const auto text = [](const char* tag, const std::string& value) {
        return BuildEntry<SavedValue<std::string>>(tag, value);
    };
    const auto copies = [&] {
        const int count = Files::ListFiles(folder, "*.damaged*").Count();
        for (const std::string& copy : Files::ListFiles(folder, "*.damaged*"))
            Files::Delete(folder + "/" + copy);
        return count;
    };
    const struct {
        const char *file, *tag;
        std::string entry;
        bool isDamaged;
    } cases[] = {
        {"Guest.progress", "nothing", "", false},
        {"Guest.progress", "levels", BuildEntry<SavedArray<int>>("LevelsReached", List<int>{1, 219, 1, 1, 0}),
         true},
        {"Guest.progress", "bag",
         BuildEntry<SavedArray<std::string>>("CompanionTextsHard", List<std::string>{"3_2}"}), true},
        {"puzzle.board", "nothing", "", false},
        {"puzzle.board", "coins", BuildEntry<SavedValue<int>>("Coins", 5000), true},
        {"journey.board", "bag", text("CompanionText", "3_2_1_0_1_1_0_-1}3_99_1_0_1_2_0_-1}"), true},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(std::string(each.file) + ", " + each.tag);
        GuardedFiles::ForgetAll();
        Files::Delete(folder + "/Guest.progress");
        const bool isProgress = each.file == std::string("Guest.progress");
        SaveKitEntries entries(isProgress ? keptProgress : keptBoard);
        if (!each.entry.empty()) entries.Put(each.entry);
        Put(each.file, entries.Content());
        if (isProgress) {
            ASSERT_TRUE(ProgressStore::LoadProgress());
            ASSERT_TRUE(ProgressStore::SaveProgress());
        } else {
            const int kind = each.file == std::string("puzzle.board") ? Modes::Puzzle : Modes::Journey;
            ASSERT_TRUE(TakeUpBoard(kind));
            ASSERT_TRUE(KeepBoard(kind));
        }
        EXPECT_EQ(copies(), each.isDamaged);
    }
}

TEST_F(ProgressStoreTest, ListsOfAnotherLengthCanBeLoaded) {
    SaveKitEntries entries("");
    entries.Put(BuildEntry<SavedArray<bool>>("NewLoadoutItems", List<bool>(60, true)));
    entries.Put(BuildEntry<SavedArray<int>>("LevelsReached", List<int>{1, 2, 3, 4, 5, 6}));
    entries.Put(BuildEntry<SavedGrid<int>>("HeroLoadout", List<List<int>>{{1, 2}}));
    Put("Guest.progress", entries.Content());
    Progress.loadout[2][4] = 9;
    ProgressStore::LoadProgress();
    EXPECT_TRUE(Progress.newDice[59]);
    EXPECT_FALSE(Progress.newDice[70]);
    EXPECT_EQ(Progress.levelsReached[5], 6);
    EXPECT_EQ(Progress.loadout, (List<List<int>>{{1, 2, 0, 0, 0}, {0, 0, 0, 0, 0}, {0, 0, 0, 0, 0}}));
}

TEST_F(ProgressStoreTest, EachPlayerHasHisOwnFiles) {
    EXPECT_FALSE(ProgressStore::LoadProgress());
    Progress.puzzlesOpen = true;
    ASSERT_TRUE(ProgressStore::SaveProgress());

    Player.account = "../Zoë/?tag=x";
    Progress.puzzlesOpen = false;
    ASSERT_TRUE(ProgressStore::SaveProgress());
    ASSERT_TRUE(KeepBoard(Modes::Puzzle));

    GameState = {}; // as after a restart
    ProgressStore::FindPlayer();
    EXPECT_TRUE(ProgressStore::LoadProgress());
    EXPECT_EQ(Player.account, "../Zoë/?tag=x");
    EXPECT_FALSE(TakeUpBoard(Modes::Puzzle) && Progress.puzzlesOpen);
    Player.account = DefaultFileText;
    ASSERT_TRUE(ProgressStore::LoadProgress());
    EXPECT_TRUE(Progress.puzzlesOpen);
    EXPECT_FALSE(TakeUpBoard(Modes::Puzzle));
    EXPECT_EQ(Files::ListFiles(folder), (List<std::string>{"%2E%2E%2FZoë%2F%3Ftag%3Dx.progress",
                                                           "%2E%2E%2FZoë%2F%3Ftag%3Dx.puzzle.board",
                                                           "Guest.progress", "current.player"}));
    EXPECT_EQ(PlayerFiles::BoardsOf("../Zoë/?tag=x").Count(), 1);
    EXPECT_EQ(PlayerFiles::BoardsOf(DefaultFileText).Count(), 0);
}

// Other values are loaded, and the damaged file is kept.
TEST_F(ProgressStoreTest, AWrongByteLosesOneValueAtMost) {
    Player.account = "mira";
    ASSERT_TRUE(ProgressStore::SaveProgress());
    const SaveKitEntries kept(keptProgress);
    const std::size_t step = static_cast<std::size_t>(Amount(29, 3));
    for (std::size_t place = 0; place < keptProgress.size(); place += step) {
        std::string damaged = keptProgress;
        damaged[place] ^= 0x55;
        Put("mira.progress", damaged);
        GameState = {};
        Player.account = "mira";
        List<std::string> usual;
        for (const SavedField& field : ProgressFields()) usual.Add(field.Entry());
        ASSERT_TRUE(ProgressStore::LoadProgress()) << place;
        std::set<std::string> changed;
        std::string_view lost;
        for (int i = 0; i < usual.Count(); ++i) {
            const SavedField& field = ProgressFields()[i];
            const std::string entry = field.Entry();
            if (field.Read && entry != kept.Find(field.tag)->bytes)
                changed.insert(field.tag.starts_with("SavedList") ? "saved levels" : field.tag);
            if (field.Read && entry == usual[i]) lost = kept.Find(field.tag)->body;
        }
        ASSERT_LE(changed.size(), 1u) << place;
        ASSERT_TRUE(ProgressStore::SaveProgress());
        const std::string copy = folder + "/mira.progress.damaged";
        ASSERT_TRUE(Files::Exists(copy) ? Files::Read(copy) == damaged
                                        : Get("mira.progress").find(lost) != std::string::npos)
            << place << ": a damaged value was lost without a copy";
        Files::Delete(copy);
    }

    // Damages the file with the name of the current player, too.
    const std::string name = Get("current.player");
    for (std::size_t place = 0; place < name.size(); ++place) {
        std::string damaged = name;
        damaged[place] ^= 0x55;
        Put("current.player", damaged);
        GameState = {};
        ProgressStore::FindPlayer();
        EXPECT_EQ(Player.account, "mira");
    }
}

TEST_F(ProgressStoreTest, ADamagedProgressIsPutAsideAndANewGameStarts) {
    Put("Guest.progress", "garbage");
    EXPECT_FALSE(ProgressStore::LoadProgress());
    EXPECT_EQ(Get("Guest.progress.damaged"), "garbage");
    EXPECT_TRUE(ProgressStore::SaveProgress());
    EXPECT_TRUE(ProgressStore::LoadProgress());
}

TEST_F(ProgressStoreTest, AProgressThatCannotBeReadIsNeverReplaced) {
    MakeUnreadable(folder + "/Guest.progress");
    EXPECT_THROW(ProgressStore::LoadProgress(), FileError);
    EXPECT_FALSE(ProgressStore::SaveProgress());
    Files::Delete(folder + "/Guest.progress");
    Put("Guest.progress", keptProgress);
    Progress.unusedValue = 77;
    EXPECT_TRUE(ProgressStore::SaveProgress());
    EXPECT_NE(Progress.unusedValue, 77) << "the game goes on with the progress in the file";
    EXPECT_EQ(Progress.heroNames[1][4].substr(0, 4), "kept");
    GameState = {};
    Put("Guest.progress", Get("Guest.progress.damaged"));
    ASSERT_TRUE(ProgressStore::LoadProgress());
    EXPECT_EQ(Progress.unusedValue, 77) << "the progress made in between is kept as a copy";
}

TEST_F(ProgressStoreTest, AProgressFromAnotherComputerDoesNotChangeThePlayer) {
    Player.account = "mira";
    ASSERT_TRUE(ProgressStore::SaveProgress());
    Put("mira.progress", keptProgress);
    Put("tomas.progress", keptProgress);
    Put("current.player", BuildEntry<SavedValue<std::string>>("", "tomas"));
    EXPECT_TRUE(ProgressStore::SaveProgress());
    EXPECT_EQ(Player.account, "mira");
    Put("mira.progress", Get("mira.progress")); // copies the file over itself, as a backup can do
    Progress.unusedValue = 78;
    EXPECT_TRUE(ProgressStore::SaveProgress());
    EXPECT_EQ(Progress.unusedValue, 78) << "a file copied over itself is still the player's own";
}

TEST_F(ProgressStoreTest, AProgressThatAppearsWhileTheDiskIsFullIsNotLost) {
    ASSERT_TRUE(ProgressStore::SaveProgress());
    Put("Guest.progress", keptProgress);
    Progress.unusedValue = 77;
    {
        FullDisk disk(1000);
        EXPECT_FALSE(ProgressStore::SaveProgress());
        EXPECT_FALSE(ProgressStore::SaveProgress());
    }
    EXPECT_EQ(Get("Guest.progress"), keptProgress);
    EXPECT_EQ(Progress.unusedValue, 77);
    EXPECT_TRUE(GuardedFiles::SaveWaiting());
    EXPECT_NE(Progress.unusedValue, 77) << "the game goes on with the progress that has appeared";
    EXPECT_EQ(Progress.heroNames[1][4].substr(0, 4), "kept");
    const SaveKitEntries own(Get("Guest.progress.damaged"));
    EXPECT_EQ(ReadEntry<SavedValue<int>>(*own.Find("UnusedProgressValue")), 77);
}

// An older file can appear when a folder was missing for a while or a backup was restored.
TEST_F(ProgressStoreTest, AnOlderStateOfTheSameGameIsReplaced) {
    std::string older;
    for (int wins = 1; wins <= 3; ++wins) {
        Progress.unusedValue = InPlay.hero.coins = wins;
        ASSERT_TRUE(KeepBoard(Modes::Quest));
        if (wins == 1) older = Get("Guest.progress");
    }
    Put("Guest.progress", older);
    ASSERT_TRUE(ProgressStore::SaveProgress());
    EXPECT_EQ(Progress.unusedValue, 3);
    EXPECT_EQ(Files::ListFiles(folder, "*.damaged*"), List<std::string>());
    ASSERT_TRUE(ProgressStore::LoadProgress());
    EXPECT_EQ(Progress.unusedValue, 3);
}

// The end of the file is lost, but the game still has all of it.
TEST_F(ProgressStoreTest, ADamagedFileDoesNotReplaceTheProgressInTheGame) {
    Progress.unusedValue = 3;
    Progress.levelsReached = {31, 90, 1, 1, 0};
    ASSERT_TRUE(ProgressStore::SaveProgress());
    const std::string whole = Get("Guest.progress"), rest = whole.substr(0, whole.size() / 2);
    Put("Guest.progress", rest);
    ASSERT_TRUE(ProgressStore::SaveProgress());
    EXPECT_EQ(Progress.levelsReached, (List<int>{31, 90, 1, 1, 0}));
    EXPECT_EQ(Get("Guest.progress"), whole);
    EXPECT_EQ(Get("Guest.progress.damaged"), rest);
}

TEST_F(ProgressStoreTest, SendingTheProgressKeepsAnotherOneThatHasAppeared) {
    ASSERT_TRUE(ProgressStore::SaveProgress());
    Put("Guest.progress", keptProgress);
    Progress.unusedValue = 77;
    const SaveKitEntries sent(ProgressStore::AsFile());
    EXPECT_EQ(ReadEntry<SavedValue<int>>(*sent.Find("UnusedProgressValue")), 77);
    ASSERT_TRUE(ProgressStore::SaveProgress());
    EXPECT_EQ(Progress.heroNames[1][4].substr(0, 4), "kept");
}

// Campaigns and pictures of other players are saved unchanged in the progress.
TEST_F(ProgressStoreTest, ATextThatLooksLikeSavedValuesStaysAText) {
    const std::string text = "~" + BuildEntry<SavedArray<int>>("LevelsReached", List<int>{1, 1, 1, 1, 0});
    const List<int> reached = {31, 90, 1, 1, 0};
    Progress.levelsReached = reached;
    ToOpen.campaignText = text;
    for (int save = 1; save <= 3; ++save) { // the order of the values changes with each save
        Progress.unusedValue = save;
        ASSERT_TRUE(ProgressStore::SaveProgress());
    }
    GameState = {};
    ASSERT_TRUE(ProgressStore::LoadProgress());
    EXPECT_EQ(Progress.levelsReached, reached);
    EXPECT_EQ(ToOpen.campaignText, text);
    ASSERT_TRUE(ProgressStore::SaveProgress());
    EXPECT_EQ(Files::ListFiles(folder, "*.damaged*"), List<std::string>());
}

// Saving is repeated every few seconds, perhaps for hours.
TEST_F(ProgressStoreTest, RepeatedSavingCopiesAnUnknownFileOnlyOnce) {
    ASSERT_TRUE(KeepBoard(Modes::Puzzle));
    Put("puzzle.board", "another board");
    {
        FullDisk disk(1000);
        EXPECT_FALSE(KeepBoard(Modes::Puzzle));
        for (int again = 1; again <= 3; ++again) EXPECT_FALSE(GuardedFiles::SaveWaiting());
    }
    EXPECT_TRUE(GuardedFiles::SaveWaiting());
    EXPECT_EQ(Files::ListFiles(folder, "*.damaged*"), List<std::string>{"puzzle.board.damaged"});
}

// The new content is already in the file then.
TEST_F(ProgressStoreTest, AFolderThatCannotBeFlushedIsNoFailure) {
    ASSERT_TRUE(ProgressStore::SaveProgress());
    Progress.unusedValue = 77;
    rlimit usual;
    getrlimit(RLIMIT_NOFILE, &usual);
    const int next = dup(0);
    close(next);
    const rlimit one = {static_cast<rlim_t>(next) + 1,
                        usual.rlim_max}; // enough for the file, but not for its folder
    setrlimit(RLIMIT_NOFILE, &one);
    EXPECT_TRUE(ProgressStore::SaveProgress());
    setrlimit(RLIMIT_NOFILE, &usual);
    GameState = {};
    ASSERT_TRUE(ProgressStore::LoadProgress());
    EXPECT_EQ(Progress.unusedValue, 77);
}

TEST_F(ProgressStoreTest, ABoardFromElsewhereIsCopiedBeforeItIsReplaced) {
    ASSERT_TRUE(KeepBoard(Modes::Puzzle));
    for (const GameEvent event : {GameEvent::Pauses, GameEvent::Ends}) {
        Put("puzzle.board", keptBoard); // for example from a disk that was mounted late
        ASSERT_TRUE(KeepBoard(Modes::Puzzle, event));
        EXPECT_EQ(Get("puzzle.board.damaged"), keptBoard);
        Files::Delete(folder + "/puzzle.board.damaged");
    }
}

TEST_F(ProgressStoreTest, ThePlayerIsToldWhereEachCopyIs) {
    List<std::string> told;
    List<GuardedFiles::CopyOf> reasons;
    GuardedFiles::ListenToCopies([&](GuardedFiles::CopyOf reason, const std::string& path) {
        told.Add(path.substr(folder.size() + 1));
        reasons.Add(reason);
    });
    ASSERT_TRUE(KeepBoard(Modes::Puzzle));
    Put("puzzle.board", keptBoard); // is replaced by the next save
    EXPECT_TRUE(KeepBoard(Modes::Puzzle));
    Put("quest.board", keptBoard.substr(0, 900)); // is damaged
    EXPECT_FALSE(KeptGames::Find({Modes::Quest}));
    MakeUnreadable(folder + "/work.campaign");
    EXPECT_TRUE(CampaignWork().Save());
    Put("Guest.progress", keptProgress); // replaces the progress in memory
    EXPECT_TRUE(ProgressStore::SaveProgress());
    Put("Guest.progress", "garbage");
    EXPECT_FALSE(ProgressStore::LoadProgress());
    Progress.levelsReached[Courses::Puzzles] = 5000; // is corrected
    Put("Guest.progress", ProgressStore::AsFile());
    EXPECT_TRUE(ProgressStore::LoadProgress());
    EXPECT_TRUE(ProgressStore::SaveProgress());
    GuardedFiles::ListenToCopies({});
    using enum GuardedFiles::CopyOf;
    EXPECT_EQ(reasons,
              (List<GuardedFiles::CopyOf>{Replaced, Unusable, Unusable, Replaced, Unusable, PartlyUsed}));
    std::ranges::sort(told);
    EXPECT_EQ(told, Files::ListFiles(folder, "*.damaged*"));
}

// The copy may come from anywhere. If the game accepts it, it can also be saved.
TEST_F(ProgressStoreTest, ACopyIsCheckedBeforeItReplacesTheProgress) {
    const auto with = [&](const std::string& entry) {
        SaveKitEntries entries(keptProgress);
        entries.Put(entry);
        return entries.Content();
    };
    Progress.unusedValue = 77;
    for (const std::string& content : {std::string(), std::string("<html>"), keptProgress.substr(0, 900),
                                       with(BuildEntry<SavedValue<bool>>("HeroNames", true))}) {
        EXPECT_THROW(ProgressStore::TakeOverCopy(content), Failure);
        EXPECT_EQ(Progress.unusedValue, 77);
    }
    const auto expectSaved = [&]<class T>(const char* grid, T) {
        for (const auto& [columns, rows] : {std::pair{0, 0}, {1, 9}, {9, 1}}) {
            const List<List<T>> odd(columns, List<T>(rows));
            ProgressStore::TakeOverCopy(with(BuildEntry<SavedGrid<T>>(grid, odd)));
            EXPECT_TRUE(ProgressStore::SaveProgress()) << grid << " " << columns;
        }
    };
    expectSaved("HeroNames", std::string());
    expectSaved("HeroLoadout", 0);
    expectSaved("CompanionItemsFoundHard", false);
}

TEST_F(ProgressStoreTest, ProgressThatCouldNotBeSavedIsStillSent) {
    Put("Guest.progress", keptProgress);
    ProgressStore::LoadProgress();
    Progress.unusedValue = 77;
    {
        FullDisk disk(1000);
        EXPECT_FALSE(ProgressStore::SaveProgress());
    }
    const SaveKitEntries sent(ProgressStore::AsFile());
    EXPECT_EQ(ReadEntry<SavedValue<int>>(*sent.Find("UnusedProgressValue")), 77);
}

TEST_F(ProgressStoreTest, OnAFullDiskSavingFailsAndTheOldFilesStay) {
    Put("Guest.progress", keptProgress);
    ProgressStore::LoadProgress();
    ToOpen.campaignText = std::string(50'000, 'x');
    {
        FullDisk disk(1000);
        EXPECT_FALSE(ProgressStore::SaveProgress());
        EXPECT_FALSE(KeepBoard(Modes::Puzzle));
        EXPECT_FALSE(ProgressStore::SaveLevelRecord("level"));
        EXPECT_FALSE(ProgressStore::SaveBoardFile("board"));
        EXPECT_FALSE(ProgressStore::SaveCampaignFile("campaign"));
    }
    EXPECT_EQ(Get("Guest.progress"), keptProgress);
    EXPECT_EQ(Files::ListFiles(folder), List<std::string>{"Guest.progress"});
}

TEST_F(ProgressStoreTest, LevelsAndCampaignsAreSavedAndLoadedByName) {
    Put("puzzle.board", keptBoard);
    TakeUpBoard(Modes::Puzzle);
    ASSERT_TRUE(ProgressStore::SaveLevelRecord("../a"));
    const std::string text = GameData::BuildLevelText();
    ASSERT_TRUE(ProgressStore::SaveBoardFile("My board? Yes!"));
    InPlay.mode = Modes::Campaign;
    ToOpen.campaignText = "a campaign";
    ASSERT_TRUE(ProgressStore::SaveLevelRecord("b"));
    ASSERT_TRUE(ProgressStore::SaveCampaignFile("c"));

    GameState = {};
    EXPECT_EQ(GameData::LevelRecord("../a"), text);
    EXPECT_EQ(GameData::LevelRecord("b"), "a campaign");
    EXPECT_EQ(SavedTexts::Load(SavedFolder::PuzzleBoards, "My board? Yes!"), text);
    EXPECT_EQ(SavedTexts::Load(SavedFolder::Campaigns, "c"), "a campaign");
    EXPECT_THROW(SavedTexts::Load(SavedFolder::SharedCampaigns, "c"), SaveKitNotFoundException);

    EXPECT_EQ(SavedTexts::Names(SavedFolder::PuzzleBoards), List<std::string>{"My board? Yes!"});
    SavedTexts::Delete(SavedFolder::PuzzleBoards, "My board? Yes!");
    EXPECT_EQ(SavedTexts::Names(SavedFolder::PuzzleBoards), List<std::string>());
    EXPECT_EQ(SavedTexts::Names(SavedFolder::SharedCampaigns), List<std::string>());
}

TEST_F(ProgressStoreTest, BoardFilesWithAnyNameCanBeAdded) {
    SavedTexts::Save(SavedFolder::PuzzleBoards, "castle", "a level");
    const std::string boards = folder + "/saved/puzzle-boards/";
    for (const char* name : {"Castle (2)", "What?", "100%"}) {
        Files::Replace(boards + name + ".saved", Files::Read(boards + "castle.saved"));
        ASSERT_TRUE(SavedTexts::Names(SavedFolder::PuzzleBoards).Contains(name));
        EXPECT_EQ(SavedTexts::Load(SavedFolder::PuzzleBoards, name), "a level");
        SavedTexts::Delete(SavedFolder::PuzzleBoards, name);
        EXPECT_EQ(SavedTexts::Names(SavedFolder::PuzzleBoards), List<std::string>{"castle"});
    }
}

TEST_F(ProgressStoreTest, TheGamesOwnLevelsAreFoundByKindAndCopied) {
    std::string assets = Files::AssetsFolder();
    Files::SetAssetsFolder(folder + "/assets");
    Put("assets/levels/puzzle/level-1.txt", "one");
    Put("assets/levels/journey/level-1.txt", "other");
    Put("assets/packs/12.txt", "pack");
    EXPECT_EQ(GameData::BundledLevel(Modes::Puzzle, "level-1"), "one");
    EXPECT_EQ(GameData::BundledLevel(Modes::Journey, "level-1"), "other");
    EXPECT_EQ(SaveKitApi::Load<std::string>("bundled/level-1.level"), "other");
    EXPECT_EQ(GameData::NumberedCampaign(12), "pack");
    EXPECT_THROW(GameData::BundledLevel(Modes::Journey, "level-2"), SaveKitNotFoundException);
    Files::SetAssetsFolder(assets);
}

} // namespace
