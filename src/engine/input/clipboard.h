// Copies and pastes text. Without a window the game has its own clipboard.
#pragma once

#include <string>

namespace Clipboard {
std::string Text();
void SetText(const std::string& text);
} // namespace Clipboard
