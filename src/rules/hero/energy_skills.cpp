#include "rules/hero/energy_skills.h"

#include "data/state/level_data.h"
#include "rules/hero/ailments.h"
#include "rules/hero/hero_strength.h"

int EnergyFor(int skill) {
    return InPlay.balance.skillCost[InPlay.worldInPlay - 1][skill];
}

bool& IsArmed(int skill) {
    return skill == BreakSkill ? InPlay.hero.breakArmed : InPlay.hero.strikeArmed;
}

SkillPress PressSkill(const RuleSet& rules, int skill) {
    if (skill != CureSkill && IsArmed(skill)) {
        IsArmed(skill) = false;
        GainEnergy(EnergyFor(skill));
        if (rules.CountsRun) --InPlay.run.skillsUsed[skill];
        return SkillPress::TakenBack;
    }
    if (!SpendEnergy(EnergyFor(skill))) return SkillPress::Refused;
    if (rules.CountsRun) ++InPlay.run.skillsUsed[skill];
    if (skill == CureSkill) {
        LiftAilments(rules);
        return SkillPress::Cured;
    }
    IsArmed(skill) = true;
    return SkillPress::Armed;
}
