// Encodes bytes as letters, digits, "+" and "/".
#pragma once

#include <string>
#include <string_view>

namespace Base64 {

std::string Encode(std::string_view bytes);
// Accepts several encoded texts in a row, each with its own "=" at the end, and skips white space. Throws
// SaveKitCorruptDataException.
std::string Decode(std::string_view text);

} // namespace Base64
