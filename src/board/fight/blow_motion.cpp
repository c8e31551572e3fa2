#include "board/fight/blow_motion.h"

#include "engine/base/clock.h"
#include "engine/motion/tween.h"

#include <algorithm>

namespace {

constexpr float lungeSeconds = 0.06f, blowSeconds = 0.18f, breathSeconds = 0.15f;
constexpr float reach = 22, recoil = 9;

} // namespace

float BlowMotion::UntilRest() const {
    return std::max(restFrom - Time::Now(), 0.0f);
}

float BlowMotion::Show(const Ref<GameObject>& striker, const Ref<GameObject>& struck, bool last) {
    if (!striker || !struck) return 0;
    const float delay = Clamp(busyUntil - Time::Now(), 0.0f, blowSeconds);
    busyUntil = Time::Now() + delay + blowSeconds;

    Vector3 way = struck->transform.Position() - striker->transform.Position();
    way.z = 0;
    way = way.Normalised();
    const float held = last ? breathSeconds : 0;
    Tweens::Thrust(striker, {.way = way * reach, .after = delay, .held = held});
    Tweens::Thrust(
        struck,
        {.way = way * recoil, .size = {0.1f, -0.14f, 0}, .after = delay + lungeSeconds, .held = held});
    restFrom = Time::Now() + delay + lungeSeconds + held;
    return delay + lungeSeconds;
}
