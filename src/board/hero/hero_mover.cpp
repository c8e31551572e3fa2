#include "board/hero/hero_mover.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/board.h"
#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/cell.h"
#include "data/state/cell_place.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/motion/animation.h"
#include "engine/motion/tween.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/deeds.h"
#include "rules/hero/hero_strength.h"
#include "ui/input_locks.h"

namespace {

constexpr const char *moveId = "hero-move", *shakeId = "hero-shake";
constexpr int poisonPopup = 12; // of NumberPopup

} // namespace

void HeroMover::Clear() {
    longPath = hurtShakePending = walking = breakPending = false;
    onArrival = afterMove = nullptr;
    walkPoints.clear();
    InPlay.hero.move = {};
}

void HeroMover::Settle() {
    Tweens::Complete(shakeId);
    Tweens::Complete(moveId);
}

void HeroMover::StepTo(GridPoint cell) {
    if (walking) return;
    AudioKit::Play("hero-step");
    board.path.RemoveMarkers();
    const bool looksLater = HurtsAtOnce(InPlay, cell);
    InPlay.MoveHero(cell);
    if (board.rules.monstersMove) {
        if (!looksLater) board.covers.RevealAroundHero();
        board.MonstersAct();
    }
    if (longPath) {
        walkPoints.Add(PlaceOfCell(cell));
        return;
    }
    Settle();
    Tweens::MoveTo(heroBase, PlaceOfCell(cell), StepSeconds).Snapping().Id(moveId).OnComplete([this] {
        FinishMove();
    });
    Hop(8, board.rules.hopSeconds, 1);
    if (Settings.viewFollowsHero) board.view.CentreOnHero();
}

void HeroMover::StepAlongPath(int last) {
    for (int i = 1; i <= last; ++i) StepTo(board.path.cells[i]);
}

void HeroMover::FollowPath(int last) {
    if (last == 0) return FinishMove();
    StepAlongPath(last);
    Walk();
}

void HeroMover::Walk() {
    if (walkPoints.empty()) return;
    walking = true;
    InputLocks::TapLocked.Hold(LockHolder::Walk);
    InputLocks::ViewLocked.Hold(LockHolder::Walk);
    const int steps = walkPoints.Count();
    Tweens::FollowPath(heroBase, walkPoints, StepSeconds * static_cast<float>(steps))
        .Snapping()
        .Id(moveId)
        .OnComplete([this] {
            walking = false;
            InputLocks::TapLocked.Release(LockHolder::Walk);
            InputLocks::ViewLocked.Release(LockHolder::Walk);
            FinishMove();
        });
    Hop(12, StepSeconds, steps);
    board.After(0.3f, [] { AudioKit::Play("hero-step"); });
    if (Settings.viewFollowsHero) board.view.GoWithHero(StepSeconds * static_cast<float>(steps));
}

void HeroMover::Hop(float height, float seconds, int times) {
    Tweens::PunchPosition(heroFigure, {0, height, 0}, seconds, 20).Snapping().Loops(times).Id(moveId);
}

void HeroMover::PlaceAt(GridPoint cell) {
    if (!walking) {
        AudioKit::Play("hero-step");
        board.path.RemoveMarkers();
        InPlay.MoveHero(cell);
        Settle();
        heroBase->transform.SetPosition(PlaceOfCell(cell));
        board.covers.RevealAroundHero();
        board.ShowHealth();
    }
    if (Settings.viewFollowsHero)
        board.view.CentreOnHero();
    else
        board.view.FollowHero();
    if (hurtShakePending) Shake();
    hurtShakePending = false;
}

void HeroMover::FinishMove() {
    if (const auto act = std::exchange(onArrival, nullptr)) act();
    const WayLosses losses = TakeWayLosses(InPlay);
    ShowLoss(losses.poison, poisonPopup);
    ShowLoss(losses.burn, NumberPopup::NoIcon);
    if (hurtShakePending) Shake();
    hurtShakePending = false;
    if (!Settings.viewFollowsHero) board.view.FollowHero();
    board.covers.RevealAroundHero();
    if (!breakPending) board.ShowHealth();

    if (breakPending) board.numbers.ShowHeroChange(-breakLoss);
    longPath = false;
    walkPoints.clear();
    if (breakPending) FinishBreak();
    if (const auto act = std::exchange(afterMove, nullptr); act && InPlay.hero.health > 0) act();
}

void HeroMover::ShowLoss(int loss, int icon) {
    if (loss == 0) return;
    hurtShakePending = true;
    board.numbers.ShowHeroChange(-loss, icon);
    PlayHeroVoice("hero-hurt");
}

void HeroMover::BreakInto(GridPoint cell) {
    AudioKit::Play("wall-break");
    breakCell = cell;
    breakLoss = BreakLoss(InPlay);
    LoseHealth(InPlay, breakLoss, EndCauses::None);
    StepTo(cell);
    Walk();
    breakPending = true;
}

void HeroMover::OpenWall(GridPoint cell) {
    InPlay.SetWall(cell, false);
    board.tiles.RebuildSolidAround(cell);
}

void HeroMover::FinishBreak() {
    breakPending = false;
    OpenWall(breakCell);
    board.view.FollowHero();
    board.ShowHealth();
    if (InPlay.hero.health > 0) {
        StatusPanel::Instance->popups.ShowHeroDamage(breakLoss);
        PlayHeroVoice("hero-hurt");
        Shake();
        board.numbers.ShowIcon(heroFigure, HeroSlots::BumpIcon);
    }
}

void HeroMover::JumpTo(GridPoint goal) {
    const Ref<Animation> spin = heroFigure->GetComponent<Animation>();
    spin->speed = 1; // he breathes at his own
    spin->Play("teleport");
    PlaceAt(goal);
    board.view.CentreOnCell(goal);
    InputLocks::PathLocked.Hold(LockHolder::Teleport);
    ShowEffect(EffectSlots::TeleportEffect);
    board.After(1, [this] {
        InputLocks::PathLocked.Release(LockHolder::Teleport);
        board.look.RefreshPortrait();
    });
}

void HeroMover::ShowEffect(int effect) {
    if (!heroFigure) return; // he fell
    Ref<GameObject> object = Instantiate(AssetCatalog.EffectPrefabs[effect]);
    object->transform.SetParent(heroFigure);
    object->transform.SetLocalPosition({0, 0, -6});
}

void HeroMover::Fall() {
    Tweens::CompleteAll();
    Tweens::KillAll();
    board.path.RemoveMarkers();
    const Ref<GameObject> figure = std::exchange(heroFigure, nullptr);
    board.fight.ShowFall(figure, [this, place = heroBase->transform.Position()] {
        board.After(Settings.shakes ? 0.3f : 0, [=] {
            Instantiate(LevelData.HeroPrefabs[HeroSlots::FallenHero], {place.x, place.y, -2});
        });
    });
    board.look.RefreshPortrait();
}

void HeroMover::LeaveBoard() {
    ShowEffect(EffectSlots::TeleportEffect);
    heroFigure->GetComponent<Animation>()->Play("leave");
}

void HeroMover::Shake() {
    if (!Settings.shakes || !heroFigure) return;
    Tweens::Complete(shakeId);
    Tweens::PunchPosition(heroFigure, {4, -10, 0}, 0.4f, 50).Id(shakeId);
    Tweens::PunchScale(heroFigure, {0.1f, 0.2f, 0}, 0.4f, 50).Id(shakeId);
}
