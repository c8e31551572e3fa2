#include "hud/stage_clear.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "data/asset_catalog.h"
#include "data/game_state.h"
#include "engine/scene.h"
#include "hud/status_panel.h"
#include "save/progress_store.h"

static constexpr int clearBanner = 0, finalBanner = 16; // of AssetCatalog.PanelPrefabs

void StageClear::Start() {
    GameState.PanelOpen = true;
    if (GameState.PlayModeText == PlayModes::Course) Count();
    panel.StartCoroutine(Run());
}

Coroutine StageClear::Run() {
    const RuleSet& rules = panel.hooks->rules;
    const bool course = GameState.PlayModeText == PlayModes::Course;
    const bool last = course && GameState.CourseLevel >= GameState.*rules.CourseLevels;
    co_await Seconds(rules.StageClearSeconds);

    Destroy(banner);
    banner = panel.Place(AssetCatalog.PanelPrefabs[last ? finalBanner : clearBanner], panel.overlayAnchor,
                         {0, 120, -2});
    AudioKit::Play("level-up");
    co_await Seconds(0.8f);

    PlayHeroVoice("hero-cheer");
    panel.ShowVictoryMenu();
    if (course) Reward();
}

// Before anything is shown: whoever closes the window now has won all the same.
void StageClear::Count() {
    GameState.*panel.hooks->rules.SaveExists = false; // there is nothing to go on with
    int& reached = GameState.LevelsReached[Course()];
    if (reached == GameState.CourseLevel) ++reached;
    ProgressStore::SaveProgress();
}

void StageClear::Reward() {
    if (!panel.awards.GrantFor(Course(), GameState.CourseLevel)) return;
    // What was won takes the room beside the menu.
    banner->transform.SetLocalPosition({0, 190, -2});
    panel.MoveEndMenu({-150, 0, -2});
    ProgressStore::SaveProgress();
}

int StageClear::Course() const {
    const int counter = panel.hooks->rules.AwardCounter;
    return GameState.HardModeOn && counter != 0 ? counter + 1 : counter; // the first is the same for all
}
