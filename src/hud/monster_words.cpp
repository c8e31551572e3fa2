#include "hud/monster_words.h"

#include "data/tables/balance.h"
#include "data/tables/monster_catalogue.h"
#include "engine/base/text.h"
#include "rules/fight/foe_strength.h"

#include <algorithm>

std::string WordsAbout(const Game& game, const Foe& foe) {
    const MonsterKind& kind = KindOfMonster(foe.kind);
    const int number = kind.drains    ? HealthDrainedBy(game, foe)
                       : kind.poisons ? PoisonOf(game, foe)
                                      : BalanceOf(game).burnDamage[std::clamp(foe.world, 1, 10) - 1][1];
    return Replaced(kind.words, "#", ToText(number));
}
