#include "board/fight/skill_strike.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/prefabs/asset_catalog.h"
#include "data/state/game_state.h"
#include "data/tables/amounts.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"

namespace {

constexpr int blastEffect = 2; // of AssetCatalog.EffectPrefabs

} // namespace

int SkillStrike::Damage(const RuleSet& rules) {
    int damage = StrikeDamage(rules);
    if (GameState.Foe.Kind == rules.StrikeResistKind) {
        damage -= PercentUp(static_cast<float>(damage), rules.StrikeResistPercent);
    }
    return damage;
}

void SkillStrike::Strike(GridPoint cell) {
    board.skills.Spend(2);
    board.path.RemoveMarkers();
    FightOpening& fight = board.fight;
    if (fight.newFight) fight.Open(cell);

    AudioKit::Play("blast");
    board.mover.ShakeMonster(fight.monsterObject);
    const Vector3 place = fight.monsterObject->transform.Position();
    Instantiate(AssetCatalog.EffectPrefabs[blastEffect], {place.x, place.y, -4});

    const int damage = Damage(board.rules);
    GameState.Foe.Health -= damage;
    StatusPanel::Instance->popups.ShowMonsterDamage(damage);
    if (GameState.Foe.Health <= 0) board.defeat.Defeat();
    board.numbers.ShowMonsterDamage(damage);
    fight.ShowHealth();
    if (board.inFight) board.ResolveFight(GameState.Foe.Cell);
}
