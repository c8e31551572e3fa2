#include "screens/maps/level_launch_screen.h"

#include "audio/audio_kit.h"
#include "board/level_launcher.h"
#include "board/open_board.h"
#include "data/state/board_to_open.h"
#include "data/state/player_progress.h"
#include "data/tables/account_limits.h"
#include "data/tables/unlock_rules.h"
#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/input/input.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "save/game_data.h"
#include "ui/chosen_mark.h"
#include "ui/kit_button.h"
#include "ui/scene_parts.h"
#include "ui/tooltip_window.h"

#include <algorithm>
#include <cmath>

COMPONENT(LevelLaunchScreen)
    .field("course", &LevelLaunchScreen::course)
    .field("world", &LevelLaunchScreen::world)
    .field("boards", &LevelLaunchScreen::boards)
    .field("levelButton", &LevelLaunchScreen::levelButton)
    .field("newestLevelButton", &LevelLaunchScreen::newestLevelButton)
    .field("scrollArea", &LevelLaunchScreen::scrollArea)
    .field("hero", &LevelLaunchScreen::hero)
    .field("resumeButton", &LevelLaunchScreen::resumeButton)
    .field("loadingIndicator", &LevelLaunchScreen::loadingIndicator)
    .field("titleLabel", &LevelLaunchScreen::titleLabel)
    .field("resumeLabel", &LevelLaunchScreen::resumeLabel)
    .message("PickLevel", &LevelLaunchScreen::PickLevel)
    .field("pageMarkers", &LevelLaunchScreen::pageMarkers)
    .field("completionBanner", &LevelLaunchScreen::completionBanner)
    .message("LaunchPack", &LevelLaunchScreen::LaunchPack)
    .message("LoadNumberedScene", &LevelLaunchScreen::LoadNumberedScene)
    .message("OpenBuilder", &LevelLaunchScreen::OpenBuilder)
    .message("LaunchLevel", &LevelLaunchScreen::LaunchLevel)
    .message("ResumeLastLevel", &LevelLaunchScreen::ResumeLastLevel)
    .message("GoBack", &LevelLaunchScreen::GoBack);

namespace {

constexpr Color moonlight = {0.56f, 0.58f, 0.84f, 1};
constexpr float uncoverAfter = 0.5f, uncoverPerCell = 0.06f; // seconds

// Says what the next victory with a reward unlocks.
std::string RewardOf(const UnlockRule* rule) {
    if (!rule) return " for new dice";
    if (rule->hero != -1) return ", and the " + std::string(HeroClassNames[rule->hero]) + " joins you";
    return rule->board == &PlayerProgress::puzzlesOpen ? " to open the puzzles"
           : rule->board == &PlayerProgress::questOpen ? " to open the quest"
                                                       : " to open the hard journey";
}

float Distance(PaintedBoard::Cell a, PaintedBoard::Cell b) {
    return std::hypot(static_cast<float>(a.column - b.column), static_cast<float>(a.row - b.row));
}

} // namespace

// Sets the colours of the night for the hard course, before the boards are painted.
void LevelLaunchScreen::Awake() {
    if (course == Courses::Puzzles) return;
    course = LevelLauncher::JourneyCourse();
    if (course != Courses::HardJourney) return;
    for (const Ref<PaintedBoard>& board : boards) {
        board->variant = "b";
        board->tint = moonlight;
        board->cover = board->cover * moonlight;
    }
}

void LevelLaunchScreen::Start() {
    AudioKit::PlayMusic("music-map");
    FindLevels();
    for (int board = 0; board < boards.Count(); ++board) OpenBoard(board);
    for (int level = FirstLevel(); level <= LastOpen(); ++level) PutButton(level);

    const int last = std::clamp(LevelLauncher::LastPlayed(course), FirstLevel(), LastOpen());
    PutHero(last);
    const int openBoards = PlaceOf(LastOpen()).board + 1;
    float length = 0;
    for (int board = 0; board < openBoards; ++board) {
        length += static_cast<float>(boards[board]->Columns()) * PaintedBoard::cellSize;
    }
    scrollArea->SetContentLength(length);
    const float room = length - scrollArea->size.x;
    if (room > 0) scrollArea->SetValue((PointOf(last).x - scrollArea->size.x / 2) / room);

    const bool waits = LevelLauncher::IsResumable(course), goesOn = waits || NextBeyondMaps() > 0;
    Write(resumeLabel, waits ? "Continue board " + ToText(LevelLauncher::LevelToResume(course))
                             : "Go on to board " + ToText(NextBeyondMaps()));
    if (!waits)
        resumeButton->GetComponent<KitButton>()->press = {gameObject, "LaunchLevel", NextBeyondMaps()};
    resumeButton->SetActive(goesOn);
    const bool allWon = LastOpen() < Progress.levelsReached[course];
    const int next = allWon && hero->IsSelfActive() ? last : LastOpen();
    const Ref<GameObject> main = goesOn ? resumeButton : FindObject("Level" + ToText(next));
    main->GetComponent<KitButton>()->key = "submit";
    loadingIndicator->SetActive(false);
    ShowNextReward();
    ShowPages();
}

void LevelLaunchScreen::Update() {
    if (LastOfPage() != JourneyLevels) return;
    const bool wins = Input::Held("win-journey");
    if (wins) Progress.levelsReached[Courses::Journey] = JourneyLevels + 1;
    if (!wins && !Input::Held("log-progress")) return;
    constexpr const char* courses[] = {"puzzles", "journey", "hard journey"};
    for (int i = 0; i < 3; ++i)
        Log::Information(std::string(courses[i]) + ": level " + ToText(Progress.levelsReached[i]));
}

int LevelLaunchScreen::LastOpen() const {
    const int last = std::min({Progress.levelsReached[course], LastOfPage(), LastOnMaps(course)});
    return std::max(last, FirstLevel());
}

void LevelLaunchScreen::FindLevels() {
    for (int board = 0; board < boards.Count(); ++board) {
        for (char sign = 'a';; ++sign) {
            const List<PaintedBoard::Cell> cells = boards[board]->CellsWith(sign);
            if (cells.empty()) break;
            places.Add({board, cells[0]});
        }
    }
}

// Each cell belongs to the nearest level and is covered while that level is locked.
void LevelLaunchScreen::OpenBoard(int board) {
    const Ref<PaintedBoard>& ground = boards[board];
    const int newest = LastOpen();
    const bool isNews =
        newest == Progress.levelsReached[course] && newest > Progress.levelsLastPlayed[course];
    for (int column = 0; column < ground->Columns(); ++column) {
        for (int row = 0; row < ground->RowCount(); ++row) {
            const PaintedBoard::Cell cell = {column, row};
            int nearest = 0;
            float distance = 1000;
            for (int i = 0; i < places.Count(); ++i) {
                if (places[i].board != board || Distance(places[i].cell, cell) >= distance) continue;
                nearest = FirstLevel() + i;
                distance = Distance(places[i].cell, cell);
            }
            if (nearest > newest || (nearest == newest && isNews)) ground->Cover(cell);
            if (nearest == newest && isNews) ground->Uncover(cell, uncoverAfter + uncoverPerCell * distance);
        }
    }
}

Vector3 LevelLaunchScreen::PointOf(int level) const {
    const Place& place = PlaceOf(level);
    return boards[place.board]->Place(place.cell) +
           boards[place.board]->gameObject->transform.LocalPosition();
}

void LevelLaunchScreen::PutButton(int level) {
    const Place& place = PlaceOf(level);
    const bool isWon = level < Progress.levelsReached[course];
    Ref<GameObject> button = Instantiate(isWon ? levelButton : newestLevelButton);
    button->SetName("Level" + ToText(level));
    button->transform.SetParent(boards[place.board]->gameObject);
    button->transform.SetLocalPosition(boards[place.board]->Place(place.cell));
    button->GetComponent<KitButton>()->press = {gameObject, "PickLevel", level};
    button->GetComponent<TooltipWindow>()->lines = {
        {GameData::TitleOfBundledLevel(course == Courses::Puzzles ? Modes::Puzzle : Modes::Journey, level),
         "", Color::White}};
    Write(button->transform.FindChild("Number")->GetComponent<KitTextLabel>(), ToText(level));
    button->transform.FindChild("Won")->SetActive(isWon);
    button->transform.FindChild("Reward")->SetActive(!isWon && HasReward(course, level));
}

void LevelLaunchScreen::PutHero(int level) {
    hero->SetActive(IsHere(LevelLauncher::LastPlayed(course)));
    const MenuChoice& chosen = Progress.chosen;
    hero->GetComponent<KitSprite>()->SetSpriteAndCollection(
        "heroes", "hero-" + ToText(chosen.heroClass) + (chosen.firstLooks[chosen.heroClass] ? "" : "b"));
    hero->transform.SetLocalPosition(PointOf(level) + hero->transform.LocalPosition());
}

void LevelLaunchScreen::ShowNextReward() {
    for (int level = Progress.levelsReached[course]; level <= LastOnMaps(course); ++level) {
        if (!HasReward(course, level)) continue;
        Write(titleLabel, (course == Courses::HardJourney ? "Hard journey: win board " : "Win board ") +
                              ToText(level) + RewardOf(UnlockRuleAt(course, level)));
        return;
    }
    if (course == Courses::Puzzles || LastLevel(course) < JourneyLevels) return;
    Write(titleLabel, Progress.levelsReached[course] <= JourneyLevels
                          ? "All rewards are yours. Win the last board!"
                      : course == Courses::Journey ? "All yours! Now press the crown in the menu."
                                                   : "All yours, by day and by night!");
}

void LevelLaunchScreen::PickLevel(int level) {
    AudioKit::Play("click");
    loadingIndicator->SetActive(LevelLauncher::Pick(course, level, gameObject));
}

int LevelLaunchScreen::NextBeyondMaps() const {
    const int next = Progress.levelsReached[course];
    return next > LastOnMaps(course) && MayPlay(course, next) ? next : 0;
}

// Hides the page markers while only one map is open.
void LevelLaunchScreen::ShowPages() {
    const int reached = std::min(Progress.levelsReached[course], LastOnMaps(course));
    for (int page = 0; page < pageMarkers.Count(); ++page) {
        pageMarkers[page]->SetActive(reached >= FirstLevels[std::max(page, 1)]);
        if (page != world - 1) continue;
        pageMarkers[page]->GetComponent<KitButton>()->SetEnabled(false);
        MarkChosen(pageMarkers[page], true);
    }
    if (completionBanner)
        completionBanner->SetActive(MayPlay(course, JourneyLevels) &&
                                    Progress.levelsReached[course] >= LevelLauncher::Ending);
}

void LevelLaunchScreen::LaunchLevel(int level) {
    AudioKit::Play("click");
    LevelLauncher::Launch(course, level);
    loadingIndicator->SetActive(true);
}

void LevelLaunchScreen::ResumeLastLevel() {
    AudioKit::Play("click");
    LevelLauncher::ResumeLast(course);
    loadingIndicator->SetActive(true);
}

void LevelLaunchScreen::LaunchPack(int pack) {
    AudioKit::Play("click");
    PlayAsChosen(JourneyRules);
    LevelLauncher::TellStory(pack);
}

void LevelLaunchScreen::LoadNumberedScene(int number) {
    AudioKit::Play("click");
    LoadScene("JourneyMap" + ToText(number));
}

void LevelLaunchScreen::OpenBuilder() {
    AudioKit::Play("open");
    ToOpen.scene = CurrentScene();
    LoadScene("Loadout");
}

void LevelLaunchScreen::GoBack() {
    AudioKit::Play("click");
    LoadScene("MainMenu");
}
