#include "board/hero/energy_skills.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/cell_place.h"
#include "data/state/game_state.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/energy_skills.h"

MODULE(EnergySkills).message("Press", &EnergySkills::Press);

void EnergySkills::Press(int skill) {
    if (InPlay.hero.health <= 0) return;
    if (!board.turnReady) {
        AudioKit::Play("refuse");
        return;
    }
    StatusPanel& panel = *StatusPanel::Instance;
    switch (PressSkill(InPlay, skill)) {
    case SkillPress::Refused:
        AudioKit::Play("refuse");
        return panel.hero.ShowLackOf(HeroStatus::Means::Energy);
    case SkillPress::TakenBack:
        AudioKit::Play("action-cancel");
        ShowSpent(skill);
        return panel.hero.Refresh();
    case SkillPress::Cured:
        AudioKit::Play("action-ready");
        board.mover.ShowEffect(EffectSlots::CureEffect);
        return board.stats.ShowCured();
    case SkillPress::Armed:
        AudioKit::Play("action-ready");
        panel.hero.RefreshEnergy();
        panel.abilities.Arm(skill);
        board.hints.Show(skill == BreakSkill ? 0 : 1);
        if (skill == StrikeSkill && InPlay.fight.on) board.strike.Strike(InPlay.foe.cell);
    }
}

void EnergySkills::ShowSpent(int skill) {
    StatusPanel::Instance->abilities.Disarm(skill);
    board.hints.Hide();
    ShowArmed(); // the other one may still wait
}

void EnergySkills::ShowArmed() {
    if (InPlay.hero.breakArmed || InPlay.hero.strikeArmed) {
        board.hints.Show(InPlay.hero.breakArmed ? 0 : 1);
    }
}

void EnergySkills::UseOn(GridPoint cell, Deed deed) {
    const bool blast = deed == Deed::BlastFire;
    AudioKit::Play(blast ? "blast" : "wall-break");
    UseSkillOn(InPlay, cell, deed);
    ShowSpent(blast ? StrikeSkill : BreakSkill);
    board.path.RemoveMarkers();
    if (deed == Deed::ClearTrap) return board.objects.TakeAway(cell);
    Instantiate(AssetCatalog.EffectPrefabs[blast ? EffectSlots::BlastEffect : EffectSlots::BreakEffect],
                PlaceOfCell(cell, -4));
    if (blast) return board.tiles.RebuildTerrainAround(cell);
    AudioKit::Play("wall-burst");
    board.tiles.RebuildSolidAround(cell);
}
