#include "rules/cells/things.h"

#include "data/levels/choice_records.h"
#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "data/tables/rule_set.h"
#include "rules/bag/finds.h"
#include "rules/cells/hidden_things.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/potions.h"
#include "rules/hero/purse.h"

#include <algorithm>

namespace {

using namespace ItemKinds;

constexpr int coinPile = 80;

bool IsDoor(int item) {
    return KindOfThing(item).role == ThingRole::Door;
}

int& KeysFor(Game& game, int doorOrKey) {
    return game.hero.keys[(doorOrKey - FirstDoor) / 2];
}

void TakeStatItem(Game& game, int item) {
    const bool attack = item == Strength;
    if (game.Rules().countsRun) ++(attack ? game.run.attackItems : game.run.defenceItems);
    if (!game.Rules().statItemRaisesBase) return attack ? ChangeAttack(game, 1) : ChangeDefence(game, 1);
    ++(attack ? game.hero.attackBase : game.hero.defenceBase);
    RecomputeHero(game);
}

int SpringTrap(Game& game, int item) {
    game.hero.unseen = false;
    const int world = game.worldInPlay - 1;
    if (item == Curse) {
        WeakenHero(game);
        return 0;
    }
    if (item == Spikes) {
        LoseHealth(game, BalanceOf(game).spikeDamage[world], EndCauses::Spikes);
        return BalanceOf(game).spikeDamage[world];
    }
    // Who has worse in his blood already takes no harm at once, though the number shows.
    const int strength = BalanceOf(game).poisonStrength[3 * world];
    if (strength > game.hero.poisonStrength)
        LoseHealth(game, BalanceOf(game).poisonTrapDamage[world], EndCauses::Poison);
    PoisonHero(game, strength);
    return BalanceOf(game).poisonTrapDamage[world];
}

// The ground burns from now on.
AilmentTurn KindleFire(Game& game, GridPoint cell) {
    game.SetGround(cell, Terrains::BurningGround);
    CatchFire(game);
    return TickBurn(game, 1);
}

// What he drank of it at once.
int TakeUp(Game& game, int item) {
    switch (item) {
    case Ability: LearnNextSkill(game); break;
    case HealPotion: return TakePotion(game, Potion::Health);
    case EnergyPotion: return TakePotion(game, Potion::Energy);
    case Strength:
    case Armour: TakeStatItem(game, item); break;
    case Coins: Earn(game, Currency::Coins, coinPile); break;
    default:
        if (!IsDoor(item))
            ++KeysFor(game, item);
        else if (!game.hero.gifts.keepsKeys)
            --KeysFor(game, item);
    }
    return 0;
}

} // namespace

bool LetsIn(Game& game, GridPoint cell) {
    const int item = game.cells.things[cell].kind;
    if (IsThing(item)) return !game.hero.bag.IsFull();
    return IsDoor(item) ? KeysFor(game, item) > 0 || game.hero.gifts.keepsKeys : !IsTalker(item);
}

ThingUse UseThing(Game& game, GridPoint cell, int item) {
    ThingUse use = {.kind = item};
    if (!IsUsedUp(item)) return use;
    game.cells.things[cell] = {};
    if (item == FireSource)
        use.ailments = KindleFire(game, cell);
    else if (IsTrap(item))
        use.loss = SpringTrap(game, item);
    else
        use.drunk = TakeUp(game, item);
    return use;
}

std::optional<GridPoint> PortalBeyond(const Game& game, int item) {
    if (item < FirstPortal || item > LastPortal) return std::nullopt;
    const int partner = ((item - FirstPortal) ^ 1) + FirstPortal;
    for (int column = game.level.width - 2; column > 0; --column) { // of several the last one
        for (int row = game.level.height - 2; row > 0; --row) {
            if (game.cells.things[column][row].kind == partner) return GridPoint{column, row};
        }
    }
    return std::nullopt;
}

void LearnNextSkill(Game& game) {
    constexpr int skillsToLearn = 3;
    if (game.hero.energySkills < skillsToLearn || game.Rules().countsPastThree) ++game.hero.energySkills;
}
