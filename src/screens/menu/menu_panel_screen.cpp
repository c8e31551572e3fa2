#include "screens/menu/menu_panel_screen.h"

#include "audio/audio_kit.h"
#include "board/level_launcher.h"
#include "board/open_board.h"
#include "data/state/game_state.h"
#include "data/tables/new_game.h"
#include "data/tables/openings.h"
#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "engine/program/app.h"
#include "save/progress_store.h"
#include "screens/online/player_account.h"
#include "ui/scene_parts.h"

COMPONENT(MenuPanelScreen)
    .field("settingsPanel", &MenuPanelScreen::settingsPanel)
    .field("infoPanel", &MenuPanelScreen::infoPanel)
    .field("namePanel", &MenuPanelScreen::namePanel)
    .field("resetPanel", &MenuPanelScreen::resetPanel)
    .field("modePanel", &MenuPanelScreen::modePanel)
    .field("panelAnchor", &MenuPanelScreen::panelAnchor)
    .field("previewAnchor", &MenuPanelScreen::previewAnchor)
    .field("pages", &MenuPanelScreen::pages)
    .field("modeOneButton", &MenuPanelScreen::modeOneButton)
    .field("modeThreeButton", &MenuPanelScreen::modeThreeButton)
    .field("recordsButton", &MenuPanelScreen::recordsButton)
    .field("normalCourse", &MenuPanelScreen::normalCourse)
    .field("hardCourse", &MenuPanelScreen::hardCourse)
    .field("accountPicture", &MenuPanelScreen::accountPicture)
    .field("playerLabel", &MenuPanelScreen::playerLabel)
    .field("journeyLabel", &MenuPanelScreen::journeyLabel)
    .field("courseLabel", &MenuPanelScreen::courseLabel)
    .field("stampLabel", &MenuPanelScreen::stampLabel)
    .field("addressLabel", &MenuPanelScreen::addressLabel)
    .module("HeroChoice", &MenuPanelScreen::heroes)
    .module("MenuSettings", &MenuPanelScreen::settings)
    .module("MenuMonster", &MenuPanelScreen::monster)
    .message("StartModeOne", &MenuPanelScreen::StartModeOne)
    .message("StartModeTwo", &MenuPanelScreen::StartModeTwo)
    .message("StartModeThree", &MenuPanelScreen::StartModeThree)
    .message("SelectFirstTrack", &MenuPanelScreen::SelectFirstTrack)
    .message("SelectSecondTrack", &MenuPanelScreen::SelectSecondTrack)
    .message("ShowModePreview", &MenuPanelScreen::ShowModePreview)
    .message("OpenRecords", &MenuPanelScreen::OpenRecords)
    .message("OpenCampaigns", &MenuPanelScreen::OpenCampaigns)
    .message("OpenLoadout", &MenuPanelScreen::OpenLoadout)
    .message("OpenBoardEditor", &MenuPanelScreen::OpenBoardEditor)
    .message("ReloadMenu", &MenuPanelScreen::ReloadMenu)
    .message("QuitGame", &MenuPanelScreen::QuitGame)
    .message("OpenHelp", &MenuPanelScreen::OpenHelp)
    .message("OpenSettings", &MenuPanelScreen::OpenSettings)
    .message("OpenInfoPanel", &MenuPanelScreen::OpenInfoPanel)
    .message("OpenNameEntry", &MenuPanelScreen::OpenNameEntry)
    .message("ConfirmName", &MenuPanelScreen::ConfirmName)
    .message("OpenModePanel", &MenuPanelScreen::OpenModePanel)
    .message("OpenAccount", &MenuPanelScreen::OpenAccount)
    .message("OpenOnline", &MenuPanelScreen::OpenOnline)
    .message("OpenCollection", &MenuPanelScreen::OpenCollection)
    .message("AskForReset", &MenuPanelScreen::AskForReset)
    .message("ConfirmReset", &MenuPanelScreen::ConfirmReset)
    .message("UnlockAll", &MenuPanelScreen::UnlockAll);

namespace {

constexpr int puzzleLevels = 31, journeyLevels = 125;

void ShowLock(const Ref<GameObject>& button, bool locked) {
    button->GetComponent<StretchedSprite>()->SetColor(locked ? Color{0.7f, 0.68f, 0.78f, 1} : Color::White);
    button->transform.FindChild("Lock")->SetActive(locked);
}

std::string UpperCase(std::string text) {
    for (char& letter : text) {
        if (letter >= 'a' && letter <= 'z') letter = static_cast<char>(letter - 'a' + 'A');
    }
    return text;
}

} // namespace

void MenuPanelScreen::Start() {
    opened = Time::RealSeconds();
    TakeMenuChoiceBack();
    GameState.BoardFilePicked = false;
    GameState.MenuStarted = true;
    GameState.Mode = -1;
    GameState.Boards[Modes::Puzzle].CourseLevelCount = puzzleLevels;
    GameState.Boards[Modes::Journey].CourseLevelCount = journeyLevels;
    OpenWhatIsReached();

    monster.PickPicture();
    heroes.Start();
    ShowLock(modeOneButton, !GameState.Mode1Unlocked);
    ShowLock(modeThreeButton, !GameState.Mode3Unlocked);
    ShowRun();
    ShowPlayer();
    Write(stampLabel, "Version " + ToText(GameState.ProgressStamp));
    const int next = GameState.LevelsReached[0], levels = GameState.Boards[Modes::Puzzle].CourseLevelCount;
    Write(courseLabel, next > levels ? "All " + ToText(levels) + " boards are yours"
                                     : "Board " + ToText(next) + " of " + ToText(levels));
    AudioKit::PlayMusic("music-menu");
    ProgressStore::SaveProgress();
}

void MenuPanelScreen::Update() {
    if (GameState.SignInAccepted || GameState.SignedOut) {
        GameState.SignInAccepted = GameState.SignedOut = false;
        ShowPlayer();
    }
    if (preview && Time::FrameNumber() > previewFrame + 1) Destroy(preview);
}

// Then it goes on, and the best runs have a button of their own.
void MenuPanelScreen::ShowRun() {
    const bool waits = GameState.Mode3Unlocked && GameState.Boards[Modes::Quest].SaveExists;
    recordsButton->SetActive(waits);
    if (waits)
        Write(modeThreeButton->transform.FindChild("Words")->GetComponent<KitTextLabel>(),
              "Your run goes on");
}

void MenuPanelScreen::ShowPlayer() {
    if (GameState.AccountRestricted) GameState.HardModeOn = false;
    ShowCourse();
    const bool guest = !PlayerAccount::Exists();
    accountPicture->SetColor({1, 1, 1, guest ? 0.5f : 1});
    Write(playerLabel, guest ? "" : UpperCase(GameState.PlayerName));
}

// ---- boards ----

void MenuPanelScreen::StartModeOne() {
    if (!GameState.Mode1Unlocked) {
        AudioKit::Play("click");
        return;
    }
    AudioKit::Play("open");
    LevelLauncher::ChooseBoard(PuzzleRules);
    LoadScene("PuzzleMap");
}

void MenuPanelScreen::StartModeTwo() {
    AudioKit::Play("open");
    LevelLauncher::ChooseBoard(JourneyRules);
    if (GameState.HeroLoadout[0][0] == -1) {
        GameState.NextSceneName = "MainMenu";
        LoadScene("Loadout");
        return;
    }
    LevelLauncher::OpenJourney();
}

void MenuPanelScreen::StartModeThree() {
    if (!GameState.Mode3Unlocked) {
        AudioKit::Play("click");
        return;
    }
    if (!GameState.Boards[Modes::Quest].SaveExists) return OpenRecords();
    AudioKit::Play("open");
    LevelLauncher::ChooseBoard(QuestRules);
    OpenBoard(QuestRules, BoardStart::AsLeft);
}

void MenuPanelScreen::OpenRecords() {
    AudioKit::Play("open");
    LevelLauncher::ChooseBoard(QuestRules);
    LoadScene("RecordList");
}

void MenuPanelScreen::OpenCampaigns() {
    if (GameState.AccountRestricted) {
        AudioKit::Play("click");
        return;
    }
    AudioKit::Play("open");
    LoadScene("CampaignBrowser");
}

void MenuPanelScreen::SelectFirstTrack() {
    ChooseCourse(false, GameState.HardModeUnlocked);
}

void MenuPanelScreen::SelectSecondTrack() {
    ChooseCourse(true, GameState.HardModeUnlocked && !GameState.AccountRestricted);
}

void MenuPanelScreen::ChooseCourse(bool hard, bool open) {
    AudioKit::Play(open ? "select" : "click");
    if (!open) return;
    GameState.HardModeOn = hard;
    ShowCourse();
    ProgressStore::SaveProgress();
}

void MenuPanelScreen::ShowCourse() {
    hardCourse->SetActive(GameState.HardModeOn);
    normalCourse->SetActive(!GameState.HardModeOn);
    Write(journeyLabel, GameState.HardModeOn ? "The hard way" : "Dice and adventure");
}

void MenuPanelScreen::ShowModePreview(const std::string& mode) {
    previewFrame = Time::FrameNumber();
    const bool locked = (mode == "mode-1" && !GameState.Mode1Unlocked) ||
                        (mode == "mode-3" && !GameState.Mode3Unlocked) ||
                        (mode == "hard-course" && !GameState.HardModeUnlocked);
    const std::string path = "screens/preview-" + mode + (GameState.AccountRestricted ? "-restricted" : "") +
                             (locked ? "-locked" : "");
    if (preview && path == previewPath) return;
    DestroyNow(preview);
    previewPath = path;
    preview = Instantiate(Resources::Load<Prefab>(path), previewAnchor->transform.Position());
    preview->transform.SetParent(previewAnchor);
}

// ---- other scenes ----

void MenuPanelScreen::OpenLoadout() {
    AudioKit::Play("open");
    GameState.NextSceneName = "MainMenu";
    LoadScene("Loadout");
}

void MenuPanelScreen::OpenBoardEditor() {
    AudioKit::Play("open");
    GameState.BoardFilePicked = false;
    LoadScene("BoardEditor");
}

void MenuPanelScreen::ReloadMenu() {
    LoadScene("MainMenu");
}

void MenuPanelScreen::QuitGame() {
    // A second press on the way to the menu lands here.
    constexpr double shortestStay = 1;
    if (Time::RealSeconds() < opened + shortestStay) return;
    App::Quit();
}

// ---- panels ----

void MenuPanelScreen::Open(Panel panel, const char* sound) {
    AudioKit::Play(sound);
    panel.sound = "rustle";
    Panels::Open(std::move(panel));
}

void MenuPanelScreen::OpenHelp() {
    Open({.pages = pages, .at = panelAnchor}, "rustle");
}

void MenuPanelScreen::OpenSettings() {
    Open({.object = settingsPanel, .closes = [this] { settings.Store(); }}, "rustle");
    settings.Show();
}

void MenuPanelScreen::OpenInfoPanel() {
    Open({.object = infoPanel}, "open");
}

void MenuPanelScreen::OpenNameEntry() {
    Open({.object = namePanel}, "select");
    heroes.BeginNaming();
}

void MenuPanelScreen::ConfirmName() {
    heroes.TakeOverName();
    Panels::Dismiss();
}

void MenuPanelScreen::OpenModePanel(int kind) {
    Open({.object = modePanel}, "open");
    GameState.Mode = kind + 3;
    modePanel->transform.FindChild("Picture")->GetComponent<KitSprite>()->SetSpriteAndCollection(
        "menu", "mode-picture-" + ToText(kind));
    Write(addressLabel, GameState.DeviceAddress);
}

void MenuPanelScreen::OpenMade(const char* prefab) {
    Open({.pages = {Resources::Load<Prefab>(prefab)}, .at = panelAnchor, .buttonTarget = gameObject}, "open");
}

void MenuPanelScreen::OpenAccount() {
    OpenMade("online/account-panel");
}

void MenuPanelScreen::OpenOnline() {
    if (!PlayerAccount::Exists()) return OpenAccount();
    OpenMade("online/board-list");
}

// There, too, the hard course can be chosen.
void MenuPanelScreen::OpenCollection() {
    Open({.pages = {Resources::Load<Prefab>("screens/catalogue")},
          .at = panelAnchor,
          .closes =
              [this] {
                  ShowCourse();
                  ProgressStore::SaveProgress();
              }},
         "open");
}

void MenuPanelScreen::AskForReset() {
    Panels::Close();
    Open({.object = resetPanel}, "open");
}

void MenuPanelScreen::ConfirmReset() {
    AudioKit::Play("erase");
    BeginNewGame();
    ProgressStore::SaveProgress();
    ReloadMenu();
}

void MenuPanelScreen::UnlockAll() {
    GameState.LevelsReached[0] = 30;
    GameState.LevelsReached[1] = GameState.LevelsReached[2] = journeyLevels;
    for (const Opening& opening : Openings) opening.Open();
    for (int set = 0; set < GameState.OwnedLoadoutItems.Count(); ++set)
        GameState.OwnedLoadoutItems[set] = set;
    ProgressStore::SaveProgress();
    ReloadMenu();
}
