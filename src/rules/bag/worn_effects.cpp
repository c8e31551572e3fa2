#include "rules/bag/worn_effects.h"

#include "data/state/game_state.h"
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
        const int gain = item.Value == -1 ? amount : std::min(item.Value, amount);
        item.Maximum = amount;
        if (maximum) *maximum += static_cast<float>(amount);
        value += static_cast<float>(gain);
        item.Value = gain;
    } else {
        const int most = maximum ? std::max(static_cast<int>(*maximum) - least, 0) : -amount;
        item.Maximum = -std::min(-amount, most);
        if (maximum) *maximum += static_cast<float>(item.Maximum);
        item.Value = std::min(-item.Maximum, std::max(before - least, 0));
        value -= static_cast<float>(item.Value);
    }
    if (maximum) value = std::min(value, *maximum);
}

void TakeBackAmount(HeldItem& item, float& value, float* maximum, int least) {
    if (maximum) *maximum -= static_cast<float>(item.Maximum);
    if (item.Maximum >= 0) {
        const int taken = std::clamp(static_cast<int>(value) - least, 0, item.Maximum);
        value -= static_cast<float>(taken);
        item.Value = taken;
    } else {
        value += static_cast<float>(item.Value);
        item.Value = -1;
    }
    if (maximum) value = std::min(value, *maximum);
    item.Maximum = 0;
}

// Skill points that he has only while he wears it. What he has spent of them he owes; once all is given back,
// the thing is like new.
void ChangeSkillPoints(Game& game, HeldItem& item, bool on, int amount) {
    int& points = game.hero.skillPoints;
    if (item.Cursed && on) {
        item.Value = std::min(points, -amount);
        points -= item.Value;
    } else if (item.Cursed) {
        Earn(game, Currency::SkillPoints, std::exchange(item.Value, -1));
    } else if (on) {
        const bool isNew = item.Value == -1;
        const int gift = isNew ? amount : item.Value, before = points;
        Earn(game, Currency::SkillPoints, gift);
        item.Value = points - before; // the purse may be too full for more
        item.Maximum = (isNew ? amount : item.Maximum) - (gift - item.Value);
    } else {
        item.Value = std::min(points, item.Maximum);
        points -= item.Value;
        if (item.Value == item.Maximum) item.Value = -1;
    }
}

// Nothing but amounts works on a cursed thing.
void ChangeWays(Game& game, const HeldItem& item, bool on) {
    const bool ready = on && !item.Cursed;
    switch (item.Item) {
    case ThrowingSpear:
    case YewBow:
        game.ResetHeroReach();
        if (ready) game.hero.reach[game.hero.heroClass] = item.Item == YewBow ? 0 : 1;
        break;
    case RuneStaff: game.hero.kindOneAdvantage = ready ? 0 : game.hero.heroClass == 3; break;
    case Ratcatcher: game.hero.kindOneAdvantage = ready ? 1 : game.hero.heroClass == 3; break;
    case VenomFang: game.hero.poisonAttackBonus = ready ? 2 * item.World : 0; break;
    case ViperAmulet: game.hero.poisonAttackOn = ready || game.hero.heroClass == 4; break;
    case FearsomeCharm: game.hero.monsterAttackMalus += ready ? 1 : item.Cursed ? 0 : -1; break;
    default: break;
    }
    if (item.Item == VenomFang || item.Item == ViperAmulet) game.ApplyPoisonAttack();
}

void Change(Game& game, HeldItem& item, bool on) {
    const WornEffect& effect = effects[item.Item];
    const int sign = (item.Cursed ? -1 : 1) * (on ? 1 : -1);
    game.hero.attackGear += sign * effect.attack * item.World;
    game.hero.defenceGear += sign * effect.defence * item.World;
    game.hero.attackBonus += sign * effect.attackSteps;
    game.hero.defenceBonus += sign * effect.defenceSteps;
    if (item.Item == RatsTail) game.hero.kindOneAttackBonus += sign * 6 * item.World;
    if (effect.flag && item.Item != ViperAmulet) game.hero.*effect.flag = on && !item.Cursed;

    const int amount = (item.Cursed ? -1 : 1) * item.World;
    if (effect.health != 0 && on)
        ChangeAmount(item, game.hero.health, &game.hero.healthMax, amount * effect.health, 1);
    else if (effect.health != 0)
        TakeBackAmount(item, game.hero.health, &game.hero.healthMax, 1);
    if (effect.energy != 0 && on)
        ChangeAmount(item, game.hero.energy, &game.hero.energyMax, amount * effect.energy, 0);
    else if (effect.energy != 0)
        TakeBackAmount(item, game.hero.energy, &game.hero.energyMax, 0);
    if (item.Item == ScholarsShield) ChangeSkillPoints(game, item, on, 10 * amount);
    ChangeWays(game, item, on);

    game.hero.*wornItems[item.Kind] = on ? item.Item : -1;
    game.hero.*wornActions[item.Kind] =
        on && !item.Cursed && effect.action != Actions::None ? effect.action : -1;
    RecomputeHero(game);
}

// It raises what he has, then the maximum by a share of that.
void ChangeMagesCharm(Game& game, HeldItem& item, bool on) {
    if (!on) {
        item.Value = std::clamp(static_cast<int>(game.hero.energy), 0, item.Value);
        game.hero.energy -= static_cast<float>(item.Value);
        game.hero.energyMax -= static_cast<float>(item.Maximum);
        game.hero.energy = std::min(game.hero.energy, game.hero.energyMax);
        return;
    }
    const int percent = game.hero.energyBonusPercent + 20;
    if (item.Value == -1) item.Value = PercentUpOf(game.hero.energy, percent);
    game.hero.energy += static_cast<float>(item.Value);
    if (item.Maximum == 0) item.Maximum = PercentUpOf(game.hero.energy, percent);
    game.hero.energyMax += static_cast<float>(item.Maximum);
}

void PutOn(Game& game, HeldItem& item) {
    if (item.Item == MagesCharm && !item.Cursed) ChangeMagesCharm(game, item, true);
    Change(game, item, true);
}

void TakeOff(Game& game, HeldItem& item) {
    if (item.Item == MagesCharm && !item.Cursed) ChangeMagesCharm(game, item, false);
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
        if (!item.IsWorn() && item.IsWearable() && item.Item == MagesCharm) item.Maximum = 0;
    }
    PutAllOn(game, bag);
    HalveAgain(game);
    if (Actions::Armed(game) != armed) game.hero.armedPlace = Actions::Nowhere;
    bag.Store();
}

void Replenish(Bag& bag) {
    for (HeldItem& item : bag.items) {
        if (!item.IsWorn() || item.Cursed) continue;
        if (effects[item.Item].health != 0 || effects[item.Item].energy != 0) item.Value = -1;
    }
}

void WearFromStart(Game& game, Bag& bag) {
    for (HeldItem& item : bag.items) {
        item.Maximum = 0;
        item.Value = -1;
    }
    PutAllOn(game, bag);
    bag.Store();
}
