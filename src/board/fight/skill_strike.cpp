#include "board/fight/skill_strike.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "engine/objects/scene.h"
#include "rules/fight/plain_turn.h"

void SkillStrike::Strike(GridPoint cell) {
    board.path.RemoveMarkers();
    if (!InPlay.fight.on && !board.fight.Open(cell)) return;
    Show(StrikeWithSkill(InPlay));
    if (InPlay.fight.on) board.ResolveFight(InPlay.foe.cell);
}

void SkillStrike::Show(const SkillBlow& blow) {
    board.skills.ShowSpent(2);
    AudioKit::Play("blast");
    const Vector3 place = board.fight.monsterObject->transform.Position();
    Instantiate(AssetCatalog.EffectPrefabs[EffectSlots::BlastEffect], {place.x, place.y, -4});
    board.fight.ShowDamage(blow.damage, blow.victory);
}
