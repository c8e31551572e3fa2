#include "data/tables/player_options.h"

#include "data/state/player_settings.h"

namespace {

constexpr PlayerOption::Choice tileSchemes[] = {{"Plain", "tiles-numbered"},
                                                {"Each world its own", "tiles-world"}};

// clang-format off
constexpr PlayerOption options[] = {
    {"SoundVolume",       "Sounds",                         OptionAbout::Screen, &PlayerSettings::soundVolume},
    {"MusicVolume",       "Music",                          OptionAbout::Screen, &PlayerSettings::musicVolume},
    {"ViewFollowsHero",   "The view follows the hero",      OptionAbout::Hero,   &PlayerSettings::viewFollowsHero},
    {"HintPicturesOn",    "Hints when you aim a skill",     OptionAbout::Hero,   &PlayerSettings::showsHints},
    {"WaitForTapOn",      "Wait for a press after a fight", OptionAbout::Dice,   &PlayerSettings::waitsForTap},
    {"PhysicsThrowOn",    "Thrown dice (slower fights)",    OptionAbout::Dice,   &PlayerSettings::throwsDice},
    {"ThrowResultsShown", "Show how blows add up",          OptionAbout::Dice,   &PlayerSettings::showsThrow},
    {"TileScheme",        "Walls and ground",               OptionAbout::Screen, &PlayerSettings::tileScheme, tileSchemes},
};
// clang-format on

} // namespace

std::span<const PlayerOption> PlayerOptions() {
    return options;
}
