#include "board/hero/hero_mover.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/cell_place.h"
#include "data/state/player_settings.h"
#include "engine/motion/animation.h"
#include "engine/motion/tween.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "ui/input_locks.h"

static constexpr const char *moveId = "hero-move", *shakeId = "hero-shake";

void HeroMover::Settle() {
    Tweens::Complete(shakeId);
    Tweens::Complete(moveId);
}

void HeroMover::Walk(const List<GridPoint>& way) {
    AudioKit::Play("hero-step");
    Settle();
    const float seconds = StepSeconds * static_cast<float>(way.Count());
    if (way.Count() == 1) {
        Tweens::MoveTo(heroBase, PlaceOfCell(way[0]), seconds).Snapping().Id(moveId).OnComplete([this] {
            board.show.Finish();
        });
        Hop(8, board.rules.hopSeconds, 1);
        if (Settings.viewFollowsHero) board.view.CentreOnCell(way[0]);
        return;
    }
    InputLocks::TapLocked.Hold(LockHolder::Walk);
    InputLocks::ViewLocked.Hold(LockHolder::Walk);
    List<Vector3> places;
    for (const GridPoint cell : way) places.Add(PlaceOfCell(cell));
    Tweens::FollowPath(heroBase, places, seconds).Snapping().Id(moveId).OnComplete([this] {
        InputLocks::TapLocked.Release(LockHolder::Walk);
        InputLocks::ViewLocked.Release(LockHolder::Walk);
        board.show.Finish();
    });
    Hop(12, StepSeconds, way.Count());
    board.After(0.3f, [] { AudioKit::Play("hero-step"); });
    if (Settings.viewFollowsHero) board.view.CentreOnCell(way.back(), {.seconds = seconds, .steady = true});
}

void HeroMover::Hop(float height, float seconds, int times) {
    Tweens::PunchPosition(heroFigure, {0, height, 0}, seconds, 20).Snapping().Loops(times).Id(moveId);
}

void HeroMover::PlaceAt(GridPoint cell) {
    AudioKit::Play("hero-step");
    Settle();
    heroBase->transform.SetPosition(PlaceOfCell(cell));
    if (Settings.viewFollowsHero)
        board.view.CentreOnHero();
    else
        board.view.FollowHero();
}

void HeroMover::JumpTo(GridPoint cell) {
    const Ref<Animation> spin = heroFigure->GetComponent<Animation>();
    spin->speed = 1; // breathing has changed it
    spin->Play("teleport");
    PlaceAt(cell);
    board.pointer.Forget(); // the selected cell is where the hero was
    board.view.CentreOnCell(cell);
    InputLocks::PathLocked.Hold(LockHolder::Teleport);
    ShowEffect("effects/teleport-effect");
    board.After(1, [this] {
        InputLocks::PathLocked.Release(LockHolder::Teleport);
        board.look.RefreshPortrait();
    });
}

void HeroMover::ShowEffect(const char* prefab) {
    if (!heroFigure) return; // the hero is defeated
    Ref<GameObject> object = Instantiate(Resources::Load<Prefab>(prefab));
    object->transform.SetParent(heroFigure);
    object->transform.SetLocalPosition({0, 0, -6});
}

void HeroMover::Fall() {
    Tweens::CompleteAll();
    Tweens::KillAll();
    board.path.RemoveMarkers();
    const Ref<GameObject> figure = std::exchange(heroFigure, nullptr);
    board.fight.ShowFall(figure, [this, place = heroBase->transform.Position()] {
        board.After(0.3f, [=] {
            Instantiate(Resources::Load<Prefab>("hero/fallen-hero"), {place.x, place.y, -2});
        });
    });
    board.look.RefreshPortrait();
}

void HeroMover::LeaveBoard() {
    ShowEffect("effects/teleport-effect");
    heroFigure->GetComponent<Animation>()->Play("leave");
}

void HeroMover::Shake() {
    if (!heroFigure) return;
    Tweens::Complete(shakeId);
    Tweens::PunchPosition(heroFigure, {4, -10, 0}, 0.4f, 50).Id(shakeId);
    Tweens::PunchScale(heroFigure, {0.1f, 0.2f, 0}, 0.4f, 50).Id(shakeId);
}
