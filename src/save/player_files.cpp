#include "save/player_files.h"

#include "data/state/account_state.h"
#include "data/state/fixed_texts.h"
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "save/file_names.h"
#include "save/guarded_files.h"
#include "save/kit/save_kit.h"

#include <algorithm>
#include <exception>
#include <filesystem>
#include <functional>

namespace {

constexpr std::string_view boardEnding = ".board", progressEnding = ".progress";

std::string ProgressOf(const std::string& player) {
    return FileNameOf(player) + std::string(progressEnding);
}

using PlayerFiles::BoardPrefix;

// File names of the player's boards, without the player's name.
List<std::string> BoardsOf(const std::string& player) {
    const std::string prefix = BoardPrefix(player);
    List<std::string> boards;
    for (const std::string& file : SaveKitApi::ListFiles("")) {
        if (!file.starts_with(prefix) || !file.ends_with(boardEnding)) continue;
        const std::string board = file.substr(prefix.size());
        if (std::count(board.begin(), board.end(), '.') == 1) boards.Add(board);
    }
    return boards;
}

std::string AccountIn(const std::string& progress) {
    std::string account;
    const std::unique_ptr<SaveKitEntries> entries = GuardedFiles::Rescue(progress);
    GuardedFiles::Try("nobody knows whose progress it is", [&] {
        const SaveKitEntry* name = entries ? entries->Find("AccountName") : nullptr;
        if (name) account = ReadEntry<SavedValue<std::string>>(*name);
    });
    return account;
}

std::string PlayerWith(const std::string& progress) {
    return NameOfFile(progress.substr(0, progress.size() - progressEnding.size()));
}

// The player who played last, of those whose progress file passes `counts`.
std::optional<std::string> NewestPlayer(const std::function<bool(const std::string& file)>& counts) {
    std::optional<std::string> player;
    std::filesystem::file_time_type newest;
    if (!Files::FolderExists(Files::DataFolder())) return player;
    for (const std::string& file : SaveKitApi::ListFiles("")) {
        if (!file.ends_with(progressEnding) || !counts(file)) continue;
        std::error_code gone;
        const auto changed = std::filesystem::last_write_time(Files::DataFolder() + "/" + file, gone);
        if (player && changed < newest) continue;
        player = PlayerWith(file);
        newest = changed;
    }
    return player;
}

// Renames the files to a name that is still free: "Tomas (2)".
void MoveToFreeName(const std::string& player) {
    std::string free;
    for (int number = 2; free.empty() || PlayerFiles::HasProgress(free); ++number)
        free = player + " (" + ToText(number) + ")";
    for (const std::string& board : BoardsOf(player))
        SaveKitApi::Rename(BoardPrefix(player) + board, BoardPrefix(free) + board);
    SaveKitApi::Rename(ProgressOf(player), ProgressOf(free));
}

} // namespace

std::string PlayerFiles::BoardPrefix(const std::string& player) {
    return player == DefaultFileText ? "" : FileNameOf(player) + ".";
}

bool PlayerFiles::HasProgress(const std::string& player) {
    return GuardedFiles::Exists(ProgressOf(player));
}

std::optional<std::string> PlayerFiles::WhoPlayedLast() {
    return NewestPlayer([](const std::string&) { return true; });
}

std::optional<std::string> PlayerFiles::PlayerOf(const std::string& account) {
    std::exception_ptr unread; // from a file that may belong to this account
    const std::optional<std::string> player = NewestPlayer([&](const std::string& file) {
        try {
            return AccountIn(file) == account;
        } catch (const FileError&) {
            unread = std::current_exception();
            return false;
        }
    });
    if (!player && unread) std::rethrow_exception(unread);
    return player;
}

void PlayerFiles::CopyBoards(const std::string& from, const std::string& to) {
    for (const std::string& board : BoardsOf(to)) SaveKitApi::Delete(BoardPrefix(to) + board);
    for (const std::string& board : BoardsOf(from)) {
        SaveKitApi::SaveBytes(SaveKitApi::LoadBytes(BoardPrefix(from) + board), BoardPrefix(to) + board);
    }
}

void PlayerFiles::Delete(const std::string& player) {
    for (const std::string& board : BoardsOf(player)) GuardedFiles::Delete(BoardPrefix(player) + board);
    GuardedFiles::Delete(ProgressOf(player));
}

void PlayerFiles::PutAside(const std::string& player) {
    std::string account;
    GuardedFiles::Try("nobody knows whose files they are", [&] { account = AccountIn(ProgressOf(player)); });
    const bool isOther = !account.empty() && account != Player.account && account != DefaultFileText;
    if (isOther && GuardedFiles::Try("files keep their name", [&] { MoveToFreeName(player); })) return;
    for (const std::string& board : BoardsOf(player)) GuardedFiles::PutAside(BoardPrefix(player) + board);
    GuardedFiles::PutAside(ProgressOf(player));
}
