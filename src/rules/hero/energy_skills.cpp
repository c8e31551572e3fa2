#include "rules/hero/energy_skills.h"

#include "data/state/level_data.h"
#include "rules/hero/ailments.h"
#include "rules/hero/hero_strength.h"

int EnergyFor(int skill) {
    return LevelData.SkillCost[GameState.CurrentWorld - 1][skill];
}

bool& IsArmed(int skill) {
    return skill == BreakSkill ? GameState.BreakAbilityArmed : GameState.OneShotArmed;
}

SkillPress PressSkill(const RuleSet& rules, int skill) {
    if (skill != CureSkill && IsArmed(skill)) {
        IsArmed(skill) = false;
        GainEnergy(EnergyFor(skill));
        if (rules.CountsRun) --GameState.SkillUseCounts[skill];
        return SkillPress::TakenBack;
    }
    if (!SpendEnergy(EnergyFor(skill))) return SkillPress::Refused;
    if (rules.CountsRun) ++GameState.SkillUseCounts[skill];
    if (skill == CureSkill) {
        LiftAilments(rules);
        return SkillPress::Cured;
    }
    IsArmed(skill) = true;
    return SkillPress::Armed;
}
