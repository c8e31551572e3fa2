// What is soon done by a press too many: who means it presses again, while he still knows why he was asked.
#pragma once

#include "engine/base/clock.h"

#include <optional>

template<typename Thing = int> class SecondPress {
public:
    // False: it is the first press on this thing; now tell him what he would lose.
    bool Means(const Thing& thing = {}) {
        constexpr float secondsToInsist = 5;
        const bool isSecond = asked == thing && Time::Now() - since < secondsToInsist;
        since = Time::Now();
        asked = isSecond ? std::nullopt : std::optional(thing);
        return isSecond;
    }

private:
    std::optional<Thing> asked;
    float since = 0;
};
