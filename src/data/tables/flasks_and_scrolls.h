// The flasks and scrolls, one per row, with name, words and effects. Bags and levels store a row's number,
// counted from 1.
#pragma once

#include "data/tables/hero_actions.h"

#include <algorithm>
#include <iterator>

struct FlaskEffect {
    bool isBitter = false; // costs as much health as spikes
    bool fillsHealth = false, fillsEnergy = false;
    bool quenches = false; // also heals like a potion
    bool weakens = false, poisons = false;
    int attackSteps = 0, defenceSteps = 0; // of 10 percent
};

struct FlaskKind {
    const char *name, *words; // each # is the next amount of the effect, see AboutFlask
    FlaskEffect effect;
    const char* sound = nullptr; // besides that of regained health or energy
};

struct ScrollKind {
    int action = Actions::None; // that the hero gets; it has its own name and words
    // For scrolls without an action, which cause the event of their number, see Events. # is the damage of
    // spikes.
    const char *name = "", *words = "";
};

// clang-format off
inline constexpr FlaskKind flaskKinds[] = {
    {"Bitter brew", "Bitter! It costs you # health",       {.isBitter = true}, "spikes"}, // 1
    {"Health",      "Restores all your health",            {.fillsHealth = true}}, // 2
    {"Energy",      "Restores all your energy",            {.fillsEnergy = true}}, // 3
    {"Quencher",    "Puts out fire and restores # health", {.quenches = true}, "splash"}, // 4
    {"Weakness",    "Weakens you: attack -#%",             {.weakens = true}, "curse"}, // 5
    {"Venom",       "Poison! It costs you # health, and # more each turn", {.poisons = true}, "poison"}, // 6
    {"Strength",    "Attack +10%",                         {.attackSteps = 1}}, // 7
    {"Armour",      "Defence +10%",                        {.defenceSteps = 1}}, // 8
};

inline constexpr ScrollKind scrollKinds[] = {
    {Actions::WardPoison}, // 1
    {Actions::Swap}, // 2
    {Actions::SeeHidden}, // 3
    {Actions::SeeItems}, // 4
    {Actions::SeeMonsters}, // 5
    {Actions::GhostStrike}, // 6
    {Actions::Reach}, // 7
    {Actions::Strike40}, // 8
    {Actions::CalmAll}, // 9
    {Actions::Strike30}, // 10
    {Actions::Regrow}, // 11
    {Actions::Mask}, // 12
    {Actions::Push}, // 13
    {Actions::Shove}, // 14
    {Actions::Calm}, // 15
    {Actions::Jump}, // 16
    {Actions::Leap}, // 17
    {Actions::WardWeak}, // 18
    {Actions::Cloak}, // 19
    {Actions::Torch}, // 20
    {.name = "Ambush",      .words = "A monster appears beside you and hunts you"}, // 21
    {.name = "Limp arms",   .words = "Your attack is halved until you are cured in a tent"}, // 22
    {.name = "Thin skin",   .words = "Your defence is halved until you are cured in a tent"}, // 23
    {.name = "Faint heart", .words = "Your health is halved until you are cured in a tent"}, // 24
    {.name = "Yawn",        .words = "Your energy is halved until you are cured in a tent"}, // 25
    {.name = "Rockfall",    .words = "A rock falls on you: you lose # health"}, // 26
    {.name = "Oblivion",    .words = "All your skill points are gone"}, // 27
    {.name = "Empty purse", .words = "All your coins are gone"}, // 28
    {.name = "Lost lesson", .words = "What you learned since your last level is forgotten"}, // 29
    {.name = "Astray",      .words = "You are moved somewhere else on this board. Ends a fight"}, // 30
};
// clang-format on

inline constexpr int FlaskKinds = std::size(flaskKinds), ScrollKinds = std::size(scrollKinds);

// The number of kinds that can be found: six at first, and one more for each finished campaign of the game.
constexpr int FlasksToFind(int finishedCampaigns) {
    return std::min(6 + finishedCampaigns, FlaskKinds);
}

constexpr const FlaskKind& KindOfFlask(int flask) {
    return flaskKinds[flask - 1];
}
constexpr const ScrollKind& KindOfScroll(int scroll) {
    return scrollKinds[scroll - 1];
}
