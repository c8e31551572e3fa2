#include "hud/panel/hero_status.h"

#include "audio/audio_kit.h"
#include "data/state/account_state.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/motion/tween.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "hud/digit_sprites.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/growth.h"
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

// A run that ends with the hero's defeat stores its own name for him.
std::string HeroStatus::ShownName() const {
    const bool secondFigure = InPlay.hero.figure == FigureSuffixB;
    const std::string& name = Progress.heroNames[secondFigure][InPlay.hero.heroClass];
    const bool ofRun = panel.hooks->rules.fallEndsRun && !InPlay.hero.name.empty();
    return ofRun ? InPlay.hero.name : name.empty() ? Player.name : name;
}

void HeroStatus::InitLabels() {
    WriteWithin(124, nameLabel, ShownName());
    Write(classLabel, InPlay.hero.ClassName());
    RefreshLevel();
    for (int colour = 0; colour < 3; ++colour) RefreshKey(colour);
}

void HeroStatus::Refresh() {
    const HeroStrength hero = RecomputeHero(InPlay);
    attack.Show(hero.attack, hero.attackSteps, InPlay.hero.attack);
    defence.Show(hero.defence, hero.defenceSteps, InPlay.hero.defence);
    RefreshHealth();
    RefreshEnergy();
    RefreshExperience();

    Write(coinsLabel, ToText(InPlay.hero.coins));
    Write(skillPointsLabel, ToText(InPlay.hero.skillPoints));
    Show(poisonAttackPanel, InPlay.hero.bonuses.poisons);
    Write(poisonAttackLabel, "+" + ToText(InPlay.hero.poisonAttackDamage));
}

void HeroStatus::RefreshHealth() {
    Gauge::Show(healthBar, healthLabel, InPlay.hero.health, InPlay.hero.healthMax);
    ShowUprightBar(FindObject("HeroHealthBar"), InPlay.hero.health, InPlay.hero.healthMax);
}

void HeroStatus::RefreshEnergy() {
    Gauge::Show(energyBar, energyLabel, InPlay.hero.energy, InPlay.hero.energyMax);
    ShowUprightBar(FindObject("HeroEnergyBar"), InPlay.hero.energy, InPlay.hero.energyMax);
    panel.abilities.RefreshIcons();
}

void HeroStatus::RefreshExperience() {
    Gauge::Show(experienceBar, experienceLabel, static_cast<float>(InPlay.hero.experience),
                static_cast<float>(ExperienceNeeded(InPlay)));
}

void HeroStatus::RefreshLevel() {
    Write(levelLabel, "Level " + ToText(InPlay.hero.level));
    panel.hooks->ShowHeroLevel();
}

void HeroStatus::RefreshKey(int colour) {
    const int held = InPlay.hero.keys[colour];
    Show(keyMarkers[colour], held > 0);
    DigitSprites::ShowCount(keyCounts[colour], held);
}

void HeroStatus::ShowLackOf(Means means) {
    struct Look {
        Ref<KitTextLabel> label;
        const char* notice;
    };
    const Look looks[] = {{coinsLabel, "hud/no-coins-notice"},
                          {skillPointsLabel, "hud/no-skill-points-notice"},
                          {energyLabel, "hud/no-energy-notice"}};
    const Look& look = looks[int(means)];
    if (look.label) Tweens::PunchPosition(look.label->gameObject, {6, 0, 0}, 0.4f, 50);
    panel.ShowNotice(look.notice);
}

bool HeroStatus::Accept(Sale sale, Currency currency, const std::string& whyNot) {
    if (sale == Sale::Done) return true;
    AudioKit::Play("refuse");
    if (sale == Sale::TooDear)
        ShowLackOf(currency == Currency::Coins ? Means::Coins : Means::SkillPoints);
    else
        panel.ShowNotice("hud/not-to-be-had-notice", whyNot);
    return false;
}
