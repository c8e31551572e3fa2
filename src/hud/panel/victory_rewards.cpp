#include "hud/panel/victory_rewards.h"

#include "audio/audio_kit.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "engine/base/text.h"
#include "hud/panel/status_panel.h"

namespace {

constexpr int guardian = 2, rogue = 4; // hero classes that earn more
constexpr int levelUpPopup = 7;        // of AssetCatalog.PopupPrefabs
constexpr int levelUpEffect = 4;       // of AssetCatalog.EffectPrefabs

} // namespace

void VictoryRewards::Settle() {
    panel.monster.Refresh();
    if (GameState.Foe.Health > 0 || !panel.monster.engaged) return;
    panel.monster.engaged = false;
    panel.inspector.Clear();
    AudioKit::Play("monster-cry-" + ToText(GameState.Foe.Kind));

    const RuleSet& rules = panel.hooks->rules;
    GameState.Coins += rules.CoinReward * (GameState.HeroClass == rogue ? 2 : 1);
    if (GameState.ExtraCoinsPerVictory) GameState.Coins += 10;
    const int lore = GameState.Foe.Kind == MonsterKinds::Cursing ? 2 : 1; // who can curse knows much
    GameState.SkillPoints += rules.SkillPointReward * lore * (GameState.HeroClass == guardian ? 2 : 1);
    GameState.Experience += rules.ExperiencePerLevel * GameState.Foe.Level;

    if (rules.ImmediateLevelUp && GameState.Experience >= GameState.ExperienceNeeded && GameState.Health > 0)
        RaiseLevel();
    panel.hero.Refresh();
}

void VictoryRewards::RaiseLevel() {
    AudioKit::Play("level-up");
    panel.hooks->ShowEffectOnHero(levelUpEffect);
    panel.hooks->ShowPopupOverHero(levelUpPopup);
    ++GameState.HeroLevel;
    GameState.Experience -= GameState.ExperienceNeeded;
    GameState.ExperienceNeeded = 30 * GameState.HeroLevel;
    LevelData.ApplyLevelStats(GameState.Mode);
    panel.hero.RefreshLevel();
}
