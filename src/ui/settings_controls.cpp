#include "ui/settings_controls.h"

#include "audio/audio_kit.h"
#include "data/state/game_state.h"
#include "engine/controls/widgets.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "ui/scene_parts.h"

MODULE(SettingsControls)
    .field("physicsThrowToggle", &SettingsControls::physicsThrowToggle)
    .field("waitForTapToggle", &SettingsControls::waitForTapToggle)
    .field("hintPicturesToggle", &SettingsControls::hintPicturesToggle)
    .field("throwResultsToggle", &SettingsControls::throwResultsToggle)
    .field("followHeroToggle", &SettingsControls::followHeroToggle)
    .field("soundSlider", &SettingsControls::soundSlider)
    .field("musicSlider", &SettingsControls::musicSlider)
    .field("tileSchemeSprite", &SettingsControls::tileSchemeSprite)
    .field("tileSchemeLabel", &SettingsControls::tileSchemeLabel)
    .message("ApplySoundVolume", &SettingsControls::ApplySoundVolume)
    .message("ApplyMusicVolume", &SettingsControls::ApplyMusicVolume);

namespace {

struct Switch {
    Ref<KitUiItem> SettingsControls::*widget;
    bool PlayerSettings::*setting;
};
constexpr Switch switches[] = {
    {&SettingsControls::physicsThrowToggle, &PlayerSettings::throwsDice},
    {&SettingsControls::waitForTapToggle, &PlayerSettings::waitsForTap},
    {&SettingsControls::hintPicturesToggle, &PlayerSettings::showsHints},
    {&SettingsControls::throwResultsToggle, &PlayerSettings::showsThrow},
    {&SettingsControls::followHeroToggle, &PlayerSettings::viewFollowsHero},
};

bool IsShown(const Ref<KitUiItem>& widget) {
    return widget && widget->gameObject->IsActive();
}

} // namespace

void SettingsControls::ShowSettings() {
    for (const auto& [widget, setting] : switches) {
        if (IsShown(this->*widget)) (this->*widget)->SetOn(Settings.*setting);
    }
    soundSlider->SetValue(Settings.soundVolume);
    musicSlider->SetValue(Settings.musicVolume);
    ShowTileScheme();
}

void SettingsControls::ShowTileScheme() {
    const bool worlds = Settings.tileScheme == 1;
    Write(tileSchemeLabel, worlds ? "Each world its own" : "Plain");
    tileSchemeSprite->SetSpriteAndCollection("menu", worlds ? "tiles-world" : "tiles-numbered");
}

void SettingsControls::TakeOverSwitches() {
    for (const auto& [widget, setting] : switches) {
        if (IsShown(this->*widget)) Settings.*setting = (this->*widget)->IsOn();
    }
}

void SettingsControls::ApplySoundVolume() {
    Settings.soundVolume = soundSlider->Value();
    AudioKit::SetCategoryVolume("sound", Settings.soundVolume);
    AudioKit::Play("click"); // to hear how loud that is
}

void SettingsControls::ApplyMusicVolume() {
    Settings.musicVolume = musicSlider->Value();
    AudioKit::SetCategoryVolume("music", Settings.musicVolume);
}
