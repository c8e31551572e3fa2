// All files that belong to one player: his progress, and the boards that he has left.
#pragma once

#include <optional>
#include <string>

namespace PlayerFiles {

// In the names of his boards. Guests use the plain ones, everybody else has his own name in front.
std::string BoardPrefix(const std::string& player);
bool HasProgress(const std::string& player);
std::optional<std::string> WhoPlayedLast(); // by the age of the files
// Who has played here with this account. He may have another name by now: this one if there are both.
std::optional<std::string> PlayerOf(const std::string& account, const std::string& nameNow);
// Each of these throws FileError, and may then have done a part of it.
void CopyBoards(const std::string& from, const std::string& to); // who has none but these afterwards
void Delete(const std::string& player);
void PutAside(const std::string& player); // for somebody else who is called so now

} // namespace PlayerFiles
