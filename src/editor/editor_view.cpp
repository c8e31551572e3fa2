#include "editor/editor_view.h"

#include "audio/audio_kit.h"
#include "board/view/board_view.h"
#include "data/state/board_view_state.h"
#include "data/state/cell_place.h"
#include "data/state/editor_state.h"
#include "data/state/in_play.h"
#include "editor/board_editor_scene.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/objects/class_table.h"
#include "ui/input_locks.h"

#include <cmath>

MODULE(EditorView)
    .field("camera", &EditorView::camera)
    .field("rig", &EditorView::rig)
    .field("background", &EditorView::background)
    .message("PanByArrow", &EditorView::PanByArrow);

namespace {

constexpr int cellsPerArrow = 2;

GridPoint MovementOf(const std::string& direction) {
    return {(direction == "right") - (direction == "left"), (direction == "up") - (direction == "down")};
}

} // namespace

void EditorView::Start() {
    const auto width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
    constexpr float bottom = 62;
    area = {0, bottom, width - std::round(width / 640 * 198),
            height - std::round(height / 480 * 60) - bottom};
    ViewState.zoom = Editing.zoom;
    camera->SetZoom(ZoomOfLevel(ViewState.zoom));
}

void EditorView::ShowSize() {
    FitToBoard(background);
    CentreOnBoard();
}

void EditorView::MoveTo(Vector2 view) {
    MoveView(rig, KeptOnBoard(view, area), {.steady = true, .locked = true});
}

void EditorView::CentreOnPoint(Vector2 point) {
    const float scale = 1 / camera->Zoom();
    MoveTo({point.x - (area.x + area.width / 2) * scale, point.y - (area.y + area.height / 2) * scale});
}

void EditorView::CentreOnBoard() {
    CentreOnPoint({CellSize * static_cast<float>(InPlay.level.width - 1) / 2,
                   CellSize * static_cast<float>(InPlay.level.height - 1) / 2});
}

void EditorView::Zoom(int step, GridPoint middle) {
    const int level = ViewState.zoom + step;
    if (level < 0 || level > 2) return;
    ViewState.zoom = Editing.zoom = level;
    camera->SetZoom(ZoomOfLevel(level));
    CentreOnPoint({CellSize * static_cast<float>(middle.x), CellSize * static_cast<float>(middle.y)});
}

void EditorView::Pan(int columns, int rows) {
    MoveTo({ViewState.viewX + CellSize * static_cast<float>(columns),
            ViewState.viewY + CellSize * static_cast<float>(rows)});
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
    const GridPoint cells = AskedByMouseAndKeys({"pan-hold-1", "pan-hold-2"});
    if (cells == GridPoint{}) return false;
    Pan(cells.x, cells.y);
    return true;
}

void EditorView::PanBySwipe(int columns, int rows) {
    Pan(columns, rows);
    AudioKit::Play("open");
}

// Zooms around the middle of the screen.
void EditorView::ZoomByPinch(int step) {
    const float scale = 1 / camera->Zoom();
    Zoom(step, NearestCell({ViewState.viewX + (area.x + area.width / 2) * scale,
                            ViewState.viewY + (area.y + area.height / 2) * scale, 0}));
}
