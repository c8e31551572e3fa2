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
#include "save/kit/base64.h"
#include "save/kit/save_kit_cipher.h"
#include "save/kit/save_kit_errors.h"
#include "save/player_files.h"
#include "save/progress_store.h"
#include "screens/online/online_service.h"

#include <algorithm>

namespace {

constexpr std::size_t shortestName = 3, longestName = 30, shortestPassword = 4;
constexpr const char* noRoom = "The disk is too full to save your files under this name. Nothing has "
                               "changed: free some space and try again.";

constexpr const char* unreadable =
    "The progress on this computer can't be read right now. Nothing has changed: "
    "try again in a moment.";

bool signedIn = false;
const bool forgetsAtStart = App::AtStart([] { signedIn = false; });

// As at the start of the program: values that the file lacks are those of a new game.
void LoadPlayer() {
    BeginNewGame();
    Progress.ratedBoards.clear();
    ProgressStore::LoadProgress();
    MendProgress();
}

// Moves the present progress and boards to another name. Until all is saved, the old name stays valid.
bool GoOnAs(const AccountState& player) {
    const AccountState last = std::exchange(Player, player);
    if (player.name == last.name) return true; // nothing to move
    if (PlayerFiles::HasProgress(player.name)) PlayerFiles::PutAside(player.name);
    if (!PlayerFiles::HasProgress(player.name) && GuardedFiles::SaveWaiting() &&
        GuardedFiles::Try("boards were not copied",
                          [&] { PlayerFiles::CopyBoards(last.name, Player.name); }) &&
        ProgressStore::SaveProgress())
        return true;
    GuardedFiles::Try("copies were not deleted", [] { PlayerFiles::Delete(Player.name); });
    Player = last;
    ProgressStore::SaveProgressFileName();
    return false;
}

// Saves the present player's progress before another one takes over.
bool GiveWayTo(const std::string& player) {
    if (!ProgressStore::SaveProgress()) return false;
    const std::string last = std::exchange(Player.name, player);
    if (ProgressStore::SaveProgressFileName()) return true;
    Player.name = last;
    ProgressStore::SaveProgressFileName();
    return false;
}

// Loads the progress that this player has on this machine.
bool ComeBack(const std::string& player) {
    const AccountState last = Player;
    if (!GiveWayTo(player)) return false;
    try {
        LoadPlayer();
        return true;
    } catch (const FileError&) {
        Player = last;
        ProgressStore::SaveProgressFileName();
        LoadPlayer();
        throw;
    }
}

// Begins a new game for a player who is new on this machine, after another account.
bool BeginAs(const std::string& player) {
    if (PlayerFiles::HasProgress(player)) PlayerFiles::PutAside(player);
    if (PlayerFiles::HasProgress(player) || !GiveWayTo(player)) return false;
    BeginNewGame();
    Progress.recentBoards.clear();
    Progress.ratedBoards.clear();
    return true;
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

// Names what one progress has more of than the other, for example "journey board 40, puzzle 11".
std::string MoreIn(const Discoveries& one, const Discoveries& other) {
    struct Kind {
        const char* words;
        int count, otherCount;
    };
    const auto won = [&](const char* words, int course) {
        return Kind{words, one.levelsReached[course] - 1, other.levelsReached[course] - 1};
    };
    const Kind kinds[] = {won("journey board", Courses::Journey),
                          won("hard journey board", Courses::HardJourney),
                          won("puzzle", Courses::Puzzles),
                          {"campaign", one.lastOpenCampaign, other.lastOpenCampaign},
                          {"found items:", CountFinds(one), CountFinds(other)}};
    std::string more;
    for (const Kind& kind : kinds) {
        if (kind.count > kind.otherCount)
            more += (more.empty() ? "" : ", ") + std::string(kind.words) + " " + ToText(kind.count);
    }
    return more;
}

std::optional<Discoveries> DiscoveriesIn(const WebReply& copy) try {
    return ProgressStore::DiscoveriesIn(Base64::Decode(copy.text));
} catch (const SaveKitCorruptDataException&) {
    return {};
}

bool Rename(const std::string& player) {
    const std::string last = Player.name;
    AccountState renamed = Player;
    renamed.name = player;
    if (last == player) return true;
    if (!GoOnAs(renamed)) return false;
    GuardedFiles::Try("files keep their old name", [&] { PlayerFiles::Delete(last); });
    return true;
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
    return sound && fits ? "" : "An account name has 3 to 30 letters or digits.";
}

std::string PlayerAccount::ProblemWithPassword(const std::string& password, const std::string& repeated) {
    if (password != repeated) return "The two passwords are different.";
    return password.size() < shortestPassword ? "A password needs at least 4 letters." : "";
}

std::string PlayerAccount::ProblemWithShownName(const std::string& shownName) {
    if (TextRules::IsBlank(shownName)) return "Choose a name for others";
    if (TextRules::NameFailsPattern(shownName) || shownName.find('/') != std::string::npos)
        return "A name can't contain / | ~ ^ ` { } \\";
    return shownName == DefaultFileText ? "Every guest has that name. Choose another one." : "";
}

// ---- replies ----

std::string PlayerAccount::TakeSignIn(const std::string& name, const WebReply& reply) try {
    const auto account = OnlineService::ReadAccount(reply.text);
    if (!account) return OnlineService::Refusal(reply);
    if (Player.account != name) {
        const std::optional<std::string> known = PlayerFiles::PlayerOf(name);
        AccountState player = Player;
        player.name = account->shownName;
        player.account = name;
        const bool takesOver = known      ? ComeBack(*known)
                               : Exists() ? BeginAs(player.name)
                                          : GoOnAs(player); // a guest's progress becomes the account's
        if (!takesOver) return noRoom;
    }
    Player.account = name;
    Player.restricted = account->restricted;
    Player.changed = signedIn = true;
    ProgressStore::SaveProgress();
    return Rename(account->shownName) ? "" : noRoom;
} catch (const FileError& error) {
    Log::Warning(error.what());
    return unreadable;
}

std::string PlayerAccount::TakeRename(const std::string& shownName, const WebReply& reply) {
    if (!reply.error.empty() || !reply.text.empty()) return OnlineService::Refusal(reply);
    if (!Rename(shownName)) return noRoom;
    Player.changed = true;
    return "";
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
    const auto boards = Progress.boards;
    LoadPlayer();
    Player.account = account;
    Player.restricted = restricted;
    Progress.boards = boards; // the copy doesn't know the boards in play on this machine
    ProgressStore::SaveProgress();
    return true;
}

std::string PlayerAccount::OnlyInCopy(const WebReply& copy) {
    const auto there = DiscoveriesIn(copy);
    return there ? MoreIn(*there, Progress) : "";
}

std::string PlayerAccount::OnlyHere(const WebReply& copy) {
    const auto there = DiscoveriesIn(copy);
    return there ? MoreIn(Progress, *there) : "";
}

void PlayerAccount::RememberFor(const std::string& name, const std::string& password) {
    Preferences::SetText(ProofOf(name), Base64::Encode(SaveKitCipher::Encipher(password, name)));
}

bool PlayerAccount::ComeBackAlone(const std::string& name, const std::string& password) try {
    const std::string proof = Preferences::GetText(ProofOf(name));
    if (proof.empty() || SaveKitCipher::Decipher(password, Base64::Decode(proof)) != name) return false;
    const std::optional<std::string> known = PlayerFiles::PlayerOf(name);
    if (!known || (Player.account != name && !ComeBack(*known))) return false;
    Player.changed = true;
    return true;
} catch (const Failure& failure) {
    Log::Information(std::string("nobody comes back: ") + failure.what());
    return false;
}

std::string PlayerAccount::SignOut() try {
    AccountState guest = Player;
    guest.name = guest.account = DefaultFileText;
    if (PlayerFiles::HasProgress(guest.name) ? !ComeBack(guest.name) : !GoOnAs(guest)) return noRoom;
    Web::ForgetCookies();
    signedIn = false;
    Player.account = DefaultFileText;
    Player.restricted = false;
    Player.changed = true;
    ProgressStore::SaveProgress();
    return "";
} catch (const FileError& error) {
    Log::Warning(error.what());
    return unreadable;
}
