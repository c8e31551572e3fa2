// Bytes as letters, digits, "+" and "/".
#pragma once

#include <string>
#include <string_view>

namespace Base64 {

std::string Encode(std::string_view bytes);
// Several encoded texts may follow one another, each with its own "=" at the end; white space is skipped.
// Throws SaveKitCorruptDataException.
std::string Decode(std::string_view text);

} // namespace Base64
