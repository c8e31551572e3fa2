#include "board/fight/monster_defeat.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/prefabs/asset_catalog.h"
#include "data/state/game_state.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"

namespace {

constexpr int fallEffect = 6; // of AssetCatalog.EffectPrefabs

} // namespace

void MonsterDefeat::Defeat() {
    AudioKit::Play("monster-fall");
    Instantiate(AssetCatalog.EffectPrefabs[fallEffect], board.fight.monsterObject->transform.Position());
    BoardObjects::FadeAway(board.fight.monsterObject);

    board.cells.RemoveMonster(GameState.Foe.Cell);
    board.fight.Close();
    board.pointer.Forget(); // a blow too many is no step
    Heal();

    if (GameState.Foe.LocalLevel >= GameState.BossLevel && GameState.Health > 0)
        board.Win();
    else
        StatusPanel::Instance->hero.Refresh();
}

void MonsterDefeat::Heal() {
    const int share = PercentUp(GameState.HealthMax, 20);
    int healed = 0;
    for (bool heals : {GameState.VictoryHealFromGear, GameState.VictoryHealFromSkill}) {
        if (!heals) continue;
        healed += share;
        board.stats.Heal(static_cast<float>(board.rules.SecondHealAddsSum ? healed : share));
    }
    if (healed == 0) return;
    // After the numbers of the last blows.
    board.After(1, [this, healed] {
        AudioKit::Play("heal");
        board.numbers.ShowVictoryHeal(healed);
        StatusPanel::Instance->popups.ShowHeroHeal(healed);
    });
}
