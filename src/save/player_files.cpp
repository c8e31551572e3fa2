#include "save/player_files.h"

#include "data/state/fixed_texts.h"
#include "engine/base/files.h"
#include "save/file_names.h"
#include "save/guarded_files.h"
#include "save/kit/save_kit.h"

#include <algorithm>
#include <filesystem>

static constexpr std::string_view boardEnding = ".board", progressEnding = ".progress";

static std::string PlayerWith(const std::string& progress) {
    return NameOfFile(progress.substr(0, progress.size() - progressEnding.size()));
}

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
    std::optional<std::string> account;
    std::filesystem::file_time_type newest;
    if (!Files::FolderExists(Files::DataFolder())) return account;
    for (const std::string& file : SaveKitApi::ListFiles("")) {
        if (!file.ends_with(progressEnding)) continue;
        std::error_code gone;
        const auto changed = std::filesystem::last_write_time(Files::DataFolder() + "/" + file, gone);
        if (account && changed < newest) continue;
        account = PlayerWith(file);
        newest = changed;
    }
    return account;
}

// The account in a progress of an older version, which lacks the shown name. Empty: it is a newer one.
static std::string AccountInOld(const std::string& progress) try {
    const SaveKitEntries entries(SaveKitApi::LoadBytes(progress));
    const SaveKitEntry* account = entries.Find("AccountName");
    return account && !entries.Find("PlayerName") ? ReadEntry<SavedValue<std::string>>(*account) : "";
} catch (const Failure&) {
    return ""; // the game reports an unreadable file when it needs it
}

void PlayerFiles::RenameOldFiles(std::string& player) {
    if (!Files::FolderExists(Files::DataFolder())) return;
    for (const std::string& file : SaveKitApi::ListFiles("")) {
        if (!file.ends_with(progressEnding)) continue;
        const std::string shownName = PlayerWith(file), account = AccountInOld(file);
        if (account.empty() || account == shownName || SaveKitApi::Exists(ProgressOf(account))) continue;
        GuardedFiles::Try(file + " keeps its old name", [&] {
            for (const std::string& board : BoardsOf(shownName)) {
                const std::string renamed =
                    BoardPrefix(account) + board.substr(BoardPrefix(shownName).size());
                if (SaveKitApi::Exists(renamed)) SaveKitStorage::SetAside(SaveKitSettings(renamed));
                SaveKitApi::Rename(board, renamed);
            }
            SaveKitApi::Rename(file, ProgressOf(account)); // last, so that the next start finds the rest
            if (player == shownName) player = account;
            SaveKitApi::SaveValue(shownName, ProgressOf(account) + "?tag=PlayerName");
        });
    }
}

void PlayerFiles::CopyBoards(const std::string& from, const std::string& to) {
    for (const std::string& board : BoardsOf(to)) GuardedFiles::PutAside(board);
    for (const std::string& board : BoardsOf(from))
        GuardedFiles::Copy(board, BoardPrefix(to) + board.substr(BoardPrefix(from).size()));
}

void PlayerFiles::Delete(const std::string& account) {
    GuardedFiles::Delete(ProgressOf(account));
    for (const std::string& board : BoardsOf(account)) GuardedFiles::Delete(board);
}
