// The main menu: starts the boards, and keeps the player's hero, settings and help.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"
#include "engine/objects/prefab.h"
#include "screens/menu/hero_choice.h"
#include "screens/menu/menu_monster.h"
#include "ui/panels.h"

class KitSprite;
class KitTextLabel;

class MainMenuScreen : public Component {
public:
    // Set by scenes.
    Ref<GameObject> settingsPanel, infoPanel, namePanel, resetPanel, modePanel;
    Ref<GameObject> panelAnchor, previewAnchor;
    List<Ref<Prefab>> pages;                                    // of the help
    Ref<GameObject> puzzlesButton, questButton, campaignButton; // with a "Lock"
    Ref<GameObject> recordsButton; // shown while the quest's button continues a saved run
    // Only one of them is shown. The hard course is chosen with the first and left with the last.
    Ref<GameObject> normalCourse, lockedCourse, hardCourse;
    Ref<KitSprite> accountPicture; // dimmed for guests
    Ref<KitTextLabel> playerLabel, courseLabel, journeyLabel, stampLabel, addressLabel;
    HeroChoice heroes;
    MenuMonster monster;

    void Start() override;
    void Update() override;

    // Start boards. While one is locked, only a click sounds: the preview beside it already says why.
    void StartPuzzles();
    void StartJourney();
    void StartQuest();
    void ChooseNormalCourse();
    void ChooseHardCourse();
    void ShowPreview(const std::string& of); // call it on every frame while it should be visible

    void OpenRecords();
    void OpenCampaigns();
    void OpenLoadout();
    void OpenBoardEditor();
    void ReloadMenu();
    void QuitGame();

    // Panels.
    void OpenHelp();
    void OpenSettings();
    void OpenInfoPanel();
    void OpenCollection();
    void OpenNameEntry();
    void ConfirmName();
    void OpenModePanel(int kind); // 1 to 3
    void OpenAccount();
    void OpenOnline(); // the boards of other players, for those with an account
    void AskForReset();
    void ConfirmReset();

    void UnlockAll(); // for development; no button calls it

private:
    void Open(Panel panel, const char* sound);
    void OpenFromPrefab(const char* prefab);
    void ChooseCourse(bool hard, bool open);
    void ShowCourse();
    void ShowPlayer();
    void ShowRun();
    void PutForbiddenAside();

    Ref<GameObject> preview;
    std::string previewPath;
    int previewFrame = 0; // the last frame with a call of ShowPreview
    double opened = 0;
};
