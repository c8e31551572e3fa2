#include "board/fight/monster_defeat.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"

void MonsterDefeat::Show(const Victory& victory) {
    StatusPanel& panel = *StatusPanel::Instance;
    panel.inspector.Clear();
    AudioKit::Play("monster-cry-" + ToText(GameState.Foe.Kind));
    if (victory.levelUp) ShowLevelUp();
    AudioKit::Play("monster-fall");
    Instantiate(AssetCatalog.EffectPrefabs[EffectSlots::FallEffect],
                board.fight.monsterObject->transform.Position());
    BoardObjects::FadeAway(board.fight.monsterObject);
    board.fight.ShowEnd();
    board.EndFight();
    board.pointer.Forget(); // a blow too many is no step
    if (victory.healed > 0) ShowHeal(victory.healed);
    panel.hero.Refresh();
    if (victory.leavesSomething) {
        AudioKit::Play("rustle");
        board.objects.PlaceItem(GameState.Foe.Cell);
    }
    if (victory.endsBoard) board.Win();
}

void MonsterDefeat::ShowLevelUp() {
    AudioKit::Play("level-up");
    board.mover.ShowEffect(EffectSlots::LevelUpEffect);
    board.ShowPopupOverHero(PopupSlots::LevelUp);
    StatusPanel::Instance->hero.RefreshLevel();
}

// After the numbers of the last blows.
void MonsterDefeat::ShowHeal(int healed) {
    board.After(1, [this, healed] {
        AudioKit::Play("heal");
        board.numbers.ShowVictoryHeal(healed);
        StatusPanel::Instance->popups.ShowHeroHeal(healed);
    });
}
