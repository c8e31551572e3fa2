// Where the system keeps the game's letters.
#pragma once

#include <string>

namespace FontFiles {

// A text font in one of its weights, or the nearest thing that is installed; empty when no font is.
const std::string& Medium();
const std::string& Bold();
// Any other by its file name, for letters that those two lack.
std::string Find(const std::string& name);

} // namespace FontFiles
