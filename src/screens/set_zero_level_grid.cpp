#include "screens/set_zero_level_grid.h"

#include "audio/audio_kit.h"
#include "data/game_state.h"
#include "engine/class_table.h"
#include "engine/pointer.h"
#include "engine/scene.h"
#include "engine/text.h"
#include "screens/level_launcher.h"
#include "ui/kit_button.h"
#include "ui/scene_parts.h"

COMPONENT(SetZeroLevelGrid)
    .field("unlockedButtonPrefab", &SetZeroLevelGrid::unlockedButtonPrefab)
    .field("lockedButtonPrefab", &SetZeroLevelGrid::lockedButtonPrefab)
    .field("cursorTexture", &SetZeroLevelGrid::cursorTexture)
    .message("LaunchLevel", &SetZeroLevelGrid::LaunchLevel)
    .message("ReplayLastLevel", &SetZeroLevelGrid::ReplayLastLevel)
    .message("GoBack", &SetZeroLevelGrid::GoBack);

void SetZeroLevelGrid::Start() {
    AudioKit::PlayMusic("music-map");
    BuildLevelButtons();
    Pointer::SetPicture(cursorTexture);
}

void SetZeroLevelGrid::BuildLevelButtons() {
    for (int level = 1;; ++level) {
        Ref<GameObject> slot = FindObject("Slot" + ToText(level));
        if (!slot) return;
        const bool open = level <= GameState.LevelsReached[0];
        Ref<GameObject> button =
            Instantiate(open ? unlockedButtonPrefab : lockedButtonPrefab, slot->transform.Position());
        button->transform.SetParent(slot->transform.Parent());
        button->SetName(slot->Name() + (open ? "-open" : "-locked"));
        Write(button->transform.FindChild("Text")->GetComponent<KitTextLabel>(), ToText(level));
        if (open) button->GetComponent<KitButton>()->press = {gameObject, "LaunchLevel", level};
    }
}

void SetZeroLevelGrid::LaunchLevel(int level) {
    AudioKit::Play("click");
    LevelLauncher::Launch(0, level);
}

void SetZeroLevelGrid::ReplayLastLevel() {
    LaunchLevel(LevelLauncher::LastPlayed(0));
}

void SetZeroLevelGrid::GoBack() {
    LoadScene("MainMenu");
}
