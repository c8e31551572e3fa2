#include "rules/cells/things.h"

#include "data/levels/choice_records.h"
#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "data/tables/rule_set.h"
#include "engine/base/maths.h"
#include "rules/bag/finds.h"
#include "rules/cells/hidden_things.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/potions.h"
#include "rules/hero/purse.h"

namespace {

using namespace ItemKinds;

constexpr int coinPile = 80;

int& KeysFor(Game& game, int doorOrKey) {
    return game.hero.keys[KindOfThing(doorOrKey).colour];
}

void TakeStatItem(Game& game, int item) {
    const bool attack = item == Strength;
    if (game.Rules().countsRun) ++(attack ? game.run.attackItems : game.run.defenceItems);
    if (game.Rules().statItemRaisesBase) {
        ++(attack ? game.hero.attackBase : game.hero.defenceBase);
        RecomputeHero(game);
    } else if (attack) {
        ChangeAttack(game, 1);
    } else {
        ChangeDefence(game, 1);
    }
}

int SpringTrap(Game& game, int item) {
    const Balance& balance = BalanceOf(game);
    const int world = game.worldInPlay - 1;
    const int poison = balance.poisonStrength[3 * world];
    const bool worse = poison > game.hero.poisonStrength;
    if (item != Poison || worse) game.hero.unseen = false;
    switch (item) {
    case Curse: WeakenHero(game); return 0;
    case Spikes:
        LoseHealth(game, balance.spikeDamage[world], EndCauses::Spikes);
        return balance.spikeDamage[world];
    case Poison:
        // No immediate damage if the hero already has a stronger poison. The number is shown all the same.
        if (worse) LoseHealth(game, balance.poisonTrapDamage[world], EndCauses::Poison);
        PoisonHero(game, poison);
        return balance.poisonTrapDamage[world];
    default: throw Failure("the trap " + NameOfThing(item) + " does nothing");
    }
}

AilmentTurn KindleFire(Game& game, GridPoint cell) {
    game.SetGround(cell, Terrains::BurningGround);
    CatchFire(game);
    return TickBurn(game, 1);
}

// Returns what the player is told, see ThingUse::gained.
int TakeUp(Game& game, int item) {
    switch (item) {
    case Ability: LearnNextSkill(game); break;
    case HealPotion: return TakePotion(game, Potion::Health);
    case EnergyPotion: return TakePotion(game, Potion::Energy);
    case Strength:
    case Armour: TakeStatItem(game, item); break;
    case Coins: return Earn(game, Currency::Coins, coinPile);
    default: throw Failure("taking a " + NameOfThing(item) + " does nothing");
    }
    return 0;
}

} // namespace

bool LetsIn(Game& game, GridPoint cell) {
    const int item = game.cells.things[cell].kind;
    if (IsForBag(item)) return !game.hero.bag.IsFull();
    return IsDoor(item) ? KeysFor(game, item) > 0 || game.hero.bonuses.keepsKeys : !IsTalker(item);
}

ThingUse UseThing(Game& game, GridPoint cell, int item) {
    ThingUse use = {.kind = item};
    if (!IsUsedUp(item)) return use;
    game.cells.things[cell] = {};
    switch (RoleOfThing(item)) {
    case ThingRole::Fire: use.ailments = KindleFire(game, cell); break;
    case ThingRole::Trap: {
        const Hero before = game.hero;
        const int poison = PoisonDose(game);
        use.loss = SpringTrap(game, item);
        use.harm = {.health = CeilToInt(before.health - game.hero.health),
                    .eachTurn = PoisonDose(game) - poison,
                    .attackSteps = before.attackBonus - game.hero.attackBonus};
        break;
    }
    case ThingRole::Key: ++KeysFor(game, item); break;
    case ThingRole::Door:
        if (!game.hero.bonuses.keepsKeys) --KeysFor(game, item);
        break;
    default: use.gained = TakeUp(game, item);
    }
    return use;
}

std::optional<GridPoint> PortalBeyond(const Game& game, int item) {
    if (RoleOfThing(item) != ThingRole::Portal) return std::nullopt;
    for (int column = game.level.width - 2; column > 0; --column) { // if there are several, the last one
        for (int row = game.level.height - 2; row > 0; --row) {
            const int other = game.cells.things[column][row].kind;
            if (other != item && RoleOfThing(other) == ThingRole::Portal &&
                KindOfThing(other).colour == KindOfThing(item).colour)
                return GridPoint{column, row};
        }
    }
    return std::nullopt;
}

void LearnNextSkill(Game& game) {
    constexpr int skillsToLearn = 3;
    if (game.hero.energySkills < skillsToLearn || game.Rules().countsPastThree) ++game.hero.energySkills;
}
