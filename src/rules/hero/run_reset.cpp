#include "rules/hero/run_reset.h"

#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "rules/actions/actions.h"
#include "rules/hero/growth.h"

namespace {

template<class... Members> void SetBack(Members GameStateData::*... members) {
    static const GameStateData fresh;
    ((GameState.*members = fresh.*members), ...);
}

} // namespace

void ResetHeroForRun(const RuleSet& rules) {
    using G = GameStateData;
    SetBack(&G::ExperienceCarry, &G::Experience, &G::HealthBonusPercent, &G::EnergyBonusPercent,
            &G::AttackBonus, &G::AttackGear, &G::DefenceBonus, &G::DefenceGear, &G::ExtraHealthGrowth,
            &G::ExtraEnergyGrowth, &G::ExtraAttackGrowth, &G::ExtraDefenceGrowth, &G::Coins, &G::SkillPoints);
    // What ails him
    SetBack(&G::HeroAilments, &G::Poisoned, &G::PoisonStackCount, &G::PoisonStrength, &G::PoisonTurns,
            &G::BurnTurns, &G::WeakenCount, &G::RegenerationTurns, &G::Move);
    // What he carries
    SetBack(&G::AbilityTier, &G::SkillUseCounts, &G::BreakAbilityArmed, &G::OneShotArmed, &G::HealPotionCount,
            &G::EnergyPotionCount, &G::HealItemHeld, &G::GearABought, &G::GearBBought, &G::GearCBought,
            &G::KeyCounts);
    // The skill tree
    SetBack(&G::SkillTreeChosen, &G::SkillTree, &G::SkillTier, &G::Tree1FirstSkillTaken,
            &G::Tree1SecondSkillTaken, &G::Tree2FirstSkillTaken, &G::Tree2SecondSkillTaken,
            &G::HeroResistsPoison, &G::HeroResistsWeakening, &G::FelledMonsterCannotStrike, &G::FocusOnKind1,
            &G::FocusOnKind4, &G::FocusOnKind5, &G::BreakCostHalved, &G::VictoryHealFromSkill,
            &G::EnergyRaised, &G::OneShotStrengthened, &G::AttackSkillLearned, &G::HeroStrikesInRevenge,
            &G::PoisonAttackDoubled, &G::MonsterMalusSkillOne, &G::MonsterMalusSkillTwo);
    // Worn items, the armed actions of the dice boards and the monster he fought last
    SetBack(&G::WornItemA, &G::WornItemB, &G::WornItemC, &G::WornActionA, &G::WornActionB, &G::WornActionC,
            &G::WornActionChargeA, &G::WornActionChargeB, &G::WornActionChargeC, &G::KindOneAdvantage,
            &G::KindOneAttackBonus, &G::MonsterMalusFromGear, &G::VictoryHealFromGear,
            &G::ExtraCoinsPerVictory, &G::BurnDamageHalved, &G::PoisonDamageHalved, &G::KeysNotUsedUp,
            &G::ClassCellsOpenToAll, &G::PoisonAttackOn, &G::PoisonAttackBonus);
    SetBack(&G::ActionCode, &G::ArmedPlace, &G::HealthTaken, &G::EnergyTaken, &G::WeakenGuardReady,
            &G::PoisonGuardReady, &G::ReachActionArmed, &G::RegenerationOn, &G::OpeningStrikeKind5Ready,
            &G::HeroUnseen);
    SetBack(&G::Fight, &G::Foe, &G::MonsterAttackMalus, &G::MonsterDefenceMalus);
    // The fourth class has an easy prey, the fifth poisons with every blow.
    InPlay.hero.kindOneAdvantage = InPlay.hero.heroClass == 3;
    InPlay.hero.poisonAttackOn = InPlay.hero.heroClass == 4;
    InPlay.hero.level = rules.RunHasWorlds ? 1 : 20 * (InPlay.world - 1) + 1;
    InPlay.hero.experienceNeeded = ExperienceFor(rules, InPlay.hero.level);
    LevelData.ResetHeroReach();
    InPlay.hero.charges = List<int>(3, Actions::ChargesAtStart(rules));
}
