#include "board/kinds/puzzle_board.h"

#include "audio/audio_kit.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/deeds.h"
#include "rules/hero/run_reset.h"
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
    if (GameState.PlayModeText == PlayModes::Course) GameState.Boards[Modes::Puzzle].SaveExists = false;
    GameState.CheckpointLevelText.clear();
    LevelData.OpenFromText(GameState.LevelText);
    LevelData.ResetCellFlags();
    GameState.LevelStartText = GameState.LevelText;
    ResetHeroForRun(rules);
    PrepareLevel();
    caption->Show();
}

void PuzzleBoard::ActOnTap(GridPoint cell) {
    if (GameState.Fight.On) return ResolveFight(GameState.Foe.Cell);
    if (cell == GameState.HeroCell) return Wait();
    path.RemoveMarkers();
    path.Request();
    mover.longPath = path.cells.Count() > 2;
    const Deed deed = DeedAt(cell);
    if (LevelData.CellCovered[cell] || (!path.found && deed != Deed::BlastFire)) {
        AudioKit::Play("refuse");
        return StatusPanel::Instance->ShowNotice("hud/no-way-notice");
    }
    // Who clicks twice in a hurry has not seen the warning.
    if (pointer.IsDoubleClick() && IsHisEnd(cells, cell)) {
        AudioKit::Play("refuse");
        return;
    }

    if (deed == Deed::Fight) return Attack(cell);
    if (deed >= Deed::OpenWall) return skills.UseOn(cell, deed);
    if (deed == Deed::UseThing) items.Enter(cell);
    if (deed == Deed::WalkIntoFire) mover.onArrival = [this] { ailments.CatchFire(); };
    const Departure departure = SetOut(cells, path.cells);
    covers.Show(departure.opened);
    ailments.Add(departure.ailments);
    stats.ShowPendingDamage();
    if (deed != Deed::BreakWall) return mover.FollowPath(departure.steps);
    mover.StepAlongPath(departure.steps - 1);
    mover.BreakInto(cell);
}

// A key is soon pressed once too often: it takes him nowhere that would be his end. Two presses on the cell
// do.
void PuzzleBoard::ActOnStepKey(GridPoint cell) {
    if (!GameState.Fight.On && IsHisEnd(cells, cell)) {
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

void PuzzleBoard::Attack(GridPoint cell) {
    covers.Show(UncoverAlong(cells, path.cells));
    if (LevelData.CellSolid[cell]) mover.OpenWall(cell); // it looked like a piece of it
    fight.monsterApproaches = true;
    ResolveFight(cell);
}
