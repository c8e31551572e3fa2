#include "screens/online/account_panel.h"

#include "audio/audio_kit.h"
#include "data/levels/text_rules.h"
#include "data/state/account_state.h"
#include "engine/controls/gui.h"
#include "engine/drawing/texture.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "save/progress_store.h"
#include "screens/menu/main_menu_screen.h"
#include "screens/online/online_service.h"
#include "screens/online/player_account.h"
#include "ui/panels.h"
#include "ui/save_notice.h"

#include <utility>

COMPONENT(AccountPanel);

namespace {

constexpr int longestName = 30, longestPassword = 30, longestShownName = 15;
constexpr float left = 24, width = 332, buttonWidth = 158, buttonRight = left + width - buttonWidth;

std::string LowerCase(std::string text) {
    for (char& letter : text) {
        if (letter >= 'A' && letter <= 'Z') letter = static_cast<char>(letter - 'A' + 'a');
    }
    return text;
}

// A text field with its name above. True: the player has pressed Return in it.
bool Field(float top, const char* words, std::string& text, int longest, bool secret = false) {
    Gui::Label({left, top, width, 24}, words);
    const Rect place = {left, top + 24, width, 32};
    if (secret)
        Gui::PasswordField(place, text, longest);
    else
        Gui::TextField(place, text, longest);
    return Gui::EnterPressedInField();
}

} // namespace

void AccountPanel::OnEnable() {
    waits = false;
    name = PlayerAccount::Exists() ? Player.account : "";
    Turn(PlayerAccount::IsSignedIn() ? Page::Account : Page::SignIn);
}

void AccountPanel::OnDisable() {
    password.clear();
    repeated.clear();
    if (std::exchange(menuIsOld, false)) LoadScene("MainMenu");
}

void AccountPanel::Turn(Page newPage) {
    page = newPage;
    copy = Copy::None;
    afterSignIn = nullptr;
    refused = startsOver = false;
    password.clear();
    repeated.clear();
    shownName = page == Page::Account ? Player.name : "";
    message = "";
    if (page == Page::Account) {
        message = "Send keeps a copy of your progress for another computer. There, choose Restore. Boards "
                  "you made stay here: publish them.";
        return;
    }
    asksPassword = page == Page::SignIn && !name.empty();
    if (!asksPassword) Gui::FocusNext();
    const std::string missing = OnlineService::WhatIsMissing();
    refused = !missing.empty();
    if (refused)
        message = missing;
    else if (page == Page::SignIn)
        message = PlayerAccount::Exists()
                      ? "You enter your password once each time you start the game."
                      : "With an account you can play other people's boards and share yours.";
}

// ---- the pages ----

void AccountPanel::OnGui() {
    struct Frame {
        const char* title;
        float message, height;
    };
    constexpr Frame frames[] = {{"Sign in", 198, 394},
                                {"New account", 336, 476},
                                {"Your account", 284, 440},
                                {"Replace it?", 52, 440}};
    const Frame& frame = frames[static_cast<int>(page)];
    Gui::Window panel({290, 100, 380, frame.height}, frame.title);
    DrawMessage(frame.message);
    {
        Gui::Disabled whileWaiting(waits);
        switch (page) {
        case Page::SignIn: DrawSignIn(); break;
        case Page::Register: DrawRegister(); break;
        case Page::Account: DrawAccount(); break;
        case Page::Question: DrawQuestion(); break;
        }
    }
    if (Gui::CloseButton()) Panels::Dismiss();
}

void AccountPanel::DrawMessage(float top) {
    if (waits) Gui::Picture({left, top, 32, 32}, Resources::Load<Texture2D>("icons/wait"));
    const float height = page == Page::Question ? 260 : 72;
    Gui::Label({left + (waits ? 40 : 0), top, width - (waits ? 40 : 0), height}, message,
               {.color = refused ? Gui::Wrong : Gui::Right, .size = 18, .wrap = true});
}

void AccountPanel::DrawSignIn() {
    bool entered = Field(56, "Account name", name, longestName);
    if (std::exchange(asksPassword, false)) Gui::FocusNext();
    entered = Field(124, "Password", password, longestPassword, true) || entered;
    if (Gui::Button({left, 280, width, 42}, "Sign in") || entered) TrySignIn();
    if (PlayerAccount::Exists()) {
        if (Gui::Button({left, 330, width, 42}, "Sign out and play as a guest")) SignOut();
    } else if (Gui::Button({left, 330, width, 42}, "I don't have an account yet")) {
        AudioKit::Play("click");
        Turn(Page::Register);
    }
}

void AccountPanel::DrawRegister() {
    bool entered = Field(52, "Account name, for signing in", name, longestName);
    entered = Field(112, "Password", password, longestPassword, true) || entered;
    entered = Field(172, "Password again", repeated, longestPassword, true) || entered;
    entered = Field(232, "Name that others see", shownName, longestShownName) || entered;
    if (Gui::Tab({left, 294, buttonWidth, 38}, "Keep progress", !startsOver)) startsOver = false;
    if (Gui::Tab({buttonRight, 294, buttonWidth, 38}, "Start over", startsOver)) startsOver = true;
    if (Gui::Button({left, 414, width, 42}, "Create") || entered) TryRegister();
}

void AccountPanel::DrawAccount() {
    const bool entered = Field(52, "Name that others see", shownName, longestShownName);
    if (Gui::Button({left, 114, width, 42}, "Change my name") || entered) TryRename();

    struct Choice {
        Copy copy;
        const char *words, *meaning;
    };
    constexpr Choice choices[] = {
        {Copy::Send, "Send", "The service gets a copy. It replaces any older one."},
        {Copy::Bring, "Restore", "The copy replaces your progress on this computer."},
        {Copy::StartOver, "Start over", "You start at the first board again."},
    };
    Gui::Label({left, 162, width, 24}, "Your progress");
    for (int i = 0; i < 3; ++i) {
        const Choice& choice = choices[i];
        if (Gui::Tab({left + 112.0f * static_cast<float>(i), 188, 108, 38}, choice.words,
                     copy == choice.copy)) {
            AudioKit::Play("select");
            copy = choice.copy;
            Say(choice.meaning);
        }
    }
    {
        Gui::Disabled unlessChosen(copy == Copy::None);
        const bool confirmed = Gui::EnterPressed() && !entered && !waits && copy != Copy::None;
        if (Gui::Button({left, 232, width, 42}, "Confirm") || confirmed) TryCopy();
    }
    if (Gui::Button({left, 380, width, 42}, "Sign out")) SignOut();
}

void AccountPanel::DrawQuestion() {
    if (Gui::Button({left, 330, width, 42}, "Change nothing")) {
        AudioKit::Play("click");
        return Turn(Page::Account);
    }
    const bool sends = copy == Copy::Send;
    if (Gui::Button({left, 380, width, 42}, sends ? "Replace the copy" : "Replace what is here"))
        return sends ? ReplaceCopy() : ReplaceProgress();
}

// ---- what the player asks for ----

void AccountPanel::TrySignIn() {
    name = LowerCase(TextRules::Trimmed(name));
    const std::string problem = PlayerAccount::ProblemWithName(name);
    if (!problem.empty()) return Refuse(problem);
    Wait();
    StartCoroutine(SignIn(name, password));
}

void AccountPanel::TryRegister() {
    name = LowerCase(TextRules::Trimmed(name));
    shownName = TextRules::Trimmed(shownName);
    for (const std::string& problem :
         {PlayerAccount::ProblemWithName(name), PlayerAccount::ProblemWithPassword(password, repeated),
          PlayerAccount::ProblemWithShownName(shownName)}) {
        if (!problem.empty()) return Refuse(problem);
    }
    Wait();
    StartCoroutine(Register(name, password, shownName));
}

void AccountPanel::TryRename() {
    shownName = TextRules::Trimmed(shownName);
    const std::string problem = PlayerAccount::ProblemWithShownName(shownName);
    if (!problem.empty()) return Refuse(problem);
    Wait();
    StartCoroutine(Rename(shownName));
}

void AccountPanel::TryCopy() {
    if (copy == Copy::StartOver) {
        FindComponent<MainMenuScreen>()->AskForReset();
        return;
    }
    Wait();
    StartCoroutine(CompareCopy());
}

void AccountPanel::ReplaceCopy() {
    Turn(Page::Account);
    Wait();
    StartCoroutine(SendProgress());
}

void AccountPanel::ReplaceProgress() {
    Turn(Page::Account);
    const std::string problem = PlayerAccount::TakeCopy(copyThere);
    if (!problem.empty()) return Refuse(problem);
    AudioKit::Play("success");
    Say("Your progress is back.");
    SaveNotice::Announce("Your progress is replaced by the copy", "What was here is kept in another file:");
    LeaveAfter(1);
}

void AccountPanel::SignOut() {
    const std::string problem = PlayerAccount::SignOut();
    if (!problem.empty()) return Refuse(problem);
    AudioKit::Play("click");
    LeaveAfter(0);
}

// ---- answers of the service ----

Coroutine AccountPanel::SignIn(std::string asName, std::string withPassword) {
    auto account = co_await OnlineService::SignIn(asName, withPassword);
    if (account.value) {
        Enter(asName, withPassword, *account.value);
    } else if (account.trouble == Trouble::Unclear && !afterSignIn &&
               PlayerAccount::ComeBackAlone(asName, withPassword)) {
        Say("The service can't be used right now. You continue with your progress on this computer.");
        LeaveAfter(2);
    } else {
        Refuse(account.problem);
        asksPassword = true;
    }
}

void AccountPanel::Enter(const std::string& asName, const std::string& withPassword,
                         const OnlineService::Account& account) {
    const bool isSame = Player.account == asName;
    const std::string problem = PlayerAccount::TakeAccount(asName, account, startsOver);
    if (!problem.empty()) return Refuse(problem);
    PlayerAccount::RememberFor(asName, withPassword);
    AudioKit::Play("success");
    const auto next = std::exchange(afterSignIn, nullptr);
    if (!next || !isSame) return LeaveAfter(0);
    Turn(Page::Account);
    Wait();
    hasRenewed = true;
    next();
}

// The account may exist whatever the service answers: made now, or by an earlier try whose answer was lost.
// So the player has it if he can sign in. After a refusal it may also belong to somebody else with the same
// password, and then its shown name is another one.
Coroutine AccountPanel::Register(std::string asName, std::string withPassword, std::string shown) {
    auto created = co_await OnlineService::Register(asName, withPassword, shown);
    auto account = co_await OnlineService::SignIn(asName, withPassword);
    const bool wasRefused = created.trouble == Trouble::Refused;
    if (account.value && (!wasRefused || account.value->shownName == shown))
        Enter(asName, withPassword, *account.value);
    else
        Refuse(created.value ? account.problem : created.problem);
}

Coroutine AccountPanel::Rename(std::string newName) {
    const auto answer = std::make_shared<Answer<Done>>();
    co_await FindComponent<MainMenuScreen>()->StartCoroutine(PlayerAccount::Rename(newName, answer));
    if (!answer->value) {
        if (answer->trouble == Trouble::Unclear) answer->problem += " The game will ask again later.";
        Refuse(*answer, [=, this] { StartCoroutine(Rename(newName)); });
        co_return;
    }
    AudioKit::Play("success");
    Say("Others now see you as " + newName + ".");
}

// Asks before anything is replaced. The first copy replaces nothing.
Coroutine AccountPanel::CompareCopy() {
    const Copy chosen = copy;
    auto answer = co_await OnlineService::BringProgress();
    if (!answer.value) {
        Refuse(answer, [=, this] {
            copy = chosen;
            StartCoroutine(CompareCopy());
        });
        co_return;
    }
    const bool sends = chosen == Copy::Send;
    copyThere = *answer.value;
    const std::string there = PlayerAccount::WordsAboutCopy(copyThere);
    if (sends && copyThere.empty()) {
        StartCoroutine(SendProgress());
    } else if (!sends && there.empty()) {
        Refuse(copyThere.empty() ? "The service has no copy of your progress yet."
                                 : "The copy is damaged. Your progress stays as it is.");
    } else {
        page = Page::Question;
        Say("This computer has: " + PlayerAccount::WordsAboutProgress() +
            ".\n\nThe copy has: " + (there.empty() ? "nothing that can be read" : there) + ".\n\n" +
            (sends ? "Your progress here replaces the whole copy, also lists, records, names and bags."
                   : "The copy replaces your whole progress here, also lists, records, names, bags and a "
                     "journey board in play. What is here now is kept in other files."));
    }
}

// Reads the copy back to see if it has arrived: an answer may be lost, or come from elsewhere.
Coroutine AccountPanel::SendProgress() {
    const std::string progress = ProgressStore::AsFile();
    const auto again = [this] { StartCoroutine(SendProgress()); };
    auto sent = co_await OnlineService::SendProgress(progress);
    if (sent.trouble == Trouble::SignedOut) {
        Refuse(sent, again);
        co_return;
    }
    auto there = co_await OnlineService::BringProgress();
    if (there.value != progress) {
        if (!sent.value)
            Refuse(sent, again);
        else if (!there.value)
            Refuse(there, again);
        else
            Refuse("The service has not kept your progress. Try again later.");
        co_return;
    }
    AudioKit::Play("success");
    Say("The service has a copy of your progress.");
}

template<class Value> void AccountPanel::Refuse(const Answer<Value>& answer, std::function<void()> again) {
    if (answer.trouble != Trouble::SignedOut) return Refuse(answer.problem);
    if (hasRenewed) return Refuse("The service refuses this, although it has accepted your password.");
    Turn(Page::SignIn);
    afterSignIn = std::move(again);
    Refuse(answer.problem);
}

void AccountPanel::Wait() {
    AudioKit::Play("click");
    waits = true;
    refused = hasRenewed = false;
    message = "Asking the service ...";
}

void AccountPanel::Refuse(const std::string& why) {
    AudioKit::Play("refuse");
    waits = false;
    refused = true;
    message = why;
}

void AccountPanel::Say(const std::string& what) {
    waits = refused = false;
    message = what;
}

void AccountPanel::LeaveAfter(float seconds) {
    waits = menuIsOld = true;
    After(seconds, Panels::Close);
}
