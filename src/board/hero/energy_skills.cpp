#include "board/hero/energy_skills.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/cell_place.h"
#include "data/state/in_play.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/energy_skills.h"
#include "rules/turn/turn.h"
#include "ui/panels.h"

MODULE(EnergySkills).message("Press", &EnergySkills::Press);

void EnergySkills::Press(int skill) {
    board.mover.Settle();
    if (InPlay.hero.health <= 0) return;
    const bool canAct = board.turnReady || skill == CureSkill; // the cure may also come while dice roll
    if (!canAct || Panels::AnyOpen()) {
        AudioKit::Play("refuse");
        return;
    }
    const auto strike = [](Game& game) {
        return PressSkill(game, StrikeSkill) == SkillPress::Armed ? StrikeNow(game) : Turn();
    };
    const bool strikes = skill == StrikeSkill && InPlay.fight.on;
    if (strikes && !board.IsMeant(WouldKillHero(InPlay, strike), InPlay.foe.cell)) return;
    StatusPanel& panel = *StatusPanel::Instance;
    switch (PressSkill(InPlay, skill)) {
    case SkillPress::Refused:
        AudioKit::Play("refuse");
        return panel.hero.ShowLackOf(HeroStatus::Means::Energy);
    case SkillPress::TakenBack:
        AudioKit::Play("action-cancel");
        ShowSpent(skill);
        break;
    case SkillPress::Cured:
        AudioKit::Play("action-ready");
        board.mover.ShowEffect("effects/cure-effect");
        panel.abilities.ShowCure();
        break;
    case SkillPress::Armed:
        AudioKit::Play("action-ready");
        panel.abilities.Arm(skill);
        board.hints.Show(skill == BreakSkill ? 0 : 1);
        if (strikes) return board.show.Begin(StrikeNow(InPlay));
    }
    board.Refresh();
}

void EnergySkills::ShowSpent(int skill) {
    StatusPanel::Instance->abilities.Disarm(skill);
    board.hints.Hide();
    ShowArmed(); // the other skill may still be armed
}

void EnergySkills::ShowArmed() {
    if (InPlay.hero.breakArmed || InPlay.hero.strikeArmed) {
        board.hints.Show(InPlay.hero.breakArmed ? 0 : 1);
    }
}

void EnergySkills::Show(const SkillUsed& used) {
    const bool blast = used.deed == Deed::BlastFire;
    AudioKit::Play(blast ? "blast" : "wall-break");
    ShowSpent(blast ? StrikeSkill : BreakSkill);
    if (used.deed == Deed::ClearTrap) return board.objects.TakeAway(used.cell);
    Instantiate(Resources::Load<Prefab>(blast ? "effects/blast-effect" : "effects/break-effect"),
                PlaceOfCell(used.cell, -4));
    if (blast) return board.tiles.RebuildTerrainAround(used.cell);
    AudioKit::Play("wall-burst");
    board.tiles.RebuildSolidAround(used.cell);
}

void EnergySkills::Show(const SkillBlow& blow) {
    ShowSpent(StrikeSkill);
    AudioKit::Play("blast");
    const Vector3 place = board.fight.monsterObject->transform.Position();
    Instantiate(Resources::Load<Prefab>("effects/blast-effect"), {place.x, place.y, -4});
    board.fight.ShowDamage(blow.damage, blow.victory);
}
