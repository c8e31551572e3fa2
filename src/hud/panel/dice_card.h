// A card for a set of dice. Shows one face of each die.
#pragma once

#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"

class DiceCard : public Component {
public:
    // Set by scenes.
    Ref<KitTextLabel> numberLabel;
    Ref<KitSprite> owner, firstFrame, firstFace, secondFrame, secondFace;

    void Show(int diceSet);
    static std::string NameOf(int diceSet) { return "Set " + ToText(diceSet + 1); }
};
