#include "screens/online/player_account.h"

#include "data/levels/text_rules.h"
#include "data/state/account_state.h"
#include "data/state/player_progress.h"
#include "data/tables/new_game.h"
#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/base/preferences.h"
#include "engine/base/text.h"
#include "engine/program/app.h"
#include "save/guarded_files.h"
#include "save/kept_games.h"
#include "save/kit/base64.h"
#include "save/kit/save_kit_cipher.h"
#include "save/kit/save_kit_errors.h"
#include "save/player_files.h"
#include "save/progress_store.h"

#include <algorithm>

namespace {

constexpr std::size_t shortestName = 3, longestName = 30, shortestPassword = 4;
constexpr const char* noRoom = "The disk is too full to save your files under this name. Nothing has "
                               "changed: free some space and try again.";

constexpr const char* unreadable =
    "The progress on this computer can't be read right now. Nothing has changed: "
    "try again in a moment.";

std::string possibleName; // the service may have it as the shown name: its answer is still missing
[[maybe_unused]] const bool forgetsAtStart = App::AtStart([] { possibleName.clear(); });

// As at the start of the program: values that the file lacks are those of a new game.
void LoadPlayer() {
    BeginNewGame();
    Progress.recentBoards.clear();
    ProgressStore::LoadProgress();
}

// Continues with the progress that another account has on this machine. If there is none, it gets a copy of
// the present one and its boards (`inherits`), or begins a new game. Returns an error for the player, and
// then nothing has changed. Empty: done.
std::string SwitchTo(const std::string& account, bool inherits) {
    if (!ProgressStore::SaveProgress() || !GuardedFiles::SaveWaiting()) return noRoom;
    const bool isNew = !PlayerFiles::HasProgress(account);
    const AccountState last = Player;
    Player.account = account;
    std::string problem = noRoom;
    try {
        if (isNew) PlayerFiles::PutBoardsAside(account);
        if (isNew && inherits)
            PlayerFiles::CopyBoards(last.account, account);
        else
            LoadPlayer();
        if (ProgressStore::SaveProgress()) return "";
    } catch (const FileError& error) {
        Log::Warning(error.what());
        if (!dynamic_cast<const DiskFull*>(&error)) problem = unreadable;
    }
    ProgressStore::StopSaving();
    if (isNew) GuardedFiles::Try("copies were not deleted", [&] { PlayerFiles::Delete(account); });
    Player = last;
    GuardedFiles::Try("the last progress was not loaded again", LoadPlayer);
    ProgressStore::SaveProgress();
    return problem;
}

std::string ProofOf(const std::string& account) {
    return "account-proof-" + account; // among the preferences
}

int CountFinds(const Discoveries& player) {
    int count = 0;
    for (const Discoveries::Finds& finds : {player.foundNormal, player.foundHard}) {
        for (const List<bool>& worlds : finds) count += static_cast<int>(std::ranges::count(worlds, true));
    }
    return count;
}

std::string InWords(const Discoveries& player) {
    const auto won = [&](int course) { return player.levelsReached[course] - 1; };
    const auto longest = [&](int course) { // every player begins with 1
        return player.levelsReached[course] > 1 ? player.levelsReached[course] : 0;
    };
    const std::pair<const char*, int> kinds[] = {{"journey board", won(Courses::Journey)},
                                                 {"hard journey board", won(Courses::HardJourney)},
                                                 {"puzzle", won(Courses::Puzzles)},
                                                 {"quest board", longest(Courses::Quest)},
                                                 {"hard quest board", longest(Courses::HardQuest)},
                                                 {"campaign", player.lastOpenCampaign},
                                                 {"found items:", CountFinds(player)}};
    std::string text;
    for (const auto& [words, count] : kinds) {
        if (count > 0) text += (text.empty() ? "" : ", ") + std::string(words) + " " + ToText(count);
    }
    return text.empty() ? "a new game" : text;
}

} // namespace

bool PlayerAccount::Exists() {
    return Player.account != DefaultFileText;
}

bool PlayerAccount::IsSignedIn() {
    return Exists() && OnlineService::RecognisesPlayer();
}

std::string PlayerAccount::WhatGuestsNeed() {
    const std::string missing = OnlineService::WhatIsMissing();
    return missing.empty() ? "You need an account for that. Sign in or create one in the main menu."
                           : missing;
}

// ---- what players type ----

std::string PlayerAccount::ProblemWithName(const std::string& name) {
    const bool sound = std::all_of(name.begin(), name.end(), [](char c) {
        return (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || c == '-' || c == '_';
    });
    const bool fits = name.size() >= shortestName && name.size() <= longestName;
    if (name == "guest")
        return "Every guest has that name."; // on some disks "guest" and "Guest" are one file
    return sound && fits ? "" : "An account name has 3 to 30 letters or digits.";
}

std::string PlayerAccount::ProblemWithPassword(const std::string& password, const std::string& repeated) {
    if (password != repeated) return "The two passwords are different.";
    return password.size() < shortestPassword ? "A password needs at least 4 characters." : "";
}

std::string PlayerAccount::ProblemWithShownName(const std::string& shownName) {
    if (TextRules::IsBlank(shownName)) return "Choose a name for others";
    if (TextRules::NameFailsPattern(shownName) || shownName.find('/') != std::string::npos)
        return "A name can't contain / | ~ ^ ` { } \\";
    return shownName == DefaultFileText ? "Every guest has that name. Choose another one." : "";
}

// ---- answers of the service ----

std::string PlayerAccount::TakeAccount(const std::string& name, const OnlineService::Account& account,
                                       bool startsOver) {
    const bool inherits = !Exists() && !startsOver; // only from a guest
    const bool hasCopies = inherits && !PlayerFiles::HasProgress(name);
    if (const std::string problem = Player.account == name ? "" : SwitchTo(name, inherits); !problem.empty())
        return problem;
    Player.name = account.shownName;
    possibleName.clear();
    Player.restricted = account.restricted.value_or(Player.restricted);
    if (hasCopies && Player.restricted) { // the guest keeps those that a restricted account may not have
        for (const WhichGame& game : KeptGames::Forbidden()) KeptGames::UpdateFiles(GameEvent::Ends, game);
    }
    Player.changed = true;
    ProgressStore::SaveProgress();
    return "";
}

Coroutine PlayerAccount::Rename(std::string shownName, std::shared_ptr<Answer<Done>> answer) {
    if (shownName.empty()) co_return;
    const std::string account = Player.account;
    possibleName = shownName;
    auto renamed = co_await OnlineService::Rename(shownName);
    *answer = renamed;
    if (renamed.trouble == Trouble::Unclear) {
        auto second = co_await OnlineService::Rename(shownName);
        *answer = second;
    }
    if (Player.account != account || answer->trouble == Trouble::Unclear) co_return;
    possibleName.clear();
    if (!answer->value) co_return;
    Player.name = shownName;
    Player.changed = true;
    ProgressStore::SaveProgress();
}

Coroutine PlayerAccount::SettleName() {
    return Rename(possibleName, std::make_shared<Answer<Done>>());
}

std::string PlayerAccount::TakeCopy(const std::string& progressFile) try {
    const AccountState player = Player; // the copy may still have an older name of the player
    ProgressStore::TakeOverCopy(progressFile);
    Player = player;
    KeptGames::PutAside({Modes::Journey}); // its hero's bag would replace the one that has come with the copy
    ProgressStore::SaveProgress();
    return "";
} catch (const Failure& failure) {
    Log::Information(std::string("the copy of the progress was not taken over: ") + failure.what());
    return dynamic_cast<const FileError*>(&failure)
               ? "Your progress can't be kept in another file, so it stays as it is."
               : "The copy is damaged. Your progress stays as it is.";
}

std::string PlayerAccount::WordsAboutProgress() {
    return InWords(Progress);
}

std::string PlayerAccount::WordsAboutCopy(const std::string& progressFile) {
    const auto there = ProgressStore::DiscoveriesIn(progressFile);
    return there ? InWords(*there) : "";
}

void PlayerAccount::RememberFor(const std::string& name, const std::string& password) {
    Preferences::SetText(ProofOf(name), Base64::Encode(SaveKitCipher::Encipher(password, name)));
    Preferences::Save(); // needed to open the player's own files after a power cut
}

bool PlayerAccount::ComeBackAlone(const std::string& name, const std::string& password) try {
    const std::string proof = Preferences::GetText(ProofOf(name));
    if (proof.empty() || SaveKitCipher::Decipher(password, Base64::Decode(proof)) != name) return false;
    if (!PlayerFiles::HasProgress(name) || (Player.account != name && !SwitchTo(name, false).empty()))
        return false;
    Player.changed = true;
    return true;
} catch (const Failure& failure) {
    Log::Information(std::string("nobody comes back: ") + failure.what());
    return false;
}

std::string PlayerAccount::SignOut() {
    if (const std::string problem = SwitchTo(DefaultFileText, true); !problem.empty()) return problem;
    OnlineService::SignOut();
    possibleName.clear();
    Player.name = DefaultFileText;
    Player.restricted = false;
    Player.changed = true;
    ProgressStore::SaveProgress();
    return "";
}
