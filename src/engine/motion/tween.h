// Movements that run by themselves on game time. One call starts each; options follow:
//
//   Tweens::MoveTo(heroBase, place, 0.1f).Snapping().Id("step").OnComplete([this] { FinishMove(); });
//
// Punches and shakes swing around the place and size that the object has without them. They end there
// exactly, also if they are killed or several run at once. If other code moves the object, they end at its
// new place. If the object is destroyed, the tween ends without its completion. So a completion can use
// everything that lives as long as the object.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/game_object.h"

#include <functional>
#include <memory>
#include <string>

enum class Easing { Gentle, Linear, InOut }; // Gentle: fast at the beginning, slow at the end

class Tween {
public:
    Tween& Id(const std::string& id); // several tweens can have the same id
    // Rounds x and y to whole units in every frame. The depth stays exact, because it decides what is in
    // front.
    Tween& Snapping(bool on = true);
    Tween& Loops(int times); // repeats from the start value; completes after the last time
    Tween& Ease(Easing easing);
    // Runs once, after the end value is set. It may start, complete and kill tweens.
    Tween& OnComplete(std::function<void()> call);
    // KillAll and CompleteAll leave it alone. Only its id still reaches it. For tweens that must always reach
    // their end, for example because their completion opens a lock.
    Tween& Apart();

    struct State;
    explicit Tween(std::shared_ptr<State> state) : state(std::move(state)) {}

private:
    std::shared_ptr<State> state;
};

namespace Tweens {

Tween MoveTo(const Ref<GameObject>& object, Vector3 end, float seconds); // in the world
Tween MoveLocallyTo(const Ref<GameObject>& object, Vector3 end, float seconds);
// Moves from the present place through all points in the world, at constant speed.
Tween FollowPath(const Ref<GameObject>& object, const List<Vector3>& points, float seconds);

// Changes any other value, as long as the object exists.
Tween Change(const Ref<GameObject>& object, float from, float to, float seconds,
             std::function<void(float)> set);

// Swings by this much and back, in local coordinates. Vibrato 20 in 0.1 s is a single hop, 50 in 0.4 s a
// short shaking that fades. elasticity: how far it swings to the other side, 0 to 1.
Tween PunchPosition(const Ref<GameObject>& object, Vector3 punch, float seconds, float vibrato = 10,
                    float elasticity = 1);
Tween PunchScale(const Ref<GameObject>& object, Vector3 punch, float seconds, float vibrato = 10,
                 float elasticity = 1);

// Moves away quickly by this much, waits if wanted, and comes back. Local coordinates. These tweens are
// Apart().
struct Jab {
    Vector3 way, size = {}; // added to place and scale
    float after = 0;        // seconds until it begins
    float held = 0;
};
Tween Thrust(const Ref<GameObject>& object, const Jab& jab);

// Turn the object. Both are Apart(), because they are for dice, not for moves on a board.
Tween TurnTo(const Ref<GameObject>& object, Vector3 angles,
             float seconds); // ends at exactly these Euler angles
Tween TurnForever(const Ref<GameObject>& object, Vector3 anglesPerSecond);

// These jump to the end, including all loops, and call the completion before they return. Tweens started by a
// completion go on.
void Complete(const std::string& id);
void CompleteAll();
// These stop tweens where they are, without completion. Punches and shakes return to their place.
void Kill(const std::string& id);
void KillAll();
bool IsRunning(const std::string& id);

} // namespace Tweens
