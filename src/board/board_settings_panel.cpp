#include "board/board_settings_panel.h"

#include "audio/audio_kit.h"
#include "board/board_controller.h"
#include "data/game_state.h"
#include "engine/class_table.h"
#include "engine/label.h"
#include "engine/sprite.h"
#include "engine/widgets.h"
#include "save/progress_store.h"
#include "ui/scene_parts.h"

MODULE(BoardSettingsPanel)
    .field("panel", &BoardSettingsPanel::panel)
    .field("testPanel", &BoardSettingsPanel::testPanel)
    .field("listPanel", &BoardSettingsPanel::listPanel)
    .field("restartButton", &BoardSettingsPanel::restartButton)
    .field("physicsThrowToggle", &BoardSettingsPanel::physicsThrowToggle)
    .field("waitForTapToggle", &BoardSettingsPanel::waitForTapToggle)
    .field("hintPicturesToggle", &BoardSettingsPanel::hintPicturesToggle)
    .field("throwResultsToggle", &BoardSettingsPanel::throwResultsToggle)
    .field("followHeroToggle", &BoardSettingsPanel::followHeroToggle)
    .field("soundSlider", &BoardSettingsPanel::soundSlider)
    .field("musicSlider", &BoardSettingsPanel::musicSlider)
    .field("tileSchemeSprite", &BoardSettingsPanel::tileSchemeSprite)
    .field("tileSchemeLabel", &BoardSettingsPanel::tileSchemeLabel)
    .message("Open", &BoardSettingsPanel::Open)
    .message("Close", &BoardSettingsPanel::Close)
    .message("ToggleTileScheme", &BoardSettingsPanel::ToggleTileScheme)
    .message("ApplySoundVolume", &BoardSettingsPanel::ApplySoundVolume)
    .message("ApplyMusicVolume", &BoardSettingsPanel::ApplyMusicVolume);

namespace {

struct Switch {
    Ref<KitUiItem> BoardSettingsPanel::*widget;
    bool GameStateData::*setting;
};
constexpr Switch switches[] = {
    {&BoardSettingsPanel::physicsThrowToggle, &GameStateData::PhysicsThrowOn},
    {&BoardSettingsPanel::waitForTapToggle, &GameStateData::WaitForTapOn},
    {&BoardSettingsPanel::hintPicturesToggle, &GameStateData::HintPicturesOn},
    {&BoardSettingsPanel::throwResultsToggle, &GameStateData::ThrowResultsShown},
    {&BoardSettingsPanel::followHeroToggle, &GameStateData::ViewFollowsHero},
};

} // namespace

void BoardSettingsPanel::Start() {
    open = false;
    Show(panel, false);
}

void BoardSettingsPanel::Open() {
    if (open || GameState.PanelOpen || board.inFight) return;
    AudioKit::Play("rustle");
    open = GameState.PanelOpen = true;
    const std::string& mode = GameState.PlayModeText;
    Show(panel, true);
    Show(testPanel, mode == PlayModes::Editor || mode == PlayModes::CampaignEditor);
    Show(listPanel, mode == PlayModes::Opened || mode == PlayModes::SavedList);

    for (const auto& [widget, setting] : switches) {
        if (this->*widget) (this->*widget)->SetOn(GameState.*setting);
    }
    soundSlider->SetValue(GameState.SoundVolume);
    musicSlider->SetValue(GameState.MusicVolume);
    ShowTileScheme();
    Write(restartButton->GetComponentsInChildren<KitTextLabel>()[0],
          GameState.CheckpointLevelText.empty() ? "Start again" : "Last save");
}

void BoardSettingsPanel::Close() {
    if (!open) return;
    AudioKit::Play("click");
    open = GameState.PanelOpen = false;
    for (const auto& [widget, setting] : switches) {
        if (this->*widget) GameState.*setting = (this->*widget)->IsOn();
    }
    Show(panel, false);
    ProgressStore::SaveProgress();
}

void BoardSettingsPanel::ShowTileScheme() {
    const bool worlds = GameState.TileScheme == 1;
    Write(tileSchemeLabel, worlds ? "Walls of this world" : "Plain walls");
    tileSchemeSprite->SetSpriteAndCollection("menu", worlds ? "tiles-world" : "tiles-numbered");
}

void BoardSettingsPanel::ToggleTileScheme() {
    GameState.TileScheme = 1 - GameState.TileScheme;
    if (!board.exit.SaveAndReload()) {
        GameState.TileScheme = 1 - GameState.TileScheme;
        AudioKit::Play("refuse");
    }
    ShowTileScheme();
}

void BoardSettingsPanel::ApplySoundVolume() {
    GameState.SoundVolume = soundSlider->Value();
    AudioKit::SetCategoryVolume("sound", GameState.SoundVolume);
    AudioKit::Play("click"); // to hear how loud that is
}

void BoardSettingsPanel::ApplyMusicVolume() {
    GameState.MusicVolume = musicSlider->Value();
    AudioKit::SetCategoryVolume("music", GameState.MusicVolume);
}
