#include "screens/online/player_account.h"

#include "data/levels/text_rules.h"
#include "data/state/game_state.h"
#include "data/tables/new_game.h"
#include "data/tables/rule_set.h"
#include "engine/base/log.h"
#include "engine/program/app.h"
#include "save/guarded_files.h"
#include "save/kit/base64.h"
#include "save/kit/save_kit_errors.h"
#include "save/player_files.h"
#include "save/progress_store.h"
#include "screens/online/online_service.h"

#include <algorithm>

namespace {

constexpr std::size_t shortestName = 3, longestName = 30, shortestPassword = 4;

bool signedIn = false;
const bool forgetsAtStart = App::AtStart([] { signedIn = false; });

// As at the start of the program: what a file lacks is as in a new game.
void LoadPlayer() {
    BeginNewGame();
    ProgressStore::LoadProgress();
    MendProgress();
}

// What he had here comes back. A new one takes over what there is.
void SwitchTo(const std::string& player) {
    const std::string last = std::exchange(Player.name, player);
    const bool known = PlayerFiles::HasProgress(player);
    if (!known) GuardedFiles::Try("boards were not copied", [&] { PlayerFiles::CopyBoards(last, player); });
    ProgressStore::SaveProgressFileName();
    if (known) LoadPlayer();
}

// The same player; his files go by his new name.
void Rename(const std::string& player) {
    const std::string last = std::exchange(Player.name, player);
    if (last == player || !ProgressStore::SaveProgress()) return;
    GuardedFiles::Try("files keep their old name", [&] {
        PlayerFiles::MoveBoards(last, player);
        PlayerFiles::DeleteProgress(last);
    });
}

} // namespace

bool PlayerAccount::Exists() {
    return Player.account != DefaultFileText;
}

bool PlayerAccount::IsSignedIn() {
    return Exists() && signedIn;
}

// ---- what players type ----

std::string PlayerAccount::ProblemWithName(const std::string& name) {
    const bool sound = std::all_of(name.begin(), name.end(), [](char c) {
        return (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || c == '-' || c == '_';
    });
    const bool fits = name.size() >= shortestName && name.size() <= longestName;
    return sound && fits ? "" : "An account name has 3 to 30 letters, digits, - or _.";
}

std::string PlayerAccount::ProblemWithPassword(const std::string& password, const std::string& repeated) {
    if (password != repeated) return "The two passwords differ.";
    return password.size() < shortestPassword ? "A password has 4 letters or more." : "";
}

std::string PlayerAccount::ProblemWithShownName(const std::string& shownName) {
    if (TextRules::IsBlank(shownName)) return "What shall others call you?";
    if (TextRules::NameFailsPattern(shownName) || shownName.find('/') != std::string::npos)
        return "A name cannot hold any of / | ~ ^ ` { } \\";
    return shownName == DefaultFileText ? "Every guest is called so. Choose another name." : "";
}

// ---- replies ----

bool PlayerAccount::TakeSignIn(const std::string& name, const WebReply& reply) {
    const auto account = OnlineService::ReadAccount(reply.text);
    if (!account) return false;
    if (Player.account == name)
        Rename(account->shownName); // he plays already, and may have got it on another machine
    else
        SwitchTo(account->shownName);
    Player.account = name;
    Player.restricted = account->restricted;
    Player.signInAccepted = signedIn = true;
    ProgressStore::SaveProgress();
    return true;
}

bool PlayerAccount::TakeRename(const std::string& shownName, const WebReply& reply) {
    if (!reply.error.empty() || !reply.text.empty()) return false;
    Rename(shownName);
    Player.signInAccepted = true;
    return true;
}

bool PlayerAccount::TakeProgress(const WebReply& reply) {
    if (!reply.error.empty()) return false;
    try {
        if (!ProgressStore::ReplaceProgressFile(Base64::Decode(reply.text))) return false;
    } catch (const SaveKitCorruptDataException&) {
        Log::Information("the copy of the progress is damaged");
        return false;
    }
    const std::string account = Player.account;
    const bool restricted = Player.restricted;
    LoadPlayer();
    Player.account = account;
    Player.restricted = restricted;
    // The boards that were left on this machine are not those of the copy.
    for (BoardRecord& board : Progress.boards) board.saveExists = false;
    ProgressStore::SaveProgress();
    return true;
}

void PlayerAccount::SignOut() {
    ProgressStore::SaveProgress();
    Web::ForgetCookies();
    signedIn = false;
    SwitchTo(DefaultFileText);
    Player.account = DefaultFileText;
    Player.restricted = false;
    Player.signedOut = true;
    ProgressStore::SaveProgress();
}
