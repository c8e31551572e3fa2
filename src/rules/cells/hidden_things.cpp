#include "rules/cells/hidden_things.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/rule_set.h"

using namespace HeroKinds;

bool SeesTrap(const Game& game, int item) {
    return game.hero.heroClass == KindOfThing(item).seenBy || game.hero.bonuses.seesAll;
}

bool SeesMonster(const Game& game, int kind) {
    return kind == MonsterKinds::Hoard ? game.hero.heroClass == Rogue
                                       : kind != MonsterKinds::WallFace || game.hero.heroClass == Warrior;
}

bool IsInDisguise(const Game& game, const Monster& monster) {
    return !monster.met && !SeesMonster(game, monster.kind);
}

bool IsHidden(const Game& game, const Thing& thing) {
    if (!game.Rules().hidesThings) return false;
    return (IsTrap(thing.kind) || RoleOfThing(thing.kind) == ThingRole::Fire) && !SeesTrap(game, thing.kind);
}

bool IsShownBySeeItems(const Game& game, const Thing& thing) {
    if (thing.kind == ItemKinds::Giver && !game.Rules().showsGivers) return false;
    return !thing.IsNothing() && !IsHidden(game, thing) && thing.kind != ItemKinds::Message &&
           !IsForBag(thing.kind);
}
