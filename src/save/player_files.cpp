#include "save/player_files.h"

#include "data/state/fixed_texts.h"
#include "engine/base/files.h"
#include "save/file_names.h"
#include "save/guarded_files.h"
#include "save/kit/save_kit.h"

#include <algorithm>
#include <filesystem>

static constexpr std::string_view boardEnding = ".board", progressEnding = ".progress";

// The players with progress on this machine. The newest file comes first.
static List<std::string> Players() {
    List<std::pair<std::filesystem::file_time_type, std::string>> files;
    if (!Files::FolderExists(Files::DataFolder())) return {};
    for (const std::string& file : SaveKitApi::ListFiles("")) {
        if (!file.ends_with(progressEnding)) continue;
        std::error_code gone;
        files.Add({std::filesystem::last_write_time(Files::DataFolder() + "/" + file, gone),
                   NameOfFile(file.substr(0, file.size() - progressEnding.size()))});
    }
    std::ranges::sort(files, std::greater());
    List<std::string> players;
    for (const auto& [changed, player] : files) players.Add(player);
    return players;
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
    const List<std::string> players = Players();
    return players.empty() ? std::nullopt : std::optional(players[0]);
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
    // An account may have two files, if the power failed while it got another shown name. The one that was
    // played last counts, then the newer one.
    List<std::string> players = Players();
    std::ranges::stable_partition(players, [&](const std::string& each) { return each == player; });
    for (const std::string& shownName : players) {
        const std::string file = ProgressOf(shownName), account = AccountInOld(file);
        if (account.empty() || account == shownName || SaveKitApi::Exists(ProgressOf(account))) continue;
        GuardedFiles::Try(file + " keeps its old name", [&] {
            for (const std::string& board : BoardsOf(shownName)) {
                const std::string renamed =
                    BoardPrefix(account) + board.substr(BoardPrefix(shownName).size());
                if (SaveKitApi::Exists(renamed)) GuardedFiles::PutAside(renamed);
                SaveKitApi::Rename(board, renamed);
            }
            SaveKitApi::Rename(file, ProgressOf(account)); // last, so that the next start finds the rest
            if (player == shownName) player = account;
            SaveKitApi::SaveValue(shownName, ProgressOf(account) + "?tag=PlayerName");
        });
    }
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
