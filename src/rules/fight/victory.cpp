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
    const int lore = GameState.Foe.Kind == MonsterKinds::Cursing ? 2 : 1; // who can curse knows much
    Earn(Currency::Coins, rules.CoinReward * (GameState.HeroClass == rogue ? 2 : 1) +
                              (GameState.ExtraCoinsPerVictory ? 10 : 0));
    Earn(Currency::SkillPoints, rules.SkillPointReward * lore * (GameState.HeroClass == guardian ? 2 : 1));
    GameState.Experience += rules.ExperiencePerLevel * GameState.Foe.Level;
    if (rules.CountsRun && GameState.Foe.Kind < GameState.MonsterDefeatCounts.Count())
        ++GameState.MonsterDefeatCounts[GameState.Foe.Kind];
}

int HealAfterVictory(const RuleSet& rules) {
    const int share = PercentUp(GameState.HealthMax, 20);
    int healed = 0;
    for (bool heals : {GameState.VictoryHealFromGear, GameState.VictoryHealFromSkill}) {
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
    const std::string below = GameState.Fight.Below;
    const MonsterEntry* monster = cells.MonsterAt(GameState.Foe.Cell);
    const bool promoted = monster && monster->Tier == 3;
    cells.RemoveMonster(GameState.Foe.Cell);
    cells.PutText(GameState.Foe.Cell, below);
    EndFight(cells);
    victory.healed = HealAfterVictory(cells.rules);
    victory.endsBoard = GameState.Foe.IsBoss || (cells.rules.MonstersMove && cells.monsters.empty());
    if (!victory.endsBoard && cells.rules.UsesGear && ParseCell(GameState.Foe.Cell).IsFree()) {
        if (const auto loot = RollLoot(cells.rules, promoted)) {
            cells.Put(GameState.Foe.Cell, CellKinds::Item, {loot->kind, loot->number});
            victory.leavesSomething = true;
        }
    }
    return victory;
}
