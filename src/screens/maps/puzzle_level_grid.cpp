#include "screens/maps/puzzle_level_grid.h"

#include "audio/audio_kit.h"
#include "board/level_launcher.h"
#include "data/state/player_progress.h"
#include "data/tables/account_limits.h"
#include "engine/base/text.h"
#include "engine/drawing/pointer.h"
#include "engine/motion/tween.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "ui/kit_button.h"
#include "ui/scene_parts.h"

COMPONENT(PuzzleLevelGrid)
    .field("course", &PuzzleLevelGrid::course)
    .field("unlockedButtonPrefab", &PuzzleLevelGrid::unlockedButtonPrefab)
    .field("lockedButtonPrefab", &PuzzleLevelGrid::lockedButtonPrefab)
    .field("cursorTexture", &PuzzleLevelGrid::cursorTexture)
    .field("night", &PuzzleLevelGrid::night)
    .field("title", &PuzzleLevelGrid::title)
    .message("PickLevel", &PuzzleLevelGrid::PickLevel)
    .message("LaunchLevel", &PuzzleLevelGrid::LaunchLevel)
    .message("ResumeLastLevel", &PuzzleLevelGrid::ResumeLastLevel)
    .message("ReplayLastLevel", &PuzzleLevelGrid::ReplayLastLevel)
    .message("GoBack", &PuzzleLevelGrid::GoBack);

void PuzzleLevelGrid::Start() {
    AudioKit::PlayMusic("music-map");
    if (course != 0) course = LevelLauncher::JourneyCourse();
    Show(night, course == 2);
    BuildLevelButtons();
    Pointer::SetPicture(cursorTexture);
    if (title) Tweens::PunchPosition(title, {50, 20, 0}, 0.3f);
}

void PuzzleLevelGrid::BuildLevelButtons() {
    for (int level = 1;; ++level) {
        Ref<GameObject> slot = FindObject("Slot" + ToText(level));
        if (!slot) return;
        const bool open = level <= std::min(Progress.levelsReached[course], LastLevel(course));
        Ref<GameObject> button =
            Instantiate(open ? unlockedButtonPrefab : lockedButtonPrefab, slot->transform.Position());
        button->transform.SetParent(slot->transform.Parent());
        button->SetName(slot->Name() + (open ? "-open" : "-locked"));
        Write(button->transform.FindChild("Text")->GetComponent<KitTextLabel>(), ToText(level));
        if (open) button->GetComponent<KitButton>()->press = {gameObject, "PickLevel", level};
    }
}

void PuzzleLevelGrid::PickLevel(int level) {
    AudioKit::Play("click");
    LevelLauncher::Pick(course, level, gameObject);
}

void PuzzleLevelGrid::LaunchLevel(int level) {
    AudioKit::Play("click");
    LevelLauncher::Launch(course, level);
}

void PuzzleLevelGrid::ReplayLastLevel() {
    PickLevel(LevelLauncher::LastPlayed(course));
}

void PuzzleLevelGrid::ResumeLastLevel() {
    AudioKit::Play("click");
    LevelLauncher::ResumeLast(course);
}

void PuzzleLevelGrid::GoBack() {
    LoadScene("MainMenu");
}
