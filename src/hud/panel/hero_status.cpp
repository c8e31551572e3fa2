#include "hud/panel/hero_status.h"

#include "audio/audio_kit.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/motion/tween.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "hud/digit_sprites.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/hero_strength.h"
#include "ui/fitting_text.h"
#include "ui/gauge.h"
#include "ui/scene_parts.h"

MODULE(HeroStatus)
    .field("nameLabel", &HeroStatus::nameLabel)
    .field("levelLabel", &HeroStatus::levelLabel)
    .field("classLabel", &HeroStatus::classLabel)
    .field("healthLabel", &HeroStatus::healthLabel)
    .field("energyLabel", &HeroStatus::energyLabel)
    .field("experienceLabel", &HeroStatus::experienceLabel)
    .field("coinsLabel", &HeroStatus::coinsLabel)
    .field("skillPointsLabel", &HeroStatus::skillPointsLabel)
    .field("poisonAttackPanel", &HeroStatus::poisonAttackPanel)
    .field("poisonAttackLabel", &HeroStatus::poisonAttackLabel)
    .field("healthBar", &HeroStatus::healthBar)
    .field("energyBar", &HeroStatus::energyBar)
    .field("experienceBar", &HeroStatus::experienceBar)
    .field("attack", &HeroStatus::attack)
    .field("defence", &HeroStatus::defence)
    .field("keyMarkers", &HeroStatus::keyMarkers)
    .field("keyCounts", &HeroStatus::keyCounts);

namespace {

std::string OutOf(float value, float maximum) {
    return ToText(std::max(CeilToInt(value), 0)) + " / " + ToText(CeilToInt(maximum));
}

// The small upright bars beside his figure on the board, which goes with him when he falls.
void ShowOnFigure(const char* bar, float value, float maximum) {
    if (Ref<GameObject> object = FindObject(bar)) {
        const float share = maximum > 0 ? Clamp01(value / maximum) : 0;
        object->GetComponent<KitSprite>()->SetScale({100, 100 * share, 100});
    }
}

} // namespace

// Who has one try only is named for it.
std::string HeroStatus::ShownName() const {
    const bool secondFigure = GameState.HeroVoiceSuffix == FigureSuffixB;
    const std::string& name = GameState.HeroNames[secondFigure][GameState.HeroClass];
    const bool ofRun = panel.hooks->rules.FallEndsRun && !GameState.RunHeroName.empty();
    return ofRun ? GameState.RunHeroName : name.empty() ? GameState.PlayerName : name;
}

void HeroStatus::InitLabels() {
    WriteWithin(124, nameLabel, ShownName());
    Write(classLabel, GameState.HeroClassName);
    RefreshLevel();
    for (int colour = 0; colour < 3; ++colour) RefreshKey(colour);
}

void HeroStatus::Refresh() {
    if (!(GameState.Health > 0)) return;
    const HeroStrength hero = RecomputeHero(panel.hooks->rules);
    attack.Show(hero.attack, hero.attackSteps, GameState.Attack);
    defence.Show(hero.defence, hero.defenceSteps, GameState.Defence);
    RefreshHealth();
    RefreshEnergy();
    RefreshExperience();

    Write(coinsLabel, ToText(GameState.Coins));
    Write(skillPointsLabel, ToText(GameState.SkillPoints));
    Show(poisonAttackPanel, GameState.PoisonAttackOn);
    Write(poisonAttackLabel, "+" + ToText(GameState.PoisonAttackDamage));
}

void HeroStatus::RefreshHealth() {
    GameState.Health = std::min(GameState.Health, GameState.HealthMax);
    Write(healthLabel, OutOf(GameState.Health, GameState.HealthMax));
    Gauge::Show(healthBar, GameState.Health, GameState.HealthMax);
    ShowOnFigure("HeroHealthBar", GameState.Health, GameState.HealthMax);
}

void HeroStatus::RefreshEnergy() {
    Write(energyLabel, OutOf(GameState.Energy, GameState.EnergyMax));
    Gauge::Show(energyBar, GameState.Energy, GameState.EnergyMax);
    ShowOnFigure("HeroEnergyBar", GameState.Energy, GameState.EnergyMax);
    panel.abilities.RefreshIcons();
}

void HeroStatus::RefreshExperience() {
    const auto gained = static_cast<float>(GameState.Experience);
    const auto needed = static_cast<float>(GameState.ExperienceNeeded);
    Write(experienceLabel, OutOf(gained, needed));
    Gauge::Show(experienceBar, gained, needed);
}

void HeroStatus::RefreshLevel() {
    Write(levelLabel, "Level " + ToText(GameState.HeroLevel));
    panel.hooks->ShowHeroLevel();
}

void HeroStatus::RefreshKey(int colour) {
    const int held = GameState.KeyCounts[colour];
    Show(keyMarkers[colour], held > 0);
    DigitSprites::ShowCount(keyCounts[colour], held);
}

void HeroStatus::ShowLackOf(Means means) {
    const Ref<KitTextLabel>& label = means == Means::Coins         ? coinsLabel
                                     : means == Means::SkillPoints ? skillPointsLabel
                                                                   : energyLabel;
    if (label) Tweens::PunchPosition(label->gameObject, {6, 0, 0}, 0.4f, 50);
}

bool HeroStatus::Accept(Sale sale, Currency currency) {
    if (sale == Sale::Done) return true;
    AudioKit::Play("refuse");
    if (sale == Sale::TooDear) ShowLackOf(currency == Currency::Coins ? Means::Coins : Means::SkillPoints);
    return false;
}
