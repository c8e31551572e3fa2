// A card for a set of dice. Shows the best face of each die, and if there is room, its bad ones.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"

class DiceCard : public Component {
public:
    // Set by scenes.
    Ref<KitTextLabel> numberLabel;
    Ref<KitSprite> owner, firstFrame, firstFace, secondFrame, secondFace;
    List<Ref<GameObject>> badFaces; // frames, each with a child "Face": two for each die, or none

    void Show(int diceSet);
    static std::string NameOf(int diceSet) { return "Set " + ToText(diceSet + 1); }
};
