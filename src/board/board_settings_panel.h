// Sound, music, tiles and the switches of the board.
#pragma once

#include "engine/ref.h"

class BoardController;
class GameObject;
class KitSlider;
class KitSprite;
class KitTextLabel;
class KitUiItem;

class BoardSettingsPanel {
public:
    explicit BoardSettingsPanel(BoardController& board) : board(board) {}

    // Set by scenes. The last two are parts of the panel, for a board under test and for one that another
    // player made.
    Ref<GameObject> panel, testPanel, listPanel;
    Ref<GameObject> restartButton; // says what it goes back to
    // A board leaves out what it does not need.
    Ref<KitUiItem> physicsThrowToggle, waitForTapToggle, hintPicturesToggle, throwResultsToggle,
        followHeroToggle;
    Ref<KitSlider> soundSlider, musicSlider;
    Ref<KitSprite> tileSchemeSprite;
    Ref<KitTextLabel> tileSchemeLabel;

    void Start(); // hides it
    void Open();
    void Close();
    bool IsOpen() const { return open; }

    void ToggleTileScheme(); // the board is built anew as it is
    void ApplySoundVolume();
    void ApplyMusicVolume();

private:
    void ShowTileScheme();

    BoardController& board;
    bool open = false;
};
