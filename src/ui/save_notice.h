// Tells the player at once when the game cannot save, over every scene, and tries again until it can.
#pragma once

#include "engine/objects/component.h"

#include <string>

class SaveNotice : public Component {
public:
    void Update() override;
    void OnGui() override;

    void Show(const std::string& headline, const std::string& rest, bool triesAgain);

private:
    std::string headline, rest;
    bool triesAgain = false;
    float left = 0; // seconds until it tries again, or goes
};
