// Asks for a second press before something that is easily done by mistake. The second one counts as long as
// the player still knows why he was asked, and not before he can have read it.
#pragma once

#include "engine/base/clock.h"

#include <optional>

template<typename Thing = int> class SecondPress {
public:
    explicit SecondPress(float secondsToRead = 0) : secondsToRead(secondsToRead) {}

    // False: it is the first press on this thing; now tell him what he would lose.
    bool Means(const Thing& thing = {}) {
        constexpr float secondsToInsist = 5;
        const float passed = Time::Now() - since;
        const bool isSecond = asked == thing && passed >= secondsToRead && passed < secondsToInsist;
        since = Time::Now();
        asked = isSecond ? std::nullopt : std::optional(thing);
        return isSecond;
    }
    void Forget() { asked.reset(); }

private:
    float secondsToRead;
    std::optional<Thing> asked;
    float since = 0;
};
