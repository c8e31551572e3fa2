// Tries out what would happen: rules that run while it lives change nothing for good. It keeps what a turn of
// the hero may change, so it is quick enough for each cell of a way.
#pragma once

#include "data/state/game_state.h"
#include "rules/cells/board_cells.h"

class Trial {
public:
    explicit Trial(BoardCells& cells);
    ~Trial();
    Trial(const Trial&) = delete;
    Trial& operator=(const Trial&) = delete;

private:
    using G = GameStateData;
    static constexpr int G::*numbers[] = {
        &G::HeroLevel,         &G::Experience,         &G::ExperienceNeeded,
        &G::AttackBonus,       &G::DefenceBonus,       &G::Coins,
        &G::SkillPoints,       &G::PoisonStackCount,   &G::PoisonStrength,
        &G::PoisonTurns,       &G::BurnTurns,          &G::WeakenCount,
        &G::RegenerationTurns, &G::AbilityTier,        &G::HealPotionCount,
        &G::EnergyPotionCount, &G::PoisonAttackDamage, &G::AttackItemCount,
        &G::DefenceItemCount,  &G::RunDamageDealt,     &G::RunDamageTaken,
        &G::EndCause,          &G::ActionCode,         &G::ArmedPlace,
        &G::WornActionChargeA, &G::WornActionChargeB,  &G::WornActionChargeC};
    static constexpr float G::*amounts[] = {&G::Health,     &G::HealthMax, &G::Energy,      &G::EnergyMax,
                                            &G::AttackBase, &G::Attack,    &G::DefenceBase, &G::Defence};
    static constexpr bool G::*flags[] = {
        &G::Poisoned,         &G::BreakAbilityArmed,      &G::OneShotArmed, &G::RegenerationOn,
        &G::WeakenGuardReady, &G::PoisonGuardReady,       &G::HealItemHeld, &G::HeroUnseen,
        &G::ReachActionArmed, &G::OpeningStrikeKind5Ready};
    template<class T, std::size_t Count> struct Values {
        T G::*const (&members)[Count];
        T kept[Count];
        explicit Values(T G::*const (&members)[Count]) : members(members) {
            for (std::size_t i = 0; i < Count; ++i) kept[i] = GameState.*members[i];
        }
        ~Values() {
            for (std::size_t i = 0; i < Count; ++i) GameState.*members[i] = kept[i];
        }
    };

    BoardCells& cells;
    List<BoardCells::KeptCell> keptCells;
    List<BoardCells::KeptCell>* outer; // of a trial within a trial
    List<MonsterEntry> monsters;
    Values<int, std::size(numbers)> keptNumbers{numbers};
    Values<float, std::size(amounts)> keptAmounts{amounts};
    Values<bool, std::size(flags)> keptFlags{flags};
    GridPoint hero = InPlay.hero.cell;
    HeroMove move = InPlay.hero.move;
    Fight fight = InPlay.fight;
    Foe foe = InPlay.foe;
    List<int> keys = InPlay.hero.keys, defeats = InPlay.run.defeated, charges = InPlay.hero.charges,
              skillUses = InPlay.run.skillsUsed;
};
