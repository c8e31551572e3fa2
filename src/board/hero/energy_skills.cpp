#include "board/hero/energy_skills.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/hero_strength.h"

MODULE(EnergySkills).message("Press", &EnergySkills::Press);

namespace {

enum Skill { Break, CureAilments, Strike };

bool& IsArmed(int skill) {
    return skill == Break ? GameState.BreakAbilityArmed : GameState.OneShotArmed;
}

int CostOf(int skill) {
    return LevelData.SkillCost[GameState.CurrentWorld - 1][skill];
}

} // namespace

void EnergySkills::Press(int skill) {
    if (GameState.Health <= 0) return;
    if (!board.turnReady) {
        AudioKit::Play("refuse");
        return;
    }
    if (skill != CureAilments && IsArmed(skill)) {
        AudioKit::Play("action-cancel");
        Spend(skill);
        GainEnergy(CostOf(skill));
        StatusPanel::Instance->hero.Refresh();
        return;
    }
    if (!SpendEnergy(CostOf(skill))) {
        AudioKit::Play("refuse");
        StatusPanel::Instance->hero.ShowLackOf(HeroStatus::Means::Energy);
        return;
    }
    AudioKit::Play("action-ready");
    if (board.rules.CountsRun) ++GameState.SkillUseCounts[skill];
    StatusPanel::Instance->hero.RefreshEnergy();
    if (skill == CureAilments)
        Cure();
    else
        Arm(skill);
    if (skill == Strike && GameState.Fight.On) board.strike.Strike(GameState.Foe.Cell);
}

void EnergySkills::Arm(int skill) {
    IsArmed(skill) = true;
    StatusPanel::Instance->abilities.Arm(skill);
    board.hints.Show(skill == Break ? 0 : 1);
}

void EnergySkills::Spend(int skill) {
    IsArmed(skill) = false;
    StatusPanel::Instance->abilities.Disarm(skill);
    board.hints.Hide();
    ShowArmed(); // the other one may still wait
}

void EnergySkills::ShowArmed() {
    if (GameState.BreakAbilityArmed || GameState.OneShotArmed) {
        board.hints.Show(GameState.BreakAbilityArmed ? 0 : 1);
    }
}

void EnergySkills::Cure() {
    board.mover.ShowEffect(EffectSlots::CureEffect);
    board.stats.LiftAilments();
}

void EnergySkills::ClearCell(GridPoint cell) {
    AudioKit::Play("wall-break");
    Spend(Break);
    board.path.RemoveMarkers();
    board.cells.Clear(cell);
    board.objects.TakeAway(cell);
}

void EnergySkills::BlastCell(GridPoint cell) {
    AudioKit::Play("blast");
    Spend(Strike);
    board.path.RemoveMarkers();
    Instantiate(AssetCatalog.EffectPrefabs[EffectSlots::BlastEffect],
                {64.0f * static_cast<float>(cell.x), 64.0f * static_cast<float>(cell.y), -4});
    board.cells.Clear(cell);
    board.cells.SetWall(cell, false);
    board.cells.SetGround(cell, 0);
    board.tiles.RebuildTerrainAround(cell);
}
