#include "save/player_files.h"

#include "data/state/fixed_texts.h"
#include "engine/base/files.h"
#include "save/file_names.h"
#include "save/guarded_files.h"
#include "save/kit/save_kit.h"

#include <algorithm>
#include <filesystem>

namespace {

constexpr std::string_view boardEnding = ".board", progressEnding = ".progress";

std::string ProgressOf(const std::string& player) {
    return FileNameOf(player) + std::string(progressEnding);
}

using PlayerFiles::BoardPrefix;

// Their names without the player's.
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
    GuardedFiles::Try("nobody knows whose progress it is", [&] {
        const std::unique_ptr<SaveKitEntries> entries = GuardedFiles::Rescue(progress);
        const SaveKitEntry* name = entries ? entries->Find("AccountName") : nullptr;
        if (name) account = ReadEntry<SavedValue<std::string>>(*name);
    });
    return account;
}

std::string PlayerWith(const std::string& progress) {
    return NameOfFile(progress.substr(0, progress.size() - progressEnding.size()));
}

} // namespace

std::string PlayerFiles::BoardPrefix(const std::string& player) {
    return player == DefaultFileText ? "" : FileNameOf(player) + ".";
}

bool PlayerFiles::HasProgress(const std::string& player) {
    return GuardedFiles::Exists(ProgressOf(player));
}

std::optional<std::string> PlayerFiles::WhoPlayedLast() {
    std::optional<std::string> player;
    std::filesystem::file_time_type newest;
    if (!Files::FolderExists(Files::DataFolder())) return player;
    for (const std::string& file : SaveKitApi::ListFiles("")) {
        if (!file.ends_with(progressEnding)) continue;
        std::error_code gone;
        const auto changed = std::filesystem::last_write_time(Files::DataFolder() + "/" + file, gone);
        if (player && changed < newest) continue;
        player = PlayerWith(file);
        newest = changed;
    }
    return player;
}

std::optional<std::string> PlayerFiles::PlayerOf(const std::string& account, const std::string& nameNow) {
    if (AccountIn(ProgressOf(nameNow)) == account) return nameNow;
    for (const std::string& file : SaveKitApi::ListFiles("")) {
        if (file.ends_with(progressEnding) && AccountIn(file) == account) return PlayerWith(file);
    }
    return {};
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
    for (const std::string& board : BoardsOf(player)) GuardedFiles::PutAside(BoardPrefix(player) + board);
    GuardedFiles::PutAside(ProgressOf(player));
}
