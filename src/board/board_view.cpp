#include "board/board_view.h"

#include "audio/audio_kit.h"
#include "board/board_controller.h"
#include "data/game_state.h"
#include "engine/camera.h"
#include "engine/input.h"
#include "engine/renderer.h"
#include "engine/screen.h"
#include "engine/tween.h"
#include "ui/input_locks.h"

namespace {

constexpr float cell = 64, viewDepth = -500, moveSeconds = 0.1f;
constexpr const char* tweenId = "view";

struct ZoomStep {
    float zoom, scale; // of the camera; world units for a pixel
};
constexpr Array<ZoomStep, 3> zoomSteps = {{{1, 1}, {0.75f, 1.333f}, {0.5f, 2}}};

float Scale() {
    return zoomSteps[GameState.ZoomLevel].scale;
}

} // namespace

Vector2 ViewAround(Vector2 point, int zoomLevel, int width, int height) {
    const double w = width, h = height;
    const double left = zoomLevel == 0 ? (w - 32) / 2 : zoomLevel == 1 ? 1.5 * (w - 64) / 2 : w - 96;
    const double below = zoomLevel == 0 ? (h + 64) / 2 : zoomLevel == 1 ? 1.5 * (h + 64) / 2 : h + 64;
    const auto snapped = [](double place) {
        return cell * static_cast<float>(CeilToInt(static_cast<float>(place) / cell));
    };
    return {snapped(point.x - left - 32), snapped(point.y - below - 32)};
}

Vector2 KeptOnBoard(Vector2 view, Rect area) {
    const auto keep = [](float place, float seenFrom, float seen, int cells) {
        const float from = -1.5f * cell, to = cell * (static_cast<float>(cells) + 0.5f);
        if (seen >= to - from) return (from + to - seen) / 2 - seenFrom;
        return Clamp(place, from - seenFrom, to - seen - seenFrom);
    };
    return {keep(view.x, area.x * Scale(), area.width * Scale(), GameState.BoardWidth),
            keep(view.y, area.y * Scale(), area.height * Scale(), GameState.BoardHeight)};
}

float ZoomOfLevel(int zoomLevel) {
    return zoomSteps[zoomLevel].zoom;
}

void MoveView(const Ref<GameObject>& viewHolder, Vector2 place, bool locked) {
    GameState.ViewX = place.x;
    GameState.ViewY = place.y;
    // Whatever becomes of the hero's moves, the view arrives.
    Tweens::Kill(tweenId);
    Tween move =
        Tweens::MoveTo(viewHolder, {place.x, place.y, viewDepth}, moveSeconds).Snapping().Id(tweenId).Apart();
    InputLocks::ViewLocked.Release(LockHolder::View);
    if (!locked) return;
    InputLocks::ViewLocked.Hold(LockHolder::View);
    move.OnComplete([] { InputLocks::ViewLocked.Release(LockHolder::View); });
}

void FitToBoard(const Ref<Renderer>& background) {
    const auto columns = static_cast<float>(GameState.BoardWidth - 2),
               rows = static_cast<float>(GameState.BoardHeight - 2);
    Transform& plane = background->gameObject->transform;
    plane.SetPosition({cell * (columns + 1) / 2, cell * (rows + 1) / 2, plane.Position().z});
    plane.SetLocalScale({cell * columns, cell * rows, 1});
    background->SetRepeat({columns, rows});
}

void BoardView::Start() {
    FitToBoard(background);
    GameState.ZoomLevel = Screen::Height() > 640 ? 1 : 0;
    ApplyZoom();
    CentreOnHero();
    Tweens::Complete(tweenId);
}

void BoardView::CentreOnPoint(Vector2 point) {
    const Rect area = board.pointer.TapArea();
    MoveTo(ViewAround(point, GameState.ZoomLevel, RoundToInt(area.width), RoundToInt(area.height)));
}

void BoardView::CentreOnHero() {
    CentreOnCell(GameState.HeroColumn, GameState.HeroRow);
}

void BoardView::MoveTo(Vector2 view, bool locked) {
    MoveView(viewHolder, KeptOnBoard(view, board.pointer.TapArea()), locked);
}

void BoardView::FollowHero() {
    const float x = cell * static_cast<float>(GameState.HeroColumn) - GameState.ViewX;
    const float y = cell * static_cast<float>(GameState.HeroRow) - GameState.ViewY;
    const float edge = static_cast<float>(margin) * Scale();
    const int columns = x < edge                                                          ? -1
                        : x > static_cast<float>(Screen::Width() - marginRight) * Scale() ? 1
                                                                                          : 0;
    const int rows = columns != 0                                                  ? 0
                     : y < edge                                                    ? -1
                     : y > static_cast<float>(Screen::Height() - margin) * Scale() ? 1
                                                                                   : 0;
    if (columns != 0 || rows != 0) {
        MoveTo({GameState.ViewX + cell * static_cast<float>(columns),
                GameState.ViewY + cell * static_cast<float>(rows)});
    }
}

// The hero stays in the picture.
bool BoardView::CanPan(int columns, int rows) const {
    if (!board.rules.PanBounded) return true;
    const float x = cell * static_cast<float>(GameState.HeroColumn) - GameState.ViewX;
    const float y = cell * static_cast<float>(GameState.HeroRow) - GameState.ViewY;
    const float edge = static_cast<float>(margin) * Scale();
    return (columns >= 0 || x < static_cast<float>(Screen::Width() - marginRight) * Scale()) &&
           (columns <= 0 || x > edge) &&
           (rows >= 0 || y < static_cast<float>(Screen::Height() - margin) * Scale()) &&
           (rows <= 0 || y > edge);
}

void BoardView::Pan(int columns, int rows) {
    MoveTo({GameState.ViewX + cell * static_cast<float>(columns),
            GameState.ViewY + cell * static_cast<float>(rows)},
           true);
}

void BoardView::Zoom(int step) {
    const int level = GameState.ZoomLevel + step;
    if (level < 0 || level > 2) return;
    GameState.ZoomLevel = level;
    ApplyZoom();
    CentreOnHero();
}

void BoardView::ApplyZoom() {
    camera->SetZoom(ZoomOfLevel(GameState.ZoomLevel));
}

void BoardView::HandleKeys() {
    const float wheel = Input::Axis("zoom");
    if (wheel < 0 || Input::Pressed("zoom-out")) return Zoom(1);
    if (wheel > 0 || Input::Pressed("zoom-in")) return Zoom(-1);
    if (Input::Held("centre")) {
        if (board.rules.HomeKeyShowsCorner)
            CentreOnCell(1, 1);
        else
            CentreOnHero();
        ButtonLock::HoldViewUntilRelease("centre");
        return;
    }
    if (!InputLocks::ViewLocked) PanByKeys();
}

// The board follows a mouse that drags it; keys move the view.
void BoardView::PanByKeys() {
    int columns = 0, rows = 0;
    if (Input::Held("pan-hold-1") || Input::Held("pan-hold-2") || Input::Held("pan-hold-3")) {
        const float x = Input::Axis("pan-x"), y = Input::Axis("pan-y");
        columns = (x < 0) - (x > 0);
        rows = (y < 0) - (y > 0);
    }
    if (columns == 0 && rows == 0) {
        columns = Input::Held("pan-right") - Input::Held("pan-left");
        rows = Input::Held("pan-up") - Input::Held("pan-down");
    }
    if (!CanPan(columns, 0)) columns = 0;
    if (!CanPan(0, rows)) rows = 0;
    if (columns != 0 || rows != 0) Pan(columns, rows);
}

void BoardView::PanBySwipe(int columns, int rows) {
    Pan(columns, rows);
    if (board.rules.SwipeSound && columns == -1) AudioKit::Play("open");
}

void BoardView::ForgetPress() {
    board.pointer.Forget();
}
