#include "board/kinds/puzzle_board.h"

#include "audio/audio_kit.h"
#include "data/state/game_state.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"

COMPONENT(PuzzleBoard)
    .inherits<Board>()
    .message("LeaveToLevels", &PuzzleBoard::LeaveToLevels)
    .order(Order::Board);

void PuzzleBoard::ActOnTap(GridPoint cell) {
    if (InPlay.fight.on) return ResolveFight(InPlay.foe.cell);
    if (cell == InPlay.hero.cell) return Wait();
    const std::optional<Deed> deed = FindDeed(cell);
    if (!deed) return;
    if (deed == Deed::Fight) return Attack(cell);
    if (deed >= Deed::OpenWall) return skills.UseOn(cell, *deed);
    if (deed == Deed::UseThing) items.Enter(cell);
    if (deed == Deed::WalkIntoFire) mover.onArrival = [this] { ailments.CatchFire(); };
    const Departure departure = SetOut(InPlay, path.cells);
    covers.Show(departure.opened);
    ailments.Add(departure.ailments);
    stats.ShowPendingDamage();
    if (deed != Deed::BreakWall) return mover.FollowPath(departure.steps);
    mover.StepAlongPath(departure.steps - 1);
    mover.BreakInto(cell);
}

// A turn on his own cell.
void PuzzleBoard::Wait() {
    AudioKit::Play("rustle");
    ailments.TickPoison(1);
    ailments.TickAtCell(InPlay.hero.cell, 1);
    stats.ShowPendingDamage();
    items.UseHere();
    mover.FinishMove();
}

void PuzzleBoard::Attack(GridPoint cell) {
    covers.Show(UncoverAlong(InPlay, path.cells));
    if (InPlay.cells.solid[cell]) mover.OpenWall(cell); // it looked like a piece of it
    fight.monsterApproaches = true;
    ResolveFight(cell);
}
