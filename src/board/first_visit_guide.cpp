#include "board/first_visit_guide.h"

#include "board/board.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/objects/class_table.h"
#include "engine/program/app.h"
#include "hud/panel/status_panel.h"
#include "save/progress_store.h"
#include "ui/panels.h"

MODULE(FirstVisitGuide).field("pages", &FirstVisitGuide::pages);

void FirstVisitGuide::Start() {
    if (pages.empty() || ToOpen.origin != PlayModes::Course || ToOpen.recordName != "level-1") return;
    const bool isFirstVisit = Progress.firstVisits[board.rules.firstVisitIndex];
    const bool isDue = (board.rules.guidesEachNewHero && board.IsFresh()) || (isFirstVisit && !InPlay.hard);
    if (!isDue) return;
    board.caption->Hide();
    // In the first levels the hero begins at the upper left; he and the open cells stay in sight.
    constexpr Vector3 place = {162, -118, -2};
    Panels::Open(
        {.pages = pages, .at = StatusPanel::Instance->overlayAnchor, .place = place, .closes = [this] {
             board.caption->Show();
             MarkRead();
         }});
}

void FirstVisitGuide::MarkRead() {
    if (App::IsEnding() || !Progress.firstVisits[board.rules.firstVisitIndex]) return;
    Progress.firstVisits[board.rules.firstVisitIndex] = false;
    ProgressStore::SaveProgress();
}
