// Asks for a second press before something that is easily done by mistake. The second press counts for 5
// seconds, but not before `secondsToRead` have passed.
#pragma once

#include "engine/base/clock.h"

#include <optional>

template<typename Thing = int> class SecondPress {
public:
    explicit SecondPress(float secondsToRead = 0) : secondsToRead(secondsToRead) {}

    // False: this was the first press for `thing`. Now tell the player what the second one would do.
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
