// The faces of the dice. To add one, add a row here, its picture (assets/pictures/dice.yaml: blow-N for the
// first die, extra-N for the second), and put it on dice in board_tables.cpp. --check and the tests report
// missing parts.
#pragma once

#include "data/state/kinds.h"
#include "data/tables/hero_actions.h"

inline constexpr int AnyMonster = -1;

struct DieFace {
    int number = 0; // number of its picture; 0: no face
    const char *name = "", *words = "";

    // Works for heroes and monsters
    int blow = 0, answer = 0; // change of the thrower's blow and of the opponent's answer, in percent
    int onlyOn = AnyMonster;  // `blow` works only against this kind of monster
    int attackSteps = 0, defenceSteps = 0; // of 10 percent
    bool heals = false;

    // Works only for heroes
    bool hasLastWord = false; // a monster that is defeated does not strike back
    bool givesEnergy = false;
    int coins = 0, skillPoints = 0;
    int action = Actions::None; // put on the action button
};

// clang-format off
namespace FirstDie { // changes the strength of the blow
inline constexpr DieFace Slip = {.number = 1, .name = "Slip", .words = "blow -80%", .blow = -80};
inline constexpr DieFace Poor = {.number = 2, .name = "Poor", .words = "blow -20%", .blow = -20};
inline constexpr DieFace Fair = {.number = 3, .name = "Fair", .words = "blow -10%", .blow = -10};
inline constexpr DieFace Even = {.number = 4, .name = "Even", .words = "blow unchanged"};
inline constexpr DieFace Good = {.number = 5, .name = "Good", .words = "blow +10%", .blow = 10};
inline constexpr DieFace Strong = {.number = 6, .name = "Strong", .words = "blow +20%", .blow = 20};
inline constexpr DieFace Mighty = {.number = 7, .name = "Mighty", .words = "blow +50%", .blow = 50};
inline constexpr DieFace Double = {.number = 8, .name = "Double", .words = "blow +100%", .blow = 100};
inline constexpr DieFace Dazzle = {.number = 9, .name = "Dazzle", .words = "blow -40%, the other -80%", .blow = -40, .answer = -80};
inline constexpr DieFace Disarm = {.number = 10, .name = "Disarm", .words = "blow +20%, the other -80%", .blow = 20, .answer = -80};
}

namespace SecondDie { // extra effects
inline constexpr DieFace Fierce = {.number = 1, .name = "Fierce", .words = "attack +10%", .attackSteps = 1};
inline constexpr DieFace Tired = {.number = 2, .name = "Tired", .words = "attack -10%", .attackSteps = -1};
inline constexpr DieFace Guarded = {.number = 3, .name = "Guarded", .words = "defence +10%", .defenceSteps = 1};
inline constexpr DieFace Open = {.number = 4, .name = "Open", .words = "defence -10%", .defenceSteps = -1};
inline constexpr DieFace First = {.number = 5, .name = "Last word", .words = "a beaten foe can't hit back", .hasLastWord = true};
inline constexpr DieFace Coins = {.number = 6, .name = "Coins", .words = "+10", .coins = 10};
inline constexpr DieFace Skill = {.number = 7, .name = "Insight", .words = "skill points +10", .skillPoints = 10};
inline constexpr DieFace Heal = {.number = 8, .name = "Heal", .words = "health +25% at close quarters", .heals = true};
inline constexpr DieFace Spark = {.number = 9, .name = "Spark", .words = "a quarter more of the energy you have", .givesEnergy = true};
inline constexpr DieFace Parry = {.number = 10, .name = "Parry", .words = "the other blow hardly lands", .answer = -100};
inline constexpr DieFace RatBane = {.number = 11, .name = "Rat bane", .words = "blow +20% against rats", .blow = 20, .onlyOn = MonsterKinds::Rat};
inline constexpr DieFace RatFear = {.number = 12, .name = "Rat fear", .words = "blow -20% against rats", .blow = -20, .onlyOn = MonsterKinds::Rat};
inline constexpr DieFace BeetleBane = {.number = 13, .name = "Beetle bane", .words = "blow +20% against beetles", .blow = 20, .onlyOn = MonsterKinds::Beetle};
inline constexpr DieFace BeetleFear = {.number = 14, .name = "Beetle fear", .words = "blow -20% against beetles", .blow = -20, .onlyOn = MonsterKinds::Beetle};
inline constexpr DieFace SnakeBane = {.number = 15, .name = "Snake bane", .words = "blow +20% against snakes", .blow = 20, .onlyOn = MonsterKinds::Snake};
inline constexpr DieFace SnakeFear = {.number = 16, .name = "Snake fear", .words = "blow -20% against snakes", .blow = -20, .onlyOn = MonsterKinds::Snake};
inline constexpr DieFace LeechBane = {.number = 17, .name = "Leech bane", .words = "blow +20% against leeches", .blow = 20, .onlyOn = MonsterKinds::Leech};
inline constexpr DieFace LeechFear = {.number = 18, .name = "Leech fear", .words = "blow -20% against leeches", .blow = -20, .onlyOn = MonsterKinds::Leech};
inline constexpr DieFace GhostBane = {.number = 19, .name = "Ghost bane", .words = "blow +20% against ghosts", .blow = 20, .onlyOn = MonsterKinds::Ghost};
inline constexpr DieFace GhostFear = {.number = 20, .name = "Ghost fear", .words = "blow -20% against ghosts", .blow = -20, .onlyOn = MonsterKinds::Ghost};
// These give the hero an action to use later.
inline constexpr DieFace Calm = {.number = 21, .name = "Calm", .words = "to use: a monster forgets you", .action = Actions::Calm};
inline constexpr DieFace WardWeak = {.number = 22, .name = "Ward", .words = "to use: no monster weakens you", .action = Actions::WardWeak};
inline constexpr DieFace WardPoison = {.number = 23, .name = "Antidote", .words = "to use: no monster poisons you", .action = Actions::WardPoison};
inline constexpr DieFace Push = {.number = 24, .name = "Push", .words = "to use: push a monster away", .action = Actions::Push};
inline constexpr DieFace Reach = {.number = 25, .name = "Reach", .words = "to use: reach a cell further", .action = Actions::Reach};
inline constexpr DieFace Shove = {.number = 26, .name = "Shove", .words = "to use: shove a monster, follow it", .action = Actions::Shove};
inline constexpr DieFace SeeMonsters = {.number = 27, .name = "Scent", .words = "to use: see most monsters", .action = Actions::SeeMonsters};
inline constexpr DieFace Regrow = {.number = 28, .name = "Regrow", .words = "to use: heal for four turns", .action = Actions::Regrow};
inline constexpr DieFace Strike30 = {.number = 29, .name = "First strike", .words = "to use: open with a 30% blow", .action = Actions::Strike30};
inline constexpr DieFace Leap = {.number = 30, .name = "Leap", .words = "to use: spring back from a monster", .action = Actions::Leap};
inline constexpr DieFace SeeHidden = {.number = 31, .name = "Lamp", .words = "to use: see what is hidden", .action = Actions::SeeHidden};
inline constexpr DieFace Mask = {.number = 32, .name = "Mask", .words = "to use: change a monster's kind", .action = Actions::Mask};
inline constexpr DieFace GhostStrike = {.number = 33, .name = "Ghost strike", .words = "to use: hit a ghost for 50%", .action = Actions::GhostStrike};
inline constexpr DieFace CalmAll = {.number = 34, .name = "Peace", .words = "to use: calm all around you", .action = Actions::CalmAll};
inline constexpr DieFace Torch = {.number = 35, .name = "Torch", .words = "to use: light up covered ground", .action = Actions::Torch};
inline constexpr DieFace Strike40 = {.number = 36, .name = "Great strike", .words = "to use: open with a 40% blow", .action = Actions::Strike40};
inline constexpr DieFace Jump = {.number = 37, .name = "Jump", .words = "to use: jump to a free cell", .action = Actions::Jump};
inline constexpr DieFace SeeItems = {.number = 38, .name = "Keen eye", .words = "to use: see covered items", .action = Actions::SeeItems};
inline constexpr DieFace Cloak = {.number = 39, .name = "Cloak", .words = "to use: vanish until you fight", .action = Actions::Cloak};
inline constexpr DieFace Swap = {.number = 40, .name = "Swap", .words = "to use: strike and swap places", .action = Actions::Swap};
}
// clang-format on
