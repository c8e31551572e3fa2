#include "board/hero/skill_tree.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/events.h"
#include "rules/hero/ailments.h"
#include "rules/hero/hero_strength.h"
#include "ui/panels.h"

MODULE(SkillTree)
    .message("ChooseTree", &SkillTree::ChooseTree)
    .message("Learn", &SkillTree::Learn)
    .message("BuyCure", &SkillTree::BuyCure);

namespace {

constexpr int firstTierPrice = 50, secondTierPrice = 100, curePrice = 40;

bool PaySkillPoints(int price, bool available = true) {
    return StatusPanel::Instance->hero.Pay(HeroStatus::Means::SkillPoints, price, available);
}

// The others change him, and sound like it.
bool BlessesHero(int skill) {
    return skill == 0 || skill == 1 || skill == 5;
}

} // namespace

void SkillTree::ChooseTree(int tree) {
    AudioKit::Play(tree == 1 ? "blessing" : "transform");
    GameState.SkillTreeChosen = true;
    GameState.SkillTree = tree;
    Panels::Close();
    StatusPanel::Instance->skills.Open();
}

// A second tier needs the first one of its branch. Who goes over to the other branch keeps what he can do.
void SkillTree::Learn(int skill) {
    const int tier = skill % 4 + 1;
    const bool second = tier % 2 == 0;
    const int learned = GameState.SkillTier;
    const bool open = second ? learned == tier - 1 : learned != tier && learned != tier + 1;
    if (!PaySkillPoints(second ? secondTierPrice : firstTierPrice, open)) return;
    AudioKit::Play(BlessesHero(skill) ? "blessing" : "transform");
    GameState.SkillTier = tier;
    bool GameStateData::*const taken[] = {
        &GameStateData::Tree1FirstSkillTaken, &GameStateData::Tree1SecondSkillTaken,
        &GameStateData::Tree2FirstSkillTaken, &GameStateData::Tree2SecondSkillTaken};
    GameState.*taken[tier - 1] = true;
    Apply(skill);
    StatusPanel::Instance->skills.ShowEmblem();
    StatusPanel::Instance->hero.Refresh();
    Panels::Dismiss();
    board.look.RefreshTint();
}

void SkillTree::Apply(int skill) {
    switch (skill) {
    case 0:
        GameState.HealthBonusPercent = 10;
        GameState.HeroResistsPoison = false;
        GameState.HealthMax +=
            static_cast<float>(PercentUp(GameState.HealthMax, GameState.HealthBonusPercent));
        GameState.Health = GameState.HealthMax;
        break;
    case 2:
        ResistWeakening(false);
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
        ChangeAttack(board.rules, 1);
        break;
    case 15: GameState.HeroStrikesInRevenge = true; break;
    case 16:
        GameState.PoisonAttackDoubled = true;
        GameState.PoisonAttackDamage *= 2;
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
    case 9: ResistWeakening(true); break;
    case 1:
    case 5:
    case 11:
    case 17: LearnToResistPoison(); break;
    default: break;
    }
}

void SkillTree::LearnToResistPoison() {
    GameState.HeroResistsPoison = true;
    board.mover.ShowEffect(EffectSlots::CureEffect);
    CurePoison();
    board.ailments.ShowPoisoned();
}

// What he carries of it already costs him a step less, or one more, from now on.
void SkillTree::ResistWeakening(bool resists) {
    if (GameState.HeroResistsWeakening == resists) return;
    GameState.HeroResistsWeakening = resists;
    ChangeAttack(board.rules, resists ? GameState.WeakenCount : -GameState.WeakenCount);
}

void SkillTree::BuyCure() {
    if (!PaySkillPoints(curePrice)) return;
    AudioKit::Play("blessing");
    board.mover.ShowEffect(EffectSlots::CureEffect);
    board.stats.LiftAilments();
    if (board.rules.CureLiftsAll) CureLastingAilments(board.rules);
    board.ailments.ShowLasting();
    Panels::Dismiss();
}
