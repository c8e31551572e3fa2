#include "hud/panel/stage_clear.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "save/progress_store.h"
#include "ui/panels.h"

void StageClear::Start() {
    Count(); // first: whoever closes the program now has won all the same
    Panels::Open({.owner = panel.gameObject, .stays = true});
    panel.StartCoroutine(Run());
}

Coroutine StageClear::Run() {
    const RuleSet& rules = panel.hooks->rules;
    const bool course = GameState.PlayModeText == PlayModes::Course;
    const bool last = course && rules.End == BoardEnd::EndPanel &&
                      GameState.CourseLevel >= GameState.Boards[rules.Mode].CourseLevelCount;
    co_await Seconds(rules.StageClearSeconds);

    Destroy(banner);
    banner =
        panel.Place(AssetCatalog.PanelPrefabs[last ? PanelSlots::FinalBanner : PanelSlots::StageClearBanner],
                    panel.overlayAnchor, {0, 120, -2});
    AudioKit::Play("level-up");
    co_await Seconds(0.8f);

    PlayHeroVoice("hero-cheer");
    panel.ShowVictoryMenu();
    // What was won takes the room beside the menu.
    if (panel.awards.Show()) {
        banner->transform.SetLocalPosition({0, 190, -2});
        panel.MoveEndMenu({-150, 0, -2});
    }
}

void StageClear::Count() {
    if (std::exchange(counted, true) || GameState.PlayModeText != PlayModes::Course) return;
    const RuleSet& rules = panel.hooks->rules;
    if (rules.AwardCounter < 0) return; // wins nothing but what follows
    const bool hard =
        GameState.HardModeOn && rules.AwardCounter != 0; // the puzzle course is the same for all
    const int counter = rules.AwardCounter + (hard ? 1 : 0);
    const int level = GameState.CourseLevel;
    int& reached = GameState.LevelsReached[counter];
    if (reached == level) ++reached;
    panel.awards.GrantFor(counter, level);
    if (rules.End == BoardEnd::EndPanel)
        ProgressStore::ForgetBoard(rules.Mode); // a board that is won is not to be gone on with
    else
        ProgressStore::SaveProgress();
}
