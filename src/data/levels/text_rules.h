// What players may type as a name or a text that becomes part of a level.
#pragma once

#include "data/levels/separators.h"

namespace TextRules {

// True: the name holds a character by which the game tells the parts of a level apart.
inline bool NameFailsPattern(const std::string& name) {
    return name.find_first_of(Separators::OfRecordFields) != std::string::npos;
}

inline bool IsBlank(const std::string& text) {
    return text.find_first_not_of(" \t\n") == std::string::npos;
}

} // namespace TextRules
