#include "rules/cells/hidden_things.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"

namespace {

enum HeroClass { Warrior, Ranger, Guardian, Mage, Rogue };

} // namespace

bool IsTrap(int item) {
    return item >= ItemKinds::Curse && item <= ItemKinds::Poison;
}

bool SeesTrap(int item) {
    const int expert = item == ItemKinds::Curse ? Guardian : item == ItemKinds::Spikes ? Mage : Ranger;
    return InPlay.hero.heroClass == expert || InPlay.hero.seesAll;
}

bool SeesMonster(int kind) {
    return kind == MonsterKinds::InDisguise
               ? InPlay.hero.heroClass == Rogue
               : kind != MonsterKinds::InWalls || InPlay.hero.heroClass == Warrior;
}

bool IsHidden(const RuleSet& rules, const Piece& there) {
    if (!rules.HidesThings) return false;
    const int kind = there.kind;
    if (there.IsMonster()) return !SeesMonster(kind);
    if (!there.IsItem()) return false;
    return IsTrap(kind) ? !SeesTrap(kind) : kind == ItemKinds::FireSource && !InPlay.hero.seesAll;
}
