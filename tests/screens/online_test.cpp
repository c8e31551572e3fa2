#include "board/run_hands.h"
#include "data/levels/separators.h"
#include "data/state/account_state.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/state/visited_board.h"
#include "editor/board_editor_scene.h"
#include "engine/base/log.h"
#include "engine/controls/widgets.h"
#include "engine/drawing/stretched_sprite.h"
#include "levels/board_hands.h"
#include "online_play.h"
#include "project_folder.h"
#include "save/campaign_work.h"
#include "save/guarded_files.h"
#include "save/kept.h"
#include "save/progress_store.h"
#include "save/save_folder.h"
#include "screens/arrow_walk.h"
#include "screens/online/online_level_list.h"
#include "screens/online/player_account.h"
#include "screens/online/score_service_client.h"
#include "ui/panels.h"

namespace {

std::string CourseLevel(int level) {
    return Files::Read(PROJECT_FOLDER "/assets/levels/puzzle/level-" + ToText(level) + ".txt");
}

TEST_F(OnlinePlay, ABoardIsPublishedFoundPlayedAndRated) {
    for (int level = 1; level <= 3; ++level) service.AddBoard("Somebody", CourseLevel(level));

    // Mira creates an account and a board with a monster beside the hero.
    Begin("mira");
    Tap("AccountButton");
    play->Do("tap 480 446\nwait 20"); // the button for a new account
    play->Do("type MIRA\nkey Tab\ntype " + password + "\nkey Tab\ntype " + password +
             "\nkey Tab\ntype Mira\nkey Return\nwait 90");
    EXPECT_EQ(Player.name, "Mira");
    EXPECT_EQ(Player.account, "mira");
    Tap("BoardEditorButton", 60);
    InPlay.mode = Modes::Puzzle;
    InPlay.level.modeIndex = 0;
    play->Do("key Escape\nwait 20\nkey 3\nwait 5"); // closes the help and chooses monsters
    play->Do("tap " + PlaceOnScreen({3, 2}) + "\nwait 20");
    Tap("MenuButton");
    Tap("PublishButton");
    play->Do("type One Small Rat\nkey Tab\ntype It bites.\nkey Tab\nkey Return\nwait 90");
    EXPECT_FALSE(Panels::AnyOpen()) << "the form is still open";
    const Ref<GameObject> notice = play->Object("NoticeText");
    EXPECT_LT(notice->GetComponent<KitTextLabel>()->LocalBox().width,
              notice->transform.Parent()->gameObject->GetComponent<StretchedSprite>()->size.x)
        << "the code is wider than its notice";
    EXPECT_EQ(InPlay.level.title, DefaultTitleText) << "the board in the editor stays as it is";
    EXPECT_EQ(InPlay.level.note, DefaultNoteText);

    // Tom finds the board by its name, plays and rates it.
    BeginSignedIn("tom");
    Tap("OnlineButton", 60);
    Tap("ModeButton5");
    play->Do("type small\nkey Return\nwait 60");
    const std::string code = TextOf("Code");
    EXPECT_EQ(service.RowOf(code), code + ",0,0,0,0,0,0,0,0,0,0,0,0,0,0,0\n");
    Tap("PlayShared", 60);
    ASSERT_EQ(CurrentScene(), "PuzzleBoard");
    EXPECT_EQ(InPlay.level.title, "One Small Rat");
    EXPECT_EQ(InPlay.level.author, "Mira");
    play->Do("key Escape\nwait 20"); // closes the help
    BoardHands hands(*play, Device::Mouse);
    for (int blow = 0; blow < 20 && !hands.IsWon(); ++blow) hands.Act({3, 2});
    ASSERT_TRUE(hands.IsWon());
    play->Frames(180);
    Tap("EndRateButton");
    Tap("SendRating", 60);
    EXPECT_EQ(service.AskedFor().find("/rate"), std::string::npos) << "nothing is chosen yet";
    Rate({"RatingStar4", "RatingTag3", "RatingTag9"});
    EXPECT_EQ(service.RowOf(code), code + ",0,0,0,1,0,0,0,1,0,0,0,0,0,1,1\n");
    EXPECT_NE(service.AskedFor().find("&tag1-before=3&tag2-before=9&"), std::string::npos)
        << "the new tags are also sent as the old ones, because there were none";

    // No other board fits the search, so there is no next one.
    Tap("PlayNext", 60);
    EXPECT_EQ(TextOf("RatingNotice"), "No other board was found.");
    Tap("RatingClose");
    Tap("EndRateButton");
    Rate({"RatingStar5"});
    EXPECT_EQ(service.RowOf(code), code + ",0,0,0,0,1,0,0,1,0,0,0,0,0,1,1\n") << "the tags stay";
    EXPECT_NE(service.AskedFor().find("&tag1=0&tag2=0&stars-before=0&tag1-before=3&tag2-before=9&"),
              std::string::npos);
    Tap("RatingClose");
    Tap("EndMenuButton", 60);
    EXPECT_EQ(CurrentScene(), "MainMenu");
    EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 1); // the board does not belong to the course
}

using Fault = BoardService::Fault;

// After each fault the player sees a message and can go on, and his progress is unchanged.
TEST_F(OnlinePlay, TheListSurvivesEveryFaultOfTheService) {
    struct Case {
        Fault fault;
        const char* sentence; // a part of the message; empty: the boards are shown
        bool firstFails;
    };
    constexpr Case cases[] = {
        {Fault::Silence, "did not answer in time", false},
        {Fault::HangUp, "connection was lost", false},
        {Fault::HalfAReply, "connection was lost", false},
        {Fault::ErrorPage, "working right now", false},
        {Fault::OtherPage, "doesn't understand", false},
        {Fault::LongSentence, "xxx", false},
        {Fault::ElevenRows, "", false},
        {Fault::RowWithoutNumbers, "", false},
        {Fault::IdWithSlash, "", false},
        {Fault::DamagedText, "", true},
        {Fault::HugeText, "", true},
    };
    service.AddBoard("Ada", CourseLevel(1));
    const std::string newest = service.AddBoard("Ben", CourseLevel(2));
    BeginSignedIn("mira");
    Tap("OnlineButton", 60);
    const std::string progress = ProgressStore::AsFile();
    for (const Case& c : cases) {
        SCOPED_TRACE(static_cast<int>(c.fault));
        service.fault = c.fault;
        Web::SetPatience(c.fault == Fault::Silence ? 1 : Patience);
        Tap("ModeButton1");
        WaitForPage();
        if (*c.sentence) {
            EXPECT_NE(TextOf("Notice").find(c.sentence), std::string::npos) << TextOf("Notice");
            EXPECT_FALSE(FindObject("Row1"));
        } else {
            EXPECT_FALSE(FindObject("Notice"));
            EXPECT_TRUE(play->Object("Row1"));
            EXPECT_EQ(FindObject("Failed") != nullptr, c.firstFails);
        }
        service.fault = Fault::None;
        Tap("ModeButton1");
        WaitForPage();
        EXPECT_EQ(TextOf("Code"), newest);
    }
    EXPECT_EQ(ProgressStore::AsFile(), progress);
    play->Do("key Escape\nwait 20");
    EXPECT_TRUE(play->Object("PuzzleButton"));
}

TEST_F(OnlinePlay, AnAccountNeedsItsPassword) {
    service.AddAccount("mira", password, "Mira");
    Begin("mira");
    const std::string progress = ProgressStore::AsFile();
    Web::SetPatience(1);
    for (Fault fault : {Fault::Silence, Fault::HangUp, Fault::HalfAReply, Fault::ErrorPage, Fault::OtherPage,
                        Fault::LongSentence}) {
        SCOPED_TRACE(static_cast<int>(fault));
        service.fault = fault;
        Tap("AccountButton");
        SignIn("mira");
        play->Frames(90);
        play->Do("key Escape\nwait 20");
        EXPECT_EQ(Player.account, DefaultFileText);
    }
    service.fault = Fault::None;
    Tap("AccountButton");
    play->Do("type mira\nkey Tab\ntype open\nkey Return\nwait 60"); // a wrong password
    EXPECT_EQ(Player.account, DefaultFileText);
    EXPECT_EQ(ProgressStore::AsFile(), progress);
    play->Do("type " + password + "\nkey Return\nwait 60"); // replaces it
    EXPECT_EQ(Player.name, "Mira");

    Begin("mira"); // the next day the form knows the name
    Tap("AccountButton");
    play->Do("type " + password + "\nkey Return\nwait 60");
    EXPECT_TRUE(PlayerAccount::IsSignedIn());
}

TEST_F(OnlinePlay, ARestrictedAccountCannotOpenLockedScreens) {
    service.AddAccount("kid", password, "Kid", true);
    Begin("kid");
    Progress.levelsReached[Courses::Journey] = Progress.levelsReached[Courses::HardJourney] = 125;
    Progress.chosen.hard = Progress.hardCourseOpen = true;
    Progress.loadout[0][0] = 0;
    ProgressStore::SaveProgress(); // the progress of the guest becomes that of the account
    Tap("AccountButton");
    SignIn("kid");
    Tap("CampaignButton", 60);
    Tap("LockedCourse");
    EXPECT_EQ(CurrentScene(), "MainMenu");
    EXPECT_FALSE(Progress.chosen.hard);
    Tap("JourneyButton", 60);
    EXPECT_EQ(CurrentScene(), "JourneyMap1");
    EXPECT_TRUE(FindObject("Level20"));
    EXPECT_FALSE(FindObject("Level21"));
}

TEST_F(OnlinePlay, OnlyTheServiceFreesARestrictedAccount) {
    Begin("home");
    const auto isRestrictedAfter = [](const std::string& word) {
        EXPECT_EQ(PlayerAccount::TakeAccount("kid", *OnlineService::ReadAccount("ok/Kid/" + word)), "");
        return Player.restricted;
    };
    EXPECT_TRUE(isRestrictedAfter("restricted\r\n"));
    EXPECT_TRUE(isRestrictedAfter("a-new-word"));
    ASSERT_EQ(PlayerAccount::SignOut(), "");
    EXPECT_TRUE(isRestrictedAfter("a-new-word")) << "as the account was when it signed out";
    EXPECT_FALSE(isRestrictedAfter("free\n"));
    EXPECT_FALSE(isRestrictedAfter("a-new-word"));
}

// The game always asks before one progress replaces the other, because each may have something that the other
// lacks, such as a list of boards.
TEST_F(OnlinePlay, TheProgressCanBeSentAndTakenToAnotherMachine) {
    BeginSignedIn("mira");
    Progress.levelsReached[Courses::Puzzles] = 12;
    ProgressStore::SaveProgress();
    Tap("AccountButton");
    play->Do(sendCopy);

    // On another machine the player has started as a guest. A damaged copy changes nothing.
    Begin("other");
    for (const int kind : {Modes::Puzzle, Modes::Journey}) ASSERT_TRUE(KeepBoard(kind));
    Progress.levelsReached[Courses::Puzzles] = 12;
    Progress.savedLevels[0] = {{"", "Tower", CourseLevel(1), 1, 1, ""}};
    ProgressStore::SaveProgress();
    Tap("AccountButton");
    SignIn("mira");
    Tap("AccountButton");
    play->Do(sendCopy);
    play->Do("key Escape\nwait 20");
    Tap("AccountButton");
    service.fault = Fault::LongSentence;
    play->Do(bringCopy);
    service.fault = Fault::None;
    play->Do(bringCopy);
    EXPECT_EQ(Progress.savedLevels[0].Count(), 1);
    play->Do(replace);
    EXPECT_EQ(Progress.levelsReached, (List<int>{12, 1, 1, 1, 0}));
    EXPECT_EQ(Progress.savedLevels[0].Count(), 0);
    EXPECT_EQ(Player.account, "mira");
    EXPECT_TRUE(KeptGames::HasAny({Modes::Puzzle})) << "boards in play stay on this computer";
    EXPECT_FALSE(KeptGames::HasAny({Modes::Journey}))
        << "the hero's bag in it would replace the bag in the copy as soon as a board begins";
    const std::string old = play->DataFolder() + "/mira.";
    EXPECT_NE(Files::Read(old + "progress.damaged").find("Tower"), std::string::npos);
    EXPECT_EQ(Files::ListFiles(play->DataFolder(), "mira.journey.board*"),
              List<std::string>{"mira.journey.board.damaged"});
    for (const char* kept : {"progress.damaged", "journey.board.damaged"}) Files::Delete(old + kept);

    // The guest of that machine keeps his own progress.
    Tap("AccountButton");
    play->Do(signOut);
    EXPECT_EQ(Player.name, DefaultFileText);
    EXPECT_EQ(Progress.savedLevels[0].Count(), 1);
}

TEST_F(OnlinePlay, ADoubleClickThatReplacesTheCopyDoesNotSignOut) {
    BeginSignedIn("mira");
    Tap("AccountButton");
    for (int copy = 0; copy < 2; ++copy) play->Do(sendCopy);
    for (int click = 0; click < 2; ++click) play->Do("press 480 502\nwait 5\nrelease\nwait 6");
    play->Frames(60);
    EXPECT_EQ(Player.account, "mira");
}

TEST_F(OnlinePlay, TheGameSaysWhatACopyOfTheProgressHas) {
    Begin("home");
    EXPECT_EQ(PlayerAccount::WordsAboutProgress(), "a new game");
    EXPECT_EQ(PlayerAccount::WordsAboutCopy(""), "");
    Progress.levelsReached = {12, 4, 1, 9, 2};
    EXPECT_EQ(PlayerAccount::WordsAboutCopy(ProgressStore::AsFile()),
              "journey board 3, puzzle 11, quest board 9, hard quest board 2");
}

TEST_F(OnlinePlay, APlayerCanChangeHisShownName) {
    service.AddAccount("tom", password, "Tom");
    BeginSignedIn("mira");
    const List<std::string> files = Files::ListFiles(play->DataFolder());
    Tap("AccountButton");
    play->Do("tap 480 191\nkey End\nkey Backspace\nkey Backspace\nkey Backspace\nkey Backspace\ntype "
             "Tom\nkey Return\nwait 60");
    EXPECT_EQ(Player.name, "Mira"); // the name is taken
    play->Do("type bola\nkey Return\nwait 60");
    EXPECT_EQ(Player.name, "Tombola");
    EXPECT_EQ(Files::ListFiles(play->DataFolder()), files)
        << "files are named after the account, not the shown name";
    play->Do("key Escape\nwait 20");
    EXPECT_EQ(TextOf("PlayerLabel"), "TOMBOLA");
}

// Players may take over a shown name from each other, or change it on another machine. Nobody may lose or get
// files by that.
TEST_F(OnlinePlay, EachPlayerKeepsHisFilesWhateverHisShownName) {
    const auto signIn = [](const std::string& account, const std::string& shownName) {
        EXPECT_EQ(PlayerAccount::TakeAccount(account, {shownName}), "");
        EXPECT_EQ(Player.name, shownName);
    };
    const auto play = [](int wins) {
        Progress.levelsReached[Courses::Puzzles] = wins;
        InPlay.hero.coins = wins;
        Progress.recentBoards = {"board-" + ToText(wins)};
        ASSERT_TRUE(KeepBoard(Modes::Puzzle));
        ASSERT_TRUE(ProgressStore::SaveProgress());
    };
    const auto expect = [](int wins) {
        EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], wins);
        EXPECT_EQ(Progress.recentBoards, List<std::string>{"board-" + ToText(wins)});
        ASSERT_TRUE(TakeUpBoard(Modes::Puzzle));
        EXPECT_EQ(InPlay.hero.coins, wins);
    };
    Begin("home");
    play(2);
    signIn("mira", "Mira");
    expect(2);
    play(7);
    EXPECT_EQ(PlayerAccount::SignOut(), "");
    expect(2);
    signIn("eva", "Mira"); // has taken the free name
    play(5);
    signIn("mira", "Mirabel"); // has a new name from another machine
    expect(7);
    signIn("eva", "Eva");
    expect(5);
    signIn("tom", "Mira"); // has taken the free name, and starts a new game
    EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 1);
    EXPECT_TRUE(Progress.recentBoards.empty());
    EXPECT_FALSE(TakeUpBoard(Modes::Puzzle));
    play(9);
    signIn("mira", "Mirabel");
    expect(7);
    signIn("tom", "Mira");
    expect(9);
}

TEST_F(OnlinePlay, SavedDataCanBeUsedWithoutTheService) {
    BeginSignedIn("mira");
    Progress.levelsReached[Courses::Puzzles] = 12;
    EXPECT_EQ(PlayerAccount::SignOut(), "");
    EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 1);
    Preferences::SetText("service", "http://127.0.0.1:9"); // an address that never answers
    EXPECT_FALSE(PlayerAccount::ComeBackAlone("mira", "another one"));
    EXPECT_FALSE(PlayerAccount::ComeBackAlone("tom", password));
    play->Open("MainMenu");
    play->Frames(30);
    Tap("AccountButton");
    SignIn("mira");
    play->Do("key Escape\nwait 60"); // before the panel closes itself
    EXPECT_EQ(TextOf("PlayerLabel"), "MIRA");
    EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 12);
    EXPECT_EQ(Player.account, "mira");
    EXPECT_FALSE(PlayerAccount::IsSignedIn());
}

TEST_F(OnlinePlay, AGuestStaysAGuestIfTheDiskHasNoRoomForHisBoards) {
    service.AddAccount("mira", password, "Mira");
    Begin("mira");
    play->ExpectFailures();
    const std::string board(200'000, 'x');
    Files::Replace(play->DataFolder() + "/puzzle.board", board);
    const auto signIn = [&] { return PlayerAccount::TakeAccount("mira", {"Mira"}); };
    Log::SetQuiet(true);
    {
        FullDisk disk(100'000);
        EXPECT_NE(signIn(), "");
    }
    Log::SetQuiet(false);
    EXPECT_EQ(Player.account, DefaultFileText);
    EXPECT_EQ(Files::ListFiles(play->DataFolder(), "mira*"), List<std::string>());
    EXPECT_EQ(signIn(), "");
    EXPECT_EQ(Player.name, "Mira");
    EXPECT_EQ(Files::Read(play->DataFolder() + "/mira.puzzle.board"), board);
}

// Nothing for the account may be left to be saved later, either.
TEST_F(OnlinePlay, ASignInThatCannotBeSavedChangesNothing) {
    Begin("home");
    const auto signIn = [&](const char* name = "Mira") { return PlayerAccount::TakeAccount("mira", {name}); };
    ASSERT_EQ(signIn(), "");
    Progress.levelsReached[Courses::Puzzles] = 32;
    ASSERT_EQ(PlayerAccount::SignOut(), "");
    const std::string file = play->DataFolder() + "/mira.progress", hers = Files::Read(file);
    play->ExpectFailures();
    Log::SetQuiet(true);
    {
        FullDisk disk(10);
        EXPECT_NE(signIn("Mira B."), "");
    }
    Log::SetQuiet(false);
    Progress.levelsReached[Courses::Puzzles] = 4;
    Files::Replace(file, hers + hers); // replaced by a file from another computer
    EXPECT_TRUE(GuardedFiles::SaveWaiting());
    EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 4);
    EXPECT_EQ(Files::Read(file), hers + hers);
    Files::Replace(file, hers);
    Begin("home");
    EXPECT_EQ(Player.account, DefaultFileText);
    ASSERT_EQ(signIn(), "");
    EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 32);
}

// This happens if the service has lost the account, or if it is another service.
TEST_F(OnlinePlay, ANewAccountGetsNothingFromAnOldOneOfTheSameName) {
    Begin("home");
    const auto signIn = [&](const std::string& name, bool startsOver) {
        EXPECT_EQ(PlayerAccount::TakeAccount(name, {"Mira"}, startsOver), "");
        return Progress.levelsReached[Courses::Puzzles];
    };
    Progress.levelsReached[Courses::Puzzles] = 4;
    ASSERT_TRUE(KeepBoard(Modes::Puzzle));
    EXPECT_EQ(signIn("mira", true), 1);
    EXPECT_FALSE(KeptGames::HasAny({Modes::Puzzle}));
    Progress.levelsReached[Courses::Puzzles] = 9;
    ASSERT_EQ(PlayerAccount::SignOut(), "");
    EXPECT_TRUE(KeptGames::HasAny({Modes::Puzzle}));
    EXPECT_EQ(signIn("mira", true), 9);
}

// A board goes on where the player left it, whether he saved it or closed the window.
TEST_F(OnlinePlay, BoardsOfOtherPlayersAreKept) {
    for (int level = 1; level <= 2; ++level) service.AddBoard("Somebody", CourseLevel(level));
    const auto open = [&](int row) {
        BeginSignedIn("mira");
        Tap("OnlineButton");
        WaitForPage();
        if (row == 2) play->Do("key Down\nwait 5");
        Tap("PlayShared", 90);
        play->Do("key Escape\nwait 20"); // closes the help
        while (Panels::AnyOpen()) play->Do("key Escape\nwait 20");
    };
    open(1);
    InPlay.hero.coins = 33;
    Tap("OptionsButton");
    Tap("SaveAndLeaveButton", 60);
    open(2);
    EXPECT_NE(InPlay.hero.coins, 33) << "another board begins without the coins of this one";
    InPlay.hero.coins = 44; // then the window is closed
    open(1);
    EXPECT_EQ(InPlay.hero.coins, 33);

    // The player can begin again although he has saved, and still return to that save.
    const auto choose = [&](const char* button) {
        Tap("OptionsButton");
        Tap(button);
        Tap("LossYes", 60);
        while (Panels::AnyOpen()) play->Do("key Escape\nwait 20");
        return InPlay.hero.coins;
    };
    InPlay.hero.coins = 55;
    EXPECT_EQ(choose("BeginAgainButton"), 0);
    InPlay.hero.coins = 55;
    EXPECT_EQ(choose("RestartButton"), 33);
    open(2);
    EXPECT_EQ(InPlay.hero.coins, 44);
}

TEST_F(OnlinePlay, PasswordsAreNeitherLoggedNorSaved) {
    std::string log;
    BeginSignedIn("mira");
    const Log::Listener listener(
        [&](const std::string& text, const std::string& details, LogKind) { log += text + details; });
    Tap("AccountButton");
    play->Do(sendCopy);
    play->Do("key Escape\nwait 20");
    Tap("OnlineButton", 60);
    play.reset();
    std::string written = log + service.AskedFor();
    for (const std::string& file : Files::ListFiles(folder + "/mira")) {
        if (file != "preferences") written += Files::Read(folder + "/mira/" + file);
    }
    EXPECT_NE(written.find("/list?mode=1"), std::string::npos);
    for (const std::string& secret :
         {password, Web::Escape(password), service.key, std::string("session=")}) {
        EXPECT_EQ(written.find(secret), std::string::npos) << secret;
    }
}

TEST_F(OnlinePlay, NothingIsSentWithoutSettings) {
    BeginSignedIn("mira");
    const std::string asked = service.AskedFor();
    Preferences::SetText("service-key", "");
    Tap("OnlineButton", 30);
    EXPECT_NE(TextOf("Notice").find("key for the service"), std::string::npos);
    Preferences::SetText("service-key", service.key);
    Preferences::SetText("service", "");
    Tap("ModeButton2", 30);
    EXPECT_EQ(TextOf("Notice"), OnlineService::WhatIsMissing());
    EXPECT_EQ(service.AskedFor(), asked);
    // Passwords are not sent without encryption, also not to addresses that only look like this machine.
    for (const char* address : {"http://example.org", "http://127.0.0.1.example.org",
                                "http://127.0.0.1@example.org", "http://127.0.0.1:80@example.org/"}) {
        Preferences::SetText("service", address);
        EXPECT_EQ(OnlineService::SignIn("mira", password).await_resume().problem,
                  "The connection to this service isn't secure enough for passwords.")
            << address;
    }
}

TEST_F(OnlinePlay, KeptBoardsArePlayedInTheChosenOrder) {
    for (int level = 1; level <= 3; ++level) service.AddBoard("Somebody", CourseLevel(level));
    BeginSignedIn("mira");
    Tap("OnlineButton");
    WaitForPage();
    Tap("ListTab2"); // the list for another kind of boards
    Tap("KeepShared");
    EXPECT_TRUE(Progress.savedLevels[0].empty() && Progress.savedLevels[1].empty());
    Tap("ListTab1");
    List<std::string> codes;
    for (int row = 0; row < 3; ++row) {
        codes.Add(TextOf("Code"));
        Tap("KeepShared");
        Tap("KeepShared"); // it is in the list already
        play->Do("key Down\nwait 5");
    }
    const auto press = [&](const char* row, const char* button) {
        play->Do("tap " + PlaceOf(play->Object(row)->transform.FindChild(button)) + "\nwait 50");
    };
    press("Kept1", "Down");
    press("Kept3", "Delete");
    EXPECT_EQ(Progress.savedLevels[0].Count(), 3) << "one press on Delete removes nothing";
    press("Kept3", "Delete");
    ProgressStore::LoadProgress(); // as when the game starts again
    ASSERT_EQ(Progress.savedLevels[0].Count(), 2);
    EXPECT_EQ(Progress.savedLevels[0][0].id, codes[1]);
    EXPECT_EQ(Progress.savedLevels[0][1].id, codes[0]);

    // Kept boards can be played without the service. A damaged one is left out.
    service.fault = Fault::ErrorPage;
    const SavedLevel damaged = {"damaged", "Damaged", "rubbish", 1, 1, ""};
    List<SavedLevel>& kept = Progress.savedLevels[0];
    kept = {damaged, kept[0], damaged, kept[1]};
    Tap("PlayKept", 100);
    EXPECT_EQ(Visiting.id, codes[1]);
    play->Do("key Escape\nwait 20"); // closes the help
    const auto goOn = [&] {
        Tap("OptionsButton");
        Tap("RateButton");
        Tap("PlayNext", 100);
    };
    goOn();
    EXPECT_EQ(Visiting.id, codes[0]);
    goOn();
    EXPECT_EQ(TextOf("RatingNotice"), "That was the last of your boards.");
}

TEST_F(OnlinePlay, ACampaignIsPublishedFoundPlayedAndRated) {
    BeginSignedIn("mira");
    const std::string separator(1, Separators::CampaignField);
    CampaignWork work;
    const auto open = [&](const std::string& secondBoard) {
        work.text = "The Well" + separator + "2" + separator + "It is deep.]Very deep." + separator +
                    separator + LevelTextBy(DefaultFileText, CourseLevel(1)) + separator + separator +
                    secondBoard;
        work.Save();
        play->Open("CampaignEditor");
        play->Do("wait 20\ntap 678 597\nwait 20"); // the button to publish
    };
    open(LevelTextOf(Game()));
    EXPECT_FALSE(Panels::AnyOpen()) << "nobody can win a board without monsters";
    InPlay.world = 4; // left by another board
    open(CourseLevel(2));
    play->Do("type  Bring a rope.\nwait 2\ntap 665 495\nwait 60");
    EXPECT_FALSE(Panels::AnyOpen()) << "the form is still open";

    play->Open("MainMenu");
    play->Frames(30);
    Tap("OnlineButton", 60);
    EXPECT_FALSE(FindObject("Row1"));
    const auto list = FindComponent<OnlineLevelList>();
    list->SelectKind(3);
    play->Frames(25);
    WaitForPage();
    list->ToggleWorld(4);
    list->SelectMode(BoardQuery::Newest);
    WaitForPage();
    EXPECT_EQ(TextOf("Note"), "It is deep. Bring a rope.");
    EXPECT_EQ(TextOf("Author"), "by Mira");
    Tap("PlayShared", 60);
    EXPECT_EQ(CurrentScene(), "CampaignStory");
    play->Do("key Return\nwait 90");
    EXPECT_EQ(CurrentScene(), "CampaignBoard");
    EXPECT_FALSE(KeptGames::HasAny({Modes::Campaign})) << "the board of another player is not saved as a run";

    const std::string code = Visiting.id;
    Tap("OptionsButton");
    const auto edge = [&](const char* part, float side) {
        const Ref<GameObject> panel = play->Object(part);
        return panel->transform.Position().y + side * panel->GetComponent<StretchedSprite>()->size.y / 2;
    };
    EXPECT_LE(edge("RateButton", 1), edge("SaveAndLeaveButton", -1)) << "two buttons overlap";
    EXPECT_GE(edge("RateButton", -1), 0);

    // Chosen again, the campaign goes on where the player left it.
    InPlay.hero.coins = 21;
    Tap("SaveAndLeaveButton", 60);
    Tap("OnlineButton", 60);
    FindComponent<OnlineLevelList>()->SelectKind(3);
    play->Frames(25);
    WaitForPage();
    Tap("PlayShared", 90);
    ASSERT_EQ(CurrentScene(), "CampaignBoard");
    EXPECT_EQ(InPlay.hero.coins, 21);

    // It is also listed among the campaigns, even after many other boards.
    Progress.recentBoards = List<std::string>(10, "another");
    Tap("OptionsButton");
    Tap("SaveAndLeaveButton", 60);
    play->Open("CampaignBrowser");
    play->Frames(20);
    Tap("SourceTab3");
    Tap("BeginButton", 90);
    ASSERT_EQ(CurrentScene(), "CampaignBoard");
    EXPECT_EQ(InPlay.hero.coins, 21);
    EXPECT_EQ(Visiting.id, code);

    WinAndLeave(*play);
    play->Do("key Return\nwait 90"); // closes the story between the boards
    WinAndLeave(*play);
    ASSERT_EQ(CurrentScene(), "CampaignStory");
    Tap("RateButton");
    EXPECT_EQ(TextOf("Note"), "It is deep. Bring a rope.");
    Rate({"RatingStar5"});
    EXPECT_EQ(service.RowOf(code), code + ",0,0,0,0,1,0,0,0,0,0,0,0,0,0,1\n");
    Tap("PlayNext", 60);
    EXPECT_EQ(TextOf("RatingNotice"), "No other campaign was found.");
    play->Do("key Escape\nwait 30\nkey Return\nwait 60");
    EXPECT_EQ(CurrentScene(), "CampaignBrowser");

    // There it can be played again. The run through one of the game's own campaigns stays.
    InPlay.hero.coins = 55;
    ASSERT_TRUE(KeepBoard(Modes::Campaign));
    Tap("SourceTab3");
    Tap("BeginButton", 90);
    play->Do("key Return\nwait 90");
    ASSERT_EQ(CurrentScene(), "CampaignBoard");
    EXPECT_EQ(Visiting.id, code);
    InPlay.hero.coins = 21;
    Tap("OptionsButton");
    EXPECT_TRUE(FindObject("RateButton"));
    Tap("SaveAndLeaveButton", 60);
    EXPECT_EQ(KeptGames::Find({Modes::Campaign})->game.hero.coins, 55);
}

// After any answer of the service the player sees a message, or rows that fit into their frame.
TEST_F(OnlinePlay, TheScoresOfAllPlayersAreAListOrAMessage) {
    Begin("mira");
    play->Open("RecordList");
    play->Frames(30);
    const auto open = [&] {
        if (Panels::AnyOpen()) Tap("ScoresClose");
        Tap("AllPlayersButton");
        for (int frame = 0; frame < 3000 && TextOf("ScoreNotice").ends_with("..."); ++frame) play->Frames(1);
        return TextOf("ScoreNotice");
    };
    EXPECT_EQ(open(), "Nobody is on this list yet.");
    Preferences::SetText("service", "");
    EXPECT_EQ(open(), OnlineService::WhatIsMissing());
    Preferences::SetText("service", service.address);
    service.fault = Fault::OtherPage;
    EXPECT_EQ(open(), "The service sent a reply that this game doesn't understand.");
    service.fault = Fault::HugeText;
    EXPECT_EQ(open(), "The service's reply was too long.");
    service.fault = Fault::None;

    FindComponent<ScoreServiceClient>()->PostScore("Mira", 200);
    for (int score = 1; score < 30; ++score) service.AddScore("Ben", score);
    play->Frames(30);
    EXPECT_EQ(open(), "");
    const auto area = play->Object("ScoreArea")->GetComponent<KitScrollableArea>();
    const Ref<GameObject> best = area->Content()->transform.Child(0)->FindChild("Name");
    EXPECT_EQ(best->GetComponent<KitTextLabel>()->GetText(), "Mira");
    EXPECT_GT(area->ContentLength(), area->size.y);
    play->Do("key End\nwait 2");
    EXPECT_EQ(area->Value(), 1);
}

// The list leads back to the editor, which keeps its board also while another one is played.
TEST_F(OnlinePlay, TheEditorListsBoardsOfOthersAndKeepsItsOwn) {
    service.AddBoard("Ada", CourseLevel(1));
    BeginSignedIn("mira");
    Tap("BoardEditorButton", 60);
    InPlay.mode = Modes::Puzzle;
    play->Do("key Escape\nwait 20"); // closes the help
    InPlay.level.title = "My own";
    const auto open = [&] {
        Tap("MenuButton");
        Tap("OnlineButton");
        WaitForPage();
    };
    open();
    EXPECT_FALSE(FindObject("KindButton3")) << "campaigns are listed in their own editor";
    play->Do("key Escape\nwait 20");
    EXPECT_EQ(CurrentScene(), "BoardEditor");
    EXPECT_FALSE(Panels::AnyOpen());
    open();
    Tap("PlayShared", 60);
    EXPECT_EQ(CurrentScene(), "PuzzleBoard");
    EXPECT_NE(InPlay.level.title, "My own");
    play->Open("BoardEditor");
    EXPECT_EQ(InPlay.level.title, "My own");
}

TEST_F(OnlinePlay, ThePageChangesOnlyWhenAskedFor) {
    for (int board = 0; board < 20; ++board) service.AddBoard("Somebody", CourseLevel(1 + board % 3));
    BeginSignedIn("mira");
    Tap("OnlineButton");
    WaitForPage();
    const std::string first = TextOf("Code"), asked = service.AskedFor();
    for (const char* button : {"FilterButton", "SizeButton1", "SizeButton1", "FilterDone"}) Tap(button);
    EXPECT_EQ(service.AskedFor(), asked);
    // While a page is arriving, only the choice of the next one is accepted.
    const auto list = FindComponent<OnlineLevelList>();
    list->TurnPages(1);
    list->TurnPages(1);
    list->SelectKind(2);
    WaitForPage();
    EXPECT_EQ(TextOf("PageLabel"), "Page 2");
    EXPECT_NE(TextOf("Code"), first);
    list->TurnPages(-1);
    WaitForPage();
    EXPECT_EQ(TextOf("PageLabel"), "Page 2") << "from the page that was chosen last";

    // A cancelled search counts for nothing.
    list->SelectMode(BoardQuery::Search);
    play->Do("type nothing like this\nkey Escape\nwait 20");
    list->TurnPages(-1);
    WaitForPage();
    EXPECT_EQ(TextOf("Code"), first);

    // Another order or kind begins on the first page.
    list->TurnPages(1);
    WaitForPage();
    list->SelectMode(BoardQuery::Best);
    WaitForPage();
    EXPECT_EQ(TextOf("PageLabel"), "Page 1");
    EXPECT_TRUE(FindObject("Row1"));
    list->TurnPages(1);
    WaitForPage();
    Tap("ListTab1");
    list->SelectKind(2);
    WaitForPage();
    EXPECT_NE(service.AskedFor().find("/list?mode=1&ids=&player=&title=&words=&from=0&sizes=%2A&kinds=1&"),
              std::string::npos);
    EXPECT_EQ(list->saved.Tab(), 1);
}

// Uses the arrow keys and Return alone.
TEST_F(OnlinePlay, KeysReachTheWholeListAndItsFilters) {
    service.AddBoard("Somebody", CourseLevel(1));
    BeginSignedIn("tom");
    Tap("OnlineButton", 60);
    EXPECT_EQ(OutOfReach(*play), List<std::string>());
    ASSERT_TRUE(Reach(*play, "FilterButton"));
    play->Do("key Return\nwait 30");
    EXPECT_EQ(OutOfReach(*play), List<std::string>());
}

} // namespace
