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
    if (std::exchange(InPlay.hero.resistsWeakening, resists) == resists) return;
    ChangeAttack(rules, resists ? InPlay.hero.weakenings : -InPlay.hero.weakenings);
}

void GrantSkill(const RuleSet& rules, int skill) {
    switch (skill) {
    case 0:
        InPlay.hero.healthBonusPercent = 10;
        InPlay.hero.resistsPoison = false;
        InPlay.hero.healthMax +=
            static_cast<float>(PercentUp(InPlay.hero.healthMax, InPlay.hero.healthBonusPercent));
        InPlay.hero.health = InPlay.hero.healthMax;
        break;
    case 2:
        ResistWeakening(rules, false);
        InPlay.hero.monsterAttackMalus = 1;
        break;
    case 4: InPlay.hero.focusOnKind4 = true; break;
    case 6: InPlay.hero.focusOnKind1 = true; break;
    case 7: InPlay.hero.breakCostHalved = true; break;
    case 8: InPlay.hero.focusOnKind5 = true; break;
    case 10:
        InPlay.hero.victoryHealFromSkill = true;
        InPlay.hero.health = InPlay.hero.healthMax;
        break;
    case 12:
        InPlay.hero.energyRaised = true;
        InPlay.hero.energyBonusPercent += 10;
        InPlay.hero.energy += 10;
        InPlay.hero.energyMax += 10;
        break;
    case 13: InPlay.hero.strikeStrengthened = true; break;
    case 14:
        InPlay.hero.attackSkillLearned = true;
        ChangeAttack(rules, 1);
        break;
    case 15: InPlay.hero.strikesInRevenge = true; break;
    case 16:
        InPlay.hero.poisonAttackDoubled = true;
        InPlay.ApplyPoisonAttack();
        break;
    case 18:
        InPlay.hero.monsterMalusSkillOne = true;
        InPlay.hero.monsterAttackMalus = 1;
        break;
    case 19:
        InPlay.hero.monsterMalusSkillTwo = true;
        InPlay.hero.monsterAttackMalus = 2;
        break;
    case 3:
    case 9: ResistWeakening(rules, true); break;
    case 1:
    case 5:
    case 11:
    case 17:
        InPlay.hero.resistsPoison = true;
        CurePoison();
        break;
    default: break;
    }
}

} // namespace

void ChooseSkillTree(int tree) {
    InPlay.hero.treeChosen = true;
    InPlay.hero.skillTree = tree;
}

Sale LearnSkill(const RuleSet& rules, int skill) {
    const int tier = skill % 4 + 1, learned = InPlay.hero.skillTier;
    const bool second = tier % 2 == 0;
    const bool open = second ? learned == tier - 1 : learned != tier && learned != tier + 1;
    const Sale sale =
        Pay(Currency::SkillPoints, PriceOf(second ? Ware::SecondSkill : Ware::FirstSkill), open);
    if (sale != Sale::Done) return sale;
    InPlay.hero.skillTier = tier;
    bool* const taken[] = {&InPlay.hero.firstSkillOfTree1, &InPlay.hero.secondSkillOfTree1,
                           &InPlay.hero.firstSkillOfTree2, &InPlay.hero.secondSkillOfTree2};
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
