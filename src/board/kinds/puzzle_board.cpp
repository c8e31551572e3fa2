#include "board/kinds/puzzle_board.h"

#include "audio/audio_kit.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/danger.h"

COMPONENT(PuzzleBoard)
    .inherits<Board>()
    .field("modeLabel", &PuzzleBoard::modeLabel)
    .field("modeSprite", &PuzzleBoard::modeSprite)
    .message("LeaveToLevels", &PuzzleBoard::LeaveToLevels)
    .order(Order::Board);

namespace {

bool IsTrap(int item) {
    return item >= 8 && item <= 10;
}

} // namespace

void PuzzleBoard::LoadBoard() {
    const bool underTest = GameState.PlayModeText == PlayModes::Editor;
    if (modeLabel) modeLabel->gameObject->SetActive(underTest);
    if (modeSprite) modeSprite->gameObject->SetActive(underTest);
    Board::LoadBoard();
}

void PuzzleBoard::ActOnTap(GridPoint cell) {
    if (GameState.Fight.On) return ResolveFight(GameState.Foe.Cell);
    if (cell == GameState.HeroCell) return Wait();
    path.RemoveMarkers();
    path.Request();
    mover.longPath = path.cells.Count() > 2;
    const bool open = !LevelData.CellCovered[cell];
    const bool blasts = GameState.OneShotArmed && LevelData.CellTerrain[cell] == Terrains::BurningGround;
    // Who clicks twice in a hurry has not seen the warning.
    if (!open || !(path.found || blasts) || (IsHisEnd(cell) && pointer.IsDoubleClick())) {
        AudioKit::Play("refuse");
        return;
    }

    const CellRecord there = ParseCell(cell);
    if (blasts) {
        skills.BlastCell(cell);
    } else if (LevelData.CellTerrain[cell] == Terrains::BurningGround) {
        WalkIntoFire();
    } else if (there.Kind == CellKinds::Monster) {
        Attack(cell, there.Value[1]);
    } else if (there.Kind == CellKinds::Item) {
        UseItem(cell, there.Value[1]);
    } else if (LevelData.CellSolid[cell]) {
        BreakIn(cell);
    } else if (there.IsFree() || there.Kind == CellKinds::Hero) {
        covers.RevealAlongPath();
        ailments.TickPoison(path.stepCount);
        ailments.TickAtCell(cell, path.stepCount);
        stats.ShowPendingDamage();
        mover.FollowPath(path.stepCount);
    }
}

// A key is soon pressed once too often: it takes him nowhere that would be his end. Two presses on the cell
// do.
void PuzzleBoard::ActOnStepKey(GridPoint cell) {
    if (!GameState.Fight.On && IsHisEnd(cell)) {
        AudioKit::Play("refuse");
        return;
    }
    GameState.TargetCell = cell;
    pointer.Forget();
    ActOnTap(cell);
    path.RemoveMarkers();
}

// A turn on his own cell.
void PuzzleBoard::Wait() {
    AudioKit::Play("rustle");
    ailments.TickPoison(1);
    ailments.TickBurn(1);
    stats.ShowPendingDamage();
    mover.FinishMove();
}

void PuzzleBoard::WalkIntoFire() {
    covers.RevealAlongPath();
    ailments.TickPoison(path.stepCount);
    ailments.TickBurn(path.stepCount - 1);
    stats.ShowPendingDamage();
    mover.onArrival = [this] { ailments.CatchFire(); };
    mover.FollowPath(path.stepCount);
}

void PuzzleBoard::Attack(GridPoint cell, int kind) {
    covers.RevealAlongPath();
    if (kind == WallFace && LevelData.CellSolid[cell]) mover.OpenWall(cell);
    fight.monsterApproaches = true;
    ResolveFight(cell);
}

void PuzzleBoard::UseItem(GridPoint cell, int kind) {
    if (GameState.BreakAbilityArmed && IsTrap(kind)) return skills.ClearCell(cell);
    covers.RevealAlongPath();
    const int steps = items.LetsIn(cell) ? path.stepCount : path.stepCount - 1;
    ailments.TickPoison(steps);
    ailments.TickAtCell(path.cells[steps], steps);
    stats.ShowPendingDamage();
    items.Enter(cell);
    mover.FollowPath(steps);
}

void PuzzleBoard::BreakIn(GridPoint cell) {
    if (!GameState.BreakAbilityArmed) {
        const int before = path.stepCount - 1;
        covers.RevealAlongPath();
        ailments.TickPoison(path.stepCount);
        mover.StepAlongPath(before);
        ailments.TickAtCell(path.cells[before], path.stepCount);
        stats.ShowPendingDamage();
    }
    mover.BreakInto(cell);
}
