// All files that belong to one player: his progress, and the boards that he has left.
#pragma once

#include <string>

namespace PlayerFiles {

bool HasProgress(const std::string& player);
// His boards go over to another player, who loses his own. Throws FileError.
void MoveBoards(const std::string& from, const std::string& to);
void CopyBoards(const std::string& from, const std::string& to);
void DeleteProgress(const std::string& player);

} // namespace PlayerFiles
