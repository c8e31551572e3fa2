// Text to copy and paste. Without a window the game has a clipboard of its own.
#pragma once

#include <string>

namespace Clipboard {
std::string Text();
void SetText(const std::string& text);
} // namespace Clipboard
