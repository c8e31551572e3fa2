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
    Editing.fileWasPicked = false;
    InPlay.mode = -1;
    Progress.boards[Modes::Puzzle].courseLevelCount = puzzleLevels;
    Progress.boards[Modes::Journey].courseLevelCount = journeyLevels;
    OpenWhatIsReached();

    monster.PickPicture();
    heroes.Start();
    ShowLock(modeOneButton, !Progress.puzzlesOpen);
    ShowLock(modeThreeButton, !Progress.questOpen);
    ShowRun();
    ShowPlayer();
    Write(stampLabel, "Version " + ToText(Progress.stamp));
    const int next = Progress.levelsReached[0], levels = Progress.boards[Modes::Puzzle].courseLevelCount;
    Write(courseLabel, next > levels ? "All " + ToText(levels) + " boards are yours"
                                     : "Board " + ToText(next) + " of " + ToText(levels));
    AudioKit::PlayMusic("music-menu");
    ProgressStore::SaveProgress();
}

void MenuPanelScreen::Update() {
    if (std::exchange(Player.changed, false)) ShowPlayer();
    if (preview && Time::FrameNumber() > previewFrame + 1) Destroy(preview);
}

// Then it goes on, and the best runs have a button of their own.
void MenuPanelScreen::ShowRun() {
    const bool waits = Progress.questOpen && Progress.boards[Modes::Quest].saveExists;
    recordsButton->SetActive(waits);
    if (waits)
        Write(modeThreeButton->transform.FindChild("Words")->GetComponent<KitTextLabel>(),
              "Your run goes on");
}

void MenuPanelScreen::ShowPlayer() {
    if (Player.restricted) InPlay.hard = false;
    ShowCourse();
    const bool guest = !PlayerAccount::Exists();
    accountPicture->SetColor({1, 1, 1, guest ? 0.5f : 1});
    Write(playerLabel, guest ? "" : UpperCase(Player.name));
}

// ---- boards ----

void MenuPanelScreen::StartModeOne() {
    if (!Progress.puzzlesOpen) {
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
    if (Progress.loadout[0][0] == -1) {
        ToOpen.scene = "MainMenu";
        LoadScene("Loadout");
        return;
    }
    LevelLauncher::OpenJourney();
}

void MenuPanelScreen::StartModeThree() {
    if (!Progress.questOpen) {
        AudioKit::Play("click");
        return;
    }
    if (!Progress.boards[Modes::Quest].saveExists) return OpenRecords();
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
    if (Player.restricted) {
        AudioKit::Play("click");
        return;
    }
    AudioKit::Play("open");
    LoadScene("CampaignBrowser");
}

void MenuPanelScreen::SelectFirstTrack() {
    ChooseCourse(false, Progress.hardCourseOpen);
}

void MenuPanelScreen::SelectSecondTrack() {
    ChooseCourse(true, Progress.hardCourseOpen && !Player.restricted);
}

void MenuPanelScreen::ChooseCourse(bool hard, bool open) {
    AudioKit::Play(open ? "select" : "click");
    if (!open) return;
    InPlay.hard = hard;
    ShowCourse();
    ProgressStore::SaveProgress();
}

void MenuPanelScreen::ShowCourse() {
    hardCourse->SetActive(InPlay.hard);
    normalCourse->SetActive(!InPlay.hard);
    Write(journeyLabel, InPlay.hard ? "The hard way" : "Dice and adventure");
}

void MenuPanelScreen::ShowModePreview(const std::string& mode) {
    previewFrame = Time::FrameNumber();
    const bool locked = (mode == "mode-1" && !Progress.puzzlesOpen) ||
                        (mode == "mode-3" && !Progress.questOpen) ||
                        (mode == "hard-course" && !Progress.hardCourseOpen);
    const std::string path =
        "screens/preview-" + mode + (Player.restricted ? "-restricted" : "") + (locked ? "-locked" : "");
    if (preview && path == previewPath) return;
    DestroyNow(preview);
    previewPath = path;
    preview = Instantiate(Resources::Load<Prefab>(path), previewAnchor->transform.Position());
    preview->transform.SetParent(previewAnchor);
}

// ---- other scenes ----

void MenuPanelScreen::OpenLoadout() {
    AudioKit::Play("open");
    ToOpen.scene = "MainMenu";
    LoadScene("Loadout");
}

void MenuPanelScreen::OpenBoardEditor() {
    AudioKit::Play("open");
    Editing.fileWasPicked = false;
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
    Open({.object = settingsPanel, .closes = [] { ProgressStore::SaveProgress(); }}, "rustle");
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
    Open({.object = modePanel, .closes = [] { InPlay.mode = -1; }}, "open");
    InPlay.mode = kind + 3;
    modePanel->transform.FindChild("Picture")->GetComponent<KitSprite>()->SetSpriteAndCollection(
        "menu", "mode-picture-" + ToText(kind));
    Write(addressLabel, Player.address.empty() ? "It is in no network" : Player.address);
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
    Progress.levelsReached[0] = 30;
    Progress.levelsReached[1] = Progress.levelsReached[2] = journeyLevels;
    for (const Opening& opening : Openings) opening.Open();
    for (int set = 0; set < Progress.ownedDice.Count(); ++set) Progress.ownedDice[set] = set;
    ProgressStore::SaveProgress();
    ReloadMenu();
}
