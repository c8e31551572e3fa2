#include "board/hero/board_path.h"

#include "board/board.h"
#include "data/state/board_view_state.h"
#include "data/state/cell_place.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "rules/cells/hidden_things.h"
#include "rules/cells/way.h"
#include "rules/turn/turn.h"
#include "ui/input_locks.h"

namespace {

enum Direction { Right, Down, Left, Up };

// Markers, by the direction in which the way enters and leaves a cell. None where the way would turn back.
constexpr const char *none = nullptr, *across = "paths/straight-horizontal",
                     *upright = "paths/straight-vertical", *rightUp = "paths/bend-right-up",
                     *rightDown = "paths/bend-right-down", *leftUp = "paths/bend-left-up",
                     *leftDown = "paths/bend-left-down";
constexpr const char* turnMarkers[4][4] = {{across, leftDown, none, leftUp},
                                           {rightUp, upright, leftUp, none},
                                           {none, rightDown, across, rightUp},
                                           {rightDown, none, leftDown, upright}};
// These depend only on the direction in which the way enters the cell.
constexpr const char *reachMarkers[4] = {"paths/reach-horizontal", "paths/reach-vertical",
                                         "paths/reach-horizontal", "paths/reach-vertical"},
                     *endMarkers[4] = {"paths/end-right", "paths/end-down", "paths/end-left", "paths/end-up"},
                     *attackMarkers[4] = {"paths/attack-right", "paths/attack-down", "paths/attack-left",
                                          "paths/attack-up"};
constexpr const char* markerTag = "PathMarker";
constexpr Color danger = {1, 0.35f, 0.3f, 1};

} // namespace

void BoardPath::RemoveMarkers() {
    for (const Ref<GameObject>& marker : FindObjectsWithTag(markerTag)) Destroy(marker);
}

void BoardPath::Request() {
    if (InputLocks::PathLocked) return;
    const GridPoint goal = ViewState.pointedAt;
    const Game seen = AsSeen(InPlay, goal);
    const List<GridPoint> way = FindWay(seen, goal);
    if (way.empty()) return;
    cells = StrikesOver(seen, way) ? List<GridPoint>{way.front(), way.back()} : way;
    const bool toMonster = seen.MonsterAt(goal);
    const int last = cells.Count() - 1, stop = toMonster ? StopBefore(seen, cells) : last;
    for (int step = 1; step < last; ++step) {
        if (step <= stop)
            ShowMarker(turnMarkers[DirectionAt(step)][DirectionAt(step + 1)], step, true);
        else
            ShowMarker(reachMarkers[DirectionAt(step)], step, false);
    }
    ShowMarker(EndMarker(toMonster), last, true);
}

// How the way enters this cell.
int BoardPath::DirectionAt(int step) const {
    const GridPoint move = cells[step] - cells[step - 1];
    if (move.x != 0) return move.x > 0 ? Right : Left;
    return move.y > 0 ? Up : Down;
}

const char* BoardPath::EndMarker(bool monster) const {
    const RuleSet& rules = board.rules;
    if (InPlay.hero.breakArmed && (!monster || rules.breakMarkerOnMonsters)) return "paths/end-break";
    const bool burns = InPlay.cells.terrain[cells.back()] == Terrains::BurningGround;
    if (InPlay.hero.strikeArmed && (monster || burns || !rules.strikeMarkerNeedsFire))
        return "paths/end-strike";
    if (monster && InPlay.hero.armedPlace != 0) return "paths/end-dice-item";
    return (monster ? attackMarkers : endMarkers)[DirectionAt(cells.Count() - 1)];
}

void BoardPath::ShowMarker(const char* prefab, int step, bool heroComes) {
    // The prefab already points in the right direction.
    Ref<GameObject> marker = Instantiate(Resources::Load<Prefab>(prefab));
    marker->transform.SetPosition(PlaceOfCell(cells[step], -4));
    marker->SetTag(markerTag);
    const List<GridPoint> way(cells.begin(), cells.begin() + step + 1);
    if (heroComes && WouldKillHero(InPlay, way)) marker->GetComponent<KitSprite>()->SetColor(danger);
}
