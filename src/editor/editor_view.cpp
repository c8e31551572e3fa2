#include "editor/editor_view.h"

#include "audio/audio_kit.h"
#include "board/board_view.h"
#include "data/game_state.h"
#include "editor/board_editor_scene.h"
#include "engine/camera.h"
#include "engine/class_table.h"
#include "engine/input.h"
#include "engine/renderer.h"
#include "engine/screen.h"
#include "engine/tween.h"
#include "ui/input_locks.h"

MODULE(EditorView)
    .field("camera", &EditorView::camera)
    .field("rig", &EditorView::rig)
    .field("background", &EditorView::background)
    .message("PanByArrow", &EditorView::PanByArrow);

namespace {

constexpr float cell = 64;
constexpr int areaBottom = 62, firstZoomLevel = 1, cellsPerArrow = 2;

GridPoint MovementOf(const std::string& direction) {
    return {(direction == "right") - (direction == "left"), (direction == "up") - (direction == "down")};
}

} // namespace

Vector2 EditorViewAround(GridPoint middle, int zoomLevel, int width, int height) {
    const double w = width, h = height;
    const double left = zoomLevel == 0 ? (w - 64) / 2 : zoomLevel == 1 ? 1.5 * (w - 96) / 2 : w - 128;
    const double below = zoomLevel == 0 ? (h + 42) / 2 : zoomLevel == 1 ? 1.5 * (h + 32) / 2 : h + 42;
    const auto snapped = [](double place) {
        return cell * static_cast<float>(CeilToInt(static_cast<float>(place) / cell));
    };
    return {snapped(cell * middle.x - left - 32), snapped(cell * middle.y - below - 32)};
}

void EditorView::Start() {
    areaRight = Screen::Width() - RoundToInt(static_cast<float>(Screen::Width()) / 640 * 198);
    areaTop = Screen::Height() - RoundToInt(static_cast<float>(Screen::Height()) / 480 * 60);
    GameState.ZoomLevel = firstZoomLevel;
    camera->SetZoom(ZoomOfLevel(firstZoomLevel));
}

void EditorView::ShowSize() {
    const auto columns = static_cast<float>(GameState.BoardWidth),
               rows = static_cast<float>(GameState.BoardHeight);
    Transform& plane = background->gameObject->transform;
    plane.SetPosition({cell * (columns - 1) / 2, cell * (rows - 1) / 2, plane.Position().z});
    plane.SetLocalScale({cell * columns, cell * rows, 1});
    background->SetRepeat({columns, rows});
    CentreOnBoard();
}

bool EditorView::IsOnBoard(Vector2 place) const {
    return place.x < static_cast<float>(areaRight) && place.y < static_cast<float>(areaTop) &&
           place.y > static_cast<float>(areaBottom);
}

void EditorView::CentreOnCell(GridPoint middle) {
    MoveView(rig, EditorViewAround(middle, GameState.ZoomLevel, areaRight, areaTop - areaBottom), true);
}

void EditorView::CentreOnBoard() {
    CentreOnCell({GameState.BoardWidth / 2, GameState.BoardHeight / 2});
}

void EditorView::Zoom(int step, GridPoint middle) {
    const int level = GameState.ZoomLevel + step;
    if (level < 0 || level > 2) return;
    GameState.ZoomLevel = level;
    camera->SetZoom(ZoomOfLevel(level));
    CentreOnCell(middle);
}

void EditorView::Pan(int columns, int rows) {
    const Vector2 to = {GameState.ViewX + cell * static_cast<float>(columns),
                        GameState.ViewY + cell * static_cast<float>(rows)};
    constexpr float rest = 128; // of the board stays in sight
    const float scale = 1 / camera->Zoom();
    const float right = cell * static_cast<float>(GameState.BoardWidth) - rest,
                top = cell * static_cast<float>(GameState.BoardHeight) - rest;
    const float left = rest - static_cast<float>(areaRight) * scale, bottom = rest - static_cast<float>(areaTop) * scale;
    MoveView(rig, {columns == 0 ? to.x : Clamp(to.x, left, right), rows == 0 ? to.y : Clamp(to.y, bottom, top)},
             true);
}

void EditorView::PanByArrow(const std::string& direction) {
    const GridPoint move = MovementOf(direction);
    if (!InputLocks::ViewLocked) Pan(cellsPerArrow * move.x, cellsPerArrow * move.y);
}

bool EditorView::HandleKeys() {
    const float wheel = Input::Axis("zoom");
    if (wheel < 0 || Input::Pressed("zoom-out")) return Zoom(1, editor.tools.PointedCell()), true;
    if (wheel > 0 || Input::Pressed("zoom-in")) return Zoom(-1, editor.tools.PointedCell()), true;
    if (Input::Pressed("centre")) return CentreOnBoard(), true;
    if (InputLocks::ViewLocked) return false;

    int columns = 0, rows = 0;
    if (Input::Held("pan-hold-1") || Input::Held("pan-hold-2")) { // the board follows the mouse
        const float x = Input::Axis("pan-x"), y = Input::Axis("pan-y");
        columns = (x < 0) - (x > 0);
        rows = (y < 0) - (y > 0);
    } else {
        columns = Input::Held("pan-right") - Input::Held("pan-left");
        rows = Input::Held("pan-up") - Input::Held("pan-down");
    }
    if (columns == 0 && rows == 0) return false;
    Pan(columns, rows);
    return true;
}

void EditorView::PanBySwipe(int columns, int rows) {
    Pan(columns, rows);
    AudioKit::Play("open");
}

void EditorView::ZoomByPinch(int step) {
    Zoom(step, {GameState.HeroColumn, GameState.HeroRow});
}
