#include "rules/fight/victory.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/base/maths.h"
#include "rules/actions/actions.h"
#include "rules/bag/loot.h"
#include "rules/fight/fight.h"
#include "rules/hero/growth.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/purse.h"

namespace {

constexpr int guardian = 2, rogue = 4; // hero classes that earn more

void TakeRewards(const RuleSet& rules) {
    const int lore = InPlay.foe.Kind == MonsterKinds::Cursing ? 2 : 1; // who can curse knows much
    Earn(Currency::Coins,
         rules.CoinReward * (InPlay.hero.heroClass == rogue ? 2 : 1) + (InPlay.hero.extraCoins ? 10 : 0));
    Earn(Currency::SkillPoints, rules.SkillPointReward * lore * (InPlay.hero.heroClass == guardian ? 2 : 1));
    InPlay.hero.experience += rules.ExperiencePerLevel * InPlay.foe.Level;
    if (rules.CountsRun && InPlay.foe.Kind < InPlay.run.defeated.Count())
        ++InPlay.run.defeated[InPlay.foe.Kind];
}

int HealAfterVictory(const RuleSet& rules) {
    const int share = PercentUp(InPlay.hero.healthMax, 20);
    int healed = 0;
    for (bool heals : {InPlay.hero.victoryHealFromGear, InPlay.hero.victoryHealFromSkill}) {
        if (!heals) continue;
        healed += share;
        HealHero(static_cast<float>(rules.SecondHealAddsSum ? healed : share));
    }
    return healed;
}

} // namespace

Victory DefeatFoe(BoardCells& cells) {
    TakeRewards(cells.rules);
    if (cells.rules.DiceFights) Actions::ChargeByVictory();
    Victory victory = {.levelUp = cells.rules.ImmediateLevelUp && RaiseLevel(cells.rules)};
    const Piece below = InPlay.fight.Below;
    const MonsterEntry* monster = cells.MonsterAt(InPlay.foe.Cell);
    const bool promoted = monster && monster->Tier == 3;
    cells.RemoveMonster(InPlay.foe.Cell);
    cells.Put(InPlay.foe.Cell, below);
    EndFight(cells);
    victory.healed = HealAfterVictory(cells.rules);
    victory.endsBoard = InPlay.foe.IsBoss || (cells.rules.MonstersMove && cells.monsters.empty());
    if (!victory.endsBoard && cells.rules.UsesGear && PieceAt(InPlay.foe.Cell).IsFree()) {
        if (const auto loot = RollLoot(cells.rules, promoted)) {
            cells.Put(InPlay.foe.Cell, Piece::OfItem(loot->kind, loot->number));
            victory.leavesSomething = true;
        }
    }
    return victory;
}
