// Until he has won his first board, the player reads in the upper strip what he has just met: each thing
// once, where it lies or as soon as he can use it.
#pragma once

#include "engine/objects/component.h"

#include <string>

class KitSprite;
class KitTextLabel;

class FirstHints : public Component {
public:
    // Set by scenes.
    Ref<KitSprite> picture;
    Ref<KitTextLabel> words;

    void Start() override;
    void Update() override;

private:
    void ShowParts();
    void Tell(const char* thing, const std::string& text);
    unsigned told = 0; // a bit for each
    int current = -1;  // the one in sight
    float shown = 0;   // since when
};
