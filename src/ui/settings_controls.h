// The switches, sliders and the choice of walls that the settings of the menu and of the boards have in
// common.
#pragma once

#include "engine/objects/ref.h"

class KitSlider;
class KitSprite;
class KitTextLabel;
class KitUiItem;

class SettingsControls {
public:
    // Set by scenes. A panel leaves out what it does not need.
    Ref<KitUiItem> physicsThrowToggle, waitForTapToggle, hintPicturesToggle, throwResultsToggle,
        followHeroToggle;
    Ref<KitSlider> soundSlider, musicSlider;
    Ref<KitSprite> tileSchemeSprite;
    Ref<KitTextLabel> tileSchemeLabel;

    void ApplySoundVolume(); // while the player moves the slider
    void ApplyMusicVolume();

protected:
    void ShowSettings();
    void ShowTileScheme();
    void TakeOverSwitches(); // into GameState
};
