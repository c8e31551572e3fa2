#include "save/player_files.h"

#include "data/state/fixed_texts.h"
#include "save/file_names.h"
#include "save/kit/save_kit.h"

#include <algorithm>

namespace {

constexpr std::string_view boardEnding = ".board";

std::string ProgressOf(const std::string& player) {
    return FileNameOf(player) + ".progress";
}

// Guests use the plain names, everybody else has his own in front.
std::string BoardPrefix(const std::string& player) {
    return player == DefaultFileText ? "" : FileNameOf(player) + ".";
}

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

} // namespace

bool PlayerFiles::HasProgress(const std::string& player) {
    return SaveKitApi::Exists(ProgressOf(player));
}

void PlayerFiles::CopyBoards(const std::string& from, const std::string& to) {
    if (from == to) return;
    for (const std::string& board : BoardsOf(to)) SaveKitApi::Delete(BoardPrefix(to) + board);
    for (const std::string& board : BoardsOf(from)) {
        SaveKitApi::SaveBytes(SaveKitApi::LoadBytes(BoardPrefix(from) + board), BoardPrefix(to) + board);
    }
}

void PlayerFiles::MoveBoards(const std::string& from, const std::string& to) {
    if (from == to) return;
    CopyBoards(from, to);
    for (const std::string& board : BoardsOf(from)) SaveKitApi::Delete(BoardPrefix(from) + board);
}

void PlayerFiles::DeleteProgress(const std::string& player) {
    SaveKitApi::Delete(ProgressOf(player));
}
