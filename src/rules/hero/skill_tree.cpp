#include "rules/hero/skill_tree.h"

#include "engine/base/maths.h"
#include "rules/actions/events.h"
#include "rules/hero/ailments.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/prices.h"

// Most skills are checked where they matter, with HasLearned. This applies the others, which change the hero
// each time they are learned: the gains of first tiers add up.
static void GrantSkill(Game& game, int skill) {
    using namespace Skills;
    Hero& hero = game.hero;
    switch (skill) {
    case MoreHealth:
        hero.resistsPoison = false;
        hero.healthBonusPercent = 10;
        hero.ownHealth += static_cast<float>(PercentUp(hero.healthMax, hero.healthBonusPercent));
        break;
    case MoreEnergy:
        hero.energyBonusPercent += 10;
        hero.ownEnergy += 10;
        break;
    case Attack: ++hero.attackSteps; break;
    case Presence: hero.resistsWeakening = false; [[fallthrough]];
    case Menace: hero.monsterAttackMalus = 1; break;
    case Dread: hero.monsterAttackMalus = 2; break;
    case WarriorsNerve:
    case GuardiansNerve: hero.resistsWeakening = true; break;
    case WarriorsBlood:
    case RangersBlood:
    case GuardiansBlood:
    case RoguesBlood:
        hero.resistsPoison = true;
        CurePoison(game);
        break;
    default: break;
    }
    RecomputeHero(game);
    if (skill == MoreHealth || skill == VictoryHeal) hero.health = hero.healthMax;
    if (skill == MoreEnergy) GainEnergy(game, 10);
}

void ChooseSkillTree(Game& game, int tree) {
    game.hero.skillTree = tree;
}

bool CanLearn(const Game& game, int skill) {
    const int tier = skill % 4 + 1, now = game.hero.skillTier;
    return tier % 2 == 0 ? now == tier - 1 : now != tier && now != tier + 1;
}

Sale LearnSkill(Game& game, int skill) {
    const int place = skill % 4;
    const Sale sale =
        Pay(game, Currency::SkillPoints, PriceOf(place % 2 == 1 ? Ware::SecondSkill : Ware::FirstSkill),
            CanLearn(game, skill));
    if (sale != Sale::Done) return sale;
    if (skill == Skills::DoubleVenom && HasLearned(game, skill)) ++game.hero.venomDoublings;
    game.hero.skillTier = place + 1;
    game.hero.skillsTaken[place] = true;
    GrantSkill(game, skill);
    return sale;
}

bool HasLearned(const Game& game, int skill) {
    return game.hero.heroClass == skill / 4 && game.hero.skillsTaken[skill % 4];
}

bool TakesSecondAway(const Game& game, int skill) {
    if (!CanLearn(game, skill)) return false;
    switch (skill) {
    case Skills::MoreHealth: return game.hero.resistsPoison;
    case Skills::Presence: return game.hero.resistsWeakening;
    case Skills::Menace: return game.hero.monsterAttackMalus > 1;
    default: return false;
    }
}

Sale BuyCure(Game& game) {
    const Sale sale = Pay(game, Currency::SkillPoints, PriceOf(Ware::Cure));
    if (sale != Sale::Done) return sale;
    LiftAilments(game);
    if (game.Rules().cureLiftsAll) CureLastingAilments(game);
    return sale;
}
