// A stock of up to 20 potions in the lower strip: a picture of up to three, and from four on their number.
#pragma once

#include "engine/objects/ref.h"
#include "rules/hero/potions.h"

class GameObject;
class KitSprite;
class StatusPanel;

class PotionRow {
public:
    PotionRow(StatusPanel& panel, Potion potion) : panel(panel), potion(potion) {}

    // Set by scenes.
    Ref<GameObject> anchor;
    Ref<KitSprite> countSprite;
    Ref<GameObject> fullMarker;

    void Rebuild();
    void Show(int drunk); // also shows how much a potion has restored; 0: none was drunk

private:
    StatusPanel& panel;
    const Potion potion;
    Ref<GameObject> picture;
};
