// Movements that run by themselves on game time. One call starts each; options follow:
//
//   Tweens::MoveTo(heroBase, place, 0.1f).Snapping().Id("step").OnComplete([this] { FinishMove(); });
//
// Punches and shakes swing about the place, size or both that the object has without them: they come to rest
// there exactly, also when they are killed or several run at once, and whoever moves the object meanwhile
// moves that place. A tween whose object is destroyed is dropped without completion, so a completion may use
// what lives as long.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/game_object.h"

#include <functional>
#include <memory>
#include <string>

enum class Easing { Gentle, Linear, InOut }; // Gentle sets out quickly and comes to rest softly

class Tween {
public:
    Tween& Id(const std::string& id); // many tweens may share one
    // Whole units in x and y on every frame, the last included. The depth stays exact, for it decides what
    // hides what.
    Tween& Snapping(bool on = true);
    Tween& Loops(int times); // so many times from the start value; completes once, after the last
    Tween& Ease(Easing easing);
    // Runs once, after the end value is set. It may start, complete and kill tweens.
    Tween& OnComplete(std::function<void()> call);
    // KillAll and CompleteAll leave it alone; only its id still reaches it. For tweens that must always reach
    // their end: one whose completion opens a lock, such as the move of the view,
    // or a sliding panel.
    Tween& Apart();

    struct State;
    explicit Tween(std::shared_ptr<State> state) : state(std::move(state)) {}

private:
    std::shared_ptr<State> state;
};

namespace Tweens {

Tween MoveTo(const Ref<GameObject>& object, Vector3 end, float seconds); // in the world
Tween MoveLocallyTo(const Ref<GameObject>& object, Vector3 end, float seconds);
// From where it stands through all points in the world, at one speed.
Tween FollowPath(const Ref<GameObject>& object, const List<Vector3>& points, float seconds);

// Any other value, as long as the object stands.
Tween Change(const Ref<GameObject>& object, float from, float to, float seconds,
             std::function<void(float)> set);

// Swings out by this much and back, locally. Vibrato 20 in 0.1 s is one hop, 50 in 0.4 s a quick shiver that
// dies away; elasticity 0 .. 1 says how far it swings to the other side.
Tween PunchPosition(const Ref<GameObject>& object, Vector3 punch, float seconds, float vibrato = 10,
                    float elasticity = 1);
Tween PunchScale(const Ref<GameObject>& object, Vector3 punch, float seconds, float vibrato = 10,
                 float elasticity = 1);

// Goes out quickly by so much, locally, may stay there for a moment, and comes back. Apart from the start.
struct Jab {
    Vector3 way, size = {}; // added to its place and its scale
    float after = 0;        // seconds until it begins
    float held = 0;
};
Tween Thrust(const Ref<GameObject>& object, const Jab& jab);

// Both are Apart from the start: they belong to dice, not to the moves on a board.
Tween TurnTo(const Ref<GameObject>& object, Vector3 angles,
             float seconds); // ends at exactly these Euler angles
Tween TurnForever(const Ref<GameObject>& object, Vector3 anglesPerSecond);

// Each of these jumps to its end, all loops included, and its completion runs inside the call. Those that a
// completion starts run on.
void Complete(const std::string& id);
void CompleteAll();
// They stop where they are (punches and shakes at rest) and never complete.
void Kill(const std::string& id);
void KillAll();
bool IsRunning(const std::string& id);

} // namespace Tweens
