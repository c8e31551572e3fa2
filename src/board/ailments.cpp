#include "board/ailments.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/board_controller.h"
#include "data/game_state.h"
#include "engine/label.h"
#include "engine/text.h"
#include "hud/status_panel.h"

namespace {

constexpr int water = 3; // LevelData.CellTerrain
constexpr int turnsOfFire = 4;
constexpr int emberGiant = 8; // a monster kind

int BurnDamage(int column) {
    const int damage = LevelData.BurnDamage[GameState.CurrentWorld - 1][column];
    return GameState.BurnDamageHalved ? damage / 2 : damage;
}

} // namespace

void Ailments::Start() {
    firstHitPending = false;
    ShowFire(GameState.BurnTurns > 0);
}

void Ailments::ShowFire(bool burns) {
    for (const Ref<GameObject>& sign : {burnEffect, burnStatusPanel}) {
        if (sign) sign->SetActive(burns);
    }
    if (burnFightPanel && !burns) burnFightPanel->SetActive(false);
    if (!burns || !burnStatusLabel) return;
    burnStatusLabel->SetText(ToText(BurnDamage(1)));
    burnStatusLabel->Commit();
}

// In a fight at once, else at the end of the move.
void Ailments::TakeHealth(int amount, int& pendingLoss) {
    if (board.inFight)
        GameState.Health -= static_cast<float>(amount);
    else
        pendingLoss = std::max(pendingLoss, 0) + amount;
}

void Ailments::TickPoison(int steps) {
    if (!GameState.Poisoned) return;
    int& pending = board.stats.pendingDamage;
    const int strength = GameState.PoisonStackCount * GameState.PoisonStrength;
    const bool resists = GameState.HeroResistsPoison || GameState.PoisonDamageHalved;
    if (!resists)
        pending += strength;
    else if (board.rules.PoisonHalvesSum)
        pending = (pending + strength) / 2;
    else
        pending += (strength + 1) / 2;
    for (int i = 0; i < steps; ++i) {
        if (GameState.PoisonTurns > 0) TakeHealth(pending, board.mover.pendingPoisonLoss);
        --GameState.PoisonTurns;
    }
    if (GameState.PoisonTurns <= 0) {
        GameState.Poisoned = false;
        GameState.PoisonStackCount = GameState.PoisonStrength = 0;
        StatusPanel::Instance->hero.Refresh();
        StatusPanel::Instance->ailments.HidePoisoned();
    }
    board.look.RefreshTint();
}

// A fire that goes out on the way still takes health for every step, but shows only the turns it had left.
void Ailments::TickBurn(int steps) {
    if (GameState.BurnTurns == 0) return;
    steps = std::max(steps, 0);
    int& pending = board.stats.pendingDamage;
    pending += BurnDamage(1) * std::min(steps, GameState.BurnTurns);
    GameState.BurnTurns -= std::min(steps, GameState.BurnTurns);
    if (GameState.BurnTurns == 0) {
        if (board.inFight && GameState.MonsterKind == emberGiant && board.rules.DiceFights) {
            pending = (pending + 1) / 2;
        }
        AudioKit::Play("fizzle");
        ShowFire(false);
    }
    TakeHealth(BurnDamage(1) * steps, board.mover.pendingBurnLoss);
    if (GameState.Health < 0 && board.rules.CountsRun) GameState.EndCause = 4;
}

void Ailments::TickAtCell(int column, int row, int steps) {
    const bool wet = LevelData.CellTerrain[column][row] == water;
    TickBurn(wet ? steps - 1 : steps);
    if (wet) QuenchBurn();
}

void Ailments::TickAlongPath(int count) {
    for (int i = 1; i <= count; ++i) TickAtCell(board.path.columns[i], board.path.rows[i], 1);
}

int Ailments::FirstHit() const {
    return BurnDamage(0);
}

void Ailments::StartBurn() {
    GameState.BurnTurns = turnsOfFire;
    ShowFire(true);
    firstHitPending = board.mover.hurtShakePending = true;
    PlayHeroVoice("hero-hurt");
    AudioKit::Play("burn");
    const int firstHit = FirstHit();
    if (board.rules.CountsRun) GameState.RunDamageTaken += firstHit;
    StatusPanel::Instance->popups.ShowHeroDamage(firstHit);
    board.numbers.ShowHeroChange(-firstHit);
}

void Ailments::QuenchBurn() {
    AudioKit::Play(GameState.BurnTurns != 0 ? "fizzle" : "splash");
    GameState.BurnTurns = 0;
    ShowFire(false);
}

void Ailments::Regenerate() {
    if (!GameState.RegenerationOn) return;
    int amount = CeilToInt(GameState.HealthMax * 20 / 100);
    if (board.inFight) amount = CeilToInt(static_cast<float>(amount) * 20 / 100);
    board.stats.Heal(amount);
    board.numbers.ShowHeroChange(amount);
    AudioKit::Play("heal");
    --GameState.RegenerationTurns;
}
