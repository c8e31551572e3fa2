// A stock of up to 20 potions, with a picture in the column and a second one in the lower strip.
#pragma once

#include "engine/objects/ref.h"

class GameObject;
class KitSprite;
class StatusPanel;

class PotionRow {
public:
    enum class Kind { Heal, Energy };
    PotionRow(StatusPanel& panel, Kind kind) : panel(panel), kind(kind) {}

    // Set by scenes.
    Ref<GameObject> anchor, secondAnchor;
    Ref<KitSprite> countSprite; // on the second picture
    Ref<GameObject> fullMarker;

    void Add(); // a full row drinks it at once, where the rules say so
    int Use();  // drinks one and returns the amount
    void Rebuild();

private:
    int Drink();

    StatusPanel& panel;
    const Kind kind;
    Ref<GameObject> picture, secondPicture, stack; // the last shows how many, from four on
};
