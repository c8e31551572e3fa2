#include "board/view/board_view.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/board_view_state.h"
#include "data/state/cell_place.h"
#include "data/state/in_play.h"
#include "engine/base/preferences.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "ui/input_locks.h"

namespace {

constexpr float viewDepth = -500, zoomSeconds = 0.15f;
constexpr const char *tweenId = "view", *zoomId = "view-zoom", *zoomKey = "board-zoom";

struct ZoomStep {
    float zoom, scale; // zoom of the camera; world units per pixel
};
constexpr Array<ZoomStep, 3> zoomSteps = {{{1, 1}, {0.75f, 1.333f}, {0.5f, 2}}};

float Scale() {
    return zoomSteps[ViewState.zoom].scale;
}

int ChosenZoom(int otherwise) {
    return Clamp(Preferences::GetInt(zoomKey, otherwise), 0, zoomSteps.Count() - 1);
}

// From the lower left corner of the view, in world units.
Vector2 HeroInView() {
    return {CellSize * static_cast<float>(InPlay.hero.cell.x) - ViewState.viewX,
            CellSize * static_cast<float>(InPlay.hero.cell.y) - ViewState.viewY};
}

} // namespace

Vector2 ViewAround(Vector2 point, int zoomLevel, int width, int height) {
    const double w = width, h = height;
    const double left = zoomLevel == 0 ? (w - 32) / 2 : zoomLevel == 1 ? 1.5 * (w - 64) / 2 : w - 96;
    const double below = zoomLevel == 0 ? (h + 64) / 2 : zoomLevel == 1 ? 1.5 * (h + 64) / 2 : h + 64;
    const auto snapped = [](double place) {
        return CellSize * static_cast<float>(CeilToInt(static_cast<float>(place) / CellSize));
    };
    return {snapped(point.x - left - 32), snapped(point.y - below - 32)};
}

Vector2 KeptOnBoard(Vector2 view, Rect area) {
    const auto keep = [](float place, float seenFrom, float seen, int cells) {
        const float from = -0.5f * CellSize, to = CellSize * (static_cast<float>(cells) - 0.5f);
        if (seen >= to - from) return (from + to - seen) / 2 - seenFrom;
        return Clamp(place, from - seenFrom, to - seen - seenFrom);
    };
    return {keep(view.x, area.x * Scale(), area.width * Scale(), InPlay.level.width),
            keep(view.y, area.y * Scale(), area.height * Scale(), InPlay.level.height)};
}

float ZoomOfLevel(int zoomLevel) {
    return zoomSteps[zoomLevel].zoom;
}

float HeightOfHero() {
    return HeroInView().y * ZoomOfLevel(ViewState.zoom);
}

void MoveView(const Ref<GameObject>& viewHolder, Vector2 place, ViewMove how) {
    ViewState.viewX = place.x;
    ViewState.viewY = place.y;
    // Apart: the view must arrive even if the hero's moves are cut short.
    Tweens::Kill(tweenId);
    Tween move = Tweens::MoveTo(viewHolder, {place.x, place.y, viewDepth}, how.seconds)
                     .Ease(how.steady ? Easing::Linear : Easing::Gentle)
                     .Snapping()
                     .Id(tweenId)
                     .Apart();
    InputLocks::ViewLocked.Release(LockHolder::View);
    if (!how.locked) return;
    InputLocks::ViewLocked.Hold(LockHolder::View);
    move.OnComplete([] { InputLocks::ViewLocked.Release(LockHolder::View); });
}

void ZoomView(const Ref<Camera>& camera) {
    const float from = 1 / camera->Zoom(), to = 1 / ZoomOfLevel(ViewState.zoom);
    Tweens::Kill(zoomId);
    Tweens::Change(camera->gameObject, from, to, zoomSeconds,
                   [camera](float scale) { camera->SetZoom(1 / scale); })
        .Id(zoomId)
        .Apart()
        .OnComplete([camera] { camera->SetZoom(ZoomOfLevel(ViewState.zoom)); });
}

void FitToBoard(const Ref<Renderer>& background) {
    const auto columns = static_cast<float>(InPlay.level.width - 2),
               rows = static_cast<float>(InPlay.level.height - 2);
    Transform& plane = background->gameObject->transform;
    plane.SetPosition({CellSize * (columns + 1) / 2, CellSize * (rows + 1) / 2, plane.Position().z});
    plane.SetLocalScale({CellSize * columns, CellSize * rows, 1});
    background->SetRepeat({columns, rows});
    // The rocks around the board leave a small gap beside its cells. The ground fills it.
    constexpr float gap = 3;
    if (const Ref<GameObject> rim = plane.FindChild("Rim")) {
        rim->transform.SetLocalScale(
            {1 + 2 * gap / (CellSize * columns), 1 + 2 * gap / (CellSize * rows), 1});
    }
}

void BoardView::Start() {
    FitToBoard(background);
    const int usual = Screen::Height() > 640 ? 1 : 0;
    ViewState.zoom = board.IsFresh() ? usual : ChosenZoom(usual);
    camera->SetZoom(ZoomOfLevel(ViewState.zoom));
    CentreOnHero();
    Tweens::Complete(tweenId);
}

void BoardView::CentreOnCell(GridPoint cell, ViewMove how) {
    const Rect area = board.pointer.TapArea();
    MoveTo(ViewAround({CellSize * static_cast<float>(cell.x), CellSize * static_cast<float>(cell.y)},
                      ViewState.zoom, RoundToInt(area.width), RoundToInt(area.height)),
           how);
}

void BoardView::CentreOnHero() {
    CentreOnCell(InPlay.hero.cell);
}

void BoardView::MoveTo(Vector2 view, ViewMove how) {
    MoveView(viewHolder, KeptOnBoard(view, board.pointer.TapArea()), how);
}

void BoardView::FollowHero() {
    while (ScrollTowardsHero() && !SeesHero()) continue;
}

// Scrolls by one cell if the hero is near an edge: to the side, otherwise up or down.
bool BoardView::ScrollTowardsHero() {
    const Vector2 hero = HeroInView(), view = {ViewState.viewX, ViewState.viewY};
    // The cells beside the hero stay visible.
    const float edge = static_cast<float>(margin) * Scale() + CellSize;
    const float right = static_cast<float>(Screen::Width() - marginRight) * Scale() - CellSize;
    const float top = static_cast<float>(Screen::Height() - margin) * Scale() - CellSize;
    const auto way = [](float place, float least, float most) {
        return place < least ? -CellSize : place > most ? CellSize : 0;
    };
    for (const Vector2 step : {Vector2{way(hero.x, edge, right), 0}, {0, way(hero.y, edge, top)}}) {
        const Vector2 next = KeptOnBoard(view + step, board.pointer.TapArea());
        if (next == view) continue; // here the board ends
        MoveTo(next);
        return true;
    }
    return false;
}

bool BoardView::SeesHero() const {
    const Rect seen = board.pointer.TapArea();
    const Vector2 hero = HeroInView() * (1 / Scale());
    const float half = (CellSize / 2 - 1) / Scale();
    return seen.Contains(hero.x - half, hero.y - half) && seen.Contains(hero.x + half, hero.y + half);
}

// False: the hero would leave the view.
bool BoardView::CanPan(int columns, int rows) const {
    if (!board.rules.panBounded) return true;
    const auto [x, y] = HeroInView();
    const float edge = static_cast<float>(margin) * Scale();
    return (columns >= 0 || x < static_cast<float>(Screen::Width() - marginRight) * Scale()) &&
           (columns <= 0 || x > edge) &&
           (rows >= 0 || y < static_cast<float>(Screen::Height() - margin) * Scale()) &&
           (rows <= 0 || y > edge);
}

void BoardView::Pan(int columns, int rows) {
    MoveTo({ViewState.viewX + CellSize * static_cast<float>(columns),
            ViewState.viewY + CellSize * static_cast<float>(rows)},
           {.steady = true, .locked = true});
}

void BoardView::Zoom(int step) {
    const int level = ViewState.zoom + step;
    if (level < 0 || level > 2) return;
    ViewState.zoom = level;
    Preferences::SetInt(zoomKey, level);
    ZoomView(camera);
    CentreOnCell(InPlay.hero.cell, {.seconds = zoomSeconds, .steady = true});
}

void BoardView::TakeChosenZoom() {
    const int chosen = ChosenZoom(ViewState.zoom);
    if (chosen != ViewState.zoom) Zoom(chosen - ViewState.zoom);
}

void BoardView::HandleKeys() {
    const float wheel = Input::Axis("zoom");
    if (wheel < 0 || Input::Pressed("zoom-out")) return Zoom(1);
    if (wheel > 0 || Input::Pressed("zoom-in")) return Zoom(-1);
    if (Input::Pressed("centre")) {
        if (board.rules.homeKeyShowsCorner)
            CentreOnCell({1, 1});
        else
            CentreOnHero();
        ButtonLock::HoldViewUntilRelease("centre");
        return;
    }
    PanByMouseAndKeys();
}

void BoardView::PanByMouseAndKeys() {
    GridPoint cells = AskedByMouseAndKeys({"pan-hold-1", "pan-hold-2", "pan-hold-3"});
    if (!CanPan(cells.x, 0)) cells.x = 0;
    if (!CanPan(0, cells.y)) cells.y = 0;
    if (cells != GridPoint{}) Pan(cells.x, cells.y);
}

void BoardView::PanBySwipe(int columns, int rows) {
    Pan(columns, rows);
    if (board.rules.swipeSound && columns == -1) AudioKit::Play("open");
}

void BoardView::ForgetPress() {
    board.mover.Settle(); // the end of the move may open a panel
    board.pointer.Forget();
    ButtonLock::HoldTapUntilRelease();
}
