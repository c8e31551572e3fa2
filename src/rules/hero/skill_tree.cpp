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
void ResistWeakening(Game& game, bool resists) {
    if (std::exchange(game.hero.resistsWeakening, resists) == resists) return;
    ChangeAttack(game, resists ? game.hero.weakenings : -game.hero.weakenings);
}

void GrantSkill(Game& game, int skill) {
    switch (skill) {
    case 0:
        game.hero.healthBonusPercent = 10;
        game.hero.resistsPoison = false;
        game.hero.healthMax +=
            static_cast<float>(PercentUp(game.hero.healthMax, game.hero.healthBonusPercent));
        game.hero.health = game.hero.healthMax;
        break;
    case 2:
        ResistWeakening(game, false);
        game.hero.monsterAttackMalus = 1;
        break;
    case 4: game.hero.focusOnKind4 = true; break;
    case 6: game.hero.focusOnKind1 = true; break;
    case 7: game.hero.breakCostHalved = true; break;
    case 8: game.hero.focusOnKind5 = true; break;
    case 10:
        game.hero.victoryHealFromSkill = true;
        game.hero.health = game.hero.healthMax;
        break;
    case 12:
        game.hero.energyRaised = true;
        game.hero.energyBonusPercent += 10;
        game.hero.energy += 10;
        game.hero.energyMax += 10;
        break;
    case 13: game.hero.strikeStrengthened = true; break;
    case 14:
        game.hero.attackSkillLearned = true;
        ChangeAttack(game, 1);
        break;
    case 15: game.hero.strikesInRevenge = true; break;
    case 16:
        game.hero.poisonAttackDoubled = true;
        game.ApplyPoisonAttack();
        break;
    case 18:
        game.hero.monsterMalusSkillOne = true;
        game.hero.monsterAttackMalus = 1;
        break;
    case 19:
        game.hero.monsterMalusSkillTwo = true;
        game.hero.monsterAttackMalus = 2;
        break;
    case 3:
    case 9: ResistWeakening(game, true); break;
    case 1:
    case 5:
    case 11:
    case 17:
        game.hero.resistsPoison = true;
        CurePoison(game);
        break;
    default: break;
    }
}

} // namespace

void ChooseSkillTree(Game& game, int tree) {
    game.hero.treeChosen = true;
    game.hero.skillTree = tree;
}

Sale LearnSkill(Game& game, int skill) {
    const int tier = skill % 4 + 1, learned = game.hero.skillTier;
    const bool second = tier % 2 == 0;
    const bool open = second ? learned == tier - 1 : learned != tier && learned != tier + 1;
    const Sale sale =
        Pay(game, Currency::SkillPoints, PriceOf(second ? Ware::SecondSkill : Ware::FirstSkill), open);
    if (sale != Sale::Done) return sale;
    game.hero.skillTier = tier;
    bool* const taken[] = {&game.hero.firstSkillOfTree1, &game.hero.secondSkillOfTree1,
                           &game.hero.firstSkillOfTree2, &game.hero.secondSkillOfTree2};
    *taken[tier - 1] = true;
    GrantSkill(game, skill);
    return sale;
}

Sale BuyCure(Game& game) {
    const Sale sale = Pay(game, Currency::SkillPoints, PriceOf(Ware::Cure));
    if (sale != Sale::Done) return sale;
    LiftAilments(game);
    if (game.Rules().cureLiftsAll) CureLastingAilments(game);
    return sale;
}
