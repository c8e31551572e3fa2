// Finds and copies the files of one account: its progress and its saved boards. They are named after the
// account, which never changes and belongs to nobody else.
#pragma once

#include "engine/base/containers.h"

#include <optional>
#include <string>

namespace PlayerFiles {

std::string ProgressOf(const std::string& account);
// The start of the file names of this account's boards: empty for guests.
std::string BoardPrefix(const std::string& account);
List<std::string> BoardsOf(const std::string& account);
bool HasProgress(const std::string& account);
std::optional<std::string> WhoPlayedLast(); // the account, by the date of the files

// Call it for an account without progress on this machine. A sign-in that was cut off may have left boards.
void PutBoardsAside(const std::string& account);
void CopyBoards(const std::string& from, const std::string& to); // throws FileError; some may be copied then
void Delete(const std::string& account);                         // its progress and its boards

} // namespace PlayerFiles
