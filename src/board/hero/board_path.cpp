#include "board/hero/board_path.h"

#include "board/board.h"
#include "data/state/board_view_state.h"
#include "data/state/cell.h"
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

int DirectionOf(GridPoint move) {
    if (move.x != 0) return move.x > 0 ? 1 : 3;
    return move.y > 0 ? 4 : 2;
}

// Markers, by the direction in which the way enters and leaves a cell. None where the way would turn back.
constexpr const char *none = nullptr, *across = "paths/straight-horizontal",
                     *upright = "paths/straight-vertical", *rightUp = "paths/bend-right-up",
                     *rightDown = "paths/bend-right-down", *leftUp = "paths/bend-left-up",
                     *leftDown = "paths/bend-left-down";
constexpr const char* turnMarkers[5][5] = {
    {none, none, none, none, none}, // from the start
    {none, across, leftDown, none, leftUp},   {none, rightUp, upright, leftUp, none},
    {none, none, rightDown, across, rightUp}, {none, rightDown, none, leftDown, upright},
};
// Markers of the last cell, by the direction in which the way enters it.
constexpr const char* endMarkers[5] = {none, "paths/end-right", "paths/end-down", "paths/end-left",
                                       "paths/end-up"};
constexpr const char* attackMarkers[5] = {none, "paths/attack-right", "paths/attack-down",
                                          "paths/attack-left", "paths/attack-up"};
constexpr const char* markerTag = "PathMarker";
constexpr Color danger = {1, 0.35f, 0.3f, 1};

} // namespace

void BoardPath::Clear() {
    cells.clear();
    reach.clear();
    directions.clear();
    stepCount = 0;
}

void BoardPath::RemoveMarkers() {
    for (const Ref<GameObject>& marker : FindObjectsWithTag(markerTag)) Destroy(marker);
}

void BoardPath::Request() {
    if (InputLocks::PathLocked) return;
    const GridPoint goal = ViewState.pointedAt;
    const Game seen = AsSeen(InPlay, goal);
    List<GridPoint> way = FindWay(seen, goal);
    if (way.empty()) return;
    if (StrikesOver(seen, way)) way = {way.front(), way.back()};
    Clear();
    for (GridPoint cell : way) Append(cell);
    stepCount = cells.Count() - 1;
    const bool toMonster = seen.MonsterAt(goal);
    if (toMonster) reach = GroundBetween(seen, cells);
    ShowMarkers(toMonster);
}

void BoardPath::Append(GridPoint cell) {
    directions.Add(cells.empty() ? 0 : DirectionOf(cell - cells.back()));
    cells.Add(cell);
}

void BoardPath::ShowMarkers(bool monster) {
    const int reachFrom = monster ? stepCount - reach.Count() : stepCount;
    for (int i = 1; i < stepCount; ++i) {
        const bool sideways = directions[i] % 2 == 1;
        ShowMarker(i < reachFrom ? turnMarkers[directions[i]][directions[i + 1]]
                   : sideways    ? "paths/reach-horizontal"
                                 : "paths/reach-vertical",
                   i);
    }
    ShowMarker(EndMarker(monster), stepCount);
}

const char* BoardPath::EndMarker(bool monster) const {
    const RuleSet& rules = board.rules;
    if (InPlay.hero.breakArmed && (!monster || rules.breakMarkerOnMonsters)) return "paths/end-break";
    const bool burns = InPlay.cells.terrain[cells.back()] == Terrains::BurningGround;
    if (InPlay.hero.strikeArmed && (monster || burns || !rules.strikeMarkerNeedsFire))
        return "paths/end-strike";
    if (monster && InPlay.hero.armedPlace != 0) return "paths/end-dice-item";
    return (monster ? attackMarkers : endMarkers)[directions.back()];
}

void BoardPath::ShowMarker(const char* prefab, int step) {
    // The prefab already points in the right direction.
    Ref<GameObject> marker = Instantiate(Resources::Load<Prefab>(prefab));
    marker->transform.SetPosition(PlaceOfCell(cells[step], -4));
    marker->SetTag(markerTag);
    if (WouldKillHeroAt(step)) marker->GetComponent<KitSprite>()->SetColor(danger);
}

// False on the cells over which the monster comes to the hero: he doesn't walk there.
bool BoardPath::WouldKillHeroAt(int step) const {
    if (!reach.empty() && step < stepCount && step > stepCount - 1 - reach.Count()) return false;
    return WouldKillHero(InPlay, List<GridPoint>(cells.begin(), cells.begin() + step + 1));
}
