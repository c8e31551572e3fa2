#include "data/tables/board_tables.h"

#include "data/state/player_progress.h"
#include "engine/base/text.h"

#include <map>

namespace {

using namespace FirstDie;
using namespace SecondDie;

// A set is won when the player gets beyond this level of the course (one of Courses).
struct Unlock {
    int level, course;
};
constexpr Unlock sharedUnlocks[26] = {
    {1, 1},  {1, 1},  {1, 1},   {5, 0},  {10, 0},  {5, 1},  {9, 1}, //
    {13, 0}, {20, 0}, {15, 3},  {25, 3}, {13, 1},  {20, 1}, {40, 3}, {31, 0}, {70, 3},  {85, 3},
    {15, 4}, {40, 4}, {103, 1}, {5, 2},  {108, 2}, {95, 4}, {46, 2}, {77, 2}, {124, 2},
};
// Each hero class has its own variant of nine shared sets: the same first die with a different second die.
constexpr int variedSets[9] = {7, 8, 9, 14, 15, 16, 21, 22, 23};
constexpr Unlock classUnlocks[5][9] = {
    {{25, 1}, {36, 1}, {56, 1}, {92, 1}, {95, 3}, {25, 2}, {41, 2}, {72, 2}, {103, 2}},
    {{28, 1}, {41, 1}, {61, 1}, {98, 1}, {25, 4}, {30, 2}, {61, 2}, {92, 2}, {85, 4}},
    {{51, 1}, {67, 1}, {77, 1}, {113, 1}, {20, 2}, {55, 4}, {51, 2}, {82, 2}, {113, 2}},
    {{44, 1}, {72, 1}, {82, 1}, {118, 1}, {10, 2}, {36, 2}, {56, 2}, {87, 2}, {118, 2}},
    {{25, 0}, {55, 3}, {87, 1}, {124, 1}, {15, 2}, {108, 1}, {70, 4}, {98, 2}, {67, 2}},
};

constexpr int GroupOf(int sharedSet) {
    return sharedSet / 7;
}

constexpr Array<DiceSet, 71> ListHeroDice() {
    Array<DiceSet, 71> sets;
    int id = 0;
    for (; id < 26; ++id) {
        sets[id] = {GroupOf(id), -1, id, id, sharedUnlocks[id].level, sharedUnlocks[id].course};
    }
    for (int heroClass = 0; heroClass < 5; ++heroClass) {
        for (int i = 0; i < 9; ++i, ++id) {
            const Unlock& unlock = classUnlocks[heroClass][i];
            sets[id] = {GroupOf(variedSets[i]), heroClass, variedSets[i], id, unlock.level, unlock.course};
        }
    }
    return sets;
}

constexpr Array<DiceSet, 26> ListMonsterDice() {
    Array<DiceSet, 26> sets;
    for (int i = 0; i < 26; ++i) sets[i] = {GroupOf(i), -2, i, 71 + i, 1, 6};
    return sets;
}

} // namespace

constexpr Array<DiceSet, 71> BoardTables::HeroDice = ListHeroDice();
constexpr Array<DiceSet, 26> BoardTables::MonsterDice = ListMonsterDice();

// A set's card shows the last face of the first die and the last but one of the second, so put the set's
// best face there. Monsters use the same first dice.
// clang-format off
constexpr Grid<DieFace, 26, 6> BoardTables::DieFacesA = {{
    {Fair,  Even,   Even,   Even,   Good,   Good},    // 0 steady
    {Poor,  Fair,   Even,   Even,   Good,   Strong},
    {Slip,  Even,   Even,   Good,   Strong, Mighty},  // 2 bold
    {Fair,  Fair,   Good,   Good,   Good,   Good},
    {Poor,  Poor,   Even,   Strong, Strong, Strong},
    {Poor,  Fair,   Even,   Good,   Good,   Dazzle},
    {Slip,  Fair,   Even,   Good,   Strong, Double},  // 6 a gambler's

    {Fair,  Even,   Good,   Good,   Strong, Strong},  // 7
    {Poor,  Even,   Good,   Good,   Strong, Mighty},
    {Slip,  Even,   Good,   Strong, Mighty, Mighty},
    {Even,  Even,   Good,   Good,   Good,   Strong},
    {Fair,  Even,   Good,   Strong, Strong, Dazzle},
    {Slip,  Poor,   Good,   Strong, Mighty, Double},
    {Poor,  Good,   Good,   Good,   Strong, Mighty},

    {Even,  Good,   Good,   Strong, Strong, Mighty},  // 14
    {Fair,  Good,   Good,   Strong, Mighty, Mighty},
    {Slip,  Good,   Strong, Strong, Mighty, Double},
    {Good,  Good,   Good,   Strong, Strong, Mighty},
    {Even,  Good,   Strong, Strong, Dazzle, Dazzle},
    {Slip,  Even,   Strong, Mighty, Mighty, Double},
    {Fair,  Good,   Strong, Strong, Strong, Disarm},

    {Good,  Strong, Strong, Strong, Mighty, Mighty},  // 21
    {Fair,  Good,   Strong, Strong, Mighty, Double},
    {Slip,  Strong, Strong, Mighty, Mighty, Double},
    {Good,  Good,   Strong, Strong, Mighty, Disarm},
    {Even,  Strong, Strong, Mighty, Double, Disarm},  // 25, the best die
}};

constexpr Grid<DieFace, 97, 6> BoardTables::DieFacesB = {{
    // Every hero
    {Tired,      Open,        Fierce,      Guarded,   Coins,       Skill},       // 0
    {Tired,      Fierce,      Coins,       Guarded,   Heal,        Open},
    {Open,       Guarded,     Skill,       Fierce,    Spark,       Tired},
    {RatFear,    Fierce,      Coins,       Guarded,   RatBane,     Skill},
    {BeetleFear, Fierce,      Guarded,     Coins,     BeetleBane,  Skill},
    {SnakeFear,  Guarded,     Coins,       Fierce,    SnakeBane,   Heal},
    {LeechFear,  Guarded,     Skill,       Fierce,    LeechBane,   Spark},
    {Tired,      Fierce,      Guarded,     Coins,     Strike30,    Fierce},      // 7
    {Open,       Guarded,     Fierce,      Skill,     Regrow,      Guarded},
    {Open,       Fierce,      Coins,       Guarded,   Push,        Skill},
    {GhostFear,  Fierce,      Spark,       Guarded,   GhostBane,   First},
    {Tired,      Coins,       Coins,       Skill,     SeeItems,    Coins},
    {Open,       Fierce,      Fierce,      Coins,     First,       Guarded},
    {Tired,      WardPoison,  Guarded,     Heal,      WardWeak,    Coins},
    {Tired,      Fierce,      Fierce,      First,     Strike40,    Guarded},     // 14
    {Open,       Guarded,     Guarded,     Heal,      Parry,       Fierce},
    {Coins,      Spark,       Fierce,      Guarded,   Leap,        Skill},
    {RatBane,    BeetleBane,  SnakeBane,   LeechBane, GhostBane,   Tired},
    {Heal,       Spark,       Guarded,     Coins,     CalmAll,     Fierce},
    {Torch,      SeeHidden,   SeeItems,    Skill,     SeeMonsters, Coins},
    {Fierce,     Shove,       Guarded,     Heal,      Mask,        Spark},
    {Fierce,     First,       Fierce,      Heal,      Swap,        Guarded},     // 21
    {Guarded,    Parry,       Heal,        Guarded,   Cloak,       Fierce},
    {Strike40,   GhostStrike, Fierce,      First,     Spark,       Parry},
    {Heal,       Regrow,      Parry,       Fierce,    Heal,        Guarded},
    {First,      Parry,       Fierce,      Heal,      Swap,        Strike40},

    // Warrior: strong blows
    {Open,       Fierce,      Fierce,      Guarded,   Strike30,    First},       // 26
    {Tired,      Guarded,     Fierce,      Heal,      First,       Fierce},
    {Open,       Fierce,      RatBane,     Coins,     Push,        Fierce},
    {Open,       Fierce,      First,       Fierce,    Strike40,    Heal},
    {Tired,      Guarded,     Fierce,      Parry,     Shove,       Fierce},
    {GhostFear,  Fierce,      BeetleBane,  First,     Leap,        Fierce},
    {Fierce,     First,       Strike30,    Heal,      Strike40,    Fierce},
    {Guarded,    Fierce,      Parry,       Heal,      Swap,        First},
    {Fierce,     GhostStrike, First,       Parry,     Strike40,    Fierce},

    // Ranger: sees far, strikes from afar
    {Open,       Fierce,      SeeMonsters, Coins,     Reach,       Guarded},     // 35
    {Tired,      Guarded,     SeeItems,    Skill,     Torch,       Fierce},
    {LeechFear,  Fierce,      Coins,       First,     SeeHidden,   Guarded},
    {Open,       First,       Reach,       Fierce,    Jump,        Coins},
    {Tired,      Guarded,     SnakeBane,   First,     Leap,        Heal},
    {Fierce,     Torch,       Guarded,     Skill,     Reach,       First},
    {First,      Reach,       Fierce,      Fierce,    Strike30,    Guarded},
    {Guarded,    Jump,        Heal,        First,     Cloak,       Fierce},
    {First,      GhostBane,   Reach,       Fierce,    Swap,        Parry},

    // Guardian: holds out
    {Tired,      Guarded,     Guarded,     Heal,      WardWeak,    Fierce},      // 44
    {Tired,      Guarded,     WardPoison,  Coins,     Regrow,      Guarded},
    {Open,       Guarded,     Heal,        Fierce,    Shove,       Guarded},
    {Tired,      Guarded,     Parry,       Heal,      Push,        Guarded},
    {SnakeFear,  Guarded,     Heal,        Guarded,   Parry,       Fierce},
    {Guarded,    Heal,        WardPoison,  Coins,     Calm,        Fierce},
    {Guarded,    Parry,       Heal,        Fierce,    Regrow,      Guarded},
    {Parry,      Guarded,     Heal,        Heal,      CalmAll,     Fierce},
    {Guarded,    Parry,       Regrow,      Fierce,    Shove,       Heal},

    // Mage: energy and tricks
    {Open,       Spark,       Skill,       Fierce,    Calm,        Spark},       // 53
    {Tired,      Spark,       Skill,       Guarded,   Mask,        Heal},
    {BeetleFear, Spark,       GhostBane,   Skill,     GhostStrike, Fierce},
    {Open,       Spark,       Fierce,      Skill,     Torch,       Spark},
    {Tired,      Spark,       Guarded,     Heal,      Jump,        Skill},
    {Spark,      Mask,        Skill,       GhostBane, CalmAll,     Fierce},
    {Spark,      GhostStrike, Fierce,      Heal,      Strike40,    Spark},
    {Spark,      Parry,       CalmAll,     Heal,      Cloak,       Skill},
    {Spark,      Spark,       Mask,        Fierce,    Swap,        Parry},

    // Rogue: coins, and avoiding blows
    {Open,       Coins,       Fierce,      Coins,     Calm,        First},       // 62
    {Tired,      Coins,       SeeItems,    Guarded,   Leap,        Coins},
    {RatFear,    First,       Coins,       Fierce,    Strike30,    SeeHidden},
    {Open,       First,       Coins,       Fierce,    Cloak,       First},
    {Tired,      Coins,       First,       Guarded,   Jump,        Heal},
    {Coins,      First,       LeechBane,   Skill,     Swap,        Fierce},
    {First,      Cloak,       Fierce,      Coins,     Strike40,    Heal},
    {Coins,      Parry,       First,       Heal,      Leap,        Fierce},
    {First,      GhostBane,   Coins,       Fierce,    Swap,        Cloak},

    // Monsters
    {Fierce,     Tired,       Open,        Tired,     Guarded,     Open},        // 71
    {Tired,      Open,        Fierce,      Open,      Fierce,      Tired},
    {Open,       Tired,       Guarded,     Open,      Guarded,     Fierce},
    {Fierce,     Open,        Tired,       Guarded,   Heal,        Open},
    {Tired,      Guarded,     Open,        Fierce,    Tired,       Guarded},
    {Open,       Fierce,      Tired,       Tired,     Heal,        Guarded},
    {Fierce,     Guarded,     Open,        Tired,     Fierce,      Open},
    {Fierce,     Guarded,     Tired,       Open,      Heal,        Fierce},      // 78
    {Guarded,    Fierce,      Open,        Guarded,   Heal,        Tired},
    {Fierce,     Fierce,      Open,        Tired,     Guarded,     Fierce},
    {Guarded,    Tired,       Guarded,     Fierce,    Guarded,     Open},
    {Fierce,     Open,        Heal,        Guarded,   Heal,        Tired},
    {Fierce,     Guarded,     Tired,       Fierce,    Parry,       Open},
    {Guarded,    Open,        Fierce,      Guarded,   Parry,       Tired},
    {Fierce,     Fierce,      Guarded,     Open,      Heal,        Fierce},      // 85
    {Guarded,    Guarded,     Fierce,      Tired,     Parry,       Guarded},
    {Fierce,     Heal,        Guarded,     Open,      Fierce,      Guarded},
    {Fierce,     Guarded,     Fierce,      Tired,     Heal,        Heal},
    {Guarded,    Heal,        Fierce,      Open,      Parry,       Fierce},
    {Fierce,     Fierce,      Fierce,      Guarded,   Fierce,      Open},
    {Guarded,    Guarded,     Heal,        Fierce,    Parry,       Tired},
    {Fierce,     Guarded,     Heal,        Fierce,    Parry,       Guarded},     // 92
    {Guarded,    Heal,        Fierce,      Guarded,   Heal,        Fierce},
    {Fierce,     Fierce,      Guarded,     Parry,     Heal,        Fierce},
    {Guarded,    Parry,       Heal,        Guarded,   Parry,       Fierce},
    {Fierce,     Heal,        Parry,       Fierce,    Parry,       Guarded},
}};
// clang-format on

const List<DieFace>& BoardTables::AllFaces(int die) {
    const auto list = [](const auto& dice) {
        std::map<int, DieFace> faces;
        for (const auto& sides : dice) {
            for (const DieFace& face : sides) faces.emplace(face.number, face);
        }
        List<DieFace> all;
        for (const auto& [number, face] : faces) all.Add(face);
        return all;
    };
    static const List<DieFace> first = list(DieFacesA), second = list(DieFacesB);
    return die == 1 ? first : second;
}

bool DiceSet::IsUnlocked() const {
    return unlockCourse < Courses::Quest && // there it is won during a run, by the hero's level
           Progress.levelsReached[unlockCourse] > unlockLevel;
}

int DiceSet::KindIndex() const {
    return heroClass == -2 ? 6 : heroClass + 1;
}

std::string DiceSet::TextureA() const {
    return (heroClass == -2 ? "other-" : "set-") + ToText(faceRowA) + "-first";
}

std::string DiceSet::TextureB() const {
    return heroClass == -2 ? "other-" + ToText(faceRowA) + "-second" : "set-" + ToText(faceRowB) + "-second";
}
