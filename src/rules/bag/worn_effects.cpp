#include "rules/bag/worn_effects.h"

#include "data/state/game.h"
#include "data/state/level_data.h"
#include "engine/base/maths.h"
#include "rules/actions/actions.h"
#include "rules/actions/events.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/purse.h"

#include <algorithm>
#include <utility>

namespace {

// clang-format off
constexpr WornEffect effects[67] = {
    {.attack = 4},                                  // 0 Short Sword
    {.attack = 4},                                  // 1 Hunting Bow
    {.attack = 4},                                  // 2 Woodman's Axe
    {.attack = 4},                                  // 3 Oak Staff
    {.attack = 4},                                  // 4 Dirk
    {.attack = 8},                                  // 5 Knight's Sword
    {.attack = 9},                                  // 6 Throwing Spear
    {.attack = 8},                                  // 7 Long Knife
    {.attack = 8},                                  // 8 Rune Staff
    {.attack = 10},                                 // 9 Yew Bow
    {.attack = 10, .action = Actions::Strike40},    // 10 Ratcatcher
    {.attack = 10, .action = Actions::Swap},        // 11 Trickster
    {.attack = 10, .action = Actions::Break},       // 12 Oathkeeper
    {.attack = 10, .action = Actions::Strike30},    // 13 First Strike
    {.attack = 10, .action = Actions::CalmAll},     // 14 Star Sceptre
    {.attack = 10, .action = Actions::Mask},        // 15 Changeling
    {.attack = 10},                                 // 16 Venom Fang
    {.defence = 3},                                 // 17 Round Shield
    {.defence = 2},                                 // 18 Light Shield
    {.defence = 2, .energy = 5},                    // 19 Blessed Shield
    {.attack = 1, .defence = 2},                    // 20 Horned Shield
    {.defence = 2},                                 // 21 Scholar's Shield
    {.attack = 1, .defence = 2},                    // 22 Spiked Shield
    {.defence = 5},                                 // 23 Iron Shield
    {.defence = 5},                                 // 24 Shadow Shield
    {.defence = 4},                                 // 25 Leaf Shield
    {.defence = 6},                                 // 26 Steel Shield
    {.defence = 4, .energy = 8},                    // 27 Crystal Shield
    {.defence = 4, .health = 10},                   // 28 Oak Shield
    {.defence = 5, .health = 15},                   // 29 Heartwood Shield
    {.defence = 6, .health = 18},                   // 30 Lion Shield
    {.attack = 2, .defence = 5},                    // 31 Thorn Shield
    {.defence = 5, .energy = 12},                   // 32 Moon Shield
    {.defence = 7, .action = Actions::Jump},        // 33 Winged Shield
    {.defence = 7, .action = Actions::Break},       // 34 Oath Shield
    {.defence = 2},                                 // 35 Stone Amulet
    {.flag = &Hero::extraCoins},             // 36 Golden Penny
    {.health = 15},                                 // 37 Heart Amulet
    {.attack = 2},                                  // 38 Tooth Amulet
    {.flag = &Hero::keepsKeys},                    // 39 Skeleton Key
    {.action = Actions::Calm},                      // 40 Spark Amulet
    {.flag = &Hero::seesAll},              // 41 All-Seeing Eye
    {.defence = 3},                                 // 42 Iron Amulet
    {.attack = 4},                                  // 43 Claw Amulet
    {},                                             // 44 Rat's Tail
    {.attack = 2, .defence = 1},                    // 45 Twin Amulet
    {.defence = 2, .health = 10},                   // 46 Bear Amulet
    {.defence = 2, .action = Actions::Jump},        // 47 Feather Amulet
    {.defence = 2, .action = Actions::Cloak},       // 48 Mist Amulet
    {.defence = 2, .flag = &Hero::burnsHalf},   // 49 Salamander
    {.defence = 2, .flag = &Hero::poisonedHalf}, // 50 Antidote
    {.defence = 2, .flag = &Hero::poisonAttackOn},     // 51 Viper Amulet
    {.attackSteps = 1},                             // 52 Warrior's Edge
    {.attackSteps = 1},                             // 53 Ranger's Edge
    {.attackSteps = 1},                             // 54 Guardian's Edge
    {.attackSteps = 1},                             // 55 Mage's Edge
    {.attackSteps = 1},                             // 56 Rogue's Edge
    {.defenceSteps = 1},                            // 57 Warrior's Guard
    {.defenceSteps = 1},                            // 58 Light Guard
    {.defenceSteps = 1},                            // 59 Blessed Guard
    {.defenceSteps = 1},                            // 60 Blessed Guard
    {.defenceSteps = 1},                            // 61 Light Guard
    {.defenceSteps = 1},                            // 62 Warrior's Charm
    {.flag = &Hero::monsterMalusFromGear},             // 63 Fearsome Charm
    {.flag = &Hero::victoryHealFromGear},              // 64 Victory Charm
    {.flag = &Hero::energyRaised},                     // 65 Mage's Charm
    {.defenceSteps = 1},                            // 66 Rogue's Charm
};
// clang-format on

// Those with a way of their own.
enum Special {
    ThrowingSpear = 6,
    RuneStaff = 8,
    YewBow = 9,
    Ratcatcher = 10,
    VenomFang = 16,
    ScholarsShield = 21,
    RatsTail = 44,
    ViperAmulet = 51,
    FearsomeCharm = 63,
    MagesCharm = 65
};

constexpr int Hero::*wornItems[3] = {&Hero::wornItemA, &Hero::wornItemB, &Hero::wornItemC};
constexpr int Hero::*wornActions[3] = {&Hero::wornActionA, &Hero::wornActionB, &Hero::wornActionC};

int PercentUpOf(float value, int percent) {
    return CeilToInt(value * static_cast<float>(percent) / 100);
}

// Gives this much to a value and its maximum, or takes it. What was spent meanwhile doesn't come back by
// taking the thing off and on again.
void ChangeAmount(HeldItem& item, float& value, float* maximum, int amount, int least) {
    const int before = static_cast<int>(value);
    if (amount >= 0) {
        const int gain = item.value == -1 ? amount : std::min(item.value, amount);
        item.maximum = amount;
        if (maximum) *maximum += static_cast<float>(amount);
        value += static_cast<float>(gain);
        item.value = gain;
    } else {
        const int most = maximum ? std::max(static_cast<int>(*maximum) - least, 0) : -amount;
        item.maximum = -std::min(-amount, most);
        if (maximum) *maximum += static_cast<float>(item.maximum);
        item.value = std::min(-item.maximum, std::max(before - least, 0));
        value -= static_cast<float>(item.value);
    }
    if (maximum) value = std::min(value, *maximum);
}

void TakeBackAmount(HeldItem& item, float& value, float* maximum, int least) {
    if (maximum) *maximum -= static_cast<float>(item.maximum);
    if (item.maximum >= 0) {
        const int taken = std::clamp(static_cast<int>(value) - least, 0, item.maximum);
        value -= static_cast<float>(taken);
        item.value = taken;
    } else {
        value += static_cast<float>(item.value);
        item.value = -1;
    }
    if (maximum) value = std::min(value, *maximum);
    item.maximum = 0;
}

// Skill points that he has only while he wears it. What he has spent of them he owes; once all is given back,
// the thing is like new.
void ChangeSkillPoints(Game& game, HeldItem& item, bool on, int amount) {
    int& points = game.hero.skillPoints;
    if (item.cursed && on) {
        item.value = std::min(points, -amount);
        points -= item.value;
    } else if (item.cursed) {
        Earn(game, Currency::SkillPoints, std::exchange(item.value, -1));
    } else if (on) {
        const bool isNew = item.value == -1;
        const int gift = isNew ? amount : item.value, before = points;
        Earn(game, Currency::SkillPoints, gift);
        item.value = points - before; // the purse may be too full for more
        item.maximum = (isNew ? amount : item.maximum) - (gift - item.value);
    } else {
        item.value = std::min(points, item.maximum);
        points -= item.value;
        if (item.value == item.maximum) item.value = -1;
    }
}

// Nothing but amounts works on a cursed thing.
void ChangeWays(Game& game, const HeldItem& item, bool on) {
    const bool ready = on && !item.cursed;
    switch (item.item) {
    case ThrowingSpear:
    case YewBow:
        game.ResetHeroReach();
        if (ready) game.hero.reach[game.hero.heroClass] = item.item == YewBow ? 0 : 1;
        break;
    case RuneStaff: game.hero.kindOneAdvantage = ready ? 0 : game.hero.heroClass == 3; break;
    case Ratcatcher: game.hero.kindOneAdvantage = ready ? 1 : game.hero.heroClass == 3; break;
    case VenomFang: game.hero.poisonAttackBonus = ready ? 2 * item.world : 0; break;
    case ViperAmulet: game.hero.poisonAttackOn = ready || game.hero.heroClass == 4; break;
    case FearsomeCharm: game.hero.monsterAttackMalus += ready ? 1 : item.cursed ? 0 : -1; break;
    default: break;
    }
    if (item.item == VenomFang || item.item == ViperAmulet) game.ApplyPoisonAttack();
}

void Change(Game& game, HeldItem& item, bool on) {
    const WornEffect& effect = effects[item.item];
    const int sign = (item.cursed ? -1 : 1) * (on ? 1 : -1);
    game.hero.attackGear += sign * effect.attack * item.world;
    game.hero.defenceGear += sign * effect.defence * item.world;
    game.hero.attackBonus += sign * effect.attackSteps;
    game.hero.defenceBonus += sign * effect.defenceSteps;
    if (item.item == RatsTail) game.hero.kindOneAttackBonus += sign * 6 * item.world;
    if (effect.flag && item.item != ViperAmulet) game.hero.*effect.flag = on && !item.cursed;

    const int amount = (item.cursed ? -1 : 1) * item.world;
    if (effect.health != 0 && on)
        ChangeAmount(item, game.hero.health, &game.hero.healthMax, amount * effect.health, 1);
    else if (effect.health != 0)
        TakeBackAmount(item, game.hero.health, &game.hero.healthMax, 1);
    if (effect.energy != 0 && on)
        ChangeAmount(item, game.hero.energy, &game.hero.energyMax, amount * effect.energy, 0);
    else if (effect.energy != 0)
        TakeBackAmount(item, game.hero.energy, &game.hero.energyMax, 0);
    if (item.item == ScholarsShield) ChangeSkillPoints(game, item, on, 10 * amount);
    ChangeWays(game, item, on);

    game.hero.*wornItems[item.kind] = on ? item.item : -1;
    game.hero.*wornActions[item.kind] =
        on && !item.cursed && effect.action != Actions::None ? effect.action : -1;
    RecomputeHero(game);
}

// It raises what he has, then the maximum by a share of that.
void ChangeMagesCharm(Game& game, HeldItem& item, bool on) {
    if (!on) {
        item.value = std::clamp(static_cast<int>(game.hero.energy), 0, item.value);
        game.hero.energy -= static_cast<float>(item.value);
        game.hero.energyMax -= static_cast<float>(item.maximum);
        game.hero.energy = std::min(game.hero.energy, game.hero.energyMax);
        return;
    }
    const int percent = game.hero.energyBonusPercent + 20;
    if (item.value == -1) item.value = PercentUpOf(game.hero.energy, percent);
    game.hero.energy += static_cast<float>(item.value);
    if (item.maximum == 0) item.maximum = PercentUpOf(game.hero.energy, percent);
    game.hero.energyMax += static_cast<float>(item.maximum);
}

void PutOn(Game& game, HeldItem& item) {
    if (item.item == MagesCharm && !item.cursed) ChangeMagesCharm(game, item, true);
    Change(game, item, true);
}

void TakeOff(Game& game, HeldItem& item) {
    if (item.item == MagesCharm && !item.cursed) ChangeMagesCharm(game, item, false);
    Change(game, item, false);
}

constexpr int firstWorn = Bag::Places + 1, lastWorn = firstWorn + 2;

void PutAllOn(Game& game, Bag& bag) {
    for (int place = firstWorn; place <= lastWorn; ++place) {
        if (HeldItem* item = bag.At(place)) PutOn(game, *item);
    }
}

} // namespace

const WornEffect& WornEffectOf(int item) {
    return effects[item];
}

// Off in the order opposite to that in which they went on: so each finds what it left. An action of theirs
// that was armed stays so only if he still has it.
void ChangeWorn(Game& game, Bag& bag, const std::function<void()>& change) {
    const int armed = Actions::Armed(game);
    LiftHalving(game); // his things count for the whole hero
    for (int place = lastWorn; place >= firstWorn; --place) {
        if (HeldItem* item = bag.At(place)) TakeOff(game, *item);
    }
    change();
    for (HeldItem& item : bag.items) {
        if (!item.IsWorn() && item.IsWearable() && item.item == MagesCharm) item.maximum = 0;
    }
    PutAllOn(game, bag);
    HalveAgain(game);
    if (Actions::Armed(game) != armed) game.hero.armedPlace = Actions::Nowhere;
    bag.Store();
}

void Replenish(Bag& bag) {
    for (HeldItem& item : bag.items) {
        if (!item.IsWorn() || item.cursed) continue;
        if (effects[item.item].health != 0 || effects[item.item].energy != 0) item.value = -1;
    }
}

void WearFromStart(Game& game, Bag& bag) {
    for (HeldItem& item : bag.items) {
        item.maximum = 0;
        item.value = -1;
    }
    PutAllOn(game, bag);
    bag.Store();
}
