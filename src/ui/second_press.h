// What is soon done by a press too many: who means it presses again, while he still knows why he was asked.
#pragma once

#include "engine/base/clock.h"

#include <utility>

class SecondPress {
public:
    // False: it is the first press of these; now tell him what he would lose.
    bool Means(int what) {
        const bool isSecond = std::exchange(asked, what) == what && Time::Now() - since < SecondsToInsist;
        since = Time::Now();
        if (isSecond) asked = Nothing;
        return isSecond;
    }

private:
    static constexpr float SecondsToInsist = 5;
    static constexpr int Nothing = -1;
    int asked = Nothing;
    float since = 0;
};
