#include "board/view/board_life.h"

#include "board/board.h"
#include "data/state/cell.h"
#include "data/state/cell_place.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "engine/base/clock.h"
#include "engine/drawing/camera.h"
#include "engine/motion/animation.h"
#include "engine/motion/sprite_animator.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "rules/monsters/monster_states.h"

#include <algorithm>

namespace {

constexpr float lookSeconds = 0.4f, blinkSeconds = 0.12f;
constexpr int looksBetweenBlinks = 9; // of one monster
// For every 12 cells of water or fire one wave or flame begins at each look, but no more than four.
constexpr int cellsForEach = 12, mostAtOnce = 4;

int CellAt(float place) {
    return static_cast<int>((place + 32) / 64);
}

} // namespace

void BoardLife::Update() {
    if (blinking && Time::Now() >= openEyesAt) {
        blinking->SetActive(false);
        blinking = nullptr;
    }
    if (Time::Now() < nextLook) return;
    nextLook = Time::Now() + lookSeconds;
    LookAround();
}

void BoardLife::LookAround() {
    const List<Ref<Animation>> before = std::exchange(breathing, {});
    openEyes.clear();
    List<GridPoint> water, fire;
    const Rect view = board.view.camera->View();
    const int right = std::min(CellAt(view.x + view.width), InPlay.level.width - 1),
              top = std::min(CellAt(view.y + view.height), InPlay.level.height - 1);
    for (int column = std::max(CellAt(view.x), 0); column <= right; ++column) {
        for (int row = std::max(CellAt(view.y), 0); row <= top; ++row) {
            const GridPoint cell = {column, row};
            if (InPlay.cells.covered[cell]) continue;
            if (InPlay.cells.terrain[cell] == Terrains::Water) water.Add(cell);
            if (InPlay.cells.terrain[cell] == Terrains::BurningGround) fire.Add(cell);
        }
    }
    for (const Monster& monster : InPlay.monsters) {
        const GridPoint cell = monster.cell;
        const bool inView =
            cell.x >= CellAt(view.x) && cell.x <= right && cell.y >= CellAt(view.y) && cell.y <= top;
        if (inView && !InPlay.cells.covered[cell]) AddIdleMotion(monster);
    }
    Breathe(board.mover.heroFigure);
    for (const Ref<Animation>& breath : before) {
        if (breath && std::ranges::find(breathing, breath) == breathing.end()) breath->Stop();
    }
    Blink();
    AddGroundMotion(water, "board/ripple");
    AddGroundMotion(fire, "board/flicker");
}

void BoardLife::AddIdleMotion(const Monster& monster) {
    const Ref<GameObject>& body = board.figures.Of(monster).body;
    if (!body || !body->IsActive()) return;
    Breathe(body);
    if (const Ref<GameObject> flag = body->transform.FindChild("Flag")) {
        const Ref<KitSpriteAnimator> cloth = flag->GetComponent<KitSpriteAnimator>();
        if (!cloth->IsPlaying()) cloth->PlayClip("flag");
    }
    const Ref<GameObject> lids = body->transform.FindChild("Lids");
    if (!lids || lids == blinking) return;
    const bool sleeps = board.rules.monstersMove && monster.state == MonsterStates::Idle;
    lids->SetActive(sleeps);
    if (!sleeps) openEyes.Add(lids);
}

void BoardLife::Breathe(const Ref<GameObject>& body) {
    if (!body) return;
    Ref<Animation> breath = body->GetComponent<Animation>();
    if (!breath) breath = body->AddComponent<Animation>();
    if (!breath->IsPlaying()) {
        breath->speed = random.Range(0.75f, 1.25f);
        breath->Play("live");
    }
    breathing.Add(breath);
}

void BoardLife::Blink() {
    const int chosen = random.Below(std::max(openEyes.Count(), looksBetweenBlinks));
    if (blinking || chosen >= openEyes.Count()) return;
    blinking = openEyes[chosen];
    blinking->SetActive(true);
    openEyesAt = Time::Now() + blinkSeconds;
}

void BoardLife::AddGroundMotion(const List<GridPoint>& ground, const char* prefab) {
    constexpr float ofGround = 98; // depth: in front of the ground, behind all that is on it
    const int begun = (ground.Count() + random.Below(cellsForEach)) / cellsForEach;
    for (int i = 0; i < std::min(begun, mostAtOnce); ++i) {
        const GridPoint cell = ground[random.Below(ground.Count())];
        Instantiate(Resources::Load<Prefab>(prefab),
                    PlaceOfCell(cell, ofGround) +
                        Vector3{random.Range(-14.0f, 14.0f), random.Range(-18.0f, 14.0f), 0});
    }
}
