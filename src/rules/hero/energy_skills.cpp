#include "rules/hero/energy_skills.h"

#include "data/tables/balance.h"
#include "data/tables/rule_set.h"
#include "rules/hero/ailments.h"
#include "rules/hero/hero_strength.h"

int EnergyFor(const Game& game, int skill) {
    return BalanceOf(game).skillCost[game.worldInPlay - 1][skill];
}

bool& IsArmed(Game& game, int skill) {
    return skill == BreakSkill ? game.hero.breakArmed : game.hero.strikeArmed;
}

SkillPress PressSkill(Game& game, int skill) {
    if (skill != CureSkill && IsArmed(game, skill)) {
        IsArmed(game, skill) = false;
        GainEnergy(game, EnergyFor(game, skill));
        int& used = game.run.skillsUsed[skill];
        if (game.Rules().countsRun && used > 0) --used;
        return SkillPress::TakenBack;
    }
    if (!SpendEnergy(game, EnergyFor(game, skill))) return SkillPress::Refused;
    if (game.Rules().countsRun) ++game.run.skillsUsed[skill];
    if (skill == CureSkill) {
        LiftAilments(game);
        return SkillPress::Cured;
    }
    IsArmed(game, skill) = true;
    return SkillPress::Armed;
}
