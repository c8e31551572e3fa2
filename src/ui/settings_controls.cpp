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
    bool GameStateData::*setting;
};
constexpr Switch switches[] = {
    {&SettingsControls::physicsThrowToggle, &GameStateData::PhysicsThrowOn},
    {&SettingsControls::waitForTapToggle, &GameStateData::WaitForTapOn},
    {&SettingsControls::hintPicturesToggle, &GameStateData::HintPicturesOn},
    {&SettingsControls::throwResultsToggle, &GameStateData::ThrowResultsShown},
    {&SettingsControls::followHeroToggle, &GameStateData::ViewFollowsHero},
};

bool IsShown(const Ref<KitUiItem>& widget) {
    return widget && widget->gameObject->IsActive();
}

} // namespace

void SettingsControls::ShowSettings() {
    for (const auto& [widget, setting] : switches) {
        if (IsShown(this->*widget)) (this->*widget)->SetOn(GameState.*setting);
    }
    soundSlider->SetValue(GameState.SoundVolume);
    musicSlider->SetValue(GameState.MusicVolume);
    ShowTileScheme();
}

void SettingsControls::ShowTileScheme() {
    const bool worlds = GameState.TileScheme == 1;
    Write(tileSchemeLabel, worlds ? "Each world its own" : "Plain");
    tileSchemeSprite->SetSpriteAndCollection("menu", worlds ? "tiles-world" : "tiles-numbered");
}

void SettingsControls::TakeOverSwitches() {
    for (const auto& [widget, setting] : switches) {
        if (IsShown(this->*widget)) GameState.*setting = (this->*widget)->IsOn();
    }
}

void SettingsControls::ApplySoundVolume() {
    GameState.SoundVolume = soundSlider->Value();
    AudioKit::SetCategoryVolume("sound", GameState.SoundVolume);
    AudioKit::Play("click"); // to hear how loud that is
}

void SettingsControls::ApplyMusicVolume() {
    GameState.MusicVolume = musicSlider->Value();
    AudioKit::SetCategoryVolume("music", GameState.MusicVolume);
}
