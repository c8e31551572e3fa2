// Finds the font files of the system.
#pragma once

#include <string>
#include <vector>

namespace FontFiles {

// The text font with this weight, or the most similar installed font. Empty: no font is installed.
const std::string& Medium();
const std::string& Bold();
// Fonts for letters that are missing in Medium and Bold.
const std::vector<std::string>& Others();

} // namespace FontFiles
