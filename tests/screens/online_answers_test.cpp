// If answers of the service are missing or senseless, the player is still never told anything that isn't so.
#include "data/state/player_progress.h"
#include "editor/editor_play.h"
#include "online_play.h"
#include "save/progress_store.h"
#include "screens/online/player_account.h"
#include "ui/panels.h"

namespace {

using Fault = BoardService::Fault;

constexpr Fault senseless[] = {Fault::HangUp, Fault::HalfAReply, Fault::ErrorPage,
                               Fault::Busy,   Fault::OtherPage,  Fault::LongSentence};

class OnlineAnswers : public OnlinePlay {
protected:
    // Fills in the form for a new account, and leaves the player in its last field.
    void TypeNewAccount(const std::string& name) {
        Tap("AccountButton");
        play->Do("tap 480 446\nwait 20\ntype " + name + "\nkey Tab\ntype " + password + "\nkey Tab\ntype " +
                 password + "\nkey Tab\ntype " + Called(name) + "\nwait 2");
    }
    void LeavePanels() {
        while (Panels::AnyOpen()) play->Do("key Escape\nwait 20");
    }
    // Opens the editor with a board that can be won.
    void Build() {
        Progress.firstVisits = List<bool>(4);
        Tap("BoardEditorButton", 60);
        LeavePanels();
        play->Do("key 3\nwait 5\ntap " + PlaceOnScreen({3, 2}) + "\nwait 20");
    }
    void OpenForm(const std::string& title) {
        Tap("MenuButton");
        Tap("PublishButton");
        play->Do("type " + title + "\nkey Tab\ntype It bites.\nwait 2");
    }
    void Publish() { play->Do("tap 665 495\nwait 90"); }
};

TEST_F(OnlineAnswers, AGoodCopyOfTheProgressIsNeverTakenForADamagedOne) {
    BeginSignedIn("mira");
    Progress.levelsReached[Courses::Puzzles] = 30;
    ProgressStore::SaveProgress();
    Tap("AccountButton");
    play->Do(sendCopy);

    Begin("other");
    for (const Fault fault : senseless) {
        Tap("AccountButton");
        SignIn("mira");
        play->Frames(60);
        Tap("AccountButton");
        service.fault = fault;
        play->Do(bringCopy);
        play->Do(sendCopy);
        service.fault = Fault::None;
        play->Do(replace); // if the game asks whether to replace it; otherwise this signs out
        ASSERT_EQ(Player.account, DefaultFileText) << static_cast<int>(fault);
    }
    Tap("AccountButton");
    SignIn("mira");
    play->Frames(60);
    Tap("AccountButton");
    play->Do(bringCopy);
    play->Do(replace);
    EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 30);
    Files::Delete(play->DataFolder() + "/mira.progress.damaged");
}

// If the answer is lost, the player presses the same button again.
TEST_F(OnlineAnswers, AnAccountIsThereOnceWhicheverAnswerIsLost) {
    int number = 0;
    for (const Fault fault : senseless) {
        for (int others = 0; others < 2; ++others) {
            const std::string name = "player" + ToText(++number);
            SCOPED_TRACE(name);
            Begin(name);
            Progress.levelsReached[Courses::Puzzles] = 9;
            ProgressStore::SaveProgress();
            TypeNewAccount(name);
            play->Do("tap 570 413\nwait 5"); // starts over
            service.FailOnce(fault, others);
            for (int press = 0; press < 2 && !PlayerAccount::IsSignedIn(); ++press)
                play->Do("tap 480 535\nwait 90");
            EXPECT_EQ(Player.name, Called(name));
            EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 1);
        }
    }

    // Somebody else has the same name and password.
    service.AddAccount("mira", password, "Old Mira");
    Begin("mira");
    TypeNewAccount("mira");
    play->Do("key Return\nwait 90");
    EXPECT_EQ(Player.account, DefaultFileText);
}

TEST_F(OnlineAnswers, ABoardIsPublishedOnceWhicheverAnswerIsLost) {
    BeginSignedIn("mira");
    Build();
    int number = 0;
    for (const Fault fault : senseless) {
        for (int others = 0; others < 4; ++others) {
            const std::string title = "Rat " + ToText(++number);
            SCOPED_TRACE(title);
            OpenForm(title);
            service.FailOnce(fault, others);
            for (int press = 0; press < 3 && Panels::AnyOpen(); ++press) Publish();
            EXPECT_FALSE(Panels::AnyOpen());
            EXPECT_EQ(service.CountBoards(title), 1);
        }
    }

    // Nor is it published again by a player who left the form before the answer came.
    OpenForm("Bat");
    service.FailOnce(Fault::Silence, 2);
    play->Do("tap 665 495\nwait 4\nkey Escape\nwait 20");
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_EQ(service.CountBoards("Bat"), 1);
    OpenForm("Bat");
    Publish();
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_EQ(service.CountBoards("Bat"), 1);
}

TEST_F(OnlineAnswers, TheGameKnowsTheNameThatTheServiceHas) {
    BeginSignedIn("mira");
    const auto rename = [&](const std::string& ending) {
        Tap("AccountButton");
        play->Do("tap 480 191\nkey End\ntype " + ending + "\nkey Return\nwait 90");
        LeavePanels();
    };
    service.FailOnce(Fault::HangUp);
    rename("bel");
    EXPECT_EQ(TextOf("PlayerLabel"), "MIRABEL");

    service.fault = Fault::HangUp; // it changes the name, but nobody hears of it
    rename("la");
    service.fault = Fault::None;
    EXPECT_EQ(Player.name, "Mirabel");
    Build();
    OpenForm("Rat");
    Publish();
    EXPECT_EQ(service.CountBoards("Rat"), 1);
    EXPECT_EQ(Player.name, "Mirabella");
}

// The form asks for the password, and then does what it was asked for.
TEST_F(OnlineAnswers, ASignInThatHasRunOutIsRenewed) {
    const std::string typePassword = "type " + password + "\nkey Return\nwait 120\n";
    BeginSignedIn("mira");
    Progress.levelsReached[Courses::Puzzles] = 12;
    Tap("AccountButton");
    service.FailOnce(Fault::SignedOut);
    play->Do(std::string(sendCopy) + typePassword);
    Progress.levelsReached[Courses::Puzzles] = 5;
    service.FailOnce(Fault::SignedOut);
    play->Do(bringCopy + typePassword + replace);
    EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], 12);
    Files::Delete(play->DataFolder() + "/mira.progress.damaged");

    Tap("AccountButton");
    service.FailOnce(Fault::SignedOut);
    play->Do("tap 480 191\nkey End\ntype bel\nkey Return\nwait 90\n" + typePassword);
    EXPECT_EQ(Player.name, "Mirabel");
    LeavePanels();

    Build();
    OpenForm("Rat");
    service.FailOnce(Fault::SignedOut);
    Publish();
    EXPECT_TRUE(Panels::AnyOpen());
    play->Do("type " + password + "\nwait 2");
    Publish();
    EXPECT_EQ(service.CountBoards("Rat"), 1);
}

// Only the service's own refusal keeps a player from his progress on this computer.
TEST_F(OnlineAnswers, ABrokenServiceKeepsNobodyOut) {
    BeginSignedIn("mira");
    Progress.levelsReached[Courses::Puzzles] = 12;
    for (const Fault fault : senseless) {
        SCOPED_TRACE(static_cast<int>(fault));
        ASSERT_EQ(PlayerAccount::SignOut(), "");
        play->Open("MainMenu");
        play->Frames(30);
        service.fault = fault;
        Tap("AccountButton");
        SignIn("mira");
        play->Do("key Escape\nwait 60");
        const bool refused = fault == Fault::LongSentence;
        EXPECT_EQ(Player.account, refused ? DefaultFileText : "mira");
        EXPECT_EQ(Progress.levelsReached[Courses::Puzzles], refused ? 1 : 12);
    }
}

} // namespace
