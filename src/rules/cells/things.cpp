#include "rules/cells/things.h"

#include "data/levels/choice_records.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "rules/bag/bag.h"
#include "rules/cells/hidden_things.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/potions.h"
#include "rules/hero/purse.h"

#include <algorithm>

namespace {

using namespace ItemKinds;

constexpr int coinPile = 80;

bool IsDoor(int item) {
    return item >= FirstDoor && item <= LastKey && (item - FirstDoor) % 2 == 0;
}

int& KeysFor(int doorOrKey) {
    return InPlay.hero.keys[(doorOrKey - FirstDoor) / 2];
}

void TakeStatItem(const RuleSet& rules, int item) {
    const bool attack = item == Strength;
    if (rules.CountsRun) ++(attack ? InPlay.run.attackItems : InPlay.run.defenceItems);
    if (!rules.StatItemRaisesBase) return attack ? ChangeAttack(rules, 1) : ChangeDefence(rules, 1);
    ++(attack ? InPlay.hero.attackBase : InPlay.hero.defenceBase);
    RecomputeHero(rules);
}

int SpringTrap(const RuleSet& rules, int item) {
    const int world = InPlay.worldInPlay - 1;
    if (item == Curse) {
        WeakenHero(rules);
        return 0;
    }
    if (item == Spikes) {
        LoseHealth(rules, InPlay.balance.spikeDamage[world], EndCauses::Spikes);
        return InPlay.balance.spikeDamage[world];
    }
    // Who has worse in his blood already takes no harm at once, though the number shows.
    const int strength = InPlay.balance.poisonStrengthTable[3 * world];
    if (strength > InPlay.hero.poisonStrength)
        LoseHealth(rules, InPlay.balance.poisonTrapDamage[world], EndCauses::Poison);
    PoisonHero(strength);
    return InPlay.balance.poisonTrapDamage[world];
}

// The ground burns from now on.
AilmentTurn KindleFire(BoardCells& cells, GridPoint cell) {
    cells.Put(cell, Piece::OfTerrain(Terrains::BurningGround));
    cells.SetGround(cell, Terrains::BurningGround);
    CatchFire();
    return TickBurn(cells.rules, 1);
}

// What he drank of it at once.
int TakeUp(const RuleSet& rules, int item) {
    switch (item) {
    case Ability: LearnNextSkill(rules); break;
    case HealPotion: return TakePotion(rules, Potion::Health);
    case EnergyPotion: return TakePotion(rules, Potion::Energy);
    case Strength:
    case Armour: TakeStatItem(rules, item); break;
    case Coins: Earn(Currency::Coins, coinPile); break;
    default:
        if (!IsDoor(item))
            ++KeysFor(item);
        else if (!InPlay.hero.keepsKeys)
            --KeysFor(item);
    }
    return 0;
}

} // namespace

bool IsTalker(int item) {
    return item >= FirstTalker && item <= LastTalker;
}

bool LetsIn(GridPoint cell) {
    const int item = PieceAt(cell).kind;
    if (IsThing(item)) return !InPlay.hero.bagFull;
    return IsDoor(item) ? KeysFor(item) > 0 || InPlay.hero.keepsKeys : !IsTalker(item);
}

bool IsUsedUp(int item) {
    return item <= Coins || (item >= Curse && item <= LastKey) || item == FireSource;
}

ThingUse UseThing(BoardCells& cells, GridPoint cell, int item) {
    ThingUse use = {.kind = item};
    if (!IsUsedUp(item)) return use;
    cells.Put(cell, Piece::OfHero());
    if (item == FireSource)
        use.ailments = KindleFire(cells, cell);
    else if (IsTrap(item))
        use.loss = SpringTrap(cells.rules, item);
    else
        use.drunk = TakeUp(cells.rules, item);
    return use;
}

std::optional<GridPoint> PortalBeyond(int item) {
    const int partner = ((item - FirstPortal) ^ 1) + FirstPortal;
    for (int column = 1; column < InPlay.level.width - 1; ++column) {
        for (int row = 1; row < InPlay.level.height - 1; ++row) {
            const Piece there = PieceAt({column, row});
            if (there.IsItem() && there.kind == partner) return GridPoint{column, row};
        }
    }
    return std::nullopt;
}

void LearnNextSkill(const RuleSet& rules) {
    constexpr int skillsToLearn = 3;
    if (InPlay.hero.energySkills < skillsToLearn || rules.CountsPastThree) ++InPlay.hero.energySkills;
}
