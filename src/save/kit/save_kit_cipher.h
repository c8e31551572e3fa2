// Values enciphered under a password. A changed or shortened block is noticed.
#pragma once

#include <string>
#include <string_view>

namespace SaveKitCipher {

std::string Encipher(const std::string& password, std::string_view plain);
// Throws SaveKitCorruptDataException when the block is damaged or the password another.
std::string Decipher(const std::string& password, std::string_view block);

} // namespace SaveKitCipher
