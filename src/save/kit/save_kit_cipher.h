// Encrypts values with a password, and detects changed or shortened data.
#pragma once

#include <string>
#include <string_view>

namespace SaveKitCipher {

std::string Encipher(const std::string& password, std::string_view plain);
// Throws SaveKitCorruptDataException if the block is damaged or the password is wrong.
std::string Decipher(const std::string& password, std::string_view block);

} // namespace SaveKitCipher
