#include "board/fight/plain_fight.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/base/text.h"
#include "hud/panel/status_panel.h"

namespace {

using namespace MonsterKinds;

} // namespace

int PlainFight::BlowOnHero() {
    // The armoured kind strikes through what he wears.
    const float worn = GameState.Foe.Kind == Armoured ? GameState.DefenceBase : GameState.Defence;
    int defence = CeilToInt(worn);
    if (GameState.Foe.Kind == Venomous && GameState.HeroResistsPoison) defence += PercentUp(worn, 20);
    return std::max(GameState.Foe.Attack - defence, PercentUp(GameState.Attack, 10));
}

int PlainFight::BlowOnMonster(int damageTaken) {
    const int kind = GameState.Foe.Kind;
    int damage = std::max(CeilToInt(GameState.Attack) - GameState.Foe.Defence,
                          PercentUp(static_cast<float>(GameState.Foe.Attack), 10));
    if (GameState.PoisonAttackOn && kind != Venomous && kind != Cursing)
        damage += GameState.PoisonAttackDamage;
    if (GameState.HeroStrikesInRevenge) damage += PercentUp(static_cast<float>(damageTaken), 20);
    return damage;
}

void PlainFight::ResolveFight(GridPoint cell) {
    FightOpening& fight = board.fight;
    board.pointer.HideCursor();
    if (fight.newFight && board.mover.longPath && !fight.InReach(cell)) return WalkTo(cell);
    board.path.RemoveMarkers();
    if (fight.newFight) fight.Open(cell);
    SufferAilments();
    if (GameState.Health <= 0) return;

    if (GameState.OneShotArmed) {
        board.strike.Strike(cell);
    } else {
        AudioKit::Play("hero-attack-" + ToText(GameState.HeroClass));
        const bool approaches = fight.Approach();
        const bool drains = !approaches && GameState.Foe.Kind == Draining;
        if (!approaches) TakeBlow(drains);
        if (GameState.Health > 0) Strike(drains);
    }
    board.stats.pendingDamage = 0;
    GameState.TargetCell.x = GameState.Foe.Cell.x;
    GameState.TargetCell.y = GameState.Foe.Cell.y;
    StatusPanel::Instance->inspector.Inspect();
}

// Up to the cell from which the two can reach each other. The steps cost him what his ailments take; each
// exchange of blows counts its own.
void PlainFight::WalkTo(GridPoint cell) {
    const int steps = GameState.StopStepCount;
    board.ailments.TickPoison(steps);
    board.ailments.TickAlongPath(steps);
    board.stats.ShowPendingDamage();
    board.mover.afterMove = [=, this] {
        GameState.TargetCell = cell;
        board.path.Request();
        board.fight.origin = GameState.HeroCell;
        ResolveFight(cell);
    };
    board.mover.FollowPath(steps);
}

void PlainFight::SufferAilments() {
    HeroStats& stats = board.stats;
    stats.pendingDamage = 0;
    board.ailments.TickPoison(1);
    board.ailments.TickBurn(1);
    if (stats.pendingDamage == 0) return;
    board.numbers.ShowHeroChangeLow(-stats.pendingDamage);
    board.mover.Shake(board.mover.heroFigure);
    StatusPanel::Instance->hero.Refresh();
    stats.ShowPendingDamage();
}

void PlainFight::TakeBlow(bool drains) {
    int damage = BlowOnHero();
    if (drains) {
        damage += GameState.Foe.Level;
        board.numbers.ShowMonsterGain(GameState.Foe.Level);
    }
    board.stats.pendingDamage = damage;
    GameState.Health -= static_cast<float>(damage);
    const int kind = GameState.Foe.Kind;
    board.numbers.ShowHeroChange(-damage, kind == Person ? NumberPopup::NoIcon : kind + 1);
    board.mover.Shake(board.mover.heroFigure);
    StatusPanel::Instance->popups.ShowHeroDamage(damage);
    if (std::exchange(board.fight.firstExchange, false) && GameState.Health > 0) TakeOpeningEffects();
}

void PlainFight::TakeOpeningEffects() {
    const int kind = GameState.Foe.Kind;
    if (kind == Cursing || kind == Dreadful) board.stats.Weaken();
    if (kind == Burning) board.ailments.CatchFire();
    if (kind != Venomous && kind != Dreadful) return;
    const int tier = LevelData.LevelTier[GameState.Foe.LocalLevel];
    board.ailments.Poison(LevelData.PoisonStrengthTable[3 * (GameState.CurrentWorld - 1) + tier - 1]);
    const int dose = GameState.PoisonStackCount * GameState.PoisonStrength;
    board.stats.pendingDamage += GameState.HeroResistsPoison ? PercentUp(static_cast<float>(dose), 50) : dose;
}

void PlainFight::Strike(bool drains) {
    const int damage = BlowOnMonster(board.stats.pendingDamage);
    board.mover.ShakeMonster(board.fight.monsterObject);
    GameState.Foe.Health -= damage;
    if (drains) {
        GameState.Foe.Health += GameState.Foe.Level;
        StatusPanel::Instance->popups.ShowMonsterHeal(GameState.Foe.Level);
    }
    StatusPanel::Instance->popups.ShowMonsterDamage(damage);
    if (GameState.Foe.Health <= 0) board.defeat.Defeat();
    board.numbers.ShowMonsterDamage(damage);
    board.fight.ShowHealth();
}
