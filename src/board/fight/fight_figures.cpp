#include "board/fight/fight_figures.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/board_view_state.h"
#include "data/state/cell_place.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/tables/monster_catalogue.h"
#include "engine/drawing/sprite.h"
#include "engine/motion/animation.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "rules/turn/turn_events.h"
#include "ui/gauge.h"
#include "ui/input_locks.h"

namespace {

constexpr Color red = {0.85f, 0.07f, 0.07f, 1}, poisoned = {0.3f, 1, 0.3f, 1};

} // namespace

void FightFigures::Open(const FightBegun& begun) {
    if (begun.reachedFarther) AudioKit::Play("action-hit");
    board.pointer.Forget();
    ViewState.pointedAt = begun.foe.cell;
    StatusPanel::Instance->monster.Show(begun.foe);
    InputLocks::PathLocked.Hold(LockHolder::Fight);
    board.look.RefreshPortrait(); // the fight view copies it

    board.figures.Engage(begun.monster);
    const MonsterFigures::Figure& figure = board.figures.Of(begun.monster);
    monsterObject = figure.body;
    const List<Ref<KitSprite>> sprites = monsterObject->GetComponentsInChildren<KitSprite>();
    const bool immune = KindOfMonster(begun.foe.kind).isVenomProof;
    if (InPlay.hero.bonuses.poisons && !immune) sprites[0]->SetColor(poisoned);
    sprites[MonsterFigures::StrengthMark]->SetColor(red);
    // Monsters that move always have a bar.
    healthBar = figure.healthBar ? figure.healthBar : AddHealthBar(monsterObject);
    healthBar->SetActive(true);
    ShowHealth();
}

Ref<GameObject> FightFigures::AddHealthBar(const Ref<GameObject>& monster) {
    Ref<GameObject> bar = Instantiate(Resources::Load<Prefab>("monsters/health-bar"));
    bar->transform.SetParent(monster);
    bar->transform.SetLocalPosition({-29, -29, -4});
    return bar;
}

void FightFigures::ShowMonsterMoved() {
    monsterObject->transform.SetPosition(PlaceOfCell(InPlay.foe.cell));
}

void FightFigures::ShowEffects(const BlowEffects& effects) {
    if (effects.burns) board.ailments.ShowCaughtFire();
}

void FightFigures::ShowHeroHit(int damage) {
    const float lands = blows.Show(monsterObject, board.mover.heroFigure, InPlay.hero.health <= 0);
    const char* icon = InPlay.foe.kind == MonsterKinds::Person ? nullptr : "hero/monster-hit-icon";
    board.numbers.ShowHeroChange(-damage, icon, lands);
    StatusPanel::Instance->popups.ShowHeroDamage(damage);
    StatusPanel::Instance->defeat.CheckHeroFall(); // a defeated hero doesn't strike back
}

void FightFigures::ShowDamage(int damage, const std::optional<Victory>& victory) {
    const float lands = blows.Show(board.mover.heroFigure, monsterObject, victory.has_value());
    board.numbers.ShowMonsterDamage(damage, lands);
    if (victory) board.defeat.Show(*victory);
    StatusPanel::Instance->popups.ShowMonsterDamage(damage);
    ShowHealth();
}

void FightFigures::ShowFall(const Ref<GameObject>& figure, const std::function<void()>& then) {
    board.After(blows.UntilRest(), [=] {
        if (figure) figure->AddComponent<Animation>()->Play("fall");
        then();
    });
}

void FightFigures::ShowHealth() {
    ShowUprightBar(healthBar, static_cast<float>(InPlay.foe.health),
                   static_cast<float>(InPlay.foe.healthMax));
}

void FightFigures::ShowEnd() {
    InputLocks::PathLocked.Release(LockHolder::Fight);
    if (!board.rules.monstersMove) Destroy(healthBar);
    healthBar = nullptr;
}
