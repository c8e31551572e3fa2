// The main menu: starts the boards, and keeps the player's hero, settings and help. What opens over it is a
// popup; there is one at a time, and it hides the rest.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"
#include "engine/objects/prefab.h"
#include "screens/menu/hero_choice.h"
#include "screens/menu/menu_monster.h"
#include "screens/menu/menu_settings.h"

class KitTextLabel;

class MenuPanelScreen : public Component {
public:
    static inline bool MenuBusy = false; // a popup is open

    // Set by scenes.
    Ref<GameObject> menu;   // what popups hide
    Ref<GameObject> popups; // around these, with what lies behind them
    Ref<GameObject> settingsPanel, infoPanel, namePanel, resetPanel, modePanel;
    Ref<GameObject> pagesAnchor, previewAnchor;
    List<Ref<Prefab>> pages;
    Ref<GameObject> modeOneButton, modeThreeButton; // with a "Lock"
    Ref<GameObject> normalCourse, hardCourse;       // shows which of the two is chosen
    Ref<KitSprite> accountPicture; // dimmed for guests
    Ref<KitTextLabel> playerLabel, courseLabel, stampLabel, addressLabel;
    HeroChoice heroes;
    MenuSettings settings;
    MenuMonster monster;

    void Start() override;
    void Update() override;

    // The boards. One that is still locked answers with a click only.
    void StartModeOne();
    void StartModeTwo();
    void StartModeThree();
    void SelectFirstTrack(); // the normal course
    void SelectSecondTrack();
    void ShowModePreview(const std::string& mode); // as long as it is called on every frame

    void OpenLoadout();
    void OpenBoardEditor();
    void ReloadMenu();
    void QuitGame();

    // Popups.
    void TogglePages();
    void TurnPage(int pages); // 1 or -1; after the last comes the first
    void NextPage() { TurnPage(1); }
    void PreviousPage() { TurnPage(-1); }
    void ToggleSettings();
    void OpenInfoPanel();
    void OpenNameEntry();
    void ConfirmName();
    void OpenModePanel(int kind); // 1 to 3
    void OpenAccount();
    void OpenOnline(); // the boards of other players, for those with an account
    void AskForReset();
    void ConfirmReset();
    void ClosePopups();

    void UnlockAll(); // for trying things out; no button leads here

private:
    bool OpenPopup(const Ref<GameObject>& panel, const char* sound);
    void OpenMade(const char* prefab); // goes when it closes
    void ShowPage(int number);
    void ShowCourse();
    void ShowPlayer();

    Ref<GameObject> popup, preview;
    std::string previewPath;
    int previewFrame = 0; // on which it was asked for last
    int page = 0;         // of the help; 0: none
};
