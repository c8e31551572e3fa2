// Finds the font files of the system.
#pragma once

#include <string>
#include <vector>

namespace FontFiles {

// A text font in one of its weights, or the nearest thing that is installed; empty when no font is.
const std::string& Medium();
const std::string& Bold();
// For letters that those two lack.
const std::vector<std::string>& Others();

} // namespace FontFiles
