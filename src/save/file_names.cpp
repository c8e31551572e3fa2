#include "save/file_names.h"

#include <charconv>

namespace {

bool Stays(unsigned char letter) {
    return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') ||
           (letter >= '0' && letter <= '9') || letter == ' ' || letter == '-' || letter == '_' ||
           letter >= 128;
}

} // namespace

std::string FileNameOf(const std::string& name) {
    constexpr char Digits[] = "0123456789ABCDEF";
    std::string fileName;
    for (unsigned char letter : name) {
        if (Stays(letter))
            fileName += static_cast<char>(letter);
        else
            fileName += {'%', Digits[letter >> 4], Digits[letter & 15]};
    }
    return fileName;
}

std::string NameOfFile(const std::string& fileName) {
    std::string name;
    for (std::size_t i = 0; i < fileName.size(); ++i) {
        const char* digits = fileName.data() + i + 1;
        unsigned char letter = 0;
        if (fileName[i] == '%' && i + 2 < fileName.size() &&
            std::from_chars(digits, digits + 2, letter, 16).ptr == digits + 2) {
            name += static_cast<char>(letter);
            i += 2;
        } else {
            name += fileName[i];
        }
    }
    return name;
}
