#include "board/kinds/puzzle_board.h"

#include "audio/audio_kit.h"
#include "board/hero/run_reset.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/amounts.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"
#include "save/progress_store.h"

COMPONENT(PuzzleBoard)
    .inherits<Board>()
    .field("modeLabel", &PuzzleBoard::modeLabel)
    .field("modeSprite", &PuzzleBoard::modeSprite)
    .message("LeaveToLevels", &PuzzleBoard::LeaveToLevels)
    .order(Order::Board);

namespace {

// The tables of his level come with the values of a fresh hero.
void KeepHeroWhile(const std::function<void()>& prepare) {
    using G = GameStateData;
    constexpr float G::*values[] = {&G::Health, &G::HealthMax,  &G::Energy,  &G::EnergyMax,
                                    &G::Attack, &G::AttackBase, &G::Defence, &G::DefenceBase};
    const GameStateData saved = GameState;
    prepare();
    for (const auto value : values) GameState.*value = saved.*value;
}

bool IsTrap(int item) {
    return item >= 8 && item <= 10;
}

} // namespace

void PuzzleBoard::LoadBoard() {
    const bool underTest = GameState.PlayModeText == PlayModes::Editor;
    if (modeLabel) modeLabel->gameObject->SetActive(underTest);
    if (modeSprite) modeSprite->gameObject->SetActive(underTest);

    if (GameState.BoardSceneResumeRequested && ProgressStore::LoadBoardState()) {
        KeepHeroWhile([this] { PrepareLevel(); });
        GameState.CheckpointLevelText = GameState.LevelText;
        return;
    }
    if (GameState.PlayModeText == PlayModes::Course) GameState.BoardSceneSaveExists = false;
    GameState.CheckpointLevelText.clear();
    LevelData.OpenFromText(GameState.LevelText);
    LevelData.ResetCellFlags();
    GameState.LevelStartText = GameState.LevelText;
    ResetHeroForRun();
    PrepareLevel();
    caption->Show();
}

void PuzzleBoard::ActOnTap(int column, int row) {
    if (inFight) return ResolveFight(GameState.MonsterColumn, GameState.MonsterRow);
    if (column == GameState.HeroColumn && row == GameState.HeroRow) return Wait();
    path.RemoveMarkers();
    path.Request();
    mover.longPath = path.columns.Count() > 2;
    const bool open = !LevelData.CellCovered[column][row];
    const bool blasts =
        GameState.OneShotArmed && LevelData.CellTerrain[column][row] == Terrains::BurningGround;
    // Who clicks twice in a hurry has not seen the warning.
    if (!open || !(path.found || blasts) || (IsHisEnd(column, row) && pointer.IsDoubleClick())) {
        AudioKit::Play("refuse");
        return;
    }

    const CellRecord cell = ParseCell(column, row);
    if (blasts) {
        skills.BlastCell(column, row);
    } else if (LevelData.CellTerrain[column][row] == Terrains::BurningGround) {
        WalkIntoFire();
    } else if (cell.Kind == CellKinds::Monster) {
        Attack(column, row, cell.Value[1]);
    } else if (cell.Kind == CellKinds::Item) {
        UseItem(column, row, cell.Value[1]);
    } else if (LevelData.CellSolid[column][row]) {
        BreakIn(column, row);
    } else if (cell.IsFree() || cell.Kind == CellKinds::Hero) {
        covers.RevealAlongPath();
        ailments.TickPoison(path.stepCount);
        ailments.TickAtCell(column, row, path.stepCount);
        stats.ShowPendingDamage();
        mover.FollowPath(path.stepCount);
    }
}

// A key is soon pressed once too often: it takes him nowhere that would be his end. Two presses on the cell
// do.
void PuzzleBoard::ActOnStepKey(int column, int row) {
    if (!inFight && IsHisEnd(column, row)) {
        AudioKit::Play("refuse");
        return;
    }
    GameState.TargetColumn = column;
    GameState.TargetRow = row;
    pointer.Forget();
    ActOnTap(column, row);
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

void PuzzleBoard::Attack(int column, int row, int kind) {
    covers.RevealAlongPath();
    if (kind == WallFace && LevelData.CellSolid[column][row]) {
        mover.OpenWall(column, row);
        path.grid.Block({column, row});
    }
    fight.monsterApproaches = true;
    ResolveFight(column, row);
}

void PuzzleBoard::UseItem(int column, int row, int kind) {
    if (GameState.BreakAbilityArmed && IsTrap(kind)) return skills.ClearCell(column, row);
    covers.RevealAlongPath();
    const int steps = items.LetsIn(column, row) ? path.stepCount : path.stepCount - 1;
    ailments.TickPoison(steps);
    ailments.TickAtCell(path.columns[steps], path.rows[steps], steps);
    stats.ShowPendingDamage();
    items.Enter(column, row);
    mover.FollowPath(steps);
}

void PuzzleBoard::BreakIn(int column, int row) {
    if (!GameState.BreakAbilityArmed) {
        const int before = path.stepCount - 1;
        covers.RevealAlongPath();
        ailments.TickPoison(path.stepCount);
        mover.StepAlongPath(before);
        ailments.TickAtCell(path.columns[before], path.rows[before], path.stepCount);
        stats.ShowPendingDamage();
    }
    mover.BreakInto(column, row);
}
