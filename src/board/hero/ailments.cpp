#include "board/hero/ailments.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/board.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/amounts.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"
#include "ui/scene_parts.h"

MODULE(Ailments)
    .field("burnStatusPanel", &Ailments::burnStatusPanel)
    .field("burnFightPanel", &Ailments::burnFightPanel)
    .field("burnStatusLabel", &Ailments::burnStatusLabel)
    .field("burnFightLabel", &Ailments::burnFightLabel);

namespace {

constexpr int turnsOfFire = 4;
constexpr int burnt = 4; // GameState.EndCause

} // namespace

// In a fight at once, else at the end of the move.
void Ailments::TakeHealth(int amount, int& pendingLoss) {
    if (amount == 0) return;
    if (board.inFight)
        GameState.Health -= static_cast<float>(amount);
    else
        pendingLoss = std::max(pendingLoss, 0) + amount;
}

// Each step takes all that is pending.
void Ailments::TickPoison(int steps) {
    if (!GameState.Poisoned || steps < 1) return;
    int& pending = board.stats.pendingDamage;
    const int strength = GameState.PoisonStackCount * GameState.PoisonStrength;
    const bool resists = GameState.HeroResistsPoison || GameState.PoisonDamageHalved;
    if (!resists)
        pending += strength;
    else if (board.rules.PoisonHalvesSum)
        pending = (pending + strength) / 2;
    else
        pending += PercentUp(static_cast<float>(strength), 50);
    for (int i = 0; i < steps; ++i) {
        if (GameState.PoisonTurns > 0) TakeHealth(pending, board.mover.pendingPoisonLoss);
        --GameState.PoisonTurns;
    }
    if (GameState.PoisonTurns <= 0) {
        CurePoison();
        StatusPanel::Instance->hero.Refresh();
    }
}

void Ailments::Poison(int strength) {
    GameState.Poisoned = true;
    GameState.PoisonStrength = std::max(GameState.PoisonStrength, strength);
    ++GameState.PoisonStackCount;
    GameState.PoisonTurns = GameState.PoisonDuration;
    StatusPanel::Instance->ailments.ShowPoisoned();
    board.look.RefreshTint();
}

void Ailments::CurePoison() {
    GameState.Poisoned = false;
    GameState.PoisonStackCount = GameState.PoisonStrength = 0;
    StatusPanel::Instance->ailments.HidePoisoned();
    board.look.RefreshTint();
}

// A fire that goes out on the way still takes health for every step, but shows only the turns it had left.
void Ailments::TickBurn(int steps) {
    if (GameState.BurnTurns == 0 || steps < 1) return;
    int& pending = board.stats.pendingDamage;
    const int turns = std::min(steps, GameState.BurnTurns);
    pending += BurnLoss(false) * turns;
    GameState.BurnTurns -= turns;
    if (GameState.BurnTurns == 0) {
        if (board.inFight && GameState.Foe.Kind == MonsterKinds::Burning && board.rules.DiceFights) {
            pending = (pending + 1) / 2;
        }
        AudioKit::Play("fizzle");
        ShowFire();
    }
    TakeHealth(BurnLoss(false) * steps, board.mover.pendingBurnLoss);
    if (GameState.Health <= 0 && board.rules.CountsRun) GameState.EndCause = burnt;
}

void Ailments::TickAtCell(GridPoint cell, int steps) {
    const bool wet = LevelData.CellTerrain[cell] == Terrains::Water;
    TickBurn(wet ? steps - 1 : steps);
    if (wet) QuenchBurn();
}

void Ailments::TickAlongPath(int count) {
    for (int i = 1; i <= count; ++i) TickAtCell(board.path.cells[i], 1);
}

void Ailments::CatchFire() {
    GameState.BurnTurns = turnsOfFire;
    firstHitPending = true;
    AudioKit::Play("burn");
    ShowFire();
}

// What he recovers in the same moment may still save him.
void Ailments::TakeFirstHit() {
    if (!std::exchange(firstHitPending, false) || GameState.BurnTurns == 0) return;
    const int loss = BurnLoss(true);
    board.mover.Shake(board.mover.heroFigure);
    PlayHeroVoice("hero-hurt");
    board.numbers.ShowHeroChange(-loss);
    board.stats.pendingDamage += loss;
    GameState.Health -= static_cast<float>(loss);
    if (!board.rules.CountsRun) return;
    GameState.RunDamageTaken += loss;
    if (GameState.Health <= 0) GameState.EndCause = burnt;
}

void Ailments::QuenchBurn() {
    AudioKit::Play(GameState.BurnTurns != 0 ? "fizzle" : "splash");
    GameState.BurnTurns = 0;
    ShowFire();
}

void Ailments::ShowFire() {
    const bool burns = GameState.BurnTurns > 0;
    Show(burnEffect, burns);
    Show(burnStatusPanel, burns);
    Show(burnFightPanel, burns && board.inFight);
    if (!burns) return;
    for (const Ref<KitTextLabel>& label : {burnStatusLabel, burnFightLabel}) {
        Write(label, ToText(BurnLoss(false)));
    }
}

void Ailments::Regenerate() {
    if (!GameState.RegenerationOn) return;
    int amount = PercentUp(GameState.HealthMax, 20);
    if (board.inFight) amount = PercentUp(static_cast<float>(amount), 20);
    board.stats.Heal(static_cast<float>(amount));
    StatusPanel::Instance->hero.Refresh();
    board.numbers.ShowHeroChange(amount);
    AudioKit::Play("heal");
    --GameState.RegenerationTurns;
}
