#include "save/player_files.h"

#include "data/state/fixed_texts.h"
#include "engine/base/files.h"
#include "save/file_names.h"
#include "save/guarded_files.h"
#include "save/kit/save_kit.h"

#include <algorithm>
#include <filesystem>

static constexpr std::string_view boardEnding = ".board", progressEnding = ".progress";

std::string PlayerFiles::ProgressOf(const std::string& account) {
    return FileNameOf(account) + std::string(progressEnding);
}

std::string PlayerFiles::BoardPrefix(const std::string& account) {
    return account == DefaultFileText ? "" : FileNameOf(account) + ".";
}

List<std::string> PlayerFiles::BoardsOf(const std::string& account) {
    const std::string prefix = BoardPrefix(account);
    const auto dots = std::ranges::count(prefix, '.') + 1;
    List<std::string> boards;
    for (const std::string& file : SaveKitApi::ListFiles("")) {
        if (file.starts_with(prefix) && file.ends_with(boardEnding) && std::ranges::count(file, '.') == dots)
            boards.Add(file);
    }
    return boards;
}

bool PlayerFiles::HasProgress(const std::string& account) {
    return GuardedFiles::Exists(ProgressOf(account));
}

std::optional<std::string> PlayerFiles::WhoPlayedLast() {
    std::optional<std::pair<std::filesystem::file_time_type, std::string>> newest;
    if (!Files::FolderExists(Files::DataFolder())) return {};
    for (const std::string& file : SaveKitApi::ListFiles("")) {
        if (!file.ends_with(progressEnding)) continue;
        std::error_code gone;
        const auto changed = std::filesystem::last_write_time(Files::DataFolder() + "/" + file, gone);
        newest = std::max(newest, std::optional(std::pair(changed, file)));
    }
    if (!newest) return {};
    return NameOfFile(newest->second.substr(0, newest->second.size() - progressEnding.size()));
}

void PlayerFiles::PutBoardsAside(const std::string& account) {
    for (const std::string& board : BoardsOf(account)) GuardedFiles::PutAside(board);
}

void PlayerFiles::CopyBoards(const std::string& from, const std::string& to) {
    for (const std::string& board : BoardsOf(from))
        GuardedFiles::Copy(board, BoardPrefix(to) + board.substr(BoardPrefix(from).size()));
}

void PlayerFiles::Delete(const std::string& account) {
    GuardedFiles::Delete(ProgressOf(account));
    for (const std::string& board : BoardsOf(account)) GuardedFiles::Delete(board);
}
