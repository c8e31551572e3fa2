#include "hud/panel/stage_clear.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "save/kept_games.h"
#include "save/progress_store.h"
#include "ui/panels.h"

#include <algorithm>

void StageClear::Start() {
    Count(); // first, so that the victory counts even if the player quits now
    Panels::Open({.owner = panel.gameObject, .stays = true});
    panel.StartCoroutine(Run());
}

Coroutine StageClear::Run() {
    co_await Seconds(panel.hooks->rules.stageClearSeconds);
    AudioKit::Play("level-up");
    if (panel.hooks->ContinuesAutomatically() && !panel.awards.HasNews()) {
        panel.hooks->GoOn();
        co_return;
    }

    panel.hooks->CloseFight();
    RemoveBanner();
    banner = panel.Place(Resources::Load<Prefab>(panel.hooks->IsLastBoard() ? "panels/final-banner"
                                                                            : "panels/stage-clear-banner"),
                         panel.overlayAnchor, {0, 156, -2});
    co_await Seconds(0.8f);

    PlayHeroVoice("hero-cheer");
    panel.ShowVictoryMenu();
    // Awards are shown beside the menu, which makes room for them.
    if (panel.awards.Show()) {
        banner->transform.SetLocalPosition({0, 200, -2});
        panel.MoveEndMenu({-150, -22, -2});
    }
}

void StageClear::Count() {
    if (std::exchange(counted, true)) return;
    const RuleSet& rules = panel.hooks->rules;
    if (ToOpen.origin != PlayModes::Course) {
        if (rules.ending == BoardEnd::EndPanel) KeptGames::UpdateFiles(GameEvent::Ends);
        return;
    }
    const int course = CourseInPlay(), level = InPlay.courseLevel;
    if (course == Courses::Campaigns) return; // no awards, only the next board
    int& reached = Progress.levelsReached[course];
    if (rules.ending == BoardEnd::ExitPortal) { // a run counts the boards reached and the hero's level
        reached = std::max(reached, level);
        panel.awards.GrantFor(course, InPlay.hero.level);
        ProgressStore::SaveProgress();
        return;
    }
    if (reached == level) ++reached;
    panel.awards.GrantFor(course, level);
    KeptGames::UpdateFiles(GameEvent::Ends); // a board that is won can't be continued
}

void StageClear::RemoveBanner() {
    Destroy(banner);
}
