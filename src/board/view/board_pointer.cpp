#include "board/view/board_pointer.h"

#include "board/board.h"
#include "data/state/board_view_state.h"
#include "data/state/cell_place.h"
#include "data/state/in_play.h"
#include "engine/base/text.h"
#include "engine/controls/gui.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/label.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "hud/bag/item_words.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/actions.h"
#include "rules/cells/hidden_things.h"
#include "rules/turn/action_turn.h"
#include "ui/input_locks.h"
#include "ui/kit_button.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

GridPoint CellAtPointer(const Camera& camera) {
    return NearestCell(camera.ScreenToWorld(Input::PointerPosition()));
}

GridPoint NearestInnerCell(GridPoint cell) {
    return {Clamp(cell.x, 1, InPlay.level.width - 2), Clamp(cell.y, 1, InPlay.level.height - 2)};
}

void BoardPointer::Start() {
    const float width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
    tapRight = Screen::Width() - RoundToInt(width / 640 * 145);
    tapTop = Screen::Height() - RoundToInt(height / 480 * 45);
    tapBottom = RoundToInt(height / 480 * 45);
    Forget();
}

Rect BoardPointer::TapArea() const {
    return {0, static_cast<float>(tapBottom), static_cast<float>(tapRight),
            static_cast<float>(tapTop - tapBottom)};
}

bool BoardPointer::InTapArea() const {
    const Vector2 place = Input::PointerPosition();
    return place.x < static_cast<float>(tapRight) && place.y < static_cast<float>(tapTop) &&
           place.y > static_cast<float>(tapBottom);
}

bool BoardPointer::PressesAgain() {
    // Until a finger is lifted, it may have rolled on to the next cell, or the view may have moved. Presses
    // on the rocks around the board count for the cell beside them.
    const GridPoint cell =
        NearestInnerCell(Input::Touches().empty() ? CellAtPointer(*board.view.camera) : touchedCell);
    const bool again = cell == lastCell;
    ShowCursor(cell);
    if (!again) PointAt(cell);
    return again;
}

void BoardPointer::ShowCursor(GridPoint cell) {
    ViewState.pointedAt = cell;
    cursor->SetActive(true);
    // On a covered cell the cursor must be in front of the cover.
    const float depth = InPlay.cells.covered[cell] ? -6.0f : 0;
    cursor->transform.SetPosition(PlaceOfCell(cell, depth));
}

void BoardPointer::PointAt(GridPoint cell) {
    ShowCursor(cell);
    lastCell = cell;
    board.path.RemoveMarkers();
    KitButton::IgnoreRestingPointer();
    StatusPanel::Instance->inspector.Inspect();
    board.path.Request();
    Game trial = AsSeen(InPlay, cell);
    if (!CanAimAt(trial, cell)) return;
    const std::string action = NameOfAction(Actions::Armed(trial));
    const bool works = !AimAction(trial, cell).empty();
    StatusPanel::Instance->ShowNotice(
        works ? "hud/aim-notice" : "hud/not-to-be-had-notice",
        works ? "Press again to use " + action : action + " doesn't work there",
        [this, cell] { return lastCell == cell && Actions::Armed(InPlay) != Actions::None; });
}

void BoardPointer::Forget() {
    // The card of that cell. In a fight it is the monster's, and stays.
    if (HasSelectedCell() && !InPlay.fight.on) StatusPanel::Instance->inspector.Clear();
    lastCell = {-1, -1};
    board.path.RemoveMarkers();
    HideCursor();
}

void BoardPointer::FollowFinger() {
    constexpr float slides = 24;
    const List<Touch>& touches = Input::Touches();
    if (touches.Count() != 1) return;
    const Touch& touch = touches[0];
    if (touch.phase == TouchPhase::Began) {
        touchedAt = touch.position;
        touchedCell = NearestCell(board.view.camera->ScreenToWorld(touchedAt));
    }
    if ((touch.position - touchedAt).Length() <= slides) return;
    if (HasSelectedCell()) Forget();
    if (!InPlay.fight.on && !InputLocks::TapLocked) ButtonLock::HoldTapUntilRelease();
}

void BoardPointer::Hover() {
    const Vector2 place = Input::PointerPosition();
    if (place == lastPlace) {
        const bool viewHasMoved = lookedAt.x >= 0 && CellAtPointer(*board.view.camera) != lookedAt;
        if (!viewHasMoved || HasSelectedCell() || InPlay.fight.on) return;
        lookedAt = {-1, -1};
        return StatusPanel::Instance->inspector.Clear();
    }
    lastPlace = place;
    if (Panels::AnyOpen() || board.view.IsHeldByFingers() || InPlay.fight.on || !InTapArea() ||
        Gui::PointerIsOverDialog()) {
        lookedAt = {-1, -1};
        return;
    }
    const GridPoint cell = CellAtPointer(*board.view.camera);
    if (cell == lookedAt || cell != NearestInnerCell(cell)) return;
    lookedAt = cell;
    StatusPanel::Instance->inspector.Inspect(cell);
}

void BoardPointer::HideCursor() {
    Show(cursor, false);
}

void BoardPointer::ShowPosition() {
    if (!positionLabel || !positionLabel->gameObject->IsActive()) return;
    const Vector2 place = Input::PointerPosition();
    Write(positionLabel, ToText(place.x) + ", " + ToText(place.y));
}
