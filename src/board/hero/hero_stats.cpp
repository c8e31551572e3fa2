#include "board/hero/hero_stats.h"

#include "board/board.h"
#include "data/state/game_state.h"
#include "data/tables/amounts.h"
#include "hud/panel/status_panel.h"

namespace {

constexpr int venomous = 4; // a monster kind

// Worn things count like his own strength. Two of the lasting ailments halve it.
float Strength(float base, int gear, bool halved) {
    const float strength = std::max(base + static_cast<float>(gear), 0.0f);
    return halved ? strength / 2 : strength;
}

} // namespace

float WithBonus(float base, int steps, bool wholeBonus) {
    const double bonus = static_cast<double>(base) * steps * 10 / 100;
    const auto whole = static_cast<float>(bonus);
    return std::max(static_cast<float>(base + (!wholeBonus ? bonus
                                               : steps > 0 ? CeilToInt(whole)
                                                           : FloorToInt(whole))),
                    0.0f);
}

void HeroStats::ShowPendingDamage() {
    if (pendingDamage != 0) StatusPanel::Instance->popups.ShowHeroDamage(pendingDamage);
    pendingDamage = 0;
}

HeroStrength HeroStats::Recompute() {
    const FightSteps dice = board.StepsOfFight();
    const bool warded = board.rules.DiceFights && board.inFight && GameState.HeroResistsPoison &&
                        GameState.Foe.Kind == venomous;
    const HeroStrength hero = {
        Strength(GameState.AttackBase, GameState.AttackGear, GameState.HeroAilments[0]),
        Strength(GameState.DefenceBase, GameState.DefenceGear, GameState.HeroAilments[1]),
        GameState.AttackBonus + dice.heroAttack,
        GameState.DefenceBonus + dice.heroDefence + (warded ? 2 : 0)};
    GameState.Attack = WithBonus(hero.attack, hero.attackSteps, board.rules.RoundBonusUp);
    GameState.Defence = WithBonus(hero.defence, hero.defenceSteps, board.rules.RoundBonusUp);
    return hero;
}

void HeroStats::ChangeAttack(int steps) {
    GameState.AttackBonus += steps;
    Recompute();
}

void HeroStats::ChangeDefence(int steps) {
    GameState.DefenceBonus += steps;
    Recompute();
}

void HeroStats::Heal(float amount) {
    GameState.Health = std::min(GameState.Health + amount, GameState.HealthMax);
}

void HeroStats::GainEnergy(int amount) {
    GameState.Energy = std::min(GameState.Energy + static_cast<float>(amount), GameState.EnergyMax);
}

bool HeroStats::SpendEnergy(int amount) {
    if (GameState.Energy < static_cast<float>(amount)) return false;
    GameState.Energy -= static_cast<float>(amount);
    return true;
}

void HeroStats::Weaken() {
    ++GameState.WeakenCount;
    ChangeAttack(-StepsOfWeakening());
    StatusPanel::Instance->ailments.ShowWeakened();
    board.look.RefreshTint();
}

void HeroStats::LiftWeakening() {
    ChangeAttack(GameState.WeakenCount * StepsOfWeakening());
    GameState.WeakenCount = 0;
}

void HeroStats::LiftAilments() {
    LiftWeakening();
    board.ailments.CurePoison();
    StatusPanel::Instance->abilities.ShowCure();
    StatusPanel::Instance->hero.Refresh();
}
