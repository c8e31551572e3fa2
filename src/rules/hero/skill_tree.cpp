#include "rules/hero/skill_tree.h"

#include "data/state/level_data.h"
#include "engine/base/maths.h"
#include "rules/actions/events.h"
#include "rules/hero/ailments.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/prices.h"

#include <utility>

namespace {

// What he carries of it already costs him a step less, or one more, from now on.
void ResistWeakening(const RuleSet& rules, bool resists) {
    if (std::exchange(GameState.HeroResistsWeakening, resists) == resists) return;
    ChangeAttack(rules, resists ? GameState.WeakenCount : -GameState.WeakenCount);
}

void GrantSkill(const RuleSet& rules, int skill) {
    switch (skill) {
    case 0:
        GameState.HealthBonusPercent = 10;
        GameState.HeroResistsPoison = false;
        GameState.HealthMax +=
            static_cast<float>(PercentUp(GameState.HealthMax, GameState.HealthBonusPercent));
        GameState.Health = GameState.HealthMax;
        break;
    case 2:
        ResistWeakening(rules, false);
        GameState.MonsterAttackMalus = 1;
        break;
    case 4: GameState.FocusOnKind4 = true; break;
    case 6: GameState.FocusOnKind1 = true; break;
    case 7: GameState.BreakCostHalved = true; break;
    case 8: GameState.FocusOnKind5 = true; break;
    case 10:
        GameState.VictoryHealFromSkill = true;
        GameState.Health = GameState.HealthMax;
        break;
    case 12:
        GameState.EnergyRaised = true;
        GameState.EnergyBonusPercent += 10;
        GameState.Energy += 10;
        GameState.EnergyMax += 10;
        break;
    case 13: GameState.OneShotStrengthened = true; break;
    case 14:
        GameState.AttackSkillLearned = true;
        ChangeAttack(rules, 1);
        break;
    case 15: GameState.HeroStrikesInRevenge = true; break;
    case 16:
        GameState.PoisonAttackDoubled = true;
        LevelData.ApplyPoisonAttack();
        break;
    case 18:
        GameState.MonsterMalusSkillOne = true;
        GameState.MonsterAttackMalus = 1;
        break;
    case 19:
        GameState.MonsterMalusSkillTwo = true;
        GameState.MonsterAttackMalus = 2;
        break;
    case 3:
    case 9: ResistWeakening(rules, true); break;
    case 1:
    case 5:
    case 11:
    case 17:
        GameState.HeroResistsPoison = true;
        CurePoison();
        break;
    default: break;
    }
}

} // namespace

void ChooseSkillTree(int tree) {
    GameState.SkillTreeChosen = true;
    GameState.SkillTree = tree;
}

Sale LearnSkill(const RuleSet& rules, int skill) {
    const int tier = skill % 4 + 1, learned = GameState.SkillTier;
    const bool second = tier % 2 == 0;
    const bool open = second ? learned == tier - 1 : learned != tier && learned != tier + 1;
    const Sale sale =
        Pay(Currency::SkillPoints, PriceOf(second ? Ware::SecondSkill : Ware::FirstSkill), open);
    if (sale != Sale::Done) return sale;
    GameState.SkillTier = tier;
    bool* const taken[] = {&GameState.Tree1FirstSkillTaken, &GameState.Tree1SecondSkillTaken,
                           &GameState.Tree2FirstSkillTaken, &GameState.Tree2SecondSkillTaken};
    *taken[tier - 1] = true;
    GrantSkill(rules, skill);
    return sale;
}

Sale BuyCure(const RuleSet& rules) {
    const Sale sale = Pay(Currency::SkillPoints, PriceOf(Ware::Cure));
    if (sale != Sale::Done) return sale;
    LiftAilments(rules);
    if (rules.CureLiftsAll) CureLastingAilments(rules);
    return sale;
}
