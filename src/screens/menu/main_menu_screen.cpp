#include "screens/menu/main_menu_screen.h"

#include "audio/audio_kit.h"
#include "board/level_launcher.h"
#include "board/open_board.h"
#include "data/state/account_state.h"
#include "data/state/board_to_open.h"
#include "data/state/editor_state.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/tables/account_limits.h"
#include "data/tables/unlock_rules.h"
#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "engine/program/app.h"
#include "save/kept_games.h"
#include "save/progress_store.h"
#include "screens/online/player_account.h"
#include "ui/save_notice.h"
#include "ui/scene_parts.h"

COMPONENT(MainMenuScreen)
    .field("settingsPanel", &MainMenuScreen::settingsPanel)
    .field("infoPanel", &MainMenuScreen::infoPanel)
    .field("namePanel", &MainMenuScreen::namePanel)
    .field("resetPanel", &MainMenuScreen::resetPanel)
    .field("modePanel", &MainMenuScreen::modePanel)
    .field("panelAnchor", &MainMenuScreen::panelAnchor)
    .field("previewAnchor", &MainMenuScreen::previewAnchor)
    .field("pages", &MainMenuScreen::pages)
    .field("puzzlesButton", &MainMenuScreen::puzzlesButton)
    .field("questButton", &MainMenuScreen::questButton)
    .field("campaignButton", &MainMenuScreen::campaignButton)
    .field("recordsButton", &MainMenuScreen::recordsButton)
    .field("normalCourse", &MainMenuScreen::normalCourse)
    .field("lockedCourse", &MainMenuScreen::lockedCourse)
    .field("hardCourse", &MainMenuScreen::hardCourse)
    .field("accountPicture", &MainMenuScreen::accountPicture)
    .field("playerLabel", &MainMenuScreen::playerLabel)
    .field("journeyLabel", &MainMenuScreen::journeyLabel)
    .field("courseLabel", &MainMenuScreen::courseLabel)
    .field("stampLabel", &MainMenuScreen::stampLabel)
    .field("addressLabel", &MainMenuScreen::addressLabel)
    .module("HeroChoice", &MainMenuScreen::heroes)
    .module("MenuMonster", &MainMenuScreen::monster)
    .message("StartPuzzles", &MainMenuScreen::StartPuzzles)
    .message("StartJourney", &MainMenuScreen::StartJourney)
    .message("StartQuest", &MainMenuScreen::StartQuest)
    .message("ChooseNormalCourse", &MainMenuScreen::ChooseNormalCourse)
    .message("ChooseHardCourse", &MainMenuScreen::ChooseHardCourse)
    .message("ShowPreview", &MainMenuScreen::ShowPreview)
    .message("OpenRecords", &MainMenuScreen::OpenRecords)
    .message("OpenCampaigns", &MainMenuScreen::OpenCampaigns)
    .message("OpenLoadout", &MainMenuScreen::OpenLoadout)
    .message("OpenBoardEditor", &MainMenuScreen::OpenBoardEditor)
    .message("ReloadMenu", &MainMenuScreen::ReloadMenu)
    .message("QuitGame", &MainMenuScreen::QuitGame)
    .message("OpenHelp", &MainMenuScreen::OpenHelp)
    .message("OpenSettings", &MainMenuScreen::OpenSettings)
    .message("OpenInfoPanel", &MainMenuScreen::OpenInfoPanel)
    .message("OpenNameEntry", &MainMenuScreen::OpenNameEntry)
    .message("ConfirmName", &MainMenuScreen::ConfirmName)
    .message("OpenModePanel", &MainMenuScreen::OpenModePanel)
    .message("OpenAccount", &MainMenuScreen::OpenAccount)
    .message("OpenOnline", &MainMenuScreen::OpenOnline)
    .message("OpenCollection", &MainMenuScreen::OpenCollection)
    .message("AskForReset", &MainMenuScreen::AskForReset)
    .message("ConfirmReset", &MainMenuScreen::ConfirmReset)
    .message("UnlockAll", &MainMenuScreen::UnlockAll);

namespace {

void ShowLock(const Ref<GameObject>& button, bool locked) {
    button->GetComponent<StretchedSprite>()->SetColor(locked ? Color{0.76f, 0.74f, 0.82f, 1} : Color::White);
    button->transform.FindChild("Lock")->SetActive(locked);
}

std::string HowFar(int course, const std::string& allAre) {
    const int next = Progress.levelsReached[course], last = LastLevel(course);
    return next > last ? "All " + ToText(last) + " boards " + allAre
                       : "Board " + ToText(next) + " of " + ToText(last);
}

} // namespace

void MainMenuScreen::Start() {
    opened = Time::RealSeconds();
    Editing.fileWasPicked = false;
    InPlay.mode = -1;
    OpenWhatIsReached();

    monster.PickPicture();
    ShowLock(puzzlesButton, !Progress.puzzlesOpen);
    ShowLock(questButton, !Progress.questOpen);
    ShowLock(campaignButton, !MayPlay(Courses::Campaigns));
    if (Player.restricted) PutForbiddenAside();
    ShowRun();
    ShowPlayer();
    StartCoroutine(PlayerAccount::SettleName());
    Write(stampLabel, "Version " + ToText(Progress.stamp));
    AudioKit::PlayMusic("music-menu");
    ProgressStore::SaveProgress();
}

void MainMenuScreen::Update() {
    if (std::exchange(Player.changed, false)) ShowPlayer();
    if (preview && Time::FrameNumber() > previewFrame + 1) Destroy(preview);
}

// The account may have been restricted only after it began these boards.
void MainMenuScreen::PutForbiddenAside() {
    const List<WhichGame> forbidden = KeptGames::Forbidden();
    if (forbidden.empty()) return;
    for (const WhichGame& game : forbidden) KeptGames::PutAside(game);
    SaveNotice::Announce("This account can't go on with a board that it had begun",
                         "It is kept in another file:");
}

// With a saved run the quest's button continues it, and another one leads to the best runs.
void MainMenuScreen::ShowRun() {
    const auto say = [](const Ref<GameObject>& button, const char* label, const char* words) {
        Write(button->transform.FindChild(label)->GetComponent<KitTextLabel>(), words);
    };
    const bool waits = Progress.questOpen && KeptGames::HasAny({Modes::Quest});
    recordsButton->SetActive(waits);
    if (waits) say(questButton, "Words", "Back to your run");
    if (KeptGames::HasAny({Modes::Campaign})) say(campaignButton, "Text", "Campaigns: continue");
}

void MainMenuScreen::ShowPlayer() {
    MenuChoice& chosen = Progress.chosen;
    if (!MayPlay(Courses::HardJourney)) chosen.hard = false;
    if (!MayPlayAs(chosen.heroClass)) chosen.heroClass = 0;
    heroes.Show(); // shows the player's name if the hero has none
    ShowCourse();
    Write(courseLabel, HowFar(Courses::Puzzles, "are yours"));
    const bool guest = !PlayerAccount::Exists();
    accountPicture->SetColor({1, 1, 1, guest ? 0.5f : 1});
    Write(playerLabel, guest ? "" : UpperCase(Player.name));
}

// ---- boards ----

void MainMenuScreen::StartPuzzles() {
    if (!Progress.puzzlesOpen) {
        AudioKit::Play("click");
        return;
    }
    AudioKit::Play("open");
    PlayAsChosen(PuzzleRules);
    LoadScene("PuzzleMap");
}

void MainMenuScreen::StartJourney() {
    AudioKit::Play("open");
    PlayAsChosen(JourneyRules);
    if (Progress.loadout[0][0] == -1) {
        ToOpen.scene = "MainMenu";
        LoadScene("Loadout");
        return;
    }
    LevelLauncher::OpenJourney();
}

void MainMenuScreen::StartQuest() {
    if (!Progress.questOpen) {
        AudioKit::Play("click");
        return;
    }
    if (!KeptGames::HasAny({Modes::Quest})) return OpenRecords();
    AudioKit::Play("open");
    PlayAsChosen(QuestRules);
    OpenBoard(QuestRules, BoardStart::AsLeft);
}

void MainMenuScreen::OpenRecords() {
    AudioKit::Play("open");
    PlayAsChosen(QuestRules);
    LoadScene("RecordList");
}

void MainMenuScreen::OpenCampaigns() {
    if (!MayPlay(Courses::Campaigns)) {
        AudioKit::Play("click");
        return;
    }
    AudioKit::Play("open");
    LoadScene("CampaignBrowser");
}

void MainMenuScreen::ChooseNormalCourse() {
    ChooseCourse(false, IsHardCourseOpen());
}

void MainMenuScreen::ChooseHardCourse() {
    ChooseCourse(true, IsHardCourseOpen());
}

void MainMenuScreen::ChooseCourse(bool hard, bool open) {
    AudioKit::Play(open ? "select" : "click");
    if (!open) return;
    Progress.chosen.hard = hard;
    ShowCourse();
    ProgressStore::SaveProgress();
}

void MainMenuScreen::ShowCourse() {
    hardCourse->SetActive(Progress.chosen.hard);
    normalCourse->SetActive(!Progress.chosen.hard && IsHardCourseOpen());
    lockedCourse->SetActive(!Progress.chosen.hard && !IsHardCourseOpen());
    Write(journeyLabel, Progress.chosen.hard                            ? "Hard journey"
                        : Progress.levelsReached[Courses::Journey] == 1 ? "Dice and adventure"
                                                                        : HowFar(Courses::Journey, "won"));
}

void MainMenuScreen::ShowPreview(const std::string& of) {
    previewFrame = Time::FrameNumber();
    const bool locked = (of == "puzzles" && !Progress.puzzlesOpen) ||
                        (of == "quest" && !Progress.questOpen) ||
                        (of == "hard-course" && !IsHardCourseOpen());
    const std::string path =
        "screens/preview-" + of + (Player.restricted ? "-restricted" : "") + (locked ? "-locked" : "");
    if (preview && path == previewPath) return;
    DestroyNow(preview);
    previewPath = path;
    preview = Instantiate(Resources::Load<Prefab>(path), previewAnchor->transform.Position());
    preview->transform.SetParent(previewAnchor);
}

// ---- other scenes ----

void MainMenuScreen::OpenLoadout() {
    AudioKit::Play("open");
    ToOpen.scene = "MainMenu";
    LoadScene("Loadout");
}

void MainMenuScreen::OpenBoardEditor() {
    AudioKit::Play("open");
    Editing.fileWasPicked = false;
    LoadScene("BoardEditor");
}

void MainMenuScreen::ReloadMenu() {
    LoadScene("MainMenu");
}

void MainMenuScreen::QuitGame() {
    // Ignores a second press that was meant for the previous screen.
    constexpr double shortestStay = 1;
    if (Time::RealSeconds() < opened + shortestStay) return;
    App::Quit();
}

// ---- panels ----

void MainMenuScreen::Open(Panel panel, const char* sound) {
    AudioKit::Play(sound);
    panel.sound = "rustle";
    Panels::Open(std::move(panel));
}

void MainMenuScreen::OpenHelp() {
    Open({.pages = pages, .at = panelAnchor}, "rustle");
}

void MainMenuScreen::OpenSettings() {
    Open({.object = settingsPanel, .closes = [] { ProgressStore::SaveProgress(); }}, "rustle");
}

void MainMenuScreen::OpenInfoPanel() {
    Open({.object = infoPanel}, "open");
}

void MainMenuScreen::OpenNameEntry() {
    Open({.object = namePanel}, "select");
    heroes.BeginNaming();
}

void MainMenuScreen::ConfirmName() {
    heroes.TakeOverName();
    Panels::Dismiss();
}

void MainMenuScreen::OpenModePanel(int kind) {
    Open({.object = modePanel, .closes = [] { InPlay.mode = -1; }}, "open");
    Drawing::KeepScreenOn();
    InPlay.mode = kind + 3;
    modePanel->transform.FindChild("Picture")->GetComponent<KitSprite>()->SetSpriteAndCollection(
        "menu", "mode-picture-" + ToText(kind));
    Write(addressLabel, Player.address.empty() ? "Not on a network" : Player.address);
}

void MainMenuScreen::OpenFromPrefab(const char* prefab) {
    Open({.pages = {Resources::Load<Prefab>(prefab)}, .at = panelAnchor, .buttonTarget = gameObject}, "open");
}

void MainMenuScreen::OpenAccount() {
    OpenFromPrefab("online/account-panel");
}

void MainMenuScreen::OpenOnline() {
    if (!PlayerAccount::Exists()) return OpenAccount();
    OpenFromPrefab("online/board-list");
}

// The collection can change the course, too, so the menu shows it again afterwards.
void MainMenuScreen::OpenCollection() {
    Open({.pages = {Resources::Load<Prefab>("screens/catalogue")},
          .at = panelAnchor,
          .closes =
              [this] {
                  ShowCourse();
                  ProgressStore::SaveProgress();
              }},
         "open");
}

void MainMenuScreen::AskForReset() {
    Panels::Close();
    Open({.object = resetPanel}, "open");
}

void MainMenuScreen::ConfirmReset() {
    AudioKit::Play("erase");
    KeptGames::StartAllOver();
    ReloadMenu();
}

void MainMenuScreen::UnlockAll() {
    Progress.levelsReached[Courses::Puzzles] = 30;
    Progress.levelsReached[Courses::Journey] = Progress.levelsReached[Courses::HardJourney] = JourneyLevels;
    for (const UnlockRule& rule : UnlockRules) rule.Open();
    for (int set = 0; set < Progress.ownedDice.Count(); ++set) Progress.ownedDice[set] = set;
    ProgressStore::SaveProgress();
    ReloadMenu();
}
