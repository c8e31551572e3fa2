/*
 * Keeps a list of tweens and moves each running one forward once per frame, in the animation step
 * of the world. Start creates a shared state with a function that shows one progress value, and
 * the returned Tween sets options on that same state. The list keeps the state alive, so callers
 * can drop the Tween. Advance turns age into progress; Complete shows the end, calls End and then
 * runs the completion, while End alone stops without it. Completions may add tweens and end others
 * while the list is in use.
 */
#include "engine/motion/tween.h"

#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/objects/displacement.h"
#include "engine/objects/world.h"

#include <algorithm>
#include <cmath>
#include <numbers>

struct Tween::State {
    // Decides how tweens on one object get along. Share tweens each add their part through a
    // displacement, Place and Rotation belong to the newest tween alone, and Nothing leaves other
    // tweens as they are.
    enum class Holds { Nothing, Share, Place, Rotation };

    Ref<Transform> target;
    Holds holds = Holds::Share;
    float seconds = 0;
    // Shows the state at this progress, 0 to 1. An endless tween gets its age instead.
    std::function<void(State&, float progress)> show;
    std::unique_ptr<Displacement> displacement;

    std::string id;
    std::function<void()> completion;
    Easing easing = Easing::Gentle;
    int loops = 1;
    bool snapping = false, apart = false, endless = false;

    float age = 0;
    bool running = true;

    void Advance(float frameSeconds);
    void Complete();
    void End();
    Vector3 Snapped(Vector3 place) const;
};

namespace {

using State = Tween::State;
using Holds = State::Holds;

// In the order of their start. Ended tweens are removed in the next frame. Never deleted, because at the end
// of the program objects may be deleted first.
auto& all = *new std::vector<std::shared_ptr<State>>();

// Maps even time to shown progress; 0 stays 0 and 1 stays 1. At t = 0.25, Linear gives 0.25, InOut
// about 0.16 and Gentle about 0.44.
float Eased(Easing easing, float t) {
    switch (easing) {
    case Easing::Linear: return t;
    case Easing::InOut: return t * t * (3 - 2 * t);
    case Easing::Gentle: break;
    }
    return t * (2 - t);
}

void AdvanceAll() {
    // Completions may start other tweens. Those begin in the next frame.
    for (std::size_t i = 0, count = all.size(); i < count; ++i) {
        // The copy keeps the state alive, and the index stays valid when a completion makes the
        // vector grow.
        std::shared_ptr<State> tween = all[i];
        if (!tween->running) continue;
        const bool works = World::Guard([&] { return "tween '" + tween->id + "'"; },
                                        [&] { tween->Advance(Time::FrameSeconds()); });
        if (!works) tween->End();
    }
    std::erase_if(all, [](const auto& tween) { return !tween->running; });
}
[[maybe_unused]] const bool advances = (World::AddStep(World::Step::Animation, AdvanceAll), true);

Tween Start(const Ref<GameObject>& object, Holds holds, float seconds,
            std::function<void(State&, float)> show) {
    auto tween = std::make_shared<State>();
    tween->target = &object->transform;
    tween->holds = holds;
    tween->seconds = seconds;
    tween->show = std::move(show);
    if (holds == Holds::Share) {
        tween->displacement = std::make_unique<Displacement>(object->transform);
    } else if (holds != Holds::Nothing) {
        // Only the newest tween moves the object. Older ones continue without effect, and their completions
        // are called.
        for (const auto& other : all) {
            // Without its function the older tween only counts its time. Complete then skips the
            // end value too, so it can't pull the object back.
            if (other->holds == holds && other->target == tween->target) other->show = nullptr;
        }
    }
    all.push_back(tween);
    return Tween(tween);
}

// A swing consists of halves. Each is smaller than the one before, and every second one goes to the other
// side.
float Swing(float progress, float seconds, float vibrato, float elasticity) {
    // Vibrato 50 in 0.4 s gives 50 * 0.4 / 2 = 10 halves. With elasticity 1 their peaks are 1,
    // -0.9, 0.8 and so on. At progress 1 the factor for the height is 0, so the swing ends at
    // rest. At least one half is needed, because the height is divided by their number.
    float swings = std::max(1.0f, std::round(vibrato * seconds / 2));
    float number = std::floor(progress * swings);
    float height = (1 - number / swings) * std::sin((progress * swings - number) * std::numbers::pi_v<float>);
    return static_cast<int>(number) % 2 == 0 ? height : -height * elasticity;
}

Tween Punch(const Ref<GameObject>& object, Vector3 Displacement::Share::*property, Vector3 punch,
            float seconds, float vibrato, float elasticity) {
    auto show = [=](State& tween, float progress) {
        Displacement::Share share;
        share.*property = tween.Snapped(punch * Swing(progress, seconds, vibrato, elasticity));
        tween.displacement->Set(share);
    };
    return Start(object, Holds::Share, seconds, show).Ease(Easing::Linear);
}

// Calls a function for all tweens that fit. Tweens started by a completion during this call are left out.
void ForEach(const std::function<bool(const State&)>& fits, void (State::*call)()) {
    // Collected first, because a completion may add to the list while it is walked. The second
    // look at running skips tweens that an earlier completion has ended.
    std::vector<std::shared_ptr<State>> found;
    std::copy_if(all.begin(), all.end(), std::back_inserter(found),
                 [&](const auto& tween) { return fits(*tween); });
    for (const auto& tween : found) {
        if (tween->running) ((*tween).*call)();
    }
}
std::function<bool(const State&)> WithId(const std::string& id) {
    return [id](const State& tween) { return tween.id == id; };
}
bool NotApart(const State& tween) {
    return !tween.apart;
}

} // namespace

void State::Advance(float frameSeconds) {
    if (!target) return End();
    age += frameSeconds;
    // Allows a small difference, because six frames of a sixtieth may be a little less than a tenth of a
    // second.
    if (!endless && age >= seconds * loops - 0.0005f) return Complete();
    // The remainder restarts each loop: with 0.5 s per loop, age 1.2 gives 0.2 / 0.5 = 0.4 before
    // easing. A length of 0 does not get here, because such a tween has completed above.
    if (show) show(*this, endless ? age : Eased(easing, std::fmod(age, seconds) / seconds));
}

void State::Complete() {
    if (endless) return;
    // Taken out here, because End clears it below.
    auto then = std::move(completion);
    bool stands = static_cast<bool>(target);
    // A displacement needs no end value: End deletes it, and the object is back at its own place.
    if (stands && show && !displacement) show(*this, 1);
    // Ends first, because the completion may complete all tweens with the same id.
    End();
    if (stands && then) World::Guard([this] { return "completion of tween '" + id + "'"; }, then);
}

void State::End() {
    running = false;
    displacement = nullptr;
    completion = nullptr;
}

Vector3 State::Snapped(Vector3 place) const {
    if (!snapping) return place;
    return {static_cast<float>(RoundToInt(place.x)), static_cast<float>(RoundToInt(place.y)), place.z};
}

Tween& Tween::Id(const std::string& id) {
    state->id = id;
    return *this;
}
Tween& Tween::Snapping(bool on) {
    state->snapping = on;
    return *this;
}
Tween& Tween::Loops(int times) {
    state->loops = times;
    return *this;
}
Tween& Tween::Ease(Easing easing) {
    state->easing = easing;
    return *this;
}
Tween& Tween::OnComplete(std::function<void()> call) {
    state->completion = std::move(call);
    return *this;
}
Tween& Tween::Apart() {
    state->apart = true;
    return *this;
}

Tween Tweens::MoveTo(const Ref<GameObject>& object, Vector3 end, float seconds) {
    // Read once at the call, so each loop begins here, even if other code has moved the object
    // since.
    Vector3 start = object->transform.Position();
    return Start(object, Holds::Place, seconds, [=](State& tween, float progress) {
        tween.target->SetPosition(tween.Snapped(Vector3::Lerp(start, end, progress)));
    });
}

Tween Tweens::MoveLocallyTo(const Ref<GameObject>& object, Vector3 end, float seconds) {
    Vector3 start = object->transform.LocalPosition();
    return Start(object, Holds::Place, seconds, [=](State& tween, float progress) {
        tween.target->SetLocalPosition(tween.Snapped(Vector3::Lerp(start, end, progress)));
    });
}

Tween Tweens::FollowPath(const Ref<GameObject>& object, const List<Vector3>& points, float seconds) {
    std::vector<Vector3> corners = {object->transform.Position()};
    std::vector<float> lengths = {0}; // length of the path up to each corner
    for (Vector3 point : points) {
        lengths.push_back(lengths.back() + (point - corners.back()).Length());
        corners.push_back(point);
    }
    auto show = [=](State& tween, float progress) {
        float way = progress * lengths.back();
        // Finds the first corner beyond the way. Its piece is therefore longer than 0, and the
        // division below works even if the same point comes twice in a row. For pieces of 3 and 1
        // the lengths are 0, 3, 4: progress 0.875 gives way 3.5, next 2 and part 0.5. At progress
        // 1 no corner lies beyond, and the last one is the place.
        auto next = std::upper_bound(lengths.begin(), lengths.end(), way) - lengths.begin();
        Vector3 place = corners.back();
        if (next < std::ssize(corners)) {
            float part = (way - lengths[next - 1]) / (lengths[next] - lengths[next - 1]);
            place = Vector3::Lerp(corners[next - 1], corners[next], part);
        }
        tween.target->SetPosition(tween.Snapped(place));
    };
    return Start(object, Holds::Place, seconds, show).Ease(Easing::Linear);
}

Tween Tweens::Change(const Ref<GameObject>& object, float from, float to, float seconds,
                     std::function<void(float)> set) {
    return Start(object, Holds::Nothing, seconds,
                 [=, set = std::move(set)](State&, float progress) { set(from + (to - from) * progress); })
        .Ease(Easing::Linear);
}

Tween Tweens::PunchPosition(const Ref<GameObject>& object, Vector3 punch, float seconds, float vibrato,
                            float elasticity) {
    return Punch(object, &Displacement::Share::position, punch, seconds, vibrato, elasticity);
}

Tween Tweens::PunchScale(const Ref<GameObject>& object, Vector3 punch, float seconds, float vibrato,
                         float elasticity) {
    return Punch(object, &Displacement::Share::size, punch, seconds, vibrato, elasticity);
}

Tween Tweens::Thrust(const Ref<GameObject>& object, const Jab& jab) {
    constexpr float out = 0.06f, back = 0.14f;
    const float seconds = jab.after + out + jab.held + back;
    auto show = [=](State& tween, float progress) {
        // Here left is the time to the end of the whole tween. The smaller quotient below is
        // negative until the jab begins, at least 1 while it is held, and 0 at the end. With after
        // and held 0, age 0.03 (0.03 / 0.06) and age 0.13 (0.07 / 0.14) both give 0.5, which
        // Gentle turns into 0.75.
        const float age = progress * seconds - jab.after, left = seconds - jab.after - age;
        const float part = Eased(Easing::Gentle, Clamp01(std::min(age / out, left / back)));
        tween.displacement->Set({.position = jab.way * part, .size = jab.size * part});
    };
    return Start(object, Holds::Share, seconds, show).Ease(Easing::Linear).Apart();
}

Tween Tweens::TurnTo(const Ref<GameObject>& object, Vector3 angles, float seconds) {
    Quaternion start = object->transform.Rotation(), end = Quaternion::Euler(angles);
    auto show = [=](State& tween, float progress) {
        tween.target->SetRotation(progress < 1 ? Quaternion::Slerp(start, end, progress) : end);
    };
    return Start(object, Holds::Rotation, seconds, show).Apart();
}

Tween Tweens::TurnForever(const Ref<GameObject>& object, Vector3 anglesPerSecond) {
    Quaternion start = object->transform.Rotation();
    auto show = [=](State& tween, float age) {
        // Computed from the start and the whole age, so rounding errors of single frames do not
        // add up.
        tween.target->SetRotation(Quaternion::Euler(anglesPerSecond * age) * start);
    };
    Tween tween = Start(object, Holds::Rotation, 0, show).Apart();
    // Start has just put this tween at the back. The mark must be set before the next frame,
    // because a length of 0 would complete there at once.
    all.back()->endless = true;
    return tween;
}

void Tweens::Complete(const std::string& id) {
    ForEach(WithId(id), &State::Complete);
}
void Tweens::CompleteAll() {
    ForEach(NotApart, &State::Complete);
}
void Tweens::Kill(const std::string& id) {
    ForEach(WithId(id), &State::End);
}
void Tweens::KillAll() {
    ForEach(NotApart, &State::End);
}

bool Tweens::IsRunning(const std::string& id) {
    // The target is asked too, because a tween of a destroyed object still counts as running until
    // its next Advance.
    return std::any_of(all.begin(), all.end(),
                       [&](const auto& tween) { return tween->running && tween->target && tween->id == id; });
}
