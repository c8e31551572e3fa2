#include "board/turn_show.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/board.h"
#include "data/state/board_view_state.h"
#include "data/state/in_play.h"
#include "data/state/player_settings.h"
#include "engine/base/clock.h"
#include "hud/panel/status_panel.h"
#include "rules/turn/turn_events.h"

void TurnShow::Begin(const Turn& begun) {
    turn = std::make_shared<const Turn>(begun);
    next = steps = 0;
    setOut = Time::Now();
    List<GridPoint> way;
    List<OpenedCell> opened;
    for (const TurnEvent& turnEvent : begun) {
        if (const auto* step = std::get_if<Stepped>(&turnEvent)) way.Add(step->cell);
        if (const auto* uncovered = std::get_if<Uncovered>(&turnEvent))
            opened.insert(opened.end(), uncovered->opened.begin(), uncovered->opened.end());
    }
    last = way.Count();
    CellCovers::PlaySound(opened); // once for the whole way: the steps follow too quickly
    if (way.empty()) return Finish();
    board.mover.Walk(way);
    Update();
}

void TurnShow::Update() {
    while (IsDue()) ShowNext();
}

// Moves of monsters are shown during the hero's step, everything else after it. After his last step HeroMover
// calls Finish().
bool TurnShow::IsDue() const {
    if (!turn || next == turn->Count()) return false;
    if (steps == 0 || std::holds_alternative<MonstersActed>((*turn)[next])) return true;
    return steps < last && Time::Now() >= setOut + HeroMover::StepSeconds * static_cast<float>(steps);
}

void TurnShow::Finish() {
    while (turn && next < turn->Count()) ShowNext();
    if (ViewState.pointedAt == InPlay.hero.cell) board.pointer.HideCursor(); // it would cover the hero
    if (std::exchange(turn, nullptr)) board.Refresh(); // null: an event has already ended the turn
}

void TurnShow::ShowNext() {
    const std::shared_ptr<const Turn> shown = turn; // a panel that opens may end the turn
    const TurnEvent& turnEvent = (*shown)[next++];
    std::visit(
        Cases{
            [](const Waited&) { AudioKit::Play("rustle"); },
            [this](const Stepped& step) {
                ++steps;
                if (step.intoWall) AudioKit::Play("wall-break");
            },
            [this](const Uncovered& uncovered) { board.covers.Show(uncovered); },
            [this](const AilmentTurn& ailments) {
                board.ailments.Show(ailments);
                StatusPanel::Instance->popups.ShowHeroDamage(ailments.loss);
            },
            [this](const ThingUsed& thing) { board.items.Show(thing); },
            [this](const ThingTaken& thing) { board.items.Show(thing); },
            [this](const CouldNotUse& shut) { board.items.Show(shut); },
            [this](const CaughtFire&) { board.ailments.ShowCaughtFire(); },
            [](const EnteredPortal&) { AudioKit::Play("teleport"); },
            [this](const Arrived& arrived) { Show(arrived); },
            [this](const WallOpened& wall) { Show(wall); },
            [this](const Jumped& jump) {
                board.mover.JumpTo(jump.cell);
                CellCovers::PlaySound(jump.uncovered.opened);
                board.covers.Show(jump.uncovered);
            },
            [this](const ReachedPlace& place) { // the exit ends the run, and with it what the panels show
                turn = nullptr;
                board.Refresh();
                board.items.Open(place);
            },
            [this](const SkillUsed& skill) { board.skills.Show(skill); },
            [&](const auto&) { board.ShowOwn(turnEvent); },
        },
        turnEvent);
}

void TurnShow::Show(const Arrived& arrived) {
    board.ailments.Show(arrived);
    if (!Settings.viewFollowsHero) board.view.FollowHero();
    CellCovers::PlaySound(arrived.uncovered.opened);
    board.covers.Show(arrived.uncovered);
}

void TurnShow::Show(const WallOpened& wall) {
    board.tiles.RebuildSolidAround(wall.cell);
    if (wall.loss == 0) return;
    board.numbers.ShowHeroChange(-wall.loss);
    if (InPlay.hero.health <= 0) return;
    StatusPanel::Instance->popups.ShowHeroDamage(wall.loss);
    PlayHeroVoice("hero-hurt");
    board.mover.Shake();
    board.numbers.ShowIcon(board.mover.heroFigure, "hero/bump-icon");
}
