// Finds, copies and deletes all files of one player: his progress and his saved boards.
#pragma once

#include <optional>
#include <string>

namespace PlayerFiles {

// The start of the file names of this player's boards: empty for guests, otherwise the player's name.
std::string BoardPrefix(const std::string& player);
bool HasProgress(const std::string& player);
std::optional<std::string> WhoPlayedLast(); // by the date of the files
// The functions below throw FileError.
// The player who has played here with this account, even if he has changed his name. If a power cut during
// that change left files under both names: the one who played last.
std::optional<std::string> PlayerOf(const std::string& account);
// If it throws, some files may already be changed.
void CopyBoards(const std::string& from, const std::string& to); // replaces all boards of `to`
void Delete(const std::string& player);
// Renames the files of this player, because another player now has the name. PlayerOf still finds them by
// account.
void PutAside(const std::string& player);

} // namespace PlayerFiles
