// Shows short hints in the upper strip until the player has won his first board. Each hint appears once, when
// the thing that it explains can be seen or used.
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
    Ref<GameObject> otherWords; // in the same strip; hidden while a hint is shown

    void Start() override;
    void Update() override;

private:
    bool ShowParts(); // false: there is no hint, or something hides it
    bool IsMet(int hint) const;
    void ShowHint(const char* collection, const char* name, std::string text);
    unsigned told = 0; // one bit for each hint that was shown
    int current = -1;  // index of the visible hint; -1: none
    int savesBeforeBoss = 0;
    float inSight = 0; // for how many seconds it could be read
};
