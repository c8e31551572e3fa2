#include "scene/demos/timeline.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace {

constexpr float Pi = std::numbers::pi_v<float>;

// Each family of curves is defined by its beginning. The other two forms are mirrored from it.
float Sine(float t) {
    return 1 - std::cos(t * Pi / 2);
}
template<int Exponent> float Power(float t) {
    return std::pow(t, static_cast<float>(Exponent));
}
float Expo(float t) {
    return t <= 0 ? 0 : std::pow(2.0f, 10 * (t - 1));
}
float Circle(float t) {
    return 1 - std::sqrt(std::max(1 - t * t, 0.0f));
}
float Elastic(float t) {
    return t <= 0 || t >= 1 ? t : -std::pow(2.0f, 10 * (t - 1)) * std::sin((t - 1.075f) * 2 * Pi / 0.3f);
}
float Back(float t) {
    return t * t * (2.70158f * t - 1.70158f);
}
float Bounce(float t) {
    // A ball that bounces lower each time, played backwards.
    constexpr float Steep = 7.5625f;
    const float left = (1 - t) * 2.75f;
    const float middle = left < 1 ? 0 : left < 2 ? 1.5f : left < 2.5f ? 2.25f : 2.625f;
    const float floor = left < 1 ? 0 : left < 2 ? 0.75f : left < 2.5f ? 0.9375f : 0.984375f;
    const float way = (left - middle) / 2.75f;
    return 1 - (Steep * way * way + floor);
}

template<auto In> float Out(float t) {
    return 1 - In(1 - t);
}
template<auto In> float InOut(float t) {
    return t < 0.5f ? In(2 * t) / 2 : 1 - In(2 - 2 * t) / 2;
}

} // namespace

const List<Ease>& Eases() {
#define FAMILY(name, in)                                                                                     \
    {name " in", in}, {name " out", Out<in>}, {                                                              \
        name " both", InOut<in>                                                                              \
    }
    static const List<Ease> eases = {{"Linear", [](float t) { return t; }},
                                     FAMILY("Sine", Sine),
                                     FAMILY("2nd", Power<2>),
                                     FAMILY("3rd", Power<3>),
                                     FAMILY("4th", Power<4>),
                                     FAMILY("5th", Power<5>),
                                     FAMILY("Expo", Expo),
                                     FAMILY("Ring", Circle),
                                     FAMILY("Coil", Elastic),
                                     FAMILY("Back", Back),
                                     FAMILY("Ball", Bounce),
                                     {"Smooth", [](float t) { return t * t * (3 - 2 * t); }}};
#undef FAMILY
    return eases;
}

void Timeline::Add(Move move) {
    length = std::max(length, move.start + move.seconds * static_cast<float>(move.times));
    moves.Add(std::move(move));
}

void Timeline::Advance(float seconds) {
    if (!running) return;
    const float before = elapsed;
    elapsed = std::clamp(elapsed + seconds * speed * (backwards ? -1 : 1), 0.0f, End());
    Show();
    const bool ended = elapsed == (backwards ? 0 : End());
    if (!ended) return;
    running = false;
    if (before != elapsed && completed) completed();
}

void Timeline::Show() {
    // At the end of the last run the end is shown, not the beginning of another run.
    const float time = elapsed >= End() ? length : std::fmod(elapsed, length);
    for (Move& move : moves) {
        const float passed = (time - move.start) / move.seconds;
        if (passed < 0) {
            // Before its start a move does not change the object, so others can move it.
            if (std::exchange(move.begun, false)) move.show(0);
            continue;
        }
        move.begun = true;
        const float whole = std::min(std::floor(passed), static_cast<float>(move.times - 1));
        const float progress = std::min(passed - whole, 1.0f);
        const bool back = move.returns && static_cast<int>(whole) % 2 == 1;
        move.show(ease(back ? 1 - progress : progress));
    }
}

void Timeline::Restart() {
    elapsed = backwards ? End() : 0;
    running = true;
}

void Timeline::Play(bool toTheBack) {
    backwards = toTheBack;
    running = true;
}

void Timeline::Complete() {
    if (runs < 0) return;
    elapsed = backwards ? 0 : End();
    Show();
    if (std::exchange(running, false) && completed) completed();
}
