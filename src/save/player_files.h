// All files that belong to one player: his progress, and the boards that he has left.
#pragma once

#include <optional>
#include <string>

namespace PlayerFiles {

// In the names of his boards. Guests use the plain ones, everybody else has his own name in front.
std::string BoardPrefix(const std::string& player);
bool HasProgress(const std::string& player);
std::optional<std::string> WhoPlayedLast(); // by the age of the files
// Each of these throws FileError.
//
// The player who has played here with this account, whatever his name is by now. A power cut while he changed it
// may have left files under both names: then the one who played last.
std::optional<std::string> PlayerOf(const std::string& account);
// Some files may have been changed when it throws.
void CopyBoards(const std::string& from, const std::string& to); // who has none but these afterwards
void Delete(const std::string& player);
// Makes room for somebody else who has this name now. An account finds its files again with PlayerOf.
void PutAside(const std::string& player);

} // namespace PlayerFiles
