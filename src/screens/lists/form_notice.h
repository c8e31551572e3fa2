// A message of a form to the player, shown for some seconds.
#pragma once

#include "engine/base/maths.h"

#include <string>

class FormNotice {
public:
    void Say(const std::string& answer, bool refuses = true);
    // True if the player presses the same button again after reading the warning.
    bool Insists(const std::string& warning);
    bool Says(const std::string& answer) const { return words == answer; }
    void Clear() { words.clear(); }
    void Draw(Rect place);

private:
    std::string words;
    bool refused = false;
    static constexpr double secondsToRead = 0.4;
    double said = 0;
};
