#include "data/prefab_paths.h"

#include "data/game_state.h"
#include "engine/text.h"

PathNames::PathNames(std::initializer_list<std::pair<std::string, std::string>> given) {
    for (const auto& [name, text] : given) names.emplace_back("{" + name + "}", text);
}

std::string PathNames::Fill(const char* path) const {
    std::string filled = path;
    for (const auto& [name, text] : names) filled = Replaced(std::move(filled), name, text);
    return filled;
}

namespace PathEndings {

const char* Half() {
    return !GameState.HardModeOn && GameState.Mode != 1 ? "-half" : "";
}
const char* Full() {
    return GameState.HardModeOn || GameState.Mode == 1 ? "-full" : "";
}
const char* Hard() {
    return GameState.HardModeOn && GameState.Mode != 1 ? "-hard" : "";
}

} // namespace PathEndings
