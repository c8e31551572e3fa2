// The moves of the tween panel. Places are in the units of the stage.
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/controls/gui.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/class_table.h"
#include "scene/demos/space.h"
#include "scene/demos/tween_panel.h"

namespace {

constexpr Color Magenta = {1, 0, 1, 1};

// A snapshot in local space, used as the start or the end of a move. Change leaves the size alone;
// the shake screen needs it as the size at rest.
struct Looks {
    Vector3 place, angles, size;
    Color color;
};

Looks LooksOf(const Ref<GameObject>& object) {
    const Transform& transform = object->transform;
    return {transform.LocalPosition(), transform.LocalRotation().EulerAngles(), transform.LocalScale(),
            object->GetComponent<Renderer>()->color};
}

// Changes an object from its present look to another one.
std::function<void(float)> Change(const Ref<GameObject>& object, const Looks& end) {
    const auto between = [](Vector3 a, Vector3 b, float t) {
        return a + (b - a) * t;
    }; // curves can go beyond both ends
    // The start look is read once, when the move is made and not when it begins to play. Moves of
    // one object that are made together thus share the same start.
    return [=, start = LooksOf(object)](float t) {
        if (!object) return;
        Transform& transform = object->transform;
        transform.SetLocalPosition(between(start.place, end.place, t));
        // Blending the angles as numbers keeps full turns: from 0 to 360 degrees the middle is
        // 180, whereas a blend of the two rotations would see no difference.
        transform.SetLocalRotation(Quaternion::Euler(between(start.angles, end.angles, t)));
        object->GetComponent<Renderer>()->SetColor(Color::Lerp(start.color, end.color, t));
    };
}

// Moves up, turns and comes back, in another colour.
Timeline::Move Hop(const Ref<GameObject>& object, float start) {
    // The end place is an offset from the present one, while angles and colour are fixed. Half a
    // second out and half a second back make one second in all, which the flow screen relies on.
    Looks end = LooksOf(object);
    end.place += {2, 8, 0};
    end.angles = {0, 360, 0};
    end.color = Magenta;
    return {.start = start, .seconds = 0.5f, .show = Change(object, end), .times = 2, .returns = true};
}

} // namespace

// Moves the target there and back along a curve, four seconds each way. The points of the path are
// offsets, as each result is added to the place that the target had at Start.
class TweenPathScreen : public TweenControlPanel {
public:
    Ref<GameObject> target, lookTarget; // the second one is optional
    List<Vector3> path;                 // starting at the place of the target

    void Start() override {
        current = std::make_unique<Timeline>();
        current->Add({.seconds = 4,
                      .show =
                          [this, start = target->transform.LocalPosition()](float t) {
                              target->transform.SetLocalPosition(start + AlongCurve(path, t));
                              if (!lookTarget) return;
                              // Turning comes after moving, so that the direction is taken from
                              // the new place. Both places are in world space here, though the
                              // move itself is local.
                              const Vector3 there = lookTarget->transform.Position();
                              target->transform.SetRotation(LookAlong(there - target->transform.Position()));
                          },
                      .times = 2,
                      .returns = true});
        current->RunForEver();
    }
};

class TweenPingPongScreen : public TweenControlPanel {
public:
    Ref<GameObject> target;

    void Start() override {
        Looks end = LooksOf(target);
        end.place = {9, 4, 0};
        end.color = Color::Green;
        current = std::make_unique<Timeline>();
        current->Add({.seconds = 4, .show = Change(target, end), .times = 2, .returns = true});
        current->RunForEver();
    }
};

class TweenChainScreen : public TweenControlPanel {
public:
    List<Ref<GameObject>> targets; // one after another

    void Start() override {
        isSingle = false;
        current = std::make_unique<Timeline>();
        // The length so far becomes the start of the next hop: with hops of one second they begin
        // at 0, 1, 2 and so on.
        for (const Ref<GameObject>& target : targets) current->Add(Hop(target, current->Length()));
        current->SetEase(Eases()[4]);
        current->SetRuns(2);
        current->completed = [] { Log::Information("The chain of moves has ended."); };
    }
};

class TweenFlowScreen : public TweenControlPanel {
public:
    List<Ref<GameObject>> targets; // each starts before the last one has ended

    void Start() override {
        isSingle = false;
        current = std::make_unique<Timeline>();
        float start = 0;
        for (const Ref<GameObject>& target : targets) {
            current->Add(Hop(target, start));
            // The second hop begins as the first one ends. The first target hops from 0 to 2 s and
            // the second from 1.25 to 3.25 s, so both are on their way for 0.75 s.
            current->Add(Hop(target, start + 1));
            start += 1.25f;
        }
        current->SetEase(Eases()[4]);
        current->SetRuns(2);
        current->completed = [] { Log::Information("The flow of moves has ended."); };
    }
};

class TweenShakeScreen : public TweenControlPanel {
public:
    Ref<GameObject> target;

    void OnGui() override {
        struct Shake {
            const char* name;
            float place, size, turn;
            int everyFrames;
        };
        constexpr Shake Shakes[] = {{"Place", 1, 0, 0, 1},         {"Size", 0, 2, 0, 1},
                                    {"Turn", 0, 0, 150, 1},        {"Place, size", 1, 1, 0, 1},
                                    {"Place, turn", 1, 0, 150, 1}, {"All", 1, 1, 150, 1},
                                    {"Slowly", 1, 0, 0, 2}};
        const Gui::Area area({0, 0, 190, 440});
        for (const Shake& shake : Shakes) {
            if (Gui::Button(shake.name, 150)) Begin(shake.place, shake.size, shake.turn, shake.everyFrames);
        }
    }

private:
    void Begin(float place, float size, float turn, int everyFrames) {
        // Ending the running shake first brings the target back to rest. Otherwise LooksOf would
        // take a displaced look as the new rest.
        if (current) current->Complete();
        current = std::make_unique<Timeline>();
        const auto shake = [=, this, rest = LooksOf(target), frame = 0](float t) mutable {
            // With everyFrames at 2 each second call is skipped, but the call at t = 1 must pass:
            // there the swing is zero, and the target ends exactly at rest. everyFrames must not
            // be 0.
            if (t < 1 && ++frame % everyFrames != 0) return;
            const auto around = [&](float most) {
                // The swing shrinks with time: a turn of up to 150 degrees is at most 75 at t =
                // 0.5.
                const auto any = [&] { return Random::RangeFloat(-most, most) * (1 - t); };
                return Vector3{any(), any(), any()};
            };
            target->transform.SetLocalPosition(rest.place + around(place));
            target->transform.SetLocalScale(rest.size + around(size));
            target->transform.SetLocalRotation(Quaternion::Euler(rest.angles + around(turn)));
        };
        current->Add({.seconds = 0.5f, .show = shake});
    }
};

COMPONENT(TweenPathScreen)
    .field("target", &TweenPathScreen::target)
    .field("lookTarget", &TweenPathScreen::lookTarget)
    .field("path", &TweenPathScreen::path);
COMPONENT(TweenPingPongScreen).field("target", &TweenPingPongScreen::target);
COMPONENT(TweenChainScreen).field("targets", &TweenChainScreen::targets);
COMPONENT(TweenFlowScreen).field("targets", &TweenFlowScreen::targets);
COMPONENT(TweenShakeScreen).field("target", &TweenShakeScreen::target);
