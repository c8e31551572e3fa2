// Asks for a second press before something that can't be undone: a move that would kill the hero, or deleting
// from a list. The second press counts for 5 seconds, but not before the player could read the question: a
// player who walks by keys presses about twice a second.
#pragma once

#include "engine/base/clock.h"

#include <optional>

template<typename Thing> class SecondPress {
public:
    // False: this was the first press for `thing`. Now tell the player what the second one would do.
    bool Means(const Thing& thing) {
        const float passed = Time::Now() - since;
        const bool isSecond = asked == thing && passed >= secondsToRead && passed < secondsToInsist;
        since = Time::Now();
        asked = isSecond ? std::nullopt : std::optional(thing);
        return isSecond;
    }
    // False: nothing was asked, or the question is too old to be visible.
    bool Forget() {
        const bool isAsked = asked && Time::Now() - since < secondsToInsist;
        asked.reset();
        return isAsked;
    }

private:
    static constexpr float secondsToRead = 0.8f, secondsToInsist = 5;
    std::optional<Thing> asked;
    float since = 0;
};
